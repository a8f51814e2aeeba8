using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>"Press this to do that": the key that the player has bound, on the device he is using now.</summary>
public sealed class TavroGamePadUIHintItem : Row
{
    private const float HotSize = 1.15f;

    private static readonly Element _leftButton = new(DeviceKind.Mouse, 0, 0);

    private readonly KeyCap _cap = new();
    private readonly Label _info = new("", 21) { Weight = Weight.Bold };
    private readonly bool _isOverWorld;
    private string _label = "", _action = "";
    private TavroPlayer? _player, _doer;
    private ((TGC.HintInputMode, int?)?, string?) _shown;

    public TavroGamePadUIHintItem(bool isOverWorld = false)
    {
        (Gap, Active, _isOverWorld) = (8, false, isOverWorld);
        Children.Add(_cap);
        Children.Add(_info);
    }

    /// <summary>The key has to be held: so has the hint, by a finger or the mouse.</summary>
    public bool IsHeld { get; init; }

    public string CurrentAction => Active ? _action : "";

    /// <param name="label">A term of "General", or one with its family; empty shows the key alone.</param>
    public void Enable(TavroPlayer? player, string label, string action)
    {
        // Prompts are looked up ten times a second, and nearly always say the same.
        if (Active && (_player, _label, _action) == (player, label, action))
            return;
        _player = player;
        _doer = null;
        _label = label;
        _action = action;
        Active = true;
        _info.Active = label.Length > 0;
        _info.Term = label.Length == 0 || label.Contains('/') ? label : "General/" + label;
        _shown = default;
        Refresh();
    }

    /// <summary>Instead of a key it shows who does this.</summary>
    public void LeaveTo(TavroPlayer doer, string label)
    {
        if (Active && (_doer, _label) == (doer, label))
            return;
        _doer = doer;
        _label = label;
        _action = "";
        Active = true;
        var terms = GameLoop.Current.Terms;
        _info.Active = true;
        _info.Text = terms.Translate("General/LeftTo").Replace("%_NAME", terms.Read(doer.nameTerm), StringComparison.Ordinal)
            .Replace("%_DEED", terms.Translate("General/" + label), StringComparison.Ordinal);
        _shown = default;
        Refresh();
    }

    public void Disable() => Active = false;

    protected override void OnUpdate(float seconds)
    {
        Refresh();
        _cap.Scale = new(IsHot ? HotSize : 1);
    }

    /// <summary>Looks up the key when the player has changed it, or his device.</summary>
    private void Refresh()
    {
        var input = _player.Live()?.baseInput ?? TavroPlayer.First?.baseInput;
        var now = (input?.HintState, _action);
        if (now == _shown)
            return;
        _shown = now;
        Show(input);
        // Pale letters with a dark rim are for the picture. On a button they are like all others.
        bool isOnPicture = _isOverWorld && Skin == null;
        _info.Color = isOnPicture ? Theme.Cream : Theme.Ink;
        _info.Outline = isOnPicture ? 3 : 0;
        _info.Drop = isOnPicture ? 1 : 0;
    }

    /// <summary>Apart from the look at the device: what it hands on to clicks would be made anew in every step there.</summary>
    private void Show(TavroInput? input)
    {
        if (_doer.Live() is { } doer)
        {
            ShowDoer(doer);
            return;
        }
        // Fingers need no key: they touch the hint itself.
        bool isTouch = input is { IsTouch: true };
        _cap.Active = !isTouch;
        _cap.Show(input?.remapPlayer?.Hint(_action));
        // One without a word stands on something that is touched itself.
        (Skin, Pad) = isTouch && _info.Active ? (Theme.Button, new Edges(20, 8)) : (null, default);
        Alpha = isTouch && _isOverWorld && MobileUIController.HasButton(_action) ? 0 : 1;
        LetPress(FindKey(input));
    }

    private void ShowDoer(TavroPlayer doer)
    {
        _cap.Active = true;
        _cap.Show(new(doer.portrait, ""));
        Skin = null;
        Pad = default;
        Alpha = 1;
        LetPress(null);
    }

    /// <summary>What presses the key for a finger or the mouse, and lets go of it; null where neither can.</summary>
    private Action<bool>? FindKey(TavroInput? input)
    {
        if (input is { IsTouch: true })
            return isDown => MobileUIController.core?.Hold(_action, isDown);
        // Whoever has no hand free for the keys gets in and out with the mouse. What its button does anyway would be done twice.
        if (!_info.Active || input?.remapPlayer is not { } keys
            || !keys.Devices.Has(DeviceKind.Mouse) || keys.Bound(_action, DeviceKind.Mouse)?.Element == _leftButton)
            return null;
        return isDown => keys.Push(_action, isDown ? 1 : 0);
    }

    private void LetPress(Action<bool>? key)
    {
        Click = null;
        PointerDown = null;
        PointerUp = null;
        if (key == null)
            return;
        if (IsHeld)
        {
            PointerDown = _ => key(true);
            PointerUp = _ => key(false);
            return;
        }
        Click = () =>
        {
            key(true);
            key(false);
        };
    }
}
