using System.Numerics;
using Tavro.Engine;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Walking, turning, being pushed, and being put somewhere.</summary>
public partial class TavroCharacter
{
    internal const float WaterLevel = 0;

    private const float RunsFrom = 2, Quickness = 14, Braking = 30, StandsBelow = 0.25f, Burden = 0.75f,
        LookTime = 1, LookTurn = 12, ImpactRecovery = 15, ImpactFactor = 15, LeastImpact = 0.2f;

    private readonly Routine _looking = new(), _pulling = new();
    private Vector3 _velocity, _impactForce, _foothold;

    /// <summary>Where it goes in this step, led or by itself; shorter than 1 is a slow walk.</summary>
    internal Vector3 Way { get; set; }

    /// <summary>Walks this way during this step; a vector shorter than 1 is a slow walk.</summary>
    public void StartMoving(Vector3 moveVector)
    {
        walk.EndWalk(TavroWalkEnd.Stopped);
        Way = moveVector;
        if (moveVector != default && curState == Idle && IsCanMove())
            ChangeState(Run);
    }

    /// <summary>Lets it stand still: nobody leads it any more.</summary>
    public void StopSendingMovementData()
    {
        if (!walk.IsAutoMoving)
            Way = default;
    }

    /// <summary>Stands there at once.</summary>
    public void Teleport(Vector3 newPosition, bool preEffect = false, bool postEffect = false)
    {
        if (preEffect)
            TavroVFXResources.Play(TavroVFXResources.GetSpawnVFX(this), Object.Position);
        StopMoving();
        _looking.Stop();
        Object.Position = GameLoop.Current.Physics.SnapToGround(newPosition + Vector3.UnitY);
        _foothold = Object.Position;
        _velocity = default;
        _impactForce = default;
        if (postEffect)
            TavroVFXResources.Play(TavroVFXResources.GetSpawnVFX(this), Object.Position, TavroAudioResources.spawnPlayerCue);
    }

    // ---- turning

    /// <summary>Turns to a place, for a second at most; at half the pace, for two.</summary>
    public void LookToTarget(Vector3 targetPosition, float pace = 1) => _looking.Start(IELookToTarget(targetPosition, pace), this);

    /// <summary>Turns to a side of the picture, of the island, or its own.</summary>
    public void ChangeDirection(TGC.UnitDirection direction, bool relativeToCamera = true, bool relativeToForwardDirection = false, float pace = 1)
    {
        Vector3 way = direction switch
        {
            TGC.UnitDirection.Down => Vector3.UnitZ, TGC.UnitDirection.Left => -Vector3.UnitX, TGC.UnitDirection.Right => Vector3.UnitX, _ => -Vector3.UnitZ,
        };
        if (relativeToForwardDirection)
            way = Object.Right * way.X - Object.Forward * way.Z;
        else if (relativeToCamera)
            way = GameLoop.Current.Cameras.AlongPicture(way);
        LookToTarget(Object.Position + way, pace);
    }

    private IEnumerator<Wait> IELookToTarget(Vector3 place, float pace)
    {
        for (float passed = 0; passed < LookTime && Way == default && !Object.TurnTowards(place - Object.Position, LookTurn * pace);
            passed += Clock.Delta * pace)
            yield return Wait.Frame;
    }

    // ---- being pushed

    /// <summary>Much larger than whoever fights it.</summary>
    protected internal virtual bool IsGreat => isBossEnemy;

    /// <summary>Blows push it away, and it can be pulled.</summary>
    private bool GivesWay => unitSOData is { canGetKnockback: true } && !IsGreat;

    /// <summary>Pushes it away from a point.</summary>
    public void KnockBack(float knockbackPower, Vector3 center)
    {
        var away = (Object.Position - center) with { Y = 0 };
        if (away != default)
            SetImpact(Vector3.Normalize(away) * knockbackPower);
    }

    /// <summary>A push that fades by itself: a blow, a lunge.</summary>
    public void SetImpact(Vector3 impact)
    {
        if (GivesWay)
            _impactForce = impact * ImpactFactor;
    }

    /// <summary>Pulls it to a place in that time.</summary>
    public void ApplyConstantForce(Vector3 to, float duration)
    {
        if (GivesWay)
            _pulling.Start(IEConstantForce((to - Object.Position) with { Y = 0 } / duration, duration), this);
    }

    /// <summary>Throws itself there, whatever it weighs.</summary>
    internal void Leap(Vector3 to, float seconds) => _pulling.Start(IEConstantForce((to - Object.Position) with { Y = 0 } / seconds, seconds), this);

