using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Letters wait in it, the same ones in every box. One player reads at a time.</summary>
public sealed class TavroInteractableObjectMail : TavroInteractableObject
{
    public static bool HasMail => Save.Mail.allMailSaveData.Count > 0;

    public override bool HasIndicator => true;

    /// <summary>Notes of thanks stay in the box: a sign for all of them would hang there for good.</summary>
    public override string IndicatorIcon => Save.Mail.HasNews ? TavroGameplayResources.notif_newMailSprite : "";

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) =>
        HasMail ? [new("Open", Open) { TakenBy = interactedPlayer }, .. ReadNote(key: 1)] : ReadNote();

    private void Open(TavroPlayer player)
    {
        if (!Occupy(player))
            return;
        Save.Mail.LookThrough();
        player.character?.LookToTarget(Object.Position);
        GameLoop.Current.Sound.Play(TavroAudioResources.ui_newMailCue, Object.Position);
        OpenAlone(player, TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_mail);
    }

    /// <summary>
    /// Gives what is in a letter, and the letter is gone. False when there is no room for all of it, or a scene has the players: then it stays as it is.
    /// </summary>
    public bool Claim(TavroPlayer player, TavroSavePlayer.MailSaveData mail)
    {
        if (TavroGameData.IsEventPlaying() || !Save.Mail.IsMailHasItemAndNotClaimed(mail.id)
            || !Save.Items.CheckIfInventoryHasSpaceAndShowNotification(
                player.SaveID, mail.items.Count(static gift => gift.item?.itemType == TGC.ItemType.Default), showNotification: true))
            return false;
        foreach (var gift in mail.items)
            if (gift.item is { } item)
                foreach (var owner in TavroMainController.Owners(player, item))
                    TavroMainController.core?.AddItem(owner, item, gift.quantity, additionalIcon: owner.portrait, forceGlobalNotification: true);
        mail.items.RemoveAll(static gift => gift.item != null);
        if (mail.items.Count > 0)
            return true;      // the rest waits for a build that knows it
        Save.Mail.ClaimMailItem(mail.id);
        Save.Mail.RemoveMailItem(mail.id);
        return true;
    }
}
