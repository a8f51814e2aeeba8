using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A sign over a thing: here is something to do. Where a prompt says so already, and while everybody sleeps, it is not seen.</summary>
public sealed class TavroInteractableObjectIndicator : TavroUIOverObject
{
    private const float LooksEvery = 0.25f, Above = 0.35f;

    private readonly IconView _icon = new() { Size = new(40) };
    private float _untilLook;

    protected override float Height => Get<TavroInteractableObject>().PromptHeight + Above;
    /// <summary>Behind the sign of whoever stands before his shop and has an errand.</summary>
    protected override int ScreenOrder => UIKit.WorldOrder - 4;
    protected override TavroObjectFollowTarget MakeFollower() => new FadingFollower(Plate);
    protected override Widget MakePlate() => new Row { Skin = Theme.Note, Pad = new(9), Active = false, Children = { _icon } };

    protected override void OnStart() => Object.Add(new TavroObjectBounce { widget = _icon, maxScale = 1.15f, bounceDownDelay = 0.5f });

    /// <summary>In its own steps: a thing can be away for days, and come home in the middle of a scene.</summary>
    protected override void OnUpdate()
    {
        if ((_untilLook -= Clock.Delta) > 0)
            return;
        _untilLook = LooksEvery;
        var item = Get<TavroInteractableObject>();
        _icon.Icon = item.IndicatorIcon;
        Plate.Active = _icon.Icon.Length > 0 && !item.IsHighlighted && TavroGameData.AreSignsShown;
    }
}
