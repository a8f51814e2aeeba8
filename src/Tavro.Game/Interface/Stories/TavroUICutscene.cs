using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Words on a dark screen, or over a picture that is left open. The players read at their own pace.</summary>
public sealed partial class TavroUICutscene : TavroUIBehaviour
{
    private const float TextFade = 0.45f;

    private readonly Label _text = new("", 36)
    {
        W = 1100, Wrap = true, Align = Align.Center, Color = Theme.Cream, Weight = Weight.Bold, At = At.Center, Alpha = 0, Outline = 3,
    };
    private readonly TavroGamePadUIHintItem _hintContinue = new(isOverWorld: true) { At = At.Bottom, Pos = new(0, -70) };
    private readonly Widget _ground = new() { At = At.Fill, Skin = Theme.Night, Click = ReadOn };

    public static TavroUICutscene? core { get => field.Live(); private set; }

    public bool IsActive { get; private set; }

    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder + 1, Children = { _ground, _text, _hintContinue } };

    /// <summary>A finger reads on wherever it touches, but it answers nothing by accident.</summary>
    private static void ReadOn()
    {
        if (TavroFlow_MenuOptionsDialog.core is not { IsActive: true })
            MobileUIController.core?.Tap("Continue");
    }

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        TavroWorldNews.SceneBrokenOff.Add(this, () =>
        {
            if (IsActive)
                Deactivate(fadeOutTransition: true, fadeTime: 0.5f);
        });
        // Whoever is told to go elsewhere does not arrive in the dark.
        TavroLoadingScreenController.core?.OnLoadingNextScene.Add(this, () => Deactivate(fadeOutTransition: false, fadeTime: 0));
        Root.Active = false;
    }
}
