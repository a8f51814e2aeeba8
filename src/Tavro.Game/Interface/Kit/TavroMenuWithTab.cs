using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The pages that a player opens for himself.</summary>
public class TavroMenuWithTab : TavroPlayerMenu
{
    private readonly TavroWindow _window = new();
    private int _shownTexts;

    /// <summary>A wide book for one, a tall page each for two beside each other.</summary>
    protected override Vector2 MostSize => !TavroGameData.IsForTwo || Interface.IsUpright ? TavroWindow.Book : new(1000, 1000);

    /// <summary>The page that is open now; -1 when there is none.</summary>
    public int selectedTabIndex => _window.selectedTabIndex;

    protected override Widget Body() => _window;

    public void Show(string title, TavroMenuPanel page) => Show(0, (title, "", page));

    /// <param name="first">The page that is open at the beginning.</param>
    public void Show(int first, params ReadOnlySpan<(string Term, string Icon, TavroMenuPanel Page)> pages) => _window.Fill(player, first, pages);

    protected override void Opened()
    {
        _shownTexts = GameLoop.Current.Terms.Version;
        _window.Open();
    }

    protected override void Closed() => _window.Close();

    protected override void ReadKeys()
    {
        // The other player has chosen another language meanwhile.
        if (_shownTexts != GameLoop.Current.Terms.Version)
        {
            _shownTexts = GameLoop.Current.Terms.Version;
            _window.OpenAgain();
        }
        _window.ReadKeys();
        if (_window.HasTabs && player.baseInput.KeyDown("OpenMenu"))
            GoBack();
    }

    public override void GoBack()
    {
        if (_window.MayClose())
            Deactivate();
    }
}
