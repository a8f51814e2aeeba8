/*
 * Checks how InputMapper turns keys, buttons and sticks into the actions of two players, with the
 * real Controls.Table and devices that are moved by hand. A test sets elements on a Device, lets
 * time pass in steps of a sixtieth of a second and then asks One or Two what they hear. The
 * constructor connects a keyboard and a mouse; pads are added where they are needed, and the
 * second player shares the keyboard only after Give. The test framework makes a new instance for
 * each case, so bindings do not leak from one to the next.
 */
using Tavro.Engine.Input;

namespace Tavro.Content.Tests;

public class InputTests
{
    private const float Step = 1 / 60f;
    private readonly InputMapper _input = new(Controls.Table);
    private readonly Device _keys, _mouse;
    private InputPlayer One => _input.Players[0];
    private InputPlayer Two => _input.Players[1];

    public InputTests()
    {
        _keys = _input.Connect(new(DeviceKind.Keyboard));
        _mouse = _input.Connect(new(DeviceKind.Mouse));
    }

    /// <summary>
    /// The dead zone is 0 so that values arrive as they were set; the stick test puts its own in.
    /// The name matters too, as it decides which signs the hints show.
    /// </summary>
    private Device Pad(int id, string name = "Xbox Controller") => _input.Connect(new(DeviceKind.Gamepad, id, name) { DeadZone = 0 });

    private void Run(float seconds)
    {
        // Rounded, since a quotient like .1 / Step may come out just below 6, and cutting it off
        // would lose a step.
        for (int n = (int)MathF.Round(seconds / Step); n > 0; n--)
            _input.Step(Step);
    }

    /// <summary>P a press, R a release, | a step; seen in the steps: d down, h held, u up, . nothing.</summary>
    [Theory]
    [InlineData("P||R||", "dhu.")]
    [InlineData("PR|||", "du.")]                                    // pressed and let go between two steps
    [InlineData("PRPR|||||", "dudu.")]
    public void A_press_reaches_exactly_one_step(string happened, string seen)
    {
        // In "PR|||" both changes come before the first step, yet they are handed out one by one:
        // d, then u, then nothing. "PRPR|||||" needs four steps in the same way.
        string all = "";
        foreach (char c in happened)
        {
            if (c == 'P')
                _keys.Set("Q");
            else if (c == 'R')
                _keys.Set("Q", 0);
            else if (c == '|')
            {
                _input.Step(Step);
                // Down and Up are asked before Held, so a step in which a key is newly down is
                // written as d even if it also counts as held.
                all += One.Down("Lockon") ? 'd' : One.Up("Lockon") ? 'u' : One.Held("Lockon") ? 'h' : '.';
            }
        }
        Assert.Equal(seen, all);
    }

    [Fact]
    public void Every_action_can_be_done_on_every_device()
    {
        // From here the keyboard is shared, so the second player must find his actions on it,
        // while the first may fall back on the mouse.
        Two.Devices.Give(_keys);
        foreach (var row in Controls.Table.Actions)
        {
            // No pad is connected in this test: Bound reads the bindings and not what is plugged
            // in.
            Assert.True(One.Bound(row.Name, DeviceKind.Gamepad) != null, row.Name);
            if (row.Name is "SelectX" or "SelectY")
                continue;
            Assert.True(Two.Bound(row.Name, DeviceKind.Keyboard) != null, row.Name);
            if (row.Name is "TargetX" or "TargetY")      // the mouse does that while the keyboard is shared
                continue;
            Assert.True((One.Bound(row.Name, DeviceKind.Keyboard) ?? One.Bound(row.Name, DeviceKind.Mouse)) != null, row.Name);
        }
    }

