/*
 * Drives the game through a list of stops, each with an action, a time to play and a picture to
 * take. Run goes through them in order and, meanwhile, listens to the log: an exception in a stop,
 * an empty picture and any error the game logs itself end up in _errors under the name of the stop
 * in _stop. The fixed list in _stops walks through the game from its splash on, while SeeIslands
 * starts a game of its own and visits islands with stops made by Postcards. Both return 1 if an
 * error was kept, else 0.
 */
using System.Numerics;
using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>
/// Plays the first days of the game by itself in the real window and keeps pictures. Any logged error and any empty picture makes it fail, at its end.
/// </summary>
internal sealed class Tour(DesktopHost host, GameLoop game, string folder) : PictureRun(host, game, folder, Quality.Low)
{
    /// <summary>
    /// Filled by the log handler in Run and not emptied there, so a Tour is good for one run.
    /// </summary>
    private readonly List<string> _errors = [];
    private string _stop = "start";

    /// <summary>What is done, how long it plays, and the picture that is taken then.</summary>
    private sealed record Stop(string Picture, Action<Tour> Act, float Seconds);

    /// <summary>
    /// The stops build on each other: a stop finds the menu, place, time of day and clothes that
    /// the one before it left. "question" presses Select in the list that "saves" opened, and
    /// "loading" answers that question. Many begin with BackClose to shut what the last one opened.
    /// Moving, removing or inserting a stop therefore means checking those after it. An empty
    /// action just lets the game play on.
    /// </summary>
    private static readonly Stop[] _stops =
    [
        new("look-day", tour => tour.Visit(LookIsland.Scene), 9),
        new("look-dusk", _ => GameLoop.Current.Scenery.Sky = Skies.Dusk, 0),
        new("look-night", _ => GameLoop.Current.Scenery.Sky = Skies.Night, 0),
        new("look-rain", _ => GameLoop.Current.Scenery.Sky = Skies.Rain, 0),
        new("splash", tour => tour.Visit(TavroGameFlow.Splash), 0),      // it is over when the title behind it is painted
        new("languages", _ => { }, 9),
        new("title", tour => tour.Press("Select"), 1.5f),
        new("options", tour => tour.Choose("SelectDown", "SelectDown", "Select"), 0.6f),
        new("options-sound", tour => tour.Choose("MoveToRightPanel", "MoveToRightPanel", "MoveToRightPanel"), 0.6f),
        new("saves", tour => tour.Choose("BackClose", "SelectUp", "SelectUp", "Select"), 1.2f),
        new("question", tour => tour.Press("Select"), 1),
        new("loading", tour =>
        {
            TavroGameData.disableAutoRunEvent = true;      // the story would hold on to the player
            tour.Press("Select");
        }, 1.5f),
        new("farm-day", _ => { }, 9),
        new("farm-field", _ => GoTo(57, 33), 1),
        new("farm-crops", _ => Plant(), 1),
        new("farm-site", _ => GoTo(66, 40), 1),
        new("greenhouse", _ => TavroWorldMgr.core!.Objects.OfType<TavroInteractableObjectBuilder>().First().BuildComplete(), 0.3f),
        new("blow", tour =>
        {
            // The sword gets 0.3 seconds to be in his hand before the blow. Press plays 0.15
            // seconds after the tap and the stop adds 0.1, so the picture is taken a quarter of a
            // second into the blow.
            GoTo(43, 14.4f);
            Hero.Object.Yaw = 180;
            Dress("swordIron");
            tour.Play(0.3f);
            tour.Press("Attack");
        }, 0.1f),
        new("dock", _ => GoTo(47, 14), 1),
        new("farm-wild", _ => GoTo(74, 26), 1),
        new("meal", tour =>
        {
            Dress("tomatoToast");
            tour.Play(2);
            Hero.GetDamage(new(75));
        }, 0.5f),
        new("carrying", _ =>
        {
            var crate = TavroWorldMgr.core!.Objects.First(item => item.Object.Name == "crate_farm");
            // Open does not move the player, so he is put beside the crate first.
            Hero.Teleport(crate.Object.Position + new Vector3(0, 0, 1.2f));
            Open("crate_farm");
        }, 1.5f),
        new("clothes", tour => tour.Press("Interact1", () => Dress("swordIron", "armorSwift", "headStraw", "backPinkWings")), 1),
        new("bag", tour => tour.Press("OpenMenu"), 1),
        new("shortcut", tour => tour.Choose("SelectRight", "SetShortcuts"), 0.3f),
        new("chest", tour =>
        {
            // Pressed twice because "bag" and "shortcut" each opened something on top of the last.
            tour.Choose("BackClose", "BackClose");
            Open("chest_main");
        }, 1),
        new("selling-box", tour => tour.Press("BackClose", () => GoBefore(GameLoop.Current.Scenes.Find("sellingbox_main")!)), 1.5f),
        new("selling-box-open", _ => Open("sellingbox_main"), 0.3f),
        new("placing", tour => tour.Press("BackClose", () =>
        {
            GoTo(65, 32);
            Dress("beeHive");
            // Choose lets 0.75 seconds pass after the tap, so the action with the hive is under
            // way before the workbench takes its place in his hand.
            tour.Choose("Interact1");
            Dress("workbenchOak");
        }), 0.5f),
        new("farm-dusk", tour => tour.Press("BackClose", () => TavroUIDayAndNightTime.core!.JumpTime(62_000)), 4),
        new("farm-night", _ => TavroUIDayAndNightTime.core!.JumpTime(72_000), 7),
        new("farm-night-lamp", _ => GoTo(52, 38), 3),
        new("sleeping", tour =>
        {
            GoTo(29, 40);
            tour.Play(0.3f);
            Open("bed_porch");
            tour.Play(0.5f);
            // Answers what using the bed has brought up; the half second before it gives that time
            // to appear.
            tour.Press("Select");
        }, 2.2f),
        new("next-morning", _ => { }, 9),
        new("farm-rain", _ => { TavroUIDayAndNightTime.core!.JumpTime(30_000); TavroUIDayAndNightTime.core.ChangeWeather(TGC.Weather.Rainy); }, 6),
        new("cottage", _ => Travel("umbrellaCottage"), 8),
        new("mirror", _ => Open("vanity_mirror"), 1),
        new("reach", _ => { TavroUIDayAndNightTime.core!.ChangeWeather(TGC.Weather.Normal); Travel("upriverField"); }, 9),
        new("reach-teapot", _ => GoTo(56.5f, 42), 3),
        new("reach-finds", _ => GoTo(51, 41), 3),
        new("thumb", _ => Travel("westPawField"), 9),
        new("thumb-kite", _ => GoTo(56, 32), 3),
        new("pillar", _ =>
        {
            TavroUserData.GetSelectedPlayerData()!.Story.SetEventSelfSwitch(TavroSavePlayer.MainEvent, (int)TGC.EventSelfSwitch.Switch_M);
            GoTo(22.8f, 41);
            Open("relic_pillar_1");
        }, 8.6f),
        new("rings", _ => { GoTo(76, 34); Open("ring_thumb"); }, 1),
        new("draught", tour => tour.Press("BackClose", () => GameLoop.Current.Scenes.All<TavroInteractableObjectTeleporter>()[0]
            .Teleport(SOGameDatabase.core.GetIslandData("oddSockCove")!, TavroTeleportPositions.TeleportDirection.SouthEast)), 2.4f),
        new("cove", _ => { }, 9),
        new("cove-crate", _ => GoTo(27.8f, 40), 1.5f),
        new("cove-machine", _ => GoTo(69, 33), 3),
        new("peak", _ => Travel("hatstandPeak"), 9),
        new("peak-pins", _ => GoTo(35, 38), 2),
        new("peak-counter", _ => GoTo(60, 54.4f), 2),
        new("light", _ => Travel("homingLight"), 8),
        new("light-lamp", _ => GoTo(42, 32), 3),
        new("light-lit", _ => { GameLoop.Current.Scenes.All<HomingLamp>()[0].IsLit = true; TavroUIDayAndNightTime.core!.JumpTime(75_000); }, 9),
        new("pocket", _ => Travel("insidePocket"), 8),
        new("cellar-making", _ => Travel("lostPropertyCellar"), 4),
        new("cellar", _ => { }, 6),
        new("arrival", _ => { TavroUIDayAndNightTime.core!.JumpTime(30_000); Travel("pawVillage"); }, 5.5f),
        new("village", _ => { }, 3.5f),
        new("village-square", _ => GoTo(56, 36), 1),
        new("village-night", _ => TavroUIDayAndNightTime.core!.JumpTime(75_000), 9),
        new("village-morning", _ => TavroUIDayAndNightTime.core!.JumpTime(30_000), 5),
        new("talk", _ =>
        {
            var villager = GameLoop.Current.Scenes.All<TavroCharacterNPC>()[0];
            // Behind him, where he could hide the player.
            Hero.Teleport(villager.Object.Position - new Vector3(0, 0, 1.2f));
            Open(villager.Object.Name);
        }, 1.4f),
        new("village-office", _ =>
        {
            TavroGameEventMgr.core!.SkipTutorial();      // he could go on for a while
            GoTo(47, 48);
        }, 1),
        new("village-bakery", _ => GoTo(68, 49), 1),
        new("shop", _ => Open("npc_nana", action: 1), 1),
        new("credits", tour => tour.Press("BackClose", () => TavroGameCreditsMgr.core!.Activate()), 16),
        new("pause", tour => { TavroGameCreditsMgr.core!.Deactivate(); tour.Play(1.2f); tour.Press("OpenPauseMenu"); }, 1),
        new("title-again", tour => tour.Choose("SelectDown", "SelectDown", "Select", "SelectLeft", "Select"), 6),
        new("join", tour => tour.Choose("SelectDown", "Select"), 0.6f),
        new("saves-kept", tour => tour.Press("Select", player: 1), 1.5f),
        new("two-players", tour =>
        {
            tour.Choose("SelectDown", "Select", "Select");
            tour.Play(5);
        }, 9),
        new("two-bags", tour =>
        {
            tour.Press("OpenMenu");
            tour.Press("OpenMenu", player: 1);
        }, 1),
        new("gathering", tour =>
        {
            // Both menus have to go before the first player is moved. Players count from 0, so
            // player 1 is the second one.
            tour.Press("BackClose", player: 1);
            tour.Press("BackClose", () =>
            {
                var gate = GameLoop.Current.Scenes.All<TavroIslandTeleporter>().First(static portal => portal.IsOpen);
                Hero.Teleport(gate.Object.Position);
            });
        }, 1.5f),
    ];

