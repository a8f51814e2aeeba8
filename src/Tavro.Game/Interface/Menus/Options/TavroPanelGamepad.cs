using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Every key of this player, as it is bound now. Chosen, it waits for another one. As long as something has no key nothing is kept, and nobody
/// gets away: he could be left without the very key that he needs.</summary>
public sealed class TavroPanelGamepad : TavroMenuPanel
{
    /// <summary>A double click chooses the row with its first half, and answers nothing with the second.</summary>
    private const float BeforeListening = 0.35f;

    private const float ListensFor = 5, FreezeTime = 0.35f, reEnableResetDelay = 3;

    private static readonly DeviceKind[] _kinds = SOGamePlatformSettings.Current.enableKeyboardAndMouse
        ? [DeviceKind.Mouse, DeviceKind.Keyboard, DeviceKind.Gamepad]
        : [DeviceKind.Gamepad];

    private readonly List<TavroGamepadItem> _items = [];
    private readonly TavroGamepadPressAnyKeyDisplay _pressAnyKey = new();
    private SORemapGamepadKeyData? _asked;
    private float _untilListening, _frozenFor, _untilReset;
    private Listener? _listener;
    private int _shownVersion;

    /// <summary>What stands below the keys.</summary>
    public IReadOnlyList<TavroGameOptionItem> Others { get; init; } = [];

    /// <summary>Fingers have no keys that could be changed.</summary>
    public static bool IsFor(TavroPlayer player) =>
        SOGamePlatformSettings.Current.enableKeyMapping && player.baseInput.remapPlayer is { } input && Array.Exists(_kinds, input.Devices.Has);

    private InputPlayer? Input => player.baseInput.remapPlayer;
    private bool IsWaiting => _asked != null || _frozenFor > 0;

    public override (string, string)[]? Hints => null;

    protected override Widget Layout()
    {
        var groups = SOGameDatabase.core.allRemapGamepadKeyData.Where(key => IsListed(key, player.PlayerIndex)).GroupBy(static key => key.actionCategory)
            .Select(group => new Column { W = 420, Gap = 7, Children = { Sheet.Part("KeyGroups/" + group.Key), group.Select(MakeRow) } });
        Area.Children.Add(new ScrollBox
        {
            Children =
            {
                new Column
                {
                    Gap = 22,
                    Children = { new WrapRow { Gap = 26, LineGap = 20, Items = Place.Start, Lines = Place.Stretch, Children = { groups } }, Others },
                },
            },
        });
        foreach (var other in Others)
            other.Reached = () => ShowHints(other.Hint);
        return new Widget { Children = { Area, _pressAnyKey } };
    }

    private void ShowHints((string, string) own) => HintLine.Show(player, own, ("ResetKeys", "ResetToDefault"), ("Close", "BackClose"));

    private static bool IsListed(SORemapGamepadKeyData key, int player) =>
        (key.visibleOnKeyboardList || key.visibleOnMouseList || key.visibleOnJoystickList) && (player == 0 ? key.visibleOnP1 : key.visibleOnP2);

    /// <summary>On what it can have a key.</summary>
    private static DeviceKind[] KindsFor(SORemapGamepadKeyData key) =>
        [.. _kinds.Where(kind => kind == DeviceKind.Mouse ? key.visibleOnMouseList
            : kind == DeviceKind.Keyboard ? key.visibleOnKeyboardList
            : key.visibleOnJoystickList)];

    private TavroGamepadItem MakeRow(SORemapGamepadKeyData key)
    {
        var item = new TavroGamepadItem(key, KindsFor(key)) { Reached = () => ShowHints(("ChangeKey", "Select")), Confirmed = () => Ask(key) };
        _items.Add(item);
        return item;
    }

    public override void Opened()
    {
        _pressAnyKey.Active = false;
        _asked = null;
        _frozenFor = 0;
        base.Opened();
        foreach (var other in Others)
            other.Load();
        Area.Current?.Reached?.Invoke();      // the line of hints is another page's until now
        ShowKeys();
    }

    /// <summary>Whoever is taken away from here, by a fall or a story, has the keys that he had before.</summary>
    public override void Closed()
    {
        _asked = null;
        _listener?.Stop();
        if (MissingOf(player) == null)
            return;
        Input!.Keys.ResetToDefaults(_kinds);
        BindingStore.Load(GameLoop.Current.Input, TavroPlatformMgr.BindingsFile, only: Input);
        Keep();      // what the other one has chosen had to wait for him
    }

    public override bool GoBack() => IsWaiting;

    public override bool MayLeave()
    {
        if (IsWaiting)
            return false;
        if (MissingOf(player) is not { } missing)
            return true;
        Log.Info($"Missing Input Keys Detected: {missing.gamepadKey}");
        Tell(missing.gamepadKey, "Notification/MissingKey");
        return false;
    }

