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
    public TavroSavePlayer.IslandInteractableObjectSaveData? interactableObjectSaveData { get; private set; }

    /// <summary>How high above its feet the prompt stands.</summary>
    public float PromptHeight { get; set; } = 1.6f;

    /// <summary>From how far it can be used.</summary>
    public float Reach { get; set; } = 1.7f;

    public virtual string Param => "";
    public virtual bool HasTimers => false;
    public virtual void WriteTimers() { }

    /// <summary>From how far hands reach it; whoever is farther away walks up first.</summary>
    public virtual float ArmLength => Reach;

    /// <summary>What can be done with it now, each with a key of its own.</summary>
    public virtual IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) => [];

    /// <summary>The term of what can be read on it beside everything else; none for nothing.</summary>
    [Names<Terms>] public string Note { get; set; } = "";

    /// <summary>What its prompt says for that: letters are read, and everything else is looked at.</summary>
    [NamesNothing] public string NotePrompt { get; set; } = "Read";

    protected IEnumerable<TavroIslandObjectUIKeyAction> ReadNote(int key = 0) => Note.Length == 0 ? [] :
        [Tell(NotePrompt, () => Written ?? GameLoop.Current.Terms.Translate(Note), key)];

    /// <summary>Shows a text over it to whoever asks.</summary>
    protected TavroIslandObjectUIKeyAction Tell(string label, Func<string> text, int key = 0) =>
        new(label, reader => Routine.Run(IERead(reader.character!, text()), this)) { Key = key };

    /// <summary>How many stand before it and read.</summary>
    private int _readers;

    /// <summary>A text is over it until the last reader walks off or has to fight, or for so many seconds.</summary>
    protected IEnumerator<Wait> IERead(TavroCharacter reader, string text, float seconds = 0, bool hasMore = false)
    {
        const float walksOffAt = 1;
        _readers++;
        TavroWorldNews.ThingRead.Raise((this, text, hasMore));
        try
        {
            for (float time = 0; seconds == 0 || time < seconds; time += Clock.Delta)
            {
                yield return Wait.Frame;
                if (!reader.IsLive() || !reader.IsActive() || reader.curState is TGC.UnitState.Attack or TGC.UnitState.Flinch
                    || Vector3.Distance(reader.Object.Position, Object.Position) > Reach + walksOffAt)
                    break;
            }
        }
        finally
        {
            _readers--;
        }
        if (_readers == 0)
            TavroWorldNews.ThingRead.Raise((this, "", false));
    }

    /// <summary>The story has something else to say here than usual.</summary>
    protected string? Written => TavroGameEventMgr.core?.GetWriting(Object.Name);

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

    /// <summary>It has its record: it takes up what that says.</summary>
    protected virtual void Restore(string[] parameters) { }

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

    // ---- days

    /// <summary>Days until it has something to give, from the moment it is made.</summary>
    public virtual float InitialPayout => 0;

    /// <summary>Lives through all the days since it was last looked after.</summary>
    public void CatchUp()
    {
        var (record, save) = (interactableObjectSaveData!, TavroUserData.GetSelectedPlayerData()!);
        if (record.state == TGC.IslandObjectState.Destroyed)
            return;
        bool isRaining = save.currentWeather == TGC.Weather.Rainy;
        for (; record.lastModifiedDay < save.currentDay; record.lastModifiedDay++)
            PassDay(isRaining);
        DaysPassed(isRaining);
    }

    protected virtual void PassDay(bool isRaining) { }
    protected virtual void DaysPassed(bool isRaining) { }

    internal void Attach(TavroSavePlayer.IslandInteractableObjectSaveData record)
    {
        interactableObjectSaveData = record;
        record.interactableObject = this;
        Restore(record.param.Split(':'));
        TavroWorldNews.ThingCame.Raise(this);
    }

    /// <summary>A sign may hang over it that can be seen from afar.</summary>
    public virtual bool HasIndicator => interactableSOData is { hasIndicator: true, indicatorIcon.Length: > 0 };

    /// <summary>What the sign shows now; empty for nothing.</summary>
    public virtual string IndicatorIcon => interactableSOData?.indicatorIcon ?? "";

    /// <summary>It does not do what was wanted, and says so with its whole body.</summary>
    protected void Tremble() =>
        (Find<TavroObjectShake>()
            ?? Object.Add(new TavroObjectShake { shakeDirection = TavroObjectShake.ShakeDirection.SHAKE_X, shakePower = 0.05f, shakeDuration = 0.35f }))
            .Play();

    protected void SaveParam() => TavroUserData.GetSelectedPlayerData()?.Islands.UpdateIslandInteractableObjectParams(this);

    /// <summary>A field of the record that an older or a damaged one may lack.</summary>
    protected static string Field(string[] parameters, int index) => index < parameters.Length ? parameters[index] : "";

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

    // ---- being carried

    private const float LiftTime = 0.2f, LowerTime = 0.32f, OverHead = 1.56f, BeforeHim = 0.9f;

    private Tween? _lifting;

    /// <summary>Who has it in his hands, or bends down for it.</summary>
    public TavroCharacter? Carrier { get => field.Live(); internal set; }

    /// <summary>Where it touches the ground: what has its middle in itself stands on its foot.</summary>
    internal Vector3 Foot => Object.Position + new Vector3(0, FootHeight, 0);
    private protected float FootHeight => Find<Model>() is { } model ? Vector3.Transform(model.Mesh.Min, model.Offset).Y * Object.LocalScale.Y : 0;

    internal void BeCarried(TavroCharacter carrier)
    {
        Highlight(false);
        SetSolid(false);
        // Over his head it would open the hole through which he is seen behind things.
        foreach (var model in Object.Components.OfType<Model>())
            model.MayHide = false;
        Object.SetParent(carrier.Object);
        Object.LocalRotation = Quaternion.Identity;
        _isHeldHigh = true;
        _restsOn = null;
        MoveInHands(new(0, OverHead, 0), LiftTime);
        GameLoop.Current.Sound.Play(TavroAudioResources.ui_pickInventoryItemCue, Object.Position);
    }

    /// <summary>How high the hands were when it came to rest over his head.</summary>
    private float? _restsOn;
    private bool _isHeldHigh;

    internal bool IsOverHead => _isHeldHigh && _lifting is { IsRunning: false };

    internal void FollowHands(float height)
    {
        _restsOn ??= height;
        Object.LocalPosition = Object.LocalPosition with { Y = OverHead - FootHeight + height - _restsOn.Value };
    }

    /// <summary>Lets it sink with the hands of whoever puts it down.</summary>
    internal void BeLowered()
    {
        _isHeldHigh = false;
        if (Object.Parent == Carrier?.Object)      // he may have it not yet
            MoveInHands(new(0, 0.1f, BeforeHim), LowerTime);
    }

    private void MoveInHands(Vector3 foot, float seconds)
    {
        Vector3 from = Object.LocalPosition, to = foot - new Vector3(0, FootHeight, 0);
        _lifting?.Stop();
        _lifting = Tweens.Value(this, 0, 1, seconds, way => Object.LocalPosition = Vector3.Lerp(from, to, way));
    }

    internal void BePutDown(Vector3 place)
    {
        Carrier = null;
        _isHeldHigh = false;
        _lifting?.Stop();
        foreach (var model in Object.Components.OfType<Model>())
            model.MayHide = true;
        Object.SetParent(null);
        place.Y -= FootHeight;
        Object.Position = place;
        SetSolid(true);
        if (interactableObjectSaveData is { } record)
            (record.interactablePosition, record.interactableEulerAngle) = (place, new(0, Object.Yaw, 0));
        GameLoop.Current.Sound.Play(TavroAudioResources.buildingDropCue, place);
        TavroVFXResources.Play("dust", place);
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

    protected override void OnDestroy()
    {
        TavroWorldMgr.core?.Forget(this);
        if (interactableObjectSaveData is { } record && record.interactableObject == this)
            record.interactableObject = null;
    }
}
