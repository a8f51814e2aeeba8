/*
 * Paints the scene over the given width and height through one of two post programs, graded either
 * way and with a glow where bloom is above zero. For the glow, Draw first blurs the scene into two
 * targets of a quarter of the size, which Resize makes anew. Shaders and targets are created with
 * the object, so the window must be open by then, and Resize must come before the first Draw.
 */
using System.Numerics;
using Raylib_cs;
using Tavro.Engine.Rendering;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>Brings the scene to the screen with bloom, colour grade and vignette.</summary>
internal sealed class Finish
{
    private const float BloomFrom = 0.8f, DayBloom = 0.26f;

    private readonly Shader _plain = Load("post.fs"), _glowing = Load("post.fs", "#define BLOOM\n"), _blur = Load("blur.fs");
    /// <summary>
    /// The program is part of the key, since one name can have a different place in each.
    /// </summary>
    private readonly Dictionary<(uint, string), int> _places = [];
    private bool _areReady;
    /// <summary>
    /// One pixel each, so that the first Resize has something to unload.
    /// </summary>
    private RenderTexture2D _first = Targets.Color(1, 1), _second = Targets.Color(1, 1);

    public void Resize(int width, int height)
    {
        UnloadRenderTexture(_first);
        UnloadRenderTexture(_second);
        _first = Targets.Color(width / 4, height / 4);
        _second = Targets.Color(width / 4, height / 4);
    }

    public void Draw(Texture2D scene, Sky sky, float exposure, Quality quality, int width, int height)
    {
        float bloom = quality.Bloom ? sky.Bloom : 0;
        // A sky bloom of 0.46 becomes 0.34; 0.26 or less becomes 0, which skips both blurs once
        // the first picture is done.
        if (quality.IsSimple)      // there it is worth its time only after dark
            bloom = MathF.Max(0, (bloom - DayBloom) * 1.7f);
        Rlgl.DisableColorBlend();      // each pass covers all that was there
        // The first picture is painted in both ways, so that nobody waits for a program to be made ready when the sun sets.
        if (bloom == 0 || !_areReady)
            Paint(_plain);
        if (bloom > 0 || !_areReady)
        {
            // Across, then down. Only this pass has a threshold, as the next reads what it left.
            // At a width of 1920 the stride is 1/480, four pixels of the scene.
            Blur(scene, _first, new(1f / _first.Texture.Width, 0), BloomFrom);
            Blur(_first.Texture, _second, new(0, 1f / _first.Texture.Height), 0);
            Paint(_glowing);
        }
        _areReady = true;
        Rlgl.EnableColorBlend();

        void Paint(Shader post)
        {
            BeginShaderMode(post);
            if (quality.RichColours)
                SetGrade(post, sky.Lift, sky.Gain, sky.Saturation, exposure);
            else
                SetGrade(post, default, Vector3.One, 0.85f, exposure);
            if (post.Id == _glowing.Id)
            {
                Set(post, "bloom", bloom);
                // The library forgets this texture once its batch is drawn, so it is set anew
                // inside each shader mode.
                SetShaderValueTexture(post, PlaceOf(post, "bloomMap"), _second.Texture);
            }
            Targets.Copy(scene, width, height);
            EndShaderMode();
        }
    }

    /// <summary>Saturation, highlights, shadows and exposure are all sums of products: worked out once here, not for each pixel.</summary>
    private void SetGrade(Shader post, Vector3 lift, Vector3 gain, float saturation, float exposure)
    {
        // The weights of each row add up to 1, so greys stay grey: at saturation 0.85 red takes
        // 0.895, 0.0885 and 0.0165.
        var grey = new Vector3(0.3f, 0.59f, 0.11f) * (1 - saturation);
        Set(post, "gradeR", new Vector4((grey + Vector3.UnitX * saturation) * (gain.X - lift.X), lift.X) * exposure);
        Set(post, "gradeG", new Vector4((grey + Vector3.UnitY * saturation) * (gain.Y - lift.Y), lift.Y) * exposure);
        Set(post, "gradeB", new Vector4((grey + Vector3.UnitZ * saturation) * (gain.Z - lift.Z), lift.Z) * exposure);
    }

    private void Blur(Texture2D from, RenderTexture2D to, Vector2 stride, float threshold)
    {
        BeginTextureMode(to);
        BeginShaderMode(_blur);
        Set(_blur, "stride", stride);
        Set(_blur, "threshold", threshold);
        Targets.Copy(from, to.Texture.Width, to.Texture.Height);
        EndShaderMode();
        Targets.End();
    }

    private void Set<T>(Shader shader, string name, T value) where T : unmanaged => Surface.SetUniform(shader, PlaceOf(shader, name), value);

    private int PlaceOf(Shader shader, string name)
    {
        // A name the program lacks gives -1, which is remembered too.
        if (!_places.TryGetValue((shader.Id, name), out int place))
            _places[(shader.Id, name)] = place = GetShaderLocation(shader, name);
        return place;
    }

    /// <summary>
    /// Null takes the library's own vertex shader. GLSL wants the version first, so defines follow
    /// it.
    /// </summary>
    private static Shader Load(string file, string defines = "") => LoadShaderFromMemory(null, "#version 330\n" + defines + ShaderFiles.Read(file));
}
