/*
 * Covers a dungeon level while it loads, with a sliding puzzle that plays itself above a text and
 * a bar. Each update first compares the loading text of TavroDungeonMgr with the one shown, then
 * slides one card into the free place when its time has come. An empty text after a filled one
 * means the end: the cover fades, goes inactive, and the cards stop with it.
 */
using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Hides a level until it stands, from the first picture of its scene: meanwhile a drawer full of lost things is sorted.</summary>
public sealed class TavroDungeonOverlay : TavroUIBehaviour
{
    private const int Columns = 4, Rows = 3;
    /// <summary>
    /// A slide takes 0.16 s and the next starts after 0.2 s at the earliest, so a card has settled
    /// before another moves.
    /// </summary>
    private const float FillTime = 0.2f, FadeTime = 0.25f, Card = 104, Pitch = 118, MoveTime = 0.16f, MoveEvery = 0.2f;

    /// <summary>The round of the one free place, back to where it began: right, down, left and up.</summary>
    private const string Round = "RRRDLLLDRRRUULLL";

    private readonly Label _text = new("Dungeon/InitializingLevel", 34) { Weight = Weight.Title, Color = Theme.Cream, Align = Align.Center };
    private readonly Bar _bar = new() { W = 620, H = 30, Value = 0, Top = Theme.Honey, Bottom = Theme.HoneyDeep };
    private readonly Widget?[] _cards = new Widget?[Columns * Rows];
    private Widget _cover = null!;
    /// <summary>
    /// _cards[_free] is the one empty entry, and it starts at 0. The sixteen steps of Round lead it
    /// through the grid and back to 0, so the walk can repeat without leaving the grid.
    /// </summary>
    private int _free, _moves;
    private float _untilMove;
    private string _shown = "";

    protected override Widget Layout()
    {
        string[] things = SOGameConfig.core.sortedThings;
        var drawer = new Widget { At = At.Center, Pos = new(0, -70), Size = new(Pitch * Columns, Pitch * Rows) };
        for (int i = 1; i < _cards.Length; i++)
            drawer.Children.Add(_cards[i] = new Widget
            {
                Skin = Theme.Slot, Size = new(Card), Pos = PlaceOf(i),
                Children = { new IconView(things.Length > 0 ? things[(i - 1) % things.Length] : "", 72) { At = At.Center } },
            });
        _cover = new Widget
        {
            At = At.Fill, Skin = Theme.Night, CatchesPointer = true,
            Children = { drawer, new Column { At = At.Bottom, Pos = new(0, -90), Gap = 26, Items = Place.Center, Children = { _text, _bar } } },
        };
        return new Screen { Order = UIKit.CoverOrder - 1, Children = { _cover } };
    }

    /// <summary>
    /// Cards are centred in their cells, with a margin of 7. Index 6 is column 2, row 1, which
    /// gives (243, 125).
    /// </summary>
    private static Vector2 PlaceOf(int index) => new((Pitch - Card) / 2 + index % Columns * Pitch, (Pitch - Card) / 2 + index / Columns * Pitch);

    protected override void OnUpdate()
    {
        Follow(Get<TavroDungeonMgr>());
        _untilMove -= Clock.Delta;
        if (_untilMove > 0 || !_cover.Active)
            return;
        _untilMove = MoveEvery;
        // The letter tells where the free place goes, so the card moves the opposite way: R from 0
        // brings card 1 to the left.
        int next = _free + Round[_moves++ % Round.Length] switch { 'R' => 1, 'L' => -1, 'D' => Columns, _ => -Columns };
        _cards[next]!.MoveTo(PlaceOf(_free), MoveTime);
        _cards[_free] = _cards[next];
        _cards[next] = null;
        _free = next;
    }

    private void Follow(TavroDungeonMgr level)
    {
        // Text, bar and fade react to a change of text alone. As _shown starts empty, a level that
        // has no text yet leaves the cover up.
        if (level.LoadingText == _shown)
            return;
        _shown = level.LoadingText;
        _text.Term = _shown;
        _bar.Active = !level.IsReady;
        if (_shown.Length > 0)
            _bar.ValueTo(level.LoadingPart, FillTime);
        else
            _cover.FadeTo(0, FadeTime).Then(() => _cover.Active = false);
    }
}
