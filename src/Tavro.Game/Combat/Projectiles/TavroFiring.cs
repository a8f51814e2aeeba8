using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What all shots of one firing have in common.</summary>
/// <param name="Shooter">A unit, or a trap.</param>
/// <param name="OnHitTarget">Decides what a shot does to whom it meets. False: it flies on as if nobody had been there.</param>
public sealed record TavroFiring(SceneObject Shooter, Func<TavroProjectile, SceneObject, bool> OnHitTarget)
{
    private readonly int _use = Shooter.Use;

    public TavroCharacter? Owner { get; } = Shooter.Find<TavroCharacter>();
    public SceneObject? Target { get => field.Live(); init; }

    /// <summary>Without a target they fly here; without either, straight ahead.</summary>
    public Vector3? Place { get; init; }

    /// <summary>Whoever shoots is still the same, and in the world.</summary>
    public bool IsShooterThere => Shooter.IsLive() && Shooter.IsActive && Shooter.Use == _use && !TavroGameData.IsIslandGeneratingAndTransitioning();

    /// <summary>The middle of a unit, or a little over a thing.</summary>
    public Vector3? Aim => Target is { } target ? MiddleOf(target) : Place;

    internal static Vector3 MiddleOf(SceneObject item) => item.Find<TavroCharacter>() is { } unit ? unit.Center : item.Position + Vector3.UnitY;
}
