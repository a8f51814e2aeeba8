using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Blows given and taken, and getting out of their way.</summary>
public partial class TavroCharacter
{
    private const float DodgeTime = 0.42f, DodgeAfterAttack = 0.05f, BlinkTime = 0.5f, BlinkPeriod = 0.1f, AllAround = 360, TouchingDistance = 1.25f, SkidsFrom = 0.5f, WobbleOnHit = 4;

    private static readonly Vector3 _alarm = new(1, 0.92f, 0.02f);

    private readonly Routine _stun = new(), _blinking = new(), _neutralizing = new();
    private Vector3 _attackDirection, _dodgeWay;
    private float _dodgeLeft, _dodgeCooldown;
    private bool _isChainOpen;

    /// <summary>Which blow of a row it is at, from 1.</summary>
    public int currentAttackCombo { get; private set; } = 1;

    /// <summary>The next blow of a chain is asked for.</summary>
    public bool isNextAttackRegistered { get; private set; }

    /// <summary>This blow has struck: whoever fights by himself asks for the next one now.</summary>
    public bool isRegisteringNextAttack { get; private set; }

    /// <summary>Nothing can hit it for a moment after it was hit.</summary>
    public bool isInvincible { get; private set; }

    // ---- giving blows

    /// <summary>What it strikes with: the kind of weapon in its hand, All for those who need none, None for empty hands.</summary>
    public TGC.WeaponBase GetCurrentUsedWeaponBase() => this switch
    {
        { unitSOData.needWeaponToAttack: false } => TGC.WeaponBase.All,
        { currentUsedWeaponItemData: { } item } => item.IsSeed() ? TGC.WeaponBase.Seed : item.weaponBaseData?.id ?? TGC.WeaponBase.None,
        _ => TGC.WeaponBase.None,
    };

    /// <summary>The blows of a row come in their order; otherwise any of them comes.</summary>
    public bool HasComboAttack() => GetCurrentUsedWeaponBaseSOData() is { isComboAttack: true };

    /// <summary>During a blow the next one can be asked for.</summary>
    public bool HasChainAttack() => GetCurrentUsedWeaponBaseSOData() is { isChainAttack: true };

    /// <summary>Strikes. With seeds or bare hands a player works the ground. During a blow the next one of its chain is noted.</summary>
    public virtual void OnAttack(Vector3 attackDirection)
    {
        if (GetCurrentUsedWeaponBase() is TGC.WeaponBase.None or TGC.WeaponBase.Seed)
        {
            if (IsCanInteract())
            {
                Object.TurnTowards(attackDirection);
                FarmingAction();
            }
            return;
        }
        _attackDirection = attackDirection;
        if (IsCanDoAction())
            BeginAttack(attackDirection);
        else if (curState == Attack && HasChainAttack())
            RegisterNextChainAttack();
    }

