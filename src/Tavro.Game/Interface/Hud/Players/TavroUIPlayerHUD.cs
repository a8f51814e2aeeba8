/*
 * Draws one player's state and tools at the edges of the screen and turns clicks on them into key
 * presses. Layout builds the person's plate, the tool tray, the skill row and the menu hints, each
 * inside an AtEdge for this player's index. OnUpdate sets visibility, scale and bars from the
 * selected save and the character. Name, portrait, weapon and item slots change less often: they
 * wait for RefreshAllInventory, which runs when the version of the save's items is no longer the
 * one shown.
 */
using System.Numerics;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>How a player is, and what his shortcut keys hold.</summary>
public sealed class TavroUIPlayerHUD : TavroUIBehaviour
{
    private static readonly Vector2 _personSize = new(470, 176);

    /// <summary>Up to this part of full health the bar has these colours.</summary>
    private static readonly (float UpTo, Color Top, Color Bottom)[] _bands =
        [
            (0.2f, Color.Hex(0xD8324A), Color.Hex(0x8E1F38)), (0.4f, Color.Hex(0xF5A04A), Color.Hex(0xCC6A28)),
            (float.MaxValue, Color.Hex(0xF27A5E), Color.Hex(0xCC4436)),
        ];

    /// <summary>The colours of stamina.</summary>
    internal static readonly (Color Top, Color Bottom) Breath = (Color.Hex(0xFFD469), Color.Hex(0xEA9A28));

    private static readonly Skin _ring = new(
        new Layer(Theme.Shadow(100)) { Radius = 200, Soft = 12, Drop = 7 },
        new Layer(Color.Hex(0xC98C52), Color.Hex(0x99632F)) { Radius = 200, Border = 3, Edge = Theme.WoodDeep, Grain = -0.35f },
        new Layer(Color.Clear) { Radius = 200, Inset = 3, Border = 2, Edge = Color.Hex(0xF0C48A, 150) },
        new Layer(Color.Hex(0xBFE3EE), Color.Hex(0xDDF0D0)) { Radius = 200, Inset = 9 });

    private static readonly Skin _tray = new(
        new Layer(Theme.Shadow(90)) { Radius = 28, Soft = 12, Drop = 7 },
        new Layer(Color.Hex(0xB97C46), Color.Hex(0x96602F)) { Radius = 26, Border = 3, Edge = Theme.WoodDeep, Grain = -0.4f },
        new Layer(Color.Clear) { Radius = 23, Inset = 3, Border = 2, Edge = Color.Hex(0xF0C48A, 130) });

    /// <summary>
    /// The bars begin at x 106, 108 and 124, all within the 126 wide disc of the portrait that
    /// MakePerson adds after them, so a change to the disc's size has to move them too.
    /// </summary>
    private readonly Bar _health = new() { Pos = new(106, 12), Size = new(334, 36), Radius = 18 },
        _stamina = new() { Pos = new(108, 92), Size = new(244, 26), Radius = 13, Top = Breath.Top, Bottom = Breath.Bottom };
    private readonly TavroUIManaBarHUD _mana = new()
    {
        Pos = new(124, 56), Size = new(190, 28), Radius = 14, Top = Color.Hex(0x7CC8EC), Bottom = Color.Hex(0x3A8BC2),
    };
    private readonly Label _healthText = new("", 19) { At = At.Center, Weight = Weight.Bold, Color = Color.White, Outline = 2 };
    private readonly Label _name = new("", 19) { Weight = Weight.Bold, Color = Theme.Cream };
    private readonly IconView _portrait = new() { At = At.Fill, Margin = 9 };
    private readonly TavroInventorySlot _hand = new(92) { HotSkin = null, Interactable = false };
    private TavroObjectUIShowAndHide _visibility = null!;
    private Widget _person = null!, _tools = null!;
    private int _shownItems = -1;

    public required TavroPlayer player { get; init; }
    public TavroUIItemShortcut itemShortcut { get; private set; } = null!;
    public TavroUISkillShortcut skillShortcut { get; private set; } = null!;

