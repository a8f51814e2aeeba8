/*
 * Builds small test scenes on one island and lets the keyboard set off each blow, spell and effect
 * by name. The scene builders are iterators that plant the island in steps and fill the list of
 * roots only after their last yield. In the practice scene, PracticeKeys turns a key into an entry
 * of PracticeFighter.Deeds and calls Do(), which first calls Rest() and then runs one routine for
 * that deed. The routine plays the looks and calls Take() on the dummies, which show the hit and
 * slide away. Rest() brings fighter and dummies back to the places they noted on waking.
 */
using System.Numerics;
using Tavro.Content.Fighting;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Input;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>A small meadow to look at things and to try them out: every blow and spell is a key press away, and there are jellies that do not mind.</summary>
public sealed class PracticeYard : GroundPlan
{
    public const string Practice = "Scene_Practice", Brawl = "Scene_Brawl", Lawn = "Scene_Lawn";

    public override float Size => 64;

    protected override Vector2[][] Paths { get; } = [[new(-19, 5.5f), new(-8, 6.8f), new(4, 6.4f), new(19, 8)]];

    /// <summary>
    /// Above 0 is land, below 0 is sea. Without the noise the shore is an ellipse reaching 26 along
    /// x and 17 along z: the first term is 15 at the middle, 0 at (26, 0) and -15 at (52, 0). The
    /// noise makes the shore uneven.
    /// </summary>
    public override float Inland(float x, float z) => (1 - new Vector2(x / 26, z / 17).Length()) * 15 + (Noise.Smooth(x * 0.16f + 5, z * 0.16f) - 0.5f) * 4;

    public override float Height(float x, float z)
    {
        // Both branches give 0 at the shore, so beach and sea floor meet without a step. The floor
        // falls by 0.34 for each unit until it stops at -2.2; the land climbs quickly and levels
        // off below 0.85, with about 0.75 at inland 5. The bumps fade in from the shore and have
        // their full size from inland 3.3 on.
        float inland = Inland(x, z);
        return (inland < 0 ? Math.Max(inland * 0.34f, -2.2f) : 0.85f * (1 - MathF.Exp(-inland * 0.42f)))
            + (Noise.Smooth(x * 0.2f, z * 0.2f + 9) - 0.5f) * 0.35f * Math.Clamp(inland * 0.3f, 0, 1);
    }

    public static void Register(Scenes scenes)
    {
        scenes.Register(Lawn, BuildLawn);
        // Both yards share one builder and differ only in who is put there at the end.
        scenes.Register(Practice, roots => BuildYard(roots, AddPractice));
        scenes.Register(Brawl, roots => BuildYard(roots, static (roots, plan) => roots.Add(PracticeBrawl.Make(plan))));
    }

    /// <summary>Nothing but grass and a camera.</summary>
    private static IEnumerable<float> BuildLawn(List<SceneObject> roots)
    {
        var island = new IslandBuilder(new PracticeYard(), seed: 5);
        yield return 0.6f;
        new Flora(island).GrowMeadow(flowers: 110, grass: 900);
        roots.AddRange(island.Roots);
        roots.Add(new SceneObject("camera") { Components = { new VirtualCamera { BlendTime = 0, Damping = default, Offset = default } } });
    }

    /// <summary>
    /// Nothing here runs until the caller enumerates it, and roots gets its first entry only after
    /// the second yield, so it has to be run to its end.
    /// </summary>
    private static IEnumerable<float> BuildYard(List<SceneObject> roots, Action<List<SceneObject>, GroundPlan> addWhoIsThere)
    {
        var plan = new PracticeYard();
        var island = new IslandBuilder(plan, seed: 4);
        yield return 0.3f;
        var flora = new Flora(island);
        island.Take(0, 0, 7);
        island.Take(9, 0, 6);
        // The weight is 0 in the open middle, such as at (0, 0), and the full Lush value behind it
        // or far to the sides, such as at (0, -10) or (18, 0).
        island.Scatter(46, 1.5f, (x, z) => plan.Lush(x, z) * (z < -8.5f || MathF.Abs(x) > 17 ? 1 : 0), flora.PlantTree);
        island.Scatter(40, 0.8f, (x, z) => plan.Lush(x, z) * (z < -7 ? 0.6f : 0.02f), flora.PlantBush);
        // Within 1.2 of the path the weight is 0; elsewhere it is the same low value, however lush
        // the place is.
        island.Scatter(30, 0.6f, (x, z) => plan.PathDistance(x, z) < 1.2f ? 0 : 0.12f, flora.PutRock);
        yield return 0.7f;
        flora.GrowMeadow(flowers: 420, grass: 900);
        roots.AddRange(island.Roots);
        // Hits reach the numbers through the shared core, so another one is added only if none is
        // there yet.
        if (TavroDamageMgr.core == null)
            roots.Add(new SceneObject("numbers") { Components = { new TavroDamageMgr() } });
        addWhoIsThere(roots, plan);
    }

