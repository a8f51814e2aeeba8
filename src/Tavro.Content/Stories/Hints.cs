/*
 * Watches how long each player's character stands idle in one place, then lets somebody near him
 * say where the story goes next. On every update IsAtALoss brings the player's Rest up to date:
 * where he stands, for how long, and whether he has been told. When it says yes, both rests are
 * marked as told, and Tell goes down the hint table from the top. The first hint whose condition
 * holds and whose speaker is within earshot is spoken, and the search ends there.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Stories;

/// <summary>Somebody helps whoever stands about and does not know where to go: with a word, from beside him or out of his own bag.</summary>
internal sealed class Hints : Component
{
    /// <summary>
    /// StandsFor is compared with the sum of Clock.Delta, the other two with distances. With Spot
    /// at 5, a shift of 4 lets the wait run on, and a shift of 6 begins it anew.
    /// </summary>
    private const float StandsFor = 40, Spot = 5, Earshot = 16;

    private const string Book = "The Book", Dynamite = "The Dynamite", Captain = "The Captain";

    /// <summary>
    /// The order decides, because Tell takes the first hint that fits. A narrower condition must
    /// stand above a wider one: "Here is good." asks for SpellIsLearnt and for being outside, and
    /// below "Curtains." it would not get its turn.
    /// </summary>
    private static readonly (Func<bool> IsNow, string Who, string Text)[] _hints =
    [
        (static () => Now.IsAt("Prologue1", Switch_E) && Now.IsAt("Prologue2", Switch_A) && Now.Said(Chapter4.Sandwich, 1),
            Wren, "I can smell sandwiches. No offence."),
        (static () => Now.IsAt("Prologue2", Switch_B), Wren, "Look for wobbling. Then look for napkins."),
        (static () => Now.IsAt("Prologue4", Switch_E), Tolliver, "Bed's next to the porch. I've patted it flat."),
        (static () => Now.Is(Switch_C), Wren, "Parcels go to Grandpa. He has the string."),
        (static () => Now.Is(Switch_F), Book, "Glug?"),
        (static () => Now.Is(Milestone.SpellIsLearnt) && Chapter1.IsOutside, Book, "Here is good."),
        (static () => Now.Is(Milestone.SpellIsLearnt), Book, "Curtains."),
        (static () => Now.Is(Switch_I), Bertram, "If anybody wants to ask me anything, I shall refuse."),
        (static () => Now.Is(Milestone.BridgeIsCrossed), Dynamite, "After you."),
        (static () => Now.Is(Switch_U), Wren, "Over here. Not too close."),
        (static () => Now.Is(Switch_X), Attendant, "This way, please. Mind me."),
        (static () => Now.Is(Switch_Z), Attendant, "Higher. That's my foot."),
        (static () => Now.Is(Milestone.ShoesAreLost), Barge, "Starboard! That's the side with the palm."),
        (static () => Now.Is(Switch_D1), Captain, "Please don't touch the soft end."),
        (static () => Now.Is(Switch_F1), Wren, "Grandpa's at the window. He's pretending to water it."),
        (static () => Now.Is(Milestone.GlassIsShown), Attendant, "The boats are behind me. Most things are."),
        (static () => Now.Is(Switch_I1), Book, "Page one. Go on."),
        (static () => Now.Is(Switch_L1), Barge, "I saw everything. I just can't say where."),
        (static () => Now.Is(Switch_R1), Attendant, "This way to the print. Please don't feed it."),
        (static () => Now.Is(Switch_W1), Wren, "The trunk! On the porch!"),
    ];

    /// <summary>What speaks without being seen, and from which thing; out of the listener's bag where none is named.</summary>
    private static readonly Dictionary<string, string> _things = new() { [Book] = "", [Dynamite] = "", [Captain] = "sock_nest" };

    /// <summary>
    /// Indexed by PlayerIndex, so there must be one entry for each index that can occur; these two
    /// serve 0 and 1.
    /// </summary>
    private readonly Rest[] _rests = [new(), new()];

    /// <summary>Where a player stands, and how long he has.</summary>
    private sealed class Rest
    {
        public Vector3 Place;
        public float Stood;

        /// <summary>Once they have been told he must go somewhere before he is told again.</summary>
        public bool IsTold;
    }

    public static IEnumerable<string> Texts => _hints.Select(static hint => hint.Text);

    public static SceneObject Make() => new("hints") { Components = { new Hints() } };

    protected override void OnUpdate()
    {
        if (TavroPlayerController.core is not { } all)
            return;
        foreach (var player in all.players)
            if (player.character is { } character && IsAtALoss(player, character, _rests[player.PlayerIndex]))
            {
                // Marked before Tell has found a speaker, so a search that ends in silence counts
                // as well and is not repeated on every update. It also stops the second player
                // from setting off another hint in the same pass.
                foreach (var rest in _rests)      // one word is enough for both
                    rest.IsTold = true;
                Tell(character);
            }
    }

    private static bool IsAtALoss(TavroPlayer player, TavroCharacter character, Rest rest)
    {
        var here = character.Object.Position;
        bool hasLeft = Vector3.DistanceSquared(here, rest.Place) > Spot * Spot;
        // Stood keeps its full value after a hint, so without this check the hint would come again
        // on the next update.
        if (rest.IsTold && !hasLeft)
            return false;
        bool isWaiting = player.gameGlobalInput.IsActionKeyEnabled && character.curState == TGC.UnitState.Idle;
        // Place moves only here. While he waits it stays where the wait began, so small shifts add
        // up until they exceed Spot.
        if (hasLeft || !isWaiting)
        {
            rest.Place = here;
            rest.Stood = 0;
            rest.IsTold = false;
            return false;
        }
        rest.Stood += Clock.Delta;
        return rest.Stood >= StandsFor;
    }

    /// <summary>Only those who are near; what is in his bag always is.</summary>
    private static void Tell(TavroCharacter listener)
    {
        foreach (var (isNow, who, text) in _hints)
        {
            if (!isNow())
                continue;
            bool isThing = _things.TryGetValue(who, out string? place);
            // An empty place means the listener himself, at distance zero and so always in
            // earshot. A named place is looked up in the scenes, and a speaker missing from
            // _things is looked up by his own name.
            var speaker = place?.Length == 0 ? listener.Object : GameLoop.Current.Scenes.Find(place ?? who);
            // A speaker who is absent or too far off doesn't end the search: a later hint that
            // also fits may still be heard.
            if (speaker == null || Vector3.Distance(speaker.Position, listener.Object.Position) > Earshot)
                continue;
            string words = Engine.Flow.Stories.Translate("", text);
            speaker.GetOrAdd<TavroBubbleDialog>().Say(isThing ? $"{Engine.Flow.Stories.Translate("", who)}: {words}" : words, isForPlayers: true);
            return;
        }
    }
}
