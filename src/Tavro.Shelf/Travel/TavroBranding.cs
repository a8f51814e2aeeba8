/*
 * Plays an opening and then moves on to NextScene. OnStart picks one of three ways: straight to
 * the end, one moving picture with sound, or the signs in turn. Each ends in BrandFinish, and the
 * sequences run in real time.
 */
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Shows signs one after the other, and then loads a scene.</summary>
public sealed class TavroBranding : TavroUIBehaviour
{
    private readonly Routine _sequence = new();
    private readonly Widget _stage = new() { At = At.Fill };

    /// <summary>Empty: nothing follows.</summary>
    [Names<SceneLoad>] public string NextScene { get; init; } = "";
    public Func<Widget>[] brandTextures { get; init; } = [];

    /// <summary>A sheet is drawn away over each sign and back again; otherwise the signs themselves fade.</summary>
    public bool UseSceneCover { get; init; }
    public bool SkipBranding { get; init; }

    /// <summary>In place of the signs: one picture that moves by itself, and its sound.</summary>
    public bool useVideo { get; init; }
    public Func<Widget>? videoImage { get; init; }
    [Names<Cue>] public string videoCue { get; init; } = "";
    public float videoDelay { get; init; } = 6;

    /// <summary>
    /// All delays are in seconds. With these values a sign takes 0.1 + 0.7 + 0.3 = 1.1, as the
    /// first delay is waited for again at its end.
    /// </summary>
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
            _sequence.Start(useVideo ? IEPlay() : IEShow(), this, Phase.RealTime);
    }

    private IEnumerator<Wait> IEPlay()
    {
        if (videoImage != null)
            _stage.Children.Add(videoImage());
        TavroAudioResources.Play(videoCue);
        // This time alone ends the picture, so it has to match its length.
        yield return Wait.Seconds(videoDelay);
        BrandFinish();
    }

    private IEnumerator<Wait> IEShow()
    {
        // Null also when no cover exists, and then the signs fade by themselves.
        var cover = UseSceneCover ? TavroSceneCover.core : null;
        foreach (var make in brandTextures)
        {
            _stage.Children.Clear();
            _stage.Children.Add(make());
            // A sign that fades by itself must start unseen; under a cover it is fully drawn from
            // the start.
            _stage.Alpha = cover == null ? 0 : 1;
            cover?.Show();
            yield return Wait.Seconds(preBrandDelay);
            cover?.FadeOut(fadeInDelay);
            if (cover == null)
                _stage.FadeTo(1, fadeInDelay).With(Ease.Linear).InRealTime();
            // Fades run alongside the routine, so the wait includes their length.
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
        // Without a next scene, stage and cover stay as they are.
        if (NextScene.Length == 0)
            return;
        _stage.Children.Clear();
        TavroSceneCover.core?.Hide();
        TavroRootController.instance?.LoadScene(NextScene);
    }
}
