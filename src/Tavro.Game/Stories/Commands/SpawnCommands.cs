using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Flow;
using Tavro.Engine.Physics;

namespace Tavro.Game;

/// <summary>Concerns places at which somebody of the story can stand: all of one name, or all of one person.</summary>
public abstract class StoryPlaceCommand : StoryCommand
{
    public string sceneItemName = "";
    public string unitSOData = "";

    public override IEnumerable<Reference> References => Names(("unit", unitSOData));

    protected List<TavroCharacterEvent> FindPlaces() =>
        [.. sceneItemName.Length > 0 ? TavroIslandCharacterEvents.Named(sceneItemName) : TavroIslandCharacterEvents.Of(unitSOData)];
}

/// <summary>Brings somebody who belongs to the scene to his place; a crowd shares the name of its places.</summary>
public sealed class TavroFlow_SpawnCharacterEvent : StoryPlaceCommand
{
    public string characterID = "";

    protected override void Do()
    {
        var places = FindPlaces();
        if (places.Count == 0)
            Miss($"place '{sceneItemName}{unitSOData}'");
        foreach (var place in places)
            place.SpawnCharacter(characterID);
    }
}

public sealed class TavroFlow_DespawnCharacterEvent : StoryPlaceCommand
{
    protected override void Do() => FindPlaces().ForEach(static place => place.DespawnCharacter());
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
        place.canTriggerShopIfAny = canTriggerShopIfAny ?? place.canTriggerShopIfAny;
        place.facePlayerWhenTalking = facePlayerWhenTalking ?? place.facePlayerWhenTalking;
        place.activateLookAnimator = activateLookAnimator ?? place.activateLookAnimator;
        if (customIdleAnimation != null)
        {
            place.customIdleAnimation = customIdleAnimation;
            place.stopAnimationWhenTalking = stopAnimationWhenTalking;
            place.isLoopAnimation = isLoopAnimation;
            place.backToIdleState = backToIdleState;
            place.backToIdleStateDelay = backToIdleStateDelay;
            place.replayAnimationAfterBackToIdle = replayAnimationAfterBackToIdle;
            place.replayAnimationDelay = replayAnimationDelay;
        }
        place.Refresh();
    }
}

/// <summary>By which scene somebody came. What his object is tagged with says on whose side he is.</summary>
public sealed class SpawnedByEvent : Component
{
    public required string Tag { get; init; }
}

/// <summary>Makes somebody new, of any kind. He is found again by the tag.</summary>
public sealed class TavroFlow_SpawnCharacter : StoryCommand
{
    public const string EventSpawn = "Event_Spawn0";

    public string unitSOData = "";
    public Vector3 spawnPosition;
    public SceneItem targetTransform;

    /// <summary>Only where the players can walk to, and not farther off than this.</summary>
    public bool samplePosition;
    public float sampleRadius = 2;

    /// <summary>He is a foe of the players, although his kind is none.</summary>
    public bool isEnemy;

    public string eventSpawnTag = EventSpawn;
    public string spawnVFX = "";
    public Vector3 spawnVFXOffset;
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
        at = GameLoop.Current.Physics.SnapToGround(at + Vector3.UnitY);
        var body = template.Build();
        body.LocalPosition = at;
        body.Components.Add(new SpawnedByEvent { Tag = eventSpawnTag });
        body.Spawn(Flowchart.Object.Parent);
        if (isEnemy)
            body.Tag = SOGameConfig.core.TAG_ENEMY;
        TavroVFXResources.Play(spawnVFX, at + spawnVFXOffset, spawnCue);
    }

    private bool FindWay(ref Vector3 place) => GameLoop.Current.Navigation.Nearest(place, sampleRadius, out place)
        && (Player?.character is not { } character
            || GameLoop.Current.Navigation.FindPath(character.Object.Position, place, new()) == PathStatus.Complete);
}

/// <summary>Lets somebody vanish, with a puff and a sound if so wished: one, or all that came with a tag.</summary>
public sealed class TavroFlow_DespawnCharacter : StoryCommand
{
    public SceneItem character;
    public bool useEventSpawnTag;
    public string eventSpawnTag = TavroFlow_SpawnCharacter.EventSpawn;
    public string despawnVFX = "";
    public Vector3 despawnVFXOffset;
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
