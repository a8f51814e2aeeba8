using System.Numerics;
using System.Reflection;
using Tavro.Content.Models;
using Tavro.Engine.Rendering;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>
/// An island as it was drawn: a letter is a piece of land a metre wide and two metres deep, north is up. Its places are counted from the
/// lower left corner, beginning at 10. In the world the drawing lies around the origin.
/// </summary>
public sealed class DrawnPlan : GroundPlan
{
    private const int First = 10, Depth = 2, Shore = 10;
    private const float Far = 60;

    private readonly string[] _rows;

    /// <summary>What lies under the letters that stand for things.</summary>
    private readonly char[][] _ground;
    private readonly int _side;
    private readonly float[] _inland, _path, _soil, _flat;

    public DrawnPlan(string island)
    {
        using var reader = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream($"Tavro.Content.Plans.{island}.txt")!);
        _rows = reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Columns = _rows.Max(row => row.Length);
        _ground = [.. Enumerable.Range(0, Rows).Select(row => Enumerable.Range(0, _rows[row].Length).Select(column => GroundAt(column, row)).ToArray())];
        _side = (Math.Max(Columns, _rows.Length * Depth) + 2 * Shore + 1) / 2 * 2;

        var (toWater, toLand) = (DistanceTo(static letter => letter == '~'), DistanceTo(static letter => letter != '~'));
        _inland = [.. toWater.Zip(toLand, (water, land) => water > 0 ? water : -land)];
        _path = DistanceTo(static letter => letter == ':');
        _soil = DistanceTo(static letter => letter == '+');
        _flat = DistanceTo(static letter => letter is '+' or '#' or '|' or '_');
    }

    public int Columns { get; }
    public int Rows => _rows.Length;

    public override float Size => _side;

    /// <summary>A place of the drawing in the world.</summary>
    public Vector2 World(float x, float z) => new(x - First + 0.5f - Columns / 2f, Rows * Depth / 2f - (z - First) - 1);

    /// <summary>Every piece of land that shows this letter, by its middle.</summary>
    public IEnumerable<Vector2> All(char letter)
    {
        for (int row = 0; row < Rows; row++)
            for (int column = 0; column < _rows[row].Length; column++)
                if (_rows[row][column] == letter)
                    yield return Middle(column, row);
    }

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
                yield return (Middle(column, row) - new Vector2(0.5f, 1), Middle(right, below) + new Vector2(0.5f, 1));
            }
    }

    public override float Inland(float x, float z) => Sample(_inland, x, z, 1.1f) + (Noise.Smooth(x * 0.21f + 5, z * 0.21f) - 0.5f) * 1.5f;

    public override float PathDistance(float x, float z) => Sample(_path, x, z, 0.35f) + 0.35f;

    /// <summary>A low beach and gentle land; fields and yards are level.</summary>
    public override float Height(float x, float z)
    {
        float inland = Inland(x, z);
        if (inland < 0)
            return Math.Max(inland * 0.34f, -2.2f);
        float hills = (Noise.Smooth(x * 0.14f, z * 0.14f + 9) - 0.5f) * 0.9f * Step(1, 6, Sample(_flat, x, z, 0)) * Step(1.5f, 4, PathDistance(x, z)) * Math.Clamp(inland * 0.16f, 0, 1);
        return 0.95f * (1 - Exp(-inland * 0.42f)) + hills;
    }

    protected override Vector3 PaintOver(Vector3 colour, float x, float z, float fine)
    {
        float field = Sample(_soil, x, z, 0.1f) + (fine - 0.5f) * 0.35f;
        var soil = Ink.Mix(Ink.Soil, Ink.Path, 0.42f + 0.22f * fine) * (0.95f + 0.09f * Noise.Smooth(x * 2.2f, z * 7));
        return Ink.Mix(soil, colour, Step(0.25f, 0.55f, field));
    }

    private char At(int column, int row) => row >= 0 && row < Rows && column >= 0 && column < _rows[row].Length ? _rows[row][column] : '~';

    private Vector2 Middle(int column, int row) => new(column + 0.5f - Columns / 2f, row * Depth + 1 - Rows * Depth / 2f);

    /// <summary>A thing stands on what there is most of around it; on a path, if it lies on one.</summary>
    private char GroundAt(int column, int row)
    {
        char letter = At(column, row);
        // Under planks there is what lies beside them.
        if (letter == '=' || At(column - 1, row) == '=' && At(column + 1, row) == '=')
        {
            (int left, int right) = (column, column);
            while (At(left, row) is var west && (west == '=' || char.IsAsciiLetterOrDigit(west)))
                left--;
            while (At(right, row) is var east && (east == '=' || char.IsAsciiLetterOrDigit(east)))
                right++;
            return At(left, row) == '~' && At(right, row) == '~' ? '~' : ':';
        }
        if (!char.IsAsciiLetterOrDigit(letter))
            return letter;
        char[] around = [At(column - 1, row), At(column + 1, row), At(column, row - 1), At(column, row + 1)];
        return around.Where(other => !char.IsAsciiLetterOrDigit(other)).GroupBy(other => other == '\'' ? ',' : other).OrderByDescending(group => group.Count()).ThenByDescending(group => group.Key == ':').FirstOrDefault()?.Key ?? ',';
    }

    private char LetterAt(float x, float z)
    {
        int column = (int)Floor(x + Columns / 2f), row = (int)Floor((z + Rows * Depth / 2f) / Depth);
        return row >= 0 && row < Rows && column >= 0 && column < _ground[row].Length ? _ground[row][column] : '~';
    }

    /// <summary>For each square metre how far the nearest one with such a letter is; 0 on it.</summary>
    private float[] DistanceTo(Func<char, bool> isSuch)
    {
        int count = _side + 1;
        var found = new List<Vector2>();
        var itself = new bool[count * count];
        for (int row = 0; row < count; row++)
            for (int column = 0; column < count; column++)
                itself[row * count + column] = isSuch(LetterAt(column - _side / 2f + 0.01f, row - _side / 2f + 0.01f));
        // Only what lies at an edge can be the nearest.
        for (int row = 0; row < count; row++)
            for (int column = 0; column < count; column++)
                if (itself[row * count + column] && (row == 0 || column == 0 || row == count - 1 || column == count - 1
                    || !itself[(row - 1) * count + column] || !itself[(row + 1) * count + column] || !itself[row * count + column - 1] || !itself[row * count + column + 1]))
                    found.Add(new(column, row));

        var distances = new float[count * count];
        Parallel.For(0, count, row =>
        {
            for (int column = 0; column < count; column++)
            {
                float best = itself[row * count + column] ? 0 : Far * Far;
                if (best > 0)
                    foreach (var place in found)
                        best = Min(best, Vector2.DistanceSquared(place, new(column, row)));
                distances[row * count + column] = Sqrt(best);
            }
        });
        return distances;
    }

    /// <summary>Between the metres, at a place that is shifted a little: no edge runs straight.</summary>
    private float Sample(float[] grid, float x, float z, float wander)
    {
        x += (Noise.Smooth(x * 0.45f, z * 0.45f) - 0.5f) * 2 * wander + _side / 2f;
        z += (Noise.Smooth(x * 0.45f + 30, z * 0.45f + 7) - 0.5f) * 2 * wander + _side / 2f;
        int count = _side + 1;
        x = Math.Clamp(x, 0, _side - 0.001f);
        z = Math.Clamp(z, 0, _side - 0.001f);
        int column = (int)x, row = (int)z, at = row * count + column;
        float across = x - column, along = z - row;
        return float.Lerp(float.Lerp(grid[at], grid[at + 1], across), float.Lerp(grid[at + count], grid[at + count + 1], across), along);
    }
}
