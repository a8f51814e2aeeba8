using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What drifts through the air of an island. Its definition says which of them; a story may choose another one.</summary>
public sealed class TavroIslandAmbientVFX : TavroCore<TavroIslandAmbientVFX>
{
    public List<SceneObject> vfx { get; } = [];

    /// <param name="index">-1 changes nothing.</param>
    public void Activate(int index)
    {
        if (index >= 0 && index < vfx.Count)
            vfx[index].Active = true;
    }

    public void Deactivate()
    {
        foreach (var effect in vfx)
            effect.Active = false;
    }
}
