namespace Tavro.Engine.Rendering;

/// <summary>Draws what a game holds.</summary>
public interface IRenderer
{
    Quality Quality { get; set; }

    /// <summary>What draws; empty where nothing does.</summary>
    string CardName => "";

    /// <summary>Asked in each step while a scene waits to be shown: begins what takes long, and says when it is done.</summary>
    bool Prepare(Landscape landscape) => true;

    void Draw(GameLoop game, int width, int height);
}
