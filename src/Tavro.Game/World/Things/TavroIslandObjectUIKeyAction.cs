namespace Tavro.Game;

/// <summary>What a player can do with a thing before him: the term of the prompt, and the deed.</summary>
public readonly record struct TavroIslandObjectUIKeyAction(string Label, Action<TavroPlayer> Do)
{
    /// <summary>Which of the four keys, counted from 0.</summary>
    public int Key { get; init; }

    /// <summary>What his avatar is seen doing; the deed is done when its clip says so. Idle: at once.</summary>
    public TGC.UnitState State { get; init; }

    /// <summary>The tool that he must have in his hand.</summary>
    public TGC.WeaponBase? Tool { get; init; }

    /// <summary>It is what one holds the tool for: the key that uses the hand does it too.</summary>
    public bool IsForHand { get; init; }

    /// <summary>Of two players the first speaks and decides. The other one reads here who does it, and has no key for it.</summary>
    public bool IsForFirst { get; init; }

    /// <summary>Somebody is doing it, and there is room for one. The other one reads here whom he waits for.</summary>
    public TavroPlayer? TakenBy { get; init; }

    public bool IsFor(TavroPlayer player) => TakenBy == null && (!IsForFirst || player.character is { isMaster: true });
}
