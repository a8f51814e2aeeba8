using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// How villagers treat passers-by: they turn to whom they cannot see from where they stand, are glad to see friends, and go back to what they looked at.
/// Switched off, they mind their own business.
/// </summary>
public sealed class TavroVillagerManners : TavroBehaviour
{
    private const float NoticesFrom = 3.2f, LosesFrom = 3.8f, LittleHealth = 0.4f, LittleBreath = 0.2f, RemarksEvery = 45, Beside = 6;

    /// <summary>The cosine of how far his head turns.</summary>
    private static readonly float _edgeOfSight = MathF.Cos(Neck.Widest * MathF.PI / 180);

    private readonly Routine _looking = new();
    private TavroCharacterNPC _villager = null!;

    /// <summary>Once a visit.</summary>
    private bool _hasGreeted;
    private double _mayRemarkFrom;

    protected override void OnWake() => _villager = Get<TavroCharacterNPC>();
    protected override void OnEnable() => _looking.Start(IELookAround(), this, Phase.Slow);
    protected override void OnDisable() => _looking.Stop();

    private IEnumerator<Wait> IELookAround()
    {
        for (bool isLooking = false, mayRemark = false; ;)
        {
            yield return Wait.Frame;
            // In the middle of something, or in a story, he has no eyes for anybody.
            bool isBusy = _villager.curState != TGC.UnitState.Idle || !_villager.isEnabled || _villager.walk.IsAutoMoving;
            if (isBusy || TavroGameData.IsEventPlaying())
                continue;
            if (FindNear(isLooking ? LosesFrom : NoticesFrom) is not { } near)
            {
                if (isLooking)
                    _villager.RotateBackToLastForwardDirection();
                isLooking = false;
                continue;
            }
            if (!isLooking)
            {
                _villager.RecordLastForwardDirection();
                mayRemark = true;
            }
            isLooking = true;
            if (mayRemark && !IsNeighbourSpeaking())
            {
                mayRemark = false;
                Remark(near);
            }
            var way = near.Object.Position - Object.Position;
            if (!_villager.IsSteppingRound && Vector3.Dot(Vector3.Normalize(way with { Y = 0 }), Object.Forward) < _edgeOfSight)
                _villager.StepRound(way);
            if (!_hasGreeted && _villager.npcSaveData is { playerTalkCount: > 0 })
                _villager.expressions.DoEmoticon(TGC.Emoticon.Heart);
            _hasGreeted = true;
        }
    }

    /// <summary>He lets others finish: what two say beside each other would lie on each other.</summary>
    private bool IsNeighbourSpeaking()
    {
        foreach (var other in Scenes.All<TavroVillagerManners>())
            if (other != this && other._villager.expressions.IsSpeaking && Vector3.Distance(other.Object.Position, Object.Position) < Beside)
                return true;
        return false;
    }

    /// <summary>Whoever comes hurt or out of breath hears about it, as each of them would put it. The goose and her like have nothing to say.</summary>
    private void Remark(TavroCharacter near)
    {
        var body = near.combatData;
        bool mayEat = TavroUserData.GetSelectedPlayerData() is { Controls.controlMenuUsage: true };      // advice is none while his bag stays shut
        TGC.RandomTalkMode? mode = mayEat && body.currentHealth < LittleHealth * body.GetAttributeValue(TGC.UnitAttributes.Health) ? TGC.RandomTalkMode.LowHP
            : body.currentStamina < LittleBreath * body.GetAttributeValue(TGC.UnitAttributes.Stamina) ? TGC.RandomTalkMode.Hungry : null;
        if (mode == null || Clock.Time < _mayRemarkFrom || _villager.unitSOData is not { } villager
            || TavroRandomTalkMgr.GetRemark(villager, mode.Value) is not { Length: > 0 } text)
            return;
        _mayRemarkFrom = Clock.Time + RemarksEvery;
        _hasGreeted = true;
        _villager.expressions.DoChat(text);
    }

    /// <summary>The player who is nearest, if he is near at all.</summary>
    private TavroCharacter? FindNear(float least)
    {
        TavroCharacter? nearest = null;
        foreach (var player in TavroPlayerController.core?.players ?? [])
            if (player.character is { IsHidden: false } character
                && Vector3.Distance(character.Object.Position, Object.Position) is var distance && distance < least)
                (nearest, least) = (character, distance);
        return nearest;
    }
}
