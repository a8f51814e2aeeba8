using System.Numerics;

namespace Tavro.Shelf;

public enum IsoDirection { North, East, South, West, Up, Down }

/// <summary>Between a flat map and its picture from the side, where a tile is twice as wide as high.</summary>
public static class TavroIsometricTools
{
    /// <summary>The third part is the second again: what lies farther up is drawn first.</summary>
    public static Vector3 CartesianToIso(Vector3 flat) => new(flat.X - flat.Y, (flat.X + flat.Y) / 2, (flat.X + flat.Y) / 2);

    public static Vector3 IsoToCartesian(Vector3 iso) => new((iso.X + 2 * iso.Y) / 2, (2 * iso.Y - iso.X) / 2, 0);

    /// <summary>Column and row.</summary>
    public static Vector3 GetTileCoords(Vector3 position, float tileSize) => new(MathF.Round(position.X / tileSize), MathF.Round(position.Y / tileSize), 0);

    public static Vector3 GetPositionFromTileCoords(int row, int column, float tileSize) => new(column * tileSize, row * tileSize, 0);

    public static Vector3 VectorToIsoDirection(IsoDirection direction) => direction switch
    {
        IsoDirection.North => Vector3.UnitX, IsoDirection.East => -Vector3.UnitY, IsoDirection.South => -Vector3.UnitX,
        IsoDirection.West => Vector3.UnitY, IsoDirection.Up => Vector3.UnitZ, IsoDirection.Down => -Vector3.UnitZ,
    };
}
