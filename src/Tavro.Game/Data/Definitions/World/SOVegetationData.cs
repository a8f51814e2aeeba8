namespace Tavro.Game;

/// <summary>A plant or rock that grows wild.</summary>
public sealed class SOVegetationData : IDefinition
{
    public string id = "";
    public bool isGrowing;

    /// <summary>In days.</summary>
    public float growTime;

    /// <summary>One of these is picked when it appears.</summary>
    public SOInteractableObjectData[] vegInteractableSOData = [];

    string IDefinition.Id => id;
}
