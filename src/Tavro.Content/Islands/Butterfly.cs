/*
 * Makes a butterfly for the title that follows the pointer in stages. One object is moved by the
 * mouse raycast, a second eases after it within a tether around home, and the butterfly flutters
 * as a child of the second. On update it wanders by noise, turns towards its real movement and
 * passes its position to the admirer's neck; Draw builds wings and body from triangles.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>Comes to whatever one points at on the title, and goes on before it is quite there. Whoever sits there looks after it.</summary>
internal sealed class Butterfly : Effect
{
    private const float Size = 0.34f, Wanders = 1.5f, Restless = 0.4f, Beat = 15, Tether = 7.5f;

    private static readonly Rgba _edge = Rgba.From(Ink.Hex(0xC9552A)), _light = Rgba.From(Ink.Hex(0xFFC24A)), _body = Rgba.From(Ink.Dark);
    private static readonly TavroPerlin _flight = new(seed: 11);

    private Vector3 _before;
    private float _yaw;

    /// <summary>Looks after it, as far as his neck goes.</summary>
    public Neck? Admirer { get; init; }

    /// <param name="home">It stays near whoever sits there.</param>
    public static IEnumerable<SceneObject> Make(SceneObject home, Neck admirer)
    {
        // Both objects start at the same point, so the follower has no distance to make up at
        // first.
        var start = home.LocalPosition + new Vector3(1.3f, 1.5f, 1.8f);
        var pointed = new SceneObject("where one points")
        {
            LocalPosition = start,
            Components = { new TavroObjectAutoFollowMouseWithBaseRaycast { layerMask = Layers.Terrain.Mask, offset = new(0, 0.9f, 0) } },
        };
        yield return pointed;
        var butterfly = new SceneObject("butterfly") { Components = { new Butterfly { Admirer = admirer } } };
        yield return new("where it goes")
        {
            LocalPosition = start,
            Components =
            {
                new TavroObjectFollowTargetSimpleWithCircularDistance
                {
                    targetTransform = pointed, centerTransform = home, maxDistanceFromCenter = Tether, interpolate = true, interpolateSpeed = 1.3f,
                },
            },
            Children = { butterfly, FlightShade.Below(butterfly, 0.24f) },
        };
    }

    protected override void OnUpdate()
    {
        float time = (float)Clock.Time * Restless;
        // Only the local position is written, so the wandering is added to the path of the parent.
        // The second noise coordinates lie apart to keep the axes from moving in step, and height
        // changes twice as fast but about a third as far.
        Object.LocalPosition = new Vector3(_flight.Noise(time, 0.5f), 0.35f * _flight.Noise(time * 2, 8.5f), _flight.Noise(time, 16.5f)) * Wanders;
        var way = Object.Position - _before;
        _before = Object.Position;
        // Below two millimetres a frame the direction means little, so the old heading is kept.
        // The remainder takes the shorter way round: from yaw 3.0 to -3.0 the difference of -6.0
        // becomes about 0.28, and 8% of it, 0.02, is turned in this frame.
        if (new Vector2(way.X, way.Z).Length() > 0.002f)
            _yaw += IEEERemainder(Atan2(way.X, way.Z) - _yaw, Tau) * 0.08f;
        Admirer?.Target = Object.Position + new Vector3(0, 0.7f, 0);      // with her face up
    }

    public override void Draw(Brush brush)
    {
        brush.Shine = false;
        var middle = Object.Drawn(GameLoop.Current).Translation;
        var (sinYaw, cosYaw) = SinCos(_yaw);
        // It beats its wings and then sails a little.
        float sails = Math.Clamp(1.6f * Sin(brush.Time * 1.3f), 0.25f, 1), lift = 0.45f + 0.75f * sails * Sin(brush.Time * Beat);
        Vector3 ahead = new Vector3(sinYaw, 0.25f, cosYaw) * Size;
        // Cosine here and sine in the height below swing the wing round without changing its
        // length: at a lift of 1.2 it reaches 0.36 of Size sideways and 0.93 upwards. Lift runs
        // from -0.3 to 1.2 radians at full beat, and only from about 0.26 to 0.64 while sailing.
        Vector3 across = new Vector3(cosYaw, 0, -sinYaw) * Size * Cos(lift);
        Vector3 up = new Vector3(0, Size * Sin(lift), 0);
        for (int side = -1; side <= 1; side += 2)
        {
            // Only the sideways part is mirrored, so both wings rise and fall together.
            var wing = across * side + up;
            // The first two triangles share an edge and form the front wing; the third is the hind
            // wing, which trails behind the middle.
            brush.Triangle(middle + ahead * 0.16f, middle + ahead * 0.75f + wing * 0.85f, middle + wing * 0.8f, _light, _edge, _light);
            brush.Triangle(middle + ahead * 0.16f, middle + wing * 0.8f, middle - ahead * 0.12f, _light, _light, _light);
            brush.Triangle(middle - ahead * 0.05f, middle + wing * 0.66f - ahead * 0.1f, middle - ahead * 0.62f + wing * 0.46f, _light, _light, _edge);
        }
        // Leaves out the lift, so the body keeps its width while the wings beat.
        var thick = new Vector3(cosYaw, 0, -sinYaw) * Size * 0.06f;
        brush.Triangle(middle + ahead * 0.4f, middle - ahead * 0.35f - thick, middle - ahead * 0.35f + thick, _body, _body, _body);
    }
}
