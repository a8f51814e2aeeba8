using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A place on a map: its sign, and who or what is to be found there.</summary>
/// <param name="At">As parts of the sides of the painting.</param>
public sealed record MapPlace(string Icon, string Name, Vector2 At, string Text, params string[] People)
{
    /// <summary>What can be gathered there.</summary>
    public string[] Finds { get; init; } = [];

    /// <summary>What somebody wants there.</summary>
    public string[] Errands { get; init; } = [];
}

/// <summary>A painted map, the part of it that is shown, and what is known on it.</summary>
public sealed record MapSheet(string Map, string Title, Vector2 Extent, IReadOnlyList<MapPlace> Places, Vector2? Here = null);

/// <summary>The map of the island, and behind it the one of all islands. With something to do at a place it serves for travelling as well.</summary>
/// <param name="draw">Asked at each opening.</param>
public class MapPage(Func<TavroPlayer, IReadOnlyList<MapSheet>> draw, string verb = "", Action<MapPlace>? act = null) : MenuPage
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
        (_sheets, _sheet) = (draw(player), 0);
        Unfold();
        base.Opened();
    }

    private void Unfold()
    {
        var sheet = _sheets[_sheet];
        Sheet.Fill(_card, Sheet.Text(sheet.Title, 31, Weight.Title));
        var view = new MapView { Grow = 1, H = 420, Map = sheet.Map, Extent = sheet.Extent };
        view.Children.Add(new Row { At = At.TopLeft, Pos = new(20, 18), Skin = Theme.Sign, Pad = new(28, 3, 28, 6), Children = { new Label(sheet.Title, 27) { Weight = Weight.Title, Color = Theme.Cream } } });
        foreach (var place in sheet.Places)
            view.Put(new MapPin(place.Icon, place.Name) { IsQuiet = act != null, Reached = () => Show(place), Confirmed = () => act?.Invoke(place) }, place.At);
        if (sheet.Here is { } here)
            view.Put(new HereSign(player.portrait), here);
        Sheet.Fill(_place, view);
    }

    private void Show(MapPlace place) => Sheet.Fill(_card,
        place.Icon.Length > 0 ? Sheet.Head(place.Icon, place.Name, "") : Sheet.Text(place.Name, 31, Weight.Title), UIKit.Separator(), place.Text.Length > 0 ? Sheet.Text(place.Text, 22) : null,
        place.Errands.Length == 0 ? null : Sheet.Part("Menu/ToDo", new Column { Gap = 6, Children = { place.Errands.Select(static errand => Sheet.Text(errand, 21, Weight.Bold)) } }),
        place.People.Length == 0 ? null : Sheet.Part("Menu/WhoIsThere", Sheet.Wrapped(place.People.Select(static person => Sheet.Thing(person, 1, 92)))),
        place.Finds.Length == 0 ? null : Sheet.Part("Menu/ToFind", Sheet.Wrapped(place.Finds.Select(static item => Sheet.Thing(item)))),
        new Space(), act == null ? null : Sheet.Do(player, verb, "Select", () => act(place)));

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

/// <summary>"You are here": the player's face on a needle that nods.</summary>
public sealed class HereSign : Widget
{
    private static readonly Skin _ring = new(new Layer(Color.Hex(0x2E1A0C, 110)) { Radius = 200, Soft = 6, Drop = 4 }, new Layer(Color.Hex(0xFFF7E2)) { Radius = 200, Border = 5, Edge = Theme.Berry });

    public HereSign(string portrait, float size = 66)
    {
        Size = new(size);
        Children.Add(new Widget { At = At.Fill, Skin = _ring, Children = { new IconView(portrait, size * 0.86f) { At = At.Center } } });
    }

    protected override void OnUpdate(float seconds) => Children[0].Pos = new(0, -4 - 4 * MathF.Abs(MathF.Sin(Interface.Time * 3)));
}
