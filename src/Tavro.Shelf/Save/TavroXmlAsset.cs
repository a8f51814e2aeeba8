using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Begins the game of the chosen slot, without reading its file.</summary>
public sealed class TavroXmlAsset : TavroBehaviour
{
    public void Init()
    {
        new TavroUserData().Init(TavroGameData.CurrentSaveSlotIndex, TavroGameData.CurrentSaveSlotID);
        Log.Info("Player Save Data Initialization Completed!!");
    }
}
