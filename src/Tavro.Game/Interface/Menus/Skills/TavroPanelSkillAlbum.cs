using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Every kind of skill is a path of stones: the next one costs more. What is learnt goes on one of four keys.</summary>
public sealed class TavroPanelSkillAlbum : MenuPage
{
    private const float Stone = 78;
    private static readonly Skin _known = Disc(0xFFF7E2, 0xF6DC9A, 0xB9803A), _open = Disc(0xE6D2A6, 0xDCC592, 0xBFA06A), _path = new(new Layer(Color.Hex(0xD3B67C)) { Radius = 3 }), _pathOn = new(new Layer(Theme.Honey) { Radius = 3 });

    private readonly WrapRow _families = new() { Gap = 12, LineGap = 11, Lines = Place.Stretch };
    private readonly Column _card = Sheet.Card();
    private readonly SkillSlot[] _slots = [.. Enumerable.Range(0, TavroSavePlayer.ShortcutSlots).Select(static _ => new SkillSlot(82))];
    private readonly List<(KeyCap Cap, int Slot)> _keys = [];
    private TGC.HintInputMode _shownMode;
    private SOSkillData? _shown;

    private static Skin Disc(uint top, uint bottom, uint edge) => new(
        new Layer(Color.Hex(0x8A5A30, 80)) { Radius = 200, Soft = 6, Drop = 4 }, new Layer(Color.Hex(top), Color.Hex(bottom)) { Radius = 200, Border = 3.5f, Edge = Color.Hex(edge) });

    private string[] Keys => player.playerSaveData!.skillSlots;

    protected override Widget Layout()
    {
        var keys = new Row { Gap = 12, Self = Place.Center, Margin = new(0, 8, 0, 0) };
        for (int i = 0; i < _slots.Length; i++)
        {
            int slot = i;
            (_slots[i].CatchesPointer, _slots[i].Click) = (true, () => Put(slot));
            var cap = new KeyCap { Self = Place.Center, Margin = new(0, 0, 0, -4) };
            _keys.Add((cap, i));
            keys.Children.Add(new Column { Items = Place.Center, Children = { cap, _slots[i] } });
        }
        var tree = new Column { Grow = 1, Gap = 12, Children = { new ScrollBox { Children = { _families } }, Sheet.Part("Menu/SkillKeys", keys) } };
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 420, Children = { tree, new Column { Children = { _card } } } });
        return Area;
    }

    public override void Opened()
    {
        _families.Children.Clear();
        foreach (var family in SOGameDatabase.core.allSkillCategoryData)
        {
            // Strays have tricks that nobody can learn: there is no page about them.
            Widget[] steps = [.. SOGameDatabase.core.allSkillData.Where(skill => skill.itemData != null && skill.IsInCategory(family.id)).OrderBy(static skill => skill.GetLevelData(1)?.manaUsage).SelectMany(MakeStep)];
            if (steps.Length > 0)
                _families.Children.Add(new Row { W = 440, Skin = Theme.Card, Pad = new(16, 9, 10, 11), Children = { new IconView(family.icon, 46) { Margin = new(0, 0, 14, 0) }, steps } });
        }
        ShowKeys();
        base.Opened();
    }

    private SOSkillLevelData? Known(SOSkillData skill) => player.playerSaveData!.FindSkill(skill.id) is { } learnt ? skill.GetLevelData(Math.Max(1, learnt.level)) : null;

    private IEnumerable<Widget> MakeStep(SOSkillData skill, int index)
    {
        bool isKnown = Known(skill) != null;
        if (index > 0)
            yield return new Widget { Size = new(12, 8), Skin = isKnown ? _pathOn : _path };
        yield return new Choice
        {
            Size = new(Stone), Skin = isKnown ? _known : _open, Reached = () => Show(skill),
            Children = { new IconView(skill.icon, Stone * 0.66f) { At = At.Center, Alpha = isKnown ? 1 : 0.5f }, isKnown ? null : new IconView("lock", 30) { At = At.BottomRight, Pos = new(2, 2) } },
        };
    }

    private void Show(SOSkillData skill)
    {
        _shown = skill;
        bool isKnown = Known(skill) != null;
        var level = Known(skill) ?? skill.GetLevelData(1)!;
        _keys.RemoveRange(_slots.Length, _keys.Count - _slots.Length);
        var caps = Enumerable.Range(0, _slots.Length).Select(slot =>
        {
            var cap = new KeyCap();
            _keys.Add((cap, slot));
            return cap;
        });
        Sheet.Fill(_card,
            new Widget { H = 170, Skin = UIKit.Stage, Children = { new IconView(skill.icon, 132) { At = At.Center, Alpha = isKnown ? 1 : 0.5f } } },
            new Column { Gap = 0, Children = { Sheet.Text("Skills/" + skill.id, 30, Weight.Title), Sheet.Soft(isKnown ? "Misc/Learnt" : "Misc/NotLearnt") } }, Sheet.Text(level.GetAutomatedDescription(), 20),
            isKnown || skill.craftingRequirement.Length == 0 ? null
                : Sheet.Part("Menu/ToLearn", Sheet.Wrapped(skill.craftingRequirement.Where(static cost => cost.item != null).Select(cost => Sheet.Need(cost.item!.icon, Save.GetSavedItemQuantity(player.SaveID, cost.item), cost.quantity)))),
            new Space(), isKnown ? new WrapRow { Gap = 8, Lines = Place.Center, Children = { caps, UIKit.Bold("General/PutOnKey", 21) } } : null);
        ShowKeys();
    }

    private void ShowKeys()
    {
        _shownMode = player.baseInput.currentHintInputMode;
        foreach (var (cap, slot) in _keys)
            cap.Show(player.baseInput.remapPlayer?.Hint(TavroInput.SkillActions[slot]));
        for (int i = 0; i < _slots.Length; i++)
            _slots[i].Skill = SOGameDatabase.core.GetSkillData(Keys[i])?.icon ?? "";
    }

    /// <summary>The key that will cast it puts it there.</summary>
    public override void Update()
    {
        if (_shownMode != player.baseInput.currentHintInputMode)
            ShowKeys();
        for (int i = 0; i < _slots.Length; i++)
            if (player.baseInput.KeyDown(TavroInput.SkillActions[i]))
                Put(i);
    }

    private void Put(int slot)
    {
        if (_shown is not { } skill || Known(skill) == null)
        {
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            return;
        }
        // One key is enough.
        if (Array.IndexOf(Keys, skill.id) is >= 0 and var before)
            Keys[before] = "";
        Keys[slot] = skill.id;
        Save.ItemsChanged();
        ShowKeys();
        _slots[slot].Punch(0.2f, 0.3f).InRealTime();
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }
}
