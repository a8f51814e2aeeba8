using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Audio;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;
using static Tavro.Content.Models.Ink;

namespace Tavro.Content.Models;

/// <summary>The body of a stray and how it moves.</summary>
/// <param name="Size">How much larger it stands in the world than it was modelled; its shade and its reach in the picture grow with it.</param>
public sealed record Stray(Func<Rig> Make, StrayClips Acts, float Size = 1)
{
    /// <summary>Metres over the ground while it flies.</summary>
    public float Flies { get; init; }

    /// <summary>What it holds, by the id of the item.</summary>
    public string Holds { get; init; } = "";

    /// <summary>What one hears when it strikes, shoots, or is struck.</summary>
    [Names<Cue>] public string Cry { get; init; } = "";

    /// <summary>The light it gives, by day as well.</summary>
    public Vector3 Light { get; init; }

    /// <summary>For those who talk: the portrait is the head, as with people. The others are shown whole.</summary>
    public bool HasFace { get; init; }

    /// <summary>For those who show their feelings.</summary>
    public Func<TGC.UnitExpression, Rig>? WithFace { get; init; }

    /// <summary>How far it lags behind itself: jelly much, wool a little.</summary>
    public float Softness { get; init; }

    /// <summary>Gives a figure what belongs to this stray: its height in the air, its weapon and its light.</summary>
    public void Furnish(SceneObject body)
    {
        var figure = body.Find<Figure>()!;
        figure.Lift = Flies;
        if (Softness > 0)
            body.Components.Add(new Wobble(Softness));
        if (Holds.Length > 0 && Things.Find(Holds) is { } held)
            figure.Held.Add(new(held, Bone.ArmL, "hand.L", Matrix4x4.CreateScale(.52f) * Shape.Turn(90, 70, 0)));
        if (Light != default)
            body.Children.Add(new SceneObject("light")
            {
                LocalPosition = new(0, .6f, .2f),
                Components = { new Lamp(Light, 3.4f) { IsOnByDay = true, Power = .8f } },
            });
    }
}

/// <summary>Lost things that nobody came for, and a few who belong to them. Each shows from above what it once was, and looks forward along +z.</summary>
public static partial class Strays
{
    public static readonly Dictionary<string, Stray> All = new()
    {
        ["monster_lyme"] = new(Lyme, StrayClips.Jelly()) { Cry = "slime", Softness = 1 },
        ["monster_bee"] = new(LetterB, StrayClips.Letter) { Cry = "insect", Flies = .75f },
        ["monster_lymePink"] = new(PinkLyme, StrayClips.Nurse) { Cry = "slime", Softness = 1 },
        ["monster_wickedShroom"] = new(Brolly, StrayClips.Brolly, 1.15f) { Cry = "ghost" },
        ["monster_dracuffy"] = new(Cuffy, StrayClips.Glove, 1.1f) { Cry = "bird", Flies = .8f },
        ["monster_orcWarrior"] = new(Mossy, StrayClips.Gnome) { Cry = "beast", Holds = "bowTwig" },
        ["monster_giantTurtleSoldier"] = new(Helmet, StrayClips.Helmet, 1.3f) { Cry = "golem" },
        ["monster_freddyLantern"] = new(NightLight, StrayClips.NightLight, 1.1f) { Cry = "ghost", Light = Hex(0xFFB45C) },
        ["monster_snowmonster"] = new(SnowMitten, StrayClips.Mitten(), 1.25f) { Cry = "beast", Softness = .4f },
        ["monster_chompy"] = new(Suitcase, StrayClips.Suitcase, 1.15f) { Cry = "beast" },
        ["monster_kingCobra"] = new(Hose, StrayClips.Hose, 1.8f) { Cry = "beast", Softness = .5f },
        ["boss_kingGooey"] = new(() => Wobbliness(default), StrayClips.Wobbliness, 1.5f) { Cry = "slime", Softness = .8f, WithFace = Wobbliness },
        ["boss_crystalGuardian"] = new(() => Attendant(default), StrayClips.Attendant, 1.4f) { Cry = "golem" },
        ["boss_greed"] = new(Lefty, StrayClips.Lefty, 3.6f) { Cry = "beast", Softness = .3f },
        ["dummy_scarecrow"] = new(Scarecrow, StrayClips.Scarecrow) { Softness = .3f },
        ["shooter_snowball"] = new(SnowShooter, StrayClips.SnowShooter),
        ["npc_goose"] = new(Goose, StrayClips.Goose) { HasFace = true },
        ["npc_bertram"] = new(() => Albatross(default), StrayClips.Postman, 1.1f) { WithFace = Albatross, HasFace = true },
        ["npc_attendant"] = new(() => Attendant(default), StrayClips.Attendant, .85f) { WithFace = Attendant },
        ["npc_stranger"] = new(Stranger, StrayClips.Stranger) { Softness = .3f, HasFace = true },
        ["npc_moss"] = new(() => People.Make(People.All["npc_moss"]), StrayClips.Soldier)
            { WithFace = static feel => People.Make(People.All["npc_moss"], feel), HasFace = true },
        ["npc_mittens"] = new(Pair, StrayClips.Pair),
    };

