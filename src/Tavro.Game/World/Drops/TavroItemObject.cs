using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Something that lies on the ground. It pops out, comes to rest, and flies into the pocket of an avatar who is near and has room.</summary>
public sealed class TavroItemObject : TavroBehaviour
{
    /// <summary>How large they are drawn, and the bulk that none has more of: some would be as large as whoever has lost them.</summary>
    private const float Size = 0.62f, MostBulk = 0.55f;

    private const float Gravity = 14, dropItemsMagnetRadius = 7, FlightTime = 0.25f, FlightRise = 0.5f, RestsFor = 0.55f, IgnoreTime = 5;

    private Vector3 _velocity;
    private readonly TavroSoulStrikeEffect _flight = new() { targetOffset = new(0, 0.7f, 0) };
    private float _age, _ground, _ignoredFor, _size = Size;

    /// <summary>How far its middle rests over the ground: what is long would stick in it.</summary>
    private float _rise = 0.28f;
    private bool _isRefused;

    /// <summary>Whom it waits for, when the other one was given his own.</summary>
    private TavroPlayer? _owner;

    public required SOItemData itemData { get; init; }
    public int quantity { get; init; } = 1;

    /// <summary>The record that it is, when it is one of its kind.</summary>
    [NamesNothing] public string embededSaveId { get; init; } = "";
    public TavroSavePlayer.LootSaveData? lootSaveData { get; private set; }

    /// <summary>It belongs to somebody whose bag was full: it lies there until there is room for it, and not only today.</summary>
    public bool Waits { get; init; }

    /// <summary>Who threw it away: once his bag is closed he has some time to walk off, or he gets it back.</summary>
    public TavroPlayer? ignoredPlayer { get; set; }

    /// <param name="delay">It is there at once, and seen after this time.</param>
    public static void Spawn(
        SOItemData item, int quantity, Vector3 place, string embededSaveId = "", bool pops = true, TavroPlayer? ignored = null, float delay = 0,
        bool waits = false) =>
        Spawn(
            new()
            {
                itemData = item, quantity = quantity, embededSaveId = embededSaveId, ignoredPlayer = ignored, Waits = waits, _age = -delay,
                _owner = waits && ignored != null && TavroMainController.Owners(ignored, item).Count > 1 ? ignored : null,
            },
            place, pops);

    /// <summary>Lays it down again where it lay when its players left.</summary>
    public static void Restore(TavroSavePlayer.LootSaveData record) =>
        Spawn(
            new()
            {
                itemData = record.itemData!, quantity = record.quantity, embededSaveId = record.embededSaveId, lootSaveData = record,
                Waits = record.dropDay == TavroSavePlayer.LootSaveData.AnyDay, _owner = TavroPlayerController.core?.GetPlayer(record.owner),
            },
            record.position, pops: false);

    private static void Spawn(TavroItemObject loot, Vector3 place, bool pops)
    {
        var item = loot.itemData;
        var thing = item.itemObject?.Build() ?? new SceneObject("");
        if (thing.Find<Model>() is { Mesh: var mesh } && mesh.Max - mesh.Min is var room)
        {
            loot._size = MathF.Min(Size, MostBulk / MathF.Cbrt(room.X * room.Y * room.Z));
            loot._rise = MathF.Max(loot._rise, -mesh.Min.Y * loot._size);
        }
        thing.Name = $"loot {item.id}";
        (thing.LocalPosition, thing.LocalScale) = (place, new(loot._age < 0 ? 0 : loot._size));
        thing.Components.Add(loot);
        if (pops)
        {
            float angle = Random.Range(0, MathF.Tau), speed = Random.Range(1, 2.2f);
            loot._velocity = new(MathF.Cos(angle) * speed, 4.6f, MathF.Sin(angle) * speed);
        }
        thing.Spawn();
        loot.KeepRecord();
    }

    protected override void OnStart()
    {
        _ground = GroundBelow();
        Object.Add(_flight);
    }

