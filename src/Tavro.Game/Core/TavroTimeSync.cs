using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// Counts a time down and tells its owner. In real time it takes a second off each second, and what passed while nobody looked when it
/// looks again; otherwise it waits for its owner to take time off. The owner keeps what remains, with the moment, in the save.
/// </summary>
public class TavroTimeSync : TavroBehaviour
{
    private readonly Routine _ticking = new();
    private Action? _onEnable, _onDisable, _onTick, _onFinish;
    private DateTime _lastSeen;
    private bool _isWatched;

    public bool IsRealtime;

    /// <summary>In real time: what passes while it is off or the game is closed counts too.</summary>
    public bool IsSyncWhileOffline;

    /// <summary>What remains, in seconds or in the units of its owner.</summary>
    public float timeElapsed { get; private set; }

    public float totalTime { get; private set; }
    public bool autoRun { get; private set; }
    public bool Initialized { get; private set; }

    protected override void OnWake()
    {
        _lastSeen = Clock.Now;
        GameLoop.Current.Suspended.Add(this, Suspend);
    }

    /// <summary>Holds until <see cref="DeInitialized"/>; a second call in between changes nothing.</summary>
    public void Initialize(
        float totalTime, string encryptedLastData, bool autoRun, Action? enableCallback, Action? disableCallback, Action? tickCallback, Action? finishCallback)
    {
        if (Initialized)
            return;
        Initialized = true;
        this.autoRun = autoRun;
        timeElapsed = this.totalTime = totalTime;
        _onEnable = enableCallback;
        _onDisable = disableCallback;
        _onTick = tickCallback;
        _onFinish = finishCallback;
        if (TavroMath.DecodeTime(encryptedLastData) is { } then)
            _lastSeen = then;
        else
            Log.Warn("The Value has not a valid format!");
    }

    public void DeInitialized()
    {
        if (!Initialized)
            return;
        Initialized = false;
        autoRun = false;
        timeElapsed = totalTime = 0;
        _onEnable = null;
        _onDisable = null;
        _onTick = null;
        _onFinish = null;
        _ticking.Stop();
    }

    /// <summary>Brings it up to date and gives what remains. At 0 the caller finishes the work itself.</summary>
    public float CalculateElapsedBasedOnLastTimeDate()
    {
        if (!IsRealtime)
        {
            timeElapsed = MathF.Max(timeElapsed, 0);
            _onTick?.Invoke();
            return timeElapsed;
        }
        timeElapsed = MathF.Max(timeElapsed - GetTotalSecondsFromLastDateTime(), 0);
        _lastSeen = Clock.Now;
        if (timeElapsed > 0)
            _ticking.Start(IETick(), this);
        return timeElapsed;
    }

    public void DecreaseElapased(float elapsed, bool executeCallback)
    {
        timeElapsed = MathF.Max(timeElapsed - elapsed, 0);
        if (executeCallback)
            ExecuteCallbackBasedOnElapsed();
    }

    public void ExecuteCallbackBasedOnElapsed()
    {
        timeElapsed = MathF.Max(timeElapsed, 0);
        _onTick?.Invoke();
        if (timeElapsed <= 0)
            _onFinish?.Invoke();
    }

    public void ForceFinish()
    {
        _ticking.Stop();
        timeElapsed = 0;
        ExecuteCallbackBasedOnElapsed();
    }

    public void RecordLastTimeDate() => _lastSeen = Clock.Now;
    public string GetEncodedCurrentTime() => TavroMath.GetEncodedCurrentTime();
    public DateTime GetLastDateTime() => _lastSeen;

    /// <summary>A clock that was set back makes nothing longer.</summary>
    public float GetTotalSecondsFromLastDateTime() => IsSyncWhileOffline ? MathF.Max(0, (float)(Clock.Now - _lastSeen).TotalSeconds) : 0;

    public void SetEnableCallback(Action? callback) => _onEnable = callback;
    public void SetDisableCallback(Action? callback) => _onDisable = callback;
    public void SetFinishCallback(Action? callback) => _onFinish = callback;
    public void SetTickCallback(Action? callback) => _onTick = callback;

    protected override void OnEnable() => Watch(true);
    protected override void OnDisable() => Watch(false);

    private void Suspend(bool isSuspended)
    {
        if (Object.IsActive)
            Watch(!isSuspended);
    }

    private void Watch(bool isWatched)
    {
        if (_isWatched == isWatched)
            return;
        _isWatched = isWatched;
        if (isWatched && autoRun)
            CalculateElapsedBasedOnLastTimeDate();
        if (!isWatched)
            _lastSeen = Clock.Now;
        (isWatched ? _onEnable : _onDisable)?.Invoke();
    }

    private IEnumerator<Wait> IETick()
    {
        while (timeElapsed > 0)
        {
            _onTick?.Invoke();
            yield return Wait.Seconds(1);
            _lastSeen = _lastSeen.AddSeconds(1);      // this one is counted: whoever asks in between gets the rest
            DecreaseElapased(1, executeCallback: true);
        }
    }
}
