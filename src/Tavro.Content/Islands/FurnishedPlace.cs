using System.Numerics;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions;

namespace Tavro.Content.Islands;

/// <summary>An island or a room, with all that its legend puts there.</summary>
internal partial class FurnishedPlace
{
    private const float Apart = 0.6f;

    private readonly Dictionary<TavroTeleportPositions, Vector3[]> _arrivals = [];
    private readonly TavroIslandAmbientVFX _air = new();

    /// <param name="view">Where the middle of the picture stays.</param>
    public FurnishedPlace(string island, GroundPlan ground, int seed, (Vector2 Min, Vector2 Max) view)
    {
        File = PlanFile.Of(island);
        if (PlanCheck.Find(File, GameLoop.Current.Terms) is { Count: > 0 } mistakes)
            throw new InvalidDataException(string.Join('\n', mistakes));
        Builder = new IslandBuilder(ground, seed);
        Roots.Add(new SceneObject("island")
        {
            Components =
            {
                new TavroIslandSceneHookMgr(), new TavroIslandPlayerSpawnPoints { Places = _arrivals },
                new TavroIslandBoundingVolume { Bounds = view }, Weather, _air,
            },
        });
    }

    public PlanFile File { get; }
    public IslandBuilder Builder { get; }
    public WeatherAndNight Weather { get; } = new();
    public List<SceneObject> Roots => Builder.Roots;

    /// <summary>What its legend calls so.</summary>
    public SceneObject this[string id] => Roots.Find(thing => thing.Name == id) ?? throw new ArgumentException($"The legend of '{File.Island}' puts no '{id}' there, or not yet.", nameof(id));

    /// <summary>A place of the drawing, on the ground.</summary>
    public Vector3 At(float x, float z)
    {
        var place = File.World(x, z);
        return Builder.Plan.At(place.X, place.Y);
    }

    /// <summary>A place of the drawing, on the water.</summary>
    public Vector3 AtSea(float x, float z)
    {
        var place = File.World(x, z);
        return new(place.X, 0, place.Y);
    }

    /// <summary>What drifts here on the wind. The island's definition chooses one of these by its number.</summary>
    public void AddAir(params Component[] parts)
    {
        var air = new SceneObject("air") { Active = false, Components = { new TavroIslandObjectDetail() } };
        foreach (var part in parts)
            air.Components.Add(part);
        Roots.Add(air);
        _air.vfx.Add(air);
    }

    /// <summary>Puts everything of the legend in its place.</summary>
    public void Furnish()
    {
        foreach (var line in File.Legend)
        {
            var kind = Furniture.Find(line.Kind)!;
            if (kind.Place != null)
                kind.Place(this, line);
            else
                for (int i = 0; i < line.Places.Count; i++)
                {
                    Put(kind, line, line.Places[i]);
                    if (kind.IsNumbered && line.Places.Count > 1)
                        Roots[^1].Name = $"{line.Id}_{i + 1}";
                }
        }
        foreach (var line in File.Legend)
            Connect(line);
    }

    /// <summary>A lever moves what hangs on it, whichever line comes first.</summary>
    private void Connect(LegendLine line)
    {
        foreach (string id in line.List("opens"))
            this[line.Id].Find<TavroInteractableObjectSwitch>()!.neighbours.Add(this[id].Find<TavroInteractableObjectTrigger>()!);
        foreach (string id in line.List("holdsDown"))
            this[line.Id].Find<TavroInteractableObjectSwitch>()!.opposites.Add(this[id].Find<TavroInteractableObjectTrigger>()!);
        if (line.Has("onto"))
            this[line.Id].Find<TavroInteractableObjectPushable>()!.Plate = this[line["onto"]].Find<TavroInteractableObjectSwitch>();
    }

    private void Put(Furniture kind, LegendLine line, PlanPlace place)
    {
        // Things that can be used say themselves since when.
        if (kind.Does == null && !line.Has("reads") && line.Has("after") && !line.HasCome("after"))
            return;
        var at = kind.Floats ? AtSea(place.X, place.Z) : At(place.X, place.Z);
        Roots.Add(kind.Make(line, at, place.Yaw));
        if (kind.Floats || kind.Room == 0)
            return;
        Builder.Take(at.X, at.Z, kind.Room);
        if (kind.HasShade)
            Builder.Shade(at.X, at.Z, kind.Room);
        for (float way = 0; kind.Rim > 0 && way < MathF.Tau; way += MathF.Tau / 12)
            Builder.Take(at.X + MathF.Sin(way) * kind.Rim, at.Z + MathF.Cos(way) * kind.Rim, 0.55f);
    }

    /// <summary>Where players come out, beside each other.</summary>
    protected void Arrive(TeleportDirection side, params Vector3[] places) =>
        _arrivals[side] = places is [var one] ? [one - new Vector3(Apart, 0, 0), one + new Vector3(Apart, 0, 0)] : places;

    public void Arrive(LegendLine line) => Arrive(line.Side("side"), [.. line.Places.Select(place => At(place.X, place.Z))]);

    /// <summary>
    /// A ring of the draught that nobody has woken yet. Whoever comes by it stands before it; so does everybody else who has no place of his own.
    /// </summary>
    public void AddRing(LegendLine line)
    {
        var place = line.Places[0];
        Put(Furniture.Find(line.Kind)!, line, place);
        Arrive(TeleportDirection.SouthEast, At(place.X, place.Z - 3));
        _arrivals.TryAdd(TeleportDirection.None, _arrivals[TeleportDirection.SouthEast]);
    }
}
