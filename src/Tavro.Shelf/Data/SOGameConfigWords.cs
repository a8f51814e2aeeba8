using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>The configuration: numbers and names that no rule asks for.</summary>
public static class SOGameConfigWords
{
    extension(SOGameConfig config)
    {
        /// <summary>Seconds that something lies about before it is gone.</summary>
        public float ITEM_LOOT_DISSAPEAR_TIME => 120;

        public int DEFAULT_INTERACTABLE_OBJECT_DAMAGE => 1;

        /// <summary>Seconds between two looks for a place to walk to.</summary>
        public float AI_OPT_NAVPOSITION_DELAY => 5;

        /// <summary>Tags of things that lie about, and of nothing.</summary>
        public string TAG_ITEMS => "Items";
        public string TAG_NONE => "-";
    }
}
