using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>How a cell of the ground is marked: four corners around a faint square. It lies above the ridges of tilled ground, and breathes.</summary>
internal static class TavroStructureGridSelector
{
    private static readonly Vector3 _valid = new(1, 0.86f, 0.3f);
    private static readonly Vector3 _invalid = new(1, 0.35f, 0.25f);
    private static readonly Vector3 _idle = new(1, 0.98f, 0.92f);
    private static readonly Vector3 _shade = new(0.2f, 0.12f, 0.08f);

    /// <param name="isNeeded">All cells have to be free for what is built or put down there, and it says so loudly. A tool that can do nothing says so
    /// quietly.</param>
    public static void Draw(Brush brush, Vector3 cell, bool isValid, bool isNeeded)
    {
        if (isValid)
            Draw(brush, cell, _valid, 0.24f, 0.95f);
        else if (isNeeded)
            Draw(brush, cell, _invalid, 0.34f, 0.9f);
        else if (cell.Y > 0)
            Draw(brush, cell, _idle, 0, 0.42f);
    }

    private static void Draw(Brush brush, Vector3 cell, Vector3 colour, float fill, float frame)
    {
        const float lift = 0.15f, thick = 0.07f, length = 0.26f;
        float half = 0.47f + 0.02f * MathF.Sin(brush.Time * 5);
        var middle = cell + new Vector3(0, lift, 0);
        Rectangle(-half, -half, half, half, colour, fill);
        for (int x = -1; x <= 1; x += 2)
            for (int z = -1; z <= 1; z += 2)
            {
                // Dark below, so that it is seen on sand as on soil.
                Corner(x, z, 0.025f, _shade, frame * 0.5f);
                Corner(x, z, 0, colour, frame);
            }

        void Corner(int x, int z, float wider, Vector3 ink, float alpha)
        {
            float outX = x * (half + wider), outZ = z * (half + wider), inX = x * (half - thick - wider), inZ = z * (half - thick - wider);
            Rectangle(outX, outZ, x * (half - length - wider), inZ, ink, alpha);
            Rectangle(outX, inZ, inX, z * (half - length - wider), ink, alpha);
        }

        void Rectangle(float fromX, float fromZ, float toX, float toZ, Vector3 ink, float alpha) =>
            brush.Quad(
                middle + new Vector3(fromX, 0, fromZ), middle + new Vector3(toX, 0, fromZ),
                middle + new Vector3(toX, 0, toZ), middle + new Vector3(fromX, 0, toZ), ink, alpha, alpha);
    }
}
