using System.Globalization;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A file of the player's save folder.</summary>
public sealed record TavroFileInfo(string Name, string Data, DateTime LastUpdateTime);

/// <summary>
/// Keeps saves as text files and knows nothing of what they say. Each request answers a frame later, also while the game is paused. A
/// second one of the same kind takes the place of the first, whose callback is then never called; every delete counts.
/// </summary>
public sealed class TavroPlatformSaveDataMgr : TavroCore<TavroPlatformSaveDataMgr>
{
    private const string NoId = TavroGameData.DefaultSaveSlotID;

    private readonly Routine _initializing = new(), _writing = new(), _listing = new(), _loading = new();

    /// <summary>What the last listing found, newest first; null when the folder was empty.</summary>
    public TavroFileInfo[]? readFileInfos { get; private set; }

    private static string Folder => DataFolder.File("saves");

    public static string GetNewFileSlotId() => TavroMath.GetUniqueRandomPrefix();

    public static bool IsFileValid(string fileName) => fileName.StartsWith("S_", StringComparison.Ordinal) && fileName.Contains(".dat", StringComparison.Ordinal);

    /// <summary>-1 for what names no slot.</summary>
    public static int GetFileSlotIndex(string fileName) =>
        fileName.Split('_') is { Length: >= 3 } parts && int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out int index) ? index : -1;

    public static string GetFileSlotID(string fileName) => fileName.Split('_') is { Length: >= 3 } parts ? parts[2].Split('.')[0] : NoId;

    public void InitializeSaveData(Action<bool>? completeCallback) => _initializing.Start(After(() => completeCallback?.Invoke(true)), this, Phase.RealTime);

    /// <param name="completeCallback">Hears whether it was written, and whether the file is new.</param>
    public void SaveEncodedStringPlayerPersistentData(string encodedString, string fileName, int slotIndex, string slotID, bool isANewFile, Action<bool, bool>? completeCallback) =>
        _writing.Start(After(() => completeCallback?.Invoke(SafeFile.Write(PathOf(fileName, slotIndex, slotID), encodedString), isANewFile)), this, Phase.RealTime);

    /// <summary>Writes in this very moment: the game is about to end, and no later frame will come.</summary>
    public static bool SaveNow(string encodedString, string fileName, int slotIndex, string slotID) => SafeFile.Write(PathOf(fileName, slotIndex, slotID), encodedString);

    /// <param name="completeCallback">Hears the text, or null when there is no such file. One that cannot be read is an empty text.</param>
    public void LoadEncodedStringPlayerPersistentData(string fileName, int slotIndex, string slotID, Action<string?> completeCallback)
    {
        string path = PathOf(fileName, slotIndex, slotID);
        _loading.Start(After(() => completeCallback(File.Exists(path) ? SafeFile.Read(path) ?? "" : null)), this, Phase.RealTime);
    }

    /// <param name="completeCallback">Hears whether a file was deleted.</param>
    public void DeletePlayerPersistentData(string fileName, int slotIndex, string slotID, Action<bool>? completeCallback) =>
        Routine.Run(After(() => completeCallback?.Invoke(Delete(PathOf(fileName, slotIndex, slotID)))), this, Phase.RealTime);

    /// <summary>Lists the folder into <see cref="readFileInfos"/>.</summary>
    public void ReadSaveData(Action<bool>? completeCallback) => _listing.Start(IERead(completeCallback), this, Phase.RealTime);

    private static string PathOf(string fileName, int slotIndex, string slotID) => Path.Combine(Folder, $"{fileName}_{slotIndex}_{slotID}.dat");

    private static IEnumerator<Wait> After(Action action)
    {
        yield return Wait.Frame;
        action();
    }

    private static bool Delete(string path)
    {
        try
        {
            bool isThere = File.Exists(path);
            File.Delete(path);
            return isThere;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"'{path}' was not deleted: {error.Message}");
            return false;
        }
    }

    private IEnumerator<Wait> IERead(Action<bool>? completeCallback)
    {
        yield return Wait.Frame;
        var files = new DirectoryInfo(Folder) is { Exists: true } folder ? folder.GetFiles() : [];
        readFileInfos = files.Length == 0 ? null :
            [.. files.Select(file => new TavroFileInfo(file.Name, SafeFile.Read(file.FullName) ?? "", file.LastWriteTime)).OrderByDescending(file => file.LastUpdateTime)];
        completeCallback?.Invoke(true);
    }
}
