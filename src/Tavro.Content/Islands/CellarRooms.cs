using System.Numerics;
using Tavro.Content.Models;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TGC.DungeonSpecialArea;

namespace Tavro.Content.Islands;

/// <summary>A room of the Cellar: what it is for, what stands on its shelves, and where it is tonight. Its walls lie on even metres.</summary>
internal sealed record CellarRoom(TGC.DungeonSpecialArea Kind, Filed Theme, Vector2 Middle, Vector2 Size)
{
    /// <summary>Tells it from the other rooms of its level, in the names of what stands in it.</summary>
    public int Number { get; init; }

    /// <summary>The numbers of the locked rooms that are opened from here.</summary>
    public int[] Opens { get; init; } = [];

    public CellarHall Floor => new(Middle - Size / 2, Middle + Size / 2);

    /// <summary>What is placed later stands around here: monsters, ore, the clerk.</summary>
    public Vector2 Place(float across, float along) => Middle + new Vector2(across * (Size.X / 2 - 1.6f), along * (Size.Y / 2 - 1.6f));
}

/// <summary>A rectangle of floor, on even metres. Where two of them touch, one can pass.</summary>
internal readonly record struct CellarHall(Vector2 Min, Vector2 Max)
{
    public bool Has(float x, float z) => x > Min.X && x < Max.X && z > Min.Y && z < Max.Y;
}

/// <summary>
/// Puts up any arrangement of rooms and corridors: shelves wherever there is no way through, low ones towards the viewer, lamps over them, and
/// in each room what its kind needs. Who arranges them is not its concern.
/// </summary>
internal sealed class CellarRooms
{
    /// <summary>The trunk in the last room is no ordinary suitcase.</summary>
    public static readonly Growth TrunkGrowth = new(1.7f, 3.4f, 0.7f) { NameTerm = "Units/greatTrunk" };

    private const int Variants = 3;
    private const float LampEvery = 3, DoorClearance = 3.2f;

    /// <summary>Shelves in the middle of a room, to run around: back to back, in two rows, as an alley, and as an S.</summary>
    private static readonly (float X, float Z, float Yaw)[][] _islands =
    [
        [(-1, 0.35f, 0), (1, 0.35f, 0), (-1, -0.35f, 180), (1, -0.35f, 180)],
        [(-1, -1.5f, 0), (1, -1.5f, 0), (-1, 1.5f, 0), (1, 1.5f, 0)],
        [(-1.9f, -1, 90), (-1.9f, 1, 90), (1.9f, -1, -90), (1.9f, 1, -90)],
        [(-1.4f, -1.4f, 0), (0.6f, -1.4f, 0), (-0.6f, 1.4f, 0), (1.4f, 1.4f, 0)],
    ];

    private static readonly (float Across, float Along)[] _corners = [(-1.12f, 1.12f), (1.12f, 1.1f), (1.1f, -1.14f), (-1.14f, -1.1f)];

    private readonly List<CellarHall> _halls;
    private readonly IslandBuilder _builder;
    private readonly SceneObject _walls = new("walls") { Layer = Layers.Buildings };
    private readonly Dictionary<Filed, Grove[]> _shelves = [];
    private readonly Dictionary<int, List<SceneObject>> _tapes = [];
    private readonly CellarStock _stock;
    private readonly CellarLook _look;
    private readonly Grove _low, _lamps;
    private int _count;

    public CellarRooms(IReadOnlyList<CellarRoom> rooms, IReadOnlyList<CellarHall> corridors, int seed, int depth)
    {
        (_look, _stock) = (CellarLook.Of(depth), new(depth));
        _halls = [.. rooms.Select(room => room.Floor), .. corridors];
        _builder = new(new CellarFloor(rooms, corridors, _look), seed);
        _low = _builder.AddGrove($"Low shelf {_look.Name}", () => Shelves.LowShelf(_look.Wood), castsShadow: true);
        _lamps = _builder.AddGrove($"Shelf lamp {_look.Name}", () => Shelves.Lamp(_look.Shade));
        _builder.Roots.Add(_walls);
        foreach (var room in rooms)
            if (room.Kind == Start)
                (Entrance, Inwards) = (FindWall(room.Floor), FindWall(room.Floor).X < room.Middle.X ? 1 : -1);
            else if (room.Kind == Boss)
                Exit = FindWall(room.Floor);
        foreach (var room in rooms)
            Enclose(room.Floor, room.Theme);
        foreach (var corridor in corridors)
            Enclose(corridor, Filed.Boxes);
        foreach (var room in rooms)
            Furnish(room);
        foreach (var room in rooms)
            if (room.Opens.Length > 0)
                PutBell(room, [.. room.Opens.SelectMany(locked => _tapes[locked])]);
    }

