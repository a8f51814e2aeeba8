using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Flow;

namespace Tavro.Game;

// ---- states

public sealed class TavroFlow_CharacterChangeState : UnitCommand
{
    public TGC.UnitState state;
    protected override void Do(TavroCharacter unit) => unit.ChangeState(state);
}

/// <summary>Out of the game: it cannot be hit, met or led by keys. A story can still move it.</summary>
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
            IsStaged = true, Element = elementalType, IsCritical = isCritical, Flinches = flinchTarget, From = attacker?.Position, Attacker = attacker?.Find<TavroCharacter>(),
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
        TavroCombatMgr.InflictStatusEffect(unit, caster.IsNamed ? caster.Find<TavroCharacter>() : null, SOGameDatabase.core.GetStatusEffectData(statusEffectData), statusPercentage);
}

/// <summary>Gets up again, healed by these parts of its maxima.</summary>
public sealed class TavroFlow_CharacterResurrection : UnitCommand
{
    public float healHealthPercentage = 1;
    public float healManaPercentage = 1;
    public float healStaminaPercentage = 1;
    public bool showVfx = true;

    protected override void Do(TavroCharacter unit) => unit.Resurrection(healHealthPercentage, healManaPercentage, healStaminaPercentage, showVfx);
}

public sealed class TavroFlow_CharacterSheathWeapon : UnitCommand
{
    protected override void Do(TavroCharacter unit) => unit.equipment.SheathWeapon();
}

public sealed class TavroFlow_CharacterUnsheathWeapon : UnitCommand
{
    protected override void Do(TavroCharacter unit) => unit.equipment.UnSheathWeaponCompleted();
}

/// <summary>Puts something on, or takes it in its hand: players what they have in their bags.</summary>
public sealed class TavroFlow_CharacterUseEquipment : UnitCommand
{
    public string equipmentItemData = "";

    /// <summary>The weapon that it was born with, so to speak.</summary>
    public bool useEmbededWeaponData;

    public override IEnumerable<Reference> References => Names(("item", equipmentItemData));

    protected override void Do(TavroCharacter unit)
    {
        if ((useEmbededWeaponData ? unit.unitSOData?.weaponItemData : SOGameDatabase.core.GetItemData(equipmentItemData)) is not { } item)
            Miss("equipment");
        else if (unit.player is not { } player)
            unit.equipment.PutOn(item);
        else if (Save?.Items.GetInventorySaveData(player.SaveID, item) is { } record)
            TavroItemUse.Use(player, record);
    }
}

/// <summary>Dresses a villager, or gives him something to hold. What cannot be worn is left alone.</summary>
public sealed class TavroFlow_CharacterNPCUseEquipment : VillagerCommand
{
    public string equipmentSOData = "";
    public bool unsheathWeapon;

    public override IEnumerable<Reference> References => Names(("item", equipmentSOData));

    protected override void Do(TavroCharacter unit)
    {
        if (SOGameDatabase.core.GetItemData(equipmentSOData) is not { category: TGC.ItemCategory.Equipment } item)
            return;
        unit.equipment.PutOn(item);
        if (unsheathWeapon)
            unit.equipment.UnSheathWeaponCompleted();
    }
}

public sealed class TavroFlow_CharacterNPCRemoveEquipment : VillagerCommand
{
    public bool removeWeapon;
    public bool removeArmor;
    public bool removeAccessory;
    public bool removeHeadgear;

    /// <summary>Only the costume over it, or with <see cref="both"/> that, too. A weapon has none.</summary>
    public bool isCostume;
    public bool both;

    protected override void Do(TavroCharacter unit)
    {
        if (removeWeapon && (both || !isCostume))
            unit.equipment.OnEquipWeapon(null);
        foreach (var (isMeant, kind) in (ReadOnlySpan<(bool, TGC.EquipmentCategory)>)[(removeHeadgear, TGC.EquipmentCategory.Headgear), (removeArmor, TGC.EquipmentCategory.Armor), (removeAccessory, TGC.EquipmentCategory.Accessory)])
            foreach (bool over in (ReadOnlySpan<bool>)[false, true])
                if (isMeant && (both || over == isCostume))
                    unit.equipment.TakeOff(kind, over);
    }
}

