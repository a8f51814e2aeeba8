/*
 * Breaks its active children into lines, first to measure the whole and then to place each child.
 * Both passes ask EndOfLine where a line stops, so they break alike as long as they give it the
 * same width. Children are measured again each time, and nothing is kept between the passes.
 */
using System.Numerics;

namespace Tavro.Engine.UI;

/// <summary>One child after the other; what no longer fits begins a new line.</summary>
public class WrapRow : Widget
{
    public WrapRow() => Items = Place.Center;

    /// <summary>Between the lines.</summary>
    public float LineGap = 8;

    /// <summary>Where the lines stand when they are shorter than the room; stretched, all children become wider by as much as fills the first line.</summary>
    public Place Lines = Place.Start;

    protected override Vector2 MeasureContent(float freeWidth)
    {
        var size = Vector2.Zero;
        float inner = freeWidth - Pad.Width;
        for (int first = 0; first < Children.Count;)
        {
            first = EndOfLine(first, inner, out var line);
            // The gap counts only between lines that have a height: 20 and 30 make 20 + 8 + 30 =
            // 58, while a row with all children off stays at 0.
            size = new(MathF.Max(size.X, line.X), size.Y + line.Y + (size.Y > 0 && line.Y > 0 ? LineGap : 0));
        }
        return size + new Vector2(Pad.Width, Pad.Height);
    }

    protected override void ArrangeChildren(Rect room)
    {
        float y = room.Y, wider = 0;
        if (Lines == Place.Stretch)
        {
            int count = EndOfLine(0, room.W, out var full);
            // Never below zero, so a first child wider than the room is not squeezed.
            wider = count > 0 ? MathF.Max(0, (room.W - full.X) / count) : 0;
        }
        for (int first = 0; first < Children.Count;)
        {
            int end = EndOfLine(first, room.W, out var line);
            float x = room.X + (Lines == Place.Center ? (room.W - line.X) / 2 : Lines == Place.End ? room.W - line.X : 0);
            for (; first < end; first++)
            {
                if (!Children[first].Active)
                    continue;
                var size = Children[first].Measure(room.W);
                float height = Items == Place.Stretch ? line.Y : size.Y, shift = Items == Place.Center ? (line.Y - size.Y) / 2 : 0;
                Children[first].Arrange(new(x, y + shift, size.X + wider, height));
                x += size.X + wider + Gap;
            }
            y += line.Y + LineGap;
        }
    }

    private int EndOfLine(int first, float width, out Vector2 line)
    {
        line = default;
        int index = first;
        for (; index < Children.Count; index++)
        {
            if (!Children[index].Active)
                continue;
            var size = Children[index].Measure(width);
            float end = line.X + (line.X > 0 ? Gap : 0) + size.X;
            // The first child with a width is taken even if it is too wide. Otherwise the line
            // would end where it began and the callers' loops would never finish. Half a unit too
            // much still fits.
            if (line.X > 0 && end > width + 0.5f)
                break;
            line = new(end, MathF.Max(line.Y, size.Y));
        }
        return index;
    }
}
