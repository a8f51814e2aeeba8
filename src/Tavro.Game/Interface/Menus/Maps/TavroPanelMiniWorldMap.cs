using System.Numerics;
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
    /// <summary>Small things may stand close together; islands never do.</summary>
    public bool HasThings { get; init; }
}

/// <summary>Where one is, and what there is around it: the map of the island, and behind it the one of all islands.</summary>
public sealed class TavroPanelMiniWorldMap : MenuPage
{
    private readonly Column _card = Sheet.Card(), _place = new() { Grow = 1 };
    private IReadOnlyList<MapSheet> _sheets = [];
    private int _sheet;

    public override (string, string)[]? Hints => _sheets.Count > 1 ? [("OtherMap", "ZoomInOut")] : [];

    protected override Widget Layout()
    {
        Area.Children.Add(new Sides { Grow = 1, SideWidth = 380, Children = { _place, new Column { Children = { _card } } } });
        return Area;
    }

    public override void Opened()
    {
        (_sheets, _sheet) = (Atlas.SheetsFor(player), 0);
        Unfold();
        base.Opened();
    }

    private void Unfold()
    {
        var sheet = _sheets[_sheet];
        Sheet.Fill(_card, Sheet.Text(sheet.Title, 31, Weight.Title));
        var view = new MapView { Grow = 1, H = 420, Map = sheet.Map, Extent = sheet.Extent, Apart = sheet.HasThings ? 68 : 0 };
        view.Children.Add(new Row { At = At.TopLeft, Pos = new(20, 18), Skin = Theme.Sign, Pad = new(28, 3, 28, 6), Children = { new Label(sheet.Title, 27) { Weight = Weight.Title, Color = Theme.Cream } } });
        foreach (var place in sheet.Places)
            view.Put(new MapPin(place.Icon, place.Name) { Reached = () => Show(place) }, place.At);
        if (sheet.Here is { } here)
            view.Put(new HereSign(player.portrait), here);
        Sheet.Fill(_place, view);
    }

    private void Show(MapPlace place) => Sheet.Fill(_card,
        place.Icon.Length > 0 ? Sheet.Head(place.Icon, place.Name, "") : Sheet.Text(place.Name, 31, Weight.Title), UIKit.Separator(), place.Text.Length > 0 ? Sheet.Text(place.Text, 22) : null,
        place.Errands.Length == 0 ? null : Sheet.Part("Menu/ToDo", new Column { Gap = 6, Children = { place.Errands.Select(static errand => Sheet.Text(errand, 21, Weight.Bold)) } }));

    public override void Update()
    {
        if (_sheets.Count < 2 || !player.baseInput.KeyDown("ZoomInOut"))
            return;
        _sheet = (_sheet + 1) % _sheets.Count;
        Unfold();
        Area.Open(player);
        TavroAudioResources.Play(TavroAudioResources.ui_changeTabCue);
    }
}
