/*
 * Tries small parts that stand alone: number and text formatting, screen geometry, tutorial
 * pointers, icon animation, effects, cameras, meshes, scene changes and singletons. Each test gets
 * a new game with the game data opened, and Put spawns the parts under test on an object named
 * "piece". Time passes only when a test runs the loop, so the waits are chosen to fall clearly
 * before or after the moment in question.
 */
using System.Numerics;
using System.Text;
using Tavro.Content;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Input;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;
using Tavro.Testing;

namespace Tavro.Shelf.Tests;

public sealed class PiecesTests : IDisposable
{
    private readonly TestGame _game = new(Controls.Table);

    /// <summary>
    /// Opened before any test body, since units and items are looked up in the database.
    /// </summary>
    public PiecesTests() => GameData.Open(_game.Loop);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Adds all components before spawning, so that they come to life together and can find each
    /// other.
    /// </summary>
    private static SceneObject Put(params ReadOnlySpan<Component> components)
    {
        var item = new SceneObject("piece");
        foreach (var component in components)
            item.Components.Add(component);
        return item.Spawn();
    }

    /// <summary>
    /// Below a thousand the number stays as it is. Whole multiples lose their decimals, others keep
    /// two after a comma. 999_999 is rounded within its unit and stays 1000K, while 999_999_999
    /// moves on to 1B. Where there is no short suffix, the power of ten is written out.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(12.5, "12.5")]
    [InlineData(-50, "-50")]
    [InlineData(0, "0")]
    [InlineData(1500, "1,50K")]
    [InlineData(2000, "2K")]
    [InlineData(999_999, "1000K")]
    [InlineData(999_999_999, "1B")]
    [InlineData(1e66, "1*1e66")]
    [InlineData(2e306, "2*1e306")]
    public void Large_numbers_are_short(double number, string text) => Assert.Equal(text, TavroWidgetExtension.ShortNotation(number, longName: false));

    [Fact]
    public void Texts_are_shortened_and_their_colours_become_tags()
    {
        Assert.Equal(
            ("2Thousand", "1Uncentillion"),
            (TavroWidgetExtension.ShortNotation(2000, longName: true), TavroWidgetExtension.ShortNotation(1e306, longName: true)));
        var label = new Label { Text = "Abcdefghijklm" };
        // The limit counts the dots: 5 letters, 3 dots and the last 2 letters make 10.
        label.FilterNameByDots(10);
        Assert.Equal("Abcde...lm", label.Text);
        var converter = new TavroTextConverter();
        // Only the first pair is a real tag. [x] is no colour, the second [-] has nothing left to
        // close and the last [col is cut off, so all three stay as plain text.
        converter.SetOriginalText("a[col=#ff0000ff]b[x][-]c[-][col");
        Assert.Equal(("ab[x]c[-][col", "a<color=#ff0000ff>b[x]</color>c[-][col"), (converter.GetStrippedText(), converter.GetFinalTextWithElemen()));
        // valIndex is where a tag's last character stands and lengthFromIndex how long the tag is:
        // the opening tag fills 1 to 15, the closing one 20 to 22.
        Assert.Equal([(15, 15), (22, 3)], converter.elemens.Select(tag => (tag.valIndex, tag.lengthFromIndex)));
        // The plus sign has to be escaped too, or a mail program could read it as a blank.
        Assert.StartsWith("mailto:us@tavro.invalid?subject=a%20b%2Bc&body=Please", TavroEmail.MakeAddress("us@tavro.invalid", "a b+c", "1.0"));
    }

    [Fact]
    public void What_is_wiped_out_is_in_no_part_of_the_memory()
    {
        // A capacity of 4 is full after "open", so the rest goes into a second chunk and the wipe
        // has two pieces of memory to reach.
        var secret = new StringBuilder(4).Append("open").Append(" sesame");
        var pieces = new List<ReadOnlyMemory<char>>();
        // Keeps hold of the chunks before clearing; they look at the builder's own memory and show
        // later what is left in it.
        foreach (var piece in secret.GetChunks())
            pieces.Add(piece);
        secret.Clear(wipeout: true);
        Assert.Equal((0, 2, true), (secret.Length, pieces.Count, pieces.TrueForAll(static piece => piece.Span.IsWhiteSpace())));
    }

