using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>An action, and the keys that it has on everything with which it can be done.</summary>
public sealed class TavroGamepadItem : Choice
{
    private readonly (KeyCap Cap, DeviceKind Kind)[] _caps;

    public TavroGamepadItem(SORemapGamepadKeyData key, DeviceKind[] kinds)
    {
        gamepadKeyListData = key;
        (Flow, Items, H, Gap, Pad, Skin, HotSkin) = (Flow.Across, Place.Center, 66, 8, new(18, 3, 14, 3), Theme.Card, Theme.CardHot);
        _caps = [.. kinds.Select(static kind => (new KeyCap(), kind))];
        Children.Add(new Label("Actions/" + key.gamepadKey, 23) { Grow = 1, Weight = Weight.Bold, MinFont = 14 });
        foreach (var (cap, _) in _caps)
            Children.Add(cap);
    }

    public SORemapGamepadKeyData gamepadKeyListData { get; }

    /// <summary>As they are bound now. What he has nothing for is not there: with a stick alone nobody can give walking other keys.</summary>
    public void RefreshData(InputPlayer? input)
    {
        Active = Array.Exists(_caps, cap => input?.Devices.Has(cap.Kind) == true);
        foreach (var (cap, kind) in _caps)
        {
            var binding = input?.Devices.Has(kind) == true ? input.Bound(gamepadKeyListData.BoundAction, kind) : null;
            cap.Active = binding != null;
            if (binding != null)
                cap.Show(Engine.Input.Glyph.Of(binding.Element, input!.Devices.First(kind)));
        }
    }
}
