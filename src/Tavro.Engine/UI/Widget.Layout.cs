using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>How large a widget wants to be, and where its children stand.</summary>
public partial class Widget
{
    /// <summary>Fractions of the parent between which it stretches, or the point that its pivot keeps to.</summary>
    public Vector2 AnchorMin, AnchorMax, Pivot;

    /// <summary>The distance from the anchors; in a flow, a shift that moves nobody else.</summary>
    public Vector2 Pos;

    /// <summary>What is not given comes from the content; between two anchors it is added to the distance.</summary>
    public Vector2 Size = new(float.NaN);

    /// <summary>Shrinks the room that the parent offers.</summary>
    public Edges Margin;

    /// <summary>How the children are placed.</summary>
    public Flow Flow;
    public float Gap;
    public Edges Pad;
    public int Columns = 1;
    public Place Items = Place.Stretch;

    /// <summary>Its share of the free room along the parent's flow.</summary>
    public float Grow;

    /// <summary>Across the parent's flow, when it wants something else than the others.</summary>
    public Place? Self;

    /// <summary>Told when the last layout gave it another size.</summary>
    public Action? Resized;

    private int _measuredIn = -1;
    private float _measuredFor;
    private Vector2 _wanted;

    /// <summary>The point of the parent that it keeps to, when it does not stretch.</summary>
    public Vector2 Anchor { get => AnchorMin; set => (AnchorMin, AnchorMax) = (value, value); }

    public float W { get => Size.X; set => Size.X = value; }
    public float H { get => Size.Y; set => Size.Y = value; }

    public At At
    {
        set
        {
            float x = (int)value % 3 * 0.5f, y = (int)value / 3 * 0.5f;
            (AnchorMin, AnchorMax, Pivot) = value switch
            {
                At.Fill => (Vector2.Zero, Vector2.One, new Vector2(0.5f)),
                At.FillTop => (Vector2.Zero, new Vector2(1, 0), new Vector2(0.5f, 0)),
                At.FillBottom => (new Vector2(0, 1), Vector2.One, new Vector2(0.5f, 1)),
                At.FillLeft => (Vector2.Zero, new Vector2(0, 1), new Vector2(0, 0.5f)),
                At.FillRight => (new Vector2(1, 0), Vector2.One, new Vector2(1, 0.5f)),
                At.TopLeft or At.Top or At.TopRight or At.Left or At.Center or At.Right or At.BottomLeft or At.Bottom or At.BottomRight
                    => (new Vector2(x, y), new Vector2(x, y), new Vector2(x, y)),
            };
        }
    }

    /// <summary>The size it wants when so much width is free.</summary>
    public Vector2 Measure(float freeWidth)
    {
        int frame = Interface.Frame;
        if (_measuredIn == frame && _measuredFor == freeWidth)
            return _wanted;
        var size = Size;
        if (float.IsNaN(size.X) || float.IsNaN(size.Y))
        {
            var content = MeasureContent(float.IsNaN(size.X) ? freeWidth : size.X);
            size = new(float.IsNaN(size.X) ? content.X : size.X, float.IsNaN(size.Y) ? content.Y : size.Y);
        }
        _measuredIn = frame;
        _measuredFor = freeWidth;
        _wanted = size;
        return size;
    }

    /// <summary>The size of what it shows; that of its children unless it draws something itself.</summary>
    protected virtual Vector2 MeasureContent(float freeWidth)
    {
        float inner = freeWidth - Pad.Width;
        var size = Flow switch
        {
            Flow.None => MeasureLayers(inner),
            Flow.Down => MeasureColumn(inner),
            Flow.Across => MeasureRow(inner),
            Flow.Grid => MeasureGrid(inner),
        };
        return size + new Vector2(Pad.Width, Pad.Height);
    }

    private Vector2 MeasureLayers(float inner)
    {
        var size = Vector2.Zero;
        foreach (var child in Children)
            if (child.Active)
                size = Vector2.Max(size, child.Measure(inner));
        return size;
    }

    private Vector2 MeasureColumn(float inner)
    {
        float height = 0, width = 0;
        int count = 0;
        foreach (var child in Children)
        {
            if (!child.Active)
                continue;
            var size = child.Measure(inner - child.Margin.Width);
            height += size.Y + child.Margin.Height;
            width = MathF.Max(width, size.X + child.Margin.Width);
            count++;
        }
        return new(width, height + Math.Max(0, count - 1) * Gap);
    }

    private Vector2 MeasureRow(float inner)
    {
        float width = 0, height = 0, shares = 0;
        int count = 0;
        foreach (var child in Children)
        {
            if (!child.Active)
                continue;
            count++;
            shares += child.Grow;
            if (child.Grow > 0)
                continue;
            var size = child.Measure(inner - child.Margin.Width);
            width += size.X + child.Margin.Width;
            height = MathF.Max(height, size.Y + child.Margin.Height);
        }
        width += Math.Max(0, count - 1) * Gap;

        // What grows is measured last: it wraps in the room that the others leave.
        float free = MathF.Max(0, inner - width);
        foreach (var child in Children)
        {
            if (!child.Active || child.Grow <= 0)
                continue;
            var size = child.Measure(free * child.Grow / shares);
            width += size.X;
            height = MathF.Max(height, size.Y);
        }
        return new(width, height);
    }

