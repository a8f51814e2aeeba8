using System.Numerics;

namespace Tavro.Game;

/// <summary>Everybody whom no player leads: villagers, strays, figures to practise on.</summary>
public class TavroCharacterNPC : TavroCharacter
{
    private Vector3 _lastForwardDirection;

    /// <summary>Only those who are no enemies are remembered.</summary>
    public TavroSavePlayer.NPCSaveData? npcSaveData { get; private set; }

    /// <summary>Where it came into play: it strolls about this place, and is put back there.</summary>
    public Vector3 spawnOriginPosition { get; private set; }

    public override void Spawn()
    {
        base.Spawn();
        spawnOriginPosition = Object.Position;
        RecordLastForwardDirection();
        if (unitSOData == null)
            return;
        if (!isEnemy && TavroUserData.GetSelectedPlayerData() is { } save)
            npcSaveData = save.GetNPCSaveData(unitSOData.id) ?? save.AddNewNPC(unitSOData.id, "");
        if (unitSOData is { needWeaponToAttack: true, weaponItemData: { } weapon })
            OnEquipWeapon(weapon);
    }

    /// <summary>Remembers what it looks at, before somebody talks to it.</summary>
    public void RecordLastForwardDirection() => _lastForwardDirection = Object.Forward;

    public void RotateBackToLastForwardDirection() => LookToTarget(Object.Position + _lastForwardDirection);

    protected override Vector3 PlaceOfReturn() => spawnOriginPosition;
}
