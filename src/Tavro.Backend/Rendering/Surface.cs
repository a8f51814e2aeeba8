using System.Numerics;
using Raylib_cs;
using Tavro.Engine.Rendering;
using static Raylib_cs.Raylib;
using Mesh = Tavro.Engine.Rendering.Mesh;

namespace Tavro.Backend;

/// <summary>A shader with its material, once with and once without the light of lamps: by day it runs without that code.</summary>
internal sealed unsafe class Surface
{
    private readonly Material[] _materials = [LoadMaterialDefault(), LoadMaterialDefault()];
    private readonly Dictionary<(int, string), int> _places = [];
    private readonly Matrix4x4[] _bones = new Matrix4x4[Rig.BoneCount];
    private int _lit;
    private Tint _tint;

    /// <param name="fragment">Null for one that only writes depth.</param>
    public Surface(string vertex, string? fragment, string defines)
    {
        string light = ShaderFiles.Read("light.glsl"), vertexCode = ShaderFiles.Read(vertex), fragmentCode = fragment == null ? "void main() {}" : ShaderFiles.Read(fragment);
        for (int lit = 0; lit < 2; lit++)
        {
            string head = "#version 330\n" + defines + (lit == 1 ? "#define LAMPS\n" : "");
            var shader = LoadShaderFromMemory(head + light + vertexCode, head + (fragment == null ? "" : light) + fragmentCode);
            if (defines.Contains("INSTANCED", StringComparison.Ordinal))
                shader.Locs[(int)ShaderLocationIndex.MatrixModel] = GetShaderLocationAttrib(shader, "instanceTransform");
            _materials[lit].Shader = shader;
        }
    }

    /// <summary>Whether lamps shine now.</summary>
    public bool IsLit { set => _lit = value ? 1 : 0; }

    /// <summary>Of what is drawn next.</summary>
    public Tint Tint
    {
        set
        {
            if (_tint.Colour == value.Colour && _tint.Flash == value.Flash && _tint.Alpha == value.Alpha)
                return;
            _tint = value;
            Set("tint", new Vector4(value.Colour, value.Alpha));
            Set("flash", value.Flash);
        }
    }

    /// <summary>After a change of <see cref="IsLit"/> the other shader knows nothing of the last tint.</summary>
    public void ResetTint()
    {
        _tint = new() { Alpha = -1 };
        Tint = new();
    }

    /// <summary>Gives a texture to every later draw. The library takes slots 7 to 9 for cube maps; 0 is the plain texture.</summary>
    public void Bind(int slot, string sampler, Texture2D texture)
    {
        var material = _materials[_lit];
        material.Shader.Locs[(int)ShaderLocationIndex.MapAlbedo + slot] = PlaceOf(sampler);
        material.Maps[slot].Texture = texture;
    }

    public void Set<T>(string name, T value) where T : unmanaged
    {
        int place = PlaceOf(name);
        if (place >= 0)
            SetUniform(_materials[_lit].Shader, place, value);
    }

    /// <summary>The library keeps translations in the last column: what goes in is transposed.</summary>
    public static void SetUniform<T>(Shader shader, int place, T value) where T : unmanaged
    {
        if (value is Matrix4x4 matrix)
            SetShaderValueMatrix(shader, place, Matrix4x4.Transpose(matrix));
        else
            SetShaderValue(shader, place, value, value switch
            {
                Vector2 => ShaderUniformDataType.Vec2,
                Vector3 => ShaderUniformDataType.Vec3,
                Vector4 => ShaderUniformDataType.Vec4,
                _ => ShaderUniformDataType.Float,
            });
    }

    public void Draw(Mesh mesh, in Matrix4x4 place) => DrawMesh(mesh.OnCard(), _materials[_lit], Matrix4x4.Transpose(place));

    public void DrawCopies(Mesh mesh, ReadOnlySpan<Matrix4x4> places)
    {
        if (places.IsEmpty)
            return;
        fixed (Matrix4x4* first = places)
            DrawMeshInstanced(mesh.OnCard(), _materials[_lit], first, places.Length);
    }

    public void DrawFigure(Mesh mesh, ReadOnlySpan<Matrix4x4> bones)
    {
        for (int i = 0; i < bones.Length; i++)
            _bones[i] = Matrix4x4.Transpose(bones[i]);
        SetBones();
        Draw(mesh, Matrix4x4.Identity);
    }

    /// <summary>Something rigid that a bone carries.</summary>
    public void DrawHeld(Mesh mesh, in Matrix4x4 place)
    {
        Array.Fill(_bones, Matrix4x4.Transpose(place));
        SetBones();
        Draw(mesh, Matrix4x4.Identity);
    }

    private void SetBones()
    {
        Rlgl.EnableShader(_materials[_lit].Shader.Id);
        fixed (Matrix4x4* first = _bones)
            Rlgl.SetUniformMatrices(PlaceOf("bones"), first, _bones.Length);
    }

    private int PlaceOf(string name)
    {
        if (!_places.TryGetValue((_lit, name), out int place))
            _places[(_lit, name)] = place = GetShaderLocation(_materials[_lit].Shader, name);
        return place;
    }
}
