using Tavro.Game;

namespace Tavro.Content;

/// <summary>The actions as the controls menu lists them.</summary>
internal static class ControlsTable
{
    /// <summary>Nothing asks for it: whoever changed its key would wait in vain.</summary>
    private const string Unused = "FinalSelection";

    public static void Add(DataBook book)
    {
        foreach (var action in Controls.Table.Actions)
        {
            var category = Enum.Parse<TGC.ActionCategory>(action.Category);
            bool isListed = category != TGC.ActionCategory.Fixed && action.Name != Unused;
            book.Database.allRemapGamepadKeyData.Add(new()
            {
                gamepadKey = action.Name, actionCategory = category, mapCategory = (TGC.MapCategory)category,
                axisRange = action.SideOf is { } axis ? axis[0] == '-' ? SORemapGamepadKeyData.AxisRange.Negative : SORemapGamepadKeyData.AxisRange.Positive
                    : SORemapGamepadKeyData.AxisRange.Full,
                // Whoever holds a stick walks with it as it is, and not with four buttons.
                visibleOnJoystickList = isListed && action.SideOf == null, visibleOnKeyboardList = isListed,
                visibleOnMouseList = isListed, visibleOnP1 = true, visibleOnP2 = true,
            });
        }
    }
}
