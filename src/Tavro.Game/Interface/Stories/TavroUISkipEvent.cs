using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Holding a key for a while ends what is being shown.</summary>
public sealed class TavroUISkipEvent : Row
{
    private const float FadeIn = 0.5f, FadeOut = 0.25f;

    private readonly TavroGamePadUIHintItem _hint = new(isOverWorld: true) { IsHeld = true };
    private readonly Bar _bar = new() { W = 150, H = 20, Value = 0, Alpha = 0 };
    private TavroPlayer? _player;

    public TavroUISkipEvent()
    {
        (Gap, Alpha) = (14, 0);
        Children.Add([_bar, _hint]);
    }

    public float holdTime { get; init; } = 3;
    public float holdElapsed { get; private set; }

    /// <summary>It was held long enough. Then nothing else happens to it.</summary>
    public bool IsCompleted { get; private set; }

    public void Activate(TavroPlayer player)
    {
        _player = player;
        holdElapsed = 0;
        IsCompleted = false;
        _hint.Enable(player, "HoldToSkip", "Skip");
        this.FadeTo(1, FadeIn).InRealTime();
    }

    public void Deactivate()
    {
        _player = null;
        this.FadeTo(0, FadeOut).InRealTime();
    }

    protected override void OnUpdate(float seconds)
    {
        if (_player.Live() is not { } player || IsCompleted)
            return;
        // Letting go starts all over, and while the time stands still nothing is skipped.
        holdElapsed = player.baseInput.KeyPressed("Skip") ? holdElapsed + GameLoop.Current.Clock.Delta : 0;
        _bar.Value = MathF.Min(1, holdElapsed / holdTime);
        _bar.Alpha = holdElapsed > 0 ? 1 : 0;
        IsCompleted = holdElapsed >= holdTime;
    }
}
