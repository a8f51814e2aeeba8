using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Moves or fades something by itself: a part of the interface or, without one, the object that it sits on.</summary>
public abstract class TavroObject : TavroBehaviour
{
    public Widget? widget { get; init; }

    /// <summary>It goes on while the game is paused.</summary>
    protected virtual bool InRealTime => false;

    protected float Delta => InRealTime ? Clock.RealDelta : Clock.Delta;

    protected float Alpha
    {
        set
        {
            if (widget != null)
                widget.Alpha = value;
            else if (Find<Figure>() is { } figure)
                figure.Tint.Alpha = value;
            else
                Get<Model>().Tint.Alpha = value;
        }
    }

    /// <summary>Of a picture or a text, or of the model; how much it shows through is its <see cref="Alpha"/>.</summary>
    protected Color Colour
    {
        set
        {
            var solid = value with { A = 255 };
            if (widget is Picture picture)
                picture.Tint = solid;
            else if (widget is Label label)
                label.Color = solid;
            else if (widget == null && Find<Figure>() is { } figure)
                figure.Tint.Colour = solid.Rgb;
            else if (widget == null)
                Get<Model>().Tint.Colour = solid.Rgb;
        }
    }

    protected float Scale
    {
        set
        {
            if (widget != null)
                widget.Scale = new(value);
            else
                Object.LocalScale = new(value);
        }
    }

    /// <summary>Within its parent: in metres, or in the units of its screen.</summary>
    protected Vector3 Place
    {
        get => widget != null ? new(widget.Pos, 0) : Object.LocalPosition;
        set
        {
            if (widget != null)
                widget.Pos = new(value.X, value.Y);
            else
                Object.LocalPosition = value;
        }
    }

    protected void SetActive(bool active)
    {
        if (widget != null)
            widget.Active = active;
        else
            Object.Active = active;
    }
}
