/*
 * Records the current island as a check point once the player confirms. Touch opens the question,
 * and its Save answer runs SetCheckPoint. No flag is kept here: the save decides whether Touch is
 * offered.
 */
using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A stone that remembers the island: rings can find the way back to it. It asks once.</summary>
public sealed class TavroInteractableObjectCheckPoint : TavroInteractableObject
{
    private static SOIslandData Island => TavroIslandManager.core!.currentIslandSOData!;

    /// <summary>
    /// Once the island is recorded, only the note is left; until then the note moves to key 1
    /// beside Touch.
    /// </summary>
    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) =>
        Save.Islands.IsCheckPointExist(Island.id) ? ReadNote() : [new("Touch", Ask), .. ReadNote(key: 1)];

    private void Ask(TavroPlayer player)
    {
        var terms = GameLoop.Current.Terms;
        var question = TavroDialogController.core?.AddDialog(
            TavroDialog.DialogType.Confirm,
            $"{terms.Translate("Misc/CurrentLocation")}\n<color=#185880>{terms.Translate($"Island/{Island.id}")}</color>\n\n{terms.Translate("Misc/SaveCheckPoint")}",
            player,
            new("General/Save", SetCheckPoint), TavroDialog.Answer.No());
        // Without a controller or a new dialog the result is null, and no sound plays.
        if (question != null)
            TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    /// <summary>
    /// Neither asks nor checks for an existing record, so each call saves and notifies again.
    /// </summary>
    public void SetCheckPoint()
    {
        Save.Islands.SetCheckPoint(Island);
        TavroVFXResources.Play("sparkle", Object.Position + Vector3.UnitY, TavroAudioResources.getRareItemCue);
        TavroMainController.core?.RequestGlobalNotification(Island.icon, GameLoop.Current.Terms.Translate("Misc/CheckPointSaved"));
    }
}
