namespace Tavro.Game;

/// <summary>A row of the list of saves.</summary>
public sealed record TavroSaveAndLoadData(int slotIndex, string slotID, TavroSavePlayer? Save, float Version, DateTime Updated)
{
    public static readonly TavroSaveAndLoadData Empty = new(-1, "NULL", null, 0, default);

    /// <summary>How many saves stand before it.</summary>
    public int _index { get; init; }

    public bool IsEmpty => slotIndex < 0;
    public bool IsDamaged => !IsEmpty && Save == null;

    /// <summary>Begun, but no island was reached yet.</summary>
    public bool IsFreshSaveData => Save?.currentIslandID.Contains("NULL", StringComparison.Ordinal) == true;

    /// <summary>It is the game being played.</summary>
    public bool IsCurrent => slotIndex == TavroGameData.CurrentSaveSlotIndex && slotID == TavroGameData.CurrentSaveSlotID;

    public static TavroSaveAndLoadData? Read(TavroFileInfo file)
    {
        int index = TavroPlatformSaveDataMgr.GetFileSlotIndex(file.Name);
        if (index < 0)
            return null;
        var header = TavroSavePlayer.ReadHeader(file.Data);
        return new(index, TavroPlatformSaveDataMgr.GetFileSlotID(file.Name), header?.Save, header?.Version ?? 0, file.LastUpdateTime);
    }
}
