using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A counter, a bench, a stove, a library: what is to be had, what it takes, and how many.</summary>
public sealed class TavroMenuShop : TavroPlayerMenu
{
    private readonly Label _title = UIKit.Title(""), _category = UIKit.Title("", 28), _gold = UIKit.Bold("", 24);
    private readonly Column _tabPlace = new();
    private readonly TavroUIToolTip _toolTip = new();
    private TavroRecyclingScrollView<TavroShopItem> _list = null!;
    private TavroTabs _tabs = null!;
    private TavroShopping _shopping = null!;
    private List<TavroShopItemData> _entries = [];
    private int _quantity = 1;

    public SOShopData shopSOData { get; set; } = null!;

    private TavroShopItemData? Current => _entries.ElementAtOrDefault(_list.curIndex);

    protected override Widget Body()
    {
        _list = new(TavroShopItem.Height, (row, index) => row.Show(_entries[index], _shopping, index == _list.curIndex ? _quantity : 1, index == _list.curIndex), Choose)
        {
            Sideways = direction => ChangeQuantity(direction == UIDirection.Right ? 1 : -1),
            Moved = () => SetQuantity(1),
        };
        _list.Item.OnActionUpTriggered = _ => Pin();
        _list.List.H = TavroShopItem.Height * 6;
        var window = UIKit.Window(_title, 860, new Row { Gap = 10, Children = { _category, new Space(), new IconView("pawCoin", 34), _gold } }, _tabPlace, _list.List, new HintShelf(Hints));
        return new Widget
        {
            At = At.Fill,
            Children = { WithCard(window, _toolTip) },
        };
    }

    protected override void Opened()
    {
        _shopping = new(player, shopSOData);
        _title.Term = shopSOData.shopLocalizeName;
        _tabs = new(("MoveToLeftPanel", "MoveToRightPanel"), [.. shopSOData.shopItemData.Select(tab => (tab.category!.localizeName, tab.category.icon, new Widget()))])
        {
            Changed = (_, tab) =>
            {
                if (tab >= 0)
                    ShowTab(shopSOData.shopItemData[tab]);
            },
        };
        _tabPlace.Children.Clear();
        _tabPlace.Children.Add(_tabs);
        _tabPlace.Active = _tabs.Count > 1;
        _tabs.Open(player, 0);
        _list.Item.player = player;
        _list.Item.Activate();
    }

    protected override void Closed() => _tabs.Close();

    protected override void OnUpdate()
    {
        if (TavroDialogController.core is not { WasActive: true })
            _tabs.ReadKeys(player.baseInput);
    }

    private void ShowTab(TavroShopItemCategoryData tab)
    {
        _category.Term = tab.category!.localizeName;
        _entries = [.. _shopping.Entries(tab)];
        _list.ReloadData(_entries.Count);
        SetQuantity(1);
    }

    /// <summary>Beyond the ends it begins again.</summary>
    private void ChangeQuantity(int by)
    {
        if (Current?.item is not { } item || shopSOData.IsOneTimePurchaseShop)
            return;
        int most = Math.Max(1, _shopping.GetMaximumQuantity(item));
        SetQuantity((_quantity - 1 + by + most) % most + 1);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    private void SetQuantity(int quantity)
    {
        _quantity = quantity;
        _gold.Text = TavroMath.PrettifyNumbers($"{Save.totalGold}");
        _list.List.Reload(toStart: false);
        _toolTip.Show(Current?.item, player);
        List<(string, string)> hints = [];
        if (Current is { } entry && _shopping.IsAvailable(entry, _quantity))
            hints.Add((_shopping.VerbFor(entry.item!), "Select"));
        if (CanPin)
            hints.Add((Save.IsCraftItemPinned(Current!.item!.id) ? "UnpinItem" : "PinItem", "PinItem"));
        Hints.Show(player, [.. hints, ("Close", "BackClose")]);
    }

    /// <summary>What takes more than coins can be kept in mind: its materials are marked in every bag.</summary>
    private bool CanPin => shopSOData.IsCraftingShop && Current?.item is { } item && !item.craftingRequirement.All(material => material.item == SOGameConfig.core.pawCoin);

    private void Pin()
    {
        if (!CanPin)
            return;
        string item = Current!.item!.id;
        if (Save.IsCraftItemPinned(item))
            Save.RemovePinnedCraftItem(item);
        else
            Save.PinCraftItem(item, Save.currentIslandID, shopSOData.owner?.id ?? "");
        Save.ItemsChanged();
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        SetQuantity(_quantity);
    }

    private void Choose(int index)
    {
        var entry = _entries[index];
        if (!_shopping.IsAvailable(entry, _quantity))
        {
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            return;
        }
        string count = shopSOData.IsSkillShop ? "" : $"{_quantity} ";
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm,
            $"{Translate("General/" + _shopping.VerbFor(entry.item!))} <color=#AB4E52>{count}{Translate(entry.item!.NameTerm)}</color>?", player, new("General/Confirm", () => Buy(entry)), new("General/Cancel"));
    }

    private void Buy(TavroShopItemData entry)
    {
        if (!_shopping.Buy(entry, _quantity))
            return;
        TavroAudioResources.Play(shopSOData.transactionCompleteCue);
        SetQuantity(1);
        _list.List.ViewOf(_list.curIndex)?.Punch(0.06f, 0.35f).InRealTime();
    }
}
