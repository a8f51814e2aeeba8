/*
 * Runs two routines side by side while it is switched on: one keeps a list of the characters in
 * range, the other picks the nearest of them, warns, waits and launches. The scan rewrites the
 * shared list and the shooter only reads it, so an entry can be a little old and is checked again
 * when picked. Switched starts and stops both together. Damage is dealt in the callback that goes
 * with each firing.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;

namespace Tavro.Game;

/// <summary>A thing that shoots by itself at whoever is nearest. It aims for a moment, and shoots where he was: whoever goes on is missed.</summary>
public sealed class TavroInteractableObjectShooter : TavroInteractableObjectTrigger
{
    private const float LooksEvery = 0.15f;

    private readonly Routine _scanning = new(), _shooting = new();
    private readonly List<TavroCharacter> _enemyFoundInSight = [];

    public required TavroProjectileLauncher launcherSet { get; init; }
    public bool activateOnStart { get; init; } = true;
    public float sightRange { get; init; } = 25;

    /// <summary>How long it aims, waits before each look for somebody, and rests after it has aimed.</summary>
    public float castTime { get; init; } = 1;
    public float shootDelay { get; init; } = 1;
    public float afterShootDelay { get; init; } = 2;
    public float damage { get; init; } = 10;
    public TGC.DamageType damageType { get; init; } = TGC.DamageType.RangeTrueDamage;
    public TGC.ElementalType elementalType { get; init; }

    [Names<Cue>] public string shootCue { get; init; } = "arrow_shot";

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) => ReadNote();

    protected override void OnStart()
    {
        if (activateOnStart)
            Activate();
    }

    protected override void Switched(bool withAnimation)
    {
        if (IsActive)
        {
            _scanning.Start(IECheckObjectInSightRange(), this, Phase.Slow);
            _shooting.Start(IEShoot(), this);
            return;
        }
        _scanning.Stop();
        _shooting.Stop();
        // The stop can fall between warning and launch, and then no shot would follow the
        // indicators that still stand.
        launcherSet.RemoveAllSkillDynamicIndicator();
    }

    private IEnumerator<Wait> IECheckObjectInSightRange()
    {
        while (true)
        {
            _enemyFoundInSight.Clear();
            // Height counts in this distance, and somebody at exactly sightRange is still in.
            foreach (var unit in Scenes.All<TavroCharacter>())
                if (!unit.isEnemy && !unit.isBossEnemy && unit.IsActive() && Vector3.Distance(unit.Object.Position, Object.Position) <= sightRange)
                    _enemyFoundInSight.Add(unit);
            yield return Wait.Seconds(LooksEvery);
        }
    }

    private IEnumerator<Wait> IEShoot()
    {
        while (true)
        {
            yield return Wait.Seconds(shootDelay);
            // With nobody in sight it goes back to the wait above, which keeps the loop from
            // spinning.
            if (GetClosestEnemyFromSightRange() is not { } target)
                continue;
            var firing = new TavroFiring(Object, ProjectileHitCallback) { Place = target.Center };
            launcherSet.Warn(firing, castTime);
            yield return Wait.Seconds(castTime);
            launcherSet.LaunchProjectiles(firing);
            GameLoop.Current.Sound.Play(shootCue, Object.Position);
            // The rest is counted from the start of the aim: by default 2 - 1 leaves 1 second, so
            // with the wait and the aim a shot comes about every 3 seconds. An aim longer than the
            // rest leaves 0.
            yield return Wait.Seconds(MathF.Max(0, afterShootDelay - castTime));
        }
    }

    private TavroCharacter? GetClosestEnemyFromSightRange()
    {
        (TavroCharacter? closest, float least) = (null, float.PositiveInfinity);
        // Height is left out here, unlike in the scan. Squared lengths give the same order as
        // lengths, a tie keeps the earlier one, and null comes back when nobody is left.
        foreach (var unit in _enemyFoundInSight)
            if (unit.IsLive() && unit.curState != TGC.UnitState.Death
                && ((unit.Object.Position - Object.Position) with { Y = 0 }).LengthSquared() is var distance && distance < least)
                (closest, least) = (unit, distance);
        return closest;
    }

    private bool ProjectileHitCallback(TavroProjectile shot, SceneObject target)
    {
        // A target without a character, an enemy, one that can't be hurt now, or a damage of 0 or
        // less deals nothing and returns false.
        if (target.Find<TavroCharacter>() is not { isEnemy: false, isBossEnemy: false } unit || !unit.IsCanGetDamage() || damage <= 0)
            return false;
        unit.GetDamage(new(damage, damageType)
        {
            From = Object.Position, Element = elementalType, KnockbackPower = shot.Data.knockbackPower,
            StatusEffect = (shot.Data.statusEffectData, shot.Data.statusEffectPercentage),
        });
        return true;
    }
}
