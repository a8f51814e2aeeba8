/*
 * Steers three views: the tiles of the families, the strip of learnt skills and the question for a
 * key. Choosing a tile calls OpenList, asking from the strip opens the question, and GoBack undoes
 * these one at a time. Update compares the Active flags of the list and the question with _hinted
 * to renew the hints, and passes the keys to the view in front.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// First the families of skills, then what the player has learnt of one, and then the key that it shall be on. The back key goes one step back.
/// </summary>
public sealed class TavroPanelSkillAlbum : TavroMenuPanel
{
    private TavroPanelSkillBaseCategory _families = null!;
    private TavroPanelSkillList _list = null!;
    private TavroPanelSkillActionShortcut _shortcut = null!;
    /// <summary>
    /// The flags that the hints were last shown for; null matches no state, so the next Update
    /// shows them.
    /// </summary>
    private (bool, bool)? _hinted;

    public override (string, string)[]? Hints => null;

    protected override Widget Layout()
    {
        _families = new(OpenList);
        _list = new(skill => _shortcut.Ask(skill));
        _shortcut = new(player);
        Area.Sideways = by =>
        {
            if (_list.Active)
                _list.Step(by);
            return _list.Active;
        };
        Area.Children.Add([_families, _list]);
        return new Widget { Children = { Area, _shortcut } };
    }

    public override void Opened()
    {
        _list.Active = false;
        _families.Active = true;
        _hinted = null;
        // The tiles must exist before First is read, since it falls back to the first child.
        _families.Fill(player);
        Area.Open(player, _families.First);
    }

    private void OpenList(SOSkillCategoryData family)
    {
        (_families.Active, _list.Active) = (false, true);
        _list.Fill(player, family);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    public override void Update()
    {
        if (_hinted != (_list.Active, _shortcut.Active))
            ShowHints();
        // An open question gets the keys to itself. Otherwise the list is asked, which does
        // nothing while it is hidden or empty.
        if (_shortcut.Active)
            _shortcut.ReadKeys();
        else if (player.baseInput.KeyDown("SetShortcuts"))
            _list.Ask();
    }

    private void ShowHints()
    {
        _hinted = (_list.Active, _shortcut.Active);
        if (_shortcut.Active)
            HintLine.Show(player, ("Cancel", "BackClose"));
        else if (!_list.Active)
            HintLine.Show(player, ("Select", "Select"), ("Close", "BackClose"));
        else if (!_list.IsEmpty)
            HintLine.Show(player, ("PutOnKey", "SetShortcuts"), ("Back", "BackClose"));
        else
            HintLine.Show(player, ("Back", "BackClose"));
    }

    public override bool GoBack()
    {
        if (_shortcut.GoBack())
            return true;
        if (!_list.Active)
            return false;
        (_list.Active, _families.Active) = (false, true);
        // The tiles were not filled again, so First is still the family that was opened.
        Area.Go(_families.First);
        TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
        return true;
    }

    public override void Closed() => _shortcut.Active = false;
    public override bool MayLeave() => !_shortcut.Active;
}
