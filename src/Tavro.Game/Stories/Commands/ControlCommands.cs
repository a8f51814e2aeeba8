/*
 * Switches single flags for the players on or off from a story. Each subclass hands the base class
 * a small function that writes one flag in the save's Controls, and Do calls it with the current
 * save and condition. Nothing here puts an earlier value back, so a scene that forbids something
 * needs a second command to allow it.
 */
namespace Tavro.Game;

/// <summary>Allows the players something, or forbids it. It is kept in the save, and whoever reads the flag follows at once.</summary>
public abstract class ControlCommand(Action<TavroSavePlayer, bool> set) : StoryCommand
{
    /// <summary>
    /// Written to the flag as it is: true allows, false forbids.
    /// </summary>
    public bool condition = true;

    protected override void Do()
    {
        // Without a save there is nowhere to keep the flag, so the command passes without effect.
        if (Save is { } save)
            set(save, condition);
    }
}

/// <summary>
/// The function is static and captures nothing, so save and value come in as arguments. With
/// condition false, this one sets controlAttackUsage to false and leaves the other flags alone.
/// </summary>
public sealed class TavroFlow_ControlAttackUsage() : ControlCommand(static (save, on) => save.Controls.controlAttackUsage = on);
public sealed class TavroFlow_ControlAutoTarget() : ControlCommand(static (save, on) => save.Controls.controlAutoTarget = on);
public sealed class TavroFlow_ControlDodgeUsage() : ControlCommand(static (save, on) => save.Controls.controlDodgeUsage = on);
public sealed class TavroFlow_ControlDropItem() : ControlCommand(static (save, on) => save.Controls.controlDropItem = on);
public sealed class TavroFlow_ControlGestureUsage() : ControlCommand(static (save, on) => save.Controls.controlGestureUsage = on);
public sealed class TavroFlow_ControlItemUsage() : ControlCommand(static (save, on) => save.Controls.controlItemUsage = on);
public sealed class TavroFlow_ControlManaBarVisibility() : ControlCommand(static (save, on) => save.Controls.controlManaBarVisibility = on);
public sealed class TavroFlow_ControlMenuUsage() : ControlCommand(static (save, on) => save.Controls.controlMenuUsage = on);
public sealed class TavroFlow_ControlQuestUI() : ControlCommand(static (save, on) => save.Controls.controlQuestUI = on);
public sealed class TavroFlow_ControlSetShortcut() : ControlCommand(static (save, on) => save.Controls.controlSetShortcut = on);
public sealed class TavroFlow_ControlSkillUsage() : ControlCommand(static (save, on) => save.Controls.controlSkillUsage = on);
/// <summary>
/// The visibility flags take condition the same way, not inverted.
/// </summary>
public sealed class TavroFlow_ControlUIPlayerVisibility() : ControlCommand(static (save, on) => save.Controls.controlUIPlayerVisibility = on);
public sealed class TavroFlow_ControlUIQuestVisibility() : ControlCommand(static (save, on) => save.Controls.controlUIQuestVisibility = on);
public sealed class TavroFlow_ControlUIShortcutVisibility() : ControlCommand(static (save, on) => save.Controls.controlUIShortcutVisibility = on);
public sealed class TavroFlow_ControlUITimeVisibility() : ControlCommand(static (save, on) => save.Controls.controlUITimeVisibility = on);
