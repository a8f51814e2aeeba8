using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>What the interface covers in a corner, in parts of the picture.</summary>
/// <param name="More">Beside what is covered along the whole side.</param>
public readonly record struct CoveredCorner(bool IsRight, float More, float Top, float Bottom)
{
    /// <summary>How far somebody has to keep off the side. It grows while he walks in, or the picture would jump.</summary>
    internal float KeepOff(float head, float feet)
    {
        const float soft = 0.15f;
        return More * Math.Clamp(MathF.Min(feet - Top, Bottom - head) / soft, 0, 1);
    }
}

/// <summary>How it keeps everybody in the free part of the picture, where the interface covers nothing.</summary>
public sealed partial class VirtualCamera
{
    private Vector3 _lean;
    private float _back;

    /// <summary>Shows a guest as well. Where it would have to go too far back for him it only does a part of it: then he stands at the edge.</summary>
    private void LeanTowardsGuest(ref Vector3 goal, ref float distance)
    {
        const float glide = 0.7f;
        var guest = GameLoop.Current.Cameras.Guest;
        var lean = Vector3.Zero;
        float back = 0;
        if (guest.Seen.IsLive())
        {
            var (wide, far) = (goal, distance);
            Uncover(ref wide, ref far, guest);
            float part = far <= guest.Farthest ? 1 : MathF.Max(0, (guest.Farthest - distance) / (far - distance));
            (lean, back) = ((wide - goal) * part, (far - distance) * part);
        }
        _lean = _hasFocus ? new(Glide(_lean.X, lean.X, glide), Glide(_lean.Y, lean.Y, glide), Glide(_lean.Z, lean.Z, glide)) : lean;
        _back = _hasFocus ? Glide(_back, back, glide) : back;
        goal += _lean;
        distance += _back;
    }

    /// <summary>Goes as far back and aside as it takes until all targets, from head to foot, are in the free part of the picture.</summary>
    private void Uncover(ref Vector3 goal, ref float distance, in Guest guest)
    {
        const int tries = 4;
        const float edge = 0.04f;
        var cameras = GameLoop.Current.Cameras;
        var curtain = cameras.Curtain.Seen is { } seen && _targets.Contains(seen) ? cameras.Curtain : default;
        float above = MathF.Max(Covered.Above, curtain.Above), below = MathF.Max(Covered.Below, curtain.Below);
        float left = MathF.Max(edge, MathF.Max(Covered.Left, curtain.Left)), right = MathF.Max(edge, curtain.Right);
        for (int i = 0; i < tries; i++)
        {
            var taken = FindTaken(LookAt(goal, distance).Matrix(cameras.Aspect), curtain.Seen, guest);
            float down = MathF.Min(0, taken.Top - above) + MathF.Max(0, taken.Bottom - 1 + below);
            float aside = MathF.Min(0, taken.Left - left) + MathF.Max(0, taken.Right - 1 + right);
            float tooLarge = MathF.Max((taken.Bottom - taken.Top) / (1 - above - below), (taken.Right - taken.Left) / (1 - left - right));
            if (taken.IsNothing || down == 0 && aside == 0 && tooLarge <= 1)
                return;
            distance *= MathF.Max(1, tooLarge);
            goal += OverGround(aside, down, distance);
        }
    }

    /// <param name="only">While something lies over a part of the picture: the one who has to be seen beside it.</param>
    private Taken FindTaken(in Matrix4x4 matrix, SceneObject? only, in Guest guest)
    {
        const float height = 1.9f;
        var taken = new Taken();
        foreach (var target in _targets)
            if (target.IsLive() && (only ?? target) == target)
                taken.Include(matrix, target.Position, height, only == null && _targets.Count > 1 ? Corners : []);
        if (guest.Seen.IsLive() && only == null)
            foreach (float side in (ReadOnlySpan<float>)[-guest.Girth, guest.Girth])
            {
                taken.Include(matrix, guest.Seen.Position + new Vector3(side, 0, 0), guest.Height);
                taken.Include(matrix, guest.Seen.Position + new Vector3(0, 0, side), guest.Height);
            }
        return taken;
    }

    /// <summary>A way over the picture, in parts of its sides, as a way over the ground.</summary>
    private Vector3 OverGround(float aside, float down, float distance)
    {
        var (sin, cos) = MathF.SinCos(Yaw * MathF.PI / 180);
        float height = 2 * distance * MathF.Tan(FieldOfView * MathF.PI / 360), width = height * GameLoop.Current.Cameras.Aspect;
        return new Vector3(sin, 0, cos) * (down * height / MathF.Sin(Pitch * MathF.PI / 180)) + new Vector3(cos, 0, -sin) * (aside * width);
    }

    /// <summary>What somebody takes of the picture, in parts of its sides from the upper left corner.</summary>
    private struct Taken()
    {
        public float Top { get; private set; } = 1;
        public float Bottom { get; private set; }
        public float Left { get; private set; } = 1;
        public float Right { get; private set; }

        public readonly bool IsNothing => Top > Bottom;

        /// <summary>Somebody from his feet to his head; not if he is behind the camera.</summary>
        public void Include(in Matrix4x4 matrix, Vector3 feet, float height, params ReadOnlySpan<CoveredCorner> corners)
        {
            if (!View.Project(feet + new Vector3(0, height, 0), matrix, out var above) || !View.Project(feet, matrix, out var below))
                return;
            Top = MathF.Min(Top, above.Y);
            Bottom = MathF.Max(Bottom, below.Y);
            Left = MathF.Min(Left, below.X);
            Right = MathF.Max(Right, below.X);
            foreach (var corner in corners)
                if (corner.IsRight)
                    Right = MathF.Max(Right, below.X + corner.KeepOff(above.Y, below.Y));
                else
                    Left = MathF.Min(Left, below.X - corner.KeepOff(above.Y, below.Y));
        }
    }
}
