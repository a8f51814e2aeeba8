using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>What a villager does and says: his talk is the block that is named for him, and his activity an event that runs by itself.</summary>
public sealed class TavroGameNPCEventActivity : TavroBehaviour
{
    /// <summary>The villager, by his id.</summary>
    public required string npcUnitData { get; init; }

    /// <summary>Not given, they stand on the same object.</summary>
    public Flowchart? talkFlowchart { get => field.Live() ?? Find<Flowchart>(); init; }
    public TavroGameEvent? activity { get => field.Live() ?? Find<TavroGameEvent>(); init; }

    /// <summary>Whether he has something to say that is worth a scene. Otherwise he has a word of everyday for whoever passes.</summary>
    public Func<bool> IsMoment { get; init; } = static () => true;

    /// <summary>He has a scene for whoever talks to him.</summary>
    public bool CanTalk => TavroGameEventMgr.core is { freezeEvents: false } && talkFlowchart?.Find(npcUnitData) != null && IsMoment();

    public bool ExecuteTalkEvent(TavroPlayer player) =>
        TavroGameEventMgr.core?.ExecuteEvent(player, talkFlowchart, npcUnitData, isGameStateEvent: false, hideGameStaticUI: true) == true;
}

public static class TavroGameNPCEventActivityMgr
{
    /// <summary>Of several, the one that has something to say now.</summary>
    public static TavroGameNPCEventActivity? GetNPCEventActivity(SOUnitData? unitSOData)
    {
        if (unitSOData == null)
            return null;
        var his = GameLoop.Current.Scenes.All<TavroGameNPCEventActivity>().FindAll(item => item.npcUnitData == unitSOData.id);
        return his.Find(static item => item.CanTalk) ?? his.FirstOrDefault();
    }

    /// <summary>Lets all activities wait for their moment again.</summary>
    public static void ActivateNPCActivityEvents() => ForEach(static activity => activity.InitiatingEvent());

    /// <summary>Ends the activities that are being played.</summary>
    public static void DeactivateNPCActivityEvents() => ForEach(static activity => activity.flowchart?.Stop(activity.eventID));

    private static void ForEach(Action<TavroGameEvent> act)
    {
        foreach (var item in GameLoop.Current.Scenes.All<TavroGameNPCEventActivity>())
            if (item.activity is { executeOnAwake: false } activity)
                act(activity);
    }
}
