/*
 * Chooses the one errand an NPC speaks of for the selected player, and finds the villager who gave
 * an errand. GetCurrentAvailableQuest walks the unit's offers in order, lets a Completed one end
 * the search, and puts the rest through IsConditionValid and a comparison of priorities.
 * CheckAvailableQuest turns its answer into a state. No answer is kept, so it can change with the
 * save between two calls.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Which of his errands a villager speaks of now.</summary>
public static class TavroNPCQuestAvailabilityMgr
{
    /// <summary>
    /// The errand of which he speaks now. One that is done and not handed in comes before all others; else the most important one that may be offered.
    /// </summary>
    public static SOObjectiveData? GetCurrentAvailableQuest(SOUnitData unitData)
    {
        if (!unitData.isNPC || TavroUserData.GetSelectedPlayerData() is not { } save)
            return null;
        // Starting at -1 lets priority 0 win; an offer of priority -1 or lower is never chosen.
        var (best, bestState, bestPriority) = ((TavroNPCQuestAvailabilityData?)null, TGC.ObjectiveState.NotExist, -1);
        foreach (var offer in unitData.questAvailabilityData?.availabilityData ?? [])
        {
            if (offer.questData is not { } quest)
                continue;
            var state = save.GetObjectiveSaveDataState(quest.id);
            // Ends the search whatever the priority and conditions. With its indicator off the
            // answer is null, and later offers are not looked at.
            if (state == TGC.ObjectiveState.Completed)
                return offer.showCompleteIndicator ? quest : null;
            bool isOver = state == TGC.ObjectiveState.Done && quest.season != TGC.ObjectiveSeason.Daily;
            // Strictly greater, so among equals the earlier offer stays: of 2, 5 and 5 the second
            // wins. Conditions are tested last, only for an offer that would take the lead.
            if (!isOver && offer.priority > bestPriority && offer.IsConditionValid(unitData))
            {
                best = offer;
                bestState = state;
                bestPriority = offer.priority;
            }
        }
        // Only the winner is asked for its indicator; when that is off, no offer of lower priority
        // steps in. A Done daily errand falls to the last case and needs no indicator.
        bool isShown = bestState switch
        {
            TGC.ObjectiveState.InProgress => best?.showInProgressIndicator == true,
            TGC.ObjectiveState.NotExist => best?.showPendingIndicator == true,
            _ => best != null,
        };
        return isShown ? best?.questData : null;
    }

    /// <summary>Who asked for it, and waits to hear that it is done. Null as soon as it goes on with somebody else.</summary>
    public static SOUnitData? FindGiver(SOObjectiveData quest)
    {
        // Without a player or an event record this compares null with 0, which is false, so any
        // villager with an offer of the quest counts.
        bool isOnItsWay = TavroUserData.GetSelectedPlayerData()?.Story.GetEventSaveData(quest.id)?.selfSubSwitch > 0;
        foreach (var villager in SOGameDatabase.core.allUnitData)
            if (villager.questAvailabilityData is { availabilityData: { } offers }
                && Array.Exists(offers, offer => offer.questData == quest && (offer.showCompleteIndicator || !isOnItsWay)))
                return villager;
        return null;
    }

    /// <summary>
    /// A quest is found only with a selected player, so the save cannot be null in the first
    /// branch.
    /// </summary>
    public static TGC.ObjectiveState CheckAvailableQuest(SOUnitData unitData) =>
        GetCurrentAvailableQuest(unitData) is { } quest
            ? TavroUserData.GetSelectedPlayerData()!.GetObjectiveSaveDataState(quest.id)
            : TGC.ObjectiveState.NotExist;

    extension(TavroNPCQuestAvailabilityData offer)
    {
        /// <summary>All that it asks for is so now.</summary>
        public bool IsConditionValid(SOUnitData npcData)
        {
            var save = TavroUserData.GetSelectedPlayerData()!;
            if (offer.day != -1 && !offer.dayComparator.IsMatch(save.currentDay, offer.day))
                return false;
            if (offer.friendshipPoint != -1)
            {
                if (save.GetNPCSaveData(npcData.id) is not { } villager)
                {
                    Log.Error($"NPC: {npcData.id} is not in Database!");
                    return false;
                }
                if (!offer.friendshipPointComparator.IsMatch(villager.friendshipPoint, offer.friendshipPoint))
                    return false;
            }
            // Without a target event both switch tests are skipped; with one, both must hold,
            // since && binds tighter than ||. Entries without an objective or item ask for nothing
            // and pass.
            return offer.IsMoment()
                && (offer.targetEventID.Length == 0
                    || offer.IsTargetSwitch(isSub: false, offer.targetEventSelfSwitch, offer.targetEventSelfSwitchComparator)
                    && offer.IsTargetSwitch(isSub: true, offer.targetEventSelfSubSwitch, offer.targetEventSelfSubSwitchComparator))
                && Array.TrueForAll(offer.objectiveStateData, static asked =>
                    asked.objectiveData is not { } objective || StoryTests.IsObjective(objective, asked.state, asked.dayOffset))
                && Array.TrueForAll(offer.hasItemData, static asked => asked.item is not { } item || Held(item) >= asked.quantity);
        }

        private bool IsTargetSwitch(bool isSub, TGC.EventSelfSwitch value, VariableComparator comparator) =>
            value == TGC.EventSelfSwitch.Switch_None || StoryTests.IsEventSwitch(offer.targetEventID, isSub, value, comparator);
    }

    /// <summary>The first player is meant, with what he wears.</summary>
    private static int Held(SOItemData item) => TavroPlayerController.core?.players.FirstOrDefault() is not { } first ? 0
        : StoryTests.CountOf(first, item) + (item.itemType == TGC.ItemType.Default ? StoryTests.CountWorn(first, item) : 0);
}
