using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>
/// Begins a block by itself, once, some time after the players have come. For what happens in passing: it is no event, and takes nothing from anybody.
/// </summary>
public sealed class TavroFlow_StartWithDelayHandler : TavroBehaviour
{
    public required string blockName { get; init; }
    public float delay { get; init; }

    protected override void OnStart() => Routine.Run(IEStart(), this);

    private IEnumerator<Wait> IEStart()
    {
        yield return Wait.Frame;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        Get<Flowchart>().Execute(blockName);
    }
}
