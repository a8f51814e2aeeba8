/*
 * Links items to their neighbours by index arithmetic and gives them one shared mark; calling it
 * again overwrites both.
 */
namespace Tavro.Game;

/// <summary>Makes neighbours of the items of a grid, row by row.</summary>
public static class TavroGamePadUIAutoGridMapping
{
    /// <param name="connectFirstAndLast">The ends meet.</param>
    public static void AutoMapConnection(IReadOnlyList<TavroGamePadUISelectionItem> items, int totalColumn = 1, bool connectFirstAndLast = false)
    {
        int count = items.Count, totalRow = (count + totalColumn - 1) / totalColumn;
        // Compared by reference in the selection manager, so the pointer leads the focus only
        // among items mapped in the same call.
        var mapping = new object();
        TavroGamePadUISelectionItem? At(int index, int around) =>
            index >= 0 && index < count ? items[index] : connectFirstAndLast && around >= 0 && around < count ? items[around] : null;

        for (int i = 0; i < count; i++)
        {
            var item = items[i];
            item.Mapping = mapping;
            bool hasColumns = totalColumn > 1, hasRows = totalRow > 1;
            // Left and right run on across rows: with 3 columns, left of item 3 is item 2.
            item[UIDirection.Left] = hasColumns ? At(i - 1, count - 1) : null;
            item[UIDirection.Right] = hasColumns ? At(i + 1, 0) : null;
            // With 6 items in 3 columns and joined ends, up from 1 gives -2, so 6 + 1 - 3 = 4 is
            // taken.
            item[UIDirection.Up] = hasRows ? At(i - totalColumn, count + i - totalColumn) : null;
            item[UIDirection.Down] = hasRows ? At(i + totalColumn, i + totalColumn - count) : null;
        }
    }
}