    /// <summary>Every island by day, at dusk, at night and in its own weather, seen from where one arrives.</summary>
    /// <param name="only">Islands by their id, or single things of them: "island:thing".</param>
    private static IEnumerable<Stop> Postcards(string[] only)
    {
        // A wish with exactly one colon gives three stops here: the island, the thing, and the
        // thing after its use. A plain id gives none here and is matched in the loop below, where
        // in turn "island:thing" equals no id. So "pawVillage" and "oddSockCove:crate" together
        // give the three stops for the crate first and then the full series for the village.
        foreach (string wish in only)
            if (wish.Split(':') is [var place, var thing])
            {
                yield return new(place, _ => Travel(place), 9);
                yield return new($"{place}-{thing}", _ => GoBefore(GameLoop.Current.Scenes.Find(thing)!), 1.5f);
                // Open throws when the thing has no action to offer, which would count as an
                // error. The check lets the picture be taken all the same.
                yield return new($"{place}-{thing}-used", _ =>
                {
                    // With some there is nothing to do just now.
                    if (TavroWorldMgr.core!.Objects.Any(item => item.Object.Name == thing && item.GetActions(First).Any()))
                        Open(thing);
                }, 0.3f);
            }
        foreach (var island in SOGameDatabase.core.allIslandData)
        {
            if (only.Length > 0 && !only.Contains(island.id))
                continue;
            // Weather and hour are set anew for each island, because the one before it ended in
            // the evening or in fog.
            yield return new(island.id + "-1-day", _ =>
            {
                Travel(island.id);
                TavroUserData.GetSelectedPlayerData()!.currentWeather = TGC.Weather.Normal;
                TavroUserData.GetSelectedPlayerData()!.currentTimeElapsed = 36_000;
            }, 12);
            yield return new(island.id + "-2-dusk", _ => TavroUIDayAndNightTime.core!.JumpTime(62_000), 6);
            yield return new(island.id + "-3-night", _ => TavroUIDayAndNightTime.core!.JumpTime(75_000), 6);
            // Islands without changing weather end here with three pictures, the others get five.
            // The rain goes back to the hour of the first picture, as the night would hide it, and
            // the fog follows on from there.
            if (!island.manipulateWeather)
                continue;
            yield return new(
                island.id + "-4-weather",
                _ => { TavroUIDayAndNightTime.core!.JumpTime(36_000); TavroUIDayAndNightTime.core.ChangeWeather(TGC.Weather.Rainy); }, 8);
            yield return new(island.id + "-5-fog", _ => TavroUIDayAndNightTime.core!.ChangeWeather(TGC.Weather.Foggy), 8);
        }
    }