/// <summary>The players go to bed, and the night passes.</summary>
public sealed class TavroFlow_CharacterGoToSleep : StoryCommand
{
    public SceneItem bed;

    protected override void Do()
    {
        if (bed.Find<TavroInteractableSpawnedObjectBed>() is { } found)
            TavroMainController.core?.GoToSleep(found);
    }
}

/// <summary>Everybody wakes up at home: the scene has shown the night.</summary>
public sealed class TavroFlow_EndNight : StoryCommand
{
    protected override void Do() => TavroMainController.core?.EndNight();
}

/// <summary>So many places have their bags, until they are counted anew, which is whenever somebody buys something. What shall stay is given as a bag.</summary>
public sealed class TavroFlow_CharacterUpgradeInventorySlot : StoryCommand
{
    public int totalSlot;

    protected override void Do()
    {
        foreach (var player in Players)
            Save?.Items.UpdateInventoryTotalAvailableSlot(player.SaveID, totalSlot);
    }
}

/// <summary>So many places has the selling box from now on, once somebody has looked into it.</summary>
public sealed class TavroFlow_CharacterUpgradeMainSellingBoxSlot : StoryCommand
{
    public int totalSlot;
    protected override void Do() => Save?.Items.UpgradeSellingBoxAvailableSlot(totalSlot);
}

// ---- looking, walking, talking with the hands

/// <summary>Turns to something, to the players, or to a side of the picture.</summary>
public sealed class TavroFlow_CharacterChangeDirection : UnitCommand
{
    public TGC.UnitDirection direction;
    public bool lookAtPlayer;
    public SceneItem transformDirection;
    public string transformName { init => transformDirection = value; }
    public float turnTime = 1;
    public bool waitUntilFinished;

    public override void Enter(Entry entry)
    {
        Do();
        if (waitUntilFinished)
            entry.Run(TimedCommand.IEWait(turnTime));
        else
            entry.Continue();
    }

    protected override void Do(TavroCharacter unit)
    {
        var target = transformDirection.IsNamed ? transformDirection.Find() : lookAtPlayer && !IsPlayer ? Players.FirstOrDefault()?.character?.Object : null;
        if (target != null)
            unit.LookToTarget(target.Position);
        else
            unit.ChangeDirection(direction);
    }
}

/// <summary>Walks or runs to a place, or stands there at once. The second player stays a little behind the first.</summary>
public sealed class TavroFlow_CharacterMoveTo : StaggeredCommand
{
    private const float Behind = 3.5f, WalkingSpeed = 2.4f, SampleRadius = 5;

    private readonly Routine _watching = new();

    public System.Numerics.Vector3 movePosition;
    public SceneItem transformPosition;

    /// <summary>At once, or gliding for a time.</summary>
    public bool snap;
    public bool snapInterpolation;
    public float interpolationTime;

    public bool isWalking;

    /// <summary>Round whatever stands between, instead of straight on.</summary>
    public bool findsWay;
    public TGC.UnitState afterMoveState = TGC.UnitState.Idle;

    /// <summary>Only where one can walk.</summary>
    public bool samplePosition;

    /// <summary>Goes on when somebody has arrived; also when this way has come to an end in any other manner.</summary>
    public bool waitUntilFinished;

    public override void Enter(Entry entry)
    {
        bool hasArrived = false;
        if (waitUntilFinished)
            GameLoop.Current.Messages.On<SceneObject>("GM_MovementComplete").Once(Flowchart, _ => hasArrived = true);
        Do();
        if (!waitUntilFinished)
            entry.Continue();
        else if (snap)
            entry.Run(TimedCommand.IEWait(snapInterpolation ? interpolationTime : 0));
        else
            entry.Run(IEArrive(() => hasArrived, [.. Targets()]));
    }

