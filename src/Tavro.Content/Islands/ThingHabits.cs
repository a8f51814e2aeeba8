using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>A thing that never quite lies still. It keeps the place and the turn at which it was put down.</summary>
public abstract class Habit : Component
{
    private Vector3 _place;
    private Quaternion _turn;

    /// <summary>Two of a kind do not move alike.</summary>
    protected float Time => (float)Clock.Time + _place.X * 1.7f + _place.Z;

    protected override void OnStart() => (_place, _turn) = (Object.LocalPosition, Object.LocalRotation);

    protected void Pose(Vector3 move = default, float yaw = 0, float pitch = 0, float roll = 0)
    {
        Object.LocalPosition = _place + move;
        Object.LocalRotation = _turn * Quaternion.CreateFromYawPitchRoll(yaw, pitch, roll);
    }

    /// <summary>The player who is near enough to be noticed, seen from a place; nobody is zero.</summary>
    public static Vector3 Visitor(Vector3 place, float reach)
    {
        var nearest = Vector3.Zero;
        if (TavroPlayerController.core is { } controller)
            foreach (var player in controller.players)
                if (player.character is { } character && (character.Object.Position - place).Length() is var distance && distance < reach)
                    (reach, nearest) = (distance, character.Object.Position - place);
        return nearest;
    }
}

/// <summary>Puts something else on a figure each morning.</summary>
public sealed class WearsByTurns : Component
{
    [Names<SOItemData>] public required string[] Items { get; init; }

    protected override void OnStart()
    {
        if (TavroUserData.GetSelectedPlayerData() is { } save && SOGameDatabase.core.GetItemData(Items[save.currentDay % Items.Length]) is { } item)
            Get<TavroCharacterFigure>().equipment.PutOn(item);
    }
}

/// <summary>It bows, straightens up, and waits for you to finish.</summary>
public sealed class Bows : Habit
{
    private const float Every = 4.2f, Deep = 0.5f;

    protected override void OnUpdate()
    {
        float way = Time % Every / 1.5f;
        Pose(pitch: way < 1 ? Deep * Sin(way * PI) * Sin(way * PI) : 0);
    }
}

/// <summary>It turns its back on whoever comes, and looks over its shoulder when they have gone.</summary>
public sealed class Sulks : Habit
{
    private const float Reach = 3.5f, Speed = 3.4f;
    private float _yaw;

    /// <summary>Said sorry to: it faces you, by the width of a finger.</summary>
    public bool IsReconciled { get; set; }

    protected override void OnUpdate()
    {
        var from = Visitor(Object.Position, Reach);
        float wanted = from == default ? 0.35f * Max(0, Sin(Time * 0.5f) - 0.6f) : IsReconciled ? 0.12f * Sin(Time) : PI;
        _yaw += Math.Clamp(wanted - _yaw, -Speed * Clock.Delta, Speed * Clock.Delta);
        bool isTurning = Abs(wanted - _yaw) > 0.05f;
        Pose(new(0, isTurning ? 0.05f * Abs(Sin(Time * 16)) : 0, 0), _yaw, roll: isTurning ? 0.07f * Sin(Time * 16) : 0);
    }
}

/// <summary>Every now and then something in it gets caught, and it has to be shaken loose.</summary>
public sealed class Rattles : Component
{
    private const float Every = 8.5f, Lasts = 1.8f;

    private float _until = Every;

    protected override void OnUpdate()
    {
        if ((_until -= Clock.Delta) > 0)
            return;
        _until = Every;
        Get<TavroObjectShakeAdvance>().Shake(Lasts);
    }
}

/// <summary>Hungry: it snaps at everything that is yellow and sticky. Goes onto its cover.</summary>
public sealed class Snaps : Habit
{
    protected override void OnUpdate()
    {
        float way = Time * 0.9f % 1;
        Pose(yaw: -1.1f * (way < 0.55f ? Sin(way / 0.55f * PI / 2) : Max(0, 1 - (way - 0.55f) * 14)));
    }
}

/// <summary>Hangs from its highest point and swings in the wind. Gusts come over the island one by one, so neighbours follow each other.</summary>
public sealed class Swings : Component
{
    private const float GustSize = 0.07f, GustSpeed = 0.34f, Beat = 4.2f, Leans = 0.13f, SwingsBy = 0.17f, Calm = 0.025f;

    private static readonly TavroPerlin _wind = new(seed: 3);

