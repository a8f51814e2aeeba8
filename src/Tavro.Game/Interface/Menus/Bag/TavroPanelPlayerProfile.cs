using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>How somebody looks and how he is: what he wears stands around him.</summary>
public sealed class TavroPanelPlayerProfile : MenuPage
{
    private static readonly (string Icon, TGC.UnitAttributes Attribute, string Unit)[] _stats =
    [
        ("heart", TGC.UnitAttributes.Health, ""), ("flame", TGC.UnitAttributes.AttackPower, ""), ("shield", TGC.UnitAttributes.PhysicalDefense, " %"), ("drop", TGC.UnitAttributes.Mana, ""), ("spark", TGC.UnitAttributes.MagicPower, ""),
        ("blanket", TGC.UnitAttributes.MagicDefense, " %"), ("bolt", TGC.UnitAttributes.Stamina, ""), ("star", TGC.UnitAttributes.CriticalChance, " %"), ("roll", TGC.UnitAttributes.MovementSpeed, ""),
    ];

    private const float BarDelay = 0.05f, BarTime = 0.25f;

    private readonly Label[] _values = [.. _stats.Select(static _ => UIKit.Bold("", 23))], _limits = [.. _stats.Select(static _ => new Label("", 16) { Color = Theme.InkSoft, Margin = new(-8, 4, 0, 0) })];
    private readonly Widget[] _bars = [.. _stats.Select(static stat => new Widget { H = 5, Self = Place.Start, Skin = new(new Layer(SOGameDatabase.core.GetAttributeData(stat.Attribute)!.color) { Radius = 2.5f }) })];
    private Choice[] _facts = [];
    private float _grown;
    private readonly Spin _spin = new(friction: 0.93f);
    private float _pointerWas;
    private bool _isDragged;
    private TavroBagPanel _panel = null!;
    private TavroInventory _left = null!, _right = null!;
    private FigureView _figure = null!;

    public override (string, string)[]? Hints => null;

    protected override Widget Layout()
    {
        _panel = new(player, HintLine);
        _left = _panel.AddGrid(1, 2, side: 112, use: record => TavroItemUse.TakeOff(player, record.id));
        _right = _panel.AddGrid(1, 2, side: 112, first: 2, use: record => TavroItemUse.TakeOff(player, record.id));
        TavroBagPanel.Join(_left, _right);
        _panel.ToolTip.W = float.NaN;
        _figure = new(new Animator(player.character!.Get<Animated>().Animator.Controller)) { At = At.Fill, Margin = new(0, 4, 0, 26) };
        var stage = new Widget
        {
            Grow = 1, Skin = UIKit.Stage, PointerDown = _ => (_isDragged, _pointerWas) = (true, GameLoop.Current.Interface.PointerAt.X), PointerUp = _ => _isDragged = false,
            Children = { _figure, new Row { At = At.Bottom, Pos = new(0, 16), Skin = Theme.Sign, Pad = new(34, 4, 34, 6), Children = { new Label(player.nameTerm, 29) { Weight = Weight.Title, Color = Theme.Cream } } } },
        };
        _facts = [.. _stats.Select(MakeFact)];
        Area.At = default;
        Area.Children.Add(new WrapRow { Gap = 10, LineGap = 10, Lines = Place.Stretch, Children = { _facts } });
        foreach (var slots in (ReadOnlySpan<TavroInventory>)[_left, _right])
            slots.SelectionItems[^1][UIDirection.Down] = Area.Item;
        Area.Item[UIDirection.Up] = _left.SelectionItems[^1];
        Area.Item.OnActiveItemTriggered = _ =>
        {
            if (Area.Current is { } fact)
                Tell(Array.IndexOf(_facts, fact));
            else
                Area.Go(_facts[0]);
        };
        var person = new Column
        {
            Grow = 1, Gap = 34, Children = { new Row { Grow = 1, H = 330, Gap = 22, Items = Place.Stretch, Children = { Slots(_left, "Menu/Hand", "Menu/Clothes"), stage, Slots(_right, "Menu/Hat", "Menu/Back") } }, Area },
        };
        return new Widget { Children = { new Sides { At = At.Fill, SideWidth = 400, Children = { person, new Column { Children = { _panel.ToolTip } } } }, _panel.Overlays } };
    }

    private Choice MakeFact((string Icon, TGC.UnitAttributes Attribute, string Unit) stat, int index)
    {
        var fact = new Choice { W = 268, Flow = Flow.Down, Gap = 1, Pad = new(14, 4, 16, 5), Skin = Sheet.Chip, HotSkin = UIKit.CardHot };
        fact.Reached = () =>
        {
            if (Area.Item.IsActive)
                Tell(index);
            else
                Area.Item.Activate();
        };
        fact.Children.Add([new Row { Gap = 10, Children = { new IconView(stat.Icon, 34), new Label($"Attributes/{stat.Attribute}", 21) { Grow = 1, MinFont = 13 }, _values[index], _limits[index] } }, _bars[index]]);
        return fact;
    }

    private void Tell(int index)
    {
        var (icon, attribute, _) = _stats[index];
        _panel.ToolTip.Show(icon, $"Attributes/{attribute}", $"AttributeDesc/{attribute}");
        HintLine.Show(player, ("Close", "BackClose"));
    }

    private static Column Slots(TavroInventory grid, string first, string second)
    {
        static Label Name(string term) => new(term, 19) { Color = Theme.InkSoft, Weight = Weight.Bold, Align = Align.Center, W = 118, MinFont = 12 };
        return new() { Gap = 8, Items = Place.Center, Children = { new Space(), Name(first), grid, Name(second), new Space() } };
    }

    public override void Opened()
    {
        string worn = player.SaveID + SOGameConfig.core.INV_EQ_PREFIX;
        _left.Open(worn);
        _right.Open(worn);
        Area.Item.player = player;
        _left.SelectionItems[0].Activate();
        _figure.Turn = 0;
        _grown = 0;
        Tweens.Value(_figure, 0, 1, BarTime, value => _grown = value).After(BarDelay).InRealTime();
    }

    public override void Update()
    {
        _panel.ReadKeys();
        var (character, worn) = (player.character!, player.character!.Get<Figure>());
        (_figure.Rig, _figure.Held) = (worn.Rig, worn.Held);
        Turn();
        for (int i = 0; i < _stats.Length; i++)
        {
            float value = character.combatData.GetAttributeValue(_stats[i].Attribute), most = SOGameDatabase.core.GetAttributeData(_stats[i].Attribute)!.maxValue;
            _values[i].Text = $"{value:0.#}";
            _limits[i].Text = $"/{most:0}{_stats[i].Unit}";
            _bars[i].W = MathF.Max(5, (_facts[i].Rect.W - 30) * Math.Clamp(value / most, 0, 1) * _grown);
        }
    }

    /// <summary>By the right stick or the pointer; let go, he comes to rest slowly.</summary>
    private void Turn()
    {
        float pointer = GameLoop.Current.Interface.PointerAt.X, way = player.baseInput.currentHintInputMode == TGC.HintInputMode.Joystick ? player.baseInput.Axis("TargetX") : 0;
        if (way == 0 && _isDragged)
            way = pointer - _pointerWas;
        _pointerWas = pointer;
        _figure.Turn += _spin.Turn(MathF.Sign(way), _isDragged);
    }

    public override void Closed()
    {
        _spin.Stop();
        _isDragged = false;
        _panel.Close();
    }

    public override bool GoBack() => _panel.GoBack();
    public override bool MayLeave() => !_panel.IsAsking;
}
