namespace Tavro.Game;

/// <summary>Allows the players something, or forbids it. It is kept in the save, and whoever reads the flag follows at once.</summary>
public abstract class ControlCommand(Action<TavroSavePlayer, bool> set) : StoryCommand
{
    public bool condition = true;

    protected override void Do()
    {
        if (Save is { } save)
            set(save, condition);
    }
}

public sealed class TavroFlow_ControlAttackUsage() : ControlCommand(static (save, on) => save.controlAttackUsage = on);
public sealed class TavroFlow_ControlAutoTarget() : ControlCommand(static (save, on) => save.controlAutoTarget = on);
public sealed class TavroFlow_ControlDodgeUsage() : ControlCommand(static (save, on) => save.controlDodgeUsage = on);
public sealed class TavroFlow_ControlDropItem() : ControlCommand(static (save, on) => save.controlDropItem = on);
public sealed class TavroFlow_ControlGestureUsage() : ControlCommand(static (save, on) => save.controlGestureUsage = on);
public sealed class TavroFlow_ControlItemUsage() : ControlCommand(static (save, on) => save.controlItemUsage = on);
public sealed class TavroFlow_ControlManaBarVisibility() : ControlCommand(static (save, on) => save.controlManaBarVisibility = on);
public sealed class TavroFlow_ControlMenuUsage() : ControlCommand(static (save, on) => save.controlMenuUsage = on);
public sealed class TavroFlow_ControlQuestUI() : ControlCommand(static (save, on) => save.controlQuestUI = on);
public sealed class TavroFlow_ControlSetShortcut() : ControlCommand(static (save, on) => save.controlSetShortcut = on);
public sealed class TavroFlow_ControlSkillUsage() : ControlCommand(static (save, on) => save.controlSkillUsage = on);
public sealed class TavroFlow_ControlUIPlayerVisibility() : ControlCommand(static (save, on) => save.controlUIPlayerVisibility = on);
public sealed class TavroFlow_ControlUIQuestVisibility() : ControlCommand(static (save, on) => save.controlUIQuestVisibility = on);
public sealed class TavroFlow_ControlUIShortcutVisibility() : ControlCommand(static (save, on) => save.controlUIShortcutVisibility = on);
public sealed class TavroFlow_ControlUITimeVisibility() : ControlCommand(static (save, on) => save.controlUITimeVisibility = on);
