using System.Numerics;
using Tavro.Engine;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>What it does with its hands: blows, farming, eating, carrying.</summary>
public partial class TavroCharacter
{
    private readonly Routine _farming = new();
    private SOItemData? _meal;
    private int _combo;

    /// <summary>Strikes with what it holds. Seeds are sown instead.</summary>
    public void AttackTowards(Vector3 way)
    {
        if (!IsCanDoAction)
            return;
        if (way != default)
            Object.TurnTowards(way);
        if (currentUsedWeaponItemData is not { } weapon)
            return;
        if (weapon.IsSeed())
        {
            FarmingAction();
            return;
        }
        ShowWeapon();
        _combo = weapon.weaponBaseData?.isComboAttack == true ? _combo % 3 + 1 : 1;
        animator.Set("AttackCombo", _combo);
        ChangeState(Attack);
        GameLoop.Current.Sound.Play(weapon.IsFarmingTool() ? "swing_light" : "swing_heavy", Object, volume: 0.7f);
    }

    /// <summary>The blow lands.</summary>
    private void Hit()
    {
        if (currentUsedWeaponItemData is not { } weapon)
            return;
        if (weapon.IsFarmingTool())
            FarmingAction();
        else
            TavroWorldMgr.core?.HitInFront(this, weapon);
    }

    // ---- farming

    /// <summary>Works all cells that the tool can work on, one a step. Another request waits until this one is done.</summary>
    public void FarmingAction() => _farming.Enqueue(IEFarmingAction(), this);

    private IEnumerator<Wait> IEFarmingAction()
    {
        if (player == null || currentUsedWeaponItemData is not { } tool)
            yield break;
        var selector = player.gridAreaSelector;
        selector.UpdateSelectorPosition();
        var cells = selector.Cells.Where(selector.IsCellValid).Reverse().ToList();
        if (tool.weaponBaseData?.id == TGC.WeaponBase.Watering_Can && !SpendWater())
            yield break;

        int worked = 0;
        foreach (var cell in cells)
        {
            // The cell may have been worked by the other player meanwhile.
            if (!selector.IsCellValid(cell))
                continue;
            Work(tool, cell, isHeard: worked++ % 2 == 0);
            yield return Wait.Frame;
            if (tool != currentUsedWeaponItemData)
                yield break;
        }
    }

    private bool SpendWater()
    {
        int needed = SOGameConfig.core.FARM_WATER_CONSUMPTION;
        if (currentUsedWeaponSaveData is not { } can || can.curAmmunition < needed)
        {
            player!.RequestNotification("drop", $"<color=#E2604A>{GameLoop.Current.Terms.Translate("Notification/NotEnoughWater")}</color>");
            return false;
        }
        can.curAmmunition -= needed;
        TavroUserData.GetSelectedPlayerData()!.ItemsChanged();
        return true;
    }

    private void Work(SOItemData tool, Vector3 cell, bool isHeard)
    {
        var world = TavroWorldMgr.core!;
        var plot = world.GetPlot(cell);
        string cue = "";
        if (tool.IsSeed())
        {
            if (plot != null && tool.seedData != null && UseSeed(tool))
            {
                plot.Plant(tool.seedData);
                cue = TavroAudioResources.farm_plantSeedCue;
                TavroVFX.Play("plant", cell);
            }
        }
        else
            switch (tool.weaponBaseData?.id)
            {
                case TGC.WeaponBase.Hoe:
                    world.MakePlot(cell);
                    TavroVFX.Play("dust", cell);
                    world.DropHoeLoot(cell);
                    cue = TavroAudioResources.farm_hoeGroundCue;
                    break;
                case TGC.WeaponBase.Watering_Can:
                    plot?.SetWatered();
                    TavroVFX.Play("splash", cell);
                    cue = TavroAudioResources.farm_plantWateredCue;
                    break;
                case TGC.WeaponBase.Shovel:
                    if (plot != null)
                        world.RemoveIslandInteractableObject(plot);
                    TavroVFX.Play("dust", cell);
                    cue = TavroAudioResources.shovel_Cue;
                    break;
                case TGC.WeaponBase.Sickle:
                    plot?.CollectPayout(player!, dropToInventory: false);
                    TavroVFX.Play("harvest", cell);
                    cue = TavroAudioResources.farm_harvestCue;
                    break;
            }
        if (isHeard && cue.Length > 0)
            GameLoop.Current.Sound.Play(cue, cell);
    }

