/*
 * Checks how fights look and sound by running the game for short spans and then reading what was
 * spawned or drawn, not by comparing pictures. Tests of the effect tables take their rows from
 * All; the others start a game, place something near the avatar and let the clock run. Where
 * geometry is measured, an effect draws itself into a Brush, and the corners are read from
 * Covering or Shining. The avatar, the world and GameLoop.Current are reached through statics, so
 * a test creates its Player before it touches them.
 */
using System.Numerics;
using Tavro.Content.Fighting;
using Tavro.Content.Models;
using Tavro.Content.Sounds;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Content.Tests;

/// <summary>What is seen and heard of a fight.</summary>
public class FightLookTests
{
    /// <summary>
    /// Joins four tables into one list of name and parts. The key of a row is also the name that
    /// TavroVFXResources.Play is given below, so a new row has to be playable under its key.
    /// </summary>
    private static IEnumerable<(string Name, FlourishPart[] Parts)> All =>
        [
            .. SkillLooks.All.Select(row => (row.Key, row.Value.Parts)), .. FightLooks.Swings.Select(row => (row.Key, row.Value)),
            .. FightLooks.Moments.Select(row => (row.Key, row.Value)), .. FightLooks.States.Select(row => (row.Key, row.Value)),
        ];

    [Fact]
    public void Every_skill_has_a_look_in_the_colour_of_its_family_and_sounds_that_exist()
    {
        using var me = new Player();
        var cues = CueList.All.Select(cue => cue.Name).ToHashSet();
        // A skill without a look gives null here, which differs from its category too, so a
        // missing look and a wrong family are both reported by id. Only the first category counts.
        Assert.Empty(SOGameDatabase.core.allSkillData.Where(skill => SkillLooks.All.GetValueOrDefault(skill.id)?.Family != skill.categories[0])
            .Select(skill => skill.id));
        // An empty Sound means a silent beat and is passed over; any other name must be in the cue
        // list, or it is reported together with its effect.
        Assert.Empty(All.SelectMany(row => row.Parts.OfType<Beat>()
            .Where(beat => beat.Sound.Length > 0 && !cues.Contains(beat.Sound))
            .Select(beat => $"{row.Name}: {beat.Sound}")));
    }

    [Fact]
    public void An_effect_is_seen_at_once_and_leaves_nothing_behind()
    {
        using var me = new Player();
        new SceneObject("camera") { Components = { new VirtualCamera() } }.Spawn();
        int before = me.Game.Run(0.1).Loop.Scenery.Models.Count;
        // One part that lasts for good is enough to leave the whole row out, because such an
        // effect would not get back to the count taken before.
        foreach (var (name, parts) in All.Where(row => row.Parts.All(part => part.Times != FlourishPart.Always)))
        {
            Assert.True(TavroVFXResources.Play(name, default, yaw: 90) != null, name);
            me.Game.Run(0.1).Draw();
            // An effect may consist of triangles or of models alone, so either one is enough here,
            // while both must be gone at the end.
            Assert.True(me.Game.Renderer.EffectTriangles > 0 || me.Game.Loop.Scenery.Models.Count > before, $"{name} begins with nothing.");
            // The clock has already run 0.1 s, so an effect whose longest part ends at 0.8 s is
            // looked at after 1.0 s.
            me.Game.Run(parts.Max(part => part.EndsAt) + 0.1).Draw();
            Assert.True(me.Game.Renderer.EffectTriangles == 0 && me.Game.Loop.Scenery.Models.Count == before, $"{name} does not end.");
        }
    }

    /// <summary>On a carpet that lies on the land, and on boards above it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.6f)]
    public void No_carpet_and_no_boards_hide_a_warning(float boards)
    {
        const float carpet = 0.2f;
        using var me = new Player().Begin();
        var (game, brush) = (GameLoop.Current, new Brush());
        TavroSkillDynamicIndicator.Show(
            Player.Avatar.Object, TGC.AOEType.Default, 1, 0, Player.Avatar.Object.Position + new Vector3(0, boards, 0), 0, seconds: 5);
        me.Game.Run(1);
        brush.Begin(game.Cameras.Main, (float)game.Clock.Time, game.Scenery.Landscape);
        foreach (var sign in game.Scenery.Effects.OfType<GroundSign>())
            sign.Draw(brush);
        // The lowest corner decides. Without boards it must lie 0.2 to 0.4 above the land, with
        // boards of 0.6 between 0.8 and 1.0, which is over the carpet but not floating.
        Assert.InRange(
            brush.Covering.Min(corner => corner.Point.Y - game.Scenery.Landscape!.HeightAt(corner.Point.X, corner.Point.Z)),
            boards + carpet, boards + 2 * carpet);
    }

    [Fact]
    public void The_flash_of_a_heavy_hit_is_not_cut_off_by_the_ground()
    {
        using var me = new Player().Begin();
        var (game, brush) = (GameLoop.Current, new Brush());
        var flash = TavroVFXResources.Play("critical_light", Player.Avatar.Center, yaw: 0)!.Get<Flourish>();
        me.Game.Run(0.15);
        brush.Begin(game.Cameras.Main, (float)game.Clock.Time, game.Scenery.Landscape);
        flash.Draw(brush);
        Assert.All(brush.Shining, static corner => Assert.True(corner.Point.Y > Player.Avatar.Object.Position.Y, $"{corner.Point}"));
        // Assert.All passes on an empty list, so this line is what proves that the flash had drawn
        // anything at all.
        Assert.NotEmpty(brush.Shining);
    }

