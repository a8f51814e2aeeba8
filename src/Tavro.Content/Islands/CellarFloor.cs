using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>What all rooms of a level have in common, so that one knows at a glance how far down one is.</summary>
/// <param name="Light">Of the lamps on the shelves.</param>
/// <param name="Runner">The carpet in the corridors.</param>
/// <param name="IsTiled">Black and white tiles in place of flagstones.</param>
internal sealed record CellarLook(string Name, Vector3 Wood, Vector3 Shade, Vector3 Light, Vector3 Stone, Vector3 Runner, bool IsTiled)
{
    private static readonly CellarLook _filing = new(
        "filing", Ink.Hex(0x7A5238), Ink.Hex(0x2F8A5E), Ink.Hex(0xDDE79A), Ink.Hex(0x8C8478), Ink.Hex(0x3F7F62), IsTiled: false);
    private static readonly CellarLook _leftLuggage = new(
        "left luggage", Ink.Hex(0x35566E), Ink.Hex(0xC2553A), Ink.Hex(0xFFB26A), Ink.Hex(0xC9C2B4), Ink.Hex(0x9A3B3F), IsTiled: true);

    public static CellarLook Of(int depth) => depth % 2 == 1 ? _filing : _leftLuggage;
}

/// <summary>Flagstones in the rooms, boards with a green runner between them, and nothing else.</summary>
internal sealed class CellarFloor(IReadOnlyList<CellarRoom> rooms, IReadOnlyList<CellarHall> corridors, CellarLook look) : GroundPlan
{
    /// <summary>For the shelves along the outer walls. Beyond it is as dark as the sky.</summary>
    private const float Margin = 4;

    private const float Level = 0.9f, Board = 0.5f, Runner = 1.15f;

    private static readonly Vector3 _dark = Ink.Hex(0x14181C), _oak = Ink.Hex(0x8A6244);

    public override bool IsFloor => true;

    public override float Size { get; } = 2 * rooms.Max(room => MathF.Max(
        MathF.Max(MathF.Abs(room.Floor.Min.X), MathF.Abs(room.Floor.Max.X)), MathF.Max(MathF.Abs(room.Floor.Min.Y), MathF.Abs(room.Floor.Max.Y)))) + 2 * Margin;

    public override float Inland(float x, float z) => Size;
    public override float Height(float x, float z) => Level;
    public override float PathDistance(float x, float z) => Size;
    public override TGC.AreaType AreaAt(float x, float z) => TGC.AreaType.Rocky;

    protected override Vector3 PaintOver(Vector3 colour, float x, float z, float fine)
    {
        foreach (var room in rooms)
            if (room.Floor.Has(x, z))
                return look.IsTiled ? PaintTiles(room, x, z, fine) : PaintFlags(room, x, z, fine);
        foreach (var hall in corridors)
            if (hall.Has(x, z))
                return PaintBoards(hall, x, z);
        return _dark;
    }

    private Vector3 PaintFlags(CellarRoom room, float x, float z, float fine)
    {
        const float flag = 1;
        float row = MathF.Floor(z / flag), along = x / flag + (row % 2 == 0 ? 0.5f : 0), inX = along - MathF.Floor(along), inZ = z / flag - row;
        float joint = MathF.Min(MathF.Min(inX, 1 - inX), MathF.Min(inZ, 1 - inZ)), own = Noise.Hash((int)MathF.Floor(along), (int)row);
        var stone = Ink.Mix(look.Stone, TintOf(room.Theme), 0.35f + own * 0.3f);
        return stone * (0.84f + 0.2f * own + 0.1f * fine) * (0.58f + 0.42f * Step(0.012f, 0.075f, joint));
    }

    /// <summary>Black and white, as in a station, with a border in the colour of what is kept there.</summary>
    private Vector3 PaintTiles(CellarRoom room, float x, float z, float fine)
    {
        float column = MathF.Floor(x), row = MathF.Floor(z), inX = x - column, inZ = z - row, own = Noise.Hash((int)column, (int)row);
        float joint = MathF.Min(MathF.Min(inX, 1 - inX), MathF.Min(inZ, 1 - inZ));
        float edge = MathF.Min(MathF.Min(x - room.Floor.Min.X, room.Floor.Max.X - x), MathF.Min(z - room.Floor.Min.Y, room.Floor.Max.Y - z));
        var tile = edge < 1 ? TintOf(room.Theme) * 0.8f : (int)(column + row) % 2 == 0 ? look.Stone : look.Stone * 0.42f;
        return tile * (0.9f + 0.12f * own + 0.06f * fine) * (0.66f + 0.34f * Step(0.01f, 0.07f, joint));
    }

    private static Vector3 TintOf(Filed theme) => theme switch
    {
        Filed.Boxes => Ink.RockWarm, Filed.Umbrellas => Ink.Hex(0x7C8FA6), Filed.Instruments => Ink.Hex(0xA67F62),
        Filed.Wheels => Ink.Hex(0x8FA08A), Filed.Teeth => Ink.Hex(0xB3A9B5),
    };

    private Vector3 PaintBoards(CellarHall hall, float x, float z)
    {
        bool isAcross = hall.Max.X - hall.Min.X > hall.Max.Y - hall.Min.Y;
        (float along, float aside) = isAcross ? (x, z - (hall.Min.Y + hall.Max.Y) / 2) : (z, x - (hall.Min.X + hall.Max.X) / 2);
        float away = MathF.Abs(aside);
        if (away < Runner)
            return (away > Runner - 0.16f && away < Runner - 0.07f ? Ink.Hex(0xD0A04A) : look.Runner) * (0.93f + 0.1f * Noise.Smooth(x * 7, z * 7));
        float row = MathF.Floor(along / Board), inRow = along / Board - row;
        return Ink.Mix(_oak, Ink.WoodPale, 0.35f * Noise.Hash((int)row, 5)) * (inRow < 0.06f ? 0.6f : 0.95f);
    }
}
