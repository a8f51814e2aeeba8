/*
 * Chooses the text that a sign or thing shows at the present point of the story. Find takes the
 * name of a thing and returns the lines of its first row whose condition holds, or null. Two names
 * are special: the notice board is put together from news and old notices, and the museum shelf
 * gets a further page for each thing given to it. Conditions are asked anew at each call and
 * nothing is remembered, so a text changes as soon as the story does. The tables hold untranslated
 * lines, which Texts lists as they are and Join translates when they are read.
 */
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Stories;

/// <summary>
/// What stands on signs and things for as long as the story wants it there: a hint for whoever is lost, or news. Everything else is always written there.
/// </summary>
internal static class Writing
{
    /// <summary>
    /// Find returns the lines of one row only and adds no heading. So rows that stand in for the
    /// usual text of a sign repeat its name as their first line, while the short hints do without.
    /// </summary>
    private const string Reach = "TEASPOON REACH", Village = "PAWPORT. Everything here was lost once.";

    /// <summary>Of several for a thing the first whose moment it is counts.</summary>
    private static readonly (string Thing, Func<bool> IsNow, string[] Lines)[] _all =
    [
        // ---- where to go next
        ("sign_reach", static () => Now.IsAt("Prologue2", Switch_A) && !Now.HasSkippedPrologue && !Now.Since(Switch_A), ["WEST: The Thumb. EAST: goose."]),
        ("sign_village", static () => Now.IsAt("Prologue3", Switch_B) && !Now.Since(Switch_A), ["SOUTH: one farm, dry."]),
        ("sign_thumb", static () => Now.Is(Switch_E), ["NORTH: honey. Please pay at the B."]),
        ("sign_thumb", static () => Now.Is(Milestone.LampIsKnown), ["WEST: the bowl. CLOSED FOR A WEDDING."]),
        ("sign_thumb", static () => Now.Is(Switch_N), ["EAST: somebody who worries about you."]),
        ("sign_village", static () => Now.Is(Milestone.WickIsShown), ["SOUTH: your bed."]),
        ("sign_peak", static () => Now.Is(Milestone.TicketIsWanted), ["LOST YOUR TICKET? Go south, to an office with a letter missing."]),
        ("sign_village", static () => Now.Is(Milestone.TicketIsFound), ["NORTH: the mountain. It has put the kettle on."]),
        ("sign_peak", static () => Now.Is(Milestone.LampIsLit), ["HOME: all directions."]),
        ("sign_village", static () => Now.Is(Milestone.LampIsLit) && Chapter4Town.HasFeasted, ["SOUTH: your bed. Somebody is sitting in front of it."]),
        ("sign_farm", static () => Now.Is(Milestone.StoryIsOver) && !Now.HasHappened("Office"), ["YOU ARE HERE."]),

        // ---- what has become of things
        ("bridge_sign", static () => Now.Since(Milestone.BridgeIsLost) && !Chapter2.IsBuilt, ["BRIDGE: BACK SOON? (no, sorry.)"]),
        ("bridge_sign", static () => Now.IsQuest("suspiciousDeal_2", TGC.ObjectiveState.Done), ["This bridge belongs to $NAME.", "(please knock.)"]),
        ("bridge_sign", static () => Now.Since(Milestone.BridgeIsLost), ["North: through the doors. Wipe your feet on both sides."]),
        ("sign_reach", static () => Chapter2.IsBuilt, [Reach, "North: through the doors. Wipe your feet on both sides."]),
        ("sign_reach", static () => Now.Since(Milestone.BridgeIsLost), [Reach, "West: The Thumb. South: Pawport.", "North: when it's back."]),
        ("sign_village", static () => Now.Since(Milestone.StoryIsOver) && Stage.Two(), [Village, "Population: 14."]),
        ("sign_village", static () => Now.Since(Milestone.StoryIsOver), [Village, "Population: 13."]),
        ("sign_peak", static () => Now.Since(Switch_Z), ["HATSTAND PEAK. OPEN.", "(It has been underlined, then underlined again.)"]),
        ("cloak_counter", static () => Now.Is(Milestone.BoulderIsGone), ["Please knock first. The sign is at the foot of the mountain."]),
        ("cloak_counter", static () => Now.Since(Milestone.TicketIsWanted), ["Polished every morning since before your grandmother. There's a fingerprint on the bell, behind glass."]),
        ("fort", static () => Now.IsQuest("visitRiveroFortress", TGC.ObjectiveState.Done), ["RIVERO FORT. The password is secret!", "If you've forgotten it, ask Moss. If you're Moss, well done."]),
        ("cellar_hatch", static () => Now.Since(Switch_V), ["STAFF ONLY. The staff won't go, so please do."]),
        ("toy_train", static () => TownErrands.HasArrived, ["A toy railway. The train has arrived somewhere."]),
        ("the_bun", static () => Now.Since(Switch_Z1), ["The Bun, buttered. It still hasn't moved, but it's thinking about it."]),
        ("the_bun", static () => Now.Since(Switch_P1), ["The Bun. It is where it was, with a bit of red fluff on it, at hugging height."]),
        ("trunk", static () => Now.Since(Milestone.MittenIsFound), ["An empty trunk. It has stopped looking like luggage."]),
        ("umbrellas", static () => Now.Since(Milestone.LampIsLit), ["One small umbrella. It overslept."]),
        ("sock_nest", static () => Now.Since(Switch_E1), ["611 odd socks. The soft end is still a little warm."]),
        ("relic_pillar_1", static () => Now.Since(Switch_N), ["An empty pillar. There is still some icing on it."]),
        ("relic_pillar_2", static () => Now.Since(Switch_F1), ["A pillar with one sock left on it, in case it gets cold."]),
        ("relic_pillar_2", static () => !Now.Since(Switch_E1), ["An empty pillar by the sea. Somebody dusts it."]),
        ("relic_pillar_3", static () => Now.Since(Switch_B1), ["An empty pillar, and one red thread, tied in a bow."]),
        ("lamp", static () => Chapter4.IsLampLit, ["It goes round, and comes back. That's all it has ever promised."]),
        ("gate_jelly", static () => Now.Is(Milestone.LampIsKnown) && Now.IsStep("findRelic_1", Switch_B), ["Still private."]),
        ("museum_shelf", static () => Now.Since(Milestone.MittenIsFound), ["MITTENS, A PAIR", "Out together. Don't wait up."]),
        ("museum_shelf", static () => UnclaimedShelf.Count > 0, ["MITTEN, SINGULAR", "See item 4,113."]),
        ("hoard", static () => Now.Since(Milestone.EverythingIsBack), ["A lot of room, dusted. On rainy days somebody leaves a ball here."]),
    ];

