using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>
/// The depth seen from the sun, around the point looked at. What stands still is drawn only when the view has moved a few steps or
/// something changed; each picture copies that map and adds what moves.
/// </summary>
internal sealed class ShadowMap(bool isSimple)
{
    /// <summary>It divides every <see cref="Side"/>: a step of so many and a half texels would move the edges of all shadows.</summary>
    private const int StepsAcross = 16;

    private const float ReachPerDistance = 0.68f, Near = 1, Far = 81, SunDistance = 41;

    private RenderTexture2D _map, _still;
    private readonly Surface _ground = new("model.vs", null, "");
    private readonly Surface _models = new("model.vs", null, "#define INSTANCED\n");
    private readonly Surface _plants = new("model.vs", null, "#define INSTANCED\n#define WIND\n");
    private readonly Surface _figures = new("model.vs", null, "#define FIGURE\n");
    private readonly Lookalikes _lookalikes = new();
    private (int Version, Vector3 From, float Reach) _drawn;
    private bool _isEmpty;

    /// <summary>Pixels along each side: the more, the sharper the edge of a shadow.</summary>
    public int Side
    {
        get;
        set
        {
            if (value == field)
                return;
            if (field > 0)
                UnloadMaps();
            _map = Targets.Depth(value);
            _still = Targets.Depth(value);
            _drawn = default;
            _isEmpty = false;
            field = value;
        }
    }

    public Texture2D Depth => _map.Depth;

    /// <summary>Leads from the world into the map.</summary>
    public Matrix4x4 Matrix { get; private set; }

    public void Draw(GameLoop game, in View view, Vector3 sunFrom)
    {
        _isEmpty = false;
        var sun = PlaceSun(view, Vector3.Normalize(sunFrom), out float reach);
        var scenery = game.Scenery;
        Rlgl.SetClipPlanes(Near, Far);
        Rlgl.DisableBackfaceCulling();
        if (_drawn != (scenery.StillVersion, sun.Position, reach))
        {
            _drawn = (scenery.StillVersion, sun.Position, reach);
            BeginTextureMode(_still);
            ClearBackground(Color.White);
            BeginMode3D(sun);
            DrawStill(scenery, (float)game.Clock.Time);
            EndMode3D();
            Targets.End();
        }
        CopyStill();
        BeginTextureMode(_map);
        BeginMode3D(sun);
        Matrix = ViewProjection();
        DrawMoving(game);
        EndMode3D();
        Targets.End();
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Nothing is in the shade.</summary>
    public void Clear()
    {
        if (_isEmpty)
            return;
        _isEmpty = true;
        _drawn = default;
        BeginTextureMode(_map);
        ClearBackground(Color.White);
        Targets.End();
    }

    public void Unload()
    {
        UnloadMaps();
        foreach (var surface in (ReadOnlySpan<Surface>)[_ground, _models, _plants, _figures])
            surface.Unload();
    }

    private void UnloadMaps()
    {
        Rlgl.UnloadFramebuffer(_map.Id);
        Rlgl.UnloadFramebuffer(_still.Id);
    }

    /// <summary>The map moves in whole steps, or the edges of shadows would shimmer when the camera does.</summary>
    private static Camera3D PlaceSun(in View view, Vector3 sunFrom, out float reach)
    {
        reach = MathF.Round(view.Distance) * ReachPerDistance;
        float step = 2 * reach / StepsAcross;
        var turn = Matrix4x4.CreateLookAt(sunFrom, Vector3.Zero, Vector3.UnitY);
        var focus = Vector3.Transform(view.Target, turn);
        focus = new(MathF.Round(focus.X / step) * step, MathF.Round(focus.Y / step) * step, MathF.Round(focus.Z));
        Matrix4x4.Invert(turn, out var back);
        var middle = Vector3.Transform(focus, back);
        return new(middle + sunFrom * SunDistance, middle, Vector3.UnitY, 2 * reach, CameraProjection.Orthographic);
    }

    private void DrawStill(Scenery scenery, float time)
    {
        var sight = new Sight(ViewProjection());
        _plants.Set("time", time);
        foreach (var piece in scenery.Landscape?.Pieces ?? [])
            if (sight.Sees(piece.Middle, piece.Radius))
                _ground.Draw(piece, Matrix4x4.Identity);
        DrawModels(GameLoop.Current, sight, areStill: true);
        foreach (var grove in scenery.Groves)
            if (grove.CastsShadow)
                _plants.DrawCopies(grove.Mesh, grove.Seen(sight, 1));
    }

    private void DrawMoving(GameLoop game)
    {
        var sight = new Sight(Matrix);
        DrawModels(game, sight, areStill: false);
        foreach (var figure in game.Scenery.Figures)
        {
            if (!figure.CastsShadow || !sight.Sees(figure.Object.Position + Vector3.UnitY, 2 * MathF.Max(1, figure.Object.Scale.Y)))
                continue;
            var bones = figure.BonesIn(game);
            _figures.DrawFigure(isSimple ? figure.Rig.Simple : figure.Rig.Mesh, bones);
            foreach (var held in figure.Held)
                _figures.DrawHeld(held.Mesh, held.PlaceOn(figure.Rig, bones));
        }
    }

    /// <summary>What the sun sees beside the map casts no shadow into it.</summary>
    private void DrawModels(GameLoop game, in Sight sight, bool areStill)
    {
        foreach (var model in game.Scenery.Models)
        {
            if (model.IsStill != areStill || !model.CastsShadow)
                continue;
            var place = model.PlaceIn(game);
            var (middle, radius) = model.Mesh.BallIn(place);
            if (sight.Sees(middle, radius))
                _lookalikes.Add(model.Mesh, place, Vector3.One);
        }
        _lookalikes.Draw(_models);
    }

    private void CopyStill()
    {
        const uint read = 0x8CA8, draw = 0x8CA9;
        const int depth = 0x100;
        Rlgl.BindFramebuffer(read, _still.Id);
        Rlgl.BindFramebuffer(draw, _map.Id);
        rlBlitFramebuffer(0, 0, Side, Side, 0, 0, Side, Side, depth);
    }

    internal static Matrix4x4 ViewProjection() => Matrix4x4.Transpose(Rlgl.GetMatrixModelview()) * Matrix4x4.Transpose(Rlgl.GetMatrixProjection());

    // The binding of the library declares this one without its parameters.
    [DllImport("raylib")]
    private static extern void rlBlitFramebuffer(int sourceX, int sourceY, int sourceWidth, int sourceHeight, int x, int y, int width, int height, int mask);
}
