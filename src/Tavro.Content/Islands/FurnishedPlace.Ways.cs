using System.Numerics;
using Tavro.Content.Models;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions;

namespace Tavro.Content.Islands;

/// <summary>How one gets in and out, over and about.</summary>
internal partial class FurnishedPlace
{
    private const float ArrivalInside = 5, PortalWidth = 3.4f, PortalDepth = 1.4f, DoorWidth = 1.3f, WidestBeach = 4.5f,
        PostApart = 2.1f, PostInside = 1.4f, DryFoot = 0.5f, MostInside = 4, LightsInside = 2.4f, LightsOut = 7;

    /// <summary>A way to a neighbour at the edge of the land. Who comes from there comes out a few steps inside, also where nobody may leave yet.</summary>
    public void AddPortal(LegendLine line)
    {
        var place = line.World;
        var side = line.Side("side");
        Vector2 inside = Inside(side), across = new(MathF.Abs(inside.Y), MathF.Abs(inside.X));
        // On an open beach it reaches along the water: nobody walks round it.
        float behind = Beach(place, -inside, PortalDepth / 2), left = PortalWidth / 2, right = left;
        if (behind < WidestBeach)
            (left, right) = (Beach(place, -across, left), Beach(place, across, right));
        else
            behind = PortalDepth / 2;
        Vector2 size = across * (left + right) + Vector2.Abs(inside) * (behind + PortalDepth / 2);
        Vector2 middle = across * (right - left) / 2 - inside * (behind - PortalDepth / 2) / 2;
        Roots.Add(new(line.Id)
        {
            LocalPosition = OnGround(place) + Vector3.UnitY, Layer = Layers.Trigger,
            Components =
            {
                Hull.Box(new(size.X, 3, size.Y), new(middle.X, 0, middle.Y), isTrigger: true),
                new TavroIslandTeleporter(IsOpen(line)) { Island = line["to"], teleportDirection = PlanCheck.WayBack(line["to"], File.Island) },
                new TavroPortalDottedSphere { Start = inside * LightsInside, End = -inside * LightsOut },
            },
        });
        var arrival = ArrivalAt(line);
        Arrive(side, OnGround(arrival - across * Apart), OnGround(arrival + across * Apart));

        // Two lamps stand where the path leaves the island, on dry land.
        var lamp = Furniture.Find("lamp")!;
        float postInside = line.Size("posts", PostInside);
        while (postInside < MostInside && !(IsDry(1) && IsDry(-1)))
            postInside += 0.3f;
        for (int post = -1; post <= 1; post += 2)
        {
            var foot = Foot(post);
            var arch = lamp.Make(line, OnGround(foot), post * (inside.X + inside.Y) * 20);
            arch.Name = "arch";
            Roots.Add(arch);
            AddWayLights(this[line.Id], arch, -inside, across * post);
            Builder.Take(foot.X, foot.Y, lamp.Room);
            Builder.Shade(foot.X, foot.Y, lamp.Room);
        }

        Vector2 Foot(int post) => place + across * post * PostApart + inside * postInside;
        bool IsDry(int post) => Foot(post) is var foot && Builder.Plan.Inland(foot.X, foot.Y) > DryFoot;
    }

    /// <summary>The middle between the two who come out of a portal.</summary>
    internal static Vector2 ArrivalAt(LegendLine portal) => portal.World + Inside(portal.Side("side")) * ArrivalInside;

    /// <summary>Where the land is for who stands at this side of it.</summary>
    private static Vector2 Inside(TeleportDirection side) => side switch
    {
        TeleportDirection.North or TeleportDirection.NorthWest or TeleportDirection.NorthEast => new(0, 1),
        TeleportDirection.West => new(1, 0), TeleportDirection.East => new(-1, 0),
        TeleportDirection.South or TeleportDirection.SouthWest or TeleportDirection.SouthEast or TeleportDirection.None => new(0, -1),
    };

    /// <summary>A hole in a wall: who walks into it comes out on the other side.</summary>
    public void AddDoorway(LegendLine line) => Roots.Add(MakeDoor(line.Id, DoorTo(line), At(line.Places[0].X, line.Places[0].Z), line.Vector("room")));

