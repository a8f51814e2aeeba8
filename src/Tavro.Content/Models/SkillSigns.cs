/*
 * Holds two tables of layered vector drawings that Signs.AddTo copies into the icon collection:
 * All with the skill signs, pad buttons and a few everyday objects, and Plans with detailed scenes
 * of buildings. Both are built once from constants, and Cross makes the four pad directions from
 * one shared shape. Plans start with the ground or water and add the nearer parts after it, so
 * their layer order is also their depth. Their paths mix absolute commands with relative lowercase
 * ones: the bandstand's fringe starts at x 6 and takes eleven steps of 8, ending at 94, flush with
 * the roof edge.
 */
using Tavro.Engine.UI;

namespace Tavro.Content.Models;

/// <summary>The signs of the skills. Each shows the thing that its name speaks of.</summary>
internal static class SkillSigns
{
    /// <summary>
    /// Used by Cross and by each entry of All, so one change here alters them together. The plans
    /// pass 5 in place and stay as they are. The value is separate from the 13 in Signs, so
    /// matching the two sets of signs means editing both.
    /// </summary>
    private const float Rim = 12;
    /// <summary>
    /// Colours packed as 0xRRGGBB with no alpha byte: Red, 0xE2503F, is 226, 80, 63. The Deep
    /// shades usually lie over part of their lighter partner to form a shaded side; in
    /// "tripleThrust" the first blade is Steel from x 18 to 32 and SteelDeep covers x 25 to 32.
    /// "frostMisty" does the reverse and puts Ice over IceDeep. Several of these values are also
    /// written as plain numbers, such as Wood, Gold and Paper in Plans, Gold in "warmBlanket" and
    /// Red in Signs, so a new shade here does not reach those places.
    /// </summary>
    private const uint Steel = 0xD3DEE8, SteelDeep = 0x93A5B8, Wood = 0xA86C38, Gold = 0xF6C445, Red = 0xE2503F, Leaf = 0x7DB249, Ice = 0xBFE6F6, IceDeep = 0x6FB7DC, Wind = 0xBDE8DC, WindDeep = 0x62BBA6,
        Stone = 0xB9A48C, StoneDeep = 0x8A745E, Paper = 0xFFF6E0, Night = 0x7B5CB0, NightDeep = 0x54398A, Fire = 0xF0792F, FireSun = 0xFCC64A;

    /// <summary>The cross of a pad with one of its ends lit.</summary>
    private static Drawing Cross(string end) => new(Rim, (0x6E6384, "M38 6 H62 V38 H94 V62 H62 V94 H38 V62 H6 V38 H38Z"), (Paper, end));

