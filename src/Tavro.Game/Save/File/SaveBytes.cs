/*
 * Passes each item of a save to or from a byte stream, with one overload of Pass for each type.
 * Names are not written, so items must be read in the order and with the types they were written.
 */
namespace Tavro.Game;

/// <summary>The items of a save as its file holds them.</summary>
internal sealed class SaveBytes(TavroByteSerializer stream, bool isReading, float version) : SaveItems(isReading, version)
{
    protected override void Pass(string name, ref int value)
    {
        if (IsReading)
            value = stream.DeserializeInt();
        else
            stream.Serialize(value);
    }

    protected override void Pass(string name, ref float value)
    {
        // NaN and infinity become 0 on reading.
        if (IsReading)
            value = RecordText.Finite(stream.DeserializeFloat());
        else
            stream.Serialize(value);
    }

    protected override void Pass(string name, ref bool value)
    {
        if (IsReading)
            value = stream.DeserializeBool();
        else
            stream.Serialize(value);
    }

    /// <summary>
    /// Escaping is done by the callers in SaveItems.
    /// </summary>
    protected override void Pass(string name, ref string value)
    {
        if (IsReading)
            value = stream.DeserializeString();
        else
            stream.Serialize(value);
    }
}
