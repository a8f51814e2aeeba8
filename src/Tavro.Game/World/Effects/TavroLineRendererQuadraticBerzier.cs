using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// A cord that bends from one thing to another, wherever they go. It can draw itself from the first to the second and let go again, over and over.
/// </summary>
public sealed class TavroLineRendererQuadraticBerzier : Effect
{
    private Vector3 _start, _bend, _end;
    private float _elapsed;

    public SceneObject? fromTransform { get => field.Live(); private set; }
    public SceneObject? toTransform { get => field.Live(); private set; }

    /// <summary>Beside the middle of both.</summary>
    public Vector3 offset { get; init; }

    /// <summary>How far above the straight way it bends when they touch, and when they are <see cref="maxDistance"/> apart; below 0 it hangs.</summary>
    public float yMinBendThreshold { get; init; }
    public float yMaxBendThreshold { get; init; } = 15;
    public float maxDistance { get; private set; }
    public int segment { get; init; } = 20;

    public bool IsAnimated { get; init; }

    /// <summary>Seconds in which it grows by a segment.</summary>
    public float animDelay { get; init; } = 0.05f;

    public float width { get; init; } = 0.04f;
    public Vector3 colour { get; init; }

    /// <summary>It begins anew, unless it leads there already.</summary>
    public void SetTarget(SceneObject? from, SceneObject? to, float maxDistance)
    {
        if (from == fromTransform && to == toTransform)
            return;
        (fromTransform, toTransform) = (from, to);
        if (from == null || to == null)
            return;
        this.maxDistance = maxDistance;
        _elapsed = 0;
        Lay();
    }

    /// <summary>A place on it, from 0 at its beginning to 1 at its end.</summary>
    public Vector3 At(float way) => TavroMath.Bow(_start, _bend, _end, way);

    protected override void OnLateUpdate()
    {
        _elapsed += Clock.Delta;
        Lay();
    }

    /// <summary>When one of them is gone it stays as it was.</summary>
    private void Lay()
    {
        if (fromTransform is not { } from || toTransform is not { } to)
            return;
        (_start, _end) = (from.Position + offset, to.Position + offset);
        _bend = (_start + _end) / 2 + Vector3.UnitY * float.Lerp(yMinBendThreshold, yMaxBendThreshold, Vector3.Distance(_start, _end) / maxDistance);
    }

    public override void Draw(Brush brush)
    {
        // First its head runs ahead, and then its tail follows.
        float length = segment * animDelay, age = IsAnimated ? _elapsed % (2 * length) / length : 1, tail = Math.Max(0, age - 1), head = Math.Min(1, age);
        brush.Shine = false;
        var before = At(tail);
        for (int i = 1; i <= segment; i++)
        {
            var next = At(float.Lerp(tail, head, (float)i / segment));
            if (next == before)
                continue;
            var side = Vector3.Normalize(Vector3.Cross(next - before, brush.View.Direction)) * width / 2;
            brush.Quad(
                before - side, before + side, next + side, next - side, colour, IsAnimated ? (i - 1f) / segment : 1, IsAnimated ? (float)i / segment : 1);
            before = next;
        }
        if (IsAnimated)
            brush.Glow(before, width * 2.2f, colour, 0.9f, 0.35f);
    }
}
