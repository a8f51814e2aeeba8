using System.Globalization;

namespace Tavro.Engine.Animation;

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

/// <summary>A state with numbers for names; a parameter that it does not use is -1.</summary>
/// <param name="Head">The state whose hooks hear of it: its own, or that of its group.</param>
/// <param name="Number">The parameter that completes its slot.</param>
/// <param name="BlendBy">The parameter that mixes its slots.</param>
/// <param name="Slots">The slot, the blended slots, or the slot with 0, 1, 2 ... behind it.</param>
/// <param name="StandIn">Played where neither unit nor table has a clip: nothing is seen, but the action has its effect.</param>
/// <param name="Ways">What leads on from this state and not from any.</param>
internal sealed record Node(int Head, int Number, int BlendBy, string[] Slots, Clip StandIn, Rule[] Ways);

/// <summary>The table with numbers for names, made once.</summary>
internal sealed class Graph
{
    private const int Numbered = 16;

    private readonly Dictionary<string, int> _states = [];

    public Graph(AnimatorController table)
    {
        Start = ReadParameters(table);
        foreach (var state in table.States)
            if (!_states.TryAdd(state.Name, _states.Count))
                throw new InvalidOperationException($"The state {state.Name} stands twice in the table.");
        foreach (var way in table.Transitions)
            foreach (string from in way.From?.Split(' ') ?? [])
                StateOf(from);      // or it would never be followed
        FromAny = [.. table.Transitions.Where(way => way.From == null).Select(ReadRule)];
        Nodes = [.. table.States.Select(state => ReadState(state, table.Transitions))];
    }

    public Dictionary<string, int> Parameters { get; } = [];

    /// <summary>Those of the parameters that are spent when they have led to another state.</summary>
    public List<int> Triggers { get; } = [];

    /// <summary>What every parameter is at first.</summary>
    public float[] Start { get; }
    public Rule[] FromAny { get; }
    public Node[] Nodes { get; }

    private float[] ReadParameters(AnimatorController table)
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
        return [.. start];
    }

    private Node ReadState(State state, Transition[] transitions) => new(
        Head: StateOf(state.PartOf ?? state.Name),
        Number: state.Number is { } number ? ParameterOf(number, state.Name) : -1,
        BlendBy: state.BlendBy is { } blend ? ParameterOf(blend, state.Name) : -1,
        Slots: state.Number != null ? [.. Enumerable.Range(0, Numbered).Select(i => state.Slot + i)]
            : state.Blend.Length > 0 ? state.Blend : [state.Slot],
        StandIn: new(.5f, false) { Events = [.. state.Needs.Select(need => new ClipEvent(.25f, need.Split('|')[0]))] },
        Ways: [.. transitions.Where(way => way.From != null && way.From.Split(' ').Contains(state.Name)).Select(ReadRule)]);

    private Rule ReadRule(Transition way) =>
        new(StateOf(way.To), [.. way.When.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(text => ReadCondition(text, way.To))], way);

    private Condition ReadCondition(string text, string place)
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

    private int StateOf(string name) => _states.TryGetValue(name, out int i) ? i
        : throw new InvalidOperationException($"The state {name} is named but not in the table.");

    private static float Parse(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
