using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>Walks that a unit makes by itself, from corner to corner. Each ends once, and says why.</summary>
public sealed class TavroCharacterWalk : TavroBehaviour
{
    /// <summary>The message that somebody has come to where a story has sent him: it brings his object.</summary>
    public const string CompleteMessage = "GM_MovementComplete";

    private const float ArrivalDistance = 0.15f, CornerDistance = 0.3f, GivesUpAfter = 2, PushesFor = 0.25f, SideStep = 60;

    /// <summary>So far ahead people see others standing, and so much room they leave them.</summary>
    private const float LooksAhead = 1.6f, Berth = 0.9f;

    private readonly NavPath _path = new();
    private readonly List<Vector3> _corners = [];
    private readonly List<Collider> _between = [];
    private TavroCharacter _character = null!;
    private Action<TavroWalkEnd>? _walkEnded;
    private int _corner;
    private bool _isPlanned;
    private Vector3 _goal;
    private float _near, _lastDistance, _stuckFor, _timeLeft;

    /// <summary>It is on its way to a place, without being led.</summary>
    public bool IsAutoMoving { get; private set; }

    protected override void OnWake() => _character = Get<TavroCharacter>();

    /// <summary>Goes straight there. Whoever is blocked counts as arrived too, so that no story waits for ever; one who was stopped does not.</summary>
    public void MoveToTargetPosition(Vector3 targetPos, Action? arrived = null, float within = ArrivalDistance) => MoveAlong([targetPos], end =>
    {
        if (end == TavroWalkEnd.Stopped)
            return;
        if (arrived == null)
            Messages.Send(CompleteMessage, Object);
        else
            arrived();
    }, within);

    /// <summary>Finds a way round whatever stands between. Those who fly go straight where they can.</summary>
    /// <param name="within">So near to the place is near enough, wherever the way leads on. When it ends farther off, because the place is in a
    /// bush or over a fence, the walk was blocked.</param>
    /// <param name="limit">How many cells of the ground are looked at.</param>
    public void MoveToDestination(Vector3 targetPos, Action<TavroWalkEnd> ended, float within = ArrivalDistance,
        float timeLimit = float.PositiveInfinity, int limit = 6000)
    {
        bool isStraight = _character.isFlying && IsAirFree(targetPos);
        if (isStraight || GameLoop.Current.Navigation.FindPath(Object.Position, targetPos, _path, limit) != PathStatus.Complete)
        {
            if (!_character.isFlying)
            {
                ended(TavroWalkEnd.Refused);
                return;
            }
            _path.Clear();
            _path.Corners.Add(targetPos);
        }
        MoveAlong(_path.Corners, ended, within, timeLimit, within > ArrivalDistance ? targetPos : null);
        _isPlanned = true;
    }

    /// <summary>No house and no mountain stands between.</summary>
    private bool IsAirFree(Vector3 place)
    {
        var (physics, overSteps) = (GameLoop.Current.Physics, new Vector3(0, _character.Walker.StepOffset + _character.Walker.Radius, 0));
        var (from, to) = (Object.Position + overSteps, place + overSteps);
        if (from != to && physics.Raycast(from, to - from, out _, Vector3.Distance(from, to), Layers.Terrain.Mask))
            return false;
        physics.SweepSphere(from, to, _character.Walker.Radius, _between, ~Layers.Terrain.Mask);
        return !_between.Exists(static body => body.Owner?.Find<TavroCharacter>() == null);
    }

