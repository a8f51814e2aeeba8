using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Lies over the keys while an action waits for its new one.</summary>
public sealed class TavroGamepadPressAnyKeyDisplay : Widget
{
    private readonly Label _action = UIKit.Title("", 32);

    public TavroGamepadPressAnyKeyDisplay()
    {
        (At, Skin, Margin, Active, CatchesPointer) = (At.Fill, UIKit.PageShade, AdditionalPanel.OverPage, false, true);
        Children.Add(new Column
        {
            At = At.Center, Skin = Theme.Window, Pad = new(60, 40, 60, 44), Gap = 14, Items = Place.Center,
            Children = { _action, new Label("Menu/PressAnyKey", 23) { Weight = Weight.Bold, Color = Theme.InkSoft }, new WaitingDots { W = 200 } },
        });
    }

    public void Show(SORemapGamepadKeyData key) => (Active, _action.Term) = (true, "Actions/" + key.gamepadKey);
}