    /// <summary>
    /// Has to stand below _all: static fields are set from top to bottom, and above it the table
    /// would still be null. The lookup keeps the order of the rows for each thing, and that order
    /// decides. The sign at the bridge shows it: the first row holds while the bridge is lost and
    /// not built, the second once the deal is done, so the third, which asks only for the loss, is
    /// reached when the bridge is built and the deal is not done. A wide condition placed above a
    /// narrow one would hide it.
    /// </summary>
    private static readonly ILookup<string, (string Thing, Func<bool> IsNow, string[] Lines)> _byThing = _all.ToLookup(static row => row.Thing);

    /// <summary>What people have lost and found, and until when or from when it hangs there.</summary>
    private static readonly (Func<bool> IsNow, string[] Lines)[] _notices =
    [
        (static () => !Now.Since(Milestone.EverythingIsGone), ["LOST: the letter N. Last seen on the office sign.", "Reward: the letter M."]),
        (Always, ["FOUND: spring, on The Thumb. Summer and winter have been handed in as well.", "We've kept autumn, it was already here."]),
        (static () => !Now.Since(Milestone.EverythingIsGone), ["LOST: my way. If found, please don't follow it."]),
        (Always, ["FOR SALE: door handle, brass. Buyer must bring door."]),
        (Always, ["FOUND: one left glove, waving."]),
        (static () => !Now.Since(Milestone.EverythingIsGone), ["LOST: my reading glasses. If you've found them, write to me in very big letters."]),
        (Always, ["CHOIR on Wednesday. We've lost the tune, so bring any."]),
    ];

