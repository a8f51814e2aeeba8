/*
 * Checks the units' animation table: that every action takes effect, ends and gives the unit back,
 * with clips and without. Fighter is a small unit that joins an Animator to the hooks of its
 * states. A test sets flags and a state with Do and moves time on with Run; the hooks then call
 * back into Fighter, which changes its state and writes to Heard. The state the unit believes in
 * (curState) and the one its body plays (Body.State) are kept apart, so the tests can check that
 * they end up together. Some tests use small tables of their own to try the checker and the order
 * of events.
 */
using Tavro.Engine.Animation;
using Tavro.Game;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Content.Tests;

/// <summary>The least of a unit: it obeys its hooks and writes down what they and its clips say.</summary>
internal sealed class Fighter : IUnit
{
    /// <summary>
    /// Run counts in whole steps of this length, so tests stay the same on every machine.
    /// </summary>
    private const float Step = 1 / 60f;
    public readonly Animator Body;
    public readonly List<string> Heard = [];
    public TGC.UnitState curState { get; private set; }
    /// <summary>
    /// StillHolds makes the end of carrying fail, and CastsAtOnce lets a skill go from casting to
    /// execution without anyone else calling Execute.
    /// </summary>
    public bool StillHolds, CastsAtOnce;
    public Action<string>? On;

    public Fighter(AnimatorController? table = null)
    {
        // The name is written down before On is called, so a test's own handler already finds it
        // in Heard.
        Body = new Animator(table ?? UnitAnimator.Controller) { Said = (name, _) => { Heard.Add(name); On?.Invoke(name); } };
        // Without this the hooks would have no unit to call back, so it must be done before the
        // first Update.
        foreach (var hook in Body.Hooks<TavroSMB>())
            hook.character = this;
    }

    /// <summary>
    /// Sets the flags and the unit's own state, but the body does not move until the next Run. Each
    /// call adds to flags that are already set.
    /// </summary>
    public Fighter Do(TGC.UnitState state, params UnitFlag[] flags)
    {
        foreach (var flag in flags)
            Body.Set(flag);
        ChangeState(state, true, 0);
        return this;
    }

    public Fighter Run(float seconds)
    {
        // Rounded, because a plain cast could lose a step to float error: .05 seconds gives 3
        // steps and .3 gives 18.
        for (int steps = (int)MathF.Round(seconds / Step); steps > 0; steps--)
            Body.Update(Step);
        return this;
    }

    public void ChangeState(TGC.UnitState state, bool loop, int trackIndex) => curState = state;
    public void SetAnimatorSpeed(float speed) => Body.Speed = speed;
    public void SetAnimatorSpeedToOriginal(bool check) => Body.Speed = 1;
    public float GetCurrentAnimatorAttackSpeed() => 1;

    /// <summary>
    /// Leaves a mark in Heard, so that a test can count how often an attack ends.
    /// </summary>
    public void ResetAttackParams()
    {
        Heard.Add("attack over");
        Body.Clear(UnitFlag.IsAttacking);
    }

    public void AttackStateEnded() { }

    /// <summary>
    /// Either a flag or the state is enough, so a skill is over only when both are reset, as
    /// SkillExecutionFinish does.
    /// </summary>
    public bool IsUsingSkill() =>
        Body.Is(UnitFlag.IsUsingSkill) || Body.Is(UnitFlag.IsCastingSkill) || Body.Is(UnitFlag.IsExecutingSkill)
        || curState is SkillPreparation or SkillCast or SkillExecution;

    public void CastCurrentSkill()
    {
        ChangeState(SkillCast, true, 0);
        if (CastsAtOnce)
            Execute();
    }

    /// <summary>
    /// Sets the new flag before clearing the old one, so that at no moment are both off. The state
    /// stays SkillCast.
    /// </summary>
    public void Execute()
    {
        Body.Set(UnitFlag.IsExecutingSkill);
        Body.Clear(UnitFlag.IsCastingSkill);
    }

    public void SkillExecutionFinish(int code)
    {
        Heard.Add("skill " + code);
        ChangeState(Idle, true, 0);
        foreach (var flag in (UnitFlag[])[UnitFlag.IsUsingSkill, UnitFlag.IsCastingSkill, UnitFlag.IsExecutingSkill])
            Body.Clear(flag);
    }

    public void FlinchFinish() => ChangeState(Idle, true, 0);

    /// <summary>
    /// Goes to Idle only from Dodge, so that a state which came in between, such as death, is not
    /// overwritten.
    /// </summary>
    public void OnDodgeRecovery()
    {
        Body.Clear(UnitFlag.IsRolling);
        if (curState == Dodge)
            ChangeState(Idle, true, 0);
    }

