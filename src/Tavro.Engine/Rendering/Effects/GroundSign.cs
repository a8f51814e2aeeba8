using System.Numerics;
using static System.MathF;

namespace Tavro.Engine.Rendering;

public enum SignShape { Circle, Cone, Line }

/// <summary>Says on the ground where a blow will fall, and fills up until it does. Whoever stands in it sees how long he has.</summary>
public sealed class GroundSign : Effect
{
    /// <summary>Seconds in which it fades after the blow.</summary>
    public const float Goes = 0.18f;

    private const float Opens = 0.15f, LastMoment = 0.12f;

    /// <summary>Ground that rises or falls by more than this within a stride is a cliff.</summary>
    private const float Stride = 0.7f, Cliff = 0.5f;

    /// <summary>What lies on the land, such as a carpet or a tread, is thinner than this; boards over it are higher.</summary>
    private const float Covering = 0.3f;

    /// <summary>One colour for everything that hurts players, whatever it is made of.</summary>
    public static readonly Inks Danger = new(new(1, 0.95f, 0.84f), new(0.98f, 0.36f, 0.24f), new(0.62f, 0.08f, 0.12f));

    private float _startedAt, _time = 1, _stays;

    public SignShape Shape { get; set; }

    /// <summary>In metres; a line is so long.</summary>
    public float Reach { get; set; } = 3;

    /// <summary>Degrees of a cone.</summary>
    public float Angle { get; set; } = 90;

    /// <summary>So near a cone strikes all around.</summary>
    public float Core { get; set; }

    /// <summary>Metres across a line.</summary>
    public float Width { get; set; } = 1.4f;

    public Inks Inks { get; set; } = Danger;

    /// <summary>From now on it fills, and is full when the blow falls.</summary>
    /// <param name="stays">Seconds from then on to the last blow, if there are several.</param>
    public void Begin(float seconds, float stays = 0)
    {
        _startedAt = (float)Clock.Time;
        _time = MathF.Max(seconds, 0.01f);
        _stays = stays;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Begin(_time, _stays);
    }

    public override void Draw(Brush brush)
    {
        float age = brush.Time - _startedAt, filled = Math.Clamp(age / _time, 0, 1), open = 1 - Pow(1 - Math.Clamp(age / Opens, 0, 1), 3);
        float alpha = 1 - Math.Clamp((age - _time - _stays) / Goes, 0, 1);
        if (alpha <= 0 || age < 0)
            return;
        brush.Shine = false;
        bool isLast = age > _time - LastMoment;
        bool hasCore = Shape == SignShape.Cone && Core > 0 && Core < Reach && Angle < 360;
        Show(new(this, brush, open, Reach, Angle, Object.Yaw), filled, alpha, isLast, sidesFrom: hasCore ? Core / Reach : 0);
        if (hasCore)
            Show(new(this, brush, open, Core, 360 - Angle, Object.Yaw + 180), MathF.Min(1, filled * Reach / Core), alpha, isLast, sidesFrom: 1);
    }

    private void Show(in Area area, float filled, float alpha, bool isLast, float sidesFrom)
    {
        area.Fill(0, 1, Inks.Deep, alpha * 0.16f, alpha * 0.3f);
        area.Fill(0, filled, Inks.Main, alpha * (isLast ? 0.75f : 0.25f), alpha * (isLast ? 0.85f : 0.62f));
        area.Rim(1, 0.09f, isLast ? Inks.Light : Inks.Main, alpha);
        area.Rim(filled, 0.05f, Inks.Light, alpha * 0.9f);
        bool hasSides = Shape != SignShape.Circle && sidesFrom < 1;
        if (hasSides)
            area.Sides(sidesFrom, 0.09f, isLast ? Inks.Light : Inks.Main, alpha);
        // A light hem: there is red ground as well.
        area.Rim(1, 0.035f, Inks.Light, alpha);
        if (hasSides)
            area.Sides(sidesFrom, 0.035f, Inks.Light, alpha);
    }

