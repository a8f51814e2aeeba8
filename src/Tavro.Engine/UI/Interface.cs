using System.Numerics;
using Tavro.Engine.Input;

namespace Tavro.Engine.UI;

/// <summary>All screens of the game, the pointer over them, and where each player's focus is.</summary>
public sealed partial class Interface
{
    private const float UprightFrom = 1.2f;

    private static readonly Element _left = new(DeviceKind.Mouse, 0, 0), _right = new(DeviceKind.Mouse, 1, 0);

    private readonly InputMapper _input;
    private readonly List<Screen> _screens = [], _layer = [];
    private (int Order, float Time) _layerOf = (0, -1);
    private Widget? _held, _heldRight;
    private Vector2 _pointerWas;
    private (Widget?, Widget?) _focusWas;

    internal Interface(InputMapper input) => _input = input;

    public IReadOnlyList<Screen> Screens => _screens;

    /// <summary>The screens of one order. All that hangs over heads asks for the same ones in every step, so they are looked up once in each.</summary>
    public List<Screen> Layer(int order)
    {
        if (_layerOf == (order, Time))
            return _layer;
        _layerOf = (order, Time);
        _layer.Clear();
        foreach (var screen in _screens)
            if (screen.Order == order)
                _layer.Add(screen);
        return _layer;
    }

    /// <summary>The pointer in pixels, written by the host; far off while it is not over the window.</summary>
    public Vector2 PointerAt { get; set; } = new(-1);

    /// <summary>In this step. A widget that appears under a resting pointer was not pointed at by anybody.</summary>
    public bool HasPointerMoved { get; private set; }

    /// <summary>False once somebody goes on with keys: what lies under the resting pointer is not marked as well.</summary>
    public bool IsPointerInUse { get; private set; } = true;

    /// <summary>Characters that were typed since the last step, written by the host.</summary>
    public List<int> Typed { get; } = [];

    /// <summary>The players' choice; applies to every screen.</summary>
    public float UserScale { get; set; } = 1;

    /// <summary>What the pointer is over.</summary>
    public Widget? Pointed { get; private set; }

    /// <summary>Whether the pointer is over something of the interface: the world then takes no click.</summary>
    public bool TakesPointer => Pointed != null || _held != null;

    /// <summary>Where the focus of each player is.</summary>
    public Focus[] Focus { get; } = [new(Theme.Honey), new(Theme.Sky)];

    public Icons Icons { get; } = new();

    /// <summary>Seconds of real time, for what pulses.</summary>
    public float Time { get; private set; }

    /// <summary>Leaves screens out of the picture without their knowing; null shows them all.</summary>
    public Predicate<Screen>? Shows { get; set; }

    /// <summary>In pixels, as it was drawn last.</summary>
    public Vector2 PictureSize { get; private set; }

    /// <summary>Clearly higher than wide, as on a phone that is held upright.</summary>
    public bool IsUpright => PictureSize.Y > PictureSize.X * UprightFrom;

    /// <summary>Counts the pictures: a layout holds for one.</summary>
    public int Frame { get; private set; }

    /// <summary>Pixels per unit of the screen that is being measured or drawn.</summary>
    internal float Factor { get; private set; } = 1;

    /// <summary>What is laid out now has a place that is higher than wide, in a picture that is so too.</summary>
    internal bool IsPlaceUpright { get; set; }

    internal bool IsFocused(Widget widget) => Focus[0].Current == widget || Focus[1].Current == widget;

    internal bool IsPointedAt(Widget widget)
    {
        for (var pointed = Pointed; pointed != null; pointed = pointed.Parent)
            if (pointed == widget)
                return true;
        return false;
    }

    internal void Add(Screen screen) => _screens.Add(screen);
    internal void Remove(Screen screen) => _screens.Remove(screen);

    internal void Step()
    {
        Time += Clock.RealDelta;
        Point(_input.Find(DeviceKind.Mouse));
        PressWithOthers();
        // What is written or pressed may open another screen, or close one.
        for (int i = 0; i < _screens.Count; i++)
            _screens[i].UpdateTree(Clock.RealDelta);
        Typed.Clear();
    }

    private void Point(Device? mouse)
    {
        HasPointerMoved = PointerAt != _pointerWas;
        _pointerWas = PointerAt;
        var focus = (Focus[0].Current, Focus[1].Current);
        IsPointerInUse = HasPointerMoved || IsPointerInUse && focus == _focusWas;
        _focusWas = focus;
        var pointed = Pick(PointerAt);
        if (pointed != Pointed)
        {
            Pointed = pointed;
            pointed?.PointerEntered?.Invoke();
        }
        if (mouse == null)
            return;

        _held = LetGoOfGone(_held, PointerAt);
        Press(mouse, _left, PointerButton.Left, ref _held);
        Press(mouse, _right, PointerButton.Right, ref _heldRight);
        Tell(_held ?? pointed, new(PointerAt, mouse.WentDown(_left), mouse.IsHeld(_left), mouse.WentUp(_left), mouse.Value("Wheel"), _held));
        Release(mouse, _left, PointerButton.Left, ref _held);
        Release(mouse, _right, PointerButton.Right, ref _heldRight);
    }

    private static void Tell(Widget? widget, in PointerState state)
    {
        for (; widget != null; widget = widget.Parent)
            widget.Tell(state);
    }

    private void Press(Device mouse, Element element, PointerButton button, ref Widget? held)
    {
        if (!mouse.WentDown(element))
            return;
        held = Pointed;
        held?.PointerDown?.Invoke(button);
    }

    private void Release(Device mouse, Element element, PointerButton button, ref Widget? held)
    {
        if (!mouse.WentUp(element))
            return;
        var widget = held;
        held = null;
        widget?.PointerUp?.Invoke(button);
        if (widget != null && widget == Pointed)
            (button == PointerButton.Left ? widget.Click : widget.AltClick)?.Invoke();
    }

    private Widget? Pick(Vector2 pixel)
    {
        if (pixel.X < 0 || pixel.Y < 0)
            return null;      // not over the window
        for (int i = _screens.Count - 1; i >= 0; i--)
            if (_screens[i].Pick(pixel) is { } found)
                return found;
        return null;
    }

    /// <summary>Lays out and draws all screens, those of a low order first.</summary>
    public void Draw(int width, int height)
    {
        PictureSize = new(width, height);
        Frame++;
        SortScreens();
        Canvas.Begin(width, height);
        foreach (var screen in _screens)
        {
            if (!screen.Active || Shows?.Invoke(screen) == false)
                continue;
            Factor = screen.FactorFor(width, height, UserScale);
            screen.Arrange(new(0, 0, width / Factor, height / Factor));
            screen.Draw(Transform2D.Scaling(Factor), 1);
        }
        Canvas.End();
    }

    /// <summary>Keeps equal orders as they came and makes no garbage.</summary>
    private void SortScreens()
    {
        for (int i = 1; i < _screens.Count; i++)
            for (int k = i; k > 0 && _screens[k - 1].Order > _screens[k].Order; k--)
                (_screens[k - 1], _screens[k]) = (_screens[k], _screens[k - 1]);
    }
}
