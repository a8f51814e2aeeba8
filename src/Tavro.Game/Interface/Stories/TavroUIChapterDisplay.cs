/*
 * Shows a chapter's number and name over the running picture, then takes them away by itself.
 * DisplayUI runs one routine that fills in the texts, fades the title in, lets the name and the
 * rule follow, and fades all of it out; HideChapterUI cuts that short. Routine and fades both run
 * in real time, so their steps stay matched.
 */
using System.Globalization;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The title of a chapter, over the picture as it is. It needs nobody to read on.</summary>
public sealed class TavroUIChapterDisplay : TavroUIBehaviour
{
    /// <summary>
    /// In seconds from the start: the number fades in from 0 to 1.2, the name from 0.7 to 1.9, and
    /// the whole title fades out from 5 to 6.
    /// </summary>
    private const float FadeIn = 1.2f, NameAfter = 0.7f, GoesAfter = 5, FadeOut = 1;

    private readonly Routine _showing = new();
    private readonly Label _number = new("", 30) { Weight = Weight.Bold, Color = Theme.Cream, Outline = 3 };
    private readonly Label _name = new("", 76) { Weight = Weight.Title, Color = Theme.Cream, Outline = 4 };
    private readonly Widget _rule = new() { Size = new(460, 7), Skin = new(new Layer(Theme.Honey) { Radius = 3, Border = 1, Edge = Theme.WoodDeep }) };
    private readonly TavroObjectFillAmount _drawing;
    private readonly Column _title;

    public static TavroUIChapterDisplay? core { get => field.Live(); private set; }

    public TavroUIChapterDisplay()
    {
        _title = new() { At = At.Center, Pos = new(0, -170), Items = Place.Center, Gap = 4, Active = false, Children = { _number, _name, _rule } };
        _drawing = new(_rule) { preDelay = NameAfter, animDelay = FadeIn, Enabled = false };
    }

    protected override Widget Layout() => new Screen { Order = UIKit.HudOrder + 1, Children = { _title } };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        Object.Add(_drawing);
    }

    /// <summary>
    /// Stays true through the fade-out, until the title is switched off.
    /// </summary>
    public bool IsShown => _title.Active;

    public void DisplayUI(SOGameChapterData gameChapterData) => _showing.Start(IEShow(gameChapterData), this, Phase.RealTime);

    /// <summary>Takes the title away, which would hang before the faces of a scene.</summary>
    public void HideChapterUI()
    {
        // A stopped routine no longer reaches its last step, so the title is switched off here.
        _showing.Stop();
        _title.Active = false;
    }

    private IEnumerator<Wait> IEShow(SOGameChapterData chapter)
    {
        var terms = GameLoop.Current.Terms;
        _number.Text = string.Format(CultureInfo.InvariantCulture, terms.Translate("Story/chapter"), chapter.number);
        // The number picks the key: chapter 3 reads "Story/chapter_3".
        _name.Text = terms.Translate($"Story/chapter_{chapter.number}");
        _title.Active = true;
        _title.Alpha = 0;
        // The name has its own alpha, so it stays unseen while the title around it already fades
        // in.
        _name.Alpha = 0;
        _drawing.Enabled = false;
        _drawing.Enabled = true;      // anew for each chapter
        TavroAudioResources.Play(chapter.showCue);
        _title.FadeTo(1, FadeIn).InRealTime();
        yield return Wait.Seconds(NameAfter);
        _name.FadeTo(1, FadeIn).InRealTime();
        // The name's delay has already passed, so 4.3 seconds are left of the 5.
        yield return Wait.Seconds(GoesAfter - NameAfter);
        _title.FadeTo(0, FadeOut).InRealTime();
        yield return Wait.Seconds(FadeOut);
        _title.Active = false;
    }
}
