using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A crop.</summary>
public sealed class SOFarmSeedData : IDefinition
{
    public string id = "";
    [Names<Sprite>] public string icon = "";

    /// <summary>Days from planting to harvest.</summary>
    public float harvestTime;

    /// <summary>What a harvest yields.</summary>
    public TavroMaterialData? loot;

    /// <summary>The plant's look per growth stage.</summary>
    public Template[] farmSeedObjects = [];

    /// <summary>The plant can wilt.</summary>
    public bool canWilt;

    /// <summary>Consecutive days unwatered (and not ripe) after which it wilts.</summary>
    public int wiltDayCount = 4;

    /// <summary>The wilted look.</summary>
    public Template? wiltObject;

    /// <summary>What collecting a wilted plant yields.</summary>
    public TavroMaterialData? wiltLoot;

    string IDefinition.Id => id;
}
