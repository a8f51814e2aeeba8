/*
 * Turns a saved mail into a list row by working out its picture, sender and day. These helpers are
 * static because they run as arguments of the base constructor, before the row exists, and the
 * mail panel uses them again for the stamp and the signature.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A letter in the pile: who has written it, and when it came. What is still in it sparkles.</summary>
public sealed class TavroMailItem(TavroSavePlayer.MailSaveData mail)
    : ListRow(PictureOf(mail), NameOf(mail), DayOf(mail), mail.HasGifts ? new IconView("spark", 32) : null)
{
    private static Terms Terms => GameLoop.Current.Terms;

    /// <summary>
    /// Null for every mail that is not of the add-on type, which sends PictureOf and NameOf on to
    /// the sender.
    /// </summary>
    private static SOGameDLCData? AddOnOf(TavroSavePlayer.MailSaveData mail) =>
        mail.mailType == TGC.MailType.DLC ? SOGameDatabase.core.GetGameDLCData(mail.id) : null;

    /// <summary>
    /// Tries the add-on's icon, then the unit that sent it, then the general sign for new mail.
    /// </summary>
    public static string PictureOf(TavroSavePlayer.MailSaveData mail) =>
        AddOnOf(mail)?.icon ?? SOGameDatabase.core.GetUnitData(mail.senderId)?.id ?? TavroGameplayResources.notif_newMailSprite;

    public static string DayOf(TavroSavePlayer.MailSaveData mail) => CalendarText.Day(mail.inGameDay);

    /// <summary>An add-on comes under its own name.</summary>
    public static string NameOf(TavroSavePlayer.MailSaveData mail) =>
        AddOnOf(mail) is not { } addOn ? StoryMail.GetSender(mail) : $"<color=#FF7FF4FF>[{Terms.Translate("General/DLC")}]</color> " + addOn.dlcType switch
        {
            TGC.GameDLCType.Item or TGC.GameDLCType.Package => Terms.Translate("Items/" + addOn.id),
            TGC.GameDLCType.Skin => $"{Terms.Translate("PlayerSkins/" + addOn.id)} {Terms.Translate("General/Skin")}",
            TGC.GameDLCType.Deluxe => Terms.Translate("General/Deluxe"),
        };
}