    private static IEnumerator<Wait> IEArrive(Func<bool> hasArrived, TavroCharacter[] units)
    {
        yield return Wait.Until(() => hasArrived() || !Array.Exists(units, static unit => unit.IsLive() && unit.walk.IsAutoMoving));
    }

    protected override void Do(TavroCharacter unit)
    {
        var place = transformPosition.IsNamed ? transformPosition.Find()?.Position : movePosition;
        if (place is not { } goal)
            return;
        if (IsPlayer && !unit.isMaster && Players[0].character is { } first)
            goal -= first.Object.Forward * Behind;
        if (samplePosition && GameLoop.Current.Navigation.Nearest(goal, SampleRadius, out var walkable))
            goal = walkable;
        unit.expressions.ConversationAnimationEnded();
        if (snap)
            Put(unit, goal);
        else
            Send(unit, goal);
    }

    private void Put(TavroCharacter unit, System.Numerics.Vector3 goal)
    {
        if (snapInterpolation && interpolationTime > 0)
            unit.Object.MoveTo(GameLoop.Current.Physics.SnapToGround(goal + System.Numerics.Vector3.UnitY), interpolationTime);
        else
            unit.Teleport(goal);
    }

    private void Send(TavroCharacter unit, System.Numerics.Vector3 goal)
    {
        if (unit.curState is not (TGC.UnitState.Idle or TGC.UnitState.Run))
            unit.ChangeState(TGC.UnitState.Idle);
        if (isWalking)
        {
            unit.combatData.SetMovementSpeed(MathF.Min(WalkingSpeed, unit.combatData.currentMovementSpeed));
            _watching.Start(IEResetSpeed(unit), unit);
        }
        if (findsWay)
            unit.walk.MoveToDestination(goal, end =>
            {
                if (end == TavroWalkEnd.Refused)
                    unit.walk.MoveToTargetPosition(goal);
            });
        else if (afterMoveState == TGC.UnitState.Idle)
            unit.walk.MoveToTargetPosition(goal);
        else
            unit.walk.MoveToTargetPosition(goal, () => unit.ChangeState(afterMoveState));
    }

    private static IEnumerator<Wait> IEResetSpeed(TavroCharacter unit)
    {
        yield return Wait.Frame;
        yield return Wait.Until(() => !unit.walk.IsAutoMoving);
        unit.combatData.ResetMovementSpeed();
    }
}

/// <summary>Talks with its hands. Of two players only the first, if it is not said otherwise.</summary>
public class TavroFlow_CharacterDoConversation : StaggeredCommand
{
    public Clip? conversationAnimation;
    public Clip? loopAnimation;
    public bool backToIdleState;
    public float backToIdleStateDelay = 1;

    public TavroFlow_CharacterDoConversation() => isMasterPlayerOnly = true;

    protected override void Do(TavroCharacter unit)
    {
        if (conversationAnimation != null)
            unit.expressions.DoConversationAnimation(conversationAnimation, loopAnimation, backToIdleState ? backToIdleStateDelay : 0);
        else
            Miss("gesture");
    }
}

public sealed class TavroFlow_CharacterEndConversation : StaggeredCommand
{
    protected override void Do(TavroCharacter unit) => unit.expressions.ConversationAnimationEnded();
}

public sealed class TavroFlow_CharacterShowEmoticon : StaggeredCommand
{
    public TGC.Emoticon emot;
    protected override void Do(TavroCharacter unit) => unit.expressions.DoEmoticon(emot);
}

/// <summary>Says something over its head, while everybody goes on with what he is doing.</summary>
public sealed class TavroFlow_CharacterShowBubbleChat : UnitCommand
{
    public string text = "";

    /// <summary>A term of the texts, in place of words of the story.</summary>
    public string term = "";

