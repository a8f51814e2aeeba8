namespace Tavro.Game;

/// <summary>Lets the focus go from one grid of items to the next.</summary>
public static class TavroGamePadUIGridCombiner
{
    /// <summary>Row by row to the one beside it; the shorter one's last row takes what is left over.</summary>
    public static void CombineHorizontal(TavroInventory left, TavroInventory right)
    {
        int rows = Math.Max(Rows(left), Rows(right));
        for (int row = 0; row < rows; row++)
        {
            var (from, to) = (End(left, row), Start(right, row));
            (from[UIDirection.Right], to[UIDirection.Left]) = (to, from);
        }

        static int Rows(TavroInventory grid) => (grid.SelectionItems.Count + grid.Columns - 1) / grid.Columns;
        static TavroGamePadUISelectionItem End(TavroInventory grid, int row) =>
            grid.SelectionItems[Math.Min(grid.SelectionItems.Count, (Math.Min(row, Rows(grid) - 1) + 1) * grid.Columns) - 1];
        static TavroGamePadUISelectionItem Start(TavroInventory grid, int row) => grid.SelectionItems[Math.Min(row, Rows(grid) - 1) * grid.Columns];
    }

    /// <summary>From the last row of one grid to the first row of the one below it.</summary>
    public static void CombineVertical(TavroInventory upper, TavroInventory lower)
    {
        // The last row may be a short one.
        TavroGamePadUISelectionItem Last(int column) =>
            upper.SelectionItems[(upper.SelectionItems.Count - 1 - column) / upper.Columns * upper.Columns + column];
        for (int i = 0; i < upper.Columns; i++)
            Last(i)[UIDirection.Down] = lower.SelectionItems[Math.Min(i * lower.Columns / upper.Columns, lower.Columns - 1)];
        for (int i = 0; i < lower.Columns; i++)
            lower.SelectionItems[i][UIDirection.Up] = Last(i * upper.Columns / lower.Columns);
    }
}
