/*
 * Runs a routine from enabling on that goes over the character's two sight lists again and again
 * and calls Activate on the plate of each unit that passes. Nothing here hides a plate: it counts
 * down its own second, which each call begins anew.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Puts names and bars over those whom a player's avatar sees near it, on about the same height.</summary>
public sealed class TavroIslandObjectUIDisplayMgr : TavroBehaviour
{
    private const float Radius = 20, Level = 3;

    private readonly Routine _showing = new();
    private TavroCharacter _character = null!;

    protected override void OnWake() => _character = Get<TavroCharacter>();

    protected override void OnEnable() => _showing.Start(IEShow(), this, Phase.Slow);

    private IEnumerator<Wait> IEShow()
    {
        while (true)
        {
            // Waits before the check, so that the continue below still comes back to a wait;
            // otherwise a character who is not enabled would keep the loop spinning within one
            // step.
            yield return Wait.Frame;
            if (!_character.isEnabled)
                continue;      // in a story there are no names
            Show(_character.targeting.enemyFoundInSight);
            Show(_character.targeting.allyFoundInSight);
        }
    }

    private void Show(List<TavroCharacter> units)
    {
        foreach (var unit in units)
        {
            // A unit with no category data fails the pattern too, and is skipped.
            if (!unit.IsLive() || !unit.Object.IsActive || unit.isLocalPlayer
                || unit.categorySOData is not { displayName: true } || unit.curState == TGC.UnitState.Death)
                continue;
            var way = unit.Object.Position - Object.Position;
            // Height is measured apart from ground distance: 2 up and 19 away passes, 4 up and 5
            // away does not. The plate is made the first time and found again afterwards.
            if (MathF.Abs(way.Y) <= Level && (way with { Y = 0 }).Length() <= Radius)
                unit.Object.GetOrAdd<TavroIslandObjectUIDisplayItem_CharacterHUD>().Activate();
        }
    }
}