    public override IEnumerable<Reference> References => Names(("text", text), ("term", term));
    protected override void Do(TavroCharacter unit) => unit.expressions.DoChat(term.Length > 0 ? term : Line, isForPlayers: true);
    private string Line => Flowchart.Fill(Stories.Translate($"SAY.{Flowchart.Name}.{ItemId}.{character.Name}", text));
}

public sealed class TavroFlow_CharacterShadowVisibility : UnitCommand
{
    public bool player1Only { init => isMasterPlayerOnly = value; }
    public bool show;

    protected override void Do(TavroCharacter unit)
    {
        if (show)
            unit.characterSkin.ShowShadow();
        else
            unit.characterSkin.HideShadow();
    }
}

public sealed class TavroFlow_CharacterUpdateAnimatorSpeed : UnitCommand
{
    public float speed;
    public bool resetSpeed;

    protected override void Do(TavroCharacter unit)
    {
        unit.combatData.currentAnimatorSpeed = resetSpeed ? 1 : speed;
        unit.limbs.SetAnimatorSpeedToOriginal(true);
    }
}

public sealed class TavroFlow_CharacterUpdateMovementSpeed : UnitCommand
{
    public float speed;
    public bool resetSpeed;

    protected override void Do(TavroCharacter unit)
    {
        if (resetSpeed)
            unit.combatData.ResetMovementSpeed();
        else
            unit.combatData.SetMovementSpeed(speed);
    }
}

/// <summary>He acts by himself, or stands where the scene has put him.</summary>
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

/// <summary>Whether he can be spoken to.</summary>
public sealed class TavroFlow_CharacterNPCSelectorInteraction : VillagerCommand
{
    public bool IsActive;
    protected override void Do(TavroCharacter unit) => unit.Find<TavroInteractableObjectDialogTrigger>()?.Enabled = IsActive;
}

// ---- coming and going

/// <summary>Somebody who belongs to the scene comes to his place; a crowd shares the name of its places.</summary>
public sealed class TavroFlow_SpawnCharacterEvent : StoryCommand
{
    public string sceneItemName = "";
    public string unitSOData = "";
    public string characterID = "";

    public override IEnumerable<Reference> References => Names(("unit", unitSOData));

    protected override void Do()
    {
        var places = (sceneItemName.Length > 0 ? TavroIslandCharacterEvents.Named(sceneItemName) : TavroIslandCharacterEvents.Of(unitSOData)).ToList();
        if (places.Count == 0)
            Miss($"place '{sceneItemName}{unitSOData}'");
        foreach (var place in places)
            place.SpawnCharacter(characterID);
    }
}

public sealed class TavroFlow_DespawnCharacterEvent : StoryCommand
{
    public string sceneItemName = "";
    public string unitSOData = "";

    public override IEnumerable<Reference> References => Names(("unit", unitSOData));

    protected override void Do()
    {
        foreach (var place in (sceneItemName.Length > 0 ? TavroIslandCharacterEvents.Named(sceneItemName) : TavroIslandCharacterEvents.Of(unitSOData)).ToList())
            place.DespawnCharacter();
    }
}

/// <summary>Changes how somebody behaves at his place. What is not given stays as it is.</summary>
public sealed class TavroFlow_UpdateCharacterEvent : StoryCommand
{
    public SceneItem characterEvent;
    public bool? canTriggerShopIfAny;
    public bool? facePlayerWhenTalking;
    public bool? activateLookAnimator;
    public Clip? customIdleAnimation;
    public bool stopAnimationWhenTalking = true;
    public bool isLoopAnimation;
    public bool backToIdleState;
    public float backToIdleStateDelay = 1;
    public bool replayAnimationAfterBackToIdle;
    public float replayAnimationDelay;

