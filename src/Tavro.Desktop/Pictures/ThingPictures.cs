/*
 * Lays named things out on a lawn in grids, photographs each grid and lists the triangle counts of
 * the things. _pages maps a page name to labelled factories, and small helpers turn a shape or
 * object into something that stands well in a grid. Run writes the counts, then has Sheet build,
 * measure, scale, place and label the things of each wanted page; names that are no page go to
 * Moments. Sheet overwrites the scale, position and yaw of the object a factory returns, so a pose
 * of its own has to sit in the Offset of a Model or in a child.
 */
using System.Numerics;
using Tavro.Backend;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Desktop;

/// <summary>Pictures of all things that the story needs: named, in sheets, all of one size and with their true one.</summary>
internal sealed class ThingPictures(DesktopHost host, GameLoop game, string folder) : Studio(host, game, folder)
{
    private const int Columns = 6;
    /// <summary>
    /// Across and Down are the steps of the grid in x and z. Largest limits the longest side of a
    /// scaled thing and Highest its height, so 1.6 stays below the 2.3 between columns and
    /// neighbours keep apart.
    /// </summary>
    private const float Across = 2.3f, Down = 3.7f, Largest = 1.6f, Highest = 1.35f;

    /// <summary>
    /// The shape is used as it was modelled, without a turn or a lift, so its own origin comes to
    /// lie on the ground.
    /// </summary>
    private static SceneObject Plain(Func<Shape> look) => new("thing") { Components = { new Model(look().Build()) } };

    /// <summary>A sheet of paper, leant back so that it can be read.</summary>
    private static SceneObject Upright(Func<Shape> look) => Raised(look(), Shape.Turn(0, 62, 0), mesh => (mesh.Max.Z - mesh.Min.Z) * 0.44f);

    /// <summary>Its lower edge touches the ground.</summary>
    private static SceneObject Hung(Func<Shape> look, float yaw = 0) => Raised(look(), Shape.Turn(yaw, 0, 0), static mesh => -mesh.Min.Y);

    /// <summary>
    /// The lift is worked out from the mesh before it is turned. For Upright that gives 0.44 of the
    /// depth, because a centred sheet leant by 62 degrees reaches half its depth times sin 62,
    /// about 0.44, below its middle. A sheet 0.3 deep is thus raised by 0.132 and its lower edge
    /// meets the ground.
    /// </summary>
    private static SceneObject Raised(Shape shape, Matrix4x4 turn, Func<Mesh, float> lift)
    {
        var mesh = shape.Build();
        // The turn comes first in the product and so is applied before the lift; the other way
        // round the lift would be turned too. Both go into the Offset of the model because Sheet
        // sets the position and yaw of the object itself.
        return new("thing") { Components = { new Model(mesh) { Offset = turn * Matrix4x4.CreateTranslation(0, lift(mesh), 0) } } };
    }

    private static SceneObject Trunk(bool isOpen, bool hasBow = false)
    {
        var trunk = StoryThings.Trunk(out var lid, hasBow: hasBow);
        // Without animation the lid is in its final place at once, and the picture can't catch it
        // halfway.
        lid.Move(isOpen, withAnimation: false);
        return trunk;
    }

