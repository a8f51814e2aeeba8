namespace Tavro.Engine;

/// <summary>
/// Tells other running programs that something is in use, by a file that only one of them can hold. The system takes it back when that one ends, however it
/// ends: no crash shuts its owner out.
/// </summary>
public sealed class FileClaim : IDisposable
{
    private const int InUseOnLinux = 11, InUseOnMac = 35, InUseOnWindows = unchecked((int)0x80070020);

    private readonly FileStream? _mark;

    private FileClaim(FileStream? mark) => _mark = mark;

    /// <summary>Null while somebody else has it. Where no mark can be left, nobody can write anything else either, and everybody may have it.</summary>
    public static FileClaim? Take(string mark)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(mark)!);
            return new(new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose));
        }
        catch (IOException error) when (error.HResult is InUseOnLinux or InUseOnMac or InUseOnWindows)
        {
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return new(null);
        }
    }

    public void Dispose() => _mark?.Dispose();
}