    [Fact]
    public void Two_players_share_a_keyboard_without_a_common_key()
    {
        _keys.Set("Up");
        Run(Step);
        Assert.True(One.Down("SelectUp"));                          // alone: the arrows are his too
        Assert.True(Elements.TryParse("Up", out var arrow));
        One.Bind("MoveUp", arrow);                                  // and he likes to walk with them
        Run(Step);
        // The first has just taken the Up arrow for himself. While they share, that choice must
        // not make him hear a key of the other.
        Two.Devices.Give(_keys);
        foreach (string key in Elements.Of(DeviceKind.Keyboard))
        {
            // Two steps after letting go, so that neither the end of the last key nor its up is
            // counted for the next one.
            _keys.ReleaseAll();
            Run(Step * 2);
            _keys.Set(key);
            Run(Step);
            // Axes are asked as well, since an action such as MoveX shows itself as a value.
            bool Hears(InputPlayer p) => Controls.Table.Actions.Any(a => p.Held(a.Name) || p.Axis(a.Name) != 0);
            Assert.False(Hears(One) && Hears(Two), key);
        }
        Two.Devices.Take(_keys);
        Run(Step);
        // Sharing only set his own choice aside; with the keyboard to himself he has it back.
        Assert.Equal(arrow, One.Bound("MoveUp", DeviceKind.Keyboard)?.Element);
    }

    [Fact]
    public void Holding_repeats_after_a_while_and_then_quickly()
    {
        List<float> moves = [];
        One.Press("SelectDown");
        for (int i = 0; i < 40; i++)
        {
            _input.Step(Step);
            if (One.Repeats("SelectDown"))
                moves.Add(i * Step);
        }
        // The step of the press counts at once, the next comes after about .38 seconds and then
        // one each .08. Forty steps end at .65, before a sixth at .70. Times are cut to
        // hundredths, 23 steps or .3833 becoming .38, and may be off by less than a step.
        Assert.Equal([0, .38f, .46f, .54f, .62f], moves.Select(t => MathF.Floor(t * 100 + .01f) / 100), (a, b) => MathF.Abs(a - b) < Step);
    }

    [Fact]
    public void A_key_that_closed_a_menu_does_not_strike()
    {
        One.Enable("Combat", false);
        _keys.Set("Space");
        Run(.1f);
        // Switching the group on is no press. The key went down while it was off, and must be let
        // go and pressed anew before it strikes.
        One.Enable("Combat");
        Run(.5f);
        Assert.False(One.Held("Attack"));

        _keys.Set("Space", 0);
        Run(.1f);
        _keys.Set("Space");
        Run(Step);
        Assert.True(One.Down("Attack") && One.Down("Select"));
        // Space means Select and Attack at once. Spending one of them silences the other too, and
        // it stays so while the key is held.
        One.Spend("Select");                                        // the menu took it
        Assert.False(One.Down("Attack"));
        Run(.1f);
        Assert.False(One.Held("Attack") || One.Held("Select"));
    }

    /// <summary>
    /// The length of both axes counts, not each alone: (.1, .05) is about .11 long and lies within
    /// .15, while (.8, .8) is 1.13 long and is brought back to 1, which leaves .7071 for each. With
    /// -.55 the .4 beyond the dead zone give .5, so on an even slope the end is reached at .95
    /// already.
    /// </summary>
    [Theory]
    [InlineData(.1f, .05f, 0, 0)]
    [InlineData(1, 0, 1, 0)]
    [InlineData(-.55f, 0, -.5f, 0)]
    [InlineData(.8f, .8f, .7071f, .7071f)]
    public void A_stick_rests_at_zero_and_reaches_its_end(float x, float y, float moveX, float moveY)
    {
        var pad = Pad(0);
        pad.DeadZone = .15f;
        pad.Set("LeftX", x);
        pad.Set("LeftY", y);
        Run(Step);
        Assert.Equal(moveX, One.Axis("MoveX"), .001f);
        Assert.Equal(moveY, One.Axis("MoveY"), .001f);
    }

