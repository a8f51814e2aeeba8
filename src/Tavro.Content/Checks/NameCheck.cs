using System.Collections;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Runtime.CompilerServices;
using Tavro.Content.Sounds;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Animation;
using Tavro.Engine.Audio;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Checks;

/// <summary>
/// Goes through definitions and things with all that hangs on them, and looks up every name that is written down there. What a text names is
/// said where the text is declared, by <see cref="NamesAttribute{T}"/>; one that says nothing is a mistake too, so no new member is left out.
/// </summary>
internal sealed class NameCheck
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
    private const BindingFlags Hidden = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Type, Member[]> _members = [];

    /// <summary>Where to add what is missing, for whoever does not look for it in a table of the content.</summary>
    private static readonly Dictionary<Type, string> _homes = new()
    {
        [typeof(Cue)] = " Sounds are made in Sounds/Effects.cs.", [typeof(Sprite)] = " Things are made in Models/Things.cs, signs drawn in Models/Signs.cs.",
        [typeof(Terms)] = " Texts stand in Text/en.txt.", [typeof(Template)] = " Looks stand in Fighting/FightLooks.cs, sparks in Particles.cs.",
    };

    private readonly Dictionary<Type, (string Kind, Func<string, bool> Has)> _known;
    private readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);
    private readonly HashSet<string> _mistakes;
    private readonly HashSet<string> _faultsOfAllClips;

    /// <summary>What the things are called that it has come across.</summary>
    public HashSet<string> Things { get; } = [];

    private sealed record Member(string Name, Func<object, object?> Get, NamesAttribute? Names, bool IsUndeclared);

    public NameCheck(GameLoop game, HashSet<string> mistakes)
    {
        _mistakes = mistakes;
        var cues = CueList.All.Select(cue => cue.Name).ToHashSet();
        _known = new()
        {
            [typeof(Cue)] = ("sound", cues.Contains), [typeof(Sprite)] = ("icon", game.Interface.Icons.Has),
            [typeof(Terms)] = ("text", term => game.Terms.Find(term) != null),
            [typeof(Template)] = ("effect", name => TavroVFXResources.Find(name) != null), [typeof(SceneLoad)] = ("scene", game.Scenes.Has),
        };
        foreach (var list in SOGameDatabase.core.All)
        {
            var ids = list.Keys.OfType<string>().ToHashSet();
            _known[list.Kind] = (WordFor(list.Kind), ids.Contains);
        }
        _faultsOfAllClips = [.. AnimatorCheck.Clips(UnitAnimator.Controller, [], TavroCharacterAnimationEvent.Known)];
        _mistakes.UnionWith(_faultsOfAllClips.Concat(AnimatorCheck.Table(UnitAnimator.Controller)).Select(fault => $"UnitClips, {fault}"));
    }

    /// <summary>What the code itself names, in constants and in lists that never change.</summary>
    public void ReadCode(params ReadOnlySpan<Assembly> code)
    {
        foreach (var part in code)
            foreach (var type in part.GetTypes().Where(type => !type.ContainsGenericParameters))
                foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                    if (field.GetCustomAttribute<NamesAttribute>() is { } names)
                        LookUpAll(names, field.GetValue(null), type.Name, field.Name);
    }

    /// <summary>Terms that stand in the middle of the code: whatever is written like one of a section that there is.</summary>
    public void ReadTexts(Terms terms, Assembly code)
    {
        if (code.Location.Length == 0)
            return;      // packed into one file, for players
        using var file = new PEReader(File.OpenRead(code.Location));
        var reader = file.GetMetadataReader();
        for (var at = reader.GetNextHandle(MetadataTokens.UserStringHandle(0)); !at.IsNil; at = reader.GetNextHandle(at))
            if (reader.GetUserString(at) is { Length: > 0 } text && terms.IsWrittenLikeTerm(text) && !terms.IsStem(text))
                Complain(code.GetName().Name!, "", $"there is no text '{text}'.");
    }

    /// <summary>Things with all their parts, as they stand on an island.</summary>
    public void Read(string place, IEnumerable<SceneObject> things)
    {
        foreach (var thing in things)
        {
            string here = $"{place}/{thing.Name}";
            Things.Add(thing.Name);
            foreach (var component in thing.Components)
                if (component is not (Flowchart or IStoryPart))      // the stories have a check of their own
                    ReadMembers(component, here, "");
            Read(here, thing.Children);
        }
    }

    /// <summary>Something of this kind and name must exist.</summary>
    public void Need<T>(string name, string place, string path = "") => LookUp(typeof(T), name, place, path);

    /// <param name="place">Where it stands, for whoever has to mend it; what has an id of its own is known by that.</param>
    /// <param name="path">The way from there to this object.</param>
    public void Read(object? value, string place, string path = "")
    {
        switch (value)
        {
            case null or string or SceneObject or Component or Delegate:
                break;
            case ClipSet clips:
                foreach (string fault in AnimatorCheck.Clips(UnitAnimator.Controller, clips, TavroCharacterAnimationEvent.Known))
                    if (!_faultsOfAllClips.Contains(fault))
                        Complain(place, path, fault);
                break;
            case Clip clip:
                foreach (var said in clip.Events)
                    if (!TavroCharacterAnimationEvent.Known.Contains(said.Name))
                        Complain(place, path, $"nobody knows the event {said.Name}.");
                break;
            case IEnumerable list:
                int index = 0;
                foreach (object? item in list)
                    Read(item, place, $"{path}[{index++}]");
                break;
            case FlourishPart:
            case { } data when data.GetType() is { IsValueType: false, Namespace: "Tavro.Game" }:
                if (!_seen.Add(value))
                    break;
                if (value.GetType().GetField("id")?.GetValue(value) is { } id)
                    (place, path) = ($"{WordFor(value.GetType())} '{id}'", "");
                ReadMembers(value, place, path);
                break;
        }
    }

    private void ReadMembers(object owner, string place, string path)
    {
        foreach (var member in MembersOf(owner.GetType()))
        {
            object? value = member.Get(owner);
            string way = path.Length > 0 ? $"{path}.{member.Name}" : member.Name;
            if (member.IsUndeclared)
                Complain(owner.GetType().Name, member.Name, "say with [Names<...>] what this text names, or with [NamesNothing] that it is only a text.");
            else if (member.Names is { } names)
                LookUpAll(names, value, place, way);
            else
                Read(value, place, way);
        }
    }

    private void LookUpAll(NamesAttribute names, object? value, string place, string path)
    {
        foreach (string name in TextsIn(value).Where(name => name.Length > 0))
            LookUp(names.What, names.Before + name + names.After, place, path);
    }

    private void LookUp(Type kind, string name, string place, string path)
    {
        if (!_known[kind].Has(name))
            Complain(place, path, $"there is no {_known[kind].Kind} '{name}'.{_homes.GetValueOrDefault(kind)}");
    }

    private void Complain(string place, string path, string what) => _mistakes.Add($"{place}{(path.Length > 0 ? ", " : "")}{path}: {what}");

    /// <summary>
    /// What somebody writes down when he makes one: fields, and properties that keep what they are given. What only the game itself sets is left out.
    /// </summary>
    private static Member[] MembersOf(Type type)
    {
        if (_members.TryGetValue(type, out var known))
            return known;
        List<Member> found = [];
        for (var part = type; part is { Namespace: { } space } && space.StartsWith("Tavro", StringComparison.Ordinal); part = part.BaseType)
        {
            foreach (var field in part.GetFields(Own))
                Add(field, field.FieldType, field.GetValue);
            foreach (var property in part.GetProperties(Own))
                if (property.GetIndexParameters().Length == 0 && property.GetMethod is { IsPublic: true } && property.SetMethod is null or { IsPublic: true }
                    && (property.IsDefined(typeof(NamesAttribute)) || part.GetField($"<{property.Name}>k__BackingField", Hidden) != null))
                    Add(property, property.PropertyType, property.GetValue);
            // A text that a thing is made with and keeps to itself: "class Heard(string cue)".
            foreach (var field in part.GetFields(Hidden))
                if (field.FieldType == typeof(string) && !part.IsDefined(typeof(NamesNothingAttribute)) && field.Name is ['<', .. var name, '>', 'P'])
                    found.Add(new(name, field.GetValue, null, IsUndeclared: true));
        }
        return _members[type] = [.. found];

        void Add(MemberInfo member, Type kind, Func<object, object?> get)
        {
            var names = member.GetCustomAttribute<NamesAttribute>();
            bool isText = IsText(kind);
            bool isFree = member.Name is "id" or "Name" || member.IsDefined(typeof(NamesNothingAttribute))
                || member.DeclaringType!.IsDefined(typeof(NamesNothingAttribute));
            if (names != null || (isText ? !isFree : !kind.IsValueType))
                found.Add(new(member.Name, get, names, IsUndeclared: isText && names == null));
        }
    }

    /// <summary>A text, several, or several with something else: <c>(string Item, int Quantity)[]</c>.</summary>
    private static bool IsText(Type type) => type == typeof(string) || type.IsArray && IsText(type.GetElementType()!)
        || type.IsAssignableTo(typeof(ITuple)) && type.GetGenericArguments() is [var first, ..] && first == typeof(string);

    private static IEnumerable<string> TextsIn(object? value) => value switch
    {
        string text => [text],
        ITuple row => TextsIn(row[0]),
        IDictionary rows => TextsIn(rows.Keys),
        IEnumerable list => list.Cast<object?>().SelectMany(TextsIn),
        _ => [],
    };

    /// <summary>SOFarmSeedData: "FarmSeed".</summary>
    public static string WordFor(Type type) => type.Name.Replace("SO", "", StringComparison.Ordinal).Replace("Data", "", StringComparison.Ordinal);
}
