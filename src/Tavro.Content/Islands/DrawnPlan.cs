using System.Collections.Concurrent;
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>
/// The land of an island as it was drawn: how high it lies, and what it is painted with.
/// </summary>
public sealed class DrawnPlan : GroundPlan
{
    private const int Depth = 2, Margin = 10;
    private const float Far = 60;

    /// <summary>Metres from the water.</summary>
    private const float GrassFrom = 2.5f;

    /// <summary>A path is this much narrower than its letters.</summary>
    private const float PathMargin = 0.1f;

    /// <summary>Metres of way for a metre of height: a slope that everybody can walk.</summary>
    private const float PathClimb = 2.8f;

    private static readonly ConcurrentDictionary<string, DrawnPlan> _plans = [];

    /// <summary>What lies under the letters that stand for things.</summary>
    private readonly char[][] _ground;
    private readonly int _side;
    private readonly float[] _inland, _sand, _path, _soil, _flat, _cliffDistance, _cliff, _slope;

    private DrawnPlan(string island)
    {
        Land = Land.Of(island);
        File = PlanFile.Of(island);
        _ground = [.. File.Drawing.Select((letters, row) => letters.Select((_, column) => GroundAt(column, row)).ToArray())];
        _side = (Math.Max(Columns, Rows * Depth) + 2 * Margin + 1) / 2 * 2;

        _inland = DistanceToEdge('~');
        _path = DistanceToEdge(':');
        _sand = DistanceToEdge('.');
        _soil = DistanceTo(static letter => letter == '+');
        _flat = DistanceTo(static letter => letter is '+' or '#' or '|' or '_');
        _cliffDistance = DistanceTo(static letter => letter is not ('^' or '!'));
        _cliff = RaiseCliffs();
        _slope = RaiseLand();
    }

    /// <summary>Nothing in a plan ever changes, and to work one out takes longer than a picture may: so each island has one for good.</summary>
    public static DrawnPlan Of(string island) => _plans.GetOrAdd(island, static island => new(island));

    public PlanFile File { get; }
    public int Columns => File.Columns;
    public int Rows => File.Rows;

    /// <summary>A place of the drawing in the world.</summary>
    public Vector2 World(float x, float z) => File.World(x, z);

    public override float Size => _side;

    public override float Inland(float x, float z) => Sample(_inland, x, z, 1.1f) + (Noise.Smooth(x * 0.21f + 5, z * 0.21f) - 0.5f) * 1.5f;

    /// <summary>Sand reaches as far as it is drawn, and a little way up every shore.</summary>
    public override float Shore(float x, float z)
    {
        float inland = Inland(x, z);
        return inland < 0.5f ? inland : Math.Clamp(GrassFrom + Sample(_sand, x, z, 0.8f) * 1.6f, 0.5f, inland);
    }

    public override float PathDistance(float x, float z) => Math.Max(0, Sample(_path, x, z, 0.45f) + PathMargin) + 0.35f;

    /// <summary>A low beach and gentle land; fields and yards are level.</summary>
    public override float Height(float x, float z)
    {
        float inland = Inland(x, z);
        if (inland < 0)
            return Math.Max(inland * 0.34f, -2.2f);
        float hills = (Noise.Smooth(x * 0.14f, z * 0.14f + 9) - 0.5f) * 0.9f * Step(1, 6, Sample(_flat, x, z, 0))
            * Step(1.5f, 4, PathDistance(x, z)) * Math.Clamp(inland * 0.16f, 0, 1);
        return 0.95f * (1 - Exp(-inland * 0.42f)) + hills + Sample(_slope, x, z, 0) * Math.Clamp(inland * 0.3f, 0, 1)
            + Math.Max(Sample(_cliff, x, z, 0.7f), HillAt(x, z)) * Math.Clamp(inland * 0.6f, 0, 1);
    }

    /// <summary>How much higher than the land around it a hill is here.</summary>
    private float HillAt(float x, float z)
    {
        float wander = (Noise.Smooth(x * 0.6f, z * 0.6f + 40) - 0.5f) * 1.1f, highest = 0;
        foreach (var hill in Land.Hills)
        {
            var middle = World(hill.X, hill.Z);
            var away = new Vector2((x - middle.X) / hill.Width, (z - middle.Y) / hill.Depth) * 2;
            float inside = (1 - away.Length()) * Min(hill.Width, hill.Depth) / 2;
            if (inside <= -1)
                continue;
            // A path climbs it gently, whatever its sides are like.
            float gentle = Max(hill.Height * PathClimb, hill.Side), side = float.Lerp(gentle, hill.Side, Step(1.5f, 3.2f, PathDistance(x, z)));
            highest = Max(highest, hill.Height * Step(0, side, inside + wander * Math.Min(1, hill.Side * 0.5f)));
        }
        return highest;
    }

