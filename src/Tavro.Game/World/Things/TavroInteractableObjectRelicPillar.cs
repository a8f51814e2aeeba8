using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Holds something that was lost long ago. Whoever looks closer sees it light up, and is given it, once.</summary>
public sealed class TavroInteractableObjectRelicPillar : TavroInteractableObjectTrigger
{
    private const float GlowTime = 1.5f, RiseTime = 2, GivenAfter = 0.6f;

    private readonly Routine _glowing = new();
    private bool _isGiven;

    [Names<SOItemData>] public required string relicItemData { get; init; }

    /// <summary>
    /// The scene that is played for whoever looks closer; it plays the glowing and hands over the relic. False, or none: the pillar does both by itself.
    /// </summary>
    public Func<TavroPlayer, bool>? triggerGameEvent { get; set; }

    /// <summary>The first light, and what shines around the relic.</summary>
    public SceneObject[] effects { get; init; } = [];

    [Names<Cue>] public string[] effectCues { get; init; } = ["skill_wish", "chestVFX", "story_ting"];

    /// <summary>The light that the stone gives at its brightest.</summary>
    public Vector3 glowColor { get; init; } = new(0.1f, 0.3f, 0.28f);

    /// <summary>The relic, and how far it rises.</summary>
    public SceneObject? relicItemTF { get; init; }
    public float relicItemRise { get; init; } = 0.7f;

    public TavroInteractableObjectRelicPillar() => (activateOnTriggerEnter, deactivateOnTriggerExit) = (false, false);

    /// <summary>It counts as used when the relic has been given: whoever leaves before that can look again.</summary>
    public override string Param => IsActive && !_isGiven ? $"{No}:-1:{No}" : base.Param;

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (interactedPlayer != null)
            return [];
        return IsItsTime && !IsActive ? [new("Investigate", seeker => Activate(seeker.character)) { IsForFirst = true }] : ReadNote();
    }

    protected override bool MaySwitch(TavroCharacter activator, bool on)
    {
        if (!on || activator.player is not { } player || !Occupy(player))
            return false;
        activator.LookToTarget(Object.Position);
        return true;
    }

    protected override void Restore(string[] parameters)
    {
        _isGiven = Field(parameters, 0) == Yes;
        base.Restore(parameters);
    }

    protected override void Switched(bool withAnimation)
    {
        if (!IsActive)
            return;
        if (interactedPlayer is { } player && withAnimation)
        {
            if (triggerGameEvent?.Invoke(player) != true)
                _glowing.Start(IEGive(), this);
            return;
        }
        Glow(1);
        Show(0);
        relicItemTF?.Active = false;
    }

    /// <summary>Lights up in eight and a half seconds.</summary>
    public void PlayAnimation() => _glowing.Start(IEActivateEffect(), this);

    public void GivePlayerTheItem()
    {
        if (_isGiven || SOGameDatabase.core.GetItemData(relicItemData) is not { } relic || (interactedPlayer ?? TavroPlayer.First) is not { } player)
            return;
        _isGiven = true;
        if (!IsActive)
            Activate(withAnimation: false);      // a story gives it to whoever only came near
        SetLocked(true);
        if (effects.Length > 1)
            effects[1].Active = false;
        relicItemTF?.Active = false;
        TavroMainController.core?.AddItem(player, relic, 1);
        GameLoop.Current.Sound.Play(TavroAudioResources.getRareItemCue, Object.Position);
        interactedPlayer = null;
    }

    private IEnumerator<Wait> IEGive()
    {
        yield return Routine.Run(IEActivateEffect(), this);
        yield return Wait.Seconds(GivenAfter);
        GivePlayerTheItem();
    }

    private IEnumerator<Wait> IEActivateEffect()
    {
        yield return Wait.Seconds(0.5f);
        Show(0);
        yield return Wait.Seconds(2);
        Say(1);
        Tweens.Value(this, 0, 1, GlowTime, Glow).With(Ease.Linear);
        yield return Wait.Seconds(GlowTime + 1);
        Show(1);
        Say(2);
        yield return Wait.Seconds(1.5f);
        if (relicItemTF is { } item)
        {
            item.Active = true;
            item.MoveLocalTo(item.LocalPosition + Vector3.UnitY * relicItemRise, RiseTime).With(Ease.Linear);
        }
        yield return Wait.Seconds(RiseTime);
    }

    private void Glow(float part) => Find<Model>()?.Tint.Flash = glowColor * part;

    private void Show(int effect)
    {
        if (effect >= effects.Length)
            return;
        effects[effect].Active = true;
        if (effect == 0)
            Say(0);
    }

    private void Say(int cue)
    {
        if (cue < effectCues.Length && interactedPlayer != null)
            GameLoop.Current.Sound.Play(effectCues[cue], Object.Position);
    }
}
