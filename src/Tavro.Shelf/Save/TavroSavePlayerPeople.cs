/*
 * Looks up, changes and removes the records of people, pets and shops in the lists of the save.
 * Lookups give null, and changes do nothing, when the id is unknown; only AddPlayerProficiencyData
 * creates a record. All removals go through RemoveFirst, which takes out one record at most.
 */
using Tavro.Game;
using static Tavro.Game.TavroSavePlayer;

namespace Tavro.Shelf;

/// <summary>The save: players, villagers, pets and shops that go, and what players get better at.</summary>
public static class TavroSavePlayerPeople
{
    extension(PlayerSaveData player)
    {
        /// <summary>Of a skill that was learnt.</summary>
        public void AddSkillLevel(string id, int level) => player.skills.Find(skill => skill.skillSODataID == id)?.level += level;
    }

    extension(TavroSavePlayer save)
    {
        // Counts by kind of unit, not by the id of the record: two players made from the same unit
        // count as 2.
        public int GetTotalOwnedPlayerCharacter(string characterId) => save.playerSaveData.Count(record => record.unitSODataID == characterId);

        /// <summary>His bag and what is in it stay, for whoever comes next under this id.</summary>
        public void RemovePlayer(string saveID) => RemoveFirst(save.playerSaveData, record => record.id == saveID);

        public void RemoveNPC(string npcId) => RemoveFirst(save.npcSaveData, record => record.id == npcId);
        public void RemoveCharacterSkin(string skinId) => RemoveFirst(save.allCharacterSkinSaveData, record => record.skinId == skinId);

        // Overwrites both values, while AddSkillLevel adds to the level. A skill that he has not
        // learnt is ignored.
        public void UpdatePlayerSkillLevel(PlayerSaveData playerSaveData, string skillId, int skillLevel, int exp)
        {
            if (save.GetPlayerSkill(playerSaveData, skillId) is { } skill)
                (skill.level, skill.exp) = (skillLevel, exp);
        }

        /// <summary>He forgets it, and its place on the bar is free.</summary>
        public void RemovePlayerSkill(PlayerSaveData playerSaveData, string skillId)
        {
            // The record and the bar name the skill by the same id, so both must be cleared, or
            // the bar would still point to a forgotten skill.
            RemoveFirst(playerSaveData.skills, skill => skill.skillSODataID == skillId);
            playerSaveData.skillSlots.Replace(skillId, "");
        }

        public ProficiencySaveData? GetPlayerProficiencyData(PlayerSaveData playerSaveData, string proficiencyId) =>
            playerSaveData.proficiencyData.Find(record => record.proficiencySOData?.id == proficiencyId);

        /// <summary>Sets it; one that he did not have begins there.</summary>
        public void AddPlayerProficiencyData(PlayerSaveData playerSaveData, string proficiencyId, int level, int exp)
        {
            // Either way record is set afterwards: to the one found, or to the new one that was
            // just added to the list.
            if (save.GetPlayerProficiencyData(playerSaveData, proficiencyId) is not { } record)
                playerSaveData.proficiencyData.Add(record = new() { proficiencySOData = SOGameDatabase.core.GetProficiencyData(proficiencyId) });
            (record.level, record.exp) = (level, exp);
        }

        // Adds to the experience and leaves the level alone: from level 2 with 30, adding 5 gives
        // level 2 with 35. Without a record nothing happens.
        public void AddPlayerProficiencyEXP(PlayerSaveData playerSaveData, string proficiencyId, int exp) =>
            save.GetPlayerProficiencyData(playerSaveData, proficiencyId)?.exp += exp;

        // The text "null" stands for no pet and is answered without a search.
        public PetSaveData? GetPetSaveData(string saveID) => saveID == "null" ? null : save.petSaveData.Find(record => record.id == saveID);
        public int GetTotalOwnedPet(string petId) => save.petSaveData.Count(record => record.petId == petId);
        public void RemovePet(string saveID) => RemoveFirst(save.petSaveData, record => record.id == saveID);

        public ShopSaveData? GetShopSaveData(string saveID) => saveID == "null" ? null : save.shopSaveData.Find(record => record.shopSOData?.id == saveID);
    }

    private static void RemoveFirst<T>(List<T> records, Predicate<T> isMeant)
    {
        // FindIndex gives -1 when nothing matches, and the list then stays as it is. Later records
        // that match as well are kept.
        if (records.FindIndex(isMeant) is >= 0 and var index)
            records.RemoveAt(index);
    }
}
