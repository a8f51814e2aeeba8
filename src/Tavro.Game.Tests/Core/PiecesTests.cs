/*
 * Puts single components into a small running game, lets time pass and checks what they have done
 * at chosen moments. Run takes seconds, and GameLoop.StepTime advances the game by one step where
 * the exact step matters. Each test gets its own game, opened in the constructor and disposed of
 * at the end. The moments checked follow from the delays and durations set in the test, so
 * changing one means working out the other again.
 */
using System.Numerics;
using Tavro.Content;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Testing;

namespace Tavro.Game.Tests.Core;

/// <summary>The small pieces that scenes, menus and stories are put together from.</summary>
public sealed class PiecesTests : IDisposable
{
    private readonly TestGame _game = new(Controls.Table);

    public PiecesTests() => GameData.Open(_game.Loop);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Adds the components before spawning, so each finds the others there when the object enters
    /// the scene. Called with nothing, it gives a bare object that only marks a place.
    /// </summary>
    private static SceneObject Put(params ReadOnlySpan<Component> components)
    {
        var item = new SceneObject("piece");
        foreach (var component in components)
            item.Components.Add(component);
        return item.Spawn();
    }

    [Fact]
    public void What_a_picture_costs_is_said_in_both_ways() => Assert.Equal("16.7 ms (60 fps)", TavroFPSDisplay.Describe(1 / 60f));

    [Fact]
    public void What_fades_in_or_out_ends_as_it_was_told()
    {
        var model = new Model(new Shape().Build());
        var shown = Put(model, new TavroObjectFadeIn { preDelay = 1, fadeInDelay = 1 });
        var back = _game.Loop.Pools.Game.Spawn(new(
            "passing", () => new SceneObject("passing") { Components = { new Model(new Shape().Build()), new TavroObjectFadeOut { showDelay = 0.5f } } }));
        // One second of waiting and a quarter of the fade give 0.25. The other has shown itself
        // for 0.5 seconds and then faded for 0.75, which also leaves 0.25.
        _game.Run(1.25);
        Assert.Equal(0.25f, model.Tint.Alpha, 0.03f);
        Assert.Equal(0.25f, back.Get<Model>().Tint.Alpha, 0.03f);
        _game.Run(1);
        Assert.Equal((1, true, false), (model.Tint.Alpha, shown.IsActive, back.IsActive));
        // Faded out, it is only switched off: it came from a pool, which keeps it for the next
        // use.
        Assert.True(back.IsLive());
    }

    [Fact]
    public void A_beacon_blinks_three_times_and_then_stays()
    {
        var model = new Model(new Shape().Build());
        Put(model, new TavroSpriteBlink { blinkDelay = 0.1f, showDelay = 0.1f, stayDelay = 1, noShowDelayBlinkCount = 3 });
        int bright = 0;
        for (int i = 0; i < 60; i++)
        {
            _game.Run(GameLoop.StepTime);
            bright = model.Tint.Alpha == 1 ? bright + 1 : 0;
            // While it blinks, full alpha may last one step at a time. Two or more in a row are
            // accepted only from i = 28 on, when the three blinks are over.
            Assert.True(bright < 2 || i > 27);
        }
        Assert.True(bright > 20);
    }

    [Fact]
    public void What_blinks_can_rest_in_another_colour_than_it_fades_in()
    {
        Color red = Color.Hex(0xFF0000), green = Color.Hex(0x00FF00), pale = Color.Hex(0x0000FF, 51);
        var model = new Model(new Shape().Build());
        var blink = new TavroObjectBlink { normalColor = green, minAlphaColor = pale, maxAlphaColor = red, stayDelay = 1 };
        Put(model, blink);
        _game.Run(0.25);
        // Halfway in, the colour is already pure green and only the alpha is on its way.
        Assert.Equal((green.Rgb, 0.5f), (model.Tint.Colour, MathF.Round(model.Tint.Alpha, 1)));
        _game.Run(0.5);
        // The alpha of the resting colour counts too: 51 of 255 is 0.2.
        Assert.Equal((pale.Rgb, 0.2f), (model.Tint.Colour, model.Tint.Alpha));
        blink.Stop();
        // Stopping sets the colour of full alpha at once; no step is run in between.
        Assert.Equal((red.Rgb, 1), (model.Tint.Colour, model.Tint.Alpha));
    }

