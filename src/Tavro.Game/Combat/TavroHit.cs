using System.Numerics;

namespace Tavro.Game;

/// <summary>What strikes a unit. Without a type it is true damage, which no defence stops.</summary>
public readonly record struct TavroHit(float Damage, TGC.DamageType Type = TGC.DamageType.PhysicalTrueDamage)
{
    /// <summary>Null for traps, poison and bad food.</summary>
    public TavroCharacter? Attacker { get; init; }

    /// <summary>Where it comes from, and pushes away from; null for what comes from within.</summary>
    public Vector3? From { get => field ?? Attacker?.Object.Position; init; }

    public TGC.ElementalType Element { get; init; }
    public float KnockbackPower { get; init; }
    public bool IsCritical { get; init; }

    /// <summary>How long the blow stops both.</summary>
    public TGC.HitStunDelay HitStun { get; init; }

    /// <summary>Only a critical blow stops them for long; otherwise each does that stops anybody at all.</summary>
    public bool HitStunOnCriticalOnly { get; init; } = true;

    /// <summary>How heavy it is felt to be, all in all.</summary>
    public TGC.HitStunDelay Weight => IsCritical || HitStun != TGC.HitStunDelay.None && !HitStunOnCriticalOnly ? TGC.HitStunDelay.Long : HitStun;

    public bool Flinches { get; init; } = true;

    /// <summary>A scene deals it, in which nothing else hurts players.</summary>
    public bool IsStaged { get; init; }

    /// <summary>How often it has been thrown back already, by those who hurt whoever hits them.</summary>
    public int Bounces { get; init; }

    /// <summary>What it may bring, with a chance in percent.</summary>
    public (SOStatusEffectData? Data, int Percentage) StatusEffect { get; init; }
}
