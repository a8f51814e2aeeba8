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
    private bool IsStick(int i) => Kind is DeviceKind.Gamepad or DeviceKind.Touch && i >= Elements.Sticks;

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

    /// <summary>A press and its release always reach two different steps, however short the press was.</summary>
    internal void Step()
    {
        _now.CopyTo(_before, 0);
        for (int i = 0; i < _now.Length; i++)
        {
            if (IsMotion(i))
            {
                (_now[i], _raw[i]) = (_raw[i], 0);
                continue;
            }
            if (IsStick(i))
                continue;
            if (_turns[i] > 0)
            {
                _turns[i]--;
                _held[i] = !_held[i];
            }
            bool analog = Kind is DeviceKind.Gamepad or DeviceKind.Touch && i >= Elements.Triggers;
            _now[i] = !analog ? _held[i] ? 1 : 0 : _held[i] ? MathF.Max(_raw[i], Press) : MathF.Min(_raw[i], Press - .01f);
        }
        if (Kind is DeviceKind.Gamepad or DeviceKind.Touch)
            for (int i = Elements.Sticks; i < _now.Length; i += 2)
            {
                float length = MathF.Sqrt(_raw[i] * _raw[i] + _raw[i + 1] * _raw[i + 1]);
                float scale = length <= DeadZone || length == 0 ? 0 : DeadZone == 0 ? 1 : MathF.Min((length - DeadZone) / (.95f - DeadZone), 1) / length;
                (_now[i], _now[i + 1]) = (_raw[i] * scale, _raw[i + 1] * scale);
            }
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
                if (IsMotion(i) ? MathF.Abs(_now[i]) > (i == Elements.Motion ? 0 : 2)
                    : IsStick(i) ? MathF.Abs(_now[i] - _before[i]) > .1f
                    : _now[i] >= Press && _before[i] < Press)
                    return true;
            return false;
        }
    }
}
