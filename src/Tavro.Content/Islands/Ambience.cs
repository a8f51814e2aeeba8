using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>Smoke from a chimney, carried off by the wind.</summary>
public sealed class Smoke : Effect
{
    private const int Puffs = 9;

    /// <summary>Of two chimneys the southern one smokes before the other.</summary>
    protected override void OnWake() => Object.Add(new TavroSpriteLayerZOrder());

    public override void Draw(Brush brush)
    {
        var colour = Ink.Mix(Vector3.One, GameLoop.Current.Scenery.Sky.Fog, 0.3f);
        for (int i = 0; i < Puffs; i++)
        {
            float age = ((float)i / Puffs + brush.Time * 0.12f) % 1;
            var drift = new Vector3(age * 2.8f + Sin(age * 9 + i) * 0.12f, age * 1.1f, age * 0.5f);
            brush.Glow(Object.Position + drift, 0.22f + age * 0.5f, colour, 0.75f * (1 - age) * Min(age * 8, 1), 0.35f);
        }
    }
}

/// <summary>The draught in a ring that sleeps: a breath every few seconds, and three leaves that it has been playing with for years.</summary>
public sealed class Draught : Effect
{
    private const float BreathTime = 5.2f;
    private const int Leaves = 3;

    public required Lamp Light { get; init; }

    private static float Breath(float time) => 0.5f - 0.5f * Cos(time % BreathTime / BreathTime * Tau);

    protected override void OnUpdate() => Light.Power = 0.12f + 0.3f * Breath((float)Clock.Time);

    public override void Draw(Brush brush)
    {
        float breath = Breath(brush.Time), gone = brush.Time % BreathTime / BreathTime;
        var middle = Object.Position;
        brush.Ring(middle - new Vector3(0, 0.08f, 0), 0.25f + gone * 0.75f, Ink.Rune, 0.32f * Sin(gone * PI), 0.16f);
        for (int i = 0; i < Leaves; i++)
        {
            float around = brush.Time * 0.7f + i * Tau / Leaves, far = 0.62f + 0.18f * Sin(brush.Time * 0.5f + i * 2);
            brush.Leaf(
                middle + new Vector3(Sin(around) * far, 0.12f + 0.42f * breath + 0.1f * i, Cos(around) * far),
                0.085f, brush.Time * 1.6f + i, i == 1 ? Ink.RoofSun : Ink.LeafSun, 0.95f);
        }
    }
}

/// <summary>The glass of a window in a room, and what falls through it: morning, evening, or only the night.</summary>
public sealed class SeenFromInside : Component
{
    private static readonly (float Lamps, Vector3 Glass, Vector3 Light)[] _hours =
    [
        (Skies.RoomDay.Lamps, Ink.Hex(0xC4E6EE), new(0.78f, 0.74f, 0.62f)), (Skies.RoomDusk.Lamps, Ink.Hex(0xF09A6A), new(0.7f, 0.34f, 0.2f)),
        (Skies.RoomNight.Lamps, Ink.Hex(0x1C2A5C), new(0.1f, 0.14f, 0.3f)),
    ];

    private Model _pane = null!;

    /// <summary>On the floor before it.</summary>
    public required Lamp Light { get; init; }

    protected override void OnWake() => _pane = Get<Model>();

    protected override void OnUpdate()
    {
        // The darker it gets outside, the more lamps are lit inside.
        float lamps = GameLoop.Current.Scenery.Sky.Lamps;
        int later = lamps < _hours[1].Lamps ? 1 : 2;
        var (from, to) = (_hours[later - 1], _hours[later]);
        float way = Math.Clamp((lamps - from.Lamps) / (to.Lamps - from.Lamps), 0, 1);
        _pane.Tint.Colour = Vector3.Lerp(from.Glass, to.Glass, way);
        Light.Colour = Vector3.Lerp(from.Light, to.Light, way);
    }
}

/// <summary>What one hears beside a thing, for as long as it is there.</summary>
public sealed class Heard(string cue) : Component
{
    private Playing? _sound;

    [Names<Cue>] public string Cue { get; } = cue;

    protected override void OnEnable() => _sound = GameLoop.Current.Sound.Play(Cue, Object, loops: true);
    protected override void OnDisable() => _sound?.FadeOut(0.4f);
}

/// <summary>A boat on the waves.</summary>
public sealed class Bob : Component
{
    private Vector3 _rest;
    private Quaternion _heading;

    /// <summary>Metres a second: the water takes it along.</summary>
    public Vector3 Drift { get; init; }

    protected override void OnStart() => (_rest, _heading) = (Object.Position, Object.Rotation);

    protected override void OnUpdate()
    {
        _rest += Drift * Clock.Delta;
        if (!GameLoop.Current.Cameras.MaySee(_rest))
            return;
        float time = (float)Clock.Time;
        Object.Position = _rest + new Vector3(0, 0.05f * Sin(time * 1.3f), 0);
        Object.Rotation = _heading * Quaternion.CreateFromYawPitchRoll(0, 0.03f * Sin(time * 0.9f), 0.05f * Sin(time * 1.1f));
    }
}

/// <summary>Walks from point to point for ever, with a rest at each, and a waddle.</summary>
public sealed class Waddles : Component
{
    private const float Speed = 1.1f, Turn = 4;

    private Animated? _body;
    private int _next;
    private float _rest;

    public required Vector3[] targetPoints { get; init; }

    protected override void OnWake() => _body = Find<Animated>();

    protected override void OnUpdate()
    {
        _rest -= Clock.Delta;
        _body?.Animator.Set(UnitFlag.IsWalking, _rest <= 0);
        var way = (targetPoints[_next] - Object.Position) with { Y = 0 };
        if (way.Length() < 0.15f)
        {
            _next = (_next + 1) % targetPoints.Length;
            _rest = Random.Range(0.6f, 3);
            return;
        }
        if (_rest > 0)
            return;
        Object.TurnTowards(way, Turn);
        Object.Position = GameLoop.Current.Physics.SnapToGround(Object.Position + Object.Forward * Speed * Clock.Delta + Vector3.UnitY);
        if (_body == null)      // a thing that walks has no clip for it
            Object.LocalScale = new(1, 1 + 0.05f * Sin((float)Clock.Time * 14), 1);
    }
}
