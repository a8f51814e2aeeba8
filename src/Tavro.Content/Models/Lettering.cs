using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Models;

/// <summary>Writing on things: letters of five by three squares, a row after the other. What is written lies flat and is read from the south.</summary>
public static class Lettering
{
    private const int Rows = 5, Columns = 3;

    /// <summary>Squares from one letter to the next.</summary>
    public const int Advance = 4;

    private static readonly Dictionary<char, string> _letters = new()
    {
        ['A'] = "010101111101101", ['B'] = "110101110101110", ['C'] = "011100100100011", ['D'] = "110101101101110", ['E'] = "111100110100111",
        ['F'] = "111100110100100", ['G'] = "011100101101011",
        ['H'] = "101101111101101", ['I'] = "111010010010111", ['J'] = "001001001101010", ['K'] = "101101110101101", ['L'] = "100100100100111",
        ['M'] = "101111111101101", ['N'] = "110101101101101",
        ['O'] = "111101101101111", ['P'] = "110101110100100", ['Q'] = "010101101111011", ['R'] = "110101110101101", ['S'] = "111100111001111",
        ['T'] = "111010010010010", ['U'] = "101101101101111",
        ['V'] = "101101101101010", ['W'] = "101101111111101", ['X'] = "101101010101101", ['Y'] = "101101010010010", ['Z'] = "111001010100111",
        ['0'] = "111101101101111", ['1'] = "010110010010111",
        ['2'] = "111001111100111", ['3'] = "111001011001111", ['4'] = "101101111001001", ['5'] = "111100111001111", ['6'] = "111100111101111",
        ['7'] = "111001001010010", ['8'] = "111101111101111",
        ['9'] = "111101111001111", ['.'] = "000000000000010", [','] = "000000000010100", ['\''] = "010010000000000", [':'] = "000010000010000",
        ['?'] = "111001010000010", ['&'] = "010101010101011",
    };

    /// <summary>Upright, for a sign or a sheet that hangs.</summary>
    public static readonly Matrix4x4 Standing = Shape.Turn(0, 90, 0);

    /// <param name="dot">The side of a square; a line is five of them high.</param>
    public static Shape Write(Vector3 ink, float dot, params string[] lines)
    {
        var s = new Shape(200);
        for (int line = 0; line < lines.Length; line++)
            for (int i = 0; i < lines[line].Length; i++)
                if (_letters.TryGetValue(lines[line][i], out string? dots))
                    Draw(s, ink, dot, dots, (i * Advance - lines[line].Length * Advance / 2f + .5f) * dot,
                        (line * (Rows + 2) - (lines.Length * (Rows + 2) - 2) / 2f) * dot);
        return s.At(0, 0, 0);
    }

    /// <summary>Squares beside each other are one stroke: it costs less.</summary>
    private static void Draw(Shape s, Vector3 ink, float dot, string dots, float x, float z)
    {
        for (int row = 0; row < Rows; row++)
            for (int from = 0, to; from < Columns; from = to + 1)
            {
                to = from;
                while (to < Columns && dots[row * Columns + to] == '1')
                    to++;
                if (to > from)
                    s.At(x + (from + to) / 2f * dot, 0, z + (row + .5f) * dot).Tile((to - from) * dot, dot * .35f, dot * 1.03f, ink, 0);
            }
    }
}
