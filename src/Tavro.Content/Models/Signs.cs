/*
 * Gathers the interface's named drawings and loads them into an Icons collection. Each drawing is
 * plain data: one leading number, then colour and path pairs painted back to front. AddTo is the
 * entry point: it registers the table here, then the two tables of SkillSigns, then what Maps and
 * Things supply, and finally the extra names in _alike, which point at pictures by name. That
 * order matters, because the last pass refers to names registered by the earlier ones. Nothing but
 * the string keys ties the tables together, so a renamed key must also be changed in _alike.
 */
using Tavro.Engine.UI;

namespace Tavro.Content.Models;

/// <summary>The drawn signs of the interface.</summary>
public static class Signs
{
    /// <summary>
    /// First argument of most drawings in the table below. Entries needing another value write it
    /// in place, such as 18 for "dot", 15 for "heart", 10 for "next" and 0 for "check", so a change
    /// here leaves those as they are. SkillSigns has its own constant of the same name, set to 12,
    /// which does not follow this one either.
    /// </summary>
    private const float Rim = 13;
    /// <summary>
    /// Body outline shared by the four mouse signs. It spans x 22 to 78 and y 6 to 94: the lower
    /// arc joins two points 56 apart with a horizontal radius of 28, so it is a half ellipse
    /// reaching 64 + 30 = 94. The orange button shapes are fixed coordinates fitted inside it, for
    /// example the left one starting at y 8, two units below the top. Reshape the body and those
    /// have to be moved by hand.
    /// </summary>
    private const string Mouse = "M50 6 A28 30 0 0 1 78 36 V64 A28 30 0 0 1 22 64 V36 A28 30 0 0 1 50 6Z";
    /// <summary>
    /// Parts shared by the six quest signs, which differ in their colours and in the mark on top.
    /// Curl ends at x 80, the right edge of Scroll, so the two must move together. Each part of
    /// Dots is a full circle: an SVG arc whose ends coincide is dropped, so it ends 0.1 to the
    /// right of its start, takes the long way round, and Z closes the gap. The start is the
    /// circle's top, so "M37 48" with radius 5 covers x 32 to 42 and y 48 to 58. Many circles in
    /// both tables use this form.
    /// </summary>
    private const string Scroll = "M22 14 H70 Q80 14 80 24 V86 H32 Q22 86 22 76Z", Curl = "M70 14 Q62 14 62 24 V28 H80 V24 Q80 14 70 14Z",
        Dots = "M37 48 A5 5 0 1 0 37.1 48Z M52 48 A5 5 0 1 0 52.1 48Z M67 48 A5 5 0 1 0 67.1 48Z";

