/*
 * Lets a story set, stop and restart the world's clock and change its weather. The parameterless
 * Do looks up the clock and hands it to the subclass's own Do, so a subclass need not test for a
 * clock itself.
 */
namespace Tavro.Game;

/// <summary>Speaks to the clock of the world, if there is one.</summary>
public abstract class ClockCommand : StoryCommand
{
    protected abstract void Do(TavroUIDayAndNightTime clock);

    protected sealed override void Do()
    {
        // A clock that exists but is not initialized counts as none: the command then does nothing
        // and reports nothing.
        if (TavroUIDayAndNightTime.core is { IsInitialized: true } clock)
            Do(clock);
    }
}

public sealed class TavroFlow_DayAndNightChangeTimeEvent : ClockCommand
{
    public TGC.TimeEvent timeEvent;
    protected override void Do(TavroUIDayAndNightTime clock) => clock.JumpTime(timeEvent);
}

public sealed class TavroFlow_DayAndNightJumpTime : ClockCommand
{
    public int hour;
    public int minute;
    public TGC.Timestamp timeStamp;

    protected override void Do(TavroUIDayAndNightTime clock) => clock.JumpTime(hour, minute, timeStamp);
}

public sealed class TavroFlow_DayAndNightChangeWeather : ClockCommand
{
    public TGC.Weather weather;

    protected override void Do(TavroUIDayAndNightTime clock)
    {
        // The weather is set before the mood starts its transition; without a mood the weather
        // still changes.
        clock.ChangeWeather(weather);
        IslandMood.core?.InitializeAllTargetParameters(useTransition: true);
    }
}

/// <summary>Seasons do not change in a scene; the light of the present one comes back.</summary>
public sealed class TavroFlow_DayAndNightChangeSeason : ClockCommand
{
    public TGC.Season season;
    protected override void Do(TavroUIDayAndNightTime clock) => IslandMood.core?.InitializeAllTargetParameters(useTransition: true);
}

public sealed class TavroFlow_DayAndNightPauseTime : ClockCommand
{
    protected override void Do(TavroUIDayAndNightTime clock) => clock.Pause();
}

public sealed class TavroFlow_DayAndNightResumeTime : ClockCommand
{
    protected override void Do(TavroUIDayAndNightTime clock) => clock.Resume();
}