    public void SpawnAnimationFinish()
    {
        Heard.Add("spawned");
        ChangeState(Idle, true, 0);
    }

    /// <summary>
    /// A unit that still holds its thing asks for carrying again and keeps its state; otherwise the
    /// body and the unit would disagree.
    /// </summary>
    public void CarryingFinished()
    {
        if (StillHolds)
            Body.Set(UnitFlag.IsCarrying);
        else
            ChangeState(Idle, true, 0);
    }

    public void SheathingWeaponAnimationCompleted() => ChangeState(Idle, true, 0);
}

/// <summary>
/// xUnit makes a new instance for every case, so the check of the game's data in the constructor
/// comes before each test.
/// </summary>
public class AnimatorTests
{
    /// <summary>What a state does reads the game's data.</summary>
    public AnimatorTests() => Assert.Empty(GameData.Mistakes);

    /// <summary>The same unit before anyone has made a clip: it must be playable all the same.</summary>
    private static readonly AnimatorController Bare = new()
    {
        Bools = UnitAnimator.Controller.Bools, Triggers = UnitAnimator.Controller.Triggers, Ints = UnitAnimator.Controller.Ints,
        Floats = UnitAnimator.Controller.Floats, States = UnitAnimator.Controller.States, Transitions = UnitAnimator.Controller.Transitions,
    };

    [Fact]
    public void No_state_can_hold_a_unit_for_ever_and_no_action_lacks_its_event()
    {
        Assert.Empty(AnimatorCheck.Table(UnitAnimator.Controller));
        // Each blow is tried as the only clip, in the place of Attack1, so a complaint belongs to
        // that blow.
        foreach (var blow in (Clip[])[UnitClips.Draw, UnitClips.Chop, UnitClips.Pour])
            Assert.Empty(AnimatorCheck.Clips(UnitAnimator.Controller, new() { ["Attack1"] = blow }, TavroCharacterAnimationEvent.Known));
    }

    [Fact]
    public void Units_can_be_told_exactly_what_their_table_knows()
    {
        var table = UnitAnimator.Controller;
        // An entry may carry a value after an equals sign; only the name before it is compared.
        // Both sides are sorted, so order does not matter, but a missing, extra or doubled name
        // fails.
        var known = $"{table.Bools} {table.Triggers} {table.Ints} {table.Floats}".Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(Enum.GetNames<UnitFlag>().Order(), known.Select(static name => name.Split('=')[0]).Order());
    }

    [Fact]
    public void The_check_finds_what_would_freeze_a_unit()
    {
        AnimatorController table = new()
        {
            Bools = "IsDancing", Triggers = "IsBowing",
            States = [new("Idle") { IsFree = true }, new("Dance") { EndedBy = "the music", Needs = ["Stamp"] }, new("Bow"), new("Sing")],
            Transitions =
            [
                new() { From = "Idle", To = "Dance", When = "IsDancing" },
                new() { From = "Idle", To = "Bow", When = "IsBowing" }, new() { From = "Bow", To = "Idle", AtEnd = true },
            ],
        };
        // Each state has a fault of its own, and the misspelt Stomp makes two: an unknown event,
        // and a Dance without the Stamp it needs. All complaints are joined, so further ones do no
        // harm.
        string all = string.Join("\n", AnimatorCheck.Table(table)
            .Concat(AnimatorCheck.Clips(table, new() { ["Dance"] = new(1, true) { Events = [new(0, "Stomp")] } }, new HashSet<string> { "Stamp" })));
        foreach (string part in (string[])[
            "Dance: never ends", "Bow: no hook", "Sing: no transition", "nobody knows the event Stomp", "no effect without the event Stamp",
        ])
            Assert.Contains(part, all);
    }