    private static void AddPractice(List<SceneObject> roots, GroundPlan plan)
    {
        // The fighter has to exist before the camera object, because PracticeKeys is handed its
        // PracticeFighter component.
        var fighter = MakeFighter(plan.At(-3, 0));
        roots.Add(fighter);
        foreach (var (x, z) in ((float, float)[])[(1.6f, 0), (2.9f, -1.9f), (3.1f, 1.7f)])
            roots.Add(MakeDummy("monster_lyme", plan.At(x, z)));
        roots.Add(new SceneObject("camera")
        {
            LocalPosition = plan.At(-0.2f, 0) + new Vector3(0, 0.8f, 0),
            Components = { new VirtualCamera { Distance = 15 }, new WeatherAndNight(), new PracticeKeys(fighter.Find<PracticeFighter>()!) },
        });
    }

    private static SceneObject MakeFighter(Vector3 place)
    {
        // The same sword object goes into the figure's hand and to the trail as its blade, so the
        // trail belongs to the sword that is seen.
        var sword = Kit.InRightHand("Sword", Props.Sword);
        var figure = new Figure(Kit.Rig("hero", () => Figures.Make(Figures.Hero)));
        figure.Held.Add(sword);
        var animator = new Animator(UnitAnimator.Controller);
        animator.Set(UnitFlag.PoseState, 1);
        // Rest() turns the fighter back to a fixed yaw of 90, so a change of the yaw here has to
        // be made there too.
        return new SceneObject("fighter")
        {
            LocalPosition = place, Yaw = 90,
            Components = { new Animated(animator), figure, new Trail { Blade = sword }, new PracticeFighter() },
        };
    }

    /// <summary>
    /// PracticeDummy looks for a Figure and an Animated on its own object when it wakes, so
    /// whatever stray is named here must come with both.
    /// </summary>
    internal static SceneObject MakeDummy(string stray, Vector3 place)
    {
        var dummy = Strays.Stand(stray, place, yaw: -70);
        dummy.Components.Add(new PracticeDummy());
        return dummy;
    }
}

/// <summary>Does everything there is to do, one thing at a time.</summary>
public sealed class PracticeFighter : Component
{
    /// <summary>
    /// Both are seconds: the pause between the hits of one spell, and how long a sign is on the
    /// ground before an "m_" spell begins.
    /// </summary>
    private const float Between = 0.2f, WarnedFor = 0.9f;

    /// <summary>These draw in instead of pushing away.</summary>
    private static readonly HashSet<string> _pulling = ["grabbingWind", "frostNova", "blackHole", "m_grab"];

    /// <summary>
    /// Has to stay above Deeds: static initialisers run from top to bottom, and Deeds reads these
    /// keys.
    /// </summary>
    private static readonly Dictionary<string, (TGC.AOEType Area, float Reach)> _signs = new()
    {
        ["sign_circle"] = (TGC.AOEType.Default, 3), ["sign_cone"] = (TGC.AOEType.Cone, 5), ["sign_line"] = (TGC.AOEType.Line, 9),
    };

    private readonly Routine _deed = new();
    /// <summary>
    /// What a deed has put into the world and may leave there when it is cut short; kept so that
    /// Rest() can end it.
    /// </summary>
    private SceneObject? _state, _shot, _gathering;
    private Vector3 _home;
    private Animator _animator = null!;

    /// <summary>Everything by name, in the order of the tables.</summary>
    public static IReadOnlyList<string> Deeds { get; } =
    [
        .. SkillLooks.All.Keys, .. FightLooks.Swings.Keys, .. FightLooks.Moments.Keys,
        .. FightLooks.States.Keys, .. FightLooks.Hits, .. FightLooks.Shots, .. _signs.Keys, "charge",
    ];

    private static IEnumerable<PracticeDummy> Dummies => Scenes.All<PracticeDummy>();

    protected override void OnWake() => (_animator, _home) = (Get<Animated>().Animator, Object.Position);

