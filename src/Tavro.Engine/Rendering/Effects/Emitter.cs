using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>A ring lies flat, as on water.</summary>
public enum ParticleShape { Puff, Spark, Leaf, Ring }

/// <summary>How the particles of an effect come, fly and go. Pairs are least and most.</summary>
public sealed record ParticleLook
{
    public ParticleShape Shape { get; init; }

    /// <summary>How many come each second, and how many at once at the start.</summary>
    public float PerSecond { get; init; }
    public int AtOnce { get; init; }

    /// <summary>Seconds in which they come; after that it begins again or ends.</summary>
    public float Duration { get; init; } = 1;
    public bool Loops { get; init; }

    public (float, float) Life { get; init; } = (0.5f, 1);
    public (float, float) Speed { get; init; } = (1, 2);

    /// <summary>They fly this way, within so many degrees of it.</summary>
    public Vector3 Direction { get; init; } = Vector3.UnitY;
    public float Spread { get; init; } = 40;
    public Vector3 Gravity { get; init; }

    /// <summary>They start anywhere in a box of this size.</summary>
    public Vector3 Room { get; init; }
    public float Size { get; init; } = 0.2f;
    public float SizeAtEnd { get; init; } = 0.1f;
    public Vector3 Colour { get; init; } = Vector3.One;
    public float Alpha { get; init; } = 0.8f;

    /// <summary>Adds light instead of covering.</summary>
    public bool Shines { get; init; }
}

/// <summary>Sends out particles. Each knows when and how it set off, so its place at any moment follows without being worked out step by step.</summary>
public sealed class Emitter(ParticleLook look) : Effect
{
    private readonly record struct Particle(Vector3 From, Vector3 Velocity, float BornAt, float Life, int Number);

    private readonly List<Particle> _particles = [];
    private float _played, _owed, _pausedAt;
    private int _count;

    public ParticleLook Look { get; set; } = look;

