using Tavro.Engine.UI;
using static Tavro.Engine.UI.Color;

namespace Tavro.Game;

/// <summary>A button with its key on it. On something that is not chosen the key would do something else: there it has none.</summary>
public sealed class KeyButton : Button
{
    private readonly TavroGamePadUIHintItem _key = new();
    private readonly (TavroPlayer Player, string Action) _shown;

    public KeyButton(TavroPlayer player, string term, string action)
    {
        (_shown, Skin, HotSkin, Pad) = ((player, action), Theme.ButtonGood, Theme.ButtonGoodHot, new(20, 9, 20, 11));
        Children.Add([_key, new Label(term, 26) { Weight = Weight.Bold, Color = Theme.Cream, Outline = 2.5f, OutlineColor = Hex(0x3F6E26) }]);
    }

    protected override void OnUpdate(float seconds)
    {
        base.OnUpdate(seconds);
        bool isMeant = Choice.Above<Choice>(this) is not { IsHot: false };
        if (isMeant && !_key.Active)
            _key.Enable(_shown.Player, "", _shown.Action);
        else if (!isMeant && _key.Active)
            _key.Disable();
    }
}
