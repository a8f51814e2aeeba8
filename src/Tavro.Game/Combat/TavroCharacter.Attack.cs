using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Blows given: what they are aimed at, how they follow each other, and whom they meet.</summary>
public partial class TavroCharacter
{
    /// <summary>So near a blow meets everybody, wherever it goes.</summary>
    internal const float TouchingDistance = 1.25f;

    private const float AllAround = 360, TurnsFor = 0.5f, TurnInBlow = 36;

    private Vector3 _attackDirection;
    private bool _isChainOpen;

    /// <summary>Which blow of a row it is at, from 1.</summary>
    public int currentAttackCombo { get; private set; } = 1;

    /// <summary>The next blow of a chain is asked for.</summary>
    public bool isNextAttackRegistered { get; private set; }

    /// <summary>This blow has struck: whoever fights by himself asks for the next one now.</summary>
    public bool isRegisteringNextAttack { get; private set; }

    // ---- asked to strike

    /// <summary>Strikes. With seeds or bare hands a player works the ground. During a blow the next one of its chain is noted.</summary>
    public virtual void OnAttack(Vector3 attackDirection)
    {
        if (equipment.GetCurrentUsedWeaponBase() is TGC.WeaponBase.None or TGC.WeaponBase.Seed)
        {
            if (IsCanInteract())
            {
                Object.TurnTowards(attackDirection);
                farming.FarmingAction();
            }
            return;
        }
        _attackDirection = attackDirection;
        if (IsCanDoAction())
            AttackOrApproach();
        else if (curState == Attack && equipment.HasChainAttack())
            RegisterNextChainAttack();
    }

    /// <summary>Walks up to what it means first, round whatever lies between, unless it is led: who holds a key to walk wants his blow now.</summary>
    private void AttackOrApproach()
    {
        Aim();
        if (_attackDirection == default && targeting.currentTargetAttack is { } target && FlatDistance(target.Position) > combatData.attackRange)
            walk.MoveToDestination(target.Position, ended =>
            {
                if (ended == TavroWalkEnd.Arrived && IsCanDoAction() && targeting.currentTargetAttack != null)
                    AttackOrApproach();      // it may have gone on
                else if (ended is TavroWalkEnd.Blocked or TavroWalkEnd.Refused && IsCanDoAction())
                    BeginAttack();
            }, combatData.attackRange);
        else
            BeginAttack();
    }

    /// <summary>The one that its player keeps an eye on, or else the nearest enemy, or else a thing before it that minds what it holds.</summary>
    private void Aim()
    {
        targeting.currentTargetAttack = targeting.GetCurrentLockOnTarget()?.Object;
        if (targeting.currentTargetAttack != null || !combatData.autoTarget)
            return;
        if (equipment.currentUsedWeaponItemData?.IsFarmingTool() != true)
            targeting.currentTargetAttack = targeting.GetClosestEnemyFromSightRange(isOnAttackSensorRange: true, checkLockedTarget: false)?.Object;
        if (targeting.currentTargetAttack == null && targeting.GetClosestInteractableObjectsFromSightRange(isOnAttackSensorRange: true) is { } thing
            && (_attackDirection == default || Vector3.Dot(_attackDirection, thing.Object.Position - Object.Position) > 0))
            targeting.currentTargetAttack = thing.Object;
    }

    /// <summary>Plays a blow, whatever it was doing.</summary>
    private void BeginAttack()
    {
        equipment.UnSheathWeaponCompleted();
        animator.Clear(UnitFlag.IsWeaponSheathing);
        if (!equipment.HasComboAttack())
            SetCurrentAttackCombo(Random.Between(1, attackAnimCount));
        animator.Set(UnitFlag.AttackCombo, currentAttackCombo);
        _isChainOpen = false;
        isRegisteringNextAttack = false;
        if (curState == Attack)
        {
            // The blow that is cut short ends nothing.
            foreach (var hook in animator.Hooks<TavroSMBAttack>())
                hook.SetEndBeforeLastFrame();
            animator.Restart();
        }
        ChangeState(Attack);
    }

    /// <summary>Each step of a blow. It goes round with what it is meant for, or where it was led: quick, but no jerk.</summary>
    protected virtual void ManageAttack()
    {
        if (StateTime < TurnsFor && animator.Speed > 0)
            Object.TurnTowards(targeting.currentTargetAttack is { } target ? target.Position - Object.Position : _attackDirection, TurnInBlow);
    }

    // ---- whom it can fight

    /// <summary>Whether something can be fought. Those who find their own way ask whether they can get there.</summary>
    public virtual bool IsTargetValid(SceneObject target) => target.Find<TavroCharacter>() is not { } unit || unit.CanBeFought && IsInFightWith(unit);

    /// <summary>While a great one has shut players in, those outside wait: nobody could strike back at them.</summary>
    internal bool IsInFightWith(TavroCharacter other) => TavroIslandSpecialRegion.Current is not { } fight || BelongsTo(fight) == other.BelongsTo(fight);

    protected virtual bool BelongsTo(TavroIslandSpecialRegion fight) => true;

