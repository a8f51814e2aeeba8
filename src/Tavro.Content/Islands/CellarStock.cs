using Tavro.Game;
using static Tavro.Game.TGC.DungeonSpecialArea;

namespace Tavro.Content.Islands;

/// <summary>What there is to find in a level of the Cellar, and who lives there: more of both the deeper it lies.</summary>
internal sealed class CellarStock(int depth)
{
    private const int MostStrays = 8, PercentBitingChest = 25;
    private const string Archer = "monster_orcWarrior";

    private static readonly string[] _strays = ["monster_dracuffy", "monster_wickedShroom"];
    private static readonly string[] _lockedStrays = [.. _strays, "monster_freddyLantern"];
    private static readonly string[] _curios = ["curioMondays", "curioShortcut"];

    public IReadOnlyList<string> Ores { get; } =
        ["veg_copper", "veg_rock", "veg_iron", "veg_copper", "veg_rock", "veg_iron", .. Enumerable.Repeat("veg_iron", Math.Min(depth - 1, 2))];

    public (string Item, int Quantity)[] FillChest(IslandBuilder chance) =>
        [
            ("pawCoin", 20 + 15 * depth), ("loosePage", 1 + Math.Min(depth / 2, 3)),
            chance.Pick<(string, int)>(("potionBlue", 1), ("coal", 4 + depth), ("keyRusty", 1)),
        ];

    public (string Item, int Quantity)[] FillLastChest(IslandBuilder chance) => [("pawCoin", 40 + 30 * depth), ("loosePage", 4), (chance.Pick(_curios), 1)];

    /// <summary>Who waits in a room, and in which wave.</summary>
    public List<(string Unit, int Wave)> PickStrays(TGC.DungeonSpecialArea kind, IslandBuilder chance) => kind switch
    {
        Monster => PickSome(_strays, Math.Min(3 + (int)chance.Chance(0, 2.99f) + depth - 1, MostStrays), 1, chance),
        MonsterLockedRoom =>
            [.. PickSome(_lockedStrays, Math.Min(3 + depth, MostStrays), 1, chance), .. PickSome(_lockedStrays, Math.Min(2 + depth, MostStrays), 2, chance)],
        Chest => chance.Chance(0, 100) < PercentBitingChest ? [("monster_chompy", 1)] : [],
        Boss => [("monster_chompy", 1)],
        Empty or Start or Resources or Event => [],
    };

    /// <summary>They take turns, and an archer comes last: a sword has no chance against a room full of them.</summary>
    private static List<(string, int)> PickSome(string[] from, int count, int wave, IslandBuilder chance)
    {
        string[] turns = [.. from.OrderBy(_ => chance.Chance(0, 1)), Archer];
        return [.. Enumerable.Range(0, count).Select(i => (turns[i % turns.Length], wave))];
    }
}
