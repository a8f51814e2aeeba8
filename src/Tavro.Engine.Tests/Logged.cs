namespace Tavro.Engine.Tests;

/// <summary>Keeps what is logged while it lives, for tests in which something has to go wrong.</summary>
internal sealed class Logged : IDisposable
{
    private readonly Action<LogLevel, string> _before = Log.Output;

    public Logged() => Log.Output = (_, text) => Lines.Add(text);

    public List<string> Lines { get; } = [];

    public void Dispose() => Log.Output = _before;
}
