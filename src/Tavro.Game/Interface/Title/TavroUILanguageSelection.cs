/*
 * Shows a grid of language buttons and reports back through a callback. Activate remembers the
 * current language and focuses its button; a focused button speaks its language as a trial, and
 * pressing it leads to Choose. Cancel goes the same way with the remembered one, so both store a
 * language, close the window and call back.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The languages, each in its own words. The one in the focus is shown at once; the chosen one is kept.</summary>
public sealed class TavroUILanguageSelection : Widget
{
    private readonly List<TavroGamePadUISelectionItem> _items = [];
    private readonly TavroPlayer _player;
    private readonly Action _done;
    private int _before;

    public TavroUILanguageSelection(TavroPlayer player, Action done)
    {
        (_player, _done, At) = (player, done, At.Fill);
        var grid = new Grid { Columns = 3, Gap = 14 };
        for (int i = 0; i < TavroGameData.Languages.Length; i++)
            Add(grid, i);
        TavroGamePadUIAutoGridMapping.AutoMapConnection(_items, totalColumn: 3, connectFirstAndLast: true);
        var window = UIKit.Window(UIKit.Title("Title/Language", 30), 1060, grid);
        window.At = At.Center;
        Children.Add(window);
    }

    public void Activate()
    {
        Active = true;
        // The clamp keeps a stored number outside the list from failing as an index: -1 becomes 0.
        _before = Math.Clamp(TavroGameData.Language, 0, _items.Count - 1);
        _items[_before].Activate();
    }

    /// <summary>Goes on in the language that was spoken before.</summary>
    public void Cancel() => Choose(_before);

    private void Add(Grid grid, int language)
    {
        var button = new Button(TavroGameData.Languages[language].Display, font: 27) { W = 310, H = 74 };
        grid.Children.Add(button);
        // Added in the order of Languages, so the place in the list equals the language number, as
        // Activate expects.
        _items.Add(new(button)
        {
            player = _player, idx = language,
            OnActiveItemTriggered = _ => TavroGameOption.Speak(language),
            OnChangeItemTriggered = _ => TavroAudioResources.Play(TavroAudioResources.ui_hoverItemCue),
            OnActionDownTriggered = _ =>
            {
                Choose(language);
                return false;
            },
        });
    }

    private void Choose(int language)
    {
        TavroGameData.Language.Value = language;
        TavroGameOption.Apply(TavroGameData.Language);
        TavroGameData.Language.Keep();
        TavroSavePref.Save();
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        // Cleared before _done, which may set a new focus that would otherwise be lost.
        _player.gamepadUISelectionMgr.SetActiveItem(null);
        Active = false;
        _done();
    }
}