    /// <summary>All three shapes are a sheet that is measured along and across.</summary>
    private readonly struct Area(GroundSign sign, Brush brush, float open, float length, float angle, float yaw)
    {
        private readonly Vector3 _centre = sign.Object.Position;
        private readonly float _yaw = yaw * PI / 180, _size = sign.Object.Scale.X;
        private readonly bool _isOnLand = brush.StandsOnLand(sign.Object.Position, Covering);
        private readonly float _level = brush.OnGround(sign.Object.Position, brush.StandsOnLand(sign.Object.Position, Covering)).Y;
        private readonly int _across = sign.Shape switch { SignShape.Circle => 36, SignShape.Cone => Math.Max(4, (int)(angle / 9)), SignShape.Line => 1 };
        private readonly int _along = Math.Max(2, (int)(length / 1.4f));

        private Vector3 At(float along, float across)
        {
            float reach = along * length * _size * open;
            if (sign.Shape == SignShape.Line)
            {
                var (sinYaw, cosYaw) = SinCos(_yaw);
                float aside = (across - 0.5f) * sign.Width * _size;
                return OnGround(new(sinYaw * reach + cosYaw * aside, 0, cosYaw * reach - sinYaw * aside));
            }
            var (sin, cos) = SinCos(_yaw + (across - 0.5f) * (sign.Shape == SignShape.Circle ? 360 : angle) * PI / 180);
            return OnGround(new Vector3(sin, 0, cos) * reach);
        }

        /// <summary>It ends at a cliff. What shows behind one or far below nobody would know to belong to it.</summary>
        private Vector3 OnGround(Vector3 way)
        {
            float far = way.Length();
            var place = _centre with { Y = _level };
            for (float at = Stride; ; at += Stride)
            {
                bool isThere = at >= far;
                var next = brush.OnGround(isThere ? _centre + way : _centre + way * (at / far), _isOnLand);
                if (Abs(next.Y - place.Y) > Cliff)
                    return place;
                place = next;
                if (isThere)
                    return place;
            }
        }

        public void Fill(float from, float to, Vector3 colour, float alphaFrom, float alphaTo)
        {
            for (int u = 0; u < _along; u++)
            {
                float a = float.Lerp(from, to, u / (float)_along), b = float.Lerp(from, to, (u + 1f) / _along);
                float alphaA = float.Lerp(alphaFrom, alphaTo, u / (float)_along), alphaB = float.Lerp(alphaFrom, alphaTo, (u + 1f) / _along);
                for (int v = 0; v < _across; v++)
                {
                    float left = v / (float)_across, right = (v + 1f) / _across;
                    Lay(At(a, left), At(a, right), At(b, right), At(b, left), colour, alphaA, alphaB);
                }
            }
        }

        /// <summary>Across, at a part of the way.</summary>
        public void Rim(float along, float width, Vector3 colour, float alpha)
        {
            float inner = MathF.Max(0, along - width / length);
            for (int v = 0; v < _across; v++)
            {
                float left = v / (float)_across, right = (v + 1f) / _across;
                Lay(At(inner, left), At(inner, right), At(along, right), At(along, left), colour, alpha, alpha);
            }
        }

        public void Sides(float from, float width, Vector3 colour, float alpha)
        {
            for (int side = 0; side < 2; side++)
                for (int u = 0; u < _along * 2; u++)
                {
                    float a = float.Lerp(from, 1, u / (float)(_along * 2)), b = float.Lerp(from, 1, (u + 1f) / (_along * 2));
                    Vector3 first = At(a, side), second = At(b, side), inwards = At(0.5f, 0.5f) - At(0.5f, side);
                    inwards = inwards == default ? default : Vector3.Normalize(inwards with { Y = 0 }) * width * _size;
                    Lay(first, second, second + inwards, first + (a == 0 && sign.Shape == SignShape.Cone ? default : inwards), colour, alpha, alpha);
                }
        }

        /// <summary>A little nearer to the eye, which moves nothing in the picture: no carpet hides it.</summary>
        private void Lay(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 colour, float alphaAB, float alphaCD) =>
            brush.Quad(Nearer(a), Nearer(b), Nearer(c), Nearer(d), colour, alphaAB, alphaCD);

        private Vector3 Nearer(Vector3 point) => point + Vector3.Normalize(brush.View.Position - point) * Covering;
    }
}
