using Tavro.Engine;
using Tavro.Engine.Animation;

namespace Tavro.Game;

/// <summary>Fills a watering can.</summary>
public sealed class TavroInteractableObjectWater : TavroInteractableObject
{
    private const float ScoopTime = 1, FullAfter = 0.4f;

    /// <summary>How one bends down to it.</summary>
    public Clip? interactionClip { get; init; }

    /// <summary>Whoever has left his can in the bag hears that he needs it.</summary>
    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        bool isInHand = HasRoom(player.character?.equipment.currentUsedWeaponSaveData);
        if (!isInHand && !Array.Exists(Save.Items.GetInventoryData(player.SaveID)?.inventorySaveData ?? [], HasRoom))
            return ReadNote();
        // On a pad the second key uses the hand.
        return [new("FillWater", Fill) { IsForHand = isInHand, Tool = TGC.WeaponBase.Watering_Can }, .. ReadNote(key: 2)];
    }

    private static bool HasRoom(TavroSavePlayer.InventorySaveData? record) =>
        record is { itemSOData: { weaponBaseData.id: TGC.WeaponBase.Watering_Can } can } && record.curAmmunition < can.ammunition;

    private void Fill(TavroPlayer player)
    {
        var character = player.character!;
        character.LookToTarget(Object.Position);
        if (interactionClip != null)
            character.expressions.DoConversationAnimation(interactionClip, forSeconds: ScoopTime);
        Routine.After(FullAfter, () => Scoop(player, character), this);
    }

    /// <summary>Fills the can, unless its player holds something else by now.</summary>
    private static void Scoop(TavroPlayer player, TavroCharacter character)
    {
        TavroVFXResources.Play("splash", character.Object.Position + character.Object.Forward * 0.6f, "splash");
        if (character.equipment.currentUsedWeaponItemData is not { weaponBaseData.id: TGC.WeaponBase.Watering_Can } can)
            return;
        character.equipment.currentUsedWeaponSaveData!.curAmmunition = can.ammunition;
        Save.Items.ItemsChanged();
        player.TriggerUIQuantityDisplay();
        player.RequestNotification("drop", GameLoop.Current.Terms.Translate("Notification/WaterFilled"));
    }
}
