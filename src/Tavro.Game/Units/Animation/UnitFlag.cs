namespace Tavro.Game;

/// <summary>What the animator of a unit can be told. <c>UnitAnimator</c> says which clip comes of it, and has each of them under the same name.</summary>
public enum UnitFlag
{
    // ---- hold until they are taken back
    IsRunning, IsWalking, IsRolling, IsDeath, IsFaint, IsAttacking, IsUsingSkill, IsCastingSkill, IsExecutingSkill, IsWeaponSheathing, IsWeaponUnsheathing,
    IsGathering, IsSitting, IsInBed, IsSleeping, IsFishing, IsCarrying, IsConversation, IsConversationLooping, IsWindingUp, IsStunned,

    // ---- are over as soon as their clip begins
    IsSpawning, IsFlinching, IsEating, IsDrinking, IsPlanting, IsWatering, IsHarvesting, IsPetting, IsTalking, IsHammeringWall, IsHammeringTable,
    IsPickingUp, IsPullingUp, IsShovelling, IsDoingGesture, IsNoticing,

    // ---- numbers
    /// <summary>Which of several clips of a kind.</summary>
    AttackCombo, FlinchNumber, ConversationIndex, GestureIndex,

    /// <summary>0 hands free, 1 weapon out, 2 holding an item, 3 pushing.</summary>
    PoseState,
}
