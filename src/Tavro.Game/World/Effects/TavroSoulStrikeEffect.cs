using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Flies in a bow to somebody, wherever he goes meanwhile.</summary>
public sealed class TavroSoulStrikeEffect : TavroBehaviour
{
    private Vector3 _startPosition, _curvePosition;
    private float _animElapsed, _animTime;
    private SceneObject? _target;
    private Action? _callback;

    /// <summary>The place on him that it flies to.</summary>
    public Vector3 targetOffset { get; init; }

    public bool IsAnimating { get; private set; }

    /// <param name="rise">How far above the straight way it goes.</param>
    /// <param name="callback">Called when it has come; never when he is gone by then.</param>
    public void Animate(SceneObject target, float rise, float time, Action callback)
    {
        _startPosition = Object.Position;
        _target = target;
        _animElapsed = 0;
        _animTime = time;
        _callback = callback;
        IsAnimating = true;
        _curvePosition = (_startPosition + target.Position + targetOffset) / 2 + Vector3.UnitY * rise;
    }

    protected override void OnUpdate()
    {
        if (!IsAnimating)
            return;
        if (_target.Live() is not { } target)
        {
            IsAnimating = false;
            return;
        }
        _animElapsed += Clock.Delta;
        Object.Position = TavroMath.Bow(_startPosition, _curvePosition, target.Position + targetOffset, MathF.Min(1, _animElapsed / _animTime));
        if (_animElapsed < _animTime)
            return;
        IsAnimating = false;
        _callback!();
    }
}
