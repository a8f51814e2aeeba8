using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>How a line of a story looks: who says it, with what face, and how well he knows the players. Hearts below 0 are not shown.</summary>
public readonly record struct StoryLine(string Face = "", string Name = "", int Hearts = -1, SOUnitPortraitData? Portrait = null);

/// <summary>A place where lines are said. The dialogue writes them, letter by letter.</summary>
public interface ITavroSayDialog
{
    Dialogue Dialogue { get; }

    /// <summary>The dialogue has begun a line.</summary>
    void Show(in StoryLine line, TavroPlayer? player);
}
