/*
 * Opens a game's data, registers a builder for each scene under its name, and spawns the services.
 * A builder runs only when its scene is wanted; MakeTitle does its work in steps and reports
 * progress between them. The initialization scene receives MakeGame, which builds the objects that
 * outlive a change of scene and gives them to one kept manager. That group in turn holds
 * MakePlayer and MakeFarmPlot as callbacks, for players and plots that are made later.
 */
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content;

/// <summary>All scenes of the game, and the objects that a running game takes from one to the next.</summary>
public static class GameScenes
{
    /// <summary>Everything a game needs before its first scene.</summary>
    public static void Open(GameLoop game)
    {
        TavroGameData.Restart();
        // Puts a newly made book into the static cores of the database, the config and the
        // platform settings. Whatever reads definitions through those cores has to come after this
        // call.
        GameData.Open(game);
        Signs.AddTo(game.Interface.Icons);
        Bodies.AddTo(game.Interface.Icons);

        game.Scenes.Register(TavroGameFlow.Splash, MakeSplash);
        game.Scenes.Register(TavroGameFlow.Title, MakeTitle);
        // MakeGame is handed over uncalled, so opening the game builds none of the running game's
        // objects.
        game.Scenes.Register(TavroGameFlow.Initialization, static () => [With(new TavroGameInitializationMgr { MakeGame = MakeGame })]);
        game.Scenes.Register(TavroGameFlow.NextDay, static () => [With(new TavroGameNextDayTransitionMgr())]);
        game.Scenes.Register(TavroGameFlow.BackToTitle, static () => [With(new TavroGameBackToTitleScreenMgr())]);
        // Islands with a builder of their own must be registered before the loop below, which
        // gives the plain DrawnIsland builder to those names in PlanFile.Islands that the registry
        // does not have yet.
        game.Scenes.Register("thunderbunnFarm", BunfallFarm.Build);
        game.Scenes.Register("umbrellaCottage", UmbrellaCottage.Build);
        game.Scenes.Register("pawVillage", Pawport.Build);
        game.Scenes.Register("upriverField", TeaspoonReach.Build);
        game.Scenes.Register("westPawField", TheThumb.Build);
        game.Scenes.Register("oddSockCove", OddSockCove.Build);
        game.Scenes.Register("hatstandPeak", HatstandPeak.Build);
        game.Scenes.Register("homingLight", HomingLight.Build);
        game.Scenes.Register("insidePocket", InsidePocket.Build);
        game.Scenes.Register("lostPropertyCellar", LostPropertyCellar.Build);
        game.Scenes.Register(Stories.Epilogue.Scene, Stories.Epilogue.Build);
        // An island without anything special needs no builder.
        foreach (string island in PlanFile.Islands.Where(island => !game.Scenes.Has(island)))
            game.Scenes.Register(island, roots => DrawnIsland.Build(island, roots));
        // Last, so that data, icons and scenes are in place for whatever a service looks up when
        // it starts.
        foreach (var service in TavroCoreInitializator.MakeServices())
            service.Spawn();
    }

    /// <summary>
    /// The object takes its name from the component's runtime type, so With(new TitleSky()) is
    /// called "TitleSky".
    /// </summary>
    private static SceneObject With(Component component) => new(component.GetType().Name) { Components = { component } };

    private static SceneObject[] MakeSplash() =>
    [
        With(new TavroSplashScreenController
        {
            NextScene = TavroGameFlow.Title, Pictures = [("theBun", "Splash/1"), ("oddSock", "Splash/2"), ("umbrellaRib", "Splash/3")],
        }),
    ];

