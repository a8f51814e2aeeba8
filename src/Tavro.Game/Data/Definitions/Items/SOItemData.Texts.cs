/*
 * Builds an item's tooltip as rich text from its definition, mostly through translated terms.
 * Describe drives it: skills return their own text at once, while everything else goes through one
 * StringBuilder in fixed order, from description and category line to kind, effects and trade. The
 * Add methods append to the builder they are given, so a seed can have its crop write its price
 * into the seed's tooltip. The caller's isPriceKnown predicate decides whether selling prices
 * appear.
 */
using System.Globalization;
using System.Text;
using static Tavro.Game.DescriptionText;

namespace Tavro.Game;

/// <summary>What an item says of itself.</summary>
public sealed partial class SOItemData
{
    /// <summary>
    /// Made on the first Describe and kept for later ones. Calls for the same item must not
    /// overlap: if isPriceKnown called Describe on this item, it would clear the half-built text.
    /// </summary>
    private StringBuilder? automationDesc;

    /// <summary>Skills and looks are called as they are.</summary>
    public string NameTerm => category switch
    {
        TGC.ItemCategory.Skill => $"Skills/{id}",
        TGC.ItemCategory.Skin => $"PlayerSkins/{id}",
        _ => $"Items/{id}",
    };

    /// <summary>
    /// The class name is needed: inside this class a plain Translate means this method, which would
    /// then call itself without end.
    /// </summary>
    public string Translate(string term) => DescriptionText.Translate(term);

    /// <summary>The whole text of its tooltip. What teaches a skill says what the skill does.</summary>
    /// <param name="isPriceKnown">Whoever has sold some knows what it brings.</param>
    public string Describe(Predicate<SOItemData> isPriceKnown)
    {
        // Shows the skill's first level, whatever level a player has reached; without data for it
        // the text is empty.
        if (itemType == TGC.ItemType.Skill)
            return SOGameDatabase.core.GetSkillLevelData(id, 1)?.GetAutomatedDescription() ?? "";
        var text = automationDesc ??= new StringBuilder();
        text.Clear();
        if (Translate($"ItemDescription/{id}") is { Length: > 0 } description)
            text.Append(DecryptText(description)).Append("\n\n");
        if (canOnlyBePurchasedOnce)
            text.Append($"<color=orange>{Translate("Misc/oneTimePurchaseInfo")}{End}\n\n");
        text.Append($"{Translate("General/Category")} : {CategoryName()}");
        AddKind(text, isPriceKnown);
        text.Append('\n');
        // Remembers the length before the effects, so that the blank line after them is added only
        // when AddEffects wrote something.
        int kind = text.Length;
        AddEffects(text);
        if (text.Length > kind)
            text.Append('\n');
        AddTrade(text, isPriceKnown);
        return text.ToString();
    }

    /// <summary>Fills in the placeholders of a text about it.</summary>
    public string DecryptText(string text) => Replace(text,
        ("%_NAME", () => Translate($"Items/{id}")),
        ("%_BR", () => "\n"),
        ("%_INT", () => intValue.ToString(CultureInfo.InvariantCulture)),
        ("%_STR", () => stringValue),
        ("%_FLOAT", () => Number(floatValue)),
        ("%_BOOL", () => boolValue.ToString()));

    /// <summary>
    /// Seeds are asked first because IsFarmingTool is also true for them; the other way round they
    /// would lose their sub-category name.
    /// </summary>
    private string CategoryName() =>
        IsSeed() ? Translate($"ItemSubCategory/{subCategory}")
        : IsFarmingTool() ? Translate("Misc/FarmingTool")
        : Translate($"ItemCategory/{category}");

    /// <summary>Behind its category: "Equipment · Sword".</summary>
    private void AddKind(StringBuilder text, Predicate<SOItemData> isPriceKnown)
    {
        string kind = subCategory switch
        {
            TGC.ItemSubCategory.Weapon or TGC.ItemSubCategory.Tool => $"WeaponBases/{weaponBaseData?.id}",
            TGC.ItemSubCategory.Headgear or TGC.ItemSubCategory.Armor or TGC.ItemSubCategory.Accessory or TGC.ItemSubCategory.Package =>
                $"ItemSubCategory/{subCategory}",
            _ => "",
        };
        // Empty terms are skipped, so a costume hat gets both "Costume" and "Headgear", and an
        // item with neither gets no separator dot.
        foreach (string term in (ReadOnlySpan<string>)[isCostume ? "General/Costume" : "", kind])
            if (term.Length > 0)
                text.Append($" · {Note}{Translate(term)}{End}");
        text.Append('\n');
        // Seeds must come before farming tools here too, since IsFarmingTool includes them. A
        // tool's area is columns times rows: 3 × 2 shows 6, while a single cell shows nothing.
        if (IsSeed())
        {
            text.Append($"\n{Note}{Translate("Misc/HarvestIn")} {Number(seedData?.harvestTime ?? 0)} {Translate("General/days")}{End}");
            var harvest = seedData?.loot;
            if (harvest != null)
                text.Append($" · {Good}{harvest.quantity} ×{End} {ContentName(harvest.item)}");
            text.Append('\n');
            // Then he also knows what a field of them will bring.
            if (harvest?.item is { } crop && isPriceKnown(crop))
                crop.AddPrice(text, $"{harvest.quantity} × ");
        }
        else if (IsFarmingTool() && toolDimension.X * toolDimension.Y is > 1 and var spots)
            text.Append($"{Translate("General/Area")} : {Number(spots)}\n");
    }

