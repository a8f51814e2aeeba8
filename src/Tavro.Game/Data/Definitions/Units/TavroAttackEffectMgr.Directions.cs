namespace Tavro.Game;

/// <summary>How blows go.</summary>
public sealed partial class TavroAttackEffectMgr
{
    /// <summary>From where to where a blow goes.</summary>
    public enum AttackDirection
    {
        Center_Front, Front_Center, Up_Down, Down_Up, Left_Right, Right_Left,
        TopLeft_BottomRight, BottomRight_TopLeft, TopRight_BottomLeft, BottomLeft_TopRight,
    }
}
