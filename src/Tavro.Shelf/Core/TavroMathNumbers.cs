/*
 * Adds static helpers to TavroMath for digits as text, indices, springs and distances. The
 * SpringLerp overloads for floats, vectors and quaternions all take their factor from the one with
 * two arguments, and this one and SpringDampen measure time through Milliseconds, so they share
 * its cap and rounding. DistanceToRectangle asks TavroMath.IsInside first and only then measures
 * the sides with DistancePointToLineSegment. Nothing is stored between calls; SpringDampen alone
 * changes an argument, the velocity it gets by reference.
 */
using System.Globalization;
using System.Numerics;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Digits, springs and distances.</summary>
public static class TavroMathNumbers
{
    private const string HexDigits = "0123456789ABCDEF";

    extension(TavroMath)
    {
        /// <summary>The lowest bits, most significant first, in groups of eight.</summary>
        public static string IntToBinary(int val, int bits)
        {
            var text = new System.Text.StringBuilder();
            for (int bit = bits - 1; bit >= 0; bit--)
            {
                // The gaps are counted from the lowest bit, so a short group stands in front: 5 in
                // 10 bits gives "00 00000101".
                if (bit is 23 or 15 or 7)
                    text.Append(' ');
                text.Append((val >> bit & 1) == 0 ? '0' : '1');
            }
            return text.ToString();
        }

        /// <summary>15 for what is no hexadecimal digit.</summary>
        public static int HexToDecimal(char ch) => char.IsAsciiHexDigit(ch) ? HexDigits.IndexOf(char.ToUpperInvariant(ch)) : 15;

        // Numbers outside 0..15 are clamped, not wrapped: 20 gives 'F' and -3 gives '0'.
        public static char DecimalToHexChar(int num) => HexDigits[Math.Clamp(num, 0, 15)];
        // The mask keeps the lowest byte, so 256 gives "00" and -1 gives "FF"; without it a larger
        // number would give more than two digits.
        public static string DecimalToHex8(int num) => (num & 0xFF).ToString("X2", CultureInfo.InvariantCulture);
        public static string DecimalToHex24(int num) => (num & 0xFFFFFF).ToString("X6", CultureInfo.InvariantCulture);
        public static string DecimalToHex32(int num) => num.ToString("X8", CultureInfo.InvariantCulture);

        /// <summary>Goes on beyond both ends.</summary>
        public static float Lerp(float from, float to, float factor) => from * (1 - factor) + to * factor;

        public static int ClampIndex(int val, int max) => val < 0 ? 0 : Math.Min(val, max - 1);
        // The second remainder is for negative values, whose % is negative in C#: -1 of 5 goes -1,
        // 4, 4, while 7 goes 2, 7, 2.
        public static int RepeatIndex(int val, int max) => max <= 0 ? 0 : (val % max + max) % max;

        /// <summary>The shorter way round, by at most so many degrees.</summary>
        public static float RotateTowards(float from, float to, float maxAngle) => from + Math.Clamp(TavroMath.WrapAngle(to - from), -maxAngle, maxAngle);

        /// <summary>How far a spring comes in a time, 0..1: the same at every frame rate.</summary>
        public static float SpringLerp(float strength, float deltaTime) => 1 - MathF.Pow(1 - Math.Clamp(strength * 0.001f, 0, 1), Milliseconds(deltaTime));

        public static float SpringLerp(float from, float to, float strength, float deltaTime) => from + (to - from) * SpringLerp(strength, deltaTime);
        public static Vector2 SpringLerp(Vector2 from, Vector2 to, float strength, float deltaTime) => Vector2.Lerp(from, to, SpringLerp(strength, deltaTime));
        public static Vector3 SpringLerp(Vector3 from, Vector3 to, float strength, float deltaTime) => Vector3.Lerp(from, to, SpringLerp(strength, deltaTime));

        public static Quaternion SpringLerp(Quaternion from, Quaternion to, float strength, float deltaTime) =>
            Quaternion.Slerp(from, to, SpringLerp(strength, deltaTime));

        /// <summary>Slows a velocity down and gives the way it made meanwhile.</summary>
        public static Vector3 SpringDampen(ref Vector3 velocity, float strength, float deltaTime)
        {
            float kept = 1 - strength * 0.001f, rest = MathF.Pow(kept, Milliseconds(deltaTime));
            // The way is the integral of the decaying velocity over the milliseconds, (kept^ms -
            // 1) / ln(kept), scaled by 0.06. With strength 10 and 0.1 s, kept is 0.99 and rest
            // about 0.366, so the way is about 3.8 times the velocity.
            var way = velocity * ((rest - 1) / MathF.Log(kept)) * 0.06f;
            // Must come after the way, which is reckoned from the velocity at the start of the
            // step.
            velocity *= rest;
            return way;
        }

        public static Vector2 SpringDampen(ref Vector2 velocity, float strength, float deltaTime)
        {
            var deep = new Vector3(velocity, 0);
            var way = SpringDampen(ref deep, strength, deltaTime);
            velocity = new(deep.X, deep.Y);
            return new(way.X, way.Y);
        }

        public static float DistancePointToLineSegment(Vector2 point, Vector2 a, Vector2 b)
        {
            float length = Vector2.DistanceSquared(a, b);
            // The part of the segment at which the point's foot lies, held to its ends. From (0,0)
            // to (10,0) the point (13,4) gives 130 / 100, clamped to 1, and so distance 5 from b.
            // A segment without length counts as the point a, which avoids a division by zero.
            float along = length == 0 ? 0 : Math.Clamp(Vector2.Dot(point - a, b - a) / length, 0, 1);
            return Vector2.Distance(point, a + (b - a) * along);
        }

        /// <summary>0 inside the four points.</summary>
        public static float DistanceToRectangle(Vector2[] screenPoints, Vector2 mousePos)
        {
            if (TavroMath.IsInside(screenPoints, mousePos))
                return 0;
            float nearest = float.PositiveInfinity;
            // The points must follow each other round the outline, since each is joined to the
            // next and the last to the first.
            for (int i = 0; i < 4; i++)
                nearest = MathF.Min(nearest, DistancePointToLineSegment(mousePos, screenPoints[i], screenPoints[(i + 1) % 4]));
            return nearest;
        }

        /// <summary>The move that brings a rectangle back into an area. One that is larger than the area may hang over on both sides.</summary>
        public static Vector2 ConstrainRect(Vector2 minRect, Vector2 maxRect, Vector2 minArea, Vector2 maxArea)
        {
            return new(Axis(minRect.X, maxRect.X, minArea.X, maxArea.X), Axis(minRect.Y, maxRect.Y, minArea.Y, maxArea.Y));

            static float Axis(float min, float max, float areaMin, float areaMax)
            {
                // An oversized rectangle widens the area by what it has too much, on both sides.
                // At 120 wide in an area of 0..100 the limits become -20..120, so it rests
                // anywhere between covering -20..100 and 0..120.
                float excess = MathF.Max(0, max - min - (areaMax - areaMin));
                (areaMin, areaMax) = (areaMin - excess, areaMax + excess);
                return min < areaMin ? areaMin - min : max > areaMax ? areaMax - max : 0;
            }
        }
    }

    /// <summary>
    /// Whole milliseconds, at most 1000, so a long pause counts as one second: 0.0166 gives 17 and
    /// 3 gives 1000.
    /// </summary>
    private static float Milliseconds(float deltaTime) => MathF.Round(MathF.Min(deltaTime, 1) * 1000, MidpointRounding.ToEven);
}
