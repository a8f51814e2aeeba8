/*
 * Holds the switches that TavroSavePlayer stores in a save between the islands and the
 * inventories. Each one starts out true and stays so until it is set or read from a save. Describe
 * passes the fields by reference, so the same calls serve both ways: a write takes the value from
 * the field, a read puts it there.
 */
namespace Tavro.Game;

/// <summary>What the story lets the players do and see.</summary>
public sealed class SavedControls
{
    public bool controlAttackUsage = true;
    public bool controlAutoTarget = true;
    public bool controlDodgeUsage = true;
    public bool controlGestureUsage = true;
    public bool controlItemUsage = true;
    public bool controlMenuUsage = true;
    public bool controlQuestUI = true;
    public bool controlSkillUsage = true;
    public bool controlUIPlayerVisibility = true;
    public bool controlUIQuestVisibility = true;
    public bool controlUITimeVisibility = true;
    public bool controlUIShortcutVisibility = true;
    public bool controlDropItem = true;
    public bool controlSetShortcut = true;
    public bool controlManaBarVisibility = true;

    /// <summary>
    /// The serializer writes values without tags, so the order of these calls is the format: two
    /// calls swapped would load each value into the other's field. No switch has a from version, so
    /// older saves are expected to hold them all.
    /// </summary>
    internal void Describe(SaveItems items)
    {
        items.Item("controlAttackUsage", ref controlAttackUsage);
        items.Item("controlAutoTarget", ref controlAutoTarget);
        items.Item("controlDodgeUsage", ref controlDodgeUsage);
        items.Item("controlGestureUsage", ref controlGestureUsage);
        items.Item("controlItemUsage", ref controlItemUsage);
        items.Item("controlMenuUsage", ref controlMenuUsage);
        items.Item("controlQuestUI", ref controlQuestUI);
        items.Item("controlSkillUsage", ref controlSkillUsage);
        items.Item("controlUIPlayerVisibility", ref controlUIPlayerVisibility);
        items.Item("controlUIQuestVisibility", ref controlUIQuestVisibility);
        items.Item("controlUITimeVisibility", ref controlUITimeVisibility);
        items.Item("controlUIShortcutVisibility", ref controlUIShortcutVisibility);
        items.Item("controlDropItem", ref controlDropItem);
        items.Item("controlSetShortcut", ref controlSetShortcut);
        items.Item("controlManaBarVisibility", ref controlManaBarVisibility);
    }
}
