/*
 * Draws one picture of the game world into an off-screen texture and passes it, with an exposure,
 * to the finishing step. Draw first fits the targets and the landscape to the game, fills the
 * shadow and lamp maps and hands the light to the surfaces. Then it draws models, figures, groves,
 * ground, outlines and effects into the scene texture. Surfaces are shared and keep what they were
 * last given, so tint, holes and offsets must be set before the draw that needs them. A change of
 * Quality takes effect partly at once and partly in the next Draw.
 */
using System.Numerics;
using Raylib_cs;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using static Raylib_cs.Raylib;
using Color = Raylib_cs.Color;
using Mesh = Tavro.Engine.Rendering.Mesh;

namespace Tavro.Backend;

/// <summary>Shadows, lamp map, scene, effects, bloom and grade, in this order.</summary>
public sealed partial class SceneRenderer : IRenderer, IIconMaker
{
    private const float Near = 0.5f, Far = 200, FogLength = 24, ThickFogLength = 10, ThickFogNearer = 7;

    /// <summary>So many pictures uncover a new world, and have enough to do.</summary>
    private const int Opening = 60;

    private readonly Texture2D _noise = PaintedTextures.Noise(), _closeUp = GroundCloseUp.Paint();
    private readonly LampMap _lamps = new();
    private readonly Finish _finish = new();
    private readonly Brush _brush = new();
    private readonly LooseTriangles _loose = new();
    private readonly Holes _holes = new();
    private readonly Lookalikes _lookalikes = new();
    private readonly EyeAdaptation _eyes = new();
    /// <summary>
    /// One triangle with all its corners in the same point: it has no area, so rehearsing a program
    /// with it leaves no mark on the picture.
    /// </summary>
    private readonly Mesh _speck = new(new Vector3[3], new Vector3[3], new Vector2[3], new Rgba[3], [0, 1, 2]);
    /// <summary>
    /// Pairs still waiting for their rehearsal. LoadShaders fills the queue and Draw takes at most
    /// one for each picture.
    /// </summary>
    private readonly Queue<(Surface Surface, Extras Extras)> _unused = [];
    private Surfaces _surfaces = null!;
    private ShadowMap _shadows = null!;
    private RenderTexture2D _scene;
    private Landscape? _landscape;
    private Quality _quality;
    private (int, int) _size;
    /// <summary>
    /// What the card was last told. It starts at sharpness 1, which needs no telling.
    /// </summary>
    private (uint Ground, int Sharpness) _sharpened = (0, 1);
    private double _drawnAt;
    /// <summary>
    /// Counts pictures since the landscape last changed, and stands still while there is none.
    /// </summary>
    private int _pictures;

    public SceneRenderer(Quality quality)
    {
        _quality = quality;
        LoadShaders();
    }

    public Quality Quality
    {
        get => _quality;
        set
        {
            bool isNew = value.IsSimple != _quality.IsSimple;
            _quality = value;
            // Resize compares only the size of the window, so forgetting it is what makes the next
            // Draw build the scene texture with the new scale.
            _size = default;
            if (isNew)
            {
                _shadows.Unload();
                foreach (var surface in _surfaces.All)
                    surface.Unload();
                // The new quality must be stored by now, because LoadShaders reads it; and the old
                // surfaces and shadow map must be unloaded, because it overwrites the fields that
                // hold them.
                LoadShaders();
            }
            _shadows.Side = ShadowSide;
        }
    }

    public string CardName => GraphicsCard.Name;

    /// <summary>Machines without a graphics card get the smallest.</summary>
    private int ShadowSide => _quality.IsSimple ? 512 : _quality.Shadows switch
    {
        ShadowQuality.Off or ShadowQuality.Low => 512, ShadowQuality.High => 1024, ShadowQuality.VeryHigh => 2048,
    };

    /// <summary>
    /// Asks for the same side as SetLight does later, so that what is prepared here is what gets
    /// drawn.
    /// </summary>
    public bool Prepare(Landscape landscape) => landscape.Painting.Prepare(DetailOf(landscape));

    /// <summary>
    /// Fine paintings get twice the detail, up to the limit: 512 becomes 1024, but 2048 stays 2048.
    /// </summary>
    private int DetailOf(Landscape landscape) => Math.Min(_quality.GroundDetail * (landscape.Painting.IsFine ? 2 : 1), 2048);

