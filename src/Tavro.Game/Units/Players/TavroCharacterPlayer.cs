using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>A player's avatar. It keeps its record, and gets up again when it has fallen.</summary>
public class TavroCharacterPlayer : TavroCharacter
{
    private const float fadeOutStaticUIOnIdleDelay = 10, SaveDelay = 1, MenuClosesAfter = 0.3f, StartledFor = 0.8f, TalksFrom = 1.2f, StepTime = 0.25f;

    /// <summary>So long he pushes, and gets no farther than that, before he is let out; and how far apart the places are that he came by.</summary>
    private const float PushesFor = 1.5f, ElbowRoom = 0.7f, TrailStep = 2.5f;

    /// <summary>Whoever is pushed so far off a place, at once, was put into something that stands there.</summary>
    private const float Shove = 0.1f;

    /// <summary>Seen from above he would be hair only. So far he turns his face to us, against the way he looks; and so far up.</summary>
    private const float ToUs = 0.55f, ChinUp = 0.28f;

    private readonly Routine _closing = new(), _saving = new();
    private Neck? _neck;
    private float _idleElapsed, _pushed;
    private Vector3 _pushesAt, _cameBy, _cameFrom;

    /// <summary>How far back he has been put since he last got away on foot.</summary>
    private int _letOut;

    /// <summary>It has stood about for a while.</summary>
    public bool IsIdleForSomeTime => _idleElapsed >= fadeOutStaticUIOnIdleDelay;

    /// <summary>Forgets for how long it has stood about: somebody is there after all.</summary>
    public void ResetIdleElapsed() => _idleElapsed = 0;

    /// <summary>Whom it strikes, or keeps an eye on, as long as he is near.</summary>
    public TavroCharacter? FightsWith =>
        (targeting.currentLockedTarget ?? targeting.currentTargetAttack?.Find<TavroCharacter>()) is { } foe
            && foe.IsActive() && targeting.IsOnEnemySightRange(foe)
            ? foe
            : null;

    /// <summary>It lies there until then.</summary>
    private Countdown? _revival;

    /// <summary>The part of its revival that has passed, 0 to 1, while it lies there.</summary>
    public float Revival => _revival?.Passed ?? 0;

    private TavroSavePlayer.PlayerSaveData? Record => player?.playerSaveData;

