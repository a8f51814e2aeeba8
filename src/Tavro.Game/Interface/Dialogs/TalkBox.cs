/*
 * Lays out a speaker's portrait, name sign and words, with the possible answers above the box. It
 * is fed in two ways: Follow mirrors a Dialogue that reveals its own text, while Say takes a text
 * and reveals it letter by letter here. The field _speech tells the two apart, and OnUpdate either
 * copies the dialogue's progress or advances its own counter. Both ways pass through Show, which
 * sets up face, sign and indents.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Somebody speaks: his face, his name, and his words as they come. What can be answered stands above the box.</summary>
public sealed class TalkBox : Column
{
    /// <summary>
    /// Height belongs to the font size Letters; OnUpdate scales the box when the font differs.
    /// BesideFace and Alone are the left indents of the words with and without a portrait.
    /// </summary>
    private const float LettersPerSecond = 45, BesideFace = 268, Alone = 30, Height = 236, Letters = 32, Widest = 1340, ToEdges = 60;

    /// <summary>How somebody new comes up.</summary>
    private const float FlatFace = 0.36f, PopTime = 0.25f;

    private static readonly Skin _choice = new(
        new Layer(Theme.Shadow(90)) { Radius = 20, Soft = 9, Drop = 5 },
        new Layer(Color.Hex(0xFFF7E2), Color.Hex(0xF8E9C8)) { Radius = 18, Border = 3, Edge = Color.Hex(0x8E5C34) });
    private static readonly Skin _choiceHot = new(
        new Layer(Theme.Shadow(90)) { Radius = 20, Soft = 9, Drop = 5 },
        new Layer(Color.Hex(0xFFE9A8), Color.Hex(0xF9CF70)) { Radius = 18, Border = 3, Edge = Color.Hex(0x8E5C34) });

    private static readonly Vector2 _facePlace = new(0, -8);

    private readonly IconView _face = new() { At = At.Bottom, Size = new(236), Pos = _facePlace };
    private readonly Label _name = new("", 29) { Weight = Weight.Title, Color = Theme.Cream };
    private readonly Label _text = new("", Letters) { Wrap = true, Grow = 1, LineHeight = 1.32f };
    private readonly ChoiceArea _answers = new() { FollowsPointer = true, Gap = 10, Self = Place.End, Margin = new(0, 0, 6, 20) };
    private readonly TavroGamePadUIHintItem _next = new();
    private readonly Column _words;
    private readonly Widget _portrait, _sign, _box;
    private readonly TavroUINPCFriendshipPoint _hearts = new() { Margin = new(14, 0, 0, 0) };
    /// <summary>
    /// Set by Follow and cleared by Say; while it is set, OnUpdate leaves _shown alone.
    /// </summary>
    private Dialogue? _speech;
    /// <summary>
    /// Letters revealed so far, kept as a fraction so that short frames add up.
    /// </summary>
    private float _shown;

    public TalkBox(TavroPlayer player)
    {
        Player = player;
        _words = new Column { Grow = 1, Children = { _text, new Row { Self = Place.End, H = 36, Children = { _next } } } };
        _portrait = new Widget { At = At.BottomLeft, Pos = new(-14, 14), Size = new(252, 252), Children = { _face } };
        _sign = new Row
        {
            At = At.TopLeft, Pos = new(250, -66), Skin = Theme.Sign, Pad = new(28, 4, 28, 7), Items = Place.Center, Children = { _name, _hearts },
        };
        _box = new Widget
        {
            H = Height, Skin = Theme.Window, Pad = new(40, 40, 36, 24),      // a finger on the words turns the page as anywhere else
            Children = { _words, _portrait, _sign },
        };
        _words.At = At.Fill;
        Children.Add([_answers, _box]);
    }

    /// <summary>How wide it is in a picture of this width.</summary>
    public static float WidthIn(float picture) => MathF.Min(Widest, picture - ToEdges);

    /// <summary>Whose keys the hints show.</summary>
    public TavroPlayer Player { get; set; }

    /// <summary>A line that a story writes. Without a face and a name it is only to be read; hearts are shown from 0 on.</summary>
    public void Follow(Dialogue speech, in StoryLine line)
    {
        // Has to come first: Show switches the hearts off, and the lines below switch them on
        // again for 0 or more.
        Show(line.Face, line.Name, line.Portrait);
        _speech = speech;
        _hearts.Active = line.Hearts >= 0;
        _hearts.SetFriendshipPoint(line.Hearts);
        _text.Text = speech.Text;
        _text.Visible = speech.Visible;
        _next.Enable(Player, "General/Continue", "Continue");
    }

    /// <summary>
    /// Face and sign pop up only when they change. The new values are compared with what the
    /// widgets still hold, so Icon and Term may be assigned only after both checks.
    /// </summary>
    private void Show(string face, string name, SOUnitPortraitData? portrait = null)
    {
        if (face.Length > 0 && face != _face.Icon)
        {
            // Without portrait data the face keeps its plain size and place. At size 1 it starts
            // at full width and 0.36 of its height, and springs up within 0.25 seconds.
            var size = portrait?.expressionScale ?? Vector2.One;
            _face.Pos = _facePlace + (portrait?.anchorOffset ?? default);
            _face.Scale = size * new Vector2(1, FlatFace);
            _face.ScaleTo(size, PopTime).With(Ease.BackOut).InRealTime();
        }
        if (name.Length > 0 && name != _name.Term)
        {
            // The sign starts with no height, waits 0.125 seconds and then grows for 0.25, so it
            // is done after the face.
            _sign.Scale = new(0.5f, 0);
            _sign.ScaleTo(1, PopTime).After(PopTime / 2).InRealTime();
        }
        _face.Icon = face;
        _name.Term = name;
        _hearts.Active = false;
        _portrait.Active = face.Length > 0;
        _sign.Active = name.Length > 0;
        // The portrait covers the left end of the box, so the words start at 268 beside it and at
        // 30 without it; the sign moves along in the same way.
        _words.Pad = new(face.Length > 0 ? BesideFace : Alone, 0, 0, 0);
        _sign.Pos = new(face.Length > 0 ? 250 : 40, -66);
    }

    /// <param name="answers">Each with a sign that says what it is about.</param>
    public void Say(string face, string name, string text, params ReadOnlySpan<(string Icon, string Text, Action Do)> answers)
    {
        Show(face, name);
        // Hands the text back to the counter in OnUpdate; otherwise the last dialogue would go on
        // setting what is visible.
        _speech = null;
        _text.Term = text;
        _shown = 0;
        _text.Visible = 0;
        _answers.Children.Clear();
        foreach (var (icon, answer, act) in answers)
        {
            var choice = MakeAnswer(answer, act);
            // MakeAnswer gives the choice its label as only child, so Children[0] is that label
            // here.
            choice.Children.Add([new IconView(icon, 40), choice.Children[0]]);
            _answers.Children.Add(choice);
        }
        if (answers.Length > 0)
            _answers.Open(Player);
        _next.Enable(Player, answers.Length > 0 ? "General/Select" : "General/Continue", answers.Length > 0 ? "Select" : "Continue");
    }

    /// <summary>Something that can be answered.</summary>
    public static Choice MakeAnswer(string text, Action? act = null) => new()
    {
        Flow = Flow.Across, Items = Place.Center, Gap = 12, Pad = new(24, 8, 26, 10), Skin = _choice,
        HotSkin = _choiceHot, Confirmed = act, Children = { new Label(text, 25) { Weight = Weight.Bold } },
    };

    /// <summary>
    /// The comparison is strict: at 45 letters a second, a text of 90 letters counts as said just
    /// after two seconds, and an empty one as soon as any time has passed.
    /// </summary>
    public bool IsSaid => _shown > _text.Text.Length;

    /// <summary>The answers wait until everything is said.</summary>
    protected override void OnUpdate(float seconds)
    {
        // Needs a parent, whose width is read anew at each update, so the box follows a resized
        // picture.
        W = WidthIn(Parent!.Rect.W);
        _text.Font = TavroPlatformDisplayModifier.RichText.For(Player);
        // A font of 40 instead of 32 makes the box 236 * 40 / 32 = 295 high.
        _box.H = Height * _text.Font / Letters;
        if (_speech is { } speech)
        {
            // Once the dialogue has stopped writing, the limit is lifted and the whole line is
            // seen.
            _text.Visible = speech.IsWriting ? speech.Visible : int.MaxValue;
            bool isAsked = TavroFlow_MenuOptionsDialog.core is { IsActive: true };
            _next.Enable(Player, isAsked ? "General/Select" : "General/Continue", isAsked ? "Select" : "Continue");
            // The hint is dim while pressing on is not yet awaited, and bright once a choice is
            // open or the speech waits.
            _next.Alpha = isAsked || speech.IsWaiting ? 1 : 0.4f;
            return;
        }
        _shown += seconds * LettersPerSecond;
        // The cast cuts off the fraction: 12.9 shows 12 letters.
        _text.Visible = (int)_shown;
        _answers.Active = IsSaid;
        _next.Alpha = IsSaid ? 1 : 0.4f;
    }
}
