/*
 * Drives a day chart through its parts by hand in a test game, and checks the messages it sends,
 * the sky it blends to and the tint of a pond. The steps build on each other: the eclipse starts
 * from the noon sky reached before it.
 */
using System.Numerics;
using Tavro.Content;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Testing;

namespace Tavro.Shelf.Tests;

public sealed class ClockTests : IDisposable
{
    private readonly TestGame _game = new(Controls.Table);

    public void Dispose() => _game.Dispose();

    private Sky Sky => _game.Loop.Scenery.Sky;

    [Fact]
    public void The_chart_brings_the_light_of_each_part_of_the_day_and_water_follows_it()
    {
        var chart = new TavroDayAndNightPieChart
        {
            dayRatio = 0.3f, noonRatio = 0.1f, sunsetRatio = 0.1f, nightRatio = 0.4f,
            Noon = new(1.5f, 0.4f) { Rotation = new(90, 0, 0) }, lunarEclipseColor = Color.Hex(0xFF0000),
        };
        var pond = new SceneObject("pond")
        {
            Components =
            {
                new Model(new Shape().Box(0, 0, 0, 1, 1, 1, Vector3.One).Build()),
                new TavroDayAndNightWater { refractionColors = new Dictionary<int, Color> { [TavroDayAndNightPieChart.NIGHT] = Color.Hex(0x000033) } },
            },
        }.Spawn();
        new SceneObject("chart") { Components = { chart } }.Spawn();
        _game.Run(0.1);
        List<string> told = [];
        foreach (string part in TavroDayAndNightPieChart.Events)
            _game.Loop.Messages.On(part).Add(null, () => told.Add(part));

        // Added up, the ratios end day at 0.3, noon at 0.4, sunset at 0.5 and night at 0.9;
        // sunrise has the rest. The second 0.35 in a row stays within noon and tells nothing.
        foreach (float ratio in (float[])[0, 0.29f, 0.35f, 0.35f, 0.45f, 0.6f, 0.95f, 1, 0.35f])
            chart.UpdateDayRatio(ratio);
        Assert.Equal("NoonTime SunsetTime NightTime SunriseTime NoonTime", string.Join(' ', told));
        _game.Run(5.1);
        Assert.Equal((new Vector3(1.5f), new Vector3(0.4f)), (Sky.Sun, Sky.Zenith));
        Assert.True(Vector3.Distance(Vector3.UnitY, Sky.SunFrom) < 0.01f);
        // The chart is back at noon, but night is the only part with a colour here, so the pond
        // keeps it.
        Assert.Equal(Color.Hex(0x000033).Rgb, pond.Get<Model>().Tint.Colour);

        pond.Active = false;
        chart.UpdateToLunarEclipse();
        _game.Run(2.5);
        Assert.InRange(Sky.Zenith.X, 0.34f, 0.36f);      // half way to that of day
        Assert.Equal(TavroDayAndNightPieChart.LUNAR_ECLIPSE, chart.currentState);
    }
}
