/*
 * Draws the interface's quads as instances of one square, with a shader program for each look.
 * Draw uploads all quads into the next of several buffers, then walks the runs and splits each
 * wherever the look changes; every piece is one instanced call, so the quads keep their order.
 * Programs are loaded at first use, while buffers and the pattern are made in the constructor,
 * which therefore needs a live graphics context. CleanUp afterwards gives the library back the
 * state it expects.
 */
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
    /// <summary>
    /// Attribute 0 is the corner of the square; 1 to 5 are vectors of four floats, 6 to 8 are
    /// colours.
    /// </summary>
    private const uint FirstFloats = 1, FirstColor = 6, LastColor = 8;
    /// <summary>
    /// The five vectors of 16 bytes come first, 5 * 16 = 80. This and the attribute numbers must
    /// follow the layout of Quad and the inputs of the shader.
    /// </summary>
    private const int ColorsAt = 80;

    /// <summary>
    /// The position is the texture slot: it must agree with the slots that Draw binds.
    /// </summary>
    private static readonly string[] _textures = ["glyphs", "image", "pattern"];

    private readonly uint[] _arrays = new uint[Buffers], _buffers = new uint[Buffers];
    private readonly uint _pattern;
    /// <summary>
    /// Indexed by look; an id of 0 marks a program not loaded yet.
    /// </summary>
    private readonly (uint Id, int View)[] _programs = new (uint, int)[Enum.GetValues<Look>().Length];
    private readonly SkiaGlyphs _glyphs;
    private int _buffer;

    /// <summary>What a quad needs. Each has a program of its own: one for all would work out all of it for every pixel.</summary>
    private enum Look { Glyph, Plain, Image, Shape, Turn, Grain, Shadow, Inner }

    public QuadRenderer(SkiaGlyphs glyphs)
    {
        _glyphs = glyphs;
        _pattern = Pattern.Load();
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
        Bind(2, _pattern);
        Bind(0, _glyphs.Texture);
        Rlgl.EnableVertexArray(_arrays[_buffer]);
        // The update also leaves this buffer bound, and PointAt relies on that: attribute pointers
        // refer to the buffer bound at the time and are stored in the vertex array enabled above.
        // There is room for Canvas.MostQuads quads.
        fixed (Quad* data = quads)
            Rlgl.UpdateVertexBuffer(_buffers[_buffer], data, quads.Length * sizeof(Quad), 0);
        foreach (ref readonly var run in runs)
        {
            // A run without a texture gets the pattern, so slot 1 is never left with the image of
            // the run before.
            Bind(1, run.Texture == 0 ? _pattern : run.Texture);
            // Neighbours of the same look go together: Plain, Plain, Glyph becomes a call for two
            // quads and one for the third. An empty run draws nothing.
            for (int first = run.First, end = run.First + run.Count, next; first < end; first = next)
            {
                var look = LookOf(quads[first]);
                for (next = first + 1; next < end && LookOf(quads[next]) == look;)
                    next++;
                Use(look, view);
                PointAt(first);
                Rlgl.DrawVertexArrayInstanced(0, Corners, next - first);
            }
        }
        CleanUp();
    }

    /// <summary>
    /// The order decides: kind goes before softness, softness before a partial fill, and that
    /// before grain. A soft quad with grain is thus a Shadow. Plain is left for square corners, no
    /// border and axes that are not turned.
    /// </summary>
    private static Look LookOf(in Quad quad) => quad.Kind switch
    {
        Quad.Glyph => Look.Glyph,
        Quad.Image => Look.Image,
        Quad.Inner => Look.Inner,
        _ when quad.Soft > 0 => Look.Shadow,
        _ when quad.Fill < 1 => Look.Turn,
        _ when quad.Grain != 0 => Look.Grain,
        _ when quad.Radius == 0 && quad.Border == 0 && quad.AxisX.Y == 0 && quad.AxisY.X == 0 => Look.Plain,
        _ => Look.Shape,
    };

    private void Use(Look look, Vector2 view)
    {
        ref var program = ref _programs[(int)look];
        if (program.Id == 0)
            program = Load(look);
        Rlgl.EnableShader(program.Id);
        // A uniform belongs to its program, so the view is set again after each switch.
        Rlgl.SetUniform(program.View, &view, (int)ShaderUniformDataType.Vec2, 1);
    }

    private static (uint Id, int View) Load(Look look)
    {
        // The version must be the first line of a shader; Look.Inner then adds "#define INNER".
        // Renaming a look therefore means changing the shaders too.
        string head = $"#version 330\n#define {look.ToString().ToUpperInvariant()}\n";
        uint id;
        fixed (byte* vertex = Ascii(head + ShaderFiles.Read("quads.vs")), fragment = Ascii(head + ShaderFiles.Read("quads.fs")))
            id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        // Uniforms are set on the program in use, hence this comes first. The slots stay with the
        // program and need setting only once; a sampler that a look does not use has location -1,
        // which is ignored.
        Rlgl.EnableShader(id);
        for (int slot = 0; slot < _textures.Length; slot++)
            Rlgl.SetUniform(Uniform(id, _textures[slot]), &slot, (int)ShaderUniformDataType.Int, 1);
        return (id, Uniform(id, "view"));
    }

    private static void Bind(int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }

    /// <summary>The attributes begin at this quad.</summary>
    private static void PointAt(int quad)
    {
        // Moving the pointers stands in for a first instance, which the draw call does not take:
        // instance 0 then reads this quad.
        int at = quad * sizeof(Quad);
        for (uint i = FirstFloats; i < FirstColor; i++)
            Rlgl.SetVertexAttribute(i, 4, Rlgl.FLOAT, false, sizeof(Quad), at + (int)(i - FirstFloats) * sizeof(Vector4));
        // Normalised bytes: 255 reaches the shader as 1.
        for (uint i = FirstColor; i <= LastColor; i++)
            Rlgl.SetVertexAttribute(i, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(Quad), at + ColorsAt + (int)(i - FirstColor) * sizeof(Color));
    }

    private static void CleanUp()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableVertexBuffer();
        // Counting down leaves slot 0 active, where the library binds its own textures.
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
        // Two triangles that cover the square from -1 to 1.
        float* corners = stackalloc float[] { -1, -1, -1, 1, 1, 1, -1, -1, 1, 1, 1, -1 };
        uint cornerBuffer = 0;
        for (int i = 0; i < Buffers; i++)
        {
            _arrays[i] = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(_arrays[i]);
            // The corners are the same for all, so the arrays share one buffer.
            if (i == 0)
                cornerBuffer = Rlgl.LoadVertexBuffer(corners, 2 * Corners * sizeof(float), false);
            Rlgl.EnableVertexBuffer(cornerBuffer);
            Rlgl.SetVertexAttribute(0, 2, Rlgl.FLOAT, false, 2 * sizeof(float), 0);
            Rlgl.EnableVertexAttribute(0);
            _buffers[i] = Rlgl.LoadVertexBuffer(null, Canvas.MostQuads * sizeof(Quad), true);
            for (uint attribute = FirstFloats; attribute <= LastColor; attribute++)
            {
                Rlgl.EnableVertexAttribute(attribute);
                // A divisor of 1 moves on once for each quad, while the corners move on with each
                // vertex.
                Rlgl.SetVertexAttributeDivisor(attribute, 1);
            }
            Rlgl.DisableVertexArray();
        }
    }

    private static int Uniform(uint program, string name)
    {
        fixed (byte* text = Ascii(name))
            return Rlgl.GetLocationUniform(program, (sbyte*)text);
    }

    /// <summary>
    /// The native calls read up to a zero byte, which GetBytes does not add by itself.
    /// </summary>
    private static byte[] Ascii(string text) => Encoding.ASCII.GetBytes(text + "\0");
}
