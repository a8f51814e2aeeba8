/*
 * Measures the spoken lines of the stories as wrapped labels and lists those that are taller than
 * the dialogue box. MeasureBox opens the real box once with a face and once without, since the
 * room differs, and the labels are laid out in that width. They are made once and drawn again for
 * each language, and for one and two players.
 */
using Tavro.Content.Stories;
using Tavro.Engine.Flow;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What is said fits the box in which it is said, in the language with the longest words and in the largest letters.</summary>
public class RoomForWordsTests
{
    [Fact]
    public void Every_line_of_every_language_fits_its_box()
    {
        using var me = new Player().Begin();
        var terms = me.Game.Loop.Terms;
        // The last entry is the largest size; the letters below are measured only after it has
        // been set and the game has run.
        TavroGameData.UIScale.Value = TavroGameData.UIScales.Length - 1;
        me.Game.Run(0.1);
        float letters = TavroPlatformDisplayModifier.RichText.For();
        var charts = new List<Flowchart>();
        foreach (var story in StoryBook.MakeAll())
            story.FindAllBelow(charts, withInactive: true);
        // Cutscene lines are not shown in this box, and empty ones take no room.
        var lines = charts.SelectMany(static chart => chart)
            .SelectMany(static block => block.Commands)
            .OfType<TavroFlow_Say>()
            .Where(static line => !line.isCutscene && line.storyText.Length > 0)
            .ToList();

        var faults = new List<string>();
        foreach (bool hasFace in (bool[])[true, false])
        {
            var (width, height) = MeasureBox(me, hasFace);
            // The comparison with zero is made first: a line with a speaker goes with the box that
            // has a face. Equal texts are measured once.
            var labels = lines.Where(line => line.unitSOData.Length > 0 == hasFace)
                .Select(static line => line.storyText)
                .Distinct()
                .Select(text => new Label(terms.TermOf(text)!, letters) { Wrap = true, LineHeight = 1.32f })
                .ToList();
            var page = new Column { W = width };
            page.Children.Add([.. labels]);
            var screen = new Screen { Children = { page } };
            // Pairs each language with both forms of address, as the wording can change with the
            // number of players.
            foreach (var (language, areForTwo) in TextFiles.Languages.SelectMany(static language => new[] { (language, false), (language, true) }))
            {
                terms.Use(language);
                terms.AreForTwo = areForTwo;
                me.Game.Draw();
                me.Game.Draw();
                // One unit is allowed for rounding: in a box of 100, a label of 101 passes and one
                // of 102 is listed.
                faults.AddRange(labels.Where(label => label.Rect.H > height + 1).Select(label => $"{language}, {label.Rect.H:F0} of {height:F0}: {label.Text}"));
            }
            screen.Close();
        }
        Assert.True(faults.Count == 0, $"{faults.Count} of {lines.Count}:\n{string.Join('\n', faults)}");
    }

    /// <summary>The room that the words have in the real box.</summary>
    private static (float Width, float Height) MeasureBox(Player me, bool hasFace)
    {
        // Says a short word in the real box and takes the size of the label that shows it.
        var talk = TavroUISayDialog.core!;
        talk.Dialogue.Say("Here.", new(), static () => { });
        talk.Show(hasFace ? new("npc_wren", "Wren") : new(""), null);
        me.Game.Draw();
        me.Game.Run(0.1).Draw();      // it is as wide as the picture that it was drawn in
        var words = me.Widgets.OfType<Label>().First(static label => label.Text == "Here.");
        var room = (words.Rect.W, words.Rect.H);
        // Closes the box again, so that the next measurement does not find the old word.
        talk.Stop();
        me.Game.Run(0.5);
        return room;
    }
}
