using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Sounds;
using Tavro.Content.Stories;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;
using Tavro.Game;
using Tavro.Testing;

namespace Tavro.Content.Tests;

/// <summary>Somebody who plays the real game without a window, by the keys that a player has.</summary>
internal sealed class Player : IDisposable
{
    private const double Patience = 30;

    /// <summary>Every sound is known, and none takes the time to be made.</summary>
    private static readonly SoundBank _sounds = new(CueList.All.Select(static cue => cue with { Make = static _ => new Pcm(new short[64], 1) }));

    /// <param name="isTold">The story begins with the trunk, as for everybody. Without it nothing happens by itself, on the farm.</param>
    public Player(int players = 1, int seed = 1, bool isTold = false)
    {
        Game = new TestGame(Controls.Table, seed);
        Game.Loop.Sound.Bank = _sounds;
        try
        {
            GameScenes.Open(Game.Loop);
            TavroGameData.disableAutoRunEvent = !isTold;
            if (!isTold)
                NewGame.SkipPrologue();
            TavroGameData.TOTAL_PLAYER = players;
            Game.Run(0.5);
        }
        catch
        {
            Game.Dispose();      // or every test after this one says only that a game is running already
            throw;
        }
    }

    public TestGame Game { get; }

    public static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;
    public static TavroPlayer First => TavroPlayerController.core!.players[0];
    public static TavroCharacter Avatar => First.character!;
    public static TavroUIDayAndNightTime Clock => TavroUIDayAndNightTime.core!;
    public static IslandMood Mood => IslandMood.core!;
    public static TavroWorldMgr World => TavroWorldMgr.core!;
    public static TavroGameEventMgr Events => TavroGameEventMgr.core!;

    public static SOItemData Item(string id) => SOGameDatabase.core.GetItemData(id)!;

    /// <summary>Into the bag of the first player, as something found.</summary>
    public static void Give(string item, int quantity = 1) => TavroMainController.core!.AddItem(First, Item(item), quantity);

    /// <summary>As if he stood at its counter.</summary>
    public static TavroMenuShop OpenShop(string shop, TavroPlayer? player = null) =>
        (player ?? First).SetActivePlayerMenu<TavroMenuShop>(menu => menu.shopSOData = SOGameDatabase.core.GetShopData(shop)!);

    /// <summary>He is asked for something, in a quest or an errand.</summary>
    public static void Accept(string quest) => Save.AcceptQuest(SOGameDatabase.core.GetObjectiveData(quest)!, showNotification: false);

    public static void Finish(string quest)
    {
        Accept(quest);
        Save.FinishQuest(SOGameDatabase.core.GetObjectiveData(quest)!, showCompleteNotification: false);
    }

