using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>One of a player's qualities: what it is, how much he has of it, and how much there could be.</summary>
public sealed class TavroPlayerAttributeList : Choice
{
    private readonly Label _value = UIKit.Bold("", 23);
    private readonly SOAttributesData _data;
    private readonly Widget _bar;

    public TavroPlayerAttributeList(string icon, TGC.UnitAttributes attribute, string unit)
    {
        (attributeData, this.icon, _data) = (attribute, icon, SOGameDatabase.core.GetAttributeData(attribute)!);
        (W, Flow, Gap, Pad, Skin, HotSkin) = (268, Flow.Down, 1, new(14, 4, 16, 5), Theme.Chip, Theme.CardHot);
        _bar = new Widget { H = 5, Self = Place.Start, Skin = new(new Layer(_data.color) { Radius = 2.5f }) };
        var limit = new Label($"/{_data.maxValue:0}{unit}", 16) { Color = Theme.InkSoft, Margin = new(-8, 4, 0, 0) };
        Children.Add([
            new Row { Gap = 10, Children = { new IconView(icon, 34), new Label($"Attributes/{attribute}", 21) { Grow = 1, MinFont = 13 }, _value, limit } },
            _bar,
        ]);
    }

    public TGC.UnitAttributes attributeData { get; }
    public string icon { get; }

    /// <param name="grown">The part of its bar that is shown.</param>
    public void SetValue(float value, float grown)
    {
        _value.Set($"{MathF.Truncate(value):0}");
        _bar.Active = value > 0;
        _bar.W = MathF.Max(5, (Rect.W - 30) * Math.Clamp(value / MathF.Max(1, _data.maxValue), 0, 1) * grown);
    }
}
