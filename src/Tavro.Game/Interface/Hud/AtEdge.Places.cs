using Tavro.Engine;
using Tavro.Engine.UI;
using static Tavro.Game.EdgePiece;

namespace Tavro.Game;

/// <summary>
/// All that stands at the edges of the picture while the game runs. Where two want the same place, the one that is named later gives way; where each wants to
/// stand is said below.
/// </summary>
public enum EdgePiece
{
    // What always lies there.
    Health, ClockAndPurse, TouchButtons, Tools, Skills, Map, MenuKeys,

    // What comes and goes, and the errands, which make room for some of it.
    Talk, Answers, Foe, Ribbon, PlaceName, Errands, Achievement, Card, NewsForAll, News, Combo,
}

// Who stands where: to give a piece another place, or to add one, is to change this file and no other.
public sealed partial class AtEdge
{
    /// <summary>With less room beside the tools, a card would be higher than what lies there.</summary>
    private const float NarrowestCard = 300, WidestCard = 600, CardAtSide = 380, CardGap = 14;

    private static bool IsForTwo => TavroGameData.IsForTwo;
    private static bool IsForThumbs => MobileUIController.inMobileMode;
    private At OwnCorner => player == 0 ? At.BottomLeft : At.BottomRight;

    /// <summary>Where it wants to stand in a picture of this size, in the situation that the players are in.</summary>
    /// <param name="size">How wide it is itself.</param>
    private Spot FindSpot(float width, float height, float size) => piece switch
    {
        // Upper left corner, downwards. A menu of the first player lies over the bars of both.
        Health when player > 0 && HasMenu(0) && !Interface.IsUpright => new(At.TopRight, 30, 26) { IsApart = true },
        Health => new(At.TopLeft, 30, 26),
        Map => new(At.TopLeft, 36, 26, 4),

        // Upper right corner, downwards.
        ClockAndPurse => new(At.TopRight, 30, 26),
        TouchButtons => new(At.TopRight, 30, 30, 16) { GoesAside = true },
        Errands => new(At.TopRight, 34, 26) { StaysAtSide = true, HiddenBy = Ribbon },
        Achievement => new(At.TopRight, 40, IsForThumbs ? 26 : 500),

        // Upper edge. In the middle of a narrow picture a ribbon would lie over somebody's health: there it hangs at the side, below clock and name.
        Foe => new(At.Top, FindCentre(FindArena(width), width, size, BossBar.Portrait), 24, 14),
        Ribbon when (width - QuestBanner.Reach) / 2 < FindMiddle(width).Left - 30 => new(At.TopRight, 30, Find(PlaceName) == null ? 26 : 275, 30),
        Ribbon => new(At.Top, 0, 150),
        PlaceName when Interface.IsUpright => new(At.Top, 0, 660),
        PlaceName => new(At.Top, FindCentre(FindMiddle(width), width, size), 120, 16),
        NewsForAll when TavroGameState.HasAnyMenu => new(At.Top, IsForTwo && !TavroGameState.HasMenu ? 0 : -560, 8) { IsApart = true },
        NewsForAll => new(At.Top, 0, TavroUIChapterDisplay.core is { IsShown: true } ? 455 : 285, 19),      // the title of a chapter hangs where they do

        // Lower edge, upwards. The tools of one player lie in the middle; of two, each has a corner, and there all else that is his.
        Tools => IsForTwo ? new(OwnCorner, 40, 18) : new(At.Bottom, 0, 18),
        Skills => IsForTwo ? new(OwnCorner, 40, 18, 19) : new(At.BottomRight, 40, 84, 19),
        MenuKeys => IsForTwo ? new(OwnCorner, 40, 18, 14) : new(At.BottomRight, 36, 30, 14),
        Combo => new(At.BottomRight, 112, IsForThumbs ? 521 : height / 2 - (IsForTwo ? 59 : 199)) { StaysAtSide = true },

        // At the foot a card hides nobody who fights. Only where that is too narrow, or belongs to a thumb, it hangs at the side.
        Card when HasCardsAtFoot(width, player) => new(OwnCorner, 34, 18, CardGap) { GoesAside = true },
        Card when player > 0 => new(At.TopRight, 34, 26, 20) { HiddenBy = Achievement },
        Card => new(At.TopLeft, Find(Map) is { } map ? map.Right + 22 : 34, 26, 20),

        // What a player is told: around his menu, where a finger leaves room only beside the tabs; or beside a thumb that walks; or above all that is his.
        News when HasMenu(player) && TavroPlayer.PlaysByTouch => new(At.TopLeft, 40 + 0.7f * width, 8) { IsApart = true },
        News when HasMenu(player) => new(OwnCorner, 8, 8) { IsApart = true },      // and not over the keys that stand at the foot of it
        News when TavroPlayer.PlaysByTouch => new(OwnCorner, 390, 190, 19),
        News => new(OwnCorner, 40, IsForTwo ? 18 : 190, 19),

        // In a scene, what always lies there is out of the picture.
        Talk => new(At.Bottom, 0, 26) { IsApart = true },
        Answers when TavroUICutscene.core is { IsActive: true } scene => new(At.Bottom, 0, scene.UsesBottomDialog ? 340 : 130) { IsApart = true },
        Answers => new(At.Bottom, 0, Find(Talk) is { } talk ? height - talk.Y + 10 : 130) { IsApart = true },
    };

    private static bool HasMenu(int player) =>
        TavroGameState.HasMenu || TavroPlayerController.core is { players: var players } && player < players.Count && players[player].HasActiveMenu;

    /// <summary>What the corners leave of the upper edge.</summary>
    public static (float Left, float Right) FindMiddle(float width) => (Find(Health)?.Right ?? 0, Find(ClockAndPurse)?.X ?? width);

    /// <summary>What of it is left to a great foe: while one of two looks into his bag, the half of whoever fights on.</summary>
    public static (float Left, float Right) FindArena(float width)
    {
        var middle = FindMiddle(width);
        return !IsForTwo || GameLoop.Current.Interface.IsUpright || HasMenu(0) == HasMenu(1) ? middle
            : HasMenu(0) ? (width / 2, Find(Health, 1)?.X ?? width)
            : (middle.Left, width / 2);
    }

    /// <summary>How far from the middle of the picture something has to stand that is so wide, to lie over neither health nor clock.</summary>
    /// <param name="beyond">It sticks out so far on its left.</param>
    private static float FindCentre((float Left, float Right) free, float width, float size, float beyond = 0)
    {
        float least = free.Left + beyond + size / 2, most = free.Right - size / 2;
        return (least < most ? Math.Clamp(width / 2, least, most) : (least + most) / 2) - width / 2;
    }

    /// <summary>As wide as there is room beside the tools, up to what can be read well.</summary>
    public static float FindCardWidth(float width, int player) =>
        HasCardsAtFoot(width, player) ? MathF.Min(WidestCard, FindFoot(width, player)) : IsForTwo ? NarrowestCard : CardAtSide;

    private static bool HasCardsAtFoot(float width, int player) => !IsForThumbs && FindFoot(width, player) >= NarrowestCard;

    /// <summary>What the tools of a player leave of his half of the lower edge.</summary>
    private static float FindFoot(float width, int player)
    {
        const float edge = 34;
        if (Find(Tools, player) is not { } tools)
            return width / 2 - edge - CardGap;
        return IsForTwo ? width / 2 - (player == 0 ? tools.Right : width - tools.X) - 1.5f * CardGap : tools.X - edge - CardGap;
    }
}
