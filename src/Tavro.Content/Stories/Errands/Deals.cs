/*
 * Builds Fenwick's three errands, in which the players buy something odd from his shop and are
 * paid for it afterwards. Deal sets what they share, and Hat, Bridge and Moon add their own lines
 * through "with". Errand.Topics turns each into talk: the offer leads to the question, a yes runs
 * Taken and so opens the shop, and the hand-in plays once the objective is completed. The chain
 * runs through After, which makes each later deal wait for the one before.
 */
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>The errands of Fenwick, who never lies. He merely arranges.</summary>
internal static class Deals
{
    /// <summary>
    /// The order of this list doesn't decide the order of play; After does. Each call builds new
    /// errands.
    /// </summary>
    public static IEnumerable<Errand> All() => [Hat(), Bridge(), Moon()];

    /// <summary>Whoever goes along with him looks at what he sells; the deal is done when it is bought, that night or another.</summary>
    /// <param name="again">What he says to whoever comes back without having bought it.</param>
    private static Errand Deal(string quest, TGC.UnitExpression face, string again) => new(quest, Fenwick, Milestone.WickIsShown)
    {
        KeepsItem = true, Taken = [Wares()], AskedAgain = [Say(Fenwick, face, again)], Again = [Say(Fenwick, face, again), Wares()],
    };

    /// <summary>
    /// One shop serves all three deals, opened on acceptance and again when the players return
    /// without the goods. AskedAgain needs no shop of its own, because the question follows it and
    /// a yes leads here.
    /// </summary>
    private static TavroFlow_OpenNPCShopMenu Wares() => new TavroFlow_OpenNPCShopMenu { shopData = "shop_deals" };

    /// <summary>
    /// Has no After, so only the main story holds it back, from the milestone set in Deal. "with"
    /// replaces just the members listed here; the shop, the lines for coming back and KeepsItem
    /// remain. The button he speaks of is only text: the payment comes from the quest's rewards,
    /// which Errand appends after HandIn.
    /// </summary>
    private static Errand Hat() => Deal("suspiciousDeal_1", Smile, "My friend, it's still here. Nobody else has seen it.") with
    {
        Offer =
        [
            See("A coat opens. Forty watches tick, and one of them ticks backwards."),
            Say(Fenwick, Smile, "My friend. Forgive me for staring, but you aren't wearing an invisible hat."),
            new If(Two) { Say(Fenwick, Smile, "One between the two of you, my friends? You'll never see the join.") },
        ],
        Question =
        [
            Yes("Show me.", new Pause(1), Say(Fenwick, Smile, "There. Don't breathe on it.")),
            More("How do you know?", Say(Fenwick, Smile, "I can see you aren't. That's how it works.")),
            Later("It's an empty box.", Say(Fenwick, Sad, "My friend. In front of the hat?")),
        ],
        HandIn =
        [
            See("You put on whatever was in the box."),
            PlayersMove(Gesture.StraightenHat),
            Say(Fenwick, Think, "A little to the left."),
            See("You move nothing to the left."),
            Say(Fenwick, Smile, "My friend, I've never seen anything like it. Take this button, it fell off."),
        ],
    };

    /// <summary>
    /// Comes once suspiciousDeal_1 is done, with a day offset of 1. Both answers in the hand-in are
    /// Yes, so neither turns the deal down, and the two buttons are mentioned after either one. A
    /// change to that number must also be made in the quest's rewards.
    /// </summary>
    private static Errand Bridge() => Deal("suspiciousDeal_2", Think, "Two others have asked about your bridge, my friend. One of them was me, but I asked twice.") with
    {
        After = ("suspiciousDeal_1", 1),
        Offer = [Say(Fenwick, Smile, "My friend. A person with a hat like that should own a bridge.")],
        Question =
        [
            Yes("Let me see the paper.", Say(Fenwick, Smile, "Real ink, my friend. I was there when it dried.")),
            More("Which bridge?", Say(Fenwick, Smile, "A quiet one. You won't even know it's there.")),
            Later("Never again.", Say(Fenwick, Smile, "Of course. \"Again\" is such an ugly word.")),
        ],
        HandIn =
        [
            Say(Fenwick, Smile, "Congratulations, my friend. From tonight, everybody who crosses it owes you a button."),
            .. Choose(
                Yes("That's the one that got lost.", Say(Fenwick, Smile, "Then it needs you more than ever.")),
                Yes("Has anybody crossed it?", Say(Fenwick, Think, "I did, once, as a boy. And back."))),
            See("He searches his coat for a long time, and pays: two buttons."),
        ],
    };

    /// <summary>
    /// Ends the chain, as no other deal here names it in After. The Heart under Chose(1) depends on
    /// the answer picked in the hand-in and comes on top of the one that Errand gives for any
    /// finished errand, so changes to those answers must keep that number in step.
    /// </summary>
    private static Errand Moon() => Deal("suspiciousDeal_3", Think, "It's getting smaller, my friend. In four days I can only sell you half.") with
    {
        After = ("suspiciousDeal_2", 1),
        Offer = [See("Fenwick stands in front of the moon. He moves when it moves."), Say(Fenwick, Smile, "My friend, whatever you do, don't look up.")],
        Question =
        [
            Yes("What's in the bottle?", Say(Fenwick, Smile, "The moon, my friend. Barely used, only at night.")),
            More("Look up.", PlayersMove(Gesture.LookUp), Say(Fenwick, Smile, "That's the old one.")),
            Later("I'm going to bed.", Say(Fenwick, Sad, "And who'll switch it off?")),
        ],
        HandIn =
        [
            See("You pull the cork. It smells of cheese."),
            See("You look at Fenwick. Fenwick looks at his very small shoes."),
            .. Choose(
                Yes("This is a cheese.", Say(Fenwick, Sad, "You think I'd cheat you. After everything we've bought.")),
                Yes("Taste it.", PlayersMove(Gesture.Munch, 2), new Pause(2), Say(Fenwick, Smile, "It's good, isn't it? I kept the best one for you."))),
            See("He looks at your purse. Something hurts him, and he finds it: three buttons."),
            See("He adds a teapot, which he says is a hat."),
            Say(Fenwick, Default, "Keep them. I'm not made of money."),
            Say(Fenwick, Default, "You were."),
            new Chose(1) { Heart() },
        ],
    };
}
