using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Close to the avatar: his breath while he is out of it, his health when he was hit, and for a moment what is left of what he uses.</summary>
public sealed class TavroUIPlayerCombatHUD : TavroUIOverObject
{
    private const float Fade = 0.5f;

    private readonly Bar _stamina = new() { Size = new(104, 16), Radius = 8, Alpha = 0 };
    private readonly TavroHPBar _health = new(104) { showDelay = 2.5f, Active = false };
    private readonly TavroUIItemAmmunition _ammunition = new();
    private TavroCharacter _character = null!;
    private bool _isStaminaShown;

    /// <summary>How far up there is something to see.</summary>
    internal float SeenHeight
    {
        get
        {
            foreach (var part in Plate.Children)
                if (Plate.Active && part is { Active: true, Alpha: > 0 })
                    return Plate.Rect.Bottom - part.Rect.Y;
            return 0;
        }
    }

    protected override float Height => 2.05f;
    protected override int ScreenOrder => UIKit.WorldOrder - 1;

    protected override Widget MakePlate() => new Column { Items = Place.Center, Gap = 2, Children = { _ammunition, _health, _stamina } };

    protected override void OnWake()
    {
        base.OnWake();
        _character = Get<TavroCharacter>();
        _character.player!.SupplyChanged.Add(this, supply => _ammunition.Show(supply.Item, supply.Record));
    }

    protected override void OnUpdate()
    {
        Plate.Active = TavroMainController.core is { IsGameStaticUIShown: true } && !_character.IsHidden
            && !TavroMenu.IsExist && _character.player is { HasActiveMenu: false };
        var data = _character.combatData;
        _health.UpdateHP(data.currentHealth, data.GetAttributeValue(TGC.UnitAttributes.Health));
        _stamina.Value = data.currentStamina / MathF.Max(1, data.GetAttributeValue(TGC.UnitAttributes.Stamina));
        // Too little for a roll: red.
        bool isShort = data.currentStamina < data.dodgeStamina;
        (_stamina.Top, _stamina.Bottom) = isShort ? (Theme.Berry, Theme.BerryDeep) : TavroUIPlayerHUD.Breath;
        if (_stamina.Value < 1 == _isStaminaShown)
            return;
        _isStaminaShown = !_isStaminaShown;
        _stamina.FadeTo(_isStaminaShown ? 1 : 0, _isStaminaShown ? 0.05f : Fade);
    }
}
