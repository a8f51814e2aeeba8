/*
 * Uploads a list of corners in one go and draws them with one call. Draw steps round a ring of
 * four vertex buffers, lets Grow replace the one at hand when it is too small, fills it and draws
 * it with the library's default shader. Blending, depth writing and culling are left as the caller
 * has set them.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Tavro.Engine.Rendering;

namespace Tavro.Backend;

/// <summary>Draws triangles that are new in each picture. The library takes them corner by corner, which is felt when it rains.</summary>
internal sealed unsafe class LooseTriangles
{
    private const int Buffers = 4;      // two for each picture; the card may still read those of the last one
    private const uint Position = 0, Colour = 3;

    private readonly uint[] _arrays = new uint[Buffers], _buffers = new uint[Buffers];
    /// <summary>
    /// Counted in corners, not bytes; 0 until Grow has made that buffer.
    /// </summary>
    private readonly int[] _room = new int[Buffers];
    private readonly int _place = Rlgl.GetShaderLocsDefault()[(int)ShaderLocationIndex.MatrixMvp];
    private readonly int _hue = Rlgl.GetShaderLocsDefault()[(int)ShaderLocationIndex.ColorDiffuse];
    private int _buffer;

    public void Draw(List<EffectCorner> corners)
    {
        _buffer = (_buffer + 1) % Buffers;
        if (_room[_buffer] < corners.Count)
            Grow(corners.Count);
        fixed (EffectCorner* first = CollectionsMarshal.AsSpan(corners))
            Rlgl.UpdateVertexBuffer(_buffers[_buffer], first, corners.Count * sizeof(EffectCorner), 0);
        Rlgl.EnableShader(Rlgl.GetShaderIdDefault());
        // The shader is switched on by hand here, past the library's own batch, so its matrix,
        // tint and texture must be given by hand too.
        Rlgl.SetUniformMatrix(_place, Raymath.MatrixMultiply(Rlgl.GetMatrixModelview(), Rlgl.GetMatrixProjection()));
        var white = Vector4.One;
        Rlgl.SetUniform(_hue, &white, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(Rlgl.GetTextureIdDefault());
        Rlgl.EnableVertexArray(_arrays[_buffer]);
        Rlgl.DrawVertexArray(0, corners.Count);
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
    }

    private void Grow(int corners)
    {
        if (_arrays[_buffer] != 0)
        {
            Rlgl.UnloadVertexArray(_arrays[_buffer]);
            Rlgl.UnloadVertexBuffer(_buffers[_buffer]);
        }
        // Rounding up spares a new buffer for each small rise: 300 corners make room for 512, and
        // 500 still fit.
        _room[_buffer] = (int)BitOperations.RoundUpToPowerOf2((uint)corners);
        _arrays[_buffer] = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_arrays[_buffer]);
        _buffers[_buffer] = Rlgl.LoadVertexBuffer(null, _room[_buffer] * sizeof(EffectCorner), true);
        Rlgl.SetVertexAttribute(Position, 3, Rlgl.FLOAT, false, sizeof(EffectCorner), 0);
        Rlgl.EnableVertexAttribute(Position);
        // The colour follows the three floats of the position, and its bytes arrive as 0 to 1.
        // EffectCorner must keep this layout.
        Rlgl.SetVertexAttribute(Colour, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(EffectCorner), sizeof(Vector3));
        Rlgl.EnableVertexAttribute(Colour);
        Rlgl.DisableVertexArray();
    }
}
