using Tavro.Game;
using static Tavro.Game.TGC.EventSelfSwitch;

namespace Tavro.Content.Stories;

/// <summary>
/// How far the main story is, by what has just happened: the letters that more than their own chapter asks about. docs/main-story.md has all of them. Saves
/// keep the letters.
/// </summary>
internal static class Milestone
{
    public const TGC.EventSelfSwitch
        SpellIsLearnt = Switch_H, LampIsKnown = Switch_J, WickIsShown = Switch_O,
        BridgeIsLost = Switch_P, BridgeIsCrossed = Switch_Q, BoulderIsGone = Switch_R, MountainHasAnswered = Switch_S, TicketIsWanted = Switch_T,
        TicketIsFound = Switch_W, ShoesAreLost = Switch_C1, GlassIsShown = Switch_G1,
        LampIsLit = Switch_J1, EverythingIsGone = Switch_K1, MittenIsFound = Switch_X1, EverythingIsBack = Switch_Y1, StoryIsOver = Switch_A2;
}
