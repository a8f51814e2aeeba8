using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Shoots what its data says, volley after volley. Each weapon, each stray and each skill has one of its own.</summary>
public sealed class TavroProjectileLauncher(TavroProjectileLauncherData data)
{
    /// <summary>The sign is full this long before they come.</summary>
    private const float MarkedUntil = 0.5f;

    private const float OverGround = 0.15f;

    private readonly Routine _volleys = new();
    private readonly List<(TavroProjectileLauncherData.ProjectileData Entry, TavroSkillDynamicIndicator.Showing Sign)> _signs = [];
    private int _pending;

    /// <summary>Something that it has begun is not over: a volley is due, or a shot flies.</summary>
    public bool IsBusy => _volleys.IsRunning || _pending > 0;

    /// <summary>Seconds from its first shot to the end of its last.</summary>
    public float Lasts => (data.count - 1) * data.interval + data.projectiles.Max(static sort => sort.projectile.lifeTime);

    /// <summary>Shoots; volleys of an earlier firing that are still to come do not.</summary>
    public void LaunchProjectiles(TavroFiring firing)
    {
        RemoveAllSkillDynamicIndicator();
        _volleys.Start(IELaunchProjectile(firing), firing.Shooter);
    }

    /// <summary>Shows where the shots will come, and shoots nothing.</summary>
    public void Warn(TavroFiring firing, float seconds)
    {
        RemoveAllSkillDynamicIndicator();
        foreach (var entry in data.projectiles)
        {
            var (from, to, way) = Line(firing, entry, volley: 0);
            Mark(firing, entry, from, to, way, seconds);
        }
    }

    public void RemoveAllSkillDynamicIndicator()
    {
        foreach (var (_, sign) in _signs)
            sign.End();
        _signs.Clear();
    }

    /// <summary>Lets the signs go with whoever turns while he draws breath, or with whom he means.</summary>
    public void UpdateLauncherPosition(Vector3 position, Vector3 forward)
    {
        var ground = GameLoop.Current.Physics.SnapToGround(position);
        foreach (var (entry, sign) in _signs)
            sign.Move(ground, SceneObject.YawOf(forward) + entry.startAngle);
    }

    /// <summary>No more volleys. What flies already flies on.</summary>
    public void Stop() => _volleys.Stop();

    /// <summary>Counts one more shot on its way, which another one has set off: until it is over this launcher is busy.</summary>
    internal void Follows() => _pending++;
    internal void HasEnded() => _pending--;

    private IEnumerator<Wait> IELaunchProjectile(TavroFiring firing)
    {
        for (int volley = 0; volley < data.count && firing.IsShooterThere; volley++)
        {
            if (data.spawnType == TavroProjectileLauncherData.SpawnType.Random)
                Begin(GameLoop.Current.Random.Pick(data.projectiles), volley);
            else
                foreach (var entry in data.projectiles)
                    Begin(entry, volley);
            if (data.interval > 0 && volley + 1 < data.count)
                yield return Wait.Seconds(data.interval);
        }

        void Begin(TavroProjectileLauncherData.ProjectileData entry, int volley) => Routine.Run(IEProjectileSubLauncher(firing, entry, volley), firing.Shooter);
    }

    private IEnumerator<Wait> IEProjectileSubLauncher(TavroFiring firing, TavroProjectileLauncherData.ProjectileData entry, int volley)
    {
        _pending++;
        try
        {
            var (from, to, way) = Line(firing, entry, volley);
            if (entry.delay > 0)
            {
                if (entry.showDynamicIndicator && entry.delay > MarkedUntil)
                    Mark(firing, entry, from, to, way, entry.delay - MarkedUntil);
                yield return Wait.Seconds(entry.delay);
            }
            for (int shot = 0; shot < entry.count && firing.IsShooterThere; shot++)
            {
                if (shot > 0 && entry.interval > 0)
                    yield return Wait.Seconds(entry.interval);
                Follows();
                TavroProjectile.Launch(entry.projectile, firing, this, from, to, way, shot);
            }
        }
        finally
        {
            _pending--;
        }
    }

    /// <summary>Where a shot begins, what it is aimed at, and which way it leaves.</summary>
    private static (Vector3 From, Vector3? To, Vector3 Way) Line(TavroFiring firing, TavroProjectileLauncherData.ProjectileData entry, int volley)
    {
        var (shooter, way) = (firing.Shooter, firing.Shooter.Forward);
        var middle = TavroFiring.MiddleOf(shooter);
        var from = entry.isFromHand ? firing.Owner?.ShotsBegin ?? middle : middle;
        var to = entry.isUnaimed ? null : firing.Aim;
        if (entry.startsAtTarget && to is { } there)
            from = there;
        if (entry.isAngleFromAim && to is { } aim && (aim - from) with { Y = 0 } is var line && line != default)
            (way, to) = (Vector3.Normalize(line), null);
        if (entry.HasRing)
        {
            way = Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, (entry.startAngle + entry.anglePerLaunch * volley) * MathF.PI / 180));
            from += way * (entry.startPositionDistance + entry.positionDistancePerLaunch * volley);
        }
        if (!entry.snapToGround)
            return (from, to, way);
        from = GameLoop.Current.Physics.SnapToGround(from) + new Vector3(0, OverGround, 0);
        return (from, to is { } place ? place with { Y = from.Y } : null, way);
    }

    private void Mark(TavroFiring firing, TavroProjectileLauncherData.ProjectileData entry, Vector3 from, Vector3? to, Vector3 way, float seconds)
    {
        var place = entry.isMarkedAtTarget && to is { } aim ? aim : from;
        if (to is { } far && (far - from) with { Y = 0 } is var line && line != default)
            way = line;
        _signs.Add((entry, TavroSkillDynamicIndicator.Show(
            firing.Shooter, entry.AOEType, entry.radius, entry.breadth,
            GameLoop.Current.Physics.SnapToGround(place), SceneObject.YawOf(way), seconds)));
    }
}
