using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What is left of the thing that a player has just used: of its charge, or of the stack. It goes after a moment.</summary>
public sealed class TavroUIItemAmmunition : Row
{
    private const float ShowsFor = 1.2f, Fade = 0.5f;
    private const int FullStack = 10;

    private readonly Bar _bar = new() { Size = new(84, 16), Radius = 8 };
    private readonly IconView _icon = new() { Size = new(30) };
    private readonly Routine _showing = new();

    public TavroUIItemAmmunition()
    {
        (Gap, Alpha) = (4, 0);
        Children.Add([_icon, _bar]);
    }

    /// <summary>In the colour of the item.</summary>
    public void Show(SOItemData item, TavroSavePlayer.InventorySaveData? record)
    {
        _icon.Icon = item.icon;
        if (item.useAmmunitionAsQuantityDisplay)
            UpdateAmmunition(record?.curAmmunition ?? 0, item.ammunition);
        else
            UpdateAmmunition(record?.quantity ?? 0, FullStack);
        (_bar.Top, _bar.Bottom) = (item.quantityDisplayColor, Color.Lerp(item.quantityDisplayColor, Theme.Ink, 0.3f));
        _showing.Start(IEShow(), this);
    }

    private void UpdateAmmunition(float left, float most) => _bar.Value = Math.Clamp(left / MathF.Max(1, most), 0, 1);

    private IEnumerator<Wait> IEShow()
    {
        this.FadeTo(1, 0);
        yield return Wait.Seconds(ShowsFor);
        this.FadeTo(0, Fade);
    }
}
