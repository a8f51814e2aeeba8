using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>What a part of an island can be like, by the word that legends have for it.</summary>
/// <param name="IsBare">Too many feet: nothing grows there.</param>
internal sealed record RegionLook(
    string Name, string Music, Func<Sky, Sky>? Mood = null, Func<Component>? Air = null, TGC.RegionType Type = TGC.RegionType.Inhabitable, bool IsBare = false)
{
    private static readonly RegionLook[] _all =
    [
        new("teatime", "mus_reach_tea", Skies.FourOClock, static () => new Drifting(Ink.Hex(0xFFF4DC), Ink.Hex(0xFFE3A8)) { Count = 46, Size = 0.045f }),
        new("camp", "mus_reach_camp", Type: TGC.RegionType.SafeSpot, IsBare: true),
        new("royal", "mus_thumb_royal", Skies.Raspberry,
            static () => new Drifting(Ink.Gold, Ink.Hex(0xFF9DB4), Ink.Cream) { Count = 60, Size = 0.06f }, TGC.RegionType.Wilderness),
        new("cloakroom", "mus_peak_cloaks", Skies.LampLit, Type: TGC.RegionType.Wilderness),
        new("bandstand", "mus_pawport_band"),
    ];

    public static RegionLook? Find(string name) => Array.Find(_all, look => look.Name == name);
}
