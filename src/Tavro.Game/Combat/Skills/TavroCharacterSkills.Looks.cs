using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>What one sees of a skill before it strikes: the gestures, the light that gathers, and where it will be.</summary>
public sealed partial class TavroCharacterSkills
{
    private const string CastSlot = "Unarmed-Cast-R-Attack1_loop", DoSlot = "Unarmed-Cast-R-Attack1_end";

    private TavroSkillDynamicIndicator.Showing _danger;
    private readonly TavroSkillTargetEffect currentUsedSkillTargetEffect = new();
    private SceneObject? _gathering;
    private ChargeRing? _chargeRing;
    private TavroLineRendererQuadraticBerzier? _aimLine;

    /// <summary>Where its area will be, while a player casts it.</summary>
    public TavroSkillAreaProjector? currentUsedSkillAOEAreaProjector { get => field.Live(); private set; }

    /// <summary>Strays warn: the ground fills until it strikes. Players draw light together, and see where it will be.</summary>
    private void ShowCast(SOSkillLevelData skill, float seconds)
    {
        if (!IsPlayers)
        {
            if (skill.monster_useSkillDynamicIndicator && skill.damage != null)
                ShowDanger(_skillPlace ?? currentUsedSkillTargetTransform?.Position ?? Object.Position, null);
            return;
        }
        if (seconds == 0 || !skill.IsDisplayCastTargetEffect(_character))
            return;
        var inks = SOGameDatabase.core.GetSkillCategoryData(skill.parentData!.categories[0])!.inks;
        _gathering = TavroVFXResources.Begin("gather_" + skill.parentData!.categories[0], Object);
        Object.Add(_chargeRing = new ChargeRing { Inks = inks });
        _chargeRing.Begin(seconds);
        if (skill.useSkillDynamicIndicator)
            ShowDanger(Object.Position, inks);
        else if (_skillPlace is { } place && skill.AOEType is TGC.AOEType.Default or TGC.AOEType.Self)
            currentUsedSkillAOEAreaProjector = TavroSkillAreaProjector.Show(_character, place, skill.AOERadius);
        else if (currentUsedSkillTargetTransform is { } target)
        {
            currentUsedSkillTargetEffect.FollowTarget(target);
            ShowWhomItIsFor(target, seconds, inks.Light);
        }

        void ShowDanger(Vector3 place, Inks? colours)
        {
            float stays = IsPlayers ? 0 : currentSkillObject?.Lasts ?? 0;
            _danger = TavroSkillDynamicIndicator.Show(Object, skill, place, Object.Yaw, seconds + TimeUntilStrike(skill), colours, stays);
            // Whoever is pushed about meanwhile strikes from where he is then; whoever leaps comes down here.
            if (currentSkillObject is { Kind: { StaysWithOwner: true, Leap.Seconds: 0 } })
                _danger.GoWith(Object);
        }
    }

    /// <summary>A line of light runs from him to the one who is meant, and is there when the cast is over.</summary>
    private void ShowWhomItIsFor(SceneObject target, float seconds, Vector3 colour)
    {
        const int steps = 20;
        Object.Add(_aimLine = new TavroLineRendererQuadraticBerzier
        {
            offset = new(0, 0.9f, 0), yMaxBendThreshold = 3, segment = steps, IsAnimated = true, animDelay = seconds / steps,
            width = 0.09f, colour = colour,
        });
        _aimLine.SetTarget(Object, target, _character.combatData.magicRange);
    }

    /// <summary>From the end of the cast: the clip takes its time to come to the point, and so does what comes then.</summary>
    private float TimeUntilStrike(SOSkillLevelData skill)
    {
        var kind = currentSkillObject?.Kind ?? TavroSkillKind.Plain;
        float seconds = kind.Delay + (kind.StaysWithOwner ? kind.Leap.Seconds : 0);
        foreach (var moment in DeedClip(skill)?.Events ?? [])
            if (moment.Name is "ExecuteSkill" or "Shoot" or "CalculateAndDamageTarget")
                return seconds + moment.At / skill.executeAnimationSpeed;
        return seconds;
    }

    private void EndCastEffects()
    {
        TavroVFXResources.End(_gathering);
        currentUsedSkillTargetEffect.Deactivate();
        currentUsedSkillAOEAreaProjector?.Deactivate();
        _gathering = null;
        currentUsedSkillAOEAreaProjector = null;
        if (_chargeRing != null)
            Object.Remove(_chargeRing);
        if (_aimLine != null)
            Object.Remove(_aimLine);
        _chargeRing = null;
        _aimLine = null;
    }

    // ---- its gestures

    /// <summary>Its own gesture for this skill, or that of the skill, or that of its weapon.</summary>
    private Clip? DeedClip(SOSkillLevelData skill) => IsPlayers || skill.monster_useSkillExecutionAnimation
        ? skill.executeAnimationData?.attackAnimation
        : OwnClips(skill)?.GetValueOrDefault(DoSlot);

    private ClipSet? OwnClips(SOSkillLevelData skill) => _character.animationSOData?.skillClips.GetValueOrDefault(skill.parentData!.id);

    internal void AddSkillClips(ClipSet clips)
    {
        if (currentUsedSkillLevelSOData is not { } skill)
            return;
        foreach (var (slot, clip) in OwnClips(skill) ?? [])
            clips[slot] = clip;
        if (skill.castAnimation != null)
            clips[CastSlot] = skill.castAnimation;
        if (DeedClip(skill) is { } deed)
            clips[DoSlot] = deed;
    }
}
