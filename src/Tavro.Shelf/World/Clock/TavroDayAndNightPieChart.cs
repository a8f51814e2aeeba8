using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>
/// The parts of a day as a round picture with an arrow. Whoever tells it how much of the day is over brings the light of that part, and everybody hears what
/// has begun; the first morning keeps the light that the scene has. Eclipses and a full moon come when they are called.
/// </summary>
public sealed class TavroDayAndNightPieChart : TavroUIBehaviour
{
    public const int DAY = 0, SUNSET = 1, NIGHT = 2, FULLMOON = 3, SUNRISE = 4, NOON = 5, SOLAR_ECLIPSE = 6, LUNAR_ECLIPSE = 7;

    private const float ChangeTime = 5, ArrowTime = 1;

    private static readonly TweenProperty<TavroDayAndNightPieChart, Sun> _sunlight =
        new(static chart => chart._sun, static (chart, sun) => chart.Shine(sun), Sun.Mix);

    private static readonly TweenProperty<TavroDayAndNightPieChart, float> _ambientLight =
        new(static _ => Light.Zenith.X, static (_, intensity) => Light = Light with { Zenith = new(intensity) }, float.Lerp);

    private readonly Pie _pie = new() { Size = new(200) };
    private readonly Widget _arrow = new() { At = At.Fill };
    private Sun _sun;

    /// <summary>The message that a state has begun, by its number.</summary>
    public static IReadOnlyList<string> Events { get; } =
        ["DayTime", "SunsetTime", "NightTime", "FullmoonTime", "SunriseTime", "NoonTime", "SolarEclipseTime", "LunarEclipseTime"];

    /// <summary>Parts of the day, one after the other; the rest of it is sunrise.</summary>
    public float dayRatio { get; set; }
    public float noonRatio { get; set; }
    public float sunsetRatio { get; set; }
    public float nightRatio { get; set; }
    public float sunriseRatio { get; private set; }

    public Phase Day { get; init; } = new(1, 0.3f);
    public Phase Noon { get; init; } = new(1.5f, 0.4f);
    public Phase Sunset { get; init; } = new(1, 0.3f);
    public Phase Night { get; init; } = new(0, 0);
    public Phase Sunrise { get; init; } = new(1, 0.3f);
    public Color fullMoonColor { get; init; } = Color.White;
    public Color solarEclipseColor { get; init; } = Color.White;
    public Color lunarEclipseColor { get; init; } = Color.White;

    /// <summary>The arrow goes round the picture, so far from its middle, and does not turn in it.</summary>
    public bool outterArrow { get; init; }
    public float outterArrowRadius { get; init; } = 100;

    public float currentDayRatio { get; private set; }
    public int currentState { get; private set; } = DAY;

    private static Sky Light { get => GameLoop.Current.Scenery.Sky; set => GameLoop.Current.Scenery.Sky = value; }

    protected override Widget Layout()
    {
        const float length = 44;
        float far = outterArrow ? outterArrowRadius : length / 2;
        _arrow.Children.Add(new Widget { At = At.Center, Pos = new(0, -far), Size = new(8, length), Skin = new(new Layer(Theme.Cream) { Radius = 4 }) });
        _pie.Children.Add(_arrow);
        return new Screen { Order = UIKit.HudOrder, Children = { _pie } };
    }

    protected override void OnStart()
    {
        _sun = new(Light.Sun, Day.Rotation, 1);
        UpdateChart();
        UpdateDayRatio(0);
    }

    public void UpdateDayRatio(float ratio)
    {
        currentDayRatio = ratio;
        UpdateArrow();
        UpdateState();
    }

    /// <summary>Draws the parts as large as they are now.</summary>
    public void UpdateChart()
    {
        sunriseRatio = 1 - (nightRatio + sunsetRatio + dayRatio + noonRatio);
        float end = 0;
        foreach (var (i, part) in ((float[])[dayRatio, noonRatio, sunsetRatio, nightRatio]).Index())
            _pie.Ends[i] = end += part;
    }