    public void Draw(GameLoop game, int width, int height)
    {
        // A window without area has no aspect, and no texture can be made for it.
        if (width <= 0 || height <= 0)
            return;
        var (scenery, sky) = (game.Scenery, game.Scenery.Sky);
        Resize(width, height);
        ChangeLandscape(scenery.Landscape);
        game.Cameras.Aspect = width / (float)height;
        var view = game.Cameras.Drawn(game.Blend);
        if (view.Position == view.Target)      // no camera has looked yet
            view = View.Above(default, 22);
        scenery.LetModelsRest();

        if (_quality.Shadows == ShadowQuality.Off)
            _shadows.Clear();
        else
            _shadows.Draw(game, view, sky.SunFrom);
        bool isLit = sky.Lamps > 0 || scenery.Lamps.Exists(static lamp => lamp.IsOnByDay);
        // When no lamp burns the map keeps its old content, and leaving out Extras.Lamps below
        // tells the surfaces so.
        if (isLit)
            _lamps.Draw(scenery, view.Target, sky.Lamps);
        // Runs ahead of the clock by the part of a step that Blend stands for, so that movement in
        // the shaders does not jerk: at Blend 0.5 and Scale 1 it is half a RealDelta later.
        float time = (float)game.Clock.Time + game.Blend * Clock.RealDelta * game.Clock.Scale;
        var extras = (isLit ? Extras.Lamps : Extras.None) | (sky.Wet > 0 ? Extras.Wet : Extras.None);
        SetLight(_surfaces.Usual, scenery.Landscape, view, sky, extras, _shadows.Matrix, time);
        // The hiding surfaces get light and holes only in pictures where Find succeeds. Whoever
        // draws with them has to ask _holes first, as DrawScene and DrawFigure do.
        if (_holes.Find(game, view, new(_scene.Texture.Width, _scene.Texture.Height)))
        {
            SetLight(_surfaces.Hiding, scenery.Landscape, view, sky, extras, _shadows.Matrix, time);
            foreach (var surface in _surfaces.Hiding)
                _holes.Give(surface);
        }

        // The lamp map must be finished by now: it begins and ends a target of its own, and
        // texture modes do not nest.
        BeginTextureMode(_scene);
        ClearBackground(ToColor(sky.Fog));
        // BeginMode3D makes its projection from these planes, so they come first.
        Rlgl.SetClipPlanes(Near, Far);
        BeginMode3D(ToCamera(view));
        DrawScene(game);
        DrawEffects(scenery, view, time);
        // A program is only made ready when it first draws. That takes up to a fifth of a second, which nobody must feel when the first rain falls.
        if (scenery.Landscape != null && ++_pictures > Opening && _unused.TryDequeue(out var next))
        {
            // Comes after all other drawing, since SetLight switches the surface to the extras of
            // the rehearsal. The next Draw sets the usual ones again.
            SetLight([next.Surface], scenery.Landscape, view, sky, next.Extras, _shadows.Matrix, time);
            next.Surface.Rehearse(_speck);
        }
        EndMode3D();
        Targets.End();
        _finish.Draw(_scene.Texture, sky, Expose(game, view.Target, sky), _quality, width, height);
    }

    private float Expose(GameLoop game, Vector3 focus, Sky sky)
    {
        float seconds = (float)(game.Clock.RealTime - _drawnAt);
        // Kept up even while adaptation is off; otherwise switching it on would count the whole
        // time since as one long step.
        _drawnAt = game.Clock.RealTime;
        if (_quality.EyeAdaptation)
            _eyes.Look(sky, LampMap.LightAt(game.Scenery, focus, sky.Lamps), seconds);
        else
            _eyes.Close();
        return _eyes.Exposure;
    }

    private void LoadShaders()
    {
        _surfaces = new(_quality.IsSimple);
        _shadows = new(_quality.IsSimple) { Side = ShadowSide };
        // After a change of quality the queue may still hold surfaces that have been unloaded.
        _unused.Clear();
        foreach (var surface in _surfaces.All)
            foreach (var extras in surface.Choices)
                _unused.Enqueue((surface, extras));
    }

    private void Resize(int width, int height)
    {
        if (_size == (width, height))
            return;
        if (_scene.Id != 0)
            UnloadRenderTexture(_scene);
        _size = (width, height);
        // Limits the lines that are shaded: with Scale 1 and MostLines 1080, a window of 3840 by
        // 2160 gets a scene of 1920 by 1080, while one of 720 lines keeps its size. The finish
        // works at the full size of the window.
        float scale = _quality.Scale * MathF.Min(1, _quality.MostLines / (float)height);
        _scene = Targets.Color((int)(width * scale), (int)(height * scale));
        _finish.Resize(width, height);
    }

