/*
 * Holds the scenes in which the story's commands are tried out, as a table of islands,
 * preparations and lines. A line is one command and a check of what it has done to the game, the
 * save, the screen or the sound. Lines build on each other: what one has opened, hidden or moved
 * is the starting point of the next, so they cannot be shuffled. The helpers below the table put
 * cameras, places, sounds and small events into a scene through its Before step, which needs a
 * game already running.
 */
using System.Numerics;
using Tavro.Content.Sounds;
using Tavro.Content.Stories;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC_GlobalVariable.GlobalVariable;
using MenuName = Tavro.Game.TavroPlayerMenuResourcesRef.MenuName;

namespace Tavro.Content.Tests;

/// <summary>The scenes, line by line, and what stands in them.</summary>
public sealed partial class CommandTests
{
    /// <summary>
    /// One object stands in several lines on purpose, because it counts its own showings. The first
    /// time it is shown and the count is 1; the second time showAlways keeps it back and the count
    /// stays 1; then a line sets it to 0 and it is shown once more. A new command in each line
    /// would start from 0 and prove nothing. The {!} in the text is replaced by the tag that the
    /// line before its first use has added, which gives a red exclamation mark.
    /// </summary>
    private static readonly TavroFlow_Say _once = new() { storyText = "Mind the step{!}", showAlways = false };

