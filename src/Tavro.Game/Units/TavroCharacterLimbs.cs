using Tavro.Engine;
using Tavro.Engine.Animation;

namespace Tavro.Game;

/// <summary>How a unit moves its limbs: by which clips, and how fast.</summary>
public sealed class TavroCharacterLimbs : TavroBehaviour
{
    private const float WatchdogDelay = 0.4f;

    /// <summary>By what it holds and the skill that it uses. Those who fight change them all the time.</summary>
    private readonly Dictionary<(SOWeaponBaseData?, SOSkillLevelData?), ClipSet> _clips = [];
    private readonly Routine _neutralizing = new();
    private TavroCharacter _character = null!;
    private TavroCharacterCombatData _combatData = null!;
    private float _frozenFor;

    private Animator Animator => _character.animator;

    protected override void OnWake()
    {
        _character = Get<TavroCharacter>();
        _combatData = Get<TavroCharacterCombatData>();
    }

    // ---- its clips

    /// <summary>Takes up the clips that it needs now: its own, over them those of its weapon, and the blows that it can give.</summary>
    internal void UseClips()
    {
        var hands = (_character.equipment.currentWeaponObject_Right?.baseData, _character.skills.currentUsedSkillLevelSOData);
        if (!_clips.TryGetValue(hands, out var clips))
            _clips[hands] = clips = MakeClips();
        Animator.Clips = clips;
    }

    private ClipSet MakeClips()
    {
        var clips = new ClipSet(_character.animationSOData?.clips ?? []);
        if (_character.equipment.currentWeaponObject_Right is { } held)
            clips = held.baseData.clips.Over(clips);
        var blows = _character.Attacks;
        for (int i = 0; i < blows.Length; i++)
            if (blows[i].attackAnimation is { } blow)
                clips[$"Attack{i + 1}"] = blow;
        _character.skills.AddSkillClips(clips);
        return clips;
    }

    // ---- how fast they play

    public void PauseAnimation()
    {
        _combatData.currentAnimatorSpeed = 0;
        SetAnimatorSpeed(0);
    }

    public void ResumeAnimation()
    {
        _combatData.currentAnimatorSpeed = 1;
        SetAnimatorSpeedToOriginal(true);
    }

    public void SetAnimatorSpeed(float speed) => Animator.Speed = speed * _combatData.currentAnimatorSpeed;

    /// <summary>As fast as its state, or what holds it, says.</summary>
    public void SetAnimatorSpeedToOriginal(bool checkForActiveStatusEffect)
    {
        if (checkForActiveStatusEffect && HoldingEffect is { } effect)
            SetAnimatorSpeed(effect.Data.targetAnimatorSpeed);
        else if (_character.curState == TGC.UnitState.Attack)
            Animator.Speed = _character.equipment.GetCurrentAnimatorAttackSpeed();
        else
            Animator.Speed = _combatData.currentAnimatorSpeed;
    }

    private TavroStatusEffect? HoldingEffect => _combatData.FindStatusEffect(static data => data.manipulateTargetAnimatorSpeed);

    /// <summary>Brings its speed back to what it was, little by little.</summary>
    public void NeutralizeAnimatorSpeed(float duration) => _neutralizing.Start(IENeutralizeAnimatorSpeed(duration), this);
    public void StopNeutralizeAnimatorSpeed() => _neutralizing.Stop();

    private IEnumerator<Wait> IENeutralizeAnimatorSpeed(float duration)
    {
        float from = Animator.Speed;
        for (float passed = 0; passed < duration; passed += Clock.Delta)
        {
            SetAnimatorSpeed(float.Lerp(from, 1, passed / duration));
            yield return Wait.Frame;
        }
        SetAnimatorSpeedToOriginal(true);
    }

    /// <summary>Lets go on after a while what was frozen by a blow and forgotten; called in each step.</summary>
    internal void WatchAnimator()
    {
        _frozenFor = Animator.Speed != 0 || HoldingEffect != null ? 0 : _frozenFor + Clock.Delta;
        if (_frozenFor >= WatchdogDelay)
            SetAnimatorSpeedToOriginal(true);
    }
}
