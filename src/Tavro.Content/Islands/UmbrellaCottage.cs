using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions.TeleportDirection;

namespace Tavro.Content.Islands;

/// <summary>A cosy room that one can nearly see for umbrellas.</summary>
internal static class UmbrellaCottage
{
    private const float Width = 15, Depth = 10, WallHeight = 2.5f, LowWall = 0.35f;
    private const int Kinds = 6;

    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var room = new IslandBuilder(new Floor(), seed: 7);
        yield return 0.4f;
        float west = -Width / 2, east = Width / 2, north = -Depth / 2, south = Depth / 2;
        AddWall(room, "north wall", new(0, north), Width + 0.3f, WallHeight, 0);
        AddWall(room, "west wall", new(west, 0), Depth, WallHeight, 90);
        AddWall(room, "east wall", new(east, 0), Depth, WallHeight, -90);
        AddWall(room, "south wall west", new(west / 2 - 1.2f, south), Width / 2 - 2.4f, LowWall, 0);
        AddWall(room, "south wall east", new(east / 2 - 0.3f, south), Width / 2 - 0.6f, LowWall, 0);
        foreach (float x in (float[])[-5.2f, 2.35f])
        {
            var window = room.Put("Window", Rooms.Window, x, north + 0.2f, lift: 1.7f);
            room.Put("Curtains", () => Comforts.Curtains(Ink.Hex(0xE8A08C)), x, north + 0.2f, lift: 1.7f);
            var light = new Lamp(Vector3.One, 3.4f) { IsOnByDay = true, HasHalo = false };
            window.Children.Add(new SceneObject("pane") { Components = { new Model(Kit.Mesh("Pane", Rooms.Pane)) { IsStill = true, CastsShadow = false }, new SeenFromInside { Light = light } } });
            window.Children.Add(new SceneObject("daylight") { LocalPosition = new(0.5f, -1.6f, 2), Components = { light } });
        }
        AddComforts(room);

        var bed = room.Put("Bed", Props.Bed, -5.3f, -3.2f, solid: new(1.5f, 0.9f, 2.4f));
        (bed.Name, bed.LocalScale) = ("bed_cottage", new(1.3f, 1, 1));
        bed.Components.Add(new TavroInteractableObjectBed { Kind = "bed", Reach = 2.3f });
        var lid = IslandBuilder.ChestLid();
        Add("chest_main_cottage", "Chest box", Props.ChestBox, -2.9f, -4.2f,
            new TavroInteractableObjectChestInventory { Kind = "chestMain", sharedInventoryId = SOGameConfig.core.CHEST_MAIN_ID, Lid = IslandBuilder.Hinged(lid) }, new(0.9f, 0.9f, 0.6f));
        room.Roots[^1].Children.Add(lid);
        Add("diary_cottage", "Diary", Rooms.Diary, -7, -1.2f, new TavroInteractableObjectSavePoint { Kind = "savePoint", PromptHeight = 1.9f }, new(0.7f, 1, 0.6f));
        Add("vanity_mirror", "Mirror", Rooms.Mirror, -0.6f, -4.4f, Read("vanity_mirror"), new(1.3f, 2, 0.4f));
        Add("stove", "Stove", Rooms.Stove, 6.5f, -4.3f, new TavroInteractableObjectWorkStation { Kind = "stove", Shop = "station_kitchen", PromptHeight = 2 }, new(1.4f, 1.1f, 0.9f));
        Add("skill_album", "Bookshelf", Rooms.Bookshelf, 4.2f, -4.62f, Read("skill_album"), new(1.6f, 2, 0.5f));
        Add("house_plant", "Pot", Rooms.Pot, -6.7f, 2.4f, Read("house_plant"), new(0.7f, 1, 0.7f));
        Add("umbrellas", "Umbrella 0 True", () => Rooms.Umbrella(0, true), 5.2f, 2.6f, Read("umbrellas"));
        room.Put("Table", Rooms.Table, 3.6f, -0.9f, solid: new(1.6f, 0.9f, 1.6f));
        room.Put("Rug", Rooms.Rug, -1.6f, 0.2f, radius: 1.5f, lift: 0.01f);
        yield return 0.6f;

