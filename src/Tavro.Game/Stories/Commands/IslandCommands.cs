using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>Opens a way to another island, or shuts it.</summary>
public sealed class TavroFlow_IslandTeleporter : StoryCommand
{
    public SceneItem teleporter;
    public string sceneItemName { init => teleporter = value; }
    public bool enable = true;

    protected override void Do()
    {
        if (teleporter.Find<TavroIslandTeleporter>() is not { } portal)
            return;
        if (enable)
            portal.EnablePortal();
        else
            portal.DisablePortal();
    }
}

/// <summary>Sends everybody on a journey, or home. The scene is over with that: what is to be remembered comes before.</summary>
public sealed class TavroFlow_TeleportToScene : StoryCommand
{
    public SceneItem teleporter;
    public string sceneItemName { init => teleporter = value; }
    public bool teleportToHome;
    public TGC.TeleportToHomeType teleportToHomeType;
    public float teleportToHomeDelay;

    public override string Gives => "control";

    protected override void Do()
    {
        Events?.DeactivateEvent(resumeTime: false);
        foreach (var player in Players)
            player.character?.ChangeState(TGC.UnitState.Idle);
        if (teleportToHome)
            TavroMainController.core?.TeleportToHome(teleportToHomeType, teleportToHomeDelay);
        else
            teleporter.Find<TavroIslandTeleporter>()?.TeleportToScene();
    }
}

/// <summary>From now on the save counts another island as the present one. Nobody travels.</summary>
public sealed class TavroFlow_SetActiveIslandData : StoryCommand
{
    public string islandSOData = "";
    public bool initializePreviousIslandID;

    public override IEnumerable<Reference> References => Names(("island", islandSOData));

    protected override void Do()
    {
        if (Save is not { } save || islandSOData.Length == 0)
            return;
        save.currentIslandID = islandSOData;
        if (initializePreviousIslandID)
            save.previousIslandID = islandSOData;
    }
}

public sealed class TavroFlow_DisplayIslandName : StoryCommand
{
    protected override void Do()
    {
        if (TavroIslandManager.core?.currentIslandSOData is { } island)
            TavroMainController.core?.DisplayIslandName(island);
    }
}

public sealed class TavroFlow_HideIslandName : StoryCommand
{
    protected override void Do() => TavroWorldNews.PlaceNamed.Raise("");
}

/// <summary>The day from which a place counts how long it stays empty: today, or another one.</summary>
public sealed class TavroFlow_SetIslandSpawnerDayOfDeath : StoryCommand
{
    public string islandSpawnerSOData = "";
    public bool setCurrentDay = true;
    public int customDay = -1;

    protected override void Do() => Save?.Islands.UpdateIslandSpawnerDataDayOfDeath(islandSpawnerSOData, setCurrentDay ? Save.currentDay : customDay);
}

/// <summary>Calls those of one place on the island, or sends nobody after them any more.</summary>
public sealed class TavroFlow_IslandSpawner : StoryCommand
{
    public SceneItem spawner;
    public string sceneItemName { init => spawner = value; }
    public bool activate = true;

    protected override void Do()
    {
        // The mark in the island's drawing is called like the place, and each kind has a spawner of its own there.
        var kinds = GameLoop.Current.Scenes.All<TavroIslandSpawner>().FindAll(kind => kind.Object.Name == spawner.Name);
        if (kinds.Count == 0)
            Miss($"place '{spawner.Name}'");
        foreach (var kind in kinds)
            if (activate)
                kind.Activate();
            else
                kind.Deactivate();
    }
}

/// <summary>Those who wait for it come now, from all places or from those with this id, unless the story wants the island quiet.</summary>
public sealed class TavroFlow_ActivateIslandSpawner : StoryCommand
{
    private const float ComesAfter = 0.65f;

    public bool activateAllSpawner;
    public string islandSpawnerSOData = "";

    /// <summary>Also those that only come when they are called.</summary>
    public bool forceLoad = true;
    public bool canSpawnInEvent;

