using System.Numerics;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Stories.Cast;
using static Tavro.Content.Stories.Stage;

namespace Tavro.Content.Stories;

/// <summary>How the scenes about the book look: where it lies, who stands round it, and the wardrobe in which one can hide from it.</summary>
internal static class TheBook
{
    private const string Town = "pawVillage";
    private const string AtOffice = "book_office";
    private const string AtLibrary = "book_library";
    private const string AtInkwell = "inkwell_library";
    private const string InArms = $"{Quill}/hand";
    private const string Thing = "the_book";
    private const string Inkwell = "inkwell";
    private const string Coats = "coats";
    private const string Mop = "rare_mop", AtFeet = "mop_library";
    private const float Size = 0.9f, Carried = 0.6f, Finger = 0.14f, Gap = 1;

    public static SceneObject Places() => new("places of the book")
    {
        Children =
        {
            Marks(Town, (AtOffice, 44.8f, 50.6f), ("in_wardrobe", 44.62f, 52.7f), ("beside_parcel", 44, 52),
                ("wren_parcel", 46.2f, 51.7f), ("before_office", 42.7f, 51.1f), ("before_office_too", 46.9f, 50.6f)),
            Marks(Town, (AtLibrary, 32, 51.8f), (AtInkwell, 31.1f, 51.6f), (AtFeet, 32.9f, 52.2f), ("quill_book", 31, 53),
                ("before_library", 33.1f, 52.8f), ("before_library_too", 33.9f, 51.9f)),
            Camera("cam_wardrobe", Town, 44.8f, 51.6f, distance: 9, pitch: 34), Camera("cam_library", Town, 31.5f, 52.5f, distance: 8, pitch: 36),
        },
    };

    /// <summary>Tolliver hides in the wardrobe: he has seen the parcel.</summary>
    public static Command[] Hide() =>
    [
        PlayersAt("before_office", "before_office_too"), Put(Wren, "wren_parcel"), Put(Tolliver, "in_wardrobe"), new Act(static () => MoveDoor(open: true)),
        Lay(Thing, AtOffice, static () => new("parcel") { LocalScale = new(Carried), Components = { new Model(Things.Find("albyPackage")) } }),
        PlayersLookAt(AtOffice), Look(Wren, AtOffice), Watch("cam_wardrobe"), new Pause(1),
    ];

    public static Command ComeOut() => Walk(Tolliver, "beside_parcel");

    /// <summary>The book comes out of the parcel, and turns its back on everybody.</summary>
    public static Command[] Unwrap() => Change(AtOffice, BookMood.Sulks);

    /// <summary>By the width of a finger, towards whoever has spoken to it or away from him.</summary>
    public static Command Move(bool comes) => new Act(() =>
    {
        if (new SceneItem(AtOffice).Find() is not { } place || TavroPlayerController.core?.Characters.FirstOrDefault() is not { } speaker)
            return;
        var way = Vector3.Normalize((speaker.Object.Position - place.Position) with { Y = 0 });
        place.MoveLocalTo(place.LocalPosition + way * (comes ? Finger : -Finger), 0.5f);
        if (place.FindBelow<Sulks>() is { } book)
            book.IsReconciled = comes;
    });

    public static Command[] LeaveOffice() =>
        [PlayersMove(Gesture.Take), new Pause(0.8f), TakeAway(Thing), new Act(static () => MoveDoor(open: false)), new TavroFlow_CameraSwitchBaseCamera()];

    /// <summary>The book before the library, in this mood, with the professor beside it.</summary>
    public static Command[] Show(BookMood mood) =>
    [
        PlayersAt("before_library", "before_library_too"), Put(Quill, "quill_book"), Book(AtLibrary, mood),
        PlayersLookAt(AtLibrary), Look(Quill, AtLibrary), Watch("cam_library"), new Pause(0.6f),
    ];

    public static Command[] Become(BookMood mood) => Change(AtLibrary, mood);

    /// <summary>The professor picks the book up like a cat, under the arms.</summary>
    public static Command[] PickUp() => Change(InArms, BookMood.IsHungry, Carried);

    public static Command PourInk() => Lay(Inkwell, AtInkwell, static () => Sized(StoryThings.Plain("Inkwell", Volumes.Inkwell), 1.3f));

    /// <summary>The professor shows it, and then it stands before whoever is to read.</summary>
    public static Command ShowMop() => MopAt(InArms, 0);
    public static Command[] HandMopOver() => [TakeAway(Mop), MopAt(AtFeet, 0.5f)];

    public static Command[] LeaveLibrary() => [TakeAway(Thing), TakeAway(Inkwell), TakeAway(Mop), new TavroFlow_CameraSwitchBaseCamera()];

    private static Command MopAt(string place, float height) => Lay(Mop, place, () =>
        Raised(height, new("mop") { LocalScale = new(0.45f), Components = { new Model(Things.Find("staffMop")) } }));

    private static Command Book(string place, BookMood mood, float size = Size) => Lay(Thing, place, () => Sized(StoryThings.Book(mood), size));

    private static Command[] Change(string place, BookMood mood, float size = Size) => [TakeAway(Thing), Book(place, mood, size)];

    private static SceneObject Sized(SceneObject thing, float size)
    {
        thing.LocalScale *= size;
        return thing;
    }

    /// <summary>The office is entered through a wardrobe, and there are still coats in it.</summary>
    private static void MoveDoor(bool open)
    {
        if (GameLoop.Current.Scenes.Find("office") is not { } office || office.FindBelow("door") is not { } door)
            return;
        new Leaf(door) { OpenEuler = new(0, -115, 0) }.Move(open, withAnimation: !open);
        office.FindBelow(Coats)?.Destroy();
        if (!open)
            return;
        var coats = new SceneObject(Coats) { LocalPosition = door.LocalPosition + new Vector3(0.39f, 1.5f, 0.6f) };
        foreach (int kind in (int[])[0, 1])
            coats.Children.Add(new("coat")
            {
                LocalPosition = new(kind * Gap - Gap / 2, 0, 0),
                Components = { new Model(Kit.Mesh($"Coat {kind}", () => Cloakroom.Coat(kind))) { Tint = new() { Colour = Cloakroom.Cloths[kind + 3] } } },
            });
        coats.Spawn(office);
    }
}