        AddUmbrellas(room);
        room.Roots.Add(new SceneObject("lamp") { LocalPosition = new(-0.5f, Floor.Level + 2.3f, -2.6f), Components = { new Lamp(Ink.Hex(0xFFB765), 5) { HasHalo = false, Power = 0.7f } } });
        var stove = room.Roots.Find(item => item.Name == "stove")!;
        IslandBuilder.Fire(stove, new(-0.25f, 0.5f, 0.9f), Ink.Hex(0xFF8A3C), 2.6f);
        stove.Components.Add(new Heard("spot_kettle"));

        var door = new Vector3(-1.5f, Floor.Level, south);
        room.Roots.Add(DrawnIsland.MakeDoor("door_out", "thunderbunnFarm", NorthWest, door + new Vector3(0, 0, 0.3f), new(1.8f, 2, 0.8f)));
        Vector3[] bedside = [new(-3.6f, Floor.Level, -2.4f), new(-2.6f, Floor.Level, -2)], doorstep = [door + new Vector3(-0.5f, 0, -1.4f), door + new Vector3(0.6f, 0, -1.4f)];
        room.Roots.Add(new SceneObject("island")
        {
            Components =
            {
                new TavroIslandSceneHookMgr(), new TavroIslandPlayerSpawnPoints { Places = new() { [None] = bedside, [South] = doorstep, [SouthEast] = doorstep } },
                new TavroIslandBoundingVolume { Bounds = (new(-0.7f, -0.4f), new(0.7f, 0.9f)) }, new WeatherAndNight { IsIndoor = true },
            },
        });
        yield return 0.9f;
        roots.AddRange(room.Roots);

        static TavroInteractableObjectRoadSign Read(string name) => new() { Kind = "readable", popupString = "Signs/" + name, PromptHeight = 1.9f, Reach = 1.9f };