    [Fact]
    public void A_place_is_found_in_the_picture_and_back_in_the_world()
    {
        var view = View.Above(default, 20);
        var place = new Vector3(2, 1, -3);
        var pixel = TavroMath.ToScreen(place, view);
        // A pixel alone stands for a whole line of places, so the depth has to be passed along to
        // get back to the one it came from.
        Assert.Equal(0,
            Vector3.Distance(place, TavroWidgetExtension.CalculatePositionFromRectTransformToTransformOverlay(new(pixel, view.DepthOf(place)), view)), 0.01f);
    }

    [Fact]
    public void A_place_in_the_picture_is_counted_in_pixels_and_in_parts()
    {
        var pixels = new Rect(10, 20, 30, 40);
        // Rounding removes what float division leaves over, which is why exact equality can be
        // asked for.
        Assert.Equal(pixels, TavroMath.ConvertToPixels(TavroMath.ConvertToTexCoords(pixels, 200, 100), 200, 100, round: true));
    }

    [Fact]
    public void What_is_explained_lies_in_the_light_until_it_is_gone_or_its_scene()
    {
        var teacher = new TavroRootTutorialUI();
        Put(teacher, new VirtualCamera { FieldOfView = 50, Distance = 12 });
        _game.Run(0.1);
        // The arrow has to go in both cases: when its target is destroyed, and when the scene is
        // broken off while the target still exists.
        foreach (var end in (Action<SceneObject>[])[static hut => hut.Destroy(), static _ => TavroWorldNews.SceneBrokenOff.Raise()])
        {
            var hut = Put();
            teacher.SetToTutorialSpriteRendererObject(hut);
            teacher.ShowTutorialArrowParticle(0);
            _game.Run(0.1);
            Assert.True(teacher.IsTutorialArrowParticleActive);
            end(hut);
            _game.Run(0.1);
            Assert.False(teacher.IsTutorialArrowParticleActive);
        }

        // It also points at what lies in no light, as long as that is there.
        var button = new Widget { Name = "button" };
        // The button must hang somewhere under the teacher's root, because the next call looks for
        // it by name.
        teacher.Root.Children.Add(button);
        teacher.ShowTutorialArrowParticleByName("button", 90);
        _game.Run(0.1);
        Assert.True(teacher.IsTutorialArrowParticleActive);
        button.Active = false;
        _game.Run(0.1);
        Assert.False(teacher.IsTutorialArrowParticleActive);
    }

