using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>Houses, whoever lives there, and what goes about.</summary>
internal partial class FurnishedPlace
{
    private const float LargestHouse = 1.5f, BeforeHouse = 0.2f, ShopSign = 0.8f;

    private static readonly (float X, float Z)[] _crabWalk = [(0, 0), (3, 0.6f), (2.2f, 2.4f), (-1.4f, 1.6f)];

    /// <summary>A house over the nearest block of the drawing, with its door to the south.</summary>
    public void AddHouse(LegendLine line)
    {
        const float width = 5.1f, depth = 3.7f;
        var letter = File.World(line.Places[0].X, line.Places[0].Z);
        var (min, max) = File.Blocks('#').MinBy(block => Vector2.DistanceSquared((block.Min + block.Max) / 2, letter));
        float scale = MathF.Min(LargestHouse, MathF.Min((max.X - min.X) / width, (max.Y - min.Y) / depth));
        var middle = new Vector2((min.X + max.X) / 2, max.Y - BeforeHouse - depth * scale / 2);
        var house = new SceneObject(line.Id)
        {
            LocalPosition = OnGround(middle) - new Vector3(0, 0.05f, 0), LocalScale = new(scale), Layer = Layers.Buildings,
            Components = { new Model(Furniture.Find(line.Kind)!.Mesh(line)) },
        };
        house.Components.Add(Hull.StandingBox(new(width, 4, depth)));
        var sockets = house.Find<Model>()!.Mesh.Sockets;
        IslandBuilder.Light(house, sockets["lamp"], Ink.Hex(0xFFAE5C), 4.2f);
        foreach (int side in (int[])[-1, 1])
            IslandBuilder.Light(house, new(side * 1.75f, 1, 2.3f), Ink.Hex(0xFF9E4C), 2.6f, halo: false);
        house.Children.Add(new SceneObject("smoke") { LocalPosition = sockets["smoke"], Components = { new Smoke() } });
        // A door stays shut unless the legend lets it lead somewhere.
        if (sockets.TryGetValue("hinge", out var hinge))
            house.Children.Add(IslandBuilder.HouseDoor(hinge));
        if (line.Has("sign") && sockets.TryGetValue("sign", out var place))
        {
            var sign = HouseSign.Make(line.Id, place);
            sign.LocalScale = new(0.8f);
            house.Children.Add(sign);
        }
        if (line.Has("sound"))
            house.Components.Add(new Heard(line["sound"]));
        if (line.Has("shop"))
            Roots.Add(new($"{line.Id}_counter")
            {
                LocalPosition = OnGround(new(middle.X, max.Y - BeforeHouse + 0.5f)),
                Components =
                {
                    new TavroInteractableObjectShop
                    {
                        Kind = "shopFront", shopData = line["shop"], Note = $"Counter/{line["shop"]}_shut", Reach = 1.2f, PromptHeight = ShopSign,
                    },
                },
            });
        Roots.Add(house);

        for (float x = min.X + 1; x < max.X; x += 2)
            for (float z = min.Y + 1; z < max.Y; z += 2)
                Builder.Take(x, z, 1.9f);
        Builder.Take(middle.X, middle.Y + 2.8f * scale, 0.9f * scale);      // the doorstep
        Builder.Painting.Dab(middle.X, middle.Y + 0.4f, (max.X - min.X) * 0.62f, (max.Y - min.Y) * 0.68f, new(0.62f, 0.64f, 0.7f), 0.75f);
    }

    /// <summary>Somebody to talk to. His id is that of his unit.</summary>
    public void AddPerson(LegendLine line)
    {
        if (SOGameDatabase.core.GetUnitData(line.Id)?.unitObject?.Build() is not { } person)
            return;
        person.LocalPosition = At(line.Places[0].X, line.Places[0].Z);
        person.Components.Add(new TavroInteractableObjectDialogTrigger { Kind = "readable" });
        person.Components.Add(new TavroQuestIndicator());
        Roots.Add(person);
        Builder.Take(person.LocalPosition.X, person.LocalPosition.Z, 1.2f);
    }

    /// <summary>Somebody of wood, who shows another one of these things each day.</summary>
    public void AddFigure(LegendLine line)
    {
        var figure = SOGameDatabase.core.GetUnitData("figure_hats")!.unitObject!.Build();
        figure.Name = line.Id;
        (figure.LocalPosition, figure.Yaw) = (At(line.Places[0].X, line.Places[0].Z), line.Places[0].Yaw);
        figure.Components.Add(new WearsByTurns { Items = line.List("wears") });
        figure.Components.Add(FurnitureUses.Readable(line.Id, prompt: FurnitureUses.ToLookAt));
        Roots.Add(figure);
        Builder.Take(figure.LocalPosition.X, figure.LocalPosition.Z, 0.9f);
    }

    /// <summary>A stray in a fixed place.</summary>
    public void AddStray(LegendLine line)
    {
        if (line.Has("until") && line.HasCome("until"))
            return;
        var at = line.Places[0];
        var place = At(at.X, at.Z) + new Vector3(0, line.Size("lift", 0), 0);
        // Those who stay in their place for ever can live here from the beginning; all others only stand there.
        var body = SOGameDatabase.core.GetUnitData(line["of"]) is { isImmobilize: true, unitObject: { } alive }
            ? alive.Build()
            : Strays.Stand(line["of"], place, at.Yaw);
        body.Name = line.Id;
        body.LocalPosition = place;
        body.Yaw = at.Yaw;
        Roots.Add(body);
    }

