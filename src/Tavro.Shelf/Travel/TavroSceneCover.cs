/*
 * Covers the picture with a white sheet, at once through Show and Hide or gradually through FadeIn
 * and FadeOut. Both fades share Fade, which keeps IsFading set until its tween ends. OnWake makes
 * the sheet reachable through core.
 */
using Tavro.Engine;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>A sheet over the whole picture that comes and goes.</summary>
public sealed class TavroSceneCover : TavroUIBehaviour
{
    private readonly Widget _coverImage = new() { At = At.Fill, Skin = new(new Layer(Color.White)), Active = false };

    public static TavroSceneCover? core { get => field.Live(); private set; }
    public bool IsFading { get; private set; }

    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder, Children = { _coverImage } };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
    }

    public void Show()
    {
        _coverImage.Active = true;
        _coverImage.Alpha = 1;
    }

    public void Hide()
    {
        _coverImage.Active = false;
        _coverImage.Alpha = 0;
    }

    // Whoever comes while it moves is not heard.
    public void FadeIn(float delay, Action? callback = null) => Fade(1, delay, callback);
    public void FadeOut(float delay, Action? callback = null) => Fade(0, delay, callback);

    private void Fade(float alpha, float delay, Action? callback)
    {
        // The callback of a refused call is dropped too, so nobody may wait for it.
        if (IsFading)
            return;
        IsFading = true;
        _coverImage.Active = true;
        _coverImage.Alpha = 1 - alpha;
        _coverImage.FadeTo(alpha, delay).With(Ease.Linear).InRealTime().Then(() =>
        {
            // Cleared before the callback runs, so that the callback can itself start the next
            // fade.
            IsFading = false;
            _coverImage.Active = alpha > 0;
            callback?.Invoke();
        });
    }
}
