using System.Numerics;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Chooses the thing before a player that his keys mean now, and does with it what he presses. A plate over the thing shows it.</summary>
public sealed class TavroIslandObjectActionSelector : TavroBehaviour
{
    private const float NearestAhead = 0.45f, LooksEvery = 0.1f, selectorDelay = 1, MostHeight = 3,
        AtHisFeet = 0.75f, Behind = -0.35f, Beside = 1.3f, BehindHisBack = 5, OnlyWithTool = 10, ForTheOther = 20, AtBlows = 5;

    private static readonly string[] _keys = ["Interact1", "Interact2", "Interact3", "Interact4"];

    private readonly List<TavroIslandObjectUIKeyAction> _actions = [];
    private List<TavroIslandObjectUIKeyAction> _offers = [], _bestOffers = [];
    private TavroPlayer _player = null!;
    private float _untilNextLook;

    /// <summary>What his keys mean; null for nothing.</summary>
    public TavroInteractableObject? Target { get; private set; }

    /// <summary>What can be done with it, in the order of its prompts. The other player may be the one who does it.</summary>
    public IReadOnlyList<TavroIslandObjectUIKeyAction> Actions => _actions;

    protected override void OnWake() => _player = Get<TavroPlayer>();

    /// <summary>The key of a prompt, counted from above; null when there are not so many.</summary>
    public string? KeyAt(int place) => place < _actions.Count ? KeyOf(_actions[place]) : null;

    /// <summary>True when a prompt's key was pressed: it has done its work.</summary>
    public bool ReadKeys()
    {
        // Another player may have taken it since the last look.
        if (Target is { Object.IsActive: false })
            Choose(null);
        foreach (var action in _actions)
            if (action.IsFor(_player) && _player.baseInput.KeyDown(KeyOf(action)))
            {
                _player.baseInput.Spend(KeyOf(action));
                Begin(action);
                return true;
            }
        return false;
    }

    /// <summary>True when what he holds has found its use at the thing before him.</summary>
    public bool UseHand()
    {
        foreach (var action in _actions)
            if (action.IsForHand && action.IsFor(_player))
            {
                Begin(action);
                return true;
            }
        return false;
    }

    public static string KeyOf(TavroIslandObjectUIKeyAction action) => _keys[action.Key];

    private void Begin(TavroIslandObjectUIKeyAction action)
    {
        var (character, target) = (_player.character!, Target!);
        // Who has fenced himself in pulls up with his hands what would take a tool: it may be for sale outside only.
        bool isByHand = action.Tool is { } tool && character.equipment.currentUsedWeaponItemData?.weaponBaseData?.id != tool;
        if (isByHand && !TavroPlayerController.IsShutIn(character.Object.Position))
        {
            var terms = GameLoop.Current.Terms;
            _player.Warn("Notification/NeedEquipment", detail: terms.Colon + terms.Translate($"WeaponBases/{action.Tool}"));
            return;
        }
        Choose(null);
        _untilNextLook = selectorDelay;
        _player.characterActionNetwork!.Interact(isByHand ? TGC.UnitState.PullingUp : action.State, target, () => action.Do(_player));
    }

    protected override void OnUpdate()
    {
        var character = _player.character;
        bool mayAct = (character?.IsCanInteract() == true || IsPushing) && _player.gameGlobalInput.IsActionKeyEnabled;
        _untilNextLook -= Clock.Delta;
        if (!mayAct)
            Choose(null);
        else if (_untilNextLook <= 0)
        {
            _untilNextLook = LooksEvery;
            Choose(FindTarget(character!));
        }
    }

    /// <summary>Whoever leans against a thing can do nothing else than let go of it.</summary>
    private bool IsPushing => _player.character is { curState: TGC.UnitState.Pushing };

    /// <summary>Somebody is after him, and near.</summary>
    private static bool IsAtBlows(TavroCharacter character)
    {
        foreach (var foe in character.targeting.enemyFoundInSight)
            if (!foe.isStaticObject && foe.targeting.currentTargetAttack == character.Object && character.FlatDistance(foe.Object.Position) < AtBlows)
                return true;
        return false;
    }

    private TavroInteractableObject? FindTarget(TavroCharacter character)
    {
        // A great one leaves no time for anything else, and others none for a chat or for mushrooms. But one may run for a ring, or pull a lever.
        if (TavroPlayerController.FindGreatFoe(character) != null)
            return null;
        bool isAtBlows = IsAtBlows(character);
        TavroInteractableObject? best = null;
        float bestCost = float.MaxValue;
        var objects = TavroWorldMgr.core?.Objects;
        for (int i = 0; i < objects?.Count; i++)
        {
            var item = objects[i];
            if (isAtBlows && item is TavroInteractableObjectDialogTrigger or TavroInteractableObjectPickup)
                continue;
            var way = (item.Object.Position - character.Object.Position) with { Y = 0 };
            float distance = way.Length(), ahead = distance > 0.01f ? Vector3.Dot(way / distance, character.Object.Forward) : 1;
            bool isBehind = ahead < Behind && distance > AtHisFeet;
            if (distance > item.Reach || !item.Object.IsActive || MathF.Abs(item.Object.Position.Y - character.Object.Position.Y) > MostHeight
                || isBehind && !(item is TavroInteractableObjectDialogTrigger && distance < Beside)
                || IsPushing && item.interactedPlayer != _player || !HasOffers(item))
                continue;
            // What he looks at comes before what stands beside him, and that before a villager at his shoulder whom he looks past.
            float cost = distance - ahead * NearestAhead + (isBehind ? BehindHisBack : 0);
            // And a lamp that a hammer could take down never comes before the bed behind it, unless he holds the hammer.
            if (!_offers.Exists(static action => action.Tool == null)
                && (character.equipment.currentUsedWeaponItemData is not { } held || !item.IsWorkableWith(held)))
                cost += OnlyWithTool;
            if (!HasOwn(_offers))
                cost += ForTheOther;
            if (cost < bestCost)
            {
                best = item;
                bestCost = cost;
                (_bestOffers, _offers) = (_offers, _bestOffers);
            }
        }
        return best;
    }

    private bool HasOffers(TavroInteractableObject item)
    {
        _offers.Clear();
        _offers.AddRange(item.GetActions(_player));
        return _offers.Count > 0;
    }

    /// <summary>There is something for him to do, and not only for the other player.</summary>
    private bool HasOwn(List<TavroIslandObjectUIKeyAction> offers)
    {
        foreach (var action in offers)
            if (action.IsFor(_player))
                return true;
        return false;
    }

    private void Choose(TavroInteractableObject? target)
    {
        var last = Target.Live();
        Target = target;
        _actions.Clear();
        for (int i = 0; target != null && i < Math.Min(_bestOffers.Count, _keys.Length); i++)
            _actions.Add(_bestOffers[i]);
        if (last == target)
            return;
        last?.Highlight(IsForAnybody(last));
        target?.Highlight(IsForAnybody(target));
    }

    /// <summary>One of the players can do something with it now, whoever else has come to it or turned away.</summary>
    private static bool IsForAnybody(TavroInteractableObject item)
    {
        foreach (var player in TavroPlayerController.core?.players ?? [])
            if (player.islandObjectActionSelector is { } selector && selector.Target == item && selector.HasOwn(selector._actions))
                return true;
        return false;
    }
}
