/*
 * Stores doubles and big integers through the text and generic calls of TavroSavePref. Each double
 * passes DoubleToString on its way in and StringToDouble on its way out, so the two must keep to
 * the same format.
 */
using System.Globalization;
using System.Numerics;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>The preferences: numbers of any length, kept as texts. Nothing of them is lost.</summary>
public static class TavroSavePrefNumbers
{
    extension(TavroSavePref)
    {
        public static void SaveDouble(string key, double value, int slotIndex) => TavroSavePref.Save(key, TavroSavePref.DoubleToString(value), slotIndex);

        // The default travels as text too, so a missing key takes the same path as a stored one. A
        // stored text that is no number gives 0, not the default.
        public static double LoadDouble(string key, int slotIndex, double defaultValue) =>
            TavroSavePref.StringToDouble(TavroSavePref.Load(key, slotIndex, TavroSavePref.DoubleToString(defaultValue)));

        // The default stands before the slot here, the other way round than in LoadDouble.
        public static double GetDouble(string key, double defaultValue, int slotIndex) => TavroSavePref.LoadDouble(key, slotIndex, defaultValue);
        public static double GetDouble(string key, int slotIndex) => TavroSavePref.LoadDouble(key, slotIndex, defaultValue: 0);

        // The invariant culture keeps 1.5 from becoming "1,5" on some systems, which the reader
        // would not accept.
        public static string DoubleToString(double target) => target.ToString("R", CultureInfo.InvariantCulture);

        /// <summary>0 for what is no number.</summary>
        public static double StringToDouble(string? target) =>
            double.TryParse(target, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) ? number : 0;

        public static void SaveBigInteger(string id, BigInteger val, int slotIndex) => TavroSavePref.Save(id, val, slotIndex);

        /// <summary>0 when there is none.</summary>
        public static BigInteger LoadBigInteger(string key, int slotIndex) => TavroSavePref.Load(key, slotIndex, BigInteger.Zero);
    }
}
