namespace Tavro.Game;

/// <summary>An item with a quantity: prices, recipes, rewards, contents.</summary>
public class TavroMaterialData
{
    public SOItemData? item;
    public int quantity;

    /// <summary>How many items each dropped object carries.</summary>
    public int itemQuantity = 1;
}

/// <summary>Something that may drop; the chance is in percent.</summary>
public sealed class TavroMaterialLootsData : TavroMaterialData
{
    public float percentage;
    public bool randomizeValue;

    /// <summary>There is only one: nobody finds it while players have it, or after they gave it to a museum.</summary>
    public bool isOnlyOne;
}
