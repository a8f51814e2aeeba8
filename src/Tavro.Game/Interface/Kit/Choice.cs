using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Something in a menu that can be chosen: a row, a slot, a place on a map.</summary>
public class Choice : Widget
{
    public Choice()
    {
        CatchesPointer = true;
        Click = () =>
        {
            Area?.Go(this);
            Confirmed?.Invoke();
        };
    }

    /// <summary>The focus is on it now: the card beside it tells about it.</summary>
    public Action? Reached { get; set; }

    /// <summary>The confirm key or a click.</summary>
    public Action? Confirmed { get; set; }

    protected override void OnPointer(in PointerState pointer)
    {
        if (Interface.HasPointerMoved && Area is { FollowsPointer: true } area)
            area.Go(this);
    }

    private ChoiceArea? Area => Above<ChoiceArea>(this);

    internal static T? Above<T>(Widget widget) where T : Widget
    {
        for (var parent = widget.Parent; parent != null; parent = parent.Parent)
            if (parent is T found)
                return found;
        return null;
    }
}