    /// <summary>
    /// A check should be false before its command and true after it. Where it is true already,
    /// because the command must leave things alone, the line says Changes: false, as for a season
    /// that is not to change. That is why the mana bar is shown again before the next line hides it
    /// with the rest, and why menus are closed between two openings. Running values need some room:
    /// 7:30 PM is 19.5 * 3600 = 70,200 seconds, compared as minute 1,170, since the clock may have
    /// gone on a little.
    /// </summary>
    private static readonly Dictionary<string, Scene> _scenes = new()
    {
        ["what players may do"] = new("westPawField",
        [
            new(new TavroFlow_UnlockSkill { skillSOData = "healingWind" }, static me => Moves(me, "Skill1")),
            new(new TavroFlow_ControlSkillUsage { condition = false }, static me => !Moves(me, "Skill1")),
            new(new TavroFlow_ControlItemUsage { condition = false }, static me => !Moves(me, "Item1")),
            new(new TavroFlow_ControlAttackUsage { condition = false }, static me => !Moves(me, "Attack")),
            new(new TavroFlow_ControlDodgeUsage { condition = false }, static me => !Moves(me, "Dodge")),
            new(new TavroFlow_ControlSetShortcut { condition = false }, static me => !OffersInBag(me, "SetShortcut")),
            new(new TavroFlow_ControlDropItem { condition = false }, static me => !OffersInBag(me, "Drop")),
            new(new TavroFlow_ControlMenuUsage { condition = false }, static me => !Moves(me, "OpenMenu")),
            new(new TavroFlow_ControlGestureUsage { condition = false }, static _ => !Player.Save.Controls.controlGestureUsage),
            new(new TavroFlow_ControlAutoTarget { condition = false }, static _ => !Player.Save.Controls.controlAutoTarget),
            new(new TavroFlow_ControlQuestUI { condition = false }, static _ => !Player.Save.Controls.controlQuestUI),
            new(new TavroFlow_ControlManaBarVisibility { condition = false }, static me => !Sees<TavroUIManaBarHUD>(me)),
            new(new TavroFlow_ControlManaBarVisibility(), static me => Sees<TavroUIManaBarHUD>(me)),
            new(new TavroFlow_ControlUIShortcutVisibility { condition = false }, static me => !Sees<TavroUIItemShortcut>(me)),
            new(new TavroFlow_ControlUIPlayerVisibility { condition = false }, static me => !Sees<TavroUIManaBarHUD>(me)),
            new(new TavroFlow_ControlUIQuestVisibility { condition = false }, static me => !Sees<QuestTracker>(me)),
            new(new TavroFlow_ControlUITimeVisibility { condition = false }, static me => !Sees<HourRing>(me)),
        ]) { Before = static me => { Give("staffMop"); me.Hold("staffMop"); Accept("farmingTrial"); me.Game.Run(1); } },

        ["the picture, and what stands on it"] = new("thunderbunnFarm",
        [
            new(new TavroFlow_ActivateEvent(), static _ => Events.IsPlaying && !Player.Avatar.isEnabled && Player.Clock.IsPaused),
            new(new TavroFlow_ActivateBlackBarDialogue(), static _ => TavroCinematicMgr.core!.HasBars),
            new(new TavroFlow_ActivateSkipEvent(), static _ => TavroCinematicMgr.core!.Skip.Alpha == 1),
            new(new TavroFlow_Say { unitSOData = Cast.Wren, storyText = "A bucket has no opinion." }, static me => Reads(me, "A bucket has no opinion.")),
            new(new Act(static () => GameLoop.Current.Stories.CustomTags.Add(("{!}", "<color=red>!</color>"))),
                static _ => GameLoop.Current.Stories.CustomTags.Count == 1),
            new(_once, static me => Reads(me, "Mind the step<color=red>!</color>")),
            new(_once, static _ => _once.executionCount == 1, Changes: false),
            new(new Act(static () => _once.executionCount = 0), static _ => _once.executionCount == 0),
            new(_once, static _ => _once.executionCount == 1),
            new(new TavroFlow_MenuOptions { options = ["Knock.", "Don't."], defaultSelectionIndex = 1 }, static _ => Events.menuOptionIndex == 1),
            new(new TavroFlow_WaitStartDialogDelay(), static _ => true, Changes: false),
            new(new TavroFlow_ActivateCutscene(), static _ => TavroUICutscene.core!.IsActive),
            new(new TavroFlow_DeactivateCutscene(), static _ => !TavroUICutscene.core!.IsActive),
            new(new TavroFlow_CameraSwitchVirtualCamera { virtualCamera = "cam", switchDelay = 0 }, static me => IsLookingAt(me, "cam")),
            new(new TavroFlow_CameraShake { showCameraEffect = true, shakeDuration = 0.3f }, static me => HasTrembled(me) && HasDust),
            new(new TavroFlow_CameraSwitchTransformsCenterCamera { transformA = "cam", transformB = "trunk", switchDelay = 0 },
                static me => Between(me, "cam", "trunk")),
            new(new TavroFlow_CameraSwitchBaseCamera { switchDelay = 0.5f, waitUntilFinished = true },
                static _ => !TavroCameraOrbitImproved.core!.IsShowingPlace),
            new(new TavroFlow_CameraDisableSkybox(),
                static me => me.Game.Loop.Scenery.Sky is var sky && sky.Fog.Length() < 0.01f && sky.Zenith.Length() > 0.01f),
            new(new TavroFlow_CameraDisableSkybox { nullingLightingSkybox = true }, static me => me.Game.Loop.Scenery.Sky.Zenith.Length() < 0.01f),
            new(new TavroFlow_CameraEnableSkybox { skyboxMaterial = Skies.Dusk },
                static me => Vector3.Distance(me.Game.Loop.Scenery.Sky.Zenith, Skies.Dusk.Zenith) < 0.01f),
            new(new TavroFlow_CameraFadeIn { fadeTime = 0.2f, screenFlash = true, waitUntilFinished = true }, static _ => Cover.IsCovered),
            new(new TavroFlow_CameraFadeOut { fadeTime = 0.2f }, static _ => !Cover.IsCovered),
            new(new TavroFlow_CameraLockTransition { locked = true, lockToFullFadeIn = true },
                static _ => Cover.IsCovered && TavroLoadingScreenController.core!.IsFadeOutLocked),
            new(new TavroFlow_CameraLockTransition(), static _ => !TavroLoadingScreenController.core!.IsFadeOutLocked),
            new(new TavroFlow_ShowChapterUI { gameChapterData = new() { number = 2 } }, static _ => TavroUIChapterDisplay.core!.IsShown),
            new(new TavroFlow_DisplayIslandName(), static me => Reads(me, "Bunfall")),
            new(new TavroFlow_HideIslandName(), static me => !Reads(me, "Bunfall")),
            new(new TavroFlow_UIInstructionDisplay { instructionDisplayType = TGC.InstructionDisplayType.Dodge },
                static _ => IsTaught(TGC.InstructionDisplayType.Dodge)),
            new(new TavroFlow_UIHideInstructionDisplay { instructionDisplayType = TGC.InstructionDisplayType.Attack },
                static _ => IsTaught(TGC.InstructionDisplayType.Dodge), Changes: false),
            new(new TavroFlow_UIHideInstructionDisplay { instructionDisplayType = TGC.InstructionDisplayType.Dodge },
                static _ => !IsTaught(TGC.InstructionDisplayType.Dodge)),
            new(new TavroFlow_ShowDamage { target = "trunk", damage = 777, crit = true }, static me => Reads(me, "777")),
            new(new TavroFlow_ShowDamage { target = "trunk", damage = 555, damageType = TavroWorldNews.Points.High_HP }, static me => Reads(me, "+555")),
            new(new TavroFlow_ShowVFX { baseVfx = "dust", target = "trunk", vfxCue = "story_ting" }, static _ => GameLoop.Current.Scenes.Find("dust") != null),
            new(new TavroFlow_ShowVFX
                { baseVfx = "splash", startPositionTransform = "trunk", endPositionTransform = "cam", movementSpeed = 60, waitForReachTarget = true },
                static _ => GameLoop.Current.Scenes.Find("splash") == null, Changes: false),
            new(new TavroFlow_ShowSceneItem { sceneItemName = "bell jar", parentContainer = "trunk", mouldSceneItem = static () => new("mould") },
                static _ => GameLoop.Current.Scenes.Find("bell jar")?.Parent?.Name == "trunk"),
            new(new TavroFlow_HideSceneItem { sceneItemName = "bell jar" }, static _ => GameLoop.Current.Scenes.Find("bell jar") == null),
            new(new TavroFlow_ActivateGameCredits(), static _ => TavroGameCreditsMgr.core!.IsActive),
            new(new TavroFlow_DeactivateGameCredits(), static _ => !TavroGameCreditsMgr.core!.IsActive),
            new(new TavroFlow_DeactivateSkipEvent(), static _ => TavroCinematicMgr.core!.Skip.Alpha == 0),
            new(new TavroFlow_DeactivateBlackBarDialogue(), static _ => !TavroCinematicMgr.core!.HasBars),
            new(new TavroFlow_DeactivateEvent(), static _ => !Events.IsPlaying && Player.Avatar.isEnabled && !Player.Clock.IsPaused),
            new(new TavroFlow_GlobalNotification { text = "The bun is still warm.", additionalIcon = "bread" },
                static me => Reads(me, "The bun is still warm.") && Tells(me, "", "bread")),
        ]) { Before = static _ => Camera() },

        ["the hour, and what is heard"] = new("westPawField",
        [
            new(new TavroFlow_DayAndNightPauseTime(), static _ => Player.Clock.IsPaused),
            new(new TavroFlow_DayAndNightResumeTime(), static _ => !Player.Clock.IsPaused),
            new(new TavroFlow_DayAndNightChangeTimeEvent { timeEvent = TGC.TimeEvent.Dusk }, static _ => Player.Clock.GetTimeEvent() == TGC.TimeEvent.Dusk),
            new(new TavroFlow_DayAndNightJumpTime { hour = 7, minute = 30, timeStamp = TGC.Timestamp.PM },
                static _ => (int)Player.Clock.curTimeElapsed / 60 == 70_200 / 60),
            new(new TavroFlow_DayAndNightChangeWeather { weather = TGC.Weather.Rainy }, static _ => Player.Clock.GetWeather() == TGC.Weather.Rainy),
            new(new TavroFlow_DayAndNightChangeSeason { season = TGC.Season.Winter },
                static _ => Player.Save.currentSeason != TGC.Season.Winter, Changes: false),
            new(new TavroFlow_PauseIslandMusic(), static _ => !Player.Mood.playIslandMusic),
            new(new TavroFlow_PlayCueMusic { cue = "mus_feast", useTransition = true, waitUntilTransitionFinished = true },
                static me => me.Game.Loop.Sound.Music == "mus_feast"),
            new(new TavroFlow_StopCueMusic(), static me => me.Game.Loop.Sound.Music == null),
            new(new TavroFlow_ResumeIslandMusic(), static me => me.Game.Loop.Sound.Music?.StartsWith("mus_", StringComparison.Ordinal) == true),
            new(new TavroFlow_PlayCueMusic { cue = "mus_feast", stopIslandMusicProgression = true, setIslandLastMusicCue = true },
                static _ => (Player.Mood.playIslandMusic, Player.Mood.lastMusicCue) == (false, "mus_feast")),
            new(new TavroFlow_PlayCueMusic { cue = "mus_credits", useTransition = true, fadeOutFirst = true },
                static me => me.Game.Loop.Sound.Music == null),
            new(new TavroFlow_CameraShake { waitUntilFinished = true }, static me => me.Game.Loop.Sound.Music == "mus_credits"),
            new(new TavroFlow_PlayCueAmbience { cue = "amb_sea" }, static _ => Player.Mood.AmbienceCue == "amb_sea"),
            new(new TavroFlow_StopCueAmbience(), static _ => Player.Mood.AmbienceCue.Length == 0),
            new(new TavroFlow_PlayCueSound { cue = "story_ting", transformPosition = "sign_thumb" }, static _ => _ear.Hears("story_ting")),
            new(new TavroFlow_PlayCueVoice { voiceCue = "story_knock" }, static _ => _ear.Hears("story_knock")),
            new(new TavroFlow_PlayCueVoice { voiceCue = "story_smallBang" }, static _ => _ear.Hears("story_smallBang") && !_ear.Hears("story_knock")),
            new(new TavroFlow_StopCueVoice { stopImmediately = false }, static _ => _ear.Hears("story_smallBang"), Changes: false),
            new(new TavroFlow_StopCueVoice(), static _ => !_ear.Hears("story_smallBang")),
        ]) { Before = static _ => Listen() },

        ["what happens to players"] = new("westPawField",
        [
            new(new TavroFlow_CharacterDisable { IsPlayer = true, hideCharacter = true, disableCollider = true },
                static _ => Player.Avatar is { isEnabled: false, IsHidden: true, Walker.Body.Enabled: false } && Second.IsHidden),
            new(new TavroFlow_CharacterEnable { IsPlayer = true },
                static _ => Player.Avatar is { isEnabled: true, IsHidden: false, Walker.Body.Enabled: true } && Second.isEnabled),
            new(new TavroFlow_CharacterImmortality { IsPlayer = true, isMasterPlayerOnly = true, isImmortal = true },
                static _ => Player.Avatar.isImmortal && !Second.isImmortal),
            new(new TavroFlow_CharacterGetDamage { IsPlayer = true, damage = 9999, damageType = TGC.DamageType.PhysicalTrueDamage },
                static _ => Player.Avatar.combatData.currentHealth == 1 && Second.curState == TGC.UnitState.Death),
            new(new TavroFlow_CharacterResurrection { IsPlayer = true, healHealthPercentage = 0.5f },
                static _ => Second is { curState: TGC.UnitState.Idle, combatData.currentHealth: 50 }),
            new(new TavroFlow_ActivateEvent(), static _ => Events.IsPlaying),
            new(new TavroFlow_CharacterGetDamage { IsPlayer = true, damage = 10, attackerTransform = "spot" },
                static _ => Second.combatData.currentHealth == 40),
            new(new TavroFlow_CharacterInflictStatusEffect { IsPlayer = true, statusEffectData = "slow", statusPercentage = 0 },
                static _ => !IsSlow(Second), Changes: false),
            new(new TavroFlow_CharacterInflictStatusEffect { IsPlayer = true, statusEffectData = "slow" }, static _ => IsSlow(Player.Avatar) && IsSlow(Second)),
            new(new TavroFlow_CharacterDispell { IsPlayer = true }, static _ => !IsSlow(Player.Avatar) && !IsSlow(Second)),
            new(new TavroFlow_CharacterUseEquipment { IsPlayer = true, equipmentItemData = "staffMop" },
                static _ => Player.Avatar.equipment.currentUsedWeaponItemData?.id == "staffMop"),
            new(new TavroFlow_CharacterUnsheathWeapon { IsPlayer = true }, static _ => Player.Avatar.equipment.IsWeaponShowing),
            new(new TavroFlow_CharacterSheathWeapon { IsPlayer = true }, static _ => Player.Avatar.equipment.IsWeaponSheathed),
            new(new TavroFlow_CharacterChangeState { IsPlayer = true, state = TGC.UnitState.Sit },
                static _ => Player.Avatar.curState == TGC.UnitState.Sit && Second.curState == TGC.UnitState.Sit),
            new(new TavroFlow_CharacterChangeState { IsPlayer = true, state = TGC.UnitState.Idle }, static _ => Player.Avatar.curState == TGC.UnitState.Idle),
            new(new TavroFlow_CharacterShadowVisibility { IsPlayer = true, player1Only = true },
                static _ => Player.Avatar.Figure.Shade == 0 && Second.Figure.Shade > 0),
            new(new TavroFlow_CharacterUpdateAnimatorSpeed { IsPlayer = true, speed = 0.5f }, static _ => Player.Avatar.animator.Speed == 0.5f),
            new(new TavroFlow_CharacterUpdateAnimatorSpeed { IsPlayer = true, speed = 3, resetSpeed = true }, static _ => Player.Avatar.animator.Speed == 1),
            new(new TavroFlow_CharacterUpdateMovementSpeed { IsPlayer = true, speed = 1 }, static _ => Player.Avatar.combatData.currentMovementSpeed == 1),
            new(new TavroFlow_CharacterUpdateMovementSpeed { IsPlayer = true, resetSpeed = true },
                static _ => Player.Avatar.combatData.currentMovementSpeed > 1),
            new(new TavroFlow_CharacterMoveTo { IsPlayer = true, transformPosition = "spot", waitUntilFinished = true },
                static _ => Way(Player.Avatar, "spot") < 1 && !Player.Avatar.walk.IsAutoMoving && !Second.walk.IsAutoMoving),
            new(new TavroFlow_CharacterMoveTo { IsPlayer = true, transformPosition = "there", snap = true, snapInterpolation = true, interpolationTime = 0.5f },
                static _ => Way(Player.Avatar, "there") < 1),
            new(new TavroFlow_CharacterMoveTo
                { IsPlayer = true, transformPosition = "spot", isWalking = true, afterMoveState = TGC.UnitState.Sit, waitUntilFinished = true },
                static _ => Player.Avatar.curState == TGC.UnitState.Sit && Second.curState == TGC.UnitState.Sit),
            new(new TavroFlow_CharacterChangeState { IsPlayer = true, state = TGC.UnitState.Idle }, static _ => Player.Avatar.curState == TGC.UnitState.Idle),
            new(new TavroFlow_CharacterChangeDirection { IsPlayer = true, direction = TGC.UnitDirection.Left, waitUntilFinished = true },
                static _ => Player.Avatar.Object.Forward.X < -0.9f && Second.Object.Forward.X < -0.9f),
            new(new TavroFlow_CharacterChangeDirection
                { IsPlayer = true, direction = TGC.UnitDirection.Left, relativeToForwardDirection = true, rotationMultiplier = 0.2f },
                static _ => Player.Avatar.Object.Forward.Z is > 0.3f and < 0.7f),
            new(new TavroFlow_CharacterChangeDirection { IsPlayer = true, direction = TGC.UnitDirection.Down, relativeToCamera = false },
                static _ => Player.Avatar.Object.Forward.Z > 0.9f && Second.Object.Forward.Z > 0.9f),
            new(new TavroFlow_CharacterDoConversation { IsPlayer = true, conversationAnimation = Clap },
                static _ => Player.Avatar.curState == TGC.UnitState.HavingConversation && Second.curState == TGC.UnitState.Idle),
            new(new TavroFlow_CharacterEndConversation { IsPlayer = true }, static _ => Player.Avatar.curState == TGC.UnitState.Idle),
            new(new TavroFlow_CharacterShowEmoticon { IsPlayer = true, emot = TGC.Emoticon.Heart },
                static _ => Second.Find<TavroEmoticon>() is { IsShowing: true }),
            new(new TavroFlow_CharacterShowBubbleChat { IsPlayer = true, text = "Is it us?" }, static me => Reads(me, "Is it us?")),
            new(new TavroFlow_CharacterUpgradeInventorySlot { totalSlot = 20 },
                static _ => Player.Save.Items.GetInventoryData("P_1")!.totalAvailableSlot == 20),
            new(new TavroFlow_CharacterUpgradeInventorySlot { totalSlot = 12 },
                static _ => Player.Save.Items.GetInventoryData("P_0")!.totalAvailableSlot == 12),
            new(new TavroFlow_CharacterUpgradeMainSellingBoxSlot { totalSlot = 9 },
                static _ => Player.Save.Items.GetInventoryData(SOGameConfig.core.SELLING_BOX_MAIN_ID)?.totalAvailableSlot == 9),
        ])
        {
            // Two are needed because most of these commands reach both players, while some stop at
            // the first. Only the first is made immortal, so a blow of 9999 leaves him with 1
            // health and kills the second. Half of the second's health then brings him back with
            // 50, and a blow of 10 leaves 40; a line put in between that hurts or heals would
            // upset these numbers. The selling box is added in Before, so that its 9 slots at the
            // end are a change to something that exists.
            Players = 2,
            Before = static _ => { Give("staffMop"); Spot(); Player.Save.Items.AddInventoryData(SOGameConfig.core.SELLING_BOX_MAIN_ID, 15, 15); },
        },

        ["what villagers do"] = new("westPawField",
        [
            new(new TavroFlow_SpawnCharacterEvent { sceneItemName = "there" }, static _ => Wren != null),
            // She comes from there: nobody is in two places.
            new(new TavroFlow_SpawnCharacterEvent { sceneItemName = "spot" },
                static _ => GameLoop.Current.Scenes.All<TavroCharacterNPC>().Count(static unit => unit.unitSOData?.id == Cast.Wren) == 1
                    && Way(Wren!, "spot") < 1),
            new(new TavroFlow_CharacterNPCUseEquipment { npc = Cast.Wren, equipmentSOData = "bread" },
                static _ => Wren!.Figure.Held.Count == 0, Changes: false),
            new(new TavroFlow_CharacterNPCUseEquipment { npc = Cast.Wren, equipmentSOData = "headBucket" }, static _ => Wren!.Figure.Held.Count == 1),
            new(new TavroFlow_CharacterNPCUseEquipment { npc = Cast.Wren, equipmentSOData = "swordCopper", unsheathWeapon = true },
                static _ => Wren!.equipment.IsWeaponShowing),
            new(new TavroFlow_CharacterNPCRemoveEquipment { npc = Cast.Wren, removeWeapon = true },
                static _ => Wren!.equipment.currentUsedWeaponItemData == null),
            new(new TavroFlow_CharacterNPCRemoveEquipment { npc = Cast.Wren, removeHeadgear = true, isCostume = true },
                static _ => Wren!.Figure.Held.Count == 1, Changes: false),
            new(new TavroFlow_CharacterNPCRemoveEquipment { npc = Cast.Wren, removeHeadgear = true }, static _ => Wren!.Figure.Held.Count == 0),
            new(new TavroFlow_CharacterNPCAI { npc = Cast.Wren, IsActive = true }, static _ => Wren!.IsAIPlaying),
            new(new TavroFlow_CharacterNPCAI { npc = Cast.Wren }, static _ => !Wren!.IsAIPlaying),
            new(new TavroFlow_CharacterNPCSelectorInteraction { npc = Cast.Wren }, static _ => !IsOffered(Cast.Wren)),
            new(new TavroFlow_CharacterNPCSelectorInteraction { npc = Cast.Wren, IsActive = true }, static _ => IsOffered(Cast.Wren)),
            new(new TavroFlow_ShowQuestIndicator { npc = Cast.Wren, objectiveState = TGC.ObjectiveState.Completed },
                static _ => Wren!.Find<TavroQuestIndicator>()?.Root.Children[0].Active == true),
            new(new TavroFlow_HideQuestIndicator { npc = Cast.Wren }, static _ => Wren!.Find<TavroQuestIndicator>()?.Root.Children[0].Active != true),
            new(new TavroFlow_UpdateCharacterEvent { characterEvent = "spot", customIdleAnimation = Clap, isLoopAnimation = true },
                static _ => Wren!.curState == TGC.UnitState.HavingConversation),
            new(new TavroFlow_DespawnCharacterEvent { sceneItemName = "spot" }, static _ => Wren == null),
            new(new TavroFlow_SpawnCharacter { unitSOData = "monster_snowmonster", spawnPosition = new(900, 0, 900), samplePosition = true },
                static _ => !HasStray, Changes: false),
            new(new TavroFlow_SpawnCharacter
                { unitSOData = "monster_snowmonster", targetTransform = "spot", samplePosition = true, spawnVFX = "appear", spawnCue = "story_ting" },
                static _ => HasStray),
            new(new TavroFlow_DespawnCharacter { useEventSpawnTag = true, despawnVFX = "dust" }, static _ => !HasStray),
            new(new TavroFlow_SpawnCharacter { unitSOData = Cast.Wren, targetTransform = "spot", isEnemy = true },
                static _ => Wren is { } wren && Player.Avatar.IsFoe(wren.Object)),
        ]) { Before = static _ => Spot() },

        ["errands, and what is in the bag"] = new("thunderbunnFarm",
        [
            new(new TavroFlow_AcceptQuest { objectiveSOData = "worriedGrandfather", playNotification = true },
                static _ => State("worriedGrandfather") == TGC.ObjectiveState.InProgress),
            new(new TavroFlow_GetItem { itemData = "marble", quantity = 4, useGlobalNotification = true },
                static me => me.Count("marble") == 4 && Tells(me, Item("marble").icon, First.portrait)),
            new(new TavroFlow_GetItem { itemData = "bread", addToEmptySlot = true },
                static _ =>
                    Array.Exists(First.playerSaveData!.itemSlots, static id => Player.Save.Items.GetInventorySaveData("P_0", id)?.itemSOData == Item("bread"))),
            new(new TavroFlow_GetItem { itemData = "apple", addToMainChest = true, addToAllPlayer = true },
                static me => me.Count("apple") == 0 && Player.Save.Items.GetSavedItemQuantity(SOGameConfig.core.CHEST_MAIN_ID, Item("apple")) == 1),
            new(new TavroFlow_TriggerQuest { objectiveSOData = "worriedGrandfather" },
                static _ => State("worriedGrandfather") == TGC.ObjectiveState.InProgress, Changes: false),
            new(new TavroFlow_TriggerQuest { objectiveSOData = "macaron_kill_lyme" },
                static _ => Player.Save.GetObjectiveProgressSaveData("macaron_kill_lyme")?.progress == 1),
            new(new TavroFlow_UseItem { itemData = "marble" }, static me => me.Count("marble") == 3),
            new(new TavroFlow_CompleteQuest { objectiveSOData = "worriedGrandfather" },
                static _ => State("worriedGrandfather") == TGC.ObjectiveState.Completed),
            new(new TavroFlow_ConsumeQuestItems { objectiveSOData = "worriedGrandfather" }, static me => me.Count("marble") == 0),
            new(new TavroFlow_GiveQuestRewards { objectiveSOData = "worriedGrandfather" }, static me => me.Count("committeeStamp") == 1),
            new(new TavroFlow_FinishQuest { objectiveSOData = "worriedGrandfather", showNotification = true },
                static _ => State("worriedGrandfather") == TGC.ObjectiveState.Done),
            new(new TavroFlow_SwitchItem { fromItemData = "committeeStamp", toItemData = "albyPackage" },
                static me => me.Count("committeeStamp") == 0 && me.Count("albyPackage") == 1),
            new(new TavroFlow_SwitchItem { fromItemData = "albyPackage", toItemData = "bread" }, static me => me.Count("albyPackage") == 1, Changes: false),
        ]) { Before = static _ => Accept("macaron_kill_lyme") },

        ["what a save remembers"] = new("thunderbunnFarm",
        [
            new(new TavroFlow_SetEventSelfSwitch { selfSwitch = Switch_C },
                static _ => Player.Save.Story.GetEventSaveData("Scene") is { selfSwitch: (int)Switch_C, selfSubSwitch: (int)Switch_A }),
            new(new TavroFlow_SetEventSelfSubSwitch { eventID = "Elsewhere", selfSubSwitch = Switch_B },
                static _ => Player.Save.Story.GetEventSaveData("Elsewhere")?.selfSubSwitch == (int)Switch_B),
            new(new TavroFlow_SetGlobalSwitch { switchID = "MOON", isON = true }, static _ => Player.Save.Story.GetGlobalSwitchSaveData("MOON").isON),
            new(new TavroFlow_SetGlobalVariable { variable = SLOT_98, stringValue = "x" },
                static _ => Player.Save.Story.GetGlobalVariableSaveData("98")?.stringValue == "x"),
            new(new TavroFlow_SetGlobalVariable { variable = SLOT_98, intValue = 3 },
                static _ => Player.Save.Story.GetGlobalVariableSaveData("98") is { intValue: 3, stringValue: "" }),
            new(new TavroFlow_WaitForMessage { message = "SWEPT" }, static _ => IsSweeping, Changes: false),
            new(new TavroFlow_DeactivateNPCActivityEvents(), static _ => !IsSweeping),
            new(new TavroFlow_ReactivateNPCActivityEvents(), static _ => IsSweeping),
            new(new TavroFlow_TriggerGameEvent { eventID = "Knocking" }, static _ => Player.Save.Story.GetGlobalSwitchSaveData("KNOCKED").isON),
            new(new TavroFlow_ExecuteGlobalGameEvents(), static _ => Player.Save.Story.GetGlobalSwitchSaveData("EVERYWHERE").isON),
            new(new TavroFlow_SetActiveIslandData { islandSOData = "pawVillage", initializePreviousIslandID = true },
                static _ => (Player.Save.currentIslandID, Player.Save.previousIslandID) == ("pawVillage", "pawVillage")),
        ]) { Before = static _ => Others() },

        ["what stands in the village"] = new("pawVillage",
        [
            new(new TavroFlow_AddNPCFriendshipPoint { unitSOData = Cast.Dulcie, friendshipPoint = 2 },
                static _ => Player.Save.GetNPCSaveData(Cast.Dulcie)?.friendshipPoint == 2),
            new(new TavroFlow_OpenMenu { openCurrentInteractableTargetNPCShopMenu = true }, static _ => First.activePlayerMenu is TavroMenuShop),
            new(new TavroFlow_CloseMenu(), static _ => First.activePlayerMenu == null),
            new(new TavroFlow_OpenShop { shop = "bakery_counter" }, static _ => First.activePlayerMenu is TavroMenuShop),
            new(new TavroFlow_CloseMenu(), static _ => First.activePlayerMenu == null),
            new(new TavroFlow_ShopAvailability { shop = "bakery_counter" }, static _ => !Shop("bakery_counter").IsServing),
            new(new TavroFlow_OpenShop { shop = "bakery_counter" }, static _ => First.activePlayerMenu == null, Changes: false),
            new(new TavroFlow_OpenNPCShopMenu { shopData = "shop_hats" }, static _ => First.activePlayerMenu is TavroMenuShop),
            new(new TavroFlow_CloseMenu(), static _ => First.activePlayerMenu == null),
            new(new TavroFlow_OpenNPCShopMenu { type = TGC.NPCBuildingType.Skill_Album }, static _ => First.activePlayerMenu is TavroMenuSkillAlbum),
            new(new TavroFlow_CloseMenu(), static _ => First.activePlayerMenu == null),
            new(new TavroFlow_OpenMenu { menu = TavroMenuGameCore.Menu.Quest },
                static _ => First.activePlayerMenu is TavroMenuGameCore menu && menu.GetActiveMenuEnum() == TavroMenuGameCore.Menu.Quest),
            new(new TavroFlow_CloseMenu(), static _ => First.activePlayerMenu == null),
            new(new TavroFlow_OpenMenu { resourceMenuName = MenuName.PlayerMenu_savePoint }, static _ => First.activePlayerMenu is TavroMenuSavePoint),
            new(new TavroFlow_CloseMenu(), static _ => First.activePlayerMenu == null),
            new(new TavroFlow_CharacterNPCSelectorInteraction { npc = Cast.Dulcie }, static _ => !IsOffered(Cast.Dulcie)),
            new(new TavroFlow_TeleporterActivation { teleporter = "ring_village" }, static _ => !IsOpen("ring_village")),
            new(new TavroFlow_TeleporterActivation { teleporter = "ring_village", isOpen = true }, static _ => IsOpen("ring_village")),
        ]) { Before = static me => { Player.Clock.JumpTime(30_000); me.Use(Cast.Dulcie); } },

        ["what lies under the thumb"] = new("thunderbunnFarm",
        [
            new(new TavroFlow_HideMobileAttackButtons(), static _ => !CanTouch(TavroGameplayResources.attackSprite)),
            new(new TavroFlow_ShowMobileAttackButtons(), static _ => CanTouch(TavroGameplayResources.attackSprite)),
        ])
        {
            // The attack button belongs to the touch controls, so the scene needs a phone. Before
            // waits until the layout for combat is there and gives it another half second, because
            // the first line hides the button and proves something only if it could be touched
            // until then. The second line brings it back.
            IsOnPhone = true,
            Before = static me => me.Until(static () => MobileUIController.core!.currentLayout == MobileUIController.LayoutKind.Combat).Game.Run(0.5),
        },

        ["what stands in the wild"] = new("upriverField",
        [
            new(new TavroFlow_RepairBridge { bridge = "bridge_north" }, static _ => Find<TavroInteractableObjectBridge>("bridge_north").IsActive),
            new(new TavroFlow_BoulderDestroy { destroyableObject = "boulder" }, static _ => GameLoop.Current.Scenes.Find("boulder") == null),
            new(new TavroFlow_IslandTeleporter { sceneItemName = "portal_village", enable = false },
                static _ => !Find<TavroIslandTeleporter>("portal_village").IsOpen),
            new(new TavroFlow_IslandTeleporter { sceneItemName = "portal_village" }, static _ => Find<TavroIslandTeleporter>("portal_village").IsOpen),
            new(new TavroFlow_ActivateCutscene(), static _ => TavroUICutscene.core!.IsActive),
            new(new TavroFlow_TeleportToScene { sceneItemName = "portal_village" },
                static _ => Player.Save.currentIslandID == "pawVillage" && !TavroUICutscene.core!.IsActive),
        ]),

        ["who lives at the top"] = new("hatstandPeak",
        [
            new(new TavroFlow_DeactivateIslandSpawner { islandSpawnerSOData = "sp_peak_top" }, static _ => Nobody("sp_peak_top")),
            new(new TavroFlow_ActivateIslandSpawner { islandSpawnerSOData = "sp_peak_top" }, static _ => Everybody("sp_peak_top")),
            new(new TavroFlow_DeactivateIslandSpawner { deactivateAllSpawner = true }, static _ => Nobody("sp_peak_top") && Nobody("sp_peak_gnome")),
            new(new TavroFlow_ReactivateIslandSpawner(), static _ => Everybody("sp_peak_top") && Everybody("sp_peak_gnome")),
            new(new TavroFlow_IslandSpawner { spawner = "sp_peak_top", activate = false }, static _ => Nobody("sp_peak_top")),
            new(new TavroFlow_SetIslandSpawnerDayOfDeath { islandSpawnerSOData = "sp_peak_top" },
                static _ => DayOfDeath("sp_peak_top") == Player.Save.currentDay),
            new(new TavroFlow_IslandSpawner { spawner = "sp_peak_top" }, static _ => Nobody("sp_peak_top"), Changes: false),
            new(new TavroFlow_SetIslandSpawnerDayOfDeath { islandSpawnerSOData = "sp_peak_top", setCurrentDay = false },
                static _ => DayOfDeath("sp_peak_top") == -1),
            new(new TavroFlow_IslandSpawner { spawner = "sp_peak_top" }, static _ => Everybody("sp_peak_top")),
        ]),

        ["a relic"] = new("oddSockCove",
        [
            new(new TavroFlow_RelicPillarPlayAnimation { relicPillar = "relic_pillar_2" },
                static _ => Find<TavroInteractableObjectRelicPillar>("relic_pillar_2").relicItemTF!.Active),
            new(new TavroFlow_RelicPillarGivePlayerTheItem { relicPillar = "relic_pillar_2" }, static me => me.Count("relicGlass") == 1),
        ]),

        ["a fight"] = new("westPawField",
        [
            new(new TavroFlow_TriggerIslandSpecialRegion { specialRegion = "fight_jelly" }, static _ => TavroIslandSpecialRegion.Current?.IsActive == true),
        ]) { Before = static _ => Accept("defeatBoss_1") },

        ["to bed"] = new("thunderbunnFarm",
        [
            new(new TavroFlow_ChestInventory { chestInventory = "chest_main", isLocked = true },
                static _ => Find<TavroInteractableObjectChestInventory>("chest_main").IsLocked),
            new(new TavroFlow_CharacterGoToSleep { bed = "bed_porch" }, static _ => Player.Save.currentDay == 2),
        ]) { Before = static _ => Player.Clock.JumpTime(70_000) },

        ["the night is over"] = new("thunderbunnFarm",
        [
            new(new TavroFlow_EndNight(), static _ => Player.Save.currentDay == 2),
        ]) { Before = static _ => Player.Clock.JumpTime(70_000) },
    };

