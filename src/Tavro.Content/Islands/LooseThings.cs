using System.Numerics;
using Tavro.Content.Models;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>
/// Everything of an island that can get lost: doors, signs, fences, hats. One morning it is gone, and its places are a little paler than what is around them;
/// in the end it comes home over the roofs, in single file. It follows the main story by itself; <see cref="Gather"/> makes it out of a finished island.
/// </summary>
public sealed class LooseThings : Effect
{
    private const float LooksEvery = 0.5f, Hanging = 0.45f, HomeEvery = 0.22f;

    /// <summary>What is lost, by how its name begins.</summary>
    private static readonly string[] _names =
    [
        "sign", "door", "fence", "gate", "notice_board", "bench", "pinwheel", "anchor", "anvil", "barrels",
        "piano", "mailbox", "dummy", "hat", "buoy", "crate", "left_shoe", "washing_line", "fort",
    ];

    /// <summary>What everything under a thing becomes in the end.</summary>
    private static readonly Vector3 _faded = Ink.Hex(0xFFF6E4);

    /// <summary>From the morning on which nobody came until the two mittens are a pair.</summary>
    private const TGC.EventSelfSwitch From = Milestone.EverythingIsGone, Until = Milestone.MittenIsFound;

    /// <summary>The ground a thing has covered: its middle, and from there to its edges.</summary>
    private readonly record struct Patch(Vector3 Middle, Vector3 Right, Vector3 Back, Vector3 Colour);

    private readonly List<SceneObject> _things = [];
    private readonly List<SceneObject> _remains = [];

    /// <summary>Those that were there when it happened: what had been taken down before stays down.</summary>
    private readonly List<SceneObject> _gone = [];
    private readonly List<Patch> _patches = [];
    private float _untilLook;
    private bool _isGone;

    /// <summary>Goes through an island before it is shown. Doors that lead somewhere stay: only their leaves are lost.</summary>
    /// <param name="remains">What is seen only while all else is gone: a fort of chalk where one of planks was.</param>
    public static SceneObject Gather(IEnumerable<SceneObject> roots, params SceneObject[] remains)
    {
        var loose = new LooseThings();
        foreach (var root in roots)
            loose.Take(root);
        var all = new SceneObject("loose_things") { Components = { loose } };
        foreach (var trace in remains)
        {
            trace.Active = false;
            loose._remains.Add(trace);
            all.Children.Add(trace);
        }
        return all;
    }

    /// <summary>Gone at once, or back at once: for an island that one comes to. To see them return, call <see cref="BringHome"/>.</summary>
    public bool IsGone
    {
        get => _isGone;
        set
        {
            if (_isGone == value)
                return;
            _isGone = value;
            if (value)
            {
                _gone.Clear();
                _gone.AddRange(_things.Where(thing => thing.IsLive() && thing.Active));
                Measure();
            }
            foreach (var thing in _gone)
                if (thing.IsLive())
                    thing.Active = !value;
            ShowRemains();
        }
    }

    /// <summary>Lets everything fly home, each thing to its place.</summary>
    /// <returns>The seconds until the last one is there.</returns>
    public float BringHome()
    {
        float wait = 0;
        if (!_isGone)
            return wait;
        foreach (var thing in _gone)
            if (thing.IsLive())
                new SceneObject("coming home") { LocalPosition = thing.Position, Components = { new ComesHome(thing) { Wait = wait += HomeEvery } } }.Spawn();
        _isGone = false;
        ShowRemains();
        return wait + ComesHome.Flight;
    }

    public override void Draw(Brush brush)
    {
        if (!_isGone)
            return;
        // Effects are not lit by the sky: this stands in for it.
        var sky = GameLoop.Current.Scenery.Sky;
        var light = sky.Sun * 0.9f + sky.Zenith;
        float strength = 0.85f * Math.Clamp(1.6f * sky.Sun.X - 0.16f, 0, 1);      // nothing is pale by night
        foreach (var patch in _patches)
            if ((patch.Middle - brush.View.Target).LengthSquared() < 30 * 30)
                DrawPatch(brush, patch, patch.Colour * light, strength);
    }

    protected override void OnUpdate()
    {
        if ((_untilLook -= Clock.Delta) > 0 || TavroWorldMgr.core is not { IsActivated: true } || TavroUserData.GetSelectedPlayerData() is not { } save)
            return;
        _untilLook = LooksEvery;
        if (save.Story.GetEventSaveData(TavroSavePlayer.MainEvent)?.selfSwitch is >= (int)From and <= (int)Until)
            IsGone = true;
        else
            BringHome();
    }

    private void ShowRemains()
    {
        foreach (var trace in _remains)
            trace.Active = _isGone;
    }

    private void Take(SceneObject thing)
    {
        bool isLoose = Array.Exists(_names, name => thing.Name.StartsWith(name, StringComparison.Ordinal))
            && thing.Find<TavroIslandTeleporter>() == null && (thing.FindBelow<Model>(withInactive: true) != null || thing.Find<Figure>() != null);
        if (isLoose)
            _things.Add(thing);
        else
            foreach (var child in thing.Children)
                Take(child);
    }

