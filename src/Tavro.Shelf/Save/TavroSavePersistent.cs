using System.Text.Json;
using Tavro.Engine;

namespace Tavro.Shelf;

/// <summary>One object in a file of the player's folder. The caller says what it is: the file cannot.</summary>
public static class TavroSavePersistent
{
    private static readonly JsonSerializerOptions _withFields = new() { IncludeFields = true };

    public static bool Save<T>(T data, string path, string customExtension) =>
        SafeFile.Write(PathOf(path, customExtension), JsonSerializer.Serialize(data, _withFields));

    /// <summary>None when there is no such file, or it holds something else.</summary>
    public static T? Load<T>(string path, string customExtension)
    {
        try
        {
            return SafeFile.Read(PathOf(path, customExtension)) is { } text ? JsonSerializer.Deserialize<T>(text, _withFields) : default;
        }
        catch (JsonException error)
        {
            Log.Error($"'{path}.{customExtension}' is damaged: {error.Message}");
            return default;
        }
    }

    /// <summary>Inside the player's folder, whatever is asked for.</summary>
    private static string PathOf(string path, string extension)
    {
        string full = Path.GetFullPath(DataFolder.File($"{path}.{extension}"));
        return full.StartsWith(Path.GetFullPath(DataFolder.Path) + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? full
            : throw new ArgumentException($"'{path}' lies outside the player's folder.", nameof(path));
    }
}
