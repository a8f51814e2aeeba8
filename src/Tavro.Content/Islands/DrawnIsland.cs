using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions;

namespace Tavro.Content.Islands;

/// <summary>Builds an island from its drawing: land, plants, fences and water by the letters, and the things that can be used by hand.</summary>
internal sealed partial class DrawnIsland
{
    private const float ArrivalInside = 5, PortalWidth = 3.4f, LargestHouse = 1.5f, GateWidth = 2.1f, WeedsPerCell = 0.9f;

    private readonly Dictionary<TavroTeleportPositions, Vector3[]> _arrivals = [];

    public DrawnIsland(string island, int seed, Land? land = null)
    {
        Plan = new DrawnPlan(island, land);
        Builder = new IslandBuilder(Plan, seed);
        Flora = new Flora(Builder);
        Roots.Add(new SceneObject("island")
        {
            Components = { new TavroIslandSceneHookMgr(), new TavroIslandPlayerSpawnPoints { Places = _arrivals }, new TavroIslandBoundingVolume { Bounds = CameraBounds }, Weather },
        });
        Roots.Add(SpawnerTable.MakeSpawners(island, Plan));
    }

    public WeatherAndNight Weather { get; } = new();
    public DrawnPlan Plan { get; }
    public IslandBuilder Builder { get; }
    public Flora Flora { get; }
    public List<SceneObject> Roots => Builder.Roots;

    private (Vector2 Min, Vector2 Max) CameraBounds
    {
        get
        {
            var half = new Vector2(Plan.Columns / 2f - 9, Plan.Rows - 5);
            return (-half, half);
        }
    }

    /// <summary>A thing of the island at a place of its drawing. Its name is its id in the saves.</summary>
    public SceneObject Put(string name, string mesh, Func<Shape> build, float x, float z, TavroInteractableObject? use = null, float yaw = 0, float radius = 0.8f, Vector3? solid = null, float lift = 0)
    {
        var place = Plan.World(x, z);
        var item = Builder.Put(mesh, build, place.X, place.Y, yaw, radius, lift, solid);
        item.Name = name;
        if (use != null)
            item.Components.Add(use);
        return item;
    }

    /// <summary>One of the things that fit into a bag, in its real size.</summary>
    public SceneObject PutThing(string name, string thing, float x, float z, TavroInteractableObject? use = null, float size = 1, float yaw = 0, Vector3? solid = null)
    {
        var place = Plan.World(x, z);
        var mesh = Things.Find(thing)!;
        var item = new SceneObject(name)
        {
            LocalPosition = Plan.At(place.X, place.Y) + new Vector3(0, size * 0.8f, 0), LocalScale = new(size), Yaw = yaw, Components = { new Model(mesh) { IsStill = true } },
        };
        if (solid is { } box)
        {
            item.Layer = Layers.Buildings;
            item.Components.Add(new Hull(Collider.Box(box / size)));
        }
        if (use != null)
            item.Components.Add(use);
        Roots.Add(item);
        Builder.Take(place.X, place.Y, 0.9f);
        return item;
    }

    /// <summary>Where players come out, beside each other.</summary>
    public void Arrive(TeleportDirection side, float x, float z)
    {
        var place = Plan.World(x, z);
        _arrivals[side] = [Plan.At(place.X - 0.6f, place.Y), Plan.At(place.X + 0.6f, place.Y)];
    }

    /// <summary>A switch of the story, such as one that opens a way.</summary>
    public static bool IsOn(string storySwitch) => TavroUserData.GetSelectedPlayerData()?.GetGlobalSwitchSaveData(storySwitch).isON == true;

    /// <summary>A way to a neighbour at the edge of the land. Who comes from there comes out a few steps inside, also where nobody may leave yet.</summary>
    public void AddPortal(string name, string target, float x, float z, TeleportDirection here, TeleportDirection there, bool isOpen = true, float postsInside = 1.4f)
    {
        var place = Plan.World(x, z);
        Vector2 inside = here switch
        {
            TeleportDirection.North or TeleportDirection.NorthWest => new(0, 1), TeleportDirection.South => new(0, -1), TeleportDirection.West => new(1, 0), _ => new(-1, 0),
        };
        bool isAcross = inside.X == 0;
        var volume = Collider.Box(new Vector3(isAcross ? PortalWidth : 1.4f, 3, isAcross ? 1.4f : PortalWidth));
        volume.IsTrigger = true;
        var portal = new SceneObject(name) { LocalPosition = Plan.At(place.X, place.Y) + Vector3.UnitY, Layer = Layers.Trigger };
        portal.Components.Add(new Hull(volume));
        portal.Components.Add(new TavroIslandTeleporter(isOpen) { Island = target, teleportDirection = there });
        Roots.Add(portal);
        var arrival = place + inside * ArrivalInside;
        _arrivals[here] = [Plan.At(arrival.X - inside.Y * 0.6f, arrival.Y - inside.X * 0.6f), Plan.At(arrival.X + inside.Y * 0.6f, arrival.Y + inside.X * 0.6f)];

        // An arch of driftwood stands where the path leaves the island.
        for (int side = -1; side <= 1; side += 2)
        {
            var post = place + new Vector2(inside.Y, inside.X) * side * 2.1f + inside * postsInside;
            var lamp = Builder.Put("Lamp", Props.Lamp, post.X, post.Y, side * 20, radius: 0.35f, solid: new(0.3f, 2, 0.3f));
            IslandBuilder.Light(lamp, lamp.Find<Model>()!.Mesh.Sockets["flame"], Ink.Hex(0xFFB765), 5.2f);
        }
    }

