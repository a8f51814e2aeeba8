/*
 * Builds a window from a question and a list of answers each time Ask is called, and runs the
 * action of the answer that is picked.
 */
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A question within a menu, with its answers one below the other. The back key answers nothing.</summary>
public sealed class TavroPanelConfirmation(TavroPlayer owner) : AdditionalPanel(owner)
{
    public void Ask(Widget question, params ReadOnlySpan<(string Term, Action Do)> answers)
    {
        var closing = new (string, Action)[answers.Length];
        for (int i = 0; i < answers.Length; i++)
        {
            // A lambda cannot capture a span, so the action is copied to a local of this turn of
            // the loop.
            var answer = answers[i].Do;
            closing[i] = (answers[i].Term, () =>
            {
                // Closes before the action runs: an action that asks the next question on this
                // same panel would otherwise see it closed again.
                Close();
                answer();
            });
        }
        var list = new TavroTextSelectionHighlightList(closing) { player = player, W = 320, Self = Place.Center };
        Children.Clear();
        Children.Add(new Column
        {
            At = At.Center, Skin = Theme.Window, Pad = new(50, 36, 50, 40), Gap = 22, Items = Place.Center, Children = { question, list },
        });
        Open();
        list.Select(0);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }
}