    /// <summary>Walks from corner to corner. A walk that goes on is stopped first, and hears of it.</summary>
    /// <param name="within">So near to its goal is near enough.</param>
    /// <param name="goal">Left out, the last corner.</param>
    public void MoveAlong(IReadOnlyList<Vector3> corners, Action<TavroWalkEnd> ended, float within = ArrivalDistance,
        float timeLimit = float.PositiveInfinity, Vector3? goal = null)
    {
        EndWalk(TavroWalkEnd.Stopped);
        bool isRooted = !_character.Walker.CanMove || _character.unitSOData is { isImmobilize: true };
        if (corners.Count == 0 || isRooted || _character.curState == TGC.UnitState.Death)
        {
            ended(TavroWalkEnd.Refused);
            return;
        }
        _corners.Clear();
        _corners.AddRange(corners);
        IsAutoMoving = true;
        _isPlanned = false;
        _walkEnded = ended;
        _corner = 0;
        _goal = goal ?? corners[^1];
        _near = within;
        _timeLeft = timeLimit;
        _lastDistance = float.MaxValue;
        _stuckFor = 0;
    }

    /// <summary>Ends the walk for this reason. Whoever sent it on its way hears of it.</summary>
    internal void EndWalk(TavroWalkEnd reason)
    {
        if (!IsAutoMoving)
            return;
        var ended = _walkEnded;
        IsAutoMoving = false;
        _walkEnded = null;
        _character.Way = default;
        ended?.Invoke(reason);
    }

    /// <summary>Leads it towards the present corner.</summary>
    internal void FollowCorners()
    {
        bool isLast = _corner == _corners.Count - 1;
        var way = (_corners[_corner] - Object.Position) with { Y = 0 };
        float distance = way.Length();
        _timeLeft -= Clock.Delta;
        if (_character.FlatDistance(_goal) <= _near)
        {
            EndWalk(TavroWalkEnd.Arrived);
            return;
        }
        if (distance <= (isLast ? ArrivalDistance : CornerDistance))
        {
            if (isLast)
                EndWalk(TavroWalkEnd.Blocked);
            else
            {
                _corner++;
                _lastDistance = float.MaxValue;
                _stuckFor = 0;
            }
            return;
        }
        _stuckFor = distance < _lastDistance - 0.01f ? 0 : _stuckFor + Clock.Delta;
        _lastDistance = MathF.Min(_lastDistance, distance);
        if (_stuckFor >= GivesUpAfter)
            EndWalk(TavroWalkEnd.Blocked);
        else if (_timeLeft <= 0)
            EndWalk(TavroWalkEnd.TimedOut);
        else
            _character.Way = GoRound(PassBy(way / (isLast ? MathF.Max(distance, 1) : distance)), distance);
    }

    /// <summary>People who find their own way go round whoever stands in it, unless he is where they are going.</summary>
    private Vector3 GoRound(Vector3 way, float distance)
    {
        if (!_isPlanned || _character.unitSOData is not { isNPC: true } || distance < Berth)
            return way;
        var ahead = Vector3.Normalize(way);
        var from = _character.Center;
        GameLoop.Current.Physics.SweepSphere(from, from + ahead * MathF.Min(distance - Berth, LooksAhead), Berth, _between, ~Layers.Terrain.Mask);
        foreach (var body in _between)
        {
            if (body.Owner == Object || body.Owner?.Find<TavroCharacter>() is not { } other)
                continue;
            var apart = (other.Object.Position - Object.Position) with { Y = 0 };
            float aside = apart.X * ahead.Z - apart.Z * ahead.X;
            if (Vector3.Dot(apart, ahead) <= 0 || MathF.Abs(aside) >= Berth)
                continue;
            // The less he is in the way, the smaller the turn.
            float turn = MathF.CopySign(SideStep * (1 - MathF.Abs(aside) / Berth), -aside);
            return Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180));
        }
        return way;
    }

    /// <summary>Whoever has planned his way, or flies, and is held up by the end of a fence passes it on one side, or else on the other.</summary>
    private Vector3 PassBy(Vector3 way)
    {
        if (_corners.Count == 1 && !_character.isFlying || _stuckFor < PushesFor)
            return way;
        float aside = (int)(_stuckFor / PushesFor) % 4 < 2 ? SideStep : -SideStep;
        return Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, aside * MathF.PI / 180));
    }
}