    /// <summary>A place from where there is more to see.</summary>
    public void AddView(string name, float x, float z, Vector3 size, VirtualCamera camera)
    {
        var place = Plan.World(x, z);
        var volume = Collider.Box(size);
        volume.IsTrigger = true;
        camera.Enabled = false;
        Roots.Add(new(name)
        {
            LocalPosition = new(place.X, 1, place.Y), Layer = Layers.Trigger, Components = { new Hull(volume), camera, new TavroInteractableObjectVirtualCamera { Kind = "readable", virtualCamera = camera } },
        });
    }

    /// <summary>The door of a house: who walks into it comes out on the other side.</summary>
    public void AddDoor(SceneObject house, string name, string target, TeleportDirection here, TeleportDirection there)
    {
        Vector3 step = house.LocalPosition + new Vector3(0, 0, 2.25f) * house.LocalScale, outside = house.LocalPosition + new Vector3(0, 0, 3.7f) * house.LocalScale;
        Roots.Add(MakeDoor(name, target, there, step, new(1.3f, 2, 1)));
        _arrivals[here] = [Plan.At(outside.X - 0.5f, outside.Z), Plan.At(outside.X + 0.6f, outside.Z)];
    }

    public static SceneObject MakeDoor(string name, string target, TeleportDirection there, Vector3 place, Vector3 size, bool isOpen = true, int depth = 1)
    {
        var volume = Collider.Box(size);
        volume.IsTrigger = true;
        return new(name)
        {
            LocalPosition = place + Vector3.UnitY, Layer = Layers.Trigger,
            Components = { new Hull(volume), new TavroIslandTeleporter(isOpen) { Island = target, teleportDirection = there, portalType = TGC.PortalType.Door_Default, Depth = depth } },
        };
    }

    /// <summary>Something on the water, and how it moves there.</summary>
    public void Float(string name, Func<Shape> look, float x, float z, Component moves)
    {
        var place = Plan.World(x, z);
        Roots.Add(new(name) { LocalPosition = new(place.X, 0, place.Y), Components = { new Model(Kit.Mesh(name, look)), moves } });
    }

    /// <summary>A house over a block of the drawing, with its door to the south.</summary>
    /// <param name="build">What stands there instead of a house like all others.</param>
    public SceneObject AddHouse(string name, Vector2 min, Vector2 max, Vector3 wall, Func<Shape>? build = null)
    {
        const float width = 5.1f, depth = 3.7f;
        float scale = MathF.Min((max.X - min.X) / width, (max.Y - min.Y) / depth);
        scale = MathF.Min(scale, LargestHouse);
        var middle = (min + max) / 2;
        var house = new SceneObject(name)
        {
            LocalPosition = Plan.At(middle.X, middle.Y) - new Vector3(0, 0.05f, 0), LocalScale = new(scale), Layer = Layers.Buildings,
            Components = { new Model(build == null ? Kit.Mesh("House", Props.House) : Kit.Mesh(name, build)) { IsStill = true, Tint = new() { Colour = wall } } },
        };
        var box = Collider.Box(new Vector3(width, 4, depth));
        box.Center = new(0, 2, 0);
        house.Components.Add(new Hull(box));
        var sockets = house.Find<Model>()!.Mesh.Sockets;
        IslandBuilder.Light(house, sockets["lamp"], Ink.Hex(0xFFAE5C), 4.2f);
        foreach (int side in (int[])[-1, 1])
            IslandBuilder.Light(house, new(side * 1.75f, 1, 2.3f), Ink.Hex(0xFF9E4C), 2.6f, halo: false);
        house.Children.Add(new SceneObject("smoke") { LocalPosition = sockets["smoke"], Components = { new Smoke() } });
        if (sockets.TryGetValue("hinge", out var hinge))
            AddLeaf(house, hinge);
        Roots.Add(house);
        for (float x = min.X + 1; x < max.X; x += 2)
            for (float z = min.Y + 1; z < max.Y; z += 2)
                Builder.Take(x, z, 1.9f);
        Builder.Take(middle.X, middle.Y + 2.8f * scale, 0.9f * scale);      // the doorstep
        Builder.Painting.Dab(middle.X, middle.Y + 0.4f, (max.X - min.X) * 0.62f, (max.Y - min.Y) * 0.68f, new(0.62f, 0.64f, 0.7f), 0.75f);
        return house;
    }

