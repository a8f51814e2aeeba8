using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A mirror in which players change what is seen of them: their skin, their hair, and over what they wear any costume that they own. Both can look into it at once.</summary>
public sealed class TavroInteractableObjectVanity : TavroInteractableObject
{
    private const float CameraTime = 1;

    /// <summary>Where a costume goes, what stands for it, and how it is called.</summary>
    private static readonly (TGC.EquipmentCategory Kind, string Icon, string Term)[] _places =
    [
        (TGC.EquipmentCategory.Headgear, TavroGameplayResources.headgearSprite, "Menu/Hat"), (TGC.EquipmentCategory.Armor, TavroGameplayResources.clothesSprite, "Menu/Clothes"),
        (TGC.EquipmentCategory.Accessory, TavroGameplayResources.wingsSprite, "Menu/Wings"),
    ];

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    public override IEnumerable<TavroIslandObjectUIKeyAction> GetActions(TavroPlayer player) => [new("VanityInteract", Open), .. ReadNote(key: 1)];

    internal static void Open(TavroPlayer player)
    {
        if (player.character is not { } character)
            return;
        character.ChangeDirection(TGC.UnitDirection.Down);
        var record = player.playerSaveData!;
        var figure = character.Object.Find<Figure>()!;
        var skins = GetSkins(player);
        var before = record.Look;
        SOItemData?[] worn = [before.Headgear, before.Armor, before.Accessory];
        List<SOItemData?>[] costumes = [.. _places.Select(static place => GetCostumes(place.Kind))];
        List<string> hairdos = ["", .. SOGameDatabase.core.allHairData.Select(static hair => hair.id)],
            colors = ["", .. SOGameDatabase.core.GetColorPaletteData(PlayerLook.HairPalette)?.colorPalettes.Select(static color => color.colorName) ?? []];
        LookOption[] options =
        [
            .. _places.Select((place, i) => new LookOption(place.Icon, place.Term, [.. costumes[i].Select(static item => item?.NameTerm ?? "Menu/AsItIs")]) { Chosen = Math.Max(0, costumes[i].IndexOf(worn[i])) }),
            new("person", "Menu/Skin", [.. skins.Select(static skin => "PlayerSkins/" + skin)]) { Chosen = Math.Max(0, skins.IndexOf(before.SkinID)) },
            new("scissors", "Menu/Hair", ["Menu/AsItIs", .. SOGameDatabase.core.allHairData.Select(static hair => hair.NameTerm)]) { Chosen = Math.Max(0, hairdos.IndexOf(before.Hair)) },
            new("drop", "Menu/HairColor", ["Menu/AsItIs", .. colors.Skip(1).Select(static color => "HairColors/" + color)]) { Chosen = Math.Max(0, colors.IndexOf(before.HairColor)) },
        ];
        player.SetActivePlayerMenu<TavroMenuPages>(menu => menu.Show("Menu/Mirror", new TavroPanelVanity(options, TryOn) { Keeps = Keep, Leaves = Leave }));
        // Two players need the picture as it is.
        if (TavroGameData.TOTAL_PLAYER < 2)
            TavroCameraOrbitImproved.core?.SetCameraMode(CameraMode.Vanity, CameraTime);

        PlayerLook Look(Func<LookOption, int> choice) => new(skins[choice(options[3])], costumes[0][choice(options[0])], costumes[1][choice(options[1])], costumes[2][choice(options[2])], hairdos[choice(options[4])], colors[choice(options[5])]);

        (Rig, IReadOnlyList<HeldThing>) TryOn()
        {
            character.TriedOn = Look(static option => option.Chosen);
            return (figure.Rig, figure.Held);
        }

        void Keep()
        {
            record.Look = Look(static option => option.Kept);
            Save.ItemsChanged();
        }

        void Leave()
        {
            character.TriedOn = null;
            if (TavroCameraOrbitImproved.core is { currentCameraMode: CameraMode.Vanity } camera)
                camera.SetCameraMode(TavroIslandManager.core?.currentIslandSOData?.cameraMode ?? CameraMode.Default, CameraTime);
        }
    }

    /// <summary>In the order in which they were got. Whoever wears one that is not theirs has his own again.</summary>
    private static List<string> GetSkins(TavroPlayer player)
    {
        List<string> owned = [.. Save.allCharacterSkinSaveData.Select(static record => record.skinId).Where(static id => SOGameDatabase.core.GetPlayerSkinData(id) is { hideSkin: false })];
        string own = SOGameConfig.core.defaultPlayerSkinData[player.PlayerIndex].id;
        if (!owned.Contains(own))
            owned.Insert(0, own);
        return owned;
    }

    /// <summary>None comes first: then one sees what is worn.</summary>
    private static List<SOItemData?> GetCostumes(TGC.EquipmentCategory kind) =>
        [null, .. Save.GetInventoryData(SOGameConfig.core.INVENTORY_COSTUME_ID)?.inventorySaveData.Select(static record => record?.itemSOData).Where(item => item?.equipmentCategory == kind) ?? []];
}
