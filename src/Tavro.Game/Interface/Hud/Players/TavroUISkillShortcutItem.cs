using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// A skill under a key, with a drop for each point of mana that it takes. It darkens when it is used and comes back like the hand of a clock.
/// </summary>
public sealed class TavroUISkillShortcutItem : Widget
{
    private const float Flashes = 0.4f;

    private static readonly Skin _ring = new(
        new Layer(Theme.Shadow(90)) { Radius = 200, Soft = 8, Drop = 4 },
        new Layer(Color.Hex(0xFFF3D4), Color.Hex(0xEFD39A)) { Radius = 200, Border = 4, Edge = Theme.WoodDark });

    private static readonly Skin _pip = new(new Layer(Color.Hex(0x7CC8EC), Color.Hex(0x3A8BC2)) { Radius = 6, Border = 2, Edge = Color.Hex(0x1E3F5E) });
    private static readonly Skin _light = new(new Layer(Theme.Cream) { Radius = 200 });

    private readonly IconView _icon;
    private readonly Turn _shade = new() { At = At.Fill, Margin = 4, Color = Theme.Shadow(165) };
    private readonly Label _seconds;
    private readonly Widget _flash = new() { At = At.Fill, Margin = 4, Skin = _light, Alpha = 0 };
    private readonly Row _pips = new() { At = At.Bottom, Pos = new(0, 5), Gap = 1 };
    private TavroPlayer? _player;
    private SOSkillLevelData? _level;
    private int _index = -1, _shownItems = -1;

    public TavroUISkillShortcutItem(float side)
    {
        (Size, Skin) = (new(side), _ring);
        _icon = new() { At = At.Center, Size = new(side * 0.66f) };
        _seconds = new("", side * 0.4f) { At = At.Center, Weight = Weight.Title, Color = Theme.Cream, Outline = 4 };
        Children.Add([_icon, _shade, _flash, _seconds, _pips]);
    }

    public string Skill { get => _icon.Icon; set => _icon.Icon = value; }

    /// <summary>There is not enough mana.</summary>
    public bool IsShort { get; set; }

    /// <summary>There an empty place is a place too, and nobody asks how much mana there is at the moment.</summary>
    public bool IsInMenu { get; init; }

    /// <summary>From now on it shows what this key of a player holds, and whether that is ready. Null is whoever plays first.</summary>
    public TavroUISkillShortcutItem Follow(TavroPlayer? player, int index)
    {
        _player = player;
        _index = index;
        return this;
    }

    /// <param name="left">Seconds until it can be used again, of so many in all.</param>
    public void Wait(float left, float all)
    {
        if (left <= 0 && _shade.Part > 0)
        {
            _flash.Alpha = 0.9f;
            _flash.FadeTo(0, Flashes);
        }
        _shade.Part = left > 0 ? Math.Clamp(left / all, 0, 1) : 0;
        _seconds.Active = left > 0;
        _seconds.Set($"{MathF.Ceiling(left):F0}");
    }

    protected override void OnUpdate(float seconds)
    {
        Refresh();
        _icon.Tint = IsShort ? Color.Hex(0x7F93A8) : Color.White;
    }

    internal void Refresh()
    {
        if (_index >= 0 && (_player ?? TavroPlayer.First) is { character: { } character, playerSaveData: { } record }
            && TavroUserData.GetSelectedPlayerData() is { } save)
        {
            string id = record.skillSlots[_index];
            if (_shownItems != save.Items.ItemsVersion || id != (_level?.parentData!.id ?? ""))
                Take(
                    save.GetSkillAuthorityData(id) == null ? null : SOGameDatabase.core.GetSkillLevelData(id, record.GetSkillLevel(id)),
                    save.Items.ItemsVersion);
            var (left, all) = _level == null ? default : character.skills.CooldownOf(id);
            Wait(left, all);
            IsShort = !IsInMenu && _level != null && character.combatData.currentMana < _level.manaUsage;
            Alpha = IsInMenu || _level != null ? 1 : 0;
        }
    }

    private void Take(SOSkillLevelData? level, int version)
    {
        if (level != _level)
            _shade.Part = 0;      // what comes in its place has not just become ready
        _shownItems = version;
        Show(level);
    }

    /// <summary>Null leaves it empty.</summary>
    public void Show(SOSkillLevelData? level)
    {
        _level = level;
        Skill = level?.parentData!.icon ?? "";
        _pips.Children.Clear();
        for (int i = 0; i < (int)(level?.manaUsage ?? 0); i++)
            _pips.Children.Add(new Widget { Size = new(12, 15), Skin = _pip });
    }
}

/// <summary>A part of a disc that runs out like an hour.</summary>
public sealed class Turn : Widget
{
    public float Part { get; set; }
    public Color Color { get; set; }

    /// <summary>Above 0 it is a ring of this width.</summary>
    public float Width { get; init; }

    protected override void OnDraw(in Transform2D at)
    {
        // The other way round, so that what is free again grows clockwise. A full turn is no turn to the graphics card.
        if (Part > 0)
            Canvas.Box(
                at.About(Rect.Center, new(-1, 1), 0), Rect, Rect.W / 2, Width > 0 ? default : Color,
                Width > 0 ? default : Color, Width, Color, fill: MathF.Min(Part, 0.9999f));
    }
}