    [Fact]
    public void What_is_explained_is_in_reach_in_a_menu_that_is_drawn_smaller()
    {
        var teacher = new TavroRootTutorialUI();
        Put(teacher, new VirtualCamera { FieldOfView = 50, Distance = 12 });
        int pressed = 0;
        var button = new Widget { Pos = new(900, 600), Size = new(80), Click = () => pressed++ };
        // The parent draws its content at half size, so the button's own numbers are not where it
        // appears; the spotlight has to let the click through at the drawn place.
        _ = new Screen { Children = { new Widget { Size = new(1000, 700), Scale = new(0.5f), Children = { button } } } };
        _game.Run(0.1).Draw();
        teacher.SetToTutorialObject(button);
        // One more frame is drawn so that the spotlight is in place before the click, which must
        // arrive exactly once.
        _game.Run(0.1).Draw().Click(button);
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void A_picture_plays_what_it_is_told_by_its_name()
    {
        // Makes an animation that grows an icon over the given seconds and raises each named
        // moment at its time.
        IconAnimation Beat(float seconds, params (float, string)[] moments) => new([new("heart", 40, new(0), new(seconds, Size: 2))], moments);
        const float step = (float)GameLoop.StepTime;
        var animator = new TavroIconAnimator(new Dictionary<string, IconAnimation>
        {
            ["beat"] = Beat(0.5f, (0.25f, "thump")), ["rest"] = Beat(1), ["skip"] = Beat(step, (step, "oh")),
        });
        Put(animator);
        List<string> heard = [];
        animator.OnAnimationEvent.Add(animator, heard.Add);
        animator.OnAnimationFinished.Add(animator, heard.Add);
        // Must do nothing, and especially not throw.
        animator.ReplayAnimation();      // there is nothing yet
        animator.SetAnimation("beat");
        animator.AddAnimation("rest", delay: 0.5f);
        _game.Run(0.3);
        animator.Pause();
        animator.SpriteColor = Color.Hex(0xFF0000);
        _game.Run(1);
        // The thump came at 0.25, before the pause at 0.3; the second spent paused adds nothing.
        Assert.Equal(["thump"], heard);
        // The colour reaches the icon even while the animation is paused.
        Assert.Equal(animator.SpriteColor, Assert.IsType<IconView>(animator.Picture.Children[0].Children[0]).Tint);
        animator.Resume();
        // Brings the played time to 0.9 seconds: beat ended at 0.5, and rest, which lasts 1
        // second, can't be over yet.
        _game.Run(0.6);
        Assert.Equal(["thump", "beat"], heard);
        // Now at 2.3 seconds, enough for beat, the delay and rest: 0.5+0.5+1 = 2.
        _game.Run(1.4);
        Assert.Equal(["thump", "beat", "rest"], heard);
        animator.SetAnimation("beat", loop: true);
        _game.Run(1.3);
        // Must not start over. The loop stands at 1.3, just after its third thump at 1.25; going
        // on, it ends its round at 1.5, while a restart would give another thump first.
        animator.SetAnimation("beat");      // it plays already
        _game.Run(0.3);
        Assert.Equal(["thump", "beat", "thump", "beat", "thump", "beat"], heard.Skip(3));
        animator.SetAnimation("skip");
        _game.Run(0.1);
        // Nine entries came before: three from the first part and six from the loop. The moment is
        // told before the end.
        Assert.Equal(["oh", "skip"], heard.Skip(9));
    }

    [Fact]
    public void What_is_only_there_for_a_while_goes()
    {
        var gone = Put(new TavroObjectDisabled { showDelay = 1.5f, onlyDeactivate = false });
        // 1.25 seconds is still short of the delay of 1.5; the next run goes past it.
        _game.Run(1.25);
        Assert.True(gone.IsLive());
        _game.Run(1);
        Assert.False(gone.IsLive());
    }

    [Fact]
    public void What_moves_or_is_asked_in_each_step_makes_no_garbage()
    {
        var animator = new TavroIconAnimator(new Dictionary<string, IconAnimation> { ["beat"] = new([new("heart", 40, new(0), new(0.5f, Size: 2))]) });
        var chart = new TavroDayAndNightPieChart { dayRatio = 1 };
        var pad = new TavroPlatformCustomInput_PS5(playerId: 0) { Keys = [] };
        _game.Loop.Input.Connect(new(DeviceKind.Gamepad, 0, "Pad"));
        Put(animator, chart, pad);
        animator.SetAnimation("beat", loop: true);
        // A first round lets everything that is allocated only once happen before counting starts.
        Second();
        // Counts this thread only, which is the one that steps the loop.
        long garbage = GC.GetAllocatedBytesForCurrentThread();
        Second();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - garbage);

        void Second()
        {
            for (int i = 0; i < 60; i++)
            {
                // The ratio changes in each step, so the chart has real work to do.
                chart.UpdateDayRatio(i / 60f);
                Assert.False(pad.AnyInput);
                _game.Loop.Step();
            }
        }
    }

