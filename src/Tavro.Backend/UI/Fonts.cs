/*
 * Chooses a face and a glyph for each character and weight, and measures the advance. Find answers
 * from its cache, then tries the built-in face of the weight, and turns to the installed fonts for
 * missing glyphs or for marks that the language wants from its own font. Faces are known by
 * number, an index shared by two parallel lists. A change of language drops the cached picks and
 * fallback lists but keeps the numbers.
 */
using SkiaSharp;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Backend;

/// <summary>Finds the font for a character: our own letters for eight languages, those of the system for Chinese, Japanese and Korean.</summary>
internal sealed class Fonts
{
    private const int Em = 1024;
    /// <summary>
    /// From here on the language's fonts are tried even if our own face has the glyph, provided the
    /// language has families listed.
    /// </summary>
    private const int FirstSharedMark = 0x2000;

    /// <summary>Families by language in the order in which they are tried: Linux, Windows, macOS.</summary>
    private static readonly Dictionary<string, string[]> _families = new()
    {
        ["ja"] = ["Noto Sans CJK JP", "Source Han Sans", "IPAexGothic", "Yu Gothic UI", "Meiryo", "Hiragino Sans", "Hiragino Kaku Gothic ProN"],
        ["ko"] = ["Noto Sans CJK KR", "Source Han Sans K", "NanumGothic", "Malgun Gothic", "Apple SD Gothic Neo"],
        ["zh-CN"] = ["Noto Sans CJK SC", "Source Han Sans SC", "WenQuanYi Micro Hei", "Microsoft YaHei UI", "PingFang SC", "Hiragino Sans GB"],
        ["zh-TW"] = ["Noto Sans CJK TC", "Source Han Sans TC", "Microsoft JhengHei UI", "PingFang TC"],
    };

    /// <summary>A glyph of a face; its advance is in em.</summary>
    public readonly record struct Pick(ushort Face, ushort Glyph, float Advance);

    /// <summary>
    /// Faces are only ever appended, so a number handed out in a Pick stays valid, even after the
    /// language changes.
    /// </summary>
    private readonly List<SKTypeface> _faces = [];
    /// <summary>
    /// Runs parallel to the faces: the same number finds the font that measures that face.
    /// </summary>
    private readonly List<SKFont> _measures = [];
    /// <summary>
    /// Indexed by weight; the last two weights share the bold face.
    /// </summary>
    private readonly SKTypeface[] _own;
    /// <summary>
    /// Fallback faces for each weight, in the order in which they are tried.
    /// </summary>
    private readonly List<ushort>[] _others = [[], [], []];
    private readonly Dictionary<(Weight, int), Pick> _picks = [];

    public Fonts(string folder)
    {
        var (body, bold) = (Load(folder, "OpenSans-SemiBold.ttf"), Load(folder, "OpenSans-ExtraBold.ttf"));
        _own = [body, bold, bold];
    }

    /// <summary>
    /// Both caches depend on the language, so setting it empties them, even when the value is the
    /// same.
    /// </summary>
    public string Language
    {
        get;
        set
        {
            field = value;
            _picks.Clear();
            foreach (var faces in _others)
                faces.Clear();
        }
    } = "en";

    public SKTypeface this[ushort face] => _faces[face];

    public bool IsOwn(ushort face) => Array.IndexOf(_own, _faces[face]) >= 0;

    /// <summary>
    /// Glyph 0 means that the face lacks the character. If no other face has it either, that result
    /// is cached too, and the search is not repeated until the language changes.
    /// </summary>
    public Pick Find(Weight weight, int character)
    {
        if (_picks.TryGetValue((weight, character), out var pick))
            return pick;
        ushort face = NumberOf(_own[(int)weight]), glyph = _measures[face].GetGlyph(character);
        // Quotes, dashes and dots that all scripts have must come from the font of the language, or they are too narrow.
        if (glyph == 0 || character >= FirstSharedMark && _families.ContainsKey(Language))
            (face, glyph) = FindElsewhere(weight, character, face, glyph);
        // Measured at a size of 1024 and divided by it: a width of 512 becomes an advance of 0.5
        // em, which callers can multiply by any size.
        float width = 0;
        _measures[face].GetGlyphWidths([glyph], new Span<float>(ref width), default, null);
        return _picks[(weight, character)] = new(face, glyph, width / Em);
    }

    private (ushort Face, ushort Glyph) FindElsewhere(Weight weight, int character, ushort face, ushort glyph)
    {
        var style = new SKFontStyle(
            weight == Weight.Body ? SKFontStyleWeight.Medium : SKFontStyleWeight.Bold, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        var others = _others[(int)weight];
        if (others.Count == 0)      // asking the system is slow: once a language
            AddFamilies(others, style);
        foreach (ushort other in others)
            if (_measures[other].GetGlyph(character) is not 0 and var found)
                return (other, found);

        // A glyph of our own is good enough here; only a character still without one is worth
        // asking the system about.
        if (glyph != 0 || SKFontManager.Default.MatchCharacter(null, style, [Language], character) is not { } any)
            return (face, glyph);
        // The face joins the list, so later characters try it before the system is asked again.
        others.Add(NumberOf(any));
        return (others[^1], _measures[others[^1]].GetGlyph(character));
    }

    private void AddFamilies(List<ushort> faces, SKFontStyle style)
    {
        // The language's own families come first, then those of the others, so that Korean names
        // still show in a Japanese or English interface. Distinct drops the second mention of the
        // language's own.
        string[] first = _families.GetValueOrDefault(Language) ?? [];
        foreach (string family in first.Concat(_families.Values.SelectMany(names => names)).Distinct())
            if (SKFontManager.Default.MatchFamily(family, style) is { } face)
                faces.Add(NumberOf(face));
        if (first.Length > 0 && !first.Any(family => SKFontManager.Default.MatchFamily(family, style) != null))
            Log.Warn($"No font for '{Language}' is installed: its letters may be missing. {first[0]} would serve.");
    }

    private ushort NumberOf(SKTypeface face)
    {
        // Compared by native handle, because two managed objects may stand for the same face.
        int number = _faces.FindIndex(known => known.Handle == face.Handle);
        if (number >= 0)
            return (ushort)number;
        _faces.Add(face);
        // Without hinting and with linear metrics the advance grows evenly with the size, so one
        // measurement serves all sizes.
        _measures.Add(new SKFont(face, Em) { LinearMetrics = true, Hinting = SKFontHinting.None });
        return (ushort)(_faces.Count - 1);
    }

    private static SKTypeface Load(string folder, string file)
    {
        string path = Path.Combine(folder, file);
        if (File.Exists(path) && SKTypeface.FromFile(path) is { } face)
            return face;
        Log.Error($"The font '{path}' is missing: the system's own takes its place.");
        return SKTypeface.Default;
    }
}
