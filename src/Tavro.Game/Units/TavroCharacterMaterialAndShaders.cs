using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Colours a unit and all that it wears and holds, for a while.</summary>
public sealed class TavroCharacterMaterialAndShaders : TavroBehaviour
{
    private const float FadeTime = 0.25f;
    private static readonly Vector3 _struckWhite = new(0.36f);

    private Figure _figure = null!;
    private Tween? _fading;

    protected override void OnWake() => _figure = Get<Figure>();

    public void ChangeMaterialsColor(Vector3 color)
    {
        _fading?.Stop();
        _figure.Tint.Colour = color;
    }

    public void ChangeMaterialsColorToOriginal() => ChangeMaterialsColor(Vector3.One);

    public void ChangeMaterialColorThenFadeToOriginal(Vector3 color)
    {
        ChangeMaterialsColor(color);
        _fading = Tweens.Value(this, 0, 1, FadeTime, way => _figure.Tint.Colour = Vector3.Lerp(color, Vector3.One, way));
    }

    /// <summary>White all over, and yet one sees whose face it is: it was hit.</summary>
    public void ChangeMaterials() => _figure.Tint.Flash = _struckWhite;
    public void ChangeMaterialsToOriginal() => _figure.Tint.Flash = default;

    public void EnableShadows() => _figure.CastsShadow = true;
    public void DisableShadows() => _figure.CastsShadow = false;
}
