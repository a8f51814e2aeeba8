using Tavro.Engine;
using Tavro.Engine.Host;

namespace Tavro.Game;

/// <summary>The pointer tells what it is over: something to press, or only the picture.</summary>
public sealed class TavroCursorMgr : TavroCore<TavroCursorMgr>
{
    /// <summary>What the pointer can stand for.</summary>
    public enum CursorType { DefaultArrow, Attack, PickupItem, SkillSingle, Talk, Warp }

    private static readonly PointerShape[] _shapes =
        [PointerShape.Arrow, PointerShape.Cross, PointerShape.Hand, PointerShape.Cross, PointerShape.Hand, PointerShape.Hand];

    protected override bool FirstStays => true;

    public CursorType currentType { get; private set; }

    public void ChangeCursor(CursorType type)
    {
        if (type == currentType)
            return;
        currentType = type;
        GameLoop.Current.Window.Pointer = _shapes[(int)type];
    }

    protected override void OnUpdate() =>
        ChangeCursor(GameLoop.Current.Interface.Pointed is { Click: not null } ? CursorType.PickupItem : CursorType.DefaultArrow);
}
