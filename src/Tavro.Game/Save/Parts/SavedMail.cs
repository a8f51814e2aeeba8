using Tavro.Engine;
using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Game;

/// <summary>The letters in the mailbox.</summary>
public sealed class SavedMail
{
    public List<MailSaveData> allMailSaveData = [];

    /// <summary>A letter that is there already stays as it is.</summary>
    public MailSaveData AddMailItem(string mailID, string _data, string _parameters, string _senderId, TGC.MailType mailType, int day)
    {
        if (GetMailSaveData(mailID) is { } known)
            return known;
        var mail = new MailSaveData
        {
            id = mailID,
            data = _data,
            parameters = _parameters,
            senderId = _senderId,
            mailType = mailType,
            encryptedDate = TavroMath.GetEncodedCurrentTime(),
            inGameDay = day,
        };
        allMailSaveData.Add(mail);
        return mail;
    }

    public void AddMailItemData(string mailID, SOItemData itemData, int quantity)
    {
        if (GetMailSaveData(mailID) is { } mail)
            mail.items.Add(new() { item = itemData, quantity = quantity });
        else
            Log.Error($"Add Mail Item Data Failed! Invalid Mail ID: {mailID}");
    }

    public MailSaveData? GetMailSaveData(string mailID) => allMailSaveData.Find(mail => mail.id == mailID);

    public void RemoveMailItem(string mailID)
    {
        if (allMailSaveData.FindLast(mail => mail.id == mailID) is { } last)
            allMailSaveData.Remove(last);
    }

    /// <summary>Marks a letter as emptied. The mailbox hands out what it holds.</summary>
    public MailSaveData? ClaimMailItem(string mailID)
    {
        var last = allMailSaveData.FindLast(mail => mail.id == mailID);
        if (last != null)
            last.isItemClaimed = true;
        return last;
    }

    /// <summary>Something has not been seen yet, or has not been taken out.</summary>
    public bool HasNews => allMailSaveData.Exists(static mail => !mail.isItemClaimed);

    /// <summary>Somebody has looked into the box. What only tells something has done so; what holds something waits on.</summary>
    public void LookThrough()
    {
        foreach (var mail in allMailSaveData)
            mail.isItemClaimed |= mail.items.Count == 0;
    }

    public bool IsMailHasItemAndNotClaimed(string mailID) => GetMailSaveData(mailID) is { HasGifts: true };
}
