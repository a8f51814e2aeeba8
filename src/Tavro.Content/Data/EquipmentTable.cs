/*
 * Turns fixed rows of text and numbers into the definitions of weapons, tools, clothes, costumes,
 * skins, hair and bonus attributes, and puts them into a DataBook. Everything runs from Add, whose
 * steps build on each other: kinds of weapon come first, items then point at their kind, and later
 * steps look finished items up by id to refine them. Items of one kind share one kind object, so
 * what is special about a single sword gets an object of its own. What depends on other tables
 * waits in a link until DataBook.Finish. The class keeps no changing state; results live in the
 * book.
 */
using Tavro.Content.Fighting;
using Tavro.Engine.Animation;
using Tavro.Game;
using static Tavro.Game.TGC.GradeTier;

namespace Tavro.Content;

/// <summary>What is held and worn.</summary>
internal static class EquipmentTable
{
    /// <summary>
    /// Reach fills both the attack range and the sensor range, while Hit is how far a blow lands.
    /// Speed also sets the pace of the swing effect. Mana does more than restore mana: above zero
    /// it switches on chained attacks, automatic sheathing and the heavy swing sound, see MakeKind.
    /// </summary>
    private sealed record Kind(TGC.WeaponBase Id, string Icon, float Speed, float Reach, float Hit, float Angle, float Knock, float ToObjects, float Mana);

    /// <summary>
    /// Each base named in the weapons and tools below needs a row here, because Add looks it up by
    /// key and a missing one throws. A second row with the same Id would replace the first in the
    /// book.
    /// </summary>
    private static readonly Kind[] _bases =
    [
        new(TGC.WeaponBase.Sword, "swordIron", 1, 2.4f, 2.8f, 70, 0.6f, 1, 0.2f),
        new(TGC.WeaponBase.Bow, "bowTwig", 1, 12, 12, 20, 0.3f, 0, 0.2f),
        new(TGC.WeaponBase.Staff, "staffMop", 0.9f, 8, 8, 25, 0.3f, 1, 0.35f),
        new(TGC.WeaponBase.Axe, "copperAxe", 0.9f, 1.9f, 2.2f, 60, 0.4f, 2, 0),
        new(TGC.WeaponBase.Pickaxe, "copperPickaxe", 0.9f, 1.9f, 2.2f, 60, 0.4f, 2, 0),
        new(TGC.WeaponBase.Hammer, "hammerOld", 0.9f, 1.9f, 2.2f, 60, 0.4f, 2, 0),
        new(TGC.WeaponBase.Hoe, "hoeOld", 1.1f, 1.6f, 1.8f, 60, 0, 0, 0),
        new(TGC.WeaponBase.Shovel, "shovelOld", 1.1f, 1.6f, 1.8f, 60, 0, 0, 0),
        new(TGC.WeaponBase.Watering_Can, "canTin", 1.1f, 1.6f, 1.8f, 60, 0, 0, 0),
        new(TGC.WeaponBase.Sickle, "sickleOld", 1.1f, 1.6f, 1.8f, 60, 0, 0, 0),
        new(TGC.WeaponBase.Seed, "carrotSeed", 1, 0, 0, 0, 0, 0, 0),
    ];

    /// <summary>The oar is a sword too, slow and long.</summary>
    private static readonly Kind _oar = new(TGC.WeaponBase.Sword, "swordGreat", 0.72f, 2.4f, 3.6f, 90, 0.6f, 1, 0.2f);