    /// <summary>Where each thing stands. What hangs on a wall or between two posts leaves nothing, and a door leaves a hole.</summary>
    private void Measure()
    {
        _patches.Clear();
        var land = GameLoop.Current.Scenery.Landscape;
        foreach (var thing in _gone)
        {
            if (thing.FindBelow<Model>() is not { } model)
                continue;
            Vector3 low = model.Mesh.Min, high = model.Mesh.Max, half = (high - low) / 2;
            var place = model.Offset * model.Object.Place;
            var bottom = Vector3.Transform(new((low.X + high.X) / 2, low.Y, (low.Z + high.Z) / 2), place);
            float ground = land?.HeightAt(bottom.X, bottom.Z) ?? 0;
            if (land == null || ground <= 0 || bottom.Y > ground + Hanging || thing.Name is "door" or "washing_line"
                || _remains.Count > 0 && thing.Name.StartsWith("fort", StringComparison.Ordinal))
                continue;
            // The colour of the ground beside it: what it stood on was painted darker.
            Vector3 right = Vector3.TransformNormal(new(half.X, 0, 0), place);
            Vector3 back = Vector3.TransformNormal(new(0, 0, half.Z), place);
            Vector3 beside = bottom + right * 2.2f + back;
            _patches.Add(new(bottom, right, back, Ink.Mix(land.Painting.ColourAt(beside.X, beside.Z), _faded, 0.52f)));
        }
    }

    /// <summary>Grass that has seen no light: pale in the middle, clear at the edge, and as uneven as the ground under it.</summary>
    private static void DrawPatch(Brush brush, in Patch patch, Vector3 pale, float alpha)
    {
        const float margin = 0.34f;
        var land = GameLoop.Current.Scenery.Landscape;
        float wide = Max(0.08f, patch.Right.Length() - margin * 0.4f), deep = Max(0.08f, patch.Back.Length() - margin * 0.4f);
        Vector3 right = Vector3.Normalize(patch.Right), back = Vector3.Normalize(patch.Back), middle = patch.Middle;
        int parts = Math.Clamp((int)(wide / 0.6f), 1, 16);
        Rgba full = Rgba.From(pale, alpha), clear = Rgba.From(pale, 0);

        Vector3 At(float x, float z)
        {
            var place = middle + right * x + back * z;
            return place with { Y = (land?.HeightAt(place.X, place.Z) ?? place.Y) + 0.035f };
        }
        for (int i = 0; i < parts; i++)
        {
            float from = wide * (2f * i / parts - 1), to = wide * (2f * (i + 1) / parts - 1);
            brush.Quad(At(from, -deep), At(to, -deep), At(to, deep), At(from, deep), pale, alpha, alpha);
            for (int side = -1; side <= 1; side += 2)
                brush.Quad(At(from, side * deep), At(to, side * deep), At(to, side * (deep + margin)), At(from, side * (deep + margin)), pale, alpha, 0);
        }
        for (int side = -1; side <= 1; side += 2)
        {
            brush.Quad(At(side * wide, -deep), At(side * wide, deep), At(side * (wide + margin), deep), At(side * (wide + margin), -deep), pale, alpha, 0);
            for (int end = -1; end <= 1; end += 2)
            {
                Vector3 corner = At(side * wide, end * deep), round = At(side * (wide + margin * 0.7f), end * (deep + margin * 0.7f));
                brush.Triangle(corner, At(side * (wide + margin), end * deep), round, full, clear, clear);
                brush.Triangle(corner, round, At(side * wide, end * (deep + margin)), full, clear, clear);
            }
        }
    }
}

/// <summary>The picture of a lost thing on its way: from the north, over its house, once round, and down. The thing itself appears where it lands.</summary>
internal sealed class ComesHome(SceneObject thing) : Component
{
    public const float Flight = 3.4f;
    private const float High = 6.5f;
    private static readonly Vector3 _north = new(0, High, -26);

    private Vector3 _goal;
    private float _time;

    public float Wait { get; init; }

    protected override void OnStart()
    {
        _goal = thing.Position;
        List<Model> models = [];
        thing.FindAllBelow(models, withInactive: true);
        foreach (var model in models)
            Object.Add(new Model(model.Mesh) { Offset = model.Offset * model.Object.Place * Matrix4x4.CreateTranslation(-_goal), Tint = model.Tint });
        _time = -Wait;
        Move();
    }

    protected override void OnUpdate()
    {
        _time += Clock.Delta;
        if (_time >= Flight)
        {
            thing.Active = true;
            thing.PunchScale(0.12f, 0.4f);
            Object.Destroy();
            return;
        }
        Move();
    }

    private void Move()
    {
        float way = Math.Clamp(_time / Flight, 0, 1), down = Math.Clamp((way - 0.62f) / 0.38f, 0, 1), turn = (1 - way) * 7;
        var over = Vector3.Lerp(_north, new(0, High * 0.55f, 0), Sin(Min(1, way / 0.62f) * PI / 2)) + new Vector3(Sin(turn), 0, Cos(turn)) * (1 - way) * 1.6f;
        Object.Position = _goal + over * (1 - down * down * (3 - 2 * down));
        Object.Rotation = Quaternion.CreateFromYawPitchRoll(
            0.6f * Sin(turn * 0.5f) * (1 - down), 0.2f * Sin(_time * 3) * (1 - down), 0.25f * Sin(_time * 2.3f) * (1 - down));
    }
}