    /// <summary>The island by day, with somebody who sits at the path and has time.</summary>
    private static IEnumerable<float> MakeTitle(List<SceneObject> roots)
    {
        // The rest of the method runs only after the island's last step. A caller has to enumerate
        // to the end, or the sitter, the camera and the sky are missing from the roots.
        foreach (float progress in LookIsland.Build(roots, withActors: false))
            yield return progress;
        // One animator serves two owners: the figure that it moves and the title controller, which
        // can thus change the sitter's pose.
        var sitter = new Animator(UnitAnimator.Controller);
        sitter.Set(UnitFlag.IsSitting);
        var player = TavroPlayerInterface.MakeForTitle();
        roots.Add(player.Object);
        roots.Add(With(new TavroTitleScreenController { player = player, playerAnimator = sitter }));
        // The same neck sits on the figure and goes to Butterfly.Make; a second instance would not
        // belong to the sitter.
        var neck = new Neck();
        // The height of 0 is only a start: StandsOnGround replaces it with that of the ground.
        var pip = new SceneObject("sitter")
        {
            LocalPosition = new(0.15f, 0, 3.5f), Yaw = 14,
            Components = { new StandsOnGround(), new Animated(sitter), new Figure(People.Rig("player_pip")), neck },
        };
        roots.Add(pip);
        roots.AddRange(Butterfly.Make(pip, neck));
        // SlowDrift writes the camera's Yaw at each update, so a Yaw set here would be lost.
        roots.Add(new SceneObject("title camera")
        {
            LocalPosition = new(0.8f, 0.8f, 0.6f),
            Components = { new VirtualCamera { Distance = 21, Pitch = 38, BlendTime = 0 }, new SlowDrift(), new WeatherAndNight() },
        });
        roots.Add(With(new TitleSky()));
        var drift = new TavroObjectQuadAutoScroll { Length = new(Clouds.Length, 0) };
        drift.SetSpeed(new(0.016f, 0));
        roots.Add(new SceneObject("clouds")
        {
            LocalPosition = new(0, 10.5f, 1),
            Components = { new Model(Kit.Mesh("Clouds", Clouds.Row)) { MayHide = false }, drift },
        });
    }

    /// <summary>The objects of a running game; the return to the title takes them down one by one.</summary>
    private static TavroMainController MakeGame()
    {
        // The camera and the credits are made ahead because each is needed twice: as a component
        // of an object below, and as a reference in the main controller or the credits manager.
        // Both places must get the same instance.
        var camera = new TavroCameraOrbitImproved();
        var credits = new TavroGameCreditsContent();
        var main = new TavroMainController { gameCamera = camera };
        var game = new TavroGamePersistentMgr();
        // The keeper is spawned first, as the objects below are handed to it.
        new SceneObject("running game") { IsKept = true, Components = { game } }.Spawn();
        SceneObject[] all =
        [
            new("main") { Components = { main, camera } },
            new("players") { Components = { new TavroPlayerController { MakePlayer = MakePlayer }, new TavroUIMiniMap() } },
            new("world")
            {
                Components =
                {
                    new TavroIslandManager(),
                    new TavroWorldMgr { MakeFarmPlot = MakeFarmPlot, MakePlaced = BuiltThings.Make, MakeVegetation = Wilds.Make },
                    new TavroSellingBoxMgr(),
                },
            },
            new("clock")
            {
                Components =
                {
                    new TavroUIDayAndNightTime(), new IslandMood(), new TavroDayAndNightObjectSwitcher(), new TavroUIClockHUD(),
                    new TavroUIQuest(), new TavroUIQuestTracker(), new TavroQuestGoal(),
                },
            },
            new("stories")
            {
                Components =
                {
                    new TavroGameEventMgr
                    {
                        // GetSmallTalk is bound to one new SmallTalk, so what that object
                        // remembers begins afresh with each running game.
                        MakeStories = Stories.StoryBook.Make, GetSmallTalk = new Stories.SmallTalk().Pick,
                        GetMood = Stories.SmallTalk.GetMood, GetPage = Stories.Journal.Find, GetWriting = Stories.Writing.Find,
                        WaitsForPlayers = static villager => Stories.Hunts.IsOwedBy(villager) || Stories.Errands.LeadPast(villager),
                    },
                    new TavroFlow_DialogueInput(), new TavroUISayDialog(), new TavroFlow_MenuOptionsDialog(), new TavroUINameInput(),
                    new TavroCinematicMgr(), new TavroUIInstructionDisplay(), new TavroGameGlobalEventMgr(),
                },
                Children = { Stories.Chapter4.MakeMoon() },
            },
            new("news")
            {
                Components =
                {
                    new TavroSmallPopupNotificationMgr(), new TavroUIIslandNameDisplay(), new TavroWorldSigns(), new TavroUIChapterDisplay(),
                    new TavroAchievementBroadcastMgr(), new TavroQuestNews(), new TavroScreenDamage(), new TavroUICutscene(),
                    credits, new TavroGameCreditsMgr { content = credits }, new TavroDamageMgr(), new TavroComboMgr(), new TavroGreatFoeUI(),
                },
            },
        ];
        // Handed over in the order of the array, with the main controller and its camera first.
        foreach (var item in all)
            game.Keep(item);
        return main;
    }

