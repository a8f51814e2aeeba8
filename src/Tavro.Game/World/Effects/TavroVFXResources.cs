using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Short effects by name: puffs, splashes, sparks. Each comes from the pool and goes back by itself.</summary>
public static class TavroVFXResources
{
    private const float ShotShade = 0.3f;

    private static readonly Dictionary<string, Template> _templates = [];

    public static IReadOnlyCollection<Template> All => _templates.Values;

    /// <summary>How they look; a name can stand for several clouds at once.</summary>
    public static void Define(string name, params ParticleLook[] looks) => Define(name, null, looks);

    /// <param name="landing">Shown wherever a particle comes down.</param>
    public static void Define(string name, TavroVFXData? landing, params ParticleLook[] looks) => _templates[name] = new Template(name, () =>
    {
        var item = new SceneObject(name);
        foreach (var look in looks)
            item.Components.Add(new Emitter(look));
        item.Components.Add(new TavroBurstParticleSystems());
        item.Components.Add(new TavroPuffAutoDestroy());
        if (landing != null)
            item.Components.Add(new TavroEffectParticleCollision { collisionVFX = landing });
        return item;
    });

    /// <summary>A whole scene of strokes, things and sounds. One that repeats for ever stays until <see cref="End"/>.</summary>
    public static void Define(string name, params FlourishPart[] parts) => _templates[name] = new Template(name, () =>
    {
        var flourish = new Flourish(parts);
        var item = new SceneObject(name) { Components = { flourish, Fades() } };
        if (float.IsFinite(flourish.Length))
            item.Components.Add(new TavroEffectAutoDestroy { lifeTime = flourish.Length });
        return item;
    });

    /// <summary>What flies: it goes where its launcher moves it, and leaves a band behind.</summary>
    public static void DefineShot(string name, Inks tail, float width, params FlourishPart[] parts) => _templates[name] =
        new Template(name, () =>
        {
            var shot = new SceneObject(name) { Components = { new Flourish(parts), new TavroStreakTrail { Inks = tail, height = width }, Fades() } };
            shot.Children.Add(FlightShade.Below(shot, ShotShade));
            return shot;
        });

    /// <summary>A beam, with what is seen where it begins, and where it ends on something.</summary>
    public static void DefineBeam(string name, Inks inks, float width, FlourishPart[] begin, FlourishPart[] end) => _templates[name] =
        new Template(name, () =>
        {
            var hit = new SceneObject("hit") { Active = false, Components = { new Flourish(end) } };
            return new SceneObject(name)
            {
                Components = { new Flourish(begin), new LaserBeam { Inks = inks, width = width, HitEffect = hit }, Fades() }, Children = { hit },
            };
        });

    /// <summary>Whoever is done with it lets it fade before it is taken back.</summary>
    private static TavroAutoDespawner Fades() => new() { destroyTime = 0.3f, Enabled = false };

    /// <summary>A puff and a sound, either of which may be missing.</summary>
    public static void Play(string name, Vector3 place, string cue = "")
    {
        if (name.Length > 0)
            Play(name, place, yaw: 0);
        if (cue.Length > 0)
            GameLoop.Current.Sound.Play(cue, place);
    }

    /// <summary>How somebody comes out of nothing, by what he is.</summary>
    public static string GetSpawnVFX(TavroCharacter character) =>
        character.isDummyTarget ? "appear_dummy"
            : !character.isEnemy || character.isLocalPlayer ? "appear"
            : character.isBossEnemy ? "appear_boss"
            : "appear_monster";

    /// <summary>Turned and larger or smaller: water flies ahead, and a heavy blow has more sparks.</summary>
    public static SceneObject? Play(string name, Vector3 place, float yaw, float size = 1)
    {
        if (Look(name) is not { } template)
            return null;
        var item = GameLoop.Current.Pools.Game.Spawn(template, place);
        (item.Yaw, item.LocalScale) = (yaw, new(size));
        return item;
    }

    /// <summary>Stays with a unit: a state that it is in, what it gathers.</summary>
    public static SceneObject? Begin(string name, SceneObject unit) => Begin(Look(name), unit);

    public static SceneObject? Begin(Template? look, SceneObject unit)
    {
        if (look == null)
            return null;
        var item = GameLoop.Current.Pools.Game.Spawn(look, parent: unit);
        (item.LocalRotation, item.LocalScale) = (Quaternion.Identity, Vector3.One);      // as it left its last place
        item.Find<TavroBurstParticleSystems>()?.SetLoop(true);
        return item;
    }

    /// <summary>Lets what stays with a unit fade, and takes it back.</summary>
    public static void End(SceneObject? item)
    {
        if (!item.IsLive())
            return;
        if (!item.IsActive)
        {
            GameLoop.Current.Pools.Game.Despawn(item);      // its unit has left before it, and comes again
            return;
        }
        item.Find<TavroBurstParticleSystems>()?.StopParticles();      // clouds go back by themselves
        if (item.Find<TavroAutoDespawner>() is not { } despawner)
            return;
        item.Get<Flourish>().Finish();
        despawner.Enabled = true;
    }

    /// <summary>What the data says: on the ground or beside the place, with its sound, and with a jolt. Null is nothing.</summary>
    public static void Show(TavroVFXData? effect, Vector3 place)
    {
        if (effect == null)
            return;
        if (effect.vfx != null)
            GameLoop.Current.Pools.Game.Spawn(
                effect.vfx, (effect.baseRaycast ? GameLoop.Current.Physics.SnapToGround(place + Vector3.UnitY) : place) + effect.offset);
        if (effect.cue.Length > 0)
            GameLoop.Current.Sound.Play(effect.cue, place);
        if (effect.shakeCamera)
            TavroMainController.core?.ShakeCamera();
    }

    /// <summary>An unknown name shows nothing, and we hear of it.</summary>
    public static Template? Look(string name)
    {
        var look = Find(name);
        if (look == null && _templates.Count > 0)
            GameLoop.Miss("effect", name);
        return look;
    }

    /// <summary>The effect of a name, for the data.</summary>
    public static Template? Find(string name) => _templates.GetValueOrDefault(name);
}
