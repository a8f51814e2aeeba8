using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What is written on a thing, over it.</summary>
public sealed class TavroInteractableObjectPopupText : TavroUIOverObject
{
    private const float FadeIn = 0.25f, FadeOut = 0.2f, OnePrompt = 66, EachFurther = 38;

    private readonly Label _text = new("", 23) { Wrap = true, W = 400, Align = Align.Center };

    /// <summary>For the prompts that turn the page, or do something else.</summary>
    private readonly Widget _room = new() { Active = false };

    protected override float Height => Get<TavroInteractableObject>().PromptHeight;
    protected override int ScreenOrder => UIKit.WorldOrder + 1;
    protected override TavroObjectFollowTarget MakeFollower() => new ReadableFollower(Plate);

    protected override Widget MakePlate() =>
        new Column { Active = false, Children = { new Column { Skin = Theme.Note, Pad = new(26, 16, 26, 20), Children = { _text } }, _room } };

    /// <param name="text">Empty takes it away.</param>
    /// <param name="hasMore">There is another page, or something else to do.</param>
    public void Show(string text, bool hasMore)
    {
        if (text.Length == 0)
        {
            Plate.FadeTo(0, FadeOut).Then(() => Plate.Active = false);
            return;
        }
        var thing = Get<TavroInteractableObject>();
        _text.Text = text;
        _room.Active = hasMore;
        _room.H = OnePrompt + EachFurther * (thing.GetActions(thing.interactedPlayer ?? TavroPlayer.First!).Count() - 1);
        Plate.Active = true;
        Plate.Alpha = 0;
        Plate.FadeTo(1, FadeIn);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }
}
