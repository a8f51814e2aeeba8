using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Moves a player's focus with keys, pad and pointer, also while the game stands still. A press that does something here is spent:
/// nobody else acts on it.</summary>
public sealed class TavroGamePadUISelectionMgr : TavroBehaviour
{
    private const float HoldDelay = 0.38f, RapidKeyDelay = 0.08f;

    private static readonly (UIDirection Direction, string Key, string Axis)[] _moves =
        [
            (UIDirection.Up, "SelectUp", "SelectY"), (UIDirection.Right, "SelectRight", "SelectX"),
            (UIDirection.Down, "SelectDown", "SelectY"), (UIDirection.Left, "SelectLeft", "SelectX"),
        ];

    private static readonly (string Action, Action<TavroGamePadUISelectionItem> Do)[] _actions =
    [
        ("QuickSelect", static item => item.OnActionLeftTriggered?.Invoke(item)),
        ("SetShortcuts", static item => item.OnActionUpTriggered?.Invoke(item)),
        ("PinItem", static item => item.OnActionUpTriggered?.Invoke(item)),
        ("LessQuantity", static item => item.MoveTriggered(UIDirection.Left)),
        ("AddQuantity", static item => item.MoveTriggered(UIDirection.Right)),
    ];

    /// <summary>These are for the thing that one looks at.</summary>
    private static readonly string[] _forWhatIsPointedAt = ["QuickSelect", "SetShortcuts", "DropItem", "SplitItem"];

    private TavroInput _input = null!;
    private TavroGamePadUISelectionItem? _pointedAt;
    private UIDirection? _held;
    private float _nextMove, _heldFor;

    /// <summary>Of the first player there is, for what has no player.</summary>
    public static TavroGamePadUISelectionMgr? core { get => field.Live(); private set; }

    public TavroGamePadUISelectionItem? currentActiveItem { get; private set; }

    /// <summary>Before menus, and long before the avatars.</summary>
    protected override int Order => -30;

    protected override void OnWake()
    {
        _input = Get<TavroInput>();
        core ??= this;
    }

    protected override void OnDisable() => SetActiveItem(null);

    public void SetActiveItem(TavroGamePadUISelectionItem? item)
    {
        if (item == currentActiveItem)
            return;
        var before = currentActiveItem;
        currentActiveItem = item;
        _held = null;      // what has just opened does not run away under the key that he still holds
        before?.Deselect();
        ShowFocus();
    }

    public void Click(TavroGamePadUISelectionItem item)
    {
        if (!Choose(item) && item.IsLookedAtFirst?.Invoke() == true)
            return;
        item.OKTriggered();
        item.OKReleasedTriggered();
    }

    /// <summary>Gives it the focus; true when it had it already.</summary>
    public bool Choose(TavroGamePadUISelectionItem item)
    {
        if (currentActiveItem == item)
            return true;
        if (currentActiveItem is { } current && IsBeside(current, item))
            current.MoveTo(item);
        else
            item.Activate();
        return false;
    }

    /// <summary>The pointer leads the focus within a list, never out of it, and over nothing that one looks at first: a button that acts on the chosen thing
    /// could not be reached.</summary>
    public void PointAt(TavroGamePadUISelectionItem item)
    {
        _pointedAt = item;
        if (Interface.HasPointerMoved && item.IsLookedAtFirst?.Invoke() != true && currentActiveItem is { } current && IsBeside(current, item))
            Choose(item);
    }

    private static bool IsBeside(TavroGamePadUISelectionItem one, TavroGamePadUISelectionItem other) => one.Mapping != null && one.Mapping == other.Mapping;

    protected override void OnUpdate()
    {
        ShowFocus();
        if (currentActiveItem is not { Widget.IsActive: true })
            return;
        if (!MustWait)
            FollowPointer(currentActiveItem);
        var item = currentActiveItem;
        if (MustWait)
        {
            // Without a word he would take his keys for broken.
            if (_input.KeyDown("Select"))
                Find<TavroPlayer>()?.Warn("Notification/WaitForPartner");
        }
        else if (!Move(item))
        {
            Act(item);
            MoveOn(item);
        }
    }

    /// <summary>Whoever points at one thing and presses its key does not mean the one that he chose before.</summary>
    private void FollowPointer(TavroGamePadUISelectionItem item)
    {
        if (_pointedAt is not { } pointed || pointed == item || !pointed.Widget.IsHot || !IsBeside(item, pointed))
            return;
        foreach (string key in _forWhatIsPointedAt)
            if (_input.KeyDown(key))
            {
                Choose(pointed);
                return;
            }
    }

    /// <summary>A question or a menu of the whole game lies over everything, and it is somebody else's.</summary>
    private bool MustWait
    {
        get
        {
            TavroPlayer? owner = null;
            if (TavroDialogController.core is { IsActive: true } dialogs)
                owner = dialogs.interactablePlayer;
            else if (TavroGameState.activeMenus is [.., TavroMenu menu])
                owner = menu.player;
            return owner != null && owner.gamepadUISelectionMgr != this;
        }
    }

    private void ShowFocus()
    {
        if (_input.PlayerIndex is not (>= 0 and var player) || player >= Interface.Focus.Length)
            return;
        var widget = currentActiveItem is { Framed: { } framed } ? framed() : currentActiveItem?.Widget;
        // A finger touches the answer that it means: none is marked beforehand.
        bool isTouched = _input.IsTouch && TavroDialogController.core is { IsActive: true };
        Interface.Focus[player].Current = MustWait || isTouched ? null : widget;
    }

    private static Interface Interface => GameLoop.Current.Interface;

    private bool Move(TavroGamePadUISelectionItem item)
    {
        foreach (var (direction, key, _) in _moves)
            if (_input.KeyDown(key) || !item.disableAnalogKey && _input.LeftStick(direction))
            {
                item.MoveTriggered(direction);
                _held = direction;
                _heldFor = 0;
                _nextMove = HoldDelay;
                return true;
            }
        return false;
    }

    /// <summary>He keeps the key down, or the stick pushed.</summary>
    private void MoveOn(TavroGamePadUISelectionItem item)
    {
        if (_held is not { } held)
            return;
        var (_, heldKey, heldAxis) = _moves[(int)held];
        if (!_input.KeyPressed(heldKey) && !_input.IsStickPressed(held, heldAxis))
        {
            _held = null;
            return;
        }
        _heldFor += Clock.RealDelta;
        if (_heldFor + 1e-4f < _nextMove)
            return;
        _nextMove += RapidKeyDelay;
        item.MoveTriggered(held);
        _held = held;      // which has led there
    }

    private void Act(TavroGamePadUISelectionItem item)
    {
        if (_input.KeyDown("Select"))
        {
            _held = null;      // or he would be elsewhere when he lets go of it
            // Who waits for the key to be let go must still see that.
            if (item.OnActionDownReleasedTriggered == null)
                _input.Spend("Select");
            item.OKTriggered();
        }
        else if (_input.KeyReleased("Select"))
            item.OKReleasedTriggered();
        else if (_input.KeyDown("BackClose"))
        {
            if (item.CancelTriggered())
                _input.Spend("BackClose");
        }
        else if (item.confirmsWithInteract && _input.KeyDown("Interact1"))
        {
            _input.Spend("Interact1");
            item.OKTriggered();
        }
        else if (_input.KeyReleased("SetShortcuts"))
            item.OnActionUpReleasedTriggered?.Invoke(item);
        else
            foreach (var (action, act) in _actions)
                if (_input.KeyDown(action))
                {
                    act(item);
                    return;
                }
    }
}
