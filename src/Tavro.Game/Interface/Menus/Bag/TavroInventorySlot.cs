using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A place of a bag: what is in it, how many, and how much of its charge is left.</summary>
public sealed class TavroInventorySlot : Widget
{
    private const float UsedUpAlpha = 0.35f;

    private readonly IconView _icon = new() { At = At.Fill, Margin = 9 };
    private readonly Label _count = new("", 23) { At = At.BottomRight, Pos = new(-8, -2), Weight = Weight.Bold, Color = Theme.Cream, Outline = 3 };
    private readonly Bar _charge = new()
    {
        At = At.Bottom, Pos = new(0, -6), Size = new(70, 16), Radius = 8, Top = Theme.Sky, Bottom = Theme.SkyDeep, Active = false,
    };
    private readonly Label _key = new("", 17) { At = At.TopLeft, Pos = new(7, 2), Weight = Weight.Bold, Color = Theme.Cream, Outline = 3 };

    private readonly IconView _pin = new("pin", 26) { At = At.TopRight, Pos = new(3, -5), Active = false };

    public TavroInventorySlot(float side)
    {
        (Size, Skin, HotSkin) = (new(side), Theme.Slot, Theme.SlotHot);
        Children.Add([_icon, _charge, _count, _key, _pin]);
    }

    public TavroSavePlayer.InventorySaveData? Record { get; private set; }

    /// <param name="key">The number of the shortcut that stands for it.</param>
    public void Show(TavroSavePlayer.InventorySaveData? record, string key = "", int quantity = -1)
    {
        Record = record;
        var item = record?.itemSOData;
        _icon.Icon = item?.icon ?? "";
        int count = quantity >= 0 ? quantity : record?.quantity ?? 0;
        _count.Text = item is { stackable: true } && count > 1 ? $"{count}" : "";
        _charge.Active = item is { hasAmmunition: true, ammunition: > 0 };
        if (_charge.Active)
            _charge.Value = record!.curAmmunition / (float)item!.ammunition;
        _key.Text = key;
        _icon.Alpha = item != null && count == 0 ? UsedUpAlpha : 1;
        // It is needed for something that the players want to make.
        _pin.Active = item != null && TavroUserData.GetSelectedPlayerData()?.Pins.IsRequirementForPinnedCraftItem(item.id) == true;
    }

    /// <summary>Shows a thing of which there is none left: the place waits for more.</summary>
    public void ShowUsedUp(SOItemData item) => ShowFree(item.icon, UsedUpAlpha);

    /// <summary>An empty place that says what belongs there.</summary>
    public void ShowFree(string icon, float alpha = 0.16f)
    {
        Show(null);
        _icon.Icon = icon;
        _icon.Alpha = alpha;
    }

    public void Lock(bool isLocked)
    {
        Skin = isLocked ? Theme.SlotShut : Theme.Slot;
        HotSkin = isLocked ? null : Theme.SlotHot;
        Interactable = !isLocked;
    }
}
