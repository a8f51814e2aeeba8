using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>How the book feels.</summary>
public enum BookMood { Sulks, IsHungry, IsEmpty, IsWritten }

/// <summary>How the glass of the lamp is kept.</summary>
public enum GlassState { Tucked, Shining }

/// <summary>
/// The things of the story as a scene puts them down: with their lids, lights and habits, in the state in which it needs them. What only lies or stands there
/// is a model alone: see <see cref="Luggage"/>, <see cref="Paperwork"/>, <see cref="Feasts"/>, <see cref="Traces"/>, <see cref="Keepsakes"/> and
/// <see cref="Belongings"/>.
/// </summary>
public static class StoryThings
{
    private static readonly Vector3 _lamplight = Ink.Hex(0xFFB765);

    /// <summary>A thing without a life of its own.</summary>
    public static SceneObject Plain(string name, Func<Shape> look) => new(name) { Components = { new Model(Kit.Mesh(name, look)) } };

    /// <summary>The trunk you came in.</summary>
    public static SceneObject Trunk(out Leaf lid, bool hasMitten = true, bool isFolded = false, bool hasBow = false)
    {
        var trunk = Plain("Trunk", Luggage.Trunk);
        lid = FitTrunk(trunk, hasMitten, isFolded, hasBow);
        return trunk;
    }

    /// <summary>Puts the lid on a trunk, and into it what came with you.</summary>
    /// <param name="hasMitten">Until somebody lifts the blanket, it is in there.</param>
    /// <returns>Opens and shuts it.</returns>
    public static Leaf FitTrunk(SceneObject trunk, bool hasMitten = true, bool isFolded = false, bool hasBow = false)
    {
        var top = Plain("Trunk lid", Luggage.TrunkLid);
        top.LocalPosition = Luggage.TrunkHinge;
        trunk.Children.Add(top);
        var blanket = isFolded ? Plain("Blanket folded", Luggage.BlanketFolded) : Plain("Blanket", Luggage.Blanket);
        blanket.LocalPosition = new(isFolded ? -0.2f : 0, isFolded ? 0.14f : 0.12f, 0);
        trunk.Children.Add(blanket);
        if (hasMitten)
        {
            var mitten = Plain("Mitten R", () => Luggage.Mitten("R"));
            (mitten.LocalPosition, mitten.LocalRotation) = (new(0.56f, 0.4f, 0.2f), Quaternion.CreateFromYawPitchRoll(0.3f, -1.1f, 0));
            trunk.Children.Add(mitten);
        }
        if (hasBow)
            trunk.Children.Add(Plain("Trunk bow", Luggage.TrunkBow));
        return new(top) { OpenEuler = new(-112, 0, 0), Time = 0.7f };
    }

    /// <summary>Tolliver's lantern. It is never off, not even on the morning on which everything is.</summary>
    public static SceneObject Lantern()
    {
        var lantern = Plain("Lantern", Luggage.Lantern);
        IslandBuilder.Fire(lantern, lantern.Find<Model>()!.Mesh.Sockets["flame"], _lamplight, 4.4f);
        return lantern;
    }

    public static SceneObject Book(BookMood mood)
    {
        string text = mood == BookMood.IsWritten ? GameLoop.Current.Terms.Translate("Pages/spellbook") : "";
        var book = Plain($"Book {text}", () => Volumes.Pages(text));
        var cover = Plain("Book cover", Volumes.Cover);
        cover.LocalPosition = Volumes.Spine;
        book.Children.Add(cover);
        switch (mood)
        {
            case BookMood.Sulks: book.Components.Add(new Sulks()); break;
            case BookMood.IsHungry: cover.Components.Add(new Snaps()); break;
            case BookMood.IsEmpty or BookMood.IsWritten:
                cover.LocalRotation = Quaternion.CreateFromYawPitchRoll(-2.5f, 0, 0);
                book.Children.Add(Plain("Book ribbon", Volumes.Ribbon));
                break;
        }
        return book;
    }

    /// <summary>A polite stick of dynamite, with its fuse lit or not. After you.</summary>
    public static SceneObject Dynamite(bool isLit)
    {
        var stick = Plain("Dynamite", Keepsakes.Dynamite);
        stick.Components.Add(new Bows());
        if (isLit)
            stick.Children.Add(new("fuse")
            {
                LocalPosition = stick.Find<Model>()!.Mesh.Sockets["fuse"],
                Components = { new Fizzes(), new Lamp(_lamplight, 2.6f) { IsOnByDay = true, HasHalo = false } },
            });
        return stick;
    }

    public static SceneObject Bait()
    {
        var bait = Plain("Sock bait", Keepsakes.Bait);
        bait.Components.Add(new SlipsAway());
        return bait;
    }

    public static SceneObject Wick()
    {
        var wick = Plain("Wick", Keepsakes.Wick);
        wick.Components.Add(new PointsNorth());
        wick.Children.Add(new("shine")
        {
            LocalPosition = wick.Find<Model>()!.Mesh.Sockets["tip"],
            Components = { new Lamp(_lamplight, 2.2f) { IsOnByDay = true } },
        });
        return wick;
    }

    public static SceneObject Glass(GlassState state)
    {
        if (state == GlassState.Tucked)
            return Plain("Glass, tucked in", () => Keepsakes.GlassInSock(true));
        var glass = Plain("Glass", () => Keepsakes.GlassInSock(false));
        glass.Components.Add(new RingsOfLight());
        return glass;
    }

    /// <summary>Nana Pippin's temper, which is a kettle.</summary>
    /// <param name="temper">0 simmers, 1 whistles.</param>
    public static SceneObject Kettle(float temper)
    {
        var kettle = Plain("Kettle", Belongings.Kettle);
        kettle.Children.Add(new("spout") { LocalPosition = kettle.Find<Model>()!.Mesh.Sockets["spout"], Components = { new Steams { Temper = temper } } });
        if (temper > 0.5f)
            kettle.Components.Add(new Breathes { Amount = 0.05f, Seconds = 0.22f });
        return kettle;
    }

    /// <summary>The macaron called Kevin, on a cushion and under a glass cover: the ugly one.</summary>
    public static SceneObject Kevin()
    {
        var cushion = Plain("Cushion", Feasts.Cushion);
        var kevin = Plain("Macaron 3", () => Feasts.Macaron(3));
        kevin.LocalPosition = cushion.Find<Model>()!.Mesh.Sockets["top"];
        cushion.Children.Add(kevin);
        cushion.Children.Add(new("cover")
        {
            Components = { new Model(Kit.Mesh("Glass cover", Feasts.GlassCover)) { CastsShadow = false, Tint = new() { Alpha = 0.3f } } },
        });
        return cushion;
    }

    /// <summary>Magda's voice, in a jar. It hums.</summary>
    public static SceneObject VoiceInAJar()
    {
        var jar = Plain("Voice in a jar", Keepsakes.VoiceInAJar);
        jar.Components.Add(new Breathes { Amount = 0.03f, Seconds = 0.5f });
        return jar;
    }

    /// <summary>Dulcie's appetite at home, or its basket alone.</summary>
    public static SceneObject AppetiteBasket(bool isHome)
    {
        var basket = Plain("Appetite basket", Belongings.AppetiteBasket);
        if (!isHome)
            return basket;
        var beast = Plain("Appetite", Belongings.Appetite);
        beast.LocalPosition = new(0, 0.1f, 0);
        beast.Components.Add(new Breathes { Amount = 0.07f, Seconds = 1.1f });
        basket.Children.Add(beast);
        return basket;
    }
}
