using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using static Tavro.Game.TGC.SkillCriticalMode;

namespace Tavro.Game;

/// <summary>
/// What a skill does once it is let loose: it looks for those whom it is meant for, strikes them once or many times, shoots, and ends by itself, whatever its
/// user does meanwhile.
/// </summary>
public sealed class TavroSkill : TavroBehaviour
{
    private const float TouchingDistance = 1, BodyReach = 1.5f, CallDistance = 2.4f, CallWidth = 0.8f, CallAngle = 55;

    private const int MostKin = 2;

    /// <summary>More strikes than these are a rain, in which no single drop is felt.</summary>
    private const int MostFelt = 10;

    private readonly Routine _doing = new();
    private readonly List<Collider> _seen = [];
    private readonly List<SceneObject> skillAOETargets = [];
    private SceneObject? _target;
    private Vector3 _place;
    private int _ownerUse;

    /// <summary>Which strike of this use it is at, from 1.</summary>
    private int _strike;

    public TavroSkillKind Kind { get; init; } = TavroSkillKind.Plain;

    /// <summary>For those that shoot.</summary>
    public TavroProjectileLauncher? Launcher { get; init; }

    public SOSkillLevelData skillLevelSOData { get; private set; } = null!;
    public TavroCharacter owner { get; private set; } = null!;

    /// <summary>It is done once for each use, however often the clip says so.</summary>
    public bool IsExecuted { get; private set; }

    /// <summary>How often it strikes in one use.</summary>
    private int Strikes => skillLevelSOData.mode == TGC.SkillMode.ContinuousDamage ? Math.Max(1, skillLevelSOData.executionCount) : 1;

    /// <summary>Seconds from its first strike or shot until it hits nobody any more.</summary>
    public float Lasts => Kind.OnlyShoots ? Launcher?.Lasts ?? 0 : (Strikes - 1) * skillLevelSOData.executionInterval;

    /// <summary>Whoever used it may have left, and his body be somebody else's now.</summary>
    private bool HasOwner => owner.IsLive() && owner.Object.IsActive && owner.Object.Use == _ownerUse && !TavroGameData.IsIslandGeneratingAndTransitioning();

    public void InitializeSkillData(SOSkillLevelData level, TavroCharacter user)
    {
        skillLevelSOData = level;
        owner = user;
        _ownerUse = user.Object.Use;
        IsExecuted = false;
        _strike = 0;
        _target = null;
        _place = user.Object.Position;
        Object.Position = user.Object.Position;
        Object.Rotation = user.Object.Rotation;
    }

    /// <summary>Begins the skill: its user has finished casting.</summary>
    public void OnCastFinish() => TavroVFXResources.Show(skillLevelSOData.startVFX, owner.Object.Position);

    /// <param name="target">The one that it is meant for; without one it strikes an area.</param>
    /// <param name="place">The middle of the area.</param>
    public void ExecuteSkill(SceneObject? target, Vector3? place)
    {
        if (IsExecuted)
            return;
        _place = place ?? owner.Object.Position;
        IsExecuted = true;
        _target = target;
        (Object.Position, Object.Rotation) = (owner.Object.Position, owner.Object.Rotation);
        _doing.Start(IEDo(), this);
    }

    private IEnumerator<Wait> IEDo()
    {
        double end = Clock.Time + skillLevelSOData.skillLifeTime;
        if (Kind.Leap.Seconds > 0)
        {
            var from = owner.Object.Position;
            var goal = skillLevelSOData.AOEType == TGC.AOEType.Square ? from + owner.Object.Forward * skillLevelSOData.AOERadius : _place;
            owner.Leap(Vector3.Lerp(from, _target?.Position ?? goal, Kind.Leap.Part), Kind.Leap.Seconds);
            if (Kind.StaysWithOwner)
                yield return Wait.Seconds(Kind.Leap.Seconds);      // it begins where he lands
        }
        ShowLook();
        if (Kind.CallsFamily)
            CallFamily();
        if (Kind.ShootsAt == 1)
            SpawnLauncher(Kind.ShootsTwice ? 2 : 1);
        if (MathF.Max(Kind.Delay, Kind.StaysWithOwner ? 0 : Kind.Leap.Seconds) is > 0 and var delay)
            yield return Wait.Seconds(delay);
        if (Kind.Shakes > 0)
            TavroMainController.core?.ShakeCamera(Kind.Shakes);
        if (!Kind.OnlyShoots)
            yield return Wait.For(IEStrike(_target));
        // What it has begun goes on to its end before another may use it.
        while (HasOwner && (Clock.Time < end || Launcher is { IsBusy: true }))
            yield return Wait.Frame;
        if (HasOwner)
            TavroVFXResources.Show(skillLevelSOData.endVFX, owner.Object.Position);
        Demolish();
    }

