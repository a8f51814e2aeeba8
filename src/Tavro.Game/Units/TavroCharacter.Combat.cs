using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Blows taken, and what they do to it.</summary>
public partial class TavroCharacter
{
    private const float InvincibleTime = 0.5f, BlinkTime = InvincibleTime, SkidsFrom = 0.5f, WobbleOnHit = 4;
    private const int MostBounces = 8;

    private readonly Routine _stun = new();
    private Countdown? _invincible;

    /// <summary>Nothing can hit it for a moment after it was hit.</summary>
    public bool isInvincible => _invincible is { IsRunning: true };

    /// <summary>Those it fights see it, and their blows meet it.</summary>
    public virtual bool CanBeFought => IsActive();

    public bool IsCanGetDamage() => CanBeFought && curState != Dodge && !isInvincible;

    /// <summary>
    /// Takes a blow. What does not make a whole point is nothing at all. In a story and between islands no player is hurt, unless the story does it.
    /// </summary>
    public virtual void GetDamage(TavroHit hit)
    {
        int damage = (int)MathF.Round(hit.Damage, MidpointRounding.ToEven);
        if (damage < 1 || _hasDied || curState == Death || isLocalPlayer && !hit.IsStaged && (!isEnabled || TavroGameData.IsIslandGeneratingAndTransitioning()))
            return;
        if (!isLocalPlayer || !TavroGameData.unlimitedHP)
            combatData.currentHealth = MathF.Max(combatData.currentHealth - damage, isImmortal ? 1 : 0);
        TavroWorldNews.PointsChanged.Raise((damage, Head, hit.IsCritical ? TavroWorldNews.Points.Critical : TavroWorldNews.Points.Damage));
        if (isEnemy && hit is { From: not null, Attacker.isLocalPlayer: true })
            TavroWorldNews.StrayStruck.Raise();
        PayBack(hit);
        // It does not put back what it has just ended, and who falls by the blow itself needs no poison.
        var ended = combatData.DeactivateStatusEffectOnDamage();
        if (combatData.currentHealth > 0 && (ended == null || ended != hit.StatusEffect.Data))
            TavroCombatMgr.InflictStatusEffect(this, hit.Attacker, hit.StatusEffect.Data, hit.StatusEffect.Percentage);
        if (hit.IsCritical)
            ShowCritical(hit.Type);
        if (hit.From is { } from)
        {
            if (hit.KnockbackPower > 0)
                _impactForce = default;
            HitStun(hit.HitStun == TGC.HitStunDelay.None ? TGC.HitStunDelay.None : hit.Weight, from, hit.KnockbackPower);
            ShowBlow(hit, from);
        }
        UpdateHealth(combatData.currentHealth);
        if (curState == Death)
            return;
        bool isDrop = isEnemy && hit.Weight == TGC.HitStunDelay.None;      // it only flickers in a rain
        if (unitSOData is { invincibleAfterGetHit: true })
            _invincible = new(isEnemy ? InvincibleTime / 2 : InvincibleTime);
        characterMaterialAndShaders.GetDamageBlinkEffect(isDrop ? BlinkTime / 4 : BlinkTime);
        if (hit.Flinches && IsCanFlinch())
            InitiateFlinch();
    }

    private void ShowCritical(TGC.DamageType type)
    {
        TavroVFXResources.Play("critical", Center);
        if (TavroGameData.CriticalEffect && !isLocalPlayer && type is not (TGC.DamageType.Magic or TGC.DamageType.MagicTrueDamage))
            TavroVFXResources.Play("critical_light", Center);
        TavroMainController.core?.ShakeCamera();
    }

    /// <summary>Bits of what it is made of, dust when it is pushed far, and soft ones shake.</summary>
    private void ShowBlow(TavroHit hit, Vector3 from)
    {
        var way = Object.Position - from;
        float yaw = SceneObject.YawOf(way);
        // Strays stop nobody with their blows; whoever leads the struck one feels them all the same.
        var weight = isLocalPlayer && hit.Weight == TGC.HitStunDelay.None && hit.KnockbackPower > SkidsFrom ? TGC.HitStunDelay.Normal : hit.Weight;
        TavroFeel.Of(weight).Show(unitSOData?.material ?? "", Center, yaw);
        if (hit.KnockbackPower > SkidsFrom && GivesWay)
            TavroVFXResources.Play("skid", Object.Position, yaw);
        Find<Wobble>()?.Push(way * (WobbleOnHit / MathF.Max(way.Length(), 1)));      // those who never flinch feel it all the same
    }

