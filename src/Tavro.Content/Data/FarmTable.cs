/*
 * Fills the content database with seeds and their crops, wild vegetation, and the island areas
 * where things are built or grow. Three tables of rows are turned into records by one method,
 * which appends each record to its list at once. References to other content, such as drops and
 * loot, are written as text ("carrot 2" is a name and an amount) and resolved in callbacks given
 * to book.Link. The areas name the vegetation by id, so an id changed in one table must be changed
 * in the other.
 */
using Tavro.Game;

namespace Tavro.Content;

/// <summary>What is sown, and what grows by itself.</summary>
internal static class FarmTable
{
    /// <summary>
    /// Price is what the seed costs, not the crop. Days becomes harvestTime and Wilts becomes
    /// wiltDayCount: the carrot row gives 2 and 3, and a yield of two carrots.
    /// </summary>
    private static readonly (string Seed, string Crop, int Price, int Days, string Yield, int Wilts)[] _crops =
    [
        ("carrotSeed", "carrot_orange", 8, 2, "carrot 2", 3),
        ("wheatSeed", "wheat_gold", 10, 3, "wheat 3", 4),
        ("turnipSeed", "turnip_pink", 14, 3, "turnip 2", 3),
        ("cabbageSeed", "cabbage_green", 24, 4, "cabbage 1", 3),
        ("tomatoSeed", "tomato_red", 30, 4, "tomato 3", 3),
        ("sockSeed", "sock_plant", 36, 4, "wool 4", 6),
        ("strawberrySeed", "strawberry_red", 45, 5, "strawberry 4", 3),
        ("pumpkinSeed", "pumpkin_orange", 70, 6, "pumpkin 1", 4),
        ("pineappleSeed", "pineapple_gold", 80, 6, "pineapple 2", 4),
        ("bulbSeed", "bulb_light", 100, 5, "lightBulb 1", 5),
    ];

    /// <summary>Hits and drops of the young, the half-grown and the grown one. What does not grow is there at once.</summary>
    private static readonly (string Id, TGC.IslandObjectType Kind, TGC.WeaponBase Tool, int Days, int[] Hits, string[] Drops)[] _vegetation =
    [
        ("veg_oak", TGC.IslandObjectType.Trees, TGC.WeaponBase.Axe, 4, [1, 2, 4], ["log 1", "log 2", "log 5, apple 1"]),
        ("veg_pine", TGC.IslandObjectType.Trees, TGC.WeaponBase.Axe, 5, [1, 3, 5], ["log 1", "log 3", "log 7"]),
        ("veg_palm", TGC.IslandObjectType.Trees, TGC.WeaponBase.Axe, 4, [1, 2, 4], ["log 1", "log 2", "log 4, coconut 2"]),
        ("veg_bush", TGC.IslandObjectType.Plant, TGC.WeaponBase.All, 2, [1, 1, 1], ["vine 1", "vine 2", "vine 3"]),
        ("veg_pineapple", TGC.IslandObjectType.Plant, TGC.WeaponBase.Sickle, 6, [1, 1, 1], ["", "", "pineapple 1"]),
        ("veg_rock", TGC.IslandObjectType.Rock, TGC.WeaponBase.Pickaxe, 0, [3], ["stone 4, coal 1"]),
        ("veg_copper", TGC.IslandObjectType.Rock, TGC.WeaponBase.Pickaxe, 0, [5], ["copperOre 3, stone 2"]),
        ("veg_iron", TGC.IslandObjectType.Rock, TGC.WeaponBase.Pickaxe, 0, [7], ["ironOre 3, stone 2"]),
        ("veg_crystal", TGC.IslandObjectType.Rock, TGC.WeaponBase.Pickaxe, 0, [8], ["crystalShard 2"]),
    ];

    /// <summary>One of them is drawn for each cell that is tilled, and then has its chance in percent.</summary>
    private const string HoeLoots = "stone 30, teaspoon 12, button 15, raffleTicket 3";

    /// <summary>There is one of each. Whoever has tilled sixty cells has most likely found them all.</summary>
    private const string HoeCurios = "curioLetterR 40, curioHalfHour 40, curioLeftSlipper 40, curioRemote 40";

    /// <summary>
    /// Cycle 0 switches wild growth off. Otherwise Cycle is the spawn cycle in days, Most the limit
    /// for a day, and Grows lists vegetation ids from the table above with their percentages.
    /// </summary>
    private static readonly (string Id, bool MayBuild, int Cycle, int Most, string Grows)[] _areas =
    [
        ("area_home", true, 0, 0, ""), ("area_second", true, 0, 0, ""), ("area_lawn", true, 0, 0, ""),
        ("area_farmWild", false, 2, 2, "veg_oak 40, veg_bush 50, veg_rock 40"), ("area_thumb", false, 2, 3, "veg_bush 60, veg_oak 40, veg_rock 30"),
        ("area_reach", false, 2, 3, "veg_oak 50, veg_copper 35, veg_rock 40"), ("area_cove", false, 3, 2, "veg_palm 60, veg_pineapple 10"),
        ("area_peak", false, 3, 3, "veg_pine 50, veg_iron 40, veg_crystal 15"),
    ];