    /// <summary>
    /// Attributes are read by DataBook.Changes: short names such as AP, or full names of the enum
    /// such as LifeSteal where there is no short one. Without a percent sign a number is a flat
    /// change, so "SPD -0.4" takes 0.4 off the speed.
    /// </summary>
    private static readonly (string Id, TGC.WeaponBase Base, TGC.GradeTier Grade, int Price, string Attributes)[] _weapons =
    [
        ("swordRusty", TGC.WeaponBase.Sword, Common, 40, "AP 6"),
        ("swordCopper", TGC.WeaponBase.Sword, Common, 320, "AP 14"),
        ("swordIron", TGC.WeaponBase.Sword, Advanced, 1100, "AP 26, CC 3"),
        ("swordGreat", TGC.WeaponBase.Sword, Rare, 1500, "AP 36, SPD -0.4"),
        ("swordLamplight", TGC.WeaponBase.Sword, Epic, 4800, "AP 44, CC 6, LifeSteal 3"),
        ("bowTwig", TGC.WeaponBase.Bow, Common, 220, "AP 6"),
        ("bowComposite", TGC.WeaponBase.Bow, Advanced, 1200, "AP 22, CC 8"),
        ("bowLamplight", TGC.WeaponBase.Bow, Epic, 4800, "AP 36, CC 12, CD 25"),
        ("staffMop", TGC.WeaponBase.Staff, Common, 200, "MG 12, AP 2"),
        ("staffCoral", TGC.WeaponBase.Staff, Advanced, 1300, "MG 28, AP 8, MP 1"),
        ("staffLamplight", TGC.WeaponBase.Staff, Epic, 4800, "MG 46, AP 16, MP 2"),
    ];

    /// <summary>Size: cells worked at once. Water: swings of a full can.</summary>
    private static readonly (string Id, TGC.WeaponBase Base, int Columns, int Rows, int Price, int Water, int ToObjects)[] _tools =
    [
        ("hoeOld", TGC.WeaponBase.Hoe, 1, 1, 0, 0, 0), ("hoeCopper", TGC.WeaponBase.Hoe, 3, 1, 260, 0, 0), ("hoeIron", TGC.WeaponBase.Hoe, 3, 3, 900, 0, 0),
        ("canTin", TGC.WeaponBase.Watering_Can, 1, 1, 0, 12, 0), ("canCopper", TGC.WeaponBase.Watering_Can, 3, 1, 300, 16, 0),
        ("canIron", TGC.WeaponBase.Watering_Can, 3, 3, 1000, 20, 0),
        ("sickleOld", TGC.WeaponBase.Sickle, 1, 1, 0, 0, 0), ("sickleCopper", TGC.WeaponBase.Sickle, 3, 3, 340, 0, 0),
        ("shovelOld", TGC.WeaponBase.Shovel, 1, 1, 0, 0, 0),
        ("copperAxe", TGC.WeaponBase.Axe, 1, 1, 90, 0, 0), ("ironAxe", TGC.WeaponBase.Axe, 1, 1, 700, 0, 2),
        ("copperPickaxe", TGC.WeaponBase.Pickaxe, 1, 1, 90, 0, 0), ("ironPickaxe", TGC.WeaponBase.Pickaxe, 1, 1, 700, 0, 2),
        ("hammerOld", TGC.WeaponBase.Hammer, 1, 1, 60, 0, 0),
    ];

    /// <summary>
    /// Place is left at default for armor. It does not decide what counts as wings; the beginning
    /// of the id does that in Add.
    /// </summary>
    private static readonly (
        string Id, TGC.EquipmentCategory Slot, TGC.GradeTier Grade, int Price, string Attributes, TGC.EquipmentPlacement Place)[] _clothes =
    [
        ("armorCloth", TGC.EquipmentCategory.Armor, Common, 140, "HP 15, PD 4, MD 4", default),
        ("armorLeather", TGC.EquipmentCategory.Armor, Common, 520, "HP 35, PD 9, MD 6", default),
        ("armorIron", TGC.EquipmentCategory.Armor, Rare, 1600, "HP 60, PD 18, MD 10, SPD -0.3", default),
        ("armorSwift", TGC.EquipmentCategory.Armor, Rare, 1600, "HP 40, PD 10, MD 12, SPD 0.6, CC 5", default),
        ("armorLamplight", TGC.EquipmentCategory.Armor, Epic, 5200, "HP 95, PD 22, MD 22", default),
        ("headStraw", TGC.EquipmentCategory.Headgear, Common, 90, "HP 8, StaminaRegeneration 2", TGC.EquipmentPlacement.Headgear),
        ("headBucket", TGC.EquipmentCategory.Headgear, Common, 420, "HP 15, PD 7", TGC.EquipmentPlacement.Headgear),
        ("headGnomeCap", TGC.EquipmentCategory.Headgear, Rare, 900, "MG 10, MD 8, PoisonResistance 30", TGC.EquipmentPlacement.Headgear),
        ("headKeeper", TGC.EquipmentCategory.Headgear, Epic, 3000, "HP 30, PD 8, MD 8, CC 4", TGC.EquipmentPlacement.Headgear),
        ("accButton", TGC.EquipmentCategory.Accessory, Common, 160, "CC 4", TGC.EquipmentPlacement.Headgear),
        ("accScarf", TGC.EquipmentCategory.Accessory, Advanced, 700, "FrozenResistance 60, MD 4", TGC.EquipmentPlacement.Back),
        ("accThermos", TGC.EquipmentCategory.Accessory, Rare, 1400, "HP 25, MP 1, SlowResistance 40", TGC.EquipmentPlacement.Back),
        ("backBananaLeaves", TGC.EquipmentCategory.Accessory, Advanced, 800, "SPD 0.3", TGC.EquipmentPlacement.Back),
        ("backPinkWings", TGC.EquipmentCategory.Accessory, Rare, 0, "SPD 0.4, StaminaRegeneration 3", TGC.EquipmentPlacement.Back),
        ("backPhantomWings", TGC.EquipmentCategory.Accessory, Rare, 0, "SPD 0.4, CC 5", TGC.EquipmentPlacement.Back),
        ("backMythicalWingsBlue", TGC.EquipmentCategory.Accessory, Epic, 0, "HP 20, SPD 0.5, MP 1", TGC.EquipmentPlacement.Back),
    ];

