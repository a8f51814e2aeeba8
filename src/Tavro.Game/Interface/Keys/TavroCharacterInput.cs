using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Input;

namespace Tavro.Game;

/// <summary>Turns a player's keys into what his avatar does. The order of the questions is the rule: one press, one deed.</summary>
public sealed partial class TavroCharacterInput : TavroBehaviour
{
    private const float DeadZone = 0.1f, AttackRepeat = 0.3f;

    /// <summary>Whoever holds the key longer than that means all of the row: a tap is over by then, and the next cell still lies before him.</summary>
    private const float RowAfter = 0.15f;

    private TavroPlayer _player = null!;
    private float _untilNextAttack = AttackRepeat, _heldFor;
    private bool _autoAttack;

    /// <summary>The key that is held was pressed to strike, not for a menu or a button.</summary>
    private bool _holdsAttack;

    /// <summary>
    /// Who walks up to a bench and sits down still holds the key that brought him there. Until he lets go of it, it neither gets him up again nor ends what
    /// he has begun.
    /// </summary>
    private bool _walksOn;

    protected override void OnWake() => _player = Get<TavroPlayer>();

    private TavroInput Input => _player.baseInput;

    protected override void OnUpdate()
    {
        if (_player.character is not { } character || TavroUserData.GetSelectedPlayerData() is not { } save)
            return;
        character.equipment.RefreshEquipedEquipment();
        if (!_player.gameGlobalInput.IsPlayerControlActive)
        {
            _holdsAttack = false;
            character.StopSendingMovementData();
            _player.actionCircularShortcut?.Deactivate();      // nobody chooses in a story, on a journey or on the ground
            return;
        }
        bool mayAct = _player.gameGlobalInput.IsActionKeyEnabled;
        if (ReadShortcutRing(character, save, mayAct))
        {
            character.StopSendingMovementData();
            return;
        }
        var way = ReadWay();
        _walksOn &= way != default;
        _holdsAttack = mayAct && (_holdsAttack || Input.KeyDown("Attack") && !IsClickOnInterface());
        if (mayAct && character.isMaster && Input.KeyDown("OpenPauseMenu"))
        {
            Input.Spend("OpenPauseMenu");
            TavroMainController.core?.ShowGamePauseSelectionUI(_player);
            return;
        }
        if (mayAct)
            ReadDeeds(character, save, way);
        // Whoever places something may still walk; in a menu he stands.
        if ((mayAct || _player.structurePlacementMgr.IsActive) && way != default && !(_walksOn && character.walk.IsAutoMoving))
            _player.characterActionNetwork!.Move(way);
        else
            character.StopSendingMovementData();
        CountHeldAttack();
    }

    private Vector3 ReadWay()
    {
        var way = new Vector3(Input.Axis("MoveX"), 0, -Input.Axis("MoveY"));
        if (MathF.Abs(way.X) < DeadZone)
            way.X = 0;
        if (MathF.Abs(way.Z) < DeadZone)
            way.Z = 0;
        return GameLoop.Current.Cameras.AlongPicture(way);
    }

    private void ReadDeeds(TavroCharacter character, TavroSavePlayer save, Vector3 way)
    {
        if (character.carrying.isCarryingItem)
        {
            if (Input.KeyDown("Interact1"))
                character.carrying.OnStopCarrying();
        }
        else if (character.curState == TGC.UnitState.Pushing)
            _player.islandObjectActionSelector.ReadKeys();
        else if (!character.IsImmobilized() || character.curState == TGC.UnitState.Flinch)
            Act(_player.characterActionNetwork!, save, way);

        // Whoever sits gets up by walking, wherever he sat down, and whoever fishes walks away.
        if (way != default && !_walksOn && !character.OnStandUp())
            character.OnStopFishing();
    }

    private void Act(TavroCharacterActionNetwork avatar, TavroSavePlayer save, Vector3 way)
    {
        // A key that a prompt shows does what the prompt says, and nothing else.
        if (_player.islandObjectActionSelector.ReadKeys())
        {
            _walksOn = way != default;
            return;
        }

        if (IsForJournal(save))
        {
            OpenPage("OpenQuest", TavroMenuGameCore.Menu.Quest);
            return;
        }
        ReadFight(avatar, save, way);
        if (Input.KeyDown("Interact1"))
            avatar.Interact();
        else if (save.Controls.controlMenuUsage && ReadMenus())
            return;
        ReadShortcuts(avatar, save, way);
    }

