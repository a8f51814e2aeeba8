using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Testing;

/// <summary>
/// Plays by itself, for demonstrations and tests: from when to when, in seconds of real time, which action is held, or how far an axis is pushed.
/// </summary>
public sealed class TavroInputScript(params (float From, float To, string Action, float Value)[] deeds) : TavroPlatformCustomInput
{
    private readonly HashSet<string> _spent = [];
    private long _start;

    protected override void OnStart() => _start = Clock.Steps;

    public override bool GetKeyDown(string ID) => IsHeld(ID, ago: 0) && !IsHeld(ID, ago: 1) && !_spent.Contains(ID);
    public override bool GetKeyPressed(string ID) => IsHeld(ID, ago: 0) && !_spent.Contains(ID);
    public override bool GetKeyUp(string ID) => !IsHeld(ID, ago: 0) && IsHeld(ID, ago: 1) && !_spent.Contains(ID);
    public override float GetAxis(string ID) => Value(ID, ago: 0);
    public override void Spend(string ID) => _spent.Add(ID);

    protected override void OnLateUpdate() => _spent.RemoveWhere(action => !IsHeld(action, ago: 0));

    private bool IsHeld(string action, int ago) => MathF.Abs(Value(action, ago)) >= 0.5f;

    private float Value(string action, int ago)
    {
        double time = (Clock.Steps - _start - ago + 0.5) * GameLoop.StepTime;
        foreach (var deed in deeds)
            if (deed.Action == action && time >= deed.From && time < deed.To)
                return deed.Value;
        return 0;
    }
}