    /// <summary>Does it now, or after it was gathered.</summary>
    public void Do(string deed, bool isGathered = true)
    {
        // Clears away whatever the last deed left, even if it was broken off halfway, so each deed
        // starts from the same picture.
        Rest();
        _deed.Start(IEDo(deed, isGathered), this);
    }

    /// <summary>Everything back to its place.</summary>
    public void Rest()
    {
        // The routine stops first; otherwise it could go on and set again what is cleared below.
        _deed.Stop();
        foreach (var item in (SceneObject?[])[_state, _shot, _gathering])
            TavroVFXResources.End(item);
        _state = null;
        _shot = null;
        _gathering = null;
        // IEGather removes its ring itself, but not if it was stopped while waiting.
        if (Object.Find<ChargeRing>() is { } ring)
            Object.Remove(ring);
        foreach (var flag in (UnitFlag[])[UnitFlag.IsExecutingSkill, UnitFlag.IsUsingSkill, UnitFlag.IsAttacking, UnitFlag.IsRolling])
            _animator.Clear(flag);
        (Object.Position, Object.Yaw) = (_home, 90);
        foreach (var dummy in Dummies)
            dummy.Reset();
    }

    /// <summary>
    /// Not an iterator itself: it picks one at once, while Do() is still running, and the chosen
    /// body runs later. The skill table is asked before the prefixes, and whatever matches nothing
    /// goes to IEShow. Without a dummy in the scene, First() throws here.
    /// </summary>
    private IEnumerator<Wait> IEDo(string deed, bool isGathered)
    {
        var target = Dummies.First();
        if (SkillLooks.All.TryGetValue(deed, out var look))
            return IECast(deed, look, target, isGathered);
        if (deed.StartsWith("swing_", StringComparison.Ordinal))
            return IESwing(deed, target);
        if (deed.StartsWith("shot_", StringComparison.Ordinal))
            return IEShoot(deed, target.Object.Position + new Vector3(0, 0.6f, 0), 14);
        return IEShow(deed, target);
    }

    private IEnumerator<Wait> IEShow(string deed, PracticeDummy target)
    {
        // These are shown on the fighter; all others that reach the end of this method are shown
        // on the dummy.
        bool isMine =
            deed is "dodge" or "heal" or "buff" or "block" or "land" or "state_regen" or "state_blanket" or "state_meal" or "state_shield" or "charge";
        var unit = isMine ? Object : target.Object;
        if (deed.StartsWith("state_", StringComparison.Ordinal))
        {
            // A state has no end of its own here: it stays until Rest() ends it.
            _state = TavroVFXResources.Begin(deed, unit);
            if (deed == "state_stun")
                _state!.LocalPosition = new(0, 1.3f, 0);      // it circles over a head
            yield break;
        }
        if (_signs.TryGetValue(deed, out var sign))
        {
            TavroSkillDynamicIndicator.Show(Object, new() { AOEType = sign.Area, AOERadius = sign.Reach, coneAngle = 45 }, target.Object.Position, -90, 1.1f);
            yield break;
        }
        if (deed == "charge")
        {
            yield return Wait.For(IEGather(TGC.SkillCategory.FireMagic, 1));
            yield break;
        }
        if (deed.StartsWith("hit_", StringComparison.Ordinal))
        {
            // The name without its first four letters is the material, so "hit_jelly" gives
            // "jelly".
            target.Take(12, TGC.HitStunDelay.Short, Object.Position, deed[4..]);
            yield break;
        }
        if (deed == "dodge")
        {
            _animator.Set(UnitFlag.IsRolling);
            TavroVFXResources.Play(deed, Object.Position, Object.Yaw);
            var from = Object.Position;
            for (float passed = 0; passed < 0.42f; passed += Clock.Delta)
            {
                // A quarter of a sine wave, quick at first and soft at the end: about 2.1 of the 3
                // units are done after half of the 0.42 seconds. The point is lifted by one before
                // it is snapped, so that rising ground is still below it.
                Object.Position = GameLoop.Current.Physics.SnapToGround(from + Object.Forward * (3 * MathF.Sin(passed / 0.42f * MathF.PI / 2)) + Vector3.UnitY);
                yield return Wait.Frame;
            }
            _animator.Clear(UnitFlag.IsRolling);
            yield break;
        }
        if (deed.StartsWith("pop", StringComparison.Ordinal))
        {
            // The dummy is struck first and hidden a moment later, so the blow is still seen. Only
            // its figure is switched off; the object stays and can be found as a target, and
            // Reset() shows it again.
            target.Take(99, TGC.HitStunDelay.Long, Object.Position);
            yield return Wait.Seconds(0.24f);
            target.Get<Figure>().Enabled = false;
        }
        TavroVFXResources.Play(deed, unit.Position, Object.Yaw);
    }

