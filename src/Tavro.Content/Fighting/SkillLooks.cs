/*
 * Holds the effects shown for each skill: a table from skill name to a SkillLook, whose parts
 * (sounds, props, rings, slashes, particles) are laid out in time and space. The table is built
 * once, when the class is first used, and its parts are then shared by all casts. V shortens the
 * vectors, Thing puts off finding a model until it is asked for, and Fan makes several turned
 * copies of a part that are spread into the list. Many times and distances here repeat those in
 * Shots and SkillClips, and nothing but care keeps them equal.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static Tavro.Content.Fighting.Tones;
using static Tavro.Game.TGC.SkillCategory;
using K = Tavro.Engine.Rendering.Prop.Key;

namespace Tavro.Content.Fighting;

/// <summary>How a skill looks once it is cast. Its blows fall every 0.2 seconds, as in the rules; the first at <paramref name="HitAt"/>.</summary>
/// <param name="Parts">Around the caster, who looks along z, or around the place he aims at: the area of the skill decides.</param>
public sealed record SkillLook(TGC.SkillCategory Family, float HitAt, FlourishPart[] Parts);

/// <summary>What spells are made of here: whatever was in the house. Lengths are those of the skill table.</summary>
public static class SkillLooks
{
    /// <summary>
    /// Seconds between two blows. Multiples count from nought, so 3 * Blow is 0.6 and belongs to
    /// the fourth blow; tripleThrust adds its HitAt of 0.05 and sets the last flash and ring at
    /// 0.65. Parts with Times but no Every are reckoned at this same pace: in whirlwindSwing four
    /// slashes from 0 and three from 4 * Blow make up the seven. Changing the value moves only what
    /// is written with it, not the plain numbers, nor the constant of the same name in SkillClips.
    /// </summary>
    private const float Blow = 0.2f;

    /// <summary>
    /// Left-out parts are zero, so V(0.3f) goes sideways only and V(0, 0.8f) only up. For something
    /// ahead of the caster all three must be written, as in V(0, 0, 3.4f), because z is the way he
    /// looks; a negative z lies behind him.
    /// </summary>
    private static Vector3 V(float x, float y = 0, float z = 0) => new(x, y, z);

    /// <summary>A thing out of a bag, which is modelled as large as a fist is to a giant.</summary>
    private static Func<Mesh> Thing(string id) => () => Things.Find(id);

    /// <summary>
    /// Keys are compared letter by letter, capitals included, and must equal the names used in
    /// SkillClips.All and Shots.OfSkills. A name written twice would not fail: this form of
    /// initializer sets by index, so the later entry silently replaces the earlier. The order of
    /// parts in a list is not their order in time, which comes from At. In ultimateSlash the beat
    /// at 1.08 stands before the prop that starts at 0.92.
    /// </summary>
    [Names<SOSkillData>] public static readonly Dictionary<string, SkillLook> All = new()
    {
        // ---- sword
        ["tripleThrust"] = new(SwordSkill, 0.05f,
        [
            new Beat("skill_thrust") { Times = 3 },
            new Lance(3.4f, 1.1f) { Life = 0.3f, Times = 3, Place = V(-0.3f, 0.8f, 0.5f), Step = V(0.3f), Turn = -12, TurnStep = 12 },
            new Flash(0.55f, 6) { At = 0.04f, Life = 0.2f, Times = 3, Place = V(0, 0.8f, 3.4f), Turn = -12, TurnStep = 12 },
            // The fourth is the point.
            new Beat("skill_point", 0.1f) { At = 3 * Blow }, new Lance(4.2f, 2) { At = 3 * Blow, Life = 0.4f, Place = V(0, 0.8f, 0.4f) },
            new Flash(1.1f) { At = 3 * Blow + 0.05f, Life = 0.28f, Place = V(0, 0.9f, 3.4f) },
            new Ring(0.3f, 1.7f) { At = 3 * Blow + 0.05f, Life = 0.4f, Place = V(0, 0, 3.4f) },
            new Prop(Toys.Get("bang"), new K(0, 0.5f, 0.1f), new K(0.2f, 0.9f, 0.75f), new K(1, 1.5f, 0.6f))
                { At = 3 * Blow + 0.08f, Life = 0.75f, Place = V(0, 0, 3.4f) }
        ]),
        ["chargeAttack"] = new(SwordSkill, 0.18f,
        [
            new Beat("skill_coming"), new Lance(5, 1) { Life = 0.42f, Place = V(0, 0.7f, -5.2f), Reaches = 0.4f },
            new Lance(4.4f, 0.25f) { At = 0.04f, Life = 0.4f, Place = V(0.55f, 0.5f, -5f), Reaches = 0.4f },
            new Lance(4.4f, 0.25f) { At = 0.04f, Life = 0.4f, Place = V(-0.55f, 0.5f, -5f), Reaches = 0.4f },
            new Bits(5, Symbol.Puff, 0.24f)
                { Inks = Dust, Life = 0.55f, Times = 6, Every = 0.03f, Place = V(0, 0.1f, -5), Step = V(0, 0, 0.85f), From = 0.3f, Out = 1.8f, Up = 0.8f,
                    Gravity = 0, Grows = 1.6f },
            new Beat("hit_heavy", 0.22f) { At = 0.18f }, new Flash(1.5f, 10) { At = 0.18f, Life = 0.3f, Place = V(0, 0.8f) },
            new Ring(0.4f, 2.4f, 0.8f) { At = 0.18f, Life = 0.45f },
            new Bits(9, Symbol.Star, 0.2f) { Inks = Holy, At = 0.18f, Life = 0.8f, Place = V(0, 0.8f), Out = 3.4f, Up = 4.2f, Gravity = 9 }
        ]),
        ["whirlwindSwing"] = new(SwordSkill, 0.1f,
        [
            new Beat("skill_door") { Times = 7 },
            new Prop(Toys.Get("revolvingDoor"), new K(0, 0, 0.3f), new K(0.08f, 0, 1.3f), new K(0.92f, 0, 1.3f), new K(1, 0, 0.2f)) { Life = 1.6f, Spin = 560 },
            new Slash(3.5f, 190) { Life = 0.32f, Times = 4, TurnStep = 170, Place = V(0, 0.7f) },
            new Slash(3.7f, 230) { Inks = Steel, At = 4 * Blow, Life = 0.34f, Times = 3, TurnStep = 170, Place = V(0, 0.8f), Width = 0.6f },
            new Bits(5, Symbol.Puff, 0.3f)
                { Inks = Dust, Life = 0.5f, Times = 7, Place = V(0, 0.1f), From = 3, Out = 1.4f, Up = 0.6f, Gravity = 0, Grows = 1.7f, Orbit = 200 },
            new Ring(2.4f, 3.9f, 0.5f) { At = 6 * Blow, Life = 0.4f }
        ]),
        ["ultimateSlash"] = new(SwordSkill, 0.08f,
        [
            new Beat("skill_slash") { Times = 5 },
            new Slash(4, 170, 14) { Life = 0.44f, Times = 3, Every = 2 * Blow, TurnStep = 120, Place = V(0, 0.9f), Width = 0.55f },
            new Slash(4, -170, -14) { At = Blow, Life = 0.44f, Times = 2, Every = 2 * Blow, TurnStep = 120, Turn = 60, Place = V(0, 0.9f), Width = 0.55f },
            new Bits(7, Symbol.Page, 0.16f) { Inks = Paper, Life = 0.9f, Times = 5, Place = V(0, 1), From = 1.2f, Out = 3, Up = 3, Gravity = 4 },
            new Beat("skill_lastWord", 0.3f) { At = 5 * Blow + 0.08f },
            new Prop(Toys.Get("bang"), new K(0, 6, 1.5f), new K(0.16f, 0, 1.5f), new K(0.22f, 0, 1.25f), new K(0.3f, 0, 1.4f), new K(1, 0, 1.4f))
                { At = 4 * Blow + 0.12f, Life = 1, Place = V(0, 0, 2) },
            new Ring(0.6f, 5, 1.6f) { At = 5 * Blow + 0.08f, Life = 0.6f },
            new Slash(4.6f, 320) { At = 5 * Blow + 0.08f, Life = 0.5f, Place = V(0, 0.5f), Width = 0.5f },
            new Cracks(2.6f) { Inks = Soot, At = 5 * Blow + 0.08f, Life = 1, Place = V(0, 0, 2) }
        ]),

        // ---- bow
        ["tripleStrafe"] = new(BowSkill, 0.12f,
        [
            new Beat("skill_strafe") { Times = 3 },
            new Lance(3.4f, 0.5f) { Life = 0.3f, Times = 3, Place = V(0, 0.9f, 0.6f), Turn = -3, TurnStep = 3, Reaches = 0.6f },
            new Ring(0.1f, 0.8f, 0.3f) { Life = 0.3f, Times = 3, Place = V(0, 0, 0.8f) },
            new Bits(3, Symbol.Page, 0.2f) { Inks = Paper, At = 0.05f, Life = 1.1f, Times = 3, Place = V(0, 1, 1.5f), Out = 1, Ahead = 7, Up = 2, Gravity = 3 }
        ]),
        ["arrowShower"] = new(BowSkill, 0.35f,
        [
            new Beat("skill_shower"),
            new Prop(Toys.Get("cloud"), new K(0, 4.4f, 0.1f), new K(0.1f, 4.6f, 0.95f), new K(0.85f, 4.5f, 0.8f), new K(1, 4.8f, 0.2f))
                { Life = 1.7f, IsFront = true },
            new Stain(4, 0.8f) { Alpha = 0.22f, Life = 1.6f, Shines = true },
            new Prop(Toys.Get("arrow"), new K(0, 4.2f, 1.3f, 0, 0, 80), new K(0.2f, 0.35f, 1.3f, 0, 0, 80), new K(1, 0.3f, 1.3f, 0, 0, 78))
                { At = 0.2f, Life = 0.75f, Times = 22, Every = 0.05f, Scatter = 3.6f },
            new Ring(0.05f, 0.55f, 0.2f) { At = 0.35f, Life = 0.3f, Times = 22, Every = 0.05f, Scatter = 3.6f },
            new Bits(4, Symbol.Drop, 0.1f)
                { Inks = Water, At = 0.35f, Life = 0.35f, Times = 22, Every = 0.05f, Scatter = 3.6f, Out = 1.3f, Up = 2.2f, Spin = 0 }
        ]),
        ["ultimateShoot"] = new(BowSkill, 0.15f,
        [
            new Beat("skill_express", 0.3f), new Flash(1.5f, 10) { Life = 0.3f, Place = V(0, 1, 1) },
            new Ring(0.4f, 2.2f, 0.8f) { Life = 0.45f, Place = V(0, 0, 0.6f) },
            new Prop(Toys.Get("parcelArrow"), new K(0, 0, 0.9f), new K(0.2f, 0.1f, 1.3f, 5), new K(1, 0.3f, 1.3f, 20, 0, 0, 360))
                { Life = 0.6f, Place = V(0, 1.1f, 1) },
            new Lance(20, 1.7f) { Life = 0.75f, Place = V(0, 1, 0.6f), Reaches = 0.6f },
            new Ring(0.3f, 1.7f, 0.5f) { At = 0.08f, Life = 0.5f, Times = 6, Every = 0.06f, Place = V(0, 0, 2.4f), Step = V(0, 0, 2.8f) },
            new Bits(5, Symbol.Page, 0.22f)
                { Inks = Paper, At = 0.08f, Life = 1.2f, Times = 6, Every = 0.06f, Place = V(0, 1, 2.4f), Step = V(0, 0, 2.8f), Out = 2.2f, Up = 3,
                    Gravity = 4 }
        ]),

        // ---- fire
        ["fireBall"] = new(FireMagic, 0,
        [
            new Beat("skill_fireBall", 0.14f), new Flash(1.5f, 10) { Life = 0.26f, Place = V(0, 0.8f) }, new Ring(0.3f, 2.1f, 0.7f) { Life = 0.4f },
            new Stain(1.3f) { Inks = Soot, Life = 1.6f, Alpha = 0.6f, Ragged = 0.3f },
            new Bits(11, Symbol.Flame, 0.34f) { Life = 0.6f, Place = V(0, 0.5f), Out = 3.4f, Up = 2.4f, Gravity = -1, Spin = 0 },
            new Bits(6, Symbol.Puff, 0.4f)
                { Inks = Smoke, At = 0.12f, Life = 0.9f, Place = V(0, 0.7f), Out = 1.2f, Up = 1.6f, Gravity = -0.5f, Grows = 1.7f, Alpha = 0.75f },
            // One side only.
            new Prop(Toys.Get("toast"), new K(0, 0.6f, 0.5f), new K(0.4f, 2.4f, 1, 0.5f, 0, 300), new K(0.8f, 0.1f, 1, 1, 0, 630), new K(1, 0.1f, 1, 1, 0, 630))
                { Life = 1.2f }
        ]),
        ["magnumSplitter"] = new(FireMagic, 0.3f,
        [
            new Beat("skill_toaster"),
            new Prop(Toys.Get("toaster"), new K(0, -1, 0.8f), new K(0.1f, 0.25f, 1.15f), new K(0.16f, 0, 1), new K(0.9f, 0, 1), new K(1, -0.4f, 0.1f))
                { Life = 1.6f, IsFront = true },
            new Stain(4, 0.9f) { Life = 1.5f, Alpha = 0.34f, Shines = true },
            new Beat("skill_toast", 0.08f) { At = 0.3f, Times = 4 }, new Ring(0.7f, 4, 1) { At = 0.3f, Life = 0.42f, Times = 4 },
            new Flash(1.1f) { At = 0.3f, Life = 0.18f, Times = 4, Place = V(0, 1.2f) },
            new Bits(12, Symbol.Flame, 0.36f)
                { At = 0.3f, Life = 0.5f, Times = 4, Place = V(0, 0.2f), From = 0.9f, Out = 6, Up = 1.4f, Gravity = 0, Spin = 0, Drag = 2.6f },
            new Prop(Toys.Get("toast"), new K(0, 1, 0.8f), new K(0.4f, 3.5f, 1, 1.5f, 0, 270), new K(0.8f, 0.1f, 1, 3, 0, 630), new K(1, 0.1f, 1, 3, 0, 630))
                { At = 0.3f, Life = 0.95f, Times = 4, Turn = 40, TurnStep = 95 },
            new Bits(3, Symbol.Puff, 0.35f)
                { Inks = Smoke, At = 0.4f, Life = 0.9f, Times = 4, Place = V(0, 1.2f), Out = 0.6f, Up = 2, Gravity = -0.4f, Grows = 1.9f, Alpha = 0.7f }
        ]),
        ["searingCrown"] = new(FireMagic, 0.2f,
        [
            new Beat("skill_birthday"), new Stain(4.5f, 0.85f) { Life = 1.7f, Alpha = 0.34f, Shines = true },
            new Prop(Toys.Get("candle"), new K(0, -1.4f, 1.2f), new K(0.12f, 0.2f, 1.4f), new K(0.18f, 0, 1.2f), new K(0.94f, 0, 1.2f), new K(1, -0.8f, 0.6f))
                { Life = 1.55f, Times = 9, Every = 0.02f, TurnStep = 40, Place = V(0, 0, 3.8f) },
            new Ring(1, 4.5f, 0.8f) { At = 0.2f, Life = 0.4f, Times = 6 },
            new Bits(18, Symbol.Flame, 0.4f)
                { At = 0.2f, Life = 0.5f, Times = 6, Place = V(0, 0.15f), From = 3.2f, Out = 1.2f, Up = 2.4f, Gravity = -1, Spin = 0, Orbit = 60 },
            // All out in one breath, and a wish.
            new Beat("skill_wish", 0.25f) { At = 6 * Blow }, new Flash(2, 12) { At = 6 * Blow, Life = 0.3f, Place = V(0, 1.1f) },
            new Ring(0.5f, 5, 1.4f) { At = 6 * Blow, Life = 0.55f },
            new Bits(9, Symbol.Puff, 0.4f)
                { Inks = Smoke, At = 6 * Blow + 0.1f, Life = 0.9f, Place = V(0, 1.3f), From = 3.8f, Out = 0.5f, Up = 1.4f, Gravity = 0, Grows = 1.7f },
            new Bits(14, Symbol.Page, 0.14f) { Inks = Party, At = 6 * Blow, Life = 1.2f, Place = V(0, 1), Out = 4.5f, Up = 6, Gravity = 7 },
            new Bits(10, Symbol.Dot, 0.1f) { Inks = Holy, At = 6 * Blow, Life = 1.1f, Place = V(0, 1), Out = 5, Up = 6.5f, Gravity = 8 }
        ]),

        // ---- water
        ["frostMisty"] = new(WaterMagic, 0.3f,
        [
            new Beat("skill_shoulder"),
            new Prop(Toys.Get("frozenCoat"), new K(0, 0.6f, 0.2f), new K(0.12f, 0.75f, 1.2f), new K(0.28f, 0.6f, 1.1f, 0, -30),
                new K(0.4f, 0.95f, 1.1f, 0, -150, 0, 14), new K(0.52f, 0.6f, 1.1f, 0, -150), new K(1, 0.75f, 1, 0, -150))
                { Life = 1.3f, IsFront = true },
            new Stain(3.5f, 0.75f) { Inks = Frost, Life = 1.7f, Alpha = 0.75f, Ragged = 0.16f }, new Ring(0.4f, 3.5f, 0.8f) { At = 0.3f, Life = 0.5f },
            new Bits(13, Symbol.Puff, 0.5f)
                { Inks = Frost, At = 0.2f, Life = 1.2f, Place = V(0, 0.35f), From = 0.8f, Out = 2.8f, Up = 0.3f, Gravity = 0, Grows = 1.8f, Alpha = 0.6f },
            new Bits(16, Symbol.Flake, 0.17f) { At = 0.3f, Life = 1.2f, Place = V(0, 1.1f), Out = 3.6f, Up = 2, Gravity = 2.4f }
        ]),
        ["frostNova"] = new(WaterMagic, 0.35f,
        [
            new Beat("skill_coldFeet"), new Stain(5, 0.85f) { Inks = Frost, Life = 1.5f, Alpha = 0.6f, Ragged = 0.12f }, new Ring(5, 0.7f, 1) { Life = 0.45f },
            new Ring(5.2f, 1.2f, 0.7f) { At = 0.15f, Life = 0.4f },
            // Two and two, they come running.
            new Prop(Toys.Get("iceFoot"), new K(0, 0.3f, 0.5f, 0, 180, -20), new K(0.12f, 0, 1.35f, 0, 180), new K(1, 0, 1.35f, 0, 180))
                { Life = 0.65f, Times = 7, Every = 0.05f, TurnStep = 51, Place = V(0.3f, 0, 4.4f) },
            new Prop(Toys.Get("iceFoot"), new K(0, 0.3f, 0.5f, 0, 180, -20), new K(0.12f, 0, 1.35f, 0, 180), new K(1, 0, 1.35f, 0, 180))
                { At = 0.14f, Life = 0.6f, Times = 7, Every = 0.05f, TurnStep = 51, Place = V(-0.3f, 0, 3.3f) },
            new Prop(Toys.Get("iceFoot"), new K(0, 0.3f, 0.5f, 0, 180, -20), new K(0.12f, 0, 1.35f, 0, 180), new K(1, 0, 1.35f, 0, 180))
                { At = 0.28f, Life = 0.55f, Times = 7, Every = 0.05f, TurnStep = 51, Place = V(0.3f, 0, 2.2f) },
            new Bits(20, Symbol.Flake, 0.2f) { Life = 0.6f, Place = V(0, 0.4f), From = 5, Out = -9, Up = 0.6f, Gravity = 0, Drag = 1 },
            new Beat("skill_iceBurst", 0.16f) { At = 0.38f }, new Flash(1.5f, 12) { At = 0.38f, Life = 0.3f, Place = V(0, 0.7f) },
            new Bits(14, Symbol.Chip, 0.2f) { Inks = Frost, At = 0.38f, Life = 0.7f, Place = V(0, 0.5f), Out = 3.4f, Up = 4.5f, Gravity = 10 }
        ]),
        ["frostCrush"] = new(WaterMagic, 0.08f,
        [
            new Beat("skill_snap", 0.06f) { Times = 4 },
            .. Fan(5, 76,
                turn => new Prop(Toys.Get("icicle"), new K(0, -1.6f, 0.8f), new K(0.1f, 0.12f, 1.05f), new K(0.15f, 0, 0.95f), new K(0.9f, 0, 0.95f),
                    new K(1, -0.7f, 0.7f))
                    { Life = 1, Times = 5, Turn = turn, Place = V(0, 0, 1.1f), Step = V(0, 0, 0.95f) }),
            new Ring(0.2f, 1.4f, 0.6f) { Life = 0.35f, Times = 5, Place = V(0, 0, 1.1f), Step = V(0, 0, 0.95f) },
            new Bits(8, Symbol.Chip, 0.17f)
                { Inks = Frost, Life = 0.6f, Times = 5, Arc = 110, Place = V(0, 0.3f, 0.4f), From = 0.8f, Out = 5, Up = 3.8f, Gravity = 9 },
            new Beat("skill_iceBurst", 0.22f) { At = 4 * Blow + 0.08f }, new Flash(2, 12) { At = 4 * Blow + 0.08f, Life = 0.32f, Place = V(0, 1, 4) },
            new Bits(18, Symbol.Flake, 0.24f) { At = 4 * Blow + 0.08f, Life = 1.1f, Place = V(0, 1, 3.6f), Out = 4.4f, Up = 3.4f, Gravity = 4 }
        ]),

        // ---- wind
        ["grabbingWind"] = new(WindMagic, 0.25f,
        [
            new Beat("skill_comeHere"),
            new Prop(Toys.Get("crook"), new K(0, 0, 0.5f, 0.5f), new K(0.35f, 0, 1.25f, 7), new K(0.45f, 0, 1.25f, 7.2f, 0, 0, 90),
                new K(0.85f, 0, 1.25f, 1.6f, 0, 0, 90), new K(1, 0, 0.5f, 1, 0, 0, 90))
                { Life = 0.8f, Place = V(0, 0.8f) },
            .. Fan(3, 50, turn => new Lance(-8, 0.5f) { At = 0.26f, Life = 0.5f, Place = V(0, 0.5f, 8.8f), Turn = turn, Reaches = 0.6f }),
            new Bits(16, Symbol.Leaf, 0.2f)
                { Inks = Health, At = 0.2f, Life = 0.75f, Arc = 80, From = 8.4f, Out = -13, Place = V(0, 0.6f), Up = 1, Gravity = 1, Drag = 0.8f },
            new Swirl(3, 1.3f, 1.2f) { At = 0.5f, Life = 0.5f, Closes = 0.5f, Spin = 2.4f },
            new Bits(5, Symbol.Plus, 0.15f) { Inks = Health, At = 0.6f, Life = 0.8f, Place = V(0, 0.9f), Out = 0.8f, Up = 2, Gravity = 0, Spin = 0 }
        ]),
        ["howlingWind"] = new(WindMagic, 0.25f,
        [
            new Beat("skill_draught"),
            new Prop(Toys.Get("draughtDoor"), new K(0, -0.5f, 0.2f), new K(0.12f, 0.1f, 1.1f), new K(0.18f, 0, 1), new K(0.92f, 0, 1), new K(1, 0, 0.1f))
                { Life = 1.5f, IsFront = true },
            new Swirl(5, 3.6f, 1.7f) { At = 0.15f, Life = 1.2f, Spin = 1.3f, Reach = 130, Width = 0.34f, Top = 0.8f },
            new Ring(0.7f, 4.5f, 0.8f) { At = 0.25f, Life = 0.45f, Times = 4 },
            new Bits(7, Symbol.Leaf, 0.2f)
                { Inks = Health, At = 0.2f, Life = 0.9f, Times = 4, Place = V(0, 0.6f), From = 0.6f, Out = 7, Up = 1.8f, Gravity = 2.4f, Orbit = 190 },
            new Bits(3, Symbol.Page, 0.2f) { Inks = Paper, At = 0.25f, Life = 1, Times = 4, Place = V(0, 0.9f), Out = 7, Up = 2.6f, Gravity = 3, Orbit = 190 },
            new Beat("skill_doorSlam", 0.2f) { At = 0.25f + 3 * Blow }, new Flash(1.4f, 10) { At = 0.25f + 3 * Blow, Life = 0.3f, Place = V(0, 1.2f) }
        ]),
        ["hurricane"] = new(WindMagic, 0.2f,
        [
            new Beat("skill_teacup"),
            new Prop(Toys.Get("teacup"), new K(0, 0.4f, 0.2f), new K(0.06f, 0.1f, 1), new K(0.5f, 0, 0.85f, 0, 0, 5, 5), new K(0.95f, 0, 0.85f, 0, 0, -5, -5),
                new K(1, 0, 0.1f))
                { Life = 2, Spin = 130 },
            new Swirl(7, 0.75f, 3.4f) { At = 0.1f, Life = 1.9f, Top = 2.5f, Reach = 250, Width = 0.6f, Spin = 2.2f, Place = V(0, 0.7f) },
            new Bolt(1.7f, 0.1f) { Inks = Lightning, At = 0.4f, Life = 0.16f, Times = 4, Every = 0.4f, Place = V(0, 1), Lean = V(0.5f) },
            new Bits(6, Symbol.Drop, 0.13f)
                { Inks = Earth, At = 0.2f, Life = 0.7f, Times = 8, Place = V(0, 1), From = 0.5f, Out = 2.4f, Up = 3.6f, Gravity = 7, Orbit = 320 },
            new Ring(0.8f, 2.2f, 0.5f) { At = 0.2f, Life = 0.4f, Times = 8 }
        ]),

        // ---- earth
        ["earthWheel"] = new(EarthMagic, 0.2f,
        [
            new Beat("skill_bowling", 0.08f),
            new Prop(Toys.Get("bowlingBall"), new K(0, 1.9f, 0.4f, 0.8f), new K(0.12f, 0.8f, 1, 1.6f), new K(0.9f, 0.8f, 1.1f, 13.4f, 0, 2000),
                new K(1, 0.5f, 0.4f, 14, 0, 2200))
                { Life = 0.95f },
            new Stain(0.75f) { Inks = Earth, At = 0.12f, Life = 0.9f, Times = 12, Every = 0.06f, Place = V(0, 0, 1.2f), Step = V(0, 0, 1.05f), Alpha = 0.6f },
            new Bits(5, Symbol.Puff, 0.26f)
                { Inks = Dust, At = 0.12f, Life = 0.6f, Times = 12, Every = 0.06f, Place = V(0, 0.1f, 0.8f), Step = V(0, 0, 1.05f), From = 0.4f, Out = 2.2f,
                    Up = 1, Gravity = 0, Grows = 1.6f },
            new Beat("skill_strike", 0.18f) { At = 0.82f }, new Flash(1.3f, 9) { At = 0.82f, Life = 0.28f, Place = V(0, 0.8f, 13) },
            .. Fan(6, 60,
                turn => new Prop(Toys.Get("pin"), new K(0, 0, 1.2f), new K(0.35f, 2.1f, 1.2f, 0.9f, 0, 200, turn * 4),
                    new K(0.75f, 0.1f, 1.2f, 2, 0, 450, turn * 4), new K(1, 0.1f, 1.2f, 2.1f, 0, 450, turn * 4))
                    { At = 0.82f, Life = 1, Place = V(turn / 42, 0, 12.8f) })
        ]),
        ["earthParry"] = new(EarthMagic, 0.1f,
        [
            new Beat("skill_rocks") { Times = 10, Every = 2 * Blow }, new Stain(2.6f, 0.92f) { Inks = Dust, Life = 4.2f, Alpha = 0.5f, Spreads = 0.06f },
            new Ring(1.7f, 1.75f, 0.1f) { Inks = Dust, Life = 4.2f }, new Ring(2.55f, 2.6f, 0.12f) { Inks = Dust, Life = 4.2f },
            new Prop(Toys.Get("gardenStone"), new K(0, -0.6f, 0.8f), new K(0.06f, 0.8f, 1.5f), new K(0.5f, 0.5f, 1.35f), new K(0.95f, 0.7f, 1.35f),
                new K(1, -0.3f, 0.8f))
                { Life = 4, Times = 5, Every = 0.05f, TurnStep = 60, Orbit = 170, Spin = 90, Place = V(0, 0, 2.1f) },
            new Prop(Toys.Get("flowerPot"), new K(0, -0.6f, 1), new K(0.06f, 0.6f, 1.3f), new K(0.95f, 0.5f, 1.3f), new K(1, -0.3f, 1))
                { At = 0.25f, Life = 4, Turn = 300, Orbit = 170, Place = V(0, 0, 2.1f) },
            new Bits(4, Symbol.Puff, 0.22f)
                { Inks = Dust, Life = 0.5f, Times = 20, Place = V(0, 0.1f), From = 2.2f, Out = 0.5f, Up = 0.6f, Gravity = 0, Grows = 1.6f, Orbit = 170 }
        ]),
        ["heavensDrive"] = new(EarthMagic, 0.55f,
        [
            new Beat("skill_whistle"), new Stain(3.4f, 0.7f) { Inks = Soot, Life = 0.6f, Spreads = 1, Alpha = 0.7f },
            // No forwarding address.
            new Prop(() => Kit.Mesh("House", Props.House), new K(0, 17, 0.72f, 0, 24, 8), new K(0.26f, 0, 0.72f, 0, 24), new K(0.31f, 0.3f, 0.76f, 0, 24),
                new K(0.36f, 0, 0.72f, 0, 24), new K(0.9f, 0, 0.72f, 0, 24), new K(1, 0, 0.05f, 0, 60))
                { Life = 2.1f },
            new Beat("skill_house", 0.5f) { At = 0.55f }, new Ring(1.5f, 5.4f, 1.7f) { At = 0.55f, Life = 0.55f },
            new Ring(1, 4, 0.6f) { Inks = Dust, At = 0.65f, Life = 0.6f },
            new Cracks(5, 9) { Inks = Soot, At = 0.55f, Life = 1.5f },
            new Bits(20, Symbol.Puff, 0.65f)
                { Inks = Dust, At = 0.55f, Life = 1, Place = V(0, 0.3f), From = 2, Out = 5.5f, Up = 1.6f, Gravity = 0, Grows = 1.8f },
            new Bits(18, Symbol.Chip, 0.22f)
                { Inks = new(Ink.RoofSun, Ink.Roof, Ink.WoodDark), At = 0.55f, Life = 1, Place = V(0, 0.6f), From = 2, Out = 4.5f, Up = 7, Gravity = 14 },
            new Bits(8, Symbol.Puff, 0.5f) { Inks = Dust, At = 2, Life = 0.6f, Place = V(0, 0.5f), Out = 3, Up = 1.4f, Gravity = 0, Grows = 1.6f }
        ]),

        // ---- lightning
        ["shieldDPS"] = new(LightningMagic, 0.1f,
        [
            new Beat("skill_static") { Times = 12, Every = 2 * Blow }, new Ring(2.85f, 3, 0.35f) { Life = 5.1f, Alpha = 0.8f },
            new Prop(Thing("oddSock"), new K(0, 0.9f, 0.1f), new K(0.04f, 1, 0.5f), new K(0.5f, 1.2f, 0.5f, 0, 0, 20, 30),
                new K(0.96f, 0.9f, 0.5f, 0, 0, -20, -30), new K(1, 0.2f, 0.4f))
                { Life = 5, Times = 3, Every = 0.05f, TurnStep = 120, Orbit = 210, Place = V(0, 0, 1.7f) },
            new Prop(Thing("sockBait"), new K(0, 0.9f, 0.1f), new K(0.04f, 1, 0.5f), new K(0.5f, 0.8f, 0.5f, 0, 0, -20, 30),
                new K(0.96f, 1.1f, 0.5f, 0, 0, 20, -30), new K(1, 0.2f, 0.4f))
                { Life = 5, Times = 3, Every = 0.05f, Turn = 60, TurnStep = 120, Orbit = 210, Place = V(0, 0, 1.7f) },
            new Bolt(1.3f, 0.12f) { Life = 0.14f, Times = 25, TurnStep = 137, Place = V(0, 0.2f, 2.5f), Lean = V(0.4f) },
            new Bits(5, Symbol.Spark, 0.2f) { Life = 0.35f, Times = 25, Place = V(0, 0.7f), From = 1.6f, Out = 4, Up = 1.6f, Gravity = 2 }
        ]),
        ["stormEye"] = new(LightningMagic, 0.5f,
        [
            new Beat("skill_idea"),
            new Prop(Toys.Get("bulb"), new K(0, 2.4f, 0.1f), new K(0.14f, 3.1f, 0.9f), new K(0.22f, 2.9f, 0.7f), new K(0.85f, 2.95f, 0.72f), new K(1, 3, 1.5f))
                { Life = 0.55f, FadesFrom = 0.95f, IsFront = true },
            new Bits(12, Symbol.Spark, 0.24f) { At = 0.1f, Life = 0.45f, Place = V(0, 3), From = 1, Out = 2.4f, Up = 0, Gravity = 0, Spin = 0 },
            new Haze(0.8f, 2) { At = 0.08f, Life = 0.45f, Place = V(0, 2.9f), Shines = true, Alpha = 0.5f },
            new Stain(3.5f, 0.9f) { Life = 0.6f, Alpha = 0.4f, Shines = true },
            new Beat("skill_lightning", 0.36f) { At = 0.5f }, new Bolt(9, 0.55f) { At = 0.5f, Life = 0.42f },
            new Bolt(9, 0.3f) { At = 0.58f, Life = 0.3f, Lean = V(-1.6f, 0, -1) },
            new Flash(2.2f, 12) { At = 0.5f, Life = 0.3f, Place = V(0, 0.5f) }, new Ring(0.5f, 3.7f, 1.2f) { At = 0.5f, Life = 0.5f },
            new Stain(1.6f) { Inks = Soot, At = 0.5f, Life = 1.4f, Alpha = 0.65f, Ragged = 0.35f },
            new Bits(16, Symbol.Spark, 0.24f) { At = 0.5f, Life = 0.8f, Place = V(0, 0.5f), Out = 5, Up = 5, Gravity = 10 },
            new Bits(7, Symbol.Chip, 0.13f) { Inks = Frost, At = 0.5f, Life = 0.8f, Place = V(0, 2.8f), Out = 2.4f, Up = 1, Gravity = 9 }
        ]),

        // ---- holy
        ["healingWind"] = new(HolyMagic, 0.25f,
        [
            new Beat("skill_there"), new Ring(0.4f, 6, 0.9f) { Life = 0.8f }, new Stain(6, 0.85f) { Life = 1.6f, Alpha = 0.2f, Shines = true },
            new Pillar(1, 3.2f) { Life = 1.3f, Alpha = 0.65f },
            // A pat on the head.
            new Prop(Thing("rightMitten"), new K(0, 2.6f, 0.2f), new K(0.2f, 2.7f, 0.72f, 0, 0, -35), new K(0.34f, 2, 0.72f, 0, 0, -70),
                new K(0.48f, 2.7f, 0.72f, 0, 0, -35), new K(0.64f, 2, 0.72f, 0, 0, -70), new K(0.8f, 2.7f, 0.72f, 0, 0, -35), new K(1, 3.1f, 0.2f, 0, 0, -35))
                { Life = 1.4f, IsFront = true },
            new Bits(5, Symbol.Heart, 0.19f)
                { Inks = new(Ink.Hex(0xFFE3E3), Ink.Hex(0xF77F8C), Ink.Hex(0xC9455E)), At = 0.25f, Life = 1.3f, Times = 2, Every = 0.4f, Place = V(0, 0.9f),
                    From = 0.75f, Out = 1, Up = 2.2f, Gravity = -0.4f, Spin = 0, Grows = 0.8f },
            new Bits(14, Symbol.Plus, 0.16f)
                { Inks = Health, At = 0.25f, Life = 1.2f, Place = V(0, 0.3f), From = 1, Out = 3.6f, Up = 2, Gravity = -0.4f, Spin = 0 }
        ]),
        ["warmBlanket"] = new(HolyMagic, 0.4f,
        [
            new Beat("skill_blanket"),
            new Prop(Toys.Get("quilt"), new K(0, 3.8f, 0.3f, 0, -30), new K(0.22f, 3.3f, 1.15f, 0, 10), new K(0.5f, 1.55f, 1.15f, 0, 0),
                new K(0.58f, 1.35f, 1.2f), new K(0.85f, 1.4f, 1.1f), new K(1, 1.1f, 0.9f))
                { Life = 1.5f, FadesFrom = 0.7f },
            new Ring(0.4f, 2.4f, 0.7f) { At = 0.7f, Life = 0.6f }, new Stain(1.6f, 0.6f) { At = 0.6f, Life = 1.2f, Alpha = 0.4f, Shines = true },
            new Bits(10, Symbol.Star, 0.17f) { At = 0.7f, Life = 1, Place = V(0, 0.7f), From = 0.5f, Out = 1.8f, Up = 2, Gravity = 1 },
            new Bits(5, Symbol.Heart, 0.18f)
                { Inks = new(Ink.Hex(0xFFE3E3), Ink.Hex(0xF77F8C), Ink.Hex(0xC9455E)), At = 0.8f, Life = 1.1f, Place = V(0, 1.3f), Out = 0.8f, Up = 1.5f,
                    Gravity = 0, Spin = 0 }
        ]),

        // ---- darkness
        ["blackHole"] = new(DarknessMagic, 0.25f,
        [
            new Beat("skill_handbag"), new Stain(5, 0.5f) { Life = 2.1f, Alpha = 0.72f, Ragged = 0.06f },
            new Prop(Toys.Get("handbagOpen"), new K(0, -1, 0.3f), new K(0.1f, 0.2f, 1.15f), new K(0.15f, 0, 1), new K(1, 0, 1.05f))
                { Life = 2, FadesFrom = 1, IsFront = true },
            new Swirl(4, 4.4f, 1.6f) { At = 0.2f, Life = 1.75f, Closes = 0.55f, Top = 0.25f, Spin = 1.7f, Reach = 150, Width = 0.3f, Place = V(0, 0.2f) },
            new Ring(5, 0.9f, 0.7f) { At = 0.25f, Life = 0.5f, Times = 8 },
            new Bits(7, Symbol.Star, 0.17f)
                { At = 0.2f, Life = 0.6f, Times = 9, Place = V(0, 0.8f), From = 4.6f, Out = -9, Up = 1, Gravity = 1, Drag = 0.6f, Orbit = 150 },
            new Bits(3, Symbol.Page, 0.2f)
                { Inks = Paper, At = 0.25f, Life = 0.65f, Times = 8, Place = V(0, 0.8f), From = 4.6f, Out = -9, Up = 1.4f, Gravity = 1, Drag = 0.6f,
                    Orbit = 150 },
            // Click. And then, very quietly, a button.
            new Beat("skill_clasp", 0.25f) { At = 2 },
            new Prop(Toys.Get("handbag"), new K(0, 0, 1.25f), new K(0.15f, 0, 0.9f), new K(0.25f, 0, 1.05f), new K(0.7f, 0, 1), new K(0.8f, 0, 1.12f),
                new K(1, 0, 0.1f))
                { At = 2, Life = 0.85f, IsFront = true },
            new Ring(0.9f, 3, 0.8f) { At = 2, Life = 0.45f }, new Flash(1.3f, 9) { At = 2, Life = 0.25f, Place = V(0, 1.2f) },
            new Prop(Thing("button"), new K(0, 1.2f, 0.2f), new K(0.4f, 2.6f, 0.24f, 0.8f, 0, 200), new K(0.85f, 0.1f, 0.24f, 1.9f, 0, 450),
                new K(1, 0.1f, 0.24f, 2, 0, 450))
                { At = 2.55f, Life = 0.8f }
        ]),

        // ---- what strays can do
        ["m_jump"] = new(SwordSkill, 0,
        [
            new Beat("skill_wobble", 0.36f), new Ring(0.8f, 4.2f, 1.3f) { Inks = Jelly, Life = 0.55f },
            new Ring(0.4f, 3, 0.6f) { Inks = Dust, At = 0.1f, Life = 0.5f },
            new Cracks(2.6f) { Inks = Soot, Life = 1 },
            new Bits(14, Symbol.Drop, 0.24f) { Inks = Jelly, Life = 0.8f, Place = V(0, 0.4f), From = 0.8f, Out = 3.8f, Up = 5, Gravity = 11, Spin = 0 },
            new Bits(14, Symbol.Puff, 0.5f) { Inks = Dust, Life = 0.8f, Place = V(0, 0.2f), From = 1, Out = 4.5f, Up = 0.9f, Gravity = 0, Grows = 1.7f }
        ]),
        ["m_spores"] = new(EarthMagic, 0.2f,
        [
            new Beat("skill_spores") { Times = 3 }, new Stain(3, 0.85f) { Inks = Poison, Life = 1.3f, Alpha = 0.5f },
            new Prop(Toys.Get("toadstool"), new K(0, -0.4f, 0.3f), new K(0.25f, 0.1f, 1.2f), new K(0.35f, 0, 1), new K(1, 0, 1))
                { Life = 0.9f, Times = 9, Every = 0.05f, Scatter = 2.7f },
            new Bits(8, Symbol.Puff, 0.5f)
                { Inks = Poison, At = 0.2f, Life = 0.9f, Times = 3, Place = V(0, 0.4f), From = 1, Out = 1.8f, Up = 0.9f, Gravity = 0, Grows = 1.6f,
                    Alpha = 0.65f },
            new Ring(1, 3, 0.5f) { Inks = Poison, At = 0.2f, Life = 0.4f, Times = 3 }
        ]),
        ["m_nurse"] = new(HolyMagic, 0.2f,
        [
            new Beat("skill_heal"), new Ring(0.4f, 6, 0.7f) { Inks = Health, Life = 0.7f },
            new Bits(10, Symbol.Plus, 0.22f)
                { Inks = Health, At = 0.1f, Life = 1.1f, Place = V(0, 0.5f), From = 0.4f, Out = 2, Up = 2.4f, Gravity = 0, Spin = 0 }
        ]),
        ["m_arrow"] = new(BowSkill, 0.1f,
        [
            new Beat("arrow_shot"), new Flash(0.8f, 7) { Life = 0.22f, Place = V(0, 0.9f, 0.7f) },
            new Prop(Toys.Get("arrow"), new K(0, 0, 1.8f), new K(1, 0, 1.8f, 14)) { Life = 0.36f, Place = V(0, 0.9f, 0.6f) },
            new Lance(14, 0.6f) { Life = 0.42f, Place = V(0, 0.9f, 0.6f), Reaches = 0.6f }
        ]),
        ["m_snore"] = new(WindMagic, 0.1f,
        [
            new Beat("skill_snore", 0.14f), new Ring(0.6f, 4, 1.2f) { Life = 0.6f }, new Ring(0.4f, 3, 0.6f) { At = 0.12f, Life = 0.55f },
            new Bits(5, Symbol.Zed, 0.34f)
                { Inks = Sword, Life = 1.2f, Place = V(0, 1.2f), From = 0.5f, Out = 1.8f, Up = 2, Gravity = 0, Spin = 0, Grows = 1.5f },
            new Bits(12, Symbol.Puff, 0.4f)
                { Inks = Frost, Life = 0.7f, Place = V(0, 0.4f), From = 0.8f, Out = 5.5f, Up = 0.4f, Gravity = 0, Grows = 1.7f, Alpha = 0.7f }
        ]),
        ["m_flare"] = new(FireMagic, 0.05f,
        [
            new Beat("skill_fire", 0.08f),
            new Stain(0.8f) { Inks = Soot, Life = 1.1f, Times = 9, Every = 0.04f, Place = V(0, 0, 1.2f), Step = V(0, 0, 1.05f), Alpha = 0.5f, Ragged = 0.3f },
            new Flash(1, 8) { Life = 0.25f, Times = 9, Every = 0.04f, Place = V(0, 0.7f, 1.2f), Step = V(0, 0, 1.05f) },
            new Bits(5, Symbol.Flame, 0.42f)
                { Life = 0.55f, Times = 9, Every = 0.04f, Place = V(0, 0.3f, 1.2f), Step = V(0, 0, 1.05f), Out = 1.1f, Up = 2.8f, Gravity = -1, Spin = 0 }
        ]),
        ["m_spray"] = new(SwordSkill, 0.25f,
        [
            new Beat("splash"),
            .. Fan(5, 60,
                turn => new Prop(Toys.Get("waterDrop"), new K(0, 0.6f, 0.8f, 0.8f), new K(0.5f, 1.7f, 1.2f, 4.6f), new K(1, 0.1f, 1, 8.4f))
                    { Life = 0.6f, Turn = turn }),
            .. Fan(5, 60,
                turn => new Bits(8, Symbol.Drop, 0.17f)
                    { Inks = Water, At = 0.58f, Life = 0.5f, Turn = turn, Place = V(0, 0.1f, 8.4f), Out = 2.2f, Up = 3, Gravity = 9, Spin = 0 }),
            .. Fan(5, 60, turn => new Ring(0.1f, 1.1f, 0.4f) { Inks = Water, At = 0.58f, Life = 0.45f, Turn = turn, Place = V(0, 0, 8.4f) })
        ]),
        ["m_hail"] = new(SwordSkill, 0.3f,
        [
            new Beat("skill_coat", 0.14f) { At = 0.3f, Times = 4 },
            new Prop(Toys.Get("coat"), new K(0, 8, 1.2f, 0, 20), new K(0.26f, 0, 1.25f, 0, 20), new K(0.34f, 0, 1.1f, 0, 20), new K(1, -0.1f, 1.15f, 0, 20))
                { Life = 1.15f, Times = 4, Place = V(0, 0, 2.4f), Step = V(0, 0, 2.9f) },
            new Stain(1.2f) { Inks = Soot, Life = 0.35f, Spreads = 1, Times = 4, Place = V(0, 0, 2.4f), Step = V(0, 0, 2.9f), Alpha = 0.6f },
            new Ring(0.4f, 1.8f, 0.6f) { Inks = Dust, At = 0.3f, Life = 0.45f, Times = 4, Place = V(0, 0, 2.4f), Step = V(0, 0, 2.9f) },
            new Bits(8, Symbol.Puff, 0.34f)
                { Inks = Dust, At = 0.3f, Life = 0.65f, Times = 4, Place = V(0, 0.2f, 2.4f), Step = V(0, 0, 2.9f), Out = 2.6f, Up = 0.8f, Gravity = 0,
                    Grows = 1.7f }
        ]),
        ["m_call"] = new(DarknessMagic, 0.5f,
        [
            new Beat("skill_call"),
            new Bits(3, Symbol.Bang, 0.42f) { Inks = Fire, Life = 0.9f, Place = V(0, 1.9f), From = 0.5f, Out = 1.6f, Up = 1.8f, Gravity = 1, Spin = 0 },
            .. Fan(2, 110, turn => new Pillar(0.9f, 3) { At = 0.4f, Life = 0.8f, Turn = turn, Place = V(0, 0, 2.4f) }),
            .. Fan(2, 110,
                turn => new Bits(9, Symbol.Puff, 0.4f)
                    { At = 0.5f, Life = 0.7f, Turn = turn, Place = V(0, 0.4f, 2.4f), Out = 2, Up = 1.2f, Gravity = 0, Grows = 1.6f })
        ]),
        ["m_grab"] = new(SwordSkill, 0.3f,
        [
            new Beat("skill_grab", 0.1f),
            new Prop(Thing("rightMitten"), new K(0, 0, 0.5f, 0.5f, 0, 70), new K(0.36f, 0.2f, 1.5f, 8, 0, 70), new K(0.46f, -0.1f, 1.35f, 8.2f, 0, 90),
                new K(0.9f, 0.1f, 1.2f, 1.8f, 0, 80), new K(1, 0.2f, 0.4f, 1, 0, 70))
                { Life = 0.9f, Place = V(0, 0.9f) },
            new Lance(8, 0.6f) { Inks = Fire, Life = 0.4f, Place = V(0, 0.8f, 0.6f) },
            new Bits(8, Symbol.Puff, 0.36f) { Inks = Dust, At = 0.36f, Life = 0.6f, Place = V(0, 0.2f, 8), Out = 2.2f, Up = 0.8f, Gravity = 0, Grows = 1.6f },
            new Bits(4, Symbol.Puff, 0.3f)
                { Inks = Dust, At = 0.42f, Life = 0.5f, Times = 7, Every = 0.05f, Place = V(0, 0.1f, 7.6f), Step = V(0, 0, -0.9f), Out = 1, Up = 0.6f,
                    Gravity = 0, Grows = 1.6f }
        ]),
        ["m_roll"] = new(SwordSkill, 0,
        [
            new Beat("skill_roll", 0.12f),
            new Bits(6, Symbol.Puff, 0.5f)
                { Inks = Dust, Life = 0.5f, Times = 8, Every = 0.06f, Place = V(0, 0.2f, -0.6f), From = 0.5f, Out = 1.6f, Ahead = -9, Up = 1, Gravity = 0,
                    Grows = 1.7f },
            new Bits(4, Symbol.Star, 0.2f)
                { Inks = Sword, Life = 0.4f, Times = 8, Every = 0.06f, Place = V(0, 0.2f, 0.4f), Out = 3.4f, Ahead = -6, Up = 2.4f, Gravity = 8 }
        ]),
        ["m_gong"] = new(SwordSkill, 0,
        [
            new Beat("skill_gong", 0.2f), new Ring(0.8f, 4, 1.1f) { Life = 0.5f }, new Ring(0.8f, 4, 0.5f) { At = 0.14f, Life = 0.5f },
            new Ring(0.8f, 4, 0.3f) { At = 0.28f, Life = 0.5f },
            new Bits(12, Symbol.Puff, 0.4f)
                { Inks = Dust, Life = 0.7f, Place = V(0, 0.2f), From = 1, Out = 4.8f, Up = 0.5f, Gravity = 0, Grows = 1.7f }
        ]),
    };

    /// <summary>The same several times, spread over an angle.</summary>
    private static FlourishPart[] Fan(int count, float degrees, Func<float, FlourishPart> make) =>
        [.. Enumerable.Range(0, count).Select(i => make(count == 1 ? 0 : (i / (count - 1f) - 0.5f) * degrees))];
}
