using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;
using static Tavro.Engine.UI.Color;
using static Tavro.Game.TavroWorldNews;

namespace Tavro.Game;

/// <summary>Numbers that jump out of whoever loses or gains something.</summary>
public sealed class TavroDamageMgr : TavroUIBehaviour
{
    private const float LivesFor = 0.85f, Rise = 96, Aside = 54, Near = 70, SameRow = 0.6f, Highest = 200, normalFontSize = 34, criticalFontSize = 56;

    private static readonly Dictionary<Points, (string Sign, Color Color)> _looks = new()
    {
        [Points.Damage] = ("", Hex(0xFFF4DC)), [Points.Critical] = ("", Hex(0xFFB13D)),
        [Points.HP] = ("+", Hex(0x9BE06A)), [Points.Mana] = ("+", Hex(0x7CC8F5)),
        [Points.High_HP] = ("+", Hex(0xC4F58A)), [Points.High_Mana] = ("+", Hex(0xB3E4FF)),
        [Points.Gold] = ("+", Hex(0xFFD668)), [Points.Stamina] = ("+", Hex(0xF8C44E)),
    };

    private static readonly TweenProperty<Number, float> _way = new(static _ => 0, static (number, way) => number.Rise(way), float.Lerp);

    private readonly Stack<Number> _idle = [];

    /// <summary>Where numbers came lately, when, and how many in a row.</summary>
    private readonly (Vector2 Place, double At, int Count)[] _rows = new (Vector2, double, int)[8];

    public static TavroDamageMgr? core { get => field.Live(); private set; }

    protected override Widget Layout() => new Screen { Order = UIKit.WorldOrder + 1 };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        TavroWorldNews.PointsChanged.Add(this, change => Show(change.Value, change.Place, change.Kind));
    }

    /// <summary>Nothing is shown for nothing, nor for players who do not want it.</summary>
    public void Show(float value, Vector3 place, Points type)
    {
        if (value < 1 || !TavroGameData.DamageDisplay)
            return;
        var label = _idle.TryPop(out var idle) ? idle : new Number(this);
        var (sign, color) = _looks[type];
        label.Set($"{sign}{value:F0}");
        label.Color = color;
        Throw(label, place, type == Points.Critical);
    }

    /// <summary>It jumps up and aside, hangs there to be read, and fades.</summary>
    private void Throw(Number number, Vector3 place, bool isCritical)
    {
        // The heads of great strays are above the picture, or behind their bar.
        var from = TavroObjectFollowTarget.OnScreen(place);
        from.Y = MathF.Max(from.Y, Highest);
        int turn = CountRow(from);
        // One goes left, the next right, so that seven quick blows are seven numbers, and the warning over the head stays free.
        float aside = turn == 0 && isCritical ? 0 : (turn % 2 == 0 ? 1 : -1) * Aside * (1 + turn % 5 * 0.25f);
        float rise = Rise * (isCritical ? 1.25f : 1 - turn % 3 * 0.14f);
        number.Alpha = 1;
        number.Pos = from;
        number.From = from;
        number.Way = new(aside, -rise);
        number.Scale = new(isCritical ? criticalFontSize / normalFontSize : 1);
        Root.Children.Add(number);
        number.Punch(isCritical ? 0.6f : 0.35f, 0.35f);
        _way.To(number, 1, LivesFor).With(Ease.Linear);
        number.FadeTo(0, LivesFor / 3).After(LivesFor * 2 / 3).Then(number.Leave);
    }

    private int CountRow(Vector2 place)
    {
        int row = 0;
        for (int i = 0; i < _rows.Length; i++)
        {
            if (Clock.Time - _rows[i].At < SameRow && Vector2.DistanceSquared(_rows[i].Place, place) < Near * Near)
            {
                _rows[i] = (place, Clock.Time, _rows[i].Count + 1);
                return _rows[i].Count;
            }
            if (_rows[i].At < _rows[row].At)
                row = i;
        }
        _rows[row] = (place, Clock.Time, 0);
        return 0;
    }

    private sealed class Number : Label
    {
        public Number(TavroDamageMgr numbers) : base("", normalFontSize)
        {
            (Weight, Outline, Drop, Pivot) = (Weight.Title, 4, 2, new(0.5f, 1));
            Leave = () =>
            {
                numbers.Root.Children.Remove(this);
                numbers._idle.Push(this);
            };
        }

        public Action Leave { get; }
        public Vector2 From { get; set; }
        public Vector2 Way { get; set; }

        /// <summary>Lifts the number: up quickly, and then it hangs there to be read.</summary>
        public void Rise(float way) => Pos = From + Way * new Vector2(MathF.Sqrt(way), 1 - (1 - way) * (1 - way) * (1 - way));
    }
}
