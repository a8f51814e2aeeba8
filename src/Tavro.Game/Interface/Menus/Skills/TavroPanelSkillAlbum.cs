using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>All families of skills; in the chosen one what the player has learnt of it, the cheapest first; and then the key that it shall be on. The back key goes one step back.</summary>
public sealed class TavroPanelSkillAlbum : MenuPage
{
    private const float Side = 190, Spacing = 210, NarrowestTile = 180, TileGap = 18;
    private const int TilesInRow = 3;

    private readonly WrapRow _families = new() { Gap = TileGap, LineGap = TileGap, Lines = Place.Stretch };
    private readonly IconView _familyIcon = new() { Size = new(64) };
    private readonly Label _familyName = UIKit.Title("", 34), _name = UIKit.Title("", 32);
    private readonly Label _text = new("", 21) { Wrap = true };
    private readonly List<(SOSkillLevelData Level, Choice Picture)> _skills = [];
    private Column _list = null!;
    private TavroScrollRectHorizontalSnap _strip = null!;
    private TavroPanelSkillActionShortcut _shortcut = null!;
    private Choice? _family;
    private (bool, bool)? _hinted;

    public override (string, string)[]? Hints => null;

    private static bool IsAlone => TavroGameData.TOTAL_PLAYER < 2;

    protected override Widget Layout()
    {
        _shortcut = new(player);
        _families.Resized = SpreadFamilies;
        _strip = new(Spacing, Step) { H = 250 };
        _name.Self = Place.Center;
        var card = Sheet.Card(_name, _text);
        if (IsAlone)
            (card.W, card.Self) = (860, Place.Center);
        _list = new() { Grow = 1, Gap = 14, Active = false, Children = { new Row { Self = Place.Center, Gap = 14, Children = { _familyIcon, _familyName } }, _strip, card } };
        Area.Sideways = by =>
        {
            if (_list.Active)
                Step(by);
            return _list.Active;
        };
        Area.Children.Add([_families, _list]);
        return new Widget { Children = { Area, _shortcut } };
    }

    public override void Opened()
    {
        (_list.Active, _families.Active, _hinted) = (false, true, null);
        _families.Children.Clear();
        foreach (var family in SOGameDatabase.core.allSkillCategoryData)
            _families.Children.Add(MakeFamily(family));
        SpreadFamilies();
        Area.Open(player, (Choice)_families.Children[0]);
    }

    /// <summary>In half a picture, or in one that stands upright, they are narrow.</summary>
    private void SpreadFamilies()
    {
        foreach (var family in _families.Children)
            family.W = MathF.Max(NarrowestTile, MathF.Floor((_families.Rect.W - (TilesInRow - 1) * TileGap) / TilesInRow));
    }

    private Choice MakeFamily(SOSkillCategoryData family)
    {
        int known = Learnt(family.id).Count();
        var tile = new Choice { Flow = Flow.Down, Items = Place.Center, Gap = 4, Pad = new(22, 20, 22, 18), Skin = Theme.Card, HotSkin = UIKit.CardHot };
        tile.Confirmed = () =>
        {
            _family = tile;
            OpenList(family);
        };
        tile.Children.Add([new IconView(family.icon, 112) { Alpha = known > 0 ? 1 : 0.4f }, UIKit.Title($"SkillCategory/{family.id}", 29), new Label(known > 0 ? $"{known}" : "–", 22) { Weight = Weight.Bold, Color = Theme.InkSoft }]);
        return tile;
    }

    /// <summary>In the order in which it was learnt, when it takes equally much.</summary>
    private IEnumerable<SOSkillLevelData> Learnt(TGC.SkillCategory family) => player.playerSaveData!.skills.Select(static record => SOGameDatabase.core.GetSkillLevelData(record.skillSODataID, Math.Max(1, record.level)))
        .OfType<SOSkillLevelData>().Where(level => level.parentData is { itemData: not null } skill && skill.IsInCategory(family)).OrderBy(static level => level.manaUsage);

    private void OpenList(SOSkillCategoryData family)
    {
        (_families.Active, _list.Active, _familyIcon.Icon, _familyName.Term) = (false, true, family.icon, $"SkillCategory/{family.id}");
        _skills.Clear();
        foreach (var level in Learnt(family.id))
            _skills.Add((level, MakePicture(level, _skills.Count)));
        _strip.Fill([.. _skills.Select(static skill => skill.Picture)]);
        (_name.Term, _text.Term, _text.Align) = ("Misc/EMPTY", "Misc/NoSkillInCategory", Align.Center);
        if (_skills.Count > 0)
            Area.Go(_skills[0].Picture);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    /// <summary>The pointer passing by moves nothing: the strip would run away under it.</summary>
    private Choice MakePicture(SOSkillLevelData level, int index)
    {
        var slot = new TavroUISkillShortcutItem(Side);
        slot.Show(level);
        return new Choice { Size = new(Side), Reached = () => Show(index), Confirmed = Ask, PointerEntered = null, Click = () => Click(index), Children = { slot, new SkillOnKey(player, level.parentData!.id) { At = At.Fill } } };
    }

    private void Click(int index)
    {
        if (index == _strip.minButtonNum)
            Ask();
        else
            Step(index - _strip.minButtonNum);
    }

    private void Step(int by)
    {
        int next = _strip.minButtonNum + by;
        if (next < 0 || next >= _skills.Count)
            return;
        Area.Go(_skills[next].Picture);
        TavroAudioResources.Play(TavroAudioResources.ui_hoverItemCue);
    }

    private void Show(int index)
    {
        var level = _skills[index].Level;
        _strip.ScrollContent(index);
        (_name.Term, _text.Text, _text.Align) = ("Skills/" + level.parentData!.id, level.GetAutomatedDescription(), Align.Left);
    }

    private void Ask()
    {
        if (_list.Active && _skills.Count > 0)
            _shortcut.Ask(_skills[_strip.minButtonNum].Level.parentData!);
    }

    public override void Update()
    {
        if (_hinted != (_list.Active, _shortcut.Active))
            ShowHints();
        if (_shortcut.Active)
            _shortcut.ReadKeys();
        else if (player.baseInput.KeyDown("SetShortcuts"))
            Ask();
    }

    private void ShowHints()
    {
        _hinted = (_list.Active, _shortcut.Active);
        if (_shortcut.Active)
            HintLine.Show(player, ("Cancel", "BackClose"));
        else if (!_list.Active)
            HintLine.Show(player, ("Select", "Select"), ("Close", "BackClose"));
        else if (_skills.Count > 0)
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
        Area.Go(_family);
        TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
        return true;
    }

    public override void Closed() => _shortcut.Active = false;
    public override bool MayLeave() => !_shortcut.Active;
}
