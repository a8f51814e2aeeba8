using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Stories;

/// <summary>A favour that somebody asks for: what is said before, on the way, and when it is done.</summary>
/// <param name="Quest">The objective that it is about.</param>
/// <param name="Giver">Who asks.</param>
/// <param name="From">How far the main story must have come.</param>
internal sealed record Errand(string Quest, string Giver, TGC.EventSelfSwitch From)
{
    /// <summary>Another errand that must be done so many days ago.</summary>
    public (string Quest, int Days)? After { get; init; }

    /// <summary>Of two that somebody could ask for, the higher one comes first.</summary>
    public int Priority { get; init; } = 1;

    public IReadOnlyList<Command> Offer { get; init; } = [];
    public IReadOnlyList<Answer> Question { get; init; } = [];

    /// <summary>What still happens when it is taken on.</summary>
    public IReadOnlyList<Command> Taken { get; init; } = [];

    /// <summary>Instead of the offer, when "not today" was said before.</summary>
    public IReadOnlyList<Command> AskedAgain { get; init; } = [];

    /// <summary>They come back with empty hands.</summary>
    public IReadOnlyList<Command> Again { get; init; } = [];

    /// <summary>Who is glad about it, if not the one who asked.</summary>
    public string TakenBackBy { get; init; } = Giver;
    public IReadOnlyList<Command> HandIn { get; init; } = [];

    /// <summary>What was asked for stays with the players.</summary>
    public bool KeepsItem { get; init; }

    /// <summary>Blocks that its lines call.</summary>
    public (string Name, IReadOnlyList<Command> Lines)[] Blocks { get; init; } = [];

    /// <summary>It is handed in only at this step of its way; null when it has none.</summary>
    public TGC.EventSelfSwitch? LastStep { get; init; }

    /// <summary>Others who have a part in it while it lasts.</summary>
    public IReadOnlyList<Topic> Stations { get; init; } = [];

    /// <summary>With whom it goes on. Where it has steps, handing it in is the last of them.</summary>
    public IEnumerable<Topic> Way => LastStep == null ? Stations : Stations.Append(Topics().First());

    private string Block(string part) => $"{Quest}_{part}";

    /// <summary>Everything that is said about it, by whom and when.</summary>
    public IEnumerable<Topic> Topics()
    {
        Command[] pay =
        [
            .. KeepsItem ? (Command[])[] : [new TavroFlow_ConsumeQuestItems { objectiveSOData = Quest }],
            new TavroFlow_GiveQuestRewards { objectiveSOData = Quest }, Stage.Heart(),
            new TavroFlow_FinishQuest { objectiveSOData = Quest, showNotification = true },
        ];
        // Who is to be visited is only found when the talk begins.
        bool isVisit = TakenBackBy != Giver && SOGameDatabase.core.GetObjectiveData(Quest) is { category: TGC.ObjectiveCategory.Greet };
        yield return new(
            TakenBackBy, Block("HandIn"),
            () => (Now.IsQuest(Quest, TGC.ObjectiveState.Completed) || isVisit && Now.IsQuest(Quest, TGC.ObjectiveState.InProgress))
                && (LastStep is not { } step || Now.IsStep(Quest, step)),
            [.. HandIn, .. pay]) { Blocks = Blocks, Order = Topic.First };
        foreach (var station in Stations)
            yield return station;

        var unit = SOGameDatabase.core.GetUnitData(Giver);
        yield return new(Giver, Block("Offer"), () => IsOffered(unit) && !WasRefused, [.. Offer, new Call(Block("Question"))])
        {
            Blocks =
            [
                (Block("Question"),
                    Answer.Question(Block("Question"), Question, [.. Taken, new TavroFlow_AcceptQuest { objectiveSOData = Quest, playNotification = true }],
                        [new TavroFlow_SetEventSelfSwitch { eventID = Quest, selfSwitch = Switch_B }])),
            ],
        };
        // "Not today" may mean never: from now on whatever he tells only once comes first.
        yield return new(Giver, Block("AskedAgain"), () => IsOffered(unit) && WasRefused, [.. AskedAgain, new Call(Block("Question"))]) { Order = Topic.Later };
        if (Again.Count > 0)
            yield return new(Giver, Block("Again"), () => Now.IsQuest(Quest, TGC.ObjectiveState.InProgress), Again) { Order = Topic.Later };
    }

    private bool IsOffered(SOUnitData? giver) =>
        giver != null && TavroNPCQuestAvailabilityMgr.GetCurrentAvailableQuest(giver)?.id == Quest && Now.IsQuest(Quest, TGC.ObjectiveState.NotExist);

    private bool WasRefused => Now.IsAt(Quest, Switch_B);

    /// <summary>When he asks, and what the sign over his head says.</summary>
    public TavroNPCQuestAvailabilityData Availability(DataBook book) => new()
    {
        questData = book.Objective(Quest), priority = Priority,
        showCompleteIndicator = LastStep == null,      // else it is not always his turn
        targetEventID = TavroSavePlayer.MainEvent, targetEventSelfSwitchComparator = VariableComparator.GreaterAndEqual, targetEventSelfSwitch = From,
        objectiveStateData = After is var (quest, days)
            ? [new() { objectiveData = book.Objective(quest), state = TGC.ObjectiveState.Done, dayOffset = days }]
            : [],
    };
}
