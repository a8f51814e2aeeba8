using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions;

namespace Tavro.Content.Islands;

/// <summary>What nearly every island has: a ring, a stone, signs, lamps, chests, bridges, and things that follow its paths.</summary>
internal sealed partial class DrawnIsland
{
    /// <summary>A ring of the draught that nobody has woken yet: it breathes in its sleep. Whoever comes by it stands before it.</summary>
    public void AddRing(string name, float x, float z)
    {
        var ring = Put(name, "Resting ring", () => Props.Teleporter(isAwake: false), x, z, radius: 1.7f);
        var light = new Lamp(Ink.Hex(0x3FAFA8), 3) { HasHalo = false };
        ring.Children.Add(new SceneObject("breath") { LocalPosition = new(0, 0.3f, 0), Components = { light, new Draught { Light = light } } });
        Arrive(TeleportDirection.SouthEast, x, z - 3);
        Arrive(TeleportDirection.None, x, z - 3);
    }

    public void AddSign(string name, float x, float z, params string[] islands) =>
        Put(name, "Signpost", Props.Signpost, x, z, new TavroInteractableObjectRoadSign { Kind = "roadSign", popupString = "Signs/" + name, islandData = islands, PromptHeight = 2 }, yaw: 8, radius: 0.35f, solid: new(0.3f, 2, 0.3f));

    /// <summary>Something with a text of its own.</summary>
    public static TavroInteractableObjectRoadSign Readable(string name, float reach = 1.9f, float height = 1.9f) => new() { Kind = "readable", popupString = "Signs/" + name, Reach = reach, PromptHeight = height };

    public void AddWayStone(string name, float x, float z)
    {
        var stone = Put(name, "WayStone", Rooms.WayStone, x, z, new TavroInteractableObjectCheckPoint { Kind = "checkPoint", PromptHeight = 2.1f }, radius: 0.8f, solid: new(0.9f, 2, 0.7f));
        IslandBuilder.Light(stone, new(0, 1, 0.6f), Ink.Rune, 2.6f);
    }

    public SceneObject AddChest(string name, float x, float z, float yaw, string key, params (string Item, int Quantity)[] loots)
    {
        var lid = IslandBuilder.ChestLid();
        var chest = Put(name, "Chest box", Props.ChestBox, x, z, new TavroInteractableObjectChest { Kind = "treasureChest", keyItemData = key, loots = loots, Leaf = IslandBuilder.Hinged(lid) }, yaw: yaw, radius: 0.55f, solid: new(0.9f, 0.9f, 0.6f));
        chest.Children.Add(lid);
        return chest;
    }

    public void AddRelicPillar(string name, float x, float z, bool hasThread = false)
    {
        var pillar = Put(name, $"Relic pillar {hasThread}", () => Waymarks.RelicPillar(hasThread), x, z, Readable(name, reach: 2.3f, height: 2.8f), radius: 1.5f, solid: new(1.8f, 2, 1.8f));
        IslandBuilder.Light(pillar, new(0, 1, 1), Ink.Rune, 3.4f);
    }

    /// <summary>A way over the water that has to be found first. Until then what is left of it stands where people come who look for it.</summary>
    public TavroInteractableObjectBridge AddBridge(string name, float x, float fromZ, float toZ, float width, Func<float, Shape> build, Func<Shape> remains, bool fromNorth = false)
    {
        Vector2 north = Plan.World(x, fromZ), south = Plan.World(x, toZ);
        float length = south.Y - north.Y;
        SceneObject whole = new("found") { Layer = Layers.Terrain, Active = false, Components = { new Model(Kit.Mesh(name, () => build(length))) { IsStill = true } } }, broken = new("lost") { LocalPosition = new(0, 0.35f, fromNorth ? 0 : length), Components = { new Model(Kit.Mesh(name + " remains", remains)) { IsStill = true } } };
        var deck = Collider.Box(new Vector3(width, 0.3f, length + 0.8f));
        deck.Center = new(0, 0.36f, length / 2);
        whole.Components.Add(new Hull(deck));
        var bridge = new TavroInteractableObjectBridge { Kind = "bridgeDoors", brokenTF = broken, fixedTF = whole, activateOnTriggerEnter = false, deactivateOnTriggerExit = false };
        Roots.Add(new(name) { LocalPosition = new(north.X, 0, north.Y), Components = { bridge }, Children = { whole, broken } });
        Builder.Take(north.X, north.Y, 1.6f);
        Builder.Take(south.X, south.Y, 1.6f);
        return bridge;
    }

