/*
 * Plays scenes in a running game, one command at a time, and checks that the game changes as the
 * row of that command says. A scene becomes one flowchart with a gate before each command and a
 * marker behind it; the test opens the gates one by one and runs the game until the marker is
 * reached and the row holds. Two more tests compare the rows with the command classes found by
 * reflection, and docs/commands.md with the sources. The helpers below them read the state of the
 * game.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Flow;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>
/// The toolbox of whoever writes scenes: each command is a line of a scene here, and is seen to do its work. Whoever makes a new one gives it a row.
/// </summary>
public sealed partial class CommandTests : IDisposable
{
    /// <param name="Command">The next line of the scene.</param>
    /// <param name="IsSo">What is true after it, and was not before.</param>
    /// <param name="Changes">False for a line that must be refused: it was so before, and stays so.</param>
    private sealed record Line(Command Command, Func<Player, bool> IsSo, bool Changes = true);

    private sealed record Scene(string Island, Line[] Lines)
    {
        public int Players { get; init; } = 1;
        public bool IsOnPhone { get; init; }
        public Action<Player> Before { get; init; } = static _ => { };
    }

    private static readonly Ear _ear = new();

    /// <summary>
    /// The platform is static and outlives a test, so without this a phone scene would leave its
    /// touch screen to the next one. xUnit disposes of the instance after each case.
    /// </summary>
    public void Dispose() => PlatformDefinitionSO.Current = new();

    /// <summary>
    /// Only names are handed over: xUnit can list strings as cases of their own, but not the
    /// delegates that a scene holds.
    /// </summary>
    public static TheoryData<string> Scenes => [.. _scenes.Keys];

    [Theory, MemberData(nameof(Scenes))]
    public void Each_line_of_a_scene_does_its_work_and_the_scene_goes_on(string name)
    {
        var (island, lines) = _scenes[name];
        PlatformDefinitionSO.Current.hasTouchScreen = _scenes[name].IsOnPhone;
        using var me = Begin(island, _scenes[name].Players);
        _scenes[name].Before(me);
        // Both are numbers of lines, and at -1 even gate 0 is shut. Once open is 0, the first
        // command runs and its marker sets passed to 0, while gate 1 still holds, as 0 >= 1 is
        // false. The lambdas capture the variables themselves, so the flowchart sees each change.
        int open = -1, passed = -1;
        IEnumerable<Command> Play(int i) => [new Gate(() => open >= i), lines[i].Command, new Act(() => passed = i)];
        var story = new Flowchart(name) { ["Scene"] = [.. Enumerable.Range(0, lines.Length).SelectMany(Play)] };
        new SceneObject(name) { Components = { story } }.Spawn();
        Assert.True(Events.ExecuteEvent(First, story, "Scene", isGameStateEvent: false, hideGameStaticUI: false));
        foreach (var (i, line) in lines.Index())
        {
            // For an ordinary line IsSo must be false here, or the check after it would prove
            // nothing. For a refused one (Changes is false) it must be true already, and is asked
            // again afterwards.
            Assert.True(line.IsSo(me) != line.Changes, $"Before {line.Command}, it was like that already.");
            open = i;
            // A command that ends the story never gets to its marker, so a flowchart that is no
            // longer live will do, too.
            Wait(() => passed == i || !story.IsLive(), $"The scene stands still at {line.Command}.");
            Wait(() => line.IsSo(me), $"Nothing has come of {line.Command}.");
        }

        void Wait(Func<bool> isSo, string otherwise)
        {
            // Adds 0.05 a round, so a wait fails after some 300 rounds of game time. Talk and
            // menus would hold the story up until then, so they are answered on the way. A menu is
            // drawn before the key, because its answers get their places from the picture.
            for (double waited = 0; !isSo(); waited += 0.05)
            {
                Assert.True(waited < 15, otherwise);
                if (TavroFlow_MenuOptionsDialog.core is { IsActive: true })
                    me.Game.Draw().Press("Select");
                else if (me.Game.Loop.Stories.Dialogue.IsWaiting)
                    me.Press("Continue");
                me.Game.Run(0.05);
            }
        }
    }

    [Fact]
    public void Every_command_has_its_row_here()
    {
        var played = _scenes.Values.SelectMany(static scene => scene.Lines)
            .Select(static line => line.Command)
            .Concat(_questions.Select(static question => question.Asked));
        var all = typeof(StoryCommand).Assembly.GetTypes().Where(static type => type.IsAssignableTo(typeof(Command)) && !type.IsAbstract);
        var missing = all.Except(played.Select(static command => command.GetType()));
        Assert.True(!missing.Any(), $"Give a row of a scene in CommandTests.Scenes.cs to {string.Join(", ", missing.Select(static type => type.Name))}.");
    }

    /// <summary>
    /// Whatever stands above the rows is kept, and the rows are built anew. A difference is written
    /// to the page and still fails the test, so that somebody sees it; the next run then passes.
    /// </summary>
    [Fact]
    public void The_page_of_commands_tells_which_ones_the_game_s_own_scenes_use()
    {
        using var game = new Testing.TestGame(Controls.Table);
        GameData.Open(game.Loop);
        var scenes = new List<Flowchart>();
        foreach (var story in StoryBook.MakeAll())
            story.FindAllBelow(scenes, withInactive: true);
        // Names of base classes are in here as well, so a class counts as used when a scene uses
        // one derived from it.
        HashSet<string> used =
            [.. scenes.SelectMany(static scene => scene).SelectMany(static block => block.Commands).SelectMany(static command => Kinds(command.GetType()))];

        const string head = "| --- | --- | --- |\n";
        string page = Path.Combine(Root(), "docs/commands.md"), text = File.ReadAllText(page);
        string now = text[..(text.IndexOf(head, StringComparison.Ordinal) + head.Length)]
            + string.Concat(Directory.GetFiles(Path.Combine(Root(), "src/Tavro.Game/Stories/Commands")).Order(StringComparer.Ordinal).Select(Row));
        if (text != now)
            File.WriteAllText(page, now);
        Assert.True(text == now, "docs/commands.md was out of date and has just been written anew. Commit it.");

        static IEnumerable<string> Kinds(Type? type) => type == null ? [] : Kinds(type.BaseType).Append(type.Name);

        // Sorts the classes of one source into used and unused, for the second and third column. A
        // lookup gives an empty sequence for a key it lacks, so one column may stay blank.
        string Row(string file)
        {
            var names = CommandName()
                .Matches(File.ReadAllText(file))
                .Select(static match => match.Value)
                .ToLookup(used.Contains, static name => $"`{name["TavroFlow_".Length..]}`");
            return names.Count == 0 ? "" : $"| `{Path.GetFileName(file)}` | {string.Join(", ", names[true])} | {string.Join(", ", names[false])} |\n";
        }
    }

    /// <summary>
    /// The lookbehind keeps the match to the bare name. A class that is declared abstract or static
    /// is not matched, and so gets no place on the page.
    /// </summary>
    [GeneratedRegex(@"(?<=public (sealed )?class )TavroFlow_\w+")]
    private static partial Regex CommandName();

    /// <summary>
    /// The compiler fills in the path of this source, so the argument has to be left out. From
    /// src/Tavro.Content.Tests/Stories three steps up lead to the root.
    /// </summary>
    private static string Root([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../../.."));

    private static Player Begin(string island, int players = 1)
    {
        var me = new Player(players).Begin();
        if (island == "thunderbunnFarm")
            return me;
        return me.TravelTo(island);
    }

    /// <summary>Knows what is heard now.</summary>
    private sealed class Ear : ISoundDevice
    {
        /// <summary>
        /// Has one entry for each voice: a sound that was started twice is heard until both voices
        /// are stopped.
        /// </summary>
        private readonly List<Pcm> _heard = [];

        public float MasterVolume { get; set; }

        public bool Hears(string cue) => _heard.Contains(GameLoop.Current.Sound.Bank.Get(cue));

        public IVoice Play(Pcm pcm, bool loops, float pitch, int from)
        {
            _heard.Add(pcm);
            return new Voice(() => _heard.Remove(pcm));
        }

        private sealed record Voice(Action End) : IVoice
        {
            public int Moment => 0;
            public void Place(float volume, float pan) { }
            public void Update() { }
            public void Stop() => End();
        }
    }

    private sealed class Gate(Func<bool> isOpen) : Command
    {
        protected override IEnumerator<Wait> IEDo()
        {
            yield return Wait.Until(isOpen);
        }
    }

    // ---- what is looked at

    private static TavroCharacter Second => TavroPlayerController.core!.players[1].character!;
    private static ITavroScreenOverlay Cover => TavroLoadingScreenController.core!.screenOverlay;
    private static TavroCharacterNPC? Wren => GameLoop.Current.Scenes.Find(Cast.Wren)?.Find<TavroCharacterNPC>();
    private static bool IsSlow(TavroCharacter unit) => unit.combatData.HasStatusEffect(SOGameDatabase.core.GetStatusEffectData("slow")!);
    private static Engine.Animation.Clip Clap => Gestures.All[Gesture.Clap].Stay!;
    private static bool HasStray => GameLoop.Current.Scenes.All<TavroCharacterNPC>().Exists(static unit => unit.unitSOData?.id == "monster_snowmonster");
    private static bool HasDust => GameLoop.Current.Scenes.Find("dust") != null;
    private static float Way(TavroCharacter unit, string thing) => Vector3.Distance(unit.Object.Position, GameLoop.Current.Scenes.Find(thing)!.Position);
    private static TGC.ObjectiveState State(string quest) => Player.Save.GetObjectiveSaveDataState(quest);
    private static T Find<T>(string thing) where T : class => GameLoop.Current.Scenes.Find(thing)!.Find<T>()!;
    private static TavroInteractableObjectShop Shop(string counter) => Find<TavroInteractableObjectShop>(counter);
    private static bool IsOpen(string ring) => Find<TavroInteractableObjectTeleporter>(ring).isOpen;
    private static int? DayOfDeath(string home) => Player.Save.Islands.GetIslandSpawnerData(home)?.dayOfDeath;
    private static List<TavroIslandSpawner> Home(string id) => TavroIslandSpawnerMgr.core!.islandSpawners.FindAll(kind => kind.islandSpawnerSOData.id == id);
    /// <summary>
    /// TrueForAll holds for an empty list, so an id without spawners makes both this and Nobody
    /// true. While only some kinds are active, both are false.
    /// </summary>
    private static bool Everybody(string home) => Home(home).TrueForAll(static kind => kind.IsActive);
    private static bool Nobody(string home) => Home(home).TrueForAll(static kind => !kind.IsActive);
    private static bool IsOffered(string thing) => Player.World.Objects.First(item => item.Object.Name == thing).GetActions(First).Any();

    /// <summary>Whether a key does anything; whoever was led to something is free again afterwards.</summary>
    private static bool Moves(Player me, string key)
    {
        // Holds idle and no menu instead of what is found, so he must stand idle when this is
        // asked, or the key seems to have worked.
        var before = (TGC.UnitState.Idle, Player.Avatar.equipment.currentUsedWeaponSaveData, false);
        Player.Avatar.HealMana(100);
        me.Press(key).Game.Run(0.1);
        bool hasMoved = before != (Player.Avatar.curState, Player.Avatar.equipment.currentUsedWeaponSaveData, First.HasActiveMenu);
        if (First.HasActiveMenu)
            me.Press("BackClose");
        // Without this wait, the next key could be refused only because of what the last one
        // began.
        me.Until(static () => Player.Avatar.IsCanDoAction() && !First.HasActiveMenu && Player.Avatar.skills.CooldownOf("healingWind").Left == 0);
        return hasMoved;
    }

    private static bool OffersInBag(Player me, string label)
    {
        me.Press("OpenMenu").Game.Run(0.6);
        me.Game.Draw();
        bool isOffered = Reads(me, GameLoop.Current.Terms.Translate($"General/{label}"));
        me.Press("BackClose").Game.Run(0.6);
        return isOffered;
    }

    private static bool CanTouch(string icon) => Has(MobileUIController.core!.Root, widget => widget is IconView view && view.Icon == icon);
    private static bool IsTaught(TGC.InstructionDisplayType card) => TavroUIInstructionDisplay.core!.Shown(First).Contains(card);
    private static bool IsLookingAt(Player me, string thing) => Between(me, thing, thing);

    /// <summary>The middle of the picture is the middle between these two.</summary>
    private static bool Between(Player me, string one, string other)
    {
        // Height does not count, and less than one unit off is near enough: for things at x 2 and
        // x 6 with the same z, a target at x 4.5 passes and one at x 5 does not.
        var scenes = me.Game.Loop.Scenes;
        var way = me.Game.Loop.Cameras.Main.Target - (scenes.Find(one)!.Position + scenes.Find(other)!.Position) / 2;
        return (way with { Y = 0 }).Length() < 1;
    }

    /// <summary>
    /// Takes any movement of the target within 0.1 s for a tremble, so nothing else may move the
    /// camera meanwhile.
    /// </summary>
    private static bool HasTrembled(Player me)
    {
        var before = me.Game.Loop.Cameras.Main;
        me.Game.Run(0.1);
        return before.Target != me.Game.Loop.Cameras.Main.Target;
    }

    private static bool Reads(Player me, string words) => Sees(me, widget => widget is Label label && label.Text.Contains(words, StringComparison.Ordinal));
    /// <summary>
    /// The direct icon children of one widget must be just these, in this order; its children of
    /// other kinds are passed over.
    /// </summary>
    private static bool Tells(Player me, params string[] icons) =>
        Sees(me, widget => widget.Children.OfType<IconView>().Select(static view => view.Icon).SequenceEqual(icons));
    private static bool Sees<T>(Player me) => Sees(me, static widget => widget is T);
    private static bool Sees(Player me, Func<Widget, bool> which) => me.Game.Loop.Interface.Screens.Any(screen => Has(screen, which));

    /// <summary>What is off or has faded is not there.</summary>
    private static bool Has(Widget widget, Func<Widget, bool> which) =>
        widget is { Active: true, Alpha: > 0.05f } && (which(widget) || widget.Children.Any(child => Has(child, which)));
}
