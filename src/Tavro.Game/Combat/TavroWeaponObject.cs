using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>The weapon or tool that somebody has: in his hand, or on his back.</summary>
public sealed class TavroWeaponObject(TavroCharacter character, SOItemData itemData)
{
    public TavroCharacter character { get; } = character;
    public SOItemData itemData { get; } = itemData;
    public SOWeaponBaseData baseData => itemData.weaponBaseData!;

    /// <summary>Of bows and staffs.</summary>
    public TavroProjectileLauncher? projectileLauncher { get; } = itemData.weaponBaseData?.projectileLauncher is { } shots ? new(shots) : null;

    /// <summary>Of blades; null for tools, which leave nothing in the air.</summary>
    public TavroWeaponObjectTrail? weaponTrail => field ??= itemData.subCategory == TGC.ItemSubCategory.Weapon ? new(this) : null;

    /// <summary>It is put away.</summary>
    public bool IsSheathed { get; internal set; }

    /// <summary>How it hangs on him now; null while it is not seen.</summary>
    public HeldThing? Shown { get; internal set; }

    /// <summary>The point of a blade, the mouth of a bow, the spout of a can: shots and water begin here.</summary>
    public Vector3 spawnPoint => Shown is { } thing
        ? Vector3.Transform(thing.Mesh.Sockets.GetValueOrDefault("tip", thing.Mesh.Middle), character.modelRefs.PlaceOf(thing))
        : character.modelRefs.rightHandTransform.Translation;
}
