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

    private readonly Label[] _values = [.. _stats.Select(static _ => UIKit.Bold("", 23))];
    private const float rotateSpeed = 400, rotateFriction = 0.93f, StepsPerSecond = 60;

    private float _speed, _pointerWas;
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
        var facts = _stats.Select((stat, index) => new Row
        {
            W = 268, Gap = 10, Skin = Sheet.Chip, Pad = new(14, 5, 16, 6), Children = { new IconView(stat.Icon, 34), new Label($"Attributes/{stat.Attribute}", 21) { Grow = 1, MinFont = 13 }, _values[index] },
        });
        var person = new Column
        {
            Grow = 1, Gap = 34, Children = { new Row { Grow = 1, H = 330, Gap = 22, Items = Place.Stretch, Children = { Slots(_left, "Menu/Hand", "Menu/Clothes"), stage, Slots(_right, "Menu/Hat", "Menu/Back") } }, new WrapRow { Gap = 10, LineGap = 10, Lines = Place.Stretch, Children = { facts } } },
        };
        return new Widget { Children = { new Sides { At = At.Fill, SideWidth = 400, Children = { person, new Column { Children = { _panel.ToolTip } } } }, _panel.Overlays } };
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
        _left.SelectionItems[0].Activate();
        _figure.Turn = 0;
    }

    public override void Update()
    {
        _panel.ReadKeys();
        var (character, worn) = (player.character!, player.character!.Get<Figure>());
        (_figure.Rig, _figure.Held) = (worn.Rig, worn.Held);
        Turn();
        for (int i = 0; i < _stats.Length; i++)
            _values[i].Text = $"{character.combatData.GetAttributeValue(_stats[i].Attribute):0.#}{_stats[i].Unit}";
    }

    /// <summary>By the right stick or the pointer; let go, he comes to rest slowly.</summary>
    private void Turn()
    {
        float pointer = GameLoop.Current.Interface.PointerAt.X, way = player.baseInput.currentHintInputMode == TGC.HintInputMode.Joystick ? player.baseInput.Axis("TargetX") : 0;
        if (way == 0 && _isDragged)
            way = pointer - _pointerWas;
        _pointerWas = pointer;
        if (way != 0)
            _speed = rotateSpeed * MathF.Sign(way);
        else if (!_isDragged)
            _speed *= MathF.Pow(rotateFriction, Clock.RealDelta * StepsPerSecond);
        if (MathF.Abs(_speed) < 0.2f)
            _speed = 0;
        _figure.Turn += _speed * Clock.RealDelta;
    }

    public override void Closed()
    {
        (_speed, _isDragged) = (0, false);
        _panel.Close();
    }

    public override bool GoBack() => _panel.GoBack();
    public override bool MayLeave() => !_panel.IsAsking;
}
