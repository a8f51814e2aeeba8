using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The ground around the first player, and what is to be found there. It comes and goes with the clock.</summary>
public sealed class TavroUIMiniMap : TavroUIBehaviour
{
    private const float Side = 204, Smallest = 120, AboveKeys = 8, Across = 46, LooksEvery = 0.15f, minimapEdgeDistance = Across / 2 * 0.84f;

    private readonly Widget _place = new() { Size = new(Side), Click = TavroMainController.ShowWorldMapUIbyMouseClick };
    private readonly FitBox _frame = new() { Size = new(Side) };
    private readonly List<TavroMinimapIndicator> _indicators = [];
    private readonly Stack<TavroMinimapIndicator> _idle = [];

    /// <summary>Where the story goes on: it is worth any way.</summary>
    private readonly TavroMinimapIndicator _goal = new();
    private TavroObjectUIShowAndHide _visibility = null!;
    private TavroIslandMinimap? _island;
    private Minimap? _map;
    private int _things;

    /// <summary>Up is where the camera looks; otherwise it is north.</summary>
    public bool rotateMapBasedOnCameraRotation { get; set; }

    private float Turn =>
        rotateMapBasedOnCameraRotation && GameLoop.Current.Cameras.Main.Direction is var way ? MathF.Atan2(-way.X, -way.Z) * (180 / MathF.PI) : 0;

    protected override Widget Layout() => new Screen { Order = UIKit.HudOrder, Children = { new AtEdge(EdgePiece.Map) { Children = { _frame } } } };

    protected override void OnWake()
    {
        base.OnWake();
        _frame.Children.Add(_place);
        _visibility = new(Root) { animateAlpha = true, showDuration = 0.25f, hideDuration = 0.6f };
        _visibility.SnapToHide();
        _goal.SetData(new() { icon = TavroGameplayResources.notif_mainQuestAcceptSprite, iconScale = 1.25f, hideIconDistance = float.MaxValue });
        _goal.SetEdgeDistanceFromCenter(minimapEdgeDistance);
    }

    protected override void OnStart() => Routine.Run(IELook(), this, Phase.Slow);

    private static bool IsThere => TavroIslandMinimap.core != null && TavroWorldMgr.core is { IsActivated: true };

    protected override void OnUpdate()
    {
        // In a low picture it lies between the health of two players and the keys of the first, and is drawn smaller.
        if (AtEdge.Find(EdgePiece.Map) is { } map && AtEdge.Find(EdgePiece.MenuKeys) is { } keys)
            _frame.Size = new(Math.Clamp(keys.Y - map.Y - AboveKeys, Smallest, Side));
        _frame.Active = IsThere;      // under the ground there is no map, and that of the last island is not left hanging
        // A menu of the whole game stops the time of what looks only now and then.
        _visibility.Set(IsThere && TavroUIClockHUD.IsWanted);
        if (_map == null || !_island.IsLive() || TavroPlayer.First?.character is not { } avatar)
            return;
        _map.Look(_island.Place(avatar.Object.Position), 180 - avatar.Object.Yaw, Turn);
        foreach (var indicator in _indicators)
            Follow(indicator, avatar);
        Follow(_goal, avatar);
    }

    private void Follow(TavroMinimapIndicator indicator, TavroCharacter avatar)
    {
        if (indicator.Active && indicator.Find(avatar.Object.Position) is { } place)
            _map!.View.Move(indicator, _island!.Place(place));
    }

    private IEnumerator<Wait> IELook()
    {
        while (true)
        {
            bool isThere = IsThere;
            if (isThere && (_island != TavroIslandMinimap.core || _things != TavroWorldMgr.core!.Objects.Count))
                Unfold(TavroIslandMinimap.core!);
            if (isThere && TavroPlayer.First?.character is { } avatar)
                Refresh(avatar);
            yield return Wait.Seconds(LooksEvery);
        }
    }

    /// <summary>Another island, or something has been built.</summary>
    private void Unfold(TavroIslandMinimap island)
    {
        _island = island;
        _things = TavroWorldMgr.core!.Objects.Count;
        _map = new(Side, island.Map, Across * island.Scale);
        _indicators.Clear();
        foreach (var thing in TavroWorldMgr.core.Objects)
            if (thing.interactableSOData?.minimapIndicatorData is { icon.Length: > 0 } marker)
                AddIndicator(thing.Object, marker);
        _map.View.Put(_goal, default);
        Sheet.Fill(_place, _map);
    }

    private void AddIndicator(SceneObject target, SOMinimapIndicatorData marker)
    {
        var indicator = _idle.TryPop(out var idle) ? idle : new();
        indicator.SetData(marker);
        indicator.SetTarget(target);
        indicator.SetEdgeDistanceFromCenter(minimapEdgeDistance);
        _indicators.Add(indicator);
        _map!.View.Put(indicator, _island!.Place(target.Position));
    }

    private void RemoveIndicator(int index)
    {
        _idle.Push(_indicators[index]);
        _map!.View.Remove(_indicators[index]);
        _indicators.RemoveAt(index);
    }

    /// <summary>Who walks about is on it as long as the avatar sees him; things are there, and show when they are near enough.</summary>
    private void Refresh(TavroCharacter avatar)
    {
        for (int i = _indicators.Count - 1; i >= 0; i--)
        {
            var target = _indicators[i].targetTransform;
            if (target?.Find<TavroCharacter>() is { } unit ? !avatar.targeting.Sees(unit) : target == null)
                RemoveIndicator(i);
            else
                _indicators[i].Active = _indicators[i].Find(avatar.Object.Position) != null;
        }
        AddUnits(avatar.targeting.enemyFoundInSight);
        AddUnits(avatar.targeting.allyFoundInSight);
        _goal.SetTarget(TavroQuestGoal.core?.Target);
        _goal.Active = _goal.targetTransform != null;
    }

    private void AddUnits(List<TavroCharacter> units)
    {
        foreach (var unit in units)
            if (unit.IsLive() && unit.unitSOData?.minimapIndicatorData is { } marker && !IsShown(unit.Object))
                AddIndicator(unit.Object, marker);
    }

    private bool IsShown(SceneObject target)
    {
        foreach (var indicator in _indicators)
            if (indicator.targetTransform == target)
                return true;
        return false;
    }
}
