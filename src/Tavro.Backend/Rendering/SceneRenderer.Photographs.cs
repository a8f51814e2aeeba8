using System.Numerics;
using Raylib_cs;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using static Raylib_cs.Raylib;
using Color = Raylib_cs.Color;
using Mesh = Tavro.Engine.Rendering.Mesh;

namespace Tavro.Backend;

/// <summary>Pictures of single things and figures, for the icons of the interface.</summary>
public sealed partial class SceneRenderer
{
    private static readonly Sky _photoLight = new(
        new(-0.6f, 1, 0.9f), new(0.95f, 0.82f, 0.62f), new(0.33f, 0.38f, 0.48f),
        new(0.3f, 0.26f, 0.22f), Vector3.One, default, default, 0, 0, default, Vector3.One, 1, 0);

    /// <summary>What a rim leaves of the colours beside it: nothing is black.</summary>
    private static readonly Color _rimTone = new(92, 62, 60, 255);

    /// <summary>The pictures that moving figures are drawn on, by the texture that shows them.</summary>
    private readonly Dictionary<uint, (RenderTexture2D Large, RenderTexture2D Final)> _films = [];

    public Sprite Photograph(Mesh mesh, Vector3 turn, int size)
    {
        float height = 2 * mesh.Radius * 0.8f;
        var place = Matrix4x4.CreateTranslation(-mesh.Middle) * Shape.Turn(turn.Y, turn.X, turn.Z);
        return Photograph(new(new Vector3(0.55f, 0.75f, 1) * 6, default) { OrthographicHeight = height }, size, () => _surfaces.Model.Draw(mesh, place));
    }

    public Sprite Photograph(Rig rig, in Pose pose, int size, bool withShoulders)
    {
        var bones = new Matrix4x4[Rig.BoneCount];
        rig.Place(pose, 1, Matrix4x4.Identity, bones);
        if (withShoulders)      // the camera stays where it is, so that whoever leans forward comes nearer
        {
            var heart = rig.Heart ?? rig.Joints[Bone.Head] + new Vector3(0, 0.28f, 0) * rig.Bust;
            return Photograph(
                new(heart + new Vector3(1.5f, 0.5f, 6), heart) { OrthographicHeight = 1.3f * rig.Bust },
                size, () => _surfaces.Figure.DrawFigure(rig.Mesh, bones), rim: 0.012f, isCut: true);
        }
        var middle = rig.IsShownWhole
            ? rig.Mesh.Middle
            : Vector3.Transform(rig.Parts[Bone.Head].Build().Middle, bones[(int)Bone.Head]) + new Vector3(0, -0.08f, 0);
        return Photograph(
            new(middle + new Vector3(1.2f, rig.IsShownWhole ? 3 : 0.88f, 6), middle) { OrthographicHeight = rig.IsShownWhole ? 1.6f * rig.Mesh.Radius : 1.15f },
            size, () => _surfaces.Figure.DrawFigure(rig.Mesh, bones));
    }

    public Sprite Film(Rig rig, in Pose pose, IReadOnlyList<HeldThing> held, float turn, Sprite? before, int size)
    {
        const float height = 2.6f, middle = 1.2f;      // room for the tallest hat
        var bones = new Matrix4x4[Rig.BoneCount];
        rig.Place(pose, 1, Matrix4x4.CreateRotationY(turn * (MathF.PI / 180)), bones);
        if (before == null || !_films.TryGetValue(before.Texture.Id, out var film))
        {
            film = (Targets.Color(size * 2, size * 2), Targets.Color(size, size));
            _films[film.Final.Texture.Id] = film;
        }
        Photograph(new(new Vector3(0, middle + 1, 6), new(0, middle, 0)) { OrthographicHeight = height }, size, film.Large, film.Final, () =>
        {
            _surfaces.Figure.DrawFigure(rig.Mesh, bones);
            foreach (var thing in held)
                _surfaces.Figure.DrawHeld(thing.Mesh, thing.PlaceOn(rig, bones));
        }, rim: 0);      // on its stage a figure is as it is in the world
        return before ?? new(new(film.Final.Texture.Id, size, size), new(0, size, size, -size));
    }

    public Sprite Paint(Drawing drawing, int size) => DrawnIcons.Paint(drawing, size);

    /// <summary>Draws large, stamps the dark outline around a circle, puts the picture on top and reduces it.</summary>
    /// <param name="rim">Its width, as a part of the picture's.</param>
    /// <param name="isCut">The thing goes on beyond the picture, where it has no rim.</param>
    private Sprite Photograph(in View view, int size, Action draw, float rim = 0.024f, bool isCut = false)
    {
        var (large, final) = (Targets.Color(size * 2, size * 2), Targets.Color(size, size));
        Photograph(view, size, large, final, draw, rim, isCut);
        UnloadRenderTexture(large);
        GenTextureMipmaps(ref final.Texture);
        SetTextureFilter(final.Texture, TextureFilter.Trilinear);
        Rlgl.UnloadFramebuffer(final.Id);      // with the depth that it had; the texture stays
        return new(new(final.Texture.Id, size, size), new(0, size, size, -size));
    }

    private void Photograph(in View view, int size, in RenderTexture2D large, in RenderTexture2D final, Action draw, float rim, bool isCut = false)
    {
        const int stamps = 16;
        var light = _photoLight;
        SetLight(_surfaces.Usual, null, view, light, Extras.None, Matrix4x4.CreateTranslation(9, 9, 0), time: 0);      // outside the shadow map all is lit
        BeginTextureMode(large);
        ClearBackground(Color.Blank);
        Rlgl.SetClipPlanes(Near, Far);
        BeginMode3D(ToCamera(view));
        draw();
        EndMode3D();
        Targets.End();

        BeginTextureMode(final);
        ClearBackground(Color.Blank);
        BeginBlendMode(BlendMode.AlphaPremultiply);
        var whole = new Rectangle(0, 0, large.Texture.Width, -large.Texture.Height);
        rim *= size;
        float edge = isCut ? 0 : rim, inside = size - 2 * edge;
        for (int i = 0; rim > 0 && i < stamps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / stamps);
            DrawTexturePro(large.Texture, whole, new(edge + sin * rim, edge + cos * rim, inside, inside), default, 0, _rimTone);
        }
        DrawTexturePro(large.Texture, whole, new(edge, edge, inside, inside), default, 0, Color.White);
        EndBlendMode();
        Targets.End();
    }
}
