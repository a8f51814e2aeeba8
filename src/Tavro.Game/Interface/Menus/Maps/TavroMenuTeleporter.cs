namespace Tavro.Game;

/// <summary>The menu of a ring: all places to which it can take the players.</summary>
public sealed class TavroMenuTeleporter : TavroMenuWithTab
{
    /// <param name="ring">Takes them there. A story may send them without one.</param>
    public void Show(TavroInteractableObjectTeleporter? ring = null) => Show("Island/Rings", new TavroPanelTeleporter(
        TavroInteractableObjectTeleporter.GetDestinations(), ring == null ? null : island => ring.Teleport(island, island.checkPointSpawnDirection)));
}
