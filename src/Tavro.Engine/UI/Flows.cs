namespace Tavro.Engine.UI;

public class Column : Widget
{
    public Column() => Flow = Flow.Down;
}

public class Row : Widget
{
    public Row() => (Flow, Items) = (Flow.Across, Place.Center);
}

public class Grid : Widget
{
    public Grid() => Flow = Flow.Grid;
}

/// <summary>Takes the free room in a row or column.</summary>
public sealed class Space : Widget
{
    public Space() => (Grow, Size) = (1, default);
}