    /// <summary>One that stands there and goes through its habits.</summary>
    public static SceneObject Stand(string id, Vector3 place, float yaw = 0)
    {
        var stray = All[id];
        var body = new SceneObject(id)
            { LocalPosition = place, LocalScale = new(stray.Size), Yaw = yaw,
                Components = { new Animated(new(UnitAnimator.Controller, stray.Acts.Slots)), new Figure(Rig(id)) } };
        stray.Furnish(body);
        return body;
    }

    public static Rig Rig(string id) => Kit.Rig(id, () =>
    {
        var rig = All[id].Make();
        rig.IsShownWhole = !All[id].HasFace;
        return rig;
    });

    private static Vector3 V(float x, float y, float z = 0) => new(x, y, z);

    /// <summary>Two dark eyes with a glint. They are turned outwards by so many degrees, and up.</summary>
    private static void Eyes(Rig rig, float y, float z, float apart, float size, float around = 12, float up = 10, float tall = 1.45f)
    {
        rig.Joints[Bone.Eyes] = V(0, y, z);
        foreach (int side in (int[])[-1, 1])
            rig[Bone.Eyes].At(side * apart, y, z, side * around, -up)
                .Ball(0, 0, 0, size, size * tall, size * .5f, Hex(0x4A2F3A), Dark, 10)
                .Ball(size * .3f, size * .6f, size * .36f, size * .38f, size * .46f, size * .2f, Vector3.One, null, 6)
                .Ball(-size * .3f, -size * .6f, size * .36f, size * .2f, size * .24f, size * .14f, Hex(0xC9A59A), null, 5);
        rig[Bone.Eyes].At(0, 0, 0);
    }

    /// <summary>A brow over each eye; angry ones fall towards the nose.</summary>
    private static void Brows(Shape s, Vector3 colour, float y, float z, float apart, float wide, float anger, float thick = .02f)
    {
        foreach (int side in (int[])[-1, 1])
            s.Tube(colour, colour, 6, (V(side * (apart - wide), y - anger, z), thick * .7f), (V(side * apart, y + thick * .5f, z + thick * .4f), thick),
                (V(side * (apart + wide), y + anger, z - thick), thick * .6f));
    }

    private static void Mouth(Shape s, float y, float z, float wide, float smile, float thick = .016f) =>
        s.Tube(Dark, Dark, 6, (V(-wide, y + smile, z - wide * .12f), thick * .6f), (V(-wide * .5f, y, z), thick), (V(wide * .5f, y, z), thick),
            (V(wide, y + smile, z - wide * .12f), thick * .6f));

    /// <summary>A tube in stripes, each between two of the points.</summary>
    private static void Striped(Shape s, int sides, Func<int, Vector3> colour, params (Vector3 P, float R)[] path) =>
        s.Tube(r => colour(r / 2), sides, [path[0], .. path.Skip(1).SkipLast(1).SelectMany(ring => new[] { ring, ring }), path[^1]]);

    // ---- jellies

    /// <summary>Jelly turned out of a fluted mould. It lets some light through.</summary>
    private static Shape Mould(Shape s, float y, float radius, float height, int flutes, Vector3 deep, Vector3 light, float top = .74f, float groove = .075f,
        int detail = 6)
    {
        (float R, float Y)[] profile = [(0, .02f), (.9f, 0), (1, .05f), (1.01f, .17f), (.97f, .38f), (.93f, .6f), (float.Lerp(top, 1, .5f), .8f), (top, .92f),
            (top * .82f, .99f), (top * .45f, 1), (0, .955f)];
        s.Glow = .3f;
        s.Skin(profile.Length, flutes * detail, (r, a) =>
        {
            float dent = groove * Abs(Sin(a * flutes / 2)) * Math.Clamp(profile[r].R * 2 - .6f, 0, 1), reach = profile[r].R * radius * (1 - groove + dent * 2);
            return V(reach * Sin(a), y + profile[r].Y * height, reach * Cos(a));
        }, r => Mix(deep, light, profile[r].Y * 1.05f - .04f));
        s.Glow = 0;
        return s;
    }

