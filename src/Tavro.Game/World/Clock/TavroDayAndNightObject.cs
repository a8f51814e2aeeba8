/*
 * Shows one set of objects and enables one set of portals by day, another by night: Activate sends
 * both sets through Show with opposite states.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Things and ways that are there only by day, or only by night.</summary>
public sealed class TavroDayAndNightObject : TavroBehaviour
{
    public SceneObject[] daySceneItems { get; init; } = [];
    public SceneObject[] nightSceneItems { get; init; } = [];
    public TavroIslandTeleporter[] dayPortals { get; init; } = [];
    public TavroIslandTeleporter[] nightPortals { get; init; } = [];

    public void Activate(bool isNight)
    {
        Show(daySceneItems, dayPortals, !isNight);
        // Runs second, so an object listed in both sets follows the night: there at night, gone by
        // day.
        Show(nightSceneItems, nightPortals, isNight);
    }

    private static void Show(SceneObject[] items, TavroIslandTeleporter[] portals, bool on)
    {
        foreach (var item in items)
            item.Active = on;
        foreach (var portal in portals)
            if (on)
                portal.EnablePortal();
            else
                portal.DisablePortal();
    }
}
