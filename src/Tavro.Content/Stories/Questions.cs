using System.Reflection;
using System.Reflection.Emit;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>A condition asks about something of this kind here. The check of the stories looks it up.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
internal sealed class AsksAttribute(string kind) : Attribute
{
    public string Kind => kind;

    /// <summary>It is no definition: some scene has to make it.</summary>
    public bool IsMade { get; init; }

    /// <summary>The number behind it is asked about as well: some scene has to make exactly this value, unless it is the first.</summary>
    public bool WithValue { get; init; }
}

/// <summary>
/// What conditions ask about, such as <c>new If(() => Now.Holds("macaron") > 0)</c>. They are code, and some of it runs once in a long game: so the names are
/// read where they stand, in the calls themselves.
/// </summary>
internal static class Questions
{
    private const byte TwoBytes = 0xFE;
    private const BindingFlags Own = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<short, OpCode> _codes = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!)
        .ToDictionary(static code => code.Value);

    private sealed record Question(AsksAttribute About, string Name) : IStoryPart
    {
        public IEnumerable<Reference> References => About.IsMade ? [] : [new(About.Kind, Name)];
        public IEnumerable<Reference> Needs => About.IsMade ? [new(About.Kind, Name)] : [];
        public IEnumerable<Reference> Makes => [];
    }

    public static IEnumerable<(string Place, IStoryPart Part)> In(Assembly code)
    {
        var asked = new Dictionary<int, AsksAttribute?>();
        foreach (var type in code.GetTypes())
            foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
                foreach (var question in Read(method, asked))
                    yield return ($"A condition in {OutermostOf(type).Name}", question);
    }

    /// <summary>The text and the call stand beside each other, with nothing but numbers between them.</summary>
    private static IEnumerable<Question> Read(MethodBase method, Dictionary<int, AsksAttribute?> asked)
    {
        byte[] body = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        string? text = null;
        int number = 0;
        for (int at = 0; at < body.Length;)
        {
            var code = _codes[body[at] == TwoBytes ? (short)(TwoBytes << 8 | body[at + 1]) : body[at]];
            at += code.Size;
            if (code == OpCodes.Ldstr)
                text = method.Module.ResolveString(BitConverter.ToInt32(body, at));
            else if (code == OpCodes.Call && text != null && Find(method, BitConverter.ToInt32(body, at), asked) is { } about)
                yield return new(about, about.WithValue && number > 0 ? $"{text} = {(TGC.EventSelfSwitch)number}" : text);
            else if (NumberIn(code, body, at) is { } next)
                number = next;
            else
                text = null;
            at += code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
        }
    }

    private static int? NumberIn(OpCode code, byte[] body, int at) =>
        code == OpCodes.Ldc_I4 ? BitConverter.ToInt32(body, at)
        : code == OpCodes.Ldc_I4_S ? (sbyte)body[at]
        : code.Value >= OpCodes.Ldc_I4_M1.Value && code.Value <= OpCodes.Ldc_I4_8.Value ? code.Value - OpCodes.Ldc_I4_0.Value
        : null;

    private static AsksAttribute? Find(MethodBase caller, int token, Dictionary<int, AsksAttribute?> asked)
    {
        if (!asked.TryGetValue(token, out var about))
        {
            about = caller.Module.ResolveMethod(
                token, caller.DeclaringType?.GetGenericArguments(), caller.IsGenericMethod ? caller.GetGenericArguments() : null)?
                .GetParameters().Select(static parameter => parameter.GetCustomAttribute<AsksAttribute>()).FirstOrDefault(static found => found != null);
            asked[token] = about;
        }
        return about;
    }

    private static Type OutermostOf(Type type) => type.DeclaringType is { } outer ? OutermostOf(outer) : type;
}
