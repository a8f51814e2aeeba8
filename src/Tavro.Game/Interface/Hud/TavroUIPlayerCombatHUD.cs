/*
 * Hangs two bars over a character: stamina, which OnUpdate reads from the combat data and shows
 * while it is below full, and a counter for the item in use, which appears when Show is called and
 * fades by a routine. The two fade independently, but share the plate, which OnUpdate switches off
 * for a hidden character or an open menu.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Close to the avatar: his breath while he is out of it, and for a moment what is left of what he uses.</summary>
public sealed class TavroUIPlayerCombatHUD : TavroUIOverObject
{
    private const float ShowsFor = 1.2f, Fade = 0.5f;
    /// <summary>
    /// A quantity of this many or more fills the bar.
    /// </summary>
    private const int FullStack = 10;

    private readonly Bar _stamina = new() { Size = new(104, 16), Radius = 8, Alpha = 0 }, _left = new() { Size = new(84, 16), Radius = 8 };
    private readonly IconView _icon = new() { Size = new(30) };
    private readonly Routine _showing = new();
    private Widget _counter = null!;
    private TavroCharacter _character = null!;
    private bool _isStaminaShown;

    protected override float Height => 2.05f;
    protected override int ScreenOrder => UIKit.WorldOrder - 1;

    protected override Widget MakePlate()
    {
        _counter = new Row { Gap = 4, Alpha = 0, Children = { _icon, _left } };
        return new Column { Items = Place.Center, Gap = 2, Children = { _counter, _stamina } };
    }

    protected override void OnWake()
    {
        base.OnWake();
        _character = Get<TavroCharacter>();
    }

    protected override void OnUpdate()
    {
        // A character without a player fails the last pattern too, and gets no plate.
        Plate.Active = !_character.IsHidden && !TavroMenu.IsExist && _character.player is { HasActiveMenu: false };
        var data = _character.combatData;
        // The floor of 1 keeps a stamina attribute of zero from dividing by zero.
        _stamina.Value = data.currentStamina / MathF.Max(1, data.GetAttributeValue(TGC.UnitAttributes.Stamina));
        // Too little for a roll: red.
        bool isShort = data.currentStamina < data.dodgeStamina;
        (_stamina.Top, _stamina.Bottom) = isShort ? (Theme.Berry, Theme.BerryDeep) : TavroUIPlayerHUD.Breath;
        // Reads as (Value < 1) == shown, so a fade starts only when the state flips, not anew in
        // each update. At 80 of 100 the bar appears within 0.05 s; once full again it takes half a
        // second to go.
        if (_stamina.Value < 1 == _isStaminaShown)
            return;
        _isStaminaShown = !_isStaminaShown;
        _stamina.FadeTo(_isStaminaShown ? 1 : 0, _isStaminaShown ? 0.05f : Fade);
    }

    /// <summary>What is left of the charge or of the stack, in the colour of the item.</summary>
    public void Show(SOItemData item, TavroSavePlayer.InventorySaveData? record)
    {
        _icon.Icon = item.icon;
        // Ammunition is measured against the item's own maximum, 30 of 120 giving 0.25; a quantity
        // against FullStack, 4 giving 0.4 and 25 capped at 1. No record counts as empty.
        _left.Value = item.useAmmunitionAsQuantityDisplay ? (record?.curAmmunition ?? 0) / MathF.Max(1, item.ammunition) : Math.Min(1, (record?.quantity ?? 0) / (float)FullStack);
        (_left.Top, _left.Bottom) = (item.quantityDisplayColor, Color.Lerp(item.quantityDisplayColor, Theme.Ink, 0.3f));
        // One routine for all uses: another item used meanwhile starts the time afresh, so an
        // earlier fade does not hide it.
        _showing.Start(IEShow(), this);
    }

    private IEnumerator<Wait> IEShow()
    {
        _counter.FadeTo(1, 0);
        yield return Wait.Seconds(ShowsFor);
        _counter.FadeTo(0, Fade);
    }
}
