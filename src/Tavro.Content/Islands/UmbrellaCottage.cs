/*
 * Builds the inside of one room, 15 by 10, filled with umbrellas. Build sets up the plan and the
 * weather, then walls, paper, windows and lamps, and scatters the umbrellas last; it is an
 * iterator, so each step runs when the caller asks for the next number. The helpers work on one
 * builder, and the caller's list gets the finished objects after the last number. The nested plan
 * makes a level floor and uses the same Width and Depth as the walls, to know where boards end and
 * darkness begins.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Islands.FurnitureParts;

namespace Tavro.Content.Islands;

/// <summary>A cosy room that one can nearly see for umbrellas.</summary>
internal static class UmbrellaCottage
{
    private const float Width = 15, Depth = 10, WallHeight = 2.5f, LowWall = 0.35f;
    private const int Kinds = 6;

    public static IEnumerable<float> Build(List<SceneObject> roots)
    {
        var cottage = new FurnishedPlace("umbrellaCottage", new Floor(), seed: 7, view: (new(-0.7f, -0.4f), new(0.7f, 0.9f)));
        // Has to be set before the weather wakes: OnWake reads it to leave out mist and moon dust.
        cottage.Weather.IsIndoor = true;
        cottage.Furnish();
        var room = cottage.Builder;
        yield return 0.4f;
        float west = -Width / 2, east = Width / 2, north = -Depth / 2, south = Depth / 2;
        // The door takes two players only together: whoever is there first would walk on through it, into the dark.
        room.Roots.Add(new("doorstep")
        {
            LocalPosition = new(-1.2f, Floor.Level, south + 0.95f), Layer = Layers.Buildings, Components = { Hull.StandingBox(new(3, 3, 0.4f)) },
        });
        // Walls and papers from here on are joined into one; the doorstep, put in earlier, and the
        // windows, put in later, stay objects of their own.
        int before = room.Roots.Count;
        AddWall(room, "north wall", new(0, north), Width + 0.3f, WallHeight, 0);
        AddWall(room, "west wall", new(west, 0), Depth, WallHeight, 90);
        AddWall(room, "east wall", new(east, 0), Depth, WallHeight, -90);
        // The west part has its middle at -4.95 and is 5.1 long, so it ends at x = -2.4; the east
        // part begins at 3.45 - 3.45 = 0. The doorway between is 2.4 wide and centred on -1.2, the
        // x of the doorstep: move all three together.
        AddWall(room, "south wall west", new(west / 2 - 1.2f, south), Width / 2 - 2.4f, LowWall, 0);
        AddWall(room, "south wall east", new(east / 2 - 0.3f, south), Width / 2 - 0.6f, LowWall, 0);
        AddPaper(room);
        JoinFrom(before, room.Roots);
        foreach (float x in (float[])[-5.2f, 2.35f])
        {
            var window = room.Put("Window", Rooms.Window, x, north + 0.2f, lift: 1.7f);
            room.Put("Curtains", () => Comforts.Curtains(Ink.Hex(0xE8A08C)), x, north + 0.2f, lift: 1.7f);
            var light = new Lamp(Vector3.One, 3.4f) { IsOnByDay = true, HasHalo = false };
            window.Children.Add(new SceneObject("pane")
            {
                Components = { new Model(Kit.Mesh("Pane", Rooms.Pane)) { CastsShadow = false }, new SeenFromInside { Light = light } },
            });
            window.Children.Add(new SceneObject("daylight") { LocalPosition = new(0.5f, -1.6f, 2), Components = { light } });
        }
        yield return 0.6f;
        AddUmbrellas(room);
        room.Roots.Add(new SceneObject("lamp")
        {
            LocalPosition = new(-0.5f, Floor.Level + 2.3f, -2.6f),
            Components = { new Lamp(Lamplight, 5) { HasHalo = false, Power = 0.7f } },
        });
        yield return 0.9f;
        // The caller's list stays untouched until here, so whoever stops at an earlier number gets
        // no room.
        roots.AddRange(room.Roots);
    }

    /// <summary>Walls and papers are always seen together: they are drawn as one.</summary>
    private static void JoinFrom(int first, List<SceneObject> roots)
    {
        var shell = new SceneObject("walls") { Components = { new MeshCombiner { buildOnStart = true } } };
        foreach (var part in roots[first..])
            shell.Children.Add(part);
        // The loop ran over a copy of the range, so the parts can leave the roots now; left in,
        // they would be there twice.
        roots.RemoveRange(first, roots.Count - first);
        roots.Add(shell);
    }

    /// <summary>A bedroom and a kitchen, with half a wall between them.</summary>
    private static void AddPaper(IslandBuilder room)
    {
        float west = -Width / 2, east = Width / 2, north = -Depth / 2;
        Vector3 cream = Ink.Hex(0xFBE9CC), rose = Ink.Hex(0xF3D3B4), mint = Ink.Hex(0xDCE8CF), leaf = Ink.Hex(0xC5DBBB);
        // The bedroom paper runs from x = -7.35 to 0.85 and the kitchen's from 1.15 to 7.35; the
        // half wall stands at 1.15, where they part.
        Paper("Bedroom paper", 8.2f, cream, rose, new(west + 4.25f, north), 0);
        Paper("Kitchen paper", 6.2f, mint, leaf, new(east - 3.25f, north), 0);
        Paper("Side paper", 9.7f, cream, rose, new(west, 0), 90);
        Paper("Far paper", 9.7f, mint, leaf, new(east, 0), -90);
        AddWall(room, "half wall", new(1.15f, north + 1.75f), 3.3f, 1.2f, 90);

        void Paper(string name, float length, Vector3 paper, Vector3 stripe, Vector2 middle, float yaw) =>
            room.Put(name, () => Comforts.Wallpaper(length, 1.12f, WallHeight, paper, stripe), middle.X, middle.Y, yaw, radius: 0);
    }

    private static void AddWall(IslandBuilder room, string name, Vector2 middle, float length, float height, float yaw)
    {
        // The name is made of the measures, so both side walls pass the same one, and each gets
        // its own name afterwards. The solid box is 3 high whatever the wall's height, so the low
        // south walls block as high as the tall ones.
        var wall = room.Put($"Wall {length} {height}", () => Rooms.Wall(length, height), middle.X, middle.Y, yaw, radius: 0, solid: new(length, 3, 0.4f));
        wall.Name = name;
    }

    /// <summary>4,112 were claimed to be here; these are the ones in front: in heaps as high as they are deep, along the walls, and on top of them.</summary>
    private static void AddUmbrellas(IslandBuilder room)
    {
        Grove[] open =
            [.. Enumerable.Range(0, Kinds).Select(kind => room.AddGrove($"Umbrella {kind} True", () => Rooms.Umbrella(kind, true), castsShadow: true))];
        Grove[] shut =
            [.. Enumerable.Range(0, Kinds).Select(kind => room.AddGrove($"Umbrella {kind} False", () => Rooms.Umbrella(kind, false), castsShadow: true))];
        foreach (var (heapX, heapZ, count, reach) in ((float, float, int, float)[])[(5.2f, 2.6f, 96, 1), (-4.7f, 3.2f, 30, 0.52f)])
            for (int i = 0; i < count; i++)
            {
                // way is the distance from the middle, 0 to 1, and the height falls with it: in
                // the large heap from 0.95 to -0.15 at the rim, a little under the floor. The
                // small one peaks at 0.42.
                float way = room.Chance(0, 1), around = room.Chance(0, MathF.Tau);
                Drop(
                    i % 3 == 0 ? shut : open, heapX + MathF.Sin(around) * way * 2.1f * reach,
                    heapZ + MathF.Cos(around) * way * 1.7f * reach, (1 - way) * 1.1f * reach - 0.15f, room.Chance(0.7f, 1.1f));
            }
        for (int i = 0; i < 46; i++)
        {
            bool isEast = i % 2 == 0;
            // None where the diary lies.
            Drop(shut, isEast ? Width / 2 - 0.5f : -Width / 2 + 0.5f, room.Chance(isEast ? -3.2f : 1.2f, 4.4f), 0.1f, room.Chance(0.9f, 1.3f));
        }
        // Nine along the north wall, from x = -6.6 to 6.6, lifted to 2.55, just above the wall's
        // 2.5.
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

        public override bool IsFloor => true;

        public override float Size => 64;      // two players look past a menu, and see the room from aside
        public override float Inland(float x, float z) => Size;
        public override float Height(float x, float z) => Level;
        public override float PathDistance(float x, float z) => Size;
        public override TGC.AreaType AreaAt(float x, float z) => TGC.AreaType.Metal;

        protected override Vector3 PaintOver(Vector3 colour, float x, float z, float fine)
        {
            if (MathF.Abs(x) > Width / 2 + 0.3f || MathF.Abs(z) > Depth / 2 + 0.5f)
                return _dark;
            // Boards run along x, in rows 0.55 deep. Each row is shifted by a hash of its own
            // number, so that the ends of neighbouring boards don't form one seam.
            float row = MathF.Floor(z / Board), length = 2.6f, along = x / length + Noise.Hash((int)row, 3) * 5;
            float inRow = z / Board - row, inBoard = along - MathF.Floor(along);
            // Both limits are parts of a board, so the gaps come out about equally wide: 0.05 *
            // 0.55 = 0.028 between rows and 0.012 * 2.6 = 0.031 between ends.
            bool isGap = inRow < 0.05f || inBoard < 0.012f;
            var wood = Ink.Mix(Ink.WoodPale, Ink.Wood, 0.25f + 0.5f * Noise.Hash((int)row, (int)MathF.Floor(along)));
            return wood * (isGap ? 0.62f : 0.96f + 0.08f * Noise.Smooth(x * 2.2f, z * 16));
        }
    }
}