    [Theory]
    [InlineData(Eat, UnitFlag.IsEating, "Eat")]
    [InlineData(Drink, UnitFlag.IsDrinking, "Drink")]
    [InlineData(Planting, UnitFlag.IsPlanting, "Plant")]
    [InlineData(Watering, UnitFlag.IsWatering, "Water")]
    [InlineData(Harvesting, UnitFlag.IsHarvesting, "Harvest")]
    [InlineData(Petting, UnitFlag.IsPetting, "Pet")]
    [InlineData(PickUp, UnitFlag.IsPickingUp, "PickUp")]
    [InlineData(PullingUp, UnitFlag.IsPullingUp, "PickUp")]
    [InlineData(Shovelling, UnitFlag.IsShovelling, "Shove")]
    [InlineData(HammeringWall, UnitFlag.IsHammeringWall, "HammerWall")]
    [InlineData(HammeringTable, UnitFlag.IsHammeringTable, "HammerTable")]
    [InlineData(Attack, UnitFlag.IsAttacking, "CalculateAndDamageTarget")]
    [InlineData(Talk, UnitFlag.IsTalking, null)]
    [InlineData(DoingGesture, UnitFlag.IsDoingGesture, null)]
    [InlineData(Flinch, UnitFlag.IsFlinching, null)]
    [InlineData(Dodge, UnitFlag.IsRolling, null)]
    public void An_action_takes_effect_once_and_gives_the_unit_back(TGC.UnitState state, UnitFlag flag, string? effect)
    {
        // Bare has no clips and therefore no events in them, yet the effect must come exactly once
        // there too.
        foreach (var table in (AnimatorController[])[UnitAnimator.Controller, Bare])
        {
            // Three steps in, the action must still be running; this rules out one that ends at
            // once and would pass the checks below.
            var unit = new Fighter(table).Do(state, flag).Run(.05f);
            Assert.Equal(state, unit.curState);
            unit.Run(3);
            Assert.Equal(Idle, unit.curState);
            Assert.Equal("Idle", unit.Body.State);
            Assert.Equal(effect == null ? 0 : 1, unit.Heard.Count(e => e == effect));
            Assert.Equal(1, unit.Body.Speed);
        }
    }

    [Theory]
    [InlineData(1, 2, 3)]
    [InlineData(1, 1, 2)]                                           // weapons without a combo draw their clips, maybe the same again
    public void Three_presses_in_a_chain_give_three_blows_and_one_end(params int[] clips)
    {
        var unit = new Fighter();
        List<int> blows = [];
        // Plays the part of someone pressing attack in time. With clips 1, 2, 3 the first blow is
        // noted as 1, then the check event sets 2, and after the second blow 3. After the third it
        // does nothing, which ends the chain and keeps the index in range.
        unit.On = name =>
        {
            if (name == "CalculateAndDamageTarget")
                blows.Add((int)unit.Body.Get(UnitFlag.AttackCombo));
            if (name != "CheckAndExecuteNextChainAttack" || blows.Count == clips.Length)
                return;
            // Told before the next clip is chosen, so that going on to it does not count as the
            // end of the attack. That is why "attack over" may be heard only once.
            foreach (var hook in unit.Body.Hooks<TavroSMBAttack>())
                hook.SetEndBeforeLastFrame();
            unit.Body.Set(UnitFlag.AttackCombo, clips[blows.Count]);
        };
        unit.Do(Attack, UnitFlag.IsAttacking).Run(3);
        Assert.Equal(clips, blows);
        Assert.Single(unit.Heard, "attack over");
        Assert.Equal(Idle, unit.curState);
    }

    [Fact]
    public void A_second_hit_prolongs_the_flinch()
    {
        // The second check is .6 seconds after the first hit but only .3 after the second, so the
        // time must count from the latest one. Half a second after it the flinch is over.
        var unit = new Fighter().Do(Flinch, UnitFlag.IsFlinching).Run(.3f).Do(Flinch, UnitFlag.IsFlinching).Run(.3f);
        Assert.Equal(Flinch, unit.curState);
        Assert.Equal(Idle, unit.Run(.2f).curState);
    }

    [Fact]
    public void Death_breaks_everything_off_and_nothing_goes_on_after_a_revival()
    {
        // Eating is asked for as well and has to wait behind the attack; death must make the unit
        // forget it.
        var unit = new Fighter().Do(Attack, UnitFlag.IsAttacking, UnitFlag.IsEating).Run(.1f);
        unit.Body.Speed = 0;                                        // frozen by a spell
        // The body stands still at speed 0, and death must get through even so.
        unit.Do(Death, UnitFlag.IsDeath).Run(.1f);
        Assert.Equal("Death", unit.Body.State);
        unit.Body.Set(UnitFlag.IsFlinching);
        unit.Run(3).Body.Clear(UnitFlag.IsDeath);
        Assert.Equal("Idle", unit.Run(.05f).Body.State);
        unit.Run(2);
        Assert.DoesNotContain("Eat", unit.Heard);
    }

    [Theory]
    [InlineData(true, "skill 0")]
    [InlineData(false, "skill 33")]
    public void A_skill_ends_exactly_once(bool castsAtOnce, string end)
    {
        var unit = new Fighter { CastsAtOnce = castsAtOnce }.Do(SkillPreparation, UnitFlag.IsUsingSkill).Run(.5f);
        if (!castsAtOnce)      // cut by a stun
            unit.SkillExecutionFinish(33);
        unit.Run(2);
        // Compared as a whole list, so a second end fails as well as a missing one. After the cut
        // at 33, running on must not add a "skill 0".
        Assert.Equal([end], unit.Heard.Where(e => e.StartsWith("skill ", StringComparison.Ordinal)));
        Assert.Equal(castsAtOnce, unit.Heard.Contains("ExecuteSkill"));
    }