    public static void Add(DataBook book)
    {
        foreach (var (seed, crop, price, days, yield, wilts) in book.Each(_crops, row => row.Crop))
        {
            var data = new SOFarmSeedData { id = crop, icon = seed, harvestTime = days, canWilt = true, wiltDayCount = wilts };
            book.Database.allFarmSeedData.Add(data);
            var item = EquipmentTable.AddEquipment(book, seed, TGC.EquipmentCategory.Weapon, TGC.ItemSubCategory.Seed, TGC.GradeTier.Common, price, "");
            // AddEquipment makes the seed as a weapon; these lines come after it, so they replace
            // whatever it has set for stacking and the weapon base.
            item.optimizeFollowerSwitcher = true;
            item.stackable = true;
            item.seedData = data;
            item.weaponBaseData = book.WeaponBases[TGC.WeaponBase.Seed];
            item.showQuantityDisplay = true;
            // Every crop that wilts leaves the same single driedCrop, whatever it would have
            // yielded.
            book.Link(() => (data.loot, data.wiltLoot) = (book.Material(yield), book.Material("driedCrop 1")));
        }
        foreach (var (id, kind, tool, days, hits, drops) in book.Each(_vegetation, row => row.Id))
        {
            // The length of Hits decides the number of stages, and Drops needs an entry for each
            // of them, or drops[stage] below throws. Zero days means that it does not grow.
            var vegetation = new SOVegetationData
            {
                id = id, isGrowing = days > 0, growTime = days,
                vegInteractableSOData = new SOInteractableObjectData[hits.Length],
            };
            for (int stage = 0; stage < hits.Length; stage++)
            {
                // With one stage there is nothing to tell apart.
                string stageId = hits.Length == 1 ? id : $"{id}_{stage + 1}";
                // Health is counted in blows: a grown oak has 4 hits times HitPower 2, so 8.
                // Changing HitPower scales all vegetation.
                var data = new SOInteractableObjectData
                {
                    id = stageId, maxHP = hits[stage] * HitPower, IsShakingAfterGotHit = true, IsFallingOnDestroy = kind == TGC.IslandObjectType.Trees,
                    islandObjectData = new() { id = kind, interactableWeapon = [tool] },
                    hitCue = kind switch { TGC.IslandObjectType.Rock => "mine_rock", TGC.IslandObjectType.Trees => "chop_tree", _ => "farm_harvest" },
                    hitVFX = book.Effect(kind switch { TGC.IslandObjectType.Rock => "stones", TGC.IslandObjectType.Trees => "chips", _ => "plant" }),
                    hitVFXOffset = new(0, 0.8f, 0), destroyedVFX = book.Effect("dust"),
                    destroyingCue = "buildingDestroy", destroyedCue = kind == TGC.IslandObjectType.Trees ? "jump_land" : "buildingDestroy",
                };
                // Copied out of the loop because the closure would otherwise hold the variable
                // stage itself, which the loop goes on raising until it lies past the end of
                // drops.
                string yield = drops[stage];
                book.Link(() => data.upgradeData = [new() { level = 1, drops = book.Materials(yield) }]);
                vegetation.vegInteractableSOData[stage] = data;
                book.Database.allInteractableObjectData.Add(data);
            }
            book.Database.allVegetationData.Add(vegetation);
        }
        foreach (var (id, mayBuild, cycle, most, grows) in book.Each(_areas, row => row.Id))
        {
            // An area without growth still gets a cycle of 1 here, never 0; spawnVegetation is
            // what tells it apart.
            var area = new SOIslandStructureAreaData { id = id, hasArea = true, canPlaceInteractableObject = mayBuild, spawnVegetation = cycle > 0,
                spawnCycleInDays = Math.Max(cycle, 1), maxSpawnedPerDay = most, startDayOffset = -GrownBefore };
            book.Database.allIslandStructureAreaData.Add(area);
            book.Link(() =>
            {
                // Loots is asked anew for each area, and the mark is set before the two lists are
                // joined, so the loop touches only the curios.
                var curios = book.Loots(HoeCurios);
                foreach (var curio in curios)
                    curio.isOnlyOne = true;
                area.hoeLoots = [.. book.Loots(HoeLoots), .. curios];
                // "veg_palm 60, veg_pineapple 10" becomes two entries with 60 and 10 percent.
                // RemoveEmptyEntries matters for the areas whose Grows is empty: without it one
                // empty entry would remain, and parts[1] would be out of range.
                area.vegetationData = [.. grows.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(' '))
                    .Select(parts => new SOIslandStructureAreaData.VegetationData
                {
                    vegetationSOData = book.Vegetation(parts[0], nameof(grows)), percentage = (int)book.Number(parts[1], nameof(grows)),
                })];
            });
        }
    }

    /// <summary>What one blow with a copper tool takes off.</summary>
    public const int HitPower = 2;

    /// <summary>So many days have wild grounds been left alone when a game begins.</summary>
    private const int GrownBefore = 40;
}
