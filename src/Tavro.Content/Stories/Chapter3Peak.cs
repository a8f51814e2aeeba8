/*
 * Tells the story of the peak, from handing in the ticket over the Attendant's fight and his coats
 * to the empty pillar. Make gathers the flowchart, the conditions that start its blocks, the
 * marks, the cameras and two hidden props. Nearly every block sets the main event that the next
 * one waits for, so the order of the scenes lies in those events and not in calls. Two things are
 * swapped for doubles on the way: the Attendant for a fighter, and the pillar for a copy that can
 * be lifted. Peak_Places puts people and props where the stage reached wants them.
 */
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
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>Hatstand Peak: number seven is an umbrella, which leads to a forceful return, two thousand and six coats, and an empty pillar.</summary>
internal static class Chapter3Peak
{
    private const string Peak = "hatstandPeak";
    private const string Fight = "defeatBoss_2";
    /// <summary>
    /// The lines spoken in the fight and the checks of his health all look for this name. He is
    /// another object than the Attendant, whom Service hides before the fight and Coats shows
    /// again.
    /// </summary>
    private const string Fighter = "boss_crystalGuardian";
    private const string Counter = "cloak_counter";
    private const string Pillar = "relic_pillar_3";
    private const string InCoat = "in_coat";
    private const string Rope = "cloak_rope";
    private const string Bow = "pillar_bow";
    private const string Lifted = "pillar_lifted";
    /// <summary>
    /// Serves for both moves of the pillar and for the pause after each, so that the next step
    /// comes when the pillar has arrived. Changing only one of them would swap the pillars in
    /// mid-air.
    /// </summary>
    private const float LiftTime = 0.9f;
    private const string AtCounter = "attendant_counter", AtSummit = "attendant_summit", AtPillar = "attendant_pillar", Umbrella = "umbrella_7";

    /// <summary>
    /// TicketIsFound starts Umbrella, which sets X; then Served sets Y, Coats Z, Yesterday A1 and
    /// RedWool B1. Service and Served share Switch_X and are told apart by the quest, in progress
    /// or completed, so Service can begin again as long as the quest is not done. Yesterday and
    /// RedWool both watch the pillar, but at different distances: somebody 4 away starts the first
    /// and has to come within 2.6 for the second.
    /// </summary>
    public static SceneObject Make() => new("Chapter3_Peak")
    {
        Components =
        {
            Scenes(), Waiting.Places("Peak_Places"),
            Waiting.Main("Umbrella", Milestone.TicketIsFound, static () => Now.Holds("cloakTicket") > 0 && Waiting.IsNear(Counter, 3.6f)),
            // From farther away one would also begin it on the rock south of his rope, and be shut out.
            Waiting.Main("Service", Switch_X, static () => Now.IsQuest(Fight, TGC.ObjectiveState.InProgress) && Waiting.IsNear(AtSummit, 4.5f)),
            Waiting.Main("Served", Switch_X, static () => Now.IsQuest(Fight, TGC.ObjectiveState.Completed)),
            Waiting.Main("Coats", Switch_Y),      // wherever he has run to: nothing would tell him to come back
            Waiting.Main("Yesterday", Switch_Z, static () => Waiting.IsNear(Pillar, 5)),
            Waiting.Main("RedWool", Switch_A1, static () => Waiting.IsNear(Pillar, 2.6f)),
        },
        Children =
        {
            Entrance(AtCounter, Attendant, Peak, 59, 57.4f),
            Marks(Peak, (AtSummit, 48, 60.5f), (AtPillar, 50.4f, 66), ("at_counter", 58.4f, 53.6f),
                ("at_counter_too", 59.2f, 54.7f), ("at_summit", 47.4f, 57.3f), ("at_summit_too", 48.8f, 57.1f),
                (InCoat, 47.7f, 57.2f), ("in_coat_too", 48.5f, 57.2f), ("shared_coat", 48.1f, 57.2f),
                ("at_pillar", 46.6f, 62.4f), ("at_pillar_too", 49.6f, 62.4f),
                ("at_bow", 46.4f, 64.2f), ("at_bow_too", 45.8f, 66)),
            Camera("cam_coats", Peak, 46, 48, distance: 24, pitch: 16, height: -2),
            Camera("cam_summit", Peak, 47.8f, 59, distance: 13.5f, pitch: 34, yaw: 28),
            Camera("cam_pillar", Peak, 48.6f, 64.6f, distance: 13, pitch: 38),
            Camera("cam_bow", Peak, 48.2f, 64.9f, distance: 10, pitch: 46), Camera("cam_south", Peak, 48, 46, distance: 22),
            MakeBow(), MakeUmbrella(),
        },
    };

