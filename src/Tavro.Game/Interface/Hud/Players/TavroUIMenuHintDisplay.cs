using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The way to the map and into the bag; for whoever holds something, how to put it down.</summary>
public sealed class TavroUIMenuHintDisplay : Widget
{
    private readonly TavroGamePadUIHintGroup _hints = new(isOverWorld: true);
    private readonly TavroPlayer _player;
    private (bool, bool, bool)? _shown;

    public TavroUIMenuHintDisplay(TavroPlayer player)
    {
        _player = player;
        Children.Add(_hints);
    }

    protected override void OnUpdate(float seconds)
    {
        // A finger has its own button to put things down.
        bool isCarrying = _player.character is { carrying.isCarryingItem: true } && !_player.baseInput.IsTouch;
        var (isPlacing, mayOpen) = (_player.structurePlacementMgr.IsActive, TavroUserData.GetSelectedPlayerData() is { Controls.controlMenuUsage: true });
        if (_shown == (isPlacing, isCarrying, mayOpen))
            return;
        _shown = (isPlacing, isCarrying, mayOpen);
        if (isPlacing)
            _hints.Show(_player, ("Place", "Interact1"), ("Rotate", "MoveToRightPanel"), ("Cancel", "BackClose"));
        else if (isCarrying)
            _hints.Show(_player, ("PutDown", "Interact1"));
        else if (mayOpen)
            _hints.Show(_player, ("Menu/Map", "OpenMap"), ("Menu/Inventory", "OpenMenu"));
        else
            _hints.Show(_player);
    }
}
