/*
 * Drops the game's logo into the picture and takes it out again, on request with a dark background
 * and a bar. FadeIn resets the widgets and starts the drop, StartLoading fills the bar on a guess,
 * and FadeOut ends the filling and clears everything away. All of it runs in real time. Leaving a
 * game, heard through TavroWorldNews, starts the first two by itself.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The board with the game's name drops into the picture while something takes its time.</summary>
public sealed class TavroSPTransition : TavroUIBehaviour
{
    /// <summary>
    /// Heights of the logo from the middle of the picture: out of sight above, resting alone, and
    /// resting higher to make room for the bar.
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
        _background = new Widget { At = At.Fill, Skin = Theme.Night, Active = false, CatchesPointer = true };
        _title = new TavroLogo();
        _title.At = At.Center;
        _title.Pos = new(0, Away);
        _title.Active = false;
        _group = new Column { At = At.Center, Pos = new(0, 150), Gap = 22, Items = Place.Center, Active = false, Children = { new WaitingWords(30), _bar } };
        return new Screen { Order = UIKit.CoverOrder + 2, Children = { _background, _title, _group } };
    }

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        TavroWorldNews.GameLeft.Add(this, () =>
        {
            FadeIn(showLoading: true);
            StartLoading();
        });
    }

    public void FadeIn(bool showLoading, Action? callback = null)
    {
        IsShown = true;
        // FadeOut leaves the logo moved away and the parts transparent and inactive, so each value
        // is set anew here.
        _title.Active = true;
        _title.Alpha = 1;
        _title.Pos = new(0, Away);
        _title.Scale = Vector2.One;
        _background.Active = showLoading;
        _background.Alpha = 1;
        _group.Active = showLoading;
        _group.Alpha = 1;
        _bar.Value = 0;
        var drop = _title.MoveTo(new(0, showLoading ? WithBar : Alone), Moves).With(Ease.BackOut).InRealTime();
        // The squash starts after 0.22 s, while the logo is still on its 0.55 s way, because
        // BackOut reaches its goal early and swings past it.
        _bounce.Start(IEBounce(after: 0.22f, down: 0.2f), this, Phase.RealTime);
        if (showLoading)
        {
            _group.Scale = new(0, 1);
            // The callback now waits for the bar, which comes last: 0.3 + 0.55 = 0.85 s instead of
            // 0.55 s. The bar unfolds from the middle in width only.
            drop = _group.ScaleTo(1, Moves).After(0.3f).With(Ease.BackOut).InRealTime();
        }
        if (callback != null)
            drop.Then(callback);
    }

    public void FadeOut(Action? callback = null)
    {
        // A filling that still runs would work against the jump to the full bar. Its own callback
        // is then not called.
        _loading.Stop();
        _bar.ValueTo(1, 0.2f).InRealTime();
        _title.MoveTo(new(0, Away), 0.5f).With(Ease.BackIn).InRealTime();
        _title.FadeTo(0, 0.5f).After(0.3f).InRealTime();
        _bounce.Start(IEBounce(after: 0, down: 0.25f), this, Phase.RealTime);
        _group.FadeTo(0, 0.3f).InRealTime();
        // The logo is out of the picture after 0.5 s, so switching it off at 0.7 s cuts nothing
        // short. IsShown stays true until then.
        _background.FadeTo(0, 0.7f).InRealTime().Then(() =>
        {
            IsShown = false;
            _background.Active = false;
            _title.Active = false;
            _group.Active = false;
            callback?.Invoke();
        });
    }

    /// <summary>Fills the bar by fits and starts, for waits that nobody can measure.</summary>
    public void StartLoading(Action? _callback = null) => _loading.Start(IELoad(_callback), this, Phase.RealTime);

    private IEnumerator<Wait> IELoad(Action? callback)
    {
        yield return Wait.Seconds(0.2f);
        // FadeIn must have emptied the bar before, or a full one from the last FadeOut ends this
        // at once. Steps of 0.05 to 0.1 make about ten to twenty rounds.
        while (_bar.Value < 1)
        {
            // The limit lets the last step land on exactly 1, which ends the loop. A step takes
            // 0.2 s, no longer than the shortest pause.
            _bar.ValueTo(MathF.Min(1, _bar.Value + Random.Range(0.05f, 0.1f)), 0.2f).InRealTime();
            yield return Wait.Seconds(Random.Range(0.2f, 0.5f));
        }
        yield return Wait.Seconds(1);
        callback?.Invoke();
    }

    /// <summary>It is squashed where it lands.</summary>
    private IEnumerator<Wait> IEBounce(float after, float down)
    {
        yield return Wait.Seconds(after);
        yield return _title.ScaleTo(new Vector2(1.2f, 0.6f), down).InRealTime();
        yield return _title.ScaleTo(1, 0.15f).InRealTime();
    }
}