    /// <summary>Large pictures of what can be built.</summary>
    public static readonly Dictionary<string, Drawing> Plans = new()
    {
        ["greenhouse"] = new(5, (0x9DB960, "M2 84 Q50 74 98 84 V92 H2Z"), (0xA86C38, "M14 44 H86 V86 H14Z"), (0xBCE6EE, "M18 44 H48 V80 H18Z M52 44 H82 V80 H52Z"), (0xDDF4F6, "M18 44 H36 L18 66Z M52 44 H70 L52 66Z"),
            (0xFFF6E0, "M50 10 L92 42 V49 H8 V42Z"), (0xA9DCE8, "M50 16 L84 42 H16Z"), (0xDDF4F6, "M50 16 L58 22 L34 42 H16Z"), (0xFFF6E0, "M48 12 H52 V86 H48Z M32 28 H35 V44 H32Z M65 28 H68 V44 H65Z"),
            (0x5E8E3C, "M20 80 Q20 62 30 62 Q40 64 40 80Z M60 80 Q62 56 70 56 Q80 60 80 80Z"), (0xE2503F, "M26 68 A3.5 3.5 0 1 0 26.1 68Z M34 72 A3.5 3.5 0 1 0 34.1 72Z M68 64 A3.5 3.5 0 1 0 68.1 64Z M74 71 A3.5 3.5 0 1 0 74.1 71Z"), (0x8B5630, "M14 80 H86 V87 H14Z")),
        ["bandstand"] = new(5, (0x9DB960, "M2 84 Q50 74 98 84 V94 H2Z"), (0x8B5630, "M10 76 H90 V88 H10Z M18 88 H82 V93 H18Z"), (0xC98C52, "M10 74 H90 V79 H10Z"), (0xFFF6E0, "M16 40 H21 V75 H16Z M37 40 H41 V75 H37Z M59 40 H63 V75 H59Z M79 40 H84 V75 H79Z M14 60 H86 V63 H14Z"),
            (0xE2604A, "M50 12 Q84 22 94 42 H6 Q16 22 50 12Z"), (0xFFF6E0, "M50 12 Q60 24 62 42 H38 Q40 24 50 12Z M50 12 Q76 20 86 42 H76 Q68 22 50 12Z M50 12 Q24 20 14 42 H24 Q32 22 50 12Z"), (0xF6C445, "M50 3 A4.5 4.5 0 1 0 50.1 3Z M6 42 q4 6 8 0 q4 6 8 0 q4 6 8 0 q4 6 8 0 q4 6 8 0 q4 6 8 0 q4 6 8 0 q4 6 8 0 q4 6 8 0 q4 6 8 0 q4 6 8 0 V40 H6Z"),
            (0xD99A2E, "M47 66 Q44 54 52 54 Q62 54 60 70 L68 72 V75 H44 V72Z")),
        ["bridge"] = new(5, (0x7CC3D2, "M0 62 H100 V96 H0Z"), (0xA9DDDF, "M8 74 q5 -4 10 0 q5 4 10 0 v2 q-5 4 -10 0 q-5 -4 -10 0Z M58 84 q5 -4 10 0 q5 4 10 0 v2 q-5 4 -10 0 q-5 -4 -10 0Z M38 70 q5 -4 10 0 q5 4 10 0 v2 q-5 4 -10 0 q-5 -4 -10 0Z"), (0x9DB960, "M0 56 Q14 52 18 64 Q12 72 0 72Z M100 56 Q86 52 82 64 Q88 72 100 72Z"),
            (0x8B5630, "M6 56 Q50 24 94 56 V68 Q50 38 6 68Z"), (0xC98C52, "M6 54 Q50 22 94 54 V59 Q50 28 6 59Z"), (0xA86C38, "M12 32 H17 V54 H12Z M30 22 H35 V43 H30Z M65 22 H70 V43 H65Z M83 32 H88 V54 H83Z"), (0xE0B07A, "M10 34 Q50 8 90 34 V38 Q50 13 10 38Z"), (0xE2604A, "M64 16 H73 V20 L80 18 L78 26 L72 24 L66 26Z")),
    };

