using System.Numerics;
using Tavro.Engine;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Walking, turning, rolling, and being put somewhere.</summary>
public partial class TavroCharacter
{
    private const float TurnPerStep = 18, Quickness = 14, DodgeTime = 0.42f, ArrivalDistance = 0.15f, GivesUpAfter = 2, WadingReach = 0.45f, WadingDepth = -0.22f;

    private Vector3 _way, _velocity, _dodgeWay;
    private Vector3? _goal;
    private Action? _arrived;
    private float _dodgeLeft, _near, _lastDistance, _stuckFor, _dodgeCooldown;

    public float currentMovementSpeed => combatData.GetAttributeValue(TGC.UnitAttributes.MovementSpeed);

    /// <summary>Walks this way during this step; a vector shorter than 1 is a slow walk.</summary>
    public void Move(Vector3 way)
    {
        (_way, _goal) = (way, null);
        if (way != default && curState == Idle)
            ChangeState(Run);
    }

    /// <summary>Nobody leads it any more.</summary>
    public void StopSendingMovementData()
    {
        if (_goal == null)
            _way = default;
    }

    /// <summary>Goes there by itself; whoever makes no headway for two seconds counts as arrived.</summary>
    public void MoveTo(Vector3 goal, Action? arrived = null, float within = ArrivalDistance) =>
        (_goal, _arrived, _near, _lastDistance, _stuckFor) = (goal, arrived, within, float.MaxValue, 0);

    public void Face(Vector3 place) => Object.TurnTowards(place - Object.Position);

    /// <summary>Rolls out of the way, at the price of some breath.</summary>
    public void DodgeTowards(Vector3 way)
    {
        if (!IsCanDoAction || _dodgeCooldown > 0)
            return;
        if (combatData.currentStamina < unitSOData!.dodgeStamina && !TavroGameData.unlimitedStamina)
        {
            player?.RequestNotification(TavroGameplayResources.notif_exclamationYellowSprite, GameLoop.Current.Terms.Translate("Notification/InsufficientStamina"));
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            return;
        }
        if (!TavroGameData.unlimitedStamina)
            DecreaseStamina(unitSOData.dodgeStamina);
        _dodgeWay = way == default ? Object.Forward : Vector3.Normalize(way);
        (_dodgeLeft, _dodgeCooldown) = (DodgeTime, DodgeTime + unitSOData.dodgeCooldown);
        Object.TurnTowards(_dodgeWay);
        ChangeState(Dodge);
        GameLoop.Current.Sound.Play(TavroAudioResources.cue_default_dodge, Object);
    }

    /// <summary>Stands there at once.</summary>
    public void Teleport(Vector3 place, bool showEffect = false)
    {
        Halt();
        Object.Position = GameLoop.Current.Physics.SnapToGround(place + Vector3.UnitY);
        (_velocity, _idleTime) = (default, 0);
        if (showEffect)
            TavroVFX.Play("appear", Object.Position, TavroAudioResources.spawnPlayerCue);
    }

    private void Halt() => (_way, _goal, _arrived) = (default, null, null);

    private void UpdateMovement()
    {
        _dodgeCooldown -= Clock.Delta;
        if (!Walker.CanMove || Clock.Delta == 0)
            return;
        if (curState == Dodge)
        {
            _dodgeLeft -= Clock.Delta;
            _velocity = _dodgeWay * currentMovementSpeed * SOGameConfig.core.DODGE_SPEED_MULTIPLIER * MathF.Min(1, _dodgeLeft / DodgeTime + 0.45f);
            Walker.SimpleMove(KeepAshore(_velocity));
            return;
        }
        if (_goal is { } goal)
            Approach(goal);

        var way = IsCanMove || _goal != null ? _way : default;
        if (way.LengthSquared() > 1)
            way = Vector3.Normalize(way);
        // A few steps to full speed, and a soft halt: feet do not slide, and nothing jerks.
        _velocity = Vector3.Lerp(_velocity, way * currentMovementSpeed * (IsCarrying ? 0.75f : 1), 1 - MathF.Exp(-Quickness * Clock.Delta));
        bool isMoving = way != default;
        if (isMoving)
            Object.TurnTowards(way, TurnPerStep);
        _velocity = KeepAshore(_velocity);
        Walker.SimpleMove(_velocity.LengthSquared() < 0.0004f ? default : _velocity);

        if (IsCarrying)
            animator.Set("IsRunning", isMoving);
        else if (isMoving && curState == Idle)
            ChangeState(Run);
        else if (!isMoving && curState == Run)
            ChangeState(Idle);
    }

    /// <summary>Nobody walks into the sea; along its edge he glides.</summary>
    private Vector3 KeepAshore(Vector3 velocity)
    {
        if (velocity == default || !IsSea(velocity))
            return velocity;
        Vector3 east = new(velocity.X, 0, 0), south = new(0, 0, velocity.Z);
        return !IsSea(east) ? east : !IsSea(south) ? south : default;
    }

    private bool IsSea(Vector3 velocity) => velocity != default
        && GameLoop.Current.Physics.Ground(Object.Position + Vector3.Normalize(velocity) * WadingReach + Vector3.UnitY, out var hit) && hit.Point.Y < WadingDepth;

    private void Approach(Vector3 goal)
    {
        var way = (goal - Object.Position) with { Y = 0 };
        float distance = way.Length();
        _stuckFor = distance < _lastDistance - 0.01f ? 0 : _stuckFor + Clock.Delta;
        _lastDistance = MathF.Min(_lastDistance, distance);
        if (distance > _near && _stuckFor < GivesUpAfter)
        {
            _way = way / MathF.Max(distance, 1);
            return;
        }
        var arrived = _arrived;
        Halt();
        arrived?.Invoke();
    }
}
