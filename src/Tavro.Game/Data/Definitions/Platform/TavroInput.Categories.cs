namespace Tavro.Game;

/// <summary>What keys are sorted by.</summary>
public sealed partial class TavroInput
{
    /// <summary>How the controls menu groups the actions.</summary>
    public enum ActionCategory { Combat, Interaction, UI, Shop, Inventory, Map, Event, Other, Fixed }

    /// <summary>Which actions are on at the same time.</summary>
    public enum MapCategory { Combat, Interaction, UI, Shop, Inventory, Map, Event, Other, Fixed }
}