    /// <summary>
    /// Drawings by icon name, on a square of about 100 units with y growing downwards. Later layers
    /// cover earlier ones: "aim" is a red disc of radius 38, a cream disc of radius 26 over it,
    /// which leaves a ring 12 wide, and then the red bars and centre dot. Swapping the first two
    /// would hide the cream disc. Half shapes laid over a full one give light and shade, as in
    /// "heart" and "star", and must keep to its edges. The indexer form means a repeated key
    /// silently replaces the earlier entry instead of throwing.
    /// </summary>
    public static readonly Dictionary<string, Drawing> All = new()
    {
        ["mouse_left"] = new(Rim, (0xFFF7E3, Mouse), (0xF2913D, "M48 8 V44 H24 V36 A26 28 0 0 1 48 8Z")),
        ["mouse_right"] = new(Rim, (0xFFF7E3, Mouse), (0xF2913D, "M52 8 V44 H76 V36 A26 28 0 0 0 52 8Z")),
        ["mouse_middle"] = new(Rim, (0xFFF7E3, Mouse), (0xF2913D, "M44 16 H56 V42 H44Z")),
        ["mouse_wheel"] = new(Rim, (0xFFF7E3, Mouse), (0xF2913D, "M44 16 H56 V42 H44Z")),
        ["sleep"] = new(Rim, (0x7FA8E0, "M14 46 H50 V56 L30 80 H50 V90 H12 V80 L34 56 H14Z"), (0xA9C8F2, "M54 12 H88 V22 L70 46 H88 V56 H52 V46 L72 22 H54Z")),
        ["zed"] = new(Rim, (0x7FA8E0, "M16 14 H84 V30 L44 72 H84 V88 H16 V72 L56 30 H16Z")), ["dot"] = new(18, (0x8A7A6A, "M50 16 A34 34 0 1 0 50.1 16Z")),
        ["flower"] = new(Rim,
            (0xF28FB0,
                "M50 6 A19 19 0 1 0 50.1 6Z M78 27 A19 19 0 1 0 78.1 27Z M68 58 A19 19 0 1 0 68.1 58Z M32 58 A19 19 0 1 0 32.1 58Z M22 27 A19 19 0 1 0 22.1 27Z"),
            (0xFFD75E, "M50 36 A15 15 0 1 0 50.1 36Z")),
        ["question"] = new(Rim, (0x59AFD6, "M24 34 A26 24 0 1 1 62 56 V66 H42 V46 A10 10 0 1 0 42 36 V38 H24Z"), (0x59AFD6, "M52 74 A9 9 0 1 0 52.1 74Z")),
        ["silence"] = new(Rim, (0x8A7A6A, "M22 42 A9 9 0 1 0 22.1 42Z M50 42 A9 9 0 1 0 50.1 42Z M78 42 A9 9 0 1 0 78.1 42Z")),
        ["pin"] = new(Rim, (0xC8452F, "M34 8 H70 L66 38 Q82 44 84 58 H20 Q22 44 38 38Z"), (0xF27A63, "M34 8 H52 V58 H20 Q22 44 38 38Z"),
            (0xB9A58A, "M46 58 H58 L52 94Z")),
        ["heart"] = new(15, (0xE2503F, "M50 84 C20 62 12 46 14 32 C16 18 38 12 50 30 C62 12 84 18 86 32 C88 46 80 62 50 84Z"),
            (0xF27A63, "M50 58 L24 44 C16 26 36 14 50 30Z"), (0xC23A34, "M50 84 L50 58 L84 42 C84 56 72 68 50 84Z")),
        ["drop"] = new(15, (0x4FA8DA, "M50 12 C64 36 78 46 78 62 A28 26 0 0 1 22 62 C22 46 36 36 50 12Z"),
            (0x84CBEC, "M50 12 L50 60 L22 62 C22 46 36 36 50 12Z"), (0x3583BC, "M50 60 L78 62 A28 26 0 0 1 50 88Z")),
        ["poison"] = new(Rim, (0x7DB53A, "M50 8 A42 42 0 1 0 50.1 8Z"), (0xA9D95C, "M50 8 A42 42 0 0 0 50 92Z"),
            (0x35521F, "M32 34 A8 9 0 1 0 32.1 34Z M68 34 A8 9 0 1 0 68.1 34Z"),
            (0x35521F, "M24 72 Q34 56 43 66 Q50 74 57 66 Q66 56 76 72 L68 77 Q62 68 59 74 Q50 84 41 74 Q38 68 32 77Z")),
        ["bolt"] = new(15, (0xF5B531, "M58 8 L22 56 L46 56 L38 92 L80 40 L54 40Z"), (0xFFD873, "M58 8 L22 56 L46 56 L54 40Z")),
        ["spark"] = new(Rim, (0xA77BE0, "M50 6 L61 39 L94 50 L61 61 L50 94 L39 61 L6 50 L39 39Z"), (0xCBA8F5, "M50 6 L50 50 L6 50 L39 39Z"),
            (0x8250A8, "M50 50 L94 50 L61 61 L50 94Z")),
        ["star"] = new(Rim, (0xF7C042, "M50 6 L63 36 L95 39 L71 60 L78 92 L50 75 L22 92 L29 60 L5 39 L37 36Z"), (0xFFE08A, "M50 6 L50 52 L5 39 L37 36Z"),
            (0xDB9A25, "M50 52 L71 60 L78 92 L50 75Z")),
        ["shield"] = new(Rim, (0x7F93A8, "M50 8 L86 20 V50 C86 72 70 86 50 94 C30 86 14 72 14 50 V20Z"), (0xB9CBE0, "M50 8 V94 C30 86 14 72 14 50 V20Z")),
        ["flame"] = new(Rim, (0xE8632F, "M50 6 C58 28 84 42 82 66 A32 28 0 0 1 18 66 C18 50 32 46 34 30 C42 34 44 40 44 44 C50 34 52 20 50 6Z"),
            (0xF9B43C, "M52 42 C60 54 68 60 66 72 A17 16 0 0 1 34 72 C34 62 46 58 52 42Z")),
        ["check"] = new(0, (0x5E9A35, "M12 52 L28 36 L43 52 L74 16 L90 31 L44 84Z")),
        ["cross"] = new(Rim, (0xE2503F, "M20 8 L50 36 L80 8 L92 20 L64 50 L92 80 L80 92 L50 64 L20 92 L8 80 L36 50 L8 20Z")),
        ["arrow"] = new(Rim, (0xFFF3D4, "M50 8 L86 84 L50 66 L14 84Z"), (0xF2C25A, "M50 8 L86 84 L50 66Z")),
        ["next"] = new(10, (0xFFF3D4, "M24 10 L80 50 L24 90 L38 50Z")),
        ["bag"] = new(Rim, (0xB0713D, "M24 36 L76 36 L84 86 Q50 94 16 86Z"), (0xC98C52, "M24 36 L50 36 L50 90 Q30 90 16 86Z"),
            (0x7C4D2A, "M34 36 Q34 12 50 12 Q66 12 66 36 L58 36 Q58 20 50 20 Q42 20 42 36Z"), (0xF2B33D, "M42 50 H58 V66 H42Z")),
        ["quest"] = new(Rim, (0xFFF1CE, Scroll), (0xE4C88F, Curl), (0xC8452F, "M46 34 H56 L54 58 H48Z M47 64 H55 V72 H47Z")),
        ["questDone"] = new(Rim, (0xFFF1CE, Scroll), (0xE4C88F, Curl), (0x5E9A35, "M32 54 L40 46 L48 54 L64 36 L72 44 L48 70Z")),
        ["questOn"] = new(Rim, (0xFFF1CE, Scroll), (0xE4C88F, Curl), (0xC8452F, Dots)),
        ["questSide"] = new(Rim, (0xE6F1CE, Scroll), (0xC4D88F, Curl), (0x4F8631, "M46 34 H56 L54 58 H48Z M47 64 H55 V72 H47Z")),
        ["questSideDone"] = new(Rim, (0xE6F1CE, Scroll), (0xC4D88F, Curl), (0x5E9A35, "M32 54 L40 46 L48 54 L64 36 L72 44 L48 70Z")),
        ["questSideOn"] = new(Rim, (0xE6F1CE, Scroll), (0xC4D88F, Curl), (0x4F8631, Dots)),
        ["person"] = new(Rim, (0xF7C79C, "M50 12 A18 18 0 1 0 50.1 12Z"),
            (0x6FA63E, "M16 88 Q18 54 50 54 Q82 54 84 88Z"), (0x8DC25A, "M16 88 Q18 54 50 54 L50 88Z")),
        ["map"] = new(Rim, (0xF6E2B0, "M10 24 L36 14 L64 24 L90 14 V76 L64 86 L36 76 L10 86Z"), (0xE2C88D, "M36 14 L64 24 V86 L36 76Z"),
            (0x7DB249, "M18 40 Q30 34 34 48 Q30 62 18 60Z"),
            (0xE2604A, "M68 38 L76 46 L84 38 L88 44 L81 51 L88 58 L84 64 L76 56 L70 63 L66 58 L72 51 L65 44Z")),
        ["pad"] = new(Rim, (0x8C7BC0, "M26 30 H74 Q90 30 94 66 Q94 80 84 80 Q76 80 68 66 H32 Q24 80 16 80 Q6 80 6 66 Q10 30 26 30Z"),
            (0xFFFFFF, "M24 42 H30 V48 H36 V54 H30 V60 H24 V54 H18 V48 H24Z M68 40 H76 V48 H68Z M76 50 H84 V58 H76Z")),
        ["gear"] = new(Rim,
            (0xB9A58A,
                "M42 6 H58 L61 18 L72 24 L84 18 L93 32 L84 41 V57 L94 66 L85 80 L73 75 L61 82 L58 94 H42 L39 82 L27 75 L15 80 L6 66 L16 57 V41 L7 32 L16 18 L28 24 L39 18Z"),
            (0x5A3A24, "M50 34 A16 16 0 1 0 50.1 34Z")),
        ["sound"] = new(Rim, (0xF2B33D, "M10 36 H30 L54 14 V86 L30 64 H10Z"),
            (0xFFF3D4, "M64 34 Q76 50 64 66 L70 72 Q88 50 70 28Z M78 20 Q98 50 78 80 L84 86 Q108 50 84 14Z")),
        ["screen"] = new(Rim, (0x7C4D2A, "M8 16 H92 V72 H8Z"), (0x9AD0E6, "M16 24 H84 V64 H16Z"), (0x7C4D2A, "M36 74 H64 L70 88 H30Z")),
        ["exclamation"] = new(Rim, (0xFFD75E, "M50 8 L94 88 H6Z"), (0x5A3A24, "M45 34 H56 L54 62 H47Z M46 68 H55 V78 H46Z")),
        ["alarm"] = new(Rim, (0xE2503F, "M50 6 A44 44 0 1 0 50.1 6Z"), (0xFFFFFF, "M43 22 H58 L55 60 H46Z M44 68 H57 V80 H44Z")),
        ["skull"] = new(Rim, (0xF4EDE0, "M50 8 C78 8 90 28 86 50 C84 62 74 66 72 72 V88 H28 V72 C26 66 16 62 14 50 C10 28 22 8 50 8Z"),
            (0x4B3222, "M34 36 A9 11 0 1 0 34.1 36Z M66 36 A9 11 0 1 0 66.1 36Z M50 60 L44 70 H56Z")),
        ["aim"] = new(Rim, (0xE2503F, "M50 12 A38 38 0 1 0 50.1 12Z"), (0xFFF3D4, "M50 24 A26 26 0 1 0 50.1 24Z"),
            (0xE2503F, "M45 4 H55 V36 H45Z M45 64 H55 V96 H45Z M4 45 H36 V55 H4Z M64 45 H96 V55 H64Z M50 43 A7 7 0 1 0 50.1 43Z")),
        ["lock"] = new(Rim, (0xF2B33D, "M18 44 H82 V90 H18Z"), (0x8A6B4E, "M28 44 V30 A22 22 0 0 1 72 30 V44 H62 V30 A12 12 0 0 0 38 30 V44Z"),
            (0x5A3A24, "M44 58 H56 V78 H44Z")),
        ["disk"] = new(Rim, (0x59AFD6, "M10 10 H76 L90 24 V90 H10Z"), (0xFFF6E0, "M26 54 H74 V90 H26Z"), (0x2F7FB0, "M30 10 H66 V36 H30Z"),
            (0xFFF6E0, "M50 14 H60 V32 H50Z")),
        ["mail"] = new(Rim, (0xFFF6E0, "M8 22 H92 V80 H8Z"), (0xE6CF9F, "M8 22 L50 56 L92 22Z"), (0xE2604A, "M42 48 L50 42 L58 48 V58 H42Z")),
        ["flag"] = new(Rim, (0x8A6B4E, "M20 6 H31 V94 H20Z"), (0xE2604A, "M31 12 L90 31 L31 54Z"), (0xF28A73, "M31 12 L90 31 H31Z")),
        ["season_autumn"] = new(Rim, (0xE0812F, "M50 6 Q92 30 80 64 Q68 84 50 82 Q32 84 20 64 Q8 30 50 6Z"), (0xF7B04A, "M50 6 Q8 30 20 64 Q32 84 50 82Z"),
            (0x8B4A1E, "M47 34 H53 V96 H47Z")),
        ["time_dawn"] = new(Rim, (0xF8A05A, "M14 66 A36 36 0 0 1 86 66Z"), (0xFFD77A, "M28 66 A22 22 0 0 1 72 66Z"), (0x8E86B8, "M4 66 H96 V78 H4Z")),
        ["time_day"] = new(Rim,
            (0xF8B836, "M50 4 L60 20 L78 14 L78 33 L96 38 L85 52 L95 67 L77 71 L75 90 L58 82 L45 96 L37 79 L18 82 L22 64 L5 54 L19 42 L12 24 L31 24 L36 6Z"),
            (0xFFDD7A, "M50 26 A24 24 0 1 0 50.1 26Z")),
        ["time_dusk"] = new(Rim, (0xE8632F, "M14 66 A36 36 0 0 1 86 66Z"), (0xF9B43C, "M28 66 A22 22 0 0 1 72 66Z"), (0x7A4A6A, "M4 66 H96 V78 H4Z")),
        ["time_night"] = new(Rim, (0xF4E6B0, "M62 8 A42 42 0 1 0 92 66 A34 34 0 0 1 62 8Z"), (0xFFFBE0, "M78 14 L82 24 L92 28 L82 32 L78 42 L74 32 L64 28 L74 24Z")),
        ["weather_rain"] = new(Rim, (0xA9BCCB, "M24 58 A18 18 0 0 1 26 24 A22 22 0 0 1 68 22 A18 18 0 0 1 78 58Z"),
            (0x4FA8DA, "M30 66 L24 86 L32 86 L38 66Z M50 66 L44 90 L52 90 L58 66Z M70 66 L64 86 L72 86 L78 66Z")),
        ["weather_snow"] = new(Rim, (0xC9D8E4, "M24 58 A18 18 0 0 1 26 24 A22 22 0 0 1 68 22 A18 18 0 0 1 78 58Z"),
            (0xFFFFFF, "M32 68 A6 6 0 1 0 32.1 68Z M52 76 A6 6 0 1 0 52.1 76Z M72 68 A6 6 0 1 0 72.1 68Z")),
        ["weather_fog"] = new(Rim, (0xC9D4D2, "M18 30 H70 V40 H18Z M30 48 H86 V58 H30Z"), (0xE4EBE8, "M14 66 H62 V76 H14Z M40 12 H80 V22 H40Z")),
        ["weather_bloodmoon"] = new(Rim, (0xC8453A, "M50 8 A42 42 0 1 0 50.1 8Z"), (0xE27060, "M38 30 A10 10 0 1 0 38.1 30Z")),
        ["weather_fullmoon"] = new(Rim, (0xF4E6B0, "M50 8 A42 42 0 1 0 50.1 8Z"), (0xE0CE90, "M38 30 A10 10 0 1 0 38.1 30Z M64 54 A8 8 0 1 0 64.1 54Z")),
    };

