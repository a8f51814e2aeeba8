using System.Collections;

namespace Tavro.Engine.Flow;

/// <summary>
/// A story: blocks of commands by name, and variables. It reads like a script:
/// <code>
/// new Flowchart("farm")
/// {
///     ["Morning"] = [new Say(wren, "You're awake."), new If(HasBread) { new Say(wren, "And fed.") }, new Call("Weather")],
/// }
/// </code>
/// As a component it ends with its object.
/// </summary>
public sealed class Flowchart(string localizationId) : Component, IEnumerable<Block>
{
    private readonly Dictionary<string, Block> _blocks = [];
    private int _lastItem;

    public string Name => localizationId;

    /// <summary>Texts may name them: <c>$name</c>.</summary>
    public Dictionary<string, string> Variables { get; } = [];

    public IReadOnlyList<Command> this[string block]
    {
        set
        {
            Number(value);
            _blocks.Add(block, new Block(this, block, value));
        }
    }

    public Block? Find(string block) => _blocks.GetValueOrDefault(block);

    /// <summary>Begins a block, from its start if it is running already. False when there is none of this name.</summary>
    /// <param name="done">Called when it has come to its end, not when it is stopped.</param>
    public bool Execute(string block, Action? done = null) => Execute(block, done, caller: null);

    internal bool Execute(string block, Action? done, Block? caller)
    {
        if (Find(block) is not { } found)
        {
            Log.Error($"The story '{Name}' has no block '{block}'.");
            return false;
        }
        found.Start(done, caller);
        return true;
    }

    public bool IsExecuting(string block) => Find(block) is { IsRunning: true };

    public IEnumerable<Block> Executing => _blocks.Values.Where(block => block.IsRunning);

    public void Stop(string block) => Find(block)?.Stop();

    public void StopAll()
    {
        foreach (var block in _blocks.Values)
            block.Stop();
    }

    /// <summary>Puts the values of variables where a text names them.</summary>
    public string Fill(string text)
    {
        foreach (var (name, value) in Variables)
            text = text.Replace($"${name}", value, StringComparison.Ordinal);
        return text;
    }

    public IEnumerator<Block> GetEnumerator() => _blocks.Values.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected override void OnDisable() => StopAll();

    private void Number(IEnumerable<Command> commands)
    {
        foreach (var command in commands)
        {
            command.ItemId = ++_lastItem;
            command.Flowchart = this;
            if (command is ElseIf { Asked: var asked })
            {
                asked.ItemId = command.ItemId;
                asked.Flowchart = this;
            }
            if (command is Branch branch)
                Number(branch.Body);
        }
    }
}
