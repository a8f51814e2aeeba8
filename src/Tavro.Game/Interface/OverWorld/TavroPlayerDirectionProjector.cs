using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A small arrow at an avatar's feet, the way that he looks and would strike, as long as he has his weapon out.</summary>
public sealed class TavroPlayerDirectionProjector : Effect
{
    private const float Ahead = 0.65f, Long = 0.55f, Wide = 0.2f, Notch = 0.16f, Rim = 0.045f, Lift = 0.05f, Fades = 5;

    /// <summary>Fainter than the signs of danger, across which it may lie.</summary>
    private const float Alpha = 0.7f, RimAlpha = 0.4f;

    private static readonly Vector3 _dark = new(0.2f, 0.11f, 0.06f);

    private TavroCharacterPlayer _character = null!;
    private float _shown;

    /// <summary>A tool is no weapon: what it works on is marked itself.</summary>
    public bool IsShown => TavroGameData.CombatArrow && TavroGameData.AreSignsShown && _character.IsActive() && !_character.IsHidden
        && _character.equipment is { IsWeaponShowing: true, CanBeSheathed: true };

    protected override void OnWake() => _character = Get<TavroCharacterPlayer>();

    protected override void OnAnimate() => _shown = Math.Clamp(_shown + (IsShown ? Fades : -Fades) * Clock.Delta, 0, 1);

    public override void Draw(Brush brush)
    {
        if (_shown == 0)
            return;
        brush.Shine = false;
        var place = Object.Drawn(GameLoop.Current);
        var (feet, way) = (place.Translation, Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, place) with { Y = 0 }));
        var across = new Vector3(-way.Z, 0, way.X);
        bool isOnLand = brush.StandsOnLand(feet);
        DrawHead(_dark, RimAlpha, Rim);
        DrawHead(TavroPlayerIndicator.ColorOf(_character).Rgb, Alpha, rim: 0);

        void DrawHead(Vector3 colour, float alpha, float rim)
        {
            var paint = Rgba.From(colour, _shown * alpha);
            Vector3 tip = At(Long + 2 * rim, 0), notch = At(Notch - rim, 0);
            brush.Triangle(At(-rim, -Wide - rim), tip, notch, paint, paint, paint);
            brush.Triangle(notch, tip, At(-rim, Wide + rim), paint, paint, paint);
        }

        Vector3 At(float along, float aside) => brush.OnGround(feet + way * (Ahead + along) + across * aside, isOnLand) + new Vector3(0, Lift, 0);
    }
}
