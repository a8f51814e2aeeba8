using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Whom a unit sees, whom it means, and whom its player keeps an eye on. Everybody who chooses a target asks here.</summary>
public sealed class TavroCharacterTargeting : TavroBehaviour
{
    private const float LooksEvery = 0.15f;

    /// <summary>A scarecrow does nothing to anybody: whoever works far from him is not to look out for him.</summary>
    private const float PractisesWithin = 7;

    private readonly Routine _scanning = new();
    private readonly List<Collider> _seen = [];

    /// <summary>Those whom the player has kept an eye on, one after the other, since he began to choose.</summary>
    private readonly List<TavroCharacter> _lookedAt = [];
    private readonly TavroLockOnTargetIndicator lockOnTargetIndicator = new();
    private TavroCharacter _character = null!;

    /// <summary>Those it fights and those it helps, as they were at the last look around: in the order in which they came into the world.
    /// It never sees itself.</summary>
    public List<TavroCharacter> enemyFoundInSight { get; } = [];
    public List<TavroCharacter> allyFoundInSight { get; } = [];

    /// <summary>What its blows are aimed at: a unit or a thing.</summary>
    public SceneObject? currentTargetAttack { get => field.Live(); set; }

    /// <summary>The one that its player keeps an eye on.</summary>
    public TavroCharacter? currentLockedTarget { get => field.Live(); private set; }

    /// <summary>How far the player has stepped through those who were in sight when he began; -1 before the first.</summary>
    public int currentTargetSearchIndex { get; private set; } = -1;

    protected override void OnWake() => _character = Get<TavroCharacter>();

    // ---- looking around

    internal void StartLooking()
    {
        enemyFoundInSight.Clear();
        allyFoundInSight.Clear();
        ClearLockOnTarget();
        currentTargetAttack = null;
        if (!_character.isDummyTarget)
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
        float sight = _character.combatData.sightRange;
        GameLoop.Current.Physics.SweepSphere(Object.Position, Object.Position + Vector3.UnitY * sight, sight, _seen, _character.scanLayerMask);
        PhysicsWorld.OnePerOwner(_seen);
        foreach (var body in _seen)
        {
            if (body.Owner is not { } other || other == Object || other.Find<TavroCharacter>() is not { curState: not Death } unit)
                continue;
            if (!Fights(other))
            {
                if (_character.IsAlly(other))
                    allyFoundInSight.Add(unit);
            }
            else if (unit.CanBeFought && _character.IsInFightWith(unit) && (!unit.isDummyTarget || DistanceTo(unit) < PractisesWithin))
                enemyFoundInSight.Add(unit);
        }
    }

    /// <summary>Some let one kind of their foes alone.</summary>
    private bool Fights(SceneObject other) => _character.unitSOData is { attackEnemyTags1: true } && other.Tag == _character.enemyTags
        || _character.unitSOData is { attackEnemyTags2: true } && other.Tag == _character.enemyTags2;

    public bool IsOnEnemySightRange(TavroCharacter unit) => enemyFoundInSight.Contains(unit);
    public bool Sees(TavroCharacter unit) => enemyFoundInSight.Contains(unit) || allyFoundInSight.Contains(unit);

    // ---- choosing somebody

    /// <summary>The nearest one that its weapon can hurt.</summary>
    /// <param name="isOnAttackSensorRange">Only so near that a blow turns to them by itself.</param>
    /// <param name="checkLockedTarget">The one that its player keeps an eye on comes first, however far away.</param>
    public TavroCharacter? GetClosestEnemyFromSightRange(bool isOnAttackSensorRange, bool checkLockedTarget)
    {
        if (_character.equipment.GetCurrentUsedWeaponBase() == TGC.WeaponBase.None)
            return null;
        if (checkLockedTarget && GetCurrentLockOnTarget() is { } locked)
            return locked;
        float reach = isOnAttackSensorRange ? MathF.BitIncrement(_character.combatData.attackSensorRange) : float.MaxValue;
        return Least(enemyFoundInSight, static (self, unit) => unit.MindsBlowOf(self._character) ? self.WayTo(unit) : float.PositiveInfinity, reach);
    }

    /// <summary>A great one begins farther from his middle: else whoever is thrown back by him would strike the air next.</summary>
    private float WayTo(TavroCharacter unit) => DistanceTo(unit) - (unit.Walker.Girth - unit.Walker.Radius);

    public TavroCharacter? GetLowestEnemyHealthFromSightRange() => Least(enemyFoundInSight, static (_, unit) => unit.combatData.currentHealth);

    /// <summary>The enemy in sight with the smallest part of his health; null when nobody has lost any.</summary>
    public TavroCharacter? GetLowestEnemyHealthPercentageFromSightRange() => Least(enemyFoundInSight, static (_, unit) => unit.combatData.HealthPart, 1);

