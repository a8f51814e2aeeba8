using System.Globalization;
using System.Text.RegularExpressions;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// Something to read: the text stands over it until the reader walks off, and the same key turns its pages. It can also be a thing with nothing written on it.
/// </summary>
public sealed partial class TavroInteractableObjectRoadSign : TavroInteractableObject
{
    /// <summary>Stands in a text where another page begins.</summary>
    public const char NextPage = '\f';

    private readonly Routine _reading = new();

    /// <summary>What has not been read yet.</summary>
    private string[] _pages = [];

    /// <summary>The term of what it says.</summary>
    [Names<Terms>] public string popupString { get; init; } = "";

    /// <summary>What stands around that, in no language: a colour, a dash.</summary>
    [NamesNothing] public string popupPrefix { get; init; } = "";
    [NamesNothing] public string popupSuffix { get; init; } = "";

    /// <summary>Seconds after which it can be read no more; 0 leaves that to the reader.</summary>
    public float autoDisableTime { get; init; }

    /// <summary>Ids of what the text names by number: "%_ISLAND_0" is the name of the first island here.</summary>
    [Names<SOIslandData>] public string[] islandData { get; init; } = [];
    [Names<SOItemData>] public string[] itemData { get; init; } = [];
    [Names<SOUnitData>] public string[] unitData { get; init; } = [];
    [NamesNothing] public string[] stringData { get; init; } = [];

    [GeneratedRegex("%_(ISLAND|ITEM|UNIT|STR)_([0-9]+)")]
    private static partial Regex Placeholder { get; }

    /// <summary>What stands there, with all names filled in, also those of the players. A number that stands for nothing is left.</summary>
    public string DecryptText(string text) => Placeholder.Replace(text.Replace("$NAME", StoryNames.Players, StringComparison.Ordinal), match =>
    {
        var (ids, family) = match.Groups[1].Value switch
        {
            "ISLAND" => (islandData, "Island/"), "ITEM" => (itemData, "Items/"), "UNIT" => (unitData, "Units/"), _ => (stringData, ""),
        };
        if (!int.TryParse(match.Groups[2].Value, NumberStyles.None, CultureInfo.InvariantCulture, out int index) || index >= ids.Length)
            return match.Value;
        return family.Length > 0 ? GameLoop.Current.Terms.Translate(family + ids[index]) : ids[index];
    });

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (popupString.Length > 0 && interactedPlayer == null && IsItsTime)
            yield return new(TavroIslandGameEvents.PromptOf(Object.Name) ?? NotePrompt, Read);
        if (_pages.Length > 0 && interactedPlayer == player)
            yield return new("Continue", _ => TurnPage());
        if (CanBeTakenDown)
            yield return TakeDownAction;
    }

    private bool HasMore => _pages.Length > 0 || CanBeTakenDown;

    private void Read(TavroPlayer reader)
    {
        // The story may have more to say about it than is written there: a scene of the same name.
        if (TavroIslandGameEvents.Play(Object.Name, reader))
            return;
        if (reader.character is not { } character || !Occupy(reader))
            return;
        character.LookToTarget(Object.Position);
        _reading.Start(IEStudy(character), this);
    }

    private IEnumerator<Wait> IEStudy(TavroCharacter reader)
    {
        string[] pages = $"{popupPrefix}{DecryptText(Written ?? GameLoop.Current.Terms.Translate(popupString))}{popupSuffix}".Split(NextPage);
        _pages = pages[1..];
        yield return Routine.Run(IERead(reader, pages[0], autoDisableTime, HasMore), this);
        interactedPlayer = null;
        _pages = [];
    }

    private void TurnPage()
    {
        string page = _pages[0];
        _pages = _pages[1..];
        TavroWorldNews.ThingRead.Raise((this, page, HasMore));
    }
}
