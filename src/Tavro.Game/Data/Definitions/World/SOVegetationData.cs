namespace Tavro.Game;

/// <summary>A plant or rock that grows wild.</summary>
public sealed class SOVegetationData : IDefinition
{
    public string id = "";
    public bool isGrowing;

    /// <summary>In days.</summary>
    public float growTime;

    /// <summary>Young, half-grown and grown; of what doesn't grow, one is picked when it appears.</summary>
    public SOInteractableObjectData[] vegInteractableSOData = [];

    string IDefinition.Id => id;
}