    [Fact]
    public void A_warning_lies_on_the_sea_and_not_on_its_bed()
    {
        using var me = new Player().Begin();
        var (game, brush) = (GameLoop.Current, new Brush());
        var land = game.Scenery.Landscape!;
        var shallows = Player.Avatar.Object.Position;
        // Walks off in half metres towards negative X until the land is at least half a metre
        // below zero. It relies on the land sinking into the sea on that side.
        while (land.HeightAt(shallows.X, shallows.Z) > -0.5f)
            shallows.X -= 0.5f;
        brush.Begin(game.Cameras.Main, 0, land);
        // The point handed in lies at -0.5, and the answer must be lifted to the surface, between
        // 0 and 0.1, with either value of isOnLand.
        Assert.All((bool[])[true, false], isOnLand => Assert.InRange(brush.OnGround(shallows with { Y = -0.5f }, isOnLand).Y, 0, 0.1f));
    }

    [Fact]
    public void What_lies_at_the_feet_is_seen_on_a_rug()
    {
        var brush = new Brush();
        brush.Shade(default, radius: 1);
        Assert.All(brush.Covering, static corner => Assert.True(corner.Point.Y > Rooms.Rug().Build().Max.Y));
    }

    [Theory]
    [InlineData(6, false)]
    [InlineData(16, true)]
    public void A_sign_points_to_a_stray_only_while_he_is_out_of_the_picture(float away, bool isPointedTo)
    {
        using var me = new Player().Begin();
        var (game, brush) = (GameLoop.Current, new Brush());
        var stray = SOGameDatabase.core.GetUnitData("monster_lyme")!.unitObject!.Build();
        stray.LocalPosition = Player.Avatar.Object.Position + new Vector3(away, 0, 0);
        stray.Spawn();
        // Waits in both cases until the avatar has noticed the stray. Otherwise an empty brush at
        // 6 m could merely mean that nobody had been found yet.
        me.Until(static () => Player.Avatar.targeting.enemyFoundInSight.Count > 0);
        brush.Begin(game.Cameras.Main, (float)game.Clock.Time, game.Scenery.Landscape);
        game.Scenery.Effects.OfType<TavroEnemyIndicatorMgr>().Single().Draw(brush);
        Assert.Equal(isPointedTo, brush.Covering.Count > 0);
    }

    /// <summary>
    /// The strays stand at 3 and 3.8 m and share one label, or at 3 and 5.5 m and have one each.
    /// </summary>
    [Theory]
    [InlineData(0.8f, 1)]
    [InlineData(2.5f, 2)]
    public void Two_of_a_kind_who_stand_together_have_one_name(float apart, int names)
    {
        using var me = new Player().Begin();
        for (int i = 0; i < 2; i++)
        {
            var stray = SOGameDatabase.core.GetUnitData("monster_lyme")!.unitObject!.Build();
            stray.LocalPosition = Player.Avatar.Object.Position + new Vector3(3 + i * apart, 0, 0);
            stray.Spawn();
        }
        me.Game.Run(0.5);
        Assert.Equal(names, me.Widgets.OfType<Label>().Count(static label => label is { Active: true, Text: "Lyme" }));
    }

    [Fact]
    public void A_blow_cuts_the_air_and_a_state_stays_with_whoever_is_in_it()
    {
        using var me = new Player().Begin();
        TavroMainController.core!.AddItem(First, Item("swordIron"), 1);
        // The swing is looked for while the clock runs on, since it is over soon after the key is
        // pressed.
        me.Hold("swordIron").Press("Attack").Until(() => Seen("swing_sword1"));

        var poison = SOGameDatabase.core.allSkillData.First(skill => skill.id == "m_spores").skillLevels[0].statusEffectData!;
        Player.Avatar.combatData.AddStatusEffect(poison, null);
        // No time passes between adding the state and this check, so the effect has to be there at
        // once.
        Assert.True(Seen("state_poison"));
        me.Game.Run(poison.lifeTime + 1);
        Assert.False(Seen("state_poison"));
    }

    [Fact]
    public void A_spell_is_heard_while_it_is_cast_and_so_are_coins()
    {
        using var me = new Player().Begin();
        Player.Give("staffMop");
        me.Hold("staffMop");
        // Keeps the name of every cue but replaces its maker by one that returns 64 empty samples.
        // The bank is held in a variable because the last line asks this same bank for both
        // sounds.
        var sounds = me.Game.Loop.Sound.Bank = new(CueList.All.Select(static cue => cue with { Make = static _ => new(new short[64], 1) }));
        Assert.True(Player.Avatar.skills.OnUseSkill(SOGameDatabase.core.GetSkillData("heavensDrive")!.skillLevels[0], default));
        Player.Give("pawCoin");
        me.Until(static () => Player.Avatar.curState == TGC.UnitState.SkillCast);
        Assert.Equal((true, true), (sounds.TryGet("skillCast") != null, sounds.TryGet("getPawCoin") != null));
    }

    private static bool Seen(string effect) => GameLoop.Current.Scenery.Effects.Exists(item => item.Object.Name == effect);
}
