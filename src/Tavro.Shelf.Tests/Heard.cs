/*
 * Collects what is logged while an action runs; Log is shared by the whole process, so its output
 * and level are put back even when the action throws.
 */
using Tavro.Engine;

namespace Tavro.Shelf.Tests;

/// <summary>What is said in the log.</summary>
internal static class Heard
{
    public static string[] During(Action act)
    {
        var (output, level) = (Log.Output, Log.Level);
        List<string> lines = [];
        Log.Level = LogLevel.Info;
        Log.Output = (_, text) => lines.Add(text);
        try
        {
            act();
        }
        finally
        {
            (Log.Output, Log.Level) = (output, level);
        }
        return [.. lines];
    }
}
