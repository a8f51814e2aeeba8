using System.Numerics;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Content.Models;

/// <summary>
/// Writing on things: letters of five rows of squares, most of them three squares wide, one after the other. What is written lies flat and is read from
/// the south.
/// </summary>
public static class Lettering
{
    private const int Rows = 5, Space = 3, Gap = 1;

    /// <summary>Of letters from the font: squares in their height, and how much higher they are than ours.</summary>
    private const int FineRows = 18;
    private const float Finer = 1.15f;

    private static readonly Dictionary<char, string> _letters = new()
    {
        ['A'] = "010101111101101", ['B'] = "110101110101110", ['C'] = "011100100100011", ['D'] = "110101101101110", ['E'] = "111100110100111",
        ['F'] = "111100110100100", ['G'] = "011100101101011",
        ['H'] = "101101111101101", ['I'] = "111010010010111", ['J'] = "001001001101010", ['K'] = "101101110101101", ['L'] = "100100100100111",
        ['M'] = "1000111011101011000110001", ['N'] = "1000111001101011001110001",
        ['O'] = "111101101101111", ['P'] = "110101110100100", ['Q'] = "010101101111011", ['R'] = "110101110101101", ['S'] = "111100111001111",
        ['T'] = "111010010010010", ['U'] = "101101101101111",
        ['V'] = "1000110001100010101000100", ['W'] = "1000110001101011101110001",
        ['X'] = "101101010101101", ['Y'] = "101101010010010", ['Z'] = "111001010100111",
        ['0'] = "111101101101111", ['1'] = "010110010010111",
        ['2'] = "111001111100111", ['3'] = "111001011001111", ['4'] = "101101111001001", ['5'] = "111100111001111", ['6'] = "111100111101111",
        ['7'] = "111001001010010", ['8'] = "111101111101111",
        ['9'] = "111101111001111", ['.'] = "000000000000010", [','] = "000000000010100", ['\''] = "010010000000000", [':'] = "000010000010000",
        ['?'] = "111001010000010", ['&'] = "010101010101011", ['É'] = "010111110100111",
        ['Ä'] = "101000010111101", ['Ö'] = "101000111101111", ['Ü'] = "101000101101111",
        ['\u00A0'] = new('0', 25),      // an N is missing there, and will need its room
    };

    /// <summary>Upright, for a sign or a sheet that hangs.</summary>
    public static readonly Matrix4x4 Standing = Shape.Turn(0, 90, 0);

    /// <param name="dot">The side of a square; a line is five of them high.</param>
    public static Shape Write(Vector3 ink, float dot, params string[] lines)
    {
        var s = new Shape(200);
        for (int line = 0; line < lines.Length; line++)
            if (Squares(lines[line]) is { } squares)
                Draw(s, ink, SideOf(squares, dot), squares, (line * (Rows + 2) - (lines.Length * (Rows + 2) - 2) / 2f + Rows / 2f) * dot);
        return s.At(0, 0, 0);
    }

    /// <summary>How wide a line is.</summary>
    public static float Measure(float dot, string line) => Squares(line) is { } squares ? squares.GetLength(1) * SideOf(squares, dot) : 0;

    /// <summary>Where the widest gap of a line is, from its middle.</summary>
    public static float FindGap(float dot, string line)
    {
        if (Squares(line) is not { } squares)
            return 0;
        int columns = squares.GetLength(1), from = 0, widest = 0;
        float middle = 0;
        for (int column = 0; column < columns; column++)
            if (Enumerable.Range(0, squares.GetLength(0)).Any(row => squares[row, column]))
                from = column + 1;
            else if (column + 1 - from > widest)
            {
                widest = column + 1 - from;
                middle = from + widest / 2f - columns / 2f;
            }
        return middle * SideOf(squares, dot);
    }

    /// <summary>A line with a letter that is not among ours takes all of them from the font, in smaller squares: no language is without words.</summary>
    private static bool[,]? Squares(string line)
    {
        if (line.Any(static letter => letter != ' ' && !_letters.ContainsKey(letter)))
            return Glyphs.Source.Stamp(line, FineRows);
        var squares = new bool[Rows, Math.Max(0, line.Sum(static letter => WidthOf(letter) + Gap) - Gap)];
        int at = 0;
        foreach (char letter in line)
        {
            int width = WidthOf(letter);
            if (_letters.TryGetValue(letter, out string? dots))
                for (int dot = 0; dot < dots.Length; dot++)
                    squares[dot / width, at + dot % width] = dots[dot] == '1';
            at += width + Gap;
        }
        return squares;
    }

    private static int WidthOf(char letter) => _letters.TryGetValue(letter, out string? dots) ? dots.Length / Rows : Space;

    private static float SideOf(bool[,] squares, float dot) => squares.GetLength(0) == Rows ? dot : dot * Rows * Finer / squares.GetLength(0);

    /// <summary>Squares beside each other are one stroke: it costs less.</summary>
    private static void Draw(Shape s, Vector3 ink, float side, bool[,] squares, float middle)
    {
        int rows = squares.GetLength(0), columns = squares.GetLength(1);
        for (int row = 0; row < rows; row++)
            for (int from = 0, to; from < columns; from = to + 1)
            {
                to = from;
                while (to < columns && squares[row, to])
                    to++;
                if (to > from)
                    s.At(((from + to) / 2f - columns / 2f) * side, 0, middle + (row + .5f - rows / 2f) * side)
                        .Tile((to - from) * side, side * .35f, side * 1.03f, ink, 0);
            }
    }
}
