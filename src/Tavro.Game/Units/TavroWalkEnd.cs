namespace Tavro.Game;

/// <summary>How a walk ended.</summary>
public enum TavroWalkEnd
{
    Arrived,

    /// <summary>Something stood in the way: no headway for two seconds.</summary>
    Blocked,

    /// <summary>It never began: there is no way, or the unit cannot walk.</summary>
    Refused,

    /// <summary>It was led elsewhere, or began to do something else.</summary>
    Stopped,

    /// <summary>It took longer than it was given.</summary>
    TimedOut,
}
