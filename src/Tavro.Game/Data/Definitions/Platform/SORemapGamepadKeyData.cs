using Tavro.Engine;

namespace Tavro.Game;

/// <summary>An action as the controls menu and the hints show it.</summary>
[NamesNothing]
public sealed class SORemapGamepadKeyData
{
    /// <summary>Key: the input action's name.</summary>
    public string gamepadKey = "";

    /// <summary>Where the controls menu lists it.</summary>
    public TGC.ActionCategory actionCategory;
    public TGC.MapCategory mapCategory;

    /// <summary>Which part of an axis it is.</summary>
    public AxisRange axisRange;

    /// <summary>Listed (and checked for a missing binding) for gamepads, keyboards, mice.</summary>
    public bool visibleOnJoystickList;

    public bool visibleOnKeyboardList;
    public bool visibleOnMouseList;

    /// <summary>Listed for player 1, player 2.</summary>
    public bool visibleOnP1;

    public bool visibleOnP2;

    /// <summary>When set, the input action actually registered and shown instead of gamepadKey.</summary>
    public string rootKeyId = "";

    /// <summary>The input action whose key it is.</summary>
    public string BoundAction => rootKeyId.Length > 0 ? rootKeyId : gamepadKey;

    public enum AxisRange { Full, Positive, Negative }
}
