using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Every key of this player, as it is bound now. Chosen, it waits for another one.</summary>
public sealed class KeysPage : MenuPage
{
    private static readonly (string Term, string[] Actions)[] _groups =
    [
        ("Menu/KeysWalking", ["Attack", "Dodge", "Lockon", "Interact1", "Interact2", "Interact3", "Interact4"]),
        ("Menu/KeysBag", ["Item1", "Item2", "Item3", "Item4", "Skill1", "Skill2", "Skill3", "Skill4"]),
        ("Menu/KeysMenus", ["OpenMenu", "OpenMap", "OpenQuest", "MoveToLeftPanel", "MoveToRightPanel", "OpenPauseMenu"]),
    ];

    private static readonly DeviceKind[] _kinds = [DeviceKind.Mouse, DeviceKind.Keyboard, DeviceKind.Gamepad];

    private readonly List<(KeyCap Cap, string Action, DeviceKind Kind)> _caps = [];
    private Choice? _waiting;

    protected override Widget Layout()
    {
        var columns = _groups.Select(group => new Column { W = 420, Gap = 7, Children = { Sheet.Part(group.Term), group.Actions.Select(MakeRow) } });
        Area.Children.Add(new ScrollBox { Children = { new WrapRow { Gap = 26, LineGap = 20, Items = Place.Start, Lines = Place.Stretch, Children = { columns } } } });
        return Area;
    }

    private Choice MakeRow(string action)
    {
        var row = new Choice { Flow = Flow.Across, Items = Place.Center, H = 66, Gap = 8, Pad = new(18, 3, 14, 3), Skin = Theme.Card, HotSkin = UIKit.CardHot };
        row.Children.Add(new Label("Actions/" + action, 23) { Grow = 1, Weight = Weight.Bold, MinFont = 14 });
        foreach (var kind in _kinds)
        {
            var cap = new KeyCap();
            _caps.Add((cap, action, kind));
            row.Children.Add(cap);
        }
        row.Confirmed = () => Listen(row, action);
        return row;
    }

    /// <summary>The next press on any device of the player is the new key.</summary>
    private void Listen(Choice row, string action)
    {
        if (player.baseInput.remapPlayer is not { } input)
            return;
        _waiting = row;
        input.Listen(action, _kinds).Stopped = () =>
        {
            (row.Alpha, _waiting) = (1, null);
            BindingStore.Save(GameLoop.Current.Input, TavroPlatformControllerMgr.BindingsFile);
            ShowKeys();
        };
    }

    public override void Opened()
    {
        base.Opened();
        ShowKeys();
    }

    private void ShowKeys()
    {
        var input = player.baseInput.remapPlayer;
        foreach (var (cap, action, kind) in _caps)
        {
            var binding = input?.Bound(action, kind);
            cap.Active = binding != null;
            cap.Show(binding == null ? null : Engine.Input.Glyph.Of(binding.Element));
        }
    }

    public override void Update()
    {
        if (_waiting != null)
            _waiting.Alpha = 0.6f + 0.4f * MathF.Sin(GameLoop.Current.Interface.Time * 6);
    }

    public override (string, string)[]? Hints => [("ChangeKey", "Select")];
}
