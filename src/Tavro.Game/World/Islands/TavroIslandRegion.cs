using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// A part of an island that is not like the rest of it: it may have a name, a light, music and an air of its own, for as long as all players are there.
/// </summary>
public sealed class TavroIslandRegion : TavroBehaviour
{
    /// <summary>Nobody who fights is sent to a safe spot.</summary>
    public TGC.RegionType regionType { get; init; }

    /// <summary>Its corners on the ground, one after the other.</summary>
    public required Vector2[] borderPoints { get; init; }

    /// <summary>Trodden ground: no plant looks out of it.</summary>
    public TavroIslandRegionArea[] areas { get; init; } = [];

    /// <summary>Buildings that come later. Before all of them stand this is ground like any other.</summary>
    public TavroIslandBuildingSlot[] buildingSlots { get; init; } = [];

    /// <summary>The term of its name; without one it lets itself be noticed otherwise.</summary>
    [Names<Terms>] public string Title { get; init; } = "";

    /// <summary>Its music, instead of that of the island.</summary>
    [Names<Cue>] public string Music { get; init; } = "";

    /// <summary>Its light, from that of the hour.</summary>
    public Func<Sky, Sky>? Mood { get; init; }

    /// <summary>What drifts through its air, and through no other.</summary>
    public SceneObject? Air { get; init; }

    /// <summary>The players have read its name since they are on the island.</summary>
    public bool IsKnown { get; set; }

    public bool IsFinished => Array.TrueForAll(buildingSlots, static slot => slot.IsBuilt);

    public bool IsInThisRegion(Vector3 point) => TavroMath.IsInside(borderPoints, new(point.X, point.Z));
}

/// <summary>A piece of ground within a region, by its outline.</summary>
public sealed class TavroIslandRegionArea(Vector2[] areaPoints)
{
    public bool IsInThisArea(Vector3 point) => TavroMath.IsInside(areaPoints, new(point.X, point.Z));
}

/// <summary>Where a building will stand, once somebody has brought what it takes.</summary>
public sealed class TavroIslandBuildingSlot : TavroBehaviour
{
    /// <summary>Degrees, and metres from side to side and from front to back.</summary>
    public required Vector3 rotation { get; init; }
    public required Vector2 size { get; init; }

    public bool IsBuilt => Find<TavroInteractableObjectBuilder>() is { IsBuilt: true };

    /// <summary>Its corners, so far out from its walls.</summary>
    public Vector2[] Outline(float margin)
    {
        var (sin, cos) = MathF.SinCos(rotation.Y * MathF.PI / 180);
        var half = size / 2 + new Vector2(margin);
        var middle = new Vector2(Object.Position.X, Object.Position.Z);
        return [Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1)];

        Vector2 Corner(float x, float z) => middle + new Vector2(x * half.X * cos + z * half.Y * sin, z * half.Y * cos - x * half.X * sin);
    }
}
