using System.Globalization;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Something that is on or off: by hand, by whoever stands in its volume, or with its neighbours. It comes back as it was left.</summary>
public abstract class TavroInteractableObjectTrigger : TavroInteractableObject, IContactListener
{
    private const string Yes = "2", No = "1";

    private readonly List<TavroCharacter> _inside = [];

    public bool activateOnTriggerEnter { get; init; } = true;
    public bool deactivateOnTriggerExit { get; init; } = true;

    /// <summary>Otherwise monsters and villagers count too.</summary>
    public bool triggerOnPlayerOnly { get; init; }

    /// <summary>Follow its switch, unless they are locked. They may form a ring.</summary>
    public List<TavroInteractableObjectTrigger> neighbours { get; } = [];

    /// <summary>Looks for different levels; one is shown at a time.</summary>
    public SceneObject[] levelTransforms { get; init; } = [];

    public bool IsActive { get; private set; }
    public bool IsLocked { get; private set; }
    public int currentLevel { get; private set; } = -1;

    /// <summary>Whoever is alive in its volume.</summary>
    protected IReadOnlyList<TavroCharacter> Inside
    {
        get
        {
            _inside.RemoveAll(character => !character.IsLive() || character.curState == TGC.UnitState.Death);
            return _inside;
        }
    }

    public override string Param => string.Create(CultureInfo.InvariantCulture, $"{(IsActive ? Yes : No)}:{currentLevel}:{(IsLocked ? Yes : No)}");

    protected override void Restore(string[] parameters)
    {
        (IsActive, IsLocked) = (Field(parameters, 0) == Yes, Field(parameters, 2) == Yes);
        if (int.TryParse(Field(parameters, 1), NumberStyles.Integer, CultureInfo.InvariantCulture, out int level))
            SetLevelTransform(level);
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

    /// <summary>It looks and acts by <see cref="IsActive"/> now.</summary>
    protected virtual void Switched(bool withAnimation) { }

    private void Set(bool on, TavroCharacter? activator, bool withAnimation)
    {
        // What is switched already passes nothing on, so that a ring of neighbours comes to an end.
        if (IsActive == on || activator != null && (IsLocked || !MaySwitch(activator, on)))
            return;
        IsActive = on;
        SaveParam();
        Switched(withAnimation);
        foreach (var neighbour in neighbours)
            if (!neighbour.IsLocked)
                neighbour.Set(on, null, withAnimation);
    }

    void IContactListener.OnEntered(Collider own, Collider other)
    {
        if (other.Owner?.Find<TavroCharacter>() is not { } character || triggerOnPlayerOnly && !character.isLocalPlayer || _inside.Contains(character))
            return;
        _inside.Add(character);
        if (activateOnTriggerEnter)
            Activate(character);
    }

    void IContactListener.OnLeft(Collider own, Collider other)
    {
        if (other.Owner?.Find<TavroCharacter>() is not { } character || !_inside.Remove(character))
            return;
        if (deactivateOnTriggerExit && Inside.Count == 0)
            Deactivate(character);
    }
}

/// <summary>Lost until somebody brings it back. Then it stays.</summary>
public sealed class TavroInteractableObjectBridge : TavroInteractableObjectTrigger
{
    public required SceneObject brokenTF { get; init; }
    public required SceneObject fixedTF { get; init; }

    /// <summary>Monsters repair nothing, and nobody takes it down.</summary>
    protected override bool MaySwitch(TavroCharacter activator, bool on) => on && activator.isLocalPlayer;

    protected override void Switched(bool withAnimation)
    {
        (brokenTF.Active, fixedTF.Active) = (!IsActive, IsActive);
        if (IsActive && !IsLocked)
            SetLocked(true);
        if (IsActive && withAnimation)
            TavroVFX.Play("dust", Object.Position, TavroAudioResources.buildingDropCue);
    }
}

/// <summary>Ground on which nobody should stand.</summary>
public sealed class TavroInteractableObjectDamageable : TavroInteractableObjectTrigger
{
    private readonly Routine _hurting = new();

    /// <summary>Always on, whoever is there.</summary>
    public bool startON { get; init; }

    /// <summary>A part of their health, or points of it. Strays bear less.</summary>
    public bool damageBasedOnMaxHealth { get; init; } = true;
    public float damage { get; init; } = 0.05f;
    public float damageOnEnemy { get; init; } = 0.1f;
    public float damageDelay { get; init; } = 0.5f;
    public float knockbackPower { get; init; } = 1.5f;
    public TGC.DamageType damageType { get; init; } = TGC.DamageType.PhysicalTrueDamage;
    public bool flinchTarget { get; init; } = true;
    public TavroVFXData? hitVFX { get; init; }

    /// <summary>What it also brings, with a chance in percent. With no damage it brings only this.</summary>
    public SOStatusEffectData? statusEffectData { get; init; }
    public int statusEffectPercentage { get; init; }

    protected override void OnStart()
    {
        if (startON)
            Activate();
    }

    protected override void Switched(bool withAnimation)
    {
        if (IsActive)
            _hurting.Start(IEHurt(), this);
        else
            _hurting.Stop();
    }

    private IEnumerator<Wait> IEHurt()
    {
        while (true)
        {
            foreach (var character in Inside.ToList())
                if (character.IsCanGetDamage())
                    Hurt(character);
            yield return Wait.Seconds(damageDelay);
        }
    }

    private void Hurt(TavroCharacter character)
    {
        float amount = character.isEnemy ? damageOnEnemy : damage;
        if (damageBasedOnMaxHealth)
            amount *= character.combatData.GetAttributeValue(TGC.UnitAttributes.Health);
        if (amount > 0)
        {
            character.GetDamage(new(amount, damageType) { Flinches = flinchTarget, StatusEffect = (statusEffectData, statusEffectPercentage) });
            character.KnockBack(knockbackPower, Object.Position);
        }
        else
            TavroCombatMgr.InflictStatusEffect(character, null, statusEffectData, statusEffectPercentage);
        TavroVFX.Show(hitVFX, character.Center);
    }
}

/// <summary>Looks at the players in another way for as long as one of them is in it.</summary>
public sealed class TavroInteractableObjectVirtualCamera : TavroInteractableObjectTrigger
{
    public VirtualCamera? virtualCamera { get; init; }

    /// <summary>One of the game's own ways to look, in place of a camera of the zone.</summary>
    public CameraMode? systemCamera { get; init; }

    /// <summary>Seconds of the change there and back.</summary>
    public float switchDelay { get; init; } = 1.6f;

    /// <summary>Nobody is in it when the island is entered.</summary>
    public override string Param => "";

    protected override bool MaySwitch(TavroCharacter activator, bool on) => activator.isLocalPlayer;

    protected override void Switched(bool withAnimation)
    {
        if (TavroCameraOrbitImproved.core is not { } camera)
            return;
        if (systemCamera is { } mode)
            camera.SetCameraMode(IsActive ? mode : CameraMode.Default, switchDelay);
        else if (!IsActive || virtualCamera == null)
            camera.SwitchCamRigDefaultCamera(switchDelay);
        else
        {
            virtualCamera.Follow([.. TavroPlayerController.core!.Characters.Select(character => character.Object)]);
            camera.SwitchCamRigVirtualCamera(virtualCamera, switchDelay);
        }
    }
}
