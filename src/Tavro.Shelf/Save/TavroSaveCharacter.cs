/*
 * Keeps the progress of one unit in the player's collection, with three sets of slots that are
 * filled from unitData or left blank. Set unitData before SetInitialData, since the star, the
 * skills and both attribute sums are taken from it. A character without it gets star 0 and no
 * skills.
 */
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>A unit as a collectable character, with a level of its own.</summary>
public sealed class TavroSaveCharacter
{
    public int charIndex;
    public string charID = "";
    public string rebirthCharID = "none";
    public bool owned;
    public bool discovered;
    public int level = 1;
    public int exp;
    public int star;
    public string currentUnitID = "";
    public Skills[] skills = [];
    public Equipments[] equipments = [];
    public Runes[] runes = [];
    public SOUnitData? unitData;
    public bool IsLeader;
    public bool IsMain;

    /// <summary>
    /// Puts back progress and slots only; discovered, the ids and the leader and main flags keep
    /// their values.
    /// </summary>
    public void SetInitialData()
    {
        owned = false;
        level = 1;
        exp = 0;
        star = (int)(unitData?.basicInfoData?.startingGrade ?? 0);
        rebirthCharID = "none";
        InitSkillData();
        InitEquipmentData();
        InitRunesData();
    }

    /// <summary>
    /// Each skill gets an object of its own, so raising its level here leaves the unit's entry as
    /// it was.
    /// </summary>
    public void InitSkillData() =>
        skills = [.. unitData?.skills.Select(skill => new Skills { data = skill.parentData, level = skill.level }) ?? []];

    public void InitEquipmentData() => equipments = [new(), new()];
    public void InitRunesData() => runes = [new(), new(), new(), new()];

    public Skills? GetCharacterSkillData(string id) => Array.Find(skills, skill => skill.data?.id == id);

    /// <summary>Drawn anew on every call.</summary>
    public float GetAttributeValue(int idIdx) => Base(idIdx)?.baseValue + level / 100f * GameLoop.Current.Random.Between(10, 999) ?? 0;

    public float GetEquipmentsAttributeValue(int idIdx)
    {
        float value = 0;
        // Order counts, because a percentage works on the sum so far: flat 10.2 gives 11, then 10
        // percent adds 2, making 13. With the percentage first, the result is 11.
        foreach (var bonus in equipments.SelectMany(slot => slot.data?.bonusData ?? []).Where(bonus => (int)bonus.attribute == idIdx))
            value += bonus.addType switch
            {
                TGC.AdditionalType.Flat => MathF.Ceiling(bonus.value),
                TGC.AdditionalType.Percentage => MathF.Ceiling(value * bonus.value * 0.01f),
                _ => Base((int)bonus.fromAttribute) is { } from ? bonus.value * (from.baseValue + from.maxValue * level / 100) / 100 : 0,
            };
        return value;
    }

    private TavroUnitBaseAttributeData? Base(int attribute) => unitData?.baseBattleAttributes.ElementAtOrDefault(attribute);

    public sealed class Skills
    {
        public SOSkillData? data;
        public int level;
    }

    public sealed class Equipments
    {
        public TavroSavePlayer.InventorySaveData? data;
    }

    public sealed class Runes
    {
        public SOItemData? data;
        public int grade;
        public TavroAttributesBonusData[] bonusData = [];
    }
}
