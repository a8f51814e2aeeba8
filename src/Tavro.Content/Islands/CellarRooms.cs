using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TGC.DungeonSpecialArea;

namespace Tavro.Content.Islands;

/// <summary>A room of the Cellar: what it is for, what stands on its shelves, and where it is tonight. Its walls lie on even metres.</summary>
internal sealed record CellarRoom(TGC.DungeonSpecialArea Kind, Filed Theme, Vector2 Middle, Vector2 Size)
{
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
    private const int Variants = 3;
    private const float LampEvery = 3;

    private readonly List<CellarHall> _halls;
    private readonly IslandBuilder _builder;
    private readonly SceneObject _walls = new("walls") { Layer = Layers.Buildings };
    private readonly Dictionary<Filed, Grove[]> _shelves = [];
    private readonly Grove _low, _lamps;
    private int _count;

    public CellarRooms(IReadOnlyList<CellarRoom> rooms, IReadOnlyList<CellarHall> corridors, int seed)
    {
        _halls = [.. rooms.Select(room => room.Floor), .. corridors];
        _builder = new(new CellarFloor(rooms, corridors), seed);
        _low = _builder.AddGrove("Low shelf", Shelves.LowShelf, castsShadow: true);
        _lamps = _builder.AddGrove("Shelf lamp", Shelves.Lamp);
        _builder.Roots.Add(_walls);
        if (rooms.FirstOrDefault(room => room.Kind == Start) is { } start)
            Entrance = FindWall(start.Floor);
        foreach (var room in rooms)
            Enclose(room.Floor, room.Theme);
        foreach (var corridor in corridors)
            Enclose(corridor, Filed.Boxes);
        foreach (var room in rooms)
            Furnish(room);
    }

    public List<SceneObject> Roots => _builder.Roots;

    /// <summary>The foot of the wall at which the stairs go up to Pawport.</summary>
    public Vector2 Entrance { get; private set; }

    public Vector3 At(Vector2 place) => _builder.Plan.At(place.X, place.Y);

