/*
 * Describes one state machine as plain data: named parameters, states with their slots and hooks,
 * and the transitions between them. A unit brings its own clips under the slot names, as
 * StrayClips.Slots does, so a slot renamed here must be renamed there. Each row of Actions is
 * spread into three places of Controller: a state, a way in from the free states, and a way back
 * to Idle at the end. While and Conversation write the transitions of longer sequences. Flags and
 * states are named in strings, so the compiler catches no misspelling; they have to agree across
 * parameters, states and transitions.
 */
using Tavro.Engine.Animation;
using static Tavro.Engine.Animation.StateHook;

namespace Tavro.Content;

/// <summary>The one animator of people, monsters and villagers. A unit differs by its clips, never by its states.</summary>
public static class UnitAnimator
{
    /// <summary>
    /// The states from which an action, a While sequence or a conversation may begin. Notice,
    /// WindUp and Stunned are marked IsFree but are not in this list, so none of those transitions
    /// leaves them: a unit asked to eat while it notices somebody has no way to Eat until it has
    /// gone on to Idle or Run. A state added here becomes a starting point for all of these at
    /// once, though not for Notice, whose transition spells out its own three names.
    /// </summary>
    private const string Free = "Idle Walk Run";

    /// <summary>Played once when asked for; the hook of the state sets the unit free again.</summary>
    private static readonly (string State, string Slot, string When, Func<StateHook> Hook, string[] Needs)[] Actions =
    [
        ("Eat", "Item-Eat", "IsEating", New<Game.TavroSMBEating>, ["Eat"]),
        ("Drink", "Item-Drink", "IsDrinking", New<Game.TavroSMBDrinking>, ["Drink"]),
        ("Plant", "Item-Plant", "IsPlanting", New<Game.TavroSMBPlanting>, ["Plant"]),
        ("Water", "Item-Water", "IsWatering", New<Game.TavroSMBWatering>, ["Water"]),
        ("Harvest", "Gather-Kneeling", "IsHarvesting", New<Game.TavroSMBHarvesting>, ["Harvest"]),
        ("Pet", "Item-Drop", "IsPetting", New<Game.TavroSMBPetting>, ["Pet"]),
        ("PickUp", "Pick Up", "IsPickingUp", New<Game.TavroSMBPickUp>, ["PickUp"]),
        ("PullUp", "Item-PullUp", "IsPullingUp", New<Game.TavroSMBPullingUp>, ["PickUp"]),
        ("Shovel", "Dig-Scoop", "IsShovelling", New<Game.TavroSMBShovelling>, ["Shove"]),
        ("HammerWall", "Item-Hammer-Wall", "IsHammeringWall", New<Game.TavroSMBHammering>, ["HammerWall"]),
        ("HammerTable", "Item-Hammer-Table", "IsHammeringTable", New<Game.TavroSMBHammering>, ["HammerTable"]),
        ("Sheathe", "2Hand-Sword-Sheath-Back", "IsWeaponSheathing", New<Game.TavroSMBWeaponSheathing>, ["SheathComplete"]),
        ("Unsheathe", "2Hand-Sword-Unsheath-Back", "IsWeaponUnsheathing", New<Game.TavroSMBWeaponUnsheathing>, ["WeaponSwitch"]),
        ("Talk", "male_greet", "IsTalking", New<Game.TavroSMBTalk>, []),
        ("Greet", "male_greet", "IsDoingGesture GestureIndex=0", New<Game.TavroSMBDoingGesture>, []),
        ("Laugh", "male_emotion_laugh_stand", "IsDoingGesture GestureIndex=1", New<Game.TavroSMBDoingGesture>, []),
        ("Nod", "male_say_yes", "IsDoingGesture GestureIndex=2", New<Game.TavroSMBDoingGesture>, []),
        ("Rage", "male_emotion_angry", "IsDoingGesture GestureIndex=3", New<Game.TavroSMBDoingGesture>, []),
    ];