        void Add(string name, string mesh, Func<Shape> build, float x, float z, TavroInteractableObject use, Vector3? solid = null)
        {
            var item = room.Put(mesh, build, x, z, solid: solid);
            item.Name = name;
            item.Components.Add(use);
        }
    }

    /// <summary>A bedroom and a kitchen with half a wall between them, and whatever makes both of them warm.</summary>
    private static void AddComforts(IslandBuilder room)
    {
        float west = -Width / 2, east = Width / 2, north = -Depth / 2;
        Vector3 cream = Ink.Hex(0xFBE9CC), rose = Ink.Hex(0xF3D3B4), mint = Ink.Hex(0xDCE8CF), leaf = Ink.Hex(0xC5DBBB);
        Paper("Bedroom paper", 8.2f, cream, rose, new(west + 4.25f, north), 0);
        Paper("Kitchen paper", 6.2f, mint, leaf, new(east - 3.25f, north), 0);
        Paper("Side paper", 9.7f, cream, rose, new(west, 0), 90);
        Paper("Far paper", 9.7f, mint, leaf, new(east, 0), -90);
        AddWall(room, "half wall", new(1.15f, north + 1.75f), 3.3f, 1.2f, 90);

        foreach (var (x, kind, height) in ((float, int, float)[])[(-3.35f, 0, 1.72f), (-2.5f, 2, 1.78f), (0.55f, 1, 1.75f)])
            room.Put($"Picture {kind}", () => Comforts.Picture(kind), x, north + 0.24f, radius: 0, lift: height);
        room.Put("Dresser", Comforts.Dresser, 2.35f, north + 0.65f, solid: new(1.7f, 1, 0.8f));
        var candle = room.Put("Nightstand", Comforts.Nightstand, -6.75f, -3.9f, solid: new(0.6f, 0.7f, 0.5f));
        IslandBuilder.Fire(candle, candle.Find<Model>()!.Mesh.Sockets["flame"], Ink.Hex(0xFFA24C), 2.2f);
        room.Put("Wood basket", Comforts.Basket, 5.4f, -4.2f, radius: 0.4f, solid: new(0.8f, 0.6f, 0.6f));
        room.Put("Doormat", Comforts.Doormat, -1.5f, 4, radius: 0.8f);
        room.Put("Bed rug", Rooms.Rug, -3.4f, -1.9f, radius: 0.6f, lift: 0.005f).LocalScale = new(0.42f, 1, 0.5f);
        foreach (var (x, z) in ((float, float)[])[(3.6f, -0.9f), (-4.6f, 1.4f)])
        {
            var lamp = room.Put("Umbrella lamp", Comforts.UmbrellaLamp, x, z, radius: 0, lift: 2.35f);
            IslandBuilder.Light(lamp, new(0, -0.8f, 0), Ink.Hex(0xFFB765), 4.6f);
        }

        void Paper(string name, float length, Vector3 paper, Vector3 stripe, Vector2 middle, float yaw) =>
            room.Put(name, () => Comforts.Wallpaper(length, 1.12f, WallHeight, paper, stripe), middle.X, middle.Y, yaw, radius: 0);
    }

    private static void AddWall(IslandBuilder room, string name, Vector2 middle, float length, float height, float yaw)
    {
        var wall = room.Put($"Wall {length} {height}", () => Rooms.Wall(length, height), middle.X, middle.Y, yaw, radius: 0, solid: new(length, 3, 0.4f));
        wall.Name = name;
    }

    /// <summary>4,112 were claimed to be here; these are the ones in front: in heaps as high as they are deep, along the walls, and on top of them.</summary>
    private static void AddUmbrellas(IslandBuilder room)
    {
        Grove[] open = [.. Enumerable.Range(0, Kinds).Select(kind => room.AddGrove($"Umbrella {kind} True", () => Rooms.Umbrella(kind, true), castsShadow: true))],
            shut = [.. Enumerable.Range(0, Kinds).Select(kind => room.AddGrove($"Umbrella {kind} False", () => Rooms.Umbrella(kind, false), castsShadow: true))];
        foreach (var (heapX, heapZ, count, reach) in ((float, float, int, float)[])[(5.2f, 2.6f, 96, 1), (-4.9f, 4, 30, 0.52f)])
            for (int i = 0; i < count; i++)
            {
                float way = room.Chance(0, 1), around = room.Chance(0, MathF.Tau);
                Drop(i % 3 == 0 ? shut : open, heapX + MathF.Sin(around) * way * 2.1f * reach, heapZ + MathF.Cos(around) * way * 1.7f * reach, (1 - way) * 1.1f * reach - 0.15f, room.Chance(0.7f, 1.1f));
            }
        for (int i = 0; i < 46; i++)
            Drop(shut, i % 2 == 0 ? Width / 2 - 0.5f : -Width / 2 + 0.5f, room.Chance(-3.2f, 4.4f), 0.1f, room.Chance(0.9f, 1.3f));
        for (int i = 0; i < 9; i++)
            Drop(open, -6.6f + i * 1.65f, -Depth / 2 + 0.4f, 2.55f, room.Chance(0.7f, 0.95f));

        void Drop(Grove[] kinds, float x, float z, float lift, float size) =>
            room.Pick(kinds).Add(room.Plan.At(x, z) + new Vector3(0, lift, 0), room.Chance(0, 360), size, Vector3.One);
    }

    /// <summary>Boards from wall to wall, and nothing around them.</summary>
    private sealed class Floor : GroundPlan
    {
        public const float Level = 0.9f;
        private const float Board = 0.55f;

        private static readonly Vector3 _dark = Ink.Hex(0x1E1A2B);

        public override float Size => 46;
        public override float Inland(float x, float z) => Size;
        public override float Height(float x, float z) => Level;
        public override float PathDistance(float x, float z) => Size;

        protected override Vector3 PaintOver(Vector3 colour, float x, float z, float fine)
        {
            if (MathF.Abs(x) > Width / 2 + 0.3f || MathF.Abs(z) > Depth / 2 + 0.5f)
                return _dark;
            float row = MathF.Floor(z / Board), length = 2.6f, along = x / length + Noise.Hash((int)row, 3) * 5;
            float inRow = z / Board - row, inBoard = along - MathF.Floor(along);
            bool isGap = inRow < 0.05f || inBoard < 0.012f;
            var wood = Ink.Mix(Ink.WoodPale, Ink.Wood, 0.25f + 0.5f * Noise.Hash((int)row, (int)MathF.Floor(along)));
            return wood * (isGap ? 0.62f : 0.96f + 0.08f * Noise.Smooth(x * 2.2f, z * 16));
        }
    }
}
