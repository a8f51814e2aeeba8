using System.Numerics;
using Tavro.Engine;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Everybody whom no player leads: villagers, strays, figures to practise on.</summary>
public partial class TavroCharacterNPC : TavroCharacter
{
    /// <summary>The mood of whoever is about to strike.</summary>
    private static readonly Vector3 _attackChargeColor = new(0.98f, 0.62f, 0.62f);      // of the paint, which is squared: 0.96, 0.39, 0.39 of the light

    private const float StepsRoundBy = 6;

    /// <summary>Of a great one, so many times as much.</summary>
    private const float HealthAgainstTwo = 2;

    private readonly Routine _stepping = new();
    private Vector3 _lastForwardDirection;
    private SceneObject? _aura;
    private float _growth = 1, _usualGirth;

    /// <summary>Only those who are no enemies are remembered.</summary>
    public TavroSavePlayer.NPCSaveData? npcSaveData { get; private set; }

    /// <summary>Where it came into play: it strolls about this place, and is put back there.</summary>
    public Vector3 spawnOriginPosition { get; private set; }

    /// <summary>From so far away it goes home; -1 is from nowhere.</summary>
    public float patrolMaxDistance { get; private set; } = -1;

    /// <summary>The place of a scene that it came to, and what is special about it there.</summary>
    public TavroCharacterEvent? characterEvent { get => field.Live(); set; }

    /// <summary>Who sent it, and hears when it is gone.</summary>
    public TavroIslandSpawner? spawner { get => field.Live(); set; }

    /// <summary>The fight that it belongs to.</summary>
    public TavroIslandSpecialRegion? islandSpecialRegion { get => field.Live(); set; }

    /// <summary>Whoever has called it to his side.</summary>
    private TavroCharacterNPC? Caller { get => field.Live(); set; }

    protected override bool BelongsTo(TavroIslandSpecialRegion fight) => islandSpecialRegion == fight;

    protected override void OnWake()
    {
        base.OnWake();
        _rings = Find<TavroWayPointsCircular>();
        (_walkThere, _walkIsOver) = (WalkToFound, WalkIsOver);
    }

    public override void Spawn()
    {
        StopAI();
        _hasShownAnger = false;
        base.Spawn();
        SetPatrolOriginAndMaxDistance(Object.Position, -1);
        RecordLastForwardDirection();
        if (unitSOData == null)
            return;
        if (isBossEnemy)
            BeGreat();
        if (!isEnemy && TavroUserData.GetSelectedPlayerData() is { } save)
            npcSaveData = save.GetNPCSaveData(unitSOData.id) ?? save.AddNewNPC(unitSOData.id, "");
        if (unitSOData is { needWeaponToAttack: true, weaponItemData: { } weapon })
            equipment.OnEquipWeapon(weapon);
    }

    /// <summary>Comes to the help of whoever calls: it knows at once whom to fight, and belongs to the same fight.</summary>
    public void ComeToHelp(TavroCharacter caller)
    {
        TavroVFXResources.Play(TavroVFXResources.GetSpawnVFX(this), Object.Position);
        Caller = caller as TavroCharacterNPC;
        islandSpecialRegion = Caller?.islandSpecialRegion;
        islandSpecialRegion?.TriggerUnitSpawn();
        StartAI(playSpawnAnimation: true);
        targeting.currentTargetAttack = caller.targeting.currentTargetAttack;
    }

    public void SetPatrolOriginAndMaxDistance(Vector3 patrolOrigin, float maxDistance)
    {
        spawnOriginPosition = patrolOrigin;
        patrolMaxDistance = maxDistance;
    }

    /// <summary>Makes it greater than others of its kind, until it is gone. It gives way to nobody.</summary>
    public void Outgrow(Growth growth)
    {
        bool wasGreat = IsGreat;
        _growth *= growth.Size;
        Object.LocalScale *= growth.Size;
        combatData.Multiply(growth.Health, growth.Strength);
        combatData.Grow(unitSOData!, growth.Size);
        NameTerm = growth.NameTerm;
        if (!IsGreat || wasGreat)
            return;
        BeGreat();
        // In a great one a player would not be seen.
        var extent = (Figure.Rig.Mesh.Max - Figure.Rig.Mesh.Min) * Object.Scale;
        _usualGirth = Walker.Girth;
        Walker.Girth = MathF.Max(_usualGirth, MathF.Min(extent.X, extent.Z) / 2);
    }

