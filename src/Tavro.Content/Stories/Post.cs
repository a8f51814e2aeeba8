using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>A letter: who has written it, and its lines.</summary>
/// <param name="From">The id of a person, or whatever stands under it.</param>
internal sealed record Mail(string Id, string From, params string[] Lines)
{
    /// <summary>What is in it: ids of items with their quantities.</summary>
    public (string Item, int Quantity)[] Holds { get; init; } = [];

    /// <summary>When it is brought. It comes once.</summary>
    public required Func<bool> When { get; init; }
}

/// <summary>Looks on every arrival which letters are due, and brings them.</summary>
internal static class Post
{
    public static SceneObject Make(string name, params IReadOnlyList<Mail> letters)
    {
        var scenes = new Flowchart(name);
        var office = new SceneObject(name) { Components = { scenes } };
        foreach (var letter in letters)
        {
            scenes[letter.Id] = [new TavroFlow_SetEventSelfSwitch { eventID = letter.Id, selfSwitch = TGC.EventSelfSwitch.Switch_B }, new Deliver(letter)];
            var due = new TavroGameEvent { IsMoment = letter.When };
            due.BeStateOf(letter.Id);
            office.Components.Add(due);
        }
        return office;
    }

    private sealed class Deliver(Mail letter) : StoryCommand
    {
        public override IEnumerable<Reference> References =>
            [
                .. letter.Lines.Select(line => new Reference("text", line)),
                .. letter.Holds.Select(gift => new Reference("item", gift.Item)),
                letter.From.StartsWith("npc_", StringComparison.Ordinal) ? new("unit", letter.From) : new("text", letter.From),
            ];

        protected override void Do()
        {
            if (Save is not { } save)
                return;
            StoryMail.Send(save, letter.Id, letter.From, letter.Lines);
            foreach (var (id, quantity) in letter.Holds)
                if (SOGameDatabase.core.GetItemData(id) is { } item)
                    save.Mail.AddMailItemData(letter.Id, item, quantity);
        }
    }
}