    /// <summary>
    /// Costumes have no column for attributes, grade or placement: Add gives them no attributes and
    /// the grade Common, and derives the placement from the slot.
    /// </summary>
    private static readonly (string Id, TGC.EquipmentCategory Slot, int Price)[] _costumes =
    [
        ("sakuraOutfit", TGC.EquipmentCategory.Armor, 600), ("costumeRaincoat", TGC.EquipmentCategory.Armor, 400),
        ("costumePillow", TGC.EquipmentCategory.Armor, 700),
        ("headEvilHornOrange", TGC.EquipmentCategory.Headgear, 300), ("headTeapot", TGC.EquipmentCategory.Headgear, 350),
        ("headNothing", TGC.EquipmentCategory.Headgear, 250),
        ("backLuggage", TGC.EquipmentCategory.Accessory, 450),
    ];

    /// <summary>What shines about those who wear it.</summary>
    private static readonly (string Id, string Look)[] _auras = [("armorLamplight", "aura_lamplight"), ("headKeeper", "aura_lamplight"),
        ("backMythicalWingsBlue", "aura_wings")];

    /// <summary>
    /// One id serves as the item, the skin and its icon, so all three must be renamed together. Add
    /// also compares with "skin_lamplight" to hand out the aura.
    /// </summary>
    private static readonly string[] _skins = ["skin_juno", "skin_pip", "skin_gnome", "skin_lamplight"];

    private static readonly (string Name, uint Color)[] _hairColors =
    [
        ("chestnut", 0x7A452B), ("ginger", 0xE58B3C), ("straw", 0xE3BD6A), ("ink", 0x34303E), ("silver", 0xD5D3DC), ("rose", 0xE48AA6), ("sea", 0x3F9F98),
        ("plum", 0x84579E),
    ];

    /// <summary>What a grade adds, from the second on.</summary>
    private static readonly string[] _bonuses = ["", "HP 10, AP 3, MG 3", "PD 3, MD 3, CC 2", "AP 6, MG 6, LifeSteal 2", "CD 15, MP 1, SPD 0.2"];

