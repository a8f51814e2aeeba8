using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Shows something where a particle of its object comes down: stones raise dust.</summary>
public sealed class TavroEffectParticleCollision : TavroBehaviour
{
    public required TavroVFXData collisionVFX { get; init; }

    protected override void OnWake()
    {
        foreach (var part in Object.Components)
            if (part is Emitter emitter)
                emitter.Landed = Show;
    }

    private void Show(Vector3 place) => TavroVFXResources.Show(collisionVFX, place);
}