    private IEnumerator<Wait> IESwing(string deed, PracticeDummy target)
    {
        // Puts the fighter 1.9 in front of the dummy without a walk; Rest() takes him home.
        Object.Position = GameLoop.Current.Physics.SnapToGround(target.Object.Position - Object.Forward * 1.9f + Vector3.UnitY);
        bool isHeavy = deed is "swing_sword3" || deed.StartsWith("swing_great", StringComparison.Ordinal);
        // Weight and combo step are chosen apart: "swing_greatBack" is heavy with step 2,
        // "swing_sword2" is light with step 2.
        _animator.Set(UnitFlag.AttackCombo, deed switch { "swing_sword2" or "swing_greatBack" => 2, "swing_sword3" or "swing_greatDown" => 3, _ => 1 });
        _animator.Set(UnitFlag.IsAttacking);
        // The blow lands 0.05 seconds after its look, so about 0.29 seconds after the start if
        // heavy and 0.2 if light.
        yield return Wait.Seconds(isHeavy ? 0.24f : 0.15f);
        TavroVFXResources.Play(deed, Object.Position, Object.Yaw);
        GameLoop.Current.Sound.Play(
            deed switch { "swing_bow" => "arrow_shot", "swing_staff" => "shot_spark", _ => isHeavy ? "swing_heavy" : "swing_light" }, Object);
        yield return Wait.Seconds(0.05f);
        _animator.Clear(UnitFlag.IsAttacking);
        target.Take(isHeavy ? 31 : 14, isHeavy ? TGC.HitStunDelay.Normal : TGC.HitStunDelay.Short, Object.Position);
    }

    private IEnumerator<Wait> IEShoot(string deed, Vector3 to, float speed)
    {
        var from = Object.Position + new Vector3(0, 0.9f, 0) + Object.Forward * 0.7f;
        _shot = TavroVFXResources.Play(deed, from, Object.Yaw);
        var beam = _shot?.Find<LaserBeam>();
        // Flight time is distance divided by speed: 7 units at speed 14 take half a second. A beam
        // does not travel; it is laid to the target again each frame for just as long.
        for (float way = 0, length = Vector3.Distance(from, to); way < length; way += speed * Clock.Delta)
        {
            if (beam != null)
                beam.Lay(to, (to, -Object.Forward));
            else
                _shot?.Position = Vector3.Lerp(from, to, way / length);
            yield return Wait.Frame;
        }
        TavroVFXResources.End(_shot);
        // The shot has its own hit. For "fireBall" the hits of IECast come on top of it.
        Dummies.First().Take(18, TGC.HitStunDelay.Short, Object.Position);
    }

    private IEnumerator<Wait> IEGather(TGC.SkillCategory family, float seconds)
    {
        var ring = new ChargeRing { Inks = Tones.Of(family) };
        Object.Add(ring);
        ring.Begin(seconds);
        _gathering = TavroVFXResources.Begin("gather_" + family, Object);
        // Stays set when this ends, so that IECast can go on from the gathering pose without a
        // break.
        _animator.Set(UnitFlag.IsUsingSkill);
        yield return Wait.Seconds(seconds);
        TavroVFXResources.End(_gathering);
        yield return Wait.Seconds(0.05f);
        Object.Remove(ring);
    }

