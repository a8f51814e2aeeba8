namespace Tavro.Engine.Physics;

/// <summary>
/// Who is inside which trigger. Each step collects all pairs anew and compares them with those of the last step: a new pair has entered,
/// a missing one has left. Except: a trigger that was switched off forgets its pairs without a word and reports all inside when it is on
/// again; another side that is only switched off stays where it was, so that hiding and showing a unit tells nobody anything.
/// </summary>
internal sealed class Contacts(PhysicsWorld world)
{
    private record struct Pair(ulong Key, Collider Trigger, Collider Other, int Epoch) : IComparable<Pair>
    {
        public static Pair Of(Collider trigger, Collider other) => new((ulong)(uint)trigger.Id << 32 | (uint)other.Id, trigger, other, trigger.Epoch);
        public readonly int CompareTo(Pair other) => Key.CompareTo(other.Key);
        public readonly bool IsSameTrigger => Trigger.Id == (int)(Key >> 32);
        public readonly bool IsSameOther => Other.Id == (int)(uint)Key;
    }

    private readonly record struct Message(Pair Pair, bool HasEntered);

    private readonly List<Message> _messages = [];
    private List<Pair> _inside = [], _now = [];

    public void Step()
    {
        world.TakeChanges();
        _now.Clear();
        foreach (var mover in world.Movers)
            MeetTriggers(mover.Body);
        SortAndUnite();
        Compare();
        Deliver();
    }

    private void MeetTriggers(Collider moving)
    {
        if (!moving.IsThere(world))
            return;
        foreach (var c in world.Gather(moving.Min, moving.Max, PhysicsWorld.AllLayers, Kinds.Trigger))
            if (Narrow.Overlap(moving, c))
                _now.Add(Pair.Of(c, moving));
    }

    private void SortAndUnite()
    {
        _now.Sort();
        int kept = 0;
        for (int i = 0; i < _now.Count; i++)
            if (i == 0 || _now[i].Key != _now[i - 1].Key)
                _now[kept++] = _now[i];
        _now.RemoveRange(kept, _now.Count - kept);
    }

    private void Compare()
    {
        _messages.Clear();
        int before = 0, after = 0, count = _now.Count;
        while (before < _inside.Count || after < count)
        {
            ulong keyBefore = before < _inside.Count ? _inside[before].Key : ulong.MaxValue, keyAfter = after < count ? _now[after].Key : ulong.MaxValue;
            if (keyBefore == keyAfter)
            {
                // Switched off and on in between: all inside are reported again.
                if (_inside[before++].Epoch != _now[after].Epoch)
                    _messages.Add(new(_now[after], HasEntered: true));
                after++;
            }
            else if (keyAfter < keyBefore)
                _messages.Add(new(_now[after++], HasEntered: true));
            else
                Miss(_inside[before++]);
        }
        _now.Sort();
        (_inside, _now) = (_now, _inside);
    }

    /// <summary>A pair of the last step that did not meet in this one.</summary>
    private void Miss(Pair pair)
    {
        if (!pair.Trigger.IsThere(world) || !pair.IsSameTrigger || pair.Other.IsGone)
            return;
        bool isOnlyOff = pair.Other.World == world && pair.IsSameOther && !pair.Other.Enabled;
        if (isOnlyOff)
            _now.Add(pair);
        else
            _messages.Add(new(pair, HasEntered: false));
    }

    private void Deliver()
    {
        for (int i = 0; i < _messages.Count; i++)
        {
            var ((_, trigger, other, _), hasEntered) = _messages[i];
            if (!trigger.IsThere(world))
                continue;      // an earlier message took it away
            if (!hasEntered)
                Tell(trigger.Left, other.Left, trigger, other);
            else if (other.IsThere(world))
                Tell(trigger.Entered, other.Entered, trigger, other);
            else
                Forget(_messages[i].Pair);
        }
    }

    private void Tell(Action<Collider, Collider>? first, Action<Collider, Collider>? second, Collider trigger, Collider other)
    {
        try
        {
            first?.Invoke(trigger, other);
            if (trigger.IsThere(world) && other.World == world && !other.IsGone)
                second?.Invoke(other, trigger);
        }
        catch (Exception error) when (GameLoop.Survives(error, trigger))
        {
        }
    }

    /// <summary>It never heard of the other one, so it shall not hear that he left.</summary>
    private void Forget(Pair pair)
    {
        int index = _inside.BinarySearch(pair);
        if (index >= 0)
            _inside.RemoveAt(index);
    }
}
