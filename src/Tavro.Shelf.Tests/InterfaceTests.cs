/*
 * Tries interface pieces one by one: canvas scaling, widget places, the cast bar, skill slots, the
 * tooltip card, camera input, joined grids, the experience bar and the picture options. They hang
 * in a game that a Player owns, and disposing of the Player ends it. xUnit makes a new instance
 * for each test, so each starts with its own game and camera. Tests that need Player.First call
 * Begin beforehand; the others make do with spawned components or a bare Screen.
 */
using System.Numerics;
using Tavro.Content.Tests;
using Tavro.Engine;
using Tavro.Engine.Host;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;
using Tavro.Testing;

namespace Tavro.Shelf.Tests;

/// <summary>Pieces of the interface that no menu has, over a real game.</summary>
public sealed class InterfaceTests : IDisposable
{
    private readonly Player _me = new();

    public InterfaceTests()
    {
        // A camera has to be there, and the short run lets it take effect, before a test puts
        // anything into the picture.
        Put(new VirtualCamera { FieldOfView = 50, Distance = 12 });
        Game.Run(0.1);
    }

    public void Dispose() => _me.Dispose();

    private TestGame Game => _me.Game;

    /// <summary>
    /// Spawns the component on an object of its own and gives it back typed, so that a test can go
    /// on using it.
    /// </summary>
    private static T Put<T>(T component) where T : Component
    {
        new SceneObject("piece") { Components = { component } }.Spawn();
        return component;
    }

    [Theory]
    [InlineData(450, 800, 0, 640, 800)]
    [InlineData(525, 800, 0.5f, 720, 720)]
    [InlineData(1280, 720, 1, 800, 640)]
    public void A_screen_follows_the_shape_of_the_window_when_it_is_told(int width, int height, float match, float wide, float high)
    {
        Screen first = new(), second = new(), third = new(), off = new() { Match = 0.3f };
        Put(new TavroDynamicCanvasScaler(first) { matchWidthOrHeight = true });
        Put(new TavroDynamicCanvasScaler(second) { updateWidthSize = true });
        // With no option set, the height of the reference follows the window and its width stays
        // 1920; updateWidthSize does the opposite and keeps 1080.
        Put(new TavroDynamicCanvasScaler(third));
        // Disabled, so it must keep its 0.3 although the message is sent.
        Put(new TavroDynamicCanvasScaler(off) { matchWidthOrHeight = true, Enabled = false });
        Game.Loop.Window.Show(new(width, height), WindowMode.Framed);
        // Sent after the window has its new size, since that size is what the scalers go by.
        Game.Loop.Messages.Send(TavroDynamicCanvasScaler.Message);
        Assert.Equal((match, new(wide, 1080), new(1920, high), 0.3f), (first.Match, second.Reference, third.Reference, off.Match));
    }

    [Fact]
    public void A_widget_goes_from_one_of_its_places_to_another()
    {
        var widget = new Widget();
        var places = new TavroUIDynamicRectTransform(widget, new(Vector2.Zero, Vector2.Zero, new(5, 6)), new(Vector2.UnitX, Vector2.One, new(-7, 0)));
        // Places are counted from 0, so this is the second one.
        places.SetTransformIndex(1);
        Assert.Equal((Vector2.UnitX, Vector2.One, new Vector2(-7, 0)), (widget.AnchorMin, widget.AnchorMax, widget.Pos));
    }

    [Fact]
    public void What_is_waited_for_comes_once_at_once_or_not_at_all()
    {
        var cast = Put(new TavroCastManager());
        int done = 0;
        void Begin() => cast.Init(1, Vector3.One, () => done++);
        Begin();
        Game.Run(0.9);
        // The cast takes 1 second: at 0.9 nothing is done yet and its bar is still on show.
        Assert.Equal((0, 1), (done, Game.Loop.Scenes.All<TavroChargeBar>().Count));
        Game.Run(2);
        Assert.Equal((1, 0), (done, Game.Loop.Scenes.All<TavroChargeBar>().Count));
        Begin();
        // Finish calls back at once, without waiting for the time to pass.
        cast.Finish();
        Begin();
        cast.Disable();
        // Runs well past the second, so that a callback from the finished or the disabled cast
        // would be noticed. The count stays at 2: one waited for, one finished early, none from
        // the disabled cast.
        Game.Run(2);
        Assert.Equal(2, done);
    }

