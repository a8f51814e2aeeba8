using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Goes on to a scene through the loading screen, as soon as its own scene begins.</summary>
public sealed class SplashscreenAsyncLoader : TavroBehaviour
{
    private static readonly Fade _fade = new(0.5f);

    [Names<SceneLoad>] public required string sceneToLoadName { get; init; }

    protected override void OnStart()
    {
        if (sceneToLoadName.Length > 0)
            LoadScene();
    }

    public void LoadScene()
    {
        if (TavroLoadingScreenController.core is not { } loading)
            return;
        if (GameLoop.Current.Scenery.Landscape == null)
            loading.screenOverlay.ShowOverlay();      // there is nothing yet that could fade
        loading.ExecuteLoading(new(sceneToLoadName) { FadeIn = _fade, FadeOut = _fade, ShowsDisplay = true });
    }
}
