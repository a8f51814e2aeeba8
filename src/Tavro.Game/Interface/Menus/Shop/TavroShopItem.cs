/*
 * Draws one entry of a shop as a row that can be filled again: Show writes the icon, name, notice,
 * costs, errand sign and pin into widgets that the constructor made once. The notice and the costs
 * take turns, so after Show exactly one of them is active. ActivateTransactionCompleteEffect plays
 * on the icon that Show set last, so Show has to come first.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A row of a shop.</summary>
public sealed class TavroShopItem : Row
{
    public const float Height = 92;
    /// <summary>
    /// Lands is a little longer than EffectTime, so the copy starts to grow 0.05 seconds after the
    /// icon has shrunk to its own size.
    /// </summary>
    private const float EffectTime = 0.25f, Lands = 0.3f;

    private readonly IconView _icon = new() { Size = new(66) }, _iconEffect = new() { At = At.Fill, Alpha = 0 };
    private readonly Label _name = UIKit.Bold("", 24), _notice = new("", 18) { Color = Theme.InkSoft };
    private readonly IconView _pin = new("pin", 34), _errand = new() { Size = new(38) };
    private readonly Row _costs = new() { Gap = 14 };

    public TavroShopItem()
    {
        (H, Skin, HotSkin, Pad, Gap, Margin) = (Height - 8, Theme.Card, Theme.CardHot, new(16, 4, 18, 4), 16, new(0, 4, 0, 4));
        _icon.Children.Add(_iconEffect);
        Children.Add([_icon, new Column { Grow = 1, Gap = 2, Children = { _name, _notice, _costs } }, _errand, _pin]);
    }

    public void Show(TavroShopItemData entry, TavroShopping shopping, int quantity)
    {
        var item = entry.item!;
        // A lock goes before ownership: IsOwned is not asked for a locked entry, and the row then
        // says what unlocks it.
        bool isLocked = TavroShopping.IsLocked(entry), isOwned = !isLocked && shopping.IsOwned(item);
        _icon.Icon = item.icon;
        _name.Term = item.NameTerm;
        _icon.Alpha = isLocked ? 0.35f : 1;
        _notice.Text = isLocked ? TellWhatUnlocks(entry) : isOwned ? GameLoop.Current.Terms.Translate(shopping.OwnedTermFor(item)) : "";
        _notice.Active = isLocked || isOwned;
        _costs.Active = !_notice.Active;
        var errand = TavroShopping.ErrandFor(entry);
        _errand.Active = errand != null;
        _errand.Icon = errand == null ? "" : TavroPanelQuestDisplay.SignOf(errand.isMainQuest, TGC.ObjectiveState.InProgress);
        _pin.Active = TavroUserData.GetSelectedPlayerData()!.Pins.IsCraftItemPinned(item.id);
        _costs.Children.Clear();
        foreach (var cost in shopping.CostsOf(item, quantity))
        {
            // Currency shows just the price; anything else shows what is held against what is
            // needed, so 3 of 5 reads 3/5.
            string amount = cost.Item.itemType == TGC.ItemType.VirtualCurrency ? TavroMath.PrettifyNumbers($"{cost.Need}") : $"{cost.Have}/{cost.Need}";
            var number = new Label("", 20) { Text = amount, Weight = Weight.Bold, Color = cost.IsMet ? Theme.LeafDeep : Theme.BerryDeep };
            _costs.Children.Add(new Row { Gap = 4, Children = { new IconView(cost.Item.icon, 28), number } });
        }
    }

    /// <summary>It was had: its picture drops into its place, and another one flies up from there.</summary>
    public void ActivateTransactionCompleteEffect()
    {
        _icon.Scale = new(2);
        _icon.ScaleTo(1, EffectTime).With(Ease.BackIn).InRealTime();
        _iconEffect.Icon = _icon.Icon;
        _iconEffect.Scale = Vector2.One;
        _iconEffect.ScaleTo(3, EffectTime).After(Lands).InRealTime();
        _iconEffect.Alpha = 1;
        _iconEffect.FadeTo(0, EffectTime).After(Lands).InRealTime();
    }

    /// <summary>
    /// Show calls this for locked entries alone, as it needs the objective that the entry waits
    /// for.
    /// </summary>
    private static string TellWhatUnlocks(TavroShopItemData entry)
    {
        var terms = GameLoop.Current.Terms;
        return $"{terms.Translate("Notification/UnlockAfterObjective")} <color=green>{terms.Translate("QuestName/" + entry.unlockedObjectiveData!.id)}</color>";
    }
}
