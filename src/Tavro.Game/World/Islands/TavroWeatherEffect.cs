using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>What a weather puts into the air of an island. It gathers a moment after the light has begun to change, and thins out as softly.</summary>
public abstract class TavroWeatherEffect : Effect
{
    private const float StartsAfter = 1, Gathers = 3;

    private float _waited;

    /// <summary>When it is there; null for an island on which it always is.</summary>
    public TGC.Weather? Weather { get; init; }

    /// <summary>How much of it there is, up to 1.</summary>
    protected float Strength { get; private set; }

    private bool IsActive => Weather == null || TavroIslandWeatherMgr.core?.curWeatherData?.weatherType == Weather;

    protected override void OnStart() => Strength = IsActive ? 1 : 0;

    protected override void OnUpdate()
    {
        _waited = IsActive ? _waited + Clock.Delta : 0;
        Strength = IsActive && _waited < StartsAfter ? Strength : Math.Clamp(Strength + (IsActive ? 1 : -1) * Clock.Delta / Gathers, 0, 1);
    }
}