    public List<SceneObject> Roots => _builder.Roots;

    /// <summary>The foot of the wall at which the stairs go up to Pawport.</summary>
    public Vector2 Entrance { get; }

    /// <summary>From the stairs 1 to the east or -1 to the west: where the first room has more to offer.</summary>
    public float Inwards { get; }

    /// <summary>The foot of the wall at which the lift goes down.</summary>
    public Vector2 Exit { get; }

    public Vector3 At(Vector2 place) => _builder.Plan.At(place.X, place.Y);

    /// <summary>Shelves along all four sides, but for where the floor goes on.</summary>
    private void Enclose(CellarHall hall, Filed theme)
    {
        for (float x = hall.Min.X + 1; x < hall.Max.X; x += Shelves.Width)
        {
            if (new Vector2(x, hall.Min.Y) is var foot && (foot == Entrance || foot == Exit))
                Block(x, hall.Min.Y - 0.3f, new(Shelves.Width, 3, 0.5f));
            else if (!IsOpen(x, hall.Min.Y - 0.5f))
                PutShelf(theme, x, hall.Min.Y - Shelves.Depth / 2 + 0.1f, 0);
            if (!IsOpen(x, hall.Max.Y + 0.5f))
            {
                _low.Add(_builder.Plan.At(x, hall.Max.Y + 0.2f), 180, 1, _builder.Hue());
                Block(x, hall.Max.Y + 0.2f, new(Shelves.Width, 3, 0.5f));
            }
        }
        for (float z = hall.Min.Y + 1; z < hall.Max.Y; z += Shelves.Width)
        {
            if (!IsOpen(hall.Min.X - 0.5f, z))
                PutShelf(theme, hall.Min.X - Shelves.Depth / 2 + 0.1f, z, 90);
            if (!IsOpen(hall.Max.X + 0.5f, z))
                PutShelf(theme, hall.Max.X + Shelves.Depth / 2 - 0.1f, z, -90);
        }
    }

    private bool IsOpen(float x, float z) => _halls.Exists(hall => hall.Has(x, z));

    private void PutShelf(Filed theme, float x, float z, float yaw)
    {
        if (!_shelves.TryGetValue(theme, out var kinds))
        {
            kinds = [.. Enumerable.Range(0, Variants)
                .Select(seed => _builder.AddGrove($"Shelf {theme} {seed} {_look.Name}", () => Shelves.Shelf(theme, seed, _look.Wood), castsShadow: true))];
            _shelves[theme] = kinds;
        }
        var place = _builder.Plan.At(x, z);
        _builder.Pick(kinds).Add(place, yaw, 1, _builder.Hue());
        Block(x, z, yaw is 0 or 180 ? new(Shelves.Width, 3, Shelves.Depth) : new(Shelves.Depth, 3, Shelves.Width));
        if (yaw != 0 || _count++ % LampEvery != 1)
            return;
        _lamps.Add(place + new Vector3(0, Shelves.Height, 0), 0, 1, Vector3.One);
        Shine(place + new Vector3(0, 1.4f, 1.5f), _look.Light, 5);
    }

    private void Block(float x, float z, Vector3 size) =>
        _walls.Components.Add(Hull.Box(size, _builder.Plan.At(x, z) + new Vector3(0, size.Y / 2, 0)));

    private void Shine(Vector3 place, Vector3 colour, float reach) =>
        Roots.Add(new("shelf light") { LocalPosition = place, Components = { new Lamp(colour, reach) { IsOnByDay = true, HasHalo = false, Power = 0.9f } } });

    private SceneObject Put(string name, string mesh, Func<Shape> build, Vector2 place, float yaw = 0, Vector3? solid = null)
    {
        var item = _builder.Put(mesh, build, place.X, place.Y, yaw, solid: solid);
        item.Name = name;
        return item;
    }

    /// <summary>For the scenes of the last room. What they speak of is over the words.</summary>
    private void PutCamera(string name, Vector2 place, float distance) => Roots.Add(new(name)
    {
        LocalPosition = At(place), Components = { new VirtualCamera { Distance = distance, Pitch = 34, Enabled = false } },
    });

