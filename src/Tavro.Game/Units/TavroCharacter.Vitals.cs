using Tavro.Engine;
using static Tavro.Game.TGC.UnitAttributes;

namespace Tavro.Game;

/// <summary>Health, mana and stamina, and what happens when they run out.</summary>
public partial class TavroCharacter
{
    private const float RegenerationDelay = 0.25f, MenuClosesAfter = 0.3f;

    private readonly Routine _revival = new();
    private bool _hasDied;

    /// <summary>A bar changed; the read-outs follow.</summary>
    public Signal VitalsChanged { get; } = new();

    /// <summary>The part of its revival that has passed, 0 to 1, while it lies there.</summary>
    public float Revival { get; private set; }

    private TavroSavePlayer.PlayerSaveData? Record => player?.playerSaveData;

    public void UpdateHealth(float value)
    {
        combatData.currentHealth = Math.Clamp(MathF.Truncate(value), 0, combatData.GetAttributeValue(Health));
        VitalsChanged.Raise();
        if (combatData.currentHealth <= 0)
            Died();
    }

    public void UpdateMana(float value) => Update(ref combatData.currentMana, value, Mana);
    public void UpdateStamina(float value) => Update(ref combatData.currentStamina, value, Stamina);

    public void HealHealth(float value)
    {
        if (curState == TGC.UnitState.Death)
            return;
        float before = combatData.currentHealth;
        UpdateHealth(before + value);
        TavroDamageMgr.core?.Show(combatData.currentHealth - before, Head, TavroDamageMgr.DamageType.HP);
    }

    private System.Numerics.Vector3 Head => Object.Position + new System.Numerics.Vector3(0, 1.6f, 0);

    public void HealMana(float value) => UpdateMana(combatData.currentMana + value);
    public void HealStamina(float value) => UpdateStamina(combatData.currentStamina + value);
    public void DecreaseStamina(float value) => UpdateStamina(combatData.currentStamina - value);

    /// <summary>Food heals, mostly.</summary>
    private void ChangeHealth(float amount)
    {
        if (amount >= 0)
            HealHealth(amount);
        else
            TakeDamage(-amount);
    }

    /// <summary>Takes health away; -1 in a record means that it was never set.</summary>
    public void TakeDamage(float value)
    {
        if (isImmortal || curState == TGC.UnitState.Death || IsLocalPlayer && TavroGameData.unlimitedHP)
            return;
        TavroDamageMgr.core?.Show(MathF.Min(value, combatData.currentHealth), Head, TavroDamageMgr.DamageType.Damage);
        UpdateHealth(combatData.currentHealth - value);
    }

    /// <summary>Brings it back to its feet with these parts of its maxima.</summary>
    public void Resurrection(float health, float mana, float stamina, bool showEffect)
    {
        _revival.Stop();
        (_hasDied, Revival) = (false, 0);
        combatData.currentHealth = Math.Max(combatData.currentHealth, 1);
        UpdateHealth(MathF.Max(combatData.currentHealth, combatData.GetAttributeValue(Health) * health));
        UpdateMana(MathF.Max(combatData.currentMana, combatData.GetAttributeValue(Mana) * mana));
        UpdateStamina(MathF.Max(combatData.currentStamina, combatData.GetAttributeValue(Stamina) * stamina));
        ChangeState(TGC.UnitState.Idle);
        if (showEffect)
            TavroVFX.Play("appear", Object.Position, TavroAudioResources.resurrectionCue);
    }

    /// <summary>As it was when the game was left; nobody begins dead.</summary>
    public void LoadVitals(TavroSavePlayer.PlayerSaveData record)
    {
        if (record.currentHealth > 0)
            UpdateHealth(record.currentHealth);
        else if (record.currentHealth == 0)
            Resurrection(SOGameConfig.core.HEAL_HEALTH_ON_AUTORES, SOGameConfig.core.HEAL_MANA_ON_AUTORES, 1, showEffect: false);
        if (record.currentMana >= 0)
            UpdateMana(record.currentMana);
        if (record.currentStamina >= 0)
            UpdateStamina(record.currentStamina);
    }

    /// <summary>Writes them and the place into the record of the player.</summary>
    public void KeepRecord()
    {
        if (Record is not { } record)
            return;
        (record.currentHealth, record.currentMana, record.currentStamina) = ((int)combatData.currentHealth, (int)combatData.currentMana, (int)combatData.currentStamina);
        if (!IsEnabled || TavroGameData.IsIslandGeneratingAndTransitioning())
            return;      // on the way between islands it stands nowhere
        (record.currentPosition, record.currentEulerAngle) = (Object.Position, new(0, Object.Yaw, 0));
    }

    /// <summary>Runs once for each time.</summary>
    private void Died()
    {
        if (_hasDied)
            return;
        _hasDied = true;
        if (IsCarrying)
            DropCarriedItem();
        ChangeState(TGC.UnitState.Death);
        GameLoop.Current.Sound.Play("jingle_death");
        if (player == null)
            return;
        Routine.After(MenuClosesAfter, () => player?.activePlayerMenu?.Deactivate(), this);
        TavroPlayerController.core?.PlayerDied(this);
    }

    /// <summary>Gets up again by itself after a while, unless somebody helps before.</summary>
    public void StartRevival() => _revival.Start(IERevive(), this);

    private IEnumerator<Wait> IERevive()
    {
        var config = SOGameConfig.core;
        for (float passed = 0; passed < config.RESURRECTION_TIME; passed += Clock.Delta)
        {
            Revival = passed / config.RESURRECTION_TIME;
            yield return Wait.Frame;
        }
        Resurrection(config.HEAL_HEALTH_ON_AUTORES, config.HEAL_MANA_ON_AUTORES, config.HEAL_STAMINA_ON_AUTORES, showEffect: true);
    }

    private void Update(ref float vital, float value, TGC.UnitAttributes most)
    {
        float before = vital;
        vital = Math.Clamp(value, 0, combatData.GetAttributeValue(most));
        if (vital != before)
            VitalsChanged.Raise();
    }

    private IEnumerator<Wait> IERegenerate()
    {
        while (true)
        {
            yield return Wait.Seconds(RegenerationDelay);
            if (curState != TGC.UnitState.Death)
            {
                if (MathF.Truncate(combatData.GetAttributeValue(HealthRegeneration) * RegenerationDelay) is > 0 and var health)
                    HealHealth(health);
                HealStamina(combatData.GetAttributeValue(StaminaRegeneration) * RegenerationDelay);
            }
            KeepRecord();
            // Whoever fell out of the world is put back where he can stand.
            if (Object.Position.Y < SOGameConfig.core.deathZone_Y_Position && IsEnabled)
                Teleport(TavroIslandPlayerSpawnPoints.core?.GetTransformPosition(default, player?.PlayerIndex ?? 0) ?? default);
        }
    }
}
