/*
 * Lets a character eat or drink one item from its player's bag. Starting the action only puts the
 * item in hand; the effects wait for the deed callback, which first has to take one piece from the
 * inventory. Without a player, or if that fails, nothing is heard or applied.
 */
using static Tavro.Game.TGC.UnitAttributes;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Eating and drinking.</summary>
public partial class TavroCharacter
{
    private const float EnjoysFor = 1.5f;

    /// <summary>What it has in its hand while it eats or drinks.</summary>
    public SOItemData? currentUsedItemData { get; private set; }

    /// <summary>Takes a bite; the clip says when it is swallowed, and only then is it gone.</summary>
    public bool OnEating(TavroSavePlayer.InventorySaveData record) =>
        record.itemSOData is { } item && Begin(item.isLiquid ? Drink : Eat, deed: () => UseCurrentItemData(item, record), began: () => currentUsedItemData = item);

    private void UseCurrentItemData(SOItemData item, TavroSavePlayer.InventorySaveData record)
    {
        if (!item.isLiquid)      // a cup stays in the hand
        {
            // Emptied before the outfit is rebuilt, since during Eat the outfit shows whatever
            // this still holds.
            currentUsedItemData = null;
            characterSkin.ShowOutfit();
        }
        // Somebody may have taken it out of the bag meanwhile.
        if (player == null || TavroUserData.GetSelectedPlayerData()!.Items.UseItemData(player.SaveID, item, 1, record.id) != 1)
            return;
        TavroAudioResources.Play(item.isLiquid ? TavroAudioResources.drink_Cue : TavroAudioResources.eat_Cue);
        player.UseItemNotification(item);
        // Other kinds are used up with sound and notice, but change no attributes.
        if (item.subCategory is not (TGC.ItemSubCategory.Food or TGC.ItemSubCategory.Potion))
            return;
        // Compared after all effects together: +20 and then -5 still earns a smile, and so does
        // unchanged health.
        float before = combatData.currentHealth;
        foreach (var effect in item.itemEffect)
            ApplyItemEffect(effect);
        if (combatData.currentHealth >= before)
            expressions.Feel(TGC.UnitExpression.Smile, EnjoysFor);
        TavroVFXResources.Show(item.useItemVfx, Object.Position);
        TavroCombatMgr.InflictStatusEffect(this, this, item.statusEffectData, item.statusEffectPercentage);
    }

    private void ApplyItemEffect(TavroAttributesBonusData effect)
    {
        // With a value of 10, Percentage of an attribute at 200 gives 20; PercentageFrom measures
        // fromAttribute instead, yet the result still goes to attribute.
        float amount = effect.addType switch
        {
            TGC.AdditionalType.Flat => effect.value,
            TGC.AdditionalType.Percentage => combatData.GetAttributeValue(effect.attribute) * effect.value / 100,
            TGC.AdditionalType.PercentageFrom => combatData.GetAttributeValue(effect.fromAttribute) * effect.value / 100,
        };
        switch (effect.attribute)
        {
            case Health when amount > 0: HealHealth(amount); break;
            // Zero or less lands here, negated: -15 becomes a loss of 15.
            case Health: DecreaseHealth(-amount); break;
            case Mana: HealMana(amount); break;
            case Stamina: HealStamina(amount, displayValue: amount > 0); break;
        }
    }
}
