namespace Tavro.Game;

/// <summary>The way of a save to its file and back.</summary>
public sealed partial class TavroSavePlayer
{
    private const string FilePrefix = TavroPlatformSaveDataMgr.Prefix;

    /// <summary>Told once whether the file is read and the state is ready.</summary>
    public Action<bool>? OnGameFileSuccessfullyLoaded;

    /// <summary>The callback hears whether it was written, and the flag it was given.</summary>
    public void SavePlayerPersistentData(bool isANewFile, Action<bool, bool>? completeCallback, bool saveToCloud)
    {
        string text = Convert.ToBase64String(GetSavePlayerDataByteArray());
        Files.SaveEncodedStringPlayerPersistentData(text, FilePrefix, slotIndex, slotID, isANewFile, completeCallback);
    }

    /// <summary>Keeps the game while it goes on. The callback hears whether it was written.</summary>
    public void SaveMeanwhile(Action<bool>? completeCallback) =>
        Files.SaveMeanwhile(GetSavePlayerDataByteArray(), FilePrefix, slotIndex, slotID, completeCallback);

    /// <summary>The same at once, for a game that ends.</summary>
    public bool SaveNow() => TavroPlatformSaveDataMgr.SaveNow(Convert.ToBase64String(GetSavePlayerDataByteArray()), FilePrefix, slotIndex, slotID);

    /// <summary>
    /// Reads the file of the slot; a slot without one gets it now. False when the file is damaged, or played in another window: it is left alone.
    /// </summary>
    public void LoadAndInitializeGameData(Action<bool> completeCallback)
    {
        OnGameFileSuccessfullyLoaded = completeCallback;
        if (TavroPlatformSaveDataMgr.Claim(FilePrefix, slotIndex, slotID))
            LoadPlayerPersistentData(OnLoadComplete);
        else
            Finish(isSuccess: false, isReady: false);
    }

    public void LoadPlayerPersistentData(Action<string?> completeCallback) =>
        Files.LoadEncodedStringPlayerPersistentData(FilePrefix, slotIndex, slotID, completeCallback);

    public static void DeletePlayerPersistentData(int slotIndex, string slotID, Action<bool>? callback) =>
        Files.DeletePlayerPersistentData(FilePrefix, slotIndex, slotID, callback);

    private static TavroPlatformSaveDataMgr Files =>
        TavroPlatformSaveDataMgr.core ?? throw new InvalidOperationException("Saves are kept by the platform manager: it has to be in the scene.");

    private void OnLoadComplete(string? data)
    {
        if (data == null)
        {
            SavePlayerPersistentData(isANewFile: true, OnSaveComplete, saveToCloud: false);
            return;
        }
        TavroSaveFailure.Last = TavroSaveFailure.Damaged;      // what is no text of a save is not even tried
        bool isLoaded = TryDecode(data) is { } bytes && LoadPlayerDataByteArray(bytes);
        Finish(isLoaded, isReady: isLoaded);
    }

    private void OnSaveComplete(bool isSuccess, bool isANewFile) => Finish(isSuccess, isReady: isANewFile);

    private void Finish(bool isSuccess, bool isReady)
    {
        if (isReady)
        {
            InitializeAchievementData();
            OverrideLoadedData();
        }
        var callback = OnGameFileSuccessfullyLoaded;
        OnGameFileSuccessfullyLoaded = null;
        callback?.Invoke(isSuccess);
    }

    /// <summary>Null for what no save could be.</summary>
    public static byte[]? TryDecode(string text)
    {
        var bytes = new byte[text.Length / 4 * 3];
        return Convert.TryFromBase64String(text, bytes, out int length) && length > 0 ? bytes[..length] : null;
    }
}
