using Tavro.Engine.Flow;

namespace Tavro.Game;

public sealed class TavroFlow_CharacterChangeState : UnitCommand
{
    public TGC.UnitState state;
    protected override void Do(TavroCharacter unit) => unit.ChangeState(state);
}

/// <summary>Takes a unit out of the game: it cannot be hit, met or led by keys. A story can still move it.</summary>
public sealed class TavroFlow_CharacterDisable : UnitCommand
{
    public bool hideCharacter;

    /// <summary>Others walk through it.</summary>
    public bool disableCollider;

    /// <summary>It stays exactly where it is put, also inside of things, until it is enabled again.</summary>
    public bool disableCharacterController;

    protected override void Do(TavroCharacter unit)
    {
        unit.Disable(hideCharacter, disableCollider);
        unit.Walker.CanMove &= !disableCharacterController;
    }
}

public sealed class TavroFlow_CharacterEnable : UnitCommand
{
    protected override void Do(TavroCharacter unit) => unit.Enable();
}

public sealed class TavroFlow_CharacterDispell : UnitCommand
{
    public string vfx = "";
    public string vfxCue = "";

    public override IEnumerable<Reference> References => Names(("effect", vfx), ("cue", vfxCue));

    protected override void Do(TavroCharacter unit)
    {
        unit.Dispell();
        TavroVFXResources.Play(vfx, unit.Object.Position, vfxCue);
    }
}

public sealed class TavroFlow_CharacterGetDamage : UnitCommand
{
    public float damage;
    public TGC.DamageType damageType;
    public TGC.ElementalType elementalType;
    public bool isCritical;
    public bool flinchTarget = true;

    /// <summary>From where the blow comes: somebody, or a thing.</summary>
    public SceneItem attackerTransform;

    protected override void Do(TavroCharacter unit)
    {
        var attacker = attackerTransform.Find();
        unit.GetDamage(new(damage, damageType)
        {
            IsStaged = true, Element = elementalType, IsCritical = isCritical, Flinches = flinchTarget,
            From = attacker?.Position, Attacker = attacker?.Find<TavroCharacter>(),
        });
    }
}

public sealed class TavroFlow_CharacterImmortality : UnitCommand
{
    public bool isImmortal;
    protected override void Do(TavroCharacter unit) => unit.isImmortal = isImmortal;
}

public sealed class TavroFlow_CharacterInflictStatusEffect : UnitCommand
{
    public SceneItem caster;
    public string statusEffectData = "";

    /// <summary>The chance for each of them, in percent.</summary>
    public int statusPercentage = 100;

    public override IEnumerable<Reference> References => Names(("status effect", statusEffectData));

    protected override void Do(TavroCharacter unit) =>
        TavroCombatMgr.InflictStatusEffect(
            unit, caster.IsNamed ? caster.Find<TavroCharacter>() : null, SOGameDatabase.core.GetStatusEffectData(statusEffectData), statusPercentage);
}

/// <summary>Lets a unit get up again, healed by these parts of its maxima.</summary>
public sealed class TavroFlow_CharacterResurrection : UnitCommand
{
    public float healHealthPercentage = 1;
    public float healManaPercentage = 1;
    public float healStaminaPercentage = 1;
    public bool showVfx = true;
    public bool playSfx = true;

    protected override void Do(TavroCharacter unit) =>
        unit.Resurrection(healHealthPercentage, healManaPercentage, healStaminaPercentage, showVfx, playSfx);
}

/// <summary>Lets a villager act by himself, or keeps him where the scene has put him.</summary>
public sealed class TavroFlow_CharacterNPCAI : VillagerCommand
{
    public bool IsActive;
    public bool playSpawnAnimation;

    protected override void Do(TavroCharacter unit)
    {
        if (unit is not TavroCharacterNPC villager)
            return;
        if (IsActive)
            villager.StartAI(playSpawnAnimation);
        else
            villager.StopAI();
    }
}

/// <summary>Says whether a villager can be spoken to.</summary>
public sealed class TavroFlow_CharacterNPCSelectorInteraction : VillagerCommand
{
    public bool IsActive;
    protected override void Do(TavroCharacter unit) => unit.Find<TavroInteractableObjectDialogTrigger>()?.Enabled = IsActive;
}
