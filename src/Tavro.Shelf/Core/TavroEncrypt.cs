using System.Globalization;
using Tavro.Engine;

namespace Tavro.Shelf;

/// <summary>A number in several parts, whose digits can be written as symbols. It hides nothing from anybody who looks.</summary>
public sealed class TavroEncrypt
{
    private const string Symbols = "kqzwxvjbhy";

    private int[] _data = new int[5];
    private int _current;

    public void SetDataLength(int ln) => _data = new int[Math.Max(ln, 0)];

    /// <summary>Each amount goes to the next part.</summary>
    public void AddValue(int val) => _data[_current = (_current + 1) % _data.Length] += val;

    /// <summary>Takes an amount back, as far as there is one: from the part that got the last, then from those before it.</summary>
    public void SubValue(int val)
    {
        for (int i = 0; i < _data.Length; i++)
        {
            ref int part = ref _data[(_current - i + _data.Length) % _data.Length];
            int taken = Math.Clamp(val, 0, Math.Max(part, 0));
            (part, val) = (part - taken, val - taken);
        }
    }

    public int GetValue() => _data.Sum();
    public string GetCombinationData() => string.Join(',', _data);

    public void SyncValue(string val) =>
        Take(val.Split(','), part => int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : null,
            "Synchronization Data Error : Different Data Length");

    /// <summary>Parts below 0 count as 0.</summary>
    public string GetEncryptedData() => string.Join('-', _data.Select(part => string.Concat(Digits(part).Select(digit => Symbols[digit - '0']))));

    public void DecryptData(string dData) => Take(dData.Split('-'), Read, "Decrypt Process Failed, Data Length Not Match !!");

    /// <summary>Reads a number, writes it again, and says in the log whether it is the same.</summary>
    public static void TestEncryption()
    {
        const string text = "qzw-xvjb-hyq-zwx-vjbh";
        var number = new TavroEncrypt();
        Log.Info($"First Data : {text}");
        number.DecryptData(text);
        Log.Info($"Total : {number.GetValue()}");
        Log.Info($"Encrypt Data : {number.GetEncryptedData()}");
        Log.Info(number.GetEncryptedData() == text ? "Encryption Success !!" : "Encryption Failed !!");
    }

    private static string Digits(int part) => Math.Max(part, 0).ToString(CultureInfo.InvariantCulture);

    private static int? Read(string part)
    {
        string digits = string.Concat(part.Select(letter => Symbols.IndexOf(letter)).Where(digit => digit >= 0));
        return int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : null;
    }

    private void Take(string[] parts, Func<string, int?> read, string lengthError)
    {
        if (parts.Length != _data.Length)
            Log.Error(lengthError);
        for (int i = 0; i < Math.Min(parts.Length, _data.Length); i++)
        {
            if (read(parts[i]) is { } number)
                _data[i] = number;
            else
                Log.Error("Decryption Process #2 Failed, Data Null !!");
        }
    }
}
