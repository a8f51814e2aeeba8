using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A bubble over a head.</summary>
public sealed class TavroBubbleDialog : TavroUIOverObject, ISpeech
{
    private const float LettersPerSecond = 38, StaysFor = 4, TipReach = 150, Widest = 330, Narrowest = 120;

    /// <summary>How far the tip stands out, and how far when it is turned aside about its middle.</summary>
    private const float TipOut = 16, TipAside = 21;

    private readonly Routine _saying = new();
    private readonly Label _text = new("", 23) { Wrap = true }, _name = new("", 19) { Weight = Weight.Title, Color = Theme.WoodDark, Active = false };

    /// <summary>It grows out of the lower edge and covers it, towards whoever speaks.</summary>
    private readonly TavroUIPolygon _tip = new()
    {
        At = At.Bottom, Size = new(30, 20), Pos = new(0, TipOut), Points = [new(0, 0), new(15, 18), new(30, 0)],
        IsOpen = true, Color = Color.Hex(0xF8E9C8), Edge = Color.Hex(0x8E5C34), EdgeWidth = 3,
    };
    private ReadableFollower _follower = null!;
    private float _shown;

    /// <summary>Some are taller than most.</summary>
    protected override float Height => MathF.Max(1.95f, (Find<Figure>()?.Rig.Mesh.Max.Y ?? 0) * Object.Scale.Y + 0.1f);
    protected override TavroObjectFollowTarget MakeFollower() => _follower = new(Plate) { LeavesNews = true };

    /// <summary>At the edge of the picture it lies over the players' bars and the island's name: they are there again in a moment, the words are not.</summary>
    protected override int ScreenOrder => UIKit.HudOrder + 2;

    protected override void OnWake()
    {
        base.OnWake();
        Find<TavroCharacter>()?.expressions.Speech = this;
    }

    protected override Widget MakePlate() =>
        new() { Active = false, Children = { new Column { Skin = Theme.Note, Pad = new(22, 14, 22, 18), Children = { _name, _text } }, _tip } };

    public bool IsSpeaking => _saying.IsRunning;

    /// <summary>What can be done with him stays readable under his words.</summary>
    protected override void OnUpdate()
    {
        if (!Plate.Active)
            return;
        _follower.offset = new(0, MathF.Max(Height, HeightOverPrompts), 0);
        PointAtSpeaker();
    }

    /// <summary>Where the bubble has stepped aside, its tip has not. Who is not in the picture is named.</summary>
    private void PointAtSpeaker()
    {
        _name.Active = _follower.Edge != null && _name.Term is { Length: > 0 };
        _tip.At = _follower.Edge ?? At.Bottom;
        _tip.Rotation = _follower.Edge switch { At.Left => 90, At.Right => -90, At.Top => 180, _ => 0 };
        _tip.Pos = _follower.Edge switch
        {
            At.Left => new(-TipAside, 0),
            At.Right => new(TipAside, 0),
            At.Top => new(0, -TipOut),
            At.Bottom => new(0, TipOut),
            _ => new(Math.Clamp(TavroObjectFollowTarget.OnScreen(Object.Position).X - Plate.Pos.X, -TipReach, TipReach), TipOut),
        };
    }

    /// <param name="isForPlayers">They hear it also when they don't see who says it.</param>
    public void Say(string term, bool isForPlayers = false)
    {
        _follower.WaitsAtEdge = isForPlayers;
        (_name.Term, _text.Term) = (Find<TavroCharacter>()?.NameTerm ?? "", term);
        // As wide as its lines: two words would be lost in it.
        _text.W = float.NaN;
        _text.W = MathF.Max(Narrowest, MathF.Ceiling(_text.Measure(Widest).X) + 1);
        _saying.Start(IESay(), this);
    }

    public bool ShowWholeLine()
    {
        if (!IsSpeaking || _shown >= _text.Text.Length)
            return false;
        _shown = _text.Text.Length;
        return true;
    }

    /// <summary>Breaks off.</summary>
    public void Hush()
    {
        if (IsSpeaking)
            _saying.Start(IEFade(), this);
    }

    /// <summary>Whoever comes out of the pool has said nothing yet.</summary>
    protected override void OnDisable() => Plate.Active = false;

    private IEnumerator<Wait> IESay()
    {
        Plate.Active = true;
        Plate.FadeTo(1, 0);      // the last words may just be going
        _text.Visible = 0;
        int letters = _text.Text.Length;
        for (_shown = 0; _shown < letters; _shown += LettersPerSecond * Clock.Delta)
        {
            if ((int)_shown / 4 != _text.Visible / 4 && TavroGameData.DialogueTypingSound)
                GameLoop.Current.Sound.Play("talk_middle", Object, volume: 0.5f);
            _text.Visible = (int)_shown;
            yield return Wait.Frame;
        }
        _text.Visible = int.MaxValue;
        yield return Wait.Seconds(StaysFor);
        yield return Wait.For(IEFade());
    }

    private IEnumerator<Wait> IEFade()
    {
        Plate.FadeTo(0, 0.3f);
        yield return Wait.Seconds(0.3f);
        Plate.Active = false;
    }
}