    protected override void OnWake()
    {
        // Root is read only after the base has woken.
        base.OnWake();
        _visibility = new(Root) { animateAlpha = true };
    }

    protected override Widget Layout()
    {
        _person = MakePerson();
        _tools = MakeTools();
        skillShortcut = new(player);
        for (int i = 0; i < TavroInput.SkillActions.Length; i++)
        {
            // Declared inside the loop, so each click keeps its own action; a lambda that read i
            // would find it past the end of the array. The indexer reaches into four slots, so
            // there may be no more skill actions than that.
            string action = TavroInput.SkillActions[i];
            skillShortcut[i].Click = () => Press(action);
        }
        return new Screen
        {
            Order = UIKit.HudOrder,
            Children =
            {
                Place(EdgePiece.Health, new Widget { Children = { _person } }), Place(EdgePiece.Tools, _tools),
                Place(EdgePiece.Skills, skillShortcut), Place(EdgePiece.MenuKeys, new TavroUIMenuHintDisplay(player)),
            },
        };

        // The player's index goes along with the piece, so that the same piece can have another
        // place for each of two players.
        AtEdge Place(EdgePiece piece, Widget part) => new(piece, player.PlayerIndex) { Children = { part } };
    }

    private Widget MakePerson()
    {
        _health.Children.Add(_healthText);
        return new Widget
        {
            Origin = default, Size = _personSize,
            Children =
            {
                WithSign(_health, "heart", 46), WithSign(_mana, "drop", 38, 0.68f), WithSign(_stamina, "bolt", 38),
                new Widget { Size = new(126), Skin = _ring, Children = { _portrait } },
                new TavroUIStatusEffectHUD { Pos = new(136, 130), character = player.character! },
                new Row { At = At.TopLeft, Pos = new(63, 110), Pivot = new(0.5f, 0), Skin = Theme.Sign, Pad = new(14, 1), Children = { _name } },
            },
        };
    }

    /// <summary>What he has in his hand and at hand, and the key of the ring, which has skills and gestures too.</summary>
    private Row MakeTools()
    {
        // The row hands back the number of the clicked slot, and the same number picks the action
        // whose key cap stands over it.
        itemShortcut = new(player, 78, slot => Press(TavroInput.ItemActions[slot]));
        var ring = new Widget
        {
            Size = new(34, 78), Children = { new IconView("next", 34) { At = At.Center } }, Click = () => Press(TavroUICircularActionShortcut.Key),
        };
        return new()
        {
            Gap = 10, Items = Place.End, Skin = _tray, Pad = new(16, 0, 16, 15),
            Children = { Under("Attack", _hand), itemShortcut, Under(TavroUICircularActionShortcut.Key, ring) },
        };

        // The cap and the click on a tool must name the same action, or the key shown would not be
        // the one that is pressed.
        Column Under(string action, Widget shown) =>
            new() { Items = Place.Center, Children = { new KeyCap { Self = Place.Center, Margin = new(0, -12, 0, -8) }.Follow(player, action), shown } };
    }

    /// <summary>A click does what the key over it does. With two players the mouse belongs to one of them.</summary>
    private void Press(string action)
    {
        // Without key bindings, or when the mouse is not among this player's devices, the click is
        // dropped.
        if (player.baseInput.remapPlayer is { } keys && keys.Devices.Has(DeviceKind.Mouse))
            keys.Tap(action);
    }

    /// <summary>A bar ends in its sign, which hides no whole point.</summary>
    private static Bar WithSign(Bar bar, string icon, float size, float beyond = 0.42f)
    {
        // The shift to the right grows with the sign: 46 * 0.42 is about 19 for the heart, 38 *
        // 0.68 about 26 for the drop.
        bar.Children.Add(new IconView(icon, size) { At = At.Right, Pos = new(size * beyond, 0) });
        return bar;
    }

