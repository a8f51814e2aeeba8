using Tavro.Engine.Flow;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The dark picture as a place of a story: it stays for as long as the story likes, and lines are said on it.</summary>
public sealed partial class TavroUICutscene : ITavroSayDialog
{
    private static readonly (At At, System.Numerics.Vector2 Pos) _center = (At.Center, default), _bottom = (At.Bottom, new(0, -210));

    public Dialogue Dialogue { get; } = new();

    /// <summary>Lines stand near the lower edge instead of in the middle.</summary>
    public bool UsesBottomDialog { get; set; }

    /// <param name="isClear">The picture stays to be seen, and the words stand over it.</param>
    public void Activate(bool fadeInTransition, float fadeTime, bool isClear = false)
    {
        IsActive = true;
        Root.Active = true;
        Root.Alpha = 1;
        _text.Alpha = 0;
        _ground.Skin = isClear ? null : Theme.Night;
        TavroWorldNews.PlaceNamed.Raise("");      // nothing else is read now
        if (fadeInTransition && fadeTime > 0)
        {
            Root.Alpha = 0;
            Root.FadeTo(1, fadeTime);
        }
    }

    public void Deactivate(bool fadeOutTransition, float fadeTime)
    {
        IsActive = false;
        _hintContinue.Disable();
        if (fadeOutTransition && fadeTime > 0)
            Root.FadeTo(0, fadeTime).Then(Close);
        else
            Close();
    }

    private void Close()
    {
        Root.Active = IsActive;
        Root.Alpha = 1;
    }

    public void Show(in StoryLine line, TavroPlayer? player)
    {
        (_text.At, _text.Pos) = UsesBottomDialog ? _bottom : _center;
        _text.Text = Dialogue.Text;
        _text.Visible = Dialogue.Visible;
        _text.FadeTo(1, TextFade / 2).InRealTime();
        _hintContinue.Enable(player, "Continue", "Continue");
    }

    protected override void OnUpdate()
    {
        if (!Dialogue.IsActive)
            return;
        _text.Visible = Dialogue.IsWriting ? Dialogue.Visible : int.MaxValue;
        _hintContinue.Alpha = Dialogue.IsWaiting ? 1 : 0;
    }

    protected override void OnStart() => Dialogue.Ended.Add(this, fades =>
    {
        if (fades)
            _text.FadeTo(0, TextFade / 2).InRealTime();
        _hintContinue.Disable();
    });
}