    /// <summary>The door itself, which opens for whoever stands on the step.</summary>
    private static void AddLeaf(SceneObject house, Vector3 hinge)
    {
        var leaf = IslandBuilder.HouseDoor(hinge);
        var step = Collider.Box(new Vector3(1.7f, 2, 1.5f));
        (step.IsTrigger, step.Center) = (true, new(0, 1, 2.8f));
        house.Children.Add(leaf);
        house.Components.Add(new Hull(step));
        house.Components.Add(new TavroInteractableSpawnedObjectHouse { door = new(leaf) { OpenEuler = new(0, -105, 0) } });
    }

    /// <summary>Soil that can be worked, as the drawing shows it.</summary>
    public void AddField(string definition, Vector2 min, Vector2 max, bool canUseTools = true, TavroInteractableObjectBuilder? openedBy = null)
    {
        AddArea(definition, min, max, canUseTools, openedBy);
        for (float x = min.X; x < max.X; x++)
            for (float z = min.Y; z < max.Y; z++)
                Builder.Take(x + 0.5f, z + 0.5f, 0.8f);
        if (!canUseTools)
            return;
        // The hoe takes them away.
        for (int i = 0; i < (max.X - min.X) * (max.Y - min.Y) * WeedsPerCell; i++)
        {
            float x = Builder.Chance(min.X + 0.2f, max.X - 0.2f), z = Builder.Chance(min.Y + 0.2f, max.Y - 0.2f);
            if (Noise.Cloud(x * 0.5f + 7, z * 0.5f) > Builder.Chance(0.3f, 0.75f))
                Flora.AddWeed(x, z);
        }
    }

    /// <summary>An opening in a fence.</summary>
    public void AddGate(float x, float z, bool isAlongX = true)
    {
        var place = Plan.World(x, z);
        Roots.Add(new SceneObject("gate") { LocalPosition = Plan.At(place.X, place.Y) - new Vector3(0, 0.06f, 0), Yaw = isAlongX ? 0 : 90, Components = { new Model(Kit.Mesh("Gate", () => Fields.Gate(GateWidth))) { IsStill = true } } });
    }

    private void AddArea(string definition, Vector2 min, Vector2 max, bool canUseTools, TavroInteractableObjectBuilder? openedBy = null) =>
        Roots.Add(new SceneObject(definition) { Components = { new TavroStructureArea { Definition = definition, Min = min, Max = max, canUseTools = canUseTools, OpenedBy = openedBy } } });

    /// <summary>Fences, trees, bushes, stones and piers stand where they are drawn; the rest grows by itself.</summary>
    public void Grow(int flowers, int grass)
    {
        foreach (var (from, to) in Plan.Lines('|'))
            AddFence(from, to);
        foreach (var place in Plan.All('*'))
            Scatter(place, 1.1f, Flora.PlantTree);
        foreach (var place in Plan.All('%'))
            Scatter(place, 0.8f, Flora.PlantBush);
        foreach (var place in Plan.All('o'))
            Scatter(place, 0.7f, Flora.PutRock);
        Flora.GrowMeadow(flowers, grass);
    }

    private void Scatter(Vector2 place, float room, Action<float, float> put)
    {
        float x = place.X + Builder.Chance(-0.3f, 0.3f), z = place.Y + Builder.Chance(-0.7f, 0.7f);
        if (Plan.Height(x, z) < 0.1f || Plan.PathDistance(x, z) < 1.3f)
            return;
        put(x, z);
        Builder.Take(x, z, room);
    }

    private void AddFence(Vector2 from, Vector2 to)
    {
        float length = Vector2.Distance(from, to);
        var middle = (from + to) / 2;
        var fence = new SceneObject("fence") { LocalPosition = Plan.At(middle.X, middle.Y) - new Vector3(0, 0.08f, 0), Yaw = from.X == to.X ? 90 : 0, Layer = Layers.Buildings };
        var box = Collider.Box(new Vector3(length, 1, 0.15f));
        box.Center = new(0, 0.5f, 0);
        fence.Components.Add(new Model(Kit.Mesh($"Fence {length}", () => Props.Fence(length))) { IsStill = true });
        fence.Components.Add(new Hull(box));
        Roots.Add(fence);
    }

    /// <summary>Planks over the water, from the land to the south.</summary>
    public void AddPier(float x, float fromZ, int planks)
    {
        var place = Plan.World(x, fromZ);
        var pier = new SceneObject("pier") { LocalPosition = new(place.X, 0, place.Y), Layer = Layers.Terrain, Components = { new Model(Kit.Mesh($"Pier {planks}", () => Props.Pier(planks))) { IsStill = true } } };
        float length = planks * 0.3f;
        var deck = Collider.Box(new Vector3(1.9f, 0.3f, length));
        deck.Center = new(0, 0.36f, length / 2);
        pier.Components.Add(new Hull(deck));
        Roots.Add(pier);
        Builder.Take(place.X, place.Y, 1.6f);
    }
}
