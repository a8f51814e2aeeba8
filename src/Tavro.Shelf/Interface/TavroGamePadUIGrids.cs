using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Grids that lie around each other.</summary>
public static class TavroGamePadUIGrids
{
    extension(TavroGamePadUIGridCombiner)
    {
        /// <summary>Beyond either end of one grid the other one begins, so that the focus can go on for ever.</summary>
        public static void CombineGrids(TavroInventory firstGroup, TavroInventory secondGroup, bool combineHorizontal, bool combineVertical)
        {
            foreach (var (one, next) in ((TavroInventory, TavroInventory)[])[(firstGroup, secondGroup), (secondGroup, firstGroup)])
            {
                if (combineHorizontal)
                    TavroGamePadUIGridCombiner.CombineHorizontal(one, next);
                if (combineVertical)
                    TavroGamePadUIGridCombiner.CombineVertical(one, next);
            }
        }
    }
}
