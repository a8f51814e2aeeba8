using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Short effects by name: puffs, splashes, sparks. Each comes from the pool and goes back by itself.</summary>
public static class TavroVFX
{
    private static readonly Dictionary<string, Template> _templates = [];

    /// <summary>How they look; a name can stand for several clouds at once.</summary>
    public static void Define(string name, params ParticleLook[] looks) => _templates[name] = new Template(name, () =>
    {
        var item = new SceneObject(name) { Components = { new TavroEffectAutoDestroy { lifeTime = looks.Max(look => look.Duration + look.Life.Item2) } } };
        foreach (var look in looks)
            item.Components.Add(new Emitter(look));
        return item;
    });

    /// <summary>An unknown name shows nothing.</summary>
    public static void Play(string name, Vector3 place, string cue = "")
    {
        if (_templates.GetValueOrDefault(name) is { } template)
            GameLoop.Current.Pools.Game.Spawn(template, place);
        if (cue.Length > 0)
            GameLoop.Current.Sound.Play(cue, place);
    }

    /// <summary>What the data says: on the ground or beside the place, with its sound, and with a jolt. Null is nothing.</summary>
    public static void Show(TavroVFXData? effect, Vector3 place)
    {
        if (effect == null)
            return;
        if (effect.vfx != null)
            GameLoop.Current.Pools.Game.Spawn(effect.vfx, (effect.baseRaycast ? GameLoop.Current.Physics.SnapToGround(place + Vector3.UnitY) : place) + effect.offset);
        if (effect.cue.Length > 0)
            GameLoop.Current.Sound.Play(effect.cue, place);
        if (effect.shakeCamera)
            TavroMainController.core?.ShakeCamera();
    }

    /// <summary>The effect of a name, for the data.</summary>
    public static Template? Find(string name) => _templates.GetValueOrDefault(name);
}
