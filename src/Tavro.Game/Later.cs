#pragma warning disable
using Tavro.Engine;
namespace Tavro.Game;
public partial class TavroAchievementBroadcastMgr : TavroCore<TavroAchievementBroadcastMgr> { public void RequestBroadcast(SOObjectiveData data, int level) {} }
public partial class TavroIslandCharacterEvents : TavroCore<TavroIslandCharacterEvents> { public void RefreshAllNPCQuestIndicator() {} }
public partial class TavroDungeonMgr : TavroCore<TavroDungeonMgr> { public bool IsLoadComplete; }
public partial class TavroGameEventMgr : TavroCore<TavroGameEventMgr> { public bool IsPlaying() => false; }
public partial class TavroUIQuest { public void RefreshList() {} public void RingNotification() {} }
