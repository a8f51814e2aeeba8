using System.Numerics;

namespace Tavro.Game;

/// <summary>Players, villagers and pets, and what they have learnt. Records are shared with whoever shows them, and written into by them.</summary>
public sealed partial class TavroSavePlayer
{
    public const int ShortcutSlots = 4;

    /// <summary>A player's avatar.</summary>
    public class PlayerSaveData : SaveRecord
    {
        /// <summary>"P_0", "P_1"; also the id of the player's bag.</summary>
        public string id = "";
        public int playerIndex;
        public string _name = "";
        public string unitSODataID = "";
        public int level = 1;
        public int exp;
        public int talentPoint;
        public int skillPoint;

        /// <summary>-1 until they are first set.</summary>
        public int currentHealth = -1;
        public int currentMana = -1;
        public int currentStamina = -1;
        public Vector3 currentPosition;
        public Vector3 currentEulerAngle;
        public List<SkillSaveData> skills = [];
        public List<ProficiencySaveData> proficiencyData = [];

        /// <summary>Skill ids, and save ids of items; an empty one is an empty slot.</summary>
        public string[] skillSlots = [];
        public string[] itemSlots = [];

        /// <summary>What the item slots hold, also when it is used up. Rebuilt when a file is read.</summary>
        public SOItemData?[] itemSlotIDs = [];
        public bool autoTarget = true;
        public int deathCount;
        public int npcTalkCount;
        public int npcBuyCount;
        public int npcSellCount;
        public int npcAcceptQuestCount;
        public int npcFinishQuestCount;
        public int sleepCount;
        public string skinID = "";
        public SOItemData? costumeWeaponItemData;
        public SOItemData? costumeArmorItemData;
        public SOItemData? costumeHeadgearItemData;
        public SOItemData? costumeAccItemData;

        /// <summary>How he wears his hair, and in which colour; empty for his own.</summary>
        public string hairID = "";
        public string hairColor = "";

        /// <summary>What is seen of him over what he wears.</summary>
        public PlayerLook Look
        {
            get => new(skinID, costumeHeadgearItemData, costumeArmorItemData, costumeAccItemData, hairID, hairColor);
            set => (skinID, costumeHeadgearItemData, costumeArmorItemData, costumeAccItemData, hairID, hairColor) = value;
        }

        /// <summary>No skills, and empty shortcut bars.</summary>
        public void Initialize()
        {
            skills = [];
            proficiencyData = [];
            skillSlots = EmptyTexts(ShortcutSlots);
            itemSlots = EmptyTexts(ShortcutSlots);
            itemSlotIDs = new SOItemData?[ShortcutSlots];
        }

        /// <summary>-1 for a skill that was not learnt.</summary>
        public int GetSkillLevel(string id) => FindSkill(id)?.level ?? -1;

        public int GetSkillEXP(string id) => FindSkill(id)?.exp ?? -1;

        public void AddSkillEXP(string id, int exp)
        {
            if (FindSkill(id) is { } skill)
                skill.exp += exp;
        }