    /// <summary>
    /// Must stand below Actions: static fields are set in the order of the text, and higher up
    /// Actions would still be null when Select runs. The name lists are broken over lines, so
    /// ReplaceLineEndings turns each break into the space that parts the other names. AttackCombo
    /// and FlinchNumber start at 1, which fits the slots Attack1 and Flinch1 that a stray fills.
    /// Skill goes to SkillCast at its end, but IsExecutingSkill leads to SkillEnd from either, so a
    /// quick skill can pass over the cast; clearing IsUsingSkill leads from all three to Idle.
    /// </summary>
    public static readonly AnimatorController Controller = new()
    {
        Bools = """
            IsRunning IsWalking IsRolling IsDeath IsFaint IsAttacking IsUsingSkill IsCastingSkill IsExecutingSkill IsWeaponSheathing IsWeaponUnsheathing
            IsGathering IsSitting IsInBed IsSleeping IsFishing IsCarrying IsConversation IsConversationLooping IsWindingUp IsStunned
            """.ReplaceLineEndings(" "),
        Triggers = """
            IsSpawning IsFlinching IsEating IsDrinking IsPlanting IsWatering IsHarvesting IsPetting IsTalking IsHammeringWall IsHammeringTable
            IsPickingUp IsPullingUp IsShovelling IsDoingGesture IsNoticing
            """.ReplaceLineEndings(" "),
        Ints = "AttackCombo=1 FlinchNumber=1 ConversationIndex GestureIndex",
        Floats = "PoseState",                                       // 0 hands free, 1 weapon out, 2 holding an item, 3 pushing
        Clips = UnitClips.All,

        States =
        [
            new("Idle") { Blend = ["Idle", "Idle_Combat", "Idle_Carry", "Idle_Push"], BlendBy = "PoseState", IsFree = true },
            new("Walk") { IsFree = true },
            new("Run") { Blend = ["Run", "Run_Combat", "Run_Carry", "Run_Push"], BlendBy = "PoseState", IsFree = true },

            new("Attack") { Number = "AttackCombo", Hooks = [New<Game.TavroSMBAttack>], Needs = ["CalculateAndDamageTarget|Shoot"] },
            new("Flinch") { Number = "FlinchNumber", Hooks = [New<Game.TavroSMBFlinch>] },
            new("Roll") { Slot = "2Hand-Sword-Roll-Forward", Hooks = [New<Game.TavroSMBRolling>] },
            new("Death") { Slot = "2Hand-Sword-Death1", Hooks = [New<Game.TavroSMBDeath>] },
            new("Spawn") { Hooks = [New<Game.TavroSMBSpawn>] },
            new("Notice") { IsFree = true },
            new("WindUp") { IsFree = true },                        // players see the blow coming; whoever charges it strikes or lets it be
            new("Stunned") { IsFree = true },

            new("Skill") { Slot = "Unarmed-Cast-R-Attack1_start", Hooks = [New<Game.TavroSMBSkillStart>] },
            new("SkillCast") { Slot = "Unarmed-Cast-R-Attack1_loop", Hooks = [New<Game.TavroSMBSkillLoop>] },
            new("SkillEnd") { Slot = "Unarmed-Cast-R-Attack1_end", Hooks = [New<Game.TavroSMBSkillEnd>],
                Needs = ["ExecuteSkill|CalculateAndDamageTarget|Shoot|EnableWeaponCollider"] },

            .. Actions.Select(a => new State(a.State) { Slot = a.Slot, Hooks = [a.Hook], Needs = a.Needs }),

            new("Gather") { Slot = "Gathering01", Hooks = [New<Game.TavroSMBGathering>] },
            new("Fish") { Slot = "Fishing", EndedBy = "whoever clears IsFishing" },

            new("SitDown") { Slot = "Sit-Sitdown", Hooks = [New<Game.TavroSMBSitting>] },
            new("Sit") { Slot = "Sit-Idle", PartOf = "SitDown" },
            new("StandUp") { Slot = "Sit-Standup", PartOf = "SitDown" },

            new("LieDown") { Slot = "Laydown-Laydown", Hooks = [New<Game.TavroSMBSleeping>] },
            new("Sleep") { Slot = "Laydown-Sleep", PartOf = "LieDown" },
            new("GetUp") { Slot = "Laydown-Getup", PartOf = "LieDown" },

            new("Lift") { Slot = "Carry-Pickup", Hooks = [New<Game.TavroSMBCarrying>], Needs = ["Carry"] },
            new("Carry") { Slot = "Carry-Idle", PartOf = "Lift" },
            new("CarryWalk") { Slot = "Carry-WalkForward", PartOf = "Lift" },
            new("PutDown") { Slot = "Carry-Putdown", PartOf = "Lift", Needs = ["DropCarriedItem"] },

            new("Converse") { Slot = "Conversation_1", EndedBy = "ConversationAnimationEnded" },
            new("ConverseOn") { Slot = "Conversation_1_Loop", PartOf = "Converse" },
            new("Converse2") { Slot = "Conversation_2", EndedBy = "ConversationAnimationEnded" },
            new("ConverseOn2") { Slot = "Conversation_2_Loop", PartOf = "Converse2" },
        ],

        Transitions =
        [
            new() { To = "Death", When = "IsDeath", DropsTriggers = true },
            new() { To = "Death", When = "IsFaint", DropsTriggers = true },
            new() { To = "Roll", When = "IsRolling", DropsTriggers = true },
            // Hit again while flinching: were the hook told, it would free the unit in the middle of the second clip.
            new() { To = "Flinch", When = "IsFlinching", Restarts = true, DropsTriggers = true },
            new() { To = "Skill", When = "IsUsingSkill !IsCastingSkill !IsExecutingSkill" },
            new() { To = "Attack", When = "IsAttacking" },
            new() { To = "Stunned", When = "IsStunned" },
            new() { To = "WindUp", When = "IsWindingUp" },
            new() { To = "Spawn", When = "IsSpawning" },

            new() { From = "Idle Walk", To = "Run", When = "IsRunning" },
            new() { From = "Idle Run", To = "Walk", When = "IsWalking !IsRunning" },
            new() { From = "Walk Run", To = "Idle", When = "!IsWalking !IsRunning" },

            new() { From = "Idle Walk Run", To = "Notice", When = "IsNoticing" },
            new() { From = "Notice", To = "Run", When = "IsRunning" },
            new() { From = "Notice", To = "Idle", AtEnd = true },
            new() { From = "WindUp", To = "Idle", When = "!IsWindingUp" },
            new() { From = "Stunned", To = "Idle", When = "!IsStunned" },

            new() { From = "Death", To = "Idle", When = "!IsDeath !IsFaint" },
            new() { From = "Attack", To = "Idle", When = "!IsAttacking" },
            new() { From = "Roll", To = "Idle", When = "!IsRolling" },
            new() { From = "Attack Roll Flinch Spawn", To = "Idle", AtEnd = true },

            new() { From = "Skill SkillCast SkillEnd", To = "Idle", When = "!IsUsingSkill" },
            new() { From = "Skill SkillCast", To = "SkillEnd", When = "IsExecutingSkill" },
            new() { From = "Skill", To = "SkillCast", AtEnd = true },
            new() { From = "SkillEnd", To = "Idle", AtEnd = true },

            .. Actions.Select(a => new Transition { From = Free, To = a.State, When = a.When }),
            .. Actions.Select(a => new Transition { From = a.State, To = "Idle", AtEnd = true }),

            new() { From = "Sheathe", To = "Run", When = "IsRunning" },                // nobody glides along with his arm behind his back

            .. While("IsGathering", "Gather"),
            .. While("IsFishing", "Fish"),
            .. While("IsSitting", "SitDown", "Sit", "StandUp"),
            new() { From = Free, To = "Sleep", When = "IsSleeping !IsInBed" },         // where it stands, without climbing into anything
            .. While("IsSleeping", "LieDown", "Sleep", "GetUp"),
            .. While("IsCarrying", "Lift", "Carry", "PutDown"),
            new() { From = "Carry", To = "CarryWalk", When = "IsRunning" },
            new() { From = "Carry", To = "CarryWalk", When = "IsWalking" },
            new() { From = "CarryWalk", To = "PutDown", When = "!IsCarrying" },
            new() { From = "CarryWalk", To = "Carry", When = "!IsRunning !IsWalking" },

            // Two alike, so that the next line of a talk begins anew with its own clip.
            .. Conversation("Converse", "ConverseOn", "ConversationIndex=0", before: "Converse2 ConverseOn2"),
            .. Conversation("Converse2", "ConverseOn2", "ConversationIndex=1", before: "Converse ConverseOn"),
        ],
    };

