/*
 * Walks the public fields of a save by reflection, in two directions that share FieldsOf and so
 * agree on which fields count. Fill asks Make for a new value for each field and goes down into
 * parts and the records of lists, while Describe turns the same fields into indented text, so that
 * two saves can be compared as strings. Values come from a seeded Random, so a seed gives the same
 * save again as long as the fields stay the same. The definitions come from SOGameDatabase.core,
 * which has to be loaded before Fill meets a field that holds one.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Text;

namespace Tavro.Game.Tests.Data;

/// <summary>Fills every field of a save with something that is easily lost, and writes down what a save holds, field by field.</summary>
internal sealed class Filler(int seed)
{
    // What separates fields and lists, what the file has no letter for, what looks like an escape, and what means "nothing".
    private static readonly string[] _oddTexts = ["a=b@c~d^e#f?g:h", "餅 für Łódź 🐻", "100% %003D %beef %", "null", "", " \n\t\0", "%0025%"];

    private readonly Random _random = new(seed);

    /// <summary>Fields that are made anew when a file is read, or that live only while the game runs.</summary>
    private static bool IsKept(FieldInfo field) => !field.FieldType.IsAssignableTo(typeof(Delegate)) && field.Name is not
        ("slotIndex" or "slotID" or "loginTime" or "lastPlayingEncryptedDate" or "totalPlayTime" or "itemSlotIDs" or "itemQuantity"
        or "IsDestroying" or "interactableObject");

    /// <summary>A save consists of parts, and each has fields of its own.</summary>
    public static bool IsPart(Type type) => type.Name.StartsWith("Saved", StringComparison.Ordinal);

    /// <summary>
    /// Properties and private fields are left out, so neither Fill nor Describe notices them.
    /// </summary>
    private static IEnumerable<FieldInfo> FieldsOf(Type type) => type.GetFields(BindingFlags.Instance | BindingFlags.Public).Where(IsKept);

    /// <summary>
    /// Make returns null for what it changed in place or does not know, and the field then keeps
    /// its value.
    /// </summary>
    public void Fill(object target, int listLength = 2)
    {
        foreach (var field in FieldsOf(target.GetType()))
            if (Make(field.FieldType, field.GetValue(target), listLength) is { } value)
                field.SetValue(target, value);
    }

    public static string Describe(object? value)
    {
        var text = new StringBuilder();
        Describe(value, text, 0);
        return text.ToString();
    }

    private static void Describe(object? value, StringBuilder text, int depth)
    {
        switch (value)
        {
            case null: text.Append("none"); break;
            // Comes before the class case, which would write out the fields of the definition
            // instead of its id.
            case IDefinition definition: text.Append('<').Append(definition.Id).Append('>'); break;
            // Text has to be caught before IEnumerable, or it would be listed letter by letter.
            // The quotes tell empty text from a missing one.
            case string or float or Vector3 or DateTime: text.Append('"').Append(value).Append('"'); break;
            case IEnumerable list:
                foreach (object? item in list)
                    Describe(item, text.Append('\n').Append(' ', depth).Append("- "), depth + 2);
                break;
            case var record when record.GetType().IsClass:
                foreach (var field in FieldsOf(record.GetType()))
                    Describe(field.GetValue(record), text.Append('\n').Append(' ', depth).Append(field.Name).Append(": "), depth + 2);
                break;
            default: text.Append(value); break;
        }
    }

    private object? Make(Type type, object? old, int listLength)
    {
        if (type == typeof(string))
            return _oddTexts[_random.Next(_oddTexts.Length)];
        if (type == typeof(int))
            return _random.Next(-100, 1000);
        if (type == typeof(float))
            return (float)_random.Next(-100, 1000);
        if (type == typeof(bool))
            return _random.Next(2) == 0;
        if (type == typeof(Vector3))
            return new Vector3(_random.NextSingle() * 1e-6f, -3.25f, 1e9f);
        if (type.IsEnum)
            return Enum.GetValues(type).GetValue(_random.Next(Enum.GetValues(type).Length));
        // An array gets four entries whatever listLength is, and the text null becomes empty in
        // it.
        if (type == typeof(string[]))
            return Enumerable.Range(0, 4).Select(_ => (string)Make(typeof(string), null, 0)!).Select(text => text == "null" ? "" : text).ToArray();
        if (type.IsAssignableTo(typeof(IDefinition)))
            return Definition(type);
        // Arrays are IList too, but of fixed size, and are passed over here. A list keeps the
        // records it has: one record and a listLength of 2 make three.
        if (old is IList { IsFixedSize: false } list)
        {
            var item = type.GetGenericArguments()[0];
            for (int i = 0; i < listLength; i++)
            {
                object record = Activator.CreateInstance(item)!;
                // Lists inside the record grow by two whatever listLength is, since it is not
                // handed on.
                Fill(record);
                list.Add(record);
            }
        }
        else if (IsPart(type))
            Fill(old!, listLength);
        return null;
    }

    /// <summary>
    /// Takes a fixed entry for each type, so allItemData needs at least eight of them. An unlisted
    /// type gives null, which leaves the field alone.
    /// </summary>
    private static object? Definition(Type type) => type.Name switch
    {
        nameof(SOItemData) => SOGameDatabase.core.allItemData[7],
        nameof(SOIslandData) => SOGameDatabase.core.allIslandData[1],
        nameof(SOInteractableObjectData) => SOGameDatabase.core.allInteractableObjectData[2],
        nameof(SOShopData) => SOGameDatabase.core.allShopData[1],
        nameof(SOObjectiveData) => SOGameDatabase.core.allObjectiveData[3],
        nameof(SOMuseumData) => SOGameDatabase.core.allMuseumData[0],
        nameof(SOQuestHunterData) => SOGameDatabase.core.allQuestHunterData[0],
        _ => null,
    };
}
