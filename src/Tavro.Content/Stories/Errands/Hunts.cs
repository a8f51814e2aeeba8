/*
 * Pays a player once for each kind of stray that he has beaten often enough. Topics lets Tilly pay
 * out and read the open notices aloud, Notices and Find give the written ones, and Count reports
 * progress on the way. No progress is held here: claims and catches are read from the selected
 * player's save, and wanted numbers and rewards from the game database, each time somebody asks.
 */
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.UnitExpression;
using static Tavro.Game.TGC_GlobalVariable.GlobalVariable;

namespace Tavro.Content.Stories;

/// <summary>General Tilly wants strays popped, and pays for each kind once. Her notices hang in Pawport, printed with a potato.</summary>
internal static class Hunts
{
    /// <summary>
    /// Claims are noted in the save under this key, so another value would make paid hunts look
    /// unpaid.
    /// </summary>
    private const string Board = "hunt_fort";

    /// <summary>
    /// The numbers in these texts decide nothing; the count that does comes from Wanted(stray). The
    /// place in the list goes into the name of the daily topic, and _thanks needs one line for each
    /// row.
    /// </summary>
    private static readonly (string Stray, string Wanted, string Why)[] _all =
    [
        ("monster_lyme", "15 LYMES!", "They're green, they wobble, and they know what they did at the picnic!"),
        ("monster_bee", "15 B'S!", "Nobody's been able to write \"bun\" for a week!"),
        ("monster_wickedShroom", "12 BROLLIES!", "Attack in good weather, that's when they've got nothing to do!"),
        ("monster_dracuffy", "15 CUFFIES!", "They slap, but with manners. Hold on to your hat!"),
        ("monster_orcWarrior", "15 MOSSIES!", "Moss says they're family. So be quick, and say hello from him."),
        ("monster_giantTurtleSoldier", "12 HELMETS!", "If it's empty, bring it to me. If it isn't, bring a lid."),
        ("monster_freddyLantern", "12 NIGHT LIGHTS!", "They're afraid of the dark. I'm not, I've just got a lamp!"),
        ("monster_snowmonster", "15 SNOW MITTENS!", "Don't shake hands, you won't get yours back till spring!"),
        ("monster_kingCobra", "HIS MAJESTY THE HOSE, twice!", "Stand on him, and then run!"),
    ];

    /// <summary>What she says with the first reward, the second, and so on to the last.</summary>
    private static readonly string[] _thanks =
    [
        "Counted and correct! I ran out of fingers, so Moss lent me his.",
        "Two notices down! Moss has folded a hat out of the first one.",
        "I counted twice! The first time had lunch in it.",
        "You get a medal! It used to be a bottle top.",
        "Moss has saluted you! Usually he only grows.",
        "The whole army is proud of you! That's Moss and me.",
        "You're in the war diary now! Page one is still about the goose.",
        "Only one notice left! And the potato is nearly used up.",
        "That was the last one! You're promoted to General, and I'm promoted to bedtime.",
    ];

    private static TavroSavePlayer? Save => TavroUserData.GetSelectedPlayerData();
    /// <summary>
    /// Until this milestone there are no notices, no payment and no counting.
    /// </summary>
    private static bool IsOpen => Now.Since(Milestone.StoryIsOver);
    /// <summary>
    /// Without a save this is null, and null != false is true: everything then counts as paid, so
    /// nothing is offered.
    /// </summary>
    private static bool IsPaid(string stray) => Save?.Counts.QuestHunterHasClaimReward(Board, stray) != false;

    private static int CountPaid() => _all.Count(static hunt => IsPaid(hunt.Stray));
    private static int Caught(string stray) => Save?.Counts.GetMonsterKillSaveData(stray)?.count ?? 0;
    private static TavroQuestHunterItemData? Wanted(string stray) => SOGameDatabase.core.GetQuestHunterData(Board)?.GetQuestHunterItemData(stray);
    /// <summary>
    /// More than enough is fine: with 15 wanted, 15 and 40 both earn it, 14 does not.
    /// </summary>
    private static bool IsEarned(string stray) => !IsPaid(stray) && Wanted(stray) is { } wanted && Caught(stray) >= wanted.count;

