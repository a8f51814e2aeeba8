using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;

namespace Tavro.Content.Stories;

/// <summary>A small picture of somewhere else: a corner of it, built out at sea, with a camera of its own.</summary>
internal sealed record Postcard(string Name, float Distance, Func<SceneObject[]> Make)
{
    private const float Away = 130, Apart = 45;
    private static readonly Vector3 _boards = Ink.Hex(0xB98A5E), _tiles = Ink.Hex(0xA9C7C9);
    private static int _count;

    private readonly Vector3 _place = new(Away, 0, (_count++ - 5) * Apart);

    public float Pitch { get; init; } = 30;
    public float Height { get; init; } = 0.8f;

    public static readonly Postcard
        Kites = new("kites", 15, static () =>
        [
            Meadow(), Thing("Birch 3", () => Trees.Birch(3), -2.6f, -1.6f), Thing("Birch 4", () => Trees.Birch(4), 2.4f, -2.2f),
            .. Enumerable.Range(0, 4).Select(static i => Thing($"Kite {i}", () => Picnic.Kite(i), -3.2f + i * 2, -1.2f + i % 2 * 0.8f, i * 40, 2 + 0.5f * (i % 3), sways: true)),
        ]) { Height = 1.8f },
        Umbrellas = new("umbrellas", 30, static () =>
        [
            Meadow(1.6f), Thing("House", Props.House, 0, -1.6f), new("flock") { LocalPosition = new(0, 0.3f, 1), Components = { new UmbrellaFlock() } }, Stray(Goose, 2.6f, 3.4f, 200),
        ]) { Height = 3.4f, Pitch = 24 },
        Landing = new("landing", 10, static () => [Meadow(), Thing("Lamp", Props.Lamp, -1.8f, -1), Stray(Bertram, 0.2f, 0.4f, 24), Lit(0, 1.6f, 0.6f)]),
        Reading = new("reading", 9, static () =>
        [
            Room(_boards), Thing("Bed", Props.Bed, 0, 0), Person(Tolliver, Gesture.Read, 0, -0.35f, 0, 0.62f), Thing("Nightstand", Comforts.Nightstand, 1.5f, -0.8f), Lit(-0.6f, 2, 1.2f),
        ]),
        OneMore = new("one more", 7, static () => [Room(_boards), Thing("Bed", Props.Bed, 0, 0), Thing("Umbrella 2 True", () => Rooms.Umbrella(2, true), 1.2f, 1, 30), Lit(1, 1.4f, 1.6f)]),

        Butter = new("butter", 12, static () =>
        [
            Meadow(), Placed(new SceneObject("bun") { Components = { new Model(Things.Find("theBun")) } }, 0, 0, 20, -0.2f, 1.6f), Person(Dulcie, Gesture.Polish, -1.7f, 0.5f, 70), Person(Magda, Gesture.Polish, 1.7f, 0.7f, -70),
        ]),
        Bath = new("bath", 11, static () => [Room(_tiles), Thing("Bathtub", Square.Bathtub, -1.2f, 0.6f, 90), Person(Barge, Gesture.SitDown, -1.2f, 0.6f, 60, 0.25f), Thing("Tram", Hoard.Tram, 1.8f, -1.4f, -70, 0, 0.7f, rolls: true)]),
        Wedding = new("wedding", 12, static () =>
        [
            Meadow(), Thing("Wedding table", Feasts.WeddingTable, -1.2f, 1.4f), Stray("boss_kingGooey", 0.6f, -0.8f, 0, 0.62f), Person(Fenwick, Gesture.Clap, -1.7f, 0.2f, 60), Person(Quill, Gesture.TapCup, 2.4f, 0.4f, -60), Thing("Bunting 5", () => Square.Bunting(5), -2.5f, -1.8f),
        ]),
        BusStop = new("bus stop", 9, static () => [Meadow(), Thing("Sign BUS", () => Flotsam.Sign("BUS"), 1.4f, -0.6f, 0, 1.4f), Stray(Stranger, -0.2f, 0.2f, 10), Thing("Macaron 3", () => Feasts.Macaron(3), 0.35f, 0.85f, 0, 0.9f, 1.3f)]),
        Hooks = new("hooks", 7, static () => [Room(_boards), Thing("Hooks", () => Keepsakes.Hooks(4111, 5, 4113, 1), 0, -2.5f, 0, 1.3f)]) { Height = 1.4f, Pitch = 14 };

