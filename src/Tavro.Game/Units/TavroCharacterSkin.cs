using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>What one sees of a unit: its body with its face, what hangs on it and shines about it, and the dark below its feet.</summary>
public sealed class TavroCharacterSkin : TavroBehaviour
{
    private const float PoseTime = 0.225f, ImagesEvery = 0.07f;

    /// <summary>How far the dark below their feet reaches, by the size that their data gives them.</summary>
    private static readonly float[] _shades = [0, 0.4f, 0.55f, 0.85f, 1.3f];

    private static readonly Template _usualNightLight = new("night light", static () => new("night light")
    {
        Components = { new Lamp(new(1, 0.78f, 0.5f), 6) { Power = 0.95f, HasHalo = false } },
    });

    private static readonly Template _afterImage = new("after-image", static () => new("after-image")
    {
        Components =
        {
            new Figure(new Rig()) { CastsShadow = false, Shade = 0 },
            new TavroObjectFadeOut { showDelay = 0, fadeOutDelay = 0.3f, maxAlpha = 0.6f },
        },
    });

    /// <summary>How an item is held or worn: whether it is put away, and whether it is the second of a pair.</summary>
    public static Func<SOItemData, bool, bool, HeldThing?> GripOf { get; set; } = static (_, _, _) => null;

    /// <summary>The body of a unit that looks like this, with this face.</summary>
    public static Func<SOUnitData, PlayerLook, TGC.UnitExpression, Rig?> BodyOf { get; set; } = static (_, _, _) => null;

    private readonly List<HeldThing> _shown = [];

    /// <summary>One for each piece of clothing, and the last for the skin.</summary>
    private readonly (Template? Look, SceneObject? Shown)[] _auras = new (Template?, SceneObject?)[TavroCharacterEquipment.Clothing.Length + 1];

    private TavroCharacter _character = null!;
    private TavroCharacterEquipment _equipment = null!;
    private Figure _figure = null!;

    /// <summary>Looks and face of the body that one sees: it is asked for in every change of state.</summary>
    private (PlayerLook, TGC.UnitExpression)? _shownLooks;

    /// <summary>Of somebody without a player, and so without a record.</summary>
    private PlayerLook _ownLook;
    private SceneObject? _nightLight;
    private TavroObjectSpriteGhosting? _afterImages;
    private Tween? _posing;

    /// <summary>It comes with any hair, in any colour: of a crowd, no two are alike.</summary>
    public bool randomizeSkin { get; set; }

    /// <summary>How the animator holds its arms.</summary>
    private enum PoseState { HandsFree, WeaponOut, Holding, Pushing }

    protected override void OnWake()
    {
        _character = Get<TavroCharacter>();
        _equipment = Get<TavroCharacterEquipment>();
        _figure = Get<Figure>();
    }

    protected override void OnStart()
    {
        if (randomizeSkin)
            RandomizeSkin();
    }

    private PlayerLook Look => TriedOn ?? _character.player?.playerSaveData?.Look ?? _ownLook;

    /// <summary>Gives it other hair, in another colour. A player keeps it.</summary>
    public void RandomizeSkin()
    {
        var colors = SOGameDatabase.core.GetColorPaletteData(PlayerLook.HairPalette)!.colorPalettes;
        var look = Look with { Hair = Random.Pick(SOGameDatabase.core.allHairData).id, HairColor = Random.Pick(colors).colorName };
        if (_character.player?.playerSaveData is { } record)
            record.Look = look;
        else
            _ownLook = look;
        ShowOutfit();
    }

    /// <summary>What he has on before a mirror while he makes up his mind. His record knows nothing of it; null takes it off again.</summary>
    public PlayerLook? TriedOn
    {
        get;
        set
        {
            field = value;
            ShowOutfit();
        }
    }

    /// <summary>What is seen of its clothes: a costume covers what is worn below it, which goes on helping.</summary>
    private SOItemData? Seen(TGC.EquipmentCategory kind) => kind switch
    {
        TGC.EquipmentCategory.Armor => Look.Armor,
        TGC.EquipmentCategory.Headgear => Look.Headgear,
        _ => Look.Accessory,
    } ?? _equipment.GetWorn(kind);

