namespace Tavro.Engine.Animation;

/// <summary>Plays the states of a controller for one unit. It runs the same without a picture; gameplay hangs on its hooks and events.</summary>
public sealed class Animator
{
    private readonly AnimatorController _table;
    private readonly Graph _graph;
    private readonly float[] _values;
    private readonly StateHook[][] _hooks;
    private int _state, _number, _nextEvent;
    private float _time;
    private Clip? _clip;

    /// <summary>No way leads from its state with the values as they are: nobody looks again until one changes.</summary>
    private bool _stays;

    /// <summary>The slot that was asked for last, in which clips, and what was found.</summary>
    private (string? Slot, ClipSet? Clips, Clip? Clip) _found;

    public Animator(AnimatorController controller, ClipSet? clips = null)
    {
        (_table, _graph, Clips) = (controller, controller.Graph, clips ?? []);
        _values = [.. _graph.Start];
        _hooks = [.. controller.States.Select(state => state.Hooks.Select(make => make()).ToArray())];
        for (int i = 0; i < _hooks.Length; i++)
            _hooks[i] = _hooks[_graph.Nodes[i].Head];
        _number = NumberNow;
    }

    /// <summary>Replaced as a whole when a weapon changes hands. Parameters, triggers, the state and its hooks stay;
    /// a running clip goes on at the same part of its length.</summary>
    public ClipSet Clips { get; set; }

    /// <summary>0 holds time, events and ends. Parameters still lead to other states, so the frozen can die.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Remembered for those who switch it; no clip ever moves a unit.</summary>
    public bool RootMotion { get; set; }

    /// <summary>Hears every clip event: name and number.</summary>
    public Action<string, float>? Said { get; set; }

    public AnimatorController Controller => _table;

    public string State => _table.States[_state].Name;
    public Clip Clip => UpdateClip();
    public float Time => _time;

    /// <summary>Grows whenever another clip begins; the picture fades over then.</summary>
    public int Changes { get; private set; }

    // Parameters are told by the members of an enum that bear their names: a misspelt one does not compile.
    // One that the table does not know is no mistake: a slime need not understand fishing.
    public void Set<T>(T parameter, float value) where T : struct, Enum
    {
        if (!_graph.Parameters.TryGetValue(Enum.GetName(parameter)!, out int i) || _values[i] == value)
            return;
        _values[i] = value;
        _stays = false;
    }

    public void Set<T>(T parameter, bool on = true) where T : struct, Enum => Set(parameter, on ? 1f : 0f);
    public void Clear<T>(T parameter) where T : struct, Enum => Set(parameter, 0f);
    public float Get<T>(T parameter) where T : struct, Enum => _graph.Parameters.TryGetValue(Enum.GetName(parameter)!, out int i) ? _values[i] : 0;
    public bool Is<T>(T parameter) where T : struct, Enum => Get(parameter) != 0;

    public T[] Hooks<T>() where T : StateHook => [.. _hooks.SelectMany(hooks => hooks).OfType<T>().Distinct()];

    /// <summary>One step. At most one transition begins it, and at most one more ends it.</summary>
    public void Update(float seconds)
    {
        if (seconds <= 0)
            return;
        Follow(ended: false);
        if (Speed > 0)
            Advance(seconds * Speed);
    }

    /// <summary>Begins the running state anew; its hooks hear that it was left and entered.</summary>
    public void Restart() => Go(_state, null);

    private void Advance(float by)
    {
        var clip = UpdateClip();
        float to = _time + by;
        while (true)
        {
            float until = MathF.Min(to, clip.Length);
            while (_nextEvent < clip.Events.Length && clip.Events[_nextEvent].At <= until)
            {
                var e = clip.Events[_nextEvent++];
                _time = e.At;
                int changes = Changes;
                Said?.Invoke(e.Name, e.Value);
                if (Follow(ended: false) || Speed <= 0 || UpdateClip() != clip || Changes != changes)
                    return;
            }
            _time = until;
            if (to < clip.Length || Follow(ended: true) || !clip.Loops)
                return;
            to -= clip.Length;
            _time = 0;
            _nextEvent = 0;
        }
    }

    /// <summary>Takes the first transition that holds, if there is one.</summary>
    private bool Follow(bool ended)
    {
        if (_stays && !ended)
            return false;
        _stays = true;
        foreach (var rule in _graph.FromAny)
        {
            if (!rule.Holds(_values))
                continue;
            if (rule.To != _state || rule.Row.Restarts)
                return Go(rule.To, rule);
            Spend(rule);                                            // what is asked of the dead stays unheard
            break;
        }
        if (NumberNow != _number)      // the next blow of a chain
            return Go(_state, null);
        foreach (var rule in Node.Ways)
            if ((ended || !rule.Row.AtEnd) && rule.Holds(_values))
                return Go(rule.To, rule);
        return false;
    }

