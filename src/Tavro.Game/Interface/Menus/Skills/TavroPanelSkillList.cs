/*
 * Holds the strip and the card for one family. Fill makes a picture for each learnt skill and
 * moves the choice to the first; when Step or a click moves it later, the picture that is reached
 * calls Show, which scrolls the strip and rewrites the card. The strip's minButtonNum is used as
 * an index into _skills, so both must be filled together and in the same order. Ask passes the
 * skill at that index to the callback.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What a player has learnt of one family, the cheapest first: a strip of pictures, and a card about the one in the middle.</summary>
public sealed class TavroPanelSkillList : Column
{
    private const float Side = 190, Spacing = 210, CardWidth = 860;

    private readonly IconView _familyIcon = new() { Size = new(64) };
    private readonly Label _familyName = UIKit.Title("", 34), _name = UIKit.Title("", 32), _text = new("", 21) { Wrap = true };
    private readonly List<(SOSkillLevelData Level, Choice Picture)> _skills = [];
    private readonly TavroScrollRectHorizontalSnap _strip;
    private readonly Action<SOSkillData> _ask;

    /// <param name="ask">Under which key shall it be?</param>
    public TavroPanelSkillList(Action<SOSkillData> ask)
    {
        (_ask, Grow, Gap, Active) = (ask, 1, 14, false);
        _strip = new(Spacing, Step) { H = 250 };
        _name.Self = Place.Center;
        var card = Sheet.Card(_name, _text);
        if (!TavroGameData.IsForTwo)
            (card.W, card.Self) = (CardWidth, Place.Center);
        Children.Add([new Row { Self = Place.Center, Gap = 14, Children = { _familyIcon, _familyName } }, _strip, card]);
    }

    public bool IsEmpty => _skills.Count == 0;

    /// <summary>
    /// Looked up at each use, so the list has to sit below a ChoiceArea before Fill or Step moves
    /// the choice.
    /// </summary>
    private ChoiceArea Area => Choice.Above<ChoiceArea>(this)!;

    /// <summary>In the order in which it was learnt, when it takes equally much.</summary>
    public static IEnumerable<SOSkillLevelData> Learnt(TavroPlayer player, TGC.SkillCategory family) =>
        player.playerSaveData!.skills.Select(static record => SOGameDatabase.core.GetSkillLevelData(record.skillSODataID, Math.Max(1, record.level)))
            .OfType<SOSkillLevelData>()
            .Where(level => level.parentData is { itemData: not null } skill && skill.IsInCategory(family))
            .OrderBy(static level => level.manaUsage);

    public void Fill(TavroPlayer player, SOSkillCategoryData family)
    {
        (_familyIcon.Icon, _familyName.Term) = (family.icon, $"SkillCategory/{family.id}");
        _skills.Clear();
        // The count before adding is the index of the new picture, so the first one gets 0.
        foreach (var level in Learnt(player, family.id))
            _skills.Add((level, MakePicture(player, level, _skills.Count)));
        _strip.Fill([.. _skills.Select(static skill => skill.Picture)]);
        // These texts stand for an empty family; otherwise reaching the first picture below
        // replaces them through Show.
        _name.Term = "Misc/EMPTY";
        _text.Term = "Misc/NoSkillInCategory";
        _text.Align = Align.Center;
        if (!IsEmpty)
            Area.Go(_skills[0].Picture);
    }

    /// <summary>The pointer passing by moves nothing: the strip would run away under it.</summary>
    private Choice MakePicture(TavroPlayer player, SOSkillLevelData level, int index)
    {
        var slot = new TavroUISkillShortcutItem(Side);
        slot.Show(level);
        return new Choice
        {
            Size = new(Side), Reached = () => Show(index), Confirmed = Ask, PointerEntered = null, Click = () => Point(index),
            Children = { slot, new SkillOnKey(player, level.parentData!.id) { At = At.Fill } },
        };
    }

    private void Point(int index)
    {
        if (_strip.dragging)
            return;
        // The middle picture asks; another is brought there by its distance, so with 2 in the
        // middle a click on 4 calls Step(2).
        if (index == _strip.minButtonNum)
            Ask();
        else
            Step(index - _strip.minButtonNum);
    }

    public void Step(int by)
    {
        // Steps past either end are dropped, not wrapped: with three skills, one step on from
        // index 2 gives 3 and returns.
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
        (_name.Term, _text.Text) = ("Skills/" + level.parentData!.id, Sheet.Print(level.GetAutomatedDescription()));
        // Undoes the centring that Fill set for the notice of an empty family.
        _text.Align = Align.Left;
    }

    public void Ask()
    {
        // The album calls this on a key press even while the families are shown, so a hidden or
        // empty list has to ignore it. parentData is set here because Learnt drops levels without
        // one.
        if (Active && !IsEmpty)
            _ask(_skills[_strip.minButtonNum].Level.parentData!);
    }
}