    /// <summary>
    /// Prepares the scene about the picture with a second point of view. The object is used by its
    /// name in several lines: as the camera to switch to, as one end of the centre between two
    /// things, and as the place where the splash ends its flight from the trunk. Renaming it means
    /// changing all of those.
    /// </summary>
    private static void Camera()
    {
        // Measured from the player, so that it works wherever he enters the farm. With 8 along X
        // and 5 along Z the camera is about 9.4 units from him, far enough for a look through it
        // to be told from the usual view.
        var place = Player.Avatar.Object.Position + new Vector3(8, 0, 5);
        // The camera starts switched off. Switched on, it could take over the picture before the
        // line that is meant to do so, and the check on cam would no longer show what the command
        // did.
        new SceneObject("cam") { LocalPosition = place, Components = { new VirtualCamera { Enabled = false } } }.Spawn();
    }

    /// <summary>Every sound lasts for a while, or nobody could say whether it was broken off.</summary>
    private static void Listen()
    {
        // The sound belongs to the game that is running, so this can be called only from Before
        // and not while the table is being built.
        var sound = GameLoop.Current.Sound;
        // Whatever is played now goes to _ear, and the lines ask it which cues can still be heard.
        sound.Device = _ear;
        // Every cue gets a single variant of silent samples, three seconds long at Sound.Rate. The
        // lines on voices depend on it: story_smallBang has to cut story_knock short, then go on
        // through a stop that is not immediate, and fall silent at the next one. A short recording
        // could have ended by itself in the meantime and made a check true or false by chance.
        // Each cue is copied by the with expression, so CueList.All keeps its own.
        sound.Bank = new(CueList.All.Select(static cue => cue with { Variants = 1, Make = static _ => new(new short[3 * Sound.Rate], 1) }));
    }

