using Tavro.Engine;
using Tavro.Engine.UI;
using static Tavro.Game.TGC.InstructionDisplayType;

namespace Tavro.Game;

/// <summary>
/// Cards that explain a key to a player, on the device that he uses. Of each kind he has one at a time, and it goes when he has done what it says. Who clicks
/// on one is asked whether he wants any.
/// </summary>
public sealed class TavroUIInstructionDisplay : TavroUIBehaviour
{
    private static readonly Dictionary<TGC.InstructionDisplayType, Instruction> _cards = new()
    {
        [Movement] = new("curioLeftSlipper", "Actions/Walk", "Walk in any direction. You can't get any more lost.", "MoveUp", "MoveLeft", "MoveDown", "MoveRight"),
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

    /// <summary>One for each player.</summary>
    private readonly Column[] _piles = [new() { Gap = 12, Items = Place.Start }, new() { Gap = 12, Items = Place.End }];

    /// <summary>What can be read again at any time; the mop is for one moment.</summary>
    public static IEnumerable<Instruction> Notebook => _cards.Where(static card => card.Key != UsingFirstMagicSkill).Select(static card => card.Value);

    public static TavroUIInstructionDisplay? core { get => field.Live(); private set; }

    /// <summary>What a player has to read now, the newest last.</summary>
    public IEnumerable<TGC.InstructionDisplayType> Shown(TavroPlayer player) => Cards.Where(card => card.Player == player).Select(card => card.Kind);

    private IEnumerable<InstructionCard> Cards => _piles.SelectMany(pile => pile.Children)
        .OfType<InstructionCard>()
        .Where(card => !card.IsClosing)
        .ToList();

    protected override Widget Layout() => new Screen
    {
        Order = UIKit.HudOrder + 1,
        Children = { new AtEdge(EdgePiece.Card, 0) { Children = { _piles[0] } }, new AtEdge(EdgePiece.Card, 1) { Children = { _piles[1] } } },
    };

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
        // A phone has no button for it.
        if (instructionDisplayType == LockOnTarget && player.baseInput.IsTouch)
            return;
        var card = new InstructionCard(player, instructionDisplayType, _cards[instructionDisplayType], autoCloseTime) { W = FindWidth(player) };
        _piles[player.PlayerIndex % _piles.Length].Children.Add(card);
    }

    private float FindWidth(TavroPlayer player) => AtEdge.FindCardWidth(Root.Rect.W, player.PlayerIndex);

    public void HideInstruction(TavroPlayer player, TGC.InstructionDisplayType instructionDisplayType)
    {
        if (_piles[player.PlayerIndex % _piles.Length].Children.Count > 0)      // every blow comes here
            Cards.LastOrDefault(card => card.Player == player && card.Kind == instructionDisplayType)?.Close();
    }

    public void HideAllInstruction()
    {
        foreach (var card in Cards)
            card.Close();
    }

    protected override void OnUpdate()
    {
        bool isCovered = TavroMenu.IsExist || TavroGameData.IsEventPlaying() || TavroUISayDialog.core is { Root.Active: true }
            || TavroPlayerController.core is { PlayerHasActiveMenu: true };
        foreach (var pile in _piles)
            for (int i = pile.Children.Count - 1; i >= 0; i--)
                if (pile.Children[i] is InstructionCard { IsClosing: false } card)
                {
                    // There is room for one: the next waits for it to go. Nobody can read them behind a menu, or in a scene.
                    card.Active = !isCovered && i == 0;
                    card.W = FindWidth(card.Player);
                    card.Watch(card.IsActive ? Clock.Delta : 0);
                }
    }
}