    /// <summary>The island left behind takes 20 MB on the graphics card with it.</summary>
    private void ChangeLandscape(Landscape? landscape)
    {
        if (landscape == _landscape)
            return;
        // Takes the painting, the pieces and the sea off the card. The landscape itself stays
        // usable, as OnCard loads its painting again when asked.
        if (_landscape != null)
            PaintedTextures.Unload(_landscape);
        CardMeshes.UnloadForgotten();
        _landscape = landscape;
        // Holds the rehearsals back until the new world has had its opening pictures.
        _pictures = 0;
    }

    /// <summary>Hands the light of this picture to every surface.</summary>
    private void SetLight(Surface[] surfaces, Landscape? landscape, in View view, Sky sky, Extras extras, in Matrix4x4 sunMatrix, float time)
    {
        foreach (var surface in surfaces)
        {
            surface.Use(extras);
            surface.ResetTint();
            surface.Bind(1, "shadowMap", _shadows.Depth);
            surface.Bind(2, "lampMap", _lamps.Texture);
            surface.Bind(3, "noiseMap", _noise);
            // Photographs pass no landscape, and neither does a game without a world; ground and
            // rock are then left as they were.
            if (landscape != null)
            {
                surface.Bind(4, "ground", Sharpened(landscape.OnCard(DetailOf(landscape))));
                surface.Set("groundSize", landscape.Painting.Size);
                surface.Set("rockDark", landscape.Rock.Dark);
                surface.Set("rockLight", landscape.Rock.Light);
                if (surface == _surfaces.Ground || surface == _surfaces.Cliff)
                {
                    surface.Bind(5, "closeUp", _closeUp);
                    surface.Set("loose", landscape.Painting.IsLoose ? 1f : 0);
                }
            }
            surface.Set("sunMatrix", sunMatrix);
            surface.Set("sunDir", Vector3.Normalize(sky.SunFrom));
            surface.Set("sunColor", sky.Sun);
            surface.Set("skyColor", sky.Zenith);
            surface.Set("bounceColor", sky.Bounce);
            surface.Set("fogColor", sky.Fog);
            surface.Set("shallow", sky.Shallow);
            surface.Set("deep", sky.Deep);
            surface.Set("eye", view.Position);
            // The third number turns metres from the focus into parts of the lamp map: 26 m give
            // 0.5, its edge. The fourth has the same lower limit of a half that LampMap.Draw
            // reckons with: at night 0.25 a lamp is drawn at 0.5 of its power, and times 0.5 that
            // is 0.25 again.
            surface.Set("focus", new Vector4(view.Target.X, view.Target.Z, 0.5f / LampMap.Reach, MathF.Max(sky.Lamps, 0.5f)));
            surface.Set("level", MathF.Max(0, view.Target.Y - 1.6f));
            // Where the fog begins, and one divided by its length. At a view distance of 20 clear
            // air gives 22 and 1/24, full haze 15 and 1/10. Without fog the second number is 0.
            surface.Set(
                "fog", new Vector2(view.Distance + 2 - sky.Haze * ThickFogNearer, _quality.Fog ? 1 / float.Lerp(FogLength, ThickFogLength, sky.Haze) : 0));
            surface.Set("time", time);
            surface.Set("wet", sky.Wet);
            // Full evening is reached when the lamps are at about 0.53.
            surface.Set("evening", Math.Clamp(sky.Lamps * 1.9f, 0, 1));
        }
    }

    /// <summary>The card is told only when something has changed.</summary>
    private Texture2D Sharpened(Texture2D ground)
    {
        const int MostLookUps = 0x3000;
        // This runs for each surface that is lit, so an unchanged pair must cost nothing. A new
        // texture at sharpness 1 needs no call either, but going back from 8 to 1 does, which is
        // why the old value is asked too.
        if (_sharpened != (ground.Id, _quality.GroundSharpness) && (_quality.GroundSharpness > 1 || _sharpened.Sharpness > 1))
            Rlgl.TextureParameters(ground.Id, MostLookUps, _quality.GroundSharpness);
        _sharpened = (ground.Id, _quality.GroundSharpness);
        return ground;
    }