    protected override IEnumerator<Wait> IEDo()
    {
        yield return Wait.Seconds(ComesAfter);
        if (activateAllSpawner)
            TavroIslandSpawnerMgr.core?.ActivateAllSpawner(forceLoad, canSpawnInEvent);
        else
            TavroIslandSpawnerMgr.core?.ActivateSpawner(islandSpawnerSOData, forceLoad, canSpawnInEvent);
    }
}

/// <summary>Everybody who belongs to the island comes back at once.</summary>
public sealed class TavroFlow_ReactivateIslandSpawner : StoryCommand
{
    public bool forceLoad;
    public bool canSpawnInEvent;

    protected override void Do() => TavroIslandSpawnerMgr.core?.ActivateAllSpawner(forceLoad, canSpawnInEvent);
}

public sealed class TavroFlow_DeactivateIslandSpawner : StoryCommand
{
    public bool deactivateAllSpawner;
    public string islandSpawnerSOData = "";

    protected override void Do()
    {
        if (deactivateAllSpawner)
            TavroIslandSpawnerMgr.core?.DeactivateAllSpawner();
        else
            TavroIslandSpawnerMgr.core?.DeactivateSpawner(islandSpawnerSOData);
    }
}

/// <summary>A fight of the island begins, with its ring around it.</summary>
public sealed class TavroFlow_TriggerIslandSpecialRegion : StoryCommand
{
    public SceneItem specialRegion;
    protected override void Do() => specialRegion.Find<TavroIslandSpecialRegion>()?.Activate(Player);
}

/// <summary>A ring begins to draw, or stops.</summary>
public sealed class TavroFlow_TeleporterActivation : StoryCommand
{
    public SceneItem teleporter;
    public bool isOpen;

    protected override void Do() => teleporter.Find<TavroInteractableObjectTeleporter>()?.SetOpen(isOpen);
}

public sealed class TavroFlow_ChestInventory : StoryCommand
{
    public SceneItem chestInventory;
    public bool isLocked;

    protected override void Do() => chestInventory.Find<TavroInteractableObjectChestInventory>()?.IsLocked = isLocked;
}

public sealed class TavroFlow_RepairBridge : StoryCommand
{
    public SceneItem bridge;
    protected override void Do() => bridge.Find<TavroInteractableObjectBridge>()?.Activate();
}

/// <summary>A pillar lights up, while the scene goes on.</summary>
public sealed class TavroFlow_RelicPillarPlayAnimation : StoryCommand
{
    public SceneItem relicPillar;
    protected override void Do() => relicPillar.Find<TavroInteractableObjectRelicPillar>()?.PlayAnimation();
}

/// <summary>What a pillar holds is theirs from now on.</summary>
public sealed class TavroFlow_RelicPillarGivePlayerTheItem : StoryCommand
{
    public SceneItem relicPillar;
    protected override void Do() => relicPillar.Find<TavroInteractableObjectRelicPillar>()?.GivePlayerTheItem();
}

/// <summary>Something that was in the way is gone for good.</summary>
public sealed class TavroFlow_BoulderDestroy : StoryCommand
{
    public SceneItem destroyableObject;

    protected override void Do()
    {
        // A scene may have put it out of sight already.
        if (SceneItem.FindHidden(destroyableObject.Name)?.Find<TavroInteractableObjectDestroyable>() is { } obstacle)
            obstacle.DestroyMe();
        else if (destroyableObject.Find<TavroInteractableObject>() is { } item)
            item.DestroyThisObject(Player?.character?.Object ?? item.Object);
    }
}

// ---- things that are only shown

/// <summary>Puts a thing of the scene under another one: on the ground, or into a hand.</summary>
public sealed class TavroFlow_ShowSceneItem : StoryCommand
{
    public Func<SceneObject>? mouldSceneItem;
    public string sceneItemName = "";
    public SceneItem parentContainer;

    protected override void Do()
    {
        if (mouldSceneItem == null || parentContainer.Find() is not { } parent)
        {
            Miss($"place for '{sceneItemName}'");
            return;
        }
        var item = mouldSceneItem();
        (item.Name, item.LocalPosition) = (sceneItemName, default);
        item.Spawn(parent);
    }
}

/// <summary>Takes it away for good.</summary>
public sealed class TavroFlow_HideSceneItem : StoryCommand
{
    public string sceneItemName = "";
    protected override void Do() => GameLoop.Current.Scenes.Find(sceneItemName)?.Destroy();
}

