using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// Holds one piece of the interface at an edge of the picture. It stands as near to its corner as it wants to, and where somebody is in its way it goes beyond
/// him, so that no piece knows the measures of another. Whoever slides his piece in or out moves this around it.
/// </summary>
/// <param name="player">Whose it is, where each has his own: 0 or 1.</param>
public sealed partial class AtEdge(EdgePiece piece, int player = 0) : MobileSafeArea
{
    private const int MostMoves = 20;
    private const float GlidesPerSecond = 9, LowestFromAbove = 500;

    /// <summary>Where everybody stood when he was laid out last: of each piece that of one player, then that of the other.</summary>
    private static readonly Standing[] _standing = new Standing[2 * Enum.GetValues<EdgePiece>().Length];

    private readonly int _index = 2 * (int)piece + player;

    /// <summary>How far from its corner it is shown: it glides to its place.</summary>
    private Vector2 _shown;
    private float _shownAt;
    private Spot _spot;

    /// <summary>Where a piece wants to stand.</summary>
    /// <param name="X">From the side that it keeps to, or from the middle.</param>
    /// <param name="Y">From the upper or lower edge.</param>
    /// <param name="Gap">What stays free when it goes beyond somebody.</param>
    private readonly record struct Spot(At Corner, float X, float Y, float Gap = 10)
    {
        /// <summary>It passes others on the way to the middle, not up or down.</summary>
        public bool GoesAside { get; init; }

        /// <summary>Of what comes from the opposite edge it takes no notice.</summary>
        public bool StaysAtSide { get; init; }

        /// <summary>It gives way to nobody: whoever else stands there is out of the picture then, as around a menu.</summary>
        public bool IsApart { get; init; }

        /// <summary>To this one it does not give way: it fades as long as that lies over it.</summary>
        public EdgePiece? HiddenBy { get; init; }

        public bool IsLow => Corner is At.BottomLeft or At.Bottom or At.BottomRight;

        /// <param name="way">How far from its corner.</param>
        public Rect Place(Vector2 way, Vector2 size, Rect room) => new(
            Corner switch
            {
                At.TopLeft or At.BottomLeft => room.X + way.X,
                At.TopRight or At.BottomRight => room.Right - way.X - size.X,
                _ => room.Center.X + way.X - size.X / 2,
            },
            IsLow ? room.Bottom - way.Y - size.Y : room.Y + way.Y, size.X, size.Y);

        public bool Ignores(in Standing other, EdgePiece piece) => piece == HiddenBy || StaysAtSide && other.IsLow != IsLow;

        /// <summary>Beyond whoever keeps to the same edge; what comes from the opposite one is passed on the side of the middle.</summary>
        public Vector2 Pass(in Standing other, Vector2 way, Rect room)
        {
            var place = other.Place;
            if (other.IsLow == IsLow && !GoesAside)
                return way with { Y = Gap + (IsLow ? room.Bottom - place.Y : place.Bottom - room.Y) };
            return way with { X = Gap + (Corner is At.TopLeft or At.BottomLeft ? place.Right - room.X : room.Right - place.X) };
        }

        /// <summary>Each keeps to his half of the picture, and nothing comes down from above onto those who play.</summary>
        public bool Allows(Rect place, Rect room) => Corner switch
        {
            At.TopLeft or At.BottomLeft => place.Center.X < room.Center.X && place.Y > room.Y,
            At.TopRight or At.BottomRight => place.Center.X > room.Center.X && place.Y > room.Y,
            _ => place.Bottom < room.Y + LowestFromAbove,
        };
    }

    /// <param name="Of">A game may have ended, and the next one counts its pictures anew.</param>
    private readonly record struct Standing(Interface? Of, int Picture, Rect Place, bool IsLow)
    {
        /// <summary>In this picture, or in the last one while this is being laid out.</summary>
        public bool IsThere => Of == Interface && Interface.Frame - Picture <= 1;
    }

    /// <summary>Where a piece belongs now, in the units of a screen; null while it is not there.</summary>
    public static Rect? Find(EdgePiece piece, int player = 0) =>
        _standing[2 * (int)piece + player] is { IsThere: true } standing ? standing.Place : null;

    protected override void ArrangeChildren(Rect room)
    {
        if (Children is not [{ Active: true } content, ..])
            return;
        var size = content.Measure(room.W);
        var spot = FindSpot(room.W, room.H, size.X);
        var way = spot.IsApart ? new(spot.X, spot.Y) : GiveWay(spot, size, room);
        var place = spot.Place(way, size, room);
        Glide(spot, way, isHidden: spot.HiddenBy is { } cover && Find(cover) is { } above && Meet(above, place));
        _standing[_index] = new(Interface, Interface.Frame, place, spot.IsLow);
        content.At = At.TopLeft;
        content.Pos = spot.Place(_shown, size, room).Corner - room.Corner;
        base.ArrangeChildren(room);
    }

    /// <summary>Goes on from where it wants to stand until nobody is there who comes before it. What it cannot pass, it lies over.</summary>
    /// <returns>How far from its corner that is.</returns>
    private Vector2 GiveWay(in Spot spot, Vector2 size, Rect room)
    {
        var way = new Vector2(spot.X, spot.Y);
        for (int i = 0, moves = 0; i < _index && moves < MostMoves; i++)
        {
            var other = _standing[i];
            if (!other.IsThere || spot.Ignores(other, (EdgePiece)(i / 2)) || !Meet(spot.Place(way, size, room), other.Place))
                continue;
            var further = spot.Pass(other, way, room);
            if (!spot.Allows(spot.Place(further, size, room), room))
                continue;
            way = further;
            moves++;
            i = -1;
        }
        return way;
    }

    /// <summary>Whoever has just come, or changes to another corner, is there at once; so is whoever nobody sees.</summary>
    private void Glide(in Spot spot, Vector2 way, bool isHidden)
    {
        bool glides = _standing[_index].IsThere && (spot.Corner, spot.IsApart) == (_spot.Corner, _spot.IsApart) && Parent!.Alpha > 0;
        float part = glides ? 1 - MathF.Exp(-GlidesPerSecond * (Interface.Time - _shownAt)) : 1;
        _shown = Vector2.Lerp(_shown, way, part);
        Alpha = float.Lerp(Alpha, isHidden ? 0 : 1, part);
        _shownAt = Interface.Time;
        _spot = spot;
    }

    private static bool Meet(Rect one, Rect other) =>
        one.X < other.Right - 1 && other.X < one.Right - 1 && one.Y < other.Bottom - 1 && other.Y < one.Bottom - 1;
}
