using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Engine.UI;
using static Tavro.Game.TGC.InstructionDisplayType;

namespace Tavro.Game;

/// <summary>How something is done.</summary>
/// <param name="Text">One of the texts of the story.</param>
/// <param name="Actions">Those whose keys are shown with it.</param>
public sealed record Instruction(
    [property: Names<Sprite>] string Icon, [property: Names<Terms>] string Title, [property: NamesNothing] string Text, params string[] Actions);

/// <summary>Explains one thing to one player, and goes when he has done it.</summary>
public sealed class InstructionCard : Column
{
    private const float FadeTime = 0.25f;

    /// <summary>Seconds on his way that prove a player can walk.</summary>
    private const float Walked = 0.4f;

    private readonly Instruction _card;
    private readonly float _closesAfter;
    private readonly Label _text = new("", 23) { Wrap = true };
    private readonly Row _keys = new() { Gap = 6, Items = Place.Center };
    private readonly IconView _button;
    private float _shown, _walked;
    private int _language = -1;

    public InstructionCard(TavroPlayer player, TGC.InstructionDisplayType kind, Instruction card, float closesAfter)
    {
        (Player, Kind, _card, _closesAfter) = (player, kind, card, closesAfter);
        (Skin, Pad, Gap, Alpha) = (Theme.Note, new(20, 10, 20, 14), 6, 0);
        _button = new(card.Icon, 38);
        foreach (string action in card.Actions)
        {
            var hint = new TavroGamePadUIHintItem();
            hint.Enable(player, "", action);
            _keys.Children.Add(hint);
        }
        // Beside four keys there may be no room for a long word: then it has a line of its own.
        var title = new Label(card.Title, 22) { Weight = Weight.Title, Wrap = true, MinFont = 15, Margin = new(4, 0, 0, 0) };
        Children.Add([new WrapRow { Gap = 6, LineGap = 2, Children = { _keys, _button, title } }, _text]);
        ShowDevice();
        Click = () => TavroGameEventMgr.core?.OnConfirmHideTutorial(player);
        this.FadeTo(1, FadeTime).InRealTime();
    }

    public TavroPlayer Player { get; }
    public TGC.InstructionDisplayType Kind { get; }
    public bool IsClosing { get; private set; }

    /// <summary>Fingers know no keys: they look for a picture.</summary>
    private void ShowDevice()
    {
        _button.Active = Player.baseInput.IsTouch;
        _keys.Active = !_button.Active;
    }

    /// <summary>The pause may have changed the language.</summary>
    protected override void OnUpdate(float seconds)
    {
        ShowDevice();
        if (_language == GameLoop.Current.Terms.Version)
            return;
        _language = GameLoop.Current.Terms.Version;
        _text.Text = Stories.Translate("", _card.Text);
    }

    /// <summary>
    /// What he does while a scene holds him does not count. Blows and rolls are told by the avatar, and a first spell can fail, for want of a staff: its
    /// card goes when one has worked.
    /// </summary>
    public void Watch(float seconds)
    {
        _shown += seconds;
        var input = Player.baseInput;
        bool isFree = Player.gameGlobalInput.IsPlayerControlActive;
        if (isFree && Kind == Movement && MathF.Abs(input.Axis("MoveX")) + MathF.Abs(input.Axis("MoveY")) > 0.3f)
            _walked += seconds;
        if (_closesAfter > 0 && _shown >= _closesAfter || _walked > Walked
            || isFree && Kind is not (Movement or Attack or Dodge or UsingFirstMagicSkill) && input.KeyPressed(_card.Actions[0]))
            Close();
    }

    public void Close()
    {
        if (IsClosing)
            return;
        IsClosing = true;
        this.FadeTo(0, FadeTime).InRealTime().Then(() => Parent?.Children.Remove(this));
    }
}