    /// <summary>
    /// Some live on what they take, and some hurt whoever hits them. Between two of those it goes to and fro, until one falls or it has been enough.
    /// </summary>
    private void PayBack(TavroHit hit)
    {
        if (hit.Attacker is not { curState: not Death } attacker || hit.Attacker == this)
            return;
        bool isMagic = hit.Type is TGC.DamageType.Magic or TGC.DamageType.MagicTrueDamage;
        bool isRange = hit.Type is TGC.DamageType.Range or TGC.DamageType.RangeTrueDamage;
        if (!isMagic && attacker.combatData.currentLifeSteal > 0)
            attacker.HealHealth(MathF.Max(1, attacker.combatData.currentLifeSteal * hit.Damage / 100));
        float reflected = isRange ? 0 : isMagic ? combatData.currentReflectMagical : combatData.currentReflectPhysical;
        if (reflected > 0 && combatData.currentHealth > 0 && hit.Bounces < MostBounces)
            attacker.GetDamage(new(reflected * hit.Damage / 100, isMagic ? TGC.DamageType.MagicTrueDamage : TGC.DamageType.PhysicalTrueDamage)
            {
                Attacker = this, Bounces = hit.Bounces + 1, Flinches = false,
            });
    }

    /// <summary>The blow is felt: everything stands still for a moment, and then it flies. A second blow in this moment neither stops nor pushes it.</summary>
    /// <param name="center">What it is pushed away from; whoever has struck himself only stops.</param>
    public void HitStun(TGC.HitStunDelay delay, Vector3 center = default, float knockbackPower = 0)
    {
        if (delay != TGC.HitStunDelay.None)
            _stun.StartIfIdle(IEHitStun(TavroFeel.Of(delay).Stop, center, knockbackPower), this);
        else if (knockbackPower > 0)
            KnockBack(knockbackPower, center);
    }

    private IEnumerator<Wait> IEHitStun(float seconds, Vector3 center, float knockbackPower)
    {
        animator.Speed = 0;
        yield return Wait.Seconds(seconds);
        limbs.SetAnimatorSpeedToOriginal(true);
        if (knockbackPower > 0)
            KnockBack(knockbackPower, center);
    }

    internal void EndHitStun() => _stun.Stop();

    public bool IsCanFlinch() => curState is Idle or Stanby or Run or Flinch or PickUp or PullingUp or Gathering && !IsUsingSkill() && !isInvincible;

    protected virtual void InitiateFlinch()
    {
        if (unitSOData is not { canFlinch: true })
            return;
        StopCurrentEventAction();
        if (animationSOData?.getHitCue is { Length: > 0 } cue)
            GameLoop.Current.Sound.Play(cue, Object);
        animator.Set(UnitFlag.IsFlinching);
        ChangeState(Flinch);
    }

    /// <summary>Puts a state on it, which may cut short what it is doing.</summary>
    internal void InflictStatusEffect(SOStatusEffectData data, TavroCharacter? caster)
    {
        combatData.AddStatusEffect(data, caster);
        if (data.skillCancelling && IsUsingSkill())
            skills.CancelCurrentSkill(TavroCharacterSkills.Stunned);
        else if (data.attackCanceling && curState == Attack)
            ChangeState(Idle);
        else
            return;
        if (data.flinchTarget && IsCanFlinch())
            InitiateFlinch();
    }

    /// <summary>Shows in colour and movement what states it is in.</summary>
    internal void ShowStatusEffects()
    {
        animator.Set(UnitFlag.IsStunned, combatData.FindStatusEffect(static data => data.abnormalStatus == TGC.StatusEffectAbnormal.Stun) != null);
        if (!_stun.IsRunning)
            limbs.SetAnimatorSpeedToOriginal(true);
        if (!characterMaterialAndShaders.IsBlinking)
            characterMaterialAndShaders.ChangeColorToOriginal();
    }
}
