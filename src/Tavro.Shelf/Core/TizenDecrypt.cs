using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Decodes a text as soon as it starts, and says in the log what comes of it, but nothing of what it holds.</summary>
public sealed class TizenDecrypt : TavroBehaviour
{
    public static string password { get; set; } = "";

    protected override void OnStart() => Log.Info($"{base64Decode(password)}");

    /// <summary>Nothing for what is no such text.</summary>
    public static byte[] base64Decode(string s) => TavroSavePlayer.TryDecode(s) ?? [];
}