        internal SkillSaveData? FindSkill(string id) => skills.Find(skill => skill.skillSODataID == id);

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Number(ref playerIndex);
            text.Text(ref _name);
            text.Text(ref unitSODataID);
            text.Number(ref level);
            text.Number(ref exp);
            text.Number(ref talentPoint);
            text.Number(ref skillPoint);
            text.Number(ref currentHealth);
            text.Number(ref currentMana);
            text.Number(ref currentStamina);
            text.Place(ref currentPosition);
            text.Place(ref currentEulerAngle);
            text.List(ref skills, '~', '^');
            // A slot whose stack is used up names the item that it waits for.
            var slots = itemSlots.Select((slot, i) => slot.Length > 0 ? slot : itemSlotIDs.ElementAtOrDefault(i)?.id ?? "").ToArray();
            text.Slots(ref slots, ShortcutSlots);
            if (text.IsReading)
                itemSlots = slots;
            text.Slots(ref skillSlots, ShortcutSlots);
            text.List(ref proficiencyData, '~', '^');
            text.Flag(ref autoTarget);
            text.Number(ref deathCount);
            text.Number(ref npcTalkCount);
            text.Number(ref npcBuyCount);
            text.Number(ref npcSellCount);
            text.Number(ref npcAcceptQuestCount);
            text.Number(ref npcFinishQuestCount);
            text.Number(ref sleepCount);
            if (text.Has(0.53f))
                text.Text(ref skinID);
            if (text.Has(0.9972f))
            {
                text.Definition(ref costumeWeaponItemData, SOGameDatabase.core.GetItemData);
                text.Definition(ref costumeArmorItemData, SOGameDatabase.core.GetItemData);
                text.Definition(ref costumeHeadgearItemData, SOGameDatabase.core.GetItemData);
                text.Definition(ref costumeAccItemData, SOGameDatabase.core.GetItemData);
            }
            if (text.Has(1.02f))
            {
                text.Text(ref hairID);
                text.Text(ref hairColor);
            }
        }
    }

    /// <summary>A villager who has been on an island with the players. How often they have talked to him is another matter.</summary>
    public sealed class NPCSaveData : PlayerSaveData
    {
        public string ownerId = "";
        public int friendshipPoint;
        public int playerTalkCount;
        public int playerBuyCount;
        public int playerSellCount;
        public int playerAcceptQuestCount;
        public int playerFinishQuestCount;

        /// <summary>What players have spent there.</summary>
        public int totalGold;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Text(ref _name);
            text.Text(ref unitSODataID);
            text.Text(ref ownerId);
            text.Number(ref level);
            text.Number(ref exp);
            text.Number(ref currentHealth);
            text.Number(ref currentMana);
            text.Number(ref currentStamina);
            text.Place(ref currentPosition);
            text.Place(ref currentEulerAngle);
            text.Number(ref friendshipPoint);
            text.Number(ref playerTalkCount);
            text.Number(ref playerBuyCount);
            text.Number(ref playerSellCount);
            text.Number(ref playerAcceptQuestCount);
            text.Number(ref playerFinishQuestCount);
            text.Number(ref totalGold);
        }
    }

    /// <summary>A skill that a player has learnt.</summary>
    public sealed class SkillSaveData : SaveRecord
    {
        public string skillSODataID = "";
        public int level;
        public int exp;

        internal override void Describe(RecordText text)
        {
            text.Text(ref skillSODataID);
            text.Number(ref level);
            if (text.Has(0.954f))
                text.Number(ref exp);
        }
    }

    public sealed class ProficiencySaveData : SaveRecord
    {
        public SOProficiencyData? proficiencySOData;
        public int level;
        public int exp;

        internal override void Describe(RecordText text)
        {
            text.Definition(ref proficiencySOData, SOGameDatabase.core.GetProficiencyData);
            text.Number(ref level);
            text.Number(ref exp);
        }
    }

    /// <summary>A skill that the players own together.</summary>
    public sealed class SkillAuthoritySaveData : SaveRecord
    {
        public string skillSODataID = "";

        internal override void Describe(RecordText text) => text.Text(ref skillSODataID);
    }

    public sealed class PetSaveData : SaveRecord
    {
        public string id = "";
        public string petId = "";
        public int curHunger;
        public int curHappiness;
        public Vector3 curPosition;
        public int totalSpawnedLoot;

        internal override void Describe(RecordText text)
        {
            text.Text(ref id);
            text.Text(ref petId);
            text.Number(ref curHunger);
            text.Number(ref curHappiness);
            text.Place(ref curPosition);
            text.Number(ref totalSpawnedLoot);
        }
    }

    public sealed class CharacterSkinSaveData : SaveRecord
    {
        public string skinId = "";

        /// <summary>-1 when nobody wears it.</summary>
        public int usedByPlayerId = -1;
        public int someVal;

        internal override void Describe(RecordText text)
        {
            text.Text(ref skinId);
            text.Number(ref usedByPlayerId);
            text.Number(ref someVal);
        }
    }

    internal static string[] EmptyTexts(int count) => [.. Enumerable.Repeat("", count)];
}