    [Fact]
    public void Hints_call_a_key_by_what_is_written_on_it()
    {
        int before = One.HintVersion;
        // Only Z gets a label here. X is still shown under its own name.
        _input.Label(_keys, new Dictionary<string, string> { ["Z"] = "Y" });      // as on a German keyboard
        Assert.Equal((new Glyph("key", "Y"), new Glyph("key", "X")), (One.Hint("Skill1"), One.Hint("Skill2")));
        Assert.NotEqual(before, One.HintVersion);      // what is on the screen changes too
    }

    [Fact]
    public void Pads_come_and_go()
    {
        List<string> heard = [];
        One.Devices.Switched += () => heard.Add($"{One.Devices.InUse?.Kind}");
        // Asked while the device is on its way out. It must still belong to its player then, or
        // this would say "lost by two".
        _input.Disconnecting += d => heard.Add(One.Devices.Contains(d) ? "lost by one" : "lost by two");
        // Pads go round in order: the first to One, the second to Two, and the third belongs to
        // nobody until it knocks.
        Device first = Pad(0), second = Pad(1, "DualSense Wireless Controller"), third = Pad(2);
        Assert.Equal((first, second), (One.Devices.First(DeviceKind.Gamepad), Two.Devices.First(DeviceKind.Gamepad)));
        Assert.Equal(new Glyph("key", "Space"), One.Hint("Attack"));       // who has never clicked is not sent to the mouse
        _mouse.Set("MouseLeft");
        Run(Step);
        _mouse.Set("MouseLeft", 0);
        Assert.Equal((new Glyph("mouse_left", ""), new Glyph("mouse_right", "")), (One.Hint("Attack"), One.Hint("Dodge")));
        int shown = One.HintVersion;
        _keys.Set("Space");
        Run(Step);
        _keys.Set("Space", 0);
        // Lockon has not been pressed. One key is enough to turn all his hints from the mouse back
        // to the keyboard.
        Assert.Equal(new Glyph("key", "Q"), One.Hint("Lockon"));           // the click was in a menu, and he plays with keys
        Assert.NotEqual(shown, One.HintVersion);
        Assert.Equal(new Glyph("pad_west", "\u25A1"), Two.Hint("Attack"));

        first.Set("West");
        Run(Step);
        Assert.Equal(new Glyph("pad_west", "X"), One.Hint("Attack"));
        third.Set("South");
        Run(Step);
        // A press on a pad without a player moves nobody, but Knocking names the pad, so that
        // somebody can be asked in.
        Assert.Same(third, _input.Knocking());
        _input.Disconnect(first);
        Run(Step);
        Assert.True(One.Up("Attack"));                              // nobody strikes on with a pad that is gone
        // The loss is told before the change to the keyboard that follows from it. The change from
        // keys to mouse and back is not in the list, so these two count as one.
        Assert.Equal(["Gamepad", "lost by one", "Keyboard"], heard);
        // The same device comes back as the same object and to the player who had it.
        Assert.Same(first, _input.Connect(first));
        Assert.Contains(first, One.Devices);
    }