    /// <summary>
    /// Keys are matched exactly, including case, and the styles are mixed, as in "tripleThrust" and
    /// "SwordSkill". Signs names eight of them as pictures for other icons, among them "roll" and
    /// "clock", so renaming one breaks those links without a compile error. The pad entries call
    /// Cross with just the lit end: "M38 6 H62 V38 H38Z" is the top arm, x 38 to 62 and y 6 to 38,
    /// painted in Paper over the whole cross. Such an end must match an arm of that cross, or the
    /// light patch spills over its edge.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["tripleThrust"] = new(Rim, (Steel, "M18 34 L25 16 L32 34 V74 H18Z M43 22 L50 4 L57 22 V74 H43Z M68 34 L75 16 L82 34 V74 H68Z"), (SteelDeep, "M25 16 L32 34 V74 H25Z M50 4 L57 22 V74 H50Z M75 16 L82 34 V74 H75Z"), (Wood, "M12 74 H88 V84 H12Z M45 84 H55 V96 H45Z")),
        ["chargeAttack"] = new(Rim, (Steel, "M40 38 H78 L96 50 L78 62 H40Z"), (SteelDeep, "M40 50 H96 L78 62 H40Z"), (Wood, "M32 26 H41 V74 H32Z M20 44 H32 V56 H20Z"), (Paper, "M4 22 H24 V29 H4Z M2 70 H24 V77 H2Z M4 46 H14 V53 H4Z")),
        ["whirlwindSwing"] = new(Rim, (WindDeep, "M50 10 A40 40 0 0 1 90 50 H76 A26 26 0 0 0 50 24Z M50 90 A40 40 0 0 1 10 50 H24 A26 26 0 0 0 50 76Z"), (Steel, "M82 72 L98 46 L66 46Z M18 28 L2 54 L34 54Z"), (Gold, "M50 40 A10 10 0 1 0 50.1 40Z")),
        ["ultimateSlash"] = new(Rim, (Paper, "M12 12 H88 Q96 12 96 20 V60 Q96 68 88 68 H52 L28 92 V68 H12 Q4 68 4 60 V20 Q4 12 12 12Z"), (Red, "M20 52 Q50 44 80 20 Q62 56 24 60Z")),
        ["tripleStrafe"] = new(Rim, (Wood, "M8 19 H66 V27 H8Z M8 46 H66 V54 H8Z M8 73 H66 V81 H8Z"), (Steel, "M64 10 L92 23 L64 36Z M64 37 L92 50 L64 63Z M64 64 L92 77 L64 90Z"), (Leaf, "M4 13 H16 L24 23 L16 33 H4 L12 23Z M4 40 H16 L24 50 L16 60 H4 L12 50Z M4 67 H16 L24 77 L16 87 H4 L12 77Z")),
        ["arrowShower"] = new(Rim, (Paper, "M24 48 A18 18 0 0 1 26 16 A22 20 0 0 1 68 14 A17 17 0 0 1 78 48Z"), (Wood, "M26 52 H32 V76 H26Z M48 56 H54 V82 H48Z M70 52 H76 V76 H70Z"), (Steel, "M19 72 H39 L29 92Z M41 78 H61 L51 98Z M63 72 H83 L73 92Z")),
        ["ultimateShoot"] = new(Rim, (Paper, "M26 22 H94 V76 H26Z"), (0xE6CF9F, "M26 22 L60 50 L94 22Z"), (Red, "M54 44 H66 V58 H54Z"), (Gold, "M2 32 H20 V39 H2Z M8 48 H20 V55 H8Z M2 64 H20 V71 H2Z")),
        ["fireBall"] = new(Rim, (Fire, "M96 8 C90 30 88 40 88 56 A34 34 0 1 1 42 26 C58 24 74 22 96 8Z"), (FireSun, "M76 30 C74 44 74 50 72 60 A20 20 0 1 1 48 42 C58 42 66 38 76 30Z"), (Paper, "M46 56 A9 9 0 1 0 46.1 56Z")),
        ["magnumSplitter"] = new(Rim, (0xC98443, "M14 30 Q10 10 32 10 H68 Q90 10 86 30 Q84 38 80 40 V88 H20 V40 Q16 38 14 30Z"), (0xF3CE8E, "M24 30 Q22 20 34 20 H66 Q78 20 76 30 Q74 34 70 36 V78 H30 V36 Q26 34 24 30Z"), (Fire, "M50 34 C54 46 64 50 62 62 A12 11 0 0 1 38 62 C38 54 46 50 50 34Z")),
        ["searingCrown"] = new(Rim, (0xF6A9BC, "M10 52 H90 V90 H10Z"), (Paper, "M10 52 H90 V64 Q80 74 70 64 Q60 74 50 64 Q40 74 30 64 Q20 74 10 64Z"), (0x59AFD6, "M24 28 H32 V52 H24Z M46 28 H54 V52 H46Z M68 28 H76 V52 H68Z"), (FireSun, "M28 6 Q38 20 28 26 Q18 20 28 6Z M50 6 Q60 20 50 26 Q40 20 50 6Z M72 6 Q82 20 72 26 Q62 20 72 6Z")),
        ["frostMisty"] = new(Rim, (IceDeep, "M45 4 H55 V96 H45Z M8 22 L13 14 L92 78 L87 86Z M92 22 L87 14 L8 78 L13 86Z"), (Ice, "M50 30 L67 40 V60 L50 70 L33 60 V40Z")),
        ["frostNova"] = new(Rim, (0xD9503F, "M30 6 H64 V46 L90 64 Q98 86 78 88 H34 Q28 60 30 6Z"), (Paper, "M30 6 H64 V20 H30Z"), (Ice, "M4 82 L14 62 L22 78 L34 58 L42 80 L54 66 L62 82 L76 70 L84 84 L96 74 V96 H4Z")),
        ["frostCrush"] = new(Rim, (Ice, "M50 4 L66 26 V90 H34 V26Z M20 40 L32 54 V90 H8 V54Z M80 34 L92 50 V90 H68 V50Z"), (IceDeep, "M50 4 L66 26 V90 H50Z M20 40 L32 54 V90 H20Z M80 34 L92 50 V90 H80Z")),
        ["grabbingWind"] = new(Rim, (WindDeep, "M92 20 H46 A32 32 0 1 0 78 62 H62 A17 17 0 1 1 46 36 H92Z"), (Wind, "M60 4 V52 L30 28Z")),
        ["howlingWind"] = new(Rim, (Wind, "M4 26 H58 A11 11 0 1 0 47 15 H35 A23 23 0 1 1 58 38 H4Z"), (WindDeep, "M4 46 H78 A9 9 0 1 0 69 37 H58 A20 20 0 1 1 78 57 H4Z"), (Wind, "M4 66 H50 A15 15 0 1 1 35 81 H46 A4 4 0 1 0 50 77 H4Z")),
        ["hurricane"] = new(Rim, (Paper, "M12 48 H76 V56 H84 A14 14 0 0 1 84 82 H72 Q66 94 44 94 Q14 94 12 48Z M78 66 V74 H84 A4 4 0 0 0 84 66Z"), (WindDeep, "M14 8 H76 L70 18 H22Z M24 22 H68 L60 32 H32Z M34 36 H58 L50 46 H42Z")),
        ["earthWheel"] = new(Rim, (0x5A76B8, "M50 6 A44 44 0 1 0 50.1 6Z"), (0x88A2DA, "M34 18 A40 40 0 0 0 14 44 Q22 26 40 20Z"), (0x2E3E6C, "M46 26 A7 7 0 1 0 46.1 26Z M66 30 A7 7 0 1 0 66.1 30Z M56 48 A7 7 0 1 0 56.1 48Z")),
        ["earthParry"] = new(Rim, (Stone, "M8 90 Q4 66 28 64 H72 Q96 66 92 90Z M24 62 Q22 42 42 40 H62 Q78 44 76 62Z M38 38 Q38 20 52 20 Q66 22 64 38Z"), (StoneDeep, "M52 90 Q70 84 72 64 Q96 66 92 90Z M52 62 Q64 56 62 40 Q78 44 76 62Z"), (Leaf, "M50 20 Q40 4 26 8 Q34 20 50 20Z M52 20 Q60 2 76 6 Q68 20 52 20Z")),
        ["heavensDrive"] = new(Rim, (Paper, "M20 44 H80 V84 H20Z"), (Red, "M50 8 L94 48 H6Z"), (Wood, "M42 58 H58 V84 H42Z"), (StoneDeep, "M8 86 H92 L80 96 H20Z")),
        ["shieldDPS"] = new(Rim, (0x59AFD6, "M26 6 H58 V48 L82 64 Q92 84 72 88 H34 Q26 60 26 6Z"), (Gold, "M26 6 H58 V18 H26Z"), (FireSun, "M84 4 L66 32 H78 L70 54 L98 24 H84 L92 4Z M14 40 L2 60 H10 L6 76 L24 54 H14Z")),
        ["stormEye"] = new(Rim, (FireSun, "M50 4 A32 32 0 0 1 66 64 V72 H34 V64 A32 32 0 0 1 50 4Z"), (Paper, "M36 20 A20 20 0 0 0 30 40 Q34 24 46 18Z"), (SteelDeep, "M34 74 H66 V90 Q50 100 34 90Z"), (Fire, "M54 22 L40 44 H50 L46 60 L62 38 H52Z")),
        ["healingWind"] = new(Rim, (0xF28C9C, "M50 88 C18 64 8 46 12 30 C16 12 38 10 50 28 C62 10 84 12 88 30 C92 46 82 64 50 88Z"), (0xF6DDB8, "M22 56 L68 26 L78 42 L32 72Z"), (0xE0B98A, "M42 42 L52 36 L60 50 L50 56Z")),
        ["warmBlanket"] = new(Rim, (0xE2604A, "M10 24 Q50 12 90 24 V80 Q50 92 10 80Z"), (0xF6C445, "M10 36 Q50 24 90 36 V46 Q50 34 10 46Z M10 60 Q50 48 90 60 V70 Q50 58 10 70Z"), (Paper, "M12 82 H20 V94 H12Z M30 86 H38 V98 H30Z M48 88 H56 V99 H48Z M66 86 H74 V98 H66Z M82 82 H90 V94 H82Z")),
        ["blackHole"] = new(Rim, (Night, "M14 42 H86 L94 90 H6Z"), (NightDeep, "M30 42 V32 A20 20 0 0 1 70 32 V42 H61 V32 A11 11 0 0 0 39 32 V42Z"), (Gold, "M42 42 H58 V54 H42Z"), (0x2A1B4A, "M50 58 A20 11 0 1 0 50.1 58Z")),
        ["roll"] = new(Rim, (Gold, "M50 6 A44 44 0 1 1 11 30 L0 22 L34 12 L36 48 L24 39 A29 29 0 1 0 50 21Z"), (0xB0713D, "M50 36 A15 15 0 1 0 50.1 36Z")),
        ["SwordSkill"] = new(Rim, (Steel, "M92 4 L96 8 L54 58 L42 46Z"), (SteelDeep, "M96 8 L54 58 L48 52Z"), (Gold, "M30 44 L56 70 L48 78 L22 52Z"), (Wood, "M34 58 L42 66 L16 92 L8 84Z")),
        ["BowSkill"] = new(Rim, (Wood, "M24 6 Q94 14 94 76 L86 80 Q80 28 20 16Z"), (Paper, "M20 12 L24 10 L90 78 L86 80Z"), (Steel, "M8 92 L14 66 L34 86Z M22 72 L58 36 L64 42 L28 78Z")),
        ["WindMagic"] = new(Rim, (WindDeep, "M6 30 H62 A7 7 0 1 0 55 23 H42 A20 20 0 1 1 62 43 H6Z M6 54 H74 A20 20 0 1 1 54 74 H67 A7 7 0 1 0 74 67 H6Z")),
        ["EarthMagic"] = new(Rim, (Stone, "M4 88 L36 20 L58 62 L68 44 L96 88Z"), (StoneDeep, "M36 20 L58 62 L68 44 L96 88 H46Z"), (Leaf, "M4 88 H96 V96 H4Z")),
        ["LightningMagic"] = new(Rim, (0xF5B531, "M58 4 L18 56 L44 56 L34 96 L84 40 L56 40Z"), (0xFFD873, "M58 4 L18 56 L44 56 L54 40Z")),
        ["DarknessMagic"] = new(Rim, (Night, "M62 6 A44 44 0 1 0 94 66 A36 36 0 0 1 62 6Z"), (NightDeep, "M34 46 A7 9 0 1 0 34.1 46Z M54 60 A7 9 0 1 0 54.1 60Z")),
        ["pad_padup"] = Cross("M38 6 H62 V38 H38Z"), ["pad_padright"] = Cross("M62 38 H94 V62 H62Z"), ["pad_paddown"] = Cross("M38 62 H62 V94 H38Z"), ["pad_padleft"] = Cross("M6 38 H38 V62 H6Z"),
        ["pad_view"] = new(Rim, (0x6E6384, "M50 6 A44 44 0 1 0 50.1 6Z"), (Paper, "M26 28 H62 V56 H26Z M40 62 H74 V40 H68 V72 H40Z")), ["pad_menu"] = new(Rim, (0x6E6384, "M50 6 A44 44 0 1 0 50.1 6Z"), (Paper, "M26 30 H74 V38 H26Z M26 46 H74 V54 H26Z M26 62 H74 V70 H26Z")),
        ["clock"] = new(Rim, (Paper, "M50 6 A44 44 0 1 0 50.1 6Z"), (0x5A3A24, "M46 22 H54 V48 L70 60 L65 67 L46 53Z")),
        ["umbrella"] = new(Rim, (Red, "M50 8 Q92 12 94 54 Q84 44 72 54 Q62 44 50 54 Q38 44 28 54 Q16 44 6 54 Q8 12 50 8Z"), (Paper, "M50 8 Q70 24 72 54 Q62 44 50 54 Q38 44 28 54 Q30 24 50 8Z"), (Wood, "M46 50 H54 V82 A13 13 0 0 1 28 82 H36 A5 5 0 0 0 46 82Z")),
        ["gift"] = new(Rim, (0x59AFD6, "M10 36 H90 V52 H84 V92 H16 V52 H10Z"), (Gold, "M43 36 H57 V92 H43Z M50 36 Q24 36 26 18 Q42 8 50 36 Q58 8 74 18 Q76 36 50 36Z")),
        ["keyboard"] = new(Rim, (0xFFF7E3, "M12 26 H88 Q94 26 94 32 V70 Q94 76 88 76 H12 Q6 76 6 70 V32 Q6 26 12 26Z"), (0x8A6B4E, "M16 36 H26 V46 H16Z M32 36 H42 V46 H32Z M48 36 H58 V46 H48Z M64 36 H84 V46 H64Z M26 56 H74 V66 H26Z")),
        ["scissors"] = new(Rim, (Steel, "M44 52 L78 4 L84 8 L58 58Z M56 52 L22 4 L16 8 L42 58Z"), (Red, "M34 56 A17 17 0 1 0 46 72 L50 62Z M66 56 A17 17 0 1 1 54 72 L50 62Z")),
    };
}
