namespace Tavro.Backend;

/// <summary>
/// Without a graphics card, the threads of the renderer (Mesa's llvmpipe) draw a picture in passes, and share a fence for each. When all have counted
/// themselves in, the fence may be freed, although the last of them has yet to unlock it: if a busy machine holds it up just there, it writes into memory that
/// is somebody else's by then, and the game dies anywhere. So each fence is held until a later picture is done: by then they are all past it.
/// </summary>
internal static unsafe class Fences
{
    private const uint AllIsDrawn = 0x9117;

    private static readonly delegate* unmanaged<uint, uint, nint> _hold = (delegate* unmanaged<uint, uint, nint>)Find("glFenceSync");
    private static readonly delegate* unmanaged<nint, void> _release = (delegate* unmanaged<nint, void>)Find("glDeleteSync");
    private static List<nint> _held = [], _before = [];

    /// <summary>At the end of each pass.</summary>
    public static void Hold()
    {
        if (_hold != null && _release != null)
            _held.Add(_hold(AllIsDrawn, 0));
    }

    /// <summary>After each picture: lets go of what the one before it held.</summary>
    public static void Release()
    {
        if (_held.Count == 0)
            return;
        foreach (nint fence in _before)
            _release(fence);
        _before.Clear();
        (_before, _held) = (_held, _before);
    }

    private static nint Find(string function) => GraphicsCard.IsMissing ? GraphicsCard.Find(function) : 0;
}
