using Tavro.Engine.Flow;

namespace Tavro.Game;

// None of them waits until the menu is closed again.

/// <summary>Opens a page of the book that whoever has begun the scene carries with him.</summary>
public sealed class TavroFlow_OpenMenu : StoryCommand
{
    public TavroMenuGameCore.Menu menu;

    protected override void Do() => Player?.SetActivePlayerMenu<TavroMenuGameCore>(book => book.startMenu = menu);
}

/// <summary>Asks whoever has begun the scene where all players shall go: to the stone that was reached last, or to where people live.</summary>
public sealed class TavroFlow_OpenSavePointMenu : StoryCommand
{
    protected override void Do() => Player?.SetActivePlayerMenu<TavroMenuPages>(static menu => menu.Show("General/Teleport",
        new TavroPanelTeleporter(TavroInteractableObjectTeleporter.GetDestinations([TavroUserData.GetSelectedPlayerData()!.currentCheckPointIslandID]), static island => TavroIslandTeleporter.Travel(new(island, island.checkPointSpawnDirection)))));
}

public sealed class TavroFlow_OpenNPCShopMenu : StoryCommand
{
    public string shopData = "";

    public override IEnumerable<Reference> References => Names(("shop", shopData));

    protected override void Do()
    {
        if (Player is { } player && SOGameDatabase.core.GetShopData(shopData) is { } shop)
            player.SetActivePlayerMenu<TavroMenuShop>(menu => menu.shopSOData = shop);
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
    protected override void Do() => TavroMainController.core?.DeactivatePlayerMenus();
}

public sealed class TavroFlow_HideMobileAttackButtons : StoryCommand
{
    protected override void Do() => MobileUIController.core?.HideAttackButtons();
}

public sealed class TavroFlow_ShowMobileAttackButtons : StoryCommand
{
    protected override void Do() => MobileUIController.core?.ShowAttackButtons();
}