    /// <summary>
    /// Keep the order of the steps: kinds before weapons and tools, and items before whatever
    /// fetches them by id. Rows that go through book.Each have their name noted with a mistake; for
    /// "AP x" in the first weapon the message names _weapons, 'swordRusty' and the column
    /// attributes.
    /// </summary>
    public static void Add(DataBook book)
    {
        // One object per kind, shared by reference among its weapons and tools. Changing it
        // through one item would change the others as well.
        foreach (var kind in book.Each(_bases, row => row.Id))
            book.WeaponBases[kind.Id] = MakeKind(book, kind, Blows(kind.Id));
        foreach (var (id, kind, grade, price, attributes) in book.Each(_weapons, row => row.Id))
        {
            // The sub-category tells weapons from tools, since both are equipment of the category
            // Weapon.
            var weapon = AddEquipment(book, id, TGC.EquipmentCategory.Weapon, TGC.ItemSubCategory.Weapon, grade, price, attributes);
            weapon.weaponBaseData = book.WeaponBases[kind];
            weapon.damageType = kind == TGC.WeaponBase.Staff ? TGC.DamageType.Magic
                : kind == TGC.WeaponBase.Bow ? TGC.DamageType.Range
                : TGC.DamageType.Physical;
        }
        // The loop above gave this sword the shared kind, so its own must be set afterwards. It
        // keeps the Id Sword and with it the combo and the step forward, but swings at 0.72 of the
        // speed and hits at 3.6 instead of 2.8. It is not entered in WeaponBases, which has room
        // for one object per Id.
        book.Database.GetItemData("swordGreat")!.weaponBaseData = MakeKind(book, _oar,
            [("swing_great", UnitClips.All["Attack1"]), ("swing_greatBack", UnitClips.All["Attack2"]), ("swing_greatDown", UnitClips.All["Attack3"])]);
        // Nobody gets a second mop: the story needs its fire, and every better staff is made from it.
        var mop = book.Database.GetItemData("staffMop")!;
        mop.canBeSold = mop.canBeDropped = false;
        var blade = book.Database.GetItemData("swordLamplight")!;
        blade.slashColor = Tones.Fire.Main;
        // Same numbers as other swords, but in a separate object, so that only this blade leaves
        // fire behind it: "swing_sword1" becomes "swing_fire1", and likewise for the other two
        // blows. Effects by these names must exist, or the book notes a mistake.
        blade.weaponBaseData = MakeKind(book, _bases.First(static row => row.Id == TGC.WeaponBase.Sword),
            [.. Blows(TGC.WeaponBase.Sword).Select(static blow => (blow.Look.Replace("sword", "fire"), blow.Clip))]);
        // Status effects and elements belong to other tables, which may not have run yet, so this
        // waits for Finish. An unknown status effect is noted as a mistake and leaves null,
        // whereas a missing Fire element throws.
        book.Link(() =>
        {
            blade.statusEffectData = book.StatusEffect("burn");
            blade.statusEffectPercentage = 15;
            blade.elementalData = book.Elements[TGC.ElementalType.Fire];
        });

        foreach (var (id, kind, columns, rows, price, water, toObjects) in book.Each(_tools, row => row.Id))
        {
            // The empty text yields an empty list of attributes, not a mistake, because empty
            // entries are dropped when it is split.
            var tool = AddEquipment(book, id, TGC.EquipmentCategory.Weapon, TGC.ItemSubCategory.Tool, Common, price, "");
            tool.weaponBaseData = book.WeaponBases[kind];
            // Columns by rows: hoeCopper works 3 x 1 cells, hoeIron 3 x 3, which makes nine.
            tool.toolDimension = new(columns, rows);
            // This belongs to the item because the copper and the iron axe share one kind, whose
            // own power is 2. The copper one has 0 here and the iron one 2.
            tool.additionalInteractablePower = toObjects;
            // Water above zero marks a can, and the ammunition and its display follow from it.
            // canTin holds 12; a hoe has 0 and shows no quantity.
            tool.hasAmmunition = water > 0;
            tool.ammunition = water;
            tool.showQuantityDisplay = water > 0;
            tool.useAmmunitionAsQuantityDisplay = water > 0;
            tool.quantityDisplayColor = Engine.UI.Color.Hex(0x59AFD6);
            // Whoever looks for dry or ripe plots need not look at each; but nobody tills what he does not look at.
            tool.canBeSold = false;
            tool.optimizeFollowerSwitcher = kind is TGC.WeaponBase.Watering_Can or TGC.WeaponBase.Sickle;
        }
        foreach (var (id, slot, grade, price, attributes, place) in book.Each(_clothes, row => row.Id))
        {
            var cloth = AddEquipment(book, id, slot, SubCategory(slot), grade, price, attributes);
            cloth.equipmentPlacement = place;
            // Goes by the id and not by the placement: accScarf is worn on the back too but is
            // None, while backBananaLeaves is Wings. Renaming an id can therefore change its
            // sub-category.
            cloth.equipmentSubCategory = id.StartsWith("back", StringComparison.Ordinal) ? TGC.EquipmentSubCategory.Wings : TGC.EquipmentSubCategory.None;
        }
        // Has to come after the clothes, since an id that is not in the database yet gives null
        // and the assignment would throw.
        foreach (var (id, look) in book.Each(_auras, row => row.Id))
            book.Item(id)!.equipmentAuraVFX = book.Effect(look);
        foreach (var (id, slot, price) in book.Each(_costumes, row => row.Id))
        {
            var costume = AddEquipment(book, id, slot, SubCategory(slot), Common, price, "");
            // AddEquipment makes ordinary equipment; these lines turn it into a costume
            // afterwards.
            costume.itemType = TGC.ItemType.Costume;
            costume.isCostume = true;
            costume.canBeSold = false;
            costume.canOnlyBePurchasedOnce = true;
            // Unlike the clothes, where each row names its place, an accessory here goes on the
            // back without exception.
            costume.equipmentPlacement = slot == TGC.EquipmentCategory.Headgear ? TGC.EquipmentPlacement.Headgear
                : slot == TGC.EquipmentCategory.Accessory ? TGC.EquipmentPlacement.Back
                : default;
        }
        foreach (string id in _skins)
        {
            // The item is made first because the skin data below holds a reference to it.
            var item = ItemTable.Add(book, new()
            {
                id = id, itemType = TGC.ItemType.Skin, category = TGC.ItemCategory.Skin, inventoryCategory = TGC.InventoryCategory.Skin,
                canBeSold = false, canOnlyBePurchasedOnce = true,
            }, stacks: false);
            book.Database.allPlayerSkinData.Add(new()
            {
                id = id, icon = id, itemData = item,
                auraVFX = id == "skin_lamplight" ? book.Effect("aura_lamplight") : null,
            });
        }
        // The hairdos come from the keys of the models, so one that is added there gets its entry
        // here without another row.
        foreach (string id in Models.People.Hairdos.Keys)
            book.Database.allHairData.Add(new() { id = id });
        book.Database.allColorPalette.Add(new()
            { id = PlayerLook.HairPalette, icon = "drop",
                colorPalettes = [.. _hairColors.Select(static row => new SOColorPaletteData.ColorData(row.Name, Engine.UI.Color.Hex(row.Color)))] });
        AddBonuses(book);
    }

