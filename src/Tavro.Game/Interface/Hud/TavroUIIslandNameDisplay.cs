using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The name of the island, on a sign that unfolds, stays for a while and folds up again.</summary>
public sealed class TavroUIIslandNameDisplay : TavroUIBehaviour
{
    private const float FadeIn = 1.2f, Unfold = 1, NameAfter = 0.5f, NameTime = 1.5f, LineAfter = 1, GoesAfter = 6, FoldUp = 0.25f, Folded = 40;

    /// <summary>A picture that stands upright has no room for it between health and clock, but much below them.</summary>
    private const float Height = 120, HeightUpright = 660;

    /// <summary>How fast it makes room for a ribbon and comes back.</summary>
    private const float Hurry = 9;
    private static readonly Skin _strip = new(new Layer(Theme.Cream) { Radius = 2 }, new Layer(Theme.Shadow(110)) { Radius = 2, Drop = 2 });

    private readonly Routine _showing = new();
    private readonly Label islandName = new("", 52) { Weight = Weight.Title, Color = Theme.Cream, Outline = 3 };
    private readonly IconView _left = new("star", 44), _right = new("star", 44);
    private readonly Widget _line = new() { Size = new(360, 4), Skin = _strip };
    private Widget _banner = null!;

    protected override Widget Layout()
    {
        var sign = new Row { Skin = Theme.Sign, Pad = new(64, 12, 64, 18), Children = { islandName } };
        _banner = new Column
        {
            At = At.Top, Items = Place.Center, Gap = 10, Active = false,
            Children = { new Row { Gap = 14, Items = Place.Center, Children = { _left, sign, _right } }, _line },
        };
        return new Screen { Order = UIKit.HudOrder + 1, Children = { _banner } };
    }

    protected override void OnWake()
    {
        base.OnWake();
        TavroWorldNews.PlaceNamed.Add(this, name =>
        {
            if (name.Length > 0)
                DisplayIslandName(name);
            else
                ResetDisplayName();
        });
    }

    /// <summary>Also while the game is paused. A new name takes the place of the one that is shown.</summary>
    private void DisplayIslandName(string name) => _showing.Start(IEShow(name), this, Phase.RealTime);

    private void ResetDisplayName()
    {
        _showing.Stop();
        _banner.Active = false;
    }

    private static float HangsAt => GameLoop.Current.Interface.IsUpright ? HeightUpright : Math.Max(Height, TavroQuestNews.core?.Reaches ?? 0);

    protected override void OnUpdate()
    {
        if (_banner.Active)
            _banner.Pos.Y += (HangsAt - _banner.Pos.Y) * Math.Min(1, Hurry * Clock.RealDelta);
    }

    private IEnumerator<Wait> IEShow(string name)
    {
        islandName.Text = name;
        islandName.Alpha = 0;
        _banner.Active = true;
        _banner.Alpha = 0;
        _banner.Pos.Y = HangsAt;
        _banner.FadeTo(1, FadeIn).With(Ease.QuadInOut).InRealTime();
        Spread(0, 1, Unfold);
        Stretch(0, 0, 0);
        yield return Wait.Seconds(NameAfter);
        islandName.FadeTo(1, NameTime).InRealTime();
        yield return Wait.Seconds(LineAfter - NameAfter);
        Stretch(0, 1, Unfold);
        yield return Wait.Seconds(GoesAfter - LineAfter);
        Spread(1, 0, FoldUp);
        Stretch(1, 0, FoldUp);
        _banner.FadeTo(0, FoldUp).InRealTime();
        yield return Wait.Seconds(FoldUp);
        _banner.Active = false;
    }

    /// <summary>The stars come out from behind the sign, or go back there.</summary>
    private void Spread(float from, float to, float duration) =>
        Tweens.Value(this, from, to, duration, way => (_left.Pos.X, _right.Pos.X) = (Folded * (1 - way), Folded * (way - 1))).InRealTime();

    private void Stretch(float from, float to, float duration) => Tweens.Value(this, from, to, duration, way => _line.Scale = new(way, 1)).InRealTime();
}
