/*
 * Tests stories made of named blocks of commands: which branch runs, what follows a line, how
 * blocks are stopped, and what the check finds. Small commands stand in for real ones: Word speaks
 * through the stage, Hold keeps the story waiting, and TakeControl and GiveControl only declare
 * what they take and give. Show puts a flowchart on a spawned object so that it can run, and most
 * results are read as the words in stage.Heard.
 */
using Tavro.Engine.Flow;

namespace Tavro.Engine.Tests.Flow;

public class FlowchartTests
{
    /// <summary>Says its name when the story comes to it.</summary>
    private sealed class Word(Stage stage, string word) : Command
    {
        protected override void Do() => stage.Say(word);
    }

    /// <summary>Keeps its entry until somebody continues it.</summary>
    private sealed class Hold(Stage stage) : Command
    {
        public List<Entry> Entries { get; } = [];
        /// <summary>
        /// Enter does not continue the entry, so the block stays here until a test calls Continue
        /// on it.
        /// </summary>
        public override void Enter(Entry entry) => Entries.Add(entry);
        public override void Stop() => stage.Say("stopped");
    }

    private sealed class TakeControl : Command
    {
        public override string Takes => "control";
    }

    private sealed class GiveControl : Command
    {
        public override string Gives => "control";
    }

    private static Flowchart Show(Flowchart story)
    {
        new SceneObject("story") { Components = { story } }.Spawn();
        return story;
    }

    /// <summary>Which conditions hold, and what is heard of If A (If B, Else) ElseIf C, Else.</summary>
    [Theory]
    [InlineData("AB", "start b inner end")]
    [InlineData("A", "start not-b inner end")]
    [InlineData("C", "start c end")]
    [InlineData("AC", "start not-b inner end")]
    [InlineData("", "start else end")]
    public void Of_a_chain_one_branch_is_taken(string holds, string heard)
    {
        using var stage = new Stage();
        Word W(string word) => new(stage, word);
        If When(char name, params Command[] body)
        {
            var branch = new If(() => holds.Contains(name));
            Array.ForEach(body, branch.Add);
            return branch;
        }
        // With A and C both true, A's branch is taken, B fails and gives not-b, then inner
        // follows; the ElseIf is skipped although C holds, because its chain already had a branch.
        var story = Show(new Flowchart("test")
        {
            ["Main"] =
            [
                W("start"),
                When('A', When('B', W("b")), new Else { W("not-b") }, W("inner")),
                new ElseIf(() => holds.Contains('C')) { W("c") },
                new Else { W("else") },
                W("end"),
            ],
        });
        // No time is run: a story without waiting commands has finished, callback included, when
        // Execute returns.
        story.Execute("Main", () => stage.Say("done"));
        Assert.Equal(heard + " done", stage.Heard);
        Assert.Empty(story.Executing);
    }

    [Fact]
    public void A_line_knows_what_comes_after_it_beyond_its_block()
    {
        using var stage = new Stage();
        var (last, question) = (new Hold(stage), new Hold(stage));
        var story = Show(new Flowchart("test") { ["Talk"] = [new Call("Offer"), new Call("Question")], ["Offer"] = [last], ["Question"] = [question] });
        story.Execute("Talk");
        // Offer ends after this line, so Next looks back into Talk and from there into Question.
        // The line in Question has nothing after it anywhere, hence null.
        Assert.Same(question, last.Entries.Single().Next);
        last.Entries[0].Continue();
        Assert.Null(question.Entries.Single().Next);
    }

    [Fact]
    public void A_late_continue_into_a_stopped_or_restarted_block_is_ignored()
    {
        using var stage = new Stage();
        var hold = new Hold(stage);
        var story = Show(new Flowchart("test") { ["Main"] = [hold, new Word(stage, "next")] });
        story.Execute("Main");
        // Executing a running block restarts it: the first Hold is stopped and a second entry is
        // made. The first entry now belongs to a run that is gone, so continuing it must not say
        // next.
        story.Execute("Main");
        hold.Entries[0].Continue();
        Assert.Equal("stopped", stage.Heard);
        hold.Entries[1].Continue();
        // An entry can be continued once; a second time would say next twice.
        hold.Entries[1].Continue();
        Assert.Equal("stopped next", stage.Heard);
    }

    [Fact]
    public void Commands_take_their_time_and_end_with_the_story()
    {
        using var stage = new Stage();
        var story = Show(new Flowchart("test")
        {
            ["Main"] =
                [new Pause(0.1f), new Word(stage, "paused"), new Call("Other"), new Word(stage, "back"), new WaitForMessage("go"), new Word(stage, "gone")],
            ["Other"] = [new Pause(0.1f), new Word(stage, "other")],
            ["Long"] = [.. Enumerable.Repeat(new Act(() => { }), 20_000), new Word(stage, "long")],
        });
        story.Execute("Main");
        // The first pause ends at 0.1 and the one in Other at about 0.2. Main counts as executing
        // while it waits for the block it called.
        stage.Run(0.15);
        Assert.Equal("paused", stage.Heard);
        Assert.Equal(["Main", "Other"], story.Executing.Select(block => block.Name));
        stage.Run(0.15);
        Assert.Equal("paused other back", stage.Heard);
        stage.Game.Messages.Send("go");
        Assert.EndsWith("gone", stage.Heard);

        story.Execute("Long");
        Assert.EndsWith("long", stage.Heard);

        story.Execute("Main");
        stage.Run(0.15);
        // Switching the object off during the pause in Other ends both blocks, so other is not
        // heard even a second later.
        story.Object.Active = false;
        stage.Run(1);
        Assert.EndsWith("long paused", stage.Heard);
        Assert.Empty(story.Executing);
    }

    [Fact]
    public void A_line_types_itself_and_waits()
    {
        using var stage = new Stage();
        var dialogue = stage.Game.Stories.Dialogue;
        dialogue.Say("<color=red>Hello</color> you", new SayOptions(), () => stage.Say("done"));
        stage.Run(0.1);
        Assert.InRange(dialogue.Visible, 3, 6);
        // Next does two things: while the line types it shows the rest, and once the line waits it
        // closes it and runs the callback. The 8 visible are the letters of Hello and you, without
        // tags or space.
        dialogue.Next();
        Assert.Equal(8, dialogue.Visible);
        stage.Run(1);
        Assert.True(dialogue.IsWaiting);
        dialogue.Next();
        Assert.Equal("done", stage.Heard);
    }

    [Fact]
    public void The_check_names_every_fault_at_once()
    {
        using var stage = new Stage();
        // Fine gives control back through a called block and is no fault. Stuck gives it back only
        // inside an If, which counts as a fault because the branch might not be taken, and Lost
        // calls a block that does not exist. The story is checked without being run.
        var story = new Flowchart("farm")
        {
            ["Fine"] = [new TakeControl(), new Call("GiveBack")],
            ["GiveBack"] = [new GiveControl()],
            ["Stuck"] = [new TakeControl(), new If(() => true) { new GiveControl() }],
            ["Lost"] = [new Call("Nowhere")],
        };
        var faults = StoryCheck.Find([story], _ => true);
        Assert.Equal(2, faults.Count);
        Assert.Contains(faults, fault => fault.Contains("Stuck") && fault.Contains("control"));
        Assert.Contains(faults, fault => fault.Contains("Nowhere"));
    }
}
