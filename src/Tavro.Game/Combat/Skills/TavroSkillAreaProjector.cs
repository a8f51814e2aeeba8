using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Shows players where their spell will be, from the first word to the strike. Developers can let them steer it until then.</summary>
public sealed class TavroSkillAreaProjector : TavroBehaviour
{
    private static readonly Template _template = new(
        "skill area", static () => new("skill area") { Components = { new TavroObjectAutoFollowMouseWithBaseRaycast(), new TavroSkillAreaProjector() } });

    private TavroObjectAutoFollowMouseWithBaseRaycast _followMouse = null!;
    private TavroCharacter _caster = null!;
    private SceneObject? _look;

    /// <summary>Its player steers it with his pointer, his right stick or the keys that he walks with.</summary>
    public bool IsControllable { get; private set; }

    /// <param name="scale">Metres from its middle to its rim.</param>
    public static TavroSkillAreaProjector Show(TavroCharacter caster, Vector3 place, float scale)
    {
        var projector = Pools.Game.Spawn(_template, place).Get<TavroSkillAreaProjector>();
        projector._look = TavroVFXResources.Play("aim", place, yaw: 0, scale);
        projector._caster = caster;
        projector.SetControllable(TavroGameData.steersSkillArea);
        return projector;
    }

    public void SetControllable(bool cond)
    {
        IsControllable = cond;
        SetFollowMouse(false);
    }

    public void SetFollowMouse(bool cond) => _followMouse.Enabled = cond;

    /// <summary>Lets the mark fade where it is.</summary>
    public void Deactivate()
    {
        TavroVFXResources.End(_look);
        _look = null;
        Pools.Game.Despawn(Object);
    }

    protected override void OnWake() => _followMouse = Get<TavroObjectAutoFollowMouseWithBaseRaycast>();

    protected override void OnUpdate()
    {
        if (!IsControllable || _caster.player?.baseInput is not { } input)
            return;
        var push = new Vector3(input.Axis("TargetX"), 0, -input.Axis("TargetY"));
        if (push == default)
            push = new(input.Axis("MoveX"), 0, -input.Axis("MoveY"));
        SetFollowMouse(push == default && (_followMouse.Enabled || GameLoop.Current.Interface.HasPointerMoved));
        if (push != default)
            Object.Position = GameLoop.Current.Physics.SnapToGround(Object.Position
                + GameLoop.Current.Cameras.AlongPicture(push) * (SOGameConfig.core.AOE_DRAG_SPEED * Clock.Delta));
        _look.Live()?.Position = Object.Position;
        _caster.Object.TurnTowards(Object.Position - _caster.Object.Position);
    }
}
