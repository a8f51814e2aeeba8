/*
 * Opens and shuts portals, sends the players away, and sets or shows which island is the present
 * one. Each command looks up its portal, save or island only when it runs, and passes over what is
 * not there without reporting a miss.
 */
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>Opens a way to another island, or shuts it.</summary>
public sealed class TavroFlow_IslandTeleporter : StoryCommand
{
    public SceneItem teleporter;
    /// <summary>
    /// Fills the same field as teleporter; if an initializer sets both, the later one wins.
    /// </summary>
    public string sceneItemName { init => teleporter = value; }
    public bool enable = true;

    protected override void Do()
    {
        if (teleporter.Find<TavroIslandTeleporter>() is not { } portal)
            return;
        if (enable)
            portal.EnablePortal();
        else
            portal.DisablePortal();
    }
}

/// <summary>Sends everybody on a journey, or home. The scene is over with that: what is to be remembered comes before.</summary>
public sealed class TavroFlow_TeleportToScene : StoryCommand
{
    public SceneItem teleporter;
    public string sceneItemName { init => teleporter = value; }
    /// <summary>
    /// The portal is not looked up then; type and delay count only with this.
    /// </summary>
    public bool teleportToHome;
    public TGC.TeleportToHomeType teleportToHomeType;
    public float teleportToHomeDelay;

    /// <summary>
    /// Do ends the event itself, so this gives back what TavroFlow_ActivateEvent took.
    /// </summary>
    public override string Gives => "control";

    protected override void Do()
    {
        // The event ends and the players stand idle before the journey is asked for; time is not
        // resumed here.
        Events?.DeactivateEvent(resumeTime: false);
        foreach (var player in Players)
            player.character?.ChangeState(TGC.UnitState.Idle);
        if (teleportToHome)
            TavroMainController.core?.TeleportToHome(teleportToHomeType, teleportToHomeDelay);
        else
            teleporter.Find<TavroIslandTeleporter>()?.TeleportToScene();
    }
}

/// <summary>Lets the save count another island as the present one. Nobody travels.</summary>
public sealed class TavroFlow_SetActiveIslandData : StoryCommand
{
    public string islandSOData = "";
    public bool initializePreviousIslandID;

    public override IEnumerable<Reference> References => Names(("island", islandSOData));

    protected override void Do()
    {
        // Without a save or an id both ids stay as they are.
        if (Save is not { } save || islandSOData.Length == 0)
            return;
        save.currentIslandID = islandSOData;
        // Both ids are equal then; otherwise the previous one keeps its old value.
        if (initializePreviousIslandID)
            save.previousIslandID = islandSOData;
    }
}

public sealed class TavroFlow_DisplayIslandName : StoryCommand
{
    protected override void Do()
    {
        if (TavroIslandManager.core?.currentIslandSOData is { } island)
            TavroMainController.core?.DisplayIslandName(island);
    }
}

public sealed class TavroFlow_HideIslandName : StoryCommand
{
    protected override void Do() => TavroWorldNews.PlaceNamed.Raise("");
}
