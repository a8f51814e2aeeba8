using System.Numerics;
using Tavro.Engine;
using static Tavro.Game.TGC.UnitState;

namespace Tavro.Game;

/// <summary>Carrying things about over one's head, and putting them down again.</summary>
public sealed class TavroCharacterCarrying : TavroBehaviour
{
    /// <summary>What it holds above its head, from the moment it bends down for it.</summary>
    private TavroInteractableObject? _carried;
    private Vector3 _carriedFrom;
    private TavroCharacter _character = null!;

    public bool isCarryingItem => _carried.IsLive();

    protected override void OnWake() => _character = Get<TavroCharacter>();

    /// <summary>Goes up to it and lifts it over its head.</summary>
    public bool OnCarrying(TavroInteractableObject target) => _character.Begin(Carrying, target, LiftCarriedItem, () =>
    {
        if (target.Carrier == null)
        {
            _carriedFrom = target.Foot;
            _carried = target;
            target.Carrier = _character;
        }
    });

    /// <summary>Whoever was slower than his partner stands up with empty hands.</summary>
    private void LiftCarriedItem()
    {
        if (_carried.Live() is { } target)
            target.BeCarried(_character);
        else
            _character.animator.Clear(UnitFlag.IsCarrying);
    }

    /// <summary>Keeps what is carried between the hands that hold it.</summary>
    internal void MoveCarriedItem()
    {
        if (_carried.Live() is { IsOverHead: true } carried)
            carried.FollowHands(_character.modelRefs.carryTransform.Translation.Y - Object.Position.Y);
    }

    /// <summary>Puts it down before its feet, if there is room.</summary>
    public void OnStopCarrying()
    {
        if (!isCarryingItem || _character.player is { gridAreaSelector.CanPlaceCurrentActiveStructure: false })
            GameLoop.Current.Sound.Play(TavroAudioResources.ui_invalidCue, Object);
        else if (_character.animator.Is(UnitFlag.IsCarrying) && !_character.combatData.IsThereAnyImmobilizedStatusEffect())
        {
            _character.animator.Clear(UnitFlag.IsCarrying);
            _carried!.BeLowered();
        }
    }

    /// <summary>Leaves what is carried on its island: behind whoever leaves, where he came from and the way is free.</summary>
    internal void LeaveCarriedItem() => DropCarriedItem(OnGround(-1.2f));

    /// <summary>
    /// Lets go of what is carried, with its arms down; whoever falls or is called away does so at once. Where something stands already, it goes back to where
    /// it was taken.
    /// </summary>
    internal void DropCarriedItem(Vector3? place = null)
    {
        var carried = _carried.Live();
        _carried = null;
        carried?.BePutDown(place ?? _character.player switch
        {
            null => OnGround(0.9f),
            { gridAreaSelector: { CanPlaceCurrentActiveStructure: true, Cells: [var cell, ..] } } => cell,
            _ => _carriedFrom,
        });
        _character.animator.Clear(UnitFlag.IsCarrying);
    }

    private Vector3 OnGround(float ahead) => GameLoop.Current.Physics.SnapToGround(Object.Position + Object.Forward * ahead + Vector3.UnitY);
}
