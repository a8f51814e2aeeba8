using System.Numerics;
using Tavro.Engine.Audio;

namespace Tavro.Engine.Rendering;

/// <summary>One part of a flourish: when it comes, how long it stays, where it is, and how often it is repeated.</summary>
public abstract record FlourishPart
{
    /// <summary>For <see cref="Times"/>: until the flourish is ended.</summary>
    public const int Always = int.MaxValue;

    /// <summary>Seconds after the beginning.</summary>
    public float At { get; init; }
    public float Life { get; init; } = 0.4f;
    public int Times { get; init; } = 1;
    public float Every { get; init; } = 0.2f;

    /// <summary>
    /// In the space of the object, which looks along z. Each repetition moves on by <see cref="Step"/>, or anywhere within <see cref="Scatter"/> metres.
    /// </summary>
    public Vector3 Place { get; init; }
    public Vector3 Step { get; init; }
    public float Scatter { get; init; }

    /// <summary>Degrees about the vertical, and how much is added for each repetition.</summary>
    public float Turn { get; init; }
    public float TurnStep { get; init; }

    public float EndsAt => At + (Times - 1) * Every + Life;

    /// <summary>Which repetitions are seen at this age: the first, and the one after the last.</summary>
    internal (int From, int To) Seen(float age)
    {
        float since = age - At;
        if (since < 0)
            return default;
        return (Math.Max(0, (int)MathF.Floor((since - Life) / Every) + 1), Math.Min(Times, (int)(since / Every) + 1));
    }

    internal Vector3 PlaceOf(int number)
    {
        var place = Place + Step * number;
        if (Scatter <= 0)
            return place;
        // The golden angle spreads a few places evenly, however many there are.
        var (sin, cos) = MathF.SinCos(number * 2.39996f + 0.7f);
        return place + new Vector3(sin, 0, cos) * Scatter * MathF.Sqrt((number * 0.618f + 0.3f) % 1);
    }
}

/// <summary>Where and when a stroke is drawn.</summary>
/// <param name="Part">How much of its life is over, 0 to 1.</param>
/// <param name="Age">Seconds since it came.</param>
/// <param name="Number">Which repetition it is; chance hangs on it.</param>
public readonly record struct Moment(Vector3 Centre, float Yaw, float Size, float Part, float Age, int Number, bool IsOnLand, float Alpha)
{
    /// <summary>Fast at first, then slower: the first picture is the strong one.</summary>
    public float Eased => 1 - MathF.Pow(1 - Part, 3);

    /// <summary>Solid for long, and a soft end.</summary>
    public float Fading => Alpha * (1 - Part * Part * Part);

    public Vector3 ToWorld(Vector3 local)
    {
        var (sin, cos) = MathF.SinCos(Yaw);
        return Centre + new Vector3(local.X * cos + local.Z * sin, local.Y, local.Z * cos - local.X * sin) * Size;
    }
}

/// <summary>A part that is drawn with the brush.</summary>
public abstract record Stroke : FlourishPart
{
    /// <summary>Left out, whoever makes the flourish dyes it.</summary>
    public Inks Inks { get; init; }
    public float Alpha { get; init; } = 1;

    /// <summary>Adds light instead of covering.</summary>
    public bool Shines { get; init; }

    public abstract void Draw(Brush brush, in Moment now);
}

/// <summary>A sound, a jolt of the camera, or both.</summary>
public sealed record Beat([property: Names<Cue>] string Sound = "", float Jolt = 0) : FlourishPart;

/// <summary>Light that falls on what stands around, at night: it is strongest at once.</summary>
public sealed record Gleam(Vector3 Colour, float Reach) : FlourishPart;

/// <summary>A model with a part to play: it goes through its keys and fades at the end.</summary>
public sealed record Prop(Func<Mesh> Mesh, params Prop.Key[] Keys) : FlourishPart
{
    /// <summary>Where it is at this part of its life: height and way ahead in metres, size, and turns in degrees.</summary>
    public readonly record struct Key(float Part, float Up = 0, float Size = 1, float Ahead = 0, float Yaw = 0, float Pitch = 0, float Roll = 0);

    /// <summary>Degrees a second: about itself, and about the middle of the flourish.</summary>
    public float Spin { get; init; }
    public float Orbit { get; init; }

    /// <summary>It stands towards the camera, whichever way the flourish looks: a joke is seen from its front.</summary>
    public bool IsFront { get; init; }

    /// <summary>The part of its life from which on it becomes clear.</summary>
    public float FadesFrom { get; init; } = 0.85f;

    internal Key KeyAt(float part)
    {
        int next = 1;
        while (next < Keys.Length - 1 && Keys[next].Part < part)
            next++;
        if (Keys.Length < 2)
            return Keys.Length == 0 ? new(0) : Keys[0];
        var (a, b) = (Keys[next - 1], Keys[next]);
        float t = Ease.QuadInOut.At(Math.Clamp((part - a.Part) / MathF.Max(b.Part - a.Part, 0.001f), 0, 1));
        float Mix(float from, float to) => float.Lerp(from, to, t);
        return new(part, Mix(a.Up, b.Up), Mix(a.Size, b.Size), Mix(a.Ahead, b.Ahead), Mix(a.Yaw, b.Yaw), Mix(a.Pitch, b.Pitch), Mix(a.Roll, b.Roll));
    }
}

/// <summary>
/// A short scene of strokes, models and sounds, each on its own time. What is drawn follows from its age alone, so it costs nothing
/// between pictures, stands still while the game does, and is the same each time.
/// </summary>
public sealed class Flourish(params FlourishPart[] parts) : Effect
{
    private const float SoftEnd = 0.25f;

