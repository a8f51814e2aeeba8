/*
 * A row with a slider from 0 to 100, where the slider leads and the option follows: a moved slider
 * writes the option through Change, and loading sets the slider from the option.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

public sealed class TavroGameOptionItemSlider : TavroGameOptionItem
{
    private const float IncrementalValue = 5;

    private readonly Option<float> _option;
    private readonly Slider _slider = new() { Min = 0, Max = 100, Step = 1, W = 260 };
    private readonly Label _value = new("", 22) { Weight = Weight.Bold, Align = Align.Right, W = 54 };

    public TavroGameOptionItemSlider(string term, Option<float> option) : base(term, option)
    {
        _option = option;
        // A report that comes while the row loads is dropped by Change, so setting the slider in
        // Refresh cannot write the option again.
        _slider.Changed = value => Change(() => _option.Value = value);
        Children.Add([_slider, _value]);
    }

    protected override void Refresh()
    {
        _slider.Value = _option;
        _value.Set($"{_slider.Value:F0}");
    }

    /// <summary>
    /// Left and right move the slider by 5, not by its own step of 1; the option is reached only
    /// through Changed.
    /// </summary>
    public override void Step(int by) => _slider.Value += by * IncrementalValue;
}
