/*
 * Checks how gamepads find their players and how one console pad is read through its own button
 * names. Devices are plugged into the game's InputMapper and set by hand; the values are read
 * after the loop has made a step, so each check follows a Run.
 */
using Tavro.Content;
using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Game;
using Tavro.Testing;
using static Tavro.Shelf.TavroPlatformCustomInput_PS5;

namespace Tavro.Shelf.Tests;

public sealed class PadTests : IDisposable
{
    private readonly TestGame _game = new(Controls.Table);

    public void Dispose()
    {
        // The setting is static and outlives the game, so it is put back for the tests that
        // follow.
        TavroGameData.swapEnterButtonMode.Value = false;
        _game.Dispose();
    }

    private InputMapper Input => _game.Loop.Input;

    /// <summary>
    /// Without a dead zone a value arrives exactly as it was set, which the comparison with 0.5
    /// needs.
    /// </summary>
    private Device Plug(int id) => Input.Connect(new Device(DeviceKind.Gamepad, id, $"Pad {id}") { DeadZone = 0 });

    [Fact]
    public void Whoever_presses_something_on_a_free_pad_gets_it()
    {
        // Switched off before plugging in, so that no pad gets an owner by merely being connected.
        Input.GivesPadsAway = false;
        Device[] pads = [Plug(0), Plug(1), Plug(2)];
        Input.AssignJoysticksToPlayers();
        Assert.Equal((Input.Players[0], 0), (Input.FindPlayerWithoutJoystick(), pads.Sum(static pad => pad.Owners)));
        var keyboard = Input.Find(DeviceKind.Keyboard)!;
        // Player 0 now has a pressed device of his own, yet he still counts as having no pad.
        Input.Players[0].Devices.Take(keyboard);
        keyboard.Set("W");      // he lets his elbow lie on what he does not play with
        pads[1].Set("South");
        pads[2].Set("South");
        _game.Run(GameLoop.StepTime);
        Input.AssignJoysticksToPlayers();
        Assert.Equal((true, true), (Input.DoAllPlayersHaveJoysticks(), Input.GivesPadsAway));
        // Pads go to the players in order: the first pressed one to player 0, the next to player
        // 1. Pad 0 was not pressed and stays free.
        Assert.Equal((pads[1], pads[2]), (Input.Players[0].Devices.First(DeviceKind.Gamepad), Input.Players[1].Devices.First(DeviceKind.Gamepad)));

        Assert.False(Input.AssignJoysticksToPlayer(0));
        // With autoAssignInput no press is needed: the player gets the free pad 0 and gives up pad
        // 1.
        Assert.True(Input.AssignJoysticksToPlayer(0, autoAssignInput: true));
        Assert.Equal((pads[0], 0), (Input.Players[0].Devices.First(DeviceKind.Gamepad), pads[1].Owners));
        // Skips the heading and takes the last part of each line, the owner. Players are counted
        // from 1 here.
        Assert.Equal(["player 1", "free", "player 2"], Heard.During(Input.ShowJoystickInfo).Skip(1).Select(static line => line.Split(", ")[^1]));
    }

    [Fact]
    public void The_pad_of_a_console_is_asked_by_its_own_buttons()
    {
        var pads = (Plug(0), Plug(1));
        var own = new TavroPlatformCustomInput_PS5(playerId: 1)
        {
            Keys = new() { ["Select"] = (Input_PS5.Cross, Input_PS5.Circle), ["Roll"] = (Input_PS5.DpadUp, null), ["MoveY"] = (Input_PS5.LeftStickY, null) },
        };
        new SceneObject("pad") { Components = { own } }.Spawn();
        string Press(string button)
        {
            pads.Item2.Set(button);
            _game.Run(GameLoop.StepTime);
            string answer = string.Join(' ', own.Keys.Keys.Where(own.GetKeyDown));
            // Released and stepped once more, so that the next press is a new one.
            pads.Item2.Set(button, 0);
            _game.Run(GameLoop.StepTime);
            return answer;
        }
        Assert.Equal(("Select", "", "Roll"), (Press("South"), Press("East"), Press("PadUp")));
        TavroGameData.swapEnterButtonMode.Value = true;
        Assert.Equal(("", "Select", "Roll"), (Press("South"), Press("East"), Press("PadUp")));

        pads.Item1.Set("LeftY", -1);      // somebody else's
        pads.Item2.Set("Menu");
        _game.Run(GameLoop.StepTime);
        // A held Menu button is in none of the Keys and doesn't count as input.
        Assert.Equal((0, false), (own.GetAxis("MoveY"), own.AnyInput));
        pads.Item2.Set("LeftY", 0.5f);
        pads.Item2.Set("PadUp");
        _game.Run(GameLoop.StepTime);
        // Roll is bound to a button, so it is 0 as an axis even while it is held.
        Assert.Equal((0.5f, 0, true), (own.GetAxis("MoveY"), own.GetAxis("Roll"), own.AnyInput));
        // Uses up the press: the button is still held, but Roll no longer reports it.
        own.Spend("Roll");
        Assert.False(own.GetKeyDown("Roll") || own.GetKeyPressed("Roll"));
    }
}
