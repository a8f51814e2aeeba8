using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Letters in the words of the story. A save keeps only which texts they are, and so they can be read in any language.</summary>
public static class StoryMail
{
    private const char Between = ' ';

    public static void Send(TavroSavePlayer save, string id, string from, params IEnumerable<string> lines)
    {
        var terms = GameLoop.Current.Terms;
        save.Mail.AddMailItem(
            id, string.Join(Between, lines.Select(line => terms.TermOf(line) ?? "").Where(term => term.Length > 0)), "",
            terms.TermOf(from) ?? from, TGC.MailType.Message, save.currentDay);
    }

    /// <summary>What stands in it, a line for each breath.</summary>
    public static string GetText(TavroSavePlayer.MailSaveData mail) => string.Join('\n', mail.data.Split(Between).Select(GameLoop.Current.Terms.Translate));

    /// <summary>Who has signed it: a person, or whatever is written there.</summary>
    public static string GetSender(TavroSavePlayer.MailSaveData mail) =>
        SOGameDatabase.core.GetUnitData(mail.senderId) is { } unit
            ? GameLoop.Current.Terms.Translate(unit.NameTerm)
            : GameLoop.Current.Terms.Translate(mail.senderId);
}