    /// <summary>The door of a house that one can go into. It opens for whoever comes straight to it, as soon as there is room inside.</summary>
    public void AddHouseDoor(LegendLine line)
    {
        var house = this[line["house"]];
        Vector3 step = house.LocalPosition + new Vector3(0, 0, 2.25f) * house.LocalScale;
        Vector3 outside = house.LocalPosition + new Vector3(0, 0, 3.7f) * house.LocalScale;
        var way = DoorTo(line);
        Roots.Add(MakeDoor(line.Id, way, step, new(DoorWidth, 2, 1)));
        Arrive(line.Side("side"), OnGround(new(outside.X - 0.5f, outside.Z)), OnGround(new(outside.X + 0.6f, outside.Z)));
        house.Components.Add(Hull.Box(new(DoorWidth / house.LocalScale.X, 2, 1.5f), new(0, 1, 2.8f), isTrigger: true));
        house.Components.Add(new TavroInteractableSpawnedObjectHouse
        {
            door = new(house.Children.First(child => child.Name == "door")) { OpenEuler = new(0, -105, 0) }, way = way,
        });
    }

    public static SceneObject MakeDoor(string name, TavroIslandTeleporter way, Vector3 place, Vector3 size) =>
        new(name) { LocalPosition = place + Vector3.UnitY, Layer = Layers.Trigger, Components = { Hull.Box(size, isTrigger: true), way } };

    /// <summary>Planks over the water, from the land to the south.</summary>
    public void AddPier(LegendLine line)
    {
        int planks = line.Count("planks");
        float length = planks * 0.3f;
        foreach (var at in line.Places)
        {
            var place = AtSea(at.X, at.Z);
            Roots.Add(new(line.Id)
            {
                LocalPosition = place, Layer = Layers.Terrain,
                Components =
                {
                    new Model(Kit.Mesh($"Pier {planks}", () => Props.Pier(planks))),
                    Hull.Box(new(1.9f, 0.3f, length), new(0, 0.36f, length / 2)),
                },
            });
            Builder.Take(place.X, place.Z, 1.6f);
        }
    }

    /// <summary>
    /// A way over the water that has to be found first, from its northern end to its southern one. Until then what is left of it stands where people come who
    /// look for it.
    /// </summary>
    public void AddBridge(LegendLine line, float width, Func<float, Shape> build, bool fromNorth = false)
    {
        Vector3 north = AtSea(line.Places[0].X, line.Places[0].Z), south = AtSea(line.Places[1].X, line.Places[1].Z);
        float length = south.Z - north.Z;
        SceneObject whole = new("found")
        {
            Layer = Layers.Terrain, Active = false,
            Components = { new Model(Kit.Mesh($"{line.Kind} {length}", () => build(length))) },
        };
        SceneObject broken = new("lost")
        {
            LocalPosition = new(0, 0.35f, fromNorth ? 0 : length),
            Components = { new Model(Kit.Mesh($"Lost bridge {width}", () => Cutlery.LostBridge(width))) },
        };
        whole.Components.Add(Hull.Box(new(width, 0.3f, length + 0.8f), new(0, 0.36f, length / 2)));
        // Whoever stands on the very edge of a plank seems to walk on the water.
        Vector3 rope = new(0.1f, 1, length), aside = new(width / 2 + 0.25f, 1, 0), middle = new(0, 0, length / 2);
        whole.Children.Add(new("ropes") { Components = { Hull.Box(rope, middle + aside), Hull.Box(rope, middle + aside with { X = -aside.X }) } });
        var bridge = new TavroInteractableObjectBridge
        {
            Kind = "bridgeDoors", brokenTF = broken, fixedTF = whole, activateOnTriggerEnter = false, deactivateOnTriggerExit = false,
        };
        Roots.Add(new(line.Id) { LocalPosition = north, Components = { bridge }, Children = { whole, broken } });
        Builder.Take(north.X, north.Z, 1.6f);
        Builder.Take(south.X, south.Z, 1.6f);
    }

    /// <summary>Always shut, or until the story opens it.</summary>
    private static bool IsOpen(LegendLine line) => !line.Has("shut") && (!line.Has("after") || line.HasCome("after"))
        && (!line.Has("switch") || Now.IsOn(line["switch"]));

    /// <summary>Nobody stumbles into a dungeon: there one is asked.</summary>
    private TavroIslandTeleporter DoorTo(LegendLine line) => new(IsOpen(line))
    {
        Island = line["to"], teleportDirection = PlanCheck.WayBack(line["to"], File.Island), portalType = TGC.PortalType.Door_Default,
        showConfirmationDialog = SOGameDatabase.core.GetIslandData(line["to"]) is { IsDungeon: true },
    };

    private Vector3 OnGround(Vector2 place) => Builder.Plan.At(place.X, place.Y);

    /// <summary>How far the dry land goes on that way.</summary>
    private float Beach(Vector2 from, Vector2 way, float least)
    {
        float far = least;
        while (far < WidestBeach && from + way * far is var place && Builder.Plan.Inland(place.X, place.Y) > 0)
            far += 0.5f;
        return far;
    }
}
