using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A way that nobody has to walk: it takes everybody along soon after it appears, or as soon as they can travel.</summary>
public sealed class TavroPortalAutoTeleport : TavroBehaviour
{
    private const float TriesEvery = 0.25f;

    public float teleportDelay { get; init; } = 2;

    protected override void OnStart() => Routine.Run(IETeleport(Get<TavroIslandTeleporter>()), this);

    private IEnumerator<Wait> IETeleport(TavroIslandTeleporter portal)
    {
        yield return Wait.Seconds(teleportDelay);
        while (!portal.TeleportToScene())
            yield return Wait.Seconds(TriesEvery);
    }
}
