using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The pages of a menu: a row of tabs, of which the chosen one shows its name. Keys change them a few times a second at most.</summary>
public sealed class TavroTabList : Row
{
    private const float ChangeTabDelay = 0.25f;

    private readonly List<Widget> _pages = [];
    private readonly List<TavroTabCoreMenu> _tabs = [];
    private readonly (string Left, string Right) _keys;
    private readonly TavroGamePadUIHintItem _left, _right;
    private float _wait;

    /// <param name="keys">The actions that go to the page before and after.</param>
    /// <param name="isSmall">They stand on a page, not on a window.</param>
    public TavroTabList((string Left, string Right) keys, bool isSmall, params ReadOnlySpan<(string Term, string Icon, Widget Page)> pages)
    {
        (_keys, Gap, Self, _left, _right) = (keys, 8, Place.Center, new(isOverWorld: !isSmall), new(isOverWorld: !isSmall));
        Children.Add(Step(_left, -1));
        foreach (var (term, icon, page) in pages)
        {
            int index = _tabs.Count;
            _tabs.Add(new(term, icon, isSmall) { Click = () => Select(index) });
            Children.Add(_tabs[^1]);
            _pages.Add(page);
            page.Active = false;
        }
        Children.Add(Step(_right, 1));

        Widget Step(Widget key, int by) => new Row { Click = () => Select(selectedTabIndex + by), Children = { key } };
    }

    public int selectedTabIndex { get; private set; } = -1;
    public int Count => _tabs.Count;

    /// <summary>Hears the page that is left and the one that is shown; -1 is none.</summary>
    public Action<int, int>? Changed { get; set; }

    /// <summary>False while something must be answered first. Then nothing is heard: on a gamepad the same button may be the answer.</summary>
    public Func<bool>? MayChange { get; set; }

    public void Open(TavroPlayer? player, int index)
    {
        _left.Enable(player, "", _keys.Left);
        _right.Enable(player, "", _keys.Right);
        _wait = 0;
        Show(index);
    }

    public void Close() => Show(-1);

    public void Select(int index)
    {
        if (index < 0 || index >= Count || index == selectedTabIndex || MayChange?.Invoke() == false)
            return;
        Show(index);
        TavroAudioResources.Play(TavroAudioResources.ui_changeTabCue);
    }

    /// <summary>Called each step by the menu, which knows the input.</summary>
    public void ReadKeys(TavroInput? input)
    {
        _wait = MathF.Max(0, _wait - Clock.RealDelta);
        if (input == null || _wait > 0)
            return;
        if (input.KeyDown(_keys.Right))
            Step(1);
        else if (input.KeyDown(_keys.Left))
            Step(-1);
    }

    /// <summary>A key that leads nowhere holds nobody up.</summary>
    private void Step(int by)
    {
        if (selectedTabIndex + by < 0 || selectedTabIndex + by >= Count)
            return;
        _wait = ChangeTabDelay;
        Select(selectedTabIndex + by);
    }

    private void Show(int index)
    {
        int before = selectedTabIndex;
        if (before == index)
            return;
        selectedTabIndex = index;
        for (int i = 0; i < Count; i++)
        {
            _tabs[i].Select(i == index);
            _pages[i].Active = i == index;
        }
        // Not the keys themselves: they shine again as soon as the player changes one, or his device.
        (_left.Parent!.Alpha, _right.Parent!.Alpha) = (index > 0 ? 1 : 0.35f, index < Count - 1 ? 1 : 0.35f);
        Changed?.Invoke(before, index);
    }
}
