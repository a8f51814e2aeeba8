using Tavro.Engine;
using System.Numerics;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>Something that is shot, thrown or set off: how it goes, and whom it meets.</summary>
public sealed record TavroProjectileData
{
    /// <summary>How it goes.</summary>
    public enum Flight
    {
        /// <summary>Straight on, towards what it is aimed at.</summary>
        Forward,

        /// <summary>Straight away from it.</summary>
        Backward,

        /// <summary>It stays where it begins: walls and explosions.</summary>
        OnTarget,

        /// <summary>After a while it turns to its target, so many degrees a second.</summary>
        FollowTarget,

        /// <summary>The same, softly: each second it makes up for so much of the turn that is still to make.</summary>
        Homing,

        /// <summary>Over everything in between, to a place that is marked.</summary>
        Throw,

        /// <summary>Out of a ring around whoever sent it, in a wide bend into its target, and nobody else.</summary>
        SoulStrike,

        /// <summary>A beam, as long as nothing solid is in its way.</summary>
        Laser,
    }

    public Flight flight { get; init; }

    /// <summary>The name of its look; without one it is not seen.</summary>
    [Names<Template>] public string look { get; init; } = "";
    public float radius { get; init; } = 0.35f;
    public float travelSpeed { get; init; }

    /// <summary>Beams: how far they shine, and what ends them before; with 0 they go through everything.</summary>
    public float maxLength { get; init; } = 10;
    public uint layerMask { get; init; } = ~(Layers.Enemy.Mask | Layers.Player.Mask);

    /// <summary>What is seen where a beam ends on something: so far before it, and turned back from it or on along the beam.</summary>
    public float HitOffset { get; init; } = 0.1f;
    public bool useLaserRotation { get; init; }

    public float lifeTime { get; init; } = 2;
    public Vector3 spawnPositionOffset { get; init; }
    public Vector3 targetDirectionOffset { get; init; }

    /// <summary>It ends with the first one whom it hits; others go through, and hit everybody once.</summary>
    public bool demolishAfterHitTarget { get; init; } = true;

    /// <summary>So often those who are still in its way are hit again. Up to 0: never.</summary>
    public float resetTargetInterval { get; init; } = -1;
    public bool shakeCameraOnResetTargetInterval { get; init; }

    public float knockbackPower { get; init; }

    /// <summary>It takes them along instead of throwing them aside.</summary>
    public bool useForwardDirectionKnockback { get; init; }

    public SOStatusEffectData? statusEffectData { get; init; }
    public int statusEffectPercentage { get; init; }
    public TavroVFXData? launchVFX { get; init; }
    public TavroVFXData? demolishVFX { get; init; }

    /// <summary>Seekers: how fast they turn, and how long they fly straight before.</summary>
    public float rotationSpeed { get; init; } = 2;
    public float waitBeforeFollowDelay { get; init; } = 0.25f;

    /// <summary>Those that fly in a bend: how long, how high or wide, and where on their way it is strongest.</summary>
    public float launchToTargetTime { get; init; } = 1;
    public float bendThreshold { get; init; } = 5;
    public float curveBendPercentage { get; init; } = 0.5f;

    /// <summary>It hits nobody on its way, and ends on the ground.</summary>
    public bool endsOnGround { get; init; }

    /// <summary>Its shooter himself is what flies: it goes before him, and hits whoever he runs into.</summary>
    public bool isShooterHimself { get; init; }

    /// <summary>An explosion: once somebody is in it, it is over in a moment.</summary>
    public bool isExplosion { get; init; }

    /// <summary>What comes of it where it ends, and what comes with it where it begins: fire on the ground beside the blast.</summary>
    public TavroProjectileData? projectileExplosion { get; init; }
    public TavroProjectileData? projectileAfterMath { get; init; }

    /// <summary>What burns on: those whom it hit are hurt so often again, by this part of the damage.</summary>
    public int postDpsCount { get; init; }
    public float postDpsInterval { get; init; } = 0.5f;
    public float dpsMultiplier { get; init; } = 0.2f;
}
