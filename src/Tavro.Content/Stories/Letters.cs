/*
 * Lists the letters that can reach the players, each with an id, a sender, its text, what is
 * enclosed and a condition for when it may come. Make hands the whole list to Post, which gives
 * back the scene object. The conditions come from four small helpers that return functions, so
 * they are asked while the game runs and not when the list is built. Day, After and Friend also
 * ask HasPost, which holds letters back during one stretch of the story; Inland asks instead
 * whether the story is over.
 */
using Tavro.Engine;
using static Tavro.Content.Stories.Cast;

namespace Tavro.Content.Stories;

/// <summary>Everything that Bertram brings. While everything is gone there is no post: it waits.</summary>
internal static class Letters
{
    /// <summary>
    /// The id has to be unique and may be used elsewhere as well: the loud letter from Magda asks
    /// whether "mail_heart_magda" has happened, so renaming that letter means changing the name in
    /// both places. Her two letters share one friendship. The quiet one can come only before
    /// EverythingIsBack, the loud one only after it and only if the first has not happened.
    /// Plaster's letter about fainting counts faints instead of days, so it writes out its
    /// condition and has to ask HasPost itself.
    /// </summary>
    public static SceneObject Make() => Post.Make("letters",
    [
        new("mail_welcome", Wren, "Welcome! I've brought this myself, to be sure that it gets here.", "Please sign, date and return it. I'm behind the hedge.") { Holds = [("bread", 2)], When = Day(2) },
        new("mail_bill", Tolliver, "Storage, two nights, dry: nothing.", "Your change is enclosed.") { Holds = [("pawCoin", 30)], When = Day(3) },
        new("mail_plaster", Plaster, "You are not dead. I checked twice, the second time for me.", "Take these. I've wrapped them, so nobody has to look.")
            { Holds = [("potionRed", 2)], When = static () => HasPost && Now.Faints >= 1 },
        new("mail_tilly", Tilly, "You're promoted! Tell nobody, bring cake.", "Moss has licked one of these. We don't know which.") { Holds = [("macaron", 2)], When = After("visitRiveroFortress", 1) },
        new("mail_fenwick", "A Friend", "Congratulations on your hat. I didn't see you in it!", "This letter is not from Fenwick, my friend.") { Holds = [("raffleTicket", 1)], When = After("suspiciousDeal_1", 1) },
        new("mail_nana", Nana, "Your CABBAGES are adequate.", "Don't frame this.") { Holds = [("tomatoSeed", 6)], When = After("farmingTrial", 1) },
        new("mail_bride", "A Bride", "I've found the cake spoon. It was in my coat, after eleven years.",
            "I had a slice by myself. Then a man asked whether the other half was taken.") { Holds = [("honeyPudding", 1)], When = After("defeatBoss_1", 2) },
        new("mail_attendant", "The Cloakroom", "We are open. We have always been open.", "Should you wish to stay away, we quite understand, and shall be open.") { Holds = [("claimStub", 5)], When = After("defeatBoss_2", 2) },

        // ---- from people whom nobody here knows, once the lamp is lit for good
        new("mail_lefty", "(a woolly thumbprint)", "(A drawing: two mittens. A third shape between them, with your hair.)") { Holds = [("accScarf", 1)], When = Inland(1) },
        new("mail_umbrella", "No. 2,206", "My umbrella came home, and let itself in.", "It hasn't rained since, and we go out every day.") { Holds = [("umbrellaRib", 2)], When = Inland(2) },
        new("mail_hunts", Tilly, "STRAYS WANTED! It's all on the board in Pawport. I printed it with a potato.", "Two in advance for you, and two for the potato.")
            { Holds = [("claimStub", 2)], When = Inland(2) },
        new("mail_kevin", "A Man in a Coat", "There was a macaron in my pocket. He looked like a Kevin, so I haven't eaten him.", "It's a very warm coat.") { Holds = [("macaron", 1)], When = Inland(3) },
        new("mail_ida", "Ida", "He couldn't write it, because the bird reads everything. So he came and said it.", "Please thank the bird.") { Holds = [("raffleTicket", 1)], When = Inland(5) },
        new("mail_groom", "A Caterer", "I'm looking for a groom. He was here a minute ago.") { Holds = [("bread", 1)], When = Inland(7) },

        // ---- from those who like the players best
        new("mail_heart_wren", Wren, "Application for friendship. I've filled in both halves, to save time.", "Approved.") { Holds = [("button", 5)], When = Friend(Wren) },
        new("mail_heart_tolliver", Tolliver, "It was cold last night, so I've made soup.", "It wasn't cold. I wanted to make soup.") { Holds = [("carrotSoup", 2)], When = Friend(Tolliver) },
        new("mail_heart_dulcie", Dulcie, "My grandmother's recipe for The Bun, dear. It says: \"Flour.\"", "The rest is tooth marks.") { Holds = [("hamperDulcie", 1)], When = Friend(Dulcie) },
        new("mail_heart_bertram", Bertram, "I am writing this to myself, at your address.", "Kindly leave it lying open where I can see it.") { Holds = [("coconut", 2)], When = Friend(Bertram) },
        new("mail_heart_nana", Nana, "I've named a TURNIP after you. It came first.", "There was only the one.") { Holds = [("pumpkinSeed", 2)], When = Friend(Nana) },
        new("mail_heart_magda", Magda, "(i've found out that i can write as loudly as i like.)", "HELLO!") { Holds = [("ironBar", 1)], When = Friend(Magda, static () => !Now.Since(Milestone.EverythingIsBack)) },
        // Since she has her voice back she enjoys being quiet. It is one letter all the same.
        new("mail_heart_magda_loud", Magda, "(this is me being quiet on purpose.)", "(it's lovely.)")
            { Holds = [("ironBar", 1)], When = Friend(Magda, static () => Now.Since(Milestone.EverythingIsBack) && !Now.HasHappened("mail_heart_magda")) },
        new("mail_heart_quill", Quill, "Dear... it'll come to me.", "Yours... no, that's gone as well. But I meant all of it.") { Holds = [("loosePage", 3)], When = Friend(Quill) },
        new("mail_heart_plaster", Plaster, "I wrote this in red ink, and I didn't have to sit down.", "I had to lie down. But I got up again!") { Holds = [("potionGold", 1)], When = Friend(Plaster) },
        new("mail_heart_barge", Barge, "I put this in a bottle and threw it in the sea.", "It came straight back, so I walked over.") { Holds = [("coconutPunch", 1)], When = Friend(Barge) },
        new("mail_heart_fenwick", Fenwick, "My friend, I have worked out what I owe you, to the penny.", "I've sent it before I could think about it.") { Holds = [("pawCoin", 100)], When = Friend(Fenwick) },
        new("mail_heart_tilly", Tilly, "Here are the buttons for your promotion! They've been found!", "If you can't find me, I've been captured. It's bath night.") { Holds = [("button", 3)], When = Friend(Tilly) },
        new("mail_heart_moss", Moss, "Dear.") { Holds = [("mossTuft", 3)], When = Friend(Moss) },
        new("mail_heart_attendant", "The Cloakroom", "We regret to inform you that we have nothing to regret.", "It has been that kind of winter.") { Holds = [("claimStub", 5)], When = Friend(Attendant) },
        new("mail_heart_goose", "(one wet footprint)", "(The footprint is signed.)") { Holds = [("teaspoon", 1)], When = Friend(Goose) },
    ]);

