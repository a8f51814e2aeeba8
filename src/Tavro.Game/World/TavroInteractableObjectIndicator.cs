/*
 * Floats an icon over an interactable object. Layout has to build the sign before OnStart hands it
 * to the follower; from then on IELook alone chooses the icon and whether it is seen.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A sign over a thing: here is something to do. Where a prompt says so already, and while everybody sleeps, it is not seen.</summary>
public sealed class TavroInteractableObjectIndicator : TavroUIBehaviour
{
    private const float LooksEvery = 0.25f, Above = 0.35f;

    private readonly IconView _icon = new() { Size = new(40) };
    private Widget _sign = null!;

    protected override Widget Layout() =>
        new Screen { Order = UIKit.WorldOrder - 2, Children = { (_sign = new Row { Skin = Theme.Note, Pad = new(9), Pivot = new(0.5f, 1), Active = false, Children = { _icon } }) } };

    protected override void OnStart()
    {
        var item = Get<TavroInteractableObject>();
        // The offset is taken once, here: a PromptHeight of 1.2 puts the sign 1.55 above the
        // object.
        Object.Add(new TavroObjectFollowTarget(_sign) { target = Object, offset = new(0, item.PromptHeight + Above, 0) });
        Object.Add(new TavroObjectBounce { widget = _icon, maxScale = 1.15f, bounceDownDelay = 0.5f });
        Routine.Run(IELook(item), this, Phase.Slow);
    }

    private IEnumerator<Wait> IELook(TavroInteractableObject item)
    {
        while (true)
        {
            _icon.Icon = item.IndicatorIcon;
            // An empty icon name hides the sign, and so does a missing main controller, since the
            // pattern fails on null.
            _sign.Active = _icon.Icon.Length > 0 && !item.IsHighlighted && TavroMainController.core is { IsPlayerSleeping: false };
            yield return Wait.Seconds(LooksEvery);
        }
    }
}
