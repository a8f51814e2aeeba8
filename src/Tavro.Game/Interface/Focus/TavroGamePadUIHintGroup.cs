using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A row of hints, or two where they need them.</summary>
public sealed class TavroGamePadUIHintGroup : WrapRow
{
    private readonly List<TavroGamePadUIHintItem> _items = [];

    public TavroGamePadUIHintGroup(bool isOverWorld = false) => (Gap, IsOverWorld) = (24, isOverWorld);

    private bool IsOverWorld { get; }

    /// <summary>A question brings a line of its own to the same place.</summary>
    public bool IsHiddenByQuestions { get; init; }

    /// <summary>What stands over the world does not hold under a menu.</summary>
    protected override void OnUpdate(float seconds) =>
        Alpha = IsHiddenByQuestions && TavroDialogController.core is { IsActive: true } || IsOverWorld && TavroMenu.IsExist ? 0 : 1;

    /// <summary>Shows exactly these, each a label of "General" and an action.</summary>
    public void Show(TavroPlayer? player, params ReadOnlySpan<(string Label, string Action)> hints)
    {
        while (_items.Count < hints.Length)
        {
            _items.Add(new(IsOverWorld));
            Children.Add(_items[^1]);
        }
        int wayOut = TavroPlayer.PlaysByTouch ? WayOutOf(hints) : -1;
        for (int i = 0; i < _items.Count; i++)
        {
            if (i >= hints.Length)
            {
                _items[i].Disable();
                continue;
            }
            var (label, action) = hints[NumberAt(i, wayOut)];
            _items[i].Enable(player, label, action);
        }
    }

    /// <summary>Which hint comes at a place of the line when one of them, if any, goes before all others.</summary>
    private static int NumberAt(int place, int first)
    {
        if (place > first)
            return place;
        return place == 0 ? first : place - 1;
    }

    /// <summary>Under a finger it comes first, and stays where it is whatever else can be done.</summary>
    private static int WayOutOf(ReadOnlySpan<(string Label, string Action)> hints)
    {
        for (int i = 0; i < hints.Length; i++)
            if (hints[i].Action == "BackClose")
                return i;
        return -1;
    }

    /// <summary>What has just been done cannot be done again at once: its hint is faint until then.</summary>
    public void Rest(string action, bool isResting) => _items.Find(item => item.CurrentAction == action)?.Alpha = isResting ? 0.5f : 1;

    /// <summary>A shown hint is also the permission for its key.</summary>
    public bool Has(string action) => _items.Exists(item => item.CurrentAction == action);
}
