using System.Numerics;

namespace Tavro.Engine.Physics;

/// <summary>
/// Everything that can be touched. Every question first takes in what was added, moved, resized, switched or removed since the last one,
/// so answers are never a step late. It lives as long as the game: a scene's colliders come and go with their objects, and those of the
/// players stay when the island changes under their feet.
/// </summary>
public sealed partial class PhysicsWorld
{
    public const uint AllLayers = uint.MaxValue;
    public const float Tick = (float)GameLoop.StepTime;

    private readonly ColliderGrid _grid;
    private readonly Contacts _contacts;
    private int _lastId, _solidChanges;

    public PhysicsWorld(float size = 512, float cell = 4)
    {
        _grid = new(new(-size / 2), new(size / 2), cell);
        _contacts = new(this);
    }

    public Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    /// <summary>Bounds in which a standing solid came, went, moved or was switched.</summary>
    public event Action<Vector3, Vector3>? SolidChanged;

    /// <summary>How often that has happened: who stands still need not look round until it is more.</summary>
    internal int SolidChanges
    {
        get
        {
            TakeChanges();
            return _solidChanges;
        }
    }

    internal List<Collider> Changed { get; } = [];
    internal List<CharacterMover> Movers { get; } = [];

    public Collider Add(Collider c)
    {
        if (c.World != null)
            throw new InvalidOperationException($"{c} is already in the world: remove it first.");
        c.World = this;
        c.Id = ++_lastId;
        c.IsChanged = true;
        Changed.Add(c);
        return c;
    }

    public void Remove(Collider c)
    {
        if (c.World != this)
            return;
        if (c.IsSolid && c.Place.IsIndexed)
            TellSolidChanged(c);
        _grid.Remove(c);
        c.World = null;
        if (c.IsChanged)
            Changed.Remove(c);
        c.IsChanged = false;
    }

    /// <summary>One sixtieth of a second: units are eased apart, then everybody hears whom he met.</summary>
    public void Step()
    {
        EaseApart();
        _contacts.Step();
    }

    /// <summary>Colliders on these layers and of these kinds whose bounds meet the box, each once, in no special order. Good until the next question.</summary>
    internal ReadOnlySpan<Collider> Gather(Vector3 min, Vector3 max, uint layers, Kinds kinds)
    {
        TakeChanges();
        return _grid.Gather(min, max, layers, kinds);
    }

    internal void TakeChanges()
    {
        if (Changed.Count == 0)
            return;
        foreach (var c in Changed)
        {
            if (c.IsSolid && c.Place.IsIndexed)
                TellSolidChanged(c);      // where it was
            c.IsChanged = false;
            c.Refresh();
            _grid.Update(c);
            if (c.IsSolid && c.Place.IsIndexed)
                TellSolidChanged(c);      // where it is
        }
        Changed.Clear();
    }

    private void TellSolidChanged(Collider c)
    {
        _solidChanges++;
        SolidChanged?.Invoke(c.Min, c.Max);
    }
}
