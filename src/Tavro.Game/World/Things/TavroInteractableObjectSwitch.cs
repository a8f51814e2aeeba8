using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A lever that somebody pulls, or a plate on which something heavy comes to lie. What hangs on it moves with it.</summary>
public sealed class TavroInteractableObjectSwitch : TavroInteractableObjectTrigger
{
    private readonly Routine _return = new();

    /// <summary>Switched by hand; a plate is not.</summary>
    public bool IsByHand { get; init; } = true;

    /// <summary>The part that moves.</summary>
    public Leaf? switchTransform { get; init; }

    /// <summary>Once on, it stays so.</summary>
    public bool lockWhenActivate { get; init; }

    /// <summary>Goes back by itself after so many seconds; 0 for never.</summary>
    public float returnDelay { get; init; }

    /// <summary>Off for as long as it is on: a trap that it holds down.</summary>
    public List<TavroInteractableObjectTrigger> opposites { get; } = [];

    public TavroInteractableObjectSwitch() => (activateOnTriggerEnter, deactivateOnTriggerExit) = (false, false);

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) =>
        IsByHand && !(IsActive && (IsLocked || returnDelay > 0)) ? [new("Switch", Turn) { IsForFirst = true }, .. ReadNote(key: 1)] : ReadNote();

    private void Turn(TavroPlayer hand)
    {
        hand.character!.LookToTarget(Object.Position);
        if (IsActive)
            Deactivate(hand.character);
        else
            Activate(hand.character);
    }

    protected override bool MaySwitch(TavroCharacter activator, bool on) => activator.isLocalPlayer;

    protected override void Switched(bool withAnimation)
    {
        switchTransform?.Move(IsActive, withAnimation);
        if (withAnimation)
            GameLoop.Current.Sound.Play(TavroAudioResources.interactableObject_switchCue, Object.Position);
        foreach (var opposite in opposites)
            if (IsActive)
                opposite.Deactivate(null, withAnimation);
            else
                opposite.Activate(null, withAnimation);
        if (IsActive && lockWhenActivate && !IsLocked)
            SetLocked(true);
        if (IsActive && returnDelay > 0)
            _return.Start(IEReturn(), this);
        else
            _return.Stop();
    }

    private IEnumerator<Wait> IEReturn()
    {
        yield return Wait.Seconds(returnDelay);
        Deactivate();
    }
}