    /// <summary>Plays a blow, whatever it was doing.</summary>
    protected void BeginAttack(Vector3 way)
    {
        if (!IsWeaponShowing)
            UnSheathWeaponCompleted();
        animator.Clear("IsWeaponSheathing");
        if (!HasComboAttack())
            SetCurrentAttackCombo(Random.Between(1, attackAnimCount));
        // What stands before it is meant, even if it was not looked at exactly.
        if (combatData.autoTarget && TavroWorldMgr.core?.FindWorkable(this, combatData.attackSensorRange) is { } thing
            && (way == default || Vector3.Dot(way, thing.Object.Position - Object.Position) > 0))
            way = thing.Object.Position - Object.Position;
        Object.TurnTowards(way);
        animator.Set("AttackCombo", currentAttackCombo);
        (_isChainOpen, isRegisteringNextAttack) = (false, false);
        if (curState == Attack)
        {
            // The blow that is cut short ends nothing.
            foreach (var hook in animator.Hooks<TavroSMBAttack>())
                hook.SetEndBeforeLastFrame();
            animator.Restart();
        }
        ChangeState(Attack);
    }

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
        BeginAttack(_attackDirection);
    }

    public virtual void ResetAttackParams()
    {
        (currentAttackCombo, isNextAttackRegistered, isRegisteringNextAttack, _isChainOpen) = (1, false, false, false);
        animator.Clear("IsAttacking");
        HideWeaponTrail();
    }

    /// <summary>The blows that it has now: those of its weapon, or its own.</summary>
    private TavroAttackAnimationEffectData[] Attacks => GetCurrentUsedWeaponBaseSOData()?.attackAnimationData ?? animationSOData?.attackAnimationData ?? [];

    /// <summary>How many different blows there are with what it holds.</summary>
    public int attackAnimCount => Math.Max(1, Attacks.Length);

    /// <summary>All about the blow that it gives now, or the skill that it uses: clip, reach, looks and what it may bring.</summary>
    public virtual TavroAttackAnimationEffectData? GetCurrentAttackAnimationEffectData() => IsUsingSkill()
        ? GetCurrentUsedWeaponBaseSOData() is { } kind ? kind.skillEndAnimationData : animationSOData?.skillEndAnimationData
        : Attacks.ElementAtOrDefault(currentAttackCombo - 1);

    /// <summary>Its own speed, or that of the kind of weapon, or that of this very one.</summary>
    public float GetCurrentAnimatorAttackSpeed() => currentUsedWeaponItemData switch
    {
        { overrideAttackSpeedMultiplier: true } item => item.attackSpeedMultiplier,
        { weaponBaseData: { overrideAttackSpeedMultiplier: true } kind } => kind.attackSpeedMultiplier,
        _ => unitSOData!.attackSpeedMultiplier,
    };

    /// <summary>The blow lands: tools work the ground, everything else meets the nearest thing that minds it.</summary>
    public virtual void CalculateAndDamageTarget(TGC.HitStunDelay hitStunDelay)
    {
        isRegisteringNextAttack = true;
        if (currentUsedWeaponItemData is not { } weapon)
            return;
        if (weapon.IsFarmingTool())
            FarmingAction();
        else if (TavroWorldMgr.core?.FindWorkable(this, combatData.hitRange) is { } thing && Reaches(thing.Object.Position))
            thing.TakeHit(this, weapon);
    }

    /// <summary>Before it, or so near that it touches.</summary>
    private bool Reaches(Vector3 place)
    {
        var way = (place - Object.Position) with { Y = 0 };
        float angle = way == default ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(way), Object.Forward), -1, 1)) * 180 / MathF.PI;
        return angle <= combatData.attackAngle || combatData.attackAngle >= AllAround || way.Length() <= TouchingDistance;
    }

    // ---- taking them

    public bool IsCanGetDamage() => IsActive() && curState != Dodge && !isInvincible;

    /// <summary>Takes a blow. What does not make a whole point is nothing at all. In a story and between islands no player is hurt.</summary>
    public virtual void GetDamage(TavroHit hit)
    {
        int damage = (int)MathF.Round(hit.Damage, MidpointRounding.ToEven);
        if (damage < 1 || curState == Death || isLocalPlayer && (!isEnabled || TavroGameData.IsIslandGeneratingAndTransitioning()))
            return;
        if (!isLocalPlayer || !TavroGameData.unlimitedHP)
            combatData.currentHealth = MathF.Max(combatData.currentHealth - damage, isImmortal ? 1 : 0);
        TavroDamageMgr.core?.Show(damage, Head, hit.IsCritical ? TavroDamageMgr.DamageType.Critical : TavroDamageMgr.DamageType.Damage);
        PayBack(hit);
        // It does not put back what it has just ended, and who falls by the blow itself needs no poison.
        var ended = combatData.DeactivateStatusEffectOnDamage();
        if (combatData.currentHealth > 0 && (ended == null || ended != hit.StatusEffect.Data))
            TavroCombatMgr.InflictStatusEffect(this, hit.Attacker, hit.StatusEffect.Data, hit.StatusEffect.Percentage);
        if (hit.IsCritical)
            TavroMainController.core?.ShakeCamera();
        if (hit.From is { } from)
        {
            HitStun(hit.Weight);
            ShowBlow(hit, from);
            if (hit.KnockbackPower > 0)
                KnockBack(hit.KnockbackPower, from);
        }
        UpdateHealth(combatData.currentHealth);
        if (curState == Death)
            return;
        GetDamageBlinkEffect(BlinkTime);
        if (hit.Flinches && IsCanFlinch())
            InitiateFlinch();
    }

    /// <summary>Bits of what it is made of, dust when it is pushed far, and soft ones shake.</summary>
    private void ShowBlow(TavroHit hit, Vector3 from)
    {
        var way = Object.Position - from;
        float yaw = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;
        TavroFeel.Of(hit.Weight).Show(unitSOData?.material ?? "", Center, yaw);
        if (hit.KnockbackPower > SkidsFrom && unitSOData is { canGetKnockback: true })
            TavroVFX.Play("skid", Object.Position, yaw);
        Find<Wobble>()?.Push(way * (WobbleOnHit / MathF.Max(way.Length(), 1)));      // those who never flinch feel it all the same
    }

    /// <summary>Some live on what they take, and some hurt whoever hits them. What comes back this way does not come back again.</summary>
    private void PayBack(TavroHit hit)
    {
        if (hit.Attacker is not { curState: not Death } attacker || hit.Attacker == this)
            return;
        bool isMagic = hit.Type is TGC.DamageType.Magic or TGC.DamageType.MagicTrueDamage, isRange = hit.Type is TGC.DamageType.Range or TGC.DamageType.RangeTrueDamage;
        if (!isMagic && attacker.combatData.currentLifeSteal > 0)
            attacker.HealHealth(MathF.Max(1, attacker.combatData.currentLifeSteal * hit.Damage / 100));
        float reflected = isRange ? 0 : isMagic ? combatData.currentReflectMagical : combatData.currentReflectPhysical;
        if (reflected > 0)
            attacker.GetDamage(new(reflected * hit.Damage / 100, isMagic ? TGC.DamageType.MagicTrueDamage : TGC.DamageType.PhysicalTrueDamage) { Flinches = false });
    }

    /// <summary>The blow is felt: everything stands still for a moment. During one there is no other.</summary>
    public void HitStun(TGC.HitStunDelay delay)
    {
        if (delay != TGC.HitStunDelay.None)
            _stun.StartIfIdle(IEHitStun(TavroFeel.Of(delay).Stop), this);
    }

    private IEnumerator<Wait> IEHitStun(float seconds)
    {
        animator.Speed = 0;
        yield return Wait.Seconds(seconds);
        SetAnimatorSpeedToOriginal(true);
    }

    /// <summary>Its speed goes back to what it was, little by little.</summary>
    public void NeutralizeAnimatorSpeed(float duration) => _neutralizing.Start(IENeutralizeAnimatorSpeed(duration), this);
    public void StopNeutralizeAnimatorSpeed() => _neutralizing.Stop();

    private IEnumerator<Wait> IENeutralizeAnimatorSpeed(float duration)
    {
        float from = animator.Speed;
        for (float passed = 0; passed < duration; passed += Clock.Delta)
        {
            SetAnimatorSpeed(float.Lerp(from, 1, passed / duration));
            yield return Wait.Frame;
        }
        SetAnimatorSpeedToOriginal(true);
    }

    public bool IsCanFlinch() => curState is Idle or Stanby or Run or Flinch or PickUp or PullingUp or Gathering && !IsUsingSkill() && !isInvincible;

    protected virtual void InitiateFlinch()
    {
        if (unitSOData is not { canFlinch: true })
            return;
        StopCurrentEventAction();
        if (animationSOData?.getHitCue is { Length: > 0 } cue)
            GameLoop.Current.Sound.Play(cue, Object);
        animator.Set("IsFlinching");
        ChangeState(Flinch);
    }

    /// <summary>Whoever is hit blinks, and some cannot be hit meanwhile. Strays turn white once.</summary>
    protected virtual void GetDamageBlinkEffect(float duration)
    {
        isInvincible = unitSOData is { invincibleAfterGetHit: true };
        _blinking.Start(IEGetDamageBlinkEffect(isEnemy ? duration / 2 : duration), this);
    }

    private IEnumerator<Wait> IEGetDamageBlinkEffect(float duration)
    {
        if (isEnemy)
            characterMaterialAndShaders.ChangeMaterials();
        for (int i = 0; i * BlinkPeriod < duration; i++)
        {
            if (!isEnemy && i % 2 == 0)
                characterMaterialAndShaders.ChangeMaterialsColor(_alarm);
            else if (!isEnemy)
                ChangeColorToOriginal();
            yield return Wait.Seconds(BlinkPeriod);
        }
        characterMaterialAndShaders.ChangeMaterialsToOriginal();
        ChangeColorToOriginal();
        isInvincible = false;
    }

    /// <summary>Its own colours, or those of a state that it is in.</summary>
    public virtual void ChangeColorToOriginal()
    {
        if (combatData.FindStatusEffect(static data => data.manipulateTargetColor) is { } effect)
            characterMaterialAndShaders.ChangeMaterialsColor(effect.Data.targetColor.Rgb);
        else
            characterMaterialAndShaders.ChangeMaterialsColorToOriginal();
    }

    /// <summary>Puts a state on it, which may cut short what it is doing.</summary>
    internal void InflictStatusEffect(SOStatusEffectData data, TavroCharacter? caster)
    {
        combatData.AddStatusEffect(data, caster);
        if (curState != Attack || !data.attackCanceling)
            return;
        ResetAttackParams();
        ChangeState(Idle);
        if (data.flinchTarget && IsCanFlinch())
            InitiateFlinch();
    }

    /// <summary>Shows in colour and movement what states it is in.</summary>
    internal void ShowStatusEffects()
    {
        if (!_stun.IsRunning)
            SetAnimatorSpeedToOriginal(true);
        if (!_blinking.IsRunning)
            ChangeColorToOriginal();
    }

    // ---- getting out of the way

    /// <summary>Rolls, at the price of some breath; nothing hits it meanwhile. It breaks off a flinch, and a blow that has just begun.</summary>
    public virtual void OnDodge(Vector3 dodgeDirection)
    {
        bool isFree = IsOnNeutralState() && !IsImmobilized() || curState == Flinch || curState == Attack && _stateTime >= DodgeAfterAttack;
        if (!isFree || isCarryingItem || _dodgeCooldown > 0 || combatData.IsThereAnyImmobilizedStatusEffect())
            return;
        if (player != null && !TavroGameData.unlimitedStamina)
        {
            if (combatData.currentStamina < combatData.dodgeStamina)
            {
                player.Warn("Notification/InsufficientStamina");
                return;
            }
            DecreaseStamina(combatData.dodgeStamina);
        }
        ResetAttackParams();
        _stun.Stop();
        _dodgeWay = dodgeDirection == default ? Object.Forward : Vector3.Normalize(dodgeDirection);
        (_dodgeLeft, _dodgeCooldown) = (DodgeTime, DodgeTime + combatData.dodgeCooldown);
        Object.TurnTowards(_dodgeWay);
        ChangeState(Dodge);
        TavroVFX.Play("dodge", Object.Position, Object.Yaw);
    }

    public virtual void OnDodgeRecovery()
    {
        if (curState == Dodge)
            ChangeState(Idle);
    }

    private Vector3 RollVelocity()
    {
        _dodgeLeft -= Clock.Delta;
        return _dodgeWay * combatData.currentMovementSpeed * SOGameConfig.core.DODGE_SPEED_MULTIPLIER * MathF.Min(1, _dodgeLeft / DodgeTime + 0.45f);
    }
}
