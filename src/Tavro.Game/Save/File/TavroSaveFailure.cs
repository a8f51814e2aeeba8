namespace Tavro.Game;

/// <summary>What kept a save from being written or read, as the terms that tell players so.</summary>
public static class TavroSaveFailure
{
    public const string NoSpace = "Notification/SaveDataNoSpace", NotWritable = "Notification/SaveDataNotWritable",
        Damaged = "Notification/DamagedSaveData", Newer = "Notification/NewerSaveData", InUse = "Notification/SaveDataInUse";

    /// <summary>The latest one; it stays until the next.</summary>
    public static string Last { get; internal set; } = Damaged;
}
