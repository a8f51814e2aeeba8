using System.Numerics;
using Tavro.Engine.UI;
using static Tavro.Game.TGC.ActionShortcutMode;

namespace Tavro.Game;

/// <summary>
/// On a touch screen: four round buttons beside the thumb, for the skills or for the things at hand, and a smaller one that brings the others.
/// </summary>
public sealed class TavroUIActionShortcutHUD : Widget
{
    private const float Side = 104, Step = 114, SwitchSide = 80;

    /// <summary>What lies in the places before there is anything.</summary>
    private static readonly string[] _defaultIcons = ["swordRusty", "hoeOld", "canTin", "carrotSoup"];

    private readonly TavroUIActionShortcutItem[] _shortcutItems = new TavroUIActionShortcutItem[4];
    private readonly Widget _itemSwitch, _skillSwitch;
    private readonly string[] _held = ["", "", "", ""];
    private TavroSavePlayer? _game;
    private TGC.ActionShortcutMode _wanted;
    private bool _hadSkills;

    /// <summary>Null while it shows neither.</summary>
    public TGC.ActionShortcutMode? actionShortcutMode { get; private set; }
    public bool IsCustomShortcut => actionShortcutMode != null;

    /// <param name="hold">Presses what an action is bound to, or lets go of it.</param>
    public TavroUIActionShortcutHUD(Action<string, bool> hold)
    {
        Size = new(Step + Side + SwitchSide + 14, Step + Side);
        for (int i = 0; i < _shortcutItems.Length; i++)
        {
            int index = i;
            _shortcutItems[i] = new(null, i, Side)
            {
                At = At.BottomRight, Pos = -new Vector2((3 - i) % 2, (3 - i) / 2) * Step,
                PointerDown = _ => hold(_held[index] = (actionShortcutMode == Skill ? TavroInput.SkillActions : TavroInput.ItemActions)[index], true),
                PointerUp = _ =>
                {
                    if (_held[index].Length > 0)      // what he pressed, whatever the button means by now
                        hold(_held[index], false);
                    _held[index] = "";
                },
            };
        }
        (_itemSwitch, _skillSwitch) = (Switch("bag", Item, -SwitchSide - 6), Switch("spark", Skill, 0));
        Children.Add([.. _shortcutItems, _itemSwitch, _skillSwitch]);
        Deactivate();

        Widget Switch(string icon, TGC.ActionShortcutMode mode, float height) => new()
        {
            At = At.BottomLeft, Pos = new(0, height), Size = new(SwitchSide), Skin = Theme.TouchPad,
            Children = { new IconView(icon, SwitchSide * 0.56f) { At = At.Center } },
            Click = () =>
            {
                Activate(mode);
                TavroAudioResources.Play(TavroAudioResources.ui_changeTabCue);
            },
        };
    }

    public void Activate(TGC.ActionShortcutMode mode)
    {
        _wanted = mode;
        Show(mode);
    }

    /// <summary>Shows only what belongs in each place, because his hands are not free.</summary>
    public void Deactivate() => Show(null);

    private void Show(TGC.ActionShortcutMode? mode)
    {
        actionShortcutMode = mode;
        for (int i = 0; i < _shortcutItems.Length; i++)
            _shortcutItems[i].Show(mode, _defaultIcons[i]);
    }

    /// <summary>Whoever learns his first skill sees it at once.</summary>
    protected override void OnUpdate(float seconds)
    {
        if (TavroPlayer.First is not { character: { } character } player)
            return;
        bool hasSkills = TavroUIActionShortcutItem.Has(player, Skill), hasItems = TavroUIActionShortcutItem.Has(player, Item);
        Alpha = hasSkills || hasItems ? 1 : 0;
        Interactable = hasSkills || hasItems;
        if (_game != TavroUserData.GetSelectedPlayerData())
        {
            _game = TavroUserData.GetSelectedPlayerData();
            _hadSkills = hasSkills;
            Activate(Item);      // a game begins with the things at hand
        }
        bool hasLearnt = hasSkills && !_hadSkills;
        _hadSkills = hasSkills;
        if (character.curState == TGC.UnitState.Death || !Interactable)
        {
            if (IsCustomShortcut)
                Deactivate();
        }
        else if (hasLearnt)
            Activate(Skill);
        else if (actionShortcutMode is not { } mode || !TavroUIActionShortcutItem.Has(player, mode))
            Show(TavroUIActionShortcutItem.Has(player, _wanted) ? _wanted : hasSkills ? Skill : Item);
        (_itemSwitch.Active, _skillSwitch.Active) = (hasItems && actionShortcutMode != Item, hasSkills && actionShortcutMode != Skill);
    }
}
