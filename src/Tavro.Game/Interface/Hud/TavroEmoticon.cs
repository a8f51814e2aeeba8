/*
 * Shows an icon over an object's head for a little over two seconds. Show picks the picture and
 * the height and starts IEShow, which pops the plate in, waits and fades it out; Hide breaks that
 * off at once. Both work on the one plate that MakePlate builds.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A feeling over a head.</summary>
public sealed class TavroEmoticon : TavroUIOverObject
{
    private const float PopIn = 0.25f, StaysFor = 2, OverSleeper = 3;

    /// <summary>
    /// Several feelings share a picture, and one that is missing here gets an empty icon name in
    /// Show.
    /// </summary>
    private static readonly Dictionary<TGC.Emoticon, string> _icons = new()
    {
        [TGC.Emoticon.ZZZ] = "sleep", [TGC.Emoticon.Heart] = "heart", [TGC.Emoticon.Exclamation] = "exclamation", [TGC.Emoticon.Question] = "question", [TGC.Emoticon.Confused] = "question",
        [TGC.Emoticon.Bulb] = TavroGameplayResources.ideaSprite, [TGC.Emoticon.Angry] = "flame", [TGC.Emoticon.Sweat] = "drop", [TGC.Emoticon.PanicSweat] = "drop", [TGC.Emoticon.Sob] = "drop",
        [TGC.Emoticon.ShiningEyes] = "star", [TGC.Emoticon.Laugh] = "star", [TGC.Emoticon.FlowerFlutter] = "spark", [TGC.Emoticon.OMG] = "alarm", [TGC.Emoticon.Silence] = "silence",
    };

    private readonly IconView _icon = new() { Size = new(46) };
    private readonly Routine _showing = new();

    protected override float Height => 1.95f;
    protected override Widget MakePlate() => new Row { Skin = Theme.Note, Pad = new(11), Active = false, Children = { _icon } };

    public void Show(TGC.Emoticon feeling)
    {
        _icon.Icon = _icons.GetValueOrDefault(feeling, "");
        // Whoever lies down has his head farther up in the picture.
        Follower.offset = new(0, Find<TavroCharacter>() is { curState: TGC.UnitState.Sleep } ? OverSleeper : Height, 0);
        _showing.Start(IEShow(), this);
    }

    public void Hide()
    {
        // The stopped routine can no longer switch the plate off, so that is done here, without a
        // fade.
        _showing.Stop();
        Plate.Active = false;
    }

    private IEnumerator<Wait> IEShow()
    {
        (Plate.Active, Plate.Alpha, Plate.Scale) = (true, 1, new(0.3f));
        // The wait below starts together with this growth, so the plate goes after 2 + 0.25 = 2.25
        // seconds.
        Plate.ScaleTo(1, PopIn).With(Ease.BackOut);
        yield return Wait.Seconds(StaysFor);
        Plate.FadeTo(0, PopIn);
        yield return Wait.Seconds(PopIn);
        Plate.Active = false;
    }
}
