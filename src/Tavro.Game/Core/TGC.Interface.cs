namespace Tavro.Game;

/// <summary>Interface and input.</summary>
public static partial class TGC
{
    public enum HeroMenuInfo { Information, Stats, Skill, Rune }

    /// <summary>The input family that drives prompts, button glyphs and layout; Custom is touch.</summary>
    public enum HintInputMode { KeyboardAndMouse, Joystick, Custom, None }

    /// <summary>Tabs of the options menu.</summary>
    public enum GameOptions { General, Video, Graphics, Sound, ControlGamepad, ControlKeyboardMouse }

    /// <summary>Tutorial control instructions.</summary>
    public enum InstructionDisplayType
    {
        Movement, Attack, Dodge, OpenMenu, UsingItem, UsingSkill, OpenQuest, UsingFirstMagicSkill, WorldMap, LockOnTarget,
    }

    /// <summary>Mode of the save-and-load menu.</summary>
    public enum MenuSaveAndLoadType { PlayMode, SaveMode, LoadMode }

    /// <summary>The gamepad controls that hints and instructions name.</summary>
    public enum GamepadKey
    {
        Joystick_LeftStick, Joystick_RightStick, Joystick_LeftStick_Left, Joystick_LeftStick_Up, Joystick_LeftStick_Right,
        Joystick_LeftStick_Down, Joystick_DPad_Left, Joystick_DPad_Up, Joystick_DPad_Right, Joystick_DPad_Down, Joystick_LB, Joystick_RB,
        Joystick_LT, Joystick_RT, Joystick_LS, Joystick_RS, Joystick_Action_Left, Joystick_Action_Up, Joystick_Action_Right,
        Joystick_Action_Down, Joystick_Start, Joystick_Select,
    }
}