    /// <summary>Signs that mean the same have one drawing.</summary>
    private static readonly Dictionary<string, string> _alike = new()
    {
        ["heart"] = "HolyMagic element_Holy regen_small regen_strong Health HealthRegeneration LifeSteal HolyDamage",
        ["drop"] = "WaterMagic element_Water Mana ManaRegeneration WaterDamage map_Water", ["poison"] = "element_Poison PoisonDamage PoisonResistance",
        ["flame"] = "FireMagic element_Fire burn meal_attack mark_highAtk FireDamage BurnResistance", ["bolt"] = "meal_speed Stamina StaminaRegeneration",
        ["spark"] = "meal_magic mark_highMatk MagicPower",
        ["star"] = "meal_courage stun CriticalChance CriticalDamage StunResistance map_RelicPillar",
        ["shield"] = "meal_defence blanket mark_highDef mark_highMDef PhysicalDefense MagicDefense BlockChance AbnormalResistance DispelResistance element_Neutral",
        ["alarm"] = "mark_reflect mark_mreflect ReflectPhysicalDamage ReflectMagicalDamage", ["silence"] = "slow SlowResistance",
        ["weather_snow"] = "frozen FrozenResistance",
        ["SwordSkill"] = "AttackPower", ["WindMagic"] = "element_Wind WindDamage MovementSpeed", ["EarthMagic"] = "element_Earth EarthDamage",
        ["LightningMagic"] = "element_Lightning LightningDamage",
        ["DarknessMagic"] = "element_Darkness element_Ghost DarknessDamage", ["clock"] = "AttackSpeed", ["roll"] = "Flee",
        ["scissors"] = "PhysicalPenetration MagicalPenetration",
        ["time_day"] = "time_noon weather_normal",

        ["person"] = "Player NPC map_Player map_NPC map_Vanity", ["skull"] = "Monster Monster_Boss StaticShooter map_Monster map_BossMonster",
        ["scarecrow"] = "DummyTarget map_Dummytarget", ["bowlPet"] = "Pet map_Pet",
        ["chestOak"] = "map_Chest", ["signWood"] = "map_SignPost", ["workbenchOak"] = "map_Workstation", ["sleep"] = "map_Home",
        ["pawCoin"] = "coin map_SellingBox", ["quest"] = "map_QuestBoard",
        ["swordRusty"] = "attack", ["hammerOld"] = "build", ["lightBulb"] = "idea",
        ["headStraw"] = "headgear", ["armorCloth"] = "clothes", ["backPinkWings"] = "wings",
        ["arrow"] = "map_Teleporter", ["flag"] = "map_CheckPoint", ["disk"] = "map_SavePoint", ["mail"] = "map_Mailbox",
    };