    /// <summary>Begins or continues the game of a slot, without the title.</summary>
    public Player Begin(string slot = "test")
    {
        TavroGameData.CurrentSaveSlotID = slot;
        if (TavroGameData.IsForTwo)
            TavroPlatformControllerMgr.core!.GiveSecondPlayerDevices();
        Assert.True(TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization)));
        if (TavroGameData.disableAutoRunEvent)
            return Arrive();
        // The story may have the players already.
        Game.Run(0.1);
        return Until(static () => TavroWorldMgr.core is { IsActivated: true } && !TavroGameData.IsIslandGeneratingAndTransitioning());
    }

    /// <summary>Saves, leaves for the title, and goes on another day.</summary>
    public Player ComeBack()
    {
        TavroGameFlow.BackToTitleScreen();
        return Until(() => TavroMainController.core == null && !TavroGameData.IsIslandGeneratingAndTransitioning()).Begin().Arrive();
    }

    /// <summary>Reads all that is said, and gives this answer, until everybody has his hands back and this is so; or only until this is so.</summary>
    public Player Listen(Func<bool> isOver, int answer = 0, bool toItsEnd = true)
    {
        var (dialogs, answers, names) = (TavroDialogController.core!, TavroFlow_MenuOptionsDialog.core!, TavroUINameInput.core!);
        for (double time = 0; !isOver() || toItsEnd && TavroGameEventMgr.core is not { IsPlaying: false }; time += 0.25)
        {
            Assert.True(time < 150, $"The story stands still after '{Game.Loop.Stories.Dialogue.Text}' in {TavroIslandManager.core?.currentIslandSOData?.id}; {TavroGameEventMgr.core?.eventID}.");
            if (dialogs.IsActive)
                Press("Select");
            else if (names.IsActive)
            {
                names.Text = "Juno";
                Game.Keys.Tap("Enter");
            }
            else if (answers.IsActive)
            {
                Game.Draw();
                for (int i = 0; i < answer; i++)
                    Press("SelectDown");
                Press("Select");
            }
            else if (TavroGameEventMgr.core is { IsPlaying: true })
                Press("Continue");
            Game.Run(0.25);
        }
        return this;
    }

    /// <summary>Waits until the picture is open on an island and the players may move.</summary>
    public Player Arrive()
    {
        Game.Run(0.1);
        return Until(() => TavroWorldMgr.core is { IsActivated: true } && !TavroGameData.IsIslandGeneratingAndTransitioning()
            && Avatar.isEnabled && TavroMainController.core is { IsPlayerSleeping: false });
    }

    /// <summary>As through a portal, as soon as that is possible.</summary>
    public Player TravelTo(string island) => Until(() => TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(island)!))).Arrive();

    /// <summary>The same, where no stray comes to disturb whoever tries things out.</summary>
    public Player TravelInPeace(string island)
    {
        TravelTo(island);
        TavroIslandSpawnerMgr.core?.Deactivate();
        return this;
    }

    public Player Until(Func<bool> condition)
    {
        for (double waited = 0; !condition(); waited += 0.05)
        {
            Assert.True(waited < Patience, "It did not happen in time. Scenes begin by themselves only in new Player(isTold: true).");
            Game.Run(0.05);
        }
        return this;
    }

    public Player Press(string action, int player = 0)
    {
        Game.Press(action, player);
        return this;
    }

    /// <summary>Presses keys one after the other, as somebody does who looks at the picture.</summary>
    public Player Keys(params ReadOnlySpan<string> actions)
    {
        foreach (string action in actions)
        {
            Game.Draw();
            Press(action).Game.Run(0.4);
        }
        Game.Draw();
        return this;
    }

    /// <summary>Travels there if need be, hears out whoever speaks on the way, and stands before a thing of this name.</summary>
    public Player GoTo(string island, string thing)
    {
        Listen(static () => true);
        if (TavroIslandManager.core!.currentIslandSOData!.id != island)
            Assert.True(TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(island)!)));
        // A scene may have the players again at once.
        Until(() => TavroIslandManager.core?.currentIslandSOData?.id == island && TavroWorldMgr.core is { IsActivated: true }
            && !TavroGameData.IsIslandGeneratingAndTransitioning() && Game.Loop.Scenes.Find(thing) != null);
        return Listen(static () => true).StandAt(Game.Loop.Scenes.Find(thing)!.Position + new Vector3(0, 0, 1.8f), -Vector3.UnitZ);
    }

    /// <summary>Stands at a place of the island's drawing and looks a way.</summary>
    public Player StandAt(float x, float z, Vector3 look)
    {
        var place = DrawnPlan.Of(TavroIslandManager.core!.currentIslandSOData!.id).World(x, z);
        return StandAt(new Vector3(place.X, 0, place.Y), look);
    }

    public Player StandAt(Vector3 place, Vector3 look)
    {
        Avatar.Teleport(place);
        Avatar.Object.TurnTowards(look);
        Game.Run(0.1);
        return this;
    }

    /// <summary>Takes a tool or seeds from the bag into the hand.</summary>
    public Player Hold(string item)
    {
        var player = First;
        if (Avatar.equipment.currentUsedWeaponItemData?.id != item)
            Assert.True(TavroItemUse.Use(player, Save.Items.GetInventorySaveData(player.SaveID, Item(item))!), $"There is no {item} to hold.");
        Game.Run(0.1);
        return this;
    }

    /// <summary>One blow with what is held, until the avatar is free again.</summary>
    public Player Strike()
    {
        Press("Attack");
        Game.Run(0.1);
        return Until(() => Avatar.IsCanDoAction());
    }

    /// <summary>Does what the thing of this name offers.</summary>
    public Player Use(string thing, int player = 0)
    {
        var user = TavroPlayerController.core!.players[player];
        World.Objects.First(item => item.Object.Name == thing).GetActions(user).First().Do(user);
        Game.Run(0.1);
        return this;
    }

    public Player Sleep()
    {
        Clock.JumpTime(70_000);
        Use("bed_porch");
        Press("Select");
        Until(() => TavroMainController.core!.IsPlayerSleeping);
        return Arrive();
    }

    /// <summary>Whether some text on the screen has these words.</summary>
    public bool Reads(string words)
    {
        return Game.Loop.Interface.Screens.Any(Has);

        bool Has(Widget widget) => widget is Label label && label.Text.Contains(words, StringComparison.Ordinal) || widget.Children.Any(Has);
    }

    /// <summary>Fails with all that can be read instead.</summary>
    public void MustRead(string words)
    {
        if (!Reads(words))
            Assert.Fail($"Nobody reads '{words}', but: {string.Join(" | ", Widgets.OfType<Label>().Select(static label => label.Text).Where(static text => text.Length > 0).Distinct())}");
    }

    /// <summary>Everything on the screens, with what is hidden.</summary>
    public IEnumerable<Widget> Widgets => Game.Loop.Interface.Screens.SelectMany(All);

    /// <summary>A widget and everything on it, with what is hidden.</summary>
    public static IEnumerable<Widget> All(Widget widget) => widget.Children.SelectMany(All).Prepend(widget);

    public int Count(string item) => Save.Items.GetSavedItemQuantity("P_0", Item(item));

    public void Dispose() => Game.Dispose();
}
