using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What is to be had, and on a card the one that is chosen: what it takes, and how many.</summary>
public sealed class TavroPanelShop(SOShopData shop, TavroShopping shopping, TavroShopItemCategoryData tab, string title) : TavroMenuPanel
{
    private readonly Purse _purse = new();
    private readonly Column _card = Sheet.Card();
    private TavroPanelShopConfirmation _confirmation = null!;
    private TavroRecyclingScrollView<TavroShopItem> _list = null!;
    private List<TavroShopItemData> _entries = [];
    private int _quantity = 1, _shownItems;

    /// <summary>Lets whoever serves say something: "sold", "poor", "full", "once".</summary>
    public Action<string> Answer { get; init; } = static _ => { };

    public override (string, string)[]? Hints => null;

    /// <summary>Half a picture has little height for a list with a card below it. What does not fit is drawn smaller, and its words with it.</summary>
    private static bool HasHalf => TavroGameData.IsForTwo;

    private TavroShopItemData? Current => _entries.ElementAtOrDefault(_list.curIndex);

    protected override Widget Layout()
    {
        _confirmation = new(player, shop, shopping, Answer, Bought);
        _list = new(TavroShopItem.Height, (row, index) => row.Show(_entries[index], shopping, index == _list.curIndex ? _quantity : 1), Choose)
        {
            Sideways = direction => ChangeQuantity(direction == UIDirection.Right ? 1 : -1),
            Moved = () => SetQuantity(1),
        };
        _list.Item.OnActionUpTriggered = _ => Pin();
        _list.List.H = TavroShopItem.Height * (HasHalf ? 3 : 4);
        var goods = new Column
        {
            Grow = 1, Gap = 14,
            Children =
            {
                new Row { Gap = 10, Children = { UIKit.Title(title, 30), new Space(), _purse } },
                _list.List,
            },
        };
        // The window keeps its size while one looks through the goods: about some of them there is more to say. Below the list the card takes what it needs.
        bool isBeside = !HasHalf && !GameLoop.Current.Interface.IsUpright;
        return new Sides { SideWidth = 580, Children =
        {
            goods,
            new Column { Children = { new FitBox { H = isBeside ? TavroShopItem.Height * 4 : float.NaN, Grow = 1, Most = new(2000), Children = { _card } } } },
        } };
    }

    public override void Opened()
    {
        _entries = [.. shopping.Entries(tab)];
        _list.ReloadData(_entries.Count);
        _list.Item.player = player;
        _list.Item.Activate();
        SetQuantity(1);
    }

    /// <summary>Beyond the ends it begins again.</summary>
    private void ChangeQuantity(int by)
    {
        if (Current?.item is not { } item || shop.IsOneTimePurchaseShop)
            return;
        int most = Math.Max(1, shopping.GetMaximumQuantity(item));
        SetQuantity((_quantity - 1 + by + most) % most + 1);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    /// <summary>The coins are shared: the other player may have spent some of them.</summary>
    public override void Update()
    {
        if (_shownItems != Save.Items.ItemsVersion)
            SetQuantity(Current?.item is { } item ? Math.Clamp(_quantity, 1, Math.Max(1, shopping.GetMaximumQuantity(item))) : 1);
    }

    private void SetQuantity(int quantity)
    {
        _quantity = quantity;
        _shownItems = Save.Items.ItemsVersion;
        _purse.Refresh();
        _list.List.Reload(toStart: false);
        Show();
        (string, string)[] pin = CanPin ? [(Save.Pins.IsCraftItemPinned(Current!.item!.id) ? "UnpinItem" : "PinItem", "PinItem")] : [];
        HintLine.Show(player, [.. pin, ("Close", "BackClose")]);
    }

    private void Show()
    {
        if (Current is not { item: { } item } entry)
        {
            Sheet.Fill(_card);
            return;
        }
        bool isLocked = TavroShopping.IsLocked(entry), isOwned = !isLocked && shopping.IsOwned(item);
        int most = isLocked || isOwned ? 0 : shopping.GetMaximumQuantity(item);
        Sheet.Fill(_card,
            HasHalf ? null : MakeStage(item.icon, isLocked),
            MakeHead(item),
            Sheet.About(item.GetAutomatedDescription(), 20),
            isLocked || isOwned ? null : new TavroUIToolTipRequirement("Menu/Needs", shopping.CostsOf(item, _quantity)),
            new Space(),
            most == 0 ? null : MakeDeal(item, most));
    }

    /// <summary>Its name, and how many of it he has; of skills nobody has two.</summary>
    private Widget MakeHead(SOItemData item)
    {
        string owned = item.itemType == TGC.ItemType.Skill ? "" : Sheet.Owned(Save.Items.GetOwnedQuantity(player.SaveID, item));
        return HasHalf
            ? Sheet.Head(item.icon, item.NameTerm, owned, 76)
            : new Column { Gap = 0, Children = { Sheet.Text(item.NameTerm, 31, Weight.Title), owned.Length > 0 ? Sheet.Soft(owned) : null } };
    }

    /// <summary>How many, and the key that does it.</summary>
    private Row MakeDeal(SOItemData item, int most) => new()
    {
        Self = Place.Center, Gap = 22,
        Children =
        {
            most > 1 ? new Stepper(player, _quantity, ChangeQuantity, () => ChangeQuantity(_quantity < most ? most - _quantity : 1 - _quantity)) : null,
            Sheet.Do(player, "General/" + shopping.VerbFor(item), "Select", () => Choose(_list.curIndex)),
        },
    };

    private Widget MakeStage(string icon, bool isLocked) => new()
    {
        H = 110, Skin = Theme.Stage,
        Children =
        {
            new IconView(icon, 104) { At = At.Center, Alpha = isLocked ? 0.35f : 1 },
            _quantity > 1
                ? new Label($"× {_quantity}", 40) { At = At.BottomRight, Pos = new(-18, -8), Weight = Weight.Title, Color = Theme.Cream, Outline = 4 }
                : null,
        },
    };

    /// <summary>
    /// Whatever cannot be had at once can be kept in mind; what it is made of is marked in every bag. At a bench, what only takes coins is no work.
    /// </summary>
    private bool CanPin => Current?.item is { } item && !(shop.IsCraftingShop && shopping.VerbFor(item) == "Buy");

    private void Pin()
    {
        if (!CanPin)
            return;
        string item = Current!.item!.id;
        if (Save.Pins.IsCraftItemPinned(item))
            Save.Pins.RemovePinnedCraftItem(item);
        else
            Save.Pins.PinCraftItem(item, Save.currentIslandID, shop.owner?.id ?? "");
        Save.Items.ItemsChanged();
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        SetQuantity(_quantity);
    }

    private void Choose(int index) => _confirmation.Ask(_entries[index], _quantity);

    private void Bought(bool isHad)
    {
        var row = _list.List.ViewOf(_list.curIndex) as TavroShopItem;      // before all rows are shown again
        SetQuantity(1);
        if (isHad)
            row?.ActivateTransactionCompleteEffect();
    }
}
