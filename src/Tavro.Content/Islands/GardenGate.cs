/*
 * Hangs a two-winged gate on a pair of posts and swings it for whoever passes. Hang puts the
 * wings, a trigger box and the gate on the posts' object. The trigger's callbacks keep a count of
 * characters inside: the first to enter opens both wings, the last to leave shuts them, and Turn
 * drives both movements through the hinges.
 */
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>Two wings that swing away from whoever comes, and fall shut behind the last. They stop nobody.</summary>
internal sealed class GardenGate : Component, IContactListener
{
    public const float Width = 2.1f;

    private const float HingeInside = 0.06f, OpenBy = 80, OpensIn = 0.35f, ShutsIn = 0.55f, ShutsAfter = 0.4f;

    private readonly Wing[] _wings = [new(-1), new(1)];
    private int _inside;

    public static void Hang(SceneObject posts)
    {
        var gate = new GardenGate();
        foreach (var wing in gate._wings)
            posts.Children.Add(wing.Object);
        posts.Layer = Layers.Trigger;
        posts.Components.Add(Hull.StandingBox(new(Width, 1.5f, 3), isTrigger: true));
        posts.Components.Add(gate);
    }

    void IContactListener.OnEntered(Collider own, Collider other)
    {
        // IsSomebody is asked first, so other colliders never touch the count. Only the step from
        // 0 to 1 goes on; a second walker just raises the count to 2.
        if (!IsSomebody(other) || _inside++ > 0)
            return;
        // Measured in the gate's own space, so it holds however the posts are turned. From
        // positive Z the angle is -80, which Side makes +80 for wing -1 and -80 for wing 1.
        bool isFromSouth = Object.ToLocal(other.Owner!.Position).Z > 0;
        Turn(isFromSouth ? -OpenBy : OpenBy, OpensIn, delay: 0);
        GameLoop.Current.Sound.Play("openDoor", Object.Position);
    }

    void IContactListener.OnLeft(Collider own, Collider other)
    {
        if (IsSomebody(other) && --_inside == 0)
            Turn(0, ShutsIn, ShutsAfter);
    }

    private static bool IsSomebody(Collider other) => other.Owner?.Find<TavroCharacter>() != null;

    private void Turn(float degrees, float time, float delay)
    {
        foreach (var wing in _wings)
        {
            // Starting from the wing's present yaw lets a new turn take over halfway without a
            // jump.
            wing.Hinge.SetAngle(new(0, wing.Object.Yaw, 0), new(0, Object.Yaw + wing.Side * degrees, 0));
            wing.Hinge.Animate(time, delay);
        }
    }

    private sealed class Wing
    {
        /// <summary>
        /// Hinge can go into the components here because property initializers run before the
        /// constructor's body.
        /// </summary>
        public Wing(int side) => (Side, Object) = (side, new("wing")
        {
            LocalPosition = new(side * (Width / 2 - HingeInside), 0, 0),
            Components = { new Model(Kit.Mesh($"Gate wing {side}", () => Fields.GateWing(side, Width / 2 - HingeInside - 0.03f))), Hinge },
        });

        public int Side { get; }
        public SceneObject Object { get; }
        public TavroObjectTransform Hinge { get; } = new() { Ease = Ease.BackOut };
    }
}
