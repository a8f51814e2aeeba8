using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Shows one thing that is new: a picture, two sentences, and the keys for it.</summary>
public sealed class TutorialCard : Column
{
    public TutorialCard(TavroPlayer player, NotebookEntry note)
    {
        (Grow, Skin, Pad, Gap) = (1, Theme.Note, new(34, 30, 34, 34), 18);
        var keys = new TavroGamePadUIHintGroup { Lines = Place.Center };
        keys.Show(player, note.Keys);
        Children.Add([
            new Widget { H = 270, Skin = UIKit.Stage, Children = { new IconView(note.Icon, 210) { At = At.Center } } },
            new Label(note.Title, 32) { Weight = Weight.Title, Wrap = true, MinFont = 20, Align = Align.Center }, new Label(note.Text, 25) { Wrap = true, Align = Align.Center }, keys]);
    }
}
