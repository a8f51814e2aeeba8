using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>What lies on the ground, as a unit sees it.</summary>
public static class ItemsInSight
{
    /// <summary>The nearest thing that is not on its way into a pocket; null when there is none as far as it sees.</summary>
    public static TavroItemObject? GetClosestItemFromSightRange(this TavroCharacter unit)
    {
        float Distance(TavroItemObject item) => TavroMath.FlatDistance(item.Object.Position, unit.Object.Position);
        return GameLoop.Current.Scenes.All<TavroItemObject>()
            .Where(item => item.Object.Find<TavroSoulStrikeEffect>() is not { IsAnimating: true } && Distance(item) <= unit.combatData.sightRange)
            .MinBy(Distance);
    }
}
