using Tavro.Engine;
using Tavro.Engine.Animation;

namespace Tavro.Game;

/// <summary>Fills a watering can.</summary>
public sealed class TavroInteractableObjectWater : TavroInteractableObject
{
    private const float ScoopTime = 1, FullAfter = 0.4f;

    /// <summary>How one bends down to it.</summary>
    public Clip? interactionClip { get; init; }

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        bool hasRoom = player.character?.equipment is { currentUsedWeaponItemData: { weaponBaseData.id: TGC.WeaponBase.Watering_Can } can } hands
            && hands.currentUsedWeaponSaveData!.curAmmunition < can.ammunition;
        // On a pad the second key uses the hand.
        return hasRoom ? [new("FillWater", Fill) { IsForHand = true }, .. ReadNote(key: 2)] : ReadNote();
    }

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