    /// <summary>Metres into a cliff from its foot; 0 on open land.</summary>
    public float CliffDistance(float x, float z) => Sample(_cliffDistance, x, z, 0);

    public bool IsCliff(float x, float z) => Sample(_cliff, x, z, 0.7f) > 0.15f;

    /// <summary>Cliffs are sheer where they face the camera. To the north they fall off gently down to a ledge that nobody climbs: whoever walks
    /// behind them is never hidden.</summary>
    private float[] RaiseCliffs()
    {
        const float sheer = 2.6f, gentle = 0.8f, ledge = 0.9f, highest = 5.2f;
        int count = _side + 1;
        var rise = _cliffDistance.ToArray();
        for (int column = 0; column < count; column++)
        {
            float open = 0;      // metres of cliff to the north
            for (int row = 0; row < count; row++)
            {
                ref float here = ref rise[row * count + column];
                if (here <= 0)
                {
                    open = 0;
                    continue;
                }
                open++;
                float face = here * sheer, back = ledge + open * gentle, top = highest * (0.75f + 0.5f * Noise.Smooth(column * 0.16f, row * 0.16f));
                here = Min(Min(face, back), top);
            }
        }
        return rise;
    }

    /// <summary>Each place takes after the known heights around it, most of all after the nearest.</summary>
    private float[] RaiseLand()
    {
        int count = _side + 1;
        var land = new float[count * count];
        if (Land.Heights.Length == 0)
            return land;
        for (int row = 0; row < count; row++)
            for (int column = 0; column < count; column++)
            {
                float sum = 0, weights = 0;
                foreach (var (x, z, height) in Land.Heights)
                {
                    float near = 1 / (1 + Vector2.DistanceSquared(World(x, z), new(column - _side / 2f, row - _side / 2f)));
                    (sum, weights) = (sum + height * near * near, weights + near * near);
                }
                land[row * count + column] = sum / weights;
            }
        return land;
    }

    /// <summary>Nothing grows on a wall of rock, and little on top of it.</summary>
    public override float Lush(float x, float z)
    {
        const float near = 0.4f;
        float lush = IsCliff(x, z) ? 0 : base.Lush(x, z);
        if (lush <= 0 || Land.Hills.Length == 0)
            return lush;
        float steep = Math.Abs(Height(x + near, z) - Height(x - near, z)) + Math.Abs(Height(x, z + near) - Height(x, z - near));
        return lush * Step(0.75f, 0.45f, steep);
    }

    public override TGC.AreaType AreaAt(float x, float z) =>
        IsCliff(x, z) ? TGC.AreaType.Obstacle : Sample(_soil, x, z, 0) < 0.5f ? TGC.AreaType.Soil : base.AreaAt(x, z);

    protected override Vector3 PaintOver(Vector3 colour, float x, float z, float fine)
    {
        float rough = Noise.Cloud(x * 2.6f, z * 2.6f + 9), field = Sample(_soil, x, z, 0.12f) + (fine - 0.5f) * 0.5f + (rough - 0.5f) * 0.55f;
        if (field > 0.6f)
            return colour;
        // Ploughed by somebody long ago, and the grass is coming back. A furrow has one tone and a clear edge, or the dabs that the ground is seen in would
        // cut it into a pattern.
        float ridge = Step(-0.45f, -0.05f, Cos((z + 0.08f * Noise.Smooth(x * 0.7f, z)) * Tau));
        var soil = Ink.Mix(Ink.Soil * 0.88f, Ink.Mix(Ink.Soil, Ink.Path, 0.34f + 0.1f * fine), ridge) * (0.97f + 0.06f * rough);
        soil = Ink.Mix(soil, colour * 0.92f, Step(0.56f, 0.66f, Noise.Cloud(x * 0.5f + 7, z * 0.5f) * 0.75f + rough * 0.25f) * 0.62f);
        return Ink.Mix(soil, colour, Step(0.3f, 0.42f, field));
    }