    private void ReadFight(TavroCharacterActionNetwork avatar, TavroSavePlayer save, Vector3 way)
    {
        // Whoever has given a blow the key of a menu opens the menu.
        if (save.Controls.controlMenuUsage && (Input.KeyDown("OpenMenu") || Input.KeyDown("OpenMap")))
            return;
        if (Input.KeyDown("Attack") && !IsClickOnInterface() || IsNextBlowDue(way))
        {
            _autoAttack = false;
            if (_player.islandObjectActionSelector.UseHand())
                _holdsAttack = false;      // or he would pour out at once what he has filled in
            else if (save.Controls.controlAttackUsage)
                avatar.Attack(way);
        }
        else if (Input.KeyDown("Dodge") && save.Controls.controlDodgeUsage && !IsClickOnInterface())
            avatar.Dodge(way);
        else if (Input.KeyDown("Lockon") && !IsClickOnInterface())
            _player.character!.targeting.SearchTargetToLock();
        else if (Input.KeyDown(RingKey))
            _player.actionCircularShortcut?.GoOn();
    }

    /// <summary>
    /// The key is held. Whoever walks along a row with his tool works each cell that he comes to, and nothing stops him at the others.
    /// </summary>
    private bool IsNextBlowDue(Vector3 way)
    {
        if (way == default || _heldFor < RowAfter || _player.character!.equipment.currentUsedWeaponItemData?.IsFarmingTool() != true)
            return _autoAttack;
        _untilNextAttack = AttackRepeat;      // at the end of the row he lets go, and means no cell beside it
        return _player.gridAreaSelector.HasWorkAhead;
    }

    /// <summary>
    /// On a pad the journal shares its button with the aim, or with the deed that was put there: those come first. But where nobody is in sight there is
    /// nothing to aim at.
    /// </summary>
    private bool IsForJournal(TavroSavePlayer save) => save.Controls.controlMenuUsage && Input.KeyDown("OpenQuest") && !Array.Exists(_deeds, Input.KeyDown)
        && !(Input.KeyDown("Lockon") && _player.character!.targeting is not { enemyFoundInSight.Count: 0, currentLockedTarget: null });

    /// <summary>True when he has opened one.</summary>
    private bool ReadMenus()
    {
        if (Input.KeyDown("OpenMap"))
        {
            Input.Spend("OpenMap");
            TavroMainController.core?.ShowWorldMapUI(_player);
            return true;
        }
        if (Input.KeyDown("OpenMenu"))
        {
            OpenPage("OpenMenu", TavroMenuGameCore.Menu.CoreInventory);
            return true;
        }
        return false;
    }

    private void ReadShortcuts(TavroCharacterActionNetwork avatar, TavroSavePlayer save, Vector3 way)
    {
        if (save.Controls.controlItemUsage)
            for (int i = 0; i < TavroSavePlayer.ShortcutSlots; i++)
                if (Input.KeyDown(TavroInput.ItemActions[i]))
                    UseItem(i);
        for (int i = 0; i < TavroInput.SkillActions.Length && save.Controls.controlSkillUsage; i++)
            if (Input.KeyDown(TavroInput.SkillActions[i]))
            {
                UseSkill(avatar, save, i, way);
                return;
            }
    }

    private void UseSkill(TavroCharacterActionNetwork avatar, TavroSavePlayer save, int slot, Vector3 way)
    {
        var record = _player.playerSaveData!;
        string id = record.skillSlots[slot];
        _player.uiPlayerHUD?.skillShortcut.PlayHighlight(slot);
        if (id.Length == 0)
            return;
        if (TavroIslandManager.core is { currentIslandSOData.canUseSkill: false })
            _player.Warn("Notification/CantUseSkillOnArea");
        else if (save.GetSkillAuthorityData(id) != null && SOGameDatabase.core.GetSkillLevelData(id, record.GetSkillLevel(id)) is { } skill)
            avatar.UseSkill(skill, way, skill.prioritizeLowestHPTargetFirst ? _player.character!.targeting.GetLowestAllyHealthFromSightRange()?.Object : null);
    }

    private void CountHeldAttack()
    {
        if (!_holdsAttack || !Input.KeyPressed("Attack"))
        {
            _untilNextAttack = AttackRepeat;
            _heldFor = 0;
            _autoAttack = false;
            _holdsAttack = false;
            return;
        }
        _heldFor += Clock.Delta;
        _untilNextAttack -= Clock.Delta;
        if (_untilNextAttack <= 0)
            (_untilNextAttack, _autoAttack) = (AttackRepeat, true);
    }

    /// <summary>The mouse was pressed on a button of the interface, not in the world.</summary>
    private bool IsClickOnInterface() =>
        GameLoop.Current.Interface.TakesPointer && Input.remapPlayer?.Devices.First(DeviceKind.Mouse) is { } mouse && mouse == Input.remapPlayer.Devices.InUse;
}
