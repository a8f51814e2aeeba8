namespace Tavro.Game;

/// <summary>The items of a save in their order, in the direction and into the store it is made for.</summary>
internal abstract class SaveItems(bool isReading, float version)
{
    public bool IsReading => isReading;

    /// <summary>The form of the save that is read.</summary>
    public float Version => version;

    /// <summary>Whether it takes this item. What it does not take stays as it is.</summary>
    protected virtual bool Takes(string name) => true;

    protected abstract void Pass(string name, ref int value);
    protected abstract void Pass(string name, ref float value);
    protected abstract void Pass(string name, ref bool value);
    protected abstract void Pass(string name, ref string value);

    /// <param name="from">The version that brought the item: older saves do not have it.</param>
    public void Item(string name, ref int value, float from = 0)
    {
        if (Has(name, from))
            Pass(name, ref value);
    }

    public void Item(string name, ref float value, float from = 0)
    {
        if (Has(name, from))
            Pass(name, ref value);
    }

    public void Item(string name, ref bool value, float from = 0)
    {
        if (Has(name, from))
            Pass(name, ref value);
    }

    public void Item(string name, ref string value, float from = 0)
    {
        if (!Has(name, from))
            return;
        string text = IsReading ? "" : RecordText.Escape(value);
        Pass(name, ref text);
        if (IsReading)
            value = RecordText.Unescape(text);
    }

    public void Member<T>(string name, ref T value) where T : struct, Enum
    {
        if (!Has(name, from: 0))
            return;
        string text = value.ToString();
        Pass(name, ref text);
        // Newer saves are read for the list only, and may know a weather that this build does not.
        if (IsReading && (Version <= TavroGameData.GAME_VERSION || Enum.TryParse<T>(text, out _)))
            value = RecordText.ParseMember<T>(text);
    }

    /// <summary>A list of records; those that are read are given one by one to whoever adds them.</summary>
    public void List<T>(string name, List<T> records, float from = 0, char separator = '@', Action<T>? add = null) where T : SaveRecord, new()
    {
        if (!Has(name, from))
            return;
        string text = IsReading ? "" : RecordText.Write(records, '=', separator);
        Pass(name, ref text);
        if (IsReading)
            foreach (var record in RecordText.Read<T>(text, '=', separator, version))
                (add ?? records.Add)(record);
    }

    private bool Has(string name, float from) => Takes(name) && (!isReading || version >= from);
}
