using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Water that takes the colour of the hour, when a <see cref="TavroDayAndNightPieChart"/> tells of it.</summary>
public sealed class TavroDayAndNightWater : TavroBehaviour
{
    private static readonly TweenProperty<TavroDayAndNightWater, Vector3> _refraction =
        new(static water => water.Get<Model>().Tint.Colour, static (water, colour) => water.Get<Model>().Tint.Colour = colour, Vector3.Lerp);

    private (Signal Event, Action Tint)[] _handlers = [];

    /// <summary>By the states of the chart; what is not named leaves it as it is.</summary>
    public required IReadOnlyDictionary<int, Color> refractionColors { get; init; }
    public float transitionDelay { get; init; } = 5;

    protected override void OnWake() => _handlers =
        [.. refractionColors.Select(row => (Messages.On(TavroDayAndNightPieChart.Events[row.Key]), (Action)(() => Tint(row.Value.Rgb))))];

    protected override void OnEnable()
    {
        foreach (var (signal, tint) in _handlers)
            signal.Add(this, tint);
    }

    protected override void OnDisable()
    {
        foreach (var (signal, tint) in _handlers)
            signal.Remove(tint);
    }

    private void Tint(Vector3 colour) => _refraction.To(this, colour, transitionDelay).With(Ease.Linear);
}