    /// <summary>A coat from one of his hooks, on whoever has put it on.</summary>
    private static SceneObject Worn(bool isShared) =>
        new("worn") { Components = { new Model(Kit.Mesh($"Worn coat {isShared}", () => Cloakroom.WornCoat(isShared))), new OverEverything() } };

    /// <summary>Swords and wings do not stick out of it.</summary>
    private sealed class OverEverything : Component
    {
        /// <summary>
        /// Tied to the life of the worn object: the cover begins when it wakes and ends when it is
        /// destroyed, so the flowchart needs no step of its own to undo it.
        /// </summary>
        protected override void OnWake() => Cover(true);
        protected override void OnDestroy() => Cover(false);

        private static void Cover(bool isInCoat)
        {
            // Covers every character the controller knows, whether the coat is shared or not.
            // Without a controller the list is empty and nothing happens, which matters when the
            // object is destroyed after the controller has gone.
            foreach (var character in TavroPlayerController.core?.Characters ?? [])
                character.equipment.IsInCoat = isInCoat;
        }
    }

    /// <summary>What the visitor has left: a thread around the pillar, and over the edge to the south.</summary>
    private static SceneObject MakeBow()
    {
        var plan = DrawnPlan.Of(Peak);
        // The thread gets the ground's height as a function and not as a number, so it can follow
        // the slope between its points, which run from 52 to 64.4 along the plan's Z. Yesterday
        // shows it for the first time, and Peak_Places does so from Switch_A1 on.
        return new(Bow) { Active = false, Components = { new Model(Kit.Mesh("Peak thread", () => Traces.Thread(plan.Height, endsInABow: true,
            plan.World(48.4f, 52), plan.World(48.2f, 55), plan.World(48.8f, 58), plan.World(50.2f, 61), plan.World(49.8f, 63), plan.World(50, 64.4f))))
            { CastsShadow = false } } };
    }

    /// <summary>Number seven, on the counter.</summary>
    private static SceneObject MakeUmbrella()
    {
        var plan = DrawnPlan.Of(Peak);
        var place = plan.World(60.35f, 55.9f);
        var umbrella = StoryThings.Plain("Umbrella 2", static () => Rooms.Umbrella(2, isOpen: false));
        // Show and Hide look for this name, not for the one given to Plain.
        umbrella.Name = Umbrella;
        // At gives a point on the ground, and the umbrella lies 1.2 above it: with the ground at 3
        // it is at 4.2. Moving the counter means changing this place too.
        umbrella.LocalPosition = plan.At(place.X, place.Y) + new System.Numerics.Vector3(0, 1.2f, 0);
        umbrella.Active = false;
        return umbrella;
    }

    /// <summary>It is one of those that stand still. What he lifts is another one.</summary>
    private static void LiftPillar()
    {
        // Without a pillar no copy is spawned. The later step that lowers the copy then finds
        // nothing either, and its ?. skips the argument as well, so the lookup marked with ! is
        // not reached.
        if (new SceneItem(Pillar).Find() is not { } pillar)
            return;
        var lifted = StoryThings.Plain(Lifted, static () => Waymarks.RelicPillar(hasThread: true));
        // Place and turn are taken from the real pillar, so that the change from one to the other
        // does not show.
        lifted.LocalPosition = pillar.Position;
        lifted.Yaw = pillar.Yaw;
        lifted.Spawn();
        lifted.MoveTo(pillar.Position + new System.Numerics.Vector3(0, 1, 0), LiftTime);
        // Comes last, when place and turn have been read. From here on the pillar has to be looked
        // up with FindHidden, as Yesterday does to lower the copy, until Show brings it back.
        pillar.Active = false;
    }

