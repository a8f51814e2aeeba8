using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Two players press whatever comes to hand. Every error of the game ends the test.</summary>
public class MonkeyTests
{
    private static readonly string[] _islands = ["thunderbunnFarm", "pawVillage", "umbrellaCottage"];

    private static readonly string[] _keys =
    [
        "Attack", "Dodge", "Interact1", "Interact1", "Interact2", "Select", "Select", "BackClose", "OpenMenu", "OpenPauseMenu", "SelectUp", "SelectDown", "SelectLeft", "SelectRight", "MoveToLeftPanel", "MoveToRightPanel",
        "Item1", "Item2", "Item3", "Item4", "QuickSelect", "SetShortcuts", "DropItem", "SortItem", "SplitItem", "DeleteSaveData",
    ];

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    public void Nothing_breaks_whatever_is_pressed(int seed, int players)
    {
        using var me = new Player(players, seed).Begin();
        var chance = new Rng(seed);
        for (int i = 0; i < 4; i++)
            foreach (string item in (string[])["log", "bread", "chestOak", "fenceWood", "copperAxe", "hammerOld", "hamperDulcie", "swordIron", "headStraw"])
                TavroMainController.core?.AddItem(TavroPlayerController.core!.players[0], SOGameDatabase.core.GetItemData(item)!, 2, showNotification: false);
        for (int press = 0; press < 2500; press++)
        {
            var input = GameLoop.Current.Input.Players[chance.Between(0, players - 1)];
            if (press % 7 == 0)
            {
                input.Push("MoveX", chance.Between(-1, 1));
                input.Push("MoveY", chance.Between(-1, 1));
            }
            // The way out of the game is not tried.
            if (TavroUIGamePauseSelection.core is { IsActive: true } && chance.Chance(50))
                TavroUIGamePauseSelection.core.Deactivate();
            input.Tap(chance.Pick(_keys));
            me.Game.Run(chance.Range(0.02f, 0.3f));
            if (press % 400 == 399 && TavroPlayerController.core != null)
                TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(chance.Pick(_islands))!));
        }
        me.Game.Run(10);
        Assert.True(TavroTitleScreenController.core != null || TavroMainController.core != null);
    }
}
