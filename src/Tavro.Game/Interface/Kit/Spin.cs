using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Turns a figure by hand. Let go, it comes to rest slowly.</summary>
/// <param name="friction">The part of its speed that is left after each sixtieth of a second.</param>
public sealed class Spin(float friction)
{
    private const float rotateSpeed = 400, Least = 0.2f, StepsPerSecond = 60;

    private float _speed, _pointerWas;
    private bool _isDragged;

    public bool IsResting => _speed == 0;

    private static float Pointer => GameLoop.Current.Interface.PointerAt.X;

    /// <summary>The pointer takes hold of the figure here.</summary>
    public void DragBy(Widget handle)
    {
        handle.PointerDown = _ =>
        {
            _isDragged = true;
            _pointerWas = Pointer;
        };
        handle.PointerUp = _ => _isDragged = false;
    }

    /// <summary>The degrees of this step.</summary>
    /// <param name="way">From -1 to 1; 0 has let go. Held by the pointer without being moved, it goes on as it was.</param>
    public float Turn(float way)
    {
        if (way == 0 && _isDragged)
            way = MathF.Sign(Pointer - _pointerWas);
        _pointerWas = Pointer;
        if (way != 0)
            _speed = way * rotateSpeed;
        else if (!_isDragged)
            _speed *= MathF.Pow(friction, Clock.RealDelta * StepsPerSecond);
        if (MathF.Abs(_speed) < Least)
            _speed = 0;
        return _speed * Clock.RealDelta;
    }

    public void Stop()
    {
        _speed = 0;
        _isDragged = false;
    }
}
