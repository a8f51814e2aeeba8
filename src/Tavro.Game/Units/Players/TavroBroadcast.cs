using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Tells everybody who listens what a player has done, and which player it was.</summary>
public static class TavroBroadcast
{
    public const string Attack = "Action_Attack", Dodge = "Action_Dodge", FirstSpell = "Action_FirstSpell", FirstFire = "MainEventH";

    private static Messages Messages => GameLoop.Current.Messages;

    public static void Send(string message, TavroPlayer? player) => Messages.Send(message, player?.SaveID ?? "");

    /// <summary>As long as the owner lives.</summary>
    public static void Hear(ILive owner, string message, Action<TavroPlayer> heard) => Messages.On<string>(message).Add(owner, id =>
    {
        foreach (var player in TavroPlayerController.core?.players ?? [])
            if (player.SaveID == id)
                heard(player);
    });
}
