using Tavro.Engine.UI;
using static Tavro.Game.TGC.ActionShortcutMode;

namespace Tavro.Game;

/// <summary>A round button for one of a player's four shortcuts: the thing, the skill or the gesture that it stands for at the moment.</summary>
public sealed class TavroUIActionShortcutItem : Widget
{
    private const float Pulses = 0.425f, BlinksEvery = 0.1f;

    /// <summary>The faces that he makes with the gestures of his avatar.</summary>
    private static readonly TGC.UnitExpression[] _faces =
        [TGC.UnitExpression.Smile, TGC.UnitExpression.Laugh, TGC.UnitExpression.Think, TGC.UnitExpression.Angry];

    private static readonly Skin _light = new(new Layer(Color.Clear) { Radius = 200, Border = 6, Edge = Theme.Honey });

    private readonly TavroInventorySlot _thing;
    private readonly TavroUISkillShortcutItem _skill;
    private readonly IconView _gesture;
    private readonly Widget _highlight = new() { At = At.Fill, Skin = _light, Active = false };
    private readonly TavroPlayer? _player;
    private readonly int _index;
    private bool _showsThing;
    private int _shownItems;
    private float _pulse = Pulses;

    /// <param name="player">Null is whoever plays first.</param>
    public TavroUIActionShortcutItem(TavroPlayer? player, int index, float side)
    {
        (_player, _index, Size, Skin) = (player, index, new(side), Theme.Disc);
        _thing = new(side) { Skin = null, HotSkin = null, Interactable = false };
        _skill = new TavroUISkillShortcutItem(side).Follow(player, index);
        _gesture = new() { At = At.Fill, Margin = 9, Active = false };
        Children.Add([_skill, _gesture, _highlight, _thing]);      // how many there are of a thing is read over its mark
    }

    private TavroPlayer? Player => _player ?? TavroPlayer.First;

    /// <summary>Whether a player may use such a thing now, and has one.</summary>
    public static bool Has(TavroPlayer player, TGC.ActionShortcutMode mode) =>
        TavroUserData.GetSelectedPlayerData() is { } save && player.playerSaveData is { } record && mode switch
        {
            Item => save.Controls.controlItemUsage && save.Controls.controlUIShortcutVisibility,
            Skill => save.Controls.controlSkillUsage && save.Controls.controlUIShortcutVisibility
                && Array.Exists(record.skillSlots, id => id.Length > 0 && save.GetSkillAuthorityData(id) != null),
            Gesture => save.Controls.controlGestureUsage,
        };

    /// <param name="free">Without a mode it only says what belongs there.</param>
    public void Show(TGC.ActionShortcutMode? mode, string free = "")
    {
        _thing.Active = mode is null or Item;
        _skill.Active = mode == Skill;
        _gesture.Active = mode == Gesture;
        _showsThing = mode == Item;
        _shownItems = -1;
        _pulse = Pulses;
        _highlight.Active = false;
        if (mode == null)
            _thing.ShowFree(free);
        else if (mode == Gesture)
            _gesture.Icon = $"{Player?.character?.unitSOData?.id} {_faces[_index]}";
    }

    public void PlayHighlight()
    {
        if (_pulse >= Pulses)
            _pulse = 0;
    }

    private bool IsInHand(TavroSavePlayer.InventorySaveData thing) => thing.id == Player?.character?.equipment.currentUsedWeaponSaveData?.id;

    protected override void OnUpdate(float seconds)
    {
        if (_pulse < Pulses && (_pulse += seconds) < Pulses)
            _highlight.Active = (int)(_pulse / BlinksEvery) % 2 == 1;
        else
            _highlight.Active = _thing is { Active: true, Record: { } shown } && IsInHand(shown);
        if (!_showsThing || Player?.playerSaveData is not { } record
            || TavroUserData.GetSelectedPlayerData() is not { } save || _shownItems == save.Items.ItemsVersion)
            return;
        _shownItems = save.Items.ItemsVersion;
        TavroUIItemShortcut.Fill(_thing, save, record, _index);
    }
}
