using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A row of the options: what it is about, and its value. A change holds at once.</summary>
public abstract class TavroGameOptionItem : Choice
{
    private bool _isLoading;

    protected TavroGameOptionItem(string term, IOption? option)
    {
        (Option, Flow, Items, H, Pad, Gap, Skin, HotSkin) = (option, Flow.Across, Place.Center, 66, new(22, 4), 16, Theme.Card, Theme.CardHot);
        Children.Add(new Label(term, 24) { Weight = Weight.Bold, Grow = 1, MinFont = 15 });
        Confirmed = Choose;
    }

    public IOption? Option { get; }

    /// <summary>What can be done with it now, and by which action.</summary>
    public virtual (string Label, string Action) Hint => ("Change", "SelectRight");

    /// <summary>Shows the value that holds, and changes nothing.</summary>
    public void Load()
    {
        _isLoading = true;
        Refresh();
        _isLoading = false;
    }

    /// <summary>The value that was kept last holds again; false when it does so anyway.</summary>
    public bool TakeBack()
    {
        if (Option is not { IsChanged: true } option)
            return false;
        option.Revert();
        Load();
        TavroGameOption.Apply(option);
        return true;
    }

    protected abstract void Refresh();

    /// <summary>Left or right.</summary>
    public virtual void Step(int by) { }

    /// <summary>Confirm.</summary>
    protected virtual void Choose() { }

    /// <summary>Takes a new value over: it is shown, and it holds.</summary>
    protected void Change(Action set)
    {
        if (_isLoading)
            return;
        set();
        Load();
        Above<ChoiceArea>(this)?.Go(this);      // the pointer may have come to an arrow without touching the row
        Reached?.Invoke();
        if (Option != null)
            TavroGameOption.Apply(Option);
    }
}
