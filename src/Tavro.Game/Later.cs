#pragma warning disable
using Tavro.Engine;
namespace Tavro.Game;
public partial class TavroPlayer : TavroBehaviour { public TavroSavePlayer.PlayerSaveData? playerSaveData; public TavroCharacter? character; public string SaveID => playerSaveData?.id ?? ""; public void RequestNotification(string icon, string text) {} }
public partial class TavroCharacter : TavroBehaviour { public bool IsLocalPlayer; public TavroCharacterNPC? previousTalkedNPC; }
public partial class TavroCharacterNPC : TavroCharacter { public TavroSavePlayer.NPCSaveData? npcSaveData; }
public partial class TavroPlayerController : TavroCore<TavroPlayerController> { public List<TavroPlayer> players = []; }
public partial class TavroMainController : TavroCore<TavroMainController> { public void RequestGlobalNotification(string icon, string text, string cue) {} }
public partial class TavroAchievementBroadcastMgr : TavroCore<TavroAchievementBroadcastMgr> { public void RequestBroadcast(SOObjectiveData data, int level) {} }
public partial class TavroIslandCharacterEvents : TavroCore<TavroIslandCharacterEvents> { public void RefreshAllNPCQuestIndicator() {} }
public partial class TavroPlatformMgr : TavroCore<TavroPlatformMgr> { public enum Platform { Default } public TavroPlatformActivityMgr activityMgr = new(); public TavroPlatformGameCenterMgr gameCenterMgr = new(); }
public class TavroPlatformActivityMgr { public void AcceptQuest(SOObjectiveData d) {} public void FinishQuest(SOObjectiveData d) {} }
public class TavroPlatformGameCenterMgr { public void UnlockAchievement(TGC.GameAchievements a) {} }
public partial class TavroInteractableObject : TavroBehaviour { public TavroSavePlayer.IslandInteractableObjectSaveData? interactableObjectSaveData; public virtual string Param => ""; public virtual string InitialParam => ""; public virtual bool HasTimers => false; public virtual void WriteTimers() {} }
public partial class TavroItemObject : TavroBehaviour { public SOItemData? itemData; public int quantity; public string embededSaveId = ""; public TavroSavePlayer.LootSaveData? lootSaveData; }
public partial class TavroUIDayAndNightTime : TavroCore<TavroUIDayAndNightTime> { public void InitializeBagItemDisplay() {} public TGC.TimeEvent GetTimeEvent() => default; }
public partial class TavroLoadingScreenController : TavroCore<TavroLoadingScreenController> { public bool IsLoading, IsTransitioning; }
public partial class TavroDungeonMgr : TavroCore<TavroDungeonMgr> { public bool IsLoadComplete; }
public partial class TavroGameEventMgr : TavroCore<TavroGameEventMgr> { public bool IsPlaying() => false; }
public partial class TavroUIPauseSelection : TavroCore<TavroUIPauseSelection> { public bool IsActive; }
public partial class TavroMenuGameOptions : TavroCore<TavroMenuGameOptions> { public bool IsActive; }
public partial class TavroGameBuildType : TavroCore<TavroGameBuildType> { public TGC.GameBuildType buildType; }
public static class TavroAudioResources { public static string ui_invalidCue = "", ui_finalSelectionCue = ""; public static void Play(string cue) {} }
public static class TavroGameplayResources { public static string notif_exclamationYellowSprite="", notif_mainQuestAcceptSprite="", notif_sideQuestAcceptSprite="", notif_mainQuestCompletedSprite="", notif_sideQuestCompletedSprite=""; }
public static class TavroTeleportPositions { public enum TeleportDirection { None, North, NorthWest, West, SouthWest, South, SouthEast, East, NorthEast } }
public enum CameraMode { Default, Farm, Dungeon, Vanity }
public partial class TavroUIQuest { public void RefreshList() {} public void RingNotification() {} }
