/*
 * Plays a list of text terms as a routine that the caller runs, with the screen active from its
 * first step to its last. Each sentence fades in, rests for a time that depends on its length, and
 * fades out. The Continue key ends the rest early, and a touch on the ground arrives as that same
 * key through ReadOn. The skip widget ends the whole list.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Words on a dark screen, one sentence after the other. The players read at their own pace, or skip it all.</summary>
public sealed partial class TavroUICutscene : TavroUIBehaviour
{
    private const float TextFade = 0.45f, LettersPerSecond = 13, ShortestRest = 2.5f;

    private readonly Label _text = new("", 36) { W = 1100, Wrap = true, Align = Align.Center, Color = Theme.Cream, Weight = Weight.Bold, At = At.Center, Alpha = 0 };
    private readonly TavroGamePadUIHintItem _hintContinue = new(isOverWorld: true) { At = At.Bottom, Pos = new(0, -70) };
    private readonly TavroUISkipEvent _skip = new() { At = At.BottomRight, Pos = new(-60, -60) };

    public static TavroUICutscene? core { get => field.Live(); private set; }

    public bool IsActive { get; private set; }

    protected override Widget Layout()
    {
        var ground = new Widget { At = At.Fill, Skin = UIKit.Night, Click = ReadOn };
        return new Screen { Order = UIKit.CoverOrder + 1, Children = { ground, _text, _hintContinue, _skip } };
    }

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
            // Measured on the text that the term has become, not on the term: 65 letters rest for
            // 5 s, while 20 would get 1.5 s and are raised to 2.5 s.
            float rest = MathF.Max(ShortestRest, _text.Text.Length / LettersPerSecond);
            for (; rest > 0 && !_skip.IsCompleted && !player.baseInput.KeyDown("Continue"); rest -= Clock.RealDelta)
                yield return Wait.Frame;
            _text.FadeTo(0, TextFade / 2).InRealTime();
            yield return Wait.Seconds(TextFade / 2);
            // Looked at after the fade, so a skipped sentence still leaves softly before the
            // screen closes.
            if (_skip.IsCompleted)
                break;
        }
        // Reading to the end, skipping and an empty list all lead here. The routine has to run
        // this far, because nothing else takes the screen down again.
        _skip.Deactivate();
        _hintContinue.Disable();
        (IsActive, Root.Active) = (false, false);
    }
}