    /// <summary>
    /// True until everything is gone, false from then on, and true again once everything is back. A
    /// letter whose day falls into the gap isn't lost, because the helpers ask for "at least" so
    /// many days or hearts and so still hold when the post returns.
    /// </summary>
    private static bool HasPost => !Now.Since(Milestone.EverythingIsGone) || Now.Since(Milestone.EverythingIsBack);

    /// <summary>
    /// Counts from the start of the game, not from an event. Day(2) is false on day 1 and true from
    /// day 2 on, not on that day alone.
    /// </summary>
    private static Func<bool> Day(int day) => () => HasPost && Now.Day >= day;

    /// <summary>So many days after an errand was done.</summary>
    private static Func<bool> After([Asks("objective")] string quest, int days) => () => HasPost && Now.DaysSince(quest) >= days;

    /// <summary>
    /// Needs no HasPost, since it waits for StoryIsOver. Days are counted from theOtherMitten, and
    /// the numbers in the list spread these letters out: one after a day, two after two days, then
    /// one each after three, five and seven.
    /// </summary>
    private static Func<bool> Inland(int days) => () => Now.Is(Milestone.StoryIsOver) && Now.DaysSince("theOtherMitten") >= days;

    /// <summary>
    /// The extra condition may be left out. Invoke on null then gives null, and null != false is
    /// true, so friendship and post alone decide. Written as == true, it would hold back every
    /// letter that passes only a name. Where a condition is given, as in Magda's two letters, it is
    /// asked last, and only if there is post and the hearts suffice.
    /// </summary>
    private static Func<bool> Friend(string who, Func<bool>? isSo = null) =>
        () => HasPost && Now.Hearts(who) >= HeartScenes.BestFriends && isSo?.Invoke() != false;
}
