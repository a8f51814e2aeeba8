using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Puts names and numbers into labels, and finds places of the world on a screen and back.</summary>
public static class TavroWidgetExtension
{
    /// <summary>Above these a name says only which power of ten it is.</summary>
    private const string ShortNames = "KMBTqQsSONdUD!@#$%^&*";

    /// <summary>One for each thousand times more.</summary>
    private static readonly string[] _longNames = """
        Thousand Million Billion Trillion Quadrillion Quintillion Sextillion Septillion Octillion Nonillion Decillion Undecillion Duodecillion Tredecillion Quattuordecillion
        Quindecillion Sexdecillion Septendecillion Octodecillion Novemdecillion Vigintillion Unvigintillion Duovigintillion Trevigintillion Quattuorvigintillion
        Quinvigintillion Sexvigintillion Septenvigintillion Octavigintillion Novemvigintillion Trigintillion Untrigintillion Duotrigintillion Tretrigintillion
        Quattuortrigintillion Quintrigintillion Sextrigintillion Septentrigintillion Octatrigintillion Novemtrigintillion Quadragintillion Unquadragintillion
        Duoquadragintillion Trequadragintillion Quattuorquadragintillion Quinquadragintillion Sexquadragintillion Septquadragintillion Octoquadragintillion
        Novemquadragintillion Quinquagintillion Unquinquagintillion Duoquinquagintillion Trequinquagintillion Quattuorquinquagintillion Quinquinquagintillion
        Sexquinquagintillion Septquinquagintillion Octoquinquagintillion Novemquinquagintillion Sexagintillion Unsexagintillion Duosexagintillion Tresexagintillion
        Quattuorsexagintillion Quinsexagintillion Sexsexagintillion Septsexaginillion Octosexagintillion Novemsexagintillion Septuagintillion Unseptuagintillion
        Duoseptuagintillion Treseptuagintillion Quattuorseptuagintillion Quinseptuagintillion Sexseptuagintillion Septseptuagintillion Octoseptuagintillion
        Novemseptuagintillion Octogintillion Unoctogintillion Duooctogintillion Treoctogintillion Quattuoroctogintillion Quinoctogintillion Sexoctogintillion
        Septoctogintillion Octooctogintillion Novemoctogintillion Nonagintillion Unnonagintillion Duononagintillion Trenonagintillion Quattuornonagintillion
        Quinnonagintillion Sexnonagintillion Septnonagintillion Onctononagintillion Novemnonagintillion Centillion Uncentillion
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    // ---- texts

    public static void GetTranslateFromID(this Label ui, string id, string category, bool toLower) =>
        ui.Text = TavrolanguageMgr.core?.GetTranslateFromID(id, category, toLower) ?? id + "_ERROR_0";

    public static void GetTranslateFromID(this Label ui, string id, bool toLower) => ui.GetTranslateFromID(id, "GLOBAL", toLower);

    public static void ConvertToMoneyFormat(this Label ui) => ui.Text = TavroMath.PrettifyNumbers(ui.Text);

    /// <summary>A long name keeps its beginning and its last two letters: "Abcde...lm".</summary>
    /// <param name="length">At least 5.</param>
    public static void FilterNameByDots(this Label ui, int length)
    {
        string text = ui.Text;
        if (text.Length > length)
            ui.Text = $"{text[..(length - 5)]}...{text[^2..]}";
    }

    public static void ShortNotation(this Label ui, double value, bool longName) => ui.Text = ShortNotation(value, longName);

    /// <summary>"1,23M" or "1,23Million"; what is below a thousand stays as it is.</summary>
    public static string ShortNotation(double value, bool longName)
    {
        // In single precision, so that 999,999,999 is a billion.
        float power = (float)Math.Log10(value);
        if (!float.IsFinite(power) || power < 3)
            return value.ToString(CultureInfo.InvariantCulture);
        int thousands = (int)power / 3;
        string name = longName ? _longNames[thousands - 1] : thousands <= ShortNames.Length ? ShortNames[thousands - 1].ToString() : $"*1e{3 * thousands}";
        string number = (value / Math.Pow(10, 3 * thousands)).ToString("0.00", CultureInfo.InvariantCulture);
        return (number.EndsWith(".00", StringComparison.Ordinal) ? number[..^3] : number.Replace('.', ',')) + name;
    }

    /// <param name="wipeout">Writes over the old letters first, so that nobody finds them in memory.</param>
    public static void Clear(this StringBuilder sb, bool wipeout)
    {
        if (wipeout)
            foreach (var piece in sb.GetChunks())
                MemoryMarshal.AsMemory(piece).Span.Fill(' ');
        sb.Clear();
    }

    /// <summary>The text for a label, without a copy as long as it fits into one piece.</summary>
    public static ReadOnlySpan<char> GarbageFreeString(this StringBuilder sb)
    {
        foreach (var piece in sb.GetChunks())
            return piece.Length == sb.Length ? piece.Span : sb.ToString();
        return default;
    }

    // ---- places; those called "overlay" count in pixels, the others in the units of a screen

    public static Vector2 CalculatePositionFromTransformToRectTransform(Screen canvas, Vector3 position, View cam) =>
        CalculatePositionFromTransformToRectTransformScreenSpace(canvas, position, cam);

    public static Vector2 CalculatePositionFromTransformToRectTransformOverlay(Vector3 position, View cam) => TavroMath.ToScreen(position, cam);

    public static Vector2 CalculatePositionFromTransformToRectTransformScreenSpace(Widget rectTransform, Vector3 position, View cam) =>
        rectTransform.FromPixels(TavroMath.ToScreen(position, cam));

    public static Vector2 CalculatePositionFromMouseToRectTransform(Screen canvas) => CalculatePositionFromMouseToRectTransformScreenSpace(canvas);
    public static Vector2 CalculatePositionFromMouseToRectTransformOverlay() => GameLoop.Current.Interface.PointerAt;

    public static Vector2 CalculatePositionFromMouseToRectTransformScreenSpace(Widget rectTransform) =>
        rectTransform.FromPixels(GameLoop.Current.Interface.PointerAt);

    /// <param name="position">Its Z is how many metres before the camera the point lies.</param>
    public static Vector3 CalculatePositionFromRectTransformToTransform(Screen canvas, Vector3 position, View cam) =>
        CalculatePositionFromRectTransformToTransformScreenSpace(canvas, position, cam);

    public static Vector3 CalculatePositionFromRectTransformToTransformOverlay(Vector3 position, View cam) =>
        cam.PointAt(new Vector2(position.X, position.Y) / TavroMath.Pixels, position.Z, GameLoop.Current.Cameras.Aspect);

    public static Vector3 CalculatePositionFromRectTransformToTransformScreenSpace(Widget rectTransform, Vector3 position, View cam) =>
        CalculatePositionFromRectTransformToTransformOverlay(new(rectTransform.ToPixels(new(position.X, position.Y)), position.Z), cam);
}
