using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using static Tavro.Game.TavroProjectileData.Flight;

namespace Tavro.Game;

/// <summary>A shot on its way. It tells whoever sent it whom it meets, and goes back to the pool when it has hit or its time is over.</summary>
public sealed class TavroProjectile : TavroBehaviour
{
    private const float ClosedFor = 0.2f, Shortest = 0.001f, RingRadius = 1.5f, RingStep = 36, ExplosionLasts = 0.2f;

    /// <summary>
    /// Where even the lowest strays are met, how quickly a shot comes down to it, and how far the ground may be from the one it follows: at a cliff it flies
    /// straight on.
    /// </summary>
    private const float OverGround = 0.45f, ComesDown = 9, Cliff = 1.6f;

    private static readonly Template _template = new("shot", static () => new SceneObject("shot") { Components = { new TavroProjectile() } });

    private readonly Routine _burning = new();
    private readonly List<SceneObject> _targets = [];
    private readonly List<Collider> _met = [];
    private TavroFiring _firing = null!;
    private TavroProjectileLauncher? _launcher;
    private SceneObject? _look;
    private Vector3 _way, _from, _bend, _to, _before, _end;
    private float _age, _sinceReset, _openUntil, _ground;
    private int _lookUse;
    private bool _skims;

    public TavroProjectileData Data { get; private set; } = null!;

    /// <summary>The part of the whole damage that it does now: what burns on does less.</summary>
    public float Share { get; private set; }

    /// <param name="from">Where it begins.</param>
    /// <param name="to">What it is aimed at; null for what flies the way it leaves.</param>
    /// <param name="number">Which of a volley it is.</param>
    internal static void Launch(
        TavroProjectileData data, TavroFiring firing, TavroProjectileLauncher? launcher, Vector3 from, Vector3? to, Vector3 way, int number)
    {
        from += data.spawnPositionOffset;
        Pools.Game.Spawn(_template, from).Get<TavroProjectile>().Begin(data, firing, launcher, to, way, number);
    }

    private void Begin(TavroProjectileData data, TavroFiring firing, TavroProjectileLauncher? launcher, Vector3? to, Vector3 way, int number)
    {
        Data = data;
        _firing = firing;
        _launcher = launcher;
        _age = 0;
        _sinceReset = 0;
        _openUntil = float.PositiveInfinity;
        Share = 1;
        _targets.Clear();
        _from = Object.Position;
        _before = _from;
        var line = to is { } aim ? aim + data.targetDirectionOffset - _from : default;
        _way = line.Length() > Shortest ? Vector3.Normalize(line) : way;
        if (data.flight == Backward)
            _way = -_way;
        _to = to ?? _from + _way * data.travelSpeed * data.lifeTime;
        _skims = to == null && data.flight == Forward;
        _ground = _skims ? FindGround(_from) ?? _from.Y : 0;
        if (data.flight is Throw or SoulStrike)
            Bend(number);
        ShowLook();
        TavroVFXResources.Show(data.launchVFX, Object.Position + firing.Shooter.Forward * (data.launchVFX?.forwardOffset ?? 0));
        if (data.postDpsCount > 0)
            _burning.Start(IEBurn(), this);
        SetOff(data.projectileAfterMath);
    }

    /// <summary>Begins where this one is; its launcher is busy until that is over too.</summary>
    private void SetOff(TavroProjectileData? other)
    {
        if (other == null)
            return;
        _launcher?.Follows();
        Launch(other, _firing, _launcher, Object.Position, null, _way, number: 0);
    }

    /// <summary>How long it flies at most.</summary>
    private float LifeTime => Data.flight is Throw or SoulStrike ? Data.launchToTargetTime : Data.lifeTime;