    [Fact]
    public void An_effect_looks_by_chance_says_its_moment_once_and_goes()
    {
        // Both looks call back twice, at 0.2 and 0.4, so a callback that is not limited to once
        // would be counted double. They differ only in when their clip lets the effect go.
        Clip Sparks(float end) => new(2, loops: false) { Events = [new(0.2f, "ExecuteCallback"), new(0.4f, "ExecuteCallback"), new(end, "DespawnThis")] };
        var controller = new AnimatorController
        {
            Ints = "Animate", States = [new("Spark") { Number = "Animate" }], Transitions = [],
            Clips = new() { ["Spark0"] = Sparks(0.6f), ["Spark1"] = Sparks(2) },
        };
        int heard = 0;
        List<SceneObject> shown = [];
        for (int i = 0; i < 8; i++)
        {
            var effect = new TavroEffectAnimation();
            shown.Add(Put(new Animated(new(controller)), effect, new TavroEffectAnimatorAutoDestroy { showDelay = 1, totalRandomAnimation = 2 }));
            effect.AddCallback(() => heard++);
        }
        _game.Run(0.8);
        // At 0.8 the short look has gone by its own event at 0.6 and the long one is still there.
        // Finding both states among the eight shows that both looks were chosen.
        Assert.Equal((8, 2), (heard, shown.Select(static spark => spark.IsActive).Distinct().Count()));
        _game.Run(0.4);
        // The long clip would last until 2, but the delay of 1 second has ended it by now.
        Assert.All(shown, static spark => Assert.False(spark.IsActive));
    }

    [Fact]
    public void A_camera_can_shake_the_same_way_twice_and_only_up_and_down()
    {
        var shaking = new TavroShakeCamera { useSeed = true };
        var camera = Put(shaking);
        camera.LocalPosition = new(3, 4, 5);
        // Notes ten places over 0.3 seconds, then waits for the shaking to end so that the next
        // one starts from rest.
        Vector3[] Shake()
        {
            shaking.Shake(verticalOnly: true);
            Vector3[] way = [.. Enumerable.Range(0, 10).Select(_ =>
            {
                _game.Run(0.03);
                return camera.LocalPosition;
            })];
            _game.Run(0.2);
            return way;
        }
        var way = Shake();
        Assert.Equal(way, Shake());
        // X must stay exactly 3, more than five different places prove that it moved at all, and
        // in the end the camera is back where it stood.
        Assert.Equal((true, true, new Vector3(3, 4, 5)), (way.All(static place => place.X == 3), way.Distinct().Count() > 5, camera.LocalPosition));
    }

    [Fact]
    public void A_camera_stands_still_while_the_game_is_paused()
    {
        var shaking = new TavroShakeCamera { useDampingShake = true };
        var camera = Put(shaking);
        shaking.Shake();
        _game.Run(0.1);
        _game.Loop.Clock.Scale = 0;
        // One step passes under the stopped clock before the place is noted, so only movement
        // during the pause itself is compared.
        _game.Run(GameLoop.StepTime);
        var place = camera.LocalPosition;
        _game.Run(0.1);
        Assert.Equal(place, camera.LocalPosition);
    }

