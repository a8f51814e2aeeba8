using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A column of large entries, as on the title and in the pause: each with what it does when it is chosen.</summary>
public sealed class TavroTextSelectionHighlightList : Column
{
    private readonly List<TavroGamePadUISelectionItem> _items = [];

    public TavroTextSelectionHighlightList(params ReadOnlySpan<(string Term, Action Choose)> entries)
    {
        Gap = 14;
        foreach (var (term, choose) in entries)
            Add(term, choose);
        TavroGamePadUIAutoGridMapping.AutoMapConnection(_items, connectFirstAndLast: true);
    }

    public TavroPlayer? player { get; set; }

    /// <summary>The entry that has the focus, or had it last.</summary>
    public TavroGamePadUISelectionItem? curSelectionItem { get; private set; }

    /// <summary>Gives the focus to the entry that had it, or to the first.</summary>
    public void ReactivateLastSelectionItem()
    {
        foreach (var item in _items)
            item.player = player;
        curSelectionItem ??= _items[0];
        curSelectionItem.Activate();
    }

    public void Select(int index)
    {
        curSelectionItem = _items[index];
        ReactivateLastSelectionItem();
    }

    private void Add(string term, Action choose)
    {
        var button = new Button(term, font: 30) { H = 68, HotSkin = Theme.ButtonHot };
        Children.Add(button);
        _items.Add(new(button)
        {
            idx = _items.Count,
            OnActiveItemTriggered = item => curSelectionItem = item,
            OnChangeItemTriggered = _ => TavroAudioResources.Play(TavroAudioResources.ui_hoverItemCue),
            OnActionDownTriggered = _ =>
            {
                choose();
                return false;
            },
        });
    }
}