    /// <summary>News: they come first.</summary>
    private static readonly (Func<bool> IsNow, string[] Lines)[] _news =
    [
        (static () => !Now.Since(Switch_C), ["LOST: one mailbag. Do not read this notice aloud, it is private."]),
        (static () => Now.Since(Switch_I) && !Now.Since(Milestone.WickIsShown), ["FOUND: curtains, half."]),
        (static () => Now.Is(Milestone.BridgeIsLost), ["BRIDGE COMMITTEE meets on Thursday. LOST: Thursday."]),
        (static () => Now.Since(Milestone.BridgeIsLost) && !Now.Since(Milestone.BridgeIsCrossed), ["LOST: one bridge. If you're standing on it, please say so."]),
        (static () => Now.Since(Milestone.BridgeIsLost) && !Now.IsQuest("packageMsApple", TGC.ObjectiveState.Done), ["NANA PIPPIN IS BEING NICE. Stay indoors."]),
        (static () => Now.Since(Milestone.ShoesAreLost) && !Now.Since(Milestone.EverythingIsGone), ["LOST: all left shoes. If you've found one, please hop by."]),
        (static () => Now.Since(Milestone.ShoesAreLost) && !Now.Since(Milestone.EverythingIsGone), ["WANTED: the smell of bread. It answers to \"mmm\"."]),
        (static () => Now.Since(Milestone.StoryIsOver), ["FOUND: everything.", "Please come and get it, we can't close the door."]),
        (static () => Now.Since(Milestone.StoryIsOver), ["LOST: nothing, since Tuesday. We're a little worried."]),
    ];

    /// <summary>All that can ever be read, for whoever checks it.</summary>
    public static IEnumerable<string> Texts =>
        _all.SelectMany(static row => row.Lines).Concat(_notices.Concat(_news).SelectMany(static notice => notice.Lines));

    /// <summary>Null when there is nothing new.</summary>
    public static string? Find(string thing)
    {
        // The board has no rows in _all, so it must be caught before the lookup. It always has
        // something to say and does not return null.
        if (thing == "notice_board")
            return Notices();
        // A thing without rows gives an empty sequence here, not an error. For the shelf the row
        // found makes the first page and each label another: with two things given there are three
        // pages. Labels alone are not enough, because a row has to hold first. The row about the
        // single mitten does so from the first thing given, and the one about the pair holds even
        // when nothing has been given, which makes one page.
        foreach (var (_, isNow, lines) in _byThing[thing])
            if (isNow())
                return thing == UnclaimedShelf.Shelf
                    ? string.Join(TavroInteractableObjectRoadSign.NextPage, UnclaimedShelf.Labels.Prepend(lines).Select(Join))
                    : Join(lines);
        // Reached by a thing without rows, and by one whose rows all fail just now, such as the
        // shelf while nothing is given and the mitten is not found.
        return null;
    }

    /// <summary>One piece of news and two old notices. Each morning others are on top.</summary>
    private static string Notices()
    {
        // Without a selected player it counts as day 0, which shows the first of each list.
        int day = TavroUserData.GetSelectedPlayerData()?.currentDay ?? 0;
        // The hunts' notices come before the news of the table and take turns with them. The old
        // ones can't run out: four rows hold always, and three more until EverythingIsGone, so
        // there are seven and later four. The remainders below rely on that, since an empty list
        // would mean dividing by zero.
        string[][] news = [.. Hunts.Notices(), .. Hanging(_news)], old = Hanging(_notices);
        // Two notices hang there in either case: one of each kind, or two old ones when there is
        // no news. On day 11 with three pieces of news and four old notices these are news[2] and
        // old[3]; without news, old[3] and, past the end, old[0]. The lists turn separately, so
        // with two and seven of them the same pair returns only after 14 days.
        IEnumerable<string[]> shown = news.Length > 0 ? [news[day % news.Length], old[day % old.Length]] : [old[day % old.Length], old[(day + 1) % old.Length]];
        // An empty line parts the two notices, while the lines within one are parted by a single
        // break.
        return string.Join("\n\n", shown.Select(Join));
    }

    /// <summary>
    /// Asks the conditions once and keeps the order of the table. It makes an array because the
    /// choice by day needs a length and an index.
    /// </summary>
    private static string[][] Hanging((Func<bool> IsNow, string[] Lines)[] notices) =>
        [.. notices.Where(static notice => notice.IsNow()).Select(static notice => notice.Lines)];

    /// <summary>
    /// Each line is translated by itself, so the whole line is what a translation is found by:
    /// changing a word in a table means changing it there too. The long name is needed because
    /// Stories alone would mean this namespace.
    /// </summary>
    private static string Join(string[] lines) => string.Join('\n', lines.Select(static line => Engine.Flow.Stories.Translate("", line)));

    /// <summary>
    /// For notices that hang there from beginning to end. At least two must keep it, or the board
    /// could show the same notice twice or have none to choose from.
    /// </summary>
    private static bool Always() => true;
}
