namespace Tavro.Game;

/// <summary>
/// The vocabulary of the whole game. Saved games hold the names of these members, not their numbers: a renamed member is a lost value,
/// so <c>Stanby</c> and <c>Ressurection</c> stay as they are.
/// </summary>
public static partial class TGC;
