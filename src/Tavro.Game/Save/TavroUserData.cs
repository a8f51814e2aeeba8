namespace Tavro.Game;

/// <summary>Holds the game being played. There is none before the first one, and the last one stays after the return to the title.</summary>
public sealed class TavroUserData
{
    public TavroUserData() => core = this;

    /// <summary>The newest one.</summary>
    public static TavroUserData? core { get; private set; }

    public TavroSavePlayer? curPlayerData { get; private set; }

    public static TavroSavePlayer? GetSelectedPlayerData() => core?.curPlayerData;

    /// <summary>A new game in this slot.</summary>
    public void Init(int slotIndex, string slotID)
    {
        var data = new TavroSavePlayer();
        data.Init(slotIndex, slotID);
        curPlayerData = data;
    }
}
