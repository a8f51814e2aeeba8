namespace Tavro.Game;

/// <summary>Books about everything that can be learnt. Whoever opens them finds what he knows, and puts it on his keys.</summary>
public sealed class TavroInteractableObjectSkillAlbum : TavroInteractableObject
{
    /// <summary>Some villagers keep such books as well.</summary>
    public static TavroIslandObjectUIKeyAction Browse { get; } =
        new("Skills", static reader => reader.SetActivePlayerMenu(TavroPlayerMenuResourcesRef.MenuName.PlayerMenu_skillAlbum));

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) => [Browse, .. ReadNote(key: 1)];
}