    [Fact]
    public void What_trembled_stands_where_it_stood_also_when_it_is_shaken_twice()
    {
        var place = new Vector3(3, 1, 5);
        var (light, heavy) = (new TavroObjectShake { shakeDirection = TavroObjectShake.ShakeDirection.SHAKE_X }, new TavroObjectShakeAdvance());
        SceneObject first = Put(light), second = Put(heavy);
        first.Position = second.Position = place;
        light.Play();
        heavy.Shake();
        _game.Run(0.3);
        Assert.NotEqual(place, first.Position);
        // Shaking along X must leave the other two axes exactly as they were.
        Assert.Equal((1, 5), (first.Position.Y, first.Position.Z));
        Assert.NotEqual(place, second.Position);
        // Both are started again while still out of place. Had they taken their present position
        // for home, they would come to rest beside it.
        light.Play();
        heavy.Shake();
        _game.Run(1.1);
        Assert.Equal((place, place), (first.Position, second.Position));
    }

    [Fact]
    public void A_gate_swings_the_shorter_way_and_ends_where_it_should()
    {
        var gate = new TavroObjectTransform();
        var item = Put(gate);
        int told = 0;
        gate.SetAngle(new(0, 350, 0), new(0, 10, 0));
        gate.SetPosition(default, new(2, 0, 0));
        // It waits half a second and then moves for one. After 1 second it is therefore halfway,
        // at x = 1 and at a yaw of 0; the long way round would have brought it to 180.
        gate.Animate(1, 0.5f, () => told++);
        _game.Run(1);
        Assert.Equal((0, 1), (item.Yaw, item.Position.X), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 1 && MathF.Abs(a.Item2 - b.Item2) < 0.05f);
        _game.Run(1);
        // The callback must have come exactly once.
        Assert.Equal((10, 2, 1), (MathF.Round(item.Yaw), item.Position.X, told));
    }

    [Fact]
    public void Followers_keep_to_their_rule_and_forget_whoever_is_gone()
    {
        SceneObject center = Put(), target = Put(), partner = Put();
        (target.Position, partner.Position) = (new(30, 2, 40), new(10, 0, 0));
        var middle = new TavroObjectFollowTransformsCenterPoint();
        middle.AddTransform(target);
        middle.AddTransform(partner);
        SceneObject onRim = Put(new TavroObjectFollowTargetSimpleWithCircularDistance
        {
            centerTransform = center, targetTransform = target, maxDistanceFromCenter = 5,
        });
        SceneObject between = Put(middle);
        SceneObject slow = Put(new TavroObjectFollowTargetSimple { target = target, interpolate = true });
        _game.Run(GameLoop.StepTime);
        // On the ground the target is 50 away from the centre (30 and 40), ten times the limit of
        // 5, so the follower stands at a tenth of that, (3, 4). The height of 2 is taken over
        // unscaled.
        Assert.Equal(0, Vector3.Distance(new(3, 2, 4), onRim.Position), 0.01f);
        Assert.Equal(new(20, 1, 20), between.Position);
        // With interpolation it covers a tenth of the way in this one step, 3 of 30.
        Assert.Equal(3, slow.Position.X, 0.01f);
        partner.Destroy();
        _game.Run(0.1);
        // With the partner gone, the centre is worked out from the target alone.
        Assert.Equal(target.Position, between.Position);
        target.Destroy();
        _game.Run(0.1);
        // When nobody is left to follow, it stays at its last place and does not fall back to
        // zero.
        Assert.Equal(new(30, 2, 40), between.Position);
    }

    /// <summary>
    /// The limit is 5. At (3, 9) the thing is 3 to the side but about 9.5 away, so only the sign
    /// that goes by the distance across stays. At (9, 3) it is too far by either measure.
    /// </summary>
    [Theory]
    [InlineData(3, 3, true, true)]
    [InlineData(3, 9, true, false)]
    [InlineData(9, 3, false, false)]
    public void A_sign_is_hidden_from_whoever_is_too_far_away_across_the_picture_or_at_all(float x, float z, bool isNearAcross, bool isNear)
    {
        SceneObject viewer = Put(new VirtualCamera { FieldOfView = 50, Distance = 12 }), thing = Put();
        thing.Position = new(x, 0, z);
        _game.Run(0.1);
        Widget across = new(), atAll = new();
        Put(
            new TavroObjectFollowTarget(new())
            {
                target = thing, mainTarget = viewer, uiGraphic = across, distanceToHide = 5, optimizeVisibilityInDistance2D = true,
            },
            new TavroObjectFollowTarget(new())
            {
                target = thing, mainTarget = viewer, uiGraphic = atAll, distanceToHide = 5, optimizeVisibilityInDistance3D = true,
            });
        _game.Run(0.1);
        Assert.Equal((isNearAcross, isNear), (across.Active, atAll.Active));
    }

