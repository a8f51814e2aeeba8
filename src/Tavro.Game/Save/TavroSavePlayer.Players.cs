/*
 * Finds and changes the players, villagers, skills and skins of the save. Skills live on two
 * levels: ownedSkillSaveData holds what the whole save owns, and each player has a list of learnt
 * skills and slots. UnlockSkill fills the first and AddPlayerSkill the second;
 * UnlockAndAddPlayerSkill does both, and InitializePlayerSkillBasedOnAuthority brings one player
 * up to what is owned. Unlocking or adding what is already there leaves the existing record as it
 * is.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Players, villagers and pets; the skills and looks they have.</summary>
public sealed partial class TavroSavePlayer
{
    /// <summary>
    /// The text "null" stands for no player and is answered without a search.
    /// </summary>
    public PlayerSaveData? GetPlayerSaveData(string saveID) => saveID == "null" ? null : playerSaveData.Find(record => record.id == saveID);
    public void SetPlayerName(PlayerSaveData playerSaveData, string _playerName) => playerSaveData._name = _playerName;
    public void ChangePlayerSkin(PlayerSaveData playerSaveData, string skinID) => playerSaveData.skinID = skinID;

    /// <summary>From now on the players own the skill, and its book.</summary>
    public SkillAuthoritySaveData UnlockSkill(SOSkillData skillData)
    {
        // Leaving here keeps a second unlock from giving another book, raising the news again or
        // recounting achievements.
        if (GetSkillAuthorityData(skillData) is { } owned)
            return owned;
        var record = new SkillAuthoritySaveData { skillSODataID = skillData.id };
        ownedSkillSaveData.Add(record);
        Items.GetNewItemData(Config.INVENTORY_SKILL_ID, skillData.itemData, 1);
        TavroSaveNews.SkillLearnt.Raise(skillData);
        // Must come after the record is added: the count reads ownedSkillSaveData through
        // GetTotalMagicSkill and would otherwise miss this skill.
        CountForAchievements();
        return record;
    }

    /// <summary>As <see cref="UnlockSkill"/>; every player learns it at once, also one who is not here today.</summary>
    public void UnlockAndAddPlayerSkill(string _skillID, bool playNotification)
    {
        if (Database.GetSkillData(_skillID) is not { } skill)
        {
            Log.Warn($"There is no skill '{_skillID}'.");
            return;
        }
        UnlockSkill(skill);
        // Runs even when the skill was owned before, so a player who still lacks it catches up;
        // AddPlayerSkill passes over those who have it.
        foreach (var player in playerSaveData)
            AddPlayerSkill(player, _skillID, addToSlotAutomatically: true);
        Items.ItemsChanged();
        if (playNotification)
            TavroSaveNews.Gained.Raise((skill.icon, "Notification/ObtainedSkill", $"Skills/{_skillID}", ""));
    }

    public SkillAuthoritySaveData? GetSkillAuthorityData(SOSkillData _skillData) => GetSkillAuthorityData(_skillData.id);
    public SkillAuthoritySaveData? GetSkillAuthorityData(string skillDataID) => ownedSkillSaveData.Find(record => record.skillSODataID == skillDataID);
    public int GetTotalMagicSkill() => OwnedSkills(isMagic: true);
    public int GetTotalPhysicalSkill() => OwnedSkills(isMagic: false);

    public void InitializePlayerSkillBasedOnAuthority(PlayerSaveData playerSaveData)
    {
        foreach (var owned in ownedSkillSaveData)
            AddPlayerSkill(playerSaveData, owned.skillSODataID, addToSlotAutomatically: false);
    }

    public void AddPlayerSkill(PlayerSaveData playerSaveData, string skillSODataID, bool addToSlotAutomatically)
    {
        // A skill already learnt is not put into a slot either, even when addToSlotAutomatically
        // is true.
        if (GetPlayerSkill(playerSaveData, skillSODataID) != null)
            return;
        playerSaveData.skills.Add(new() { skillSODataID = skillSODataID, level = 1 });
        var slots = playerSaveData.skillSlots;
        // An empty text marks a free slot, and the first one is taken: with "A", "", "" the skill
        // goes to index 1. When all are full IndexOf gives -1, and the skill is learnt without a
        // slot.
        if (addToSlotAutomatically && !slots.Contains(skillSODataID) && Array.IndexOf(slots, "") is >= 0 and var free)
            slots[free] = skillSODataID;
    }

    public SkillSaveData? GetPlayerSkill(PlayerSaveData playerSaveData, string skillId) => playerSaveData.FindSkill(skillId);

    public void UnlockCharacterSkin(string skinId, bool showNotification)
    {
        // An empty id means no skin, as AddNewPlayer stores it for a player without one, so it is
        // never listed as owned.
        if (skinId.Length == 0 || HasCharacterSkin(skinId))
            return;
        allCharacterSkinSaveData.Add(new() { skinId = skinId });
        if (showNotification)
            TavroSaveNews.Gained.Raise((Database.GetPlayerSkinData(skinId)?.icon ?? "", "General/Obtained", $"PlayerSkins/{skinId}", "General/Skin"));
    }

    /// <summary>A skin that was not owned becomes so, worn by nobody.</summary>
    public void UpdateCharacterSkin(string skinId, int usedByPlayerId, int someVal)
    {
        // Only a skin that is already owned takes usedByPlayerId and someVal. For a new one both
        // are dropped, and a second call is needed to set them.
        if (GetCharacterSkinSaveData(skinId) is { } owned)
        {
            owned.usedByPlayerId = usedByPlayerId;
            owned.someVal = someVal;
        }
        else
            UnlockCharacterSkin(skinId, showNotification: false);
    }

    public CharacterSkinSaveData? GetCharacterSkinSaveData(string skinId) => allCharacterSkinSaveData.Find(record => record.skinId == skinId);
    public bool HasCharacterSkin(string skinId) => GetCharacterSkinSaveData(skinId) != null;

    public NPCSaveData AddNewNPC(string npcId, string ownerId)
    {
        // A known villager keeps its owner, whatever ownerId is passed.
        if (GetNPCSaveData(npcId) is { } known)
            return known;
        // The same id names the record and its unit data, so a unit has one villager here.
        var villager = new NPCSaveData { id = npcId, unitSODataID = npcId, ownerId = ownerId };
        villager.Initialize();
        npcSaveData.Add(villager);
        return villager;
    }

    public NPCSaveData? GetNPCSaveData(string npcId) => npcId == "null" ? null : npcSaveData.Find(record => record.id == npcId);

    /// <summary>
    /// A negative point lowers the friendship, with no limit applied here; an unknown villager is
    /// ignored.
    /// </summary>
    public void AddNPCFriendshipPoint(string npcId, int point)
    {
        if (GetNPCSaveData(npcId) is { } villager)
            villager.friendshipPoint += point;
    }

    /// <summary>
    /// The comparison reads from the left: first whether the element is not Neutral, then whether
    /// that equals isMagic. Three skills with an element and two Neutral ones give 3 for magic and
    /// 2 for physical. Skills the database doesn't know count for neither.
    /// </summary>
    private int OwnedSkills(bool isMagic) => ownedSkillSaveData.Count(owned =>
        Database.GetSkillData(owned.skillSODataID) is { } skill && skill.elementalType != TGC.ElementalType.Neutral == isMagic);
}