    /// <summary>Whether a blow of this unit can hurt it: some mind only the right tool.</summary>
    internal bool MindsBlowOf(TavroCharacter attacker)
    {
        var hands = attacker.equipment;
        return islandObjectSOData?.IsInteractableByWeaponBase(hands.GetCurrentUsedWeaponBase(), hands.GetCurrentUsedWeaponItemSubCategory()) != false;
    }

    // ---- one after the other

    /// <summary>Chooses a blow, and with it how far it reaches. There are only so many: beyond the last comes the first.</summary>
    public void SetCurrentAttackCombo(int attackCombo)
    {
        currentAttackCombo = attackCombo > attackAnimCount ? 1 : attackCombo;
        if (unitSOData is { needWeaponToAttack: false } && GetCurrentAttackAnimationEffectData() is { } attack)
            combatData.SetAttack(unitSOData, attack);
    }

    /// <summary>Asks for the next blow: it comes as soon as this one lets it.</summary>
    public void RegisterNextChainAttack()
    {
        isNextAttackRegistered = true;
        ContinueChain();
    }

    /// <summary>From this moment of the clip on, the next blow may take over.</summary>
    public void CheckAndExecuteNextChainAttack()
    {
        _isChainOpen = true;
        ContinueChain();
    }

    private void ContinueChain()
    {
        if (!isNextAttackRegistered || !_isChainOpen || curState != Attack || combatData.IsThereAnyImmobilizedStatusEffect())
            return;
        isNextAttackRegistered = false;
        SetCurrentAttackCombo(currentAttackCombo + 1);
        if (isLocalPlayer)
            Aim();      // strays know whom they mean
        BeginAttack();
    }

    public virtual void ResetAttackParams()
    {
        currentAttackCombo = 1;
        isNextAttackRegistered = false;
        isRegisteringNextAttack = false;
        _isChainOpen = false;
        animator.Clear(UnitFlag.IsAttacking);
        equipment.HideWeaponTrail();
    }

    /// <summary>The blows that it has now: those of its weapon, or its own.</summary>
    internal TavroAttackAnimationEffectData[] Attacks =>
        equipment.GetCurrentUsedWeaponBaseSOData()?.attackAnimationData ?? animationSOData?.attackAnimationData ?? [];

    /// <summary>How many different blows there are with what it holds.</summary>
    public int attackAnimCount => Math.Max(1, Attacks.Length);

    /// <summary>All about the blow that it gives now, or the skill that it uses: clip, reach, looks and what it may bring.</summary>
    public TavroAttackAnimationEffectData? GetCurrentAttackAnimationEffectData()
    {
        if (!IsUsingSkill())
            return Attacks.ElementAtOrDefault(currentAttackCombo - 1);
        if (skills.currentUsedSkillLevelSOData is { executeAnimationData: { } own } skill && (isLocalPlayer || skill.monster_useSkillExecutionAnimation))
            return own;
        return equipment.GetCurrentUsedWeaponBaseSOData() is { } kind ? kind.skillEndAnimationData : animationSOData?.skillEndAnimationData;
    }

    // ---- and it lands

    /// <summary>The blow lands: tools work the ground; everything else meets every enemy within reach, and the nearest thing that minds it.</summary>
    public virtual void CalculateAndDamageTarget(TGC.HitStunDelay hitStunDelay)
    {
        isRegisteringNextAttack = true;
        var weapon = unitSOData is { needWeaponToAttack: false } ? null : equipment.currentUsedWeaponItemData;
        if (weapon?.IsFarmingTool() == true)
        {
            farming.FarmingAction();
            return;
        }
        // Those who fight with what they are stop nobody: whom they hit must be able to get away.
        var blow = GetCurrentAttackAnimationEffectData();
        var hit = weapon != null
            ? new TavroHit(combatData.currentAttackPower, weapon.damageType)
            {
                Element = weapon.elementalData?.id ?? default, HitStun = hitStunDelay,
                StatusEffect = (weapon.statusEffectData, weapon.statusEffectPercentage),
            }
            : new TavroHit(combatData.currentAttackPower, TGC.DamageType.Physical)
            {
                Element = unitSOData?.basicInfoData?.elementalData?.id ?? default,
                StatusEffect = (blow?.statusEffectData, blow?.statusEffectPercentage ?? 0),
            };
        bool hasMet = false;
        foreach (var enemy in targeting.enemyFoundInSight)
            if (enemy.IsLive() && enemy.MindsBlowOf(this) && Reaches(enemy.Object.Position) && GenerateDamage(enemy, hit))
            {
                hasMet = true;
                ShowWeaponHit(weapon, enemy.Center);
                TakeManaFrom(weapon);
            }
        if (weapon != null && TavroWorldMgr.core?.FindWorkable(this, combatData.hitRange) is { } thing && Reaches(thing.Object.Position))
            thing.TakeHit(this, weapon);
        else if (!hasMet && player != null)
            KnockInVain(player);
    }