    /// <summary>Dresses it anew, and gives it in its hand what it has there now.</summary>
    internal void ShowOutfit()
    {
        ShowFace();
        // What others have put into its hands stays there.
        foreach (var thing in _shown)
            _figure.Held.Remove(thing);
        _shown.Clear();
        // Nobody takes a hoe to bed, and some work needs both hands.
        var (weapon, state, hasHandsFree) = (_equipment.currentUsedWeaponItemData, _character.curState, _equipment.HasHandsFree || _equipment.IsOutOfSight);
        bool isShown = state != TGC.UnitState.Sleep && (_equipment.CanBeSheathed || !hasHandsFree && !TavroCharacter.NeedsFreeHands(state));
        bool isPutAway = _equipment.IsWeaponSheathed || hasHandsFree;
        var held = isShown ? Wear(weapon, isPutAway) : null;
        _equipment.currentWeaponObject_Right?.Shown = held;
        if (isShown && weapon?.weaponBaseData is { rightHand: true, leftHand: true })
            Wear(weapon, isPutAway, isSecond: true);
        Wear(_equipment.Rune);
        Wear(Seen(TGC.EquipmentCategory.Headgear));
        Wear(Seen(TGC.EquipmentCategory.Accessory));
        if (state is TGC.UnitState.Eat or TGC.UnitState.Drink)
            Wear(_character.eating.currentUsedItemData);
        ShowAuras();
        TakePose(_character.carrying.isCarryingItem || !hasHandsFree && weapon?.IsSeed() == true ? PoseState.Holding
            : state == TGC.UnitState.Pushing ? PoseState.Pushing
            : _equipment.IsWeaponShowing && !hasHandsFree ? PoseState.WeaponOut : PoseState.HandsFree);

        HeldThing? Wear(SOItemData? item, bool isPutAway = false, bool isSecond = false)
        {
            if (item == null || GripOf(item, isPutAway, isSecond) is not { } thing || _equipment.IsInCoat && thing.Bone == Bone.Body)
                return null;
            _shown.Add(thing);
            _figure.Held.Add(thing);
            return thing;
        }
    }

    internal void ShowFace()
    {
        _character.expressions.ShowEyes();
        var look = Look with { Armor = Seen(TGC.EquipmentCategory.Armor) };
        var face = _character.expressions.Face;
        if (_character.unitSOData is not { } unit || _shownLooks == (look, face))
            return;
        _shownLooks = (look, face);
        if (BodyOf(unit, look, face) is { } body)
            _figure.Rig = body;
    }

    /// <summary>Its arms find their new place softly.</summary>
    private void TakePose(PoseState pose)
    {
        var animator = _character.animator;
        float from = animator.Get(UnitFlag.PoseState), to = (float)pose;
        if (from == to && _posing is not { IsRunning: true })
            return;
        _posing?.Stop();
        _posing = Tweens.Value(this, from, to, PoseTime, value => animator.Set(UnitFlag.PoseState, value)).With(Ease.Linear);
    }

    // ---- about it

    /// <summary>What shines or falls off what it wears: each piece has its own.</summary>
    internal void ShowAuras()
    {
        var clothing = TavroCharacterEquipment.Clothing;
        for (int i = 0; i < clothing.Length; i++)
        {
            var worn = Seen(clothing[i]);
            ShowAura(ref _auras[i], worn?.equipmentAuraVFX, worn?.equipmentAuraOffset ?? default);
        }
        ShowAura(ref _auras[^1], SOGameDatabase.core.GetPlayerSkinData(Look.SkinID ?? "")?.auraVFX, default);
    }

    private void ShowAura(ref (Template? Look, SceneObject? Shown) aura, Template? look, Vector3 offset)
    {
        if (_character.IsHidden)
            look = null;
        if (aura.Look == look)
            return;
        TavroVFXResources.End(aura.Shown);
        aura = (look, TavroVFXResources.Begin(look, Object));
        aura.Shown?.LocalPosition = offset;
    }

    public void ShowShadow() => _figure.Shade = _shades[(int)(_character.unitSOData?.shadowType ?? TGC.UnitShadow.Normal)];
    public void HideShadow() => _figure.Shade = 0;

    /// <summary>A light of its own, which is seen when lamps are.</summary>
    public void AddNightLight()
    {
        if (_character.unitSOData is { } unit && !_nightLight.IsLive())
            _nightLight = Pools.Game.Spawn(unit.customNightLight ?? _usualNightLight, unit.nightLightOffset, Object);
    }

    public void RemoveNightLight()
    {
        if (_nightLight.Live() is { } light)
            Pools.Game.Despawn(light);
        _nightLight = null;
    }

    /// <summary>Leaves pale images behind while it rolls, which fade at once.</summary>
    internal void LeaveAfterImages(bool on)
    {
        if (on && _afterImages == null)
            Object.Add(_afterImages = new() { ghostObject = _afterImage, target = Object, animDelay = ImagesEvery, Dress = LookLikeMe });
        _afterImages?.Enabled = on;
    }

    private void LookLikeMe(SceneObject ghost)
    {
        var image = ghost.Get<Figure>();
        image.Rig = _figure.Rig;
        image.Pose = Get<Animated>().Picture.At(1);
        image.Lift = _figure.Lift;
        image.Tint.Colour = new(0.9f, 1, 1.1f);
        image.Tint.Flash = new(0, 0.07f, 0.16f);
        image.Held.Clear();
        image.Held.AddRange(_figure.Held);
    }
}
