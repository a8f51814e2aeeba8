using Tavro.Engine.Rendering;

namespace Tavro.Engine.Host;

/// <summary>Draws for nobody: it walks through everything as a real renderer does, and keeps the list of what was in view.</summary>
public sealed class HeadlessRenderer : IRenderer
{
    private readonly Brush _brush = new();

    public Quality Quality { get; set; } = Quality.High;

    /// <summary>The scene objects whose models and figures the last picture showed.</summary>
    public List<SceneObject> Seen { get; } = [];

    /// <summary>How many triangles the effects of the last picture had.</summary>
    public int EffectTriangles { get; private set; }

    public void Draw(GameLoop game, int width, int height)
    {
        var scenery = game.Scenery;
        var view = game.Cameras.Drawn(game.Blend);
        var sight = new Sight(view.Matrix(width / (float)height));
        Seen.Clear();
        foreach (var model in scenery.Models)
            if (sight.Sees(model.PlaceIn(game).Translation, model.Mesh.Radius))
                Seen.Add(model.Object);
        foreach (var figure in scenery.Figures)
            if (sight.Sees(figure.BonesIn(game)[(int)Bone.Hips].Translation, 2))
                Seen.Add(figure.Object);
        _brush.Begin(view, (float)game.Clock.Time, scenery.Landscape);
        foreach (var effect in scenery.Effects)
            effect.Draw(_brush);
        EffectTriangles = (_brush.Covering.Count + _brush.Shining.Count) / 3;
    }
}
