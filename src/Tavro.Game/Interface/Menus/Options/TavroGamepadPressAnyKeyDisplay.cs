using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Lies over the keys while an action waits for its new one, and shows how long it still does.</summary>
public sealed class TavroGamepadPressAnyKeyDisplay : Widget
{
    private const float Frame = 18;

    private readonly Label _action = UIKit.Title("", 32);
    private readonly Bar _time = new() { Size = new(220, 18), Radius = 9, Top = Theme.Honey, Bottom = Theme.HoneyDeep };

    public TavroGamepadPressAnyKeyDisplay()
    {
        (At, Skin, Margin, Active, CatchesPointer) = (At.Fill, Theme.PageShade, AdditionalPanel.OverPage, false, true);
        Children.Add(new Column
        {
            At = At.Center, Skin = Theme.Window, Pad = new(60, 40, 60, 44), Gap = 14, Items = Place.Center,
            Children = { _action, new Label("Menu/PressAnyKey", 23) { Weight = Weight.Bold, Color = Theme.InkSoft }, _time },
        });
    }

    public void Show(SORemapGamepadKeyData key)
    {
        Active = true;
        _action.Term = "Actions/" + key.gamepadKey;
    }

    /// <param name="part">Of the time that there is for an answer.</param>
    public void ShowTimeLeft(float part) => _time.Value = part;

    /// <summary>There are no hints meanwhile: the shade lies over their place too, down to the frame of the window.</summary>
    protected override void OnUpdate(float seconds)
    {
        if (Choice.Above<TavroWindow>(this) is { } window)
            Margin = AdditionalPanel.OverPage with { Bottom = Parent!.Rect.Bottom - window.Rect.Bottom + Frame };
    }
}
