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
