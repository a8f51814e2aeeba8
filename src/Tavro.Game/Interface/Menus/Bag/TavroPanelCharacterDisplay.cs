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
    private float _pointerWas;
    private bool _isDragged;

    public TavroPanelCharacterDisplay(TavroPlayer player)
    {
        (_player, Grow, Skin) = (player, 1, UIKit.Stage);
        _figure = new(new Animator(player.character!.Get<Animated>().Animator.Controller)) { At = At.Fill, Margin = new(0, 4, 0, 26) };
        PointerDown = _ => (_isDragged, _pointerWas) = (true, Interface.PointerAt.X);
        PointerUp = _ => _isDragged = false;
        Children.Add([_figure, new Row { At = At.Bottom, Pos = new(0, 16), Skin = Theme.Sign, Pad = new(34, 4, 34, 6), Children = { new Label(player.nameTerm, 29) { Weight = Weight.Title, Color = Theme.Cream } } }]);
    }

    /// <summary>He looks at whoever has just opened the page.</summary>
    public void FaceFront()
    {
        _spin.Stop();
        (_figure.Turn, _isDragged) = (0, false);
    }

    protected override void OnUpdate(float seconds)
    {
        if (_player.character?.Get<Figure>() is not { } worn)
            return;
        (_figure.Rig, _figure.Held) = (worn.Rig, worn.Held);
        float pointer = Interface.PointerAt.X, way = _player.baseInput.currentHintInputMode == TGC.HintInputMode.Joystick ? _player.baseInput.Axis("TargetX") : 0;
        if (way == 0 && _isDragged)
            way = pointer - _pointerWas;
        _pointerWas = pointer;
        _figure.Turn += _spin.Turn(MathF.Sign(way), _isDragged);
    }
}
