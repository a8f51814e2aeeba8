using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;

namespace Tavro.Game;

/// <summary>Something in the way that goes for good, for whoever has what it takes: an item, which is used up, or a skill.</summary>
public sealed class TavroInteractableObjectDestroyable : TavroInteractableObjectTrigger
{
    private readonly Routine _going = new();

    [Names<SOItemData>] public string activateItemData { get; init; } = "";
    public int quantity { get; init; } = 1;
    [Names<SOSkillData>] public string activateSkillData { get; init; } = "";

    /// <summary>He hears why it stays.</summary>
    public bool showNotificationWhenFailedToActivate { get; init; } = true;

    /// <summary>Otherwise it only takes what it wants, and a story does the rest: <see cref="DestroyMe"/>.</summary>
    public bool destroyOnActivate { get; init; } = true;

    [Names<Cue>] public string activateCue { get; init; } = "";
    [NamesNothing] public string destroyVfx { get; init; } = "dust";
    [Names<Cue>] public string destroyCue { get; init; } = TavroAudioResources.buildingDestroyCue;
    public bool shakeCamera { get; init; } = true;

    /// <summary>Seconds until it bursts, and from then until it is gone.</summary>
    public float destroyDelay { get; init; } = 0.5f;
    public float destroyedDelay { get; init; } = 2;

    public bool IsGone { get; private set; }

    public override string Param => IsGone ? Yes : No;

    private SOItemData? Item => SOGameDatabase.core.GetItemData(activateItemData);

    public TavroInteractableObjectDestroyable() => (activateOnTriggerEnter, deactivateOnTriggerExit) = (false, false);

    protected override void Restore(string[] parameters)
    {
        IsGone = Field(parameters, 0) == Yes;
        if (IsGone)
            Object.Active = false;
    }

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (IsGone)
            return [];
        return IsItsTime ? [new("Interact", Begin) { IsForFirst = true }, .. ReadNote(key: 1)] : ReadNote();
    }

    /// <summary>The story may have a scene of the same name for it, and see to the rest.</summary>
    private void Begin(TavroPlayer player)
    {
        if (!TavroIslandGameEvents.Play(Object.Name, player))
            Activate(player.character);
    }

    /// <summary>Whether a player has what it takes to remove it.</summary>
    public bool IsCanActivate(TavroPlayer player) =>
        (activateItemData.Length == 0 || Item is { } item && Save.Items.GetSavedItemQuantity(player.SaveID, item) >= quantity)
        && (activateSkillData.Length == 0 || player.playerSaveData is { } record && Save.GetPlayerSkill(record, activateSkillData) != null);

    protected override bool MaySwitch(TavroCharacter activator, bool on)
    {
        if (!on || IsGone)
            return false;
        if (activator.player is not { } player)
            return true;      // what is no player needs nothing
        if (!IsCanActivate(player))
        {
            Tremble();
            if (showNotificationWhenFailedToActivate)
                player.Warn("Notification/FailedToActivate");
            return false;
        }
        activator.LookToTarget(Object.Position);
        if (Item is not { } item)
            return true;
        Save.Items.UseItemData(player.SaveID, item, quantity);
        player.UseItemNotification(item);
        return true;
    }

    protected override void Switched(bool withAnimation)
    {
        if (!IsActive)
            return;
        if (activateCue.Length > 0)
            GameLoop.Current.Sound.Play(activateCue, Object.Position);
        if (destroyOnActivate)
            DestroyMe();
        else
            Deactivate();      // it can be tried again
    }

    /// <summary>Removes it. The save knows at once, whatever happens until nothing is left to see.</summary>
    public void DestroyMe()
    {
        if (IsGone)
            return;
        IsGone = true;
        SaveParam();
        _going.Start(IEDestroy(), this);
    }

    private IEnumerator<Wait> IEDestroy()
    {
        yield return Wait.Seconds(destroyDelay);
        TavroVFXResources.Play(destroyVfx, Object.Position, destroyCue);
        if (shakeCamera)
            TavroMainController.core?.ShakeCamera();
        Object.ScaleTo(Object.LocalScale * new Vector3(0.9f, 0.02f, 0.9f), destroyedDelay).With(Ease.QuadIn);
        yield return Wait.Seconds(destroyedDelay);
        Object.Active = false;
    }
}
