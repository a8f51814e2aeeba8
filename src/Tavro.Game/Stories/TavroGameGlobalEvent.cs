using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Something that holds on all islands as long as its conditions do, such as a red moon. It needs no scene to be played.</summary>
public sealed class TavroGameGlobalEvent : TavroStoryCondition
{
    /// <summary>What it does, in this order, once.</summary>
    public TavroGameGlobalEventItem[] eventItem { get; init; } = [];

    protected override string Title => $"Global Event: {Object.Name}";
    protected override TavroPlayer? ItemOwner => TavroPlayerController.core?.players.FirstOrDefault();

    /// <summary>It asks for things that nobody has yet: at most as many.</summary>
    protected override bool IsEnough(int have, int asked) => have <= asked;

    public override void ExecuteEvent()
    {
        foreach (var item in eventItem)
            item.Execute(this);
    }
}

public abstract class TavroGameGlobalEventItem
{
    public abstract void Execute(TavroGameGlobalEvent owner);
}

/// <summary>Music and weather of its own, whatever the hour and the dice say.</summary>
public sealed class TavroGameGlobalEventDayAndNight : TavroGameGlobalEventItem
{
    private const float MusicAfter = 0.2f, WeatherAfter = 0.25f;

    private readonly Routine _executing = new();

    /// <summary>Empty leaves the island its own.</summary>
    public string musicCue { get; init; } = "";
    public TGC.Weather? weather { get; init; }

    public override void Execute(TavroGameGlobalEvent owner) => _executing.Start(IEExecute(), owner);

    private IEnumerator<Wait> IEExecute()
    {
        if (musicCue.Length > 0)
        {
            yield return Wait.Seconds(MusicAfter);
            IslandMood.core?.PlayMusic(musicCue);
        }
        if (weather is { } kind)
        {
            yield return Wait.Seconds(WeatherAfter);
            TavroUIDayAndNightTime.core?.ChangeWeather(kind);
            IslandMood.core?.InitializeAllTargetParameters(useTransition: true);
        }
    }
}

/// <summary>All global events of the game. They are looked through on every arrival.</summary>
public sealed class TavroGameGlobalEventMgr : TavroCore<TavroGameGlobalEventMgr>
{
    private readonly List<TavroGameGlobalEvent> _asked = [];      // by each tick of the clock

    /// <summary>In the order of the scene, parents before children.</summary>
    public List<TavroGameGlobalEvent> gameGlobalEvents
    {
        get
        {
            var found = new List<TavroGameGlobalEvent>();
            Object.FindAllBelow(found);
            return found;
        }
    }

    public void CheckAndExecuteAllGlobalGameEvent()
    {
        foreach (var item in gameGlobalEvents)
            if (!item.isEventExecuted)
                item.CheckAndExecuteEvent();
    }

    /// <summary>Some event brings this weather, whether or not it is its time.</summary>
    public bool Brings(TGC.Weather weather)
    {
        _asked.Clear();
        Object.FindAllBelow(_asked);
        foreach (var item in _asked)
            foreach (var part in item.eventItem)
                if (part is TavroGameGlobalEventDayAndNight forced && forced.weather == weather)
                    return true;
        return false;
    }

    /// <summary>What the clock has to play and to show instead of its own, if anything: that of the first event that holds now.</summary>
    public TavroGameGlobalEventDayAndNight? GetActiveDayAndNightEvent()
    {
        foreach (var item in gameGlobalEvents)
            if (item.eventItem.OfType<TavroGameGlobalEventDayAndNight>().FirstOrDefault() is { } found && item.IsConditionValid())
                return found;
        return null;
    }
}
