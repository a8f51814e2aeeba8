/*
 * Puts the people, the camera and the sky on the look island. Stage takes the places from the
 * ground plan and returns one object that holds everything; only the hero gets a mind, LookHero,
 * which turns the first player's input into animator flags and steps. The animator answers with
 * named events, so input and animation together decide when the hero walks. LookSky runs beside
 * them as an endless routine.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>Who lives on the look island, and its sky.</summary>
internal static class LookActors
{
    public static SceneObject Stage(GroundPlan plan)
    {
        var hero = Person("hero", "player_juno", plan.At(-1.3f, 2.3f), new LookHero());
        var sword = Kit.InRightHand("Sword", Props.Sword);
        hero.Find<Figure>()!.Held.Add(sword);
        hero.Components.Add(new Trail { Blade = sword });
        var camera = new VirtualCamera { Distance = 22 };
        return new SceneObject("stage")
        {
            Components = { new LookSky(), new WeatherAndNight() },
            Children =
            {
                hero,
                Person("heroine", "player_pip", plan.At(4.3f, -0.9f), yaw: 70),
                Person("farmer", "npc_tolliver", plan.At(2.9f, -4.2f), yaw: 20),
                Person("baker", "npc_dulcie", plan.At(-3.1f, -1.6f), yaw: -30),
                new SceneObject("camera") { Components = { camera, new LookCamera { Camera = camera, Target = hero } } },
            },
        };
    }

    private static SceneObject Person(string name, string id, Vector3 position, Component? mind = null, float yaw = 0)
    {
        var person = new SceneObject(name)
        {
            LocalPosition = position, Yaw = yaw, Layer = Layers.Player,
            Components = { new Walker(0.35f, 1.5f), new Animated(new Animator(UnitAnimator.Controller)), new Figure(People.Rig(id)) },
        };
        // LookHero looks up the walker and the animator on its own object, so a mind needs the
        // body made above. Without one, nothing here moves the person.
        if (mind != null)
            person.Components.Add(mind);
        return person;
    }
}

/// <summary>Walks by the first player's keys and strikes.</summary>
internal sealed class LookHero : Component
{
    private const float Speed = 4.5f, TurnPerStep = 18;

    private Walker _walker = null!;
    private Animator _animator = null!;

    protected override void OnWake()
    {
        _walker = Get<Walker>();
        _animator = Get<Animated>().Animator;
        // OnUpdate sets IsAttacking but leaves it to the event DisableWeaponTrail to clear it. A
        // strike whose animation does not send that event would keep the hero standing, since the
        // flag also stops the walking.
        _animator.Said = (name, _) =>
        {
            if (name is "EnableWeaponTrail" or "DisableWeaponTrail")
                Get<Trail>().IsEmitting = name == "EnableWeaponTrail";
            if (name == "CalculateAndDamageTarget")
                GameLoop.Current.Sound.Play("swing_light", Object);
            else if (name == "DisableWeaponTrail")
                _animator.Clear(UnitFlag.IsAttacking);
            else if (name is "FootL" or "FootR")
                GameLoop.Current.Sound.Play("step_grass", Object, volume: 0.6f);
        };
    }

    protected override void OnUpdate()
    {
        var input = GameLoop.Current.Input.Players[0];
        bool isAttacking = _animator.Is(UnitFlag.IsAttacking);
        if (input.Down("Attack") && !isAttacking)
            _animator.Set(UnitFlag.IsAttacking);
        var way = new Vector3(input.Axis("MoveX"), 0, -input.Axis("MoveY"));
        // Only a way that is too long is shortened: (1, 1) has length 1.41 and becomes (0.71,
        // 0.71), while a stick at 0.5 keeps its half speed of 2.25.
        if (way.Length() > 1)
            way = Vector3.Normalize(way);
        if (isAttacking)
            way = default;
        _animator.Set(UnitFlag.IsRunning, way != default);
        Object.TurnTowards(way, TurnPerStep);
        _walker.SimpleMove(way * Speed);
    }
}

internal sealed class LookCamera : Component
{
    public required VirtualCamera Camera { get; init; }
    public required SceneObject Target { get; init; }

    protected override void OnStart()
    {
        Camera.Follow(Target);
        Camera.Snap();
    }
}

/// <summary>Day, dusk, night and rain, one after the other, with their music.</summary>
internal sealed class LookSky : Component
{
    /// <summary>
    /// One hour takes 48 seconds, 8 to change and 40 to stay, and the round of four takes 192.
    /// </summary>
    private const float Each = 40, Change = 8;
    private static readonly (Sky Sky, string Music, string Ambience)[] _hours =
        [
            (Skies.Day, "mus_farm", "amb_birds"), (Skies.Dusk, "mus_farm", "amb_crickets"),
            (Skies.Night, "mus_farm_night", "amb_owls"), (Skies.Rain, "mus_farm", "amb_rain"),
        ];

    private readonly Routine _hoursPass = new();

    protected override void OnStart() => _hoursPass.Start(IEHoursPass(), this);

    private IEnumerator<Wait> IEHoursPass()
    {
        var game = GameLoop.Current;
        game.Scenery.Sky = _hours[0].Sky;
        for (int hour = 0; ; hour = (hour + 1) % _hours.Length)
        {
            var (sky, music, ambience) = _hours[hour];
            // Kept apart because the tween overwrites the scenery's sky as it goes, and each mix
            // must start from the same sky. In the first round both are Day, so no change shows.
            var before = game.Scenery.Sky;
            game.Sound.PlayMusic(music);
            var playing = game.Sound.Play(ambience);
            yield return Tweens.Value(this, 0, 1, Change, way => game.Scenery.Sky = Sky.Mix(before, sky, way)).With(Ease.QuadInOut);
            yield return Wait.Seconds(Each);
            // Not waited for: the old ambience fades while the next hour starts its own and
            // changes the sky.
            playing.FadeOut(Change);
        }
    }
}
