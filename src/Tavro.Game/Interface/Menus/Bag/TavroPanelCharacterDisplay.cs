using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A player as he looks now, over his name. He is turned with the right stick or by hand; let go, he comes to rest slowly.</summary>
public sealed class TavroPanelCharacterDisplay : Widget
{
    private readonly TavroPlayer _player;
    private readonly FigureView _figure;
    private readonly Spin _spin = new(friction: 0.93f);

    public TavroPanelCharacterDisplay(TavroPlayer player)
    {
        (_player, Grow, Skin) = (player, 1, Theme.Stage);
        _figure = new(new Animator(player.character!.Get<Animated>().Animator.Controller)) { At = At.Fill, Margin = new(0, 4, 0, 26) };
        _spin.DragBy(this);
        Children.Add([
            _figure,
            new Row
            {
                At = At.Bottom, Pos = new(0, 16), Skin = Theme.Sign, Pad = new(34, 4, 34, 6),
                Children = { new Label(player.nameTerm, 29) { Weight = Weight.Title, Color = Theme.Cream } },
            },
        ]);
    }

    /// <summary>Turns him to the front: he looks at whoever has just opened the page.</summary>
    public void FaceFront()
    {
        _spin.Stop();
        _figure.Turn = 0;
    }

    protected override void OnUpdate(float seconds)
    {
        if (_player.character?.Get<Figure>() is not { } worn)
            return;
        _figure.Rig = worn.Rig;
        _figure.Held = worn.Held;
        _figure.Turn += _spin.Turn(_player.baseInput.currentHintInputMode == TGC.HintInputMode.Joystick ? MathF.Sign(_player.baseInput.Axis("TargetX")) : 0);
    }
}