    private void AddEffects(StringBuilder text)
    {
        // Only one branch runs: an item with effects lists neither package contents nor
        // attributes. The status effect is described within the first branch, after the direct
        // effects.
        if (itemEffect.Length > 0)
        {
            AddHeader(text, isLiquid ? "Misc/DrinkEffects" : "Misc/ItemEffects");
            foreach (var effect in itemEffect)
                AddEntry(text, Change(effect, effect.value > 0 ? "General/Restore" : "General/Decrease"));
            if (statusEffectData == null)
                return;
            text.Append('\n');
            AddHeader(text, "Misc/BuffEffect");
            foreach (var buff in statusEffectData.attributeModification)
                AddEntry(text, Change(buff, buff.value > 0 ? "General/Increase" : "General/Decrease"));
            text.Append($"{Translate("Misc/Duration")} : {Number(statusEffectData.lifeTime)} {Translate("General/seconds")}\n");
            if (statusEffectData.groupId.Length > 0)
                text.Append($"{Translate("Misc/UntilNextMeal")}\n");
        }
        else if (category == TGC.ItemCategory.Special && subCategory == TGC.ItemSubCategory.Package)
        {
            AddHeader(text, "Misc/ListOfItems");
            foreach (var content in packageItems)
                AddEntry(text, $"{ContentName(content.item)} {Good}× {content.quantity}{End}");
        }
        else if (category == TGC.ItemCategory.Equipment && !IsSeed() && !isCostume && attributes.Length > 0)
        {
            AddHeader(text, "General/Attributes");
            foreach (var bonus in attributes)
                AddEntry(text, Bonus(bonus));
        }
    }

    /// <summary>
    /// The term already says up or down, so the amount is shown without its sign: -5 reads as a
    /// decrease of 5. Zero counts as a decrease, here and in the callers' choice of term.
    /// </summary>
    private static string Change(TavroAttributesBonusData change, string term) =>
        Sentence(
            term, Colored(change.attribute),
            Amount(Math.Abs(change.value), change.value > 0 ? Good : Bad, change.addType, change.attribute, change.fromAttribute));

    /// <summary>What equipment adds, in the short form "Attack +6".</summary>
    internal static string Bonus(TavroAttributesBonusData bonus)
    {
        // Only values above zero get a plus here; others are handed to Number with their sign.
        string sign = bonus.value > 0 ? $" {Good}+" : $" {Bad} ";
        // PercentageFrom nests two sentences: the inner one names the share of fromAttribute, the
        // outer one the attribute that gains it. A flat bonus still gets a percent sign when the
        // attribute itself is measured in percent.
        return bonus.addType switch
        {
            TGC.AdditionalType.PercentageFrom => Sentence(
                "General/Increase", Name(bonus.attribute), Sentence("General/of", Name(bonus.fromAttribute), $"{Good}{Number(bonus.value)}%{End}")),
            TGC.AdditionalType.Percentage => $"{Name(bonus.attribute)}{sign}{Number(bonus.value)}%{End}",
            _ => $"{Name(bonus.attribute)}{sign}{Number(bonus.value)}{(IsPercent(bonus.attribute) ? "%" : "")}{End}",
        };
    }

    private string ContentName(SOItemData? content) => content?.category == TGC.ItemCategory.Skin
        ? $"{Translate($"PlayerSkins/{content.id}")} {Translate("General/Skin")}"
        : Translate($"Items/{content?.id}");

    private void AddTrade(StringBuilder text, Predicate<SOItemData> isPriceKnown)
    {
        // These kinds get no trade lines at all, not even that they can't be sold or dropped.
        if (itemType is TGC.ItemType.VirtualCurrency or TGC.ItemType.Quest or TGC.ItemType.Skill or TGC.ItemType.Costume)
            return;
        // Being unsellable is told to everyone, a price only to those who know it. A price of 1
        // halves to 0.5 and rounds to 0, so such an item counts as unsellable.
        if (!IsSellable)
            text.Append($"<color=red>{Translate("Misc/ItemCantBeSold")}{End}\n");
        else if (isPriceKnown(this))
        {
            AddPrice(text);
            text.Append('\n');
        }
        if (!canBeDropped)
            text.Append($"<color=red>{Translate("Misc/ItemCantBeDropped")}{End}\n");
    }

    /// <summary>
    /// The count is only put before the price of one piece: "3 × " with a SellValue of 4 reads "3 ×
    /// 4", not 12.
    /// </summary>
    private void AddPrice(StringBuilder text, string count = "")
    {
        string price = TavroMath.PrettifyNumbers(SellValue.ToString(CultureInfo.InvariantCulture));
        text.Append($"{Translate("Misc/SellPrice")} : <color=orange>{count}{price} {Translate($"Items/{SOGameConfig.core.pawCoin?.id}")}{End}\n");
    }

    /// <summary>Half of its price: 7 gives 4, 5 gives 2.</summary>
    public int SellValue => (int)Math.Round((priceItem?.quantity ?? 0) / 2.0, MidpointRounding.ToEven);

    /// <summary>What brings no coins is not given away.</summary>
    public bool IsSellable => canBeSold && SellValue > 0;

    private void AddHeader(StringBuilder text, string term) => text.Append($"{Translate(term)} : \n");

    private static void AddEntry(StringBuilder text, string entry) => text.Append($"•<indent=1em>{entry}</indent>\n");
}