    /// <summary>What stands in the way and does not mind the blow is at least heard. A tree that wants an axe shakes, and the first time he reads so.</summary>
    /// <returns>Whether it was something that has said which tool it wants.</returns>
    public bool KnockInVain(TavroPlayer player)
    {
        const float height = 0.8f, soft = 0.6f, shoulder = 0.4f;
        RayHit struck = default;
        // A swing is as wide as he is: whoever stands a little beside a trunk meets it as well.
        bool Meets(float aside) => GameLoop.Current.Physics.Raycast(
            Object.Position + Vector3.UnitY * height + Object.Right * aside, Object.Forward, out struck, combatData.hitRange, Layers.Buildings.Mask);
        if (!Meets(0) && !Meets(shoulder) && !Meets(-shoulder))
            return false;
        GameLoop.Current.Sound.Play("hit_wood", struck.Point, volume: soft);
        struck.Collider.Owner?.Find<Unwilling>()?.Withstand(player);
        if (struck.Collider.Owner?.Find<TavroInteractableObjectVegetation>() is not { } plant
            || equipment.currentUsedWeaponItemData is { } tool && plant.IsWorkableWith(tool))      // he only stands too far away
            return false;
        plant.Withstand(player);
        return true;
    }

    /// <summary>How those hurt who need no weapon to shoot.</summary>
    protected virtual TGC.DamageType ShotType => TGC.DamageType.Range;

    /// <summary>What a shot of one of its blows does to whom it meets. False: it flies on as if nothing had been there.</summary>
    /// <param name="weapon">What it was shot with; null for those who spit and throw.</param>
    /// <param name="statusEffect">Left out, the weapon's own.</param>
    public bool ProjectileHitCallback(
        SOItemData? weapon, SceneObject target, float knockbackPower = 0, SOStatusEffectData? statusEffect = null, int statusEffectPercentage = 0)
    {
        if (target.Find<TavroInteractableObject>() is { interactableSOData.IslandObjectType: TGC.IslandObjectType.Breakable } thing)
        {
            thing.GetDamage(1, Object);
            return true;
        }
        if (!IsFoe(target) || target.Find<TavroCharacter>() is not { } enemy)
            return false;
        float power = combatData.currentAttackPower * (GetCurrentAttackAnimationEffectData()?.launcherAttackMultiplier ?? 1);
        var effect = statusEffect == null && weapon != null ? (weapon.statusEffectData, weapon.statusEffectPercentage) : (statusEffect, statusEffectPercentage);
        if (!GenerateDamage(enemy, new(power, weapon?.damageType ?? ShotType)
        {
            Element = weapon?.elementalData?.id ?? default, KnockbackPower = knockbackPower, StatusEffect = effect,
        }))
            return false;
        ShowWeaponHit(weapon, enemy.Center);
        TakeManaFrom(weapon);
        return true;
    }

    /// <summary>Hits somebody: by chance harder, and less what he bears. False when nothing can hit him now.</summary>
    /// <param name="hit">As strong as it leaves its hand. Without a push of its own it pushes as this unit does.</param>
    public bool GenerateDamage(TavroCharacter target, TavroHit hit)
    {
        if (!target.IsCanGetDamage())
            return false;
        float chance = combatData.GetAttributeValue(TGC.UnitAttributes.CriticalChance);
        bool isCritical = chance > 0 && chance >= Random.Between(0, 99);
        float damage = isCritical ? hit.Damage * combatData.GetAttributeValue(TGC.UnitAttributes.CriticalDamage) / 100 : hit.Damage;
        target.GetDamage(hit with
        {
            Damage = target.combatData.CalculateDamageFromTargetParameters(combatData, damage, hit.Type), Attacker = this, IsCritical = isCritical,
            KnockbackPower = hit.KnockbackPower == 0 ? combatData.knockbackPower : hit.KnockbackPower,
        });
        HitStun(hit.HitStun);
        return true;
    }

    /// <summary>What the weapon itself shows and sounds like where it meets somebody, beside the sparks and the sound of what he is made of.</summary>
    internal void ShowWeaponHit(SOItemData? weapon, Vector3 place)
    {
        TavroVFXResources.Show(weapon?.weaponHitVfx, place);
        if (weapon is { weaponHitVfx: not { cue.Length: > 0 }, weaponBaseData.hitCue: { Length: > 0 } cue })
            GameLoop.Current.Sound.Play(cue, place);
    }

    /// <summary>Some weapons give back what skills cost.</summary>
    private void TakeManaFrom(SOItemData? weapon)
    {
        if (weapon?.weaponBaseData is { regenerateManaOnAttack: true } kind)
            HealMana(kind.manaRegeneration);
    }

    /// <summary>Within reach, and before it or so near that it touches.</summary>
    private bool Reaches(Vector3 place)
    {
        var way = place - Object.Position;
        float distance = (way with { Y = 0 }).Length();
        if (distance >= combatData.hitRange)
            return false;
        float angle = way == default ? 0 : TavroMath.AngleBetween(way, Object.Forward);
        return angle <= combatData.attackAngle || combatData.attackAngle >= AllAround || distance <= TouchingDistance;
    }
}
