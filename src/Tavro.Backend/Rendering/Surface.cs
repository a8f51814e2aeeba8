using System.Numerics;
using Raylib_cs;
using Tavro.Engine.Rendering;
using static Raylib_cs.Raylib;
using Mesh = Tavro.Engine.Rendering.Mesh;

namespace Tavro.Backend;

/// <summary>What the light of a picture may need besides sun and sky.</summary>
[Flags]
internal enum Extras { None, Lamps = 1, Wet = 2 }

/// <summary>A shader with its material, once for each choice of extras: a dry day runs without the code for lamps and rain.</summary>
internal sealed unsafe class Surface
{
    private readonly string _vertex, _fragment, _defines;
    private readonly Extras _possible;
    private readonly Material?[] _materials = new Material?[4];
    private readonly Dictionary<(Extras, string), int> _places = [];
    private readonly Matrix4x4[] _bones = new Matrix4x4[Rig.BoneCount];
    private Extras _extras;
    private Tint _tint;

    /// <param name="fragment">Null for one that only writes depth.</param>
    public Surface(string vertex, string? fragment, string defines, Extras possible = Extras.None)
    {
        (_defines, _possible) = (defines, possible);
        string light = ShaderFiles.Read("light.glsl");
        (_vertex, _fragment) = (light + ShaderFiles.Read(vertex), fragment == null ? "void main() {}" : light + ShaderFiles.Read(fragment));
        Use(Extras.None);
    }

    private bool DrawsCopies => _defines.Contains("INSTANCED", StringComparison.Ordinal);
    private Material Material => _materials[(int)_extras]!.Value;

    /// <summary>From now on it is drawn in this light.</summary>
    public void Use(Extras extras)
    {
        _extras = extras & _possible;
        _materials[(int)_extras] ??= Load(_extras);
    }

    /// <summary>All lights that it may be drawn in.</summary>
    public IEnumerable<Extras> Choices =>
        Enumerable.Range(0, _materials.Length).Select(static choice => (Extras)choice).Where(choice => (choice & ~_possible) == 0);

    private Material Load(Extras extras)
    {
        string head = "#version 330\n" + _defines + (extras.HasFlag(Extras.Lamps) ? "#define LAMPS\n" : "")
            + (extras.HasFlag(Extras.Wet) ? "#define WET\n" : "");
        var material = LoadMaterialDefault();
        material.Shader = LoadShaderFromMemory(head + _vertex, head + _fragment);
        if (DrawsCopies)
            material.Shader.Locs[(int)ShaderLocationIndex.MatrixModel] = GetShaderLocationAttrib(material.Shader, "instanceTransform");
        return material;
    }

    /// <summary>Its textures belong to others, so the library's own call would take too much with it.</summary>
    public void Unload()
    {
        foreach (var material in _materials)
            if (material is { } loaded)
            {
                UnloadShader(loaded.Shader);
                MemFree(loaded.Maps);
            }
    }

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

    /// <summary>After a change of <see cref="Use"/> the other shader knows nothing of the last tint.</summary>
    public void ResetTint()
    {
        _tint = new() { Alpha = -1 };
        Tint = new();
    }

    /// <summary>Gives a texture to every later draw. The library takes slots 7 to 9 for cube maps; 0 is the plain texture.</summary>
    public void Bind(int slot, string sampler, Texture2D texture)
    {
        var material = Material;
        material.Shader.Locs[(int)ShaderLocationIndex.MapAlbedo + slot] = PlaceOf(sampler);
        material.Maps[slot].Texture = texture;
    }

    public void Set<T>(string name, T value) where T : unmanaged
    {
        int place = PlaceOf(name);
        if (place >= 0)
            SetUniform(Material.Shader, place, value);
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

    public void Draw(Mesh mesh, in Matrix4x4 place) => DrawMesh(mesh.OnCard(), Material, Matrix4x4.Transpose(place));

    public void DrawCopies(Mesh mesh, ReadOnlySpan<Matrix4x4> places)
    {
        if (places.IsEmpty)
            return;
        fixed (Matrix4x4* first = places)
            DrawMeshInstanced(mesh.OnCard(), Material, first, places.Length);
    }

    /// <summary>Draws something too small to be seen.</summary>
    public void Rehearse(Mesh speck)
    {
        if (DrawsCopies)
            DrawCopies(speck, [Matrix4x4.Identity]);
        else
            Draw(speck, Matrix4x4.Identity);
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
        Rlgl.EnableShader(Material.Shader.Id);
        fixed (Matrix4x4* first = _bones)
            Rlgl.SetUniformMatrices(PlaceOf("bones"), first, _bones.Length);
    }

    private int PlaceOf(string name)
    {
        if (!_places.TryGetValue((_extras, name), out int place))
            _places[(_extras, name)] = place = GetShaderLocation(Material.Shader, name);
        return place;
    }
}
