/*
 * Draws maps with a mark for each place and brings players to the mark that is confirmed. Opened
 * makes a new MapView each time and gives it to Unfold, the step in which the two panels differ:
 * one puts islands on it, the other the objects of the present island. Dragging and the target
 * axes both end in Pan, which keeps the middle within the map. Go closes the menu before it moves
 * anybody.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>All islands by their names. It opens where the players are and can be drawn along.</summary>
public class TavroPanelWorldMap : TavroMenuPanel
{
    private const float dragSpeed = 0.4f;

    private readonly Column _place = new() { Grow = 1 };
    /// <summary>
    /// Null until Opened has run; Pan and Update count on it.
    /// </summary>
    private MapView _map = null!;

    public override (string, string)[]? Hints => [("OK", "Select")];

    protected override Widget Layout()
    {
        Area.FollowsPointer = true;
        Area.Children.Add(_place);
        return Area;
    }

    public override void Opened()
    {
        // The picture goes along with the pointer, so the middle has to go the opposite way.
        _map = new() { Grow = 1, H = 420, CatchesPointer = true, Dragged = way => Pan(-way) };
        Unfold(_map);
        Sheet.Fill(_place, _map);
        base.Opened();
    }

    protected virtual void Unfold(MapView map)
    {
        map.Map = Atlas.WorldMap;
        map.Extent = new(0.5f);
        map.Bounds = Atlas.Painted;
        var here = Atlas.Outside(SOGameDatabase.core.GetIslandData(Save.currentIslandID));
        // False sorts before true: the island of the players is put first, and the others keep
        // their order.
        foreach (var island in Atlas.Islands.OrderBy(island => island != here))
            map.Put(new TavroWorldMapItem("", "Island/" + island.id)
            {
                Reached = () => Slide(map, island.mapPlace),
                Confirmed = () => Go(() => TavroDebugCheatConsole.core?.Teleport(island.id)),
            }, island.mapPlace);
        // A place of (0, 0) counts as none given: there is no sign then, and the middle is not
        // moved.
        if (here is { mapPlace: var place } && place != default)
            ShowHere(map, place + Atlas.Beside);
    }

    /// <summary>Keys reach what lies beyond the edge; under a pointer the map keeps still.</summary>
    private static void Slide(MapView map, Vector2 place)
    {
        if (!GameLoop.Current.Interface.HasPointerMoved)
            map.Middle = map.Within(place);
    }

    protected void ShowHere(MapView map, Vector2 place)
    {
        map.Put(new HereSign(player.portrait), place);
        map.Middle = place;
    }

    protected static void Go(Action go)
    {
        TavroMenuWorldMap.core?.Deactivate();
        go();
    }

    private void Pan(Vector2 way) => _map.Middle = _map.Within(_map.Middle + way);

    public override void Update()
    {
        var way = new Vector2(player.baseInput.Axis("TargetX"), -player.baseInput.Axis("TargetY"));
        // Real time makes the speed independent of the frame rate: a full tilt moves the middle by
        // 0.02 in a frame of 50 ms.
        if (way != default)
            Pan(way * dragSpeed * Clock.RealDelta);
    }
}

/// <summary>This island, with everything on it: its names are those that commands ask for.</summary>
public sealed class TavroPanelMiniMap : TavroPanelWorldMap
{
    private const float Nearby = 3;

    protected override void Unfold(MapView map)
    {
        map.Active = TavroIslandMinimap.core != null;      // under the ground there is no map
        if (TavroIslandMinimap.core is not { } island)
            return;
        map.Map = island.Map;
        map.Extent = new(0.6f);
        // The name on the mark is the name of the object itself, not translated.
        foreach (var thing in TavroWorldMgr.core?.Objects ?? [])
            map.Put(new TavroMiniMapItem(thing.Object.Name) { Confirmed = () => Go(() => GoTo(thing.Object)) }, island.Place(thing.Object.Position));
        if (player.character is { } avatar)
            ShowHere(map, island.Place(avatar.Object.Position));
    }

    /// <summary>
    /// An object may stand where nobody can walk, so the nearest place within reach is taken,
    /// searched from one unit above it. If there is none, the player stays put.
    /// </summary>
    private void GoTo(SceneObject thing)
    {
        if (GameLoop.Current.Navigation.Nearest(thing.Position + Vector3.UnitZ, Nearby, out var place))
            player.character?.Teleport(place);
    }
}

/// <summary>A thing on it: a dot, and its name while it is pointed at.</summary>
public sealed class TavroMiniMapItem : Choice
{
    private static readonly Skin _dot = new(new Layer(Theme.Berry) { Radius = 40, Border = 2, Edge = Theme.Cream });

    private readonly Row _name;

    public TavroMiniMapItem(string name)
    {
        (Size, Skin) = (new(16), _dot);
        Children.Add(_name = new Row
        {
            At = At.Top, Pos = new(0, -34), Skin = TavroWorldMapItem.Plate, Pad = new(10, 0, 10, 2),
            Children = { new Label(name, 18) { Weight = Weight.Bold } },
        });
    }

    protected override void OnUpdate(float seconds) => _name.Alpha = IsHot ? 1 : 0;
}