    private Vector2 MeasureGrid(float inner)
    {
        int count = 0;
        foreach (var child in Children)
            count += child.Active ? 1 : 0;
        var cell = MeasureCell(inner);
        int rows = (count + Columns - 1) / Columns, columns = Math.Min(count, Columns);
        return new(columns * cell.X + Math.Max(0, columns - 1) * Gap, rows * cell.Y + Math.Max(0, rows - 1) * Gap);
    }

    /// <summary>All cells of a grid are as large as its largest child.</summary>
    private Vector2 MeasureCell(float inner)
    {
        var cell = Vector2.Zero;
        foreach (var child in Children)
            if (child.Active)
                cell = Vector2.Max(cell, child.Measure(inner / Columns));
        return cell;
    }

    internal void Arrange(Rect rect)
    {
        bool isResized = Resized != null && (rect.W != Rect.W || rect.H != Rect.H);
        Rect = rect;
        if (isResized)
            Resized!();
        if (Children.Count > 0)
            ArrangeChildren(rect.Shrink(Pad));
    }

    /// <summary>Gives the children their places in the room within its padding.</summary>
    protected virtual void ArrangeChildren(Rect room)
    {
        switch (Flow)
        {
            case Flow.None: ArrangeByAnchors(room); break;
            case Flow.Grid: ArrangeGrid(room); break;
            case Flow.Down: ArrangeColumn(room); break;
            case Flow.Across: ArrangeRow(room); break;
        }
    }

    private void ArrangeByAnchors(Rect room)
    {
        foreach (var child in Children)
            if (child.Active)
                child.Arrange(child.FromAnchors(room.Shrink(child.Margin)));
    }

    private Rect FromAnchors(Rect room)
    {
        var span = AnchorMax - AnchorMin;
        var wanted = Measure(span.X != 0 ? room.W * span.X : room.W);
        float width = span.X == 0 ? wanted.X : room.W * span.X + (float.IsNaN(Size.X) ? 0 : Size.X);
        float height = span.Y == 0 ? wanted.Y : room.H * span.Y + (float.IsNaN(Size.Y) ? 0 : Size.Y);
        return new(
            room.X + room.W * (AnchorMin.X + span.X * Pivot.X) + Pos.X - width * Pivot.X,
            room.Y + room.H * (AnchorMin.Y + span.Y * Pivot.Y) + Pos.Y - height * Pivot.Y, width, height);
    }

    private void ArrangeGrid(Rect room)
    {
        var cell = MeasureCell(room.W);
        int index = 0;
        foreach (var child in Children)
        {
            if (!child.Active)
                continue;
            child.Arrange(new(room.X + index % Columns * (cell.X + Gap), room.Y + index / Columns * (cell.Y + Gap), cell.X, cell.Y));
            index++;
        }
    }

    private void ArrangeColumn(Rect room)
    {
        float free = FreeRoom(room, out float shares).Y, y = room.Y;
        foreach (var child in Children)
        {
            if (!child.Active)
                continue;
            var margin = child.Margin;
            float freeWidth = room.W - margin.Width;
            var wanted = child.Measure(freeWidth);
            var place = child.Self ?? Items;
            float width = place == Place.Stretch && float.IsNaN(child.Size.X) ? freeWidth : wanted.X;
            float height = child.Grow > 0 ? free * child.Grow / shares : wanted.Y;
            float x = room.X + margin.Left + place switch
            {
                Place.Start or Place.Stretch => 0,
                Place.Center => (freeWidth - width) / 2,
                Place.End => freeWidth - width,
            };
            child.Arrange(new(x + child.Pos.X, y + margin.Top + child.Pos.Y, width, height));
            y += height + Gap + margin.Height;
        }
    }

    private void ArrangeRow(Rect room)
    {
        float free = FreeRoom(room, out float shares).X, x = room.X;
        foreach (var child in Children)
        {
            if (!child.Active)
                continue;
            var margin = child.Margin;
            bool grows = child.Grow > 0;
            float freeHeight = room.H - margin.Height, share = grows ? free * child.Grow / shares : 0;
            var wanted = child.Measure(grows ? share : room.W - margin.Width);
            var place = child.Self ?? Items;
            float width = grows ? share : wanted.X;
            float height = place == Place.Stretch && float.IsNaN(child.Size.Y) ? freeHeight : wanted.Y;
            float y = room.Y + margin.Top + place switch
            {
                Place.Start => 0,
                Place.Center or Place.Stretch => (freeHeight - height) / 2,      // what has a height of its own stands in the middle
                Place.End => freeHeight - height,
            };
            child.Arrange(new(x + margin.Left + child.Pos.X, y + child.Pos.Y, width, height));
            x += width + Gap + margin.Width;
        }
    }

    /// <summary>What those children that do not grow leave of the room: its height counts in a column, its width in a row.</summary>
    /// <param name="shares">Of how many shares the others take theirs.</param>
    private Vector2 FreeRoom(Rect room, out float shares)
    {
        var used = Vector2.Zero;
        int count = 0;
        shares = 0;
        foreach (var child in Children)
        {
            if (!child.Active)
                continue;
            count++;
            shares += child.Grow;
            used += new Vector2(child.Margin.Width, child.Margin.Height);
            if (child.Grow <= 0)
                used += child.Measure(room.W - child.Margin.Width);
        }
        return Vector2.Max(Vector2.Zero, room.Size - used - new Vector2(Math.Max(0, count - 1) * Gap));
    }
}