    [Fact]
    public void Binding_takes_the_first_press_and_tells_who_lost_it()
    {
        string lost = "", keepers = "";
        int stops = 0;
        void Listen(string action)
        {
            // Each call makes a new listener, so the three answers are attached anew. They write
            // into the outer variables, and stops counts over the whole test.
            var listener = One.Listen(action, [DeviceKind.Keyboard, DeviceKind.Mouse]);
            listener.Mapped = (_, losers) => lost = string.Join(' ', losers.Select(b => b.Action));
            listener.Stopped = () => stops++;
            listener.Refused = keeper => keepers += keeper;
        }
        _keys.Set("Space");                                         // still down from choosing the row: not an answer
        Run(.1f);
        Listen("Attack");
        Run(.1f);
        Assert.NotNull(One.Listening);
        _keys.Set("Q");
        Run(Step);
        // Q belonged to Lockon, which loses it. The press that binds is used up by that, so Attack
        // is not down in the same step.
        Assert.Equal(("Lockon", 1), (lost, stops));
        Assert.False(One.Down("Attack"));
        Assert.Equal("Q", One.Bound("Attack", DeviceKind.Keyboard)?.ToString());
        Assert.Null(One.Bound("Attack", DeviceKind.Mouse));         // one binding across keyboard and mouse
        Assert.NotNull(One.Bound("Attack", DeviceKind.Gamepad));

        Listen("Attack");
        // 4.9 seconds are not enough and 5.1 are, so he has about five seconds to answer. Q and
        // Space are still held all the while and do not count as an answer.
        Run(4.9f);
        Assert.Equal(1, stops);
        Run(.2f);
        Assert.Equal(2, stops);                                     // out of time: the old key stays
        Listen("Attack");
        _keys.Tap("Escape");
        Run(Step);
        Assert.Equal(3, stops);
        // Escape ends the listening and is used up by it, or the menu behind would close as well.
        Assert.False(One.Down("BackClose"));
        Assert.Equal("Q", One.Bound("Attack", DeviceKind.Keyboard)?.ToString());

        _keys.ReleaseAll();
        Run(Step);
        Listen("SelectUp");
        _keys.Tap("Space");                                         // with it he confirms
        Run(Step);
        // Refused names the action that keeps its key, here Select. The listening ends, and
        // SelectUp stays on W.
        Assert.Equal((4, "W", "Select"), (stops, One.Bound("SelectUp", DeviceKind.Keyboard)?.ToString(), keepers));
        _keys.ReleaseAll();
        Run(Step);
        Listen("SelectUp");
        _keys.Tap("Escape");                                        // that is no answer, and needs none
        Run(Step);
        Assert.Equal((5, "Select"), (stops, keepers));

        Listen("MoveLeft");
        _keys.Set("B");
        Run(Step);
        _keys.ReleaseAll();
        // Two steps let the press and the release of B pass, so what follows comes from the new
        // press alone.
        Run(Step * 2);
        One.Press("MoveLeft");
        Run(Step);
        // MoveLeft is one half of MoveX, so a key newly bound to it must still pull the axis to
        // -1.
        Assert.Equal(-1, One.Axis("MoveX"));
        Assert.True(One.Down("MoveLeft") && !One.Held("MoveRight"));
    }

    [Fact]
    public void On_a_shared_keyboard_nobody_is_given_a_key_of_the_other()
    {
        Two.Devices.Give(_keys);
        One.Listen("Attack", [DeviceKind.Keyboard]);
        _keys.Tap("Up");                                            // the other one walks on
        // Up belongs to the second player while they share, so the listener of the first passes
        // over it and waits on.
        Run(Step);
        Two.Listen("Attack", [DeviceKind.Keyboard]);
        _keys.Tap("B");                                             // nobody's until now, and both wait for one
        Run(Step);
        // One press serves one listener: the first player gets B, and the second keeps what he
        // had.
        Assert.Equal(("B", "RightShift"), (One.Bound("Attack", DeviceKind.Keyboard)?.ToString(), Two.Bound("Attack", DeviceKind.Keyboard)?.ToString()));
    }

    [Theory]
    [InlineData("Attack", "A", "MoveLeft", "SelectLeft")]           // in play one key has one meaning; menus have their own
    [InlineData("MoveLeft", "Space", "Attack", "Select")]
    [InlineData("SelectUp", "Q", "MoveToLeftPanel", "Lockon")]
    [InlineData("OpenQuest", "Q", "Lockon", "MoveToLeftPanel")]     // but pages open in play as well
    public void A_key_changes_hands_only_where_both_are_wanted(string action, string key, string loses, string keeps)
    {
        _input.Disconnect(_mouse);
        Assert.True(Elements.TryParse(key, out var element));
        // Bind returns those who lost the key. There must be just one, though the action in keeps
        // sits on the same key.
        Assert.Single(One.Bind(action, element));
        Assert.Equal(element, One.Bound(action, DeviceKind.Keyboard)?.Element);
        Assert.Null(One.Bound(loses, DeviceKind.Keyboard));
        Assert.Equal(element, One.Bound(keeps, DeviceKind.Keyboard)?.Element);
    }

