using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Wanders between the places of its scene for ever, with a rest at each, and thinks of nothing else.</summary>
public sealed class TavroNPCPatrol : TavroBehaviour
{
    private const float Rests = 3;

    private readonly Routine _resting = new();
    private TavroCharacterNPC _character = null!;
    private TavroTargetTransformNode? _currentPatrolNode;
    private bool _hasAsked;

    /// <summary>Metres a second.</summary>
    public float speed { get; init; } = 1.1f;

    protected override void OnWake() => _character = Get<TavroCharacterNPC>();
    protected override void OnEnable() => _resting.Start(IEAutoPatrol(), this);
    protected override void OnDisable() => _character.StopMovement(TGC.UnitState.Idle);

    private IEnumerator<Wait> IEAutoPatrol()
    {
        yield return Wait.Seconds(Rests);
        if (_hasAsked)
            yield break;      // before it was out of sight for a while
        _hasAsked = true;
        TavroTargetTransforms.RequestTarget(Object, RequestTargetCallback);
    }

    private void RequestTargetCallback(TavroTargetTransformNode place)
    {
        _hasAsked = false;
        if (!Object.IsActive)
            return;
        _currentPatrolNode = place;
        place.SetTarget(Object);
        _character.combatData.SetMovementSpeed(speed);
        _character.walk.MoveToDestination(place.Object.Position, WalkIsOver);
    }

    /// <summary>Wherever it was stopped, it rests there and goes somewhere else.</summary>
    private void WalkIsOver(TavroWalkEnd end)
    {
        Leave();
        if (Object.IsActive)
            _resting.Start(IEAutoPatrol(), this);
    }

    private void Leave()
    {
        _currentPatrolNode?.RemoveCurrentTarget();
        _currentPatrolNode = null;
    }
}