    /// <summary>A sign over her head tells of it.</summary>
    public static bool IsOwedBy(string villager) => villager == Tilly && IsOpen && Array.Exists(_all, static hunt => IsEarned(hunt.Stray));

    /// <summary>Those that are still wanted.</summary>
    public static IEnumerable<string[]> Notices() =>
        IsOpen ? _all.Where(static hunt => !IsPaid(hunt.Stray)).Select(static hunt => (string[])[hunt.Wanted, hunt.Why]) : [];

    /// <summary>What stands on the notice for one; null when nobody wants it, or no more.</summary>
    public static string? Find(string stray)
    {
        // The board must be open and the reward unclaimed, or a listed stray gives null like an
        // unlisted one.
        foreach (var hunt in _all)
            if (hunt.Stray == stray && IsOpen && !IsPaid(stray))
                return $"{Engine.Flow.Stories.Translate("", hunt.Wanted)}\n{Engine.Flow.Stories.Translate("", hunt.Why)}";
        return null;
    }

    /// <summary>
    /// The conditions are lambdas, asked again whenever the topic is considered, so a claim or a
    /// catch counts at once.
    /// </summary>
    public static IEnumerable<Topic> Topics()
    {
        // Pay runs before the thanks are chosen, so CountPaid includes this reward: after the
        // first it is 1, which picks the line with i = 0. Payment has Topic.First, the daily
        // reading Topic.Last.
        foreach (var (stray, _, _) in _all)
            yield return new(
                Tilly, $"{Board}_{stray}", () => IsOpen && IsEarned(stray),
            [
                new Act(() => Pay(stray)),
                .. _thanks.Select(static (thanks, i) => new If(() => CountPaid() == i + 1) { Say(Tilly, Laugh, thanks, Gesture.Salute) }),
            ]) { Order = Topic.First };
        // Once a day she reads out the first one that nobody has brought her.
        foreach (var (i, (stray, wanted, why)) in _all.Index())
            yield return new(
                Tilly, $"{Board}_wanted_{i}", () => IsOpen && !Now.WasToday(SLOT_10) && !IsPaid(stray), Now.NoteToday(SLOT_10),
                Say(Tilly, Angry, wanted, Gesture.Read), Say(Tilly, Smile, why)) { Order = Topic.Last };
    }

    private static void Pay(string stray)
    {
        // Everything needed is checked before the claim is noted: a missing player, entry or item
        // leaves the reward unclaimed.
        if (Save is not { } save || TavroGameEventMgr.core?.InteractedPlayer is not { } player
            || Wanted(stray)?.reward is not { item: { } item } reward)
            return;
        // From here on IsPaid is true for this stray, so the topic that called Pay closes.
        save.Counts.QuestHunterClaimReward(Board, stray);
        TavroMainController.core?.AddItem(player, item, reward.quantity);
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
    }

    /// <summary>Says on the way how many of a kind there are by now, and with the last one, who pays for them.</summary>
    public static SceneObject MakeCount() => new("hunts") { Components = { new Count() } };

    private sealed class Count : Component
    {
        /// <summary>
        /// Adding it with this component ties the listening to the object from MakeCount.
        /// </summary>
        protected override void OnWake() => TavroWorldNews.StrayBeaten.Add(this, Tell);

        private static void Tell(SOUnitData stray)
        {
            // The count itself still gets through, more does not: with 15 wanted, 15/15 is told
            // and the sixteenth is silent. So IsEarned below can hold only at exactly the wanted
            // number.
            if (!IsOpen || IsPaid(stray.id) || Wanted(stray.id) is not { } wanted || Caught(stray.id) > wanted.count)
                return;
            var terms = GameLoop.Current.Terms;
            TavroWorldNews.Told.Raise(new(null, stray.id, $"{terms.Translate(stray.NameTerm)} {Caught(stray.id)}/{wanted.count}"));
            if (IsEarned(stray.id))
                TavroWorldNews.Told.Raise(new(null, "check", terms.Translate("Menu/PaysForHunts")) { Seconds = 4 });
        }
    }
}