    /// <summary>
    /// Fills the given collection and keeps no reference to it. Names from all the sources land in
    /// the same Icons, so a new key should be checked against the other tables as well as its own.
    /// The steps before the last may only add pictures under their own names; extra names for a
    /// picture belong in _alike.
    /// </summary>
    public static void AddTo(Icons icons)
    {
        // These drawings are already built when the table is initialised, so they are handed over
        // directly, with no factory and no size argument.
        foreach (var (name, drawing) in All)
            icons.Add(name, drawing);
        // Has to come before the alike pass, since eight keys there, among them "SwordSkill",
        // "WindMagic", "clock" and "scissors", are pictures from this table and not from the one
        // above.
        foreach (var (name, drawing) in SkillSigns.All)
            icons.Add(name, drawing);
        // Plans go through the overload that takes a function and a number, and are the only ones
        // here registered with 256. The loop variable is new on each turn, so each lambda keeps
        // its own drawing and does not end up returning the last one.
        foreach (var (name, drawing) in SkillSigns.Plans)
            icons.Add(name, () => drawing, 256);
        // Maps receives the collection itself instead of offering a table to loop over, so the
        // names it registers are decided there. It runs ahead of the alike pass so that whatever
        // it adds is already present when the extra names are attached.
        Maps.AddTo(icons);
        // Only the name is captured here; Things.Find runs when the lambda is invoked, so this
        // loop does not itself look up a picture. Names is walked once, so a thing that joins it
        // later gets no icon from this call. Alike keys such as "pawCoin", "chestOak" and
        // "swordRusty" are in neither sign table, so they rely on this step or the one before it.
        foreach (string thing in Things.Names)
            icons.Add(thing, () => Things.Find(thing));
        // Runs last because it attaches names to pictures that the steps above register. Each
        // value is a list parted by single spaces: "bolt" yields "meal_speed", "Stamina" and
        // "StaminaRegeneration", so three calls, each with the new name first and the picture
        // second. Split keeps empty pieces, so a doubled or trailing space would register an empty
        // name, and a name cannot itself contain a space. The compiler checks none of these
        // strings, so a misspelt picture shows up only at run time.
        foreach (var (picture, names) in _alike)
            foreach (string name in names.Split(' '))
                icons.AddAlike(name, picture);
    }
}
