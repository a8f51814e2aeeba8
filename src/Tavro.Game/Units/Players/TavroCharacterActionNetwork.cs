using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>The one way from a player to his avatar: keys, prompts and the bag all ask here.</summary>
public sealed class TavroCharacterActionNetwork : TavroBehaviour
{
    /// <summary>So long a remedy that is wanted in the middle of a blow waits for its end.</summary>
    private const float RemedyWaits = 1.2f;

    private TavroCharacterPlayer _character = null!;
    private TavroSavePlayer.InventorySaveData? _wanted;
    private float _waitsFor;

    protected override void OnWake() => _character = Get<TavroCharacterPlayer>();

    protected override void OnUpdate()
    {
        if (_wanted is { } remedy && (_character.eating.OnEating(remedy) || (_waitsFor -= Clock.Delta) <= 0))
            _wanted = null;
    }

    public void Move(Vector3 moveVector) => _character.StartMoving(moveVector);

    public void Attack(Vector3 attackDirection)
    {
        if (_wanted != null)
            return;      // or one blow after the other would come first
        _character.OnAttack(attackDirection);
        TavroBroadcast.Send(TavroBroadcast.Attack, _character.player);
    }

    public void Dodge(Vector3 dodgeDirection)
    {
        _character.dodge.OnDodge(dodgeDirection);
        TavroBroadcast.Send(TavroBroadcast.Dodge, _character.player);
    }

    public bool UseSkill(SOSkillLevelData skill, Vector3 skillDirection, SceneObject? singleTarget)
    {
        if (!_character.skills.OnUseSkill(skill, skillDirection, singleTarget))
            return false;
        if (TavroUserData.GetSelectedPlayerData()?.Story.GetEventSaveData(TavroSavePlayer.MainEvent) is { selfSwitch: (int)TGC.EventSelfSwitch.Switch_H })
            TellOfFirstMagic(skill.parentData!);
        return true;
    }

    /// <summary>The story waits for the first fire, whoever lights it, and the card that explained it has done its work.</summary>
    private void TellOfFirstMagic(SOSkillData skill)
    {
        if (skill.IsInCategory(TGC.SkillCategory.FireMagic))
            TavroBroadcast.Send(TavroBroadcast.FirstFire, _character.player);
        TavroBroadcast.Send(TavroBroadcast.FirstSpell, _character.player);
    }

    /// <summary>Eats or drinks, at once or as soon as the blow or the roll is over that he is in the middle of.</summary>
    public void Eating(TavroSavePlayer.InventorySaveData record)
    {
        if (_character.eating.OnEating(record))
            return;
        if (_character.IsUsingSkill() || _character.curState is TGC.UnitState.Attack or TGC.UnitState.Dodge or TGC.UnitState.Flinch)
        {
            _wanted = record;
            _waitsFor = RemedyWaits;
        }
    }

    public void Gesture(int gestureId) => _character.OnDoingGesture(gestureId);
    public void Sitting() => _character.OnSitting();
    public bool Fishing() => _character.Begin(TGC.UnitState.Fishing);

    /// <summary>Works on a thing; the clip says when the deed is done. Idle: at once, without a clip.</summary>
    public bool Interact(TGC.UnitState state, TavroInteractableObject target, Action deed)
    {
        if (state != TGC.UnitState.Idle)
            return _character.Begin(state, target, deed);
        deed();
        return true;
    }

    /// <summary>With bare hands or seeds it works the ground before it.</summary>
    public void Interact()
    {
        if (_character.equipment.currentUsedWeaponItemData is null or { subCategory: TGC.ItemSubCategory.Seed } && _character.IsCanInteract())
            _character.farming.FarmingAction();
    }

    /// <summary>Puts away what is in the hand, or takes it out again.</summary>
    public void SheathWeapon()
    {
        if (!_character.IsCanDoAction())
            return;
        if (_character.equipment.IsWeaponShowing)
            _character.equipment.HideWeapon();
        else
            _character.equipment.UnSheathWeaponCompleted();
    }
}