    /// <summary>Something shines about it, and it faces all who come.</summary>
    private void BeGreat()
    {
        if ((_aura ??= TavroVFXResources.Begin("boss_aura", Object)) is { } aura)
            TavroSpriteLayer.Sort(aura, TavroSpriteLayer.SortingLayer.Ground, -1);      // below the marks of his blows
        // Two strike twice as often. So the fight is no shorter than against one, and they too have to look at the ground.
        if (TavroGameData.IsForTwo)
            combatData.Multiply(HealthAgainstTwo, 1);
    }

    protected internal override bool IsGreat => base.IsGreat || _growth > 1;

    /// <summary>Leaves play. Whoever sent it may send another one.</summary>
    public override void Despawn(bool forceDestroy = false)
    {
        if (_usualGirth > 0)
            Walker.Girth = _usualGirth;
        Object.LocalScale /= _growth;
        TavroVFXResources.End(_aura);
        _aura = null;
        _growth = 1;
        NameTerm = null;
        _usualGirth = 0;
        var sender = spawner;
        spawner = null;
        islandSpecialRegion = null;
        Caller = null;
        StopAI();
        base.Despawn(forceDestroy);
        sender?.UnitIsGone(Object);
    }

    /// <summary>What shines about a great one goes with it, out of sight and back.</summary>
    public override void Enable()
    {
        base.Enable();
        _aura?.Active = true;
    }

    public override void Disable(bool hide, bool disableCollider = false)
    {
        base.Disable(hide, disableCollider);
        _aura?.Active = !hide;
    }

    // ---- whom it looks at

    /// <summary>Only villagers have one.</summary>
    public TavroCharacterGazeAnimator? lookAnimator { get; internal set; }

    public void EnableLookAnimator() => lookAnimator?.Activate();
    public void DisableLookAnimator() => lookAnimator?.Deactivate();

    /// <summary>Remembers what it looks at, before somebody talks to it.</summary>
    public void RecordLastForwardDirection() => _lastForwardDirection = Object.Forward;

    public void RotateBackToLastForwardDirection() => StepRound(_lastForwardDirection);

    public bool IsSteppingRound => _stepping.IsRunning;

    /// <summary>Turns where it stands, on its feet.</summary>
    public void StepRound(Vector3 way) => _stepping.Start(IEStepRound(way), this);

    private IEnumerator<Wait> IEStepRound(Vector3 way)
    {
        animator.Set(UnitFlag.IsWalking);
        try
        {
            while (curState == TGC.UnitState.Idle && !walk.IsAutoMoving && !Object.TurnTowards(way, StepsRoundBy))
                yield return Wait.Frame;
        }
        finally      // it may be sent away in the middle of it
        {
            animator.Clear(UnitFlag.IsWalking);
        }
        if (curState == TGC.UnitState.HavingConversation)      // it has begun to speak: its feet have to follow somehow
            LookToTarget(Object.Position + way);
    }

    /// <summary>Turns to whoever speaks to it: whatever it was looking at can wait.</summary>
    internal void TalkBegins(TavroCharacter player)
    {
        DisableLookAnimator();
        if (characterEvent is { stopAnimationWhenTalking: true } place)
            place.StopCustomIdleAnimation();
        if (characterEvent is not { facePlayerWhenTalking: false })
            StepRound(player.Object.Position - Object.Position);
    }

    /// <summary>Ends a talk: he is again as his place wants him.</summary>
    public void TalkIsOver()
    {
        if (characterEvent is { activateLookAnimator: false })
            DisableLookAnimator();
        else
            EnableLookAnimator();
        if (characterEvent is not { } place)
            return;
        if (place.showQuestIndicator)
            TavroWorldNews.WishCame.Raise(Object);
        if (place.stopAnimationWhenTalking)
            place.ResumeCustomIdleAnimation();
    }

    protected override Vector3 PlaceOfReturn() => spawnOriginPosition;

    /// <summary>Nobody shoves away who belongs to his place, or who is much too great. A villager on his way makes room like everybody.</summary>
    protected override void EnterState()
    {
        base.EnterState();
        Figure.MayHide = IsGreat;
        Walker.Weight = unitSOData is { isImmobilize: true } || IsGreat || !isEnemy && curState != TGC.UnitState.Run ? 0 : 1;
    }