    public TavroCharacter? GetClosestAllyFromSightRange() => Least(allyFoundInSight, static (self, unit) => self.DistanceTo(unit));
    public TavroCharacter? GetLowestAllyHealthFromSightRange() => Least(allyFoundInSight, static (_, unit) => unit.combatData.currentHealth);

    /// <param name="belowPercentage">0 to 1; whoever has more than this part of his health needs no help.</param>
    public TavroCharacter? GetLowestAllyHealthPercentageFromSightRange(float belowPercentage) =>
        Least(allyFoundInSight, static (_, unit) => unit.combatData.HealthPart, MathF.Min(1, MathF.BitIncrement(belowPercentage)));

    /// <summary>The thing nearby that minds what it has in its hand.</summary>
    public TavroInteractableObject? GetClosestInteractableObjectsFromSightRange(bool isOnAttackSensorRange) =>
        TavroWorldMgr.core?.FindWorkable(_character, isOnAttackSensorRange ? _character.combatData.attackSensorRange : _character.combatData.sightRange);

    /// <summary>Whom one of its family fights already.</summary>
    public SceneObject? IsAllyGotTarget()
    {
        foreach (var ally in allyFoundInSight)
            if (ally.IsLive() && ally.curState != Death && ally.unitSOData is { } data && _character.IsFamily(data)
                && ally.targeting.currentTargetAttack is { } target)
                return target;
        return null;
    }

    private float DistanceTo(TavroCharacter unit) => _character.FlatDistance(unit.Object.Position);

    /// <summary>The living one with the least of something; of equals the one that came first.</summary>
    private TavroCharacter? Least(List<TavroCharacter> units, Func<TavroCharacterTargeting, TavroCharacter, float> measure, float below = float.MaxValue)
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
            _character.player?.Warn("Notification/NoTargetFound", TavroGameplayResources.notif_lockOnSprite);
            ClearLockOnTarget();
            return;
        }
        if (Least(enemyFoundInSight, static (self, unit) => self.MayLookAt(unit) ? self.DistanceTo(unit) : float.PositiveInfinity) is { } next)
        {
            currentTargetSearchIndex = _lookedAt.Count;
            _lookedAt.Add(next);
            SetLockOnTarget(next);
            return;
        }
        ClearLockOnTarget();
    }

    private bool MayLookAt(TavroCharacter unit) => !_lookedAt.Contains(unit) && _character.IsTargetValid(unit.Object);

    public void SetLockOnTarget(TavroCharacter target)
    {
        currentLockedTarget = target;
        lockOnTargetIndicator.Activate(target);
        string text = GameLoop.Current.Terms.Translate("General/LockonTarget");
        _character.player?.RequestNotification(TavroGameplayResources.notif_lockOnSprite, $"<color=yellow>{text}</color>");
        GameLoop.Current.Sound.Play(TavroAudioResources.cue_change_autoTarget, Object);
    }

    public void ClearLockOnTarget()
    {
        (currentLockedTarget, currentTargetSearchIndex) = (null, -1);
        _lookedAt.Clear();
        lockOnTargetIndicator.Deactivate();
    }

    /// <summary>Lets go of the target that a player keeps an eye on, once he cannot see it any more or has fallen.</summary>
    public void UpdateLockOnTargetStatus()
    {
        if (currentTargetSearchIndex < 0)
            return;
        if (!_character.IsActive() || currentLockedTarget is not { } target || !IsOnEnemySightRange(target) || !_character.IsTargetValid(target.Object))
            ClearLockOnTarget();
    }

    public TavroCharacter? GetCurrentLockOnTarget()
    {
        UpdateLockOnTargetStatus();
        return currentLockedTarget;
    }

    // ---- what the blows are aimed at

    /// <summary>What it aims at now, if that still makes sense. Without aim there is none but the one that its player keeps an eye on.</summary>
    public SceneObject? GetCurrentTargetAttack()
    {
        if (GetCurrentLockOnTarget() is { } locked)
            currentTargetAttack = locked.Object;
        else if (!_character.combatData.autoTarget)
            return null;
        if (currentTargetAttack is not { } target)
            return null;
        bool isFar = !_character.isBossEnemy && _character.FlatDistance(target.Position) > _character.combatData.sightRange;
        if (isFar || IsBroken(target) || !_character.IsTargetValid(target))
            currentTargetAttack = null;
        return currentTargetAttack;
    }

    private static bool IsBroken(SceneObject target) => target.Find<TavroCharacter>() is { } unit
        ? !unit.IsActive()
        : target.Find<TavroInteractableObject>()?.interactableObjectSaveData is { currentHP: 0 };
}
