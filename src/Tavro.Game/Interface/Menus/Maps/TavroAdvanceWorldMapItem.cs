using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// An island on the map of the world: its landmark, its name, and whether somebody wants something there. Whoever has never been there sees a shadow.
/// </summary>
public sealed class TavroAdvanceWorldMapItem : Widget
{
    private const float Side = 88;
    private static readonly Color _lockedColor = Color.Hex(0x2A2320);

    private readonly Widget _name;

    public TavroAdvanceWorldMapItem(SOIslandData island)
    {
        (islandData, IsLocked, Flow, Items) = (island, !Atlas.IsKnown(island), Flow.Down, Place.Center);
        string sign = Atlas.QuestSignOf(island) is { Length: > 0 } wanted ? wanted : IsLocked ? "lock" : "";
        Children.Add(new Widget
        {
            Size = new(Side), Skin = Theme.Disc,
            Children =
            {
                new IconView(island.landmark, Side * 0.72f) { At = At.Center, Tint = IsLocked ? _lockedColor : Color.White },
                new IconView(sign, Side * 0.46f) { At = At.TopRight, Pos = new(12, -8) },
            },
        });
        Children.Add(_name = new Row
        {
            Skin = TavroWorldMapItem.Plate, Pad = new(14, 1, 14, 4), Margin = new(0, -8, 0, 0),
            Children = { new Label(Atlas.NameOf(island), 25) { Weight = Weight.Title } },
        });
    }

    public SOIslandData islandData { get; }
    public bool IsLocked { get; }

    public void ShowName() => _name.FadeTo(1, 0.15f).InRealTime();
    public void HideName() => _name.FadeTo(0, 0.15f).InRealTime();
}
