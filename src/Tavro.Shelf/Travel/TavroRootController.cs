using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Changes scenes for whoever knows no more than a name. It asks the loading screen, where all changes meet.</summary>
public sealed class TavroRootController : TavroBehaviour
{
    public static TavroRootController? instance { get => field.Live(); private set; }

    private readonly Routine _loading = new();
    private (TavroSceneChange Change, SceneLoad Load)? _waiting;
    private bool _customTransition;

    public float transitionDelay { get; init; } = 0.2f;

    /// <summary>Whoever wants the plain cover gets the eye, and the other way round; both ways alike.</summary>
    public bool reverseTransitionMode { get; init; }

    /// <summary>The new scene is made behind the cover, and waits there for <see cref="FinishLoading"/>.</summary>
    public bool useAsyncLoading { get; init; }

    /// <summary>How far such a scene is, in parts of a hundred. At 90 it waits.</summary>
    public int curLoadingValue => (int)MathF.Ceiling((_waiting?.Load.Progress ?? 0) * 100);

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
        TavroSceneChange change = new(scene)
        {
            LoadDelay = delay, ShowsDisplay = showStaticLoading, FadeIn = fadeOutFirst ? Fade : null, FadeOut = autoFadeIn ? Fade : null,
        };
        if (TavroLoadingScreenController.core is not { IsLoading: false } screen || !useAsyncLoading || !Scenes.Has(scene))
            return ExecuteLoadScene(change);
        _waiting = null;
        _loading.Start(IELoadAsync(change, screen), this, Phase.RealTime);
        return true;
    }

    /// <summary>Lets the scene that waits take over. Nobody answers the questions of the old one any more.</summary>
    /// <returns>False when none is on its way.</returns>
    public bool FinishLoading()
    {
        if (_waiting is not { Load.IsPending: true, Change: var change })
            return false;
        TavroDialogController.core?.RemoveAllDialog();
        return ExecuteLoadScene(change with { LoadDelay = 0, FadeIn = null });
    }

    private static bool ExecuteLoadScene(TavroSceneChange change) => TavroLoadingScreenController.core?.ExecuteLoading(change) == true;

    private IEnumerator<Wait> IELoadAsync(TavroSceneChange change, TavroLoadingScreenController screen)
    {
        if (change.FadeIn is { } cover)
        {
            screen.screenOverlay.FadeInOverlay(cover);
            yield return Wait.Seconds(cover.Time);
        }
        if (change.ShowsDisplay)
            screen.Display.Show(0);
        yield return Wait.Seconds(change.LoadDelay);
        if (screen.IsLoading)
            yield break;      // the players have set out meanwhile
        var load = Scenes.Load(change.Target);
        load.Hold = true;
        _waiting = (change, load);
        while (load.State == SceneLoadState.Building)
        {
            screen.Display.Progress = load.Progress;
            yield return Wait.Frame;
        }
    }

    /// <summary>Opens the picture when whoever asked for the scene is ready to show it.</summary>
    public void FadeOutLoading() => TavroLoadingScreenController.core?.screenOverlay.FadeOutOverlay(Fade);

    private Fade Fade => new(transitionDelay, FinishDelay: 0) { ClosesLikeEye = _customTransition != reverseTransitionMode };
}
