namespace Tavro.Game;

/// <summary>Can be picked up and put somewhere else.</summary>
public sealed class TavroInteractableObjectTransferable : TavroInteractableObject
{
    /// <summary>Whoever reaches for it first has it until it stands again.</summary>
    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player)
    {
        if (Carrier == null)
            yield return new("Carry", carrier => carrier.character?.carrying.OnCarrying(this));
    }

    protected override void Restore(string[] parameters)
    {
        // One of the scene stands where it was last put down.
        if (interactableObjectSaveData is { mode: TGC.IslandObjectMode.Premade } record && record.interactablePosition != default)
            (Object.Position, Object.Yaw) = (record.interactablePosition, record.interactableEulerAngle.Y);
    }
}
