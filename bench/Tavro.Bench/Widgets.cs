/*
 * Measures the interface alone, without a scene or a window: 100 cards in a grid of ten columns,
 * each a column with three labels and a bar, which makes the 500 widgets. Each run changes 30
 * labels, steps the game and then draws, in that order, so new texts pass through layout within
 * the measured time.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Bench;

/// <summary>A full screen of interface: 300 texts of which 30 change, 100 bars, layout and quads.</summary>
internal static class Widgets
{
    public static void Measure()
    {
        using var game = new GameLoop(seed: 1);
        var grid = new Grid { At = At.Fill, Columns = 10, Gap = 4 };
        var screen = new Screen { Children = { grid } };
        var changing = new List<Label>();
        for (int i = 0; i < 100; i++)
        {
            var label = new Label();
            if (i < 30)
                changing.Add(label);
            grid.Children.Add(new Column
            {
                Skin = Theme.Card,
                Children = { label, new Label("Fresh garden carrots", 18), new Label("12 coins", 16), new Bar { Size = new(120, 18) } },
            });
        }
        int count = 0;
        Stopwatches.Print("a picture of 500 widgets: update, layout, texts, quads", 500, () =>
        {
            count++;
            // The count differs in every run, so these texts can't be taken from the run before.
            // The warm-up takes the first 1000 numbers, so the measured ones all have four digits.
            foreach (var label in changing)
                label.Set($"{count}/{100}");
            game.Step();
            game.Interface.Draw(1920, 1080);
        });
        screen.Close();
    }
}
