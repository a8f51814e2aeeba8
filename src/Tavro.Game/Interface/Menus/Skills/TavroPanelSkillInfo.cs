/*
 * Shows the skills of the families as rows of stones, with a card about the one that was reached.
 * Opened builds the rows from the game database and the player's save; MakeStep makes the stones,
 * whose Reached calls Show and whose Confirmed calls Ask. Ask hands the skill in _shown to the
 * shortcut panel if it is learnt. While that panel is active it gets the keys and keeps the page
 * from being left.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Every kind of skill is a path of stones: the next one costs more. What is learnt goes on one of four keys.</summary>
public sealed class TavroPanelSkillInfo : TavroMenuPanel
{
    private const float Stone = 78;
    private static readonly Skin _known = Disc(0xFFF7E2, 0xF6DC9A, 0xB9803A);
    private static readonly Skin _open = Disc(0xE6D2A6, 0xDCC592, 0xBFA06A);
    private static readonly Skin _path = new(new Layer(Color.Hex(0xD3B67C)) { Radius = 3 });
    private static readonly Skin _pathOn = new(new Layer(Theme.Honey) { Radius = 3 });

    private readonly WrapRow _families = new() { Gap = 12, LineGap = 11, Lines = Place.Stretch };
    private readonly Column _card = Sheet.Card();
    private TavroPanelSkillActionShortcut _shortcut = null!;
    private SOSkillData? _shown;
    /// <summary>
    /// Null until the first Update after opening, so that it differs from true and false alike and
    /// the hint is shown.
    /// </summary>
    private bool? _wasAsking;

    public override (string, string)[]? Hints => null;

    private static Skin Disc(uint top, uint bottom, uint edge) => new(
        new Layer(Color.Hex(0x8A5A30, 80)) { Radius = 200, Soft = 6, Drop = 4 },
        new Layer(Color.Hex(top), Color.Hex(bottom)) { Radius = 200, Border = 3.5f, Edge = Color.Hex(edge) });

    protected override Widget Layout()
    {
        _shortcut = new(player);
        var keys = new SkillKeys(player, 82) { Self = Place.Center, Margin = new(0, 8, 0, 0) };
        var tree = new Column
        {
            Grow = 1, Gap = 12, Children = { new ScrollBox { Least = Sheet.ShortList, Children = { _families } }, Sheet.Part("Menu/SkillKeys", keys) },
        };
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 420, Children = { tree, new Column { Children = { _card } } } });
        return new Widget { Children = { Area, _shortcut } };
    }

    public override void Opened()
    {
        // The rows are built anew at each opening, so a skill learnt in the meantime gets its lit
        // stone.
        _families.Children.Clear();
        foreach (var family in SOGameDatabase.core.allSkillCategoryData)
        {
            // Strays have tricks that nobody can learn: there is no page about them.
            Widget[] steps = [.. SOGameDatabase.core.allSkillData.Where(skill => skill.itemData != null && skill.IsInCategory(family.id))
                .OrderBy(static skill => skill.GetLevelData(1)?.manaUsage)
                .SelectMany(MakeStep)];
            // A family whose skills were all filtered out gets no row.
            if (steps.Length > 0)
                _families.Children.Add(new Row
                {
                    W = 440, Skin = Theme.Card, Pad = new(16, 9, 10, 11),
                    Children = { new IconView(family.icon, 46) { Margin = new(0, 0, 14, 0) }, steps },
                });
        }
        base.Opened();
    }

    /// <summary>
    /// Null means not learnt. A learnt skill that was saved with a level below 1 is read as level
    /// 1.
    /// </summary>
    private SOSkillLevelData? Known(SOSkillData skill) =>
        player.playerSaveData!.FindSkill(skill.id) is { } learnt ? skill.GetLevelData(Math.Max(1, learnt.level)) : null;

    private IEnumerable<Widget> MakeStep(SOSkillData skill, int index)
    {
        bool isKnown = Known(skill) != null;
        // The piece of path goes with the stone after it and is lit when that one is learnt; three
        // skills give three stones and two pieces.
        if (index > 0)
            yield return new Widget { Size = new(12, 8), Skin = isKnown ? _pathOn : _path };
        var stone = new Choice
        {
            Size = new(Stone), Skin = isKnown ? _known : _open, Reached = () => Show(skill), Confirmed = Ask,
            Children =
            {
                new IconView(skill.icon, Stone * 0.66f) { At = At.Center, Alpha = isKnown ? 1 : 0.5f },
                isKnown ? new SkillOnKey(player, skill.id) { At = At.Fill } : new IconView("lock", 30) { At = At.BottomRight, Pos = new(2, 2) },
            },
        };
        // Another one is only looked at.
        stone.Click = () =>
        {
            // Going to a stone reaches it, so Show has already set _shown to this skill when a
            // click on the current stone asks.
            if (Area.Current == stone)
                Ask();
            else
                Area.Go(stone);
        };
        yield return stone;
    }

    private void Show(SOSkillData skill)
    {
        _shown = skill;
        bool isKnown = Known(skill) != null;
        // A skill not yet learnt is described as it would be at level 1, so a skill shown here
        // needs data for that level.
        var level = Known(skill) ?? skill.GetLevelData(1)!;
        // Half a picture has more use for the families.
        Sheet.Fill(_card,
            TavroGameData.IsForTwo
                ? null
                : new Widget { H = 170, Skin = Theme.Stage, Children = { new IconView(skill.icon, 132) { At = At.Center, Alpha = isKnown ? 1 : 0.5f } } },
            new Column { Gap = 0, Children = { Sheet.Text("Skills/" + skill.id, 30, Weight.Title), Sheet.Soft(isKnown ? "Misc/Learnt" : "Misc/NotLearnt") } },
            Sheet.About(level.GetAutomatedDescription(), TavroGameData.IsForTwo ? 23 : 20),      // below the tree the card is wider
            isKnown ? null : new TavroUIToolTipRequirement("Menu/ToLearn", TavroShopCost.Of(player, skill.craftingRequirement)),
            new Space(), isKnown ? Sheet.Do(player, "General/PutOnKey", "Select", Ask) : null);
    }

    private void Ask()
    {
        // Stones that are not learnt also confirm into this, and _shown is null until one is
        // reached; both cases end in the invalid cue.
        if (_shown is { } skill && Known(skill) != null)
            _shortcut.Ask(skill);
        else
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
    }

    public override void Update()
    {
        if (_wasAsking != _shortcut.Active)
        {
            _wasAsking = _shortcut.Active;
            HintLine.Show(player, (_shortcut.Active ? "Cancel" : "Close", "BackClose"));
        }
        // While the question is open, SetShortcuts is not read here and cannot ask a second time.
        if (_shortcut.Active)
            _shortcut.ReadKeys();
        else if (player.baseInput.KeyDown("SetShortcuts"))
            Ask();
    }

    public override void Closed()
    {
        // Keeps the question from still being open at the next visit; the null below makes the
        // hint come back then.
        _shortcut.Active = false;
        _wasAsking = null;
    }

    public override bool GoBack() => _shortcut.GoBack();
    public override bool MayLeave() => !_shortcut.Active;
}