    /// <summary>
    /// Makes a new object at each call, which lets the oar and the fire blade differ from the
    /// shared sword. Mana above zero separates sword, bow and staff from tools: giving a hoe mana
    /// would also make it chain, sheathe itself and sound heavy. Combo and forward movement depend
    /// on the Id instead, and only bow and staff get a launcher. Blows are passed apart from the
    /// row, so the same numbers can go with other looks; an empty list, as for seeds, gives no
    /// attack animations.
    /// </summary>
    private static SOWeaponBaseData MakeKind(DataBook book, Kind row, (string Look, Clip Clip)[] blows) => new()
    {
        id = row.Id, icon = row.Icon, attackSpeedMultiplier = row.Speed, baseAttacRange = row.Reach, attackSensorRange = row.Reach, hitRange = row.Hit,
        hitAngle = row.Angle,
        knockBackPower = row.Knock, interactableObjectPower = row.ToObjects, manaRegeneration = row.Mana, regenerateManaOnAttack = row.Mana > 0,
        isComboAttack = row.Id == TGC.WeaponBase.Sword, autoSheath = row.Mana > 0, isChainAttack = row.Mana > 0,
        autoMoveRange = row.Id == TGC.WeaponBase.Sword ? 0.6f : 0,
        rightHand = row.Id != TGC.WeaponBase.Bow, leftHand = row.Id == TGC.WeaponBase.Bow,      // the right one draws the string
        attackAnimationData = [.. blows.Select(blow => Blow(book, blow.Look, blow.Clip, row.Speed))],
        projectileLauncher = row.Id switch { TGC.WeaponBase.Bow => Shots.Bow, TGC.WeaponBase.Staff => Shots.Staff, _ => null },
        swingCue = row.Mana > 0 ? "swing_heavy" : row.Id == TGC.WeaponBase.Watering_Can ? "" : "swing_light", unsheathCue = "ui_useEquipment",
    };

