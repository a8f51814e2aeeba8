/*
 * Turns the kind and level of something a player has built into a scene object that can be used.
 * Make takes the look for that level from the game database, gives it a hull, adds an interactable
 * component and finally runs the extras in _parts. The order matters, because the extras of the
 * campfire and the bowl look up the fillable component that was added just before them.
 */
using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>What players build does what the same things do that have always stood there, and a hammer takes it down again.</summary>
internal static class BuiltThings
{
    /// <summary>
    /// Factories rather than finished components, so that two things of one kind don't share a
    /// component or its filling. For a kind that is missing here Make decides by building category.
    /// </summary>
    private static readonly Dictionary<string, Func<TavroInteractableObject>> _uses = new()
    {
        ["workbenchOak"] = static () => new TavroInteractableObjectWorkStation { Kind = "workbenchOak", Shop = "station_workbench" },
        ["benchGarden"] =
            static () => new TavroInteractableObjectSeat { Kind = "benchGarden", Place = new(0, 0.36f, 0.18f), GetsUpAt = new(0, 0, 1), PromptHeight = 1.5f },
        ["crate"] = static () => new TavroInteractableObjectBreakable { Kind = "crate" },
        ["binTrash"] = static () => new TavroInteractableObjectTrashBin { Kind = "binTrash" },
        ["bowlPet"] = static () => new TavroInteractableObjectFillable
            { Kind = "bowlPet", Label = "FillFood", Cue = "story_honk", Filling = new("food"), PromptHeight = 1.2f },
        ["campfireKit"] = MakeFire,
        ["signWood"] = static () => new TavroInteractableObjectRoadSign { Kind = "signWood", popupString = "Signs/signWood" },
    };

    private static readonly Dictionary<string, Action<SceneObject>> _parts = new()
    {
        ["lampPost"] = static lamp => IslandBuilder.Light(lamp, Socket(lamp, "flame"), FurnitureParts.Lamplight, 4.6f),
        ["campfireKit"] = static fire =>
        {
            IslandBuilder.Fire(fire, new(0, 0.4f, 0), Ink.Hex(0xFF9E4C), 4.6f);
            fire.Components.Add(new Heard("spot_fire"));
            Blaze(fire, FillingOf(fire));
        },
        ["bowlPet"] = static bowl => Fill(bowl, FillingOf(bowl), "Pet food", Things.PetFood),
    };

    /// <summary>Null for what cannot be built, or not yet.</summary>
    public static TavroInteractableObject? Make(string kind, int level)
    {
        // Levels count from 1 and are clamped to the stages there are: with three stages, level 0
        // takes index 0 and level 5 takes index 2.
        if (SOGameDatabase.core.GetInteractableObjectData(kind) is not { upgradeData.Length: > 0 } data
            || data.upgradeData[Math.Clamp(level, 1, data.upgradeData.Length) - 1].buildingObject is not { } look)
            return null;
        var built = look.Build();
        var model = built.Find<Model>()!;
        // The mesh sits in its object by way of Offset, so its corners must pass through it too
        // before they give the hull's size and centre. This is measured before PartLid swaps the
        // mesh, so a chest's hull still fits the whole chest.
        Vector3 min = Vector3.Transform(model.Mesh.Min, model.Offset), max = Vector3.Transform(model.Mesh.Max, model.Offset);
        built.Layer = Layers.Buildings;
        built.Components.Add(Hull.Box(max - min, (min + max) / 2));
        var item = _uses.GetValueOrDefault(kind)?.Invoke()
            ?? (data.buildingCategory == TGC.IslandObjectCategory.Chest
                ? new TavroInteractableObjectChestInventory { Kind = kind, Lid = PartLid(built) }
                : new TavroInteractableObjectBuilding { Kind = kind });
        built.Components.Add(item);
        _parts.GetValueOrDefault(kind)?.Invoke(built);
        return item;
    }

    /// <summary>A chest is carried and put down as one piece. Where it stands its lid can move.</summary>
    private static Leaf PartLid(SceneObject chest)
    {
        var whole = chest.Find<Model>()!;
        // The box alone replaces the one-piece mesh, or a second, fixed lid would remain under the
        // moving one.
        whole.Mesh = Kit.Mesh("Chest box", Props.ChestBox);
        var lid = IslandBuilder.ChestLid();
        // Brings the lid into the same space as the box, which is drawn through Offset.
        lid.LocalPosition = Vector3.Transform(lid.LocalPosition, whole.Offset);
        chest.Children.Add(lid);
        return IslandBuilder.Hinged(lid);
    }

    /// <summary>A campfire. Whoever puts a log on it has a bright evening.</summary>
    public static TavroInteractableObjectFillable MakeFire() =>
        new() { Kind = "campfireKit", Label = "AddFuel", Takes = "log", Cue = "skill_fire", Filling = new("blaze") { Active = false }, PromptHeight = 1.6f };

    /// <summary>
    /// The larger fire is put on the filling and not on the campfire itself, so it depends on the
    /// filling's Active, which MakeFire starts as false. The fire needs a Model, since Fill borrows
    /// its offset.
    /// </summary>
    public static void Blaze(SceneObject fire, SceneObject filling) =>
        IslandBuilder.Fire(Fill(fire, filling, "Blaze", Things.Blaze), new(0, 0.7f, 0), Ink.Hex(0xFFB45C), 7.5f);

    /// <summary>What is seen in it, or burns on it, while it is full.</summary>
    private static SceneObject Fill(SceneObject thing, SceneObject filling, string name, Func<Shape> look)
    {
        filling.Components.Add(new Model(Kit.Mesh(name, look)) { Offset = thing.Find<Model>()!.Offset });
        thing.Children.Add(filling);
        return filling;
    }

    /// <summary>
    /// Works only once the fillable component is on the thing.
    /// </summary>
    private static SceneObject FillingOf(SceneObject thing) => thing.Find<TavroInteractableObjectFillable>()!.Filling;

    /// <summary>
    /// Sockets are points in the mesh's own space; Offset carries them into that of the object,
    /// where the light is placed.
    /// </summary>
    private static Vector3 Socket(SceneObject thing, string name)
    {
        var model = thing.Find<Model>()!;
        return Vector3.Transform(model.Mesh.Sockets[name], model.Offset);
    }
}
