/*
 * Draws a dark ring whose hole grows or shrinks around a target or the middle of the picture.
 * FadeIn, FadeOut and Play all lead to Run, which replaces the running tween and drives the eye's
 * openness through the curve. OnWake creates the follower that holds the target, so neither target
 * nor a fade can be used before it. Messages on the scene object tell of start and end, except
 * during ping-pong.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Closes the picture around somebody like an eye, and opens it again.</summary>
public sealed class TavroTransition : TavroUIBehaviour
{
    private const string Starts = "OnTransitionStart", Completes = "OnTransitionComplete";

    private readonly Eye _eye = new() { Active = false };
    private TavroObjectFollowTarget _follower = null!;
    private Tween? _move;

    public static TavroTransition? core { get => field.Live(); private set; }

    /// <summary>Around whom; without anybody around the middle of the picture.</summary>
    public SceneObject? target { get => _follower.target; set => _follower.target = value; }

    /// <summary>How far it is open while it opens.</summary>
    public Curve curve { get; private set; } = Curve.Soft;
    public bool playOnAwake { get; init; } = true;

    /// <summary>Opens and closes for ever.</summary>
    public bool pingPong { get; set; }
    public float durationOffset { get; init; }
    public bool IsFading => _move is { IsRunning: true };

    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder, Children = { _eye } };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        _follower = Object.Add(new TavroObjectFollowTarget(_eye) { offset = new(0, 0.8f, 0) });
    }

    protected override void OnStart()
    {
        if (playOnAwake)
            Play(1);
    }

    /// <summary>Closes it.</summary>
    public void FadeIn(float duration, Action? callback = null) => Begin(duration, isOpening: false, callback);

    /// <summary>Opens it, and is not seen any more.</summary>
    public void FadeOut(float duration, Action? callback = null) => Begin(duration, isOpening: true, callback);

    /// <summary>
    /// For ping-pong each end turns the curve round and plays again, so the same opening run goes
    /// the other way. Later rounds take one second, whatever the first one took.
    /// </summary>
    public void Play(float duration) => Run(duration, isOpening: true, () =>
    {
        if (!pingPong)
            return;
        SetFlipCurve();
        Play(1);
    });

    public Curve FlipCurve() => curve.Flipped;
    public void SetFlipCurve() => curve = FlipCurve();

    public void Hide()
    {
        _move?.Stop();
        _eye.Active = false;
    }

    private void Begin(float duration, bool isOpening, Action? callback)
    {
        // This ends a ping-pong and must come before Run, which reads pingPong to decide whether
        // to send the messages.
        pingPong = false;
        Run(duration + durationOffset, isOpening, callback);
    }

    private void Run(float duration, bool isOpening, Action? callback)
    {
        _move?.Stop();
        _eye.Active = true;
        // The first value is set at once, so the eye does not show its last openness until the
        // tween's first step.
        _eye.Openness = curve.At(isOpening ? 0 : 1);
        // With a target the follower places the eye instead.
        if (target == null)
            _eye.Pos = _eye.Middle;
        if (!pingPong)
            Messages.Send(Starts, Object);
        // Linear, because the curve already shapes the movement and a second easing would bend it
        // again.
        _move = Tweens.Value(this, 0, 1, duration, part => _eye.Openness = curve.At(isOpening ? part : 1 - part)).With(Ease.Linear).InRealTime().Then(() =>
        {
            // An open eye is switched off, while a shut one stays and keeps the picture dark. This
            // comes before the callback, which may start another run that needs the eye active.
            _eye.Active = _eye.Openness < 1;
            callback?.Invoke();
            if (!pingPong)
                Messages.Send(Completes, Object);
        });
    }

    private sealed class Eye : Widget
    {
        private static readonly Color _dark = Color.Hex(0x120A08);

        /// <summary>
        /// Without a size its Rect is a single point, the centre of the hole.
        /// </summary>
        public Eye() => Size = default;

        /// <summary>0 is shut.</summary>
        public float Openness;

        public Vector2 Middle => Parent is { } screen ? screen.Rect.Center : default;

        protected override void OnDraw(in Transform2D at)
        {
            // A ring so thick that nothing of the picture is outside it.
            float most = Parent!.Rect.W + Parent.Rect.H, hole = Openness * Parent.Rect.W, radius = hole + most;
            // In a picture of 1920 by 1080 the ring is 3000 thick. Openness 0.5 gives a hole of
            // radius 960 and an outer radius of 3960; at 0 the hole is gone and all is dark.
            Canvas.Box(at, new(Rect.X - radius, Rect.Y - radius, 2 * radius, 2 * radius), radius, Color.Clear, Color.Clear, border: most, edge: _dark);
        }
    }
}