    /// <summary>
    /// Attributes are read right here, while the book still knows the caller's row, so mistakes are
    /// noted with it. The item is returned for the caller to complete with what only its own table
    /// knows.
    /// </summary>
    public static SOItemData AddEquipment(DataBook book, string id, TGC.EquipmentCategory slot, TGC.ItemSubCategory kind, TGC.GradeTier grade, int price,
        string attributes) =>
        ItemTable.Add(book, new()
        {
            id = id, category = TGC.ItemCategory.Equipment, equipmentCategory = slot, subCategory = kind, grade = grade, attributes = book.Changes(attributes),
        }, price, stacks: false);

    /// <summary>
    /// Whatever is neither armor nor headgear ends up as an accessory. Weapons and tools must not
    /// come through here; they name their sub-category themselves.
    /// </summary>
    private static TGC.ItemSubCategory SubCategory(TGC.EquipmentCategory slot) => slot switch
    {
        TGC.EquipmentCategory.Armor => TGC.ItemSubCategory.Armor,
        TGC.EquipmentCategory.Headgear => TGC.ItemSubCategory.Headgear,
        _ => TGC.ItemSubCategory.Accessory,
    };

    /// <summary>Accessories get half.</summary>
    private static void AddBonuses(DataBook book)
    {
        foreach (var kind in (ReadOnlySpan<TGC.ItemSubCategory>)[TGC.ItemSubCategory.Weapon, TGC.ItemSubCategory.Armor, TGC.ItemSubCategory.Headgear,
            TGC.ItemSubCategory.Accessory])
        {
            var potential = new SOEquipmentPotentialAttributesData { id = kind, grades = new SOEquipmentPotentialAttributesData.Grade[_bonuses.Length] };
            // The index is cast to the grade, so the order of _bonuses must follow the numbers of
            // GradeTier. Grade 0 has an empty text and gets an empty pool.
            for (int grade = 0; grade < _bonuses.Length; grade++)
            {
                // Read anew for each kind, because halving changes the entries in place; a shared
                // pool would halve the bonuses of weapons and armor too. For accessories "HP 10,
                // AP 3, MG 3" becomes 5, 1.5 and 1.5.
                var pool = book.Changes(_bonuses[grade]);
                if (kind == TGC.ItemSubCategory.Accessory)
                    foreach (var bonus in pool)
                        bonus.value /= 2;
                potential.grades[grade] = new() { grade = (TGC.GradeTier)grade, randAttributeData = pool };
            }
            book.Database.allEquipmentPotentialAttributesData.Add(potential);
        }
    }

    /// <summary>The blows that each kind can give, in the order of a chain: how the air looks behind them, and what the body does.</summary>
    private static (string Look, Clip Clip)[] Blows(TGC.WeaponBase kind) => kind switch
    {
        TGC.WeaponBase.Sword =>
            [("swing_sword1", UnitClips.All["Attack1"]), ("swing_sword2", UnitClips.All["Attack2"]), ("swing_sword3", UnitClips.All["Attack3"])],
        TGC.WeaponBase.Staff => [("swing_staff", UnitClips.Conjure), ("swing_staff", UnitClips.ConjureBack)],
        TGC.WeaponBase.Bow => [("swing_bow", UnitClips.Draw)],
        TGC.WeaponBase.Watering_Can => [("", UnitClips.Pour)],
        TGC.WeaponBase.Seed => [],
        _ => [("swing_tool", UnitClips.Chop)],
    };

    /// <summary>Looks of blows are drawn from the ground up, while a unit shows them at its middle.</summary>
    private static TavroAttackAnimationEffectData Blow(DataBook book, string look, Clip clip, float speed) => new()
    {
        _name = look, attackAnimation = clip,
        animationEffects = look.Length == 0 ? []
            : [new() { vfx = book.Effect(look), useSelfDirection = true, weaponTrail = true, yOffset = -0.7f, vfxSpeed = speed }],
    };
}