public sealed class TavroFlow_ShowDamage : StoryCommand
{
    public SceneItem target;
    public int damage;
    public bool crit;
    public TavroWorldNews.Points damageType;

    protected override void Do()
    {
        if (target.Find() is { } item)
            TavroWorldNews.PointsChanged.Raise((damage, item.Position + System.Numerics.Vector3.UnitY, crit ? TavroWorldNews.Points.Critical : damageType));
    }
}

/// <summary>News for both players, in the words of the story. They come when a scene has given control back.</summary>
public sealed class TavroFlow_GlobalNotification : StoryCommand
{
    public string text = "";
    public string icon = "";

    /// <summary>Heard in place of the usual sound; with <see cref="useDefaultCueIfNull"/> off and none given, it comes quietly.</summary>
    public string notifCue = "";
    public bool useDefaultCueIfNull = true;

    public override IEnumerable<Reference> References => Names(("text", text), ("icon", icon), ("cue", notifCue));

    protected override void Do() =>
        TavroMainController.core?.RequestGlobalNotification(icon, Stories.Translate("", text), notifCue.Length > 0 || !useDefaultCueIfNull ? notifCue : TavroAudioResources.ui_finalSelectionCue);
}

/// <summary>An effect at a place; or one that flies from there to another one.</summary>
public sealed class TavroFlow_ShowVFX : StoryCommand
{
    private readonly Routine _flight = new();

    public string baseVfx = "";
    public System.Numerics.Vector3 position;
    public SceneItem target;

    /// <summary>It lies on the ground there.</summary>
    public bool baseRaycast;
    public System.Numerics.Vector3 baseRaycastOffset;
    public string vfxCue = "";

    /// <summary>Where to it flies, and how: metres a second, how near is near enough, and when it gives up.</summary>
    public SceneItem startPositionTransform, endPositionTransform;
    public bool usePlayerAsStartPosition;
    public float movementSpeed;
    public float distanceThreshold = 0.4f;
    public float lifeTimeErrorDelay = 3;
    public bool waitForReachTarget;

    public bool isMoving => endPositionTransform.IsNamed;

    public override IEnumerable<Reference> References => Names(("effect", baseVfx), ("cue", vfxCue));

    public override void Enter(Entry entry)
    {
        var place = (target.IsNamed ? target.Find()?.Position : null) ?? position;
        if (isMoving)
            place = usePlayerAsStartPosition ? Player?.character?.Center ?? place : startPositionTransform.Find()?.Position ?? place;
        if (baseRaycast)
            place = GameLoop.Current.Physics.SnapToGround(place + System.Numerics.Vector3.UnitY);
        var effect = TavroVFXResources.Play(baseVfx, place + baseRaycastOffset, yaw: 0);
        if (vfxCue.Length > 0)
            GameLoop.Current.Sound.Play(vfxCue, place);
        if (effect == null)
            Miss($"effect '{baseVfx}'");
        if (effect == null || !isMoving || endPositionTransform.Find() is not { } end)
        {
            entry.Continue();
            return;
        }
        _flight.Start(IEFly(effect, effect.Use, end.Position), Flowchart);
        if (waitForReachTarget)
            entry.Run(IEWaitFor(_flight));
        else
            entry.Continue();
    }

    private static IEnumerator<Wait> IEWaitFor(Routine flight)
    {
        yield return flight;
    }

    private IEnumerator<Wait> IEFly(SceneObject effect, int use, System.Numerics.Vector3 goal)
    {
        var way = goal - effect.Position;
        float distance = way.Length();
        for (float time = 0; time < lifeTimeErrorDelay && distance > distanceThreshold && effect.IsLive() && effect.Use == use; time += GameLoop.Current.Clock.Delta)
        {
            float step = MathF.Min(distance, movementSpeed * GameLoop.Current.Clock.Delta);
            effect.Position += System.Numerics.Vector3.Normalize(goal - effect.Position) * step;
            distance -= step;
            yield return Wait.Frame;
        }
        if (effect.IsLive() && effect.Use == use)
            GameLoop.Current.Pools.Game.Despawn(effect);
    }
}