    /// <summary>
    /// Compares his health now with a part of his full health: of 500, IsHurt(0.7f) holds below
    /// 350, but not at 350 itself. Serving uses IsHurt(2) to ask whether he is there at all, since
    /// even 500 is below 1000. Only when he can no longer be found does that fail and end the
    /// rounds.
    /// </summary>
    private static bool IsHurt(float part) =>
        FindFighter() is { } fighter && fighter.combatData.currentHealth < fighter.combatData.GetAttributeValue(TGC.UnitAttributes.Health) * part;

    /// <summary>
    /// Looked up afresh at each call, because he comes and goes with the fight. Null when there is
    /// no such object or no character on it, so callers have to check.
    /// </summary>
    private static TavroCharacter? FindFighter() => GameLoop.Current.Scenes.Find(Fighter)?.Find<TavroCharacter>();

    /// <summary>
    /// In Peak_Places the Attendant is spawned first, at the counter, and only if FindHidden does
    /// not know him, so that a hidden one is not doubled. The steps after it can then move him, to
    /// the summit during X and Y and to the pillar during Z and A1. Turning the order round would
    /// leave nobody to move.
    /// </summary>
    private static Flowchart Scenes()
    {
        // Fixes the speaker, so that Serving gives only text and moment. Inside this method it
        // hides the imported Once, which is why the call has to name Stage.
        static If Once(string text, Func<bool> isTime) => Stage.Once(Fighter, text, isTime);

        // Service counts visits in the quest's steps: A gets the first greeting and sets B, B gets
        // the second and sets C, and later visits hear about the usual. ElseIf keeps the visit
        // that sets B from also taking the branch for B. Serving comes round every half second as
        // long as the fighter is found. Served gives the rewards and finishes the quest before
        // Switch_Y lets Coats begin. Where the Attendant changes his place, it happens between a
        // fade in that is waited for and a fade out, so nobody sees him jump.
        return new("Chapter3_Peak")
        {
            ["Umbrella"] =
            [
                new TavroFlow_ActivateEvent(),
                .. Chapter1.HandIn(Chapter3.Ticket, who: Attendant),
                new TavroFlow_AcceptQuest { objectiveSOData = Fight, playNotification = true },
                MainEvent(Switch_X),
                PlayersAt("at_counter", "at_counter_too"),
                PlayersLookAt(Counter),
                Watch("cam_rises", 1),
                PlayersMove(Gesture.Give),
                new Pause(3),
                Say(Attendant, Surprised, "That's a ticket."),
                See("He straightens his bow tie. His hand is as big as a door, and it shakes."),
                Say(Attendant, Smile, "One moment, please."),
                Sound("story_avalanche"),
                new TavroFlow_CameraShake { shakeDuration = 0.8f },
                new Pause(1.5f),
                Show(Umbrella),
                Say(Attendant, Smile, "Number seven. That is an umbrella."),
                .. Choose(
                    Yes("I'd like to go up, please.", Say(Attendant, Default, "The umbrella may go up.")),
                    Yes(
                        "I'm the umbrella.", Heart(Attendant), Say(Attendant, Default, "Would you open for me, sir or madam?"),
                        PlayersMove(Gesture.Hug, 2), new Pause(2), Say(Attendant, Sad, "I see."))),
                Hide(Umbrella),
                Sound("story_umbrellas"),
                new Pause(2),
                Say(Attendant, Default, "And that leaves you."),
                See("He bends down to a brass plate on the counter. He has to read it twice."),
                Say(Attendant, Sad, "\"Wrong article: forceful return.\" I'm so very sorry."),
                Say(Attendant, Default, "Would you mind coming up to the summit? There's more room to be returned in."),
                new TavroFlow_CameraFadeIn { fadeTime = 0.6f, waitUntilFinished = true },
                Hide(Rope),
                Put(Attendant, AtSummit),
                new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0 },
                new TavroFlow_CameraFadeOut { fadeTime = 0.6f },
                new TavroFlow_DeactivateEvent(),
            ],

            // He makes room for himself, and is sorry. Whoever is brought home may come again.
            ["Service"] =
            [
                Hide(Attendant),
                new TavroFlow_TriggerIslandSpecialRegion { specialRegion = "fight_cloak" },
                new Pause(0.6f),
                new If(static () => Now.IsStep(Fight, Switch_A)) { Step(Fight, Switch_B), Bubble(Fighter, "I apologise in advance.") },
                new ElseIf(static () => Now.IsStep(Fight, Switch_B)) { Step(Fight, Switch_C), Bubble(Fighter, "You came back. They do come back.") },
                new Else { Bubble(Fighter, "The usual, sir or madam?") },
                new Pause(4),
                new Call("Serving", waits: false),
            ],

            ["Serving"] =
            [
                new Pause(0.5f),
                Once("And how are you finding the service?", static () => IsHurt(0.7f)),
                Once("My first complaint. It's wonderful.", static () => IsHurt(0.4f)),
                Once("Was that prompt?",
                    static () => TavroPlayerController.core?.Characters.Any(static character => character.curState == TGC.UnitState.Flinch) == true),
                Once("Mind your head. I'm about to.", static () => FindFighter()?.skills.currentUsedSkillLevelSOData?.parentData?.id == "m_jump"),
                Once("Your coats.", static () => FindFighter()?.IsUsingSkill() == true),
                new If(static () => IsHurt(2)) { new Call("Serving", waits: false) },
            ],

            ["Served"] =
            [
                new Pause(3),
                new TavroFlow_ActivateEvent(),
                new TavroFlow_GiveQuestRewards { objectiveSOData = Fight },
                new TavroFlow_FinishQuest { objectiveSOData = Fight, showNotification = true },
                Heart(Attendant),
                MainEvent(Switch_Y),
                new TavroFlow_DeactivateEvent(),
            ],

            ["Coats"] =
            [
                new TavroFlow_ActivateEvent(),
                new TavroFlow_AcceptQuest { objectiveSOData = Chapter3.Glass, playNotification = true },
                MainEvent(Switch_Z),
                new TavroFlow_CameraFadeIn { fadeTime = 0.5f, waitUntilFinished = true },
                PlayersAt("at_summit", "at_summit_too"),
                Show(Attendant),
                Put(Attendant, AtSummit),
                PlayersLookAt(AtSummit),
                LookAtPlayers(Attendant),
                Watch("cam_coats"),
                new TavroFlow_CameraFadeOut { fadeTime = 0.5f, waitUntilFinished = true },
                Say(Attendant, Sad, "Two thousand and six coats. I brush them on Mondays."),
                Watch("cam_summit", 2),
                new Pause(2),
                Say(Attendant, Sad, "One does begin to wonder if it was something one said."),
                .. Choose(
                    Yes("Take a coat. Put it on.",
                        Heart(Attendant), Sound("story_coatHangers"), PlayersAt(InCoat, "in_coat_too"), PlayersLookAt(AtSummit),
                        new If(Two) { Lay("worn", "shared_coat", static () => Worn(isShared: true)), new Pause(1.6f), See("You share it, one sleeve each.") },
                        new Else { Lay("worn", InCoat, static () => Worn(isShared: false)), new Pause(1.6f), See("The sleeves reach the snow.") },
                        Say(Attendant, Surprised, "It suits you. Would you like a bag?"), Sound("story_coatHangers"), TakeAway("worn")),
                    Yes(
                        "They lost their tickets.", Heart(Attendant), Say(Attendant, Surprised, "All of them?"),
                        Say(Attendant, Smile, "Oh, that's much better."))),
                Look(Attendant, Pillar),
                See("He turns away. There is something he has to polish, and it is polished already."),
                LookAtPlayers(Attendant),
                Say(Attendant, Default, "Is there anything else?"),
                .. Choose(Yes("A lamp glass.")),
                Say(Attendant, Smile, "Top shelf. Ninety-nine years old, and never a ticket."),
                new TavroFlow_CameraFadeIn { fadeTime = 0.5f, waitUntilFinished = true },
                Put(Attendant, AtPillar),
                new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0 },
                new TavroFlow_CameraFadeOut { fadeTime = 0.5f },
                See("He steps aside. It takes a while; he is a mountain."),
                new TavroFlow_DeactivateEvent(),
            ],

