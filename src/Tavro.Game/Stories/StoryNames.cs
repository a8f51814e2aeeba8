using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>What the texts of stories call the players: <c>$NAME</c>, and <c>$DAY</c> for the day.</summary>
public static class StoryNames
{
    public const int Longest = 14;

    /// <summary>These hold the fields of a save apart, or begin a tag.</summary>
    private const string Reserved = "@=~^#?:<>%$";

    public static bool IsLetter(int character) =>
        character >= ' ' && character is < 0x7F or > 0x9F && (character > 0x7F || !Reserved.Contains((char)character));

    /// <summary>What can be kept of a name that was typed; empty when nothing can.</summary>
    public static string Clean(string typed)
    {
        string name = string.Concat(typed.EnumerateRunes().Where(rune => IsLetter(rune.Value))).Trim();
        int length = Math.Min(Longest, name.Length);
        if (length > 0 && char.IsHighSurrogate(name[length - 1]))
            length--;
        return name[..length].TrimEnd();
    }

    /// <summary>Both, if there are two.</summary>
    public static string Players
    {
        get
        {
            var terms = GameLoop.Current.Terms;
            string[] names = [.. (TavroPlayerController.core?.players ?? []).Select(player => terms.Find(player.nameTerm) ?? player.nameTerm)];
            return names.Length == 2 ? string.Format(terms.Translate("Story/two_names"), names) : names.FirstOrDefault("");
        }
    }

    internal static void Tell(Flowchart flowchart)
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save)
            return;
        flowchart.Variables["NAME"] = Players;
        flowchart.Variables["DAY"] = $"{save.currentDay}";
    }
}
