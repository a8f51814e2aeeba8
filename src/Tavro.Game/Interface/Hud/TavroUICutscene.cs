using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Words on a dark screen, one sentence after the other. The players read at their own pace, or skip it all.</summary>
public sealed class TavroUICutscene : TavroUIBehaviour
{
    private const float TextFade = 0.45f, LettersPerSecond = 13, ShortestRest = 2.5f;

    private readonly Label _text = new("", 36) { W = 1100, Wrap = true, Align = Align.Center, Color = Theme.Cream, Weight = Weight.Bold, At = At.Center, Alpha = 0 };
    private readonly TavroGamePadUIHintItem _hintContinue = new(isOverWorld: true) { At = At.Bottom, Pos = new(0, -70) };
    private readonly TavroUISkipEvent _skip = new() { At = At.BottomRight, Pos = new(-60, -60) };

    public static TavroUICutscene? core { get => field.Live(); private set; }

    public bool IsActive { get; private set; }

    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder + 1, Children = { new Widget { At = At.Fill, Skin = UIKit.Night }, _text, _hintContinue, _skip } };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        Root.Active = false;
    }

    /// <summary>Returns when the last one is read.</summary>
    public IEnumerator<Wait> IEPlay(TavroPlayer player, params IReadOnlyList<string> terms)
    {
        (IsActive, Root.Active) = (true, true);
        _hintContinue.Enable(player, "Continue", "Continue");
        _skip.Activate(player);
        foreach (string term in terms)
        {
            _text.Term = term;
            _text.FadeTo(1, TextFade).InRealTime();
            yield return Wait.Frame;
            float rest = MathF.Max(ShortestRest, _text.Text.Length / LettersPerSecond);
            for (; rest > 0 && !_skip.IsCompleted && !player.baseInput.KeyDown("Continue"); rest -= Clock.RealDelta)
                yield return Wait.Frame;
            _text.FadeTo(0, TextFade / 2).InRealTime();
            yield return Wait.Seconds(TextFade / 2);
            if (_skip.IsCompleted)
                break;
        }
        _skip.Deactivate();
        (IsActive, Root.Active) = (false, false);
    }
}

/// <summary>Holding a key for a while ends what is being shown.</summary>
public sealed class TavroUISkipEvent : Row
{
    private const float FadeIn = 0.5f, FadeOut = 0.25f;

    private readonly TavroGamePadUIHintItem _hint = new(isOverWorld: true);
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
        (_player, holdElapsed, IsCompleted) = (player, 0, false);
        _hint.Enable(player, "Skip", "Skip");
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
        // Letting go starts all over.
        holdElapsed = player.baseInput.KeyPressed("Skip") ? holdElapsed + seconds : 0;
        (_bar.Value, _bar.Alpha) = (MathF.Min(1, holdElapsed / holdTime), holdElapsed > 0 ? 1 : 0);
        IsCompleted = holdElapsed >= holdTime;
    }
}
