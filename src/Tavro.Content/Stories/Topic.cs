using Tavro.Engine.Flow;

namespace Tavro.Content.Stories;

/// <summary>Something that a person speaks about when its moment has come.</summary>
/// <param name="Name">Its block in the talk of that person.</param>
internal sealed record Topic(string Who, string Name, Func<bool> IsNow, params IReadOnlyList<Command> Lines)
{
    /// <summary>Places among all that somebody could speak about: good news first, empty hands and idle words at the end.</summary>
    public const int First = 0, Usual = 1, Later = 2, Last = 3;

    public int Order { get; init; } = Usual;

    /// <summary>Blocks that its lines call, such as a question that is asked again.</summary>
    public (string Name, IReadOnlyList<Command> Lines)[] Blocks { get; init; } = [];
}
