/*
 * Plays the picnic robbery: the players meet Dulcie, pop the strays that took her macarons, and
 * get the way to the town opened. Make builds the scene object with its waiters, and Scenes holds
 * the blocks they start. Two switches run side by side: the one of the story says which part is
 * on, and the one kept under the quest's name says which remark about the fight comes next.
 * Thumb_Places sets the scene again for whoever returns during the fight.
 */
using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Prologue;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;

namespace Tavro.Content.Stories;

/// <summary>Evidence: pudding has robbed a picnic.</summary>
internal static class Prologue2
{
    /// <summary>
    /// Robbery is the quest and also the key of a self switch of its own, which counts Dulcie's
    /// remarks. Story is written out as "Prologue2" in Prologue.Topics, so a new value has to be
    /// carried there.
    /// </summary>
    private const string Thumb = "westPawField", Story = "Prologue2", AtPicnic = "dulcie_picnic", Beside = "wren_picnic", Robbery = "macaron_kill_lyme";

    /// <summary>
    /// The place in this array is also the number given to Feasts.Macaron, so it has to be the head
    /// of the list and not any three. TakeMacarons finds the objects by these same names.
    /// </summary>
    private static readonly string[] _found = Feasts.Macarons[..3];
    /// <summary>
    /// These are names of marks in Make, one stray for each. The characters also turn to thief_4
    /// when Dulcie describes them.
    /// </summary>
    private static readonly string[] _thieves = ["thief_1", "thief_2", "thief_3", "thief_4", "thief_5"];

    /// <summary>
    /// Three waiters share Switch_B of the story, and the quest's own switch keeps the remarks in
    /// order. If three are popped at one blow, Thief_3 still has to wait, because it needs Switch_B
    /// there, which only Thief_1 sets.
    /// </summary>
    public static SceneObject Make() => new(Story)
    {
        Components =
        {
            Scenes(), Waiting.Places("Thumb_Places"),
            new TavroGameEvent { eventID = Story, selfSwitch = Switch_A, IsMoment = static () => !Now.IsOn(ToTown) },
            Waiting.For("Thief_1", Story, Switch_B, static () => IsPopped(1, Switch_A)),
            Waiting.For("Thief_3", Story, Switch_B, static () => IsPopped(3, Switch_B)),
            Waiting.For("Evidence", Story, Switch_B, static () => Now.IsQuest(Robbery, TGC.ObjectiveState.Completed)),
        },
        // Trees come back on the wild ground to the south: nobody stands there, and the camera looks over them.
        Children =
        {
            Entrance(AtPicnic, Dulcie, Thumb, 70.6f, 33.6f, yaw: 340), Entrance(Beside, Wren, Thumb, 67.2f, 33.8f, yaw: 40),
            Marks(Thumb, ("guest", 68.4f, 31.6f), ("guest_too", 69.6f, 31.2f), ("thief_1", 62, 36),
                ("thief_2", 63.8f, 36.3f), ("thief_3", 65.6f, 35.6f), ("thief_4", 67.4f, 36.3f), ("thief_5", 69.2f, 36), ("macarons", 69.3f, 34.4f)),
            Camera("cam_picnic", Thumb, 69, 32.9f, distance: 12.6f, pitch: 53), Camera("cam_thieves", Thumb, 67, 33.6f, distance: 16),
        },
    };

    /// <summary>
    /// Without player data or a record of the quest this is 0, so no remark is due.
    /// </summary>
    private static int Progress => TavroUserData.GetSelectedPlayerData()?.GetObjectiveProgressSaveData(Robbery)?.progress ?? 0;

    /// <summary>So many are gone, and nobody has said anything about it.</summary>
    private static bool IsPopped(int count, TGC.EventSelfSwitch said) =>
        Progress >= count && Now.IsAt(Robbery, said);

