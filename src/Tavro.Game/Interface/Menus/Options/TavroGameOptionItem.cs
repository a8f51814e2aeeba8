using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A row of the options: what it is about, and its value. A change holds at once.</summary>
public abstract class TavroGameOptionItem : Row
{
    private bool _isLoading;

    protected TavroGameOptionItem(string term, IOption? option)
    {
        (Option, H, Pad, Gap, Skin, HotSkin) = (option, 58, new(20, 4), 16, Theme.Card, Theme.SlotHot);
        Children.Add(new Label(term, 23) { Weight = Weight.Bold, Grow = 1, MinFont = 15 });
        Item = new(this)
        {
            OnMoveTriggered = direction =>
            {
                if (direction is UIDirection.Up or UIDirection.Down)
                    return true;
                Step(direction == UIDirection.Right ? 1 : -1);
                return false;
            },
            OnActionDownTriggered = _ =>
            {
                Choose();
                return false;
            },
            OnChangeItemTriggered = _ => TavroAudioResources.Play(TavroAudioResources.ui_hoverItemCue),
        };
    }

    public IOption? Option { get; }
    public TavroGamePadUISelectionItem Item { get; }

    /// <summary>Shows the value that holds, and changes nothing.</summary>
    public void Load()
    {
        _isLoading = true;
        Refresh();
        _isLoading = false;
    }

    protected abstract void Refresh();

    /// <summary>Left or right.</summary>
    protected virtual void Step(int by) { }

    /// <summary>Confirm.</summary>
    protected virtual void Choose() { }

    /// <summary>Takes a new value over: it is shown, and it holds.</summary>
    protected void Change(Action set)
    {
        if (_isLoading)
            return;
        set();
        Load();
        if (Option != null)
            TavroGameOption.Apply(Option);
    }
}

public sealed class TavroGameOptionItemCheckbox : TavroGameOptionItem
{
    private static readonly Skin _box = new(new Layer(Color.Hex(0xFFFBF0)) { Radius = 9, Border = 2.5f, Edge = Color.Hex(0xC7A56C) });

    private readonly Option<bool> _option;
    private readonly IconView _mark = new("check", 34) { At = At.Center };

    public TavroGameOptionItemCheckbox(string term, Option<bool> option) : base(term, option)
    {
        _option = option;
        Children.Add(new Widget { Size = new(38), Skin = _box, Children = { _mark } });
    }

    protected override void Refresh() => _mark.Active = _option;

    protected override void Choose()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        Change(() => _option.Value = !_option.Value);
    }
}

/// <summary>One of several values, with arrows to the one before and after.</summary>
public sealed class TavroGameOptionItemPagination : TavroGameOptionItem
{
    private readonly Option<int> _option;
    private readonly Func<int, string> _name;
    private readonly int _count;
    private readonly Label _value = new("", 22) { Weight = Weight.Bold, Align = Align.Center, W = 250, MinFont = 15 };
    private readonly Widget _previous, _next;

    /// <param name="name">The term or text of a value.</param>
    public TavroGameOptionItemPagination(string term, Option<int> option, int count, Func<int, string> name) : base(term, option)
    {
        (_option, _count, _name) = (option, count, name);
        _previous = new IconView("next", 26) { Rotation = 180, CatchesPointer = true, Click = () => Step(-1) };
        _next = new IconView("next", 26) { CatchesPointer = true, Click = () => Step(1) };
        Children.Add([_previous, _value, _next]);
    }

    private int Value => Math.Clamp(_option.Value, 0, _count - 1);

    protected override void Refresh()
    {
        _value.Term = _name(Value);
        (_previous.Alpha, _next.Alpha) = (Value > 0 ? 1 : 0.25f, Value < _count - 1 ? 1 : 0.25f);
    }

    protected override void Step(int by)
    {
        int value = Math.Clamp(Value + by, 0, _count - 1);
        if (value == Value)
            return;
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        Change(() => _option.Value = value);
    }

    protected override void Choose() => Step(1);
}

public sealed class TavroGameOptionItemSlider : TavroGameOptionItem
{
    private const float IncrementalValue = 5;

    private readonly Option<float> _option;
    private readonly Slider _slider = new() { Min = 0, Max = 100, Step = 1, W = 260 };
    private readonly Label _value = new("", 22) { Weight = Weight.Bold, Align = Align.Right, W = 54 };

    public TavroGameOptionItemSlider(string term, Option<float> option) : base(term, option)
    {
        _option = option;
        _slider.Changed = value => Change(() => _option.Value = value);
        Children.Add([_slider, _value]);
    }

    protected override void Refresh()
    {
        _slider.Value = _option;
        _value.Set($"{_slider.Value:F0}");
    }

    protected override void Step(int by) => _slider.Value += by * IncrementalValue;
}

public sealed class TavroGameOptionItemButton(string term, Action act) : TavroGameOptionItem(term, null)
{
    protected override void Refresh() { }

    protected override void Choose()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        act();
    }
}
