using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>A cloud, a puddle, a fire: it hurts whoever comes into it. One that opens and closes hurts those who stay, again and again.</summary>
public sealed class TavroAreaEffect : TavroBehaviour, IContactListener
{
    private readonly Routine _blinking = new();

    public required Collider effectCollider { get; init; }
    public bool autoOnOffCollider { get; init; }
    public float onOffDelay { get; init; } = 0.2f;

    /// <summary>Whom it hurts, by the tags of their bodies.</summary>
    [NamesNothing] public string targetTags1 { get; init; } = "";
    [NamesNothing] public string targetTags2 { get; init; } = "";

    /// <summary>What it takes from whoever is in it. Without damage it brings no state either.</summary>
    public float damage { get; init; }
    public TGC.DamageType damageType { get; init; }
    public TGC.ElementalType elementalType { get; init; }
    public float knockbackPower { get; init; }
    public SOStatusEffectData? statusEffectData { get; init; }
    public int statusEffectPercentage { get; init; }
    public TavroVFXData? hitVFX { get; init; }

    protected override void OnEnable()
    {
        if (autoOnOffCollider)
            _blinking.Start(IEAutoOnOffCollider(), this);
    }

    private IEnumerator<Wait> IEAutoOnOffCollider()
    {
        while (true)
        {
            effectCollider.Enabled = !effectCollider.Enabled;
            yield return Wait.Seconds(onOffDelay);
        }
    }

    void IContactListener.OnEntered(Collider own, Collider other)
    {
        if (other.Tag.Length == 0 || other.Tag != targetTags1 && other.Tag != targetTags2 || other.Owner?.Find<TavroCharacter>() is not { } unit)
            return;
        if (damage > 0 && unit.IsCanGetDamage())
            unit.GetDamage(new(damage, damageType)
            {
                Element = elementalType, From = Object.Position, KnockbackPower = knockbackPower, StatusEffect = (statusEffectData, statusEffectPercentage),
            });
        TavroVFXResources.Show(hitVFX, unit.Center);
    }

    void IContactListener.OnLeft(Collider own, Collider other) { }
}
