namespace Tavro.Game;

/// <summary>Back to the stone that was reached last, or to where people live. No ring is needed.</summary>
public sealed class TavroMenuSavePoint : TavroMenuWithTab
{
    protected override void Opened()
    {
        Show("General/Teleport", new TavroPanelTeleporter(TavroInteractableObjectTeleporter.GetDestinations([Save.Islands.currentCheckPointIslandID])));
        base.Opened();
    }
}
