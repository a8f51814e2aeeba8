using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Somebody speaks: his face, his name, and his words as they come. What can be answered stands above the box.</summary>
public sealed class TalkBox : Column
{
    private const float LettersPerSecond = 45, Widest = 1340;

    private static readonly Skin _choice = new(
        new Layer(Color.Hex(0x2E1A0C, 90)) { Radius = 20, Soft = 9, Drop = 5 }, new Layer(Color.Hex(0xFFF7E2), Color.Hex(0xF8E9C8)) { Radius = 18, Border = 3, Edge = Color.Hex(0x8E5C34) }),
        _choiceHot = new(new Layer(Color.Hex(0x2E1A0C, 90)) { Radius = 20, Soft = 9, Drop = 5 }, new Layer(Color.Hex(0xFFE9A8), Color.Hex(0xF9CF70)) { Radius = 18, Border = 3, Edge = Color.Hex(0x8E5C34) });

    private readonly TavroPlayer _player;
    private readonly IconView _face = new() { At = At.Bottom, Size = new(236), Pos = new(0, -8) };
    private readonly Label _name = new("", 29) { Weight = Weight.Title, Color = Theme.Cream }, _text = new("", 32) { Wrap = true, Grow = 1, LineHeight = 1.32f };
    private readonly ChoiceArea _answers = new() { Gap = 10, Self = Place.End, Margin = new(0, 0, 6, 20) };
    private readonly TavroGamePadUIHintItem _next = new();
    private float _shown;

    public TalkBox(TavroPlayer player)
    {
        _player = player;
        (At, Pos) = (At.Bottom, new(0, -26));
        var words = new Column { Grow = 1, Pad = new(268, 0, 0, 0), Children = { _text, new Row { Self = Place.End, H = 36, Children = { _next } } } };
        var box = new Widget
        {
            H = 236, Skin = Theme.Window, Pad = new(40, 40, 36, 24), CatchesPointer = true,
            Children =
            {
                words, new Widget { At = At.BottomLeft, Pos = new(-14, 14), Size = new(252, 252), Children = { _face } },
                new Row { At = At.TopLeft, Pos = new(250, -66), Skin = Theme.Sign, Pad = new(28, 4, 28, 7), Children = { _name } },
            },
        };
        words.At = At.Fill;
        Children.Add([_answers, box]);
    }

    /// <param name="answers">Each with a sign that says what it is about.</param>
    public void Say(string face, string name, string text, params ReadOnlySpan<(string Icon, string Text, Action Do)> answers)
    {
        (_face.Icon, _name.Term, _text.Term, _shown, _text.Visible) = (face, name, text, 0, 0);
        _answers.Children.Clear();
        foreach (var (icon, answer, act) in answers)
        {
            var choice = new Choice { Flow = Flow.Across, Items = Place.Center, Gap = 12, Pad = new(18, 8, 26, 10), Skin = _choice, HotSkin = _choiceHot, Confirmed = act };
            choice.Children.Add([new IconView(icon, 40), new Label(answer, 25) { Weight = Weight.Bold }]);
            _answers.Children.Add(choice);
        }
        if (answers.Length > 0)
            _answers.Open(_player);
        _next.Enable(_player, answers.Length > 0 ? "General/Select" : "General/Continue", answers.Length > 0 ? "Select" : "Continue");
    }

    public bool IsSaid => _shown > _text.Text.Length;

    /// <summary>The first press of somebody who reads faster.</summary>
    public void SayAll() => _shown = _text.Text.Length + 1;

    /// <summary>The answers wait until everything is said.</summary>
    protected override void OnUpdate(float seconds)
    {
        W = MathF.Min(Widest, Parent!.Rect.W - 60);
        _shown += seconds * LettersPerSecond;
        _text.Visible = (int)_shown;
        (_answers.Active, _next.Alpha) = (IsSaid, IsSaid ? 1 : 0.4f);
    }
}
