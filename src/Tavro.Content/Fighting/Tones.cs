/*
 * Keeps sets of three colours, light, main and deep, each as one Inks. The private Of builds a set
 * from three hex numbers for the fields, once, when the type is first used; the public Of picks a
 * field by skill category. The sets after Darkness belong to no category in that choice and are
 * reached by name.
 */
using Tavro.Content.Models;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Fighting;

/// <summary>The colours of the families of magic: one knows a spell at a glance, with ten of them at once.</summary>
public static class Tones
{
    private static Inks Of(int light, int main, int deep) => new(Ink.Hex(light), Ink.Hex(main), Ink.Hex(deep));

    public static readonly Inks
        Sword = Of(0xFFFFFF, 0x86E3F2, 0x2F9CB5), Bow = Of(0xFFF6F2, 0xF58BAA, 0xB8446E), Fire = Of(0xFFF0A8, 0xFA8A2E, 0xC93A24),
        Water = Of(0xF2FCFF, 0x6CC4F7, 0x2F6FC0),
        Wind = Of(0xFBFFF4, 0xA6EBC2, 0x4FA587), Earth = Of(0xF6E2B4, 0xBF8C58, 0x6B4229), Lightning = Of(0xFFFDD8, 0xFFE13D, 0x8A5BE8),
        Holy = Of(0xFFFDF2, 0xFFDC8C, 0xF0A070),
        Darkness = Of(0xE6C8FF, 0x8552C4, 0x2E1A4A), Poison = Of(0xE4F7A0, 0x8CC63F, 0x4A7A2E), Health = Of(0xF2FFD8, 0x8FE066, 0x3F9C4A),
        Dust = Of(0xFFFAEA, 0xEDE2C6, 0xBFB08E), Smoke = Of(0xE9E4E0, 0xA79F9C, 0x6B6266),
        Soot = Of(0x6B4A3A, 0x4A3028, 0x3A2A33), Frost = Of(0xFFFFFF, 0xD8F3FF, 0x8CCBEA), Steel = Of(0xFFFFFF, 0xFFD98A, 0xE08A3A),
        Paper = Of(0xFFFFFF, 0xFFF4DC, 0xD9C08A), Jelly = Of(0xF2FFEC, 0x3FC496, 0x1F8F70),
        Party = Of(0xFFF6B8, 0xF59AB8, 0x59AFD6);

    /// <summary>
    /// There is no default arm: a category that is not listed throws a SwitchExpressionException,
    /// so a new family needs a field above as well as an arm here.
    /// </summary>
    public static Inks Of(TGC.SkillCategory family) => family switch
    {
        TGC.SkillCategory.SwordSkill => Sword,
        TGC.SkillCategory.BowSkill => Bow,
        TGC.SkillCategory.FireMagic => Fire,
        TGC.SkillCategory.WaterMagic => Water,
        TGC.SkillCategory.WindMagic => Wind,
        TGC.SkillCategory.EarthMagic => Earth,
        TGC.SkillCategory.LightningMagic => Lightning,
        TGC.SkillCategory.HolyMagic => Holy,
        TGC.SkillCategory.DarknessMagic => Darkness,
    };
}
