using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>
/// The pad of a console, asked by its own buttons: each action lies on one of them, whatever its player has chosen in the menu. The first player has the first
/// pad, the second one the second.
/// </summary>
public sealed class TavroPlatformCustomInput_PS5(int playerId) : TavroPlatformCustomInput
{
    private static readonly string[] _elements =
        ["LeftX", "LeftY", "RightX", "RightY", "South", "East", "West", "North", "PadLeft", "PadRight", "PadUp", "PadDown", "L1", "R1", "L2", "R2", "L3", "R3",
            "Menu", "View"];

    private readonly HashSet<string> _spent = [];

    public enum Input_PS5
    {
        LeftStickX, LeftStickY, RightStickX, RightStickY, Cross, Circle, Square, Triangle, DpadLeft, DpadRight, DpadUp, DpadDown, L1, R1, L2, R2, L3, R3,
        Options, Touchpad,
    }

    /// <summary>Where each action lies; and where else when confirm and back have changed places.</summary>
    public required Dictionary<string, (Input_PS5 PS5DefaultInput, Input_PS5? PS5SwappedInput)> Keys { get; init; }

    public bool IsConnected => Pad != null;

    /// <summary>Somebody has it in his hands. Who only asks for the pause is not yet there.</summary>
    public bool AnyInput
    {
        get
        {
            if (Pad is not { } pad)
                return false;
            for (var input = Input_PS5.LeftStickX; input <= Input_PS5.Touchpad; input++)
                if (input != Input_PS5.Options && pad.Value(_elements[(int)input]) != 0)
                    return true;
            return false;
        }
    }

    private Device? Pad
    {
        get
        {
            var devices = GameLoop.Current.Input.Devices;
            for (int i = 0, number = 0; i < devices.Count; i++)
                if (devices[i].Kind == DeviceKind.Gamepad && number++ == playerId)
                    return devices[i];
            return null;
        }
    }

    public override bool GetKeyDown(string ID) => Is(ID, static (pad, button) => pad.WentDown(button));
    public override bool GetKeyPressed(string ID) => Is(ID, static (pad, button) => pad.IsHeld(button));
    public override bool GetKeyUp(string ID) => Is(ID, static (pad, button) => pad.WentUp(button));
    public override void Spend(string ID) => _spent.Add(ID);

    /// <summary>Sticks are where they are, whatever has changed places.</summary>
    public override float GetAxis(string ID) =>
        Keys.TryGetValue(ID, out var key) && key.PS5DefaultInput <= Input_PS5.RightStickY ? Pad?.Value(_elements[(int)key.PS5DefaultInput]) ?? 0 : 0;

    /// <summary>What is spent does nothing until it is pressed anew.</summary>
    protected override void OnLateUpdate()
    {
        if (_spent.Count > 0)
            _spent.RemoveWhere(action => !IsOn(action, static (pad, button) => pad.IsHeld(button)));
    }

    private bool Is(string action, Func<Device, Element, bool> question) => !_spent.Contains(action) && IsOn(action, question);

    private bool IsOn(string action, Func<Device, Element, bool> question)
    {
        if (!Keys.TryGetValue(action, out var key) || Pad is not { } pad)
            return false;
        var input = TavroGameData.swapEnterButtonMode ? key.PS5SwappedInput ?? key.PS5DefaultInput : key.PS5DefaultInput;
        return Elements.TryParse(_elements[(int)input], out var button) && question(pad, button);
    }
}