    protected override void Do()
    {
        if (characterEvent.Find<TavroCharacterEvent>() is not { } place)
            return;
        (place.canTriggerShopIfAny, place.facePlayerWhenTalking) = (canTriggerShopIfAny ?? place.canTriggerShopIfAny, facePlayerWhenTalking ?? place.facePlayerWhenTalking);
        place.activateLookAnimator = activateLookAnimator ?? place.activateLookAnimator;
        if (customIdleAnimation != null)
        {
            (place.customIdleAnimation, place.stopAnimationWhenTalking, place.isLoopAnimation) = (customIdleAnimation, stopAnimationWhenTalking, isLoopAnimation);
            (place.backToIdleState, place.backToIdleStateDelay, place.replayAnimationAfterBackToIdle, place.replayAnimationDelay) = (backToIdleState, backToIdleStateDelay, replayAnimationAfterBackToIdle, replayAnimationDelay);
        }
        place.Refresh();
    }
}

/// <summary>By which scene somebody came. What his object is tagged with says on whose side he is.</summary>
public sealed class SpawnedByEvent : Component
{
    public required string Tag { get; init; }
}

/// <summary>Somebody new, of any kind. He is found again by the tag.</summary>
public sealed class TavroFlow_SpawnCharacter : StoryCommand
{
    public const string EventSpawn = "Event_Spawn0";

    public string unitSOData = "";
    public System.Numerics.Vector3 spawnPosition;
    public SceneItem targetTransform;

    /// <summary>Only where the players can walk to, and not farther off than this.</summary>
    public bool samplePosition;
    public float sampleRadius = 2;

    public string eventSpawnTag = EventSpawn;
    public string spawnVFX = "";
    public System.Numerics.Vector3 spawnVFXOffset;
    public string spawnCue = "";

    public override IEnumerable<Reference> References => Names(("unit", unitSOData), ("effect", spawnVFX), ("cue", spawnCue));

    protected override void Do()
    {
        var place = targetTransform.IsNamed ? targetTransform.Find()?.Position : spawnPosition;
        // The place first: whoever cannot come leaves nothing behind.
        if (place is not { } at || samplePosition && !FindWay(ref at) || SOGameDatabase.core.GetUnitData(unitSOData)?.unitObject is not { } template)
        {
            Miss($"place for '{unitSOData}'");
            return;
        }
        at = GameLoop.Current.Physics.SnapToGround(at + System.Numerics.Vector3.UnitY);
        var body = template.Build();
        body.LocalPosition = at;
        body.Components.Add(new SpawnedByEvent { Tag = eventSpawnTag });
        body.Spawn(Flowchart.Object.Parent);
        TavroVFXResources.Play(spawnVFX, at + spawnVFXOffset, spawnCue);
    }

    private bool FindWay(ref System.Numerics.Vector3 place) => GameLoop.Current.Navigation.Nearest(place, sampleRadius, out place)
        && (Player?.character is not { } character || GameLoop.Current.Navigation.FindPath(character.Object.Position, place, new()) == Engine.Physics.PathStatus.Complete);
}

/// <summary>Vanishes, with a puff and a sound if so wished: one, or all that came with a tag.</summary>
public sealed class TavroFlow_DespawnCharacter : StoryCommand
{
    public SceneItem character;
    public bool useEventSpawnTag;
    public string eventSpawnTag = TavroFlow_SpawnCharacter.EventSpawn;
    public string despawnVFX = "";
    public System.Numerics.Vector3 despawnVFXOffset;
    public string despawnCue = "";

    public override IEnumerable<Reference> References => Names(("effect", despawnVFX), ("cue", despawnCue));

    protected override void Do()
    {
        IEnumerable<TavroCharacter?> leaving = useEventSpawnTag
            ? GameLoop.Current.Scenes.All<SpawnedByEvent>().Where(item => item.Tag == eventSpawnTag).Select(static item => item.Find<TavroCharacter>())
            : [character.Find<TavroCharacter>()];
        foreach (var unit in leaving.OfType<TavroCharacter>().ToList())
        {
            TavroVFXResources.Play(despawnVFX, unit.Object.Position + despawnVFXOffset, despawnCue);
            unit.Despawn();
        }
    }
}
