/*
 * Holds the recipes for combat effects as tables of flourish parts and hands them to
 * TavroVFXResources under string names. Define is the way in: it walks the tables, then the skill
 * looks, the materials and the skill categories, and registers each result. A name is either a
 * table key or a prefix such as "hit_" joined to an id, so a renamed key or id changes the name
 * that callers must ask for. Dye fills in colours for swings, moments and skills, while the other
 * groups name theirs in place or receive them as an argument. The tables are static fields, built
 * from top to bottom on first use, and nothing here writes to them afterwards.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Fighting.Tones;
using K = Tavro.Engine.Rendering.Prop.Key;

namespace Tavro.Content.Fighting;

/// <summary>Blows, shots and states: what is seen all the time is small, quick and the same each time.</summary>
public static class FightLooks
{
    /// <summary>
    /// Lets the tables write Times = Always without the class name. It appears in States, in the
    /// heads of shots and the beam, and in Gather, but not in Swings or Moments, whose parts come
    /// to an end of themselves. Parts of a state or shot that go without it count on a long Life
    /// instead: 8 for the icicles of state_frozen, 20 for the arrow, 30 for the umbrella of
    /// state_shield.
    /// </summary>
    private const int Always = FlourishPart.Always;

    /// <summary>
    /// Colours the hearts of state_blanket. It has to stand above States, because static fields are
    /// filled in the order they are written: further down, States would read it while it was still
    /// default, and states are not dyed later, so nothing would make up for it.
    /// </summary>
    private static readonly Inks _hearts = new(Ink.Hex(0xFFE3E3), Ink.Hex(0xF77F8C), Ink.Hex(0xC9455E));

    /// <summary>
    /// Keeps the tables short: y and z may be left out and are then 0, so V(0, 0.8f) only lifts a
    /// part and V(0, 0, 2.2f) only moves it along z. The x has to be written even when it is 0.
    /// </summary>
    private static Vector3 V(float x, float y = 0, float z = 0) => new(x, y, z);

    /// <summary>What flies off a thing that is struck, and how it sounds.</summary>
    private sealed record Material(string Id, Inks Chips, Symbol Symbol, int Count, float Size, string Cue);

    /// <summary>
    /// Each row feeds three places: Hits builds its name from the Id, Hit makes the picture from
    /// the chips and the cue, and Define adds a "heard_" effect from the cue alone. The Id and the
    /// cue are separate things although they often look alike: wool has the id "wool" but sounds
    /// with "hit_cloth", and fur sounds with plain "hit". Choosing Symbol.Puff does more than
    /// change the shape, since Hit also gives puffs a lower gravity and lets them grow.
    /// </summary>
    private static readonly Material[] _materials =
    [
        new("jelly", Jelly, Symbol.Drop, 8, 0.12f, "hit_jelly"), new("cloth", Paper, Symbol.Puff, 6, 0.13f, "hit_cloth"),
        new("wool", Frost, Symbol.Puff, 7, 0.14f, "hit_cloth"),
        new("wood", new(Ink.WoodPale, Ink.Wood, Ink.WoodDark), Symbol.Leaf, 8, 0.15f, "hit_wood"),
        new("stone", new(Ink.RockWarm, Ink.Rock, Ink.Iron), Symbol.Chip, 8, 0.15f, "hit_stone"),
        new("metal", Steel, Symbol.Spark, 9, 0.17f, "hit_metal"), new("plant", new(Ink.LeafSun, Ink.Grass, Ink.Leaf), Symbol.Leaf, 9, 0.17f, "hit_plant"),
        new("glass", Frost, Symbol.Chip, 9, 0.15f, "hit_glass"),
        new("leather", new(Ink.WoodPale, Ink.Hex(0xB0713D), Ink.WoodDark), Symbol.Chip, 6, 0.13f, "hit_leather"),
        new("fur", Holy, Symbol.Leaf, 7, 0.12f, "hit"),
    ];

    /// <summary>Flies off an oar.</summary>
    private static Bits SeaWater => new(7, Symbol.Drop, 0.13f)
        { Inks = Water, Life = 0.5f, Arc = 180, Place = V(0, 0.8f), From = 2.4f, Out = 3, Up = 2, Gravity = 8, Spin = 0 };

    /// <summary>Played where the unit stands, when the blade begins to run. Its sound belongs to the weapon.</summary>
    public static readonly Dictionary<string, FlourishPart[]> Swings = new()
    {
        ["swing_sword1"] = [new Slash(2.7f, 170) { Life = 0.26f, Place = V(0, 0.75f) }],
        ["swing_sword2"] = [new Slash(2.7f, -170, 12) { Life = 0.26f, Place = V(0, 0.75f) }],
        ["swing_sword3"] =
        [
            new Slash(2.8f, 190, 78) { Life = 0.32f, Place = V(0, 0.9f), Width = 0.6f },
            new Ring(0.2f, 1.4f, 0.5f) { At = 0.08f, Life = 0.3f, Place = V(0, 0, 2.2f) },
            new Bits(5, Symbol.Puff, 0.22f)
                { Inks = Dust, At = 0.08f, Life = 0.45f, Place = V(0, 0.1f, 2.2f), Out = 1.8f, Up = 0.7f, Gravity = 0, Grows = 1.7f }
        ],
        ["swing_great"] = [new Slash(3.5f, 210) { Life = 0.38f, Place = V(0, 0.7f), Width = 0.62f }, SeaWater],
        ["swing_greatBack"] = [new Slash(3.5f, -210, 12) { Life = 0.38f, Place = V(0, 0.7f), Width = 0.62f }, SeaWater],
        ["swing_greatDown"] =
        [
            new Slash(3.5f, 200, 78) { Life = 0.42f, Place = V(0, 0.9f), Width = 0.78f },
            new Ring(0.3f, 2, 0.6f) { Inks = Water, At = 0.1f, Life = 0.4f, Place = V(0, 0, 2.8f) },
            new Bits(12, Symbol.Drop, 0.16f) { Inks = Water, At = 0.1f, Life = 0.6f, Place = V(0, 0.1f, 2.8f), Out = 2.6f, Up = 3.4f, Gravity = 9, Spin = 0 }
        ],
        ["swing_tool"] = [new Slash(1.8f, 140, 80) { Inks = Paper, Life = 0.24f, Place = V(0, 0.85f), Width = 0.38f, Alpha = 0.85f }],
        ["swing_bow"] =
        [
            new Flash(0.45f, 6) { Inks = Bow, Life = 0.16f, Place = V(0, 0.9f, 0.7f) },
            new Bits(3, Symbol.Leaf, 0.12f) { Inks = Bow, Life = 0.5f, Arc = 120, Place = V(0, 0.9f, 0.5f), Out = 1.2f, Up = 1, Gravity = 2 }
        ],
        ["swing_staff"] =
        [
            new Flash(0.6f, 6) { Inks = Darkness, Life = 0.2f, Place = V(0, 1.1f, 0.8f) },
            new Bits(6, Symbol.Spark, 0.13f) { Inks = Darkness, Life = 0.4f, Arc = 100, Place = V(0, 1.1f, 0.8f), Out = 2.2f, Up = 1, Gravity = 2 }
        ],
    };

    /// <summary>Played once.</summary>
    public static readonly Dictionary<string, FlourishPart[]> Moments = new()
    {
        ["dodge"] =
        [
            new Beat("default_dodge"), new Lance(-2, 0.2f) { Inks = Wind, Life = 0.3f, Place = V(0, 0.95f), Alpha = 0.7f },
            new Lance(-1.5f, 0.16f) { Inks = Wind, At = 0.03f, Life = 0.26f, Place = V(0.3f, 0.6f), Alpha = 0.7f },
            new Lance(-1.7f, 0.16f) { Inks = Wind, At = 0.05f, Life = 0.26f, Place = V(-0.3f, 0.45f), Alpha = 0.7f },
            new Bits(9, Symbol.Puff, 0.2f)
                {
                    Inks = Dust, Life = 0.55f, Place = V(0, 0.1f), From = 0.15f, Out = 1.5f,
                    Ahead = -1.6f, Up = 0.5f, Gravity = 0, Grows = 1.6f, Spin = 0.2f, Alpha = 0.8f,
                },
            new Ring(0.3f, 1.1f, 0.3f) { Inks = Dust, Life = 0.3f }
        ],
        ["sheath"] = [new Flash(0.55f, 4) { Inks = Steel, Life = 0.22f },
            new Bits(3, Symbol.Spark, 0.09f) { Inks = Steel, Life = 0.35f, Out = 1.2f, Up = 0.8f, Gravity = 2 }],
        ["skid"] =
        [
            new Bits(3, Symbol.Puff, 0.26f)
                { Inks = Dust, Life = 0.55f, Times = 5, Every = 0.05f, Place = V(0, 0.08f), Step = V(0, 0, 0.28f), Out = 1, Up = 0.7f, Gravity = 0,
                    Grows = 1.7f }
        ],
        // Goes along with whoever is drawn through the air.
        ["pulled"] =
        [
            new Swirl(3, 0.75f, 1.1f) { Inks = Wind, Life = 0.5f, Closes = 0.3f, Spin = 2.4f, Width = 0.16f },
            new Bits(3, Symbol.Leaf, 0.15f) { Inks = Wind, Life = 0.4f, Times = 4, Every = 0.1f, Place = V(0, 0.5f), From = 0.5f, Out = 1, Up = 1, Gravity = 2 }
        ],
        ["critical"] =
        [
            new Beat("criticalDamage"), new Flash(1.7f, 12) { Inks = Steel, Life = 0.24f },
            new Haze(0.4f, 1.6f) { Inks = Steel, Life = 0.18f, Shines = true, Alpha = 0.7f },
            new Bits(7, Symbol.Star, 0.2f) { Inks = Steel, Life = 0.7f, Out = 5, Up = 5, Gravity = 11 }
        ],
        // The whole picture lights up, for those who like that.
        ["critical_light"] = [new Haze(3, 9) { Inks = Steel, Life = 0.22f, Shines = true, Alpha = 0.3f }],
        ["land"] =
        [
            new Ring(0.3f, 1.4f, 0.4f) { Inks = Dust, Life = 0.35f },
            new Bits(9, Symbol.Puff, 0.28f) { Inks = Dust, Life = 0.5f, Place = V(0, 0.1f), From = 0.3f, Out = 2.4f, Up = 0.5f, Gravity = 0, Grows = 1.7f }
        ],
        ["block"] =
        [
            new Beat("skill_umbrella"),
            new Prop(Toys.Get("umbrella"), new K(0, 0, 0.2f), new K(0.16f, 0, 1.2f), new K(0.3f, 0, 1), new K(0.8f, 0, 1), new K(1, 0, 0.2f))
                { Life = 0.55f, Spin = 300, Place = V(0, 1, 0.7f) },
            new Flash(0.9f, 8) { Life = 0.18f, Place = V(0, 1, 1.3f) }, new Ring(0.4f, 1.6f, 0.4f) { Life = 0.35f, Place = V(0, 0, 0.6f) }
        ],
        ["heal"] =
        [
            new Ring(0.3f, 1.3f, 0.4f) { Inks = Health, Life = 0.5f }, new Pillar(0.6f, 2) { Inks = Health, Life = 0.6f, Alpha = 0.5f },
            new Bits(9, Symbol.Plus, 0.17f) { Inks = Health, Life = 1, Place = V(0, 0.2f), From = 0.45f, Out = 0.5f, Up = 2.2f, Gravity = 0, Spin = 0 }
        ],
        ["buff"] =
        [
            new Ring(1.3f, 0.5f, 0.4f) { Inks = Holy, Life = 0.45f }, new Swirl(3, 0.7f, 1.5f) { Inks = Holy, Life = 0.7f, Width = 0.14f, Spin = 1.4f },
            new Bits(7, Symbol.Star, 0.14f) { Inks = Holy, At = 0.1f, Life = 0.8f, Place = V(0, 0.2f), From = 0.6f, Out = 0.3f, Up = 2.4f, Gravity = 0 }
        ],
        ["explosion"] =
        [
            new Beat("skill_blast", 0.35f), new Flash(2.6f, 12) { Inks = Fire, Life = 0.3f, Place = V(0, 0.8f) },
            new Ring(0.5f, 3.6f, 1.2f) { Inks = Fire, Life = 0.45f },
            new Cracks(2.4f) { Inks = Soot, Life = 1.3f },
            new Bits(12, Symbol.Puff, 0.6f) { Inks = Smoke, At = 0.05f, Life = 1.2f, Place = V(0, 0.6f), Out = 3, Up = 2.6f, Gravity = -0.4f, Grows = 1.6f },
            new Bits(10, Symbol.Flame, 0.4f) { Inks = Fire, Life = 0.5f, Place = V(0, 0.6f), Out = 4, Up = 3, Gravity = 0, Spin = 0 },
            new Bits(12, Symbol.Chip, 0.18f) { Inks = Earth, Life = 0.9f, Place = V(0, 0.4f), Out = 4.6f, Up = 6.5f, Gravity = 14 }
        ],
        // Nobody dies. Somewhere somebody puts his hand into a coat pocket.
        ["pop"] =
        [
            new Beat("pop"), new Flash(1.5f, 12) { Inks = Paper, Life = 0.22f, Place = V(0, 0.5f) }, new Ring(0.3f, 1.9f, 0.5f) { Inks = Paper, Life = 0.4f },
            new Bits(10, Symbol.Puff, 0.42f) { Inks = Paper, Life = 0.6f, Place = V(0, 0.45f), From = 0.3f, Out = 3.2f, Up = 0.9f, Gravity = 0, Grows = 0.5f },
            new Bits(6, Symbol.Star, 0.18f) { Inks = Steel, Life = 0.8f, Place = V(0, 0.6f), Out = 3, Up = 4, Gravity = 9 },
            new Prop(() => Things.Find("luggageTag"), new K(0, 0.6f, 0.1f), new K(0.25f, 1.7f, 0.42f), new K(0.6f, 2, 0.38f), new K(0.9f, 2.5f, 0.34f),
                new K(1, 2.7f, 0.02f))
                { At = 0.05f, Life = 1.2f, Spin = 420, FadesFrom = 1 },
            new Beat("pop_found") { At = 1.15f }, new Flash(0.6f, 4) { Inks = Holy, At = 1.15f, Life = 0.3f, Place = V(0, 2.7f) }
        ],
        ["pop_boss"] =
        [
            new Beat("pop_boss", 0.4f), new Flash(3, 14) { Inks = Paper, Life = 0.4f, Place = V(0, 1.2f) },
            new Ring(0.6f, 6, 1.6f) { Inks = Paper, Life = 0.7f },
            new Ring(0.6f, 4.5f, 0.8f) { Inks = Steel, At = 0.15f, Life = 0.6f },
            new Bits(20, Symbol.Puff, 0.8f) { Inks = Paper, Life = 1, Place = V(0, 1), From = 0.6f, Out = 6, Up = 2, Gravity = 0, Grows = 0.6f },
            new Bits(16, Symbol.Page, 0.2f) { Inks = Party, At = 0.1f, Life = 1.9f, Place = V(0, 1.4f), Out = 5, Up = 8, Gravity = 6 },
            new Bits(12, Symbol.Star, 0.26f) { Inks = Steel, Life = 1.3f, Place = V(0, 1.2f), Out = 5, Up = 7, Gravity = 10 },
            new Prop(() => Things.Find("luggageTag"), new K(0, 1, 0.2f), new K(0.25f, 3, 1.1f), new K(0.85f, 3.6f, 1), new K(1, 4.4f, 0.02f))
                { At = 0.1f, Life = 1.8f, Spin = 300, FadesFrom = 1 },
            new Beat("pop_found") { At = 1.8f }
        ],
    };

    /// <summary>Stay with a unit as long as the state does.</summary>
    public static readonly Dictionary<string, FlourishPart[]> States = new()
    {
        ["state_poison"] =
        [
            new Bits(3, Symbol.Dot, 0.14f)
                { Inks = Poison, Life = 0.9f, Times = Always, Every = 0.22f, Place = V(0, 0.5f), From = 0.4f, Out = 0.3f, Up = 1.3f, Gravity = -0.3f,
                    Grows = 1.3f },
            new Stain(0.75f) { Inks = Poison, Life = 1.2f, Times = Always, Every = 0.5f, Spreads = 0.5f, Alpha = 0.35f }
        ],
        ["state_burn"] =
        [
            new Bits(3, Symbol.Flame, 0.26f)
                { Inks = Fire, Life = 0.5f, Times = Always, Every = 0.12f, Place = V(0, 0.55f), From = 0.36f, Out = 0.1f, Up = 1.6f, Gravity = -1, Spin = 0 },
            new Bits(1, Symbol.Puff, 0.2f)
                { Inks = Smoke, Life = 0.9f, Times = Always, Every = 0.3f, Place = V(0, 1.1f), From = 0.2f, Out = 0.3f, Up = 1.4f, Gravity = 0, Grows = 1.8f,
                    Alpha = 0.6f }
        ],
        ["state_frozen"] =
        [
            new Beat("skill_freeze"),
            .. Around(5,
                turn => new Prop(Toys.Get("icicle"), new K(0, -0.5f, 0.2f), new K(0.02f, 0, 0.62f), new K(0.03f, 0, 0.55f), new K(1, 0, 0.55f))
                    { Life = 8, Turn = turn, Place = V(0, 0, 0.62f) }),
            new Stain(1, 0.7f) { Inks = Frost, Life = 8, Spreads = 0.03f, Alpha = 0.8f, Ragged = 0.2f },
            new Bits(1, Symbol.Flake, 0.15f)
                { Inks = Water, Life = 1, Times = Always, Every = 0.3f, Place = V(0, 1), From = 0.6f, Out = 0.3f, Up = 0.4f, Gravity = 1 }
        ],
        ["state_stun"] =
        [
            new Beat("skill_stun"),
            new Bits(4, Symbol.Star, 0.19f)
                { Inks = Steel, Life = 1.5f, Times = Always, Every = 1, From = 0.55f, Out = 0, Up = 0, Gravity = 0, Orbit = 300, Spin = 0.4f, Grows = 1 }
        ],
        ["state_slow"] =
        [
            new Stain(0.9f, 0.7f)
                { Inks = new(Ink.Hex(0xD6DCF2), Ink.Hex(0x8C9BD0), Ink.Hex(0x4A5690)), Life = 1, Times = Always, Every = 0.45f, Spreads = 0.4f, Alpha = 0.55f },
            new Bits(2, Symbol.Drop, 0.13f)
                { Inks = new(Ink.Hex(0xD6DCF2), Ink.Hex(0x8C9BD0), Ink.Hex(0x4A5690)), Life = 0.7f, Times = Always, Every = 0.25f, Place = V(0, 1.1f),
                    From = 0.45f, Out = 0.1f, Up = 0, Gravity = 3, Spin = 0 }
        ],
        ["state_regen"] =
        [
            new Bits(2, Symbol.Plus, 0.15f)
                { Inks = Health, Life = 1, Times = Always, Every = 0.35f, Place = V(0, 0.3f), From = 0.5f, Out = 0.2f, Up = 1.6f, Gravity = 0, Spin = 0 },
            new Ring(0.3f, 0.9f, 0.25f) { Inks = Health, Life = 0.7f, Times = Always, Every = 1, Alpha = 0.7f }
        ],
        ["state_blanket"] =
        [
            new Ring(0.82f, 0.84f, 0.16f) { Inks = Holy, Life = 1.2f, Times = Always, Every = 0.8f, Alpha = 0.6f },
            new Bits(1, Symbol.Heart, 0.16f)
                { Inks = _hearts, Life = 1.1f, Times = Always, Every = 0.6f, Place = V(0, 1.2f), From = 0.3f, Out = 0.2f, Up = 0.9f, Gravity = 0, Spin = 0 }
        ],
        ["state_meal"] = [new Bits(1, Symbol.Spark, 0.14f)
            { Inks = Steel, Life = 0.8f, Times = Always, Every = 0.5f, Place = V(0, 0.3f), From = 0.5f, Out = 0.1f, Up = 1.5f, Gravity = 0 }],
        // Somebody who fills a room.
        ["boss_aura"] =
        [
            new Stain(1.5f, 0.9f) { Inks = Darkness, Life = 1.6f, Times = Always, Every = 0.8f, Spreads = 0.4f, Alpha = 0.3f },
            new Bits(2, Symbol.Spark, 0.12f)
                { Inks = Darkness, Life = 1.4f, Times = Always, Every = 0.35f, Place = V(0, 0.1f), From = 1.3f, Out = 0, Up = 0.8f, Gravity = 0, Spin = 0 }
        ],
        // What the best clothes have about them: a lamp nobody sees, and feathers of light.
        ["aura_lamplight"] = [new Bits(1, Symbol.Spark, 0.11f)
            { Inks = Holy, Life = 1.5f, Times = Always, Every = 0.28f, Place = V(0, 0.25f), From = 0.42f, Out = 0.05f, Up = 0.75f, Gravity = 0, Spin = 0 }],
        ["aura_wings"] = [new Bits(1, Symbol.Leaf, 0.11f)
            { Inks = Wind, Life = 1.6f, Times = Always, Every = 0.4f, Place = V(0, 1, -0.25f), From = 0.35f, Out = 0.3f, Up = -0.1f, Gravity = 0.3f }],
        // Where a spell will be, a metre wide: whoever shows it makes it larger.
        ["aim"] =
        [
            new Ring(0.96f, 1, 0.04f) { Inks = Holy, Life = 1, Times = Always, Every = 0.5f, Alpha = 0.8f }
        ],
        // At the feet of whoever a player keeps an eye on: seen under a crowd, and never taken for a danger.
        ["lockOn"] =
        [
            new Ring(0.95f, 0.9f, 0.2f) { Inks = Steel, Life = 0.9f, Times = Always, Every = 0.45f, Alpha = 0.9f },
            new Bits(4, Symbol.Spark, 0.2f)
                { Inks = Steel, Life = 1.2f, Times = Always, Every = 0.6f, Place = V(0, 0.15f), From = 1, Out = 0, Up = 0, Gravity = 0, Orbit = 150, Spin = 0,
                    Grows = 1 }
        ],
        ["state_shield"] =
        [
            new Beat("skill_umbrella"),
            new Prop(Toys.Get("umbrella"), new K(0, 0, 0.1f, 0, 0, 55), new K(0.006f, 0, 0.75f, 0, 0, 55), new K(1, 0, 0.62f, 0, 0, 55))
                { Life = 30, Orbit = 150, Place = V(0, 0.9f, 1) },
            new Ring(1.05f, 1.08f, 0.2f) { Inks = Wind, Life = 1.2f, Times = Always, Every = 0.9f, Alpha = 0.7f }
        ],
    };

    /// <summary>What flies: the colour and width of its band, and its head.</summary>
    private static readonly Dictionary<string, (Inks Tail, float Width, FlourishPart[] Head)> _shots = new()
    {
        ["shot_arrow"] = (Bow, 0.2f, [new Prop(Toys.Get("arrow"), new K(0, 0, 1.3f)) { Life = 20 }]),
        ["shot_spark"] = (Darkness, 0.34f,
            [new Flash(0.42f, 6) { Inks = Darkness, Life = 0.14f, Times = Always, Every = 0.07f },
                new Bits(1, Symbol.Spark, 0.12f) { Inks = Darkness, Life = 0.3f, Times = Always, Every = 0.05f, Out = 0.6f, Up = 0, Gravity = 2 }]),
        ["shot_fireBall"] = (Fire, 0.95f,
            [new Prop(Toys.Get("ember"), new K(0, 0, 1.25f)) { Life = 20, Spin = 500 },
                new Bits(3, Symbol.Flame, 0.36f)
                    { Inks = Fire, Life = 0.28f, Times = Always, Every = 0.05f, From = 0.12f, Out = 0.7f, Ahead = -3.4f, Up = 0.6f, Gravity = -2, Spin = 0 }]),
        ["shot_wave"] = (Sword, 1.5f, [new Slash(1.5f, 150) { Inks = Sword, Life = 0.16f, Times = Always, Every = 0.05f, Place = V(0, 0, -1), Width = 0.5f }]),
        ["shot_snowball"] = (Frost, 0.3f, [new Prop(Toys.Get("snowball"), new K(0, 0, 1)) { Life = 20, Spin = 400 }]),
        ["shot_drop"] = (Water, 0.36f,
            [new Bits(1, Symbol.Drop, 0.3f) { Inks = Water, Life = 0.3f, Times = Always, Every = 0.15f, Out = 0, Up = 0, Gravity = 0, Spin = 0, Grows = 1 }]),
    };

    /// <summary>
    /// The names are put together anew whenever the result is walked through, as Select is lazy.
    /// The prefix must stay the same as the one Define uses for these materials, or the list would
    /// offer names under which nothing was registered. The "heard_" effects are not listed.
    /// </summary>
    public static IEnumerable<string> Hits => _materials.Select(material => "hit_" + material.Id);
    /// <summary>
    /// The beam is added by hand because it has no row in _shots: Define registers it through
    /// DefineBeam with parts of its own. A new row in _shots turns up here by itself, while another
    /// beam would have to be written in both places. As it stands the list has seven names, six
    /// keys and the beam.
    /// </summary>
    public static IEnumerable<string> Shots => [.. _shots.Keys, "shot_beam"];

    /// <summary>Gives all of them to the game, by name.</summary>
    public static void Define()
    {
        // Sword is only the fallback. The Slash of swing_sword1 names no inks and takes it, while
        // swing_tool keeps its Paper. Dye returns a new array and copies each stroke it colours,
        // so Swings itself stays undyed. The next loop depends on that: had the colour been
        // written into the table, Dye would find it there and leave the burning blade in Sword.
        foreach (var (name, parts) in Swings)
            TavroVFXResources.Define(name, Dye(parts, Sword));
        // Makes swing_fire1 to swing_fire3 out of the plain sword swings, so a change to their
        // shape or timing reaches both. Only parts without inks turn to Fire: in swing_sword3 the
        // Slash and the Ring do, but the puffs keep their Dust. The bound of 3 is tied to the keys
        // in Swings, and a missing key throws KeyNotFoundException. A fourth sword blow would get
        // no burning twin until the bound is raised.
        for (int blow = 1; blow <= 3; blow++)      // of a blade that burns
            TavroVFXResources.Define($"swing_fire{blow}", Dye(Swings[$"swing_sword{blow}"], Fire));
        // Nearly all moments bring their own inks. The fallback matters for block, whose Flash and
        // Ring name none and so come out in the colour of the sword.
        foreach (var (name, parts) in Moments)
            TavroVFXResources.Define(name, Dye(parts, Sword));
        // States are handed over without Dye, so there is no fallback colour here. The rings,
        // stains and bits in the table all name their inks, and a new one has to do the same or it
        // keeps the default.
        foreach (var (name, parts) in States)
            TavroVFXResources.Define(name, parts);
        // The tail colour goes to the band and is not passed on to the head. Heads are not dyed
        // either, which is why shot_fireBall names Fire twice, once for the tail and once for its
        // flames.
        foreach (var (name, (tail, width, head)) in _shots)
            TavroVFXResources.DefineShot(name, tail, width, head);
        // A beam takes two lists of parts where a shot has one head, so it does not fit the rows
        // of _shots. Nothing dyes these parts, and each therefore names Lightning itself. The name
        // must match the one that Shots adds.
        TavroVFXResources.DefineBeam("shot_beam", Lightning, 0.5f,
            [new Flash(0.5f, 6) { Inks = Lightning, Life = 0.14f, Times = Always, Every = 0.07f }],
            [new Flash(0.6f, 8) { Inks = Lightning, Life = 0.14f, Times = Always, Every = 0.07f },
                new Bits(2, Symbol.Spark, 0.16f) { Inks = Lightning, Life = 0.35f, Times = Always, Every = 0.05f, Arc = 160, Out = 3, Up = 2, Gravity = 9 }]);
        // The family gives both the fallback colour for the parts and the main colour of the
        // Gleam, which is appended after dyeing and gets its colour through the constructor. The
        // Gleam starts at HitAt, and its Life follows the part that ends last: if that is at 2, it
        // gets 0.5 + 2 * 0.7 = 1.9. Lengthening one late part therefore lengthens the light too. A
        // look needs at least one part, because Max throws on an empty sequence of plain numbers.
        foreach (var (id, look) in SkillLooks.All)
            TavroVFXResources.Define(id,
                [.. Dye(look.Parts, Of(look.Family)),
                    new Gleam(Of(look.Family).Main, 5) { At = look.HitAt, Life = 0.5f + look.Parts.Max(static part => part.EndsAt) * 0.7f }]);
        // One row yields two effects, so a new material needs no further line here.
        foreach (var material in _materials)
        {
            // The cue is already the first part of what Hit returns. The "heard_" twin carries the
            // same cue with no picture, for a blow that should only sound, so playing both for one
            // blow would ask for the cue twice.
            TavroVFXResources.Define("hit_" + material.Id, Hit(material));
            TavroVFXResources.Define("heard_" + material.Id, new Beat(material.Cue));
        }
        // Goes through the enum itself, so a new category gets its effect without a change here,
        // provided that Of has inks for it. The name ends in the text of the enum member, for
        // instance "gather_" and then the member's name, so renaming a member renames the effect
        // as well.
        foreach (var family in Enum.GetValues<TGC.SkillCategory>())
            TavroVFXResources.Define("gather_" + family, Gather(Of(family)));
    }

    /// <summary>
    /// Flash and Haze are the same Steel for all materials, and only the cue and the Bits tell them
    /// apart. Sizes in the table are raised by a quarter, so wood at 0.15 flies at 0.1875. Puffs,
    /// which cloth and wool use, get gravity 2 and Grows 1.5, and everything else gets 12 and 0.6.
    /// All inks are set here, because Define registers the result without Dye.
    /// </summary>
    private static FlourishPart[] Hit(Material material) =>
    [
        new Beat(material.Cue), new Flash(0.7f, 8) { Inks = Steel, Life = 0.16f },
        new Haze(0.2f, 0.7f) { Inks = Steel, Life = 0.12f, Shines = true, Alpha = 0.6f },
        // Up and to the sides: what flies ahead is lost before the body.
        new Bits(material.Count, material.Symbol, material.Size * 1.25f)
            { Inks = material.Chips, Life = 0.65f, Arc = 290, Out = 4.4f, Up = 4.4f, Gravity = material.Symbol == Symbol.Puff ? 2 : 12,
                Grows = material.Symbol == Symbol.Puff ? 1.5f : 0.6f },
    ];

    /// <summary>While a skill is cast, its colour comes running from all sides.</summary>
    private static FlourishPart[] Gather(Inks inks) =>
    [
        new Beat(TavroAudioResources.skillCastCue),
        new Bits(4, Symbol.Spark, 0.16f)
            { Inks = inks, Life = 0.5f, Times = Always, Every = 0.1f, Place = V(0, 0.5f), From = 1.7f, Out = -4, Up = 1.4f, Gravity = 0, Drag = 0.5f,
                Orbit = 200 },
        new Ring(1.5f, 0.75f, 0.3f) { Inks = inks, Life = 0.4f, Times = Always, Every = 0.3f, Alpha = 0.7f },
    ];

    /// <summary>What has no colour of its own takes that of the family.</summary>
    private static FlourishPart[] Dye(FlourishPart[] parts, Inks inks) => Array.ConvertAll(parts,
        part => part is Stroke { Inks: var own } stroke && own == default ? stroke with { Inks = inks } : part);

    /// <summary>
    /// Shares a full turn evenly among the parts and shifts them all by 20 degrees. The five
    /// icicles of state_frozen come out at 20, 92, 164, 236 and 308. The 360f keeps the division in
    /// floating point, so counts that do not divide 360 are spaced evenly too. A count of 0 gives
    /// an empty array without dividing, and a negative one makes Enumerable.Range throw.
    /// </summary>
    private static FlourishPart[] Around(int count, Func<float, FlourishPart> make) => [.. Enumerable.Range(0, count).Select(i => make(i * 360f / count + 20))];
}
