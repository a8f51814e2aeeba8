using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Tavro.Game;
using static Tavro.Game.TavroTeleportPositions;

namespace Tavro.Content.Islands;

/// <summary>A place by the drawing, and how far a thing there is turned.</summary>
internal readonly record struct PlanPlace(float X, float Z, float Yaw);

/// <summary>
/// A line of a legend: the letter, the id in the saves, the kind, and what is special. <c>R sign_farm signpost names=pawVillage</c> stands where the drawing
/// shows an R, with <c>+0.5,-0.8</c> so far east and north of it, with <c>@12</c> turned by so many degrees. <c>- lamp lamp 45,30 23,37@90</c> is not drawn.
/// </summary>
internal sealed partial class LegendLine
{
    private readonly PlanFile _file;
    private readonly Dictionary<string, string> _options = [];
    private readonly List<(PlanPlace Place, bool FromLetter)> _places = [];

    public LegendLine(PlanFile file, int number, string text)
    {
        (_file, Number) = (file, number);
        string[] words = [.. Word.Matches(text).Select(static word => word.Value)];
        (Letter, Id, Kind) = (words[0], words.ElementAtOrDefault(1) ?? "", words.ElementAtOrDefault(2) ?? "");
        foreach (string word in words.Skip(3))
            if (Place.Match(word) is { Success: true } place)
                _places.Add((new(Read(place.Groups[1]), Read(place.Groups[2]), Read(place.Groups[3])), word[0] is '+' or '-' or '@'));
            else
                _options[word.Split('=')[0]] = word.Contains('=', StringComparison.Ordinal)
                    ? word[(word.IndexOf('=', StringComparison.Ordinal) + 1)..].Trim('"')
                    : "";

        static float Read(Group number) => number.Success ? float.Parse(number.ValueSpan, CultureInfo.InvariantCulture) : 0;
    }

    public int Number { get; }
    public string Letter { get; }
    public string Id { get; }
    public string Kind { get; }
    public bool IsDrawn => Letter != "-";
    public IEnumerable<string> Options => _options.Keys;

    /// <summary>Some places are counted from a letter, and some from the corner of the drawing: a line has only the one sort.</summary>
    public bool HasRightPlaces => _places.TrueForAll(place => place.FromLetter == IsDrawn) && (IsDrawn || _places.Count > 0);

    public IReadOnlyList<PlanPlace> Places => field ??= !IsDrawn
        ? [.. _places.Select(static item => item.Place)]
        : [.. _file.Find(Letter[0]).SelectMany(letter => _places.Select(static item => item.Place)
            .DefaultIfEmpty()
            .Select(place => place with { X = letter.X + place.X, Z = letter.Z + place.Z }))];

    /// <summary>The first of its places in the world.</summary>
    public Vector2 World => _file.World(Places[0].X, Places[0].Z);

    /// <summary>Another line of the same legend has this id.</summary>
    public bool HasNeighbour(string id) => id != Id && _file.Legend.Exists(other => other.Id == id);

    public bool Has(string option) => _options.ContainsKey(option);

    /// <summary>Empty when it is not said.</summary>
    public string this[string option] => _options.GetValueOrDefault(option, "");

    /// <summary>The term of what can be read on it: its own id, or another one's.</summary>
    public string Text => "Signs/" + (this["reads"] is { Length: > 0 } other ? other : Id);

    public float Size(string option, float otherwise) => Has(option) ? float.Parse(this[option], CultureInfo.InvariantCulture) : otherwise;
    public int Count(string option) => (int)Size(option, 0);
    public string[] List(string option) => this[option].Split(',', StringSplitOptions.RemoveEmptyEntries);
    public Vector3 Vector(string option) => List(option) is [var x, var y, var z] ? new(Parse(x), Parse(y), Parse(z)) : default;
    public TeleportDirection Side(string option) => Enum.Parse<TeleportDirection>(this[option]);

    /// <summary><c>loosePage:2,keyRusty</c>: ids with their quantities.</summary>
    public (string Item, int Quantity)[] Items(string option) =>
        [.. List(option)
            .Select(static item => item.Split(':'))
            .Select(static item => (item[0], item.Length > 1 ? int.Parse(item[1], CultureInfo.InvariantCulture) : 1))];

    /// <summary>How far the main story must be, by its letter.</summary>
    public TGC.EventSelfSwitch Chapter(string option) => Enum.Parse<TGC.EventSelfSwitch>("Switch_" + this[option]);

    /// <summary>Whether the game being played has come to the chapter that this option names.</summary>
    public bool HasCome(string option) =>
        TavroUserData.GetSelectedPlayerData()?.Story.GetEventSaveData(TavroSavePlayer.MainEvent)?.selfSwitch >= (int)Chapter(option);

    public override string ToString() => $"{_file.Island}.txt, line {Number}, {Letter} {Id}";

    private static float Parse(string number) => float.Parse(number, CultureInfo.InvariantCulture);

    /// <summary>What stands in quotation marks may have gaps.</summary>
    [GeneratedRegex("""(?:[^\s"]|"[^"]*")+""")]
    private static partial Regex Word { get; }

    [GeneratedRegex(@"^(?:([+-]?\d+(?:\.\d+)?),([+-]?\d+(?:\.\d+)?))?(?:@(-?\d+(?:\.\d+)?))?$")]
    private static partial Regex Place { get; }
}
