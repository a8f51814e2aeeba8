/*
 * Stages an endless fight for show, in which every blow, number and effect comes from a fixed
 * script and not from the rules of combat. Make sets up two people, two standing strays, eight
 * dummies and a camera under one stage. OnStart then gathers the dummies and starts IEFight, which
 * plays one round after another. The script speaks to the dummies by index, so their order in Make
 * and the numbers in IEFight belong together.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>A fight that goes on and on: two people, ten strays, and all that can be seen of it at the same time.</summary>
public sealed class PracticeBrawl : Component
{
    private const float Round = 3.2f;

    private readonly Routine _fight = new();
    /// <summary>
    /// Make fills these in the initializer, so a brawl created any other way would have no units
    /// when the fight starts.
    /// </summary>
    private SceneObject _hero = null!, _heroine = null!, _archer = null!, _giant = null!;
    private PracticeDummy[] _jellies = [];

    public static SceneObject Make(GroundPlan plan)
    {
        var brawl = new PracticeBrawl
        {
            _hero = Unit("hero", Kit.Rig("hero", () => Figures.Make(Figures.Hero)), plan.At(-2.6f, 0.6f), 80, armed: true),
            _heroine = Unit("heroine", Kit.Rig("heroine", () => Figures.Make(Figures.Heroine)), plan.At(-1.5f, 3.6f), 75),
            _archer = Strays.Stand("monster_orcWarrior", plan.At(-6.4f, -2.6f), 60),
            _giant = Strays.Stand("boss_crystalGuardian", plan.At(2.9f, -2.7f), -35),
        };
        var stage = new SceneObject("brawl") { Components = { brawl }, Children = { brawl._hero, brawl._heroine, brawl._archer, brawl._giant } };
        // Counted from 0, the heroine hits 2, 3 and 4 and the hero 0 and 1, while 5 is stunned, 6
        // vanishes and 7 burns. Whoever moves or inserts an entry has to change the indices in
        // IEFight.
        foreach (var (x, z, isPink) in ((float, float, bool)[])[
            (-0.7f, 0.5f, false), (-0.9f, -1, true), (3, 2.2f, true), (4.4f, 3.2f, false),
            (4.2f, 1.2f, false), (-5.2f, 2.9f, true), (6.2f, -0.9f, false), (-4.4f, -0.4f, false),
        ])
            stage.Children.Add(PracticeYard.MakeDummy(isPink ? "monster_lymePink" : "monster_lyme", plan.At(x, z)));
        stage.Children.Add(new SceneObject("camera")
        {
            LocalPosition = plan.At(0.3f, 0.4f) + new Vector3(0, 0.6f, 0),
            Components = { new VirtualCamera { Distance = 16.5f }, new WeatherAndNight() },
        });
        return stage;
    }

    private static SceneObject Unit(string name, Rig rig, Vector3 place, float yaw, bool armed = false)
    {
        var figure = new Figure(rig);
        if (armed)
            figure.Held.Add(Kit.InRightHand("Sword", Props.Sword));
        return new(name) { LocalPosition = place, Yaw = yaw, Components = { new Animated(new Animator(UnitAnimator.Controller)), figure } };
    }

    protected override void OnStart()
    {
        GameLoop.Current.Scenery.Sky = Skies.Day;
        // This takes all dummies in the scenes, not just those of the stage, and has to come
        // before the start, since the script reads the array from its first step.
        _jellies = [.. Scenes.All<PracticeDummy>()];
        _fight.Start(IEFight(), this);
    }

    private IEnumerator<Wait> IEFight()
    {
        while (true)
        {
            foreach (var jelly in _jellies)
                jelly.Reset();
            // The three states are kept in variables so that they can be ended with the round;
            // otherwise each round would add new ones.
            SceneObject? stunned = TavroVFXResources.Begin("state_stun", _jellies[5].Object);
            SceneObject? burning = TavroVFXResources.Begin("state_burn", _jellies[7].Object);
            SceneObject? warm = TavroVFXResources.Begin("state_regen", _heroine);
            var sign = new GroundSign { Shape = SignShape.Cone, Reach = 5.6f, Angle = 70 };
            var ground = new SceneObject("sign") { LocalPosition = _giant.Position, Yaw = _giant.Yaw, Components = { sign } }.Spawn();
            sign.Begin(1.5f);

            Find(_heroine).Set(UnitFlag.IsUsingSkill);
            yield return Wait.Seconds(0.35f);
            Find(_heroine).Set(UnitFlag.IsExecutingSkill);
            TavroVFXResources.Play("magnumSplitter", _jellies[3].Object.Position, 90);
            yield return Wait.Seconds(0.3f);
            for (int hit = 0; hit < 4; hit++)
            {
                // The first three hits take 21 + i, so 23, 24 and 25; the fourth takes 64 from
                // each and stuns for longer.
                foreach (int i in (int[])[2, 3, 4])
                    _jellies[i].Take(hit == 3 ? 64 : 21 + i, hit == 3 ? TGC.HitStunDelay.Long : TGC.HitStunDelay.Short, _heroine.Position);
                // The hero starts his swing here, 0.85 seconds into the round, and his sword lands
                // one pass later, at 1.05.
                if (hit == 1)
                {
                    Find(_hero).Set(UnitFlag.AttackCombo, 2);
                    Find(_hero).Set(UnitFlag.IsAttacking);
                    Shoot();
                }
                if (hit == 2)
                {
                    TavroVFXResources.Play("swing_sword1", _hero.Position, _hero.Yaw);
                    _jellies[0].Take(128, TGC.HitStunDelay.Long, _hero.Position);
                    _jellies[1].Take(47, TGC.HitStunDelay.Normal, _hero.Position);
                    _jellies[6].Object.Find<Figure>()!.Enabled = false;
                    TavroVFXResources.Play("pop", _jellies[6].Object.Position, 0);
                    // Without a damage manager the number is left out and the fight goes on.
                    TavroDamageMgr.core?.Show(20, _heroine.Position + new Vector3(0, 1.7f, 0), TavroWorldNews.Points.HP);
                }
                yield return Wait.Seconds(0.2f);
            }
            Find(_hero).Clear(UnitFlag.IsAttacking);
            Find(_heroine).Clear(UnitFlag.IsUsingSkill);
            Find(_heroine).Clear(UnitFlag.IsExecutingSkill);
            // The waits above come to 0.35 + 0.3 + 4 × 0.2 = 1.45 seconds, and 1.7 follow here. A
            // wait added above makes the round longer unless the 1.5 grows with it.
            yield return Wait.Seconds(Round - 1.5f);
            ground.Destroy();
            foreach (var state in (SceneObject?[])[stunned, burning, warm])
                TavroVFXResources.End(state);
        }
    }

    private void Shoot()
    {
        // Both ends are lifted from the ground to the height of a body. The way between them only
        // serves to turn the arrow.
        Vector3 from = _archer.Position + new Vector3(0.4f, 0.9f, 0.2f), to = _hero.Position + new Vector3(0, 0.8f, 0), way = to - from;
        // If the effect gives no object, nothing flies. Otherwise the arrow keeps an even speed
        // for 0.4 seconds and is ended on arrival.
        if (TavroVFXResources.Play("shot_arrow", from, SceneObject.YawOf(way)) is { } arrow)
            arrow.MoveTo(to, 0.4f).With(Ease.Linear).Then(() => TavroVFXResources.End(arrow));
    }

    /// <summary>
    /// The unit must have an Animated, as those made by Unit do.
    /// </summary>
    private static Animator Find(SceneObject unit) => unit.Find<Animated>()!.Animator;
}
