/*
 * Shows a translated text with zero to three dots on each side, and builds the string again only
 * when the dot step or the version of the terms has changed.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>"Please wait", with a dot more on both sides every moment.</summary>
public sealed class WaitingWords : Label
{
    private const float textDelay = 0.2f;
    private const int Steps = 4;

    private readonly string _term;
    /// <summary>
    /// Step -1 matches no real step, so the constructor's OnUpdate(0) is sure to write the first
    /// text.
    /// </summary>
    private (int Step, int Language) _shown = (-1, 0);
    private float _elapsed;

    public WaitingWords(float font = 24, string term = "General/PleaseWait")
    {
        (_term, Font, Align, Weight, Color) = (term, font, Align.Center, Weight.Bold, Theme.Cream);
        OnUpdate(0);
    }

    protected override void OnUpdate(float seconds)
    {
        _elapsed += seconds;
        // After 0.5 s this is 2; after 0.9 s, 4 wraps to 0.
        int step = (int)(_elapsed / textDelay) % Steps;
        var terms = GameLoop.Current.Terms;
        if ((step, terms.Version) == _shown)
            return;
        _shown = (step, terms.Version);
        Text = Dotted(terms.Translate(_term), step);
    }

    public static string Dotted(string text, int dots) => string.Concat(Enumerable.Repeat(". ", dots)) + text + string.Concat(Enumerable.Repeat(" .", dots));
}
