/*
 * Holds the names of shared sound cues as string constants and plays a cue by its name. A caller
 * hands one of them, or any other string, to Play, which passes it on to the sound of the current
 * game loop. The class keeps no state of its own, so no call has to come before another.
 */
using Tavro.Engine;
using Tavro.Engine.Audio;

namespace Tavro.Game;

/// <summary>The cues that are played from many places.</summary>
public static class TavroAudioResources
{
    /// <summary>
    /// The value, not the constant's name, is what reaches the sound: hitCue plays "hit". Keep odd
    /// spellings such as "farm_poringWaterEmpty" unless the cue is renamed with them.
    /// </summary>
    [Names<Cue>]
    public const string
        ui_selectCue = "ui_select", ui_changeTabCue = "ui_changeTab", ui_cancelCue = "ui_cancel",
        ui_hoverItemCue = "ui_hoverItem", ui_invalidCue = "ui_invalid",
        ui_finalSelectionCue = "ui_finalSelection", ui_openMenuCue = "ui_openMenu", ui_pickInventoryItemCue = "ui_pickInventoryItem",
        ui_dropInventoryItemCue = "ui_dropInventoryItem", ui_openActionShortcutCue = "ui_openActionShortcut",
        ui_useEquipmentCue = "ui_useEquipment", ui_newMailCue = "ui_newMail",
        cue_default_pickup = "default_pickup", cue_default_goesToPocket = "default_goesToPocket",
        cue_default_dodge = "default_dodge", cue_change_autoTarget = "change_autoTarget",
        hitCue = "hit", criticalDamageCue = "criticalDamage", skillCastCue = "skillCast", resurrectionCue = "resurrection",
        spawnPlayerCue = "spawnPlayer", spawnMonsterCue = "spawnMonster", spawnBossCue = "spawnBoss",
        farm_hoeGroundCue = "farm_hoeGround", farm_plantSeedCue = "farm_plantSeed",
        farm_harvestCue = "farm_harvest", farm_pouringWaterCue = "farm_pouringWater",
        farm_poringWaterEmptyCue = "farm_poringWaterEmpty", farm_plantWateredCue = "farm_plantWatered", hammer_Cue = "hammer", shovel_Cue = "shovel",
        buildingDropCue = "buildingDrop", buildingDestroyCue = "buildingDestroy", eat_Cue = "eat", drink_Cue = "drink",
        openChestCue = "openChest", closeChestCue = "closeChest", chestVFXCue = "chestVFX", getRareItemCue = "getRareItem", getPawCoinCue = "getPawCoin",
        openDoorCue = "openDoor", closeDoorCue = "closeDoor", interactableObject_spikeCue = "interactableObject_spike",
        interactableObject_switchCue = "interactableObject_switch", interactableObject_groundFrictionCue = "interactableObject_groundFriction";

    /// <summary>An empty name is silence.</summary>
    public static void Play(string cue)
    {
        // An empty name returns before GameLoop.Current is read, so callers need no test of their
        // own; null is not silence and throws here at Length.
        if (cue.Length > 0)
            GameLoop.Current.Sound.Play(cue);
    }
}
