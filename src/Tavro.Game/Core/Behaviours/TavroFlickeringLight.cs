using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A flame's light: it wants to be brighter or darker every moment, and follows softly.</summary>
public sealed class TavroFlickeringLight : TavroBehaviour
{
    private Lamp _light = null!;
    private float _reach, _flickElapsed, _targetIntensity, _targetRange;

    public float minIntensity { get; init; } = 0.8f;
    public float maxIntensity { get; init; } = 1.15f;

    /// <summary>How far it reaches, as a part of what the lamp says.</summary>
    public float minRange { get; init; } = 0.94f;
    public float maxRange { get; init; } = 1.06f;
    public float flickDelay { get; init; } = 0.05f;
    public float interpolateSpeed { get; init; } = 8;

    protected override void OnStart()
    {
        _light = Get<Lamp>();
        _reach = _light.Reach;
    }

    protected override void OnUpdate()
    {
        _flickElapsed -= Clock.Delta;
        if (_flickElapsed <= 0)
        {
            float chance = Random.Range(0f, 1);
            _flickElapsed = flickDelay;
            _targetIntensity = float.Lerp(minIntensity, maxIntensity, chance);
            _targetRange = _reach * float.Lerp(minRange, maxRange, chance);
        }
        float way = MathF.Min(1, interpolateSpeed * Clock.Delta);
        _light.Power = float.Lerp(_light.Power, _targetIntensity, way);
        _light.Reach = float.Lerp(_light.Reach, _targetRange, way);
    }
}
