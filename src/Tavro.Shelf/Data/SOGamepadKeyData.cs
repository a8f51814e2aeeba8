using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>A key as it is drawn on a keyboard, and on the pad of each maker.</summary>
public sealed class SOGamepadKeyData
{
    public enum JoystickType { Default, Xbox, Playstation, NintendoSwitch }

    public Vocabulary.TGC.GamepadKey id;
    public bool disableOnKeyboardMode;
    public string keyboardIcon = "";
    public string keyboardKeyCode = "";
    public Color keyboardKeyColor = Color.White;
    public bool useCustomText;
    public string customText = "";
    public List<TavroGamepadJoystickData> joystickData = [];

    /// <summary>As it looks where the game is played; null when nobody has drawn it.</summary>
    public TavroGamepadJoystickData? GetGamepadJoystickData()
    {
        var type = PlatformDefinitionSO.Current.platform switch
        {
            TGC.Platform.XboxGameCore => JoystickType.Xbox,
            TGC.Platform.PS4 => JoystickType.Playstation,
            TGC.Platform.NintendoSwitch => JoystickType.NintendoSwitch,
            _ => JoystickType.Default,
        };
        return joystickData.Find(data => data.joystickType == type);
    }
}

public sealed record TavroGamepadJoystickData(SOGamepadKeyData.JoystickType joystickType, string joystickIcon, string joystickCodeDisplay = "")
{
    public Color joystickCodeColor { get; init; } = Color.White;
}