    private IEnumerator<Wait> IEStrike(SceneObject? target)
    {
        for (int i = 0; i < Strikes && HasOwner; i++)
        {
            if (i > 0)
                yield return Wait.Seconds(skillLevelSOData.executionInterval);
            if (HasOwner)
                StrikeOnce(target);
        }
    }

    /// <summary>Around the one or the place that it is meant for; what does not reach out shows around its user.</summary>
    private void ShowLook()
    {
        if (skillLevelSOData.executionVFX is not { vfx: { } look } effect)
            return;
        if (Kind.StaysWithOwner)
            TavroVFXResources.Begin(look, owner.Object)!.LocalScale /= owner.Object.Scale;      // as large as its area, whoever does it
        else
        {
            bool isFar = skillLevelSOData.AOEType == TGC.AOEType.Default;
            Pools.Game.Spawn(
                look, GameLoop.Current.Physics.SnapToGround((isFar ? _target?.Position ?? _place : owner.Object.Position) + Vector3.UnitY)).Yaw = Object.Yaw;
        }
        if (effect.cue.Length > 0)
            GameLoop.Current.Sound.Play(effect.cue, Object);
    }

    /// <summary>Ends the skill: its object goes back to the pool, and nobody refers to it any more.</summary>
    public void Demolish()
    {
        _doing.Stop();
        Launcher?.Stop();
        owner.skills.Forget(this);
        Pools.Game.Despawn(Object);
    }

    // ---- striking

    /// <summary>Strikes or shoots once more, because a clip asks for it.</summary>
    public void DamageTargets()
    {
        if (!IsExecuted || !HasOwner)
            return;
        if (!Kind.OnlyShoots)
            StrikeOnce(_target);
        else if (Kind.ShootsTwice)
            SpawnLauncher(times: 1);
    }

    /// <summary>Strikes the one that it is meant for, or all in its area. True when any of them was hurt.</summary>
    private bool StrikeOnce(SceneObject? target, TavroProjectile? shot = null)
    {
        _strike++;
        if (Kind.StaysWithOwner)
            _place = owner.Object.Position;
        skillAOETargets.Clear();
        if (target.IsLive())
            skillAOETargets.Add(target);
        else if (target == null && skillLevelSOData.delivery != TGC.SkillDelivery.SingleTarget)      // whoever it was meant for may have left
            CalculateCurrentSkillTargets(_place);
        bool hasHit = false;
        foreach (var item in skillAOETargets)
            hasHit |= item.Find<TavroCharacter>() is { } unit ? Strike(unit, shot) : Strike(item.Find<TavroInteractableObject>());
        if (hasHit && Kind.StopsOwner)
            owner.HitStun(Weight);
        if (_strike == Kind.ShootsAt && _strike > 1)
            SpawnLauncher(times: 1);
        return hasHit;
    }

    private bool Strike(TavroInteractableObject? thing)
    {
        if (thing is not { interactableSOData.IslandObjectType: TGC.IslandObjectType.Breakable })
            return false;
        thing.GetDamage(1, owner.Object, isFelt: false);
        if (Kind.PullsThings)
            thing.ApplyConstantForce(PulledTo(thing.Object), Kind.PullTime);
        return true;
    }

    private bool Strike(TavroCharacter unit, TavroProjectile? shot)
    {
        var level = skillLevelSOData;
        bool hasHit = unit.IsCanGetDamage()
            && (owner.isLocalPlayer ? level.damage : level.monster_damage) is { damage: > 0 } damage && Hurt(unit, damage, shot);
        // What is meant well needs no wound to get in.
        if (level.statusEffectData is { statusEffectType: TGC.StatusEffectType.Buff } buff)
            TavroCombatMgr.InflictStatusEffect(unit, owner, buff, level.statusEffectPercentage);
        return hasHit;
    }

