using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The name of the island, on a sign that unfolds, stays for a while and folds up again.</summary>
public sealed class TavroUIIslandNameDisplay : TavroUIBehaviour
{
    private const float FadeIn = 1.2f, Unfold = 1, NameAfter = 0.5f, NameTime = 1.5f, LineAfter = 1, GoesAfter = 6, FoldUp = 0.25f, Folded = 40;

    private static readonly Skin _strip = new(new Layer(Theme.Cream) { Radius = 2 }, new Layer(Theme.Shadow(110)) { Radius = 2, Drop = 2 });

    private readonly Routine _showing = new();
    private readonly Label islandName = new("", 52) { Weight = Weight.Title, Color = Theme.Cream, Outline = 3 };
    private readonly IconView _left = new("star", 44), _right = new("star", 44);
    private readonly Widget _line = new() { Size = new(360, 4), Skin = _strip };
    private readonly FitBox _frame = new() { Active = false };
    private Widget _banner = null!;

    protected override Widget Layout()
    {
        var sign = new Row { Skin = Theme.Sign, Pad = new(64, 12, 64, 18), Children = { islandName } };
        _banner = new Column
        {
            Items = Place.Center, Gap = 10,
            Children = { new Row { Gap = 14, Items = Place.Center, Children = { _left, sign, _right } }, _line },
        };
        _frame.Children.Add(_banner);
        return new Screen { Order = UIKit.HudOrder + 1, Children = { new AtEdge(EdgePiece.PlaceName) { Children = { _frame } } } };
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
        _frame.Active = false;
    }

    /// <summary>Between health and clock it is drawn as small as it has to be. Before the face of somebody great it would be in the way.</summary>
    protected override void OnUpdate()
    {
        if (_frame.Active && TavroPlayerController.core is { GreatFoe: not null })
            ResetDisplayName();
        if (!_frame.Active || Root.Rect.W is not (> 0 and var width))
            return;
        var ((left, right), size) = (AtEdge.FindMiddle(width), _banner.Measure(width));
        _frame.Size = size * (Interface.IsUpright ? 1 : MathF.Min(1, (right - left) / size.X));
    }

    private IEnumerator<Wait> IEShow(string name)
    {
        islandName.Text = name;
        islandName.Alpha = 0;
        _frame.Active = true;
        _banner.Alpha = 0;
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
        _frame.Active = false;
    }

    /// <summary>The stars come out from behind the sign, or go back there.</summary>
    private void Spread(float from, float to, float duration) =>
        Tweens.Value(this, from, to, duration, way => (_left.Pos.X, _right.Pos.X) = (Folded * (1 - way), Folded * (way - 1))).InRealTime();

    private void Stretch(float from, float to, float duration) => Tweens.Value(this, from, to, duration, way => _line.Scale = new(way, 1)).InRealTime();
}
