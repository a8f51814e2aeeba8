/*
 * Gathers what a player may wear from the save and the database, offers it in a TavroPanelVanity,
 * and turns the panel's indices back into a PlayerLook. Opened fills the lists and the options,
 * then shows the panel. While he tries things, the panel calls TryOn, which hangs the look made
 * from Chosen on the character; on a confirm it calls Keep, which writes the look made from Kept
 * into the save. The link between both is the index: the names of an option stand in the same
 * order as its list in _costumes or _names.
 */
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// Before a mirror: a player's skin, his hair, and over what he wears any costume that the players own. What was only tried on comes off again when he leaves.
/// </summary>
public sealed class TavroMenuVanity : TavroMenuWithTab
{
    private const float CameraTime = 1;

    /// <summary>What can be changed.</summary>
    public enum DataType { Skin, Armor, Headgear, Acc, Hair, HairColor }

    private static readonly (DataType Type, TGC.EquipmentCategory Kind, string Icon, string Term)[] _places =
    [
        (DataType.Headgear, TGC.EquipmentCategory.Headgear, TavroGameplayResources.headgearSprite, "Menu/Hat"),
        (DataType.Armor, TGC.EquipmentCategory.Armor, TavroGameplayResources.clothesSprite, "Menu/Clothes"),
        (DataType.Acc, TGC.EquipmentCategory.Accessory, TavroGameplayResources.wingsSprite, "Menu/Wings"),
    ];

    /// <summary>
    /// An entry of null stands for no costume and is shown as "Menu/AsItIs".
    /// </summary>
    private readonly Dictionary<DataType, List<SOItemData?>> _costumes = [];
    private readonly Dictionary<DataType, List<string>> _names = [];
    private readonly List<LookOption> _options = [];

    protected override void Opened()
    {
        var worn = player.playerSaveData!.Look;
        // The menu can be opened again, and old options would otherwise stay in front, where Look
        // would find them first. The two dictionaries need no clearing, as each key is written
        // anew.
        _options.Clear();
        foreach (var (type, kind, icon, term) in _places)
        {
            // Stored before Offer is called, because Offer takes the Items of the option from
            // there.
            var owned = _costumes[type] = GetCostumes(kind);
            Offer(
                type, icon, term, owned.Select(static item => item?.NameTerm ?? "Menu/AsItIs"),
                owned.IndexOf(type switch { DataType.Headgear => worn.Headgear, DataType.Armor => worn.Armor, _ => worn.Accessory }));
        }
        OfferNames(DataType.Skin, "person", "Menu/Skin", GetSkins(), static skin => "PlayerSkins/" + skin, worn.SkinID);
        // The empty id at the front is the choice of no special hair; skins have no such entry.
        OfferNames(
            DataType.Hair, "scissors", "Menu/Hair", ["", .. SOGameDatabase.core.allHairData.Select(static hair => hair.id)],
            static hair => SOGameDatabase.core.allHairData.Find(hair)!.NameTerm, worn.Hair);
        // Without a palette only the empty entry is left, so the row still has one value.
        OfferNames(
            DataType.HairColor, "drop", "Menu/HairColor",
            ["", .. SOGameDatabase.core.GetColorPaletteData(PlayerLook.HairPalette)?.colorPalettes.Select(static color => color.colorName) ?? []],
            static color => "HairColors/" + color, worn.HairColor);

        // The options must be complete by now, since the panel takes the first of them as soon as
        // it is made.
        Show("Menu/Mirror", new TavroPanelVanity(_options, TryOn) { Keeps = Keep });
        base.Opened();
        // Two players need the picture as it is.
        if (!TavroGameData.IsForTwo)
            TavroCameraOrbitImproved.core?.SetCameraMode(CameraMode.Vanity, CameraTime);
    }

    protected override void Closed()
    {
        base.Closed();
        // Ends the trial: from here on no tried look lies over the character.
        player.character?.characterSkin.TriedOn = null;
        // The camera is only given back if it still is in the mode of the mirror. With two players
        // it was never put there by this menu, and a mode set by something else meanwhile is left
        // alone.
        if (TavroCameraOrbitImproved.core is { currentCameraMode: CameraMode.Vanity } camera)
            camera.SetCameraMode(TavroIslandManager.core?.currentIslandSOData?.cameraMode ?? CameraMode.Default, CameraTime);
    }

    private void OfferNames(DataType type, string icon, string term, List<string> names, Func<string, string> termOf, string worn)
    {
        // An empty name never reaches termOf, which matters for hair: its lookup counts on finding
        // an entry.
        _names[type] = names;
        Offer(type, icon, term, names.Select(name => name.Length == 0 ? "Menu/AsItIs" : termOf(name)), names.IndexOf(worn));
    }

    /// <summary>
    /// IndexOf gives -1 for something worn that is not in the list; it becomes 0, the first entry.
    /// Options made of names have no list in _costumes and get no Items.
    /// </summary>
    private void Offer(DataType type, string icon, string term, IEnumerable<string> names, int worn) =>
        _options.Add(new(type, icon, term, [.. names]) { Chosen = Math.Max(0, worn), Items = _costumes.GetValueOrDefault(type, []) });

    /// <summary>
    /// Serves trial and save alike: the caller says which of the two indices counts. Every DataType
    /// must have been offered, as a missing one is not caught here.
    /// </summary>
    private PlayerLook Look(Func<LookOption, int> choice)
    {
        int Index(DataType type) => choice(_options.Find(option => option.Type == type)!);
        SOItemData? Costume(DataType type) => _costumes[type][Index(type)];
        string Name(DataType type) => _names[type][Index(type)];
        return new(
            Name(DataType.Skin), Costume(DataType.Headgear), Costume(DataType.Armor), Costume(DataType.Acc), Name(DataType.Hair), Name(DataType.HairColor));
    }

    /// <summary>
    /// Rig and Held are read only after TriedOn is set, so a change that setting it makes to them
    /// at once is in the result.
    /// </summary>
    private (Rig, IReadOnlyList<HeldThing>) TryOn()
    {
        var figure = player.character!.Object.Find<Figure>()!;
        player.character.characterSkin.TriedOn = Look(static option => option.Chosen);
        return (figure.Rig, figure.Held);
    }

    private void Keep()
    {
        player.playerSaveData!.Look = Look(static option => option.Kept);
        Save.Items.ItemsChanged();
    }

    /// <summary>In the order in which they were got. Whoever wears one that is not theirs has his own again.</summary>
    private List<string> GetSkins()
    {
        // Ids that the database does not know fail the pattern as well, because null does not
        // match it.
        List<string> owned = [.. Save.allCharacterSkinSaveData.Select(static record => record.skinId)
            .Where(static id => SOGameDatabase.core.GetPlayerSkinData(id) is { hideSkin: false })];
        string own = SOGameConfig.core.defaultPlayerSkinData[player.PlayerIndex].id;
        // Keeps the list from ever being empty, which the wrapping in the panel needs. With a and
        // b owned and c as his own, it becomes c, a, b.
        if (!owned.Contains(own))
            owned.Insert(0, own);
        return owned;
    }

    /// <summary>None comes first: then one sees what is worn.</summary>
    private static List<SOItemData?> GetCostumes(TGC.EquipmentCategory kind) =>
        [
            null,
            .. Save.Items.GetInventoryData(SOGameConfig.core.INVENTORY_COSTUME_ID)?.inventorySaveData.Select(static record => record?.itemSOData)
                .Where(item => item?.equipmentCategory == kind) ?? [],
        ];
}
