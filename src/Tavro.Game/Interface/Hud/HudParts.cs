/*
 * Builds four pieces of the picture out of ready-made widgets: a list of quest steps, a round map,
 * a ribbon for news and a bar of skills. The four do not call one another. The list is filled anew
 * through Show, the map is moved through Look, and the ribbon gets all it shows when it is
 * constructed. The bar reads the key hints and skills in its constructor; after that its slots and
 * its gauge are handed out, so that the caller can set waiting times and breath on them directly.
 */
using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The errand that is being followed: its next step, and nothing else.</summary>
public sealed class QuestTracker : Column
{
    /// <summary>
    /// Rows with a count are wider than those without, so they line up at their far ends.
    /// </summary>
    public QuestTracker() => (Gap, Items) = (8, Place.End);

    /// <summary>
    /// A count is shown only where more than one is needed: 2 of 5 reads "2/5", while a step with a
    /// need of 1 or 0 has only its text.
    /// </summary>
    public void Show(params ReadOnlySpan<(string Icon, string Title, string Step, int Have, int Need)> quests)
    {
        // Each call replaces the whole list, so all quests have to come in one call; a call with
        // none leaves it empty.
        Children.Clear();
        foreach (var (icon, title, step, have, need) in quests)
            Children.Add(new Row
            {
                Skin = Theme.Plate, Pad = new(14, 8, 20, 10), Gap = 12,
                Children =
                {
                    new Widget { Size = new(54), Skin = Sheet.Disc, Children = { new IconView(icon, 40) { At = At.Center } } },
                    new Column { W = 270, Gap = -1, Children = { new Label(title, 21) { Weight = Weight.Bold, Color = Theme.Sun, MinFont = 14 }, new Label(step, 19) { Color = Theme.Cream, Wrap = true } } },
                    need > 1 ? new Label($"{have}/{need}", 23) { Weight = Weight.Bold, Color = Theme.Cream } : null,
                },
            });
    }
}

/// <summary>The ground around the player, in a ring of wood.</summary>
public sealed class Minimap : Widget
{
    private static readonly Skin _ring = new(
        new Layer(Color.Hex(0x2E1A0C, 100)) { Radius = 200, Soft = 14, Drop = 7 }, new Layer(Color.Hex(0xC98C52), Color.Hex(0x99632F)) { Radius = 200, Border = 3, Edge = Theme.WoodDeep, Grain = -0.35f },
        new Layer(Color.Clear) { Radius = 200, Inset = 3, Border = 2, Edge = Color.Hex(0xF0C48A, 150) }, new Layer(Theme.WoodDeep) { Radius = 200, Inset = 10 });

    /// <summary>
    /// The margin of 13 is 3 more than the inset of the innermost layer of the ring, so a thin dark
    /// line stays around the map.
    /// </summary>
    private readonly MapView _map = new() { At = At.Fill, Margin = 13, Skin = null, IsRound = true, Extent = new(0.31f) };
    private readonly IconView _player = new("arrow", 34) { At = At.Center };

    public Minimap(float side, string map)
    {
        (Size, Skin, _map.Map) = (new(side), _ring, map);
        // Later children lie over earlier ones: the arrow and the sign for north have to come
        // after the map.
        Children.Add([_map, _player, new Row { At = At.Top, Pos = new(0, -12), Skin = Theme.Sign, Pad = new(9, -2, 9, 1), Children = { new Label("N", 18) { Weight = Weight.Title, Color = Theme.Cream } } }]);
    }

    /// <summary>
    /// Makes a new icon at each call, so it is not a way to move one that is already there.
    /// </summary>
    public void Put(string icon, Vector2 place) => _map.Put(new IconView(icon, 36), place);

    /// <summary>
    /// The ground moves and the arrow stays in the middle; only the arrow turns, so north remains
    /// above.
    /// </summary>
    public void Look(Vector2 place, float degrees) => (_map.Middle, _player.Rotation) = (place, degrees);
}

/// <summary>A ribbon across the picture: something has begun, or is done.</summary>
public sealed class QuestBanner : Widget
{
    private static readonly Skin _ribbon = new(new Layer(Color.Hex(0x2E1A0C, 110)) { Soft = 14, Drop = 8, Radius = 8 }, new Layer(Color.Hex(0xE2604A), Color.Hex(0xB53E33)) { Radius = 6, Border = 3, Edge = Color.Hex(0x6E2018) }, new Layer(Color.Clear) { Radius = 4, Inset = 8, Border = 2, Edge = Color.Hex(0xFBD9A0, 170) }),
        _ribbonDone = new(new Layer(Color.Hex(0x2E1A0C, 110)) { Soft = 14, Drop = 8, Radius = 8 }, new Layer(Color.Hex(0x8DBF52), Color.Hex(0x57902F)) { Radius = 6, Border = 3, Edge = Color.Hex(0x2F5219) }, new Layer(Color.Clear) { Radius = 4, Inset = 8, Border = 2, Edge = Color.Hex(0xF4F3B4, 170) }),
        _tail = new(new Layer(Color.Hex(0xA2372C), Color.Hex(0x7E241B)) { Radius = 4, Border = 3, Edge = Color.Hex(0x5A1710) }), _tailDone = new(new Layer(Color.Hex(0x4C7F2A), Color.Hex(0x38631D)) { Radius = 4, Border = 3, Edge = Color.Hex(0x264714) });

