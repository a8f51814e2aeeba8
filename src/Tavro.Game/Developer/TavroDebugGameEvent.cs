using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Winds the story forward to a chosen point and then sets the world, as a try needs both.</summary>
public sealed class TavroDebugGameEvent : TavroBehaviour
{
    private readonly Routine _executing = new(), _cheatDelay = new();

    /// <summary>The parts of the story, in their order. Each name is also a code.</summary>
    public enum GameCheat
    {
        None, FinishPrologue,
        FinishMainEventA, FinishMainEventB, FinishMainEventC, FinishMainEventD, FinishMainEventE,
        FinishMainEventF, FinishMainEventG, FinishMainEventH, FinishMainEventI,
        FinishMainEventJ, FinishMainEventK, FinishMainEventL, FinishMainEventM, FinishMainEventN,
        FinishMainEventO, FinishMainEventP, FinishMainEventQ, FinishMainEventR,
        FinishMainEventS, FinishMainEventT, FinishMainEventU, FinishMainEventV, FinishMainEventW, FinishMainEventX, FinishMainEventY, FinishMainEventZ,
        FinishMainEventA1, FinishMainEventB1, FinishMainEventC1, FinishMainEventD1, FinishMainEventE1,
        FinishMainEventF1, FinishMainEventG1, FinishMainEventH1, FinishMainEventI1,
        FinishMainEventJ1, FinishMainEventK1, FinishMainEventL1, FinishMainEventM1, FinishMainEventN1,
        FinishMainEventO1, FinishMainEventP1, FinishMainEventQ1, FinishMainEventR1,
        FinishMainEventS1, FinishMainEventT1, FinishMainEventU1, FinishMainEventV1, FinishMainEventW1, FinishMainEventX1, FinishMainEventY1, FinishMainEventZ1,
    }

    /// <summary>The last part that is over.</summary>
    public GameCheat eventCheat { get; set; }
    public bool setImmortal { get; set; }

    /// <summary>-1 leaves the day as it is.</summary>
    public int startDay { get; set; } = -1;

    /// <summary>Null leaves them as they are.</summary>
    public TGC.TimeEvent? startTimeEvent { get; set; }
    public TGC.Season? startSeason { get; set; }
    public TGC.Weather? startWeather { get; set; }

    public void Execute() => _executing.Start(IEExecute(), this);

    private IEnumerator<Wait> IEExecute()
    {
        yield return Wait.Frame;
        TavroDebugCheatConsole.core?.FinishStory(eventCheat);
        _cheatDelay.Start(IECheatDelay(), this);
    }

    /// <summary>What the story has begun has a moment to settle.</summary>
    private IEnumerator<Wait> IECheatDelay()
    {
        if (TavroDebugCheatConsole.core is not { } console)
            yield break;
        yield return Wait.Seconds(eventCheat == GameCheat.None ? 0 : 2);
        if (setImmortal)
            console.CheatCode("SetImmortal");
        if (startDay != -1)
        {
            yield return Wait.Seconds(0.5f);
            console.ChangeDay(startDay);
        }
        if (startTimeEvent is { } hour)
        {
            yield return Wait.Seconds(0.5f);
            TavroUIDayAndNightTime.core?.JumpTime(hour);
        }
        if (startSeason is { } season)
            console.ChangeSeason(season);
        if (startWeather is { } weather)
        {
            yield return Wait.Seconds(1.5f);      // a morning brings weather of its own
            console.ChangeWeather(weather);
        }
    }
}
