using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Says over an avatar whose he is and, when he lies there, how soon he gets up again. One who plays alone knows, and has nobody to wait for.</summary>
public sealed class TavroPlayerIndicator : TavroUIOverObject
{
    private static readonly Color[] _colors = [Theme.Sun, Theme.Sky];

    private readonly Label _mark = UIKit.OverWorld("", 24);
    private readonly Bar _revival = new() { Size = new(96, 16), Radius = 8, Top = Theme.Honey, Bottom = Theme.HoneyDeep };
    private TavroCharacterPlayer _character = null!;

    protected override float Height => 1.85f;
    protected override int ScreenOrder => UIKit.WorldOrder - 1;
    protected override Widget MakePlate() => new Column { Items = Place.Center, Gap = 4, Children = { _mark, _revival } };

    protected override void OnWake()
    {
        base.OnWake();
        _character = Get<TavroCharacterPlayer>();
        int index = _character.player!.PlayerIndex;
        (_mark.Text, _mark.Color) = ($"P{index + 1}", _colors[index]);
        Object.Add(new TavroObjectBounce { widget = _mark, maxScale = 1.12f, bounceDownDelay = 0.5f });
    }

    protected override void OnUpdate()
    {
        Plate.Active = !_character.IsHidden && !TavroMenu.IsExist;
        (_revival.Active, _revival.Value) = (_character.Revival > 0, _character.Revival);
    }
}
