using System.Numerics;
using System.Text;
using Raylib_cs;
using Tavro.Engine.UI;
using Color = Tavro.Engine.UI.Color;

namespace Tavro.Backend;

/// <summary>Draws the interface: all quads of a picture go to the card at once, each run is one call.</summary>
public sealed unsafe class QuadRenderer : IQuadRenderer
{
    private const int Buffers = 3;      // one is written again only when the card is done with it
    private const int Corners = 6;
    private const uint FirstFloats = 1, FirstColor = 6, LastColor = 8;
    private const int ColorsAt = 80;

    private readonly uint[] _arrays = new uint[Buffers], _buffers = new uint[Buffers];
    private readonly uint _program, _pattern;
    private readonly int _viewUniform;
    private readonly SkiaGlyphs _glyphs;
    private int _buffer;

    public QuadRenderer(SkiaGlyphs glyphs)
    {
        _glyphs = glyphs;
        _pattern = Pattern.Load();
        fixed (byte* vertex = Ascii(ShaderFiles.Read("quads.vs")), fragment = Ascii(ShaderFiles.Read("quads.fs")))
            _program = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        _viewUniform = Uniform("view");
        Rlgl.EnableShader(_program);
        SetTextureSlot("glyphs", 0);
        SetTextureSlot("image", 1);
        SetTextureSlot("pattern", 2);
        Rlgl.DisableShader();
        MakeBuffers();
    }

    public void Draw(ReadOnlySpan<Quad> quads, ReadOnlySpan<QuadRun> runs, Vector2 view)
    {
        Rlgl.DrawRenderBatchActive();      // what the library itself has queued comes first
        _glyphs.Upload();
        _buffer = (_buffer + 1) % Buffers;
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableShader(_program);
        Rlgl.SetUniform(_viewUniform, &view, (int)ShaderUniformDataType.Vec2, 1);
        Bind(2, _pattern);
        Bind(0, _glyphs.Texture);
        Rlgl.EnableVertexArray(_arrays[_buffer]);
        fixed (Quad* data = quads)
            Rlgl.UpdateVertexBuffer(_buffers[_buffer], data, quads.Length * sizeof(Quad), 0);
        foreach (ref readonly var run in runs)
        {
            Bind(1, run.Texture == 0 ? _pattern : run.Texture);
            PointAt(run.First);
            Rlgl.DrawVertexArrayInstanced(0, Corners, run.Count);
        }
        CleanUp();
    }

    private static void Bind(int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }

    /// <summary>The attributes begin at this quad.</summary>
    private static void PointAt(int quad)
    {
        int at = quad * sizeof(Quad);
        for (uint i = FirstFloats; i < FirstColor; i++)
            Rlgl.SetVertexAttribute(i, 4, Rlgl.FLOAT, false, sizeof(Quad), at + (int)(i - FirstFloats) * sizeof(Vector4));
        for (uint i = FirstColor; i <= LastColor; i++)
            Rlgl.SetVertexAttribute(i, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Quad), at + ColorsAt + (int)(i - FirstColor) * sizeof(Color));
    }

    private static void CleanUp()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableVertexBuffer();
        for (int slot = 2; slot >= 0; slot--)
        {
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.DisableTexture();
        }
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    private void MakeBuffers()
    {
        float* corners = stackalloc float[] { -1, -1, -1, 1, 1, 1, -1, -1, 1, 1, 1, -1 };
        uint cornerBuffer = 0;
        for (int i = 0; i < Buffers; i++)
        {
            _arrays[i] = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(_arrays[i]);
            if (i == 0)
                cornerBuffer = Rlgl.LoadVertexBuffer(corners, 2 * Corners * sizeof(float), false);
            Rlgl.EnableVertexBuffer(cornerBuffer);
            Rlgl.SetVertexAttribute(0, 2, Rlgl.FLOAT, false, 2 * sizeof(float), 0);
            Rlgl.EnableVertexAttribute(0);
            _buffers[i] = Rlgl.LoadVertexBuffer(null, Canvas.MostQuads * sizeof(Quad), true);
            for (uint attribute = FirstFloats; attribute <= LastColor; attribute++)
            {
                Rlgl.EnableVertexAttribute(attribute);
                Rlgl.SetVertexAttributeDivisor(attribute, 1);
            }
            Rlgl.DisableVertexArray();
        }
    }

    private void SetTextureSlot(string name, int slot) => Rlgl.SetUniform(Uniform(name), &slot, (int)ShaderUniformDataType.Int, 1);

    private int Uniform(string name)
    {
        fixed (byte* text = Ascii(name))
            return Rlgl.GetLocationUniform(_program, (sbyte*)text);
    }

    private static byte[] Ascii(string text) => Encoding.ASCII.GetBytes(text + "\0");
}