    private void UpdateArrow() => _arrow.TurnTo(_arrow.Rotation + ShortestTurn(_arrow.Rotation, 360 * currentDayRatio), ArrowTime);

    private void UpdateState()
    {
        if (currentDayRatio < _pie.Ends[0])
            UpdateToDay();
        else if (currentDayRatio < _pie.Ends[1])
            UpdateToNoon();
        else if (currentDayRatio < _pie.Ends[2])
            UpdateToSunset();
        else if (currentDayRatio < _pie.Ends[3])
            UpdateToNight();
        else if (currentDayRatio < 1)
            UpdateToSunrise();
    }

    public void UpdateToDay() => Enter(DAY, Day);
    public void UpdateToNoon() => Enter(NOON, Noon);
    public void UpdateToSunset() => Enter(SUNSET, Sunset);
    public void UpdateToNight() => Enter(NIGHT, Night);
    public void UpdateToSunrise() => Enter(SUNRISE, Sunrise);
    public void UpdateToFullmoon() => Enter(FULLMOON, Night with { Color = fullMoonColor, Ambient = Day.Ambient });
    public void UpdateToSolarEclipse() => Enter(SOLAR_ECLIPSE, Night with { Color = solarEclipseColor, Ambient = Day.Ambient });
    public void UpdateToLunarEclipse() => Enter(LUNAR_ECLIPSE, Night with { Color = lunarEclipseColor, Ambient = Day.Ambient });

    private void Enter(int state, Phase phase)
    {
        if (state == currentState)
            return;
        currentState = state;
        // It rises where it should be, and only by day may it go round more than once.
        if (state == SUNRISE)
            _sun = _sun with { Rotation = phase.Rotation };
        var (from, to) = (_sun.Rotation, phase.Rotation);
        if (state != DAY)
            to = from + new Vector3(ShortestTurn(from.X, to.X), ShortestTurn(from.Y, to.Y), ShortestTurn(from.Z, to.Z));
        _sunlight.To(this, new(phase.Color.Rgb, to, phase.Intensity), ChangeTime).With(Ease.Linear);
        AnimateAmbientLight(phase.Ambient, ChangeTime);
        Messages.Send(Events[state]);
    }

    /// <summary>How bright it is in the shade.</summary>
    public void AnimateAmbientLight(float target, float interval) => _ambientLight.To(this, target, interval).With(Ease.Linear);

    private void Shine(Sun sun)
    {
        _sun = sun;
        var turn = sun.Rotation * (MathF.PI / 180);
        var way = Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z));
        Light = Light with { Sun = sun.Color * sun.Intensity, SunFrom = -way };
    }

    private static float ShortestTurn(float from, float to) => MathF.IEEERemainder(to - from, 360);

    /// <summary>The light of a part of the day: how strong the sun is, and how bright it is in the shade.</summary>
    public readonly record struct Phase(float Intensity, float Ambient)
    {
        public Color Color { get; init; } = Color.White;

        /// <summary>How the sun is turned, in degrees; at 90 about the first axis it stands overhead.</summary>
        public Vector3 Rotation { get; init; }
    }

    private readonly record struct Sun(Vector3 Color, Vector3 Rotation, float Intensity)
    {
        public static Sun Mix(Sun a, Sun b, float way) => new(
            Vector3.Lerp(a.Color, b.Color, way), Vector3.Lerp(a.Rotation, b.Rotation, way), float.Lerp(a.Intensity, b.Intensity, way));
    }

    private sealed class Pie : Widget
    {
        private static readonly Color[] _colours = [Theme.Sun, Theme.Honey, Theme.Berry, Theme.SkyDeep];

        /// <summary>How much of the day is over when day, noon, sunset and night are.</summary>
        public float[] Ends { get; } = new float[4];

        protected override void OnDraw(in Transform2D at)
        {
            // The later ones lie below.
            Canvas.Box(at, Rect, Rect.W / 2, Color.Hex(0xF2A48C));
            for (int part = Ends.Length - 1; part >= 0; part--)
                Canvas.Box(at, Rect, Rect.W / 2, _colours[part], _colours[part], fill: Ends[part]);
        }
    }
}
