using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Darkens the whole picture, menus too, by the players' own setting.</summary>
public sealed class TavroUIBrightness : TavroUIBehaviour
{
    private const float Unseen = 0.01f;

    /// <summary>Whoever has turned it down can still see how to turn it up.</summary>
    private const float Darkest = 0.65f;

    private readonly Widget _layer = new() { At = At.Fill, Skin = new(new Layer(new Color(0, 0, 0))), Active = false };

    public static TavroUIBrightness? core { get => field.Live(); private set; }

    protected override Widget Layout() => new Screen { Order = UIKit.CoverOrder + 20, Children = { _layer } };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
    }

    protected override void OnUpdate() => SetBrightness(TavroGameData.Brightness);

    /// <param name="val">In percent; 100 leaves everything as painted.</param>
    public void SetBrightness(float val)
    {
        _layer.Alpha = Math.Clamp(1 - val / 100, 0, Darkest);
        _layer.Active = _layer.Alpha > Unseen;
    }
}
