using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>A mirror in which players change what is seen of them: over what they wear goes any costume that they own. Both can look into it at once.</summary>
public sealed class TavroInteractableObjectVanity : TavroInteractableObject
{
    /// <summary>Where a costume goes, what stands for it, and how it is called.</summary>
    private static readonly (TGC.EquipmentCategory Kind, string Icon, string Term)[] _places =
    [
        (TGC.EquipmentCategory.Headgear, TavroGameplayResources.headgearSprite, "Menu/Hat"), (TGC.EquipmentCategory.Armor, TavroGameplayResources.clothesSprite, "Menu/Clothes"),
        (TGC.EquipmentCategory.Accessory, TavroGameplayResources.wingsSprite, "Menu/Wings"),
    ];

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player) => [new("VanityInteract", Open), .. ReadNote(key: 1)];

    private static void Open(TavroPlayer player)
    {
        if (player.character is not { } character)
            return;
        character.ChangeDirection(TGC.UnitDirection.Down);
        var record = player.playerSaveData!;
        var figure = character.Object.Find<Figure>()!;
        SOItemData?[] worn = [record.costumeHeadgearItemData, record.costumeArmorItemData, record.costumeAccItemData];
        List<SOItemData?>[] choices = [.. _places.Select(static place => GetCostumes(place.Kind))];
        LookOption[] options = [.. _places.Select((place, i) => new LookOption(place.Icon, place.Term, [.. choices[i].Select(static item => item?.NameTerm ?? "Menu/AsItIs")], []) { Chosen = Math.Max(0, choices[i].IndexOf(worn[i])) })];
        player.SetActivePlayerMenu<TavroMenuPages>(menu => menu.Show("Menu/Mirror", new MirrorPage(options, Dress)));

        (Rig, IReadOnlyList<HeldThing>) Dress()
        {
            for (int i = 0; i < _places.Length; i++)
                if (choices[i][options[i].Chosen] is { } costume)
                    character.WearCostume(costume);
                else
                    character.TakeCostumeOff(_places[i].Kind);
            return (figure.Rig, figure.Held);
        }
    }

    /// <summary>None comes first: then one sees what is worn.</summary>
    private static List<SOItemData?> GetCostumes(TGC.EquipmentCategory kind) =>
        [null, .. TavroUserData.GetSelectedPlayerData()!.GetInventoryData(SOGameConfig.core.INVENTORY_COSTUME_ID)?.inventorySaveData.Select(static record => record?.itemSOData).Where(item => item?.equipmentCategory == kind) ?? []];
}
