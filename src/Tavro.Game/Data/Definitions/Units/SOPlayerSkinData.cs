using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A look that a player can wear.</summary>
public sealed class SOPlayerSkinData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string icon = "";
    public SOItemData? itemData;

    /// <summary>What shines about whoever wears it.</summary>
    public Template? auraVFX;

    /// <summary>Left out of the vanity list.</summary>
    public bool hideSkin;

    string IDefinition.Id => id;
}
