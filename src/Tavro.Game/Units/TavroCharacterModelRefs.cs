using System.Numerics;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// Where the parts of a body are in this step, in the world: what it holds, throws and wears begins there. They follow from the pose alone, so a game without
/// a picture has them too.
/// </summary>
public sealed class TavroCharacterModelRefs : TavroBehaviour
{
    private readonly Matrix4x4[] _bones = new Matrix4x4[Rig.BoneCount];
    private Figure _figure = null!;
    private Animated _animated = null!;

    public Matrix4x4 rightHandTransform => Find(Bone.ArmR, "hand.R");
    public Matrix4x4 leftHandTransform => Find(Bone.ArmL, "hand.L");
    public Matrix4x4 hairTopEndTransform => Find(Bone.Head, "head");
    public Matrix4x4 backAccessoryTransform => Find(Bone.Body, "back");

    /// <summary>Between the hands.</summary>
    public Matrix4x4 carryTransform => Object.Place with { Translation = (rightHandTransform.Translation + leftHandTransform.Translation) / 2 };

    /// <summary>The place of something that hangs on it.</summary>
    public Matrix4x4 PlaceOf(HeldThing thing) => thing.PlaceOn(_figure.Rig, Pose());

    protected override void OnWake()
    {
        _figure = Get<Figure>();
        _animated = Get<Animated>();
    }

    /// <summary>Jelly has no hands: it takes hold with its middle.</summary>
    private Matrix4x4 Find(Bone bone, string socket) => _figure.Rig.Parts.TryGetValue(bone, out var part) && part.Sockets.TryGetValue(socket, out var place)
        ? Matrix4x4.CreateTranslation(place) * Pose()[(int)bone]
        : Object.Place with { Translation = Get<TavroCharacter>().Center };

    private Matrix4x4[] Pose()
    {
        var pose = _animated.Picture.At(1);
        _figure.Rig.Place(pose with { Move = pose.Move + new Vector3(0, _figure.Lift, 0) }, eyes: 1, Object.Place, _bones);
        return _bones;
    }
}