    private IEnumerator<Wait> IECast(string id, SkillLook look, PracticeDummy target, bool isGathered)
    {
        var level = SOGameDatabase.core.GetSkillData(id)!.skillLevels[0];
        // Spells of the default area land on the target, the others around the fighter.
        bool isAimed = level.AOEType == TGC.AOEType.Default;
        if (!isGathered && id.StartsWith("m_", StringComparison.Ordinal))
        {
            // The sign lasts for the warning and for the time until the first hit, so it goes out
            // as the spell lands.
            TavroSkillDynamicIndicator.Show(Object, level, isAimed ? target.Object.Position : Object.Position, Object.Yaw, WarnedFor + look.HitAt);
            yield return Wait.Seconds(WarnedFor);
        }
        else if (!isGathered)
            yield return Wait.For(IEGather(look.Family, 0.6f));
        // The frame between the two flags lets the animator see the first one before the second is
        // set.
        _animator.Set(UnitFlag.IsUsingSkill);
        yield return Wait.Frame;
        _animator.Set(UnitFlag.IsExecutingSkill);
        if (id == "fireBall")
            yield return Wait.For(IEShoot("shot_fireBall", target.Object.Position + new Vector3(0, 0.6f, 0), 16));
        // Taken once, before the hits, so that dummies that slide in between are still measured
        // from the same place.
        var centre = isAimed ? target.Object.Position : Object.Position;
        TavroVFXResources.Play(id, centre, Object.Yaw);
        yield return Wait.Seconds(look.HitAt);
        (int hits, bool isFriendly) = (level.damageCount, level.damage == null);
        if (isFriendly)
            TavroDamageMgr.core?.Show(24, Object.Position + new Vector3(0, 1.7f, 0), TavroWorldNews.Points.HP);
        // Three hits weigh Short, Short, Long; with more than ten, each one is None, so a long
        // shower does not throw the dummies about.
        for (int hit = 0; hit < hits && !isFriendly; hit++)
        {
            bool isLast = hit == hits - 1;
            var weight = hits > 10 ? TGC.HitStunDelay.None : isLast ? TGC.HitStunDelay.Long : hits > 1 ? TGC.HitStunDelay.Short : TGC.HitStunDelay.Normal;
            // With a radius of 3 an aimed spell reaches 3, and one around the fighter 4.5; aimed
            // ones never reach beyond 5. An aimed spell pushes away from the fighter, while those
            // that pull or surround him work from the centre.
            foreach (var dummy in Dummies)
                if (Vector3.Distance(dummy.Object.Position, centre) < (isAimed ? MathF.Min(level.AOERadius, 5) : level.AOERadius + 1.5f))
                    dummy.Take(level.damage!.damage / 8, weight, isAimed && !_pulling.Contains(id) ? Object.Position : centre, isPulled: _pulling.Contains(id));
            if (!isLast)
                yield return Wait.Seconds(Between);
        }
        yield return Wait.Seconds(0.4f);
        _animator.Clear(UnitFlag.IsExecutingSkill);
        _animator.Clear(UnitFlag.IsUsingSkill);
    }
}

/// <summary>Takes every blow with all that belongs to it, and comes back for more.</summary>
public sealed class PracticeDummy : Component
{
    /// <summary>
    /// Slide is both the factor for the starting speed and the rate at which it dies down, so the
    /// two cancel out and a dummy slides about feel.Push units in all. A greater Slide makes it
    /// quicker, not longer. Skids is the push above which it leaves a skid.
    /// </summary>
    private const float Slide = 9, Skids = 0.7f;

    /// <summary>Pale, but one still sees who it is.</summary>
    private static readonly Vector3 _struckWhite = new(0.36f);

    private readonly Routine _struck = new();
    private Figure _figure = null!;
    private Animator _animator = null!;
    private Vector3 _home, _push;

    protected override void OnWake()
    {
        _figure = Get<Figure>();
        _animator = Get<Animated>().Animator;
        _home = Object.Position;
    }

    /// <summary>
    /// Undoes each thing that IEStruck may have left halfway, such as the stopped animation, the
    /// flash or the squashed scale, and the figure hidden by a "pop" deed.
    /// </summary>
    public void Reset()
    {
        _struck.Stop();
        Object.Position = _home;
        _push = default;
        _figure.Enabled = true;
        _figure.Tint.Flash = default;
        _animator.Speed = 1;
        Object.LocalScale = Vector3.One;
    }

    public void Take(float damage, TGC.HitStunDelay weight, Vector3 from, string material = "jelly", bool isPulled = false)
    {
        var feel = TavroFeel.Of(weight);
        // Only the direction over the ground counts. A blow from the very same spot has none, and
        // normalising it would give NaN, so it goes along x.
        var away = (Object.Position - from) with { Y = 0 };
        away = away == default ? Vector3.UnitX : Vector3.Normalize(away);
        float yaw = SceneObject.YawOf(away);
        feel.Show(material, Object.Position + new Vector3(0, 0.55f, 0) - away * 0.35f, yaw);
        if (feel.Push > Skids)
            TavroVFXResources.Play("skid", Object.Position, isPulled ? yaw + 180 : yaw);
        TavroDamageMgr.core?.Show(
            damage, Object.Position + new Vector3(0, 1.2f, 0), weight == TGC.HitStunDelay.Long ? TavroWorldNews.Points.Critical : TavroWorldNews.Points.Damage);
        // A pull is the same push with its direction turned round, towards where the blow came
        // from.
        _struck.Start(IEStruck(feel, isPulled ? -away : away), this);
    }

