namespace Tavro.Game;

/// <summary>A way to wear one's hair.</summary>
public sealed class SOHairData : IDefinition
{
    public string id = "";

    /// <summary>The term of its name.</summary>
    public string NameTerm => "Hair/" + id;

    string IDefinition.Id => id;
}
