using static Tavro.Game.TGC.UnitAttributes;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Eating and drinking, and what it does to a unit.</summary>
public sealed class TavroCharacterEating : TavroBehaviour
{
    private const float EnjoysFor = 1.5f;

    private TavroCharacter _character = null!;

    /// <summary>What it has in its hand while it eats or drinks.</summary>
    public SOItemData? currentUsedItemData { get; private set; }

    protected override void OnWake() => _character = Get<TavroCharacter>();

    /// <summary>Takes a bite; the clip says when it is swallowed, and only then is it gone.</summary>
    public bool OnEating(TavroSavePlayer.InventorySaveData record) =>
        record.itemSOData is { } item
        && _character.Begin(item.isLiquid ? Drink : Eat, deed: () => UseCurrentItemData(item, record), began: () => currentUsedItemData = item);

    /// <summary>All that it would give is there already, and this first of all; null: it does something, good or bad.</summary>
    public TGC.UnitAttributes? WhatIsFull(SOItemData item) =>
        item.statusEffectData == null && Array.TrueForAll(item.itemEffect, effect => effect.value > 0 && _character.IsFull(effect.attribute))
            ? item.itemEffect[0].attribute
            : null;

    private void UseCurrentItemData(SOItemData item, TavroSavePlayer.InventorySaveData record)
    {
        if (!item.isLiquid)      // a cup stays in the hand
        {
            currentUsedItemData = null;
            _character.characterSkin.ShowOutfit();
        }
        // Somebody may have taken it out of the bag meanwhile.
        if (_character.player is not { } player || TavroUserData.GetSelectedPlayerData()!.Items.UseItemData(player.SaveID, item, 1, record.id) != 1)
            return;
        TavroAudioResources.Play(item.isLiquid ? TavroAudioResources.drink_Cue : TavroAudioResources.eat_Cue);
        player.UseItemNotification(item);
        float before = _character.combatData.currentHealth;
        foreach (var effect in item.itemEffect)
            ApplyItemEffect(effect);
        if (_character.combatData.currentHealth >= before)
            _character.expressions.Feel(TGC.UnitExpression.Smile, EnjoysFor);
        TavroVFXResources.Show(item.useItemVfx, Object.Position);
        TavroCombatMgr.InflictStatusEffect(_character, _character, item.statusEffectData, item.statusEffectPercentage);
    }

    private void ApplyItemEffect(TavroAttributesBonusData effect)
    {
        float amount = effect.addType switch
        {
            TGC.AdditionalType.Flat => effect.value,
            TGC.AdditionalType.Percentage => _character.combatData.GetAttributeValue(effect.attribute) * effect.value / 100,
            TGC.AdditionalType.PercentageFrom => _character.combatData.GetAttributeValue(effect.fromAttribute) * effect.value / 100,
        };
        switch (effect.attribute)
        {
            case Health when amount > 0: _character.HealHealth(amount); break;
            case Health: _character.DecreaseHealth(-amount); break;
            case Mana: _character.HealMana(amount); break;
            case Stamina: _character.HealStamina(amount, displayValue: amount > 0); break;
        }
    }
}
