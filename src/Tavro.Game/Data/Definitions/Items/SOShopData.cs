using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A shop or a station.</summary>
public sealed class SOShopData : IDefinition
{
    public string id = "";

    /// <summary>The villager who runs it.</summary>
    public SOUnitData? owner;

    /// <summary>Time events during which it is open; without them it never is.</summary>
    public TGC.TimeEvent[] openTime = [];

    /// <summary>Title of the shop menu.</summary>
    [Names<Terms>] public string shopLocalizeName = "";

    /// <summary>A prompt indicator shows over the shop.</summary>
    public bool hasIndicator = true;

    [Names<Sprite>] public string indicatorIcon = "";

    /// <summary>The tabs of the shop, each with its entries.</summary>
    public TavroShopItemCategoryData[] shopItemData = [];

    /// <summary>Items are crafted from their craftingRequirement instead of bought with priceItem.</summary>
    public bool IsCraftingShop;

    /// <summary>A crafting shop lists only what can be made now.</summary>
    public bool showCraftableItemsOnly = true;

    /// <summary>Sells skills (their skill items).</summary>
    public bool IsSkillShop;

    /// <summary>A cooking station.</summary>
    public bool IsCookeryShop;

    /// <summary>Every entry is bought once.</summary>
    public bool IsOneTimePurchaseShop;

    /// <summary>What stands at them once they were bought.</summary>
    [Names<Terms>] public string oneTimePurchaseText = "";

    /// <summary>Sound of a completed purchase.</summary>
    [Names<Cue>] public string transactionCompleteCue = "";

    string IDefinition.Id => id;
}

/// <summary>An entry of a shop, for sale once its objective is done.</summary>
public sealed class TavroShopItemData : TavroMaterialData
{
    public SOObjectiveData? unlockedObjectiveData;
}

/// <summary>One tab of a shop.</summary>
public sealed class TavroShopItemCategoryData
{
    public SOShopItemCategoryData? category;
    public TavroShopItemData[] shopItems = [];
}

public sealed class SOShopItemCategoryData : IDefinition
{
    public string id = "";

    /// <summary>The term of its title.</summary>
    [Names<Terms>] public string localizeName = "";
    [Names<Sprite>] public string icon = "";

    string IDefinition.Id => id;
}
