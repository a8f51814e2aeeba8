using Tavro.Engine;
using Tavro.Engine.Audio;

namespace Tavro.Game;

/// <summary>Played with the title of a chapter.</summary>
public sealed class SOGameChapterData : IDefinition
{
    public string id = "";
    public int number;
    [Names<Cue>] public string showCue = "";

    string IDefinition.Id => id;
}
