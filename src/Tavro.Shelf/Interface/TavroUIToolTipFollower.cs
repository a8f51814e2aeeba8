using System.Numerics;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>A card that goes along with the pointer, or keeps beside what it tells about. It never leaves the picture.</summary>
public sealed class TavroUIToolTipFollower : TavroUIBehaviour
{
    private const float Gap = 14;

    private readonly TavroUIToolTipMgr _card = new() { W = 380 };
    private Widget? _followedObject;

    protected override Widget Layout() => new Screen { Order = UIKit.FocusOrder + 1, Interactable = false, Children = { _card } };

    /// <param name="followedObject">Without one it follows the pointer.</param>
    public void Activate(string icon, string toolTipName, string toolTipDesc, Widget? followedObject = null)
    {
        _followedObject = followedObject;
        _card.Show(icon, toolTipName, toolTipDesc);
    }

    public void Deactivate() => _card.Active = false;

    protected override void OnLateUpdate()
    {
        if (!_card.Active)
            return;
        var place = _followedObject?.RectIn(Root) is { } slot ? new(slot.Right, slot.Y) : Root.FromPixels(Interface.PointerAt);
        _card.Pos = Vector2.Clamp(place + new Vector2(Gap, 0), Vector2.Zero, Vector2.Max(Vector2.Zero, Root.Rect.Size - _card.Rect.Size));
    }
}
