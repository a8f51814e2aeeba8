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
        foreach (float x in (float[])[-5.2f, 2.2f])
            room.Put("Window", Rooms.Window, x, north + 0.2f, lift: 1.7f);

        var bed = room.Put("Bed", Props.Bed, -5.3f, -3.2f, solid: new(1.5f, 0.9f, 2.4f));
        (bed.Name, bed.LocalScale) = ("bed_cottage", new(1.3f, 1, 1));
        bed.Components.Add(new TavroInteractableObjectBed { Kind = "bed", Reach = 2.3f });
        var lid = IslandBuilder.ChestLid();
        Add("chest_main_cottage", "Chest box", Props.ChestBox, -2.9f, -4.2f,
            new TavroInteractableObjectChestInventory { Kind = "chestMain", sharedInventoryId = SOGameConfig.core.CHEST_MAIN_ID, Lid = IslandBuilder.Hinged(lid) }, new(0.9f, 0.9f, 0.6f));
        room.Roots[^1].Children.Add(lid);
        Add("diary_cottage", "Diary", Rooms.Diary, -7, -1.2f, new TavroInteractableObjectSavePoint { Kind = "savePoint", PromptHeight = 1.9f }, new(0.7f, 1, 0.6f));
        Add("vanity_mirror", "Mirror", Rooms.Mirror, -0.6f, -4.4f, Read("vanity_mirror"), new(1.3f, 2, 0.4f));
        Add("stove", "Stove", Rooms.Stove, 4, -4.3f, new TavroInteractableObjectWorkStation { Kind = "stove", Shop = "station_kitchen", PromptHeight = 2 }, new(1.4f, 1.1f, 0.9f));
        Add("skill_album", "Bookshelf", Rooms.Bookshelf, 6.2f, -4.6f, Read("skill_album"), new(1.6f, 2, 0.5f));
        Add("house_plant", "Pot", Rooms.Pot, -6.7f, 2.4f, Read("house_plant"), new(0.7f, 1, 0.7f));
        Add("umbrellas", "Umbrella 0 True", () => Rooms.Umbrella(0, true), 5.2f, 2.6f, Read("umbrellas"));
        room.Put("Table", Rooms.Table, 3.6f, -0.9f, solid: new(1.6f, 0.9f, 1.6f));
        room.Put("Rug", Rooms.Rug, -1.6f, 0.2f, radius: 1.5f, lift: 0.01f);
        yield return 0.6f;

        AddUmbrellas(room, new(5.2f, 2.6f));
        foreach (var (x, z) in ((float, float)[])[(-4.4f, 0.4f), (3.6f, -0.6f), (-0.5f, -3)])
            room.Roots.Add(new SceneObject("lamp") { LocalPosition = new(x, Floor.Level + 2.3f, z), Components = { new Lamp(Ink.Hex(0xFFB765), 5.5f) { Power = 0.8f } } });
        var stove = room.Roots.Find(item => item.Name == "stove")!;
        IslandBuilder.Fire(stove, new(-0.25f, 0.5f, 0.9f), Ink.Hex(0xFF8A3C), 2.6f);

        var door = new Vector3(-1.5f, Floor.Level, south);
        room.Roots.Add(DrawnIsland.MakeDoor("door_out", "thunderbunnFarm", NorthWest, door + new Vector3(0, 0, 0.3f), new(1.8f, 2, 0.8f)));
        Vector3[] bedside = [new(-3.6f, Floor.Level, -2.4f), new(-2.6f, Floor.Level, -2)], doorstep = [door + new Vector3(-0.5f, 0, -1.4f), door + new Vector3(0.6f, 0, -1.4f)];
        room.Roots.Add(new SceneObject("island")
        {
            Components =
            {
                new TavroIslandSceneHookMgr(), new TavroIslandPlayerSpawnPoints { Places = new() { [None] = bedside, [South] = doorstep, [SouthEast] = doorstep } },
                new TavroIslandBoundingVolume { Bounds = (new(-2.5f, -1), new(2.5f, 1)) }, new WeatherAndNight { IsIndoor = true },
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

    private static void AddWall(IslandBuilder room, string name, Vector2 middle, float length, float height, float yaw)
    {
        var wall = room.Put($"Wall {length} {height}", () => Rooms.Wall(length, height), middle.X, middle.Y, yaw, radius: 0, solid: new(length, 3, 0.4f));
        wall.Name = name;
    }

    /// <summary>4,112 were claimed to be here; these are the ones in front.</summary>
    private static void AddUmbrellas(IslandBuilder room, Vector2 heap)
    {
        Grove[] open = [.. Enumerable.Range(0, Kinds).Select(kind => room.AddGrove($"Umbrella {kind} True", () => Rooms.Umbrella(kind, true), castsShadow: true))],
            shut = [.. Enumerable.Range(0, Kinds).Select(kind => room.AddGrove($"Umbrella {kind} False", () => Rooms.Umbrella(kind, false), castsShadow: true))];
        for (int i = 0; i < 70; i++)
        {
            // A heap, as high as it is deep.
            float way = room.Chance(0, 1), around = room.Chance(0, MathF.Tau);
            Drop(i % 3 == 0 ? shut : open, heap.X + MathF.Sin(around) * way * 1.9f, heap.Y + MathF.Cos(around) * way * 1.5f, (1 - way) * 0.8f - 0.15f, room.Chance(0.7f, 1.1f));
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
