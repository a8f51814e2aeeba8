namespace Tavro.Game;

/// <summary>What strikes a unit. Without a type it is true damage, which no defence stops.</summary>
public readonly record struct TavroHit(float Damage, TGC.DamageType Type = TGC.DamageType.PhysicalTrueDamage)
{
    /// <summary>Null for traps, poison and bad food.</summary>
    public TavroCharacter? Attacker { get; init; }
    public float KnockbackPower { get; init; }
    public bool IsCritical { get; init; }

    /// <summary>How long the blow stops both; a critical one does so for long.</summary>
    public TGC.HitStunDelay HitStun { get; init; }
    public bool Flinches { get; init; } = true;

    /// <summary>What it may bring, with a chance in percent.</summary>
    public (SOStatusEffectData? Data, int Percentage) StatusEffect { get; init; }
}
