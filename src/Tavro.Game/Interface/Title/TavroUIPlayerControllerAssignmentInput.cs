/*
 * Offers a second player a place in the game, with a card for each of the two players and a
 * countdown. Activate shows the window, hands out devices and listens for a key from the second
 * player, which joins him. The end of the countdown or BackClose cancels instead. Each way out
 * leads to Finish, which uses Active to let one outcome through per wait, while OnUpdate keeps
 * devices and marks up to date until then.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Waits a few seconds for a second player to press something.</summary>
public sealed class TavroUIPlayerControllerAssignmentInput : Widget
{
    private readonly TavroPlayer _player;
    private readonly Label _tick = UIKit.Title("", 64);
    private readonly Routine _counting = new();
    /// <summary>
    /// Index 0 is the first player. The pairs must exist before the constructor's body runs,
    /// because Person puts these same widgets into the cards and OnUpdate switches them later.
    /// </summary>
    private readonly (Widget Waiting, Widget Connected)[] _players = [Signs(), Signs()];
    private Action? _joined, _cancelled;

    public TavroUIPlayerControllerAssignmentInput(TavroPlayer player)
    {
        (_player, At) = (player, At.Fill);
        _tick.Align = Align.Center;
        var keys = new Label("Title/SecondPlayerKeys", 22) { Wrap = true, Align = Align.Center, Color = Theme.InkSoft };
        var window = UIKit.Window(
            UIKit.Title("Title/TwoPlayers"), 700, new Label("Notification/PressToJoinGame", 28) { Weight = Weight.Bold, Align = Align.Center, Wrap = true },
            new Row { Self = Place.Center, Gap = 26, Children = { Person(0), Person(1) } }, _tick, keys);
        (window.At, window.Pos) = (At.Center, new(0, 132));      // below the name of the game, also with large texts
        Children.Add(window);
    }

    private static (Widget, Widget) Signs() => (new WaitingDots { W = 100 }, new IconView("check", 40));

    /// <summary>Who has something in his hands already.</summary>
    private Row Person(int index) => new()
    {
        Skin = Theme.Card, Pad = new(20, 6), Gap = 12, Items = Place.Center, H = 60, W = 200,
        Children = { new Label($"General/Player{index + 1}Mark", 26) { Weight = Weight.Title, Grow = 1 }, _players[index].Waiting, _players[index].Connected },
    };

    /// <summary>For so many seconds.</summary>
    public int showDelay { get; init; } = 5;

    public void Activate(Action joined, Action cancelled)
    {
        _joined = joined;
        _cancelled = cancelled;
        Active = true;
        TavroPlatformControllerMgr.core!.GiveSecondPlayerDevices();
        // The 1 is an index and means the second player. A press that arrives when the wait is
        // over does nothing, since Finish returns once Active is false.
        TavroPlatformControllerAssignmentMgr.core!.EventOnAnyKeyPress(1, _ => Finish(_joined, TavroAudioResources.ui_selectCue));
        _counting.Start(IECount(), _player, Phase.RealTime);
    }

    protected override void OnUpdate(float seconds)
    {
        // His pad may be unplugged while he is waited for.
        if (!TavroPlatformControllerAssignmentMgr.IsPlayerHasInput(1))
            TavroPlatformControllerMgr.core!.GiveSecondPlayerDevices();
        for (int i = 0; i < _players.Length; i++)
        {
            // The first player counts as connected without pressing anything.
            bool isConnected = i == 0 || TavroPlatformControllerAssignmentMgr.core!.HasPressed(i);
            (_players[i].Waiting.Active, _players[i].Connected.Active) = (!isConnected, isConnected);
        }
        if (!_player.baseInput.KeyDown("BackClose"))
            return;
        _player.baseInput.Spend("BackClose");      // or the title would ask whether to quit
        Cancel();
    }

    private IEnumerator<Wait> IECount()
    {
        // With 5 it shows 5, 4, 3, 2 and 1 for a second each, then cancels. With 0 it cancels
        // without showing a number.
        for (int left = showDelay; left > 0; left--)
        {
            _tick.Set($"{left}");
            yield return Wait.Seconds(1);
        }
        Cancel();
    }

    private void Cancel()
    {
        // Joining calls Finish directly and so skips this: a second player who joined keeps his
        // input.
        TavroPlatformControllerAssignmentMgr.core!.DisablePlayerInput();
        Finish(_cancelled, TavroAudioResources.ui_cancelCue);
    }

    private void Finish(Action? act, string cue)
    {
        if (!Active)
            return;
        // Active and the countdown are settled before act runs, so act may call Activate again
        // without its new wait being ended here.
        Active = false;
        _counting.Stop();
        TavroPlatformControllerMgr.KeepKeyboardWhole();
        TavroAudioResources.Play(cue);
        act?.Invoke();
    }
}