    [Fact]
    public void A_skill_of_nobody_is_ready_when_it_is_paid_for_and_rested()
    {
        var slot = new TavroFreeSkillSlot(80);
        _ = new Screen { Children = { slot } };
        // An empty slot is never ready, whatever the player could pay.
        Assert.False(slot.IsAvailable(99, 99));
        slot.SetSkill("fireBall", 1, manaCost: 2, hpCost: 5);
        // The arguments are mana and then health. Having exactly the cost is enough; one point
        // less of either is not.
        Assert.Equal((true, false, false), (slot.IsAvailable(2, 5), slot.IsAvailable(1, 5), slot.IsAvailable(2, 4)));
        slot.CoolingDown(2.5f);
        Game.Run(2.4);
        // The rest is 2.5 seconds: at 2.4 it still holds, at 2.6 it is over.
        Assert.False(slot.IsAvailable(2, 5));
        Game.Run(0.2);
        Assert.True(slot.IsAvailable(2, 5));
    }

    [Fact]
    public void A_card_keeps_beside_what_it_tells_about_and_in_the_picture()
    {
        var card = Put(new TavroUIToolTipFollower());
        var slot = new Widget { Pos = new(300, 200), Size = new(80) };
        _ = new Screen { Children = { slot } };
        card.Activate("carrot", "Items/carrot", "Items/carrot", slot);
        // The slot spans 300 to 380, and the card begins 14 to the right of it at the same height.
        Assert.Equal(0, Vector2.Distance(new(394, 200), Look().Corner), 0.1f);
        card.Activate("carrot", "Items/carrot", "Items/carrot");
        // Without a slot the card follows the pointer. In the last corner of the window it would
        // hang out of the picture, so it has to be pushed back to the edges.
        Game.Loop.Interface.PointerAt = new(1279, 719);
        var seen = Look();
        Assert.Equal((card.Root.Rect.Right, card.Root.Rect.Bottom), (seen.Right, seen.Bottom));

        Rect Look()
        {
            // The card is placed in the course of running and drawing, so a few frames pass before
            // its rectangle is read.
            for (int i = 0; i < 3; i++)
                Game.Run(0.05).Draw();
            return card.Root.Children[0].Rect;
        }
    }

    [Fact]
    public void The_camera_may_turn_while_a_player_needs_his_hand_for_nothing_else()
    {
        _me.Begin();
        var player = Player.First;
        var input = player.gameGlobalInput;
        Assert.Equal((true, true, false), (input.IsPlayerEnabled, input.IsEnableCameraRotation, input.IsMouseMoving));
        // The threshold lies above 0.09 and no higher than 0.1, and it applies in both directions.
        foreach (var (way, moves) in ((float, bool)[])[(0.09f, false), (-0.1f, true)])
        {
            Game.Mouse.Set("MouseY", way);
            Game.Run(GameLoop.StepTime);
            Assert.Equal(moves, input.IsMouseMoving);
        }
        // Disabling the character switches off the player's input as well, even while the
        // character stays visible.
        player.character!.Disable(hide: false);
        Assert.Equal((false, false), (input.IsPlayerEnabled, input.IsEnableObjectActionSelector));
    }

    [Fact]
    public void Beyond_either_end_of_a_grid_the_other_one_begins()
    {
        _me.Begin();
        var player = Player.First;
        TavroInventory first = new(player, new(), 3, 6), second = new(player, new(), 3, 6);
        TavroGamePadUIGridCombiner.CombineGrids(first, second, combineHorizontal: true, combineVertical: true);
        var (from, to) = (first.SelectionItems, second.SelectionItems);
        // With 3 columns the slots are 0 to 2 above and 3 to 5 below. Up from 0 enters the other
        // grid at the bottom of the same column (3), and left from 0 at the end of the same row
        // (2).
        Assert.Equal(
            [to[3], to[2], to[0], to[5]],
            [from[0][UIDirection.Up], from[0][UIDirection.Left], from[3][UIDirection.Down], from[3][UIDirection.Left]]);
    }

    [Fact]
    public void Experience_fills_a_bar_and_the_picture_can_be_as_it_was_painted()
    {
        _me.Begin();
        var player = Player.First;
        var record = player.playerSaveData!;
        // Half of what this level asks for, so the bar should settle at 0.5.
        record.exp = TavroGameData.GetEXPToLevelPlayer(record.level) / 2;
        var bar = new TavroUIExperienceBar(player);
        _ = new Screen { Children = { bar } };
        Game.Run(0.1);
        Assert.Equal(0.5f, bar.Value, 0.05f);

        // Kept whole, because switching back on must restore all quality settings and not only
        // Bloom.
        var before = Game.Loop.Renderer.Quality;
        TavroGameOption.SetPostProcessing(false);
        Assert.False(Game.Loop.Renderer.Quality.Bloom);
        TavroGameOption.SetPostProcessing(true);
        Assert.Equal(before, Game.Loop.Renderer.Quality);
    }
}
