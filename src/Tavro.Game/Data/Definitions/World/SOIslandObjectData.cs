namespace Tavro.Game;

/// <summary>Which tools can work a kind of island object.</summary>
public sealed class SOIslandObjectData
{
    public TGC.IslandObjectType id;
    public TGC.WeaponBase[] interactableWeapon = [];
    public TGC.ItemSubCategory interactableSubCategory = TGC.ItemSubCategory.All;

    /// <summary>An empty list means none, unlike that of a skill.</summary>
    public bool IsInteractableByWeaponBase(TGC.WeaponBase weaponBase, TGC.ItemSubCategory weaponSubCategory)
    {
        if (interactableWeapon.Length == 0 || !SOItemData.IsSameSubCategory(interactableSubCategory, weaponSubCategory))
            return false;
        return weaponBase == TGC.WeaponBase.All || interactableWeapon.Contains(weaponBase) || interactableWeapon.Contains(TGC.WeaponBase.All);
    }
}
