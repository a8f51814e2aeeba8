using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Colours a unit and all that it wears and holds, for a while.</summary>
public sealed class TavroCharacterMaterialAndShaders : TavroBehaviour
{
    private const float FadeTime = 0.25f, BlinkPeriod = 0.1f, ShortestFlash = 0.05f;
    private static readonly Vector3 _struckWhite = new(0.36f), _alarm = new(1, 0.92f, 0.02f);

    private readonly Routine _blinking = new();
    private TavroCharacter _character = null!;
    private Figure _figure = null!;
    private Tween? _fading;

    protected override void OnWake()
    {
        _character = Get<TavroCharacter>();
        _figure = Get<Figure>();
    }

    public void ChangeMaterialsColor(Vector3 color)
    {
        _fading?.Stop();
        _figure.Tint.Colour = color;
    }

    public void ChangeMaterialsColorToOriginal() => ChangeMaterialsColor(Vector3.One);

    /// <summary>Gives it back its own colours, or those of a state that it is in.</summary>
    public void ChangeColorToOriginal()
    {
        if (_character.combatData.FindStatusEffect(static data => data.manipulateTargetColor) is { } effect)
            ChangeMaterialsColor(effect.Data.targetColor.Rgb);
        else
            ChangeMaterialsColorToOriginal();
    }

    public void ChangeMaterialColorThenFadeToOriginal(Vector3 color)
    {
        ChangeMaterialsColor(color);
        _fading = Tweens.Value(this, 0, 1, FadeTime, way => _figure.Tint.Colour = Vector3.Lerp(color, Vector3.One, way));
    }

    /// <summary>White all over, and yet one sees whose face it is: it was hit.</summary>
    public void ChangeMaterials() => _figure.Tint.Flash = _struckWhite;
    public void ChangeMaterialsToOriginal() => _figure.Tint.Flash = default;

    // ---- it was hit

    public bool IsBlinking => _blinking.IsRunning;

    /// <summary>Lets it blink, because it was hit. Strays turn white once.</summary>
    internal void GetDamageBlinkEffect(float duration)
    {
        // White all the time, one would not see who it is.
        if (!_character.isEnemy || !IsBlinking)
            _blinking.Start(IEGetDamageBlinkEffect(duration), this);
    }

    private IEnumerator<Wait> IEGetDamageBlinkEffect(float duration)
    {
        if (_character.isEnemy)
        {
            ChangeMaterials();
            // A great one would be a white hill for half of the fight, with his player behind it.
            yield return Wait.Seconds(_character.IsGreat ? ShortestFlash : MathF.Max(ShortestFlash, duration / 2 - BlinkPeriod));
        }
        for (int i = 0; !_character.isEnemy && i * BlinkPeriod < duration; i++)
        {
            if (i % 2 == 0)
                ChangeMaterialsColor(_alarm);
            else
                ChangeColorToOriginal();
            yield return Wait.Seconds(BlinkPeriod);
        }
        ChangeMaterialsToOriginal();
        ChangeColorToOriginal();
    }

    /// <summary>Ends all blinking and gives it its own colours again.</summary>
    internal void Reset()
    {
        _blinking.Stop();
        ChangeMaterialsToOriginal();
        ChangeColorToOriginal();
    }

    public void EnableShadows() => _figure.CastsShadow = true;
    public void DisableShadows() => _figure.CastsShadow = false;
}
