using System.Numerics;

namespace Tavro.Engine.Animation;

/// <summary>Turns of each bone in degrees (x: pitch, y: yaw, z: roll), and what happens to the whole figure. Swell is the stretch of the head alone.</summary>
public readonly record struct Pose(Vector3 Body = default, Vector3 Head = default, Vector3 ArmL = default, Vector3 ArmR = default,
    Vector3 LegL = default, Vector3 LegR = default, Vector3 Move = default, Vector3 Stretch = default, Vector3 Whole = default, Vector3 Swell = default)
{
    public static Pose Mix(in Pose a, in Pose b, float t) => new(
        Vector3.Lerp(a.Body, b.Body, t), Vector3.Lerp(a.Head, b.Head, t), Vector3.Lerp(a.ArmL, b.ArmL, t),
        Vector3.Lerp(a.ArmR, b.ArmR, t), Vector3.Lerp(a.LegL, b.LegL, t), Vector3.Lerp(a.LegR, b.LegR, t),
        Vector3.Lerp(a.Move, b.Move, t), Vector3.Lerp(a.Stretch, b.Stretch, t), Vector3.Lerp(a.Whole, b.Whole, t), Vector3.Lerp(a.Swell, b.Swell, t));
}

/// <summary>Something a clip says at a moment: a name and at most one number (a whole number or an enum value fits too).</summary>
public readonly record struct ClipEvent(float At, string Name, float Value = 0);

/// <summary>A short animation: a length, a few poses eased from one to the next, and timed events.</summary>
public sealed record Clip
{
    public Clip(float length, bool loops, params (float At, Pose Pose)[] keys)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(length);
        (Length, Loops, Keys) = (length, loops, keys);
    }

    public float Length { get; }
    public bool Loops { get; }
    public (float At, Pose Pose)[] Keys { get; }

    /// <summary>Kept in the order of their times; events of one moment stay in the order written.</summary>
    public ClipEvent[] Events
    {
        get;
        init
        {
            foreach (var e in value)
                if (e.At < 0 || e.At > Length)
                    throw new ArgumentException($"The event {e.Name} at {e.At} s lies outside its clip of {Length} s and would never come.");
            field = [.. value.OrderBy(e => e.At)];
        }
    } = [];

    public Pose Sample(float time)
    {
        if (Keys.Length == 0)
            return default;
        time = Loops ? time % Length : MathF.Min(time, Length);
        int next = 0;
        while (next < Keys.Length && Keys[next].At <= time)
            next++;
        if (next == 0)
            return Keys[0].Pose;
        var (from, a) = Keys[next - 1];
        if (next == Keys.Length && !Loops)
            return a;
        var (to, b) = next < Keys.Length ? Keys[next] : (Length, Keys[0].Pose);
        float t = to > from ? (time - from) / (to - from) : 1;
        return Pose.Mix(a, b, t * t * (3 - 2 * t));
    }
}

/// <summary>Clips by slot name. A unit's own set is laid over by its weapon's: <c>new ClipSet(unit) { ["Idle_Combat"] = ... }</c>.</summary>
public sealed class ClipSet : Dictionary<string, Clip>
{
    public ClipSet() { }
    public ClipSet(ClipSet under) : base(under) { }

    public ClipSet Over(ClipSet under)
    {
        var both = new ClipSet(under);
        foreach (var (slot, clip) in this)
            both[slot] = clip;
        return both;
    }
}
