namespace Tavro.Game;

/// <summary>What a bow, a staff or a skill shoots: in volleys, each of several sorts of shots.</summary>
public sealed record TavroProjectileLauncherData(params TavroProjectileLauncherData.ProjectileData[] projectiles)
{
    public enum SpawnType { Sequence, Random }

    /// <summary>Whether a volley has every sort, or one by chance.</summary>
    public SpawnType spawnType { get; init; }

    /// <summary>Volleys, and the seconds between them.</summary>
    public int count { get; init; } = 1;
    public float interval { get; init; }

    /// <summary>One sort of shots: where they begin, and what they are aimed at.</summary>
    public sealed record ProjectileData(TavroProjectileData projectile)
    {
        /// <summary>From the weapon or the hand, not from the middle of the body.</summary>
        public bool isFromHand { get; init; }

        /// <summary>Shots of a volley, and the seconds between them.</summary>
        public int count { get; init; } = 1;
        public float interval { get; init; }

        /// <summary>Seconds of warning before the first.</summary>
        public float delay { get; init; }

        /// <summary>Where their target stands.</summary>
        public bool startsAtTarget { get; init; }

        /// <summary>They fly the way they begin, whatever stands there.</summary>
        public bool isUnaimed { get; init; }

        /// <summary>Along the ground.</summary>
        public bool snapToGround { get; init; }

        /// <summary>
        /// Where on a ring around the middle they begin: so far out, and so many degrees to the right of the way ahead; and how much is added with each
        /// volley.
        /// </summary>
        public float startPositionDistance { get; init; }
        public float positionDistancePerLaunch { get; init; }
        public float startAngle { get; init; }
        public float anglePerLaunch { get; init; }

        /// <summary>The degrees count from the way to whom it is meant for, and it flies on that way.</summary>
        public bool isAngleFromAim { get; init; }

        /// <summary>The danger is marked on the ground before: where they begin, or where they go.</summary>
        public bool showDynamicIndicator { get; init; }
        public bool isMarkedAtTarget { get; init; }
        public TGC.AOEType AOEType { get; init; }
        public float radius { get; init; } = 1;

        /// <summary>Degrees of a cone to each side, or metres across a line.</summary>
        public float breadth { get; init; } = 1;

        internal bool HasRing => startPositionDistance != 0 || positionDistancePerLaunch != 0 || startAngle != 0 || anglePerLaunch != 0;
    }
}
