/*
 * Each opening rebuilds the map with one item per island, then shows it near, around the players'
 * place. Look turns a distance from 0 to 1 into bounds, extent, middle, frame and item state, so
 * panning and zooming both end there. Pan shifts the near middle and calls Look at 0, while Zoom
 * lets a tween call it step by step. Update polls keys, sticks and fingers; drag and wheel arrive
 * through callbacks given to the map in Layout.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>All islands on one painted map. It opens close to where the players are, can be drawn along, and shows everything from further off.</summary>
public sealed class TavroPanelAdvanceWorldMap : TavroMenuPanel
{
    private const float animationTime = 0.5f, blackBoxAnimationDelay = 0.15f, Near = 0.34f, dragSpeed = 0.4f, pinchSensitivity = 80;

    /// <summary>From the sign of an island to the end of its shallows.</summary>
    private static readonly Vector2 _coast = new(0.2f, 0.13f);
    private static readonly Skin _blackBox = new(
        new Layer(Color.Clear) { Radius = 16 }, new Layer(Color.Hex(0x1F5A6E, 150)) { Radius = 16, Soft = 70, Inner = true });

    private readonly List<TavroAdvanceWorldMapItem> _items = [];
    private readonly Widget _frame = new() { At = At.Fill, Margin = 4, Skin = _blackBox };
    private MapView _map = null!;
    private Tween? _zoom;
    /// <summary>
    /// The middle of the near view. Zooming out leaves it alone, so zooming in returns to the same
    /// place.
    /// </summary>
    private Vector2 _middle;
    private Rect _bounds;
    private TGC.WorldMapCategory _page;
    private TGC.HintInputMode _shownMode;
    /// <summary>
    /// Zero means no pinch is under way; Pan does nothing while _fingersBegan is above zero.
    /// </summary>
    private float _distance, _fingersBegan;

    public bool IsZoomOut { get; private set; }
    public bool IsMapNamesHidden { get; private set; }

    /// <summary>It moves nearer or further off: nothing else happens to it.</summary>
    public bool IsAnimating => _zoom is { IsRunning: true };

    public override (string, string)[]? Hints => null;

    /// <summary>
    /// The drag is negated because pulling the painting right moves the middle of the view left.
    /// </summary>
    protected override Widget Layout() =>
        _map = new() { At = At.Fill, Map = Atlas.WorldMap, CatchesPointer = true, Dragged = way => Pan(-way), Wheeled = notches => Zoom(isOut: notches < 0) };

    public override void Opened()
    {
        TavroUIInstructionDisplay.core?.HideInstruction(player, TGC.InstructionDisplayType.WorldMap);
        var here = Atlas.Outside(SOGameDatabase.core.GetIslandData(Save.currentIslandID));
        _page = here?.worldMapCategory ?? default;
        _map.Clear();
        _items.Clear();
        // Starts inside out so that the first matching island sets both corners: one at (0.5, 0.5)
        // gives (0.3, 0.37) to (0.7, 0.63).
        Vector2 from = Vector2.One, to = Vector2.Zero;
        foreach (var island in Atlas.Islands)
        {
            var item = new TavroAdvanceWorldMapItem(island);
            _items.Add(item);
            _map.Put(item, island.mapPlace);
            if (island.worldMapCategory == _page)
                (from, to) = (Vector2.Min(from, island.mapPlace - _coast), Vector2.Max(to, island.mapPlace + _coast));
        }
        _bounds = Rect.Between(from, to);
        _middle = new(0.5f);
        // A place of (0, 0) counts as none: no sign is put, and the middle stays at the painting's
        // centre.
        if (here is { mapPlace: var place } && place != default)
        {
            _middle = place;
            _map.Put(new HereSign(TavroPlayerController.core!.players[0].portrait, 78), place + Atlas.Beside);
        }
        // Added after the islands to lie over them, and not through Put, so it stays with the view
        // instead of moving with the painting.
        _map.Children.Add(_frame);
        IsZoomOut = false;
        IsMapNamesHidden = false;
        Look(0);
        ShowHints();
    }

    public override bool MayLeave() => !IsAnimating;

    public override void Update()
    {
        var input = player.baseInput;
        if (_shownMode != input.currentHintInputMode)
            ShowHints();
        // Runs before the early return, so fingers lifted during an animation still end the pinch.
        Pinch(GameLoop.Current.Interface.FingerDistance);
        // The press that opened it still lies on its keys for a moment.
        if (IsAnimating || TavroMenuAdvanceWorldMap.core is { IsDisableDeactivate: true })
            return;
        // Vertical input is negated because places grow downwards. Real time is used since the
        // game's clock stands still here.
        Pan(new Vector2(Way(input, "TargetX", "SelectX", "SelectLeft", "SelectRight"), -Way(input, "TargetY", "SelectY", "SelectDown", "SelectUp"))
            * dragSpeed * Clock.RealDelta);
        if (input.KeyDown("OpenMap"))
            TavroMenuAdvanceWorldMap.core?.Deactivate();
        else if (input.KeyDown("ZoomInOut"))
            Zoom(!IsZoomOut);
        else if (input.KeyDown("MapNameVisibility"))
            ShowNames(IsMapNamesHidden);
    }

    /// <summary>Either stick, or the keys that choose elsewhere: here there is nothing to choose.</summary>
    private static float Way(TavroInput input, string right, string left, string less, string more)
    {
        // The first input that isn't zero wins, so a slight tilt of the first stick overrides a
        // full one of the second.
        if (input.Axis(right) is not 0 and var byRight)
            return byRight;
        if (input.Axis(left) is not 0 and var byLeft)
            return byLeft;
        if (input.KeyPressed(more))
            return 1;
        return input.KeyPressed(less) ? -1 : 0;
    }

    /// <summary>No further than the islands of this part of the world.</summary>
    private void Pan(Vector2 way)
    {
        // Look(0) would jump to the near view, so panning has to wait until the map is near and at
        // rest.
        if (IsZoomOut || IsAnimating || _fingersBegan > 0 || way == default)
            return;
        // Keeping the clamped result stops pushes against an edge from piling up and having to be
        // undone.
        _middle = _map.Within(_middle + way);
        Look(0);
    }

    /// <summary>Two fingers draw it nearer, or push it away.</summary>
    private void Pinch(float fingers)
    {
        // The start is kept until the fingers lift: from 200, reaching 290 zooms in, and only
        // falling below 120 zooms out again.
        if (fingers == 0 || _fingersBegan == 0)
            _fingersBegan = fingers;
        else if (MathF.Abs(fingers - _fingersBegan) > pinchSensitivity)
            Zoom(isOut: fingers < _fingersBegan);
    }

    private void Zoom(bool isOut)
    {
        if (isOut == IsZoomOut || IsAnimating)
            return;
        // Set before the tween ends, so hints and panning already follow the view being moved to.
        IsZoomOut = isOut;
        _zoom = Tweens.Value(_map, _distance, isOut ? 1 : 0, animationTime, Look).InRealTime();
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        ShowHints();
    }

    /// <param name="distance">0 is near, 1 sees everything.</param>
    private void Look(float distance)
    {
        _distance = distance;
        _map.Bounds = Rect.Lerp(_bounds, MapView.Whole, distance);
        _map.Extent = Vector2.Lerp(new(Near), Atlas.Painted.Size, distance);
        _map.Middle = Vector2.Lerp(_middle, new(0.5f), distance);
        // Full from a distance of 0.7 on, as 0.7 * 0.5 / 0.35 = 1; at 0.35 it is half.
        _frame.Alpha = MathF.Min(1, distance * animationTime / (animationTime - blackBoxAnimationDelay));
        foreach (var item in _items)
        {
            // Islands of other categories appear as soon as the view leaves the near end, and
            // vanish only when it is back at 0.
            item.Active = item.islandData.worldMapCategory == _page || distance > 0;
            item.Scale = new(1 - 0.3f * distance);
        }
    }

    private void ShowNames(bool areShown)
    {
        IsMapNamesHidden = !areShown;
        foreach (var item in _items)
            if (areShown)
                item.ShowName();
            else
                item.HideName();
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        ShowHints();
    }

    private void ShowHints()
    {
        _shownMode = player.baseInput.currentHintInputMode;
        (string, string) names = (IsMapNamesHidden ? "ShowMapNames" : "HideMapNames", "MapNameVisibility");
        (string, string) zoom = (IsZoomOut ? "ZoomIn" : "ZoomOut", "ZoomInOut");
        (string, string) close = ("Close", "BackClose");
        // Sliding is offered only near, since Pan ignores it further off.
        if (!IsZoomOut && _shownMode == TGC.HintInputMode.Joystick)
            HintLine.Show(player, names, zoom, ("Slide", "TargetX"), close);
        else
            HintLine.Show(player, names, zoom, close);
    }
}
