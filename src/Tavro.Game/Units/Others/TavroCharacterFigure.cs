namespace Tavro.Game;

/// <summary>Stands there and keeps its pose, whatever happens around it.</summary>
public sealed class TavroCharacterFigure : TavroCharacterNPC
{
    protected override void OnStart()
    {
        base.OnStart();
        limbs.PauseAnimation();
    }

    protected override void OnUpdate() { }
    public override void StopMovement(TGC.UnitState nextState) { }
}