    private IEnumerator<Wait> IEConstantForce(Vector3 velocity, float duration)
    {
        for (float passed = 0; passed < duration; passed += Clock.Delta)
        {
            Walker.Move(KeepAshore(velocity) * Clock.Delta);
            yield return Wait.Frame;
        }
    }

    // ---- each step

    protected internal float FlatDistance(Vector3 place) => TavroMath.FlatDistance(place, Object.Position);

    protected void StopMoving()
    {
        Way = default;
        walk.EndWalk(TavroWalkEnd.Stopped);
    }

    private void UpdateMovement()
    {
        if (!Walker.CanMove || Clock.Delta == 0)
            return;
        if (walk.IsAutoMoving)
            walk.FollowCorners();
        var way = IsCanMove() ? Way : default;
        if (way.LengthSquared() > 1)
            way = Vector3.Normalize(way);
        if (!walk.IsAutoMoving)
            way = Walker.RoundCorner(way);
        // A few steps to full speed, and fewer to a halt: its feet go on until it stands.
        float burden = carrying.isCarryingItem ? Burden : 1;
        float top = IsWalkingSkill ? skills.currentUsedSkillLevelSOData!.characterMovementSpeed : combatData.currentMovementSpeed * burden;
        float pull = way == default ? Braking : Quickness;
        _velocity = curState == Dodge ? dodge.RollVelocity() : Vector3.Lerp(_velocity, way * top, 1 - MathF.Exp(-pull * Clock.Delta));
        bool isWalking = way != default || _velocity.Length() > top * StandsBelow;
        if (way != default && (!IsWalkingSkill || skills.currentUsedSkillLevelSOData!.enableCharacterRotation))
            Object.TurnTowards(way, categorySOData?.rotationSpeed ?? 180);
        TakeStep();
        ShowPace(way, top, isWalking);
    }

    /// <summary>Goes as far as its own speed and whatever pushes it bring it in this step.</summary>
    private void TakeStep()
    {
        bool stands = _velocity.LengthSquared() < 0.0004f;
        if (!stands)
            _velocity = KeepAshore(_velocity);
        var step = stands ? default : _velocity;
        Walker.SimpleMove(_impactForce == default ? step : KeepAshore(step + _impactForce));
        if (!isFlying && TavroFooting.HoldAtRim(Object.Position, ref _foothold) is var held && held != Object.Position)
            Object.Position = held;
        if (isFlying && Object.Position.Y < WaterLevel)
            Object.Position = Object.Position with { Y = WaterLevel };
        _impactForce = _impactForce.Length() < LeastImpact ? default : _impactForce * (1 - MathF.Min(1, ImpactRecovery * Clock.Delta));
    }

    /// <summary>Whether it gets no farther than that, whichever way it walks: it tries them all, and stands here again.</summary>
    protected bool IsCaught(float room)
    {
        const int ways = 8, steps = 20;
        const float speed = 4.8f;      // however slow or fast it is now: longer steps lead out of folds that hold whoever walks
        var (here, foothold) = (Object.Position, _foothold);
        bool isCaught = true;
        _impactForce = default;
        for (int i = 0; i < ways * steps && isCaught; i++)
        {
            if (i % steps == 0)
                (Object.Position, _foothold) = (here, foothold);
            var (x, z) = MathF.SinCos(i / steps * MathF.Tau / ways);
            _velocity = new Vector3(x, 0, z) * speed;
            TakeStep();
            isCaught = FlatDistance(here) < room;
        }
        (Object.Position, _foothold) = (here, foothold);
        _velocity = default;
        return isCaught;
    }

    /// <summary>Its legs do what it does.</summary>
    /// <param name="isWalking">It is led somewhere, or has not come to a halt yet.</param>
    private void ShowPace(Vector3 way, float top, bool isWalking)
    {
        if (carrying.isCarryingItem)
            animator.Set(UnitFlag.IsRunning, isWalking);
        else if (way != default && curState == Run)
            TakePace(way.Length() * top);
        else if (way != default && curState == Idle)
            ChangeState(Run);
        else if (!isWalking && curState == Run)
            ChangeState(Idle);
    }

    /// <summary>Those who fly may go anywhere.</summary>
    private Vector3 KeepAshore(Vector3 velocity) => isFlying ? velocity : TavroFooting.KeepAshore(Object.Position, velocity);

    /// <summary>Who is slow does not run on the spot.</summary>
    private void TakePace(float speed)
    {
        animator.Set(UnitFlag.IsWalking, speed < RunsFrom);
        animator.Set(UnitFlag.IsRunning, speed >= RunsFrom);
    }
}
