using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Chapter4;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Stories;

/// <summary>Night, the sea, and the beam going round: the names, what has been returned, and what has not. After it comes a morning.</summary>
internal static class Epilogue
{
    public const string Scene = "Scene_CutsceneEpilogueCredits";
    private const string Farm = "thunderbunnFarm", Story = "Epilogue", Over = "Over", Sea = "cam_credits";
    private const float ReadFor = 2.4f;

    /// <summary>Whoever has left before the credits is taken to them, wherever he comes back to.</summary>
    public static SceneObject MakeWay() => new("Credits")
    {
        Components =
        {
            new Flowchart("Credits")
            {
                ["Credits"] =
                [
                    new TavroFlow_ActivateEvent(),
                    new TavroFlow_DeactivateEvent(),
                    new PutToSea(),
                ],
            },
            Waiting.Main("Credits", Switch_Z1, static () => TavroLoadingScreenController.core is { IsLoading: false }),
        },
    };

    /// <summary>The lamp, as one sees it from the sea.</summary>
    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        foreach (float progress in HomingLight.Build(roots))
            yield return progress;
        roots.Add(Make());
        roots.Add(new("night") { Components = { new WeatherAndNight() } });
    }

    public static SceneObject Make()
    {
        var wayHome = new SceneObject("way_home")
        {
            Active = false,
            Components =
            {
                new TavroIslandTeleporter { Island = Farm, backToPreviousSleepIsland = true, scene = TavroGameFlow.NextDay },
                new TavroPortalAutoTeleport { teleportDelay = 0.5f },
            },
        };
        return new(Story)
        {
            Components = { Scenes(), new TavroGameEvent { eventID = Story }, new MorningAfter { WayHome = wayHome } },
            Children =
            {
                wayHome,
                Camera(Sea, "homingLight", 42, 34, height: 4, distance: 44, pitch: 22),
                Camera("cam_bench_at_night", "homingLight", 51, 28, distance: 12),
            },
        };
    }

    private static Flowchart Scenes() => new(Story)
    {
        // Whoever quits before it sees them another day.
        [Over] = [MainEvent(Milestone.StoryIsOver)],

        [Story] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_ActivateSkipEvent(),
            .. NameGoose(),
            new TavroFlow_DayAndNightChangeTimeEvent { timeEvent = TGC.TimeEvent.Night },
            new Act(static () => GameLoop.Current.Scenes.All<HomingLamp>().ForEach(static lamp => lamp.IsLit = true)),
            new TavroFlow_PauseIslandMusic(),
            new TavroFlow_PlayCueMusic { cue = "mus_credits" },
            Watch(Sea),
            new TavroFlow_ActivateGameCredits { waitUntilFinished = true },
            new Pause(4),
            new TavroFlow_DeactivateGameCredits(),
            new Pause(1),
            .. Postcard.Butter.Look(4),
            .. Words("The Stranger: a coat", "The Goose: $GOOSE", "The Bun: itself"),
            .. Postcard.Bath.Look(4, "story_tramBell"),
            .. Words("Returned this year:", "4,112 umbrellas.", "611 socks, unpaired."),
            .. Postcard.Wedding.Look(4, "story_ting"),
            .. Words("One bridge. One temper.", "The letter N."),
            .. Postcard.BusStop.Look(4),
            Watch(Sea),
            new Pause(4),
            new Call("Stay"),
            .. Postcard.Hooks.Look(4),
            .. Words("4,114: you?"),
            new TavroFlow_DeactivateSkipEvent(),
            new TavroFlow_ResumeIslandMusic(),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Stay"] =
        [
            new If(static () => Now.Said(Sandwich, 1)) { new Call("Sandwich") }, new ElseIf(Two) { new Call("Persons") }, new Else { new Call("Person") },
            new If(Two) { new Call("Set") }, new Else { new Call("Rather") },
        ],
        ["Sandwich"] = Words("Not returned: one sandwich, slightly damp."),
        ["Persons"] = Words("Not returned: two persons, slightly damp."),
        ["Person"] = Words("Not returned: one person, slightly damp."),
        ["Set"] = Words("They came as a set, and they'd rather stay."),
        ["Rather"] = Words("They said they'd rather stay."),
    };

    /// <summary>Whoever has just come somewhere arrives first: two journeys at once are refused, and nobody would ever see the end.</summary>
    public sealed class PutToSea : Command
    {
        public override string Gives => "the light";

        protected override IEnumerator<Wait> IEDo()
        {
            yield return Wait.Until(static () => TavroLoadingScreenController.core is { IsLoading: false, IsTransitioning: false });
            TavroPlayerController.core?.DisableAllPlayerCharacter(hide: true);
            TavroLoadingScreenController.core?.ExecuteLoading(new(Scene) { FadeIn = new(1), FadeOut = new(1.5f, FinishDelay: 0) });
        }
    }

    /// <summary>Watched or left, it is followed by a morning on the farm.</summary>
    private sealed class MorningAfter : Component
    {
        private bool _hasBegun;

        public required SceneObject WayHome { get; init; }

        protected override void OnUpdate()
        {
            bool isPlaying = TavroGameData.IsEventPlaying();
            _hasBegun |= isPlaying;
            if (!_hasBegun || isPlaying)
                return;
            Enabled = false;
            Get<Flowchart>().Execute(Over);
            TavroGameCreditsMgr.core?.Deactivate();
            // The scene has given everything back. Nothing comes up any more while it gets dark.
            TavroMainController.core?.HideGameStaticUI();
            TavroGameData.CurrentTeleportToHomeType = TGC.TeleportToHomeType.Sleep;
            // By now most have their bed in the cottage, and what happens that morning happens outside.
            TavroUserData.GetSelectedPlayerData()?.previousSleepIslandID = Farm;
            TavroUIDayAndNightTime.core?.Pause();
            WayHome.Active = true;
        }
    }

    /// <summary>They go on by themselves, as credits do.</summary>
    private static Command[] Words(params string[] lines) =>
    [
        Clear(0.2f),
        .. lines.SelectMany(static line =>
            (Command[])[
                new TavroFlow_Say { isCutscene = true, useCutsceneBottomDialog = true, storyText = line, waitForClick = false, fadeWhenDone = false },
                new Pause(ReadFor),
            ]),
        new TavroFlow_DeactivateCutscene { fadeTime = 0.4f, waitDelay = 0.4f },
    ];
}