    /// <summary>The gleams of wet jelly, up on its left.</summary>
    private static void Gleam(Shape s, float x, float y, float z, float size) => s.At(x, y, z, -40, -38, 20)
        .Ball(0, 0, 0, size, size * .5f, size * .3f, Vector3.One, null, 7)
        .Ball(-size * 1.1f, -size * .75f, 0, size * .4f, size * .34f, size * .25f, Vector3.One, null, 6).At(0, 0, 0);

    private static Rig SoftBody(float height)
    {
        var rig = new Rig { EyesOnHead = .45f };
        rig.Joints[Bone.Body] = V(0, 0);
        rig.Joints[Bone.Head] = V(0, height * .3f);
        return rig;
    }

    /// <summary>From a forgotten picnic: lime, with a slice of it, and the spoon still in.</summary>
    private static Rig Lyme()
    {
        var rig = SoftBody(.72f);
        var s = Mould(rig[Bone.Body], 0, .52f, .7f, 8, Hex(0x3FA98A), Hex(0xC4F29A));
        Gleam(s, -.31f, .57f, .27f, .09f);
        s.At(.02f, .705f, -.03f, 0, 8, -6).Lathe(Hex(0x5FA83C), Hex(0x86C64A), 18, 1, (0, -.02f), (.25f, -.02f), (.262f, .02f), (.23f, .045f), (0, .045f))
            .Lathe(Hex(0xF3F8CE), Hex(0xF3F8CE), 18, 1, (.228f, .044f), (.2f, .052f), (0, .052f));
        for (int i = 0; i < 8; i++)
            s.At(.02f, .757f, -.03f, i * 45, 90).Plate(.012f, Hex(0xB7DB55), Hex(0x9CC445), new(0, .035f), new(.072f, .175f), new(-.072f, .175f));
        s.At(.2f, .66f, -.16f, 150, 38).Tube(Steel, Steel, 7, (V(0, -.1f), .022f), (V(0, .3f), .02f), (V(0, .44f), .03f), (V(0, .47f), .01f)).At(0, 0, 0);
        foreach (int side in (int[])[-1, 1])
            s.Ball(side * .29f, .27f, .43f, .06f, .036f, .03f, Blush, null, 7);
        Mouth(s, .285f, .525f, .06f, .022f);
        Eyes(rig, .4f, .475f, .17f, .062f);
        s.Socket("head", 0, .78f, 0);
        return rig.Bend(Bone.Body, Bone.Head, V(0, .06f), V(0, .7f));
    }

    /// <summary>The one that brought plasters: two on its own head, crossed, and one to give away.</summary>
    private static Rig PinkLyme()
    {
        var rig = SoftBody(.86f);
        var s = Mould(rig[Bone.Body], 0, .44f, .84f, 5, Hex(0xD9607F), Hex(0xFFC9CF), .62f, .1f);
        Gleam(s, -.25f, .69f, .22f, .075f);
        Plaster(s, V(0, .832f, 0), 45, 0, .5f);
        Plaster(s, V(0, .846f, 0), -45, 0, .5f);
        Plaster(s, V(.25f, .33f, .37f), 32, 82, .24f);
        s.Ball(-.25f, .29f, .36f, .055f, .034f, .03f, Red, null, 7);
        Mouth(s, .3f, .445f, .05f, .03f);
        Eyes(rig, .43f, .41f, .14f, .054f, tall: 1.6f);
        // Lashes, since somebody should look after himself as well.
        foreach (int side in (int[])[-1, 1])
            rig[Bone.Eyes].Tube(Dark, Dark, 5, (V(side * .17f, .49f, .42f), .014f), (V(side * .225f, .53f, .41f), .005f));
        s.Socket("head", 0, .9f, 0);
        return rig.Bend(Bone.Body, Bone.Head, V(0, .06f), V(0, .84f));
    }

    private static void Plaster(Shape s, Vector3 at, float yaw, float pitch, float length) =>
        s.At(at.X, at.Y, at.Z, yaw, pitch).Box(0, 0, 0, length, .026f, length * .3f, Hex(0xEFBE92), .013f)
            .Box(0, .008f, 0, length * .32f, .026f, length * .27f, Hex(0xFFEBD2), .01f)
            .Ball(-length * .36f, .012f, 0, length * .045f, .008f, length * .045f, Hex(0xB98660), null, 5)
                .Ball(length * .36f, .012f, 0, length * .045f, .008f, length * .045f, Hex(0xB98660), null, 5).At(0, 0, 0);
}