    private void DrawScene(GameLoop game)
    {
        var scenery = game.Scenery;
        var sight = new Sight(ShadowMap.ViewProjection());
        foreach (var model in scenery.Models)
        {
            var place = model.PlaceIn(game);
            var (middle, radius) = model.Mesh.BallIn(place);
            if (!sight.Sees(middle, radius))
                continue;
            bool hides = model.MayHide && _holes.Touch(middle, radius);
            // A copy carries only its place and, in the spare cells of that matrix, a colour.
            // Whatever is see-through, flashes or is cut by a hole must be drawn alone with its
            // full tint.
            if (!hides && model.Tint is { Alpha: >= 1 } tint && tint.Flash == default)
            {
                _lookalikes.Add(model.Mesh, place, tint.Colour);
                continue;
            }
            var surface = hides ? _surfaces.HidingModel : _surfaces.Model;
            surface.Tint = model.Tint;
            surface.Draw(model.Mesh, place);
        }
        // Also empties the collection, so nothing is carried over into the next picture.
        _lookalikes.Draw(_surfaces.Copies);
        foreach (var figure in scenery.Figures)
            DrawFigure(figure, game, sight);
        // Only the first bender counts. Without one the vector is zero, and so is its reach.
        _surfaces.Plant.Set("bender", scenery.Benders is [var bender, ..] ? new Vector4(bender.Object.Drawn(game).Translation, bender.Reach) : default);
        foreach (var grove in scenery.Groves)
        {
            // A grove is not tested against the holes as single models are: one open hole anywhere
            // switches it to the hiding surface.
            var surface = grove.MayHide && _holes.AreOpen ? _surfaces.HidingPlant : _surfaces.Plant;
            surface.DrawCopies(grove.Mesh, grove.Seen(sight, grove.IsGrass ? _quality.Grass : 1));
        }

        // The ground comes last, so that what is hidden is never shaded.
        if (scenery.Landscape is { } landscape)
        {
            DrawGround(_surfaces.Ground, landscape.Ground, sight);
            DrawGround(_surfaces.Cliff, landscape.Cliffs, sight);
            if (landscape.HasSea)
                _surfaces.Water.Draw(landscape.Sea, Matrix4x4.Identity);
        }
        DrawOutlines(game, sight);
    }

    private static void DrawGround(Surface surface, List<Mesh> pieces, in Sight sight)
    {
        // The pieces already lie in world coordinates, so their own ball is tested as it is and
        // they are drawn without a place.
        foreach (var piece in pieces)
            if (sight.Sees(piece.Middle, piece.Radius))
                surface.Draw(piece, Matrix4x4.Identity);
    }

