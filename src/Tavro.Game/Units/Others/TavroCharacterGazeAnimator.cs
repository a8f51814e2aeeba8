using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Lets somebody look at players who come near: at the last who came, and when he leaves, at the first of those who are still there.</summary>
public sealed class TavroCharacterGazeAnimator : TavroBehaviour, IContactListener
{
    private const float Reach = 5.5f, ActivateDelay = 1;

    private readonly Routine _activating = new();
    private readonly List<TavroCharacter> _activeTarget = [];
    private readonly Collider _zone;
    private TavroCharacterNPC _unit = null!;
    private Neck _neck = null!;
    private TavroCharacter? _target;

    private TavroCharacterGazeAnimator(Collider zone) => _zone = zone;

    /// <summary>The space around somebody in which he notices players; it goes with him.</summary>
    public static SceneObject Make()
    {
        var zone = Collider.Sphere(Reach);
        zone.IsTrigger = true;
        return new("gaze") { Layer = Layers.Trigger, Components = { new Hull(zone), new TavroCharacterGazeAnimator(zone) } };
    }

    /// <summary>Lets him look at players again; not at once, for he has just done something else.</summary>
    public void Activate() => _activating.Start(IEActivate(), this);

    public void Deactivate()
    {
        _activating.Stop();
        _zone.Enabled = false;
        RemoveTarget();
    }

    /// <summary>Lets him look at somebody until the next player comes or goes; null lets him look ahead.</summary>
    public void SetTarget(TavroCharacter? target) => _target = target;

    /// <summary>Forgets everybody who is near.</summary>
    public void RemoveTarget()
    {
        _activeTarget.Clear();
        SetTarget(null);
    }

    private IEnumerator<Wait> IEActivate()
    {
        yield return Wait.Seconds(ActivateDelay);
        _zone.Enabled = true;
    }

    protected override void OnWake()
    {
        _unit = Object.Parent!.Get<TavroCharacterNPC>();
        _neck = Object.Parent!.Get<Neck>();
        _unit.lookAnimator = this;
    }

    /// <summary>While he works, sleeps or talks with his hands, his head belongs to that.</summary>
    protected override void OnUpdate() =>
        // Into his face.
        _neck.Target = _target.Live() is { IsHidden: false } target && _unit.curState is TGC.UnitState.Idle or TGC.UnitState.Run or TGC.UnitState.Sit
            ? Vector3.Lerp(target.Center, target.Head, 0.5f)
            : null;

    void IContactListener.OnEntered(Collider own, Collider other)
    {
        if (FindPlayer(other) is not { } character)
            return;
        SetTarget(character);
        _activeTarget.Add(character);
    }

    void IContactListener.OnLeft(Collider own, Collider other)
    {
        if (FindPlayer(other) is { } character)
            _activeTarget.Remove(character);
        SetTarget(_activeTarget.FirstOrDefault());
    }

    private static TavroCharacter? FindPlayer(Collider other) => other.Owner?.Find<TavroCharacter>() is { isLocalPlayer: true } character ? character : null;
}
