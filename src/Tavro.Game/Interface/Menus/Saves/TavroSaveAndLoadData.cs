namespace Tavro.Game;

/// <summary>A row of the list of saves.</summary>
public sealed record TavroSaveAndLoadData(int slotIndex, string slotID, TavroSavePlayer? Save, float Version, DateTime Updated)
{
    public static readonly TavroSaveAndLoadData Empty = new(-1, "NULL", null, 0, default);

    /// <summary>How many saves stand before it.</summary>
    public int _index { get; init; }

    public bool IsEmpty => slotIndex < 0;

    /// <summary>Its text says nothing that could be played.</summary>
    public bool IsDamaged => !IsEmpty && Save == null && !IsLocked;

    /// <summary>The computer does not give out the file. It may be as good as any, so nothing is done to it.</summary>
    public bool IsLocked { get; init; }

    /// <summary>Begun, but no island was reached yet.</summary>
    public bool IsFreshSaveData => Save?.currentIslandID.Contains("NULL", StringComparison.Ordinal) == true;

    /// <summary>It is the game being played.</summary>
    public bool IsCurrent => slotIndex == TavroGameData.CurrentSaveSlotIndex && slotID == TavroGameData.CurrentSaveSlotID;

    public static TavroSaveAndLoadData? Read(TavroFileInfo file)
    {
        int index = TavroPlatformSaveDataMgr.GetFileSlotIndex(file.Name);
        if (index < 0)
            return null;
        string? text = file.Data;
        var header = text == null ? null : TavroSavePlayer.ReadHeader(text);
        return new(index, TavroPlatformSaveDataMgr.GetFileSlotID(file.Name), header?.Save, header?.Version ?? 0, file.LastUpdateTime)
        {
            IsLocked = text == null,
        };
    }
}
