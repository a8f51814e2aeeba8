using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Knows what a running game takes from island to island, and takes it down when the players return to the title.</summary>
public sealed class TavroGamePersistentMgr : TavroCore<TavroGamePersistentMgr>
{
    private const float Each = 0.2f;

    private readonly Routine _destroying = new();

    /// <summary>In the order in which it goes.</summary>
    public List<SceneObject> persistentObject { get; } = [];

    /// <summary>Makes an object a part of the running game. What came first is what the others lean on, and goes last.</summary>
    public void Keep(SceneObject item)
    {
        item.IsKept = true;
        item.Spawn();
        persistentObject.Insert(0, item);
    }

    /// <summary>Destroys the running game, one object after the other, and itself at last. Asked again meanwhile, it goes on.</summary>
    public void DestroyEverything(Action destroyCompleteCallback) => _destroying.StartIfIdle(IEDestroy(destroyCompleteCallback), this, Phase.RealTime);

    private IEnumerator<Wait> IEDestroy(Action destroyCompleteCallback)
    {
        // Whoever was called in a fight belongs to no island, and would come along into the next game.
        Pools.Game.Empty();
        // All of them rest before the first one goes: nothing runs on into what is no longer there.
        foreach (var item in persistentObject)
            if (item.IsLive())
                item.Active = false;
        foreach (var item in persistentObject)
        {
            yield return Wait.Seconds(Each);
            item.Live()?.Destroy();
        }
        destroyCompleteCallback();
        Object.Destroy();
    }
}