    protected override void OnUpdate()
    {
        _age += Clock.Delta;
        if (_age < 0)
            return;
        Object.LocalScale = new(_size);
        if (ignoredPlayer is { HasActiveMenu: false } && (_ignoredFor += Clock.Delta) >= IgnoreTime)
            ignoredPlayer = null;
        if (_flight.IsAnimating)
            return;
        Fall();
        Object.Yaw += 70 * Clock.Delta;
        if (_age > RestsFor && _velocity == default && FindTaker() is { } taker)
            FlyTo(taker);
    }

    /// <summary>Apart from the look around: what it hands on would be made anew in every step there.</summary>
    private void FlyTo(TavroCharacterPlayer taker) => _flight.Animate(taker.Object, FlightRise, FlightTime, () => GoIntoPocket(taker));

    /// <summary>Notes that it lies here today. It is in the save from the moment it drops, however its players leave.</summary>
    public void KeepRecord()
    {
        if (TavroIslandManager.core?.currentIslandSOData is not { } island || TavroUserData.GetSelectedPlayerData() is not { } save)
            return;
        lootSaveData ??= save.Islands.AddNewIslandLoot(itemData, quantity, Object.Position, island.id, embededSaveId, save.currentDay);
        lootSaveData.dropDay = Waits ? TavroSavePlayer.LootSaveData.AnyDay : save.currentDay;
        lootSaveData.owner = _owner?.SaveID ?? lootSaveData.owner;      // he may play again another day
    }

    /// <summary>Moves it to another place.</summary>
    public void PutDown(Vector3 place)
    {
        Object.Position = place;
        _ground = GroundBelow();
    }

    private void Fall()
    {
        float rest = _ground + _rise + 0.05f * MathF.Sin(_age * 3);
        if (_velocity == default)
        {
            Object.SetPositionY(rest);
            return;
        }
        _velocity.Y -= Gravity * Clock.Delta;
        var place = Object.Position + _velocity * Clock.Delta;
        Object.Position = place;
        _ground = GroundBelow();
        if (place.Y <= _ground + _rise && _velocity.Y < 0)
            _velocity = default;
    }

    private float GroundBelow() => GameLoop.Current.Physics.Ground(Object.Position, out var hit) ? hit.Point.Y : 0;

    /// <summary>The nearest who has room.</summary>
    private TavroCharacterPlayer? FindTaker()
    {
        bool isRefused = false;
        float reach = dropItemsMagnetRadius;
        TavroCharacterPlayer? nearest = null;
        foreach (var owner in TavroPlayerController.core?.players ?? [])
        {
            if (owner == ignoredPlayer || _owner != null && owner != _owner || owner.HasActiveMenu
                || owner.character is not { } character || !character.IsActive()
                || Vector3.Distance(character.Object.Position, Object.Position) is var distance && distance > dropItemsMagnetRadius)
                continue;
            if (HasRoom(owner))
            {
                if (distance <= reach)
                    (nearest, reach) = (character, distance);
                continue;
            }
            isRefused = true;
            if (!_isRefused)
                owner.TellInventoryFull();
        }
        _isRefused = isRefused;      // he hears it once for each time that he comes near
        return nearest;
    }

    private bool HasRoom(TavroPlayer player) =>
        TavroUserData.GetSelectedPlayerData()?.Items.IsInventoryFull(player.SaveID, itemData, quantity) == false;

    private void GoIntoPocket(TavroCharacterPlayer taker)
    {
        if (!HasRoom(taker.player!))
        {
            _velocity = new(0, 2, 0);      // the bag was filled while it flew
            return;
        }
        var save = TavroUserData.GetSelectedPlayerData()!;
        var player = taker.player!;
        if (lootSaveData != null)
            save.Islands.RemoveIslandLoot(lootSaveData);
        if (save.Items.PickUp(embededSaveId, player.SaveID))
            TavroMainController.core?.ShowAddedItem(player, itemData, quantity);
        else
            TavroMainController.core?.AddItem(player, itemData, quantity);
        GameLoop.Current.Sound.Play(TavroAudioResources.cue_default_goesToPocket, Object.Position);
        Object.Destroy();
    }
}
