/*
 * Records, in each late update while emitting with a blade, where the blade's two sockets are and
 * when, newest first; Draw then joins neighbouring edges into bands that fade with age. Otherwise
 * no edge is added, and those left fade out where they are.
 */
using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>The bright band behind a blade: it follows two places on something that a figure holds.</summary>
[NamesNothing]
public sealed class Trail(string tip = "tip", string root = "root") : Effect
{
    private const int Length = 14;

    private readonly (Vector3 Root, Vector3 Tip, float At)[] _edges = new (Vector3, Vector3, float)[Length];
    private Figure _figure = null!;
    private int _count;

    /// <summary>Without one there is nothing to see.</summary>
    public HeldThing? Blade { get; set; }

    public Vector3 Colour { get; set; } = new(0.56f, 0.9f, 0.96f);

    /// <summary>While it is off the band runs out.</summary>
    public bool IsEmitting { get; set; }

    /// <summary>Seconds until an edge has faded.</summary>
    public float Fade { get; set; } = 0.16f;

    protected override void OnWake() => _figure = Get<Figure>();

    protected override void OnLateUpdate()
    {
        if (!IsEmitting || Blade is not { } blade)
        {
            // Index 0 holds the newest edge, so once that has outlived Fade all the others have
            // too.
            if (_count > 0 && (float)Clock.Time - _edges[0].At > Fade)
                _count = 0;
            return;
        }
        var place = blade.PlaceOn(_figure.Rig, _figure.BonesIn(GameLoop.Current));
        // Array.Copy copes with the overlap; the oldest of 14 edges drops out.
        Array.Copy(_edges, 0, _edges, 1, Length - 1);
        // A mesh without the named socket uses its Middle for the root and its Max for the tip.
        Vector3 SocketOf(string name, Vector3 otherwise) => blade.Mesh.Sockets.GetValueOrDefault(name, otherwise);
        _edges[0] = (Vector3.Transform(SocketOf(root, blade.Mesh.Middle), place), Vector3.Transform(SocketOf(tip, blade.Mesh.Max), place), (float)Clock.Time);
        _count = Math.Min(_count + 1, Length);
    }

    public override void Draw(Brush brush)
    {
        for (int i = 0; i + 1 < _count; i++)
        {
            var (newer, older) = (_edges[i], _edges[i + 1]);
            // With Fade at 0.16, an edge 0.04 seconds old gets 0.75.
            float alpha = 1 - (brush.Time - newer.At) / Fade, olderAlpha = 1 - (brush.Time - older.At) / Fade;
            // Later edges are older still, so none could show.
            if (olderAlpha <= 0)
                return;
            brush.Band(newer.Root, newer.Tip, older.Root, older.Tip, Colour, alpha, olderAlpha);
        }
    }
}
