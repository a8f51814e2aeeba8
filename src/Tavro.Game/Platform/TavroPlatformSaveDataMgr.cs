using System.Globalization;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A file of the player's save folder.</summary>
public sealed record TavroFileInfo(string FullName, DateTime LastUpdateTime)
{
    public string Name => Path.GetFileName(FullName);

    /// <summary>Read each time it is asked for, and kept by nobody: fifteen saves are many megabytes. Null when the computer does not give it out.</summary>
    public string? Data => SafeFile.Read(FullName);
}

/// <summary>
/// Keeps saves as text files and knows nothing of what they say. Each request answers a frame later, also while the game is paused. A
/// second one of the same kind takes the place of the first, whose callback is then never called; every delete counts.
/// </summary>
public sealed class TavroPlatformSaveDataMgr : TavroCore<TavroPlatformSaveDataMgr>
{
    /// <summary>What the names of saves begin with: only such files are listed.</summary>
    public const string Prefix = "S";

    private const string NoId = TavroGameData.DefaultSaveSlotID;

    /// <summary>The file that is being written beside the game. Whatever is done with files after it waits for it.</summary>
    private static Task<Exception?> _besides = Task.FromResult<Exception?>(null);

    /// <summary>The save that is played here.</summary>
    private static (string Path, FileClaim? Claim) _own = ("", null);

    private readonly Routine _initializing = new(), _writing = new(), _listing = new(), _loading = new(), _waiting = new();

    /// <summary>What the last listing found, newest first; null when the folder was empty.</summary>
    public TavroFileInfo[]? readFileInfos { get; private set; }

    private static string Folder => DataFolder.File("saves");

    public static string GetFileName(int slotIndex, string slotID) => NameOf(Prefix, slotIndex, slotID);

    public static string GetNewFileSlotId() => TavroMath.GetUniqueRandomPrefix();

    /// <summary>
    /// Whether it is exactly the name of a slot's file: a copy that somebody has put beside it is another file, which nobody may take for the slot.
    /// </summary>
    public static bool IsFileValid(string fileName) => fileName == GetFileName(GetFileSlotIndex(fileName), GetFileSlotID(fileName));