    private void PutThing(string name, string thing, Vector2 place, float size, float yaw = 0) =>
        Roots.Add(new(name)
        {
            LocalPosition = At(place) + new Vector3(0, size * 0.8f, 0), LocalScale = new(size), Yaw = yaw,
            Components = { new Model(Things.Find(thing)) },
        });

    /// <summary>Where stairs can take the place of a shelf in a northern wall: beside no way through, and as near to the middle as may be.</summary>
    private Vector2 FindWall(CellarHall hall)
    {
        float middle = (hall.Min.X + hall.Max.X) / 2, best = float.NaN;
        for (float x = hall.Min.X + 1; x < hall.Max.X; x += Shelves.Width)
            if (!IsOpen(x - Shelves.Width, hall.Min.Y - 0.5f) && !IsOpen(x, hall.Min.Y - 0.5f)
                && !IsOpen(x + Shelves.Width, hall.Min.Y - 0.5f) && !(MathF.Abs(x - middle) >= MathF.Abs(best - middle)))
                best = x;
        return float.IsNaN(best) ? throw new ArgumentException("The first and the last room need a piece of closed wall in the north for the stairs and the lift: move one of their ways.", nameof(hall)) : new(best, hall.Min.Y);
    }

    private float FromDoor(CellarRoom room, Vector2 place) => Doors(room).Min(door => Vector2.Distance(door.Place, place));

    /// <summary>Where nobody walks by.</summary>
    private Vector2 QuietCorner(CellarRoom room) => _corners.Select(corner => room.Place(corner.Across, corner.Along)).MaxBy(corner => FromDoor(room, corner));

    /// <summary>In the corners stands what has not been filed, and a ladder leans where it was left.</summary>
    private void Clutter(CellarRoom room)
    {
        foreach (var (across, along) in _corners)
        {
            var corner = room.Place(across, along);
            if (room.Kind == Start && across < 0 && along < 0 || FromDoor(room, corner) < DoorClearance || corner == QuietCorner(room))
                continue;
            int kind = (int)_builder.Chance(0, 3.99f);
            if (_builder.Chance(0, 1) < 0.78f)
                Put(
                    "stack", $"Stack {kind}", () => Shelves.Stack(kind),
                    corner + new Vector2(_builder.Chance(-0.2f, 0.2f), 0), _builder.Chance(-30, 30), new(0.9f, 1.2f, 0.7f));
        }
        var foot = new Vector2(room.Floor.Min.X + 3, room.Floor.Min.Y + 0.75f);
        if (room.Kind != Start && !IsOpen(foot.X, room.Floor.Min.Y - 0.5f))
            Put("ladder", "Shelf ladder", Shelves.Ladder, foot);
        for (int i = 0; i < 4; i++)
            PutThing(
                "page", i % 2 == 0 ? "loosePage" : "claimStub",
                room.Place(_builder.Chance(-0.8f, 0.8f), _builder.Chance(-0.5f, 0.8f)), 0.17f, _builder.Chance(-60, 60));
    }

