using System.Globalization;
using System.Text;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Numbers, times and colours as text, and back. Date stamps and unique ids are also what saves keep.</summary>
public static partial class TavroMath
{
    private static readonly (int Value, string Letters)[] _roman =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    private static readonly (string Code, string Tag)[] _textCodes =
    [
        ("%_BR", "\n"), ("%_C_1", "<color=red>"), ("%_C_2", "<color=#B64700>"), ("%_C_3", "<color=#185880>"), ("%_C_4", "<color=#AB4E52>"),
        ("%_C_5", "<color=#852727>"), ("%_C_6", "<color=#0070BB>"), ("%_C_7", "<color=#AB2727>"), ("%_C_8", "<color=#645453>"), ("%_C", "</color>"),
    ];

    private static readonly (float Seconds, string TwoUnits, string ThreeUnits)[] _durations =
    [
        (31_104_000, "%YY : %MM", "%YY : %MM : %DD"),
        (2_592_000, "%MM : %DD", "%MM : %DD : %hh"),
        (86_400, "%DD : %hh", "%DD : %hh : %mm"),
        (3_600, "%hh : %mm", "%hh : %mm : %ss"),
        (float.NegativeInfinity, "%mm : %ss", "%hh : %mm : %ss"),
    ];

    private static string _lastId = "";

    private static DateTime Now => GameLoop.Current.Clock.Now;

    /// <summary>Two digits at least.</summary>
    public static string NormalizeFormat(int val) => val <= 9 ? $"0{val}" : Text(val);

    /// <summary>Groups the digits as the language does: 1234567 becomes 1,234,567, or 1.234.567. Decimal numbers stay as they are.</summary>
    public static string PrettifyNumbers(string val)
    {
        int first = val.StartsWith('-') ? 1 : 0;
        if (val.Contains('.') || val.Length - first <= 3)
            return val;
        char mark = MarkOfThousands();
        var grouped = new StringBuilder(val);
        for (int at = val.Length - 3; at > first; at -= 3)
            grouped.Insert(at, mark);
        return grouped.ToString();
    }

    /// <summary>0.3, or 0,3 in a language that keeps its commas for this. What is left over from reckoning is not written out.</summary>
    public static string Decimal(float value)
    {
        string text = value.ToString("0.##", CultureInfo.InvariantCulture);
        return text.Contains('.') && MarkOfThousands() != ',' ? text.Replace('.', ',') : text;
    }

    /// <summary>The text is a thousand as one writes it there.</summary>
    private static char MarkOfThousands() => GameLoop.Current.Terms.Translate("Settings/Thousand") is ['1', var between, ..] ? between : ',';

    /// <summary>"21st"; the suffix is translated.</summary>
    public static string GetDayWithSuffixFormat(int curDay)
    {
        string suffix = (curDay % 100 is > 10 and < 20 ? 0 : curDay % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" };
        return Text(curDay) + GameLoop.Current.Terms.Translate($"Settings/{suffix}");
    }

    /// <summary>Fills %Y %M %D %h %m %s with the parts of a time in seconds.</summary>
    public static string GetElapsedWithTimeFormat(float timeElapsed, string format)
    {
        float hours = timeElapsed / 3600, months = hours / 24 / 30;
        (string Code, float Value)[] parts =
        [
            ("%Y", months / 12), ("%M", months % 12), ("%D", hours / 24 % 30), ("%h", hours % 24), ("%m", timeElapsed / 60 % 60), ("%s", timeElapsed % 60),
        ];
        foreach (var (code, value) in parts)
            format = format.Replace(code, NormalizeFormat((int)MathF.Floor(value)), StringComparison.Ordinal);
        return format;
    }

    /// <summary>The two or three largest units that matter: "01h : 02m".</summary>
    public static string GetSmartElapsedWithTimeFormat(float timeElapsed, bool twoDigit)
    {
        var (_, two, three) = Array.Find(_durations, entry => timeElapsed >= entry.Seconds);
        return GetElapsedWithTimeFormat(timeElapsed, (twoDigit ? two : three) ?? "%mm : %ss");
    }

    /// <summary>Line breaks and colours of signs, quests and profiles.</summary>
    public static string ConvertTextCode(string text)
    {
        foreach (var (code, tag) in _textCodes)
            text = text.Replace(code, tag, StringComparison.Ordinal);
        return text;
    }

    public static string GetRomanFromNumber(int number)
    {
        var letters = new StringBuilder();
        foreach (var (value, text) in _roman)
            for (; number >= value; number -= value)
                letters.Append(text);
        return letters.ToString();
    }

    /// <summary>The date stamp of now: "2024:3:7:9:5:0".</summary>
    public static string GetEncodedCurrentTime() => EncodeTime(Now);

    public static string EncodeTime(DateTime time) =>
        string.Create(CultureInfo.InvariantCulture, $"{time.Year}:{time.Month}:{time.Day}:{time.Hour}:{time.Minute}:{time.Second}");

    /// <summary>Null for what is no date stamp.</summary>
    public static DateTime? DecodeTime(string stamp)
    {
        var parts = stamp.Split(':');
        Span<int> numbers = stackalloc int[6];
        if (parts.Length < numbers.Length)
            return null;
        for (int i = 0; i < numbers.Length; i++)
            if (!int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        try
        {
            return new DateTime(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4], numbers[5]);
        }
        catch (ArgumentOutOfRangeException)
        {
            return null;
        }
    }

    /// <summary>The seconds since a date stamp; none have passed since what is no stamp.</summary>
    public static float GetTotalSecondsFromEncryptedDate(string encryptedDate) =>
        DecodeTime(encryptedDate) is { } then ? (float)(Now - then).TotalSeconds : 0;

    /// <summary>A new id: the moment and a random number. None is given twice while the game runs.</summary>
    public static string GetUniqueRandomPrefix()
    {
        string id;
        do
            id = string.Create(CultureInfo.InvariantCulture, $"{Now:yyyyMMddHHmmssffff}{GameLoop.Current.Random.Between(1, 99_998)}");
        while (!IsNew(id));
        return _lastId = id;
    }

    private static readonly HashSet<string> _givenIds = [];

    /// <summary>Only ids of the same moment can meet, so older ones are forgotten.</summary>
    private static bool IsNew(string id)
    {
        if (!_lastId.AsSpan().StartsWith(id.AsSpan(0, 18), StringComparison.Ordinal))
            _givenIds.Clear();
        return _givenIds.Add(id);
    }

    /// <summary>"#RRGGBB".</summary>
    public static string ColorToRGBHex(Color c) => $"#{c.R:X2}{c.G:X2}{c.B:X2}";

    public static byte ToByte(float f) => (byte)(Math.Clamp(f, 0, 1) * 255);

    /// <summary>Red in the top byte, alpha in the lowest.</summary>
    public static int ColorToInt(Color c) => c.R << 24 | c.G << 16 | c.B << 8 | c.A;

    public static Color IntToColor(int val) => HexToColor((uint)val);
    public static Color HexToColor(uint val) => new((byte)(val >> 24), (byte)(val >> 16), (byte)(val >> 8), (byte)val);

    private static string Text(int value) => value.ToString(CultureInfo.InvariantCulture);
}
