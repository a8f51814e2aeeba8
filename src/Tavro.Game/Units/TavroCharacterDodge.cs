using System.Numerics;
using Tavro.Engine;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Rolling out of the way of a blow, and getting one's breath back before the next roll.</summary>
public sealed class TavroCharacterDodge : TavroBehaviour
{
    private const float DodgeTime = 0.42f, DodgeAfterAttack = 0.05f;

    private TavroCharacter _character = null!;
    private Vector3 _way;
    private float _left, _cooldown;

    protected override void OnWake() => _character = Get<TavroCharacter>();

    /// <summary>How much of the wait for the next roll is over, 0 to 1.</summary>
    public float DodgeRecovery => 1 - Math.Clamp(_cooldown / MathF.Max(_character.combatData.dodgeCooldown, 0.01f), 0, 1);

    internal void ResetCooldown() => _cooldown = 0;

    /// <summary>Brings the next roll nearer; called in each step.</summary>
    internal void Recover() => _cooldown -= Clock.Delta;

    /// <summary>It breaks off a flinch, and a blow that has just begun.</summary>
    private bool IsFree => !_character.carrying.isCarryingItem && !_character.combatData.IsThereAnyImmobilizedStatusEffect() && _character.curState switch
    {
        Flinch => true,
        Attack => _character.StateTime >= DodgeAfterAttack,
        _ => _character.IsOnNeutralState() && !_character.IsImmobilized(),
    };

    /// <summary>Rolls; nothing hits it meanwhile. Players need some breath for it.</summary>
    public void OnDodge(Vector3 dodgeDirection)
    {
        if (!IsFree || _character.player is { } player && !IsPaidBy(player))
            return;
        _character.EndHitStun();
        _way = dodgeDirection == default ? Object.Forward : Vector3.Normalize(dodgeDirection);
        _left = DodgeTime;
        _cooldown = _character.combatData.dodgeCooldown;
        Object.TurnTowards(_way);
        _character.ChangeState(Dodge);
        TavroVFXResources.Play("dodge", Object.Position, Object.Yaw);
    }

    private bool IsPaidBy(TavroPlayer player)
    {
        if (_cooldown > 0)
            return false;
        if (TavroGameData.unlimitedStamina)
            return true;
        if (_character.combatData.currentStamina < _character.combatData.dodgeStamina)
        {
            player.Warn("Notification/InsufficientStamina");
            return false;
        }
        _character.DecreaseStamina(_character.combatData.dodgeStamina);
        return true;
    }

    /// <summary>How fast and where it rolls now: fast at first, and then it rolls out.</summary>
    internal Vector3 RollVelocity()
    {
        _left -= Clock.Delta;
        return _way * _character.combatData.currentMovementSpeed * SOGameConfig.core.DODGE_SPEED_MULTIPLIER * MathF.Min(1, _left / DodgeTime + 0.45f);
    }
}
