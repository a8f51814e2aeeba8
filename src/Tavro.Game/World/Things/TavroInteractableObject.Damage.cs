using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What tools do to it: it shakes, it falls, it leaves something behind.</summary>
public abstract partial class TavroInteractableObject
{
    private const float FallTime = 2.5f, FallAngle = 92, ShakeTime = 0.5f;
    private const int MostSingles = 6;

    /// <summary>What this very thing holds, in place of what all of its kind leave behind: item ids with their quantities.</summary>
    [Names<SOItemData>] public (string Item, int Quantity)[] premadeLoots { get; init; } = [];

    /// <summary>Whether it minds a blow with this tool.</summary>
    public virtual bool IsWorkableWith(SOItemData tool) => CanBeTakenDown
        ? tool.weaponBaseData?.id == TGC.WeaponBase.Hammer
        : interactableSOData is { maxHP: not 0, islandObjectData: { } kind } && interactableObjectSaveData?.IsHitable() == true
            && tool.weaponBaseData is { } weapon && kind.IsInteractableByWeaponBase(weapon.id, tool.subCategory);

    /// <summary>A blow with something that it minds.</summary>
    public virtual void TakeHit(TavroCharacter character, SOItemData tool)
    {
        if (!CanBeTakenDown)
            GetDamage(Math.Max(1, (int)character.combatData.interactableObjectPower), character.Object);
        else if (character.player is { } player)
            TakeDown(player);
    }

    /// <summary>What cannot be broken only shakes. What is broken already, by an arrow of the same moment, is not broken again.</summary>
    /// <param name="isFelt">It stops the arm that strikes. What a spell does by itself holds nobody up.</param>
    public void GetDamage(int damage, SceneObject attacker, bool isFelt = true)
    {
        if (interactableObjectSaveData is not { state: not TGC.IslandObjectState.Destroyed } record || interactableSOData is not { } data)
            return;
        if (isFelt)
            attacker.Find<TavroCharacter>()?.HitStun(TGC.HitStunDelay.Normal);
        Show(data.hitVFX, data.hitVFXOffset, data.hitCue);
        TavroWorldNews.PointsChanged.Raise((damage, Object.Position + new Vector3(0, PromptHeight, 0), TavroWorldNews.Points.Damage));
        if (record.currentHP != -1)
        {
            record.currentHP = Math.Max(0, record.currentHP - damage);
            TavroWorldNews.ThingWorn.Raise((this, record.currentHP, data.maxHP));
            if (record.currentHP == 0)
            {
                DestroyThisObject(attacker);
                return;
            }
        }
        if (data.IsShakingAfterGotHit)
            Object.Spin(AwayFrom(attacker), data.shakePower.Length(), ShakeTime).With(Ease.Punch);
    }

    /// <summary>Breaks it. From now on it is gone for the save, and what it held lies there, however long it takes to fall.</summary>
    public void DestroyThisObject(SceneObject attacker)
    {
        if (interactableObjectSaveData is not { } record || interactableSOData is not { } data)
            return;
        record.IsDestroying = true;
        record.state = TGC.IslandObjectState.Destroyed;
        spawner?.KeepDayOfDeath();
        int level = Math.Clamp(record.level, 1, Math.Max(1, data.upgradeData.Length));
        var loots = premadeLoots.Length > 0
            ? [.. SOGameDatabase.core.GetItems(premadeLoots).Select(static loot => new TavroMaterialData { item = loot.Item, quantity = loot.Quantity })]
            : data.upgradeData.ElementAtOrDefault(level - 1)?.drops ?? [];
        SpawnLoot(loots, delay: data.IsFallingOnDestroy ? FallTime : 0);
        if (record.mode != TGC.IslandObjectMode.Premade)
            Save.Islands.RemoveIslandInteractableObject(this, record.islandID);
        if (!data.IsFallingOnDestroy)
        {
            DestroyThisObjectCompleted();
            return;
        }
        SetSolid(false);
        GameLoop.Current.Sound.Play(data.destroyingCue, Object.Position);
        Tweens.Stop(Object);
        Object.Spin(AwayFrom(attacker), FallAngle, FallTime).With(Ease.QuadIn).Then(DestroyThisObjectCompleted);
    }

    /// <summary>Ends the fall: it lies there, and shows what became of it.</summary>
    internal void DestroyThisObjectCompleted()
    {
        if (interactableObjectSaveData is not { IsDestroying: true } record || interactableSOData is not { } data)
            return;
        record.IsDestroying = false;
        Show(data.destroyedVFX, data.destroyedVFXOffset, data.destroyedCue);
        if (record.mode == TGC.IslandObjectMode.Premade)
            Object.Active = false;
        else
            TavroWorldMgr.core?.RemoveIslandInteractableObject(this);
    }

    private void Show(Template? effect, Vector3 offset, string cue)
    {
        if (effect != null)
            Pools.Game.Spawn(effect, Object.Position + offset);
        if (cue.Length > 0)
            GameLoop.Current.Sound.Play(cue, Object.Position);
    }

    /// <summary>A few things come out one by one, many in small heaps.</summary>
    private void SpawnLoot(IReadOnlyList<TavroMaterialData> drops, float delay)
    {
        var pieces = new List<(SOItemData, int)>();
        foreach (var drop in drops)
            for (int left = drop.item == null ? 0 : drop.quantity, share = (left + MostSingles - 1) / MostSingles; left > 0; left -= share)
                pieces.Add((drop.item!, Math.Min(left, share)));
        TavroItemObjectLootSpawner.Drop(Object.Position + Vector3.UnitY * 0.4f, pieces, delay: delay);
    }

    // ---- what players have placed

    /// <summary>The hammer takes it away, and nothing else does.</summary>
    protected virtual bool CanBeTakenDown => interactableObjectSaveData is { mode: TGC.IslandObjectMode.UGC };

    protected TavroIslandObjectUIKeyAction TakeDownAction =>
        new("Destroy", TakeDown) { Key = 3, State = TGC.UnitState.HammeringWall, Tool = TGC.WeaponBase.Hammer };

    /// <summary>Whoever built it gets it back; not while somebody sits on it.</summary>
    protected virtual void TakeDown(TavroPlayer player)
    {
        if (interactedPlayer != null)
        {
            Tremble();
            return;
        }
        TavroVFXResources.Play("dust", Object.Position, TavroAudioResources.buildingDestroyCue);
        if (interactableSOData?.itemData is { } item)
            TavroItemObject.Spawn(item, 1, Object.Position + Vector3.UnitY * 0.4f, waits: true);
        TavroWorldMgr.core!.RemoveIslandInteractableObject(this);
    }

    /// <summary>The axis, in its own space, about which it leans away from somebody.</summary>
    private Vector3 AwayFrom(SceneObject attacker)
    {
        var away = (Object.Position - attacker.Position) with { Y = 0 };
        away = away.LengthSquared() < 0.0001f ? Vector3.UnitX : Vector3.Normalize(away);
        return Vector3.Transform(Vector3.Cross(Vector3.UnitY, away), Quaternion.Conjugate(Object.Rotation));
    }
}