    [Fact]
    public void On_a_slope_it_lies_as_the_slope_does()
    {
        var ramp = Collider.Box(new(10, 1, 10));
        new SceneObject("ramp") { Layer = Layers.Terrain, Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.4f), Components = { new Hull(ramp) } }
            .Spawn();
        var target = Put();
        target.Position = new(0, 7, 0);
        var mark = Put(new TavroObjectFollowTargetSimpleWithBaseRaycast { target = target, offset = new(0, 0.1f, 0), rotateBasedOnBaseNormal = true });
        _game.Run(0.1);
        // The top of the tilted box lies half its thickness from the centre along its normal,
        // which is 0.5 / cos 0.4, or about 0.543, straight up. The offset of 0.1 is added upright,
        // not along the slope. The target's own height of 7 plays no part.
        Assert.Equal(0.5f / MathF.Cos(0.4f) + 0.1f, mark.Position.Y, 0.01f);
        Assert.Equal(MathF.Cos(0.4f), mark.Up.Y, 0.001f);
    }

    [Fact]
    public void An_effect_is_over_when_its_last_particle_is_gone_however_slowly_it_plays()
    {
        TavroVFXResources.Define("slow cloud", new ParticleLook { AtOnce = 4, Duration = 0.1f, Life = (0.5f, 0.5f) });
        SceneObject usual = TavroVFXResources.Play("slow cloud", default, yaw: 0)!, slow = TavroVFXResources.Play("slow cloud", default, yaw: 0)!;
        // Particles are born for 0.1 seconds and live for 0.5, so the effect ends after about 0.6
        // seconds, or 2.4 at a quarter of the speed. The checks at 1.2 and 2.7 seconds lie on
        // either side of that.
        slow.Get<TavroBurstParticleSystems>().SetPlaybackSpeed(0.25f);
        _game.Run(1.2);
        Assert.Equal((false, true), (usual.IsActive, slow.IsActive));
        _game.Run(1.5);
        Assert.False(slow.IsActive);
    }

    [Fact]
    public void Stones_raise_dust_where_they_come_down()
    {
        var dust = new Template("landed", static () => new SceneObject("landed"));
        TavroVFXResources.Define(
            "falling", new TavroVFXData { vfx = dust },
            new ParticleLook { AtOnce = 5, Duration = 0.1f, Life = (3, 3), Speed = (2, 2), Gravity = new(0, -9, 0) });
        TavroVFXResources.Play("falling", new(0, 0.5f, 0));
        int Landed() => Scenes().Count(item => item is { Name: "landed", IsActive: true });
        // From a height of 0.5 at speed 2, a stone thrown level lands after about 0.33 seconds and
        // one thrown straight up after about 0.62. So none may be down at 0.3, and all five must
        // be at 0.9.
        _game.Run(0.3);
        Assert.Equal(0, Landed());
        _game.Run(0.6);
        // One cloud for each particle, not one for the whole effect.
        Assert.Equal(5, Landed());

        IEnumerable<SceneObject> Scenes() => _game.Loop.Scenes.Roots.SelectMany(static root => root.Children);
    }

    [Fact]
    public void What_stays_with_somebody_fades_when_it_is_ended_and_can_be_lent_again_at_once()
    {
        TavroVFXResources.Define("halo", new Ring(1, 1, 0.2f) { Life = 1, Times = FlourishPart.Always, Every = 0.5f });
        var unit = Put();
        var halo = TavroVFXResources.Begin("halo", unit)!;
        _game.Run(3);
        Assert.True(halo.IsActive);
        TavroVFXResources.End(halo);
        _game.Run(0.2);
        Assert.True(halo.IsActive);
        _game.Loop.Pools.Game.Despawn(halo);      // its unit leaves before it has faded
        // The pool hands out the very same object, so the ending begun before must not carry over
        // into its new use. The second that follows is long enough for a leftover fade to switch
        // it off.
        Assert.Same(halo, TavroVFXResources.Begin("halo", unit));
        _game.Run(1);
        Assert.True(halo.IsActive);
    }

    [Fact]
    public void A_cord_goes_where_its_ends_go()
    {
        SceneObject post = Put(), boat = Put();
        boat.Position = new(4, 0, 0);
        var cord = new TavroLineRendererQuadraticBerzier { yMaxBendThreshold = -2 };
        // The curve can be asked for as soon as the ends are set, even before the cord is in the
        // scene.
        cord.SetTarget(post, boat, maxDistance: 8);
        Put(cord);
        // Ends 4 apart of at most 8 pull the middle point of the curve down by half of -2, that is
        // -1. A quadratic curve passes at half that depth, hence -0.5, and -1 when fully
        // stretched.
        Assert.Equal(new(2, -0.5f, 0), cord.At(0.5f));      // half as far apart as they can be, it hangs by half as much
        boat.Position = new(8, 0, 0);
        _game.Run(GameLoop.StepTime);
        Assert.Equal((new(8, 0, 0), new Vector3(4, -1, 0)), (cord.At(1), cord.At(0.5f)));
        boat.Destroy();
        _game.Run(0.1);
        // With the boat gone, the cord keeps the last end it knew.
        Assert.Equal(new(8, 0, 0), cord.At(1));
    }

    [Fact]
    public void A_panel_slides_in_during_a_pause_and_only_the_last_wish_is_answered()
    {
        var widget = new Widget();
        var panel = new TavroObjectUIShowAndHide(widget)
        {
            animateAnchorPos = true, hideAnchorPos = new(0, -90), animateScale = true, hideScale = 0.5f, showDelay = 0.1f,
        };
        string heard = "";
        // Game time stands still from here on, so the panel gets anywhere only if it moves in real
        // time.
        _game.Loop.Clock.Scale = 0;
        panel.SnapToHide();
        panel.Hide(() => heard += "hidden ");
        panel.Show(() =>
        {
            heard += "shown ";
            panel.Hide(() => heard += "gone");
        });
        _game.Run(0.2);
        // A tenth of a second after the delay it must be on its way, neither still hidden nor
        // already there.
        Assert.InRange(widget.Pos.Y, -80, -10);
        _game.Run(1);
        // Show replaces the first Hide, whose callback is dropped, so "hidden" is never heard. The
        // Hide asked for inside Show's own callback does count. Alpha stays 1, as only place and
        // scale are animated.
        Assert.Equal(("shown gone", new Vector2(0, -90), 1), (heard, widget.Pos, widget.Alpha));
        widget.Active = false;
        panel.Show(() => heard = "nobody sees it");
        _game.Run(1);
        // On a widget that is switched off, Show does not report back.
        Assert.Equal("shown gone", heard);
    }

    [Fact]
    public void Forty_posts_are_one_model_until_they_are_taken_apart()
    {
        var post = new Shape().Box(0, 0, 0, 1, 1, 1, Vector3.One).Build();
        var combiner = new MeshCombiner();
        var fence = new SceneObject("fence")
        {
            LocalPosition = new(5, 0, 0), Components = { combiner },
            Children = { new("a") { Components = { new Model(post) } }, new("b") { LocalPosition = new(3, 0, 0), Components = { new Model(post) } } },
        }.Spawn();
        combiner.Build();
        var whole = Assert.Single(_game.Loop.Scenery.Models);
        // The bounds are in the fence's own units: posts one wide at 0 and 3 reach from -0.5 to
        // 3.5. The fence's place at x = 5 is not built into the mesh.
        Assert.Equal((-0.5f, 3.5f), (whole.Mesh.Min.X, whole.Mesh.Max.X));
        combiner.ResetMesh();
        Assert.Equal(2, _game.Loop.Scenery.Models.Count);
        Assert.Null(fence.Find<Model>());
    }

    [Fact]
    public void Preferences_belong_to_a_slot()
    {
        // Saving takes the value before the slot, loading takes the slot before the default. With
        // whole numbers a mix-up still compiles.
        TavroSavePref.Save("UIScale", 2, 0);
        TavroSavePref.Save("Flag", true, 3);
        TavroSavePref.Save("Place", new Vector3(1.5f, 0, -2), 0);
        Assert.True(TavroSavePref.Save());
        // Slot 1 was never written and gives the default, although slot 0 has the same key.
        Assert.Equal((2, 9), (TavroSavePref.Load("UIScale", 0, 9), TavroSavePref.Load("UIScale", 1, 9)));
        Assert.True(TavroSavePref.Load("Flag", 3, false));
        TavroSavePref.Save("Flag", 2, 3);
        // A stored 2 reads as false, and the default of true does not step in, because the key
        // exists.
        Assert.False(TavroSavePref.Load("Flag", 3, true));
        Assert.Equal(("1.5|0|-2", new Vector3(1.5f, 0, -2)), (TavroSavePref.Load("Place", 0, ""), TavroSavePref.LoadVector3("Place", 0)));
        // On disk the slot stands in front of the key, and numbers are kept as text.
        Assert.Contains("\"0_UIScale\": \"2\"", File.ReadAllText(DataFolder.File("preferences.json")), StringComparison.Ordinal);
    }

    [Fact]
    public void Noise_is_smooth_and_zero_at_whole_numbers()
    {
        var noise = new TavroPerlin(1);
        Assert.Equal((0f, 0f, 0f), (noise.Noise(7), noise.Noise(-3, 12), noise.Noise(1, 2, 3)));
        // The range crosses whole numbers on both sides of zero, where one cell of the noise meets
        // the next. A mismatch there would show as a jump between two neighbouring samples.
        for (float x = -5; x < 5; x += 0.01f)
            Assert.True(MathF.Abs(noise.Noise(x, 0.3f, 0.7f) - noise.Noise(x + 0.01f, 0.3f, 0.7f)) < 0.05f);
    }
}
