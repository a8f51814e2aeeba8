namespace Tavro.Game;

/// <summary>Objectives, events and achievements.</summary>
public static partial class TGC
{
    /// <summary>Whether an objective is an achievement or an errand.</summary>
    public enum ObjectiveType { Achievement, Quest }

    /// <summary>Recurrence class of an objective; a Daily objective record resets once its date stamp is a day old.</summary>
    public enum ObjectiveSeason { Permanent, Hourly, Daily, Weekly, Monthly, Yearly, Event, Tutorial, All }

    /// <summary>What an objective counts.</summary>
    public enum ObjectiveCategory
    {
        Kill, Gather, Escort, FedX, Defend, Profit, Active, Search, Clear, Greet, MainEvent, SkillUnlock, ObjectiveCompletion, Craft, Own,
        Custom = 99,
    }

    /// <summary>Objective states (0 to 5) and the test forms that conditions ask for (6 to 10); stored by name.</summary>
    public enum ObjectiveState { Pending, Unlocked, InProgress, Completed, Done, Cancelled, Exist, NotExist, NotInProgress, NotCompleted, NotDone }

    /// <summary>How a progress report changes an objective.</summary>
    public enum ObjectiveProgressMode { Incremental, CopyValue, Decremental, IncrementalClamp, DecrementalClamp }

    /// <summary>Whether progress stays or is reset on completion.</summary>
    public enum ObjectiveCompletionMode { ProgressStay, ProgressReset }

    /// <summary>The switches that each event has for itself.</summary>
    public enum EventSelfSwitch
    {
        Switch_A, Switch_B, Switch_C, Switch_D, Switch_E, Switch_F, Switch_G, Switch_H, Switch_I, Switch_J, Switch_K, Switch_L, Switch_M,
        Switch_N, Switch_O, Switch_P, Switch_Q, Switch_R, Switch_S, Switch_T, Switch_U, Switch_V, Switch_W, Switch_X, Switch_Y, Switch_Z,
        Switch_A1, Switch_B1, Switch_C1, Switch_D1, Switch_E1, Switch_F1, Switch_G1, Switch_H1, Switch_I1, Switch_J1, Switch_K1, Switch_L1,
        Switch_M1, Switch_N1, Switch_O1, Switch_P1, Switch_Q1, Switch_R1, Switch_S1, Switch_T1, Switch_U1, Switch_V1, Switch_W1, Switch_X1,
        Switch_Y1, Switch_Z1, Switch_A2, Switch_None = 99,
    }

    /// <summary>The achievements, by the names under which platforms know them.</summary>
    public enum GameAchievements
    {
        ACV_TheJourneyBegin, ACV_DutifulSoldier, ACV_LongLostPath, ACV_AchievingTruePeace, ACV_FriendsOfAll, ACV_MysteriousPowers,
        ACV_TheNewDuty, ACV_LegendaryMagicWielder, ACV_MasterSwordsman, ACV_MasterMarksman, ACV_ExtraProtection, ACV_ItLooksGood, ACV_CanIFly,
        ACV_SwordOfHeroes, ACV_BowOfHeroes, ACV_HeavyArmor, ACV_SwiftArmor, ACV_BigSpender_1, ACV_BigSpender_2, ACV_SkillfulSoldier,
        ACV_ExemplarySoldier, ACV_DefeatWickedShroom, ACV_DefeatKingGooey, ACV_DefeatOrcWarrior, ACV_DefeatFreddyLantern,
        ACV_DefeatGiantTurtleSoldier, ACV_DefeatDracuffy, ACV_DefeatSnowmonster, ACV_DefeatCrystalGuardian, ACV_DefeatChompy,
        ACV_DefeatKingCobra, ACV_DefeatGreed, ACV_ShockingTruth, ACV_IsItTheEnd, ACV_LetsSave, ACV_LetsSaveMore, ACV_AreWeRichAlready,
        ACV_TrickyDeal, ACV_TheMeatLovers, ACV_Hoarder, ACV_TrickedByACheekyMerchant,
    }
}
