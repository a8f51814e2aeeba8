using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Wakes a ring, or lets it sleep.</summary>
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

/// <summary>Gives the players what a pillar holds.</summary>
public sealed class TavroFlow_RelicPillarGivePlayerTheItem : StoryCommand
{
    public SceneItem relicPillar;
    protected override void Do() => relicPillar.Find<TavroInteractableObjectRelicPillar>()?.GivePlayerTheItem();
}

/// <summary>Removes for good what is in the way.</summary>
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
        item.Name = sceneItemName;
        item.LocalPosition = default;
        item.Spawn(parent);
    }
}

/// <summary>Takes a thing of the scene away for good.</summary>
public sealed class TavroFlow_HideSceneItem : StoryCommand
{
    public string sceneItemName = "";
    protected override void Do() => GameLoop.Current.Scenes.Find(sceneItemName)?.Destroy();
}
