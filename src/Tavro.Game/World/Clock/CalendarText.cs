using Tavro.Engine;

namespace Tavro.Game;

/// <summary>How the clock and the calendar are written: the same in the corner of the screen and in the list of saves.</summary>
public static class CalendarText
{
    private const float NoonBegins = 43200;

    /// <summary>"Day 12", or with the number where the language wants it.</summary>
    public static string Day(int day)
    {
        string term = GameLoop.Current.Terms.Translate("General/Day");
        return term.Contains("%DAY", StringComparison.Ordinal) ? term.Replace("%DAY", $"{day}", StringComparison.Ordinal) : $"{term} {day}";
    }

    /// <summary>"Done on the 12th day".</summary>
    public static string DoneOn(int day) => GameLoop.Current.Terms.Translate("Misc/CompletedOnThe")
        .Replace("%_ORDINAL", TavroMath.GetDayWithSuffixFormat(day), StringComparison.Ordinal).Replace("%_DAY", $"{day}", StringComparison.Ordinal);

    /// <summary>Only English has two halves of a day, AM and PM; everybody else counts to 24.</summary>
    public static string Clock(float seconds)
    {
        seconds = MathF.Max(0, seconds);
        bool is24 = SOGameConfig.core.use24HourFormat || GameLoop.Current.Terms.Language != Terms.Fallback, isAfternoon = seconds >= NoonBegins;
        int hour = (int)(seconds / 3600) % (is24 ? 24 : 12);
        if (!is24 && hour == 0)
            hour = 12;
        string text = $"{hour}:{TavroMath.NormalizeFormat((int)(seconds / 60) % 60)}";
        return is24 ? text : $"{text} {(isAfternoon ? "PM" : "AM")}";
    }
}
