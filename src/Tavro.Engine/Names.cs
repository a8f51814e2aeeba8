namespace Tavro.Engine;

/// <summary>
/// This text is the name of something else, and that must exist: <c>[Names&lt;Cue&gt;] public string openCue</c> names a sound. The check of the
/// content looks up every name that is marked so, wherever it is written down.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class NamesAttribute(Type what) : Attribute
{
    public Type What => what;

    /// <summary>What stands around the name: of "Items/log" the data may say only "log".</summary>
    public string Before { get; init; } = "";
    public string After { get; init; } = "";
}

/// <typeparam name="T">What has the name: <c>Cue</c> a sound, <c>Sprite</c> an icon, <c>Terms</c> a text, or a definition of the game.</typeparam>
public sealed class NamesAttribute<T>() : NamesAttribute(typeof(T));

/// <summary>
/// This text names nothing else: an id, a tag, words that are shown as they stand. On a type it speaks for all texts that say nothing themselves.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class)]
public sealed class NamesNothingAttribute : Attribute;