    private bool Hurt(TavroCharacter unit, TavroDamageData damage, TavroProjectile? shot)
    {
        if (Kind.SparesFrozen && unit.combatData.FindStatusEffect(static state => state.abnormalStatus == TGC.StatusEffectAbnormal.Frozen) != null)
            return false;
        bool isCritical = IsCritical();
        float amount =
            damage.GetActualDamage(owner.combatData) * (isCritical ? owner.combatData.GetAttributeValue(TGC.UnitAttributes.CriticalDamage) / 100 : 1);
        amount = unit.combatData.CalculateDamageFromTargetParameters(owner.combatData, amount, damage.damageType) * (shot?.Share ?? 1);
        if (skillLevelSOData is { divideByDamageCount: true, damageCount: >= 2 })
            amount /= skillLevelSOData.damageCount;
        unit.GetDamage(new(amount, damage.damageType)
        {
            Attacker = owner, Element = damage.elementalType, IsCritical = isCritical,
            From = Kind.PushesFromOwner || shot != null ? owner.Object.Position : _place,
            // Strays stop nobody: whom they hit must be able to get away.
            HitStun = owner.isEnemy ? TGC.HitStunDelay.None : Weight, KnockbackPower = shot?.Data.knockbackPower ?? Push, StatusEffect = EffectOf(shot),
        });
        // Beside the sparks of whoever is hit.
        if (skillLevelSOData is { hitVFX: null, useUsedWeaponHitVFX: true })
            owner.ShowWeaponHit(owner.equipment.currentUsedWeaponItemData, unit.Center);
        else
            TavroVFXResources.Show(skillLevelSOData.hitVFX, unit.Center);
        if (Kind.Pull > 0 && !IsFinisher)
        {
            unit.ApplyConstantForce(PulledTo(unit.Object), Kind.PullTime);
            if (Kind.pulledTargetVFX.Length > 0 && TavroVFXResources.Play(Kind.pulledTargetVFX, unit.Object.Position, yaw: 0) is { } look)
                (look.Find<TavroObjectFollowTargetSimple>() ?? look.Add(new TavroObjectFollowTargetSimple())).SetTarget(unit.Object);
        }
        if (Kind.LifeSteal > 0)
            owner.HealHealth(Kind.LifeSteal * amount / 100);
        return true;
    }

    private Vector3 PulledTo(SceneObject item) => Vector3.Lerp(item.Position, Kind.PullsToOwner ? owner.Object.Position : _place, Kind.Pull);

    private bool IsCritical()
    {
        if (Kind.Critical == Always || Kind.CriticalFrom != 0 && _strike >= NumberOf(Kind.CriticalFrom))
            return true;
        float chance = owner.combatData.GetAttributeValue(TGC.UnitAttributes.CriticalChance);
        return Kind.Critical != Never && chance > 0 && chance >= Random.Between(0, 99);
    }

    private int NumberOf(int strike) => strike == TavroSkillKind.Last ? Strikes : strike;
    private bool IsFinisher => Kind.Finisher != 0 && _strike == NumberOf(Kind.Finisher);
    private bool IsLast => Kind.Finisher != 0 ? IsFinisher : _strike == Strikes;

    private float Push => Kind.PushesLikeBlows ? owner.combatData.knockbackPower : IsLast && Kind.LastPush > 0 ? Kind.LastPush : Kind.Push;

    /// <summary>How heavy this strike is felt to be: of a row the last one most.</summary>
    private TGC.HitStunDelay Weight => Strikes switch
    {
        > MostFelt => TGC.HitStunDelay.None,
        1 => TGC.HitStunDelay.Normal,
        _ => IsLast ? TGC.HitStunDelay.Long : TGC.HitStunDelay.Short,
    };

    private (SOStatusEffectData? Data, int Percentage) EffectOf(TavroProjectile? shot)
    {
        if (shot?.Data.statusEffectData is { } own)
            return (own, shot.Data.statusEffectPercentage);
        bool isDue = (Kind.Finisher == 0 || IsFinisher) && skillLevelSOData.statusEffectData is { statusEffectType: not TGC.StatusEffectType.Buff };
        return isDue ? (skillLevelSOData.statusEffectData, skillLevelSOData.statusEffectPercentage) : default;
    }

    // ---- whom it is meant for

    /// <summary>Strays have no quarrel with crates.</summary>
    private (bool Allies, bool Enemies, bool Things) Wanted => skillLevelSOData.target switch
    {
        TGC.SkillTarget.Self => default,
        TGC.SkillTarget.Ally => (true, false, false),
        TGC.SkillTarget.Enemy => (false, true, false),
        TGC.SkillTarget.InteractableObject => (false, false, true),
        TGC.SkillTarget.AllyAndEnemy => (true, true, false),
        TGC.SkillTarget.AllyAndInteractableObject => (true, false, !owner.isEnemy),
        TGC.SkillTarget.EnemyAndInteractableObject => (false, true, !owner.isEnemy),
        TGC.SkillTarget.All => (true, true, !owner.isEnemy),
    };

    /// <summary>The one to aim at, if its user has nobody in mind.</summary>
    public SceneObject? GetClosestSkillTarget()
    {
        if (skillLevelSOData.target == TGC.SkillTarget.Self)
            return owner.Object;
        var (allies, enemies, things) = Wanted;
        if (enemies && owner.isLocalPlayer && TavroSpellTarget.FindNear(owner.Object) is { } awaited)
            return awaited;
        SceneObject? closest = null;
        if (enemies)
            Compare(owner.targeting.GetClosestEnemyFromSightRange(isOnAttackSensorRange: false, checkLockedTarget: true)?.Object);
        if (allies)
            Compare(owner.targeting.GetClosestAllyFromSightRange()?.Object);
        if (things && closest == null)
            Compare(owner.targeting.GetClosestInteractableObjectsFromSightRange(isOnAttackSensorRange: false)?.Object);
        return closest;

        void Compare(SceneObject? other)
        {
            if (other != null && (closest == null || owner.FlatDistance(other.Position) < owner.FlatDistance(closest.Position)))
                closest = other;
        }
    }