    private Quaternion _rest;

    protected override void OnStart() => _rest = Object.Rotation;

    protected override void OnUpdate()
    {
        var place = Object.Position;
        if (!GameLoop.Current.Cameras.MaySee(place))
            return;
        float time = (float)Clock.Time;
        // The wind comes from the west, and in the rain more of it.
        float gust = Max(0, _wind.Noise(place.X * GustSize - time * GustSpeed, place.Z * GustSize)) * (1 + GameLoop.Current.Scenery.Sky.Wet);
        float swing = (Calm + SwingsBy * gust) * Sin(time * Beat + place.X * 1.7f + place.Z);
        Object.Rotation = Quaternion.CreateFromYawPitchRoll(0, swing * 0.5f, Leans * gust + swing) * _rest;
    }
}

/// <summary>Whichever way it is held, the wick bends north.</summary>
public sealed class PointsNorth : Component
{
    protected override void OnUpdate()
    {
        float time = (float)Clock.Time;
        Object.Rotation = Quaternion.CreateFromYawPitchRoll(PI / 2 + 0.06f * Sin(time * 2.3f), 0, 0.05f * Sin(time * 1.4f));
    }
}

/// <summary>Warm, asleep, or humming to itself.</summary>
public sealed class Breathes : Component
{
    private Vector3 _size;

    public float Amount { get; init; } = 0.04f;
    public float Seconds { get; init; } = 2.6f;

    protected override void OnStart() => _size = Object.LocalScale;

    protected override void OnUpdate()
    {
        float breath = Amount * Sin((float)Clock.Time * Tau / Seconds);
        Object.LocalScale = _size * new Vector3(1 - breath * 0.5f, 1 + breath, 1 - breath * 0.5f);
    }
}

/// <summary>You have lost it already: it rolls away from whoever comes near, as far as its string, and creeps back.</summary>
public sealed class SlipsAway : Habit
{
    private const float Reach = 1.6f, Furthest = 1.1f, Speed = 1.5f;
    private Vector3 _move;

    protected override void OnUpdate()
    {
        var from = Visitor(Object.Position - _move, Reach) with { Y = 0 };
        var wanted = from == default ? default : Vector3.Normalize(-from) * Furthest;
        var way = wanted - _move;
        float step = (from == default ? 0.25f : Speed) * Clock.Delta;
        _move = way.Length() <= step ? wanted : _move + Vector3.Normalize(way) * step;
        Pose(_move, yaw: _move.Length());
    }
}

/// <summary>What comes out of a spout, a chimney of wool, or a temper.</summary>
public sealed class Steams : Effect
{
    private const int Puffs = 12;

    /// <summary>0 simmers, 1 whistles.</summary>
    public float Temper { get; set; } = 1;

    public override void Draw(Brush brush)
    {
        for (int i = 0; i < Puffs; i++)
        {
            float age = ((float)i / Puffs + brush.Time * (0.35f + 0.6f * Temper)) % 1;
            var way = Object.Right * -(0.25f + 0.7f * Temper) * Sqrt(age) + new Vector3(0.05f * Sin(age * 11 + i), age * (0.5f + 0.35f * Temper), 0);
            brush.Glow(Object.Position + way, 0.07f + 0.26f * age, Vector3.One, (0.45f + 0.5f * Temper) * (1 - age), 0.35f);
        }
    }
}

/// <summary>A fuse that has lit itself.</summary>
public sealed class Fizzes : Effect
{
    private const int Sparks = 14;

    public override void Draw(Brush brush)
    {
        brush.Shine = true;
        brush.Glow(Object.Position, 0.16f + 0.03f * Sin(brush.Time * 31), Ink.Hex(0xFFB54A), 0.9f, 0.25f);
        for (int i = 0; i < Sparks; i++)
        {
            float age = (brush.Time * 2.1f + Noise.Hash(i, 1)) % 1, turn = i * 2.4f + Floor(brush.Time * 2.1f + Noise.Hash(i, 1)) * 1.3f;
            var away = new Vector3(Sin(turn), 0.9f - 1.5f * age, Cos(turn)) * age * 0.34f;
            brush.Glow(Object.Position + away, 0.03f * (1 - age) + 0.008f, Ink.Hex(0xFFE7A0), 1 - age, 0.5f);
        }
    }
}

/// <summary>Sunlight goes into the glass and comes out in rings, over the sand, over the sea.</summary>
public sealed class RingsOfLight : Effect
{
    private const int Rings = 4;
    private const float Furthest = 6.5f;

