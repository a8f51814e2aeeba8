using System.Numerics;
using Tavro.Engine.Animation;

namespace Tavro.Engine.Rendering;

/// <summary>The lap goes with both legs, as the front of a skirt does.</summary>
public enum Bone { Hips, Body, Head, Eyes, ArmL, ArmR, LegL, LegR, Lap }

/// <summary>The parts of a figure, one for each bone, all modelled in place; joints say where the bones turn.</summary>
public sealed class Rig
{
    public const int BoneCount = 9;

    /// <summary>What a second bone counts for where a corner names two in one number.</summary>
    private const int Second = 16;

    /// <summary>Higher the lap is not lifted, in degrees, or whoever sits would show what is under his skirt.</summary>
    private const float LapLift = -48;

    public Dictionary<Bone, Shape> Parts { get; } = [];
    public Dictionary<Bone, Vector3> Joints { get; } = [];

    /// <summary>Soft parts go with a second bone as well, as far as <see cref="Shape.Follow"/> says.</summary>
    public Dictionary<Bone, Bone> Softness { get; } = [];

    /// <summary>What hangs from the body below this height is cloth: it goes with the lap, and on either side with the leg behind it.</summary>
    public float Waist { get; set; }

    /// <summary>Its portrait shows all of it, not only the head.</summary>
    public bool IsShownWhole { get; set; }

    /// <summary>How large its head is against the usual one; pictures of it with its shoulders are taken from so much farther away.</summary>
    public float Bust { get; set; } = 1;

    /// <summary>The middle of such a picture, for those whose face is not over their neck.</summary>
    public Vector3? Heart { get; set; }

    /// <summary>The eyes sit on the head (1), on the body (0) or on what bends between them.</summary>
    public float EyesOnHead { get; set; } = 1;

    public Shape this[Bone bone] => Parts.TryGetValue(bone, out var part) ? part : Parts[bone] = new Shape((int)bone + 7);

    /// <summary>Makes a finished part soft: jelly, hoses, long necks. It bends between its own bone and another.</summary>
    public Rig Bend(Bone part, Bone with, Vector3 from, Vector3 to)
    {
        Softness[part] = with;
        this[part].Follow(from, to);
        return this;
    }

    /// <summary>All parts in one mesh whose corners know their bone: a figure is a single draw call.</summary>
    public Mesh Mesh => field ??= Join(static part => part);

    /// <summary>A few balls of the same size, for shadows on slow machines.</summary>
    public Mesh Simple => field ??= Join(static part => part.Hull());

    private Mesh Join(Func<Shape, Shape> form)
    {
        var whole = new Shape();
        foreach (var (bone, part) in Parts)
            whole.Add(
                form(part), Matrix4x4.Identity,
                (place, share) => bone == Bone.Body && Waist > 0 && place.Y < Waist ? Drape(place) : Pair(bone, Softness.GetValueOrDefault(bone), share));
        return whole.Build();
    }

    private float Drape(Vector3 place)
    {
        const float fold = 0.1f, leg = 0.13f;
        float down = (Waist - place.Y) / fold;
        return down < 1
            ? Pair(Bone.Body, Bone.Lap, down)
            : Pair(Bone.Lap, place.X > 0 ? Bone.LegL : Bone.LegR, MathF.Min(1, down - 1) * MathF.Min(1, MathF.Abs(place.X) / leg));
    }

    /// <summary>Two bones and the share of the second one in a single number, as the card is told.</summary>
    private static float Pair(Bone first, Bone second, float share) => (int)first + Second * (int)second + Math.Clamp(share, 0, 0.99f);

    /// <summary>Works out where each bone is.</summary>
    /// <param name="eyes">How far they are open, 0 to 1.</param>
    public void Place(in Pose pose, float eyes, in Matrix4x4 place, Span<Matrix4x4> bones)
    {
        var hips = Matrix4x4.CreateScale(Vector3.One + pose.Stretch) * Shape.Turn(pose.Whole.Y, pose.Whole.X, pose.Whole.Z)
            * Matrix4x4.CreateTranslation(pose.Move) * place;
        var body = Around(Bone.Body, pose.Body) * hips;
        var head = Matrix4x4.CreateScale(Vector3.One + pose.Swell, Joints.GetValueOrDefault(Bone.Head)) * Around(Bone.Head, pose.Head) * body;
        bones[(int)Bone.Hips] = hips;
        bones[(int)Bone.Body] = body;
        bones[(int)Bone.Head] = head;
        bones[(int)Bone.Eyes] =
            Matrix4x4.CreateScale(1, eyes, 1, Joints.GetValueOrDefault(Bone.Eyes)) * (EyesOnHead < 1 ? Matrix4x4.Lerp(body, head, EyesOnHead) : head);
        bones[(int)Bone.ArmL] = Around(Bone.ArmL, pose.ArmL) * body;
        bones[(int)Bone.ArmR] = Around(Bone.ArmR, pose.ArmR) * body;
        bones[(int)Bone.LegL] = Around(Bone.LegL, pose.LegL) * hips;
        bones[(int)Bone.LegR] = Around(Bone.LegR, pose.LegR) * hips;
        var lap = (pose.LegL + pose.LegR) / 2;
        bones[(int)Bone.Lap] = Around(new Vector3(0, Waist, 0), lap with { X = MathF.Max(lap.X, LapLift) }) * hips;
    }

    private Matrix4x4 Around(Bone bone, Vector3 turn) => Around(Joints.GetValueOrDefault(bone), turn);

    private static Matrix4x4 Around(Vector3 joint, Vector3 turn) =>
        Matrix4x4.CreateTranslation(-joint) * Shape.Turn(turn.Y, turn.X, turn.Z) * Matrix4x4.CreateTranslation(joint);
}
