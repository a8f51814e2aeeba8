using Tavro.Engine;
using Tavro.Engine.Input;

namespace Tavro.Shelf;

/// <summary>Other ways to give pads away: to whoever presses something on them.</summary>
public static class Joysticks
{
    extension(InputMapper input)
    {
        /// <summary>The first one; null when everybody has a pad.</summary>
        public InputPlayer? FindPlayerWithoutJoystick() => Array.Find(input.Players, static player => !player.Devices.Has(DeviceKind.Gamepad));

        public bool DoAllPlayersHaveJoysticks() => input.FindPlayerWithoutJoystick() == null;

        /// <summary>
        /// Each free pad on which somebody presses something goes to the first player who has none. Once all have one, new pads are given away by themselves.
        /// </summary>
        public void AssignJoysticksToPlayers()
        {
            foreach (var pad in input.Devices)
                if (IsFree(pad) && pad.IsUsed && input.FindPlayerWithoutJoystick() is { } player)
                    player.Devices.Give(pad);
            input.GivesPadsAway |= input.DoAllPlayersHaveJoysticks();
        }

        /// <summary>This player lays his pads aside and takes the free one on which something is pressed. False: there is none.</summary>
        /// <param name="autoAssignInput">He takes any free one.</param>
        public bool AssignJoysticksToPlayer(int playerIndex, bool autoAssignInput = false)
        {
            var free = input.Devices.FirstOrDefault(pad => IsFree(pad) && (autoAssignInput || pad.IsUsed));
            if (free == null)
                return false;
            var hands = input.Players[playerIndex].Devices;
            while (hands.First(DeviceKind.Gamepad) is { } old)
                hands.Take(old);
            hands.Give(free);
            return true;
        }

        /// <summary>Writes all pads into the log, and who has them.</summary>
        public void ShowJoystickInfo()
        {
            Device[] pads = [.. input.Devices.Where(static device => device.Kind == DeviceKind.Gamepad)];
            Log.Info($"- Joystick Count: {pads.Length}");
            foreach (var (i, pad) in pads.Index())
            {
                var owner = Array.Find(input.Players, player => player.Devices.Contains(pad));
                Log.Info($"-> Joystick {i}: {pad.Name}, {pad.Style}, number {pad.Id}, {(owner == null ? "free" : $"player {owner.Number + 1}")}");
            }
        }
    }

    private static bool IsFree(Device device) => device is { Kind: DeviceKind.Gamepad, Owners: 0 };
}