    /// <summary>Takes one from the hand; with the last one the hand is empty.</summary>
    private bool UseSeed(SOItemData seed) => TavroUserData.GetSelectedPlayerData()!.UseItemData(EquipmentId, seed, 1) == 1;

    private void Pour()
    {
        bool isEmpty = currentUsedWeaponSaveData is not { curAmmunition: > 0 };
        TavroVFX.Play(isEmpty ? "drip" : "pour", Object.Position + Object.Forward * 0.7f + Vector3.UnitY * 0.55f,
            isEmpty ? TavroAudioResources.farm_poringWaterEmptyCue : TavroAudioResources.farm_pouringWaterCue);
    }

    // ---- work on a thing before it

    /// <summary>For these it needs both hands; for the others, the tool that is in one.</summary>
    private static readonly HashSet<TGC.UnitState> _withBothHands = [Harvesting, Planting, Petting, PickUp, PullingUp, Gathering];

    private Action? _work;

    /// <summary>Walks up to a thing and works on it; the clip says when the deed is done. False: it is busy with something else.</summary>
    public bool Work(TGC.UnitState state, TavroInteractableObject target, Action deed)
    {
        if (!IsCanDoAction)
            return false;
        if (Vector3.Distance(target.Object.Position, Object.Position) > target.ArmLength)
            MoveTo(target.Object.Position, Begin, target.ArmLength);
        else
            Begin();
        return true;

        void Begin()
        {
            if (!IsCanDoAction || !target.IsLive())
                return;
            Face(target.Object.Position);
            if (_withBothHands.Contains(state))
                PutWeaponAway();
            else
                ShowWeapon();
            ChangeState(state);
            _work = () =>
            {
                if (target.IsLive())
                    deed();
            };
        }
    }

    private void FinishWork()
    {
        var work = _work;
        _work = null;
        work?.Invoke();
    }

    // ---- eating and drinking

    /// <summary>The effect comes when the clip says that it is swallowed, and only if the item is still there.</summary>
    public bool EatOrDrink(SOItemData item)
    {
        if (!IsCanDoAction)
            return false;
        _meal = item;
        ChangeState(item.isLiquid ? Drink : Eat);
        return true;
    }

    private void Consume()
    {
        var item = _meal;
        _meal = null;
        if (item == null || player == null || TavroUserData.GetSelectedPlayerData()!.UseItemData(player.SaveID, item, 1) != 1)
            return;
        GameLoop.Current.Sound.Play(item.isLiquid ? TavroAudioResources.drink_Cue : TavroAudioResources.eat_Cue, Object);
        foreach (var effect in item.itemEffect)
        {
            float amount = combatData.Amount(effect);
            if (effect.attribute == TGC.UnitAttributes.Health)
                ChangeHealth(amount);
            else if (effect.attribute == TGC.UnitAttributes.Mana)
                HealMana(amount);
            else if (effect.attribute == TGC.UnitAttributes.Stamina)
                HealStamina(amount);
        }
        TavroVFX.Play("heal", Object.Position + Vector3.UnitY);
    }

    // ---- carrying

    /// <summary>What it holds above its head.</summary>
    public TavroInteractableObject? CarriedObject { get => field.Live(); private set; }
    public bool IsCarrying => CarriedObject != null;

    public void Carry(TavroInteractableObject item)
    {
        if (!IsCanDoAction)
            return;
        CarriedObject = item;
        item.BeCarried(this);
        ChangeState(Carrying);
        animator.Set("PoseState", 2);
    }

    /// <summary>Puts it down before its feet.</summary>
    public void DropCarriedItem()
    {
        if (CarriedObject is not { } item)
            return;
        CarriedObject = null;
        item.BePutDown(GameLoop.Current.Physics.SnapToGround(Object.Position + Object.Forward * 0.9f + Vector3.UnitY));
        animator.Set("PoseState", currentUsedWeaponItemData != null && IsWeaponShown ? 1 : 0);
        animator.Clear("IsCarrying");
        if (curState == Carrying)
            ChangeState(Idle);
    }
}
