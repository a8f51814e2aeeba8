using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The look and sound of a time of day.</summary>
public sealed class SOTimeEventData : IDefinition
{
    public string id = "";

    /// <summary>Dawn 0, Day 1, Noon 2, Dusk 3, Night 4; the clock saves this value.</summary>
    public TGC.TimeEvent timeEvent;

    /// <summary>The clock widget's time icon; the save-slot list.</summary>
    [Names<Sprite>] public string timeEventIcon = "";

    /// <summary>Sun, sky, haze and water at this time.</summary>
    public required Sky sky;

    /// <summary>Ambience loop of this time of day.</summary>
    [Names<Cue>] public string cue_ambience = "";

    string IDefinition.Id => id;
}