            ["Yesterday"] =
            [
                new TavroFlow_ActivateEvent(),
                MainEvent(Switch_A1),
                PlayersAt("at_pillar", "at_pillar_too"),
                PlayersLookAt(Pillar),
                Show(Bow),
                Watch("cam_pillar", 1),
                new Pause(2),
                Say(Attendant, Smile, "And here we have..."),
                Look(Attendant, Pillar),
                new Act(LiftPillar),
                new Pause(LiftTime),
                See("He lifts the pillar, looks under it, and puts it back."),
                new Act(static () => GameLoop.Current.Scenes.Find(Lifted)?.MoveTo(SceneItem.FindHidden(Pillar)!.Position, LiftTime)),
                new Pause(LiftTime),
                Show(Pillar),
                TakeAway(Lifted),
                LookAtPlayers(Attendant),
                Say(Attendant, Scared, "It was here yesterday."),
                .. Choose(
                    Yes(
                        "Was anybody else here?", Say(Attendant, Default, "Nobody. Nobody is ever..."),
                        new Pause(1), Say(Attendant, Surprised, "I had a visitor? And I missed them?")),
                    Yes("You lost it?", Say(Attendant, Sad, "A hundred years, and not one button. And now a whole glass."))),
                new TavroFlow_CameraSwitchBaseCamera(),
                new TavroFlow_DeactivateEvent(),
            ],