    private bool Go(int next, Rule? rule)
    {
        if (rule != null)      // before any hook runs: it may fire new triggers
            Spend(rule);
        bool told = next == _state ? rule is not { Row.Restarts: true } : _graph.Nodes[next].Head != Node.Head;
        try
        {
            if (told)
                foreach (var hook in _hooks[_state])
                    hook.Leave(this);
        }
        finally                                                     // a failing hook must not leave the unit in its old state for ever
        {
            _state = next;
            _stays = false;
            _time = 0;
            _nextEvent = 0;
            _clip = null;
            _number = NumberNow;
            Changes++;
            if (told)
                foreach (var hook in _hooks[next])
                    hook.Enter(this);
        }
        return true;
    }

    private void Spend(Rule rule)
    {
        foreach (int trigger in _graph.Triggers)
            if (_values[trigger] != 0 && (rule.Row.DropsTriggers || rule.Uses(trigger)))
            {
                _values[trigger] = 0;
                _stays = false;
            }
    }

    private Node Node => _graph.Nodes[_state];
    private int NumberNow => Node.Number is >= 0 and var i ? (int)_values[i] : 0;

    /// <summary>The clip that counts now. If it was replaced meanwhile, the same part of its length has passed.</summary>
    private Clip UpdateClip()
    {
        var clip = ClipNow();
        if (clip == _clip)
            return clip;
        if (_clip != null)
        {
            _time *= clip.Length / _clip.Length;
            _nextEvent = 0;
            while (_time > 0 && _nextEvent < clip.Events.Length && clip.Events[_nextEvent].At <= _time)
                _nextEvent++;
            if (Node.BlendBy < 0)
                Changes++;
        }
        return _clip = clip;
    }

    private Clip ClipNow()
    {
        string[] slots = Node.Slots;
        if (Node.BlendBy is >= 0 and var by)
            return In(slots[(int)MathF.Round(Math.Clamp(_values[by], 0, slots.Length - 1))]);
        if (Node.Number < 0)
            return In(slots[0]);
        return Find(slots[Math.Clamp(_number, 0, slots.Length - 1)]) ?? In(slots[1]);      // no third blow: the first one again
    }

    private Clip? Find(string slot)
    {
        if (slot != _found.Slot || Clips != _found.Clips)
            _found = (slot, Clips, Clips.GetValueOrDefault(slot) ?? _table.Clips.GetValueOrDefault(slot));
        return _found.Clip;
    }

    private Clip In(string slot) => Find(slot) ?? Node.StandIn;

    /// <summary>The pose of this moment, without any fading.</summary>
    public Pose Sample()
    {
        var clip = UpdateClip();
        if (Node.BlendBy is not (>= 0 and var by))
            return clip.Sample(_time);
        string[] slots = Node.Slots;
        float at = Math.Clamp(_values[by], 0, slots.Length - 1), part = _time / clip.Length;
        Clip low = In(slots[(int)at]), high = In(slots[(int)MathF.Ceiling(at)]);
        return Pose.Mix(low.Sample(part * low.Length), high.Sample(part * high.Length), at - MathF.Floor(at));
    }
}

/// <summary>What is seen of an animator: poses faded over when the clip changes. A headless game has none.</summary>
public sealed class AnimatorPicture(Animator animator)
{
    public float Fade { get; init; } = .12f;
    private Pose _from, _before, _now;
    private float _faded = 1;
    private int _changes = -1;

    /// <summary>After each step of the animator.</summary>
    public void Update(float seconds)
    {
        var pose = animator.Sample();
        if (_changes < 0)
            _now = pose;
        else if (_changes != animator.Changes)
        {
            // Fade from what is on screen, even amid another fade. A whole turn counts as none, or a somersault would be taken back.
            _now = _now with { Whole = new(Turn(_now.Whole.X), Turn(_now.Whole.Y), Turn(_now.Whole.Z)) };
            _from = _now;
            _faded = 0;
        }
        _changes = animator.Changes;
        _before = _now;
        _faded = MathF.Min(_faded + seconds / Fade, 1);
        _now = _faded < 1 ? Pose.Mix(_from, pose, _faded) : pose;
    }

    private static float Turn(float degrees) => MathF.IEEERemainder(degrees, 360);

    /// <summary>The pose to draw, between the last two steps (0 to 1).</summary>
    public Pose At(float between) => Pose.Mix(_before, _now, between);
}