    public override void Draw(Brush brush)
    {
        brush.Shine = true;
        for (int i = 0; i < Rings; i++)
        {
            float age = (brush.Time * 0.16f + (float)i / Rings) % 1, radius = 0.4f + Furthest * age, turn = brush.Time * 0.3f + i * 1.9f;
            Vector3 middle = Object.Position + new Vector3(Sin(turn), 0, Cos(turn)) * age * 1.6f;
            middle.Y = GameLoop.Current.Scenery.SurfaceAt(middle.X, middle.Z) + 0.12f;
            var colour = Ink.Mix(Ink.Hex(0xFFE9A8), Ink.Hex(0xA8ECFF), i % 2 * 0.8f);
            brush.Ring(middle, radius, colour, 0.26f * Sin(age * PI), 0.22f);
            brush.Ring(middle, radius * 0.93f, Vector3.One, 0.14f * Sin(age * PI), 0.08f);
        }
        brush.Glow(Object.Position + new Vector3(0, 0.4f, 0), 0.8f, Ink.Hex(0xCFF4FF), 0.4f);
    }
}

/// <summary>
/// Umbrellas that have remembered where they belong. They come out of a door one after the other, open, turn over the roof, and go to sea in one V behind the
/// other.
/// </summary>
public sealed class UmbrellaFlock : Component
{
    private const int Kinds = 6, InOneV = 21;
    private const float Every = 0.13f, Speed = 3.4f;
    private readonly List<SceneObject> _umbrellas = [];
    private float _time;

    /// <summary>How many of them one sees; the rest comes later.</summary>
    public int Count { get; init; } = 105;

    /// <summary>Where they go, level and one long. Their door looks south.</summary>
    public Vector3 Heading { get; init; } = Vector3.Normalize(new(0.5f, 0, -0.86f));

    /// <summary>Begins in the middle: for somebody who comes late.</summary>
    public float From { get; init; }

    protected override void OnStart()
    {
        _time = From;
        for (int i = 0; i < Count; i++)
        {
            int kind = i % Kinds;
            _umbrellas.Add(new("umbrella")
            {
                LocalScale = Vector3.Zero,
                Components = { new Model(Kit.Mesh($"Homing umbrella {kind}", () => Keepsakes.HomingUmbrella(kind))) },
            });
            Object.Children.Add(_umbrellas[i]);
        }
        Place();
    }

    protected override void OnUpdate()
    {
        _time += Clock.Delta;
        Place();
    }

    private void Place()
    {
        var across = new Vector3(Heading.Z, 0, -Heading.X);
        for (int i = 0; i < _umbrellas.Count; i++)
        {
            float age = _time - i * Every;
            if (age <= 0)
                continue;
            // Up before the house, or they would go through the roof; then over it in a long line, which opens into a V behind the other.
            float rise = Math.Clamp(age / 2.4f, 0, 1);
            float flown = Max(0, age - 1.6f);
            float away = Speed * flown * flown / (flown + 1);
            float spread = Math.Clamp((away - 4) / 11, 0, 1);
            int side = i % 2 * 2 - 1, rank = (i % InOneV + 1) / 2;
            float beat = Sin(age * 5.5f + i), open = 0.3f + 0.7f * Math.Clamp(age * 1.6f - 0.3f, 0, 1), level = Math.Clamp(flown / 2, 0, 1);
            var lane = new Vector3(
                0.6f * Sin(i * 2.4f) * rise, 0.9f + 6.6f * rise * rise * (3 - 2 * rise) + 0.25f * Sin(age * 1.3f + i), 0.4f + 2.4f * Sin(rise * PI * 0.75f));
            var umbrella = _umbrellas[i];
            umbrella.LocalPosition = lane + Heading * away + across * side * rank * 0.92f * spread * spread * (3 - 2 * spread);
            umbrella.LocalRotation = Quaternion.CreateFromYawPitchRoll(Atan2(Heading.X, Heading.Z), 0.42f * level + 0.1f * beat, 0.12f * Sin(age * 1.1f + i));
            // They swim: wide and flat, then narrow and tall.
            umbrella.LocalScale = new Vector3(open * (1 + 0.09f * beat), 1.05f - 0.1f * beat, open * (1 + 0.09f * beat)) * (0.96f + 0.16f * Noise.Hash(i, 5));
        }
    }
}
