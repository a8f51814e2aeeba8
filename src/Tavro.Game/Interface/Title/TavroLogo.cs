/*
 * Builds the title sign once, in its constructor: a row with one board for each entry of the
 * table, and the subtitle on a note under it.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The name of the game on five boards that somebody found on the beach. None hangs quite straight.</summary>
public sealed class TavroLogo : Column
{
    /// <summary>
    /// The order of the entries spells the name. Drop becomes the y position, where more is lower:
    /// R hangs 16 below the line of the row, A 8 above it.
    /// </summary>
    private static readonly (char Letter, float Tilt, float Drop)[] _boards = [('T', -5, 6), ('A', 3, -8), ('V', -2, 4), ('R', 9, 16), ('O', -6, -4)];

    public TavroLogo()
    {
        (At, Pos) = (At.Top, new(0, 96));
        var row = new Row { Self = Place.Center, Gap = 4 };
        foreach (var (letter, tilt, drop) in _boards)
            row.Children.Add(new Widget
            {
                Size = new(150, 168), Skin = Theme.Sign, Rotation = tilt, Pos = new(0, drop),
                Children =
                {
                    new Label($"{letter}", 128)
                    {
                        At = At.Center, Weight = Weight.Title, Color = Theme.Cream, Outline = 5, OutlineColor = Theme.WoodDeep, Drop = 3, LineHeight = 1,
                    },
                },
            });
        var subtitle = new Row
        {
            Self = Place.Center, Skin = Theme.Note, Pad = new(34, 6, 34, 9), Margin = new(0, 26, 0, 0), Children = { UIKit.Title("Title/Subtitle", 34) },
        };
        Children.Add([row, subtitle]);
    }
}