    private void Furnish(CellarRoom room)
    {
        Clutter(room);
        if (room.Kind != Start)      // there it stands by the stairs
            Put("speaking_tube", "Speaking tube", Shelves.Tube, room.Floor.Min + new Vector2(0.6f, 0.5f));
        if (room.Opens.Length == 0)      // a bell has its own corner, and its own words
            PutName(room);
        switch (room.Kind)
        {
            case Start:
                Put("cellar_stairs", "Cellar stairs", Shelves.Stairs, Entrance - new Vector2(0, 0.05f));
                Put("speaking_tube", "Speaking tube", Shelves.Tube, Entrance + new Vector2(1.35f * Inwards, 0.5f));
                Put("reception", "Filing desk", Shelves.Desk, room.Place(-0.7f, 0.1f), 74, new(1, 1, 2.2f));
                Shine(At(Entrance) + new Vector3(0.6f, 1.5f, 2.2f), Ink.Hex(0xFFC87A), 5.5f);
                break;
            case Monster or MonsterLockedRoom:
                foreach (var (x, z, yaw) in _islands[room.Number % _islands.Length])
                    PutShelf(room.Theme, room.Middle.X + x, room.Middle.Y + z, yaw);
                if (room.Kind == MonsterLockedRoom)
                    Close(room);
                break;
            case Resources:
                Put("scuttles", "Scuttles", Shelves.Scuttles, room.Place(-0.75f, -0.7f), -30, new(1.5f, 0.8f, 1.2f));
                foreach (var (i, ore) in _stock.Ores.Index())
                {
                    var (sin, cos) = MathF.SinCos((i + 0.3f) * MathF.Tau / _stock.Ores.Count);
                    PutOre(ore, $"ore_{room.Number}_{i}", room.Place(sin * 0.62f, cos * 0.62f));
                }
                break;
            case Chest:
                Put("cellar_rug", "Rug", Rooms.Rug, room.Middle);
                PutChest(room, room.Middle, _stock.FillChest(_builder));
                FurnitureUses.Spring(Put($"pins_{room.Number}", "Hatpins", Cloakroom.Hatpins, room.Middle + new Vector2(0, 1.7f)));
                Shine(At(room.Middle) + new Vector3(0, 1, 0), Ink.Hex(0xFFC05E), 3.4f);
                break;
            case Event:
                Put("clerk_desk", "Filing desk", Shelves.Desk, room.Place(0, -0.25f), 0, new(2.2f, 1, 1)).Components
                    .Add(FurnitureUses.Readable("room_clerk", reach: 2.3f));
                foreach (float across in (float[])[-0.75f, 0.75f])
                    PutThing("page", "loosePage", room.Place(across, 0.4f), 0.35f, across * 50);
                break;
            case Boss:
                Put("boss_rug", "Rug", Rooms.Rug, room.Middle).LocalScale = new(2, 1, 2);
                Put("trunk_uncollected", "Sleeping suitcase", Strays.SleepingSuitcase, room.Middle).LocalScale = new(2);
                PutCamera("cam_trunk", room.Middle, distance: 8.5f);
                Roots.Add(new("beside_trunk") { LocalPosition = At(room.Middle + new Vector2(-2.7f, 0)) });
                Roots.Add(new("beside_trunk_too") { LocalPosition = At(room.Middle + new Vector2(2.7f, 0)) });
                PutCamera("cam_hooks", room.Middle - new Vector2(0, 1.3f), distance: 8.3f);
                Put("cellar_lift", "File lift", Shelves.Lift, Exit - new Vector2(0, 0.05f));
                Shine(At(Exit) + new Vector3(0, 1.6f, 1.4f), Ink.Hex(0xFFC46B), 5);
                // Whoever has come so far need not walk back.
                Put("ring_cellar", "Draught ring", static () => Props.Teleporter(isAwake: true), room.Place(0.45f, 0.5f)).Components
                    .Add(new TavroInteractableObjectTeleporter
                    {
                        Kind = "teleporter", isDungeonPortal = true, dungeonEntranceData = "pawVillage",
                        dungeonEntranceSpawnDirection = TavroTeleportPositions.TeleportDirection.SouthEast, Reach = 2.2f, PromptHeight = 2,
                    });
                PutChest(room, room.Place(-0.55f, -0.75f), _stock.FillLastChest(_builder));
                foreach (var (across, along) in ((float, float)[])[(-0.8f, -0.55f), (0.8f, -0.55f), (-0.8f, 0.7f), (0.8f, 0.7f)])
                {
                    Put("boss_stand", "Hatstand 1", () => Cloakroom.Hatstand(1), room.Place(across, along), across * 50, new(0.4f, 2, 0.4f));
                    Shine(At(room.Place(across * 0.8f, along * 0.8f)) + new Vector3(0, 1.5f, 0), Ink.Hex(0xFF9E5E), 4);
                }
                break;
            case Empty:
                Put("cellar_rug", "Rug", Rooms.Rug, room.Middle);
                break;
        }
        PutStrays(room);
    }

    private void PutChest(CellarRoom room, Vector2 place, (string Item, int Quantity)[] loots)
    {
        var lid = IslandBuilder.ChestLid();
        var chest = Put($"chest_{room.Number}", "Chest box", Props.ChestBox, place, solid: new(0.9f, 0.9f, 0.6f));
        chest.Components.Add(new TavroInteractableObjectChest { Kind = "treasureChest", loots = loots, Leaf = IslandBuilder.Hinged(lid) });
        chest.Children.Add(lid);
    }

    private void PutOre(string kind, string name, Vector2 place) => Roots.Add(new(name)
    {
        LocalPosition = At(place), Yaw = _builder.Chance(0, 360),
        Components = { new TavroDungeonInteractableObjectSpawner(() => Wilds.Make(SOGameDatabase.core.GetVegetationData(kind)!, isUnderground: true)) },
    });