    /// <summary>
    /// First the freeze, then the slide. With a Stop of 0.1 and a Flash of 0.15 the dummy stands
    /// still for 0.1 seconds and stays pale for another 0.05 while it slides; if Flash is the
    /// shorter one, the second wait is 0.
    /// </summary>
    private IEnumerator<Wait> IEStruck(TavroFeel feel, Vector3 away)
    {
        _figure.Tint.Flash = _struckWhite;
        _animator.Speed = 0;
        // Wider as it gets flatter: a Squash of 0.2 gives 1.12, 0.8, 1.12.
        Object.LocalScale = new(1 + feel.Squash * 0.6f, 1 - feel.Squash, 1 + feel.Squash * 0.6f);
        yield return Wait.Seconds(MathF.Max(feel.Stop, 0.03f));
        _animator.Speed = 1;
        _push = away * feel.Push * Slide;
        yield return Wait.Seconds(MathF.Max(0, feel.Flash - feel.Stop));
        _figure.Tint.Flash = default;
        Object.LocalScale = Vector3.One;
        Object.PunchScale(feel.Squash * 0.7f, 0.35f);
    }

    protected override void OnUpdate()
    {
        // Below a speed of 0.1 it counts as standing, since the decay alone would never quite
        // reach zero.
        if (_push.LengthSquared() < 0.01f)
            return;
        Object.Position = GameLoop.Current.Physics.SnapToGround(Object.Position + _push * Clock.Delta + Vector3.UnitY);
        // The exponential of the frame time makes the slowing down nearly independent of the frame
        // rate.
        _push *= MathF.Exp(-Slide * Clock.Delta);
    }
}

/// <summary>
/// Letters and figures start what the tables hold, one after the other; with Shift the next ones, with Control those after them. Tab shows which is which.
/// </summary>
public sealed class PracticeKeys(PracticeFighter fighter) : Component
{
    /// <summary>
    /// Keys is how many deeds a page holds, and key indices 0 to 35 start them. With three pages,
    /// the first 108 deeds can be reached.
    /// </summary>
    private const int Keys = 36, Tab = 51;
    private static readonly string[] _pages = ["", "Shift ", "Ctrl "];

    private readonly Screen _legend = new() { Active = false };

    protected override void OnStart()
    {
        GameLoop.Current.Scenery.Sky = Skies.Day;
        for (int page = 0; page < _pages.Length; page++)
        {
            // The key's index gives both its label here and the press looked for in OnUpdate, so
            // the legend and the keys agree as long as both count the same way.
            var lines = PracticeFighter.Deeds.Skip(page * Keys).Take(Keys).Select((deed, key) => $"{_pages[page]}{Elements.Of(DeviceKind.Keyboard)[key]}  {deed}");
            _legend.Children.Add(new Label
            {
                Text = string.Join('\n', lines), Font = 19, At = At.TopLeft, Pos = new(24 + page * 330, 20), Outline = 3, Color = Engine.UI.Color.Hex(0xFFF4DC),
            });
        }
        Object.Add(new WidgetView(_legend));
        _legend.Active = false;
    }

    protected override void OnUpdate()
    {
        if (GameLoop.Current.Input.Find(DeviceKind.Keyboard) is not { } keyboard)
            return;
        if (keyboard.WentDown(new(DeviceKind.Keyboard, Tab, 0)))
            _legend.Active = !_legend.Active;
        // Control wins if both are held. The fourth key (index 3) with Shift is deed 1 * 36 + 3 =
        // 39.
        int page = keyboard.Value("LeftControl") > 0 ? 2 : keyboard.Value("LeftShift") > 0 ? 1 : 0;
        // The second condition keeps a partly filled or empty page from reading past the end. If
        // two keys go down in one frame, the later one wins, because Do() breaks off the deed
        // before it.
        for (int key = 0; key < Keys && page * Keys + key < PracticeFighter.Deeds.Count; key++)
            if (keyboard.WentDown(new(DeviceKind.Keyboard, key, 0)))
                fighter.Do(PracticeFighter.Deeds[page * Keys + key], isGathered: false);
    }
}
