/*
 * Lists commands for developers in one column and, for a command that needs a target, the possible
 * targets in a second one. A confirmed row goes to Choose, which runs the command at once or fills
 * the second column with rows that run it on their own id. Both ways end in Run, which calls
 * KeepCopy, acts, announces and, where the command asks for it, closes the menu. While targets are
 * open _chosen holds the row they belong to, so that GoBack can return to it; Leave resets both
 * together.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Commands to choose from, for whoever tries something out: some at once, some on one of many things.</summary>
public sealed class TavroPanelCheat : TavroMenuPanel
{
    /// <summary>
    /// Run gets the player of this panel and the id of the target, which is an empty text for a
    /// command without Targets.
    /// </summary>
    private sealed record Command(string Name, Action<TavroPlayer, string> Run)
    {
        /// <summary>What it can be done to, and how each is called; null for a command that asks nothing.</summary>
        public Func<IEnumerable<(string Id, string Label)>>? Targets { get; init; }

        /// <summary>
        /// Looked at after the command has run, so the command itself still finds the menu open.
        /// </summary>
        public bool ClosesMenu { get; init; }
    }

    /// <summary>
    /// Targets are functions and not lists, because this table is made once for the whole program:
    /// each choice of a command asks again, and the quest lists follow the save as it is then.
    /// </summary>
    private static readonly Command[] _commands =
    [
        new("God Mode", static (_, _) => Console.GodMode("ON")),
        new("Kill 100 Monsters", static (_, _) => Console.SetMonsterKillCount(Save.Counts.GetTotalMonsterKillCount() + 100)),
        new("Merchant Pumpkin Day", static (_, _) =>
        {
            Console.ChangeDay(3);
            Console.JumpTime(8, 0, TGC.Timestamp.PM);
        }),
        new("Debug Show Game Stats", static (_, _) => Console.ShowProgressInfo()),
        new("Add 100 Gold", static (_, _) => Console.AddItem(SOGameConfig.core.pawCoin!.id, 100)),
        new("Unlock All Skill", static (_, _) =>
        {
            // Skills kept out of the shop stay locked. Single notifications are off, as Run
            // announces the command once.
            foreach (var skill in Database.allSkillData.Where(static skill => skill.displayOnSkillShop))
                Save.UnlockAndAddPlayerSkill(skill.id, playNotification: false);
        }),
        new("Unlimited Paw Pennies", static (player, _) => TavroMainController.core!.AddItem(player, SOGameConfig.core.pawCoin!, 9_999_999)),
        new("Give Quest Items", GiveItem) { Targets = static () => Items(QuestItems) },
        new("Free Shoping", static (_, _) => TavroGameData.freeShoping = true),
        new("Teleport", static (_, island) => Console.Teleport(island)) { Targets = static () => ByLabel("Island",
            Database.allIslandData.Where(static island => island.displayOnCheatMenu).Select(static island => island.id)), ClosesMenu = true },
        new("Accept Quest", Accept) { Targets = static () => Named("QuestName", AvailableQuests), ClosesMenu = true },
        new("Accept Activity Quest", Accept)
            { Targets = static () => Named("QuestName", AvailableQuests.Where(static quest => quest.trackedByActivity)), ClosesMenu = true },
        new("Finish Quest", static (_, quest) => Save.FinishQuest(Database.GetObjectiveData(quest)!, showCompleteNotification: true))
            { Targets = static () => Named("QuestName", Quests), ClosesMenu = true },
        new("Get Items", GiveItem) { Targets = static () => Items(Database.allItemData.Where(static item => item.displayOnCheatMenu)) },
        new("Change Weather", static (_, weather) => Console.ChangeWeather(Enum.Parse<TGC.Weather>(weather)))
            { Targets = static () => ByLabel("Weather", Enum.GetNames<TGC.Weather>()), ClosesMenu = true },
        new("Change Time", static (_, hour) => TavroUIDayAndNightTime.core!.JumpTime(Enum.Parse<TGC.TimeEvent>(hour)))
            { Targets = Members<TGC.TimeEvent>, ClosesMenu = true },
        new("Show Grid", static (_, grid) => Console.ShowGrid(Enum.Parse<TavroDebugCheatConsole.GroundGrid>(grid)))
            { Targets = Members<TavroDebugCheatConsole.GroundGrid>, ClosesMenu = true },
        new("Unlock Achievement", static (_, achievement) => TavroPlatformGameCenterMgr.core?.UnlockAchievement(Enum.Parse<TGC.GameAchievements>(achievement)))
            { Targets = Members<TGC.GameAchievements> },
        new("World Map", static (player, _) =>
        {
            // Closed here and not through ClosesMenu, which acts after the command and could then
            // close the map that has just been opened.
            player.activePlayerMenu?.Deactivate();
            TavroMenuWorldMap.core?.Activate(player);
        }),
    ];

    private readonly Column _targets = new() { Gap = 8 };
    /// <summary>
    /// Null as long as no targets are open; GoBack decides by this.
    /// </summary>
    private Choice? _chosen;

    public override (string, string)[]? Hints => [("OK", "Select")];

    private static TavroDebugCheatConsole Console => TavroDebugCheatConsole.core!;
    private static SOGameDatabase Database => SOGameDatabase.core;

    /// <summary>
    /// Quests the save has a record of, in whatever state; records whose data is null drop out at
    /// OfType.
    /// </summary>
    private static IEnumerable<SOObjectiveData> Quests => Save.objectiveProgressSaveData.Select(static record => record.objectiveSOData)
        .OfType<SOObjectiveData>()
        .Where(static quest => quest.type == TGC.ObjectiveType.Quest);

    /// <summary>
    /// The other way round: from the whole database, those the save does not know yet.
    /// </summary>
    private static IEnumerable<SOObjectiveData> AvailableQuests => Database.allObjectiveData.Where(static quest => quest.type == TGC.ObjectiveType.Quest
        && Save.GetObjectiveSaveDataState(quest.id) == TGC.ObjectiveState.NotExist);

    /// <summary>
    /// Looks at the first step of each quest only. A quest without steps, or whose first step names
    /// no item, adds nothing, and an item that several quests ask for is listed once.
    /// </summary>
    private static IEnumerable<SOItemData> QuestItems =>
        Quests.Select(static quest => quest.incrementalData.FirstOrDefault()?.itemSOData).OfType<SOItemData>().Distinct();

    protected override Widget Layout()
    {
        var list = new Column { Gap = 8 };
        foreach (var command in _commands)
        {
            var row = Row(command.Name);
            row.Confirmed = () => Choose(command, row);
            list.Children.Add(row);
        }
        Area.Children.Add(new Sides
        {
            Grow = 1, SideWidth = 700,
            Children = { new ScrollBox { Children = { list } }, new ScrollBox { Children = { _targets } } },
        });
        return Area;
    }

    /// <summary>
    /// The panel object outlives a closing, so without this old targets would still be there at the
    /// next opening.
    /// </summary>
    public override void Closed() => Leave();

    /// <summary>From the things back to the commands.</summary>
    public override bool GoBack()
    {
        if (_chosen is not { } command)
            return false;
        // Leave sets _chosen to null; the row to return to has already been taken into the local
        // variable above.
        Leave();
        Area.Go(command);
        return true;
    }

    private void Leave()
    {
        _chosen = null;
        Sheet.Fill(_targets);
    }

    private void Choose(Command command, Choice row)
    {
        // First of all, so that targets of an earlier command neither mix with the new ones nor
        // pass for them in the check for an empty list below.
        Leave();
        if (command.Targets is not { } targets)
        {
            Run(command, "", "");
            return;
        }
        foreach (var (id, label) in targets())
        {
            var target = Row(label);
            target.Confirmed = () => Run(command, id, label);
            _targets.Children.Add(target);
        }
        if (_targets.Children is not [Choice first, ..])
        {
            Tell(command.Name);
            return;
        }
        // Set only when there is a target to go to. With an empty list it stays null, and GoBack
        // returns false as if nothing had been opened.
        _chosen = row;
        Area.Go(first);
        TavroAudioResources.Play(TavroAudioResources.ui_openMenuCue);
    }

    /// <summary>Everybody sees that it was no luck.</summary>
    private void Run(Command command, string id, string label)
    {
        // Has to come ahead of the command, while the command has not changed anything yet.
        Console.KeepCopy();
        command.Run(player, id);
        // The command works with the id, people read the label: "Change Weather -> " and the
        // translated name, but just "God Mode" where there is no target.
        Tell(label.Length > 0 ? $"{command.Name} -> {label}" : command.Name);
        if (command.ClosesMenu)
            player.activePlayerMenu?.Deactivate();
    }

    private static void Tell(string done) =>
        TavroMainController.core?.RequestGlobalNotification("gear", $"Cheat Code Activated: {done}", TavroAudioResources.ui_finalSelectionCue);

    private static Choice Row(string name) => new()
    {
        Flow = Flow.Across, Items = Place.Center, H = 54, Pad = new(20, 3), Skin = Theme.Card, HotSkin = Theme.CardHot,
        Children = { new Label(name, 22) { Weight = Weight.Bold, MinFont = 14 } },
    };

    private static void Accept(TavroPlayer player, string quest) => Save.AcceptQuest(Database.GetObjectiveData(quest)!, showNotification: true);

    private static void GiveItem(TavroPlayer player, string id)
    {
        var item = Database.GetItemData(id)!;
        // Enough to try things with: a hundred thousand of a currency, one piece of equipment, ten
        // of anything else.
        int quantity = item.category switch { TGC.ItemCategory.Virtual_Currency => 100_000, TGC.ItemCategory.Equipment => 1, _ => 10 };
        TavroMainController.core!.AddItem(player, item, quantity);
    }

    /// <summary>By their own names.</summary>
    private static IEnumerable<(string, string)> Members<T>() where T : struct, Enum =>
        Enum.GetNames<T>().Order(StringComparer.OrdinalIgnoreCase).Select(static name => (name, name));

    private static IEnumerable<(string, string)> Items(IEnumerable<SOItemData> items) =>
        items.Select(static item => (item.id, Label: GameLoop.Current.Terms.Translate(item.NameTerm)))
            .OrderBy(static target => target.Label, StringComparer.CurrentCultureIgnoreCase);

    /// <summary>
    /// Keeps the order in which the quests come, unlike ByLabel, which sorts by the translated
    /// text.
    /// </summary>
    private static IEnumerable<(string, string)> Named(string family, IEnumerable<SOObjectiveData> quests) =>
        Name(family, quests.Select(static quest => quest.id));

    private static IEnumerable<(string, string)> ByLabel(string family, IEnumerable<string> ids) =>
        Name(family, ids).OrderBy(static target => target.Label, StringComparer.CurrentCultureIgnoreCase);

    /// <summary>
    /// The id stays as it is for the command, and only the label is translated: "Normal" in the
    /// family "Weather" is looked up as "Weather/Normal".
    /// </summary>
    private static IEnumerable<(string Id, string Label)> Name(string family, IEnumerable<string> ids) =>
        ids.Select(id => (id, GameLoop.Current.Terms.Translate($"{family}/{id}")));
}
