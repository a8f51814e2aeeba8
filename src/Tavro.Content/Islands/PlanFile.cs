using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;

namespace Tavro.Content.Islands;

/// <summary>
/// The file of an island: its drawing, an empty line, and the legend that says what the letters are. A letter is a piece of land a metre wide and two
/// metres deep, north is up. Places are counted from the lower left corner, beginning at 10. In the world the drawing lies around the origin.
/// </summary>
public sealed class PlanFile
{
    private const int First = 10, Depth = 2;
    private const string Folder = "Tavro.Content.Plans.";

    private static readonly ConcurrentDictionary<string, PlanFile> _files = [];

    private readonly string[] _rows;

    /// <param name="text">What stands in the file; null reads it.</param>
    public PlanFile(string island, string? text = null)
    {
        Island = island;
        string[] lines = (text ?? Read(island)).ReplaceLineEndings("\n").Split('\n');
        _rows = [.. lines.TakeWhile(static line => line.Length > 0)];
        Columns = _rows.Max(static row => row.Length);
        for (int number = _rows.Length; number < lines.Length; number++)
            if (lines[number].Trim() is { Length: > 0 } line && line[0] != '#')
                Legend.Add(new(this, number + 1, line));
    }

    public static PlanFile Of(string island) => _files.GetOrAdd(island, static island => new(island));

    /// <summary>The islands that have one.</summary>
    public static string[] Islands { get; } = [.. Assembly.GetExecutingAssembly().GetManifestResourceNames()
        .Where(static name => name.StartsWith(Folder, StringComparison.Ordinal)).Select(static name => name[Folder.Length..^".txt".Length])];

    public string Island { get; }
    public int Columns { get; }
    public int Rows => _rows.Length;

    /// <summary>The letters of the drawing, from north to south.</summary>
    public IReadOnlyList<string> Drawing => _rows;

    internal List<LegendLine> Legend { get; } = [];

    /// <summary>Around the drawing it goes on as in its corner: with the sea, or with whatever an island lies in.</summary>
    public char Beyond => _rows[0][0];

    public char At(int column, int row) => row >= 0 && row < Rows && column >= 0 && column < _rows[row].Length ? _rows[row][column] : Beyond;

    /// <summary>What is drawn at a place in the world.</summary>
    public char At(Vector2 place) => At((int)MathF.Floor(place.X + Columns / 2f), (int)MathF.Floor(place.Y / Depth + Rows / 2f));

    /// <summary>A letter that stands for a thing. What looks like an o is a boulder.</summary>
    public static bool IsThing(char letter) => char.IsAsciiLetterOrDigit(letter) && letter != 'o';

    /// <summary>A place of the drawing in the world.</summary>
    public Vector2 World(float x, float z) => new(x - First + 0.5f - Columns / 2f, Rows * Depth / 2f - (z - First) - 1);

    /// <summary>Every piece of land that shows this letter, by its middle in the drawing.</summary>
    public IEnumerable<(float X, float Z)> Find(char letter)
    {
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < _rows[row].Length; column++)
                if (_rows[row][column] == letter)
                    yield return (First + column, First + (Rows - 1 - row) * Depth);
    }

    /// <summary>The same in the world.</summary>
    public IEnumerable<Vector2> All(char letter) => Find(letter).Select(place => World(place.X, place.Z));

    /// <summary>The rectangle from the middle of one letter to that of another, with both of them, as corners in the world.</summary>
    public static (Vector2 Min, Vector2 Max) Between(Vector2 one, Vector2 other) =>
        (Vector2.Min(one, other) - new Vector2(0.5f, Depth / 2f), Vector2.Max(one, other) + new Vector2(0.5f, Depth / 2f));

    /// <summary>Rectangles that are filled with one letter, as corners in the world.</summary>
    public IEnumerable<(Vector2 Min, Vector2 Max)> Blocks(char letter)
    {
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < _rows[row].Length; column++)
            {
                if (At(column, row) != letter || At(column - 1, row) == letter || At(column, row - 1) == letter)
                    continue;
                int right = column, below = row;
                while (At(right + 1, row) == letter)
                    right++;
                while (At(column, below + 1) == letter)
                    below++;
                yield return Between(Middle(column, row), Middle(right, below));
            }
    }

    /// <summary>Every row and column of two or more such letters, from end to end. Where they meet they share a corner.</summary>
    public IEnumerable<(Vector2 From, Vector2 To)> Lines(char letter)
    {
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < _rows[row].Length; column++)
            {
                if (At(column, row) != letter)
                    continue;
                bool isAcross = At(column - 1, row) == letter || At(column + 1, row) == letter;
                bool isAlong = At(column, row - 1) == letter || At(column, row + 1) == letter;
                if (isAcross && At(column - 1, row) != letter)
                {
                    int right = column;
                    while (At(right + 1, row) == letter)
                        right++;
                    yield return (
                        Middle(column, row) - new Vector2(isAlong ? 0 : 0.5f, 0),
                        Middle(right, row) + new Vector2(At(right, row - 1) == letter || At(right, row + 1) == letter ? 0 : 0.5f, 0));
                }
                if (isAlong && At(column, row - 1) != letter)
                {
                    int below = row;
                    while (At(column, below + 1) == letter)
                        below++;
                    yield return (
                        Middle(column, row) - new Vector2(0, isAcross ? 0 : 1),
                        Middle(column, below) + new Vector2(0, At(column - 1, below) == letter || At(column + 1, below) == letter ? 0 : 1));
                }
            }
    }

    private Vector2 Middle(int column, int row) => new(column + 0.5f - Columns / 2f, row * Depth + 1 - Rows * Depth / 2f);

    private static string Read(string island)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(Folder + island + ".txt")
            ?? throw new ArgumentException($"'{island}' has no drawing: write Islands/Plans/{island}.txt.", nameof(island));
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