    /// <summary>Tape across every way in. Whoever reads it knows what to look for.</summary>
    private void Close(CellarRoom room)
    {
        _tapes[room.Number] = [];
        foreach (var (i, (place, yaw)) in Doors(room).Index())
        {
            var tape = Put($"tape_{room.Number}_{i}", "Red tape", () => Shelves.RedTape(3.6f), place, yaw, new(4, 1.4f, 0.3f));
            tape.Components.Add(FurnitureUses.Readable("tape", reach: 2.2f));
            _tapes[room.Number].Add(tape);
        }
    }

    /// <summary>What is kept here, for whoever wants to know.</summary>
    private void PutName(CellarRoom room)
    {
        string name = room switch
        {
            { Kind: Boss } => "room_last",
            { Theme: Filed.Umbrellas } => "room_stands",
            { Theme: Filed.Instruments } => "room_music",
            { Theme: Filed.Wheels } => "room_wheels",
            { Theme: Filed.Teeth } => "room_teeth",
            _ => "room_shelves",
        };
        Put($"name_{room.Number}", "Plaque", Cutlery.LostPlaque, QuietCorner(room)).Components.Add(FurnitureUses.Readable(name));
    }

    private void PutBell(CellarRoom room, List<SceneObject> tapes)
    {
        var bell = Put($"bell_{room.Number}", "Service bell", Shelves.Bell, QuietCorner(room), solid: new(0.7f, 1.2f, 0.7f));
        bell.Components.Add(new TavroInteractableObjectBell { Kind = "readable", Barriers = tapes, PromptHeight = 1.7f });
        Shine(bell.LocalPosition + new Vector3(0, 2.4f, 0.9f), Ink.Hex(0xFFC46B) * 0.7f, 4);
    }

    /// <summary>Around the middle, so that nobody waits behind a door.</summary>
    private void PutStrays(CellarRoom room)
    {
        var area = new SceneObject($"area_{room.Number}_{room.Kind}") { LocalPosition = At(room.Middle), Components = { MakeArea(room) } };
        var strays = _stock.PickStrays(room.Kind, _builder);
        foreach (var (i, (unit, wave)) in strays.Index())
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / strays.Count);
            // Alone it waits before the middle, or behind a chest: before that there are pins.
            var place = strays.Count > 1 ? room.Place(sin, cos) : room.Place(0, room.Kind == Chest ? -0.45f : 0.45f);
            area.Children.Add(new($"{unit}_{room.Number}_{i}")
            {
                LocalPosition = At(place) - area.LocalPosition, Components = { new TavroDungeonMonsterSpawner(unit, wave) },
            });
        }
        Roots.Add(area);
    }

    private TavroDungeonSpecialArea MakeArea(CellarRoom room) => room.Kind switch
    {
        MonsterLockedRoom => new TavroDungeonSpecialArea_MonsterLockedRoom(_tapes[room.Number])
        {
            Bounds = (room.Floor.Min, room.Floor.Max), musicWhenTriggered = "mus_danger",
        },
        // The first time the trunk has a scene of its own.
        Boss => new TavroDungeonSpecialArea_Boss("door_down")
        {
            Bounds = (room.Floor.Min, room.Floor.Max), Sleeper = "trunk_uncollected", Growth = TrunkGrowth,
            IsQuiet = !Now.Since(Milestone.TicketIsFound),
        },
        Monster or Chest => new TavroDungeonSpecialArea_Monster(room.Kind) { Bounds = (room.Floor.Min, room.Floor.Max) },
        Empty or Start or Resources or Event => new TavroDungeonSpecialArea(room.Kind) { Bounds = (room.Floor.Min, room.Floor.Max) },
    };

    /// <summary>The middles of all ways into a room, and how something lies across them.</summary>
    private IEnumerable<(Vector2 Place, float Yaw)> Doors(CellarRoom room)
    {
        var floor = room.Floor;
        foreach (var hall in _halls)
        {
            if (hall == floor)
                continue;
            Vector2 min = Vector2.Max(hall.Min, floor.Min), max = Vector2.Min(hall.Max, floor.Max);
            if (max.X - min.X >= 0 && max.Y - min.Y >= 0 && max != min)
                yield return ((min + max) / 2, max.X - min.X > max.Y - min.Y ? 0 : 90);
        }
    }
}