    /// <summary>A thing stands on what there is most of around it; on a path, if it lies on one.</summary>
    private char GroundAt(int column, int row)
    {
        char letter = File.At(column, row);
        // Under planks there is what lies beside them.
        if (letter == '=' || File.At(column - 1, row) == '=' && File.At(column + 1, row) == '=')
        {
            (int left, int right) = (column, column);
            while (File.At(left, row) is var west && (west == '=' || char.IsAsciiLetterOrDigit(west)))
                left--;
            while (File.At(right, row) is var east && (east == '=' || char.IsAsciiLetterOrDigit(east)))
                right++;
            return File.At(left, row) == '~' && File.At(right, row) == '~' ? '~' : ':';
        }
        if (!char.IsAsciiLetterOrDigit(letter))
            return letter;
        char[] around = [File.At(column - 1, row), File.At(column + 1, row), File.At(column, row - 1), File.At(column, row + 1)];
        return around.Where(other => !char.IsAsciiLetterOrDigit(other))
            .GroupBy(other => other == '\'' ? ',' : other)
            .OrderByDescending(group => group.Count())
            .ThenByDescending(group => group.Key == ':')
            .FirstOrDefault()?.Key ?? ',';
    }

    private char LetterAt(float x, float z)
    {
        int column = (int)Floor(x + Columns / 2f), row = (int)Floor((z + Rows * Depth / 2f) / Depth);
        return row >= 0 && row < Rows && column >= 0 && column < _ground[row].Length ? _ground[row][column] : File.Beyond;
    }

    /// <summary>For each square metre how far the edge of what has this letter is; below 0 inside it.</summary>
    private float[] DistanceToEdge(char letter)
    {
        float[] toInside = DistanceTo(other => other == letter), toOutside = DistanceTo(other => other != letter);
        return Round([.. toInside.Zip(toOutside, static (inside, outside) => inside > 0 ? inside : -outside)]);
    }

    /// <summary>For each square metre how far the nearest one with such a letter is; 0 on it.</summary>
    private float[] DistanceTo(Func<char, bool> isSuch)
    {
        int count = _side + 1;
        float[] along = new float[count * count], distances = new float[count * count];
        // Along the columns there and back, and from those to both sides, as long as something nearer can lie there.
        for (int i = 0; i < along.Length; i++)
            along[i] = isSuch(LetterAt(i % count - _side / 2f + 0.01f, i / count - _side / 2f + 0.01f)) ? 0 : i < count ? Far : Min(Far, along[i - count] + 1);
        for (int i = along.Length - count - 1; i >= 0; i--)
            along[i] = Min(along[i], along[i + count] + 1);
        for (int i = 0; i < along.Length; i++)
        {
            float best = along[i] * along[i];
            for (int aside = 1; aside * aside < best; aside++)
            {
                if (i % count >= aside)
                    best = Min(best, aside * aside + along[i - aside] * along[i - aside]);
                if (i % count + aside < count)
                    best = Min(best, aside * aside + along[i + aside] * along[i + aside]);
            }
            distances[i] = Sqrt(best);
        }
        return distances;
    }

    /// <summary>Takes the corners off: letters are rectangles, land is not.</summary>
    private float[] Round(float[] distances)
    {
        int count = _side + 1;
        foreach (int step in (int[])[1, count, 1, count])
        {
            float[] before = distances;
            distances = [.. before.Select((value, i) => i < step || i + step >= before.Length ? value : (before[i - step] + 2 * value + before[i + step]) / 4)];
        }
        return distances;
    }

    /// <summary>Between the metres, at a place that is shifted a little: no edge runs straight.</summary>
    private float Sample(float[] grid, float x, float z, float wander)
    {
        if (wander > 0)
        {
            x += (Noise.Smooth(x * 0.45f, z * 0.45f) - 0.5f) * 2 * wander + _side / 2f;
            z += (Noise.Smooth(x * 0.45f + 30, z * 0.45f + 7) - 0.5f) * 2 * wander + _side / 2f;
        }
        else
        {
            x += _side / 2f;
            z += _side / 2f;
        }
        int count = _side + 1;
        x = Math.Clamp(x, 0, _side - 0.001f);
        z = Math.Clamp(z, 0, _side - 0.001f);
        int column = (int)x, row = (int)z, at = row * count + column;
        float across = x - column, along = z - row;
        return float.Lerp(float.Lerp(grid[at], grid[at + 1], across), float.Lerp(grid[at + count], grid[at + count + 1], across), along);
    }
}
