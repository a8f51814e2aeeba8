using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>How a unit shoots: with a bow, with a staff, or out of itself.</summary>
public partial class TavroCharacter
{
    private TavroProjectileLauncher[]? _launchers;

    /// <summary>Which of its own launchers it shoots with now.</summary>
    protected virtual int LauncherIndex => 0;

    /// <summary>What it shoots with now.</summary>
    protected TavroProjectileLauncher? Launcher => unitSOData is { needWeaponToAttack: false, launcherSet: { Length: > 0 } own }
        ? (_launchers ??= [.. own.Select(static data => new TavroProjectileLauncher(data))])[LauncherIndex]
        : equipment.currentWeaponObject_Right?.projectileLauncher;

    /// <summary>Where its shots begin.</summary>
    internal Vector3 ShotsBegin => equipment.currentWeaponObject_Right?.spawnPoint ?? modelRefs.rightHandTransform.Translation;

    /// <summary>The clip has come to the moment of the shot. False: there is nothing to shoot with.</summary>
    public virtual bool Shoot()
    {
        isRegisteringNextAttack = true;
        if (Launcher is not { } launcher)
            return false;
        launcher.LaunchProjectiles(AimShot());
        return true;
    }

    /// <summary>At whom it means, or straight ahead.</summary>
    protected virtual TavroFiring AimShot()
    {
        var weapon = unitSOData is { needWeaponToAttack: false } ? null : equipment.currentUsedWeaponItemData;
        return new(Object, Hit) { Target = targeting.GetCurrentTargetAttack() };

        bool Hit(TavroProjectile shot, SceneObject target) =>
            ProjectileHitCallback(weapon, target, shot.Data.knockbackPower, shot.Data.statusEffectData, shot.Data.statusEffectPercentage);
    }
}
