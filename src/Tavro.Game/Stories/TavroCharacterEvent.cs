using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;

namespace Tavro.Game;

/// <summary>The place of somebody who belongs to a scene. He comes when the island is entered, or when the scene asks for him.</summary>
public sealed class TavroCharacterEvent : TavroBehaviour
{
    private const float AnimationDelay = 1.2f, EquipmentDelay = 1;

    private readonly Routine _idle = new(), _equipping = new();

    /// <summary>Who it is, by his id.</summary>
    public required string unitSOData { get; init; }

    /// <summary>What he is called in the scene; empty is his id.</summary>
    [NamesNothing] public string characterID { get; set; } = "";

    public bool spawnOnStart { get; init; } = true;
    public bool showQuestIndicator { get; set; }

    /// <summary>Whether he can be spoken to while he stands here.</summary>
    public bool IsSelectorInteractionActive { get; init; } = true;
    public bool canTriggerShopIfAny { get; set; } = true;
    public bool facePlayerWhenTalking { get; set; } = true;
    public bool facePlayerWhenOpenShopMenu { get; init; }

    /// <summary>His head goes with players who come near.</summary>
    public bool activateLookAnimator { get; set; }

    /// <summary>On whose side he stands here, if it is not that of his kind.</summary>
    public bool isNPC { get; init; }
    public bool isEnemy { get; init; }

    /// <summary>He strolls about, or fights, as his kind does.</summary>
    public bool startAIOnSpawn { get; init; }

    /// <summary>What he has with him and wears here.</summary>
    public SOItemData? weaponData { get; init; }
    public SOItemData? armorData { get; init; }
    public SOItemData? headgearData { get; init; }
    public SOItemData? accessoryData { get; init; }

    /// <summary>What his clips can call for, by number.</summary>
    public TavroVFXData[] doEventVFX { get; init; } = [];

    /// <summary>What he does when nobody wants anything of him.</summary>
    public Clip? customIdleAnimation { get; set; }
    public bool playAnimationImmediately { get; init; }
    public bool stopAnimationWhenTalking { get; set; } = true;
    public bool isLoopAnimation { get; set; }
    public bool backToIdleState { get; set; }
    public float backToIdleStateDelay { get; set; } = 1;
    public bool replayAnimationAfterBackToIdle { get; set; }
    public float replayAnimationDelay { get; set; }

    public TavroCharacterNPC? spawnedCharacter { get => field.Live(); private set; }

    protected override void OnStart()
    {
        if (spawnOnStart)
            SpawnCharacter(characterID);
    }

    /// <summary>Brings him to his place. There is never more than one of him here.</summary>
    public void SpawnCharacter(string id)
    {
        if (spawnedCharacter != null)
            return;
        if (SOGameDatabase.core.GetUnitData(unitSOData) is not { unitObject: { } template } unit)
        {
            Log.Warn($"'{Object.Name}' waits for '{unitSOData}', who does not exist.");
            return;
        }
        // A scene that was broken off has not sent him home, and the next one has a place of its own for him.
        foreach (var other in TavroIslandCharacterEvents.Of(unitSOData))
            if (other.Object.Name != Object.Name && other.spawnedCharacter is { isEnemy: false })
                other.DespawnCharacter();
        var person = template.Build();
        characterID = id.Length > 0 ? id : unit.id;
        person.Name = characterID;
        person.LocalPosition = GameLoop.Current.Physics.SnapToGround(Object.Position + Vector3.UnitY);
        person.Yaw = Object.Yaw;
        var character = spawnedCharacter = person.Get<TavroCharacterNPC>();
        character.characterEvent = this;
        person.Components.Add(new TavroInteractableObjectDialogTrigger { Kind = "readable", Enabled = IsSelectorInteractionActive });
        person.Spawn(Object.Parent);
        TavroWorldMgr.core?.RegisterPremade();
        if (isNPC || isEnemy)
            person.Tag = isNPC ? SOGameConfig.core.TAG_NPC : SOGameConfig.core.TAG_ENEMY;
        if (startAIOnSpawn)
            character.StartAI(playSpawnAnimation: false);
        if (showQuestIndicator)
            TavroWorldNews.WishCame.Raise(person);
        if (!activateLookAnimator)
            character.DisableLookAnimator();
        if ((weaponData ?? armorData ?? headgearData ?? accessoryData) != null)
            _equipping.Start(IEUseEquipment(), this, Phase.RealTime);
        ResumeCustomIdleAnimation();
    }

    private IEnumerator<Wait> IEUseEquipment()
    {
        yield return Wait.Seconds(EquipmentDelay);
        if (weaponData != null)
            spawnedCharacter?.equipment.OnEquipWeapon(weaponData);
        foreach (var worn in (ReadOnlySpan<SOItemData?>)[armorData, headgearData, accessoryData])
            if (worn != null)
                spawnedCharacter?.equipment.PutOn(worn);
    }

    /// <summary>Shows one of his effects, by number: a clip has come to that moment.</summary>
    internal void ShowEventVFX(int eventVFXIndex)
    {
        if (spawnedCharacter is { } character)
            TavroVFXResources.Show(doEventVFX.ElementAtOrDefault(eventVFXIndex), character.Center);
    }

    /// <summary>What was changed here counts for him at once, or as soon as nobody speaks to him any more.</summary>
    public void Refresh()
    {
        if (spawnedCharacter is { } character && TavroGameEventMgr.core?.IsInTalk(character) != true)
            character.TalkIsOver();
    }

    public void DespawnCharacter()
    {
        _idle.Stop();
        spawnedCharacter?.Despawn(forceDestroy: true);
        spawnedCharacter = null;
    }

    public void ResumeCustomIdleAnimation()
    {
        if (customIdleAnimation != null && spawnedCharacter != null)
            _idle.Start(IEPlay(), this, Phase.RealTime);
    }

    public void StopCustomIdleAnimation()
    {
        _idle.Stop();
        if (customIdleAnimation != null)
            spawnedCharacter?.expressions.ConversationAnimationEnded();
    }

    private IEnumerator<Wait> IEPlay()
    {
        yield return playAnimationImmediately ? Wait.Frame : Wait.Seconds(AnimationDelay);
        do
        {
            var loop = isLoopAnimation ? customIdleAnimation : null;
            spawnedCharacter?.expressions.DoConversationAnimation(customIdleAnimation!, loop, backToIdleState ? backToIdleStateDelay : 0);
            yield return Wait.Seconds(backToIdleStateDelay + replayAnimationDelay);
        }
        while (backToIdleState && replayAnimationAfterBackToIdle && replayAnimationDelay > 0);
    }
}

/// <summary>All places of the island at which somebody of a story can stand. Several may share a name: a crowd comes at once.</summary>
public static class TavroIslandCharacterEvents
{
    private static List<TavroCharacterEvent> All => GameLoop.Current.Scenes.All<TavroCharacterEvent>();

    public static IEnumerable<TavroCharacterEvent> Named(string name) => All.Where(item => item.Object.Name == name);
    public static IEnumerable<TavroCharacterEvent> Of(string unitSOData) => All.Where(item => item.unitSOData == unitSOData);

    public static TavroCharacterNPC? GetCharacterNPCEvent(string unitSOData) => Of(unitSOData).FirstOrDefault()?.spawnedCharacter;

    public static void RefreshAllNPCQuestIndicator() => TavroWorldNews.WishesChanged.Raise();
}
