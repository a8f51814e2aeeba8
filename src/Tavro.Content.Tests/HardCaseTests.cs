/*
 * Throws two events at the game in quick succession, such as a death during a journey or a bed
 * question still open when both players fall, and checks that play settles into one normal state.
 * A table gives the number of players, the expected day and the action for a named case; the
 * theory starts a game, runs the action, waits a fixed span and compares day, clock and
 * characters. A second test covers what is shown at home after a fall.
 */
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>Two things at once that each end a day or begin a journey: afterwards everybody is on his feet, on the right day.</summary>
public class HardCaseTests
{
    private static TavroLoadingScreenController Loading => TavroLoadingScreenController.core!;
    private static TavroPlayerController Players => TavroPlayerController.core!;

    /// <summary>
    /// The key is more than a label: the theory tests whether it starts with "bed", so renaming a
    /// case can change what is asserted.
    /// </summary>
    private static readonly Dictionary<string, (int Players, int Day, Action<Player> Do)> _cases = new()
    {
        ["death on the way"] = (1, 2, static me => { Go("pawVillage"); me.Game.Run(0.2); Kill(0); }),
        ["death, then a portal"] = (1, 2, static me => { Kill(0); me.Game.Run(0.5); Go("pawVillage"); }),
        ["death with the question of the bed open"] = (2, 2, static me => { me.Use("bed_porch").Game.Run(0.3); Kill(0); Kill(1); me.Game.Run(0.3); me.Press("Select"); }),
        ["death while they go to bed"] = (2, 2, static me => { me.Use("bed_porch").Press("Select").Game.Run(1); Kill(1); Kill(0); }),
        ["bed beside a partner who lies there"] = (2, 2, static me => { Kill(1); me.Game.Run(1); me.Use("bed_porch").Press("Select"); }),
        ["death in the morning, before the picture is open"] = (
            1, 2,
            static me =>
            {
                // Stops at the moment day 2 has its world, so the death falls in the new morning.
                // The expected day stays 2: this death must not lead on to day 3.
                me.Use("bed_porch").Press("Select").Until(static () => Player.Save.currentDay == 2 && Player.World is { IsActivated: true });
                Kill(0);
            }),
        ["bed just before dawn"] = (1, 2, static me => { Player.Clock.JumpTime(17_950); me.Use("bed_porch").Game.Run(2); me.Press("Select"); }),
        ["fainting on the way to bed"] =
            (1, 2, static me => { me.Use("bed_porch").Press("Select").Game.Run(0.5); TavroMainController.core!.TeleportToHome(TGC.TeleportToHomeType.Faint); }),
        ["a story sends them home while they travel"] = (1, 2, static me => { Go("pawVillage"); me.Game.Run(0.1); TavroMainController.core!.TeleportToHome(TGC.TeleportToHomeType.Event, delay: 0); }),
        ["pause as the portal takes them"] = (1, 1, static me => { me.Press("OpenPauseMenu"); Go("pawVillage"); }),
        ["pause in death"] = (1, 2, static me => { Kill(0); me.Game.Run(0.5); me.Press("OpenPauseMenu").Game.Run(3); me.Press("BackClose"); }),
        ["bag opened as the partner goes to bed"] =
            (2, 2, static me => { me.Use("bed_porch").Game.Run(0.3); Players.players[1].SetActivePlayerMenu<TavroMenuGameCore>(); me.Press("Select"); }),
    };

    public static TheoryData<string> Cases => [.. _cases.Keys];

    [Theory]
    [MemberData(nameof(Cases))]
    public void Everybody_is_on_his_feet_again(string name)
    {
        var (count, day, act) = _cases[name];
        using var me = new Player(count).Begin();
        Player.Clock.JumpTime(70_000);
        act(me);
        me.Game.Run(14);
        Assert.Equal((day, false, false, 1f), (Player.Save.currentDay, Loading.IsTransitioning, Player.Clock.IsPaused, GameLoop.Current.Clock.Scale));
        // Cases named "bed..." must not end at dusk; for the others the expected value is null,
        // which a real time event differs from.
        Assert.NotEqual(name.StartsWith("bed", StringComparison.Ordinal) ? TGC.TimeEvent.Dusk : null, (TGC.TimeEvent?)Player.Clock.GetTimeEvent());
        Assert.Equal(TGC.TeleportToHomeType.Default, TavroGameData.CurrentTeleportToHomeType);
        Assert.All(
            Players.Characters, static one => Assert.Equal((true, TGC.UnitState.Idle), (one.isEnabled && one.combatData.currentHealth > 0, one.curState)));
        // One more journey shows that nothing left over from the two events blocks travel.
        Go("pawVillage");
        me.Arrive();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Who_wakes_up_at_home_after_a_fall_is_told_once_how_he_came_there(int players)
    {
        using var me = new Player(players).Begin();
        Player.Clock.JumpTime(70_000);
        for (int i = 0; i < players; i++)
            Kill(i);
        me.Until(static () => Player.Save.currentDay == 2).Arrive().Game.Run(1);
        var line = Assert.Single(me.Widgets.OfType<Label>(), static label => label.Text.Contains("brought home", StringComparison.Ordinal));
        // With one player, ^1 is index 0 and his portrait must stand beside the line; with two it
        // is index 1, and that portrait must not be active there.
        Assert.Equal(players == 1, line.Parent!.Children.OfType<IconView>().Any(static icon => icon.Active && icon.Icon == Players.players[^1].portrait));
    }

    /// <summary>
    /// Starts the journey without waiting for its end; a caller who needs the arrival calls Arrive
    /// afterwards.
    /// </summary>
    private static void Go(string island) => TavroIslandTeleporter.Travel(new(SOGameDatabase.core.GetIslandData(island)!));
    private static void Kill(int player) => Players.players[player].character!.UpdateHealth(0);
}
