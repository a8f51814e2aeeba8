using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Letters wait in it, the same ones in every box. One player reads at a time.</summary>
public sealed class TavroInteractableObjectMail : TavroInteractableObject
{
    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    public static bool HasMail => Save.allMailSaveData.Count > 0;

    protected override bool HasIndicator => true;
    public override string IndicatorIcon => HasMail ? TavroGameplayResources.notif_newMailSprite : "";

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) => HasMail && interactedPlayer == null ? [new("Open", Open), .. ReadNote(key: 1)] : ReadNote();

    private void Open(TavroPlayer player)
    {
        if (!Occupy(player))
            return;
        player.character?.LookToTarget(Object.Position);
        FreeAfter(Show(player));
    }

    private TavroMenuPages Show(TavroPlayer player) => player.SetActivePlayerMenu<TavroMenuPages>(menu => menu.Show("Menu/Mail", MakePage(player)));

    /// <summary>The newest letter lies on top.</summary>
    private TavroPanelMail MakePage(TavroPlayer player)
    {
        var terms = GameLoop.Current.Terms;
        var mails = Enumerable.Reverse(Save.allMailSaveData).ToList();
        Letter[] letters = [.. mails.Select((mail, i) => new Letter(SOGameDatabase.core.GetUnitData(mail.senderId)?.id ?? TavroGameplayResources.notif_newMailSprite,
            terms.Translate(SOGameDatabase.core.GetUnitData(mail.senderId)?.NameTerm ?? mail.senderId), $"{terms.Translate("General/Day")} {mail.inGameDay}",
            string.Join('\n', mail.data.Split(' ').Select(terms.Translate)), IsNew: i == 0, [.. mail.items.Where(static gift => gift.item != null).Select(static gift => (gift.item!.icon, gift.quantity))]))];
        return new(letters, letter => Ask(player, mails[Array.IndexOf(letters, letter)]));
    }

    private void Ask(TavroPlayer player, TavroSavePlayer.MailSaveData mail)
    {
        if (mail is { isItemClaimed: false, items.Count: > 0 })
            TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, "Notification/ClaimItems", player, new("General/Claim", () => Claim(player, mail)), new("General/Cancel"));
    }

    /// <summary>Gives what is in a letter, and the letter is gone. Without room for all of it, it stays.</summary>
    public void Claim(TavroPlayer player, TavroSavePlayer.MailSaveData mail)
    {
        if (mail.isItemClaimed || mail.items.Count == 0 || !Save.CheckIfInventoryHasSpaceAndShowNotification(player.SaveID, mail.items.Count(static gift => gift.item?.itemType == TGC.ItemType.Default), showNotification: true))
            return;
        foreach (var gift in mail.items)
            if (gift.item != null)
                TavroMainController.core?.AddItem(player, gift.item, gift.quantity);
        Save.ClaimMailItem(mail.id);
        Save.RemoveMailItem(mail.id);
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        if (HasMail)
            FreeAfter(Show(player));
        else
            player.activePlayerMenu?.Deactivate();
    }
}
