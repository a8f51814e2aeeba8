using Tavro.Engine;
using Tavro.Engine.Rendering;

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
