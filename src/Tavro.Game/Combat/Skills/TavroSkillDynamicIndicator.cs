using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// Marks the ground that a blow, a shot or a skill will strike, and fills until it does. It goes by itself afterwards, and at once with whoever made it.
/// </summary>
public sealed class TavroSkillDynamicIndicator : TavroBehaviour
{
    private const float LineWidth = 1.4f;

    private static readonly Template _template = new("danger sign", static () => new SceneObject("danger sign")
    {
        Components =
        {
            new GroundSign(), new TavroSpriteLayer { sortingLayer = TavroSpriteLayer.SortingLayer.Ground }, new TavroSkillDynamicIndicator(),
            new TavroObjectFollowTransform { followPosition = true, followRotation = true },
        },
    });

    private SceneObject _owner = null!;
    private GroundSign _sign = null!;
    private int _ownerUse;
    private float _left;

    protected override void OnWake() => _sign = Get<GroundSign>();

    /// <param name="breadth">Degrees of a cone to each side, or metres across a box.</param>
    /// <param name="seconds">Until it strikes.</param>
    /// <param name="inks">Left out, those of danger.</param>
    /// <param name="stays">Until it has struck for the last time, from the first.</param>
    public static Showing Show(
        SceneObject owner, TGC.AOEType shape, float reach, float breadth, Vector3 place, float yaw, float seconds, Inks? inks = null, float stays = 0)
    {
        var item = Pools.Game.Spawn(_template, place);
        item.Yaw = yaw;
        item.Get<TavroObjectFollowTransform>().SetTarget(null);
        var indicator = item.Get<TavroSkillDynamicIndicator>();
        indicator._owner = owner;
        indicator._ownerUse = owner.Use;
        indicator._left = seconds + stays + GroundSign.Goes;
        var sign = indicator._sign;
        sign.Shape = shape switch
        {
            TGC.AOEType.Cone => SignShape.Cone,
            TGC.AOEType.Line or TGC.AOEType.Square => SignShape.Line,
            TGC.AOEType.Default or TGC.AOEType.Self => SignShape.Circle,
        };
        sign.Reach = reach;
        sign.Angle = breadth * 2;
        sign.Core = TavroCharacter.TouchingDistance;
        sign.Width = shape == TGC.AOEType.Square ? breadth : LineWidth;
        sign.Inks = inks ?? GroundSign.Danger;
        sign.Begin(seconds, stays);
        return new(item);
    }

    public static Showing Show(SceneObject owner, SOSkillLevelData skill, Vector3 place, float yaw, float seconds, Inks? inks = null, float stays = 0)
    {
        float breadth = skill.AOEType == TGC.AOEType.Square ? skill.squareWidth : skill.coneAngle;
        return Show(owner, skill.AOEType, skill.AOERadius, breadth, place, yaw, seconds, inks, stays);
    }

    protected override void OnUpdate()
    {
        bool isOwnerThere = _owner.IsLive() && _owner.IsActive && _owner.Use == _ownerUse
            && _owner.Find<TavroCharacter>() is not { curState: TGC.UnitState.Death };
        if ((_left -= Clock.Delta) <= 0 || !isOwnerThere)
            Pools.Game.Despawn(Object);
    }

    /// <summary>One warning. When it is over its sign may already show another one, even for the same owner.</summary>
    public readonly record struct Showing(SceneObject? Sign)
    {
        private readonly int _use = Sign?.Use ?? 0;

        private SceneObject? Shown => Sign is { IsActive: true } && Sign.Use == _use ? Sign : null;

        /// <summary>Lets the mark go with somebody: what it warns of goes with him.</summary>
        public void GoWith(SceneObject owner) => Shown?.Get<TavroObjectFollowTransform>().SetTarget(owner);

        /// <summary>Moves the mark: whoever is pushed, or turns, while he draws back strikes from there.</summary>
        public void Move(Vector3 place, float yaw)
        {
            if (Shown is { } sign)
                (sign.Position, sign.Yaw) = (place, yaw);
        }

        /// <summary>What it warned of does not come.</summary>
        public void End()
        {
            if (Shown is { } sign)
                Pools.Game.Despawn(sign);
        }
    }
}
