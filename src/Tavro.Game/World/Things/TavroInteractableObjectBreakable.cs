namespace Tavro.Game;

/// <summary>Takes blows: until it breaks, or for ever.</summary>
public sealed class TavroInteractableObjectBreakable : TavroInteractableObject;
