using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Leads whatever moves in a plane by the names of its animations, however it is made. By itself it has none.</summary>
public class TavroAnimator : TavroBehaviour
{
    /// <summary>An animation has come to a moment that has a name.</summary>
    public Signal<string> OnAnimationEvent { get; } = new();

    /// <summary>One is over.</summary>
    public Signal<string> OnAnimationFinished { get; } = new();

    public virtual Color SpriteColor { get => Color.White; set { } }
    public virtual int SortingOrder { get => 0; set { } }
    public virtual bool IsPaused => false;

    /// <param name="trackIndex">Each track plays one; those of higher tracks lie above the others.</param>
    /// <param name="forceAnim">Begins anew also what is playing already.</param>
    public virtual void SetAnimation(string id, bool loop = false, int trackIndex = 0, bool forceAnim = false) { }

    public virtual void Pause() { }
    public virtual void Resume() { }

    /// <summary>Turns it round, as in a mirror.</summary>
    public virtual void FlipX(bool cond) => Object.LocalScale = new(cond ? -1 : 1, 1, 1);

    public virtual void SetSpriteScale(Vector2 scale) { }
}

/// <summary>An animation of icons, and its moments that have names.</summary>
public sealed record IconAnimation(MovingPart[] Parts, params (float At, string Name)[] Moments)
{
    public float Length { get; } = Parts.Max(static part => part.Keys[^1].At);
}

/// <summary>Plays animations of icons: several at once, one after the other, or again and again.</summary>
public sealed class TavroIconAnimator(IReadOnlyDictionary<string, IconAnimation> animations) : TavroAnimator
{
    private readonly IReadOnlyDictionary<string, IconAnimation> _animations = animations;
    private readonly SortedDictionary<int, Track> _tracks = [];
    private Track[] _inOrder = [];
    private bool _isPaused;

    /// <summary>What one sees of it: whoever has a screen puts it there.</summary>
    public Widget Picture { get; } = new();

    /// <summary>Other icons in place of those of the animations.</summary>
    public IReadOnlyDictionary<string, string> Skin { get; set; } = new Dictionary<string, string>();

    public override Color SpriteColor
    {
        get;
        set
        {
            field = value;
            foreach (var track in _inOrder)
                track.Show();
        }
    } = Color.White;

    public override int SortingOrder { get => FindScreen()?.Order ?? 0; set => FindScreen()?.Order = value; }
    public override bool IsPaused => _isPaused;

    private Screen? FindScreen()
    {
        var widget = Picture;
        while (widget is not (null or Screen))
            widget = widget.Parent;
        return widget as Screen;
    }

    public override void SetAnimation(string id, bool loop = false, int trackIndex = 0, bool forceAnim = false)
    {
        var track = TrackOf(trackIndex);
        if (track.Id == id && !forceAnim)
            return;
        track.Next.Clear();
        track.Play(id, loop);
    }

    /// <summary>Plays it on this track when what is there is over, and so many seconds have passed.</summary>
    public void AddAnimation(string id, float delay = 0, bool loop = false, int trackIndex = 0) => TrackOf(trackIndex).Next.Enqueue((id, delay, loop));

    /// <summary>Plays what the first track has played last, once more. Before that nothing happens.</summary>
    public void ReplayAnimation()
    {
        if (TrackOf(0).Id is { Length: > 0 } last)
            SetAnimation(last, forceAnim: true);
    }

    public override void Pause() => _isPaused = true;
    public override void Resume() => _isPaused = false;
    public override void FlipX(bool cond) => Picture.Scale.X = MathF.CopySign(Picture.Scale.X, cond ? -1 : 1);
    public override void SetSpriteScale(Vector2 scale) => Picture.Scale = scale;

    protected override void OnUpdate()
    {
        if (_isPaused)
            return;
        foreach (var track in _inOrder)      // whoever hears of an end may begin another one
            track.Step(Clock.Delta);
    }

    private Track TrackOf(int index)
    {
        if (_tracks.TryGetValue(index, out var track))
            return track;
        _tracks[index] = track = new(this);
        _inOrder = [.. _tracks.Values];
        Picture.Children.Clear();
        Picture.Children.Add(_inOrder.Select(static layer => layer.Layer));
        return track;
    }

    private sealed class Track(TavroIconAnimator owner)
    {
        private IconAnimation? _animation;
        private float _time, _rests;
        private bool _loops;

        public string Id { get; private set; } = "";
        public Queue<(string Id, float Delay, bool Loops)> Next { get; } = [];
        public Widget Layer { get; } = new();

        public void Play(string id, bool loops)
        {
            _animation = owner._animations[id];
            Id = id;
            _loops = loops;
            _time = 0;
            _rests = 0;
            Layer.Children.Clear();
            foreach (var part in _animation.Parts)
                Layer.Children.Add(new IconView(owner.Skin.GetValueOrDefault(part.Icon, part.Icon), part.Side) { At = At.Center });
            Show();
        }

        public void Step(float seconds)
        {
            if (_animation is { } playing && _time < playing.Length)
                GoOn(playing, seconds);
            else if (Next.TryPeek(out var next) && (_rests += seconds) >= next.Delay)
            {
                Next.Dequeue();
                Play(next.Id, next.Loops);
            }
        }

        private void GoOn(IconAnimation playing, float seconds)
        {
            float before = _time;
            _time += seconds;
            Show();
            foreach (var (at, name) in playing.Moments)
                if (at >= before && (at < _time || _time >= playing.Length))
                    owner.OnAnimationEvent.Raise(name);
            if (_time < playing.Length)
                return;
            owner.OnAnimationFinished.Raise(Id);
            if (_loops && Next.Count == 0 && _animation == playing)
                _time = 0;
        }

        public void Show()
        {
            for (int i = 0; i < Layer.Children.Count; i++)
            {
                var (icon, now) = ((IconView)Layer.Children[i], _animation!.Parts[i].Sample(_time));
                (icon.Pos, icon.Scale) = (new(now.X, now.Y), new(now.Size));
                icon.Rotation = now.Turn;
                icon.Alpha = now.Alpha;
                icon.Tint = owner.SpriteColor;
            }
        }
    }
}
