using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.UI;
using static Tavro.Game.TGC.InstructionDisplayType;

namespace Tavro.Game;

/// <summary>How something is done.</summary>
/// <param name="Text">One of the texts of the story.</param>
/// <param name="Actions">Those whose keys are shown with it.</param>
public sealed record Instruction(
    [property: Names<Sprite>] string Icon, [property: Names<Terms>] string Title, [property: NamesNothing] string Text, params string[] Actions);

/// <summary>
/// Cards that explain a key to a player, on the device that he uses. Of each kind he has one at a time, and it goes when he has done what it says. Who clicks
/// on one is asked whether he wants any.
/// </summary>
public sealed class TavroUIInstructionDisplay : TavroUIBehaviour
{
    private const float Walked = 0.4f, BelowMap = 430, BesideMap = 262, Edge = 34;

    /// <summary>What the tools of a player take at the foot of the picture, and what stays free beside them.</summary>
    private const float Tools = 540, Foot = 18, Gap = 14;

    /// <summary>In less room a card would be higher than what lies beside it.</summary>
    private const float Narrow = 300, Width = 380, Wide = 600;

    private static readonly Dictionary<TGC.InstructionDisplayType, Instruction> _cards = new()
    {
        [Movement] = new("player_juno", "Actions/Walk", "Walk in any direction. You can't get any more lost.", "MoveUp", "MoveLeft", "MoveDown", "MoveRight"),
        [Attack] = new("swordRusty", "Actions/Attack", "Press to hit what is in front of you, press again for the next blow.", "Attack"),
        [Dodge] = new("roll", "Actions/Dodge", "Roll out of the way. It costs breath, and breath comes back by itself.", "Dodge"),
        [OpenMenu] = new("bag", "Menu/Inventory", "All you own is in here.", "OpenMenu"),
        [UsingItem] = new("carrotSoup", "Menu/AtHand", "Open your bag and put food at hand. Then eat it whenever you like, it heals.", "OpenMenu"),
        [UsingSkill] = new("fireBall", "General/Skills", "A skill takes mana. Hitting things brings it back, and so does sleep.", "Skill1"),
        [OpenQuest] = new("quest", "Menu/Quest", "It says what to do next, and for whom.", "OpenQuest"),
        [UsingFirstMagicSkill] = new("staffMop", "General/Skills", "Take the mop in your hand, turn to what you want to hit, and cast.", "Skill1"),
        [WorldMap] = new("map", "Menu/Map", "It shows every island you've found, and where you are.", "OpenMap"),
        [LockOnTarget] = new("monster_lyme", "Actions/Lockon", "All your blows go to that one. Press again for the next.", "Lockon"),
    };

    private readonly Column[] _piles =
    [
        new() { At = At.TopLeft, Pos = new(Edge, BelowMap), Gap = 12, Items = Place.Start },
        new() { At = At.TopRight, Pos = new(-Edge, BelowMap), Gap = 12, Items = Place.End },
    ];

    /// <summary>What can be read again at any time; the mop is for one moment.</summary>
    public static IEnumerable<Instruction> Notebook => _cards.Where(static card => card.Key != UsingFirstMagicSkill).Select(static card => card.Value);

    public static TavroUIInstructionDisplay? core { get => field.Live(); private set; }

    /// <summary>What a player has to read now, the newest last.</summary>
    public IEnumerable<TGC.InstructionDisplayType> Shown(TavroPlayer player) => Cards.Where(card => card.Player == player).Select(card => card.Kind);

    private IEnumerable<TavroUIInstructionItem> Cards => _piles.SelectMany(pile => pile.Children)
        .OfType<TavroUIInstructionItem>()
        .Where(card => !card.IsClosing)
        .ToList();