    /// <summary>Wren's places in a scene, on both sides of the players.</summary>
    private static void Spot()
    {
        // Read once, before anything is spawned, so both places are measured from the same point.
        var place = Player.Avatar.Object.Position;
        // The spot is 3 units to one side and the other place 2 units to the other, which makes 5
        // between them. The checks ask for a distance below 1, so nobody can be at both, and a
        // player who has not moved is at neither. A walk or a jump from one to the other therefore
        // always shows.
        foreach (var (name, away) in ((string, float)[])[("spot", 3), ("there", -2)])
            new SceneObject(name)
            {
                // Nobody comes by himself, as spawnOnStart is false: Wren must be absent until a
                // line calls her, or the first check on villagers would hold too early. Both
                // places name the same person, which lets the second call show that she moves over
                // and is not doubled. In the scene about players the two objects serve only as
                // places to walk to, and one of them as the side from which a blow comes.
                LocalPosition = place + new Vector3(away, 0, 0), Components = { new TavroCharacterEvent { unitSOData = Cast.Wren, spawnOnStart = false } },
            }.Spawn();
    }

    /// <summary>
    /// Looks for the broom anew each time it is asked, and counts on Others having put it there;
    /// without the object this would throw. Three lines lean on it: waiting for SWEPT must not
    /// disturb the sweeping, switching off the activities must end it, and switching them on again
    /// must bring it back.
    /// </summary>
    private static bool IsSweeping => GameLoop.Current.Scenes.Find("broom")!.Get<Flowchart>().IsExecuting("Sweeping");

