using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Turns a figure by hand. Let go, it comes to rest slowly.</summary>
/// <param name="friction">The part of its speed that is left after each sixtieth of a second.</param>
public sealed class Spin(float friction)
{
    private const float rotateSpeed = 400, Least = 0.2f, StepsPerSecond = 60;

    private float _speed;

    public bool IsResting => _speed == 0;

    /// <summary>The degrees of this step.</summary>
    /// <param name="way">From -1 to 1; 0 has let go.</param>
    /// <param name="isHeld">It is held without being moved, and goes on as it was.</param>
    public float Turn(float way, bool isHeld = false)
    {
        if (way != 0)
            _speed = way * rotateSpeed;
        else if (!isHeld)
            _speed *= MathF.Pow(friction, Clock.RealDelta * StepsPerSecond);
        if (MathF.Abs(_speed) < Least)
            _speed = 0;
        return _speed * Clock.RealDelta;
    }

    public void Stop() => _speed = 0;
}
