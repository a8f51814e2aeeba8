using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>The items of a save as the preferences hold them, each under its name.</summary>
/// <param name="names">Only these; all when there are none.</param>
internal sealed class SavePreferences(int slotIndex, bool isReading, params string[] names) : SaveItems(isReading, TavroGameData.GAME_VERSION)
{
    /// <summary>What was never kept stays as it is.</summary>
    protected override bool Takes(string name) =>
        (names.Length == 0 || names.Contains(name)) && (!IsReading || TavroSavePref.HasKey(name, slotIndex));

    protected override void Pass(string name, ref int value) => Pass<int>(name, ref value);
    protected override void Pass(string name, ref float value) => Pass<float>(name, ref value);
    protected override void Pass(string name, ref bool value) => Pass<bool>(name, ref value);
    protected override void Pass(string name, ref string value) => Pass<string>(name, ref value);

    private void Pass<T>(string name, ref T value) where T : IParsable<T>
    {
        if (IsReading)
            value = TavroSavePref.Load(name, slotIndex, value);
        else
            TavroSavePref.Save(name, value, slotIndex);
    }
}
