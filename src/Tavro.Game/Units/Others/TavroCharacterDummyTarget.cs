using System.Numerics;

namespace Tavro.Game;

/// <summary>Somebody to practise on. Blows may push him away; left alone for a while, he goes back to his place and is as good as new.</summary>
public sealed class TavroCharacterDummyTarget : TavroCharacterNPC
{
    private Vector3 _originalPosition;
    private float _idleElapsed;
    private bool _isPositionDirty;

    public float backToOriginalPositionDelay { get; init; } = 4;

    public override void Spawn()
    {
        base.Spawn();
        _originalPosition = Object.Position;
        _isPositionDirty = false;
        _idleElapsed = 0;
    }

    public override void GetDamage(TavroHit hit)
    {
        base.GetDamage(hit);
        _idleElapsed = 0;
    }

    protected override void ManageIdle()
    {
        base.ManageIdle();
        // A push takes its time, so it is looked for here and not when the blow lands.
        _isPositionDirty |= (Object.Position - _originalPosition) with { Y = 0 } != default;
        if (_isPositionDirty && (_idleElapsed += Clock.Delta) >= backToOriginalPositionDelay)
            TeleportToOriginalPosition();
    }

    private void TeleportToOriginalPosition()
    {
        Teleport(_originalPosition, preEffect: true, postEffect: true);
        _originalPosition = Object.Position;
        _isPositionDirty = false;
        _idleElapsed = 0;
        HealHealth(combatData.GetAttributeValue(TGC.UnitAttributes.Health) - combatData.currentHealth);
    }
}
