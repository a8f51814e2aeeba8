using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The ground around a player who is alone, and what is to be found there. It comes and goes with the clock.</summary>
public sealed class TavroUIMiniMap : TavroUIBehaviour
{
    private const float Side = 204, Across = 46, LooksEvery = 0.15f, EdgeOfRing = 0.84f, SignSize = 27;

    private readonly Widget _place = new() { At = At.TopLeft, Pos = new(36, 206), Size = new(Side), Click = TavroMainController.ShowWorldMapUIbyMouseClick };
    private readonly List<(SceneObject Thing, IconView Sign, float Reach)> _signs = [];
    private TavroObjectUIShowAndHide _visibility = null!;
    private TavroIslandMinimap? _island;
    private Minimap? _map;
    private int _things;

    protected override Widget Layout() => new Screen { Order = UIKit.HudOrder, Children = { _place } };

    protected override void OnWake()
    {
        base.OnWake();
        _visibility = new(Root) { animateAlpha = true, showDuration = 0.25f, hideDuration = 0.6f };
        _visibility.SnapToHide();
    }

    protected override void OnStart() => Routine.Run(IELook(), this, Phase.Slow);

    private static bool IsThere => TavroIslandMinimap.core != null && TavroGameData.TOTAL_PLAYER < 2 && TavroWorldMgr.core is { IsActivated: true };

    protected override void OnUpdate()
    {
        _place.Active = IsThere;      // under the ground there is no map, and that of the last island is not left hanging
        // A menu of the whole game stops the time of what looks only now and then.
        _visibility.Set(IsThere && TavroUIDayAndNightTime.core is { IsInitialized: true } && TavroUserData.GetSelectedPlayerData() is not { controlUITimeVisibility: false } && TavroMainController.core is { IsGameStaticUIShown: true } && !TavroMenu.IsExist
            && TavroPlayerController.core is { PlayerHasActiveMenu: false, IsEverybodyIdle: false });
        if (_map != null && _island.IsLive() && TavroPlayerController.core?.players.FirstOrDefault()?.character is { } avatar)
            _map.Look(_island.Place(avatar.Object.Position), 180 - avatar.Object.Yaw);
    }

    private IEnumerator<Wait> IELook()
    {
        while (true)
        {
            bool isThere = IsThere;
            if (isThere && (_island != TavroIslandMinimap.core || _things != TavroWorldMgr.core!.Objects.Count))
                Unfold(TavroIslandMinimap.core!);
            if (isThere)
                ShowSigns();
            yield return Wait.Seconds(LooksEvery);
        }
    }

    /// <summary>Another island, or something has been built.</summary>
    private void Unfold(TavroIslandMinimap island)
    {
        (_island, _things) = (island, TavroWorldMgr.core!.Objects.Count);
        _map = new(Side, island.Map, Across * island.Scale);
        _signs.Clear();
        foreach (var thing in TavroWorldMgr.core.Objects)
            if (thing.interactableSOData?.minimapIndicatorData is { icon.Length: > 0 } sign)
                _signs.Add((thing.Object, _map.Put(sign.icon, island.Place(thing.Object.Position), SignSize * sign.iconScale), sign.hideIconDistance < 0 ? float.MaxValue : sign.hideIconDistance));
        Sheet.Fill(_place, _map);
    }

    /// <summary>None hangs over the rim.</summary>
    private void ShowSigns()
    {
        if (TavroPlayerController.core?.players.FirstOrDefault()?.character is not { } avatar)
            return;
        foreach (var (thing, sign, reach) in _signs)
            sign.Active = thing.IsLive() && thing.IsActive && Vector2.Distance(new(thing.Position.X, thing.Position.Z), new(avatar.Object.Position.X, avatar.Object.Position.Z)) < MathF.Min(reach, Across / 2 * EdgeOfRing);
    }
}