    /// <summary>
    /// For a state that lasts just as long as its flag. With "IsFishing" and "Fish" it gives Idle,
    /// Walk or Run to Fish on "IsFishing", and Fish to Idle on "!IsFishing". Neither waits for the
    /// end of a clip, so clearing the flag cuts the state short. The flag has to be one of the
    /// Bools, since the way out waits for somebody to clear it.
    /// </summary>
    private static Transition[] While(string flag, string state) =>
    [
        new() { From = Free, To = state, When = flag },
        new() { From = state, To = "Idle", When = "!" + flag },
    ];

    /// <summary>
    /// For what has a beginning, a middle and an end: IsSitting leads through SitDown, Sit and
    /// StandUp. The flag is looked at on the way in and in the middle state, so if it is cleared
    /// during SitDown, that clip still plays out, Sit is entered, and its way to StandUp is open at
    /// once. Only the middle state named here gets a way to the end; CarryWalk, a second middle
    /// state, therefore has its own transition to PutDown in Controller.
    /// </summary>
    private static Transition[] While(string flag, string begin, string stay, string end) =>
    [
        new() { From = Free, To = begin, When = flag },
        new() { From = begin, To = stay, AtEnd = true },
        new() { From = stay, To = end, When = "!" + flag },
        new() { From = end, To = "Idle", AtEnd = true },
    ];

    /// <summary>
    /// Gives one entry, one step into the loop and three ways out. The conditions within a When
    /// hold together, so "any of these ends it" needs a transition for each. The entry comes from
    /// the free states and from the other pair, not from its own: while ConverseOn plays, a change
    /// of ConversationIndex from 0 to 1 starts Converse2, but the same index again starts nothing.
    /// The entry also refuses a running or walking unit, which the ways out would send straight
    /// back to Idle. The cast to string[] gives the list a type, without which Select could not be
    /// called.
    /// </summary>
    private static Transition[] Conversation(string once, string on, string index, string before) =>
    [
        new() { From = $"{Free} {before}", To = once, When = "IsConversation !IsRunning !IsWalking " + index },
        new() { From = once, To = on, When = "IsConversationLooping", AtEnd = true },
        .. ((string[])["!IsConversation", "IsRunning", "IsWalking"]).Select(over => new Transition { From = $"{once} {on}", To = "Idle", When = over }),
    ];
}