    /// <summary>
    /// The keys are the page names taken from the command line and also part of the picture's file
    /// name. The order in an array is the order on the sheet, six to a row. Things are stored as
    /// factories because Run makes each one for its count and Sheet makes a fresh one to show;
    /// filling the table builds nothing yet.
    /// </summary>
    private static readonly Dictionary<string, (string Name, Func<SceneObject> Make)[]> _pages = new()
    {
        ["luggage"] =
        [
            ("Trunk, shut", () => Trunk(false)), ("Trunk, open", () => Trunk(true)), ("Trunk with a bow", () => Trunk(false, true)),
            ("Blanket, folded", () => Plain(Luggage.BlanketFolded)), ("Mitten, singular", () => Plain(() => Luggage.Mitten("R"))),
            ("Mittens on a string", () => Plain(Luggage.MittensOnAString)),
            ("Tag, half a sentence", () => Hung(() => Luggage.Tag(false))), ("Tag, whole", () => Hung(() => Luggage.Tag(true))),
            ("Its back: a stamp", () => Hung(() => Luggage.Tag(true), 180)), ("Receipt", () => Upright(Luggage.Receipt)),
            ("Boat hook", () => Plain(Luggage.BoatHook)), ("Lantern, always on", () => Hang(StoryThings.Lantern())),
            ("Small suitcase", () => Plain(Luggage.SmallSuitcase)), ("Five quilts", () => Plain(() => Luggage.Quilts(5))),
            ("Tucked in", () => Plain(() => Luggage.TuckedIn(1))), ("Wick", () => Plain(Keepsakes.Wick)),
            ("Glass, tucked in", () => StoryThings.Glass(GlassState.Tucked)), ("Glass, shining", () => Plain(() => Keepsakes.GlassInSock(false))),
        ],
        ["paper"] =
        [
            ("Forms", () => Plain(Paperwork.Forms)), ("Ticket roll", () => Plain(Paperwork.TicketRoll)),
            ("Ticket", () => Upright(() => Paperwork.Ticket("4,113"))), ("The ticket", () => Upright(() => Paperwork.Ticket("ONE HAND.", "WILL BE BACK."))),
            ("Committee, four stamps", () => Upright(() => Paperwork.Committee(4))), ("Committee, six", () => Upright(() => Paperwork.Committee(6))),
            ("Notice", () => Upright(() => Paperwork.Notice(false, "LOST:", "ONE BRIDGE"))),
            ("Notice, in carrot", () => Upright(() => Paperwork.Notice(true, "LOST:", "PENCILS"))),
            ("Wanted, in carrot", () => Upright(Paperwork.WantedInCarrot)), ("Plan, in carrot", () => Upright(Paperwork.PlanInCarrot)),
            ("Eleven carrots", () => Plain(() => Paperwork.Carrots(11))), ("Letter", () => Upright(() => Paperwork.Letter(1))),
            ("Matchbox with fluff", () => Plain(Paperwork.Matchbox)), ("The map", () => Upright(Paperwork.Map)),
            ("Thank-you notes", () => Hung(() => Paperwork.Notes(3))), ("For the next one", () => Hung(Paperwork.EmptyFrame)),
            ("Password", () => Hung(static () => Belongings.PasswordBoard())), ("Hooks", () => Plain(() => Keepsakes.Hooks(4111, 3, 4112, 2))),
        ],
        ["feasts"] =
        [
            ("Marguerite", () => Plain(() => Feasts.Macaron(0))), ("Old Tom", () => Plain(() => Feasts.Macaron(1))),
            ("The Contessa", () => Plain(() => Feasts.Macaron(2))), ("Kevin", () => Plain(() => Feasts.Macaron(3))),
            ("Kevin, under glass", StoryThings.Kevin), ("Place card", () => Plain(() => Feasts.PlaceCard("Kevin"))),
            ("Napkin", () => Plain(() => Feasts.Swan(false))), ("Napkin, eleven years on", () => Plain(() => Feasts.Swan(true))),
            ("Glass and spoon", () => Plain(Feasts.GlassAndSpoon)), ("Wedding table", () => Plain(Feasts.WeddingTable)),
            ("Feast table", () => Plain(Feasts.FeastTable)), ("Regrets", () => Plain(Feasts.Regrets)),
            ("Jelly wall, melted", () => Plain(Traces.JellyPuddle)), ("Paper flag", () => Plain(Keepsakes.PaperFlag)),
            ("Napkin of a thief", () => Hung(Keepsakes.Napkin)), ("Appetite", () => Plain(Belongings.Appetite)),
            ("Its basket", () => StoryThings.AppetiteBasket(false)), ("At home", () => StoryThings.AppetiteBasket(true)),
        ],
        ["secrets"] =
        [
            ("Book, sulking", () => StoryThings.Book(BookMood.Sulks)), ("Book, hungry", () => StoryThings.Book(BookMood.IsHungry)),
            ("Book, read empty", () => StoryThings.Book(BookMood.IsEmpty)), ("Book, page one", () => StoryThings.Book(BookMood.IsWritten)),
            ("Inkwell", () => Plain(Volumes.Inkwell)), ("Dynamite", () => StoryThings.Dynamite(false)),
            ("Dynamite, lit", () => StoryThings.Dynamite(true)), ("The most losable thing", StoryThings.Bait),
            ("Temper, simmering", () => StoryThings.Kettle(0)), ("Temper", () => StoryThings.Kettle(1)),
            ("Voice in a jar", StoryThings.VoiceInAJar), ("Bearings", () => Plain(Keepsakes.Bearings)),
            ("Thursday, folded", () => Plain(Keepsakes.Thursday)), ("Left shoes", () => Plain(() => Keepsakes.LeftShoes(6))),
            ("Cove road", () => Plain(Keepsakes.RoadRoll)), ("Marbles, six", () => Plain(() => Belongings.MarbleBag(6))),
            ("Egg cup", () => Plain(Belongings.EggCup)), ("Prize cabbage", () => Plain(Belongings.PrizeCabbage)),
        ],
        ["errands"] =
        [
            ("The fort's gate", () => Plain(Belongings.GardenChair)), ("Cannon", () => Plain(Belongings.Cannon)), ("Medal", () => Hung(Belongings.Medal)),
            ("Dent", () => Hung(Traces.GooseDent)), ("Invisible hat", () => Plain(Belongings.HatBox)),
            ("Shelf with bell", () => Hung(Belongings.ShelfWithBell)),
            ("Moon, half eaten", () => Plain(() => Belongings.Cheese(.5f))), ("Moon, almost eaten", () => Plain(() => Belongings.Cheese(.15f))),
            ("Can line, next morning", () => Hung(() => Belongings.CanLine(new(-2.4f, 2, 0), new(2.4f, 2.2f, 0), true))),
            ("Thread, with a bow", () => Plain(() => Traces.Thread((_, _) => 0, true, new(-1.4f, -.4f), new(-.3f, .3f), new(1, 0)))),
            ("Six times round", () => Hung(() => Traces.WoundThread(.3f))),
            ("Chalk, by the files", () => Plain(() => Traces.ChalkArrow(Engine.Flow.Stories.Translate("", "NOT HELPING. THE FILES.")))),
            ("A thumb, and the rest", () => Plain(() => Traces.Print((_, _) => 0, 1, Ink.GrassDeep))),
            ("Dance, in sand", () => Plain(() => Traces.DanceRings((_, _) => 0, Ink.Sand))),
            ("Doors, small to big", () => Plain(() => Keepsakes.Doors(6))),
            ("Anvil", () => Plain(Keepsakes.Anvil)), ("Hand bell", () => Hung(Keepsakes.HandBell)),
            ("Bridge, painted", () => new("thing")
                { Components = { new Model(Keepsakes.PaintedBridge(6, 2.5f, true).Build()) { Offset = Matrix4x4.CreateTranslation(0, 0, -3) } } }),
        ],
    };

