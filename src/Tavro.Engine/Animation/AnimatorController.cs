using System.Globalization;

namespace Tavro.Engine.Animation;

/// <summary>Told when the animator comes to its state and when it leaves. One instance for each animator.</summary>
public abstract class StateHook
{
    public virtual void Enter(Animator animator) { }
    public virtual void Leave(Animator animator) { }
    public static StateHook New<T>() where T : StateHook, new() => new T();
}

public sealed class State(string name)
{
    public string Name { get; } = name;

    /// <summary>The clip slot. With <see cref="Number"/> it is completed by that parameter: "Attack" becomes "Attack2".</summary>
    public string Slot { get; init; } = name;
    public string? Number { get; init; }

    /// <summary>Slots for the values 0, 1, 2 ... of a float parameter; the picture mixes two neighbours.</summary>
    public string[] Blend { get; init; } = [];
    public string? BlendBy { get; init; }

    public Func<StateHook>[] Hooks { get; init; } = [];

    /// <summary>The state whose hooks cover this one as well: they hear only of the way in and out of the whole group.</summary>
    public string? PartOf { get; init; }

    /// <summary>Clip events without which the action has no effect; "A|B" if one of them is enough.</summary>
    public string[] Needs { get; init; } = [];

    /// <summary>Standing and moving: the unit may do as it likes, so nobody need hear the end.</summary>
    public bool IsFree { get; init; }

    /// <summary>For a busy state without hooks: who gives the unit back its freedom.</summary>
    public string? EndedBy { get; init; }
}

/// <summary>A way from one state, from several ("Idle Run") or, without <see cref="From"/>, from any.</summary>
public sealed class Transition
{
    public string? From { get; init; }
    public required string To { get; init; }

    /// <summary>All of these hold: <c>IsRunning !IsWalking AttackCombo=2 PoseState&gt;0.5</c>. A trigger used here is spent.</summary>
    public string When { get; init; } = "";
    public bool AtEnd { get; init; }

    /// <summary>Already there: the clip starts over and no hook is told.</summary>
    public bool Restarts { get; init; }

    /// <summary>Forget what else is asked for, now and while it lasts: nobody finishes his meal after a blow.</summary>
    public bool DropsTriggers { get; init; }
}

/// <summary>The table of an animator, shared by all who use it. The first state is where everything comes to rest.
/// Transitions from any state come first, in their order: the first that holds decides, even if that means staying.</summary>
public sealed class AnimatorController
{
    /// <summary>Parameter names with a blank between them; numbers may have a start value: <c>AttackCombo=1</c>.</summary>
    public string Bools { get; init; } = "";
    public string Triggers { get; init; } = "";
    public string Ints { get; init; } = "";
    public string Floats { get; init; } = "";
    public required State[] States { get; init; }
    public required Transition[] Transitions { get; init; }

    /// <summary>Used where a unit brings no clip of its own.</summary>
    public ClipSet Clips { get; init; } = [];

    internal Graph Graph => field ??= new Graph(this);
}

internal enum Test { On, Off, Equal, Unequal, Above, Below }

internal readonly record struct Condition(int Parameter, Test Test, float Value)
{
    public bool Holds(float[] values) => Test switch
    {
        Test.On => values[Parameter] != 0,
        Test.Off => values[Parameter] == 0,
        Test.Equal => values[Parameter] == Value,
        Test.Unequal => values[Parameter] != Value,
        Test.Above => values[Parameter] > Value,
        Test.Below => values[Parameter] < Value,
    };
}

internal sealed record Rule(int To, Condition[] Conditions, Transition Row)
{
    public bool Holds(float[] values)
    {
        foreach (var condition in Conditions)
            if (!condition.Holds(values))
                return false;
        return true;
    }

    public bool Uses(int parameter)
    {
        foreach (var condition in Conditions)
            if (condition.Parameter == parameter)
                return true;
        return false;
    }
}

/// <summary>The table with numbers for names, made once.</summary>
internal sealed class Graph
{
    private const int Numbered = 16;

    public readonly Dictionary<string, int> Parameters = [], States = [];
    public readonly List<int> Triggers = [];
    public readonly float[] Start;
    public readonly Rule[] Any;
    public readonly Rule[][] Own;
    public readonly int[] Head, Number, BlendBy;
    public readonly string[][] Slots;               // the slot, the blended slots, or the slot with 0, 1, 2 ... behind it
    public readonly Clip[] StandIns;

    public Graph(AnimatorController table)
    {
        List<float> start = [];
        foreach (string names in (string[])[table.Bools, table.Triggers, table.Ints, table.Floats])
            foreach (string text in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                var (name, value) = text.Split('=') is [var n, var v] ? (n, Parse(v)) : (text, 0);
                if (!Parameters.TryAdd(name, start.Count))
                    throw new InvalidOperationException($"The parameter {name} stands twice in the table.");
                if (names == table.Triggers)
                    Triggers.Add(start.Count);
                start.Add(value);
            }
        Start = [.. start];

        foreach (var state in table.States)
            if (!States.TryAdd(state.Name, States.Count))
                throw new InvalidOperationException($"The state {state.Name} stands twice in the table.");
        Head = [.. table.States.Select(s => StateOf(s.PartOf ?? s.Name))];
        Number = [.. table.States.Select(s => s.Number is { } name ? ParameterOf(name, s.Name) : -1)];
        BlendBy = [.. table.States.Select(s => s.BlendBy is { } name ? ParameterOf(name, s.Name) : -1)];
        Slots = [.. table.States.Select(s => s.Number != null ? [.. Enumerable.Range(0, Numbered).Select(i => s.Slot + i)]
            : s.Blend.Length > 0 ? s.Blend : new[] { s.Slot })];
        StandIns = [.. table.States.Select(s => new Clip(.5f, false) { Events = [.. s.Needs.Select(e => new ClipEvent(.25f, e.Split('|')[0]))] })];

        Rule Compile(Transition t) => new(StateOf(t.To), [.. t.When.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(c => Condition(c, t.To))], t);
        Any = [.. table.Transitions.Where(t => t.From == null).Select(Compile)];
        Own = [.. table.States.Select(s => table.Transitions.Where(t => t.From != null && t.From.Split(' ').Contains(s.Name)).Select(Compile).ToArray())];
        foreach (var t in table.Transitions)
            foreach (string from in t.From?.Split(' ') ?? [])
                StateOf(from);
    }

    private Condition Condition(string text, string place)
    {
        if (text[0] == '!')
            return new(ParameterOf(text[1..], place), Test.Off, 0);
        int at = text.AsSpan().IndexOfAny('=', '>', '<');
        if (at < 0)
            return new(ParameterOf(text, place), Test.On, 0);
        bool not = text[at - 1] == '!';
        var test = text[at] switch { '>' => Test.Above, '<' => Test.Below, _ => not ? Test.Unequal : Test.Equal };
        return new(ParameterOf(text[..(not ? at - 1 : at)], place), test, Parse(text[(at + 1)..]));
    }

    private int ParameterOf(string name, string place) => Parameters.TryGetValue(name, out int i) ? i
        : throw new InvalidOperationException($"{place} asks for the parameter {name}, which is not in the table.");

    private int StateOf(string name) => States.TryGetValue(name, out int i) ? i
        : throw new InvalidOperationException($"The state {name} is named but not in the table.");

    private static float Parse(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
