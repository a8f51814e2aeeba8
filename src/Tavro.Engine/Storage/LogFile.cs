using System.Globalization;

namespace Tavro.Engine;

/// <summary>Writes the log of a run beside the saves, and to the console it was started from. The run before it is kept under a second name.</summary>
public sealed class LogFile : IDisposable
{
    private readonly StreamWriter? _file;

    public LogFile(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (File.Exists(path))
                File.Move(path, Path.ChangeExtension(path, ".old.txt"), overwrite: true);
            _file = new StreamWriter(path) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"There is no log file: {error.Message}");      // the game can do without
        }
        Log.Output = Write;
    }

    public void Dispose()
    {
        try
        {
            _file?.Dispose();
        }
        catch (IOException)
        {
            // its last words find no room either
        }
    }

    /// <summary>A full disk has room for no word. That is no reason to end what somebody is about.</summary>
    private void Write(LogLevel level, string text)
    {
        string line = string.Create(CultureInfo.InvariantCulture, $"{GameLoop.Current.Clock.RealTime,9:0.00} {level}: {text}");
        try
        {
            _file?.WriteLine(line);
        }
        catch (IOException)
        {
        }
        try
        {
#pragma warning disable RS0030      // the one place that talks to a console
            Console.Error.WriteLine(line);
#pragma warning restore RS0030
        }
        catch (IOException)
        {
        }
    }
}