    /// <summary>It goes from place to place as it likes, and everybody else goes round it.</summary>
    public void AddGoose(LegendLine line)
    {
        var places = new SceneObject($"places of {line.Id}") { Components = { new TavroTargetTransforms() } };
        foreach (var place in line.Places)
            places.Children.Add(new("place") { LocalPosition = At(place.X, place.Z), Components = { new TavroTargetTransformNode() } });
        Roots.Add(places);
        var goose = SOGameDatabase.core.GetUnitData("npc_goose")!.unitObject!.Build();
        (goose.Name, goose.LocalPosition) = (line.Id, places.Children[0].LocalPosition);
        goose.Find<TavroVillagerManners>()!.Enabled = false;
        goose.Components.Add(new TavroNPCPatrol());
        goose.Components.Add(FurnitureUses.Readable("goose", reach: 1.3f, height: 1.5f, prompt: FurnitureUses.ToLookAt));
        Roots.Add(goose);
        Roots.AddRange(Goslings.Of(goose));
    }

    /// <summary>A crab knows its way: it is always the same, and never far.</summary>
    public void AddCrab(LegendLine line)
    {
        var home = line.Places[0];
        SendAround(Furniture.Find(line.Kind)!.Make(line, default, 0), line.Id, _crabWalk.Select(step => At(home.X + step.X, home.Z + step.Z)));
    }

    private void SendAround(SceneObject walker, string name, IEnumerable<Vector3> round)
    {
        Vector3[] places = [.. round];
        walker.Name = name;
        walker.LocalPosition = places[0];
        walker.Components.Add(new Waddles { targetPoints = places });
        Roots.Add(walker);
    }

    /// <summary>Something sails between the two places of its line for ever.</summary>
    public void Sail(LegendLine line)
    {
        Vector3 here = AtSea(line.Places[0].X, line.Places[0].Z), there = AtSea(line.Places[1].X, line.Places[1].Z);
        var sailing = new TavroObjectMoveInTransformPoints { targetPoints = [there, here], movementTime = line.Size("seconds", 20), stopOnPointDelay = 3 };
        Roots.Add(new(line.Id) { LocalPosition = here, Components = { new Model(Furniture.Find(line.Kind)!.Mesh(line)), sailing } });
    }

    /// <summary>Wild ground: what grows there may be taken. Grass and flowers grow between.</summary>
    public void AddWilds(LegendLine line)
    {
        foreach (var (min, max) in File.Blocks(';'))
            Roots.Add(new(line.Id) { Components = { new TavroStructureArea { Definition = line.Id, Min = min, Max = max, canUseTools = false } } });
    }

    /// <summary>Grass on which players may put up what they like, and which nobody tills. Each two places of its line are corners of a piece.</summary>
    public void AddLawn(LegendLine line)
    {
        foreach (var corners in line.Places.Chunk(2))
        {
            var (min, max) = PlanFile.Between(File.World(corners[0].X, corners[0].Z), File.World(corners[1].X, corners[1].Z));
            Roots.Add(new(line.Id) { Components = { new TavroStructureArea { Definition = line.Id, Min = min, Max = max, canUseTools = false } } });
        }
    }

    /// <summary>A place from where there is more to see. It may be made of several, one beside the other.</summary>
    public void AddView(LegendLine line)
    {
        var camera = new VirtualCamera
        {
            Distance = line.Size("distance", 25), Pitch = line.Size("pitch", 38), Offset = line.Vector("offset"),
            BlendTime = 1.8f, Enabled = false, Covered = TavroCameraOrbitImproved.UsuallyCovered,
        };
        var view = new TavroInteractableObjectVirtualCamera { Kind = "readable", virtualCamera = camera, triggerOnPlayerOnly = true };
        Roots.Add(MakeRoom(line, 0, camera, view));
        for (int i = 1; i < line.Places.Count; i++)
            Roots.Add(MakeRoom(line, i, new TavroInteractableObjectColliderTrigger { intTrigger = view }));
    }

    /// <summary>Air in which somebody is noticed.</summary>
    private SceneObject MakeRoom(LegendLine line, int place, params ReadOnlySpan<Component> listeners)
    {
        var room = new SceneObject(place == 0 ? line.Id : $"{line.Id}_{place}")
        {
            LocalPosition = AtSea(line.Places[place].X, line.Places[place].Z) + Vector3.UnitY,
            Layer = Layers.Trigger, Components = { Hull.Box(line.Vector("room"), isTrigger: true) },
        };
        foreach (var listener in listeners)
            room.Components.Add(listener);
        return room;
    }

    /// <summary>
    /// A part of the island with a name, a light or music of its own. The places of its line are its corners; one that comes with a building lies around that.
    /// </summary>
    public void AddRegion(LegendLine line)
    {
        const float aroundBuilding = 5;
        var look = RegionLook.Find(line["like"])!;
        var slot = line.Has("building") ? this[line["building"]].Find<TavroIslandBuildingSlot>() : null;
        Vector2[] border = slot?.Outline(aroundBuilding) ?? [.. line.Places.Select(place => File.World(place.X, place.Z))];
        TavroIslandRegionArea[] bare = look.IsBare ? [new(border)] : [];
        Builder.KeepBare(bare);
        var air = look.Air == null ? null : new SceneObject("air") { Active = false, Components = { new TavroIslandObjectDetail(), look.Air() } };
        Roots.Add(new(line.Id)
        {
            Components =
            {
                new TavroIslandRegion
                {
                    borderPoints = border, areas = bare, buildingSlots = slot == null ? [] : [slot],
                    regionType = look.Type, Title = line["title"], Music = look.Music, Mood = look.Mood, Air = air,
                },
            },
        });
        if (air != null)
            Roots[^1].Children.Add(air);
    }
}