    /// <summary>Shelves along all four sides, but for where the floor goes on.</summary>
    private void Enclose(CellarHall hall, Filed theme)
    {
        for (float x = hall.Min.X + 1; x < hall.Max.X; x += Shelves.Width)
        {
            if (new Vector2(x, hall.Min.Y) == Entrance)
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
            _shelves[theme] = kinds = [.. Enumerable.Range(0, Variants).Select(seed => _builder.AddGrove($"Shelf {theme} {seed}", () => Shelves.Shelf(theme, seed), castsShadow: true))];
        var place = _builder.Plan.At(x, z);
        _builder.Pick(kinds).Add(place, yaw, 1, _builder.Hue());
        Block(x, z, yaw == 0 ? new(Shelves.Width, 3, Shelves.Depth) : new(Shelves.Depth, 3, Shelves.Width));
        if (yaw != 0 || _count++ % LampEvery != 1)
            return;
        _lamps.Add(place + new Vector3(0, Shelves.Height, 0), 0, 1, Vector3.One);
        Shine(place + new Vector3(0, 1.4f, 1.5f), Ink.Hex(0xDDE79A), 5);
    }

    private void Block(float x, float z, Vector3 size)
    {
        var box = Collider.Box(size);
        box.Center = _builder.Plan.At(x, z) + new Vector3(0, size.Y / 2, 0);
        _walls.Components.Add(new Hull(box));
    }

    private void Shine(Vector3 place, Vector3 colour, float reach) =>
        Roots.Add(new("shelf light") { LocalPosition = place, Components = { new Lamp(colour, reach) { IsOnByDay = true, HasHalo = false, Power = 0.9f } } });

    private SceneObject Put(string name, string mesh, Func<Shape> build, Vector2 place, float yaw = 0, Vector3? solid = null)
    {
        var item = _builder.Put(mesh, build, place.X, place.Y, yaw, solid: solid);
        item.Name = name;
        return item;
    }

    private void PutThing(string name, string thing, Vector2 place, float size, float yaw = 0) =>
        Roots.Add(new(name) { LocalPosition = At(place) + new Vector3(0, size * 0.8f, 0), LocalScale = new(size), Yaw = yaw, Components = { new Model(Things.Find(thing)) { IsStill = true } } });

    /// <summary>Where stairs can take the place of a shelf in a northern wall: beside no way through, and as near to the middle as may be.</summary>
    private Vector2 FindWall(CellarHall hall)
    {
        float middle = (hall.Min.X + hall.Max.X) / 2, best = float.NaN;
        for (float x = hall.Min.X + 1; x < hall.Max.X; x += Shelves.Width)
            if (!IsOpen(x - Shelves.Width, hall.Min.Y - 0.5f) && !IsOpen(x, hall.Min.Y - 0.5f) && !IsOpen(x + Shelves.Width, hall.Min.Y - 0.5f) && !(MathF.Abs(x - middle) >= MathF.Abs(best - middle)))
                best = x;
        return float.IsNaN(best) ? throw new ArgumentException("The first room needs a piece of closed wall in the north for its stairs: move one of its ways.", nameof(hall)) : new(best, hall.Min.Y);
    }

    /// <summary>In the corners stands what has not been filed, and a ladder leans where it was left.</summary>
    private void Clutter(CellarRoom room)
    {
        foreach (var (across, along) in ((float, float)[])[(-0.92f, 0.9f), (0.92f, 0.86f), (0.9f, -0.94f), (-0.96f, -0.9f)])
        {
            if (room.Kind == Start && across < 0 && along < 0)
                continue;
            int kind = (int)_builder.Chance(0, 3.99f);
            if (_builder.Chance(0, 1) < 0.78f)
                Put("stack", $"Stack {kind}", () => Shelves.Stack(kind), room.Place(across, along) + new Vector2(_builder.Chance(-0.2f, 0.2f), 0), _builder.Chance(-30, 30), new(0.9f, 1.2f, 0.7f));
        }
        var foot = new Vector2(room.Floor.Min.X + 3, room.Floor.Min.Y + 0.75f);
        if (room.Kind != Start && !IsOpen(foot.X, room.Floor.Min.Y - 0.5f))
            Put("ladder", "Shelf ladder", Shelves.Ladder, foot);
        for (int i = 0; i < 4; i++)
            PutThing("page", i % 2 == 0 ? "loosePage" : "claimStub", room.Place(_builder.Chance(-0.8f, 0.8f), _builder.Chance(-0.5f, 0.8f)), 0.17f, _builder.Chance(-60, 60));
    }

    private void Furnish(CellarRoom room)
    {
        Clutter(room);
        switch (room.Kind)
        {
            case Start:
                Put("cellar_stairs", "Cellar stairs", Shelves.Stairs, Entrance - new Vector2(0, 0.05f));
                Put("speaking_tube", "Speaking tube", Shelves.Tube, Entrance + new Vector2(IsOpen(Entrance.X + 1.35f, Entrance.Y - 0.5f) ? -1.35f : 1.35f, 0.5f));
                Put("reception", "Filing desk", Shelves.Desk, room.Place(-0.7f, 0.1f), 74, new(1, 1, 2.2f));
                Shine(At(Entrance) + new Vector3(0.6f, 1.5f, 2.2f), Ink.Hex(0xFFC87A), 5.5f);
                break;
            case Monster or MonsterLockedRoom:
                // An island of shelves to run around.
                for (int i = -1; i <= 1; i += 2)
                {
                    var place = room.Middle + new Vector2(i * 1, 0);
                    PutShelf(room.Theme, place.X, place.Y, 0);
                }
                if (room.Kind == MonsterLockedRoom)
                    foreach (var (place, yaw) in Doors(room))
                        Put("barrier", "Red tape", () => Shelves.RedTape(3.6f), place, yaw);
                break;
            case Resources:
                foreach (var (across, along) in ((float, float)[])[(-0.6f, -0.3f), (0.5f, -0.5f), (0.1f, 0.5f)])
                    Put("scuttles", "Scuttles", Shelves.Scuttles, room.Place(across, along), across * 90, new(1.5f, 0.8f, 1.2f));
                foreach (var (ore, across, along) in ((string, float, float)[])[("coal", -0.1f, -0.6f), ("ironOre", 0.8f, 0.3f), ("copperOre", -0.8f, 0.5f), ("coal", 0.5f, 0.7f)])
                    PutThing("ore", ore, room.Place(across, along), 0.5f, across * 60);
                break;
            case Chest:
                Put("cellar_rug", "Rug", Rooms.Rug, room.Middle);
                Put("cellar_chest", "Chest", Props.Chest, room.Middle, solid: new(0.9f, 0.9f, 0.6f));
                Shine(At(room.Middle) + new Vector3(0, 1, 0), Ink.Hex(0xFFC05E), 3.4f);
                break;
            case Event:
                Put("clerk_desk", "Filing desk", Shelves.Desk, room.Place(0, -0.25f), 0, new(2.2f, 1, 1));
                foreach (float across in (float[])[-0.75f, 0.75f])
                    PutThing("page", "loosePage", room.Place(across, 0.4f), 0.35f, across * 50);
                break;
            case Boss:
                Put("boss_rug", "Rug", Rooms.Rug, room.Middle).LocalScale = new(2, 1, 2);
                PutThing("trunk_uncollected", "backLuggage", room.Middle, 1.5f);
                Put("boss_chest", "Chest", Props.Chest, room.Place(0, -0.75f), solid: new(0.9f, 0.9f, 0.6f));
                foreach (var (across, along) in ((float, float)[])[(-0.8f, -0.8f), (0.8f, -0.8f), (-0.8f, 0.7f), (0.8f, 0.7f)])
                {
                    Put("boss_stand", "Hatstand 1", () => Cloakroom.Hatstand(1), room.Place(across, along), across * 50, new(0.4f, 2, 0.4f));
                    Shine(At(room.Place(across * 0.8f, along * 0.8f)) + new Vector3(0, 1.5f, 0), Ink.Hex(0xFF9E5E), 4);
                }
                break;
            case Empty:
                Put("cellar_rug", "Rug", Rooms.Rug, room.Middle);
                break;
        }
    }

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

/// <summary>Flagstones in the rooms, boards with a green runner between them, and nothing else.</summary>
internal sealed class CellarFloor(IReadOnlyList<CellarRoom> rooms, IReadOnlyList<CellarHall> corridors) : GroundPlan
{
    /// <summary>As far as one can see from a corner.</summary>
    private const float Margin = 16;

    private const float Level = 0.9f, Board = 0.5f, Runner = 1.15f;

    private static readonly Vector3 _dark = Ink.Hex(0x14181C), _stone = Ink.Hex(0x8C8478), _oak = Ink.Hex(0x8A6244), _green = Ink.Hex(0x3F7F62);

    public override float Size { get; } = 2 * rooms.Max(room => MathF.Max(MathF.Max(MathF.Abs(room.Floor.Min.X), MathF.Abs(room.Floor.Max.X)), MathF.Max(MathF.Abs(room.Floor.Min.Y), MathF.Abs(room.Floor.Max.Y)))) + 2 * Margin;

    public override float Inland(float x, float z) => Size;
    public override float Height(float x, float z) => Level;
    public override float PathDistance(float x, float z) => Size;

    protected override Vector3 PaintOver(Vector3 colour, float x, float z, float fine)
    {
        foreach (var room in rooms)
            if (room.Floor.Has(x, z))
                return PaintFlags(room, x, z, fine);
        foreach (var hall in corridors)
            if (hall.Has(x, z))
                return PaintBoards(hall, x, z);
        return _dark;
    }

    private static Vector3 PaintFlags(CellarRoom room, float x, float z, float fine)
    {
        const float flag = 1;
        float row = MathF.Floor(z / flag), along = x / flag + (row % 2 == 0 ? 0.5f : 0), inX = along - MathF.Floor(along), inZ = z / flag - row;
        float joint = MathF.Min(MathF.Min(inX, 1 - inX), MathF.Min(inZ, 1 - inZ)), own = Noise.Hash((int)MathF.Floor(along), (int)row);
        var stone = Ink.Mix(_stone, room.Theme switch
        {
            Filed.Boxes => Ink.RockWarm, Filed.Umbrellas => Ink.Hex(0x7C8FA6), Filed.Instruments => Ink.Hex(0xA67F62), Filed.Wheels => Ink.Hex(0x8FA08A), Filed.Teeth => Ink.Hex(0xB3A9B5),
        }, 0.35f + own * 0.3f);
        return stone * (0.84f + 0.2f * own + 0.1f * fine) * (joint < 0.035f ? 0.62f : 1);
    }

    private static Vector3 PaintBoards(CellarHall hall, float x, float z)
    {
        bool isAcross = hall.Max.X - hall.Min.X > hall.Max.Y - hall.Min.Y;
        (float along, float aside) = isAcross ? (x, z - (hall.Min.Y + hall.Max.Y) / 2) : (z, x - (hall.Min.X + hall.Max.X) / 2);
        float away = MathF.Abs(aside);
        if (away < Runner)
            return (away > Runner - 0.16f && away < Runner - 0.07f ? Ink.Hex(0xD0A04A) : _green) * (0.93f + 0.1f * Noise.Smooth(x * 7, z * 7));
        float row = MathF.Floor(along / Board), inRow = along / Board - row;
        return Ink.Mix(_oak, Ink.WoodPale, 0.35f * Noise.Hash((int)row, 5)) * (inRow < 0.06f ? 0.6f : 0.95f);
    }
}