    /// <summary>
    /// The quest is accepted before Switch_B is set, so a story that stands at Switch_B has its
    /// quest. Evidence gives the rewards, sets Switch_C and opens the portal before the long talk,
    /// and whoever quits during it loses nothing. The two Thief blocks don't activate an event, so
    /// the fight goes on under the bubbles.
    /// </summary>
    private static Flowchart Scenes() => new(Story)
    {
        [Story] =
        [
            new TavroFlow_ActivateEvent(),
            new TavroFlow_AcceptQuest { objectiveSOData = Robbery },
            Waiting.Set(Story, Switch_B),
            new Act(EmptyMeadow),
            PlayersAt("guest", "guest_too"),
            new TavroFlow_SpawnCharacterEvent { sceneItemName = AtPicnic },
            new TavroFlow_SpawnCharacterEvent { sceneItemName = Beside },
            PlayersLookAt(AtPicnic),
            Watch("cam_picnic"),
            new Pause(3.5f),      // the name of the island has been read
            LookAtPlayers(Dulcie),
            Say(Dulcie, Scared, "They took the macarons. All of them, even the ugly one."),
            See("She picks up a place card, and puts it in her apron."),
            Say(Dulcie, Sad, "He was called Kevin."),
            .. Answer.Choose(
                Answer.Yes("Who took them?", Say(Dulcie, Angry, "Pudding, dear. It's always pudding.")),
                Answer.Yes("You name your macarons?", Say(Dulcie, Default, "Only the ones I respect."))),
            Say(Wren, Think, "Can you describe the thieves?", Gesture.Write),
            SceneStray.Spawn("monster_lyme", _thieves),
            Watch("cam_thieves", 1.2f),
            new Pause(2),
            Say(Dulcie, Default, "Short."),
            Look(Dulcie, "thief_4"),
            Look(Wren, "thief_4"),
            PlayersLookAt("thief_4"),
            new Pause(1),
            Watch("cam_picnic", 0.8f),
            LookAtPlayers(Dulcie),
            Say(Dulcie, Smile, "Pop them gently. And open wide, you're made of elbows.", Gesture.Give),
            PlayersMove(Gesture.Munch, 1),
            new Act(static () =>
            {
                // Each is healed by the whole value of the Health attribute and not by what is
                // missing: with 30 left of 100, the amount is still 100.
                foreach (var character in TavroPlayerController.core?.Characters ?? [])
                    character.HealHealth(character.combatData.GetAttributeValue(TGC.UnitAttributes.Health));
            }),
            new Pause(1),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
        ],

        ["Thief_1"] = [Waiting.Set(Robbery, Switch_B), Bubble(Dulcie, "Gently.")],
        ["Thief_3"] = [Waiting.Set(Robbery, Switch_C), Bubble(Dulcie, "That one has crumbs on him.")],

        ["Evidence"] =
        [
            Bubble(Dulcie, "Kevin?"),
            new Pause(2),
            new TavroFlow_ActivateEvent(),
            new TavroFlow_GiveQuestRewards { objectiveSOData = Robbery },
            Heart(Dulcie),
            new TavroFlow_FinishQuest { objectiveSOData = Robbery, showNotification = true },
            Waiting.Set(Story, Switch_C),
            .. Open("portal_village", ToTown),
            PlayersAt("guest", "guest_too"),
            PlayersLookAt(AtPicnic),
            Watch("cam_picnic"),
            new Act(RollMacarons),
            Look(Dulcie, "macarons"),
            Look(Wren, "macarons"),
            PlayersLookAt("macarons"),
            Move(Dulcie, Gesture.Kneel, 2),
            new Pause(1),
            Say(Dulcie, Smile, "Marguerite, Old Tom, the Contessa."),
            Move(Dulcie, Gesture.LookRound, 3),
            new Pause(3),
            Say(Wren, Sad, "He'll have gone pop with the pudding. He's in a coat pocket now."),
            Say(Dulcie, Sad, "I hope it's a warm coat."),
            Say(Wren, Think, "The other three are evidence.", Gesture.Write),
            LookAtPlayers(Dulcie),
            new Act(TakeMacarons),
            Say(Dulcie, Smile, "Then somebody had better eat them.", Gesture.Give),
            LookAtPlayers(Wren),
            Say(Wren, Default, "Now the office. Grandpa has been worried about you since six."),
            .. Answer.Choose(Answer.Yes("He doesn't know me.", Say(Wren, Smile, "He likes to start early."))),
            new TavroFlow_CameraSwitchBaseCamera(),
            new TavroFlow_DeactivateEvent(),
            Leave(Wren, "portal_village"),
        ],

        ["Thumb_Places"] =
        [
            new If(static () => Now.IsAt(Story, Switch_B))
            {
                // Only Switch_B needs this, as the strays and both characters belong to the fight.
                // All five strays are set out again, however many were popped before.
                new TavroFlow_SpawnCharacterEvent { sceneItemName = AtPicnic },
                new TavroFlow_SpawnCharacterEvent { sceneItemName = Beside },
                SceneStray.Spawn("monster_lyme", _thieves),
            },
        ],
    };

    /// <summary>Those who live where the robbers come by would give them away. They stay away for this visit.</summary>
    private static void EmptyMeadow()
    {
        if (GameLoop.Current.Scenes.All<TavroIslandSpawner>().Find(static spawner => spawner.islandSpawnerSOData.id == "sp_thumb_lyme1") is not { } home)
            return;
        // Both calls are made while the object is still active; it is switched off last.
        home.Deactivate();
        home.DespawnAllObject();
        home.Object.Active = false;
    }

    /// <summary>All but Kevin come out of the grass, to her feet.</summary>
    private static void RollMacarons()
    {
        const float seconds = 1.3f, size = 1.4f;
        if (GameLoop.Current.Scenes.Find(Dulcie) is not { } dulcie)
            return;
        // Each round has its own i, so the function that builds the model keeps the right number
        // even if it is called later.
        foreach (var (i, name) in _found.Index())
        {
            var macaron = StoryThings.Plain(name, () => Feasts.Macaron(i));
            // Seen from Dulcie they end at x -1.9, -1.3 and -0.7, and z -0.6, -0.85 and -1.1, a
            // slanting row. Each starts at the same offset from its end, so they roll side by side
            // and arrive together, and the spin lasts just as long as the move.
            var place = dulcie.Position + new Vector3(-1.9f + 0.6f * i, 0, -0.6f - 0.25f * i);
            (macaron.LocalPosition, macaron.LocalScale) = (place + new Vector3(-0.6f, 0, 2.6f), new(size));
            macaron.Spawn();
            macaron.MoveTo(place, seconds);
            macaron.Spin(Vector3.UnitY, 720, seconds);
        }
    }

    private static void TakeMacarons()
    {
        // A macaron that isn't there is passed over, as when Dulcie wasn't found and none were
        // rolled out.
        foreach (string name in _found)
            GameLoop.Current.Scenes.Find(name)?.Destroy();
    }
}