    protected override void OnWake()
    {
        base.OnWake();
        _neck = Find<Neck>();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_revival?.Tick(Clock.Delta) == true)
        {
            AutoResurrectionComplete();
            TavroMainController.Reunite(this);
        }
        _neck?.Target = FindSight();
        LeaveTrap();
    }

    /// <summary>Between two rocks, or a rock and a tree, one can slide in and never out again. Whoever does is back where he came from.</summary>
    private void LeaveTrap()
    {
        var here = Object.Position;
        if (FlatDistance(_cameBy) is > TrailStep and var way)
        {
            _cameFrom = way > 2 * TrailStep ? here : _cameBy;      // nobody walks that far in a step: he was put there
            _cameBy = here;
            _letOut = 0;
        }
        if (FlatDistance(_pushesAt) > ElbowRoom)
            (_pushesAt, _pushed) = (here, 0);
        if (Way == default || walk.IsAutoMoving || !IsCanMove() || (_pushed += Clock.Delta) < PushesFor)
            return;
        _pushed = 0;
        if (!IsCaught(ElbowRoom))
            return;
        // Players may have built where he came by: then he is put farther back.
        ReadOnlySpan<Vector3> back = [_cameBy, _cameFrom, PlaceOfReturn()];
        do
        {
            _cameBy = back[Math.Min(_letOut++, back.Length - 1)];
            Teleport(_cameBy);
            Walker.Move(default);
        }
        while (_letOut < back.Length && (FlatDistance(_cameBy) > Shove || IsCaught(ElbowRoom)));
        Teleport(_cameBy, postEffect: true);
    }

    /// <summary>To the stray that he keeps an eye on, or else where he goes and a little to us. While he does something his head belongs to that.</summary>
    private Vector3? FindSight()
    {
        if (!isEnabled || carrying.isCarryingItem || !IsOnNeutralState())
            return null;
        var way = targeting.currentLockedTarget is { } stray
            ? (stray.Object.Position - Object.Position) with { Y = 0 }
            : Object.Forward + GameLoop.Current.Cameras.AlongPicture(Vector3.UnitZ) * ToUs;
        return Object.Position + new Vector3(0, Neck.EyesOf(Figure), 0) + way + new Vector3(0, ChinUp * way.Length(), 0);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        characterSkin.AddNightLight();
        _saving.Start(IESaveParameter(), this, Phase.Slow);
    }

    /// <summary>Who sows on the spot stands still, and is there all the same.</summary>
    public override void OnAttack(Vector3 attackDirection)
    {
        ResetIdleElapsed();
        base.OnAttack(attackDirection);
    }

    /// <summary>
    /// Whether his blows turn by themselves to what they can hit, or go where he looks. His record keeps it, whatever he takes in his hand next.
    /// </summary>
    public void SetAutoTarget(bool cond, bool showNotification)
    {
        Record?.autoTarget = cond;
        combatData.autoTarget = cond && equipment.currentUsedWeaponItemData?.weaponBaseData is not { autoTarget: false };
        if (!showNotification)
            return;
        string text = GameLoop.Current.Terms.Translate(cond ? "Notification/AutoTargetON" : "Notification/AutoTargetOFF");
        player?.RequestNotification(TavroGameplayResources.notif_characterBuffedSprite, $"<color={(cond ? "yellow" : "#ACACAC")}>{text}</color>");
        GameLoop.Current.Sound.Play(TavroAudioResources.cue_change_autoTarget, Object);
    }

    protected override void ManageState()
    {
        base.ManageState();
        if (curState == Attack)
            ManageAttack();
        _idleElapsed = isEnabled && curState == Idle && player is { HasActiveMenu: false } ? _idleElapsed + Clock.Delta : 0;
        equipment.PutAwayWhatIsNotUsed();
    }

    protected override void EnterState()
    {
        base.EnterState();
        _idleElapsed = 0;
        Walker.Weight = curState == Dodge ? -1 : 1;      // a roll leads through between those who stand round him
        if (IsOnNeutralState() && prevState is not (Idle or Run))
            equipment.KeepInHand();
    }

    // ---- its record

    /// <summary>Gives it the health, mana and breath of its record; nobody begins dead.</summary>
    public void LoadSaveDataParameters()
    {
        if (Record is not { } record)
            return;
        var config = SOGameConfig.core;
        if (record.currentMana >= 0)
            UpdateMana(record.currentMana);
        if (record.currentStamina >= 0)
            UpdateStamina(record.currentStamina);
        if (record.currentHealth > 0)
            UpdateHealth(record.currentHealth);
        if (record.currentHealth != 0)
            return;
        combatData.currentHealth = 0;
        Resurrection(config.HEAL_HEALTH_ON_AUTORES, config.HEAL_MANA_ON_AUTORES, config.HEAL_STAMINA_ON_AUTORES, showVfx: false);
    }

    /// <summary>Writes its vitals and its place into the record of the player.</summary>
    public void KeepRecord()
    {
        if (Record is not { } record)
            return;
        record.currentHealth = (int)combatData.currentHealth;
        record.currentMana = (int)combatData.currentMana;
        record.currentStamina = (int)combatData.currentStamina;
        if (isEnabled && !TavroGameData.IsIslandGeneratingAndTransitioning())      // on the way between islands it stands nowhere
            (record.currentPosition, record.currentEulerAngle) = (Object.Position, new(0, Object.Yaw, 0));
    }

    private IEnumerator<Wait> IESaveParameter()
    {
        while (true)
        {
            yield return Wait.Seconds(SaveDelay);
            KeepRecord();
        }
    }

    /// <summary>Where players come onto the island; but nobody leaves a fight by that.</summary>
    protected override Vector3 PlaceOfReturn() => TavroIslandSpecialRegion.Current?.Object.Position
        ?? TavroIslandPlayerSpawnPoints.core?.GetTransformPosition(default, player?.PlayerIndex ?? 0) ?? base.PlaceOfReturn();

    // ---- talking

    /// <summary>Whom it talked with last: he hears of what is bought and done.</summary>
    public TavroCharacterNPC? previousTalkedNPC { get => field.Live(); private set; }

    /// <summary>Talks to a villager. Only the first player does so, and only while nobody has a menu open.</summary>
    public bool OnTalkToNPC(TavroCharacterNPC npc)
    {
        if (!isMaster || !IsCanDoAction())
            return false;
        if (TavroPlayerController.core is { PlayerHasActiveMenu: true })
        {
            player?.Warn("Notification/WaitForPartner");
            return false;
        }
        previousTalkedNPC = npc;
        LookToTarget(npc.Object.Position);
        npc.TalkBegins(this);
        if (Record is { } record)
            record.npcTalkCount++;
        if (npc.npcSaveData is { } villager)
            villager.playerTalkCount++;
        return true;
    }

    /// <summary>How far it has yet to step back from whom it talks to.</summary>
    internal float MissingRoom(TavroCharacterNPC npc) => MathF.Max(0, TalksFrom - FlatDistance(npc.Object.Position));

    /// <summary>People let each other pass, and a talk shows from near whoever stands in the other.</summary>
    public void StepBackFrom(TavroCharacterNPC npc)
    {
        if (MissingRoom(npc) == 0)
            return;
        var away = (Object.Position - npc.Object.Position) with { Y = 0 };
        Leap(npc.Object.Position + Vector3.Normalize(away == default ? npc.Object.Forward : away) * TalksFrom, StepTime);
    }

    // ---- falling, and getting up

    /// <summary>Whoever chooses at a ring where to go is as good as gone: he could not strike back.</summary>
    public override bool CanBeFought => base.CanBeFought && player?.OpenedThing is not TavroInteractableObjectTeleporter;

    public override void GetDamage(TavroHit hit)
    {
        float before = combatData.currentHealth;
        base.GetDamage(hit);
        if (combatData.currentHealth >= before)
            return;
        ResetIdleElapsed();
        expressions.Feel(TGC.UnitExpression.Surprised, StartledFor);
        TavroWorldNews.PlayerHurt.Raise();
    }

    protected override void Died()
    {
        base.Died();
        _closing.Start(IEDeactivateActiveMenu(), this);
        TavroPlayerController.core?.PlayerDied(this);
    }

    /// <summary>Lets it faint: it has had enough for today, and wakes up at home.</summary>
    public void Faint()
    {
        Collapse();
        animator.Clear(UnitFlag.IsDeath);
        animator.Set(UnitFlag.IsFaint);
        if (isMaster)
            TavroMainController.core?.TeleportToHome(TGC.TeleportToHomeType.Faint);
        else
            AutoResurectionFromDeath();      // the first one plays on, and he has only fallen
    }

    private IEnumerator<Wait> IEDeactivateActiveMenu()
    {
        while (player is { HasActiveMenu: true })
        {
            yield return Wait.Seconds(MenuClosesAfter);
            player?.CloseMenu();
        }
    }

    /// <summary>Gets up again by itself after a while, unless somebody helps before.</summary>
    public void AutoResurectionFromDeath()
    {
        CancelAutoResurectionFromDeath();
        _revival = new(SOGameConfig.core.RESURRECTION_TIME);
        TavroWorldNews.CountdownBegan.Raise((_revival, Object));
    }

    public void CancelAutoResurectionFromDeath()
    {
        _revival?.Stop();
        _revival = null;
    }

    public void AutoResurrectionComplete()
    {
        var config = SOGameConfig.core;
        Resurrection(config.HEAL_HEALTH_ON_AUTORES, config.HEAL_MANA_ON_AUTORES, config.HEAL_STAMINA_ON_AUTORES, showVfx: true, playSfx: true);
    }

    public override void Resurrection(
        float healthHealPercentage, float manaHealPercentage, float staminaHealPercentage, bool showVfx, bool playSfx = false)
    {
        CancelAutoResurectionFromDeath();
        base.Resurrection(healthHealPercentage, manaHealPercentage, staminaHealPercentage, showVfx, playSfx);
    }
}