    private string CameraName => $"card {Name}";

    /// <summary>Cuts to it, and stays so long.</summary>
    public Command[] Look(float seconds, string cue = "") => [new Act(Build), .. cue.Length > 0 ? (Command[])[Stage.Sound(cue)] : [], Stage.Watch(CameraName), new Pause(seconds)];

    private void Build()
    {
        if (GameLoop.Current.Scenes.Find(CameraName) != null)
            return;
        var card = new SceneObject(Name) { LocalPosition = _place };
        foreach (var item in Make())
            card.Children.Add(item);
        card.Children.Add(new(CameraName) { Components = { new VirtualCamera { Distance = Distance, Pitch = Pitch, Offset = new(0, Height, 0), Enabled = false } } });
        card.Spawn();
    }

    private static SceneObject Meadow(float size = 1) => Thing("Islet", static () => new Shape(610).Lathe(Ink.Hex(0xE2CF9C), Ink.Grass, 34, 1, (7, -0.9f), (6.4f, -0.12f), (5.6f, 0), (0, 0.02f)), 0, 0, size: size);

    private static SceneObject Room(Vector3 floor) => Thing($"Floor {floor.X}", () =>
    {
        var room = new Shape(611);
        for (int i = 0; i < 11; i++)
            room.Box(-3.5f + i * 0.7f, -0.1f, 0, 0.68f, 0.2f, 5.6f, room.Vary(floor, 0.06f), 0.02f);
        return room.Box(0, 1.4f, -2.7f, 7.8f, 3, 0.2f, Ink.Cream, 0.03f);
    }, 0, 0);

    private static SceneObject Lit(float x, float z, float height) => new("light") { LocalPosition = new(x, height, z), Components = { new Lamp(Ink.Hex(0xFFC46A), 5) { IsOnByDay = true, HasHalo = false } } };

    private static SceneObject Thing(string name, Func<Shape> look, float x, float z, float yaw = 0, float y = 0, float size = 1, bool sways = false, bool rolls = false)
    {
        var thing = Placed(StoryThings.Plain(name, look), x, z, yaw, y, size);
        if (sways)
            thing.Components.Add(new Breathes { Amount = 0.12f, Seconds = 0.7f });
        if (rolls)
            thing.Components.Add(new RollsThrough());
        return thing;
    }

    private static SceneObject Placed(SceneObject thing, float x, float z, float yaw, float y, float size)
    {
        (thing.LocalPosition, thing.Yaw, thing.LocalScale) = (new(x, y, z), yaw, new(size));
        return thing;
    }

    private static SceneObject Stray(string id, float x, float z, float yaw, float size = 1)
    {
        var stray = Strays.Stand(id, new(x, 0, z), yaw);
        stray.LocalScale *= size;
        return stray;
    }

    private static SceneObject Person(string id, Gesture gesture, float x, float z, float yaw, float y = 0)
    {
        var figure = new Figure(SOGameDatabase.core.GetUnitData(id)!.unitObject!.Build().Find<Figure>()!.Rig);
        var acting = Gestures.All[gesture];
        if (acting.Right.Length > 0)
            figure.Held.Add(HandThings.In(isLeft: false, acting.Right));
        return new(id) { LocalPosition = new(x, y, z), Yaw = yaw, Components = { figure, new Plays(acting.Stay ?? acting.Clip) } };
    }

    /// <summary>Does one thing for as long as one looks.</summary>
    private sealed class Plays(Clip clip) : Component
    {
        private float _time;

        protected override void OnUpdate()
        {
            _time = (_time + Clock.Delta) % clip.Length;
            Get<Figure>().Pose = clip.Sample(_time);
        }
    }

    /// <summary>With its bell, past somebody who moves his feet a little.</summary>
    private sealed class RollsThrough : Component
    {
        protected override void OnUpdate() => Object.LocalPosition += new Vector3(-0.5f, 0, 0.16f) * Clock.Delta;
    }
}
