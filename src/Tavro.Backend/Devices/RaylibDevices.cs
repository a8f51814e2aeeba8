using System.Runtime.InteropServices;
using Raylib_cs;
using Tavro.Engine.Input;
using Tavro.Engine.UI;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>Writes what the window library sees into the engine's devices, once a picture, before its steps.</summary>
public sealed class RaylibDevices(InputMapper input)
{
    private static readonly KeyboardKey[] Keys = [.. Elements.Of(DeviceKind.Keyboard).Select(Enum.Parse<KeyboardKey>)];
    private static readonly GamepadButton[] Buttons =
    [
        GamepadButton.RightFaceDown, GamepadButton.RightFaceRight, GamepadButton.RightFaceLeft, GamepadButton.RightFaceUp,
        GamepadButton.LeftFaceUp, GamepadButton.LeftFaceRight, GamepadButton.LeftFaceDown, GamepadButton.LeftFaceLeft,
        GamepadButton.LeftTrigger1, GamepadButton.RightTrigger1, GamepadButton.LeftThumb,
        GamepadButton.RightThumb, GamepadButton.MiddleLeft, GamepadButton.MiddleRight,
    ];
    private readonly Device _keys = input.Connect(new(DeviceKind.Keyboard)), _mouse = input.Connect(new(DeviceKind.Mouse));
    private readonly Device?[] _pads = new Device?[4];
    private readonly List<Finger> _fingers = [];
    private bool _focused, _isTouched;

    public void Read()
    {
        NoticeFocus();
        ReadKeys();
        ReadMouse();
        for (int n = 0; n < _pads.Length; n++)
            ReadPad(n);
    }

    private void NoticeFocus()
    {
        bool focused = IsWindowFocused();
        if (_focused && !focused)
            foreach (var device in input.Devices)
                device.ReleaseAll();
        // While the player was elsewhere he may have changed the layout.
        if (focused && !_focused)
            input.Label(_keys, KeyboardLayout.ReadLetters());
        _focused = focused;
    }

    private void ReadKeys()
    {
        // The queue also knows keys that are up again already.
        for (int key; (key = GetKeyPressed()) != 0;)
            if (Array.IndexOf(Keys, (KeyboardKey)key) is >= 0 and var tapped)
                _keys.Set(tapped, 1);
        for (int i = 0; i < Keys.Length; i++)
            _keys.Set(i, IsKeyDown(Keys[i]) ? 1 : 0);
    }

    /// <summary>Its buttons have no queue: a click shorter than a picture is lost.</summary>
    private void ReadMouse()
    {
        // The left button belongs to the finger while there is one.
        for (int i = _isTouched ? 1 : 0; i < 5; i++)
            _mouse.Set(i, IsMouseButtonDown((MouseButton)i) ? 1 : 0);
        var way = GetMouseDelta();
        _mouse.Set("Wheel", GetMouseWheelMove());
        _mouse.Set("MouseX", way.X);
        _mouse.Set("MouseY", -way.Y);
    }

    private void ReadPad(int n)
    {
        if (!IsGamepadAvailable(n))
        {
            if (_pads[n] is { } gone)
                input.Disconnect(gone);
            _pads[n] = null;
            return;
        }
        var pad = _pads[n] ??= input.Connect(new(DeviceKind.Gamepad, n, GetGamepadName_(n)));
        for (int i = 0; i < Buttons.Length; i++)
            pad.Set(i, IsGamepadButtonDown(n, Buttons[i]) ? 1 : 0);
        pad.Set("L2", (GetGamepadAxisMovement(n, GamepadAxis.LeftTrigger) + 1) / 2);
        pad.Set("R2", (GetGamepadAxisMovement(n, GamepadAxis.RightTrigger) + 1) / 2);
        pad.Set("LeftX", GetGamepadAxisMovement(n, GamepadAxis.LeftX));
        pad.Set("LeftY", -GetGamepadAxisMovement(n, GamepadAxis.LeftY));
        pad.Set("RightX", GetGamepadAxisMovement(n, GamepadAxis.RightX));
        pad.Set("RightY", -GetGamepadAxisMovement(n, GamepadAxis.RightY));
    }

    /// <summary>Tells the interface of all fingers. False: there are none, and the mouse points.</summary>
    public bool ReadFingers(Interface ui)
    {
        bool wasTouched = _isTouched;
        _fingers.Clear();
        for (int i = 0; i < GetTouchPointCount(); i++)
            _fingers.Add(new(GetTouchPointId(i), GetTouchPosition(i) * GetWindowScaleDPI()));
        _isTouched = _fingers.Count > 0;
        if (!_isTouched && !wasTouched)
            return false;
        ui.Touch(CollectionsMarshal.AsSpan(_fingers));
        return true;
    }
}