    // ---- being hit, and the end

    /// <summary>A blow interrupts a stroll, and whoever gave it is the one to fight now. Those who do not flinch go on with what they mean to do.</summary>
    public override void GetDamage(TavroHit hit)
    {
        if (IsOnNeutralState() && hit.From != null && (unitSOData is { canFlinch: true } || targeting.currentTargetAttack == null))
            StopPatroling();
        bool wasCalm = targeting.currentTargetAttack == null;
        if (hit.Attacker is { player: not null })
            TavroGameEventMgr.core?.EndPeace();
        base.GetDamage(hit);
        if (!IsAIPlaying || !IsActive())
            return;
        if (unitSOData is { isChangeTargetWhenGotHit: true } && hit.Attacker is { } attacker && IsFoe(attacker.Object) && IsTargetValid(attacker.Object))
            targeting.currentTargetAttack = attacker.Object;
        if (curState == Idle && (float.IsPositiveInfinity(_nextIn) || wasCalm && targeting.currentTargetAttack != null))
            Then(Thought.Think, AfterBlow);
    }

    /// <summary>It is heard, counted and paid for once, and nothing that it had begun goes on.</summary>
    protected override void Died()
    {
        base.Died();
        StopAllThoughts();
        expressions.StopEmoticon();
        TavroVFXResources.End(_aura);
        _aura = null;
        DeactivateAttackDynamicIndicator();
        SpawnLoot(Object.Position);
        TavroUIQuest.core?.TriggerQuest_Kill(unitSOData!);
        islandSpecialRegion?.TriggerUnitDeath();
        SendHelpersAway();
        if (!isEnemy && !isBossEnemy)
            return;
        if (TavroUserData.GetSelectedPlayerData() is { } save)
        {
            save.Counts.KillMonster(unitSOData!.id);
            foreach (string medal in (ReadOnlySpan<string>)[
                nameof(TGC.GameAchievements.ACV_SkillfulSoldier), nameof(TGC.GameAchievements.ACV_ExemplarySoldier),
            ])
                if (save.GetObjectiveProgressSaveData(medal) != null)
                    save.ProgressObjective(medal, save.Counts.GetTotalMonsterKillCount(), 0);
            TavroWorldNews.StrayBeaten.Raise(unitSOData);
        }
        foreach (var player in TavroPlayerController.core?.players ?? [])
            player.character?.targeting.UpdateLockOnTargetStatus();
    }

    /// <summary>Whoever it called goes as it came: what the story tells after a great fight has no room for strays.</summary>
    private void SendHelpersAway()
    {
        foreach (var helper in Scenes.All<TavroCharacterNPC>().FindAll(unit => unit.Caller == this && unit.curState != Death))
        {
            TavroVFXResources.Play(TavroVFXResources.GetSpawnVFX(helper), helper.Object.Position);
            helper.islandSpecialRegion?.TriggerUnitDeath();
            helper.Despawn();
        }
    }

    /// <summary>What it had on it flies out, piece by piece. Strays have more or less, as the difficulty says.</summary>
    public void SpawnLoot(Vector3 position)
    {
        float luck = 1;
        if ((isEnemy || isBossEnemy) && TavroUserData.GetSelectedPlayerData() is { } save)
        {
            var row = TavroGameData.Choose(SOGameConfig.core.gameDifficulties, save.gameDifficulty);
            luck = TavroGameData.TOTAL_PLAYER == 1 ? row.dropRateMultiplier : row.coop_dropRateMultiplier;
        }
        List<(SOItemData, int)> found = [];
        foreach (var entry in unitSOData?.lootData ?? [])
        {
            if (entry.item == null || Random.Range(0, 99.9f) > luck * entry.percentage)
                continue;
            for (int left = entry.randomizeValue ? Random.Between(1, entry.quantity) : entry.quantity; left > 0; left--)
                found.Add((entry.item, 1));
        }
        TavroItemObjectLootSpawner.Drop(position, found);
    }
}

/// <summary>How many times larger a stray is than others of its kind, how much more it bears, and how much harder it strikes.</summary>
public readonly record struct Growth(float Size, float Health, float Strength = 1)
{
    /// <summary>What such a one is called, if not as its kind is.</summary>
    [Names<Terms>] public string? NameTerm { get; init; }
}
