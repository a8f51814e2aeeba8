using Tavro.Engine;
using Tavro.Engine.Input;

namespace Tavro.Game;

/// <summary>Finds out who is there: waits for any key, of one player or of whoever, and knows who has something to play with.</summary>
public sealed class TavroPlatformControllerAssignmentMgr : TavroCore<TavroPlatformControllerAssignmentMgr>
{
    private readonly bool[] _hasPressed = new bool[Input.Players.Length];
    private Action<int>? _whenPressed;
    private int _listensTo;
    private long _since;

    protected override bool FirstStays => true;

    private static InputMapper Input => GameLoop.Current.Input;

    /// <summary>Calls once, as soon as this player has pressed any key or button and let go of it; -1 is whoever does.
    /// A key that was already down opened the question, and does not answer it.</summary>
    public void EventOnAnyKeyPress(int playerIndex, Action<int> inputCallback)
    {
        _listensTo = playerIndex;
        _whenPressed = inputCallback;
        _since = Clock.Steps;
        Array.Clear(_hasPressed);
    }

    public void DisablePlayerInput() => _whenPressed = null;

    public static bool IsPlayerHasInput(int playerId) => Input.Players[playerId].Devices.Count > 0;

    /// <summary>Since it was last asked; he has yet to let go.</summary>
    public bool HasPressed(int playerId) => _hasPressed[playerId];

    protected override void OnUpdate()
    {
        if (_whenPressed is not { } callback || Clock.Steps == _since)
            return;
        for (int i = 0; i < Input.Players.Length; i++)
        {
            if (_listensTo >= 0 && _listensTo != i)
                continue;
            if (_hasPressed[i] && Input.Players[i].AnyUp)
            {
                _whenPressed = null;
                callback(_listensTo);
                return;
            }
            _hasPressed[i] |= Input.Players[i].AnyDown;
        }
    }
}
