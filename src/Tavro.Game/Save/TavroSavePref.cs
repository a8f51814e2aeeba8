using System.Globalization;
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Small settings, for the game as a whole (slot 0) and for each save slot. They reach the disk with <see cref="Save()"/>.</summary>
public static class TavroSavePref
{
    private static Preferences? _store;

    /// <summary>Opened again when the folder of the player's data has changed.</summary>
    private static Preferences Store => _store is { } store && store.Path == FilePath ? store : _store = new Preferences(FilePath);
    private static string FilePath => DataFolder.File("preferences.json");

    public static bool Save() => Store.Flush();

    public static void Save<T>(string id, T val, int slotIndex) where T : IParsable<T>
    {
        if (val is bool isOn)
            Save(id, isOn, slotIndex);      // who asks for any kind of value comes here with this one too
        else
            Store.Set(Key(id, slotIndex), val);
    }

    public static void Save(string id, bool val, int slotIndex) => Store.Set(Key(id, slotIndex), val ? 1 : 0);
    public static void Save(string id, Color val, int slotIndex) => Store.Set(Key(id, slotIndex), TavroMath.ColorToInt(val));

    public static void Save(string id, Vector3 val, int slotIndex) =>
        Store.Set(Key(id, slotIndex), string.Create(CultureInfo.InvariantCulture, $"{val.X}|{val.Y}|{val.Z}"));

    /// <summary>The stored value, or the default when there is none.</summary>
    public static T Load<T>(string key, int slotIndex, T defaultValue) where T : IParsable<T> =>
        typeof(T) == typeof(bool) ? (T)(object)Load(key, slotIndex, (bool)(object)defaultValue) : Store.Get(Key(key, slotIndex), defaultValue);

    /// <summary>True only for a stored 1.</summary>
    public static bool Load(string key, int slotIndex, bool defaultValue) => Store.Get(Key(key, slotIndex), defaultValue ? 1 : 0) == 1;

    public static Color LoadColor(string key, int slotIndex) => TavroMath.IntToColor(Store.Get(Key(key, slotIndex), 0));

    /// <summary>Zero for what is no vector.</summary>
    public static Vector3 LoadVector3(string key, int slotIndex)
    {
        var parts = Store.Get(Key(key, slotIndex), "").Split('|');
        Span<float> numbers = stackalloc float[3];
        for (int i = 0; i < 3; i++)
            if (i >= parts.Length || !float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                return Vector3.Zero;
        return new(numbers);
    }

    public static bool HasKey(string id, int slotIndex) => Store.Has(Key(id, slotIndex));
    public static void DeleteKey(string id, int slotIndex) => Store.Remove(Key(id, slotIndex));
    public static void DeleteAll() => Store.Wipe();

    private static string Key(string id, int slotIndex) => $"{slotIndex}_{id}";
}