    private void Tell(string action, string what)
    {
        var terms = GameLoop.Current.Terms;
        TavroDialogController.core?.AddDialog(
            TavroDialog.DialogType.Ok, $"{terms.Translate("Actions/" + action)}\n{terms.Translate(what)}",
            player, new("General/OK", static () => TavroAudioResources.Play(TavroAudioResources.ui_selectCue)));
        TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
    }

    // ---- changing one

    /// <summary>What chose the row must not be taken for the answer.</summary>
    private void Ask(SORemapGamepadKeyData key)
    {
        if (IsWaiting || Input == null)
            return;
        _asked = key;
        _untilListening = BeforeListening;
        player.gamepadUISelectionMgr.SetActiveItem(null);
        _pressAnyKey.Show(key);
        HintLine.Show(player);      // whatever he presses now is the answer
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    private void Listen()
    {
        _listener = Input!.Listen(_asked!.BoundAction, KindsFor(_asked), ListensFor);
        _listener.Mapped = (_, _) =>
        {
            TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
            Keep();
        };
        _listener.Stopped = () =>
        {
            _listener = null;
            _pressAnyKey.Active = false;
            if (_asked == null)
                return;
            _asked = null;
            _frozenFor = FreezeTime;
            ShowKeys();
            Area.Open(player);
            Area.Current?.Reached?.Invoke();
        };
        _listener.Refused = keeper => Tell(keeper, "Notification/KeepsKey");
    }

    private void Keep()
    {
        if (FindMissing() != null)
        {
            Log.Info("Missing key(s) found, not saving any key data!");
            return;
        }
        BindingStore.Save(GameLoop.Current.Input, TavroPlatformMgr.BindingsFile);
        Log.Info("Keys have been saved!");
    }

    /// <summary>One file holds the keys of both players.</summary>
    private SORemapGamepadKeyData? FindMissing() =>
        (TavroPlayerController.core?.players ?? [player]).Select(MissingOf).FirstOrDefault(static key => key != null);

    /// <summary>The first action without a key on something that this player has. Keyboard and mouse are one: a key on either will do.</summary>
    private static SORemapGamepadKeyData? MissingOf(TavroPlayer player)
    {
        if (player.baseInput.remapPlayer is not { } input)
            return null;
        bool hasKeys = input.Devices.Has(DeviceKind.Keyboard), hasPad = input.Devices.Has(DeviceKind.Gamepad);
        return SOGameDatabase.core.allRemapGamepadKeyData.FirstOrDefault(key => IsListed(key, player.PlayerIndex)
            && (hasKeys && input.Bound(key.BoundAction, DeviceKind.Keyboard) == null && input.Bound(key.BoundAction, DeviceKind.Mouse) == null
                || hasPad && key.visibleOnJoystickList && input.Bound(key.BoundAction, DeviceKind.Gamepad) == null));
    }

    /// <summary>As they are bound now.</summary>
    public void ShowKeys()
    {
        _shownVersion = Input?.HintVersion ?? 0;
        foreach (var item in _items)
            item.RefreshData(Input);
    }

    // ---- all as they were

    private void AskForReset()
    {
        if (_untilReset > 0)
        {
            TavroAudioResources.Play(TavroAudioResources.ui_invalidCue);
            return;
        }
        TavroDialogController.core?.AddDialog(
            TavroDialog.DialogType.Confirm, "Settings/ResetAllControllerDesc", player, new("General/Confirm", ResetToDefaultSettings),
            TavroDialog.Answer.No(), TavroDialog.ButtonSelectionMode.Right);
    }

    private void ResetToDefaultSettings()
    {
        _untilReset = reEnableResetDelay;
        Input?.Keys.ResetToDefaults(_kinds);
        ShowKeys();
        Keep();
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
    }

    public override void Update()
    {
        // A gamepad was plugged in, or its cable came out, or the keyboard has another layout.
        if (Input?.HintVersion != _shownVersion)
            ShowKeys();
        _frozenFor = MathF.Max(0, _frozenFor - Clock.RealDelta);
        _untilReset = MathF.Max(0, _untilReset - Clock.RealDelta);
        HintLine.Rest("ResetToDefault", _untilReset > 0);
        _pressAnyKey.ShowTimeLeft((_listener?.SecondsLeft ?? ListensFor) / ListensFor);
        if (_asked != null && _listener == null && (_untilListening -= Clock.RealDelta) <= 0)
            Listen();
        else if (!IsWaiting && player.baseInput.KeyDown("ResetToDefault"))
            AskForReset();
    }
}
