using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What is to be known of a skill on this page.</summary>
/// <param name="Cost">What it takes to learn it; nothing when it comes by another way.</param>
public sealed record SkillEntry(string Id, int Mana, int Cooldown, string Power, bool IsKnown, params (string Icon, int Have, int Need)[] Cost);

/// <summary>Every kind of skill is a path of stones: the next one is worth more. What is known goes on one of four keys.</summary>
/// <param name="put">A skill goes on one of the four keys.</param>
public sealed class SkillPage(IReadOnlyList<(string Family, SkillEntry[] Skills)> families, string?[] slots, Action<string, int> put) : MenuPage
{
    private const float Stone = 78;
    private static readonly Skin _known = Disc(0xFFF7E2, 0xF6DC9A, 0xB9803A), _open = Disc(0xE6D2A6, 0xDCC592, 0xBFA06A), _path = new(new Layer(Color.Hex(0xD3B67C)) { Radius = 3 }), _pathOn = new(new Layer(Theme.Honey) { Radius = 3 });

    private readonly Column _card = Sheet.Card();
    private SkillEntry? _shown;
    private readonly SkillSlot[] _slots = [.. slots.Select(static skill => new SkillSlot(82) { Skill = skill ?? "" })];

    private static Skin Disc(uint top, uint bottom, uint edge) => new(
        new Layer(Color.Hex(0x8A5A30, 80)) { Radius = 200, Soft = 6, Drop = 4 }, new Layer(Color.Hex(top), Color.Hex(bottom)) { Radius = 200, Border = 3.5f, Edge = Color.Hex(edge) });

    protected override Widget Layout()
    {
        var rows = families.Select(family => new Row { W = 440, Skin = Theme.Card, Pad = new(16, 9, 10, 11), Children = { new IconView(family.Family, 46) { Margin = new(0, 0, 14, 0) }, family.Skills.SelectMany(Step) } });
        var keys = new Row { Gap = 12, Self = Place.Center, Margin = new(0, 8, 0, 0) };
        for (int i = 0; i < _slots.Length; i++)
        {
            int slot = i;
            (_slots[i].CatchesPointer, _slots[i].Click) = (true, () => Put(slot));
            keys.Children.Add(new Column { Items = Place.Center, Children = { KeyOf(i), _slots[i] } });
        }
        var tree = new Column { Grow = 1, Gap = 12, Children = { new ScrollBox { Children = { new WrapRow { Gap = 12, LineGap = 11, Lines = Place.Stretch, Children = { rows } } } }, Sheet.Part("Menu/SkillKeys", keys) } };
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 420, Children = { tree, new Column { Children = { _card } } } });
        return Area;
    }

    private KeyCap KeyOf(int slot)
    {
        var key = new KeyCap { Self = Place.Center, Margin = new(0, 0, 0, -4) };
        key.Show(player.baseInput.remapPlayer?.Hint($"Skill{slot + 1}"));
        return key;
    }

    private IEnumerable<Widget> Step(SkillEntry skill, int index)
    {
        if (index > 0)
            yield return new Widget { Size = new(12, 8), Skin = skill.IsKnown ? _pathOn : _path };
        yield return new Choice
        {
            Size = new(Stone), Skin = skill.IsKnown ? _known : _open, Reached = () => Show(skill),
            Children = { new IconView(skill.Id, Stone * 0.66f) { At = At.Center, Alpha = skill.IsKnown ? 1 : 0.5f }, skill.IsKnown ? null : new IconView("lock", 30) { At = At.BottomRight, Pos = new(2, 2) } },
        };
    }

    private void Show(SkillEntry skill)
    {
        _shown = skill;
        Sheet.Fill(_card,
            new Widget { H = 170, Skin = UIKit.Stage, Children = { new IconView(skill.Id, 132) { At = At.Center, Alpha = skill.IsKnown ? 1 : 0.5f } } },
            new Column { Gap = 0, Children = { Sheet.Text("Skills/" + skill.Id, 30, Weight.Title), Sheet.Soft(skill.IsKnown ? "Misc/Learnt" : "Misc/NotLearnt") } }, Sheet.Text("SkillDescription/" + skill.Id),
            Sheet.Wrapped([Sheet.Fact("drop", $"{skill.Mana}"), Sheet.Fact("clock", $"{skill.Cooldown} s"), Sheet.Fact("flame", skill.Power)]),
            skill.Cost.Length == 0 ? null : Sheet.Part("Menu/ToLearn", Sheet.Wrapped(skill.Cost.Select(static cost => Sheet.Need(cost.Icon, cost.Have, cost.Need)))),
            new Space(), skill.IsKnown ? new WrapRow { Gap = 8, Lines = Place.Center, Children = { Enumerable.Range(0, _slots.Length).Select(KeyOf), UIKit.Bold("General/PutOnKey", 21) } } : null);
    }

    /// <summary>The key that will cast it puts it there.</summary>
    public override void Update()
    {
        for (int i = 0; i < _slots.Length; i++)
            if (player.baseInput.KeyDown($"Skill{i + 1}"))
                Put(i);
    }

    private void Put(int slot)
    {
        if (_shown is not { IsKnown: true } skill)
        {
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            return;
        }
        // One key is enough.
        foreach (var other in _slots)
            if (other.Skill == skill.Id)
                other.Skill = "";
        _slots[slot].Skill = skill.Id;
        _slots[slot].Punch(0.2f, 0.3f).InRealTime();
        put(skill.Id, slot);
        TavroAudioResources.Play(TavroAudioResources.ui_dropInventoryItemCue);
    }
}
