using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>"Press this to do that": the key that the player has bound, on the device he is using now.</summary>
public sealed class TavroGamePadUIHintItem : Row
{
    private readonly KeyCap _cap = new();
    private readonly Label _info = new("", 21) { Weight = Weight.Bold };
    private readonly bool _isOverWorld;
    private string _label = "", _action = "";
    private TavroPlayer? _player;
    private ((TGC.HintInputMode, int?)?, string?) _shown;

    public TavroGamePadUIHintItem(bool isOverWorld = false)
    {
        (Gap, Active, _isOverWorld) = (8, false, isOverWorld);
        if (isOverWorld)
            (_info.Color, _info.Outline, _info.Drop) = (Theme.Cream, 3, 1);
        Children.Add(_cap);
        Children.Add(_info);
    }

    /// <summary>The key has to be held: so has the hint, by a finger.</summary>
    public bool IsHeldByTouch { get; init; }

    public string CurrentAction => Active ? _action : "";

    /// <param name="label">A term of "General", or one with its family; empty shows the key alone.</param>
    public void Enable(TavroPlayer? player, string label, string action)
    {
        // Prompts are looked up ten times a second, and nearly always say the same.
        if (Active && (_player, _label, _action) == (player, label, action))
            return;
        (_player, _label, _action, Active) = (player, label, action, true);
        _info.Active = label.Length > 0;
        _info.Term = label.Length == 0 || label.Contains('/') ? label : "General/" + label;
        _shown = default;
        Refresh();
    }

    public void Disable() => Active = false;

    protected override void OnUpdate(float seconds) => Refresh();

    /// <summary>Looks up the key when the player has changed it, or his device.</summary>
    private void Refresh()
    {
        var input = _player.Live()?.baseInput ?? TavroPlayer.First?.baseInput;
        var now = (input?.HintState, _action);
        if (now == _shown)
            return;
        _shown = now;
        Show(input);
    }

    /// <summary>Apart from the look at the device: what it hands on to clicks would be made anew in every step there.</summary>
    private void Show(TavroInput? input)
    {
        // Fingers need no key: they touch the hint itself.
        bool isTouch = input?.currentHintInputMode == TGC.HintInputMode.Custom;
        _cap.Active = !isTouch;
        // One without a word stands on something that is touched itself.
        (Skin, Pad) = isTouch && _info.Active ? (Theme.Button, new Edges(20, 8)) : (null, default);
        Alpha = isTouch && _isOverWorld && MobileUIController.HasButton(_action) ? 0 : 1;
        // In a menu the mouse may press it too: whoever has no hand free for the keys gets out again.
        bool isForMouse = !_isOverWorld && _info.Active && input?.remapPlayer?.Has(DeviceKind.Mouse) == true;
        Click = isTouch && !IsHeldByTouch ? () => MobileUIController.core?.Tap(_action) : !isTouch && isForMouse ? () => input!.remapPlayer!.Tap(_action) : null;
        PointerDown = isTouch && IsHeldByTouch ? _ => MobileUIController.core?.Hold(_action, true) : null;
        PointerUp = isTouch && IsHeldByTouch ? _ => MobileUIController.core?.Hold(_action, false) : null;
        _cap.Show(input?.remapPlayer?.Hint(_action));
    }
}