    /// <summary>
    /// Called through TavroPlayerController. The index goes into the object's name and to the
    /// player's own popup manager; the popup manager under "news" is made without one.
    /// </summary>
    private static SceneObject MakePlayer(int index) => new($"Player_{index}")
    {
        Components =
        {
            new TavroInput(), new TavroGamePadUISelectionMgr(), new TavroGameGlobalKeyboardInput(), new OwnMenus(), new TavroPlayerInterface(),
            new TavroMapGridAreaSelector(), new TavroStructureBoundaryProjector(), new TavroStructurePlacementMgr(),
            new TavroIslandObjectActionSelector(), new TavroPlayer(), new TavroCharacterInput(), new TavroIslandObjectActionSelectorUIItem(),
            new TavroSmallPopupNotificationMgr(index),
        },
    };

    /// <summary>By the sides on which a plot joins others; dry, then wet.</summary>
    private static readonly Template[][] _soils =
        [.. new[] { false, true }.Select(isWet => Enumerable.Range(0, (int)PlotSides.All + 1).Select(sides => Soil(isWet, (PlotSides)sides)).ToArray())];

    /// <summary>
    /// One entry of the soil table, found by wetness first and joined sides second: wet soil with
    /// sides of value 5 is _soils[1][5]. Both values are part of the mesh name, so different shapes
    /// do not share a name.
    /// </summary>
    private static Template Soil(bool isWet, PlotSides joined) => new($"soil {isWet} {joined}",
        () => new SceneObject("soil")
        {
            LocalPosition = new(0, -0.02f, 0),
            Components = { new Model(Kit.Mesh($"Soil {isWet} {joined}", () => Fields.Soil(isWet, joined))) { CastsShadow = false } },
        });

    /// <summary>
    /// Returns the component, not its object. The object can be discarded here because the plot
    /// sits among its components and leads back to it.
    /// </summary>
    private static TavroInteractableObjectFarmPlot MakeFarmPlot()
    {
        var plot = new TavroInteractableObjectFarmPlot { Kind = "farmPlot", PromptHeight = 1, Reach = 1.9f };
        // The callback only looks up a finished template. Its index is the number of the joined
        // sides, from 0 to PlotSides.All; a larger one would be out of range.
        _ = new SceneObject("farm plot")
        {
            Components = { plot, new TavroInteractableSpawnedObjectFarmPlot { Soil = static (joined, isWet) => _soils[isWet ? 1 : 0][(int)joined] } },
        };
        return plot;
    }

    /// <summary>The picture of the title breathes.</summary>
    private sealed class SlowDrift : Component
    {
        /// <summary>
        /// Swings 7 to either side of zero. A full swing takes 2π / 0.13, about 48 units of real
        /// time. It needs a VirtualCamera on the same object.
        /// </summary>
        protected override void OnUpdate() => Get<VirtualCamera>().Yaw = 7 * MathF.Sin((float)Clock.RealTime * 0.13f);
    }

    private sealed class StandsOnGround : Component
    {
        /// <summary>
        /// Done once, at the start: the ground must be there by then, and an object that is moved
        /// later is not set down again.
        /// </summary>
        protected override void OnStart() => Object.Position = GameLoop.Current.Physics.SnapToGround(Object.Position);
    }

    private sealed class TitleSky : Component
    {
        /// <summary>
        /// The scenery belongs to the game and not to the title, so it may still have another sky
        /// when this scene wakes.
        /// </summary>
        protected override void OnWake() => GameLoop.Current.Scenery.Sky = Skies.Day;
    }
}
