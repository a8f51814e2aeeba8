/*
 * Makes three small geese that trail after a goose, and the hidden formation they walk in. An
 * invisible brood object follows the goose slowly, carrying three places around its middle; each
 * gosling follows its own place while looking at the goose. Brood shifts the places when it
 * starts, and Gosling sets the walking flag and the visibility on each update.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>Three goslings. They go where the goose goes, and wherever she stops they are in her way.</summary>
internal static class Goslings
{
    private const int Count = 3;
    private const float Apart = 0.7f, Size = 0.48f;

    private static readonly Vector3 _down = new(1, 0.84f, 0.36f);

    /// <summary>
    /// An iterator: nothing is made until the caller enumerates it, and the brood comes last, after
    /// its goslings. The goose needs a TavroCharacter, which each gosling keeps as its Mother.
    /// </summary>
    public static IEnumerable<SceneObject> Of(SceneObject goose)
    {
        // The middle of the brood trails behind her, and each has a place of its own in it.
        var brood = new SceneObject("brood")
        {
            LocalPosition = goose.LocalPosition,
            Components = { new TavroObjectFollowTargetSimple { target = goose, interpolate = true, interpolateSpeed = 1.1f }, new Brood() },
        };
        for (int i = 0; i < Count; i++)
        {
            // The places stand 120 degrees apart on a circle of 0.7; the first is at (0, 0, 0.7).
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Count);
            var place = new SceneObject("place") { LocalPosition = new Vector3(sin, 0, cos) * Apart };
            brood.Children.Add(place);
            var gosling = Strays.Stand("npc_goose", goose.LocalPosition + place.LocalPosition);
            gosling.Name = "gosling";
            // Each is a little smaller than the one before: 0.48, 0.45, 0.42 before the stretch.
            // Their follow speeds rise instead: 1.7, 2.1, 2.5.
            gosling.LocalScale = new Vector3(1.15f, 0.9f, 1.1f) * (Size - 0.03f * i);
            var figure = gosling.Find<Figure>()!;
            figure.Tint.Colour = _down;
            figure.Shade = 0.4f;
            gosling.Components.Add(new TavroObjectFollowTargetSimpleWithBaseRaycast { target = place, interpolate = true, interpolateSpeed = 1.7f + 0.4f * i });
            gosling.Components.Add(new TavroObjectLookAtObject { target = goose, interpolate = true, interpolateSpeed = 4 });
            gosling.Components.Add(new Gosling { Mother = goose.Find<TavroCharacter>()! });
            yield return gosling;
        }
        yield return brood;
    }

    /// <summary>No two broods keep the same order.</summary>
    private sealed class Brood : Component
    {
        protected override void OnStart()
        {
            // One component for each axis; Y is left out, so the places are shifted only sideways.
            // The goslings follow these places, so the new order reaches them too.
            foreach (var axis in (ReadOnlySpan<TavroRandomizeChildPosOffset.PosAxis>)[
                TavroRandomizeChildPosOffset.PosAxis.X, TavroRandomizeChildPosOffset.PosAxis.Z,
            ])
                Object.Add(new TavroRandomizeChildPosOffset { posAxis = axis, offsetMin = -0.3f, offsetMax = 0.3f }).RandomizePosOffset();
        }
    }

    /// <summary>Waddles when it is left behind, and is not there when she is not.</summary>
    private sealed class Gosling : Component
    {
        private const float Hurries = 0.2f;

        private Vector3 _before;

        public required TavroCharacter Mother { get; init; }

        protected override void OnUpdate()
        {
            // Height is dropped, so being lifted or lowered by the ground alone does not count as
            // walking.
            var way = (Object.Position - _before) with { Y = 0 };
            _before = Object.Position;
            // The limit is a speed, hence the factor Delta: at 60 frames a second, a step longer
            // than about 0.0033 counts as walking.
            Get<Animated>().Animator.Set(UnitFlag.IsWalking, way.Length() > Hurries * Clock.Delta);
            // Only the figure is switched, not the object, so this component goes on updating and
            // can show the gosling again. IsLive is asked before anything is read from Mother.
            Get<Figure>().Enabled = Mother.IsLive() && Mother is { IsHidden: false, Object.IsActive: true };
        }
    }
}
