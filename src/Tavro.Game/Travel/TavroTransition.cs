/*
 * Hides the picture and shows it again in two separate ways: an eye that shuts around a target,
 * and a board with a title and a loading bar. In TavroTransition, FadeIn, FadeOut and Play all end
 * in Run, whose single tween sets the openness that Eye draws as a dark ring. TavroSPTransition
 * moves and fades the widgets built in Layout, while one routine squashes the title and another
 * fills the bar. Its FadeIn empties the bar, so StartLoading belongs after it. Both run in real
 * time and publish themselves as core on waking.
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
        // The target property reads and writes through this follower, so it can be used only after
        // OnWake. The offset aims 0.8 above the followed object's position.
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
    /// Each run plays the curve forwards; under pingPong the curve is flipped between runs, so
    /// opening and closing alternate. Clearing pingPong lets the current run finish and then ends
    /// the loop. Unlike FadeIn and FadeOut, the duration is taken without durationOffset.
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
        // A single fade ends any endless play; otherwise Run would keep back the start and
        // completion messages.
        pingPong = false;
        Run(duration + durationOffset, isOpening, callback);
    }

    private void Run(float duration, bool isOpening, Action? callback)
    {
        // Two tweens would both write Openness, so the earlier one stops first. The first value is
        // set here at once, so no old openness shows before the tween moves.
        _move?.Stop();
        (_eye.Active, _eye.Openness) = (true, curve.At(isOpening ? 0 : 1));
        if (target == null)
            _eye.Pos = _eye.Middle;
        if (!pingPong)
            Messages.Send(Starts, Object);
        // Closing reads the same curve backwards: a quarter of the way through, opening takes
        // curve.At(0.25) and closing curve.At(0.75). The tween itself is linear, so the curve
        // alone shapes the movement.
        _move = Tweens.Value(this, 0, 1, duration, part => _eye.Openness = curve.At(isOpening ? part : 1 - part)).With(Ease.Linear).InRealTime().Then(() =>
        {
            // A fully open eye is switched off, while a shut one stays and keeps the picture
            // covered until FadeOut or Hide. The callback runs before the completion message, so a
            // fade begun in the callback announces its start first.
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
        /// With no size of its own, the widget's Rect.X and Rect.Y are the centre of the ring.
        /// </summary>
        public Eye() => Size = default;

        /// <summary>0 is shut.</summary>
        public float Openness;

        public Vector2 Middle => Parent is { } screen ? screen.Rect.Center : default;

        protected override void OnDraw(in Transform2D at)
        {
            // A ring so thick that nothing of the picture is outside it.
            float most = Parent!.Rect.W + Parent.Rect.H, hole = Openness * Parent.Rect.W, radius = hole + most;
            // The border is as thick as the picture's width plus height, and the hole is what
            // remains inside. In a picture of 1600 by 900 at openness 0.5, the border is 2500, the
            // hole 800 and the outer radius 3300. At 0 the hole is gone and all is dark.
            Canvas.Box(at, new(Rect.X - radius, Rect.Y - radius, 2 * radius, 2 * radius), radius, Color.Clear, Color.Clear, border: most, edge: _dark);
        }
    }
}

/// <summary>The board with the game's name drops into the picture while something takes its time.</summary>
public sealed class TavroSPTransition : TavroUIBehaviour
{
    /// <summary>
    /// Heights of the title from the middle of the screen; smaller is higher. With the bar it rests
    /// at -115 instead of -50, to leave room for the group at 150.
    /// </summary>
    private const float Away = -828, Alone = -50, WithBar = -115, Moves = 0.55f;

    private readonly Routine _loading = new(), _bounce = new();
    private readonly Bar _bar = new() { Size = new(520, 30), Value = 0, Top = Theme.Honey, Bottom = Theme.HoneyDeep };
    private Widget _background = null!, _title = null!, _group = null!;

    public static TavroSPTransition? core { get => field.Live(); private set; }

    /// <summary>It is there, or on its way.</summary>
    public bool IsShown { get; private set; }

    protected override Widget Layout()
    {
        _background = new Widget { At = At.Fill, Skin = UIKit.Night, Active = false, CatchesPointer = true };
        _title = TavroTitleScreenController.MakeLogo();
        (_title.At, _title.Pos, _title.Active) = (At.Center, new(0, Away), false);
        _group = new Column { At = At.Center, Pos = new(0, 150), Gap = 22, Items = Place.Center, Active = false, Children = { new WaitingWords(30), _bar } };
        return new Screen { Order = UIKit.CoverOrder + 2, Children = { _background, _title, _group } };
    }

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
    }

    public void FadeIn(bool showLoading, Action? callback = null)
    {
        // FadeOut leaves the widgets moved away, transparent and inactive, so every value is set
        // anew here before anything moves.
        IsShown = true;
        (_title.Active, _title.Alpha, _title.Pos, _title.Scale) = (true, 1, new(0, Away), Vector2.One);
        (_background.Active, _background.Alpha, _group.Active, _group.Alpha, _bar.Value) = (showLoading, 1, showLoading, 1, 0);
        var drop = _title.MoveTo(new(0, showLoading ? WithBar : Alone), Moves).With(Ease.BackOut).InRealTime();
        _bounce.Start(IEBounce(after: 0.22f, down: 0.2f), this, Phase.RealTime);
        if (showLoading)
        {
            _group.Scale = new(0, 1);
            // The callback hangs on whichever movement ends last: the title after 0.55 seconds, or
            // with the bar the group after 0.3 + 0.55 = 0.85 seconds.
            drop = _group.ScaleTo(1, Moves).After(0.3f).With(Ease.BackOut).InRealTime();
        }
        if (callback != null)
            drop.Then(callback);
    }

    public void FadeOut(Action? callback = null)
    {
        // A running IELoad would go on setting the bar while it is filled to the end here. Once
        // stopped, it does not reach its callback.
        _loading.Stop();
        _bar.ValueTo(1, 0.2f).InRealTime();
        _title.MoveTo(new(0, Away), 0.5f).With(Ease.BackIn).InRealTime();
        _title.FadeTo(0, 0.5f).After(0.3f).InRealTime();
        _bounce.Start(IEBounce(after: 0, down: 0.25f), this, Phase.RealTime);
        _group.FadeTo(0, 0.3f).InRealTime();
        // The end of this fade closes the whole board: IsShown stays true for these 0.7 seconds,
        // and the callback comes after the widgets are switched off.
        _background.FadeTo(0, 0.7f).InRealTime().Then(() =>
        {
            IsShown = _background.Active = _title.Active = _group.Active = false;
            callback?.Invoke();
        });
    }

    /// <summary>Fills the bar by fits and starts, for waits that nobody can measure.</summary>
    public void StartLoading(Action? _callback = null) => _loading.Start(IELoad(_callback), this, Phase.RealTime);

    private IEnumerator<Wait> IELoad(Action? callback)
    {
        yield return Wait.Seconds(0.2f);
        // Each step adds 0.05 to 0.1, so an empty bar takes about 10 to 20 steps, or roughly 3 to
        // 11 seconds with the waits around the loop. No wait is shorter than the 0.2 seconds in
        // which the bar moves, so the next step starts from the value reached.
        while (_bar.Value < 1)
        {
            _bar.ValueTo(MathF.Min(1, _bar.Value + Random.Range(0.05f, 0.1f)), 0.2f).InRealTime();
            yield return Wait.Seconds(Random.Range(0.2f, 0.5f));
        }
        yield return Wait.Seconds(1);
        callback?.Invoke();
    }

    /// <summary>It is squashed where it lands.</summary>
    private IEnumerator<Wait> IEBounce(float after, float down)
    {
        // After FadeIn this takes 0.22 + 0.2 + 0.15 = 0.57 seconds, about as long as the title's
        // drop.
        yield return Wait.Seconds(after);
        yield return _title.ScaleTo(new Vector2(1.2f, 0.6f), down).InRealTime();
        yield return _title.ScaleTo(1, 0.15f).InRealTime();
    }
}

/// <summary>"Please wait", with a dot more on both sides every moment.</summary>
public sealed class WaitingWords : Label
{
    private const float textDelay = 0.2f;
    private const int Steps = 4;

    private readonly string _term;
    /// <summary>
    /// No step is -1, so the first update always writes the text.
    /// </summary>
    private int _shown = -1;
    private float _elapsed;

    public WaitingWords(float font = 24, string term = "General/PleaseWait")
    {
        (_term, Font, Align, Weight, Color) = (term, font, Align.Center, Weight.Bold, Theme.Cream);
        OnUpdate(0);
    }

    protected override void OnUpdate(float seconds)
    {
        _elapsed += seconds;
        // Whole steps of 0.2 seconds, counted round from 0 to 3: at 0.5 seconds the step is 2 and
        // gives ". . text . .", at 0.9 it is 0 again. The term is translated anew only when the
        // step changes.
        int step = (int)(_elapsed / textDelay) % Steps;
        if (step == _shown)
            return;
        _shown = step;
        Text = Dotted(GameLoop.Current.Terms.Translate(_term), step);
    }

    public static string Dotted(string text, int dots) => string.Concat(Enumerable.Repeat(". ", dots)) + text + string.Concat(Enumerable.Repeat(" .", dots));
}