    public QuestBanner(string face, string news, string title, bool isDone, params ReadOnlySpan<(string Icon, int Count)> rewards)
    {
        (At, Pos, W, H) = (At.Top, new(0, 170), 860, 124);
        var tail = isDone ? _tailDone : _tail;
        // The tails come first, so that the ribbon covers their inner ends: of 120 each sticks out
        // by 62, and 58 lie beneath. The portrait reaches from -34 to 118, which is why the text
        // begins at 128.
        Children.Add([
            new Widget { At = At.Left, Pos = new(-62, 20), Size = new(120, 88), Skin = tail }, new Widget { At = At.Right, Pos = new(62, 20), Size = new(120, 88), Skin = tail },
            new Widget { At = At.Fill, Skin = isDone ? _ribbonDone : _ribbon },
            new Widget { At = At.Left, Pos = new(-34, -4), Size = new(152), Skin = Sheet.Disc, Children = { new IconView(face, 128) { At = At.Center } } },
            new Column { At = At.Fill, Margin = new(128, 14, 34, 16), Gap = -2, Children = { new Label(news, 22) { Weight = Weight.Bold, Color = Theme.Sun, Outline = 2, Align = Align.Center }, new Label(title, 42) { Weight = Weight.Title, Color = Theme.Cream, Outline = 3, Align = Align.Center, MinFont = 24 } } }]);
        // By now the ribbon is complete; without rewards only the row below it is left out.
        if (rewards.Length == 0)
            return;
        // Moved down by 58, the row hangs over the lower edge of the ribbon.
        var gifts = new Row { At = At.Bottom, Pos = new(30, 58), Gap = 10 };
        foreach (var (icon, count) in rewards)
            gifts.Children.Add(Sheet.Thing(icon, count, 76));
        Children.Add(gifts);
    }
}

/// <summary>What a hand reaches while it fights: four skills under their keys, and the breath for a roll.</summary>
public sealed class SkillBar : Row
{
    private const float RoomForBoth = 1560;

    private readonly SkillSlot[] _slots = [new(80), new(80), new(80), new(80)];

    public SkillBar(TavroPlayer player, params ReadOnlySpan<string> skills)
    {
        (Gap, Items) = (10, Place.End);
        // Runs over the slots, not the skills: with two skills the last two slots get an empty
        // name, and a fifth skill would be ignored.
        for (int i = 0; i < _slots.Length; i++)
        {
            var key = new KeyCap { Self = Place.Center, Margin = new(0, 0, 0, -4) };
            // Actions are counted from 1, slots from 0: slot 0 shows the key of "Skill1". The hint
            // is read once, here.
            key.Show(player.baseInput.remapPlayer?.Hint($"Skill{i + 1}"));
            _slots[i].Skill = i < skills.Length ? skills[i] : "";
            Children.Add(new Column { Items = Place.Center, Children = { key, _slots[i] } });
        }
        var roll = new KeyCap { Self = Place.Center, Margin = new(0, 0, 0, -4) };
        roll.Show(player.baseInput.remapPlayer?.Hint("Dodge"));
        // Roll exists already, though it is declared further down: initializers run before the
        // body of a constructor.
        Children.Add(new Column { Items = Place.Center, Margin = new(8, 0, 0, 0), Children = { roll, Roll } });
    }

    /// <summary>It stands beside the things at hand; where there is no room, above them.</summary>
    public bool IsBeside { get; init; }

    /// <summary>
    /// Decided anew at each update, because IsBeside is set only after the constructor and the
    /// parent's width may change. A width of exactly 1560 still counts as too narrow.
    /// </summary>
    protected override void OnUpdate(float seconds) => Pos.Y = IsBeside && Parent!.Rect.W > RoomForBoth ? -84 : -158;

    public DodgeGauge Roll { get; } = new(80);
    /// <summary>
    /// From 0 to 3, in the order of the skills given to the constructor; anything else throws.
    /// </summary>
    public SkillSlot this[int index] => _slots[index];
}
