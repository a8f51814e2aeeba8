using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Changes scenes for whoever knows no more than a name. It asks the loading screen, where all changes meet.</summary>
public sealed class TavroRootController : TavroBehaviour
{
    public static TavroRootController? instance { get => field.Live(); private set; }

    private bool _customTransition;

    public float transitionDelay { get; init; } = 0.2f;

    /// <summary>Whoever wants the plain cover gets the eye, and the other way round; both ways alike.</summary>
    public bool reverseTransitionMode { get; init; }

    protected override void OnWake()
    {
        if (instance is { } first && first != this)
            Object.Remove(this);
        else
            instance = this;
    }

    /// <param name="customTransition">The picture closes like an eye.</param>
    /// <param name="fadeOutFirst">It is covered before the old scene goes.</param>
    /// <param name="autoFadeIn">It is opened again by itself.</param>
    public bool LoadScene(string scene, float delay = 0, bool customTransition = false, bool fadeOutFirst = true, bool showStaticLoading = false, bool autoFadeIn = true)
    {
        _customTransition = customTransition;
        return TavroLoadingScreenController.core?.ExecuteLoading(new(scene)
        {
            LoadDelay = delay, ShowsDisplay = showStaticLoading, FadeIn = fadeOutFirst ? Fade : null, FadeOut = autoFadeIn ? Fade : null,
        }) == true;
    }

    /// <summary>Opens the picture when whoever asked for the scene is ready to show it.</summary>
    public void FadeOutLoading() => TavroLoadingScreenController.core?.screenOverlay.FadeOutOverlay(Fade);

    private Fade Fade => new(transitionDelay, FinishDelay: 0) { ClosesLikeEye = _customTransition != reverseTransitionMode };
}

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

    public void Show() => (_coverImage.Active, _coverImage.Alpha) = (true, 1);
    public void Hide() => (_coverImage.Active, _coverImage.Alpha) = (false, 0);

    // Whoever comes while it moves is not heard.
    public void FadeIn(float delay, Action? callback = null) => Fade(1, delay, callback);
    public void FadeOut(float delay, Action? callback = null) => Fade(0, delay, callback);

    private void Fade(float alpha, float delay, Action? callback)
    {
        if (IsFading)
            return;
        (IsFading, _coverImage.Active, _coverImage.Alpha) = (true, true, 1 - alpha);
        _coverImage.FadeTo(alpha, delay).With(Ease.Linear).InRealTime().Then(() =>
        {
            (IsFading, _coverImage.Active) = (false, alpha > 0);
            callback?.Invoke();
        });
    }
}

/// <summary>Shows signs one after the other, and then loads a scene.</summary>
public sealed class TavroBranding : TavroUIBehaviour
{
    private readonly Routine _sequence = new();
    private readonly Widget _stage = new() { At = At.Fill };

    /// <summary>Empty: nothing follows.</summary>
    public string NextScene { get; init; } = "";
    public Func<Widget>[] brandTextures { get; init; } = [];

    /// <summary>A sheet is drawn away over each sign and back again; otherwise the signs themselves fade.</summary>
    public bool UseSceneCover { get; init; }
    public bool SkipBranding { get; init; }
    public float preBrandDelay { get; init; } = 0.1f;
    public float fadeInDelay { get; init; } = 0.2f;
    public float showDelay { get; init; } = 0.5f;
    public float fadeOutDelay { get; init; } = 0.2f;

    protected override Widget Layout() => new Screen { Children = { _stage } };

    protected override void OnStart()
    {
        if (SkipBranding)
            BrandFinish();
        else
            _sequence.Start(IEShow(), this, Phase.RealTime);
    }

    private IEnumerator<Wait> IEShow()
    {
        var cover = UseSceneCover ? TavroSceneCover.core : null;
        foreach (var make in brandTextures)
        {
            _stage.Children.Clear();
            _stage.Children.Add(make());
            _stage.Alpha = cover == null ? 0 : 1;
            cover?.Show();
            yield return Wait.Seconds(preBrandDelay);
            cover?.FadeOut(fadeInDelay);
            if (cover == null)
                _stage.FadeTo(1, fadeInDelay).With(Ease.Linear).InRealTime();
            yield return Wait.Seconds(fadeInDelay + showDelay);
            cover?.FadeIn(fadeOutDelay);
            if (cover == null)
                _stage.FadeTo(0, fadeOutDelay).With(Ease.Linear).InRealTime();
            yield return Wait.Seconds(fadeOutDelay + preBrandDelay);
        }
        BrandFinish();
    }

    private void BrandFinish()
    {
        if (NextScene.Length == 0)
            return;
        _stage.Children.Clear();
        TavroSceneCover.core?.Hide();
        TavroRootController.instance?.LoadScene(NextScene);
    }
}
