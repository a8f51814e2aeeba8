using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tavro.Engine;

/// <summary>Names and values in one small readable file. A damaged one is kept aside, said in the log, and counts as missing.</summary>
internal static class TableFile
{
    private static readonly JsonSerializerOptions _readable = new() { WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static bool Write(string path, SortedDictionary<string, string> values) => SafeFile.Write(path, JsonSerializer.Serialize(values, _readable));

    public static Dictionary<string, string>? Read(string path)
    {
        if (SafeFile.Read(path) is not { } text)
            return null;
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(text);
        }
        catch (JsonException error)
        {
            Log.Error($"'{path}' is damaged, the defaults hold: {error.Message}");
            SafeFile.Write(path + ".damaged", text);
            return null;
        }
    }
}
