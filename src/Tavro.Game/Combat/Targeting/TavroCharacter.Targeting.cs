using Tavro.Engine;
using Tavro.Engine.Physics;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Whom it sees, whom it means, and whom its player keeps an eye on. Everybody who chooses a target asks here.</summary>
public partial class TavroCharacter
{
    private const float LooksEvery = 0.15f;

    private readonly Routine _scanning = new();
    private readonly List<Collider> _seen = [];

    /// <summary>Those through whom the player has stepped.</summary>
    private readonly List<TavroCharacter> _lookedAt = [];
    private readonly TavroLockOnTargetIndicator lockOnTargetIndicator = new();

    /// <summary>Those it fights and those it helps, as they were at the last look around: in the order in which they came into the world. It never sees itself.</summary>
    public List<TavroCharacter> enemyFoundInSight { get; } = [];
    public List<TavroCharacter> allyFoundInSight { get; } = [];

    /// <summary>What its blows are aimed at: a unit or a thing.</summary>
    public SceneObject? currentTargetAttack { get => field.Live(); set; }

    /// <summary>The one that its player keeps an eye on.</summary>
    public TavroCharacter? currentLockedTarget { get => field.Live(); private set; }

    /// <summary>How far the player has stepped through those who were in sight when he began; -1 before the first.</summary>
    public int currentTargetSearchIndex { get; private set; } = -1;

    // ---- looking around

    private void StartLooking()
    {
        enemyFoundInSight.Clear();
        allyFoundInSight.Clear();
        ClearLockOnTarget();
        currentTargetAttack = null;
        if (!isDummyTarget)
            _scanning.Start(IECheckObjectInSightRange(), this, Phase.Slow);
    }

    private IEnumerator<Wait> IECheckObjectInSightRange()
    {
        while (true)
        {
            yield return Wait.Seconds(LooksEvery);
            LookAround();
            UpdateLockOnTargetStatus();
        }
    }

    /// <summary>As high as it sees far, and nothing below its feet.</summary>
    private void LookAround()
    {
        enemyFoundInSight.Clear();
        allyFoundInSight.Clear();
        float sight = combatData.sightRange;
        GameLoop.Current.Physics.SweepSphere(Object.Position, Object.Position + System.Numerics.Vector3.UnitY * sight, sight, _seen, scanLayerMask);
        PhysicsWorld.OnePerOwner(_seen);
        foreach (var body in _seen)
        {
            if (body.Owner is not { } other || other == Object || other.Find<TavroCharacter>() is not { curState: not Death } unit)
                continue;
            if (!Fights(other))
            {
                if (IsAlly(other))
                    allyFoundInSight.Add(unit);
            }
            else if (unit.isEnabled && IsInFightWith(unit))
                enemyFoundInSight.Add(unit);
        }
    }

    /// <summary>Some let one kind of their foes alone.</summary>
    private bool Fights(SceneObject other) =>
        unitSOData is { attackEnemyTags1: true } && other.Tag == enemyTags || unitSOData is { attackEnemyTags2: true } && other.Tag == enemyTags2;

    /// <summary>While a great one has shut players in, those outside wait: nobody could strike back at them.</summary>
    private bool IsInFightWith(TavroCharacter other) => TavroIslandSpecialRegion.Current is not { } fight || BelongsTo(fight) == other.BelongsTo(fight);

    protected virtual bool BelongsTo(TavroIslandSpecialRegion fight) => true;

    public bool IsOnEnemySightRange(TavroCharacter unit) => enemyFoundInSight.Contains(unit);

    // ---- choosing somebody

    /// <summary>The nearest one that its weapon can hurt.</summary>
    /// <param name="isOnAttackSensorRange">Only so near that a blow turns to them by itself.</param>
    /// <param name="checkLockedTarget">The one that its player keeps an eye on comes first, however far away.</param>
    public TavroCharacter? GetClosestEnemyFromSightRange(bool isOnAttackSensorRange, bool checkLockedTarget)
    {
        if (equipment.GetCurrentUsedWeaponBase() == TGC.WeaponBase.None)
            return null;
        if (checkLockedTarget && GetCurrentLockOnTarget() is { } locked)
            return locked;
        float reach = isOnAttackSensorRange ? MathF.BitIncrement(combatData.attackSensorRange) : float.MaxValue;
        return Least(enemyFoundInSight, static (self, unit) => unit.MindsBlowOf(self) ? self.FlatDistance(unit.Object) : float.PositiveInfinity, reach);
    }

    public TavroCharacter? GetLowestEnemyHealthFromSightRange() => Least(enemyFoundInSight, static (_, unit) => unit.combatData.currentHealth);

    /// <summary>Null when nobody has lost any.</summary>
    public TavroCharacter? GetLowestEnemyHealthPercentageFromSightRange() => Least(enemyFoundInSight, static (_, unit) => unit.HealthPart, 1);

    public TavroCharacter? GetClosestAllyFromSightRange() => Least(allyFoundInSight, static (self, unit) => self.FlatDistance(unit.Object));
    public TavroCharacter? GetLowestAllyHealthFromSightRange() => Least(allyFoundInSight, static (_, unit) => unit.combatData.currentHealth);

