using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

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
    public bool LoadScene(
        string scene, float delay = 0, bool customTransition = false, bool fadeOutFirst = true, bool showStaticLoading = false, bool autoFadeIn = true)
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
