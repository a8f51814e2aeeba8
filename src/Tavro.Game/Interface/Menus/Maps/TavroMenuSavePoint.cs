namespace Tavro.Game;

/// <summary>A journey without a ring: back to the stone that was reached last, or to where people live. Nothing is saved here.</summary>
public sealed class TavroMenuSavePoint : TavroMenuWithTab
{
    protected override void Opened()
    {
        Show("General/Teleport", new TavroPanelTeleporter(TavroInteractableObjectTeleporter.GetDestinations([Save.Islands.currentCheckPointIslandID])));
        base.Opened();
    }
}
