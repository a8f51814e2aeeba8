/*
 * Keeps the sprite names that several screens share as compile-time constants, so a renamed sprite
 * is changed here once and the code using it is then rebuilt.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The signs that are shown from many places.</summary>
public static class TavroGameplayResources
{
    /// <summary>
    /// The attribute covers each constant of this one declaration; a name declared apart from it
    /// needs its own.
    /// </summary>
    [Names<Sprite>]
    public const string
        notif_exclamationRedSprite = "alarm", notif_exclamationYellowSprite = "exclamation", notif_settingSprite = "gear", notif_newMailSprite = "mail",
        notif_characterSkullSprite = "skull", notif_characterBuffedSprite = "spark", notif_mainQuestAcceptSprite = "quest",
        notif_mainQuestInProgressSprite = "questOn", notif_mainQuestCompletedSprite = "questDone",
        notif_sideQuestAcceptSprite = "questSide", notif_sideQuestInProgressSprite = "questSideOn",
        notif_sideQuestCompletedSprite = "questSideDone", notif_saveSprite = "disk",
        notif_lockOnSprite = "aim", coinSprite = "coin", attackSprite = "attack", ideaSprite = "idea",
        headgearSprite = "headgear", clothesSprite = "clothes", wingsSprite = "wings";
}
