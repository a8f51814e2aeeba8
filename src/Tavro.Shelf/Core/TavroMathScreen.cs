using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Places of the world, of the picture and of textures. A place of the picture counts in pixels from the top left.</summary>
public static class TavroMathScreen
{
    private const float PlainDpi = 96;

    private static View Main => GameLoop.Current.Cameras.Main;
    private static float Aspect => GameLoop.Current.Cameras.Aspect;

    extension(TavroMath)
    {
        /// <summary>Pixels of a texture as parts of it, which count from below.</summary>
        public static Rect ConvertToTexCoords(Rect rect, int width, int height) =>
            width == 0 || height == 0 ? rect : Between(rect.X / width, 1 - rect.Bottom / height, rect.Right / width, 1 - rect.Y / height);

        public static Rect ConvertToPixels(Rect rect, int width, int height, bool round)
        {
            var pixels = Between(rect.X * width, (1 - rect.Bottom) * height, rect.Right * width, (1 - rect.Y) * height);
            return round ? MakePixelPerfect(pixels) : pixels;
        }

        public static Rect MakePixelPerfect(Rect rect) => Between(MathF.Round(rect.X), MathF.Round(rect.Y), MathF.Round(rect.Right), MathF.Round(rect.Bottom));

        public static Rect MakePixelPerfect(Rect rect, int width, int height) =>
            ConvertToTexCoords(ConvertToPixels(rect, width, height, round: true), width, height);

        /// <summary>The same for four points of the world, as a camera sees them.</summary>
        public static float DistanceToRectangle(Vector3[] worldPoints, Vector2 mousePos, View worldCam) =>
            TavroMath.DistanceToRectangle(Array.ConvertAll(worldPoints, point => ToScreen(point, worldCam)), mousePos);

        /// <summary>A height that looks the same on a finer screen, as an even number.</summary>
        /// <param name="dpi">Dots per inch; 0 where the screen does not say.</param>
        public static int AdjustByDPI(float height, float dpi = 0)
        {
            int adjusted = (int)MathF.Round(height * (dpi > 0 ? dpi : PlainDpi) / PlainDpi);
            return adjusted + (adjusted & 1);
        }

        public static Vector2 ToScreen(Vector3 worldPos, View cam)
        {
            cam.Project(worldPos, Aspect, out var place);
            return place * TavroMath.Pixels;
        }

        /// <summary>The point of the world just before the eye, in the space of an object or of its parent.</summary>
        public static Vector3 ScreenToPixels(Vector2 pos, SceneObject relativeTo) => relativeTo.ToLocal(Main.RayThrough(pos / TavroMath.Pixels, Aspect).From);

        public static Vector3 ScreenToParentPixels(Vector2 pos, SceneObject? relativeTo) =>
            (relativeTo?.Parent ?? relativeTo) is { } space ? ScreenToPixels(pos, space) : Main.RayThrough(pos / TavroMath.Pixels, Aspect).From;

        /// <summary>Where another camera shows the same place of its picture as this one shows a point, in the space of an object's parent.</summary>
        public static Vector3 WorldToLocalPoint(Vector3 worldPos, View worldCam, View uiCam, SceneObject? relativeTo)
        {
            worldCam.Project(worldPos, Aspect, out var place);
            var point = uiCam.PointAt(place, worldCam.DepthOf(worldPos), Aspect);
            return relativeTo?.Parent?.ToLocal(point) ?? point;
        }

        /// <summary>Puts an object over a point, as the two cameras see them.</summary>
        public static void OverlayPosition(SceneObject trans, Vector3 worldPos, View worldCam, View myCam) =>
            trans.LocalPosition = WorldToLocalPoint(worldPos, worldCam, myCam, trans);

        public static void OverlayPosition(SceneObject trans, Vector3 worldPos, View worldCam) => OverlayPosition(trans, worldPos, worldCam, Main);
        public static void OverlayPosition(SceneObject trans, SceneObject target) => OverlayPosition(trans, target.Position, Main, Main);
    }

    private static Rect Between(float left, float top, float right, float bottom) => new(left, top, right - left, bottom - top);
}
