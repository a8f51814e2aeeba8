namespace Tavro.Game;

/// <summary>A rectangle of whole squares of a level's grid.</summary>
public readonly record struct GridArea(int X, int Y, int Width, int Height)
{
    public int Right => X + Width;
    public int Bottom => Y + Height;

    public bool Overlaps(GridArea other) => X < other.Right && other.X < Right && Y < other.Bottom && other.Y < Bottom;
}