    protected override void OnUpdate()
    {
        var save = TavroUserData.GetSelectedPlayerData()!;
        // Each condition can hide the whole display: the player's own setting, the game's static
        // interface, an open menu, or a character that is missing or hidden.
        bool isShown = save.Controls.controlUIPlayerVisibility && TavroMainController.core is { IsGameStaticUIShown: true }
            && !player.HasActiveMenu && !TavroMenu.IsExist && player.character is { IsHidden: false };
        _visibility.Set(isShown);
        _person.Scale = new(TavroPlatformDisplayModifier.TransformScale.For(player));
        // The plain widget that Layout puts around the person gets the scaled size, so that the
        // edge reckons with what is really seen: at a scale of 0.5 that is 235 by 88. The scale
        // has to be set first.
        _person.Parent!.Size = _personSize * _person.Scale;
        // Fingers have buttons of their own.
        _tools.Active = save.Controls.controlUIShortcutVisibility && !player.baseInput.IsTouch;
        _mana.Active = save.Controls.controlManaBarVisibility;
        // This comes after the visibility is set, so a player without a character is still hidden;
        // his bars keep their last values.
        if (player.character is not { } character)
            return;
        var data = character.combatData;
        // While he is being revived the health bar shows the progress of that instead of his
        // health.
        if (character.Revival > 0)
            UpdateRevival(character.Revival);
        else
            UpdateHealth(data.currentHealth, data.GetAttributeValue(TGC.UnitAttributes.Health));
        _mana.UpdateValue(data.currentMana, data.GetAttributeValue(TGC.UnitAttributes.Mana));
        float breath = data.GetAttributeValue(TGC.UnitAttributes.Stamina);
        _stamina.Value = Part(data.currentStamina, breath);
        // Stamina and the cost of a roll are both divided by full stamina, because the gauge
        // compares them: 20 of 100 against a roll of 25 gives 0.2 < 0.25, and the ring turns to
        // the colour for too little.
        skillShortcut.Roll.Set(_stamina.Value, Part(data.dodgeStamina, breath), character.dodge.DodgeRecovery);
        if (_shownItems != save.Items.ItemsVersion)
            RefreshAllInventory();
    }

    /// <summary>
    /// A maximum of 0 gives an empty bar instead of a division by zero. The result is not clamped.
    /// </summary>
    private static float Part(float value, float most) => most > 0 ? value / most : 0;

    private void UpdateHealth(float health, float most)
    {
        _health.Value = Part(health, most);
        // Both numbers are cut, not rounded, so 99.7 of 100 reads 99/100 and health looks full
        // only when it is.
        _healthText.Set($"{MathF.Truncate(health):F0}/{MathF.Truncate(most):F0}");
        // It has to run on each update: nothing else here replaces the honey colours that
        // UpdateRevival leaves on the bar.
        TavroHPBar.Dye(_health, _bands);
    }

    /// <summary>Whoever lies there may not be in the picture: here he always sees in how many seconds he gets up.</summary>
    private void UpdateRevival(float passed)
    {
        _health.Value = passed;
        // The part still to come, in seconds and rounded up: with a time of 10 and 0.25 passed,
        // 7.5 are left and it says 8.
        _healthText.Set($"{MathF.Ceiling((1 - passed) * SOGameConfig.core.RESURRECTION_TIME):F0}");
        (_health.Top, _health.Bottom) = (Theme.Honey, Theme.HoneyDeep);
    }

    /// <summary>Shows his things and his name anew, because one of them has changed.</summary>
    public void RefreshAllInventory()
    {
        // Noting the version here keeps OnUpdate from doing this again until the items change. A
        // selected save and a character must exist; OnUpdate has used both before it calls.
        _shownItems = TavroUserData.GetSelectedPlayerData()!.Items.ItemsVersion;
        _portrait.Icon = player.portrait;
        _name.Term = player.nameTerm;
        _hand.Show(player.character!.equipment.GetEquipped(SOGameConfig.core.WEAPON_INVENTORY_SLOTINDEX));
        itemShortcut.RefreshAll();
    }
}