    [Fact]
    public void Buttons_that_were_put_back_are_so_also_after_confirm_and_back_have_changed_places()
    {
        Assert.True(Elements.TryParse("R1", out var button));
        One.Bind("Attack", button);
        One.UseLayout("EnterBtnSwapped");
        // Reset while the other layout is in use. Attack must be back on West in Default too, so
        // the reset may not stop at the layout that happens to be active.
        One.Keys.ResetToDefaults(DeviceKind.Gamepad);
        One.UseLayout("Default");
        Assert.Equal("West", One.Bound("Attack", DeviceKind.Gamepad)?.ToString());
    }

    [Fact]
    public void Only_changes_are_kept_and_a_broken_file_harms_nobody()
    {
        string folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName()), file = Path.Combine(folder, "controls.json");
        try
        {
            Assert.True(Elements.TryParse("J", out var j));
            One.Bind("Attack", j);
            One.UseLayout("EnterBtnSwapped");
            Assert.Equal("East", One.Bound("Select", DeviceKind.Gamepad)?.ToString());
            Assert.Equal("J", One.Bound("Attack", DeviceKind.Keyboard)?.ToString());
            // The folder does not exist yet; only its name was made up. Save has to create it.
            Assert.True(BindingStore.Save(_input, file));
            Assert.Equal(2, File.ReadLines(file).Count(line => line.Contains("Attack")));           // J on the keyboard, nothing on the mouse

            InputMapper next = new(Controls.Table);
            Assert.True(BindingStore.Load(next, file));
            Assert.Equal("J", next.Players[0].Bound("Attack", DeviceKind.Keyboard)?.ToString());
            Assert.Null(next.Players[0].Bound("Attack", DeviceKind.Mouse));
            Assert.Equal("RightShift", next.Players[1].Bound("Attack", DeviceKind.Keyboard)?.ToString());

            // A name is made of player, layout, device and action. An unknown key, a player and
            // action that do not exist and an unknown action are each passed over: Attack keeps
            // the J loaded before, and Dodge after them still gets its K.
            File.WriteAllText(
                file, """{ "0 Default Keyboard Attack": "Hyper", "7 x": "J", "0 Default Keyboard Whistle": "K", "0 Default Keyboard Dodge": "K" }""");
            Assert.True(BindingStore.Load(next, file));
            Assert.Equal(("J", "K"),
                (next.Players[0].Bound("Attack", DeviceKind.Keyboard)?.ToString(), next.Players[0].Bound("Dodge", DeviceKind.Keyboard)?.ToString()));
            // Text that breaks off cannot be read at all. Load says so, and what was there is
            // found again under the name with .damaged.
            File.WriteAllText(file, "{ \"0 Default");
            Assert.False(BindingStore.Load(next, file));
            Assert.Equal(["controls.json", "controls.json.damaged"], Directory.GetFiles(folder).Select(Path.GetFileName).Order());
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    [Fact]
    public void A_step_allocates_nothing()
    {
        var pad = Pad(0);
        long Live()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 1000; i++)
            {
                pad.Set(Elements.Of(DeviceKind.Gamepad).Count - 4, i % 7 / 7f);
                // Takes forty keys in turn and changes between rounds of letting go and of
                // pressing: steps 0 to 39 set 0, 40 to 79 set 1, and so on. So there are ups and
                // downs in the measured time and not only rest.
                _keys.Set(i % 40, i / 40 % 2);
                _input.Step(Step);
                if (One.Down("Attack") && Two.AnyUp)
                    One.Spend("Attack");
                One.Repeats("SelectUp");
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // The first time things are made that stay, and on a busy machine the compiler may be late with some.
        Assert.Contains(0, Enumerable.Range(0, 4).Select(_ => Live()));
    }
}
