using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A colour over the whole picture, or an eye that closes around the players.</summary>
public sealed class TavroUIScreenOverlay : TavroUIBehaviour, ITavroScreenOverlay
{
    private static readonly Skin _black = new(new Layer(Color.Hex(0x120A08))), _white = new(new Layer(Color.White));

    private readonly Routine _fading = new();
    private readonly TavroTransition _eye = new() { playOnAwake = false };
    private Signal? _ending;
    private Widget _cover = null!;

    public Signal OnFadeInComplete { get; } = new();
    public Signal OnFadeOutComplete { get; } = new();

    public bool IsFading => _fading.IsRunning;
    public bool IsCovered => _cover is { Active: true, Alpha: > 0.99f };

    protected override Widget Layout() =>
        new Screen { Order = UIKit.CoverOrder, Children = { (_cover = new Widget { At = At.Fill, Skin = _black, Active = false, Alpha = 0 }) } };

    protected override void OnWake()
    {
        base.OnWake();
        Object.Add(_eye);
    }

    public void FadeInOverlay(Fade fade) => Start(fade, 1, OnFadeInComplete);
    public void FadeOutOverlay(Fade fade) => Start(fade, 0, OnFadeOutComplete);

    public void ShowOverlay() => Set(1);
    public void HideOverlay() => Set(0);

    /// <summary>Leaves the picture as far covered as it is. Who waits for the end hears of it now.</summary>
    public void StopFading() => GameLoop.Current.Tweens.Stop(_cover);

    public void SetScreenFlash() => _cover.Skin = _white;

    public void ResetFadeCallbacks()
    {
        OnFadeInComplete.Clear();
        OnFadeOutComplete.Clear();
    }

    private void Set(float alpha)
    {
        _fading.Stop();
        StopFading();
        _eye.Hide();
        _cover.Alpha = alpha;
        if (alpha > 0)
            _cover.Active = true;
        else
            Uncover();
    }

    /// <summary>After a flash the next cover is dark again.</summary>
    private void Uncover()
    {
        _cover.Active = false;
        _cover.Skin = _black;
    }

    /// <summary>The other direction ends here, and who waited for it hears so.</summary>
    private void Start(Fade fade, float alpha, Signal done)
    {
        var before = _fading.IsRunning ? _ending : null;
        _ending = done;
        _fading.Start(IEFade(fade, alpha, done), this, Phase.RealTime);
        if (before != null && before != done)
            before.Raise();
    }

    private IEnumerator<Wait> IEFade(Fade fade, float alpha, Signal done)
    {
        _cover.Active = true;
        if (fade.Delay > 0)
            yield return Wait.Seconds(fade.Delay);
        _eye.Hide();
        if (fade.ClosesLikeEye)
        {
            // The eye has the colour of the cover and takes its place unseen. A cover that went on fading would show the picture again.
            StopFading();
            _cover.Alpha = 0;
            _eye.target = TavroPlayerController.core?.charactersCenterPoint;
            if (alpha > 0)
                _eye.FadeIn(fade.Time);
            else
                _eye.FadeOut(fade.Time);
            yield return Wait.Seconds(fade.Time);
            _cover.Alpha = alpha;
            _eye.Hide();
        }
        else
            yield return _cover.FadeTo(alpha, fade.Time).With(Ease.Linear).InRealTime();
        if (_cover.Alpha == 0)
            Uncover();
        if (fade.FinishDelay > 0)
            yield return Wait.Seconds(fade.FinishDelay);
        done.Raise();
    }
}
