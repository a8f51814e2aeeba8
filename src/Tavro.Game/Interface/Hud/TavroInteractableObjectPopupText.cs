/*
 * Shows a note over an interactable object, with a sound and a fade. IERead drives it for a
 * reader: it calls Popup, checks after each frame whether to stop, and ends with Hide. Popup and
 * Hide can also be called directly, and then the caller decides how long the note stays.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What is written on a thing, over it.</summary>
public sealed class TavroInteractableObjectPopupText : TavroUIOverObject
{
    private const float FadeIn = 0.25f, FadeOut = 0.2f, WalksOffAt = 1;

    private readonly Label _text = new("", 23) { Wrap = true, W = 400, Align = Align.Center };

    /// <summary>For the prompt that turns the page.</summary>
    private readonly Widget _room = new() { H = 66, Active = false };

    protected override float Height => Get<TavroInteractableObject>().PromptHeight;
    protected override int ScreenOrder => UIKit.WorldOrder + 1;
    protected override bool StaysInPicture => true;
    protected override Widget MakePlate() => new Column { Active = false, Children = { new Column { Skin = Theme.Note, Pad = new(26, 16, 26, 20), Children = { _text } }, _room } };

    /// <summary>Stands there until the reader walks off or has to fight, or for so many seconds.</summary>
    public IEnumerator<Wait> IERead(TavroCharacter reader, string text, float seconds = 0, bool hasMore = false)
    {
        Popup(text, hasMore);
        // With seconds at 0 there is no time limit, and only the checks on the reader end the
        // loop.
        for (float time = 0; seconds == 0 || time < seconds; time += Clock.Delta)
        {
            yield return Wait.Frame;
            // Whether the reader still lives is tested first, because the later tests read his
            // state and position. With a Reach of 2 the note closes once he is more than 3 away.
            if (!reader.IsLive() || !reader.IsActive() || reader.curState is TGC.UnitState.Attack or TGC.UnitState.Flinch || Vector3.Distance(reader.Object.Position, Object.Position) > Get<TavroInteractableObject>().Reach + WalksOffAt)
                break;
        }
        Hide();
    }

    public void Popup(string text, bool hasMore = false)
    {
        (_text.Text, _room.Active, Plate.Active, Plate.Alpha) = (text, hasMore, true, 0);
        Plate.FadeTo(1, FadeIn);
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    /// <summary>
    /// The plate stays active until the fade is over, or it would vanish at once.
    /// </summary>
    public void Hide() => Plate.FadeTo(0, FadeOut).Then(() => Plate.Active = false);
}
