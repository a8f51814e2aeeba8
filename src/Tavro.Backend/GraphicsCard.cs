using System.Runtime.InteropServices;

namespace Tavro.Backend;

/// <summary>Tells whether a graphics card draws, or the processor in its place. The window must be open.</summary>
internal static unsafe class GraphicsCard
{
    private const uint RendererName = 0x1F01;

    private static readonly string[] _libraries = ["libGL.so.1", "opengl32.dll", "/System/Library/Frameworks/OpenGL.framework/OpenGL"];

    /// <summary>Parts of the names by which renderers without a card go.</summary>
    private static readonly string[] _processors = ["llvmpipe", "softpipe", "swrast", "software", "basic render", "gdi generic"];

    public static string Name { get; } = ReadName();

    public static bool IsMissing { get; } = Array.Exists(_processors, static part => Name.Contains(part, StringComparison.OrdinalIgnoreCase));

    /// <summary>A function of OpenGL that the window library does not pass on; 0 if there is none.</summary>
    public static nint Find(string function)
    {
        foreach (string library in _libraries)
            if (NativeLibrary.TryLoad(library, out nint handle) && NativeLibrary.TryGetExport(handle, function, out nint found))
                return found;
        return 0;
    }

    private static string ReadName() =>
        Find("glGetString") is not 0 and var read ? Marshal.PtrToStringUTF8(((delegate* unmanaged<uint, nint>)read)(RendererName)) ?? "" : "";
}
