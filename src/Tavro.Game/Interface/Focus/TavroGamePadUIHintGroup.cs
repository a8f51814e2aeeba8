using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A place for hints in a window whose width the others decide: what is too long for it is drawn smaller.</summary>
public sealed class HintShelf : Widget
{
    private readonly WrapRow _hints;

    public HintShelf(WrapRow hints)
    {
        (hints.At, hints.Origin, hints.IsOneLine) = (At.Left, new(0, 0.5f), true);
        Children.Add(_hints = hints);
    }

    protected override System.Numerics.Vector2 MeasureContent(float freeWidth) => new(0, _hints.Measure(freeWidth).Y);
    protected override void OnUpdate(float seconds) => _hints.Scale = new(Rect.W > 0 && _hints.Rect.W > Rect.W ? Rect.W / _hints.Rect.W : 1);
}

/// <summary>A row of hints, or two where they need them.</summary>
public sealed class TavroGamePadUIHintGroup : WrapRow
{
    private readonly List<TavroGamePadUIHintItem> _items = [];

    public TavroGamePadUIHintGroup(bool isOverWorld = false) => (Gap, IsOverWorld) = (24, isOverWorld);

    private bool IsOverWorld { get; }

    /// <summary>Shows exactly these, each a label of "General" and an action.</summary>
    public void Show(TavroPlayer? player, params ReadOnlySpan<(string Label, string Action)> hints)
    {
        while (_items.Count < hints.Length)
        {
            _items.Add(new(IsOverWorld));
            Children.Add(_items[^1]);
        }
        for (int i = 0; i < _items.Count; i++)
            if (i < hints.Length)
                _items[i].Enable(player, hints[i].Label, hints[i].Action);
            else
                _items[i].Disable();
    }

    /// <summary>A shown hint is also the permission for its key.</summary>
    public bool Has(string action) => _items.Exists(item => item.CurrentAction == action);
}