    /// <summary>
    /// The list is complete before the first stop acts, so the island data must already be loaded
    /// when this is called; the actions themselves run later, in order. The first stop sets its
    /// switches before it starts the loading, so that the game begins with them: no story events,
    /// no loss of health, one player and a slot of its own.
    /// </summary>
    public int SeeIslands(string[] only) => Run([new("start", static tour =>
    {
        // Some are met by strays.
        TavroGameData.disableAutoRunEvent = true;
        TavroGameData.unlimitedHP = true;
        TavroGameData.TOTAL_PLAYER = 1;
        TavroGameData.CurrentSaveSlotID = "islands";
        tour.Play(0.5f);
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization));
    }, 9), .. Postcards(only)]);

    public int Run() => Run(_stops);

    private int Run(Stop[] stops)
    {
        var output = Log.Output;
        // Passes each line on as before and keeps the errors besides. The handler reads _stop when
        // the error comes, so an error while the dock is played is kept as "dock: ...".
        Log.Output = (level, text) =>
        {
            output(level, text);
            if (level == LogLevel.Error)
                _errors.Add($"{_stop}: {text}");
        };

        foreach (var stop in stops)
        {
            _stop = stop.Picture;
            // Three separate tries, so that a failed action still gets its time and its picture,
            // which may show what went wrong.
            Try(() => stop.Act(this));
            Try(() => Play(stop.Seconds));
            Try(() => Take(stop.Picture));
            Log.Info($"{stop.Picture}: {_errors.Count} errors so far");
        }
        // The log is given back before the summary, which goes to the error stream and not through
        // the log.
        Log.Output = output;
        Complain(_errors.Count == 0 ? $"All {stops.Length} stops were seen." : $"{_errors.Count} errors in {stops.Length} stops:");
        foreach (string error in _errors)
            Complain(error);
        return _errors.Count == 0 ? 0 : 1;
    }

    /// <summary>What fails at one stop is told in the end, and the tour goes on: the next may show why.</summary>
    private static void Try(Action act)
    {
        try
        {
            act();
        }
        catch (Exception error)
        {
            // Logging is what makes the failure count, through the handler that Run has set. The
            // full text keeps the stack trace.
            Log.Error(error.ToString());
        }
    }

    /// <summary>
    /// The tap needs frames to be noticed, so 0.15 seconds are played before then is invoked.
    /// Nothing is played after then; what it starts has just the seconds of the stop.
    /// </summary>
    private void Press(string action, Action? then = null, int player = 0)
    {
        Game.Input.Players[player].Tap(action);
        Play(0.15f);
        then?.Invoke();
    }

    /// <summary>
    /// Each action takes 0.75 seconds, 0.15 in Press and 0.6 here, so that a menu can settle before
    /// the next key. "options-sound" with three of them is at 2.25 seconds before its own 0.6
    /// begin.
    /// </summary>
    private void Choose(params string[] actions)
    {
        foreach (string action in actions)
        {
            Press(action);
            Play(0.6f);
        }
    }

    /// <summary>Puts the first player there, by the places of the island's drawing.</summary>
    private static void GoTo(float x, float z)
    {
        // The plan is that of the island he is on now, so the same numbers mean another place
        // after Travel, and a stop must not use them before he has arrived. World gives a flat
        // point whose Y is the depth, z, in the scene.
        var place = DrawnPlan.Of(TavroIslandManager.core!.currentIslandSOData!.id).World(x, z);
        Hero.Teleport(new Vector3(place.X, 0, place.Y));
    }

    private static void GoBefore(SceneObject thing) => Hero.Teleport(thing.Position + new Vector3(0, 0, 1.3f));

    /// <summary>
    /// The journey goes on after this returns. The stops let seconds pass before they look for
    /// anything on the new island.
    /// </summary>
    private static void Travel(string island) => TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(island)!));

    /// <summary>One of each crop, at different ages.</summary>
    private static void Plant()
    {
        var (world, at) = (TavroWorldMgr.core!, Hero.Object.Position);
        foreach (var (index, seed) in SOGameDatabase.core.allFarmSeedData.Index())
            for (int stage = 0; stage < 3; stage++)
            {
                // One column for each kind of seed, one step apart, and three rows at 1.5, 2.5 and
                // 3.5 in z from the player. The 4.5 centres ten kinds on him: the first lies at
                // -4.5, the tenth at 4.5.
                var plot = world.MakePlot(at + new Vector3(index - 4.5f, 0, 1.5f + stage));
                plot.Plant(seed);
                // Stage 0 has its whole harvest time behind it, stage 1 half and stage 2 nothing:
                // for a time of 100 that is 100, 50 and 0. The ripe row is thus the nearest to the
                // player.
                plot.interactableObjectSaveData!.payoutElapsed = seed.harvestTime * (2 - stage) / 2;
                plot.SetWatered();
            }
    }

    /// <summary>
    /// Takes the action at that index among those the thing offers the first player now; "shop"
    /// uses 1, the second one. A missing name or too few actions throw, and Try turns that into an
    /// error of the stop.
    /// </summary>
    private static void Open(string thing, int action = 0) =>
        TavroWorldMgr.core!.Objects.First(item => item.Object.Name == thing).GetActions(First).ElementAt(action).Do(First);

    /// <summary>
    /// An empty picture is logged and not thrown, and the handler in Run counts it. Existence is
    /// asked first because the length of a missing file can't be read.
    /// </summary>
    private void Take(string picture)
    {
        TakePicture(picture);
        // A picture of one colour still packs to 37,000 bytes; the plainest of the others takes 55,000.
        if (!File.Exists(FileOf(picture)) || new FileInfo(FileOf(picture)).Length < 45_000)
            Log.Error("The picture is empty.");
    }

    private static void Complain(string text)
    {
#pragma warning disable RS0030      // for whoever runs the tour by hand or in a check
        Console.Error.WriteLine(text);
#pragma warning restore RS0030
    }
}
