using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Stories.Answer;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;
using static Tavro.Game.TGC.EventSelfSwitch;
using static Tavro.Game.TGC.UnitExpression;
using static Tavro.Game.TGC_GlobalVariable.GlobalVariable;

namespace Tavro.Content.Stories;

/// <summary>Things that nobody will ever come for have a shelf in the office, each with a label in Wren's hand.</summary>
internal static class UnclaimedShelf
{
    public const string Shelf = "museum_shelf";

    /// <summary>What she would like to have, in her hand: else nobody knows which of his things she means.</summary>
    private const string Asked = "asked for";

    /// <summary>The first of as many slots as there are things: the day on which somebody wanted to keep it.</summary>
    private const TGC_GlobalVariable.GlobalVariable Kept = SLOT_20;

    private static readonly (string Item, string Name, string Label)[] _things =
    [
        ("curioLetterR", "THE LETTER R", "Lost by a lion. He can't say what's missing."),
        ("curioLastWord", "THE LAST WORD", "Two people came for it. They're still here."),
        ("curioHalfHour", "A LOST HALF HOUR", "Mostly spent looking for a key."),
        ("curioThirdVerse", "THE THIRD VERSE", "Everybody only hums at this point. That's how it got away."),
        ("curioRemote", "A REMOTE FOR SOMETHING", "Please don't press it. We did, and the moon went off for a minute."),
        ("curioLeftSlipper", "THE LEFT SLIPPER", "The right one writes to it. Bertram says it's very moving."),
        ("curioFirstPlace", "FIRST PLACE", "Lost just before the finish, by somebody who stopped to help."),
        ("curioMondays", "A JAR OF MONDAYS", "Nobody has ever asked for it back."),
        ("curioPlotTwist", "A PLOT TWIST", "You'll have thought it was a spoon."),
        ("curioShortcut", "A SHORTCUT", "Unfolded, it's longer than the way round."),
        ("photoWhole", "TWO PEOPLE", "They were in two different drawers."),
    ];

    /// <summary>What she says when there are so many. Then there is a gift, too.</summary>
    private static readonly (int Count, string Text)[] _news =
    [
        (2, "Two things on one shelf. That's officially a collection."), (4, "People are coming to look. One of them brought his own chair."),
        (7, "The shelf's bending a little. I think it's bowing."), (11, "It's full. I've stood here since breakfast, just looking at it being full."),
    ];

    private static TavroSavePlayer? Save => TavroUserData.GetSelectedPlayerData();
    private static bool IsOpen => Now.Since(Switch_B) && (!Now.Since(Milestone.EverythingIsGone) || Now.Since(Milestone.StoryIsOver));
    public static int Count => Save?.Counts.GetTotalMuseumDonatedItem(Shelf) ?? 0;

    /// <summary>What is written there now.</summary>
    public static IEnumerable<string[]> Labels =>
        _things.Where(static thing => Save?.Counts.HasDonatedThisItem(Shelf, thing.Item) == true).Select(static thing => (string[])[thing.Name, thing.Label]);

    /// <summary>What has been given is there whenever somebody comes.</summary>
    public static SceneObject Make() => new("unclaimed")
    {
        Components =
        {
            new Flowchart("unclaimed")
            {
                ["Unclaimed"] =
                    [.. _things.Select(static (thing, place) => new If(() => Save?.Counts.HasDonatedThisItem(Shelf, thing.Item) == true) { PutUp(place) })],
            },
            Waiting.Places("Unclaimed"),
        },
    };

    /// <summary>Each has its place on the edge of a board, before the books; the first ones stand where one looks first.</summary>
    private static Command PutUp(int place)
    {
        string item = _things[place].Item;
        return Lay($"{Shelf}_{item}", Shelf, () =>
        {
            const float Size = 0.2f, Aside = 0.47f, Board = 0.5f, Lowest = 0.14f, Edge = 0.2f;
            var mesh = Things.Find(item);
            var spot = new Vector3((place % 3 - 1) * Aside, Lowest + (3 - place / 3) * Board - mesh.Min.Y * Size, Edge);
            return new SceneObject(item) { Components = { new Model(mesh) { Offset = Matrix4x4.CreateScale(Size) * Matrix4x4.CreateTranslation(spot) } } };
        });
    }

    public static IEnumerable<Topic> Topics()
    {
        foreach (var (place, (item, name, label)) in _things.Index())
        {
            yield return new(
                Wren, $"{Shelf}_{item}", () => IsOpen && CanGive(place) && (Now.LastDay(Kept + place) == null || place == FindKept()),
            [
                Hold(Wren, Asked, 0.4f, () => new SceneObject(Asked) { Components = { new Model(Things.Find(item)) } }),
                Say(Wren, Surprised, "Nobody's ever asked for one of those. May I have it for the shelf?", Gesture.Peek),
                .. Choose(
                    Yes("It's yours.",
                    [
                        TakeAway(Asked), new Act(() => Donate(item)), PutUp(place), Move(Wren, Gesture.Write, 1.4f), See(name), See(label),
                        .. _news.Select(static news => new If(() => Count == news.Count) { Say(Wren, Smile, news.Text) }),
                    ]),
                    Yes("I'd like to keep it.", TakeAway(Asked), Now.NoteToday(Kept + place), Say(Wren, Default, "Then it's been claimed. That's even better."))),
            ]) { Order = Topic.Later };
        }
    }

    private static bool CanGive(int place) => Now.Holds(_things[place].Item) > 0 && Save?.Counts.HasDonatedThisItem(Shelf, _things[place].Item) == false;

    /// <summary>
    /// What somebody has kept she asks for again, but for one thing a day, each in its turn: whoever keeps them all would say so all morning. -1 is none.
    /// </summary>
    private static int FindKept()
    {
        int found = -1;
        for (int place = 0; place < _things.Length; place++)
        {
            if (Now.WasToday(Kept + place))
                return -1;
            if (CanGive(place) && Now.LastDay(Kept + place) is { } day && (found < 0 || day < Now.LastDay(Kept + found)))
                found = place;
        }
        return found;
    }

    /// <summary>It is taken, has its place, and what there is for it is given, in one go.</summary>
    private static void Donate(string id)
    {
        if (Save is not { } save || TavroGameEventMgr.core?.InteractedPlayer is not { } asked || SOGameDatabase.core.GetItemData(id) is not { } item)
            return;
        // Either of them may have it in his bag.
        var giver = TavroPlayerController.core?.players.Find(player => item.GetSavedQuantity(player.SaveID) > 0) ?? asked;
        if (save.Items.UseItemData(giver.SaveID, item, 1) == 0)
            return;
        save.Counts.DonateToMuseum(Shelf, id);
        var gift = Array.Find(SOGameDatabase.core.GetMuseumData(Shelf)?.museumItems ?? [], gift => gift.donateCount == Count)?.reward;
        if (gift?.item is { } reward)
            foreach (var owner in TavroMainController.Owners(giver, reward))
            {
                // A second one would be of no use: whoever has it already gets what it costs.
                var given = reward.canOnlyBePurchasedOnce && reward.GetSavedQuantity(owner.SaveID) > 0 ? reward.priceItem : gift;
                if (given?.item is { } thing)
                    TavroMainController.core?.AddItem(owner, thing, given.quantity);
            }
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
    }
}
