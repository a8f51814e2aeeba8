/*
 * Switches scene objects and portals between day and night. UpdateInRunTime stores the wanted
 * state and starts a routine that goes through the groups and calls Activate on each live one,
 * which turns one set on and the other off.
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

/// <summary>Switches them with the hour: not all at once, when somebody is looking.</summary>
public sealed class TavroDayAndNightObjectSwitcher : TavroCore<TavroDayAndNightObjectSwitcher>
{
    private const float Delay = 2.5f, LeastPause = 0.2f, MostPause = 0.5f;

    private readonly Routine _switching = new();
    /// <summary>
    /// Read anew for each group, so a change made during the pauses reaches the groups still to
    /// come.
    /// </summary>
    private bool _isNight;

    public void UpdateInRunTime(bool isNight, bool progressive)
    {
        _isNight = isNight;
        _switching.Start(IESwitch(progressive), this);
    }

    private IEnumerator<Wait> IESwitch(bool progressive)
    {
        // When not progressive, the routine meets no wait at all, and the groups switch in a
        // single pass.
        if (progressive)
            yield return Wait.Seconds(Delay);
        foreach (var group in Scenes.All<TavroDayAndNightObject>())
        {
            // A group may be destroyed during the pauses before its turn comes.
            if (group.IsLive())
                group.Activate(_isNight);
            if (progressive)
                yield return Wait.Seconds(Random.Range(LeastPause, MostPause));
        }
    }
}
