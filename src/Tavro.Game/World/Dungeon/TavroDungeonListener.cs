namespace Tavro.Game;

/// <summary>Stands beside a generator and hears how its levels come to be and go.</summary>
public abstract class TavroDungeonListener : TavroBehaviour
{
    /// <summary>The rooms are laid out; nothing stands yet.</summary>
    public virtual void OnPostDungeonLayoutBuild(DungeonGenerator dungeon, DungeonModel model) { }

    public virtual void OnDungeonDestroyed(DungeonGenerator dungeon) { }
}
