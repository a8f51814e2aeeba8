/*
 * Turns named events in animation clips into actions of the unit that plays them. On waking, the
 * component hooks Hear to the animator, and Hear sorts each name into deeds, table entries or mere
 * marks, and reports the rest as missing. Table entries either call the character's parts directly
 * or go through the helpers below, which choose between skill and plain attack, pick sounds, push
 * the body, or tween the figure's lift and grip. The character and the figure are found once in
 * OnWake, before any event can be heard.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Hears the moments of the clips, by name, and hands them to the unit.</summary>
public sealed class TavroCharacterAnimationEvent : TavroBehaviour
{
    private const float AngleTime = 0.2f, WadesBelow = 0;

    /// <summary>
    /// One table serves all units, so each entry gets the component as self. The float comes from
    /// the clip, and its meaning depends on the entry: a speed, duration, angle or range, or a
    /// number cast to an index or a HitStunDelay. A name added here enters Known by itself.
    /// </summary>
    private static readonly Dictionary<string, Action<TavroCharacterAnimationEvent, float>> _events = new()
    {
        ["FootR"] = static (self, _) => self.Step(), ["FootL"] = static (self, _) => self.Step(),
        ["PauseAnimation"] = static (self, _) => self._character.limbs.PauseAnimation(),
        ["ResumeAnimation"] = static (self, _) => self._character.limbs.ResumeAnimation(),
        ["SetAnimatorSpeed"] = static (self, speed) => self._character.limbs.SetAnimatorSpeed(speed),
        ["NeutralizeAnimatorSpeed"] = static (self, duration) => self._character.limbs.NeutralizeAnimatorSpeed(duration),
        ["StopNeutralizeAnimatorSpeed"] = static (self, _) => self._character.limbs.StopNeutralizeAnimatorSpeed(),

        ["WeaponSwitch"] = static (self, _) => self._character.equipment.UnSheathWeaponCompleted(),
        ["SheathComplete"] = static (self, _) => self._character.equipment.SheathWeaponCompleted(),
        ["SetWeaponAngle"] = static (self, angle) => self.TurnWeapon(angle),
        ["PlaySwingSound"] = static (self, _) => self._character.equipment.PlaySwingSound(),
        ["EnableWeaponCollider"] = static (self, _) => self.Hit(TGC.HitStunDelay.None, isBlow: false),
        ["EnableWeaponTrail"] = static (self, index) => self.BeginSwing((int)index),
        ["DisableWeaponTrail"] = static (self, _) => self._character.equipment.HideWeaponTrail(),
        ["CalculateAndDamageTarget"] = static (self, stun) => self.Hit((TGC.HitStunDelay)stun),
        ["CastSkill"] = static (self, _) => self._character.skills.CastCurrentSkill(),
        ["ExecuteSkill"] = static (self, _) => self._character.skills.ExecuteCurrentSkill(),
        ["DamageSkillTarget"] = static (self, _) => self.StrikeOn(), ["Shoot"] = static (self, index) => self.Shoot((int)index),
        ["CheckAndExecuteNextChainAttack"] = static (self, _) => self._character.CheckAndExecuteNextChainAttack(),
        ["AutoMoveForward"] = static (self, range) => self.Lunge(range), ["AutoMoveToTarget"] = static (self, range) => self.LungeAtTarget(range),
        ["Pop"] = static (self, _) => self._character.Pop(),
        ["DoNPCCharacterEvent"] = static (self, index) => (self._character as TavroCharacterNPC)?.characterEvent?.ShowEventVFX((int)index),

        ["Water"] = static (self, _) => self._character.farming.Pour(), ["DropCarriedItem"] = static (self, _) => self._character.carrying.DropCarriedItem(),
        ["ItemGoesToPocket"] = static (self, _) => GameLoop.Current.Sound.Play(TavroAudioResources.cue_default_goesToPocket, self.Object),
        ["HitCurrentInteractableObjectTransform"] = static (self, _) => self.PlayWorkSound(),

        ["SetJumpPower"] = static (self, power) => self._jumpPower = power,
        ["JumpToAir"] = static (self, duration) => self.Jump(self._jumpPower, duration), ["BackToGround"] = static (self, duration) => self.Jump(0, duration),
    };

    /// <summary>In these the unit does what it came for.</summary>
    private static readonly HashSet<string> _deeds = ["Eat", "Drink", "Plant", "Harvest", "Pet", "HammerWall", "HammerTable", "PickUp", "Shove", "Carry"];

    /// <summary>These only mark a moment: blows land by reach, and rolls end with their clip.</summary>
    private static readonly HashSet<string> _marks = ["Hit", "DisableWeaponCollider", "PauseAttackAnimation", "DodgeRecovery"];

    /// <summary>Every event that a clip may say. The names are the contract between the clips and the units.</summary>
    public static IReadOnlySet<string> Known { get; } = new HashSet<string>([.. _events.Keys, .. _deeds, .. _marks]);

    private TavroCharacter _character = null!;
    private Figure _figure = null!;
    private Tween? _jump, _turn;
    /// <summary>
    /// The jump power stays at the last SetJumpPower value for all later jumps, and is 3 until one
    /// comes. The other field is the lift at rest.
    /// </summary>
    private float _jumpPower = 3, _hovering;

    protected override void OnWake()
    {
        _character = Get<TavroCharacter>();
        _figure = Get<Figure>();
        // Taken once, as the level that jumps start from and return to. A figure resting at lift 1
        // rises to 4 with power 3, and BackToGround brings it to 1, not 0.
        _hovering = _figure.Lift;
        Get<Animated>().Animator.Said = Hear;
    }

    private void Hear(string name, float value)
    {
        // Deeds are looked up first, so a name in both sets would never reach the table. Names
        // must match exactly, including case.
        if (_deeds.Contains(name))
            _character.DoDeed();
        else if (_events.TryGetValue(name, out var tell))
            tell(this, value);
        else if (!_marks.Contains(name))
            GameLoop.Miss("clip event", name);
    }

    private void Step()
    {
        if (!TavroGameData.FootStepSound || !_character.isEnabled)
            return;
        // The unit's own cue wins. Without one, only the local player has the ground examined; for
        // others height decides, so a unit at 0.05 sounds like sand and one at 0.5 like grass.
        string cue = _character.animationSOData?.footstepCue is { Length: > 0 } own ? own
            : _character.isLocalPlayer ? GetGroundCue()
            : Object.Position.Y < 0.12f ? "step_sand"
            : "step_grass";
        GameLoop.Current.Sound.Play(cue, Object, volume: 0.55f);
    }

    /// <summary>Players hear what they walk on. Whatever lies over the land itself is a pier, a bridge or a stair: wood.</summary>
    private string GetGroundCue()
    {
        // This comes before the water test, so a low pier still sounds of wood. A collider with a
        // Field is the land itself.
        if (GameLoop.Current.Physics.Ground(Object.Position, out var hit) && hit.Collider.Field == null)
            return "step_wood";
        if (Object.Position.Y < WadesBelow)
            return "step_water";
        // Without a map manager or a value the result is null, which counts as grass. An area type
        // with no arm here would throw, so a new one must be added.
        return TavroMapGridAreaMgr.core?.GetMapDataValue(Object.Position) switch
        {
            TGC.AreaType.Sand or TGC.AreaType.Soil or TGC.AreaType.Water or TGC.AreaType.Swamp => "step_sand",
            TGC.AreaType.Rocky or TGC.AreaType.Obstacle => "step_stone",
            TGC.AreaType.Metal => "step_wood",
            TGC.AreaType.Grass or null => "step_grass",
        };
    }

    /// <summary>The blade leaves its band, and the body goes with the blow.</summary>
    private void BeginSwing(int index)
    {
        if (_character.isEnemy)
            _character.characterMaterialAndShaders.ChangeColorToOriginal();      // the warning is over
        _character.limbs.SetAnimatorSpeed(_character.equipment.GetCurrentAnimatorAttackSpeed());
        // An event can arrive after the unit has left its attack. Then the attack speed is still
        // set, but there is no trail, effect, push or sound.
        if (_character.curState != TGC.UnitState.Attack && !_character.IsUsingSkill())
            return;
        if (_character.GetCurrentAttackAnimationEffectData()?.animationEffects.ElementAtOrDefault(index) is { } effect)
        {
            if (effect.weaponTrail)
                _character.equipment.ShowWeaponTrail();
            _character.attackEffectMgr.ShowEffect(effect);
        }
        // Only null falls back to the unit's own range, and unitSOData must be set then. A weapon
        // range of 0 is kept, and Lunge ignores it.
        Lunge(_character.equipment.GetCurrentUsedWeaponBaseSOData()?.autoMoveRange ?? _character.unitSOData!.attackAutoMoveRange);
        if (!_character.IsUsingSkill() && _character.animationSOData?.attackCue is { Length: > 0 } cue)
            GameLoop.Current.Sound.Play(cue, Object);
    }

    /// <summary>A clip may serve blows and skills.</summary>
    private void Hit(TGC.HitStunDelay stun, bool isBlow = true)
    {
        // A skill in use takes the place of the plain blow. With isBlow false, as
        // EnableWeaponCollider passes it, a unit without a skill only makes the swing sound.
        _character.equipment.PlaySwingSound();
        if (_character.IsUsingSkill())
            _character.skills.ExecuteCurrentSkill();
        else if (isBlow)
            _character.CalculateAndDamageTarget(stun);
    }

    private void StrikeOn()
    {
        _character.equipment.PlaySwingSound();
        // Strikes again with the skill object that is already there, where Hit would execute the
        // skill. Without a skill or its object, only the sound remains.
        if (_character.IsUsingSkill())
            _character.skills.currentSkillObject?.DamageTargets();
    }

    private void Shoot(int index)
    {
        if (_character.isEnemy)
            _character.characterMaterialAndShaders.ChangeColorToOriginal();      // the warning is over
        _character.equipment.PlaySwingSound();
        // A skill replaces the plain shot altogether, so the shooting cue and the effect below
        // belong to shots without one.
        if (_character.IsUsingSkill())
        {
            _character.skills.ExecuteCurrentSkill();
            return;
        }
        if (_character.animationSOData?.attackShootCue is { Length: > 0 } cue)
            GameLoop.Current.Sound.Play(cue, Object);
        // Shoot must stay first in the condition: it does the shooting, and the effect is looked
        // up only if it returns true.
        if (_character.Shoot() && _character.GetCurrentAttackAnimationEffectData()?.animationEffects.ElementAtOrDefault(index) is { } effect)
            _character.attackEffectMgr.ShowEffect(effect);
    }

    private void Lunge(float range)
    {
        if (range > 0)
            _character.SetImpact(Object.Forward * range);
    }

    private void LungeAtTarget(float range)
    {
        // Height is dropped, so the push stays level. Without a target the way is zero and nothing
        // happens, since normalizing zero would give NaN. A target at (3, 2, 4) from the unit with
        // range 2 gives (1.2, 0, 1.6): the length comes from the range, not from the distance.
        var way = ((_character.targeting.GetCurrentTargetAttack()?.Position ?? Object.Position) - Object.Position) with { Y = 0 };
        if (way != default)
            _character.SetImpact(Vector3.Normalize(way) * range);
    }

    private void PlayWorkSound() =>
        GameLoop.Current.Sound.Play(_character.curState == TGC.UnitState.Shovelling ? TavroAudioResources.shovel_Cue : TavroAudioResources.hammer_Cue, Object);

    private void Jump(float height, float duration)
    {
        // Two tweens must not write the lift together. The new one starts from the current lift,
        // so a jump cut short goes on without a leap.
        _jump?.Stop();
        _jump = Tweens.Value(this, _figure.Lift, _hovering + height, duration, lift => _figure.Lift = lift);
    }

    /// <summary>Tips what is in the hand.</summary>
    private void TurnWeapon(float degrees)
    {
        if (_figure.Held.FindIndex(thing => thing.Bone == Bone.ArmR) is not (>= 0 and var index))
            return;
        // This copy keeps the grip from before the turn, and each tween step rotates that one, so
        // the steps do not add up. The angle is relative to it: 90 and later -90 bring the weapon
        // back.
        var thing = _figure.Held[index];
        _turn?.Stop();
        _turn = Tweens.Value(this, 0, degrees * MathF.PI / 180, AngleTime, angle =>
        {
            // The hand may be emptied during the 0.2 seconds of the turn, and the index would then
            // lie past the end of the list.
            if (index < _figure.Held.Count)
                _figure.Held[index] = thing with { Grip = Matrix4x4.CreateRotationZ(angle) * thing.Grip };
        });
    }
}
