using System.Collections.Concurrent;
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>What is typed where the game was started from are commands for it.</summary>
internal sealed class Terminal : Component
{
    private readonly ConcurrentQueue<string> _lines = new();

    protected override void OnStart()
    {
        TavroGameData.showLogs = true;      // the answers go there
        new Thread(Listen) { IsBackground = true, Name = "terminal" }.Start();
    }

    protected override void OnUpdate()
    {
        while (_lines.TryDequeue(out string? line))
            TavroDebugCheatConsole.core?.Execute(line);
    }

    /// <summary>Waits for lines, and ends with the game.</summary>
    private void Listen()
    {
#pragma warning disable RS0030      // it reads; what is to be said goes to the log
        using var input = new StreamReader(Console.OpenStandardInput());
#pragma warning restore RS0030
        while (input.ReadLine() is { } line)
            _lines.Enqueue(line);
    }
}