    /// <summary>Draws what has an outline in one colour on all sides of its place, and then itself once more on top.</summary>
    private void DrawOutlines(GameLoop game, in Sight sight)
    {
        // The width is a part of half the height of the picture. The line is a hand's breadth nearer than the thing, or the ground would
        // hide it along the foot; and the thing on top of it a little more.
        const float width = 0.0062f, nearer = 0.06f, nearest = 0.11f;
        var scenery = game.Scenery;
        if (!scenery.Models.Exists(static model => model.Outline != null) && !scenery.Figures.Exists(static figure => figure.Outline != null))
            return;
        // The stamps still respect the depth of the scene but leave none of their own, so they
        // cannot hide one another or the thing that is drawn on top.
        Rlgl.DisableDepthMask();
        // Once is enough for the models. Figures need Give again for each, with their own object.
        _holes.Give(_surfaces.HidingModelOutline);
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            // Eight steps of 45 degrees. The part to the side is divided by the aspect to make the
            // line equally wide all round: at aspect 2 it is 0.0031 of half the width, which is
            // 0.0062 of half the height.
            foreach (var surface in _surfaces.Outlines)
                surface.Set("aside", new Vector3(cos / game.Cameras.Aspect * width, sin * width, nearer));
            foreach (var model in scenery.Models)
                if (model.Outline is { } line && IsWanted(line, cos, sin))
                {
                    var surface = model.MayHide && _holes.AreOpen ? _surfaces.HidingModelOutline : _surfaces.ModelOutline;
                    surface.Tint = new() { Colour = line.Colour };
                    surface.Draw(model.Mesh, model.PlaceIn(game));
                }
            foreach (var figure in scenery.Figures)
                if (figure.Outline is { } line && IsWanted(line, cos, sin))
                {
                    bool hides = figure.MayHide && _holes.AreOpen;
                    var surface = hides ? _surfaces.HidingFigureOutline : _surfaces.FigureOutline;
                    if (hides)
                        _holes.Give(surface, figure.Object);
                    surface.Tint = new() { Colour = line.Colour };
                    DrawFigure(figure, game, surface);
                }
        }
        Rlgl.EnableDepthMask();
        SetNearer(nearest);
        foreach (var model in scenery.Models)
            if (model.Outline != null)
            {
                var surface = model.MayHide && _holes.AreOpen ? _surfaces.HidingModel : _surfaces.Model;
                surface.Tint = model.Tint;
                surface.Draw(model.Mesh, model.PlaceIn(game));
            }
        foreach (var figure in scenery.Figures)
            if (figure.Outline != null)
                DrawFigure(figure, game, sight);
        // The offset stays in the surfaces until it is set again; left at 0.11, the next picture
        // would draw its models too near.
        SetNearer(0);
    }

    private void SetNearer(float metres)
    {
        foreach (var surface in (ReadOnlySpan<Surface>)[_surfaces.Model, _surfaces.HidingModel, _surfaces.Figure, _surfaces.FadingFigure])
            surface.Set("aside", new Vector3(0, 0, metres));
    }

    /// <summary>
    /// A slanted stamp needs both its sides, a straight one only its own: up and right at 0.7 each
    /// asks for Top and Right, straight up only for Top. The margin of 0.1 absorbs the rounding of
    /// sine and cosine, which seldom give an exact 0.
    /// </summary>
    private static bool IsWanted(in Outline line, float right, float up) =>
        (right > -0.1f || line.Left) && (right < 0.1f || line.Right) && (up > -0.1f || line.Bottom) && (up < 0.1f || line.Top);

    private void DrawFigure(Figure figure, GameLoop game, in Sight sight)
    {
        // A ball around a point 1 m above the feet. It grows with the scale but does not shrink:
        // scale 1.5 gives a radius of 3, scale 0.5 still 2.
        if (!sight.Sees(figure.Object.Position + Vector3.UnitY, 2 * MathF.Max(1, figure.Object.Scale.Y)))
            return;
        bool hides = figure.MayHide && _holes.AreOpen;
        // Hiding goes before fading: while holes are open, a see-through figure that may hide
        // takes the hiding surface.
        var surface = hides ? _surfaces.HidingFigure : figure.Tint.Alpha < 1 ? _surfaces.FadingFigure : _surfaces.Figure;
        if (hides)
            _holes.Give(surface, figure.Object);
        surface.Tint = figure.Tint;
        DrawFigure(figure, game, surface);
    }

    private static void DrawFigure(Figure figure, GameLoop game, Surface surface)
    {
        // Held things are placed by the same bones as the body, so that they stay in the hand.
        var bones = figure.BonesIn(game);
        surface.DrawFigure(figure.Rig.Mesh, bones);
        foreach (var held in figure.Held)
            surface.DrawHeld(held.Mesh, held.PlaceOn(figure.Rig, bones));
    }

    private void DrawEffects(Scenery scenery, in View view, float time)
    {
        _brush.Begin(view, time, scenery.Landscape);
        if (_quality.AmbientShade)
            foreach (var figure in scenery.Figures)
                _brush.Shade(figure.ShadePlace, figure.ShadeNow * figure.Object.Scale.X);
        scenery.SortEffects();
        foreach (var effect in scenery.Effects)
        {
            // The brush is shared, and an effect may have left it shining.
            _brush.Shine = false;
            effect.Draw(_brush);
        }
        // The brush has only collected corners until now. The glow comes second, or the covering
        // triangles would be blended over it.
        DrawTriangles(_brush.Covering, BlendMode.Alpha);
        DrawTriangles(_brush.Shining, BlendMode.Additive);
    }

    private void DrawTriangles(List<EffectCorner> corners, BlendMode mode)
    {
        if (corners.Count == 0)
            return;
        // What the library still holds back must go out before the states change, or it would be
        // drawn with these.
        Rlgl.DrawRenderBatchActive();
        BeginBlendMode(mode);
        // The triangles are still hidden by the scene but not by each other, and are seen from
        // both sides. All of this is undone below for whatever is drawn next.
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        _loose.Draw(corners);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
        EndBlendMode();
    }

    /// <summary>
    /// The library reads the fourth value as a height in an orthographic camera and as an angle in
    /// a perspective one. A height of 0 means perspective.
    /// </summary>
    private static Camera3D ToCamera(in View view) => view.OrthographicHeight > 0
        ? new(view.Position, view.Target, Vector3.UnitY, view.OrthographicHeight, CameraProjection.Orthographic)
        : new(view.Position, view.Target, Vector3.UnitY, view.FieldOfView, CameraProjection.Perspective);

    private static Color ToColor(Vector3 colour)
    {
        var (r, g, b, _) = Rgba.From(colour);
        return new(r, g, b, (byte)255);
    }
}