    /// <param name="belowPercentage">0 to 1; whoever has more than this part of his health needs no help.</param>
    public TavroCharacter? GetLowestAllyHealthPercentageFromSightRange(float belowPercentage) =>
        Least(allyFoundInSight, static (_, unit) => unit.HealthPart, MathF.Min(1, MathF.BitIncrement(belowPercentage)));

    /// <summary>The thing nearby that minds what it has in its hand.</summary>
    public TavroInteractableObject? GetClosestInteractableObjectsFromSightRange(bool isOnAttackSensorRange) =>
        TavroWorldMgr.core?.FindWorkable(this, isOnAttackSensorRange ? combatData.attackSensorRange : combatData.sightRange);

    /// <summary>Whom one of its family fights already.</summary>
    public SceneObject? IsAllyGotTarget()
    {
        foreach (var ally in allyFoundInSight)
            if (ally.IsLive() && ally.curState != Death && ally.unitSOData is { } data && IsFamily(data) && ally.currentTargetAttack is { } target)
                return target;
        return null;
    }

    /// <summary>Its own kind, and those named with it. Whoever knows of no family has none, not even his own kind.</summary>
    public bool IsFamily(SOUnitData unitData) =>
        unitSOData is { family: { } family } own && (unitData.id == own.id || Array.Exists(family, kin => kin.id == unitData.id));

    /// <summary>0 to 1.</summary>
    public float HealthPart => combatData.currentHealth / combatData.GetAttributeValue(TGC.UnitAttributes.Health);

    private float FlatDistance(SceneObject other) => FlatDistance(other.Position);

    private bool MindsBlowOf(TavroCharacter attacker)
    {
        var hands = attacker.equipment;
        return islandObjectSOData?.IsInteractableByWeaponBase(hands.GetCurrentUsedWeaponBase(), hands.GetCurrentUsedWeaponItemSubCategory()) != false;
    }

    /// <summary>The living one with the least of something; of equals the one that came first.</summary>
    private TavroCharacter? Least(List<TavroCharacter> units, Func<TavroCharacter, TavroCharacter, float> measure, float below = float.MaxValue)
    {
        TavroCharacter? best = null;
        foreach (var unit in units)
        {
            if (!unit.IsLive() || unit.curState == Death || measure(this, unit) is var amount && !(amount < below))
                continue;
            (best, below) = (unit, amount);
        }
        return best;
    }

    // ---- keeping an eye on one of them

    /// <summary>Takes the nearest enemy in sight, then the next one, however they run about meanwhile; after the last one it looks at nobody.</summary>
    public void SearchTargetToLock()
    {
        if (enemyFoundInSight.Count == 0)
        {
            player?.Warn("Notification/NoTargetFound", TavroGameplayResources.notif_lockOnSprite);
            ClearLockOnTarget();
            return;
        }
        if (Least(enemyFoundInSight, static (self, unit) => self._lookedAt.Contains(unit) || !self.IsTargetValid(unit.Object) ? float.PositiveInfinity : self.FlatDistance(unit.Object)) is { } next)
        {
            currentTargetSearchIndex = _lookedAt.Count;
            _lookedAt.Add(next);
            SetLockOnTarget(next);
            return;
        }
        ClearLockOnTarget();
    }

    public void SetLockOnTarget(TavroCharacter target)
    {
        currentLockedTarget = target;
        lockOnTargetIndicator.Activate(target);
        player?.RequestNotification(TavroGameplayResources.notif_lockOnSprite, $"<color=yellow>{GameLoop.Current.Terms.Translate("General/LockonTarget")}</color>");
        GameLoop.Current.Sound.Play(TavroAudioResources.cue_change_autoTarget, Object);
    }

    public void ClearLockOnTarget()
    {
        (currentLockedTarget, currentTargetSearchIndex) = (null, -1);
        _lookedAt.Clear();
        lockOnTargetIndicator.Deactivate();
    }

    /// <summary>Nobody keeps an eye on what he cannot see, in a story, or from the ground.</summary>
    public void UpdateLockOnTargetStatus()
    {
        if (currentTargetSearchIndex >= 0 && (!IsActive() || currentLockedTarget is not { } target || !IsOnEnemySightRange(target) || !IsTargetValid(target.Object)))
            ClearLockOnTarget();
    }

    public TavroCharacter? GetCurrentLockOnTarget()
    {
        UpdateLockOnTargetStatus();
        return currentLockedTarget;
    }

    // ---- what the blows are aimed at

    /// <summary>It can be fought. Those who find their own way ask whether they can get there.</summary>
    public virtual bool IsTargetValid(SceneObject target) => target.Find<TavroCharacter>() is not { } unit || unit.IsActive() && IsInFightWith(unit);

    /// <summary>What it aims at now, if that still makes sense. Without aim there is none but the one that its player keeps an eye on.</summary>
    public SceneObject? GetCurrentTargetAttack()
    {
        if (GetCurrentLockOnTarget() is { } locked)
            currentTargetAttack = locked.Object;
        else if (!combatData.autoTarget)
            return null;
        if (currentTargetAttack is not { } target)
            return null;
        bool isBroken = target.Find<TavroCharacter>() is { } unit ? !unit.IsActive() : target.Find<TavroInteractableObject>()?.interactableObjectSaveData is { currentHP: 0 };
        if (isBroken || !isBossEnemy && FlatDistance(target) > combatData.sightRange || !IsTargetValid(target))
            currentTargetAttack = null;
        return currentTargetAttack;
    }
}
