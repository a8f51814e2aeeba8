namespace Tavro.Game;

/// <summary>Authored data with a key. Nothing changes it once the game runs; saves hold only the key.</summary>
public interface IDefinition
{
    string Id { get; }
}