    /// <summary>All in its area; whoever helps others helps himself too.</summary>
    private void CalculateCurrentSkillTargets(Vector3 centre)
    {
        var (allies, enemies, things) = Wanted;
        if (allies || skillLevelSOData.target == TGC.SkillTarget.Self)
            skillAOETargets.Add(owner.Object);
        GameLoop.Current.Physics.OverlapSphere(
            centre, skillLevelSOData.AOERadius + BodyReach, _seen, things ? PhysicsWorld.AllLayers & ~Layers.Terrain.Mask : owner.scanLayerMask);
        PhysicsWorld.OnePerOwner(_seen);
        foreach (var body in _seen)
        {
            if (body.Owner is not { } other || other == owner.Object || !Covers(centre, other))
                continue;
            bool isMeant = other.Find<TavroCharacter>() is { } unit
                ? unit.curState != TGC.UnitState.Death && (allies && owner.IsAlly(other) || enemies && owner.IsFoe(other) && owner.IsInFightWith(unit))
                : things && other.Find<TavroInteractableObject>() != null;
            if (isMeant)
                skillAOETargets.Add(other);
        }
    }

    /// <summary>A cone is a part of a circle, except for those who stand so near that they touch. A great one does so farther from his middle.</summary>
    private bool Covers(Vector3 centre, SceneObject other)
    {
        float distance = TavroMath.FlatDistance(other.Position, centre);
        if (distance > skillLevelSOData.AOERadius)
            return false;
        float stoutness = other.Find<TavroCharacter>() is { } unit ? unit.Walker.Girth - unit.Walker.Radius : 0;
        if (skillLevelSOData.AOEType != TGC.AOEType.Cone || distance - stoutness <= TouchingDistance)
            return true;
        return TavroMath.AngleBetween(other.Position - centre, Object.Forward) <= skillLevelSOData.coneAngle;
    }

    // ---- shooting and calling

    private void SpawnLauncher(int times)
    {
        for (; times > 0; times--)
            Launcher?.LaunchProjectiles(new(owner.Object, ProjectileHitCallback)
            {
                Target = _target,
                Place = _target == null && skillLevelSOData.AOEType == TGC.AOEType.Default ? _place : null,
            });
    }

    private bool ProjectileHitCallback(TavroProjectile shot, SceneObject target)
    {
        if (!HasOwner)
            return false;
        // Where the blows are many, what flies off them strikes once.
        if (skillLevelSOData.mode == TGC.SkillMode.SingleDamage || !Kind.OnlyShoots)
            return StrikeOnce(target, shot);
        Routine.Run(IEStrikeOn(target), this);
        return true;
    }

    /// <summary>Whom a shot has met is struck to the last time, and until then nobody else may use this.</summary>
    private IEnumerator<Wait> IEStrikeOn(SceneObject target)
    {
        Launcher!.Follows();
        try
        {
            yield return Wait.For(IEStrike(target));
        }
        finally
        {
            Launcher.HasEnded();
        }
    }

    /// <summary>
    /// They come out of the ground beside it, ready to help. It has never more than two of them at its side, or a long fight would be against a crowd.
    /// </summary>
    private void CallFamily()
    {
        if (owner.unitSOData is not { family: { Length: > 0 } family })
            return;
        int missing = MostKin - owner.targeting.allyFoundInSight.Count(kin => kin.IsLive() && kin.IsActive() && owner.IsFamily(kin.unitSOData!));
        foreach (float turn in (ReadOnlySpan<float>)[-CallAngle, CallAngle])
        {
            if (missing-- <= 0)
                return;
            var way = Vector3.Transform(owner.Object.Forward, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180));
            var (physics, from) = (GameLoop.Current.Physics, owner.Object.Position + Vector3.UnitY);
            // Not behind a wall: there nobody would get at them, and they would heal him from there.
            bool isWalled = physics.Raycast(from, way, out var wall, CallDistance + CallWidth, Layers.Buildings.Mask);
            var place = physics.SnapToGround(from + way * (isWalled ? MathF.Max(0, wall.Distance - CallWidth) : CallDistance));
            if (Random.Pick(family).unitObject is { } kin)
                Pools.Game.Spawn(kin, place).Find<TavroCharacterNPC>()?.ComeToHelp(owner);
        }
    }
}