    /// <summary>-1 for what names no slot.</summary>
    public static int GetFileSlotIndex(string fileName) =>
        fileName.Split('_') is { Length: >= 3 } parts && int.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out int index) ? index : -1;

    public static string GetFileSlotID(string fileName) => fileName.Split('_') is { Length: >= 3 } parts ? parts[2].Split('.')[0] : NoId;

    public void InitializeSaveData(Action<bool>? completeCallback) => _initializing.Start(After(() => completeCallback?.Invoke(true)), this, Phase.RealTime);

    /// <summary>
    /// From now on this save is played here, and nowhere else: two running games would each write over what the other has done. False while another one plays
    /// it.
    /// </summary>
    public static bool Claim(string fileName, int slotIndex, string slotID) => Claim(PathOf(fileName, slotIndex, slotID));

    /// <summary>Gives back the save that <see cref="Claim(string, int, string)"/> has taken: nobody plays it here any more.</summary>
    public static void LetGo()
    {
        _own.Claim?.Dispose();
        _own = ("", null);
    }

    /// <param name="completeCallback">Hears whether it was written, and whether the file is new.</param>
    public void SaveEncodedStringPlayerPersistentData(
        string encodedString, string fileName, int slotIndex, string slotID, bool isANewFile, Action<bool, bool>? completeCallback) =>
        _writing.Start(After(() =>
        {
            bool isWritten = SaveNow(encodedString, fileName, slotIndex, slotID);
            completeCallback?.Invoke(isWritten, isANewFile);
        }), this, Phase.RealTime);

    /// <summary>Writes in this very moment: the game is about to end, and no later frame will come.</summary>
    public static bool SaveNow(string encodedString, string fileName, int slotIndex, string slotID)
    {
        FinishWriting();
        string path = PathOf(fileName, slotIndex, slotID);
        return Claim(path) && IsWritten(path, SafeFile.TryWrite(path, encodedString));
    }

    /// <summary>Writes while the game goes on: a slow disk takes longer than a picture may.</summary>
    /// <param name="completeCallback">Hears whether it was written.</param>
    public void SaveMeanwhile(byte[] data, string fileName, int slotIndex, string slotID, Action<bool>? completeCallback)
    {
        FinishWriting();
        string path = PathOf(fileName, slotIndex, slotID);
        if (!Claim(path))
        {
            completeCallback?.Invoke(false);
            return;
        }
        var writing = _besides = Task.Run(() => SafeFile.TryWrite(path, Convert.ToBase64String(data)));
        _waiting.Start(IEWait(), this, Phase.RealTime);

        IEnumerator<Wait> IEWait()
        {
            yield return Wait.Until(() => writing.IsCompleted);
            bool isWritten = IsWritten(path, writing.Result);
            completeCallback?.Invoke(isWritten);
        }
    }

    /// <param name="completeCallback">Hears the text, or null when there is no such file. One that cannot be read is an empty text.</param>
    public void LoadEncodedStringPlayerPersistentData(string fileName, int slotIndex, string slotID, Action<string?> completeCallback)
    {
        string path = PathOf(fileName, slotIndex, slotID);
        _loading.Start(After(() =>
        {
            FinishWriting();
            completeCallback(File.Exists(path) ? SafeFile.Read(path) ?? "" : null);
        }), this, Phase.RealTime);
    }

    /// <param name="completeCallback">Hears whether a file was deleted.</param>
    public void DeletePlayerPersistentData(string fileName, int slotIndex, string slotID, Action<bool>? completeCallback) =>
        Routine.Run(After(() =>
        {
            FinishWriting();
            string path = PathOf(fileName, slotIndex, slotID);
            bool isDeleted = !IsPlayedElsewhere(path) && SafeFile.Delete(path);
            completeCallback?.Invoke(isDeleted);
        }), this, Phase.RealTime);

    /// <summary>Lists the folder into <see cref="readFileInfos"/>.</summary>
    public void ReadSaveData(Action<bool>? completeCallback) => _listing.Start(IERead(completeCallback), this, Phase.RealTime);

    protected override void OnDestroy()
    {
        FinishWriting();
        LetGo();
    }

    private static string NameOf(string prefix, int slotIndex, string slotID) => $"{prefix}_{slotIndex}_{slotID}.dat";

    private static string PathOf(string prefix, int slotIndex, string slotID) => Path.Combine(Folder, NameOf(prefix, slotIndex, slotID));

    private static void FinishWriting() => _besides.Wait();

    /// <summary>Beside the folder: in that are saves and nothing else.</summary>
    private static FileClaim? TakeClaim(string path) => FileClaim.Take(DataFolder.File($"{Path.GetFileName(path)}.lock"));

    private static bool Claim(string path)
    {
        if (path == _own.Path)
            return true;
        if (TakeClaim(path) is not { } claim)
        {
            TavroSaveFailure.Last = TavroSaveFailure.InUse;
            return false;
        }
        LetGo();
        _own = (path, claim);
        return true;
    }

    private static bool IsPlayedElsewhere(string path)
    {
        if (path == _own.Path)
            return false;
        using var claim = TakeClaim(path);
        return claim == null;
    }

    private static bool IsWritten(string path, Exception? error)
    {
        if (error == null)
            return true;
        Log.Error($"'{path}' was not written: {error.Message}");
        TavroSaveFailure.Last = SafeFile.IsDiskFull(error) ? TavroSaveFailure.NoSpace : TavroSaveFailure.NotWritable;
        return false;
    }

    private static IEnumerator<Wait> After(Action action)
    {
        yield return Wait.Frame;
        action();
    }

    private static FileInfo[] FindFiles()
    {
        try
        {
            return new DirectoryInfo(Folder) is { Exists: true } folder ? folder.GetFiles() : [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"'{Folder}' was not read: {error.Message}");
            return [];
        }
    }

    private IEnumerator<Wait> IERead(Action<bool>? completeCallback)
    {
        yield return Wait.Frame;
        FinishWriting();
        var found = new List<TavroFileInfo>();
        foreach (var file in FindFiles())
        {
            if (SafeFile.NameOfUnfinished(file.Name) is { } slot && IsFileValid(slot) && !IsPlayedElsewhere(Path.Combine(Folder, slot)))
                SafeFile.Delete(file.FullName);      // the machine has failed while it was written
            else
                found.Add(new(file.FullName, file.LastWriteTime));
        }
        readFileInfos = found.Count == 0 ? null : [.. found.OrderByDescending(file => file.LastUpdateTime)];
        completeCallback?.Invoke(true);
    }
}