            ["RedWool"] =
            [
                new TavroFlow_ActivateEvent(),
                MainEvent(Switch_B1),
                PlayersAt("at_bow", "at_bow_too"),
                PlayersLookAt(Pillar),
                Watch("cam_bow", 1.2f),
                new Pause(1.2f),
                See("Somebody has dusted the pillar. They have also swept the snow."),
                Say(Attendant, Think, "They tidied up after themselves. I'd have liked them."),
                Sound("story_thread"),
                See("Round the foot of the pillar runs a thread of wool, tied in a bow. It is red."),
                Say(Attendant, Default, "We do not stock red."),
                Watch("cam_south", 4),
                new Pause(4),
                Watch("cam_bow", 1.2f),
                new Pause(1.2f),
                Say(Attendant, Scared, "Would you report it for me? I've only ever been on the other side of a counter."),
                new TavroFlow_CameraSwitchBaseCamera(),
                new TavroFlow_DeactivateEvent(),
            ],

            ["Peak_Places"] =
            [
                new If(static () => Now.Since(Milestone.TicketIsWanted) && SceneItem.FindHidden(Attendant) == null)
                    { new TavroFlow_SpawnCharacterEvent { sceneItemName = AtCounter } },
                new If(static () => Now.Since(Switch_X)) { Hide(Rope) },
                new If(static () => Now.Is(Switch_X) || Now.Is(Switch_Y)) { Put(Attendant, AtSummit) },
                new ElseIf(static () => Now.Is(Switch_Z) || Now.Is(Switch_A1)) { Put(Attendant, AtPillar) },
                new If(static () => Now.Since(Switch_A1)) { Show(Bow) },
            ],
        };
    }
}
