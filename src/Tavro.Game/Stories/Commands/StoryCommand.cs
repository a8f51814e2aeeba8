using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>A line of a story that reaches into the running game. Definitions are given by their ids, things of the scene by their names; the check
/// of stories knows both, and what is missing all the same is said in the log and passed over.</summary>
public abstract class StoryCommand : Command
{
    protected static TavroSavePlayer? Save => TavroUserData.GetSelectedPlayerData();
    protected static TavroGameEventMgr? Events => TavroGameEventMgr.core;

    /// <summary>The event that is played here; in a talk, the villager.</summary>
    protected string OwnEvent => Events?.EventOf(Flowchart) ?? "";

    /// <summary>Who has begun the scene.</summary>
    protected static TavroPlayer? Player => Events?.InteractedPlayer;

    protected static List<TavroPlayer> Players => TavroPlayerController.core?.players ?? [];

    /// <summary>What it works on is not there: the story goes on without.</summary>
    protected void Miss(string what) => Log.Warn($"{this} finds no {what}.");

    protected static IEnumerable<Reference> Names(params ReadOnlySpan<(string Kind, string Name)> names)
    {
        var found = new List<Reference>();
        foreach (var (kind, name) in names)
            if (name.Length > 0)
                found.Add(new(kind, name));
        return found;
    }
}

/// <summary>Takes its time, and the story can wait for it: for as long as it should last, whatever becomes of it.</summary>
public abstract class TimedCommand : StoryCommand
{
    public bool waitUntilFinished;

    protected abstract float Duration { get; }

    public sealed override void Enter(Entry entry)
    {
        Do();
        if (waitUntilFinished)
            entry.Run(IEWait(Duration));
        else
            entry.Continue();
    }

    internal static IEnumerator<Wait> IEWait(float seconds)
    {
        yield return Wait.Seconds(seconds);
    }
}

/// <summary>Holds the story for a time of its own and one step more, so that what it shows is there when the next line comes.</summary>
public abstract class DelayedCommand : StoryCommand
{
    public float waitDelay = 0.35f;

    protected sealed override IEnumerator<Wait> IEDo()
    {
        Do();
        if (waitDelay > 0)
            yield return Wait.Seconds(waitDelay);
        yield return Wait.Frame;
    }
}

/// <summary>Concerns a unit: somebody by his name in the scene, or the players.</summary>
public abstract class UnitCommand : StoryCommand
{
    public SceneItem character;
    public string sceneItemName { init => character = value; }

    /// <summary>All players are meant; or with <see cref="isMasterPlayerOnly"/> the first.</summary>
    public bool IsPlayer;
    public bool isMasterPlayerOnly;

    protected abstract void Do(TavroCharacter unit);

    protected override void Do()
    {
        foreach (var unit in Targets())
            Do(unit);
    }

    protected IEnumerable<TavroCharacter> Targets()
    {
        if (IsPlayer)
            return Players.Take(isMasterPlayerOnly ? 1 : Players.Count).Select(player => player.character).OfType<TavroCharacter>().ToList();
        return character.Find<TavroCharacter>() is { } unit ? [unit] : [];
    }
}

/// <summary>A villager is meant, never a player.</summary>
public abstract class VillagerCommand : UnitCommand
{
    public SceneItem npc { init => character = value; }
}

/// <summary>Two players do it one after the other, which looks less like a parade. The story does not wait for the second.</summary>
public abstract class StaggeredCommand : UnitCommand
{
    private const float Between = 0.3f;

    private readonly Routine _players = new();

    protected sealed override void Do()
    {
        if (IsPlayer)
            _players.Start(IEDoEach(), Flowchart);
        else
            base.Do();
    }

    private IEnumerator<Wait> IEDoEach()
    {
        foreach (var unit in Targets())
        {
            Do(unit);
            yield return Wait.Seconds(Between);
        }
    }
}

/// <summary>A condition that asks the running game. Its values stand in parentheses, its lines in braces.</summary>
public abstract class StoryBranch : Branch
{
    protected static TavroSavePlayer? Save => TavroUserData.GetSelectedPlayerData();
    protected static TavroGameEventMgr? Events => TavroGameEventMgr.core;

    /// <inheritdoc cref="StoryCommand.OwnEvent"/>
    protected string OwnEvent => Events?.EventOf(Flowchart) ?? "";

    protected static SOGameDatabase Data => SOGameDatabase.core;
}
