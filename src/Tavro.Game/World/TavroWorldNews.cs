using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// What happens in the world, for whoever shows it: numbers that jump out of heads, bars, signs, notices. The rules know none of them, and a game that nobody
/// looks at plays the same.
/// </summary>
public static class TavroWorldNews
{
    public enum Points { Damage, Critical, HP, Mana, High_HP, High_Mana, Gold, Stamina }

    /// <summary>Somebody or something has lost so much there, or gained it.</summary>
    public static Signal<(float Value, Vector3 Place, Points Kind)> PointsChanged { get; } = new();

    /// <summary>A player has struck a stray.</summary>
    public static Signal StrayStruck { get; } = new();

    /// <summary>A stray of this kind has been beaten, and is counted already.</summary>
    public static Signal<SOUnitData> StrayBeaten { get; } = new();

    public static Signal PlayerHurt { get; } = new();

    /// <summary>Players wait for its end, and for whom or what.</summary>
    public static Signal<(Countdown Countdown, SceneObject Over)> CountdownBegan { get; } = new();

    /// <summary>So many of all players have come to a way out, and wait there for the others.</summary>
    public static Signal<(SceneObject Way, int Here, int All)> PlayersGathered { get; } = new();

    public static Signal<Notice> Told { get; } = new();

    /// <summary>Where the players are now, in their language; empty when nobody shall read it any more.</summary>
    public static Signal<string> PlaceNamed { get; } = new();

    /// <summary>A thing of the world is there, with its record.</summary>
    public static Signal<TavroInteractableObject> ThingCame { get; } = new();

    /// <summary>A blow has left so much of a thing.</summary>
    public static Signal<(TavroInteractableObject Thing, int Left, int Most)> ThingWorn { get; } = new();

    /// <summary>The page that somebody reads on a thing; empty when he has read it.</summary>
    public static Signal<(TavroInteractableObject Thing, string Text, bool HasMore)> ThingRead { get; } = new();

    /// <summary>Somebody or something speaks; players are to hear it even when they don't see who it is.</summary>
    public static Signal<(SceneObject Who, string Term, bool IsForPlayers)> Said { get; } = new();

    public static Signal<(SceneObject Who, TGC.Emoticon What)> Felt { get; } = new();

    /// <summary>Somebody has come, or has spoken, who may have an errand to offer.</summary>
    public static Signal<SceneObject> WishCame { get; } = new();

    /// <summary>What anybody wants may be another thing now.</summary>
    public static Signal WishesChanged { get; } = new();

    /// <summary>A player is reminded how something is done: for so many seconds, or below 0 until he has done it.</summary>
    public static Signal<(TavroPlayer Player, TGC.InstructionDisplayType What, float Seconds)> Explained { get; } = new();

    /// <summary>This player need not be reminded of it any more; null: nobody, of nothing.</summary>
    public static Signal<(TavroPlayer? Player, TGC.InstructionDisplayType? What)> Understood { get; } = new();

    /// <summary>This player may leave the scene by holding a key; null: nobody may any more.</summary>
    public static Signal<TavroPlayer?> SkipOffered { get; } = new();

    /// <summary>The players have their hands back: nothing is said or asked any more.</summary>
    public static Signal SceneOver { get; } = new();

    /// <summary>Nobody will take away what the scene has laid over the picture.</summary>
    public static Signal SceneBrokenOff { get; } = new();

    /// <summary>The players are on their way to the title, and what they played is taken down.</summary>
    public static Signal GameLeft { get; } = new();

    /// <summary>A few words that players read in passing.</summary>
    /// <param name="Player">Who is meant; null for all of them.</param>
    /// <param name="Text">Already translated; may hold rich text.</param>
    public readonly record struct Notice(TavroPlayer? Player, string Icon, string Text)
    {
        public string AdditionalIcon { get; init; } = "";
        public bool AnimatesIcon { get; init; }

        /// <summary>Heard when it appears.</summary>
        public string Cue { get; init; } = "";

        /// <summary>How many more or fewer there are of it. What comes together is added up.</summary>
        public int Change { get; init; }

        /// <summary>It stays at least so long, and longer when it takes longer to read.</summary>
        public float Seconds { get; init; } = 1.25f;
    }
}
