using Tavro.Engine.Flow;

namespace Tavro.Game;

// None of them waits until the menu is closed again.

/// <summary>Opens a menu for whoever has begun the scene.</summary>
public sealed class TavroFlow_OpenMenu : StoryCommand
{
    public TavroPlayerMenuResourcesRef.MenuName resourceMenuName;

    /// <summary>The page of his book, if that is what opens.</summary>
    public TavroMenuGameCore.Menu menu;

    /// <summary>What the villager sells to whom he talks.</summary>
    public bool openCurrentInteractableTargetNPCShopMenu;

    protected override void Do()
    {
        if (Player is not { } player)
            return;
        if (openCurrentInteractableTargetNPCShopMenu)
            player.character?.previousTalkedNPC?.Find<TavroInteractableObjectDialogTrigger>()?.Serve(player);
        else
            TavroPlayerMenuResourcesRef.Open(player, resourceMenuName, menu);
    }
}

public sealed class TavroFlow_OpenNPCShopMenu : StoryCommand
{
    /// <summary>Whoever keeps skills shows his album, and needs no shop.</summary>
    public TGC.NPCBuildingType type;
    public string shopData = "";

    public override IEnumerable<Reference> References => Names(("shop", shopData));

    protected override void Do()
    {
        if (Player is not { } player)
            return;
        if (type == TGC.NPCBuildingType.Skill_Album)
            player.SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_skillAlbum);
        else if (SOGameDatabase.core.GetShopData(shopData) is { } shop)
            player.SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_shop, shop: shop);
    }
}

/// <summary>Serves whoever has begun the scene, if the counter is open.</summary>
public sealed class TavroFlow_OpenShop : StoryCommand
{
    public SceneItem shop;

    protected override void Do()
    {
        if (Player is { } player)
            shop.Find<TavroInteractableObjectShop>()?.Activate(player);
    }
}

/// <summary>Opens a counter for business, or shuts it, whatever the hour is.</summary>
public sealed class TavroFlow_ShopAvailability : StoryCommand
{
    public SceneItem shop;
    public bool isOpen;

    protected override void Do() => shop.Find<TavroInteractableObjectShop>()?.SetOpen(isOpen);
}

/// <summary>Closes what the players have open.</summary>
public sealed class TavroFlow_CloseMenu : StoryCommand
{
    protected override void Do() => Players.ForEach(static player => player.CloseMenu());
}

public sealed class TavroFlow_HideMobileAttackButtons : StoryCommand
{
    protected override void Do() => MobileUIController.core?.HideAttackButtons();
}

public sealed class TavroFlow_ShowMobileAttackButtons : StoryCommand
{
    protected override void Do() => MobileUIController.core?.ShowAttackButtons();
}
