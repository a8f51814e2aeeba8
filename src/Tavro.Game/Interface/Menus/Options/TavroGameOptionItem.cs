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