    /// <summary>What else goes on: somebody sweeps, something waits for a knock, and something holds on all islands.</summary>
    private static void Others()
    {
        // Comes before the spawning, since the sweeping has to begin by itself: no line of the
        // scene starts it, and its event is given no trigger below.
        TavroGameData.disableAutoRunEvent = false;
        // The block ends by calling itself and so goes on for as long as it is let. Each round
        // says SWEPT after half a second, so the line that waits for this message is soon
        // released. The pause also keeps the round from calling itself over and over with no time
        // passing.
        var sweeping = new Flowchart("broom") { ["Sweeping"] = [new Pause(0.5f), new Broadcast("SWEPT"), new Call("Sweeping")] };
        // This ties the sweeping to a villager. The two lines that stop and restart the activities
        // of villagers are aimed at it, and the door, which has nothing of the kind, is left to
        // the line that knocks.
        var nana = new TavroGameNPCEventActivity { npcUnitData = Cast.Nana };
        // Flowchart, event and activity sit on one object, and the event's id is the name of the
        // block it is to run. If the two names differ, nobody sweeps.
        new SceneObject("broom") { Components = { sweeping, new TavroGameEvent { eventID = "Sweeping" }, nana } }.Spawn();
        // The block only sets a switch in the save. That is enough, because the line which
        // triggers the event looks for KNOCKED there and nowhere else, and the switch remains
        // after the block has ended.
        var door = new Flowchart("door") { ["Knocking"] = [new TavroFlow_SetGlobalSwitch { switchID = "KNOCKED", isON = true }] };
        // Unlike the sweeping, this must wait until it is called: if it ran by itself, KNOCKED
        // would be on before the line that knocks. The id is the one that line names, and the name
        // of the block as well.
        var knock = new TavroGameEvent { eventID = "Knocking", triggerType = TavroGameEvent.TriggerType.Trigger };
        // The event and the flowchart with its block share an object here too, as with the broom.
        new SceneObject("door") { Components = { door, knock } }.Spawn();
        // Placed beneath the manager of global events and not loose in the scene, because it
        // belongs to no island. It stays quiet until the line that executes the global events, so
        // the manager has to exist by now.
        new SceneObject("everywhere") { Components = { new TavroGameGlobalEvent { eventItem = [new Everywhere()] } } }
            .Spawn(TavroGameGlobalEventMgr.core!.Object);
    }

    /// <summary>
    /// The least a global event can do and still be noticed: it leaves a mark in the save. The
    /// check of the line that runs all global events reads this mark, so the name of the switch
    /// must be the same in both places.
    /// </summary>
    private sealed class Everywhere : TavroGameGlobalEventItem
    {
        /// <summary>
        /// The owner is not needed, as the save is reached through Player. Running twice leaves the
        /// same value, so the check tells that it ran, but not how often.
        /// </summary>
        public override void Execute(TavroGameGlobalEvent owner) => Player.Save.Story.SetGlobalSwitch("EVERYWHERE", true);
    }
}