    [Fact]
    public void Sitting_and_carrying_last_as_long_as_they_are_wanted()
    {
        // Twenty seconds is far longer than the actions above take, so only the flag can be
        // keeping the unit seated.
        var unit = new Fighter().Do(Sit, UnitFlag.IsSitting).Run(20);
        Assert.Equal((Sit, "Sit"), (unit.curState, unit.Body.State));
        unit.Body.Clear(UnitFlag.IsSitting);
        Assert.Equal(Idle, unit.Run(1).curState);

        unit.StillHolds = true;
        unit.Do(Carrying, UnitFlag.IsCarrying, UnitFlag.IsRunning).Run(2);
        Assert.Equal("CarryWalk", unit.Body.State);
        unit.Body.Clear(UnitFlag.IsCarrying);                              // put down where there is no room: it keeps the thing
        unit.Run(2);
        Assert.Equal((Carrying, "CarryWalk"), (unit.curState, unit.Body.State));
        unit.StillHolds = false;
        unit.Body.Clear(UnitFlag.IsCarrying);
        Assert.Equal(Idle, unit.Run(2).curState);
    }

    [Fact]
    public void A_new_weapon_keeps_everything_but_the_clips()
    {
        var unit = new Fighter();
        unit.Body.Set(UnitFlag.IsSpawning);                                // asked for before the unit has its own clips
        unit.Body.Clips = new() { ["Spawn"] = new(2, false) { Events = [new(1.5f, "FootL")] } };
        unit.Run(1);
        Assert.Equal("Spawn", unit.Body.State);
        // The place in the clip is kept as a share: 1 of 2 seconds becomes 2 of 4. FootR at 1 is
        // then already past and is not said, while FootL at 3 still comes, and the end follows at
        // 4.
        unit.Body.Clips = new() { ["Spawn"] = new(4, false) { Events = [new(1, "FootR"), new(3, "FootL")] } };
        Assert.Equal(2, unit.Run(1 / 60f).Body.Time, .05f);         // half done before, half done now
        unit.Run(2.1f);
        Assert.Equal(["FootL", "spawned"], unit.Heard);
    }

    /// <summary>
    /// Its member has the same name as the trigger in the table below, which is how the animator
    /// finds it.
    /// </summary>
    private enum Way { Out }

    [Fact]
    public void A_long_step_fires_every_event_in_order_until_one_changes_the_state()
    {
        AnimatorController table = new()
        {
            Triggers = "Out",
            States = [new("Idle"), new("Away")],
            Transitions = [new() { From = "Idle", To = "Away", When = "Out" }],
            Clips = new() { ["Idle"] = new(1, true) { Events = [new(.6f, "c"), new(0, "a"), new(0, "b"), new(1, "d")] } },
        };
        string heard = "";
        Animator animator = new(table);
        // The eleventh letter is the c of the third round, so the change of state comes in the
        // middle of a step.
        animator.Said = (name, _) => { heard += name; if (heard.Length == 11) animator.Set(Way.Out); };
        animator.Update(2);
        // Two rounds of a one-second loop give abcd twice, and second 2 is also the start of the
        // third round, so a and b come too. Events are sorted by time although c is listed first,
        // and a stays before b.
        Assert.Equal("abcdabcdab", heard);
        // This step would reach d as well, but c moves the unit to Away and the rest of the clip
        // is dropped.
        animator.Update(1);
        Assert.Equal(("abcdabcdabc", "Away"), (heard, animator.State));
    }

    [Fact]
    public void A_step_allocates_nothing()
    {
        var unit = new Fighter();
        var picture = new AnimatorPicture(unit.Body);
        // Writing to Heard makes the list grow, which would be counted as memory used by the step.
        unit.Body.Said = null;
        long Live()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 2000; i++)
            {
                // Running changes every 50 steps, the pose goes from 0 to 3, and a meal starts
                // every 5 seconds, so that changes of state are measured and not just standing
                // still.
                unit.Body.Set(UnitFlag.IsRunning, i / 50 % 2 == 0);
                unit.Body.Set(UnitFlag.PoseState, i % 100 / 33f);
                if (i % 300 == 0)
                    unit.Body.Set(UnitFlag.IsEating);
                unit.Body.Update(1 / 60f);
                picture.Update(1 / 60f);
                picture.At(.5f);
            }
            // Counts this thread alone, so what other threads allocate meanwhile does not matter.
            // One round of the four with nothing allocated is enough.
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // The first time things are made that stay, and on a busy machine the compiler may be late with some.
        Assert.Contains(0, Enumerable.Range(0, 4).Select(_ => Live()));
    }
}
