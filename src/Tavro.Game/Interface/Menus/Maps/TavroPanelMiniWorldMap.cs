using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A place on a map: its sign, and what there is to say about it.</summary>
/// <param name="At">As parts of the sides of the painting.</param>
public sealed record MapPlace(string Icon, string Name, Vector2 At, string Text)
{
    /// <summary>What somebody wants there.</summary>
    public string[] Errands { get; init; } = [];
}

/// <summary>A painted map, the part of it that is shown, and what is known on it.</summary>
public sealed record MapSheet(string Map, string Title, Vector2 Extent, IReadOnlyList<MapPlace> Places, Vector2? Here = null)
{
    /// <summary>The island that it shows; none for the map of all. Small things may stand close together; islands never do.</summary>
    public MapPlace? Ground { get; init; }
}

/// <summary>Where one is, and what there is around it: the map of the island, and behind it the one of all islands.</summary>
public sealed class TavroPanelMiniWorldMap : TavroMenuPanel
{
    private const float dragSpeed = 0.4f, SlideTime = 0.25f;

    private readonly Column _card = Sheet.Card(), _place = new() { Grow = 1 };
    private IReadOnlyList<MapSheet> _sheets = [];
    private int _sheet;
    private MapView _view = null!;
    private TGC.HintInputMode _shownMode;

    public override (string, string)[]? Hints => null;

    /// <summary>All islands are more than the page can show.</summary>
    private bool CanPan => _sheets[_sheet].Ground == null;

    protected override Widget Layout()
    {
        Area.FollowsPointer = true;
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 380, Children = { _place, new Column { Children = { _card } } } });
        return Area;
    }

    public override void Opened()
    {
        _sheets = Atlas.SheetsFor(player);
        // Whoever speaks of the map in a scene means the one of all islands.
        _sheet = TavroGameData.IsEventPlaying() ? _sheets.Count - 1 : 0;
        Unfold();
        base.Opened();
    }

    private void Unfold()
    {
        var sheet = _sheets[_sheet];
        Sheet.Fill(_card, Sheet.Text(sheet.Title, 31, Weight.Title));
        _view = new MapView
        {
            Grow = 1, H = 420, Map = sheet.Map, Extent = sheet.Extent, MakesRoom = sheet.Ground != null, CatchesPointer = true, Dragged = Pan,
        };
        if (CanPan)
        {
            _view.Bounds = Atlas.Painted;
            _view.Middle = sheet.Here ?? _view.Middle;
            // A scene speaks of its shape.
            if (TavroGameData.IsEventPlaying())
                _view.Extent = Atlas.Painted.Size;
        }
        foreach (var place in sheet.Places)
            _view.Put(new TavroWorldMapItem(place.Icon, place.Name) { Reached = () => Show(place) }, place.At);
        if (sheet.Here is { } here)
            _view.Put(new HereSign(player.portrait), here);
        _view.PutTitle(new Row
        {
            Skin = Theme.Sign, Pad = new(28, 3, 28, 6),
            Children = { new Label(sheet.Title, 27) { Weight = Weight.Title, Color = Theme.Cream } },
        });
        Sheet.Fill(_place, _view);
        ShowHints();
    }

    private void Show(MapPlace place)
    {
        _view.Children.Add(Area.Current);      // on top: a long name reaches over its neighbours
        // A bed needs no words. What there is to know of its island does.
        var about = _sheets[_sheet].Ground ?? place;
        Sheet.Fill(_card,
            place.Icon.Length > 0 ? Sheet.Head(place.Icon, place.Name, "") : Sheet.Text(place.Name, 31, Weight.Title),
            UIKit.Separator(), about.Text.Length > 0 ? Sheet.Text(about.Text, 22) : null,
            about.Errands.Length == 0
                ? null
                : Sheet.Part("Menu/ToDo", new Column { Gap = 6, Children = { about.Errands.Select(static errand => Sheet.Text(errand, 21, Weight.Bold)) } }));
        // Keys reach what lies beyond the edge; under a pointer the map keeps still.
        if (!CanPan || GameLoop.Current.Interface.HasPointerMoved)
            return;
        Vector2 from = _view.Middle, to = _view.Within(place.At);
        Tweens.Value(_view, 0, 1, SlideTime, way => _view.Middle = Vector2.Lerp(from, to, way)).InRealTime();
    }

    /// <summary>The paper goes with the hand.</summary>
    private void Pan(Vector2 way)
    {
        if (CanPan && way != default)
            _view.Middle = _view.Within(_view.Middle - way);
    }

    private void ShowHints()
    {
        _shownMode = player.baseInput.currentHintInputMode;
        List<(string, string)> hints = _sheets.Count > 1 ? [("OtherMap", "ZoomInOut")] : [];
        if (CanPan && _shownMode == TGC.HintInputMode.Joystick)
            hints.Add(("Slide", "TargetX"));
        HintLine.Show(player, [.. hints, ("Close", "BackClose")]);
    }

    public override void Update()
    {
        var input = player.baseInput;
        if (_shownMode != input.currentHintInputMode)
            ShowHints();
        if (_shownMode == TGC.HintInputMode.Joystick)
            Pan(new Vector2(input.Axis("TargetX"), -input.Axis("TargetY")) * dragSpeed * GameLoop.Current.Clock.Delta);
        if (_sheets.Count < 2 || !input.KeyDown("ZoomInOut"))
            return;
        _sheet = (_sheet + 1) % _sheets.Count;
        Unfold();
        Area.Open(player);
        TavroAudioResources.Play(TavroAudioResources.ui_changeTabCue);
    }
}
