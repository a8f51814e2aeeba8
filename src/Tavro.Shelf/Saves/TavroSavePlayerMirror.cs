/*
 * Writes the whole save to the preferences of its slot and reads it back, with one Describe for
 * both directions. The marker key decides whether there is a copy to load.
 */
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>The save: a copy of it in the preferences.</summary>
public static class TavroSavePlayerMirror
{
    private const string Marker = "orleniaFantasyGlyphWardens";

    extension(TavroSavePlayer save)
    {
        public bool HasSavePrefData() => TavroSavePref.HasKey(Marker, save.slotIndex);
        public void SetSavePrefData() => TavroSavePref.Save(Marker, TavroGameData.GAME_VERSION_CODE, save.slotIndex);

        /// <summary>A copy of everything.</summary>
        public void SavePlayerPrefData()
        {
            save.SetSavePrefData();
            // Only hands the values over; the Save that follows must come after it to include
            // them.
            save.Describe(new SavePreferences(save.slotIndex, isReading: false));
            TavroSavePref.Save();
        }

        /// <summary>False when there is no copy, or it cannot be read.</summary>
        public bool LoadPlayerPrefData()
        {
            if (!save.HasSavePrefData())
                return false;
            // Filled apart from the running save, which TakeOver replaces only once Describe and
            // FinishReading have succeeded. A damaged copy thus changes nothing.
            var loaded = new TavroSavePlayer();
            loaded.Init(save.slotIndex, save.slotID);
            try
            {
                loaded.Describe(new SavePreferences(save.slotIndex, isReading: true));
                loaded.FinishReading();
            }
            catch (SaveDamagedException error)
            {
                Log.Error($"The copy in the preferences is damaged: {error.Message}");
                return false;
            }
            save.TakeOver(loaded);
            return true;
        }
    }
}