    /// <summary>
    /// With no names it makes all pages and runs Moments without a choice. With "paper" it makes
    /// that one sheet and skips Moments; with "paper" and a name that is no page it makes the sheet
    /// and passes the other name on. Pages follow the order of the table, not that of the
    /// arguments.
    /// </summary>
    public int Run(string[] only)
    {
        GoToLawn();
        foreach (var grove in Game.Scenery.Groves)
            grove.Clear(default, 16);
        // The list covers all pages even when a few are asked for. These things are built for
        // counting and never shown.
        File.WriteAllLines(
            Path.Combine(Folder, "triangles.txt"), _pages.Values.SelectMany(things => things).Select(thing => $"{Count(thing.Make()),6} {thing.Name}"));
        foreach (var (page, things) in _pages)
            if (only.Length == 0 || only.Contains(page))
                Sheet(page, things);
        Clear();
        if (only.Length == 0 || only.Except(_pages.Keys).Any())
            new Moments(Host, Game, Folder).Run([.. only.Except(_pages.Keys)]);
        return 0;
    }

    /// <summary>
    /// Sheet replaces the position of what it gets, so a lift on the thing itself would be lost.
    /// The empty parent takes that position, and the thing keeps its 0.7 above it.
    /// </summary>
    private static SceneObject Hang(SceneObject thing)
    {
        var hook = new SceneObject("hook");
        thing.LocalPosition = new(0, 0.7f, 0);
        hook.Children.Add(thing);
        return hook;
    }

    private void Sheet(string page, (string Name, Func<SceneObject> Make)[] things)
    {
        Clear();
        // Rounds up, so a row that is begun counts: 18 things need 3 rows, 19 need 4.
        int rows = (things.Length + Columns - 1) / Columns;
        for (int i = 0; i < things.Length; i++)
        {
            // Centres the grid on the origin. Columns run from -2.5 to 2.5 steps, which is x from
            // -5.75 to 5.75; three rows lie at z -3.7, 0 and 3.7. The row is an integer division,
            // and only its distance from the middle is a fraction.
            float x = (i % Columns - (Columns - 1) / 2f) * Across, z = (i / Columns - (rows - 1) / 2f) * Down;
            var thing = things[i].Make();
            Vector3 size = default;
            Measure(thing, ref size);
            float largest = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
            // The smaller factor wins, so both limits hold. A thing 2 long and 0.5 high gets 0.8
            // from its length; one that is 2 high gets 0.675 and ends 1.35 high. Taking at least
            // 0.1 for the height avoids a division by zero for flat things and keeps the factor at
            // 13.5 or less.
            thing.LocalScale = new(MathF.Min(Largest / largest, Highest / MathF.Max(size.Y, 0.1f)));
            thing.LocalPosition = new(x, Game.Scenery.Landscape!.HeightAt(x, z) + 0.02f, z);
            thing.Yaw = -12;
            Show(thing);
            Write(new Label { Text = things[i].Name, Font = 21 }, thing.LocalPosition + new Vector3(0, 0, 1));
            // This is the longest side before scaling, since the picture itself no longer tells
            // big things from small ones.
            Write(new Label { Text = $"{largest:0.0} m", Font = 16 }, thing.LocalPosition + new Vector3(0, 0, 1.34f));
        }
        Wait(20);
        Take("things-" + page, new(0, 0.45f, 0.25f), 62, 42, 7.7f);
    }

    private static int Count(SceneObject thing) => (thing.Find<Model>()?.Mesh.Triangles.Length ?? 0) / 3 + thing.Children.Sum(Count);

    /// <summary>
    /// Gathers the largest extent on each axis over the thing and its children, so size must start
    /// at zero. It compares the boxes of single meshes, without their offsets or the places of
    /// children: 1 x 0.5 x 0.4 with a child of 1.1 x 0.1 x 0.45 gives 1.1 x 0.5 x 0.45.
    /// </summary>
    private static void Measure(SceneObject thing, ref Vector3 size)
    {
        if (thing.Find<Model>() is { } model)
            size = Vector3.Max(size, model.Mesh.Max - model.Mesh.Min);
        foreach (var child in thing.Children)
            Measure(child, ref size);
    }
}
