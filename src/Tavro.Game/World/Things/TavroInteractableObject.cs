using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A thing of the world that can be used. What happens to it is in its record; one of the scene is known by its name there.</summary>
public abstract partial class TavroInteractableObject : TavroBehaviour, ISavedThing
{
    private const float Highlit = 1.2f;

    private SOInteractableObjectData? _definition;

    /// <summary>The id of its definition.</summary>
    [Names<SOInteractableObjectData>] public string Kind { get; init; } = "";

    public virtual SOInteractableObjectData? interactableSOData => _definition ??= SOGameDatabase.core.GetInteractableObjectData(Kind);

    /// <summary>How high above its feet the prompt stands.</summary>
    public float PromptHeight { get; set; } = 1.6f;

    /// <summary>From how far it can be used.</summary>
    public float Reach { get; set; } = 1.7f;

    /// <summary>From how far hands reach it; whoever is farther away walks up first.</summary>
    public virtual float ArmLength => Reach;

    protected override void OnDestroy()
    {
        TavroWorldMgr.core?.Forget(this);
        if (interactableObjectSaveData is { } record && record.interactableObject == this)
            record.interactableObject = null;
    }

    // ---- what can be done with it

    /// <summary>What can be done with it now, each with a key of its own.</summary>
    public virtual IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) => [];

    /// <summary>Shows what is for sale here, or can be made.</summary>
    /// <param name="turn">Turns whoever serves to his customer, who stands in this direction.</param>
    protected TavroIslandObjectUIKeyAction Offer(string label, SOShopData shop, Action<Vector3>? turn = null) => new(label, customer =>
    {
        customer.character?.LookToTarget(Object.Position);
        if (customer.character is { } buyer)
            turn?.Invoke(buyer.Object.Position - Object.Position);
        customer.SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_shop, this, shop);
    });

    /// <summary>The main story must have come as far before there is more to do with it than to read.</summary>
    public TGC.EventSelfSwitch? Since { get; set; }

    protected bool IsItsTime =>
        Since is not { } since || TavroUserData.GetSelectedPlayerData()?.Story.GetEventSaveData(TavroSavePlayer.MainEvent)?.selfSwitch >= (int)since;

    // ---- who is at it

    /// <summary>Who has put it there for this visit, and hears when it is broken.</summary>
    public TavroIslandSpawner? spawner { get => field.Live(); set; }

    /// <summary>Who is using it now. Some let nobody else near meanwhile.</summary>
    public TavroPlayer? interactedPlayer { get => field.Live(); set; }

    /// <summary>False when somebody else is at it: he hears so.</summary>
    protected bool Occupy(TavroPlayer player)
    {
        if (interactedPlayer != null && interactedPlayer != player)
        {
            GameLoop.Current.Sound.Play(TavroAudioResources.ui_invalidCue, Object.Position);
            return false;
        }
        interactedPlayer = player;
        return true;
    }

    /// <summary>Opens a menu for him. It is his until he has closed that.</summary>
    protected void OpenAlone(TavroPlayer player, TavroPlayerMenuResourcesRef.MenuName menu)
    {
        player.SetActivePlayerMenu(menu, this);
        Routine.Run(IEFreeAfter(player), this);
    }

    private IEnumerator<Wait> IEFreeAfter(TavroPlayer player)
    {
        yield return Wait.Until(() => !player.IsLive() || player.OpenedThing != this);
        if (interactedPlayer == player)
            interactedPlayer = null;
    }

    // ---- how it shows

    /// <summary>A sign may hang over it that can be seen from afar.</summary>
    public virtual bool HasIndicator => interactableSOData is { hasIndicator: true, indicatorIcon.Length: > 0 };

    /// <summary>What the sign shows now; empty for nothing.</summary>
    public virtual string IndicatorIcon => interactableSOData?.indicatorIcon ?? "";

    /// <summary>It does not do what was wanted, and says so with its whole body.</summary>
    protected void Tremble() =>
        (Find<TavroObjectShake>()
            ?? Object.Add(new TavroObjectShake { shakeDirection = TavroObjectShake.ShakeDirection.SHAKE_X, shakePower = 0.05f, shakeDuration = 0.35f }))
            .Play();

    public bool IsHighlighted { get; private set; }

    /// <summary>Lit up a little, with a line around it, while a player may use it.</summary>
    public void Highlight(bool on)
    {
        IsHighlighted = on;
        if (on || Find<SpriteOutline>() != null)
        {
            var line = Object.GetOrAdd<SpriteOutline>();
            line.OutlineColor = Theme.Cream;
            line.Enabled = on;
        }
        foreach (var part in Object.Components)
            if (part is Model model)
                model.Tint.Colour = new(on ? Highlit : 1);
    }

    /// <summary>Lets it land with its whole weight.</summary>
    public void DropAnimation()
    {
        var size = Object.LocalScale;
        Object.ScaleTo(size * new Vector3(1.2f, 0.8f, 1.2f), 0.2f).Then(() => Object.ScaleTo(size, 0.4f).With(Ease.BounceOut));
    }

    private void SetSolid(bool solid)
    {
        foreach (var hull in Object.Components.OfType<Hull>())
            hull.Enabled = solid;
    }
}