    [Fact]
    public void Some_go_by_a_camera_and_one_camera_by_another()
    {
        // The copy is disabled so that it takes over values without competing for the picture.
        var (watched, copy) = (new VirtualCamera { FieldOfView = 50, Pitch = 30, Yaw = 20, Distance = 12 }, new VirtualCamera { Enabled = false });
        Put(watched).Position = new(3, 0, 4);
        var copied = Put(copy, new TavroObjectFollowCamera { target = watched, followPosition = true, followRotation = true, followFOV = true });
        SceneObject camera = Put(), target = Put(), shown = Put(new TavroObjectFollowDifferentCamera { cameraToFollow = camera, target = target });
        (camera.Position, target.Position) = (new(2, 1, 4), new(7, 3, 9));
        _game.Run(0.1);
        Assert.Equal((50, 30, 20), (copy.FieldOfView, copy.Pitch, copy.Yaw));
        Assert.Equal(
            (12, 0), (copy.Distance, Vector3.Distance(watched.View.Target, copied.Position)),
            (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.1f);
        // The place is the target's minus the camera's: (7,3,9) - (2,1,4) = (5,2,5).
        Assert.Equal(new(5, 2, 5), shown.Position);

        SceneObject near = Put(new TavroPerspectiveIndependentSize());
        // Lies at (-60, 0, -80), whereas the near one stands at the origin.
        SceneObject far = new SceneObject("far") { LocalPosition = -20 * watched.Object.Position, Components = { new TavroPerspectiveIndependentSize() } }
            .Spawn();
        _game.Run(0.1);
        Assert.True(far.LocalScale.X < near.LocalScale.X && near.LocalScale.X <= 1);
    }

    [Fact]
    public void A_room_is_turned_inside_out_and_cleared_and_the_one_beside_it_stays()
    {
        var mesh = new Shape().Box(0, 0, 0, 1, 1, 1, Vector3.One).Build();
        var (turning, clearing) = (new ReverseNormals(), new TavroDestroyAllChild());
        // Both rooms are given the same mesh, so turning one has to work on a copy; otherwise the
        // other would change with it.
        SceneObject room = Put(new Model(mesh), turning, clearing), beside = Put(new Model(mesh));
        room.Children.Add(new("chair"));
        room.Children.Add(new("table"));
        // The component is there already, so no second one may be added.
        Assert.Same(clearing, turning.GetOrAddComponent<TavroDestroyAllChild>());
        turning.FlipNormal();
        // Takes away the children and leaves the room itself standing.
        clearing.Destroy();
        _game.Run(0.1);
        Assert.Equal((-mesh.Normals[0], mesh.Normals[0], 0), (room.Get<Model>().Mesh.Normals[0], beside.Get<Model>().Mesh.Normals[0], room.Children.Count));
    }

    [Fact]
    public void A_thing_gets_the_first_shape_of_its_name()
    {
        Mesh own = new Shape().Build(), first = new Shape().Build(), second = new Shape().Build();
        // The thing is named "piece" by Put. In the first round two entries bear that name and the
        // earlier one wins; in the second none does, and it keeps its own mesh.
        foreach (var (wanted, found) in new[] { ("piece", first), ("chair", own) })
        {
            var fixer = new TavroMissingMeshSameNameFixer { meshes = [("table", second), (wanted, first), (wanted, second)] };
            var thing = Put(new Model(own), fixer);
            fixer.FixIt();
            Assert.Same(found, thing.Get<Model>().Mesh);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Signs_come_one_after_the_other_and_the_next_scene_follows(bool useCover)
    {
        List<string> shown = [];
        // Gives back a function, so the text is noted when the sign is really made and not when
        // the list is written.
        Func<Widget> Sign(string text) => () =>
        {
            shown.Add(text);
            return new Label { Text = text };
        };
        _game.Loop.Scenes.Register("garden", static () => [new("gate")]);
        TavroCoreInitializator.MakeLoadingScreen().Spawn();
        Put(
            new TavroSceneCover(), new TavroRootController(),
            new TavroBranding { NextScene = "garden", UseSceneCover = useCover, brandTextures = [Sign("bun"), Sign("sock")] });
        _game.Run(1);
        Assert.Equal(["bun"], shown);
        _game.Run(1);
        // After two seconds both signs have been shown, but no scene is open yet; it follows
        // within the third second, with the cover or without it.
        Assert.Equal(("bun sock", ""), (string.Join(' ', shown), _game.Loop.Scenes.Current));
        _game.Run(1);
        Assert.Equal("garden", _game.Loop.Scenes.Current);
    }

    [Fact]
    public void A_scene_waits_behind_the_cover_until_it_is_called()
    {
        _game.Loop.Scenes.Register("garden", static () => [new("gate")]);
        TavroCoreInitializator.MakeLoadingScreen().Spawn();
        var root = new TavroRootController { useAsyncLoading = true };
        Put(root, new TavroBranding { NextScene = "garden", useVideo = true, videoDelay = 1 });
        _game.Run(0.9);
        // The video delay of 1 second is not over, so no loading has begun and there is nothing to
        // finish.
        Assert.Equal((0, false), (root.curLoadingValue, root.FinishLoading()));
        _game.Run(2);
        // The scene is held at 90 behind the cover until FinishLoading is called, however long
        // that takes.
        Assert.Equal(("", 90, true), (_game.Loop.Scenes.Current, root.curLoadingValue, TavroLoadingScreenController.core!.screenOverlay.IsCovered));
        Assert.True(root.FinishLoading());
        _game.Run(1);
        Assert.Equal(("garden", false), (_game.Loop.Scenes.Current, TavroLoadingScreenController.core!.screenOverlay.IsCovered));
    }

    [Fact]
    public void A_scene_that_waits_gives_way_to_a_journey_and_not_to_one_that_does_not_exist()
    {
        _game.Loop.Scenes.Register("garden", static () => [new("gate")]);
        // Loads in sixty parts, so this journey is not over in the same step in which it begins.
        _game.Loop.Scenes.Register("island", static _ => Enumerable.Repeat(0f, 60));
        TavroCoreInitializator.MakeLoadingScreen().Spawn();
        Ask();
        // The journey takes the place of the waiting garden, which must not open afterwards.
        TavroLoadingScreenController.core!.ExecuteLoading(new("island"));
        _game.Run(3);
        Assert.Equal("island", _game.Loop.Scenes.Current);

        var root = Ask();
        _game.Run(1);
        // An unknown name is refused with one line in the log, and the garden already waiting can
        // still be finished.
        Assert.Single(Heard.During(() => Assert.False(root.LoadScene("nowhere"))));
        Assert.True(root.FinishLoading());
        _game.Run(1);
        Assert.Equal("garden", _game.Loop.Scenes.Current);

        static TavroRootController Ask()
        {
            var root = new TavroRootController { useAsyncLoading = true };
            Put(root);
            Assert.True(root.LoadScene("garden"));
            return root;
        }
    }

    [Fact]
    public void A_frame_is_seen_while_something_is_in_it()
    {
        // The label is in the frame but inactive, and that has to count as empty.
        var label = new Label { Text = "bun", Active = false };
        var frame = new HideWhenNoChildren { Children = { label } };
        _ = new Screen { Children = { frame } };
        _game.Run(0.1);
        Assert.Equal(0, frame.Alpha);
        label.Active = true;
        _game.Run(0.1);
        Assert.Equal(1, frame.Alpha);
    }

    [Fact]
    public void A_unit_sees_the_nearest_thing_on_the_ground_as_far_as_its_eyes_reach()
    {
        var unit = new TavroCharacter { unitSOData = SOGameDatabase.core.GetUnitData("monster_lyme") };
        // The body has to be there before the unit is spawned.
        unit.Embody(new(0.35f, 1), new(UnitAnimator.Controller), new()).Spawn();
        _game.Run(0.1);
        float sight = unit.combatData.sightRange;
        void Lay(float ahead) => TavroItemObject.Spawn(SOGameDatabase.core.GetItemData("log")!, 1, new(0, 0, ahead), pops: false);
        // One step beyond the sight range, so it must not be found, now or later.
        Lay(sight + 1);
        Assert.Null(unit.GetClosestItemFromSightRange());
        Lay(sight - 1);
        Lay(sight / 2);
        // Of the two in reach the nearer one counts. The items are laid without popping, so they
        // stay exactly where they were put and can be compared without tolerance.
        Assert.Equal(sight / 2, unit.GetClosestItemFromSightRange()!.Object.Position.Z);
    }

    [Fact]
    public void A_singleton_makes_itself_once_and_does_not_come_back()
    {
        var first = Lonely.core;
        Assert.Same(first, Lonely.core);
        // After this, asking again must give null and not make a new one.
        first!.Object.DestroyNow();
        Assert.Null(Lonely.core);
    }

    /// <summary>
    /// A type of its own, because static fields of a generic base are kept apart for each type
    /// argument; destroying this one leaves other singletons alone.
    /// </summary>
    private sealed class Lonely : TavroSingleton<Lonely>;
}
