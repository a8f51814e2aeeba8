using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Says once which effects lie above which: a mark on the ground belongs under the sparks that fly over it.</summary>
public sealed class TavroSpriteLayer : TavroBehaviour
{
    /// <summary>From the lowest; whatever its order, nothing leaves its layer.</summary>
    public enum SortingLayer { Ground = -1, Default, Front }

    public SortingLayer sortingLayer { get; init; }
    public int sortingOrder { get; init; }

    protected override void OnWake() => Sort(Object, sortingLayer, sortingOrder);

    internal static void Sort(SceneObject item, SortingLayer layer, int order)
    {
        foreach (var component in item.Components)
            if (component is Effect effect)
                effect.SortingOrder = ((int)layer << 16) + Math.Clamp(order, short.MinValue, short.MaxValue);
    }
}

/// <summary>Of two effects, the one that stands farther south lies above, wherever they go.</summary>
public sealed class TavroSpriteLayerZOrder : TavroBehaviour
{
    private int? _lastSortingOrder;

    public int orderOffset { get; init; }

    protected override void OnLateUpdate()
    {
        int order = orderOffset + (int)Object.Position.Z;
        if (order == _lastSortingOrder)
            return;
        _lastSortingOrder = order;
        TavroSpriteLayer.Sort(Object, TavroSpriteLayer.SortingLayer.Default, order);
    }
}

/// <summary>Draws a line around its object and all that belongs to it now.</summary>
public sealed class SpriteOutline : TavroBehaviour
{
    public readonly record struct Directions(bool top, bool bottom, bool left, bool right);

    private readonly List<Model> _models = [];
    private readonly List<Figure> _figures = [];

    public Color OutlineColor { get; set; } = Color.White;

    /// <summary>The sides that have one.</summary>
    public Directions directions { get; set; } = new(true, true, true, true);

    protected override void OnLateUpdate()
    {
        // A crop grows, a lid is put on: who left since the last step loses its line.
        Set(null);
        _models.Clear();
        _figures.Clear();
        Object.FindAllBelow(_models);
        Object.FindAllBelow(_figures);
        Set(new(OutlineColor.Rgb, directions.top, directions.bottom, directions.left, directions.right));
    }

    protected override void OnDisable() => Set(null);

    private void Set(Outline? outline)
    {
        foreach (var model in _models)
            model.Outline = outline;
        foreach (var figure in _figures)
            figure.Outline = outline;
    }
}
