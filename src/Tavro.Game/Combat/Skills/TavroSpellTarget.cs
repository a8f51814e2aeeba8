using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Something that waits for a spell, like a lamp for its flame. Whoever casts one before it means it, and not a stray down the hill.</summary>
public sealed class TavroSpellTarget : Component
{
    /// <summary>Metres from which a spell flies at it. Whoever asks whether it was hit asks no less.</summary>
    public const float Reach = 9;

    /// <summary>Its name on the island.</summary>
    [NamesNothing] public required string Thing { get; init; }
    public required Func<bool> IsAwaiting { get; init; }

    /// <summary>The one that somebody stands before, if any.</summary>
    public static SceneObject? FindNear(SceneObject caster)
    {
        foreach (var target in Scenes.All<TavroSpellTarget>())
            if (target.IsAwaiting() && Scenes.Find(target.Thing) is { IsActive: true } thing
                && TavroMath.FlatDistance(thing.Position, caster.Position) < Reach)
                return thing;
        return null;
    }
}
