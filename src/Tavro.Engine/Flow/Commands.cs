namespace Tavro.Engine.Flow;

/// <summary>A pause in game time.</summary>
public sealed class Pause(float seconds) : Command
{
    protected override IEnumerator<Wait> IEDo()
    {
        yield return Wait.Seconds(seconds);
    }
}

/// <summary>Runs another block of the same story, and by default waits for its end.</summary>
public sealed class Call(string block, bool waits = true) : Command
{
    public string Block => block;
    public bool IsWaiting => waits;
    public override IEnumerable<Reference> References => [new("block", block)];

    public override void Enter(Entry entry)
    {
        bool isFound = Flowchart.Execute(block, waits ? entry.Continue : null);
        if (!waits || !isFound)
            entry.Continue();
    }

    public override void Stop() => Flowchart.Stop(block);
}

/// <summary>Ends a block, or without a name all of them, this one too.</summary>
public sealed class StopStory(string? block = null) : Command
{
    public override IEnumerable<Reference> References => block == null ? [] : [new("block", block)];

    protected override void Do()
    {
        if (block == null)
            Flowchart.StopAll();
        else
            Flowchart.Stop(block);
    }
}

public sealed class Broadcast(string message) : Command
{
    protected override void Do() => GameLoop.Current.Messages.Send(message);
}

public sealed class WaitForMessage(string message) : Command
{
    public override void Enter(Entry entry) => GameLoop.Current.Messages.On(message).Once(Flowchart, entry.Continue);
}

public sealed class SetVariable(string name, string value) : Command
{
    protected override void Do() => Flowchart.Variables[name] = Flowchart.Fill(value);
}

/// <summary>Anything that is worth no command of its own.</summary>
public sealed class Act(Action action) : Command
{
    protected override void Do() => action();
}
