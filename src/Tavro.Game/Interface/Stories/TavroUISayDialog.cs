using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The box in which people talk.</summary>
public sealed class TavroUISayDialog : TavroUIBehaviour, ITavroSayDialog
{
    private const float FadeIn = 0.15f, FadeOut = 0.2f, PunchPower = 0.012f, PunchTime = 0.25f;
    private const int LettersPerSound = 4;

    private TalkBox? _box;
    private string _talkCue = "";
    private int _letters;

    public static TavroUISayDialog? core { get => field.Live(); private set; }

    public Dialogue Dialogue { get; } = new();

    /// <summary>Over the dark picture of a cutscene as well.</summary>
    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder + 3, Active = false };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        TavroWorldNews.SceneOver.Add(this, Stop);
        Root.Active = false;
        Dialogue.LetterWritten.Add(this, PlayLetter);
        Dialogue.Ended.Add(this, Ended);
    }

    public void Show(in StoryLine line, TavroPlayer? player)
    {
        if ((player ?? TavroPlayer.First) is not { } reader)
            return;
        if (_box == null)
            Root.Children.Add(new AtEdge(EdgePiece.Talk) { Children = { (_box = new TalkBox(reader)) } });
        _box.Player = reader;
        if (Root.Active)
            _box.Punch(PunchPower, PunchTime).InRealTime();
        else
        {
            Root.Active = true;
            Root.Alpha = 0;
        }
        Root.FadeTo(1, FadeIn).InRealTime();      // also when the last line has just begun to fade
        _box.Follow(Dialogue, line);
        _talkCue = line.Portrait?.talkCue ?? "";
        _letters = 0;
    }

    /// <summary>Breaks off whatever is said.</summary>
    public void Stop()
    {
        if (Dialogue.IsActive)
            Dialogue.Stop();
        else
            Ended(true);
    }

    private void PlayLetter()
    {
        if (_letters++ % LettersPerSound == 0 && _talkCue.Length > 0 && TavroGameData.DialogueTypingSound)
            GameLoop.Current.Sound.Play(_talkCue, volume: 0.5f);
    }

    private void Ended(bool fades)
    {
        // The next line may follow in this very step, and takes the box over as it stands.
        if (fades && Root.Active)
            Root.FadeTo(0, FadeOut).InRealTime().Then(() => Root.Active = Dialogue.IsActive);
    }
}
