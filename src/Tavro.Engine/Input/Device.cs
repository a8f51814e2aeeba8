namespace Tavro.Engine.Input;

/// <summary>One keyboard, mouse, gamepad or touch screen. The backend, a test or a replay writes raw values at any time;
/// the steps of the game read a steady picture of them.</summary>
public sealed class Device
{
    private const float Press = .5f, Release = .4f;                         // apart, so that a trigger held half way does not flutter
    private readonly float[] _raw, _now, _before;
    private readonly bool[] _down, _held;                                   // as last written, as the steps see it
    private readonly int[] _turns;                                          // presses and releases that no step has seen yet

    public Device(DeviceKind kind, int id = 0, string name = "")
    {
        (Kind, Id, Name) = (kind, id, name);
        int count = Elements.Of(kind).Count;
        (_raw, _now, _before) = (new float[count], new float[count], new float[count]);
        (_down, _held, _turns) = (new bool[count], new bool[count], new int[count]);
    }

    public DeviceKind Kind { get; }
    public int Id { get; }
    public string Name { get; }
    public int Owners { get; internal set; }

    /// <summary>What is written on its keys, by their names here, where that is something else than on a US keyboard.</summary>
    public IReadOnlyDictionary<string, string> Letters { get; internal set; } = new Dictionary<string, string>();

    /// <summary>Below this a stick rests at exactly 0. Scripted pads set 0 to be taken at their word.</summary>
    public float DeadZone { get; set; } = .15f;

    public PadStyle Style =>
        Has("PS") || Has("Sony") || Has("DualShock") || Has("DualSense") ? PadStyle.PlayStation
            : Has("Nintendo") || Has("Switch") || Has("Joy-Con") ? PadStyle.Nintendo
            : PadStyle.Xbox;

    private bool Has(string part) => Name.Contains(part, StringComparison.OrdinalIgnoreCase);

    private bool IsMotion(int i) => Kind == DeviceKind.Mouse && i >= Elements.Motion;
    private bool HasSticks => Kind is DeviceKind.Gamepad or DeviceKind.Touch;
    private bool IsStick(int i) => HasSticks && i >= Elements.Sticks;
    private bool IsTrigger(int i) => HasSticks && i is >= Elements.Triggers and < Elements.Sticks;

    /// <summary>Keys and buttons: 0 or 1. Triggers: 0 to 1. Sticks: -1 to 1, up and right positive. Mouse and wheel: how far since the last call.</summary>
    public void Set(int element, float value)
    {
        if (IsMotion(element))
        {
            _raw[element] += value;
            return;
        }
        _raw[element] = value;
        if (IsStick(element) || value >= (_down[element] ? Release : Press) == _down[element])
            return;
        _down[element] = !_down[element];
        if (++_turns[element] > 4)      // hammering faster than the game runs: keep up with it
            _turns[element] -= 2;
    }

    public void Set(string element, float value = 1)
    {
        if (!Elements.TryParse(element, out var e) || Elements.Of(e.Kind) != Elements.Of(Kind))
            throw new ArgumentException($"A {Kind} has no {element}.");
        Set(e.Index, value);
    }

    public void Tap(string element)
    {
        Set(element);
        Set(element, 0);
    }

    /// <summary>When the window loses the focus: the releases will be seen by somebody else.</summary>
    public void ReleaseAll()
    {
        for (int i = 0; i < _raw.Length; i++)
            if (!IsMotion(i))
                Set(i, 0);
    }

    internal void Step()
    {
        _now.CopyTo(_before, 0);
        for (int i = 0; i < _now.Length; i++)
            if (IsMotion(i))
            {
                _now[i] = _raw[i];
                _raw[i] = 0;
            }
            else if (!IsStick(i))
                _now[i] = StepButton(i);
        if (HasSticks)
            for (int i = Elements.Sticks; i < _now.Length; i += 2)
                StepStick(i, i + 1);
    }

    /// <summary>A press and its release always reach two different steps, however short the press was.</summary>
    private float StepButton(int i)
    {
        if (_turns[i] > 0)
        {
            _turns[i]--;
            _held[i] = !_held[i];
        }
        if (!IsTrigger(i))
            return _held[i] ? 1 : 0;
        // How far a trigger is pulled never contradicts that it is held.
        return _held[i] ? MathF.Max(_raw[i], Press) : MathF.Min(_raw[i], Press - .01f);
    }

    /// <summary>Its way counts from the edge of the dead zone, and is whole a little before the end, which worn sticks don't reach.</summary>
    private void StepStick(int x, int y)
    {
        const float whole = .95f;
        float length = MathF.Sqrt(_raw[x] * _raw[x] + _raw[y] * _raw[y]), scale = 1;
        if (length <= DeadZone)
            scale = 0;
        else if (DeadZone > 0)
            scale = MathF.Min((length - DeadZone) / (whole - DeadZone), 1) / length;
        _now[x] = _raw[x] * scale;
        _now[y] = _raw[y] * scale;
    }

    public float Value(Element e) => Part(_now[e.Index], e.Half);
    public float Value(string element) => Elements.TryParse(element, out var e) ? Value(e) : 0;
    public bool IsHeld(Element e) => Value(e) >= Press;
    public bool WentDown(Element e) => IsHeld(e) && Part(_before[e.Index], e.Half) < Press;
    public bool WentUp(Element e) => !IsHeld(e) && Part(_before[e.Index], e.Half) >= Press;
    private static float Part(float value, int half) => half == 0 ? value : MathF.Max(value * half, 0);

    /// <summary>A hand is on it: something pressed, a stick or the mouse clearly moved.</summary>
    public bool IsUsed
    {
        get
        {
            for (int i = 0; i < _now.Length; i++)
                if (IsTouched(i))
                    return true;
            return false;
        }
    }

    private bool IsTouched(int i)
    {
        if (i == Elements.Wheel && Kind == DeviceKind.Mouse)
            return _now[i] != 0;
        if (IsMotion(i))
            return MathF.Abs(_now[i]) > 2;
        if (IsStick(i))
            return MathF.Abs(_now[i] - _before[i]) > .1f;
        return _now[i] >= Press && _before[i] < Press;
    }
}
