namespace Tavro.Game;

/// <summary>Ground that hurts whoever stands on it, again and again for as long as it is on.</summary>
public abstract class TavroInteractableObjectHurting : TavroInteractableObjectTrigger
{
    /// <summary>What it takes is a part of their whole health, and not points of it.</summary>
    public bool damageBasedOnMaxHealth { get; init; } = true;
    public float damage { get; init; } = 0.05f;
    public float damageOnEnemy { get; init; } = 0.1f;

    /// <summary>Seconds from one time to the next.</summary>
    public float damageDelay { get; init; } = 0.5f;
    public float knockbackPower { get; init; } = 1.5f;

    protected float DamageTo(TavroCharacter character)
    {
        float amount = character.isEnemy ? damageOnEnemy : damage;
        return damageBasedOnMaxHealth ? amount * character.combatData.GetAttributeValue(TGC.UnitAttributes.Health) : amount;
    }

    protected void HurtEverybody()
    {
        foreach (var character in Inside)
            if (character.IsCanGetDamage())
                Hurt(character);
    }

    protected abstract void Hurt(TavroCharacter character);
}
