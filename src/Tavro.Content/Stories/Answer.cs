using Tavro.Engine.Flow;

namespace Tavro.Content.Stories;

/// <summary>What players can answer, and what follows it.</summary>
internal sealed record Answer(string Text, Answer.Then Way, params IReadOnlyList<Command> Lines)
{
    internal enum Then
    {
        GoOn,

        /// <summary>The same question comes again: this was only a question back.</summary>
        AskAgain,

        /// <summary>Another time, perhaps.</summary>
        Leave,
    }

    public static Answer Yes(string text, params Command[] lines) => new(text, Then.GoOn, lines);
    public static Answer More(string text, params Command[] lines) => new(text, Then.AskAgain, lines);
    public static Answer Later(string text, params Command[] lines) => new(text, Then.Leave, lines);

    /// <summary>A question in the middle of a scene, which goes on whatever is answered.</summary>
    public static Command[] Choose(params Answer[] answers) =>
        [Stage.Ask([.. answers.Select(answer => answer.Text)]), .. answers.Select((answer, i) => Branch(i, answer.Lines))];

    /// <summary>A question that is a block of its own, so that it can be asked again.</summary>
    /// <param name="block">Its name.</param>
    /// <param name="onYes">What follows when somebody goes along with it.</param>
    /// <param name="onLater">What follows when nobody does.</param>
    public static IReadOnlyList<Command> Question(string block, IReadOnlyList<Answer> answers, IReadOnlyList<Command> onYes, IReadOnlyList<Command> onLater) =>
    [
        Stage.Ask([.. answers.Select(answer => answer.Text)]),
        .. answers.Select((answer, i) =>
            Branch(i, [.. answer.Lines, .. answer.Way switch { Then.GoOn => onYes, Then.AskAgain => [new Call(block)], Then.Leave => onLater }])),
    ];

    private static Branch Branch(int answer, IReadOnlyList<Command> lines)
    {
        Branch branch = answer == 0 ? new Chose(answer) : new OrChose(answer);
        foreach (var line in lines)
            branch.Add(line);
        return branch;
    }
}
