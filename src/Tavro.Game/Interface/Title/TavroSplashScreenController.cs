using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// The first pictures, while the title is made behind them: as many as there is time for. None keeps a title waiting that is ready, and any key goes on at
/// once.
/// </summary>
public sealed class TavroSplashScreenController : TavroUIBehaviour
{
    private const float FadeDelay = 0.2f, ShowDelay = 0.5f, LongestShowDelay = 3;

    private static readonly Skin _ground = new(new Layer(Color.Hex(0x1B1410)));

    private readonly Routine _sequence = new();
    private Widget _stage = null!;
    private bool _isSkipped;

    /// <summary>Straight on to the next scene, for those who start the game all day long.</summary>
    public static bool skipSplashScreen { get; set; }

    [Names<SceneLoad>] public required string NextScene { get; init; }

    /// <summary>An icon and a line for each picture.</summary>
    [Names<Sprite>] public required (string Icon, string Text)[] Pictures { get; init; }

    protected override Widget Layout() => new Screen
    {
        Children = { new Widget { At = At.Fill, Skin = _ground }, (_stage = new Column { At = At.Center, Gap = 30, Items = Place.Center, Alpha = 0 }) },
    };

    protected override void OnStart() => _sequence.Start(IESplash(), this, Phase.RealTime);

    private IEnumerator<Wait> IESplash()
    {
        GameLoop.Current.Window.IsPointerVisible = false;
        _isSkipped = skipSplashScreen;
        TavroPlatformControllerAssignmentMgr.core!.EventOnAnyKeyPress(-1, _ => _isSkipped = true);
        var title = Scenes.Load(NextScene);
        title.Hold = true;
        yield return Wait.Until(static () => TavroPlatformMgr.core is { SpeaksTheirLanguage: true });
        // Another one greets each time.
        int first = GameLoop.Current.Clock.Now.Second;
        for (int i = 0; i < Pictures.Length && !_isSkipped && (i == 0 || title.State == SceneLoadState.Building); i++)
        {
            var (icon, text) = Pictures[(first + i) % Pictures.Length];
            _stage.Children.Clear();
            _stage.Children.Add([new IconView(icon, 260), new Label(text, 40) { Weight = Weight.Title, Color = Theme.Cream }]);
            _stage.Alpha = 0;
            _stage.FadeTo(1, FadeDelay).With(Ease.Linear).InRealTime();
            for (float shown = -FadeDelay; shown < (title.State == SceneLoadState.Building ? LongestShowDelay : ShowDelay) && !_isSkipped;
                shown += Clock.RealDelta)
                yield return Wait.Frame;
            _stage.FadeTo(0, FadeDelay).With(Ease.Linear).InRealTime();
            yield return Wait.Seconds(FadeDelay);
        }
        // The other options decide about the window: the title waits for them.
        yield return Wait.Until(static () => TavroPlatformMgr.core is { IsReady: true });
        GameLoop.Current.Window.IsPointerVisible = true;
        TavroLoadingScreenController.core!.ExecuteLoading(new(NextScene) { FadeIn = new(0.1f, FinishDelay: 0) });
    }
}