    /// <summary>A throw is highest over its way; a strike swings out to the side on which it began.</summary>
    private void Bend(int number)
    {
        if (Data.flight == Throw)
        {
            _to = GameLoop.Current.Physics.SnapToGround(_to);
            _bend = Vector3.Lerp(_from, _to, Data.curveBendPercentage) + new Vector3(0, Data.bendThreshold, 0);
            if (Data.projectileExplosion is { } blast)
                TavroSkillDynamicIndicator.Show(_firing.Shooter, TGC.AOEType.Default, blast.radius, 0, _to, 0, Data.launchToTargetTime);
            return;
        }
        var (sin, cos) = MathF.SinCos(number * RingStep * MathF.PI / 180);
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, _way == Vector3.UnitY ? Vector3.UnitX : _way));
        var aside = side * cos + Vector3.Cross(_way, side) * sin;
        _bend = Vector3.Lerp(_from, _to, Data.curveBendPercentage) + aside * Data.bendThreshold;
        _from += aside * RingRadius;
    }

    private void ShowLook()
    {
        _look = Data.look.Length == 0 ? null : TavroVFXResources.Play(Data.look, Object.Position, Yaw);
        _lookUse = _look?.Use ?? 0;
    }

    /// <summary>One that ends by itself may be somebody else's by now.</summary>
    private SceneObject? Look => _look.IsLive() && _look.Use == _lookUse ? _look : null;

    private float Yaw => SceneObject.YawOf(_way);

    // ---- on its way

    protected override void OnUpdate()
    {
        _age += Clock.Delta;
        if (!_firing.IsShooterThere)
        {
            Demolish(isOver: false);
            return;
        }
        _before = Object.Position;
        Object.Position = Move();
        if (Look is { } look)
            (look.Position, look.Yaw) = (Object.Position, Yaw);
        _end = Data.flight == Laser ? Shine() : Object.Position;
        if (Data.resetTargetInterval > 0)
            ResetTargets();
        bool hasEnded = Data.endsOnGround ? HasLanded() : !IsClosed && MeetsItsEnd();
        if (hasEnded || _age >= LifeTime)
            Demolish(isOver: true);
    }

    private bool HasLanded() => GameLoop.Current.Physics.Ground(Object.Position, out var ground) && Object.Position.Y <= ground.Point.Y;

    private Vector3 Move() => Data.flight switch
    {
        Forward or Backward => FlyOn(),
        FollowTarget or Homing => Seek(),
        Throw or SoulStrike => FollowBend(),
        OnTarget or Laser => Data.isShooterHimself ? _firing.Shooter.Position + _way * Data.radius : Object.Position,
    };

    /// <summary>
    /// What is aimed at nobody goes along the ground: most strays are lower than a hand, the land rises and falls, and a stray's shot is marked on it.
    /// </summary>
    private Vector3 FlyOn()
    {
        var place = Object.Position + _way * Data.travelSpeed * Clock.Delta;
        if (!_skims || FindGround(place) is not { } ground || MathF.Abs(ground - _ground) >= Cliff)
            return place;
        float part = 1 - MathF.Exp(-ComesDown * Clock.Delta);
        _ground = float.Lerp(_ground, ground, part);
        return place with { Y = float.Lerp(place.Y, ground + OverGround, part) };
    }

    /// <summary>Water bears a shot as land does.</summary>
    private static float? FindGround(Vector3 place) =>
        GameLoop.Current.Physics.Ground(place, out var ground) ? MathF.Max(ground.Point.Y, TavroCharacter.WaterLevel) : null;

    private Vector3 Seek()
    {
        if (_age >= Data.waitBeforeFollowDelay && _firing.Target is { } target)
            TurnTo(Data.flight == Homing ? TavroFiring.MiddleOf(target) : target.Position with { Y = Object.Position.Y });
        return FlyOn();
    }

    private Vector3 FollowBend()
    {
        if (Data.flight == SoulStrike && _firing.Target is { } target)
            _to = TavroFiring.MiddleOf(target);
        float part = MathF.Min(1, _age / Data.launchToTargetTime);
        var place = TavroMath.Bow(_from, _bend, _to, part);
        if (place != Object.Position)
            _way = Vector3.Normalize(place - Object.Position);
        return place;
    }

    /// <summary>A beam goes as far as nothing solid is in its way. This is its end.</summary>
    private Vector3 Shine()
    {
        bool isCut = GameLoop.Current.Physics.Raycast(Object.Position, _way, out var wall, Data.maxLength, Data.layerMask);
        var end = isCut ? wall.Point : Object.Position + _way * Data.maxLength;
        Look?.Find<LaserBeam>()?.Lay(end, isCut ? (end + wall.Normal * Data.HitOffset, Data.useLaserRotation ? _way : wall.Normal) : null);
        return end;
    }

    /// <summary>Never on the spot: whoever steps aside at the last moment is passed.</summary>
    private void TurnTo(Vector3 place)
    {
        if (place == Object.Position)
            return;
        var wanted = Vector3.Normalize(place - Object.Position);
        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(_way, wanted), -1, 1)), by = Data.rotationSpeed * Clock.Delta * (Data.flight == Homing ? angle : 1);
        if (angle <= Shortest)
            return;
        var axis = Vector3.Cross(_way, wanted);
        axis = axis.Length() > Shortest ? Vector3.Normalize(axis) : Vector3.UnitY;      // it may lie exactly behind
        _way = Vector3.Normalize(Vector3.Transform(_way, Quaternion.CreateFromAxisAngle(axis, MathF.Min(by, angle))));
    }

    /// <summary>For a moment it hurts nobody, and then everybody anew.</summary>
    private void ResetTargets()
    {
        _sinceReset += Clock.Delta;
        if (_sinceReset < Data.resetTargetInterval)
            return;
        _sinceReset = 0;
        _targets.Clear();
        if (Data.shakeCameraOnResetTargetInterval)
            TavroMainController.core?.ShakeCamera();
    }

    /// <summary>It hurts nobody now: an explosion is over that is still seen, or it is about to begin anew with everybody.</summary>
    private bool IsClosed => _age > _openUntil
        || Data.resetTargetInterval > 0 && _sinceReset >= MathF.Max(Data.resetTargetInterval - ClosedFor, 0);

    // ---- whom it meets

    /// <summary>Everybody between the last place and this one, or along a beam. True when that was the end of it.</summary>
    private bool MeetsItsEnd()
    {
        GameLoop.Current.Physics.SweepSphere(_before, _end, Data.radius, _met, ~Layers.Terrain.Mask);
        PhysicsWorld.OnePerOwner(_met);
        foreach (var body in _met)
            if (body.Owner is { } other && Minds(other) && Hit(other))
                return true;
        return false;
    }

    private bool Minds(SceneObject other)
    {
        if (other == _firing.Shooter || _targets.Contains(other))
            return false;
        if (Data.flight == SoulStrike && _firing.Target is { } meant)
            return other == meant;
        if (other.Find<TavroCharacter>() is { } unit)
            return _firing.Owner is not { } owner || owner.IsFoe(other) && owner.IsInFightWith(unit);
        return other.Find<TavroInteractableObject>() != null;
    }

    private bool Hit(SceneObject other)
    {
        if (!Data.demolishAfterHitTarget)
            _targets.Add(other);
        if (Data.isExplosion && float.IsPositiveInfinity(_openUntil))
            _openUntil = _age + ExplosionLasts;
        if (!_firing.OnHitTarget(this, other))
            return false;
        if (Data is { useForwardDirectionKnockback: true, knockbackPower: > 0 })
            other.Find<TavroCharacter>()?.SetImpact((_way with { Y = 0 }) * Data.knockbackPower);
        return Data.demolishAfterHitTarget;
    }

    /// <summary>Those whom it has hit go on burning.</summary>
    private IEnumerator<Wait> IEBurn()
    {
        for (int i = 0; i < Data.postDpsCount; i++)
        {
            yield return Wait.Seconds(Data.postDpsInterval);
            Share = Data.dpsMultiplier;
            foreach (var target in _targets)
                if (target.IsLive() && target.Find<TavroCharacter>() != null)
                    _firing.OnHitTarget(this, target);
        }
    }

    /// <param name="isOver">It has come to its end by itself, and whatever comes of it comes.</param>
    private void Demolish(bool isOver)
    {
        if (isOver)
        {
            TavroVFXResources.Show(Data.demolishVFX, Object.Position);
            SetOff(Data.projectileExplosion);
        }
        _burning.Stop();
        if (Look is { } look && look.Find<TavroEffectAutoDestroy>() == null)
            TavroVFXResources.End(look);
        _look = null;
        _launcher?.HasEnded();
        Pools.Game.Despawn(Object);
    }
}