    /// <summary>Begins again when its time is over; until it is switched off, whatever its look says.</summary>
    public bool Loops { get; set; } = look.Loops;
    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }

    /// <summary>How fast it sends and how fast they fly, until it is switched off. Set when it begins: what is in the air would jump.</summary>
    public float SpeedScale { get; set; } = 1;
    public int Count => _particles.Count;

    /// <summary>It still sends or shows something.</summary>
    public bool IsAlive => IsPlaying || _particles.Count > 0;

    /// <summary>Told where a particle comes down on the ground, which is its end. Without a listener none looks for the ground.</summary>
    public Action<Vector3>? Landed { get; set; }

    /// <summary>Plays by itself whenever its object is switched on.</summary>
    public bool PlaysOnEnable { get; init; } = true;

    /// <summary>Begins, or goes on after a pause.</summary>
    public void Play()
    {
        if (IsPaused)
        {
            IsPaused = false;
            Age(_pausedAt - (float)Clock.Time);
            return;
        }
        IsPlaying = true;
        Rewind();
        for (int i = 0; i < Look.AtOnce; i++)
            Emit((float)Clock.Time);
    }

    public void Pause() => (IsPaused, _pausedAt) = (true, IsPaused ? _pausedAt : (float)Clock.Time);

    /// <summary>Begins its time anew; what flies flies on.</summary>
    public void Rewind()
    {
        _played = 0;
        _owed = 0;
    }

    /// <summary>Looks as if it had played for so long already.</summary>
    public void Simulate(float seconds, bool restart)
    {
        if (restart)
        {
            Clear();
            IsPaused = false;
            Play();
        }
        Age(seconds);
        float now = IsPaused ? _pausedAt : (float)Clock.Time, every = 1 / (Look.PerSecond * SpeedScale);
        for (float after = every; IsPlaying && after <= seconds && (Loops || _played + after * SpeedScale < Look.Duration); after += every)
            Emit(now - seconds + after);
        _played += seconds * SpeedScale;
        Forget(now);
    }

    private void Age(float seconds)
    {
        for (int i = 0; i < _particles.Count; i++)
            _particles[i] = _particles[i] with { BornAt = _particles[i].BornAt - seconds };
    }

    /// <summary>Sends no more; what flies comes to its end.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear() => _particles.Clear();

    protected override void OnEnable()
    {
        base.OnEnable();
        if (PlaysOnEnable)
            Play();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Stop();
        Clear();
        SpeedScale = 1;
        Loops = Look.Loops;
        IsPaused = false;
    }

    protected override void OnUpdate()
    {
        if (IsPaused)
            return;
        Forget((float)Clock.Time);
        if (!IsPlaying)
            return;
        _played += Clock.Delta * SpeedScale;
        for (_owed += Clock.Delta * SpeedScale * Look.PerSecond; _owed >= 1; _owed--)
            Emit((float)Clock.Time);
        if (_played < Look.Duration)
            return;
        if (Loops)
            Play();
        else
            Stop();
    }

    private Vector3 PlaceOf(in Particle particle, float age) => particle.From + particle.Velocity * age + Look.Gravity * (age * age / 2);

    private bool IsDown(in Particle particle, float age) =>
        particle.Velocity.Y + Look.Gravity.Y * age < 0 && PlaceOf(particle, age) is var place
            && place.Y <= (GameLoop.Current.Scenery.Landscape?.HeightAt(place.X, place.Z) ?? 0);

    private void Forget(float now)
    {
        for (int i = _particles.Count - 1; i >= 0; i--)
            if ((now - _particles[i].BornAt) * SpeedScale is var age && age >= _particles[i].Life)
                _particles.RemoveAt(i);
            else if (Landed != null && IsDown(_particles[i], age))
            {
                var place = PlaceOf(_particles[i], age);
                _particles.RemoveAt(i);
                Landed(place);
            }
    }

    private void Emit(float at)
    {
        int number = ++_count;
        float Chance(int which, (float Least, float Most) range) => float.Lerp(range.Least, range.Most, Noise.Hash(number, which));
        var (sin, cos) = MathF.SinCos(Chance(1, (0, MathF.Tau)));
        float aside = MathF.Tan(Chance(2, (0, Math.Min(Look.Spread, 85))) * MathF.PI / 180);
        var across = Vector3.Normalize(Vector3.Cross(Look.Direction, MathF.Abs(Look.Direction.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        var way = Vector3.Normalize(Look.Direction + (across * cos + Vector3.Cross(across, Look.Direction) * sin) * aside);
        var place = new Vector3(Noise.Hash(number, 3), Noise.Hash(number, 4), Noise.Hash(number, 5)) - new Vector3(0.5f);
        _particles.Add(new(
            Object.Position + place * Look.Room, Vector3.Transform(way, Object.Rotation) * Chance(6, Look.Speed) * Object.Scale.X,
            at, Chance(7, Look.Life), number));
    }

    public override void Draw(Brush brush)
    {
        brush.Shine = Look.Shines;
        float now = IsPaused ? _pausedAt : brush.Time;
        foreach (var particle in _particles)
        {
            float age = (now - particle.BornAt) * SpeedScale, part = Math.Clamp(age / particle.Life, 0, 1);
            var at = PlaceOf(particle, age);
            float size = float.Lerp(Look.Size, Look.SizeAtEnd, part) * Object.Scale.X, alpha = Look.Alpha * MathF.Min(1, (1 - part) * 3);
            var colour = Look.Colour;
            switch (Look.Shape)
            {
                case ParticleShape.Puff: brush.Glow(at, size, colour, alpha, 0.3f); break;
                case ParticleShape.Spark: brush.Beam(at, at - Vector3.Normalize(particle.Velocity + Look.Gravity * age) * size * 3, size, colour, alpha); break;
                case ParticleShape.Leaf: brush.Leaf(at, size, brush.Time * 3 + particle.Number, colour, alpha); break;
                case ParticleShape.Ring: brush.Ring(at, size, colour, alpha, size * 0.35f); break;
            }
        }
    }
}