    protected override Widget Layout() => new Screen { Order = UIKit.HudOrder + 1, Children = { _piles } };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        TavroWorldNews.Explained.Add(this, how => DisplayInstruction(how.Player, how.What, how.Seconds));
        TavroWorldNews.Understood.Add(this, how =>
        {
            if (how is ({ } player, { } kind))
                HideInstruction(player, kind);
            else
                HideAllInstruction();
        });
        TavroBroadcast.Hear(this, TavroBroadcast.Attack, player => HideInstruction(player, Attack));
        TavroBroadcast.Hear(this, TavroBroadcast.Dodge, player => HideInstruction(player, Dodge));
        TavroBroadcast.Hear(this, TavroBroadcast.FirstSpell, _ =>
        {
            foreach (var player in TavroPlayerController.core?.players ?? [])
                HideInstruction(player, UsingFirstMagicSkill);
        });
    }

    public void DisplayInstruction(TavroPlayer player, TGC.InstructionDisplayType instructionDisplayType, float autoCloseTime)
    {
        if (!TavroGameData.gameTutorial || Shown(player).Contains(instructionDisplayType))
            return;
        // The glass has no button for it.
        if (instructionDisplayType == LockOnTarget && player.baseInput.IsTouch)
            return;
        var card = _cards[instructionDisplayType];
        _piles[player.PlayerIndex % _piles.Length].Children.Add(new TavroUIInstructionItem(player, instructionDisplayType, card, autoCloseTime));
    }

    public void HideInstruction(TavroPlayer player, TGC.InstructionDisplayType instructionDisplayType)
    {
        if (_piles[player.PlayerIndex % _piles.Length].Children.Count > 0)      // every blow comes here
            Hide(player, instructionDisplayType);
    }

    private void Hide(TavroPlayer player, TGC.InstructionDisplayType kind) => Cards.LastOrDefault(card => card.Player == player && card.Kind == kind)?.Close();

    public void HideAllInstruction()
    {
        foreach (var card in Cards)
            card.Close();
    }

    protected override void OnUpdate()
    {
        bool isCovered = TavroMenu.IsExist || TavroGameData.IsEventPlaying() || TavroUISayDialog.core is { Root.Active: true }
            || TavroPlayerController.core is { PlayerHasActiveMenu: true };
        float width = PlacePiles();
        foreach (var pile in _piles)
            for (int i = pile.Children.Count - 1; i >= 0; i--)
                if (pile.Children[i] is TavroUIInstructionItem { IsClosing: false } card)
                {
                    // There is room for one: the next waits for it to go. Nobody can read them behind a menu, or in a scene.
                    card.Active = !isCovered && i == 0;
                    card.W = width;
                    card.Watch(card.IsActive ? Clock.Delta : 0);
                }
    }

    /// <summary>
    /// They lie at the foot of the picture, beside the tools, where nobody ever stands: in a fight they would hide it. Only where that is too narrow, or
    /// belongs to a thumb, they hang at the side.
    /// </summary>
    /// <returns>How wide a card may be.</returns>
    private float PlacePiles()
    {
        bool isAlone = !TavroGameData.IsForTwo;
        float side = isAlone ? (Root.Rect.W - Tools) / 2 : Root.Rect.W / 2, from = isAlone ? Edge : Edge + Tools, room = side - from - Gap;
        bool isAtFoot = room >= Narrow && !MobileUIController.inMobileMode;
        _piles[0].At = isAtFoot ? At.BottomLeft : At.TopLeft;
        _piles[1].At = isAtFoot ? At.BottomRight : At.TopRight;
        // Below the map of two players there is no room, and what was achieved hangs for a moment where the second one reads.
        _piles[0].Pos = isAtFoot ? new(from, -Foot) : new(isAlone ? Edge : BesideMap, BelowMap);
        _piles[1].Pos = isAtFoot ? new(-from, -Foot) : new(-Edge, BelowMap);
        _piles[1].Active = isAtFoot || TavroAchievementBroadcastMgr.core is not { IsShown: true };
        return isAtFoot ? MathF.Min(room, Wide) : isAlone ? Width : Narrow;
    }

    private sealed class TavroUIInstructionItem : Column
    {
        private const float FadeTime = 0.25f;

        private readonly Instruction _card;
        private readonly float _closesAfter;
        private readonly Label _text = new("", 23) { Wrap = true };
        private readonly Row _keys = new() { Gap = 6, Items = Place.Center };
        private readonly IconView _button;
        private float _shown, _walked;
        private int _language = -1;

        public TavroUIInstructionItem(TavroPlayer player, TGC.InstructionDisplayType kind, Instruction card, float closesAfter)
        {
            (Player, Kind, _card, _closesAfter) = (player, kind, card, closesAfter);
            (Skin, Pad, Gap, W, Alpha) = (Theme.Note, new(20, 10, 20, 14), 6, Narrow, 0);
            _button = new(card.Icon, 38);
            foreach (string action in card.Actions)
            {
                var hint = new TavroGamePadUIHintItem();
                hint.Enable(player, "", action);
                _keys.Children.Add(hint);
            }
            var title = new Label(card.Title, 22) { Weight = Weight.Title, Grow = 1, MinFont = 15, Margin = new(4, 0, 0, 0) };
            Children.Add([new Row { Gap = 6, Items = Place.Center, Children = { _keys, _button, title } }, _text]);
            ShowDevice();
            Click = () => TavroGameEventMgr.core?.OnConfirmHideTutorial(player);
            this.FadeTo(1, FadeTime).InRealTime();
        }

        public TavroPlayer Player { get; }
        public TGC.InstructionDisplayType Kind { get; }
        public bool IsClosing { get; private set; }

        /// <summary>Fingers know no keys: they look for a picture.</summary>
        private void ShowDevice()
        {
            _button.Active = Player.baseInput.IsTouch;
            _keys.Active = !_button.Active;
        }

        /// <summary>The pause may have changed the language.</summary>
        protected override void OnUpdate(float seconds)
        {
            ShowDevice();
            if (_language == GameLoop.Current.Terms.Version)
                return;
            _language = GameLoop.Current.Terms.Version;
            _text.Text = Stories.Translate("", _card.Text);
        }

        /// <summary>
        /// What he does while a scene holds him does not count. Blows and rolls are told by the avatar, and a first spell can fail, for want of a staff: its
        /// card goes when one has worked.
        /// </summary>
        public void Watch(float seconds)
        {
            _shown += seconds;
            var input = Player.baseInput;
            bool isFree = Player.gameGlobalInput.IsPlayerControlActive;
            if (isFree && Kind == Movement && MathF.Abs(input.Axis("MoveX")) + MathF.Abs(input.Axis("MoveY")) > 0.3f)
                _walked += seconds;
            if (_closesAfter > 0 && _shown >= _closesAfter || _walked > Walked
                || isFree && Kind is not (Movement or Attack or Dodge or UsingFirstMagicSkill) && input.KeyPressed(_card.Actions[0]))
                Close();
        }

        public void Close()
        {
            if (IsClosing)
                return;
            IsClosing = true;
            this.FadeTo(0, FadeTime).InRealTime().Then(() => Parent?.Children.Remove(this));
        }
    }
}
