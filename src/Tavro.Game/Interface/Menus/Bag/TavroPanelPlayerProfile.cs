/*
 * Shows the player's figure between two columns of worn things, with the attributes as bars below
 * and a tooltip at the side. Layout builds the parts and ConnectFocus links the slots with the
 * attribute area, so that one set of keys reaches both. Opened binds the slots, turns the figure
 * to the front and starts the growing of the bars. Update reads the keys and passes the current
 * attribute values to the bars together with _grown, the share of their width that is shown so
 * far.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>How somebody looks and how he is: what he wears stands around him.</summary>
public sealed class TavroPanelPlayerProfile : TavroMenuPanel
{
    private const float BarDelay = 0.05f, BarTime = 0.25f;

    private readonly TavroPlayerAttributeList[] _attributes =
    [
        new("heart", TGC.UnitAttributes.Health, ""), new("flame", TGC.UnitAttributes.AttackPower, ""),
        new("shield", TGC.UnitAttributes.PhysicalDefense, " %"), new("drop", TGC.UnitAttributes.Mana, ""), new("spark", TGC.UnitAttributes.MagicPower, ""),
        new("blanket", TGC.UnitAttributes.MagicDefense, " %"), new("bolt", TGC.UnitAttributes.Stamina, ""),
        new("star", TGC.UnitAttributes.CriticalChance, " %"), new("roll", TGC.UnitAttributes.MovementSpeed, ""),
    ];

    /// <summary>
    /// Runs from 0 to 1 after each opening; Update multiplies it into the width of all bars, so
    /// they grow together.
    /// </summary>
    private float _grown;
    private TavroBagPanel _panel = null!;
    private TavroInventory _left = null!, _right = null!;
    private TavroPanelCharacterDisplay _display = null!;

    public override (string, string)[]? Hints => null;

    protected override Widget Layout()
    {
        _panel = new(player, HintLine);
        _left = _panel.AddEquipment(1, 2, side: 112);
        // Both columns open the same store; first: 2 lets this one begin at the third place, after
        // the two of the left column.
        _right = _panel.AddEquipment(1, 2, side: 112, first: 2);
        TavroGamePadUIGridCombiner.CombineHorizontal(_left, _right);
        _display = new(player);
        Area.At = default;
        Area.Children.Add(new WrapRow { Gap = 10, LineGap = 10, Lines = Place.Stretch, Children = { _attributes } });
        ConnectFocus();
        var person = new Column
        {
            Grow = 1, Gap = 34,
            Children =
            {
                new Row
                {
                    Grow = 1, H = 330, Gap = 22, Items = Place.Stretch,
                    Children = { Slots(_left, "Menu/Hand", "Menu/Clothes"), _display, Slots(_right, "Menu/Hat", "Menu/Back") },
                },
                Area,
            },
        };
        return new Widget
        {
            Children = { new Sides { At = At.Fill, SideWidth = 400, Children = { person, new SteadyBox { Children = { _panel.ToolTip } } } }, _panel.Overlays },
        };
    }

    /// <summary>Down from what he wears the keys come to how he is.</summary>
    private void ConnectFocus()
    {
        foreach (var attribute in _attributes)
            attribute.Reached = () =>
            {
                // While the area already has the focus, the text can change at once. Otherwise the
                // area is activated first, and its own callback below does the telling, which also
                // takes the focus away from the slots.
                if (Area.Item.IsActive)
                    Tell(attribute);
                else
                    Area.Item.Activate();
            };
        // The lowest slot of either column leads down to the attributes; the way up goes to the
        // left column, whichever side one came from.
        foreach (var slots in (ReadOnlySpan<TavroInventory>)[_left, _right])
            slots.SelectionItems[^1][UIDirection.Down] = Area.Item;
        Area.Item[UIDirection.Up] = _left.SelectionItems[^1];
        Area.Item.OnActiveItemTriggered = _ =>
        {
            // Coming back, the attribute chosen last is told about again; with none chosen yet it
            // starts at the first.
            if (Area.Current is TavroPlayerAttributeList attribute)
                Tell(attribute);
            else
                Area.Go(_attributes[0]);
        };
    }

    private void Tell(TavroPlayerAttributeList about)
    {
        // The name of the enum value is part of the text keys: Health gives "Attributes/Health"
        // and "AttributeDesc/Health".
        _panel.ToolTip.Show(about.icon, $"Attributes/{about.attributeData}", $"AttributeDesc/{about.attributeData}");
        HintLine.Show(player, ("Close", "BackClose"));
    }

    private static Column Slots(TavroInventory grid, string first, string second)
    {
        // The frame of the focus leaves the names readable.
        static Label Name(string term, float above, float below) =>
            new(term, 19) { Color = Theme.InkSoft, Weight = Weight.Bold, Align = Align.Center, W = 118, MinFont = 12, Margin = new(0, above, 0, below) };
        // The spaces at both ends share the free height, which keeps the slots in the middle
        // beside the figure.
        return new() { Gap = 8, Items = Place.Center, Children = { new Space(), Name(first, 0, 6), grid, Name(second, 6, 0), new Space() } };
    }

    public override void Opened()
    {
        string worn = player.SaveID + SOGameConfig.core.INV_EQ_PREFIX;
        _left.Open(worn);
        _right.Open(worn);
        Area.Item.player = player;
        _left.SelectionItems[0].Activate();
        _display.FaceFront();
        // Set by hand because the tween waits 0.05 s before it writes; without this, a page opened
        // again would show full bars for that moment. After 0.05 + 0.25 = 0.3 s the bars have
        // their full width.
        _grown = 0;
        Tweens.Value(_display, 0, 1, BarTime, value => _grown = value).After(BarDelay).InRealTime();
    }

    public override void Update()
    {
        _panel.ReadKeys();
        // Values are read afresh each time, so a change of equipment shows in the bars while the
        // page is open. Needs a character to be present.
        foreach (var attribute in _attributes)
            attribute.SetValue(player.character!.combatData.GetAttributeValue(attribute.attributeData), _grown);
    }

    public override void Closed() => _panel.Close();
    public override bool GoBack() => _panel.GoBack();
    public override bool MayLeave() => !_panel.IsAsking;
}
