namespace Tavro.Game;

/// <summary>Interface and input.</summary>
public static partial class TGC
{
    /// <summary>The input family that drives prompts, button glyphs and layout; Custom is touch.</summary>
    public enum HintInputMode { KeyboardAndMouse, Joystick, Custom, None }

    /// <summary>Tutorial control instructions.</summary>
    public enum InstructionDisplayType
    {
        Movement, Attack, Dodge, OpenMenu, UsingItem, UsingSkill, OpenQuest, UsingFirstMagicSkill, WorldMap, LockOnTarget,
    }

    /// <summary>Mode of the save-and-load menu.</summary>
    public enum MenuSaveAndLoadType { PlayMode, SaveMode, LoadMode }

    /// <summary>How the controls menu groups the actions.</summary>
    public enum ActionCategory { Combat, Interaction, UI, Shop, Inventory, Map, Event, Other, Fixed }

    /// <summary>Which actions are on at the same time.</summary>
    public enum MapCategory { Combat, Interaction, UI, Shop, Inventory, Map, Event, Other, Fixed }
}
