using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What shuts the players in while they fight: barriers that stand only then, and a way out that is closed meanwhile.</summary>
/// <param name="way">The way out or the ring that is closed, by its name, if there is one: whoever steps back from a blow would be elsewhere.</param>
public sealed class Enclosure(IReadOnlyList<SceneObject> barriers, string way = "")
{
    /// <summary>How far behind his partner a player is put: nearer than elsewhere, or he would stand outside the barrier.</summary>
    private const float BehindPlayer = 1.2f;

    private bool _wasOpen;

    public IReadOnlyList<SceneObject> Barriers => barriers;

    /// <param name="guest">Who has come in. The other player is brought along, also when he lies there: he would get up outside.</param>
    public void Shut(TavroPlayer? guest)
    {
        EnableBarriers();
        var (exit, ring) = (Find<TavroIslandTeleporter>(), Find<TavroInteractableObjectTeleporter>());
        _wasOpen = exit is { IsOpen: true } || ring is { isOpen: true };
        exit?.DisablePortal();
        ring?.SetOpen(false);
        if (guest is { PlayerIndex: > 0 })
            TavroMainController.Teleport1stPlayerTo2ndPlayer(BehindPlayer);
        else if (guest != null)
            TavroMainController.Teleport2ndPlayerTo1stPlayer(BehindPlayer);
    }

    /// <summary>A way that was closed before stays so.</summary>
    public void Open()
    {
        DisableBarriers();
        if (!_wasOpen)
            return;
        Find<TavroIslandTeleporter>()?.EnablePortal();
        Find<TavroInteractableObjectTeleporter>()?.SetOpen(true);
    }

    private T? Find<T>() where T : Component => way.Length > 0 ? GameLoop.Current.Scenes.Find(way)?.Find<T>() : null;

    private void EnableBarriers() => SetBarriers(true);
    private void DisableBarriers() => SetBarriers(false);

    private void SetBarriers(bool on)
    {
        foreach (var barrier in barriers)
            barrier.Active = on;
    }
}
