using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The band that a blade leaves in the air while it is swung. Each blade has its own colour.</summary>
public sealed class TavroWeaponObjectTrail(TavroWeaponObject weaponObject)
{
    private Trail? _band;

    public Vector3 slashColor { get; } = weaponObject.itemData.slashColor;

    public void ShowTrail()
    {
        if (weaponObject.Shown == null)
            return;
        _band ??= weaponObject.character.Find<Trail>() ?? weaponObject.character.Object.Add(new Trail());
        _band.Blade = weaponObject.Shown;
        _band.Colour = slashColor;
        _band.IsEmitting = true;
    }

    /// <summary>What is in the air fades.</summary>
    public void HideTrail() => _band?.IsEmitting = false;
}
