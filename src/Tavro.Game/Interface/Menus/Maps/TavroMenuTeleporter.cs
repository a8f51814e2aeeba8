namespace Tavro.Game;

/// <summary>Where one can go through a ring.</summary>
public sealed class TavroMenuTeleporter : TavroMenuWithTab
{
    /// <param name="ring">Takes them there. A story may send them without one.</param>
    public void Show(TavroInteractableObjectTeleporter? ring = null) => Show("Island/Rings", new TavroPanelTeleporter(
        TavroInteractableObjectTeleporter.GetDestinations(), ring == null ? null : island => ring.Teleport(island, island.checkPointSpawnDirection)));
}
