using Tavro.Engine;
using static Tavro.Game.TGC.SkillCriticalMode;

namespace Tavro.Game;

/// <summary>What sets a kind of skill apart. The way of all of them is that of <see cref="TavroSkill"/>; a new kind is a row here.</summary>
public sealed record TavroSkillKind
{
    /// <summary>For numbers of strikes: the last one, however many there are.</summary>
    public const int Last = -1;

    // ---- where, and with what

    /// <summary>Seconds from the deed to the first strike.</summary>
    public float Delay { get; init; }

    /// <summary>Its strikes and its look go with whoever uses it.</summary>
    public bool StaysWithOwner { get; init; }

    /// <summary>It strikes nobody itself: only what it shoots does.</summary>
    public bool OnlyShoots { get; init; }

    /// <summary>Two shots where others have one.</summary>
    public bool ShootsTwice { get; init; }

    /// <summary>Shoots with this strike, not at the beginning.</summary>
    public int ShootsAt { get; init; } = 1;

    /// <summary>Its user goes this part of the way to the place or the one that it is meant for, or to the end of its line, in this time.</summary>
    public (float Part, float Seconds) Leap { get; init; }

    /// <summary>Two of its user's kin come.</summary>
    public bool CallsFamily { get; init; }

    /// <summary>Seconds for which the ground shakes when it strikes.</summary>
    public float Shakes { get; init; }

    // ---- how hard

    public TGC.SkillCriticalMode Critical { get; init; }

    /// <summary>From this strike on all of them are critical.</summary>
    public int CriticalFrom { get; init; }

    /// <summary>One strike is unlike the others: it throws farther, and only it brings the state.</summary>
    public int Finisher { get; init; }

    /// <summary>Who is frozen already is not hurt.</summary>
    public bool SparesFrozen { get; init; }

    /// <summary>Percent of the damage that heal its user.</summary>
    public float LifeSteal { get; init; }

    // ---- where to

    /// <summary>How far it throws, and how far its finisher or else its last strike does.</summary>
    public float Push { get; init; }
    public float LastPush { get; init; }

    /// <summary>Away from its user, not from the middle of its area.</summary>
    public bool PushesFromOwner { get; init; }

    /// <summary>It throws as far as its user's blows do.</summary>
    public bool PushesLikeBlows { get; init; }

    /// <summary>Draws whom it hits this part of the way in: to the middle of its area, or to its user.</summary>
    public float Pull { get; init; }
    public float PullTime { get; init; } = 0.2f;
    public bool PullsToOwner { get; init; }

    /// <summary>What goes along with whoever is drawn in.</summary>
    [Names<Template>] public string pulledTargetVFX { get; init; } = "";

    /// <summary>It is meant for things as well, and draws in those that can be broken.</summary>
    public bool PullsThings { get; init; }

    /// <summary>The blow stops its user too.</summary>
    public bool StopsOwner { get; init; }

    public static readonly TavroSkillKind
        Plain = new(),
        ProjectileOnly = new() { OnlyShoots = true },
        ChargeArrow = ProjectileOnly, PhantomThrust = ProjectileOnly, EarthStrike = ProjectileOnly, EarthWheel = ProjectileOnly, Hurricane = ProjectileOnly,
        TripleStrafe = new() { OnlyShoots = true, ShootsTwice = true },
        UltimateShoot = TripleStrafe,
        Summon = new() { CallsFamily = true },

        ExecutionVFXOvertime = Plain,
        FrostCrush = new() { Finisher = Last, LastPush = 5, SparesFrozen = true },
        HowlingWind = new() { Finisher = Last, LastPush = 5, PushesFromOwner = true, CriticalFrom = Last, Pull = 0.2f },
        SearingCrown = new() { Finisher = Last, LastPush = 5, Critical = Never },

        ArrowShower = Plain, StormEye = Plain, HealingWind = Plain,
        HeavensDrive = new() { Shakes = 2 },
        FrostMisty = new() { SparesFrozen = true },
        BlackHole = new() { Pull = 0.2f, PullsThings = true },
        Knockback = new() { Push = 3 },
        MagnumSplitter = new() { LastPush = 3 },

        FrostNova = new() { Critical = Never, Pull = 0.7f, PullsToOwner = true },
        GrabbingWind = new() { Pull = 0.7f, PullTime = 0.5f, PullsToOwner = true, pulledTargetVFX = "pulled", LifeSteal = 20 },
        PullTowardOwner = GrabbingWind,

        ChargeAttack = new() { Leap = (0.8f, 0.5f), Push = 5 },
        SeismicEntry = new() { Leap = (1, 0.5f), StaysWithOwner = true, Shakes = 2 },

        ShieldDPS = new() { StaysWithOwner = true },
        EarthParry = ShieldDPS,
        TripleThrust = new() { StaysWithOwner = true, Push = 2, LastPush = 4, StopsOwner = true },
        UltimateSlash = new() { StaysWithOwner = true, PushesLikeBlows = true, ShootsAt = 6, StopsOwner = true },
        WhirlwindSwing = new() { StaysWithOwner = true, Critical = Never, CriticalFrom = 5, Finisher = 5, Push = 0.25f, LastPush = 5, StopsOwner = true };
}
