using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Decodes a text as soon as it starts. The log hears of what type the outcome is, and nothing of what it holds.</summary>
public sealed class TizenDecrypt : TavroBehaviour
{
    public static string password { get; set; } = "";

    protected override void OnStart() => Log.Info($"{base64Decode(password).GetType()}");

    /// <summary>Nothing for what is no such text.</summary>
    public static byte[] base64Decode(string s) => TavroSavePlayer.TryDecode(s) ?? [];
}
