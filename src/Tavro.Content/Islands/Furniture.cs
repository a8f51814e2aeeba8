using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>A kind of thing that legends can name: a row of <see cref="FurnitureTable"/>.</summary>
internal sealed class Furniture
{
    /// <summary>In a box: as much as the line says with <c>long=</c>.</summary>
    public const float Long = 0;

    /// <summary>What every line may say.</summary>
    private const string Common = "reads size lift after";

    /// <summary>The models of things in a bag begin so far below their middle.</summary>
    private const float ItemMiddle = 0.8f;

    private static readonly Dictionary<string, Furniture> _all = FurnitureTable.All.ToDictionary(static kind => kind.Name);

    private readonly Func<LegendLine, Shape>? _look;

    public Furniture(string name) => Name = name;
    public Furniture(string name, Func<Shape> look) : this(name) => _look = _ => look();
    public Furniture(string name, Func<LegendLine, Shape> look) : this(name) => _look = look;

    public static Furniture? Find(string name) => _all.GetValueOrDefault(name);
    public static IEnumerable<string> Names => _all.Keys;

    public string Name { get; }

    /// <summary>It looks like this thing of the bag.</summary>
    public string Item { get; init; } = "";

    /// <summary>Where it has a look that is more than a model.</summary>
    public Func<SceneObject>? Build { get; init; }

    public float Size { get; init; } = 1;

    /// <summary>What stops walkers, in metres; null when they may pass.</summary>
    public Vector3? Box { get; init; }

    /// <summary>Metres around its middle in which nothing grows.</summary>
    public float Room { get; init; } = 0.8f;

    /// <summary>Only a ring of this radius is kept free beside that.</summary>
    public float Rim { get; init; }

    /// <summary>It stands on the ground with its foot; things of a bag only lie there.</summary>
    public bool HasShade => _look != null;

    /// <summary>Metres above the ground, or above the sea if it floats there.</summary>
    public float Lift { get; init; }
    public bool Floats { get; init; }

    /// <summary>From how far it can be used, and how high its prompt stands; 0 leaves that to what it does.</summary>
    public float Reach { get; init; }
    public float Prompt { get; init; }

    /// <summary>The prompt for what its line reads: most things have no letters on them, and are worth a look all the same.</summary>
    public string NotePrompt { get; init; } = FurnitureUses.ToLookAt;

    /// <summary>What players can do with it.</summary>
    public Func<SceneObject, LegendLine, TavroInteractableObject>? Does { get; init; }

    /// <summary>Lights, moving parts, sounds.</summary>
    public Action<SceneObject, LegendLine>? Parts { get; init; }

    /// <summary>It is not just a thing at a place: this puts it there.</summary>
    public Action<FurnishedPlace, LegendLine>? Place { get; init; }

    /// <summary>What its lines must say beside that, and what they may.</summary>
    public string Needs { get; init; } = "";
    public string Takes { get; init; } = "";

    /// <summary>The places of its line are the corners of a way.</summary>
    public bool IsWay { get; init; }

    public IEnumerable<string> Required => Needs.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    public IEnumerable<string> Options => $"{Common} {Needs} {Takes}".Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>One line may put many there: each has the name of the line and a number.</summary>
    public bool IsNumbered { get; init; }

    /// <summary>Each needs a line of its own, with a name of its own.</summary>
    public bool IsUnique(LegendLine line) => !IsWay && !IsNumbered && (Does != null || Place != null || line.Has("reads"));

    public Mesh Mesh(LegendLine line) => Kit.Mesh($"{Name} {line["look"]} {line["long"]}", () => _look!(line));

    public SceneObject Make(LegendLine line, Vector3 place, float yaw)
    {
        float size = line.Size("size", Size);
        string item = line.Has("of") ? line["of"] : Item;
        bool isItem = item.Length > 0;
        var thing = Build?.Invoke() ?? new SceneObject(line.Id);
        thing.Name = line.Id;
        thing.Yaw = yaw;
        thing.LocalScale = new(size);
        thing.LocalPosition = place + new Vector3(0, line.Size("lift", Lift) + (isItem ? size * ItemMiddle : 0), 0);
        if (isItem || _look != null)
            thing.Components.Add(new Model(isItem ? Things.Find(item) : Mesh(line)));
        if (Box is { } box)
        {
            thing.Layer = Layers.Buildings;
            var wall = (box.X == Long ? box with { X = line.Size("long", 1) } : box) / Size;
            thing.Components.Add(isItem ? Hull.Box(wall) : Hull.StandingBox(wall));
        }
        Parts?.Invoke(thing, line);
        if (Use(thing, line) is { } use)
            thing.Components.Add(use);
        return thing;
    }

    private TavroInteractableObject? Use(SceneObject thing, LegendLine line)
    {
        var use = Does?.Invoke(thing, line)
            ?? (line.Has("reads")
                ? new TavroInteractableObjectRoadSign { Kind = "readable", popupString = line.Text, Reach = 1.9f, PromptHeight = 1.9f }
                : null);
        if (use != null && Does != null && line.Has("reads"))
            use.Note = line.Text;
        if (use != null && line.Has("reads"))
            use.NotePrompt = NotePrompt;
        if (use != null && line.Has("after"))
            use.Since = line.Chapter("after");
        if (use != null && Reach > 0)
            use.Reach = Reach;
        if (use != null && Prompt > 0)
            use.PromptHeight = Prompt;
        return use;
    }
}