    /// <summary>Wild ground: what grows there may be taken. Grass and flowers grow between.</summary>
    public void AddWilds(string definition)
    {
        foreach (var (min, max) in Plan.Blocks(';'))
            AddArea(definition, min, max, canUseTools: false);
    }

    public void AddLamp(float x, float z, float yaw = 0)
    {
        var lamp = Put("lamp", "Lamp", Props.Lamp, x, z, yaw: yaw, radius: 0.35f, solid: new(0.3f, 2, 0.3f));
        IslandBuilder.Light(lamp, lamp.Find<Model>()!.Mesh.Sockets["flame"], Ink.Hex(0xFFB765), 5.2f);
    }

    /// <summary>Somebody has put it up to see where the wind is going.</summary>
    public void AddPinwheel(float x, float z, float degreesPerSecond)
    {
        var stick = Put("pinwheel", "Pinwheel stick", Flotsam.PinwheelStick, x, z, yaw: degreesPerSecond / 10, radius: 0.3f);
        stick.Children.Add(new SceneObject("sails")
        {
            LocalPosition = new(0, 1.1f, 0.08f), Components = { new Model(Kit.Mesh("Pinwheel sails", Flotsam.PinwheelSails)), new TavroObjectAutoRotate { rotationSpeed = new(0, 0, degreesPerSecond) } },
        });
    }

    /// <summary>A place that has a name and nothing to look at: where a fight or a story happens.</summary>
    public void AddMark(string name, float x, float z)
    {
        var place = Plan.World(x, z);
        Roots.Add(new(name) { LocalPosition = Plan.At(place.X, place.Y) });
    }

    /// <summary>One that harms nobody yet.</summary>
    public SceneObject AddStray(string name, string stray, float x, float z, float yaw = 0, float lift = 0)
    {
        var place = Plan.World(x, z);
        var body = Strays.Stand(stray, Plan.At(place.X, place.Y) + new Vector3(0, lift, 0), yaw);
        body.Name = name;
        Roots.Add(body);
        return body;
    }

    /// <summary>It goes its round, and everybody else goes round it.</summary>
    public void AddGoose(string name, params (float X, float Z)[] round)
    {
        var goose = AddStray(name, "npc_goose", round[0].X, round[0].Z);
        goose.Components.Add(new Waddles { targetPoints = [.. round.Select(at => Plan.World(at.X, at.Z)).Select(place => Plan.At(place.X, place.Y))] });
        goose.Components.Add(Readable("goose", reach: 1.3f, height: 1.5f));
    }

    /// <summary>Pieces laid one after the other along a way: treads, planks, stitches. On a slope they make stairs.</summary>
    public void Lay(Grove piece, float step, float lift, params ReadOnlySpan<(float X, float Z)> way)
    {
        const int parts = 24;
        float walked = step;
        var last = Plan.World(way[0].X, way[0].Z);
        for (int i = 0; i + 1 < way.Length; i++)
            for (int part = 1; part <= parts; part++)
            {
                var place = Curve(way, i, part / (float)parts);
                var along = place - last;
                last = place;
                walked += along.Length();
                if (walked < step)
                    continue;
                walked -= step;
                piece.Add(Plan.At(place.X, place.Y) + new Vector3(0, lift, 0), MathF.Atan2(along.X, along.Y) * 180 / MathF.PI, 1, Vector3.One);
                Builder.Take(place.X, place.Y, 1.2f);
            }
    }

    /// <summary>A place on the soft curve through all points, between one and the next.</summary>
    private Vector2 Curve(ReadOnlySpan<(float X, float Z)> way, int from, float part)
    {
        var (before, start, end, after) = (way[Math.Max(from - 1, 0)], way[from], way[from + 1], way[Math.Min(from + 2, way.Length - 1)]);
        return Plan.World(Soften(before.X, start.X, end.X, after.X), Soften(before.Z, start.Z, end.Z, after.Z));

        float Soften(float a, float b, float c, float d) => b + 0.5f * part * (c - a + part * (2 * a - 5 * b + 4 * c - d + part * (3 * (b - c) + d - a)));
    }

    /// <summary>A floor over water or a gap: one can walk on it.</summary>
    public SceneObject AddDeck(string name, string mesh, Func<Shape> build, float x, float z, Vector3 size, float top, float yaw = 0)
    {
        var place = Plan.World(x, z);
        var box = Collider.Box(size);
        box.Center = new(0, -size.Y / 2, 0);
        var deck = new SceneObject(name) { LocalPosition = new(place.X, top, place.Y), Yaw = yaw, Layer = Layers.Terrain, Components = { new Model(Kit.Mesh(mesh, build)) { IsStill = true }, new Hull(box) } };
        Roots.Add(deck);
        return deck;
    }
}
