/*
 * Fills the data with bodies and pictures. The first AddTo gives units, items, buildings and crops
 * a Template, whose maker builds the scene object, and hands Grip and Dress to TavroCharacterSkin.
 * The second AddTo registers portraits and must come later, as it passes over units without a
 * unitObject. RigOf, FaceOf and Dress choose the rig, from the strays or from People, and the
 * makers of units embody it with measures and an animator. Rigs are asked for by a name, which has
 * to tell different looks apart.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Models;

/// <summary>Gives the units of the data their bodies, and the items theirs.</summary>
internal static class Bodies
{
    private const float Radius = 0.35f, Height = 1.5f, CrateSide = 0.85f;

    /// <summary>What players may look like, besides themselves.</summary>
    private static readonly Dictionary<string, Actor> _skins = new()
    {
        ["skin_juno"] = People.All["player_juno"], ["skin_pip"] = People.All["player_pip"], ["skin_gnome"] = People.All["npc_moss"] with { Build = new() },
        ["skin_lamplight"] = People.All["player_juno"] with
            { Hair = Ink.Hex(0xF4E3B0), Top = Ink.Hex(0x2F9C95), Trim = Ink.Hex(0xFFD27A), Legs = Ink.Hex(0x34406E) },
    };

    public static void AddTo(DataBook book)
    {
        // The first match wins: strays, then villagers and players, then others in People.All, who
        // become wooden figures. A unit that matches none keeps the unitObject it had.
        foreach (var unit in book.Database.allUnitData)
            if (Strays.All.TryGetValue(unit.id, out var stray))
            {
                unit.animationData = new()
                {
                    id = unit.id, clips = stray.Acts.Slots, attackAnimationData = stray.Acts.Blows, skillClips = stray.Acts.SkillSlots,
                    attackCue = stray.Cry, attackShootCue = stray.Cry, useSkillCue = stray.Cry, getHitCue = stray.Cry,
                };
                unit.unitObject = new Template(unit.id, () => MakeStray(unit, stray));
            }
            else if (unit.isNPC || unit.id.StartsWith("player_", StringComparison.Ordinal))
            {
                unit.unitObject = new Template(unit.id, () => MakePerson(unit));
                if (Habits.All.TryGetValue(unit.id, out var habit))
                    unit.animationData = new() { id = unit.id, clips = habit };
            }
            else if (People.All.ContainsKey(unit.id))
                unit.unitObject = new Template(unit.id, () => MakeFigure(unit));
        // Whoever has a face needs portraitData already, or this throws. Each expression gets a
        // picture name such as "npc_moss Default", under which the other AddTo registers the bust.
        foreach (var unit in book.Database.allUnitData)
            if (HasFaces(unit.id))
                unit.portraitData!.expressionData = [.. Enum.GetValues<TGC.UnitExpression>()
                    .Select(feel => new SOUnitPortraitData.ExpressionData(feel, $"{unit.id} {feel}"))];
        foreach (var item in book.Database.allItemData)
            if (Things.Names.Contains(item.id))
                item.itemObject = new Template(item.id, () => new SceneObject(item.id) { Components = { new Model(Things.Find(item.id)!) } });
        // A crate is .85 wide; others take the X of their buildingDimension. Without itemData the
        // width is null, which fails > 0 just as 0 does, and the thing gets no building. Of the
        // upgrade levels, the first one is given it.
        foreach (var thing in book.Database.allInteractableObjectData)
            if (thing is { upgradeData: [var built, ..] } && Things.Names.Contains(thing.id)
                && (thing.id == "crate" ? CrateSide : thing.itemData?.buildingDimension.X) is > 0 and var cells)
                built.buildingObject = new Template($"built {thing.id}", () => MakeBuilding(thing, cells));
        foreach (var seed in book.Database.allFarmSeedData)
        {
            seed.farmSeedObjects = [.. Enumerable.Range(0, 3).Select(stage => Crop($"crop {seed.id} {stage}", seed.id, stage))];
            seed.wiltObject = Crop($"crop {seed.id} wilted", seed.id, 1, isWilted: true);
        }
        // From here on the skin can ask Grip where a held or worn item goes, and Dress for the
        // body that fits a look and a face.
        TavroCharacterSkin.GripOf = Grip;
        TavroCharacterSkin.BodyOf = static (unit, look, face) => Dress(unit.id, look, face);
    }

    private static readonly Func<Pose> _stands = static () => new Animator(UnitAnimator.Controller).Sample();

    /// <summary>The portraits of all who have a face.</summary>
    public static void AddTo(Engine.UI.Icons icons)
    {
        foreach (var unit in SOGameDatabase.core.allUnitData)
            if (unit.unitObject != null)
            {
                AddPortrait(unit.id);
                foreach (var face in unit.portraitData?.expressionData ?? [])
                    icons.AddBust(face.sprite, () => FaceOf(unit.id, face.type), () => Portraits.Pose(unit.id, face.type));
            }
        // One picture for each pairing of hairdo and colour, with "" for the skin's own. Four
        // hairdos and six colours would give 5 * 7 = 35 pictures per skin. The hair palette has to
        // be in the database by now, or this throws.
        foreach (var skin in SOGameDatabase.core.allPlayerSkinData)
            foreach (string hair in (string[])["", .. People.Hairdos.Keys])
                foreach (string color in (string[])["",
                    .. SOGameDatabase.core.GetColorPaletteData(PlayerLook.HairPalette)!.colorPalettes.Select(static color => color.colorName)])
                {
                    var look = new PlayerLook(skin.id, null, null, null, hair, color);
                    icons.Add(look.Portrait, () => Dress(skin.id, look, default), _stands);
                }

        void AddPortrait(string id) => icons.Add(id, () => RigOf(id), _stands);
    }

    /// <summary>
    /// Skins go first. An id known to neither throws, so strays have to be sorted out before anyone
    /// comes here.
    /// </summary>
    private static Actor ActorOf(string id) => _skins.GetValueOrDefault(id) ?? People.All[id];
    private static Rig RigOf(string id) => Strays.All.ContainsKey(id) ? Strays.Rig(id) : Kit.Rig(id, () => People.Make(ActorOf(id)));

    /// <summary>
    /// For a stray HasFace alone is enough: without WithFace, FaceOf returns its usual rig for
    /// every expression, while Portraits.Pose still gets the expression.
    /// </summary>
    private static bool HasFaces(string id) =>
        People.All.ContainsKey(id) || Strays.All.TryGetValue(id, out var stray) && (stray.WithFace != null || stray.HasFace);

    /// <summary>The body of a unit with this face. Whoever has only one keeps it.</summary>
    internal static Rig FaceOf(string id, TGC.UnitExpression face) => (face, Strays.All.GetValueOrDefault(id)) switch
    {
        (TGC.UnitExpression.Default, _) or (_, { WithFace: null }) => RigOf(id),
        (_, { WithFace: { } make }) => Kit.Rig($"{id} {face}", () => make(face)),
        (_, null) => Kit.Rig($"{id} {face}", () => People.Make(ActorOf(id), face)),
    };

    private static SceneObject MakePerson(SOUnitData unit)
    {
        TavroCharacter character = unit.isNPC ? new TavroCharacterNPC() : new TavroCharacterPlayer();
        character.unitSOData = unit;
        var person = character.Embody(new(Radius, Height), new(UnitAnimator.Controller), RigOf(unit.id));
        person.Components.Add(new Performer());
        person.Components.Add(new Neck());
        if (unit.isNPC)
            MakeAttentive(person);
        else
            person.Components.Add(new TavroCharacterActionNetwork());
        return person;
    }

    /// <summary>One of wood: it shows what can be worn.</summary>
    private static SceneObject MakeFigure(SOUnitData unit) =>
        new TavroCharacterFigure { unitSOData = unit }.Embody(new(Radius, Height), new(UnitAnimator.Controller), RigOf(unit.id));

    /// <summary>He sees who passes by.</summary>
    private static void MakeAttentive(SceneObject villager)
    {
        villager.Components.Add(new TavroVillagerManners());
        villager.Children.Add(TavroCharacterGazeAnimator.Make());
    }

    private static SceneObject MakeStray(SOUnitData unit, Stray stray)
    {
        // Read from the top: a unit with both flags becomes a dummy target. Without basicInfoData
        // or a category the last arm makes a plain NPC.
        TavroCharacterNPC character = unit.basicInfoData?.unitCategoryData switch
        {
            { isDummyTarget: true } => new TavroCharacterDummyTarget(),
            { isStaticShooter: true } => new TavroCharacterStaticShooter(),
            _ => new(),
        };
        character.unitSOData = unit;
        var rig = Strays.Rig(unit.id);
        // Walkers measure in metres of the world, models do not. In a great one a player would not be seen; its narrower side is its body, the other one has
        // arms.
        var extent = (rig.Mesh.Max - rig.Mesh.Min) * stray.Size;
        // Bosses and mini bosses get a girth, the others 0. A mesh 3 wide and 1 deep at Size 2 is
        // 6 by 2 in the world and gets 2 / 2 = 1.
        float girth = unit.basicInfoData?.unitSubCategory is TGC.UnitSubCategory.Boss or TGC.UnitSubCategory.MiniBoss ? MathF.Min(extent.X, extent.Z) / 2 : 0;
        // The radius never falls below that of a person: at Size 1 and Max.X 0.5 it is 0.15,
        // raised to 0.35; at Size 2 and Max.X 0.8 it is 0.48. The height has no such lower limit.
        var body = character.Embody(
            new(MathF.Max(Radius, 0.3f * stray.Size * rig.Mesh.Max.X), rig.Mesh.Max.Y * stray.Size, girth), new(UnitAnimator.Controller), rig);
        // Scales the body itself; the measures above were multiplied by Size already, so both have
        // to use the same factor.
        body.LocalScale = new(stray.Size);
        if (unit.isNPC)
        {
            body.Components.Add(new Performer());
            body.Components.Add(new Neck());
            MakeAttentive(body);
        }
        body.Components.Add(new TavroWayPointsCircular { nearDistanceFromTarget = 2.5f + stray.Size, medDistanceFromTarget = 3.5f + stray.Size,
            farDistanceFromTarget = 4.5f + stray.Size, totalWayPoint = 6 });
        stray.Furnish(body);
        return body;
    }

    /// <summary>What players build looks as in the bag, and stands on the ground as large as its place allows.</summary>
    private static SceneObject MakeBuilding(SOInteractableObjectData thing, float cells)
    {
        // It fills its cells and is never larger than life: a fence joins the next one, and a lamp is as high as all others.
        var mesh = Things.Find(thing.id);
        // The wider side on the ground decides. In one cell a table 1.2 wide gets 0.96 / 1.2 =
        // 0.8, and a lamp 0.5 wide would get 1.92 and stays at 1.
        float most = thing.buildingCategory == TGC.IslandObjectCategory.Wall ? 1 : 0.96f,
            size = MathF.Min(1, cells * most / MathF.Max(mesh.Max.X - mesh.Min.X, mesh.Max.Z - mesh.Min.Z));
        // Shifted by -Min.Y first and scaled after, so the lowest point is at 0 at any size.
        return new(thing.id) { Components = { new Model(mesh) { Offset = Matrix4x4.CreateTranslation(0, -mesh.Min.Y, 0) * Matrix4x4.CreateScale(size) } } };
    }

    private static Template Crop(string name, string crop, int stage, bool isWilted = false) => new(name, () =>
    {
        // A wilted crop asks for the same mesh as the healthy stage 1. Its tint and scale sit on
        // its own model and object, so they don't have to be in the mesh's name.
        var model = new Model(Kit.Mesh($"{crop} {stage}", () => Crops.Make(crop, stage)));
        if (isWilted)
            model.Tint.Colour = new(0.75f, 0.6f, 0.42f);
        var plant = new SceneObject(name) { LocalPosition = new(0, 0.05f, 0), LocalScale = new(isWilted ? 0.7f : 1), Components = { model } };
        // Glints and a sign mark what is ripe or wilted; healthy plants of stages 0 and 1 stand
        // bare.
        if (isWilted || stage == 2)
        {
            plant.Children.Add(new SceneObject("glints")
                { LocalPosition = new(0, 0.45f, 0), Components = { new Emitter(isWilted ? Particles.Withers : Particles.Glints) } });
            var sign = new Model(isWilted ? Kit.Mesh("Wilted sign", Fields.WiltedSign) : Kit.Mesh("Ripe sign", Fields.RipeSign)) { CastsShadow = false };
            // 1 / 0.7 undoes the plant's scale, so the wilted sign isn't shrunk with it. The
            // height is not undone: over a low wilted plant 0.45 + 0.32 = 0.77 becomes 0.54.
            plant.Children.Add(new SceneObject("sign")
                { LocalPosition = new(0, MathF.Max(model.Mesh.Max.Y, 0.45f) + 0.32f, 0), LocalScale = new(isWilted ? 1 / 0.7f : 1),
                    Components = { sign, new TavroObjectZigZag { zigZagThreshold = 0.05f, zigZagSpeed = 3 }, new TavroObjectLookAtObject() } });
        }
        return plant;
    });

    /// <summary>The colours of what is worn on the body: the cloth and its trimming.</summary>
    private static readonly Dictionary<string, (int Top, int Trim)> _clothes = new()
    {
        ["armorCloth"] = (0x7DB249, 0xFFF4DC), ["armorLeather"] = (0xA66C3B, 0xF6BE45), ["armorIron"] = (0x8E9AAC, 0xD5DEE8),
        ["armorSwift"] = (0x3D6FA8, 0xF6BE45), ["armorLamplight"] = (0x2F9C95, 0xFFD27A),
        ["sakuraOutfit"] = (0xF3A5BC, 0xFFF4DC), ["costumeRaincoat"] = (0xF6C83A, 0xD99A1C), ["costumePillow"] = (0xF3EBDD, 0xB9CBE0),
    };

    /// <summary>By its handle, forward.</summary>
    private static readonly Matrix4x4 _held = Matrix4x4.CreateScale(0.42f) * Matrix4x4.CreateTranslation(0, 0.3f, 0) * Kit.Forward;

    /// <summary>A can hangs from its handle, with the spout ahead.</summary>
    private static readonly Matrix4x4 _carried = Matrix4x4.CreateTranslation(-0.5f, -0.45f, 0) * Shape.Turn(76, 0, 0)
        * Matrix4x4.CreateScale(0.28f) * Matrix4x4.CreateTranslation(-0.07f, 0, 0);

    /// <summary>For their pictures hats are tilted a little.</summary>
    private static readonly Matrix4x4 _straight = Matrix4x4.CreateRotationZ(0.17f) * Matrix4x4.CreateRotationX(-0.32f);

    /// <summary>What is not worn like all others of its kind.</summary>
    private static readonly Dictionary<string, (Bone Bone, string Socket, Matrix4x4 Grip)> _wornApart = new()
    {
        // A pin in the hair, where a hat has room for it.
        ["accButton"] = (Bone.Head, "head",
            Matrix4x4.CreateRotationX(-0.75f) * Matrix4x4.CreateScale(0.13f) * Matrix4x4.CreateTranslation(0.1f, 0.06f, 0.17f)),
        // Beside a knot of hair, and across from the pin.
        ["headNothing"] = (Bone.Head, "head",
            Matrix4x4.CreateRotationZ(0.42f) * Matrix4x4.CreateScale(0.17f) * Matrix4x4.CreateTranslation(-0.15f, 0.105f, 0.11f)),
        // Round the neck, with its ends before the chest.
        ["accScarf"] = (Bone.Body, "", Matrix4x4.CreateScale(0.36f, 0.3f, 0.5f) * Matrix4x4.CreateTranslation(0, 0.735f, 0)),
    };

    private static Rig Dress(string usual, PlayerLook look, TGC.UnitExpression face)
    {
        string skin = look.SkinID != null && _skins.ContainsKey(look.SkinID) ? look.SkinID : usual;
        var hairdo = People.Hairdos.GetValueOrDefault(look.Hair ?? "");
        var hair = string.IsNullOrEmpty(look.HairColor) ? null : SOGameDatabase.core.GetColorPaletteData(PlayerLook.HairPalette)?.Find(look.HairColor);
        bool isDressed = _clothes.TryGetValue(look.Armor?.id ?? "", out var cloth);
        // && binds first: either nothing about the look has changed, or the skin is a stray, which
        // isn't dressed. Both take the plain face, so armour without an entry in _clothes leaves
        // the body as it is, unless the hair differs.
        if (!isDressed && hairdo == null && hair == null || Strays.All.ContainsKey(skin))
            return FaceOf(skin, face);
        // Skin, clothes, hairdo, hair colour and face all go into the name, since the maker
        // depends on all of them; leave one out, and two looks would share a name.
        return Kit.Rig($"{skin} {(isDressed ? look.Armor!.id : "")} {look.Hair} {look.HairColor} {face}", () =>
        {
            var who = ActorOf(skin);
            if (isDressed)
                who = who with { Top = Ink.Hex(cloth.Top), Trim = Ink.Hex(cloth.Trim) };
            // Palette colours are divided by 255 to bring them to 0 to 1. Hairdo is set even when
            // it is null, whatever the actor had.
            return People.Make(
                who with { Hairdo = hairdo, Hair = hair == null ? who.Hair : new Vector3(hair.color.R, hair.color.G, hair.color.B) / 255 }, face);
        });
    }

    /// <summary>Tools have a handle; whatever else is in the hand is simply held. Hats sit on the head, wings and luggage on the back.</summary>
    private static HeldThing? Grip(SOItemData item, bool isPutAway, bool isSecond)
    {
        if (Things.Find(item.id) is not { } mesh)
            return null;
        if (_wornApart.TryGetValue(item.id, out var place))
            return new(mesh, place.Bone, place.Socket, place.Grip);
        // Scaled first and moved after, so y and z are in the wearer's measure, not the item's.
        Matrix4x4 At(float size, float y, float z) => Matrix4x4.CreateScale(size) * Matrix4x4.CreateTranslation(0, y, z);
        // The order of the arms decides. Headgear and things for the back go by placement alone.
        // Seeds and cans come before isPutAway, so they stay in the arms or the hand even when put
        // away; another tool then goes on the back, turned by 2.4, and a second one by -2.4, so
        // that they cross. In use, a second tool, or one for the left hand alone, goes left.
        return (item.equipmentPlacement, item.weaponBaseData?.id) switch
        {
            (TGC.EquipmentPlacement.Headgear, _) => new(mesh, Bone.Head, "head", _straight * At(0.5f, 0.12f, -0.05f)),
            (TGC.EquipmentPlacement.Back, _) => new(mesh, Bone.Body, "back",
                At(item.equipmentSubCategory == TGC.EquipmentSubCategory.Wings ? 0.5f : 0.3f, 0.05f, -0.08f)),
            (_, null) => item.itemEffect.Length > 0 ? HandThings.In(isLeft: false, item.id) : null,
            (_, TGC.WeaponBase.Seed) => new(mesh, Bone.Body, "", At(0.3f, 0.62f, 0.42f)),      // in both arms
            (_, TGC.WeaponBase.Watering_Can) => new(mesh, Bone.ArmR, "hand.R", _carried),
            _ when isPutAway => new(mesh, Bone.Body, "back",
                Matrix4x4.CreateScale(0.42f) * Matrix4x4.CreateRotationZ(isSecond ? -2.4f : 2.4f) * Matrix4x4.CreateTranslation(0, 0.02f, -0.05f)),
            _ when isSecond || item.weaponBaseData is { leftHand: true, rightHand: false } => new(mesh, Bone.ArmL, "hand.L", _held),
            _ => new(mesh, Bone.ArmR, "hand.R", _held),
        };
    }
}
