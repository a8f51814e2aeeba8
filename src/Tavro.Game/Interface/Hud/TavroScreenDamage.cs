/*
 * Flashes a soft red border over the picture when a player is hurt. OnWake subscribes Animate to
 * that news; Animate shows the cover at full strength and fades it out, unless either of two
 * settings is off.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The edges of the picture flash red when a player is hurt.</summary>
public sealed class TavroScreenDamage : TavroUIBehaviour
{
    private const float FadeTime = 0.6f;

    private static readonly Skin _edges = new(new Layer(Color.Hex(0xC8352A, 130)) { Soft = 190, Inner = true });

    private readonly Widget _cover = new() { At = At.Fill, Skin = _edges, Alpha = 0, Active = false };

    public static TavroScreenDamage? core { get => field.Live(); private set; }

    protected override Widget Layout() => new Screen { Order = UIKit.HudOrder - 1, Children = { _cover } };

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        TavroWorldNews.PlayerHurt.Add(this, Animate);
    }

    public void Animate()
    {
        if (!TavroGameData.HitEffect || !SOGamePlatformSettings.Current.enableScreenFx)
            return;
        _cover.Active = true;
        // Set back to full on each hit, so that one during a fade starts again from full strength.
        _cover.Alpha = 1;
        _cover.FadeTo(0, FadeTime).Then(() => _cover.Active = false);
    }
}
