/*
 * Plays the jelly's wedding as scenes that the main story starts. One scene object carries a
 * flowchart of named blocks, and events that start them when a story value is reached and a
 * nearness, quest step or quest result fits. A scene writes what the next one waits for: the wall
 * moves findRelic_1 to Switch_B, its melting sets Switch_K, the speech Switch_L, the king's defeat
 * Switch_M and the wick Switch_N. The answer to the toast is kept as a step of the fight's quest,
 * which the party reads afterwards. On each arrival Wedding_Places hides or lays out what fits the
 * saved state.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Stories;

/// <summary>The Thumb in chapter 1: a mailbag in the grass, a wall with manners, and a jelly that nobody has cut.</summary>
internal static class Wedding
{
    private const string Thumb = "westPawField";
    /// <summary>
    /// Only a name to speak under, for SayAs. What is looked at, melted and hidden is the object in
    /// Gate.
    /// </summary>
    private const string Wall = "The Wall";
    /// <summary>
    /// Serves twice: as the speaker of his lines, and as the unit id by which FindKing picks him
    /// out among the characters.
    /// </summary>
    private const string King = "boss_kingGooey";
    private const string Bag = "mailbag";
    private const string Gate = "gate_jelly";
    /// <summary>
    /// Only what players look at during the speech. The wick comes from Pillar, which is a
    /// different object.
    /// </summary>
    private const string OnPillar = "region_jelly";
    private const string Pillar = "relic_pillar_1";
    /// <summary>
    /// A mark that Make sets. The speech lays the swan there.
    /// </summary>
    private const string Napkin = "napkin";

    /// <summary>What was said to him, and then how often he has been left.</summary>
    private const string Fight = "defeatBoss_1";

    /// <summary>The part of his health that a kind word costs him.</summary>
    private const float Moved = 0.9f;

    /// <summary>
    /// The one parent of the letters, so that a single Hide in the mailbag scene clears them all.
    /// </summary>
    private const string Trail = "letters in the grass";

    /// <summary>As it is seen in a scene.</summary>
    public const string Wick = "the_wick";

    /// <summary>
    /// A distance, not a time: LayLetters divides the length of the way by it, so 32 units make ten
    /// letters.
    /// </summary>
    private const float LetterEvery = 3.2f;

    public static SceneObject Make()
    {
        // Lives as long as this scene object and is not saved. The party leaves the main story at
        // Switch_L, so without it the greeting would start again at every look while he fights. A
        // scene object made anew greets again.
        bool isGreeted = false;
        // The assignment has to stay last. It runs only when he has not greeted and is there to
        // fight, and Waiting tests a moment after its own conditions, so a dialogue or a chapter
        // title on the screen does not use up the greeting.
        return Make(Waiting.Main("Party", Switch_L, () => !isGreeted && FindKing() != null && (isGreeted = true)));
    }

    /// <summary>
    /// Some events share a story value and need a second condition to be told apart. At LampIsKnown
    /// the step of findRelic_1 decides: Switch_A plays the wall, which sets Switch_B, and only then
    /// can it melt or be a target for the spell. At Switch_L the party needs a fighting king, and
    /// KingBeaten needs the completed quest. The mailbag scene does not move the story on from
    /// Switch_B; holding the bag is what stops it from playing twice.
    /// </summary>
    private static SceneObject Make(TavroGameEvent party) => new("Wedding")
    {
        Components =
        {
            Scenes(), party, Waiting.Places("Wedding_Places"),
            Waiting.Main("Mailbag", Switch_B, static () => Now.Holds(Bag) == 0 && Waiting.IsNear(Bag, 2.4f)),
            Waiting.Main("Wall", Milestone.LampIsKnown, static () => Waiting.IsNear(Gate, 5) && Now.IsStep("findRelic_1", Switch_A)),
            Waiting.Main("Melts", Milestone.LampIsKnown,
                static () => Waiting.IsNear(Gate, TavroSpellTarget.Reach) && Now.IsStep("findRelic_1", Switch_B) && Chapter1.IsFireLit),
            new TavroSpellTarget { Thing = Gate, IsAwaiting = static () => Now.Is(Milestone.LampIsKnown) && Now.IsStep("findRelic_1", Switch_B) },
            Waiting.Main("Speech", Switch_K, static () => Waiting.IsNear("bowl", 6)),
            Waiting.Main("KingBeaten", Switch_L, static () => Now.IsQuest("defeatBoss_1", TGC.ObjectiveState.Completed)),
            Waiting.Main("Wick", Switch_M, static () => Waiting.IsNear(Pillar, 3.4f)),
        },
        Children =
        {
            Marks(Thumb, ("bowl", 27, 41.6f), ("before_king", 29, 48), ("before_king_too", 30.2f, 47.8f), (Napkin, 24.8f, 47.6f),
                ("before_wall", 35.4f, 39.6f), ("before_wall_too", 35.9f, 38), ("before_wick", 25.9f, 48.8f), ("before_wick_too", 22.3f, 48.6f)),
            Camera("cam_wall", Thumb, 34.4f, 39.2f, distance: 13), Camera("cam_bowl", Thumb, 26, 49.8f, distance: 18.5f),
            Camera("cam_wick", Thumb, 24.1f, 49.4f, height: 1, distance: 10, pitch: 32),
        },
    };

    /// <summary>One every few steps, from the way to Pawport to the bag that they fell out of.</summary>
    private static void LayLetters()
    {
        var scenes = GameLoop.Current.Scenes;
        // Without both ends there is no way to lay letters along, so none are laid and the arrival
        // goes on.
        if (scenes.Find(Bag) is not { } bag || scenes.Find("portal_village") is not { } portal)
            return;
        var trail = new SceneObject(Trail);
        // The way runs from the bag to the portal, so letter 0 lies nearest to the bag.
        var (from, way) = (bag.Position, portal.Position - bag.Position);
        // The fraction is cut off. A way shorter than 3.2 gives zero, and then the loop, which
        // divides by count, does not run.
        int count = (int)(way.Length() / LetterEvery);
        for (int i = 0; i < count; i++)
        {
            // The 0.4 keeps both ends free: with ten letters the first lies at 4 percent of the
            // way and the last at 94. The sine moves each by up to one unit along Z, so that they
            // don't lie in a straight line.
            var place = from + way * ((i + 0.4f) / count) + new Vector3(0, 0, MathF.Sin(i * 1.9f));
            // Gives four different letters in turn. It is declared inside the loop so that each
            // lambda keeps its own number; i itself is shared by all of them and would have moved
            // on if the model were made later.
            int seed = i % 4;
            var letter = StoryThings.Plain($"Letter {seed}", () => Paperwork.Letter(seed));
            // The height so far comes from the straight line between bag and portal, which need
            // not follow the ground. So the point is lifted by one and then set down.
            letter.LocalPosition = GameLoop.Current.Physics.SnapToGround(place + Vector3.UnitY);
            letter.Yaw = i * 67;
            letter.LocalScale = new(1.8f);
            trail.Children.Add(letter);
        }
        // Spawned once, with all its letters already in it.
        trail.Spawn();
    }

    /// <summary>Large, as all napkins are at a wedding that nobody has left.</summary>
    private static SceneObject Swan()
    {
        // The speech hands this method to Lay as the maker, under the name "swan", and looks for
        // that name when the napkin has to fall over.
        var swan = StoryThings.Plain("Swan", static () => Feasts.Swan(false));
        (swan.LocalScale, swan.Yaw) = (new(2.2f), 30);
        return swan;
    }

    /// <summary>Where it was found, as long as it is looked at.</summary>
    private static void ShowWick()
    {
        // No pillar means nothing to look at, but the scene can go on: its later step that bends
        // the wick also accepts that there is none.
        if (new SceneItem(Pillar).Find() is not { } pillar)
            return;
        var wick = MakeWick(0.75f);
        // Counted from the pillar, because the wick is spawned as its child: 0.4 above the socket
        // "relic".
        wick.LocalPosition = FurnitureParts.Socket(pillar, "relic") + new Vector3(0, 0.4f, 0);
        // Only for show. The scene has given the item and set Switch_N before this, so whoever
        // leaves while looking keeps both. TakeAway(Wick) ends it.
        wick.Spawn(pillar);
    }

    /// <summary>Somebody else holds it.</summary>
    public static Command ShowWick(string hand) => Lay(Wick, hand, static () => MakeWick(0.45f));

    /// <summary>
    /// Both sizes, 0.75 on the pillar and 0.45 in a hand, carry the same name, so turning or taking
    /// away by Wick works for either.
    /// </summary>
    private static SceneObject MakeWick(float size) => new(Wick)
    {
        LocalScale = new(size),
        Components =
        {
            new Model(Things.Find("relicWick")), new Lamp(Ink.Gold, 4) { IsOnByDay = true }, new Emitter(Particles.Glints with { PerSecond = 9 }),
        },
    };

    private static Command Jelly(TGC.UnitExpression face, string text) => Say(King, face, text);

    /// <summary>
    /// The step is set before he replies, so whoever leaves during his answer has still made the
    /// toast. At the party Switch_B multiplies his current health by 0.9, so 500 becomes 450, and
    /// moves the step to Switch_E: the toast counts for one fight.
    /// </summary>
    private static Answer ToThePair() => Yes("To the happy couple!", Step(Fight, Switch_B), Jelly(TGC.UnitExpression.Sad, "They would have been so happy."));

    /// <summary>
    /// Switch_C makes him begin with "m_jump", and the step goes to Switch_E as well. At the next
    /// fight Switch_E fits none of the questions, so the Else sets Switch_F and he complains of
    /// being left. From then on Switch_F brings the line about the seat. Whoever left before
    /// answering the toast gets the complaint at once.
    /// </summary>
    private static Answer ForTheWick() =>
        Yes("I'm only here for the wick.", Step(Fight, Switch_C), Jelly(TGC.UnitExpression.Angry, "That's what the caterer said."));

    /// <summary>He fights.</summary>
    private static TavroCharacterNPC? FindKing() =>
        GameLoop.Current.Scenes.All<TavroCharacterNPC>().Find(static unit => unit is { unitSOData.id: King, IsAIPlaying: true });

    /// <summary>
    /// Blocks are started by name, from the events in Make or by Call, so both sides must be
    /// renamed together. What a scene saves comes without a spoken line or pause in between, as
    /// TornScenes demands: the speech accepts the quest and sets Switch_L before anybody talks.
    /// Dancing looks for the king every half second and calls itself without waiting, until
    /// FindKing returns null; that ends it after his defeat. Wedding_Places must hide the gate from
    /// Switch_K on, since its melting is shown only once.
    /// </summary>
    private static Flowchart Scenes() => new("Wedding")
    {
        ["Mailbag"] =
        [
            GatherAt(Bag),
            new TavroFlow_ActivateEvent(),
            PlayersLookAt(Bag),
            ComeNear(Bag),
            See("They have all been opened, and closed again with great care."),
            .. Choose(Yes("Put it in the bag.", Heart(Bertram)), Yes("Read it.", SayAs("The Letter", "Dear Ida, I can't write what I feel. The bird reads everything."))),
            Hide(Bag),
            Hide(Trail),
            new TavroFlow_GetItem { itemData = Bag },
            See("You take the bag. It sighs, and gets heavier."),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Wall"] =
        [
            new TavroFlow_ActivateEvent(),
            Step("findRelic_1", Switch_B),
            PlayersAt("before_wall", "before_wall_too"),
            PlayersLookAt(Gate),
            Watch("cam_wall", 1),
            SayAs(Wall, "Private function."),
            .. Choose(Yes("I'm with the bride.", SayAs(Wall, "So was he.")), Yes("I'm with the groom.", SayAs(Wall, "Then where is he?"))),
            See("It looks at your book, and wobbles."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Melts"] =
        [
            new Pause(0.5f),
            GatherAt(Gate),
            new TavroFlow_ActivateEvent(),
            MainEvent(Switch_K),
            Watch("cam_wall", 0.6f),
            SayAs(Wall, "Pardon."),
            Hide(Gate),
            new Pause(1),
            SayAs(Wall, "Pardon."),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Speech"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_AcceptQuest { objectiveSOData = "defeatBoss_1", playNotification = true },
            MainEvent(Switch_L),
            PlayersAt("before_king", "before_king_too"),
            PlayersLookAt(OnPillar),
            Lay("swan", Napkin, Swan),
            Watch("cam_bowl", 1),
            new Pause(1),
            See("On the top tier stands a sugar bride. Next to her is a small hole."),
            Jelly(TGC.UnitExpression.Sad, "Four tiers. Two hundred guests, and nobody cut me."),
            new Act(static () => GameLoop.Current.Scenes.Find("swan")?.TurnTo(Quaternion.CreateFromYawPitchRoll(0.5f, 0, 1.5f), 0.5f)),
            See("A napkin, folded into a swan, falls over."),
            Jelly(TGC.UnitExpression.Sad, "The groom ran off with the caterer."),
            Jelly(TGC.UnitExpression.Angry, "I was promised a speech. I have waited eleven years, and I melt."),
            new If(Two) { new Call("Toast of two") },
            new Else { new Call("Toast") },
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
            new TavroFlow_TriggerIslandSpecialRegion { specialRegion = "fight_jelly" },
        ],

        ["Toast"] = [.. Choose(ToThePair(), ForTheWick())],
        ["Toast of two"] = [.. Choose(ToThePair(), ForTheWick(),
            Yes("Point at the other one.", Step(Fight, Switch_D), Jelly(TGC.UnitExpression.Angry, "So nobody has prepared anything.")))],

        // He remembers what was said, and who left before the cake.
        ["Party"] =
        [
            new If(static () => Now.IsStep(Fight, Switch_B))
                { Step(Fight, Switch_E), new Act(static () => FindKing()?.UpdateHealth(FindKing()!.combatData.currentHealth * Moved)) },
            new ElseIf(static () => Now.IsStep(Fight, Switch_C)) { Step(Fight, Switch_E), new Act(static () => FindKing()?.BeginWith("m_jump")) },
            new ElseIf(static () => Now.IsStep(Fight, Switch_D))
            {
                Step(Fight, Switch_E),
                new Act(static () => FindKing()?.targeting.currentTargetAttack = TavroPlayerController.core?.Characters.LastOrDefault()?.Object),
            },
            new ElseIf(static () => Now.IsStep(Fight, Switch_F)) { Bubble(King, "I kept your seat. I sat on it.") },
            new Else { Step(Fight, Switch_F), Bubble(King, "You left before the cake. They all do.") },
            new Call("Dancing", waits: false),
        ],

        ["Dancing"] =
        [
            new Pause(0.5f),
            Once(King, "Bridesmaids!", static () => FindKing()?.skills.currentUsedSkillLevelSOData?.parentData?.id == "m_call"),
            Once(King, "Not the roses.", static () => FindKing() is { combatData.HealthPart: < 0.6f }),
            Once(King, "I was going to be such a lovely evening.", static () => FindKing() is { combatData.HealthPart: < 0.25f }),
            new If(static () => FindKing() != null) { new Call("Dancing", waits: false) },
        ],

        ["KingBeaten"] =
        [
            new Pause(3),
            new TavroFlow_ActivateEvent(),
            new TavroFlow_GiveQuestRewards { objectiveSOData = "defeatBoss_1" },
            new TavroFlow_FinishQuest { objectiveSOData = "defeatBoss_1", showNotification = true },
            MainEvent(Switch_M),
            new TavroFlow_ActivateCutscene(),
            .. Postcard.Coat.Look(0.2f),
            Clear(1.5f),
            Over("Somewhere, a bride finds a spoon."),
            new TavroFlow_ActivateCutscene(),
            new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0 },
            new TavroFlow_DeactivateCutscene(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Wick"] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_RelicPillarGivePlayerTheItem { relicPillar = Pillar },
            MainEvent(Switch_N),
            PlayersAt("before_wick", "before_wick_too"),
            PlayersLookAt(Pillar),
            Watch("cam_wick", 1),
            new Act(ShowWick),
            Sound("jingle_relic"),
            PlayersMove(Gesture.HoldOut, 2),
            new Pause(1),
            See("It has icing on it. It glows, as if somebody had said its name."),
            new Act(static () => GameLoop.Current.Scenes.Find(Wick)?.TurnTo(Quaternion.CreateFromAxisAngle(Vector3.UnitX, -0.9f), 1.6f)),
            See("Then it bends, to the north. There is no wind."),
            TakeAway(Wick),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Wedding_Places"] =
        [
            new If(static () => !Now.Is(Switch_B) || Now.Holds(Bag) > 0) { Hide(Bag) },
            new Else { new Act(LayLetters) },
            new If(static () => Now.Since(Switch_K)) { Hide(Gate) },
        ],
    };
}
