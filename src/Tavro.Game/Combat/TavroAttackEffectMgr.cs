using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Puts the looks of blows and skills where a unit stands, turned as the blow goes.</summary>
public sealed class TavroAttackEffectMgr : TavroBehaviour
{
    private const float Ahead = 0.6f;

    /// <summary>
    /// How far each <see cref="TGC.AttackDirection"/> turns the look about its own way, and whether it comes back. Looks are drawn for a blow
    /// from the right to the left.
    /// </summary>
    private static readonly (float Roll, bool ComesBack)[] _anchors =
        [(0, false), (0, true), (-90, false), (90, false), (180, false), (0, false), (-135, false), (45, false), (-45, false), (135, false)];

    private TavroCharacter _unit = null!;

    protected override void OnWake() => _unit = Get<TavroCharacter>();

    /// <summary>Where the look of a blow with this direction begins, and how it is turned.</summary>
    public Matrix4x4 GetTransformDirection(TGC.AttackDirection direction)
    {
        var (roll, comesBack) = _anchors[(int)direction];
        var turn = Matrix4x4.CreateRotationZ(roll * MathF.PI / 180)
            * (comesBack ? Matrix4x4.CreateRotationY(MathF.PI) : Matrix4x4.Identity) * Matrix4x4.CreateFromQuaternion(Object.Rotation);
        return turn with { Translation = _unit.Center + (comesBack ? Object.Forward * Ahead : default) };
    }

    /// <summary>The look and the sound of a moment of a blow.</summary>
    public void ShowEffect(AnimationEffect effect)
    {
        if (effect.vfx != null)
        {
            var anchor = GetTransformDirection(effect.attackDirection);
            var place = (effect.useSelfDirection ? _unit.Center : anchor.Translation) + Object.Forward * effect.forwardOffset;
            if (effect.baseRaycast)
                place = GameLoop.Current.Physics.SnapToGround(place);
            var item = Pools.Game.Spawn(effect.vfx, place + new Vector3(0, effect.yOffset, 0));
            item.Find<Flourish>()?.Speed = effect.vfxSpeed;
            item.Find<TavroBurstParticleSystems>()?.SetPlaybackSpeed(effect.vfxSpeed);
            (item.Rotation, item.LocalScale) = (effect.useSelfDirection ? Object.Rotation : Quaternion.CreateFromRotationMatrix(anchor), effect.vfxScale);
        }
        if (effect.vfxCue.Length > 0)
            GameLoop.Current.Sound.Play(effect.vfxCue, Object);
    }
}
