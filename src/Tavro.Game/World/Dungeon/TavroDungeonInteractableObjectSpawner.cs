namespace Tavro.Game;

/// <summary>Here something stands as soon as the level does: it bears the name of its place.</summary>
public sealed class TavroDungeonInteractableObjectSpawner(Func<TavroInteractableObject> make) : TavroBehaviour
{
    public void Spawn()
    {
        var thing = make().Object;
        (thing.Name, Object.Name) = (Object.Name, $"place of {Object.Name}");
        thing.Spawn(Object);
    }
}
