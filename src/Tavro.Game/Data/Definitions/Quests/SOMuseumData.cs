/*
 * Pairs donation counts with rewards: each entry of museumItems holds how many donations it takes
 * and the material given for them.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Gifts for donations.</summary>
public sealed class SOMuseumData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string icon = "";
    public TavroMuseumItemData[] museumItems = [];

    string IDefinition.Id => id;
}

public sealed class TavroMuseumItemData
{
    /// <summary>Donations needed.</summary>
    public int donateCount;
    public TavroMaterialData? reward;
}
