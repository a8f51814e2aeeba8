using System.Numerics;
using Tavro.Engine;
using static Tavro.Game.TGC.UnitAttributes;

namespace Tavro.Game;

/// <summary>Health, mana and stamina, and what happens when they run out.</summary>
public partial class TavroCharacter
{
    private const float RegenerationDelay = 0.25f, DeathZoneDelay = 1, PuffDelay = 3;

    private readonly Routine _vanishing = new();
    private bool _hasDied, _hasPopped;

    /// <summary>A bar changed; the read-outs follow.</summary>
    public Signal VitalsChanged { get; } = new();

    /// <summary>At its most, health is a whole number too.</summary>
    private float MaxHealth => MathF.Truncate(combatData.GetAttributeValue(Health));

    /// <summary>There can be no more of it than there is.</summary>
    public bool IsFull(TGC.UnitAttributes vital) => vital switch
    {
        Health => combatData.currentHealth >= MaxHealth,
        Mana => combatData.currentMana >= combatData.GetAttributeValue(Mana),
        _ => combatData.currentStamina >= combatData.GetAttributeValue(Stamina),
    };

    /// <summary>Sets it; whoever has none left dies of it.</summary>
    public void UpdateHealth(float val)
    {
        Update(ref combatData.currentHealth, MathF.Truncate(val), MaxHealth);
        // Asked here, not in what is overridden: falling ends states, and their end may hurt once more.
        if (combatData.currentHealth > 0 || _hasDied)
            return;
        _hasDied = true;
        Died();
    }

    /// <summary>A fifth for each blow: five of them are a whole drop, and not a hair less than a skill costs.</summary>
    public void UpdateMana(float val) => Update(ref combatData.currentMana, MathF.Round(val, 3), combatData.GetAttributeValue(Mana));

    public void UpdateStamina(float val) => Update(ref combatData.currentStamina, val, combatData.GetAttributeValue(Stamina));

    private void Update(ref float vital, float val, float most)
    {
        vital = Math.Clamp(val, 0, most);
        VitalsChanged.Raise();
    }

    // Nobody heals the dead, unless he means to wake them.

    public void HealHealth(float val, bool displayValue = true, bool forceHeal = false)
    {
        if (curState == TGC.UnitState.Death && !forceHeal)
            return;
        if (displayValue)
            TavroWorldNews.PointsChanged.Raise((MathF.Truncate(val), Head, TavroWorldNews.Points.HP));
        UpdateHealth(combatData.currentHealth + MathF.Truncate(val));
    }

    public void HealMana(float val, bool forceHeal = false)
    {
        if (curState != TGC.UnitState.Death || forceHeal)
            UpdateMana(combatData.currentMana + val);
    }

    public void HealStamina(float val, bool displayValue = false, bool forceHeal = false)
    {
        if (curState == TGC.UnitState.Death && !forceHeal)
            return;
        if (displayValue)
            TavroWorldNews.PointsChanged.Raise((MathF.Truncate(val), Head, TavroWorldNews.Points.Stamina));
        UpdateStamina(combatData.currentStamina + val);
    }

    public void DecreaseStamina(float val) => UpdateStamina(combatData.currentStamina - val);

    /// <summary>Bad food hurts like a blow that nothing stops.</summary>
    public void DecreaseHealth(float val) => GetDamage(new(val));

    /// <summary>Takes every state off it, good or bad; it may roll again at once.</summary>
    public void Dispell()
    {
        dodge.ResetCooldown();
        combatData.RemoveStatusEffects(static _ => true);
    }

    // ---- the end, and after it

    /// <summary>Runs once for each time.</summary>
    protected virtual void Died()
    {
        Collapse();
        if (animationSOData?.dieCue is { Length: > 0 } cue)
            GameLoop.Current.Sound.Play(cue, Object);
        else if (!isEnemy)      // they are heard when they pop
            GameLoop.Current.Sound.Play("death_puff", Object);
        if (!isLocalPlayer)
            _vanishing.Start(IEVanish(), this);
    }

    /// <summary>Falls down, of whatever cause, with nothing on it and nothing in its arms.</summary>
    protected void Collapse()
    {
        _hasDied = true;
        combatData.currentAnimatorSpeed = 1;      // it may have been held in the middle of a clip
        Dispell();
        StopCurrentEventAction();
        ResetAttackParams();
        ChangeState(TGC.UnitState.Death);
    }

    /// <summary>Bursts, when its last gesture is over: nothing is left of it but what it drops.</summary>
    internal void Pop()
    {
        _hasPopped = true;
        characterSkin.HideShadow();
        TavroVFXResources.Play(IsGreat ? "pop_boss" : "pop", Object.Position);
    }

    /// <summary>Nobody lies about for long, unless he is woken.</summary>
    private IEnumerator<Wait> IEVanish()
    {
        yield return Wait.Seconds(PuffDelay);
        TavroVFXResources.Play(_hasPopped ? "dust" : "appear", Object.Position);
        _hasPopped = false;
        Despawn();
    }

    /// <summary>Brings it back to its feet; these parts of its maxima are added to what it has.</summary>
    public virtual void Resurrection(
        float healthHealPercentage, float manaHealPercentage, float staminaHealPercentage, bool showVfx, bool playSfx = false)
    {
        Dispell();
        _vanishing.Stop();
        _hasDied = false;
        TavroVFXResources.Play(showVfx ? "appear" : "", Object.Position, playSfx ? TavroAudioResources.resurrectionCue : "");
        HealHealth(MathF.Max(MaxHealth * healthHealPercentage, combatData.currentHealth < 1 ? 1 : 0), showVfx, forceHeal: true);
        HealMana(combatData.GetAttributeValue(Mana) * manaHealPercentage, forceHeal: true);
        HealStamina(combatData.GetAttributeValue(Stamina) * staminaHealPercentage, forceHeal: true);
        ResetDeathProperties();
        characterSkin.ShowShadow();
        ChangeState(TGC.UnitState.Idle);
    }

    private void ResetDeathProperties()
    {
        animator.Clear(UnitFlag.IsDeath);
        animator.Clear(UnitFlag.IsFaint);
    }

    // ---- time

    private IEnumerator<Wait> IERegeneration()
    {
        while (true)
        {
            yield return Wait.Seconds(RegenerationDelay);
            if (curState == TGC.UnitState.Death || !isLocalPlayer)
                continue;
            if (MathF.Truncate(combatData.currentHealthRegeneration * RegenerationDelay) is > 0 and var health && combatData.currentHealth < MaxHealth)
                HealHealth(health, displayValue: false);
            if (combatData.currentStaminaRegeneration > 0 && combatData.currentStamina < combatData.GetAttributeValue(Stamina))
                HealStamina(combatData.currentStaminaRegeneration * RegenerationDelay);
        }
    }

    /// <summary>Whoever fell out of the world is put back where he can stand.</summary>
    private IEnumerator<Wait> IEDeathZoneCheck()
    {
        while (true)
        {
            yield return Wait.Seconds(DeathZoneDelay);
            if (Object.Position.Y < SOGameConfig.core.deathZone_Y_Position && isEnabled)
                Teleport(PlaceOfReturn(), postEffect: true);
        }
    }

    /// <summary>Where a unit is put that has fallen out of the world.</summary>
    protected virtual Vector3 PlaceOfReturn() => Object.Position with { Y = 0 };
}
