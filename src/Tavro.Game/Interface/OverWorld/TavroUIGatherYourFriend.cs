using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Over a way out: how many of the players have come to it.</summary>
public sealed class TavroUIGatherYourFriend : TavroUIOverObject
{
    private readonly Label _count = UIKit.Title("", 34);

    /// <summary>Below it is room for what can be read beside the way.</summary>
    protected override float Height => 3.7f;
    protected override TavroObjectFollowTarget MakeFollower() => new ReadableFollower(Plate);

    protected override Widget MakePlate()
    {
        _count.Color = Theme.Cream;
        return new Row
        {
            Skin = Theme.Sign, Pad = new(24, 8, 28, 12), Gap = 12, Active = false,
            Children = { new IconView("person", 40), _count, new Label("Notification/WaitForPartner", 22) { Weight = Weight.Bold, Color = Theme.Cream } },
        };
    }

    public void Show(int here, int all)
    {
        _count.Text = $"{here}/{all}";
        Plate.Active = here > 0 && here < all;
    }
}