    private readonly List<(Prop Prop, SceneObject[] Copies)> _props = [];
    private readonly List<(Gleam Gleam, Lamp Lamp)> _gleams = [];
    private float _bornAt, _endsAt;
    private float _heardUntil;

    public FlourishPart[] Parts { get; } = parts;

    /// <summary>Seconds until nothing is left of it; those that go on until they are ended have no end of their own.</summary>
    public float Length { get; } = parts.Length == 0 ? 0 : parts.Max(part => part.Times == FlourishPart.Always ? float.PositiveInfinity : part.EndsAt);

    /// <summary>Against how it was made, until it is played again. Set when it begins: later it would jump.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Repeats nothing more; what is seen fades.</summary>
    public void Finish() => _endsAt = MathF.Min(_endsAt, (float)Clock.Time + SoftEnd);

    protected override void OnWake()
    {
        foreach (var part in Parts)
        {
            if (part is Gleam gleam)
            {
                var lamp = new Lamp(gleam.Colour, gleam.Reach) { Power = 0, HasHalo = false };
                Object.Children.Add(new SceneObject("gleam") { LocalPosition = gleam.Place, Components = { lamp } });
                _gleams.Add((gleam, lamp));
            }
            if (part is not Prop prop)
                continue;
            int copies = Math.Min(prop.Times, (int)MathF.Ceiling(prop.Life / prop.Every));
            var all = new SceneObject[copies];
            for (int i = 0; i < copies; i++)
            {
                all[i] = new SceneObject("prop") { Active = false, Components = { new Model(prop.Mesh()) } };
                Object.Children.Add(all[i]);
            }
            _props.Add((prop, all));
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        _bornAt = (float)Clock.Time;
        _endsAt = float.PositiveInfinity;
        _heardUntil = -1;
        Speed = 1;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        foreach (var (_, copies) in _props)
            foreach (var copy in copies)
                copy.Active = false;
    }

    protected override void OnUpdate()
    {
        float age = ((float)Clock.Time - _bornAt) * Speed;
        foreach (var part in Parts)
            if (part is Beat beat)
                Hear(beat, age);
        _heardUntil = age;
        foreach (var (prop, copies) in _props)
            Move(prop, copies, age);
        foreach (var (gleam, lamp) in _gleams)
        {
            float part = (age - gleam.At) / gleam.Life;
            lamp.Power = part is < 0 or > 1 || (float)Clock.Time > _endsAt ? 0 : 1 - part * part;
        }
    }

    private void Hear(Beat beat, float age)
    {
        // At most one repetition falls into a step.
        int number = Math.Min(beat.Times - 1, (int)MathF.Floor((age - beat.At) / beat.Every));
        if (number < 0 || beat.At + number * beat.Every <= _heardUntil || (float)Clock.Time > _endsAt)
            return;
        if (beat.Sound.Length > 0)
            GameLoop.Current.Sound.Play(beat.Sound, Object.Position);
        if (beat.Jolt > 0)
            GameLoop.Current.Cameras.Shake(beat.Jolt, 0.12f + beat.Jolt);
    }

    private void Move(Prop prop, SceneObject[] copies, float age)
    {
        var (from, to) = prop.Seen(age);
        for (int i = 0; i < copies.Length; i++)
        {
            int number = from + (i - from % copies.Length + copies.Length) % copies.Length;
            bool isSeen = number < to && (float)Clock.Time < _endsAt;
            copies[i].Active = isSeen;
            if (!isSeen)
                continue;
            float since = age - prop.At - number * prop.Every, part = since / prop.Life;
            var key = prop.KeyAt(part);
            float around = (prop.Turn + prop.TurnStep * number + prop.Orbit * since) * MathF.PI / 180;
            var place = Vector3.Transform(prop.PlaceOf(number) + new Vector3(0, key.Up, key.Ahead), Quaternion.CreateFromAxisAngle(Vector3.UnitY, around));
            copies[i].LocalPosition = place;
            float turned = prop.IsFront ? -Object.Yaw * MathF.PI / 180 : around;
            copies[i].LocalRotation = Quaternion.CreateFromYawPitchRoll(
                turned + (key.Yaw + prop.Spin * since) * MathF.PI / 180, key.Pitch * MathF.PI / 180, key.Roll * MathF.PI / 180);
            copies[i].LocalScale = new(MathF.Max(key.Size, 0.001f));
            copies[i].Find<Model>()!.Tint.Alpha = part < prop.FadesFrom ? 1 : 1 - (part - prop.FadesFrom) / (1 - prop.FadesFrom);
        }
    }

    public override void Draw(Brush brush)
    {
        float age = (brush.Time - _bornAt) * Speed, alpha = Math.Clamp((_endsAt - brush.Time) / SoftEnd, 0, 1);
        if (alpha <= 0)
            return;
        var centre = Object.Drawn(GameLoop.Current).Translation;
        float yaw = Object.Yaw * MathF.PI / 180, size = Object.Scale.X;
        bool isOnLand = brush.StandsOnLand(centre);
        foreach (var part in Parts)
        {
            if (part is not Stroke stroke)
                continue;
            brush.Shine = stroke.Shines;
            var (from, to) = stroke.Seen(age);
            for (int number = from; number < to; number++)
            {
                float since = age - stroke.At - number * stroke.Every;
                float way = yaw + (stroke.Turn + stroke.TurnStep * number) * MathF.PI / 180;
                var now = new Moment(centre, way, size, since / stroke.Life, since, number, isOnLand, alpha * stroke.Alpha);
                stroke.Draw(brush, now with { Centre = now.ToWorld(stroke.PlaceOf(number)) });
            }
        }
    }
}
