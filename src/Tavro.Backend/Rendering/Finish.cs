using System.Numerics;
using Raylib_cs;
using Tavro.Engine.Rendering;
using static Raylib_cs.Raylib;

namespace Tavro.Backend;

/// <summary>Brings the scene to the screen with bloom, colour grade and vignette.</summary>
internal sealed class Finish
{
    private const float BloomFrom = 0.8f;

    private readonly Shader _post = Load("post.fs"), _blur = Load("blur.fs");
    private readonly Dictionary<(uint, string), int> _places = [];
    private RenderTexture2D _first = Targets.Color(1, 1), _second = Targets.Color(1, 1);

    public void Resize(int width, int height)
    {
        UnloadRenderTexture(_first);
        UnloadRenderTexture(_second);
        (_first, _second) = (Targets.Color(width / 4, height / 4), Targets.Color(width / 4, height / 4));
    }

    public void Draw(Texture2D scene, Sky sky, float exposure, Quality quality, int width, int height)
    {
        Rlgl.DisableColorBlend();      // each pass covers all that was there
        if (quality.Bloom)
        {
            Blur(scene, _first, new(1f / _first.Texture.Width, 0), BloomFrom);
            Blur(_first.Texture, _second, new(0, 1f / _first.Texture.Height), 0);
        }
        BeginShaderMode(_post);
        Set(_post, "lift", quality.RichColours ? sky.Lift : default);
        Set(_post, "gain", quality.RichColours ? sky.Gain : Vector3.One);
        Set(_post, "saturation", quality.RichColours ? sky.Saturation : 0.85f);
        Set(_post, "bloom", quality.Bloom ? sky.Bloom : 0);
        Set(_post, "exposure", exposure);
        SetShaderValueTexture(_post, PlaceOf(_post, "bloomMap"), _second.Texture);
        Targets.Copy(scene, width, height);
        EndShaderMode();
        Rlgl.EnableColorBlend();
    }

    private void Blur(Texture2D from, RenderTexture2D to, Vector2 stride, float threshold)
    {
        BeginTextureMode(to);
        BeginShaderMode(_blur);
        Set(_blur, "stride", stride);
        Set(_blur, "threshold", threshold);
        Targets.Copy(from, to.Texture.Width, to.Texture.Height);
        EndShaderMode();
        EndTextureMode();
    }

    private void Set<T>(Shader shader, string name, T value) where T : unmanaged => Surface.SetUniform(shader, PlaceOf(shader, name), value);

    private int PlaceOf(Shader shader, string name)
    {
        if (!_places.TryGetValue((shader.Id, name), out int place))
            _places[(shader.Id, name)] = place = GetShaderLocation(shader, name);
        return place;
    }

    private static Shader Load(string file) => LoadShaderFromMemory(null, ShaderFiles.Read(file));
}
