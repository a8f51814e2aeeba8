using System.Numerics;

namespace Tavro.Game;

/// <summary>Where an avatar points with what he holds: at the cell before him, and along the grid as he looks.</summary>
public sealed class TavroStructureTransformFollower(TavroMapGridAreaSelector selector)
{
    private const float ArmLength = 0.95f;

    /// <summary>Cells beside the one before him, in steps ahead and to his right: where a small tool looks for work, one after the other.</summary>
    private static readonly (int Ahead, int Aside)[] _transformFollowers = [(0, 0), (-1, 0), (0, 1), (0, -1), (1, 0)];

    /// <summary>The cell that he points at, the way along the grid, and what lies to the right of it.</summary>
    /// <param name="looksAround">When there is nothing to do before him, one cell at his feet or beside him will do.</param>
    public (Vector3 First, Vector3 Ahead, Vector3 Aside) Point(TavroCharacter character, bool looksAround)
    {
        var ahead = AlongGrid(character.Object.Forward);
        var aside = new Vector3(ahead.Z, 0, -ahead.X);
        var first = TavroWorldMgr.MiddleOf(character.Object.Position + character.Object.Forward * ArmLength);
        if (TavroWorldMgr.MiddleOf(character.Object.Position) is var own && own.X == first.X && own.Z == first.Z)
            first += ahead;
        if (looksAround)
            foreach (var (forward, right) in _transformFollowers)
                if (first + ahead * forward + aside * right is var cell && selector.IsCellValid(cell))
                    return (cell, ahead, aside);
        return (first, ahead, aside);
    }

    private static Vector3 AlongGrid(Vector3 way) => MathF.Abs(way.X) > MathF.Abs(way.Z) ? new(MathF.Sign(way.X), 0, 0) : new(0, 0, MathF.Sign(way.Z));
}
