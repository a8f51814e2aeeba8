using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Islands;

/// <summary>A small meadow on which everything can be looked at from all sides.</summary>
public sealed class PracticeYard : GroundPlan
{
    public const string Lawn = "Scene_Lawn";

    public override float Size => 64;

    protected override Vector2[][] Paths { get; } = [[new(-19, 5.5f), new(-8, 6.8f), new(4, 6.4f), new(19, 8)]];

    public override float Inland(float x, float z) => (1 - new Vector2(x / 26, z / 17).Length()) * 15 + (Noise.Smooth(x * 0.16f + 5, z * 0.16f) - 0.5f) * 4;

    public override float Height(float x, float z)
    {
        float inland = Inland(x, z);
        return (inland < 0 ? Math.Max(inland * 0.34f, -2.2f) : 0.85f * (1 - MathF.Exp(-inland * 0.42f))) + (Noise.Smooth(x * 0.2f, z * 0.2f + 9) - 0.5f) * 0.35f * Math.Clamp(inland * 0.3f, 0, 1);
    }

    /// <summary>Nothing but grass and a camera.</summary>
    public static IEnumerable<float> BuildLawn(List<SceneObject> roots)
    {
        var island = new IslandBuilder(new PracticeYard(), seed: 5);
        yield return 0.6f;
        new Flora(island).GrowMeadow(flowers: 110, grass: 900);
        roots.AddRange(island.Roots);
        roots.Add(new SceneObject("camera") { Components = { new VirtualCamera { BlendTime = 0, Damping = default, Offset = default } } });
    }
}
