using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The ground of a farm plot: dry, wet, or pale under what has wilted. It joins that of the plots beside it.</summary>
public sealed class TavroInteractableSpawnedObjectFarmPlot : TavroBehaviour
{
    private SceneObject? _soil;
    private bool _isWet;
    private Vector3 _colour;

    /// <summary>By the sides on which it joins others, and whether it is wet.</summary>
    public required Func<PlotSides, bool, Template> Soil { get; init; }

    public Vector3 normalColor { get; init; } = Vector3.One;
    public Vector3 wateredColor { get; init; } = Vector3.One;
    public Vector3 wiltColor { get; init; } = new(0.94f, 0.93f, 0.95f);

    public void SetNormal() => Show(isWet: false, normalColor);
    public void SetWatered() => Show(isWet: true, wateredColor);
    public void SetWilt() => Show(isWet: false, wiltColor);

    /// <summary>Fits its ground to the plots around it: one came or went.</summary>
    internal void Join()
    {
        if (_soil.IsLive())
            Show(_isWet, _colour);
    }

    private void Show(bool isWet, Vector3 colour)
    {
        _isWet = isWet;
        _colour = colour;
        var template = Soil(FindNeighbours(), isWet);
        if (!_soil.IsLive() || _soil!.Origin != template)
        {
            Clear();
            _soil = Pools.Game.Spawn(template, parent: Object);
        }
        _soil.Get<Model>().Tint.Colour = colour;
    }

    private PlotSides FindNeighbours()
    {
        if (TavroWorldMgr.core is not { } world)
            return PlotSides.None;
        PlotSides At(Vector3 way, PlotSides side) => world.GetPlot(Object.Position + way) != null ? side : PlotSides.None;
        return At(-Vector3.UnitZ, PlotSides.North) | At(Vector3.UnitX, PlotSides.East)
            | At(Vector3.UnitZ, PlotSides.South) | At(-Vector3.UnitX, PlotSides.West);
    }

    /// <summary>Gives its ground back to the pool.</summary>
    internal void Clear()
    {
        if (_soil.IsLive())
            Pools.Game.Despawn(_soil!);
        _soil = null;
    }
}
