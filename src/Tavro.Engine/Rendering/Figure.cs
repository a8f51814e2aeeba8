using System.Numerics;
using Tavro.Engine.Animation;

namespace Tavro.Engine.Rendering;

/// <summary>Something that a figure holds or wears, hung on a socket of one of its bones.</summary>
public sealed record HeldThing(Mesh Mesh, Bone Bone, string Socket, Matrix4x4 Grip)
{
    /// <summary>It hangs, or is carried with care: only the hand's place counts, not how the arm is turned.</summary>
    public bool IsUpright { get; init; }

    public Matrix4x4 PlaceOn(Rig rig, ReadOnlySpan<Matrix4x4> bones)
    {
        var socket = rig.Parts[Bone].Sockets.GetValueOrDefault(Socket);
        if (!IsUpright)
            return Grip * Matrix4x4.CreateTranslation(socket) * bones[(int)Bone];
        return Grip * bones[(int)Bone.Hips] with { Translation = Vector3.Transform(socket, bones[(int)Bone]) };
    }
}

/// <summary>Shows a rig in the pose of the <see cref="Animated"/> on the same object.</summary>
public sealed class Figure(Rig rig) : Component
{
    private const float BlinkEvery = 3.7f, BlinkFor = 0.12f, Shut = 0.1f;

    private readonly Matrix4x4[] _bones = new Matrix4x4[Rig.BoneCount];
    private Animated? _animated;
    private Wobble? _wobble;
    private Neck? _neck;
    private float _blink, _stretch;

    /// <summary>Seen from its feet.</summary>
    private Vector3 _waist;

    public Rig Rig { get; set; } = rig;
    public List<HeldThing> Held { get; } = [];
    public Tint Tint = new();
    public Outline? Outline { get; set; }
    public bool CastsShadow { get; set; } = true;

    /// <summary>It is so large that it hides whoever stands behind it: he is seen through it.</summary>
    public bool MayHide { get; set; }

    /// <summary>How far the dark below its feet reaches, in metres; 0 is none.</summary>
    public float Shade { get; set; } = 0.55f;

    /// <summary>The same for the pose that it was drawn in: what shrinks to nothing leaves nothing on the ground.</summary>
    public float ShadeNow => Shade * Math.Clamp(1 + _stretch, 0, 1.5f);

    /// <summary>The middle of that dark, on the ground below its waist: whoever lies on his back has his feet at its edge.</summary>
    public Vector3 ShadePlace => Object.Position + _waist with { Y = 0 };

    /// <summary>How high it is in the air.</summary>
    public float Lift { get; set; }

    /// <summary>Asleep or dead, or somebody makes it blink.</summary>
    public bool AreEyesShut { get; set; }

    /// <summary>It blinks by itself now and then.</summary>
    public bool Blinks { get; set; } = true;

    /// <summary>Shown when nothing animates it.</summary>
    public Pose Pose { get; set; }

    /// <summary>Where its bones are now, between the last two steps. Valid until it is asked again.</summary>
    public Matrix4x4[] BonesIn(GameLoop game)
    {
        var pose = _animated?.Picture.At(game.Blend) ?? Pose;
        if (_neck != null)
            pose = _neck.Bend(pose, game.Blend);
        if (_wobble != null)
            pose = _wobble.Bend(pose, game.Blend);
        _stretch = pose.Stretch.X;
        float eyes = AreEyesShut || Blinks && _blink > BlinkEvery - BlinkFor ? Shut : 1;
        var place = Object.Drawn(game);
        Rig.Place(pose with { Move = pose.Move + new Vector3(0, Lift, 0) }, eyes, place, _bones);
        _waist = Vector3.Transform(new(0, Rig.Joints.GetValueOrDefault(Bone.Body).Y, 0), _bones[(int)Bone.Hips]) - place.Translation;
        return _bones;
    }

    /// <summary>The place of a socket in the world as it was drawn last: sparks start at a hand, trails at a blade.</summary>
    public Vector3 SocketPlace(Bone bone, string socket) =>
        Vector3.Transform(Rig.Parts[bone].Sockets.GetValueOrDefault(socket), _bones[(int)bone]);

    protected override void OnWake()
    {
        _animated = Find<Animated>();
        _wobble = Find<Wobble>();
        _neck = Find<Neck>();
        _blink = Object.Name.Length % 4;      // a crowd does not blink in step
    }

    protected override void OnEnable() => GameLoop.Current.Scenery.Figures.Add(this);
    protected override void OnAnimate() => _blink = (_blink + Clock.Delta) % BlinkEvery;
    protected override void OnDisable() => GameLoop.Current.Scenery.Figures.Remove(this);
}
