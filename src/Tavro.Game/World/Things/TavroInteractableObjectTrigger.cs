using System.Globalization;
using Tavro.Engine;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>Something that is on or off: by hand, by whoever stands in its volume, or with its neighbours. It comes back as it was left.</summary>
public abstract class TavroInteractableObjectTrigger : TavroInteractableObject, IContactListener
{
    /// <summary>Whoever is in several of its volumes stands here as often.</summary>
    private readonly List<TavroCharacter> _inside = [];

    public bool activateOnTriggerEnter { get; init; } = true;
    public bool deactivateOnTriggerExit { get; init; } = true;

    /// <summary>Otherwise it does not know who is there, and goes off as soon as anybody leaves.</summary>
    public bool addCharacterOnTriggerEnter { get; init; } = true;

    /// <summary>Otherwise whoever has been there counts as there, and it never goes off by itself.</summary>
    public bool removeCharacterOnTriggerExit { get; init; } = true;

    /// <summary>Otherwise monsters and villagers count too.</summary>
    public bool triggerOnPlayerOnly { get; init; }

    /// <summary>Whoever flies over it counts as well.</summary>
    public bool triggerOnFlyingCharacter { get; init; }

    /// <summary>What a story does when somebody has switched it.</summary>
    public Action<TavroCharacter>? gameEventTrigger { get; set; }
    public bool triggerEventOnActivated { get; init; } = true;
    public bool triggerEventOnDeactivated { get; init; }

    /// <summary>Follow its switch, unless they are locked. They may form a ring.</summary>
    public List<TavroInteractableObjectTrigger> neighbours { get; } = [];

    /// <summary>Whether they follow when it goes on, and when it goes off.</summary>
    public bool triggerNeighbourOnActivated { get; init; } = true;
    public bool triggerNeighbourOnDeactivated { get; init; } = true;

    /// <summary>They are on at once, and nobody hears it.</summary>
    public bool instantTriggerOnNeighbour { get; init; }

    /// <summary>Looks for different levels; one is shown at a time.</summary>
    public SceneObject[] levelTransforms { get; init; } = [];

    public bool IsActive { get; private set; }
    public bool IsLocked { get; private set; }
    public int currentLevel { get; private set; } = -1;

    /// <summary>Whoever is in its volumes now, each of them once. Who has died there still is, until he is brought away.</summary>
    protected TavroCharacter[] Inside
    {
        get
        {
            _inside.RemoveAll(static character => !character.IsLive());
            return [.. _inside.Distinct()];
        }
    }

    /// <summary>The answer for every step, as the list is made anew each time.</summary>
    protected bool IsEmpty => _inside.Count == 0;

    public override string Param => string.Create(CultureInfo.InvariantCulture, $"{(IsActive ? Yes : No)}:{currentLevel}:{(IsLocked ? Yes : No)}");

    protected override void Restore(string[] parameters)
    {
        IsActive = Field(parameters, 0) == Yes;
        IsLocked = Field(parameters, 2) == Yes;
        SetLevelTransform(Number(parameters, 1, missing: -1));
        Switched(withAnimation: false);
    }

    /// <param name="activator">Who did it; null for a story or a neighbour.</param>
    public void Activate(TavroCharacter? activator = null, bool withAnimation = true) => Set(true, activator, withAnimation);

    public void Deactivate(TavroCharacter? activator = null, bool withAnimation = true) => Set(false, activator, withAnimation);

    public void SetLocked(bool locked)
    {
        IsLocked = locked;
        SaveParam();
    }

    /// <summary>A level without a look changes nothing.</summary>
    public void SetLevelTransform(int level)
    {
        if (level < 0 || level == currentLevel || level >= levelTransforms.Length)
            return;
        currentLevel = level;
        for (int i = 0; i < levelTransforms.Length; i++)
            levelTransforms[i].Active = i == level;
        SaveParam();
    }

    /// <summary>Whether this unit may switch it.</summary>
    protected virtual bool MaySwitch(TavroCharacter activator, bool on) => true;

    /// <summary>True when it needs some time for it, and will do it by itself.</summary>
    protected virtual bool SwitchesLater(bool on, TavroCharacter? activator, bool withAnimation) => false;

    /// <summary>It looks and acts by <see cref="IsActive"/> now.</summary>
    protected virtual void Switched(bool withAnimation) { }

    private void Set(bool on, TavroCharacter? activator, bool withAnimation)
    {
        // What is switched already passes nothing on, so that a ring of neighbours comes to an end.
        if (IsActive == on || activator != null && (IsLocked || !MaySwitch(activator, on)) || SwitchesLater(on, activator, withAnimation))
            return;
        IsActive = on;
        SaveParam();
        Switched(withAnimation);
        if (on ? triggerNeighbourOnActivated : triggerNeighbourOnDeactivated)
            foreach (var neighbour in neighbours)
                if (!neighbour.IsLocked)
                    neighbour.Set(on, null, withAnimation && !(on && instantTriggerOnNeighbour));
        if (activator != null && (on ? triggerEventOnActivated : triggerEventOnDeactivated))
            gameEventTrigger?.Invoke(activator);
    }

    void IContactListener.OnEntered(Collider own, Collider other)
    {
        if (other.Owner?.Find<TavroCharacter>() is not { } character
            || triggerOnPlayerOnly && !character.isLocalPlayer || !triggerOnFlyingCharacter && character.isFlying)
            return;
        if (addCharacterOnTriggerEnter)
            _inside.Add(character);
        if (activateOnTriggerEnter)
            Activate(character);
    }

    void IContactListener.OnLeft(Collider own, Collider other)
    {
        if (other.Owner?.Find<TavroCharacter>() is not { } character || addCharacterOnTriggerEnter && !_inside.Contains(character))
            return;
        if (removeCharacterOnTriggerExit)
            _inside.Remove(character);
        if (deactivateOnTriggerExit && Inside.Length == 0)
            Deactivate(character);
    }
}
