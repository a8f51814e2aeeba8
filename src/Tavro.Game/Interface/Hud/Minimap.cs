using System.Numerics;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The ground around the player, in a ring of wood.</summary>
public sealed class Minimap : Widget
{
    private static readonly Skin _ring = new(
        new Layer(Theme.Shadow(100)) { Radius = 200, Soft = 14, Drop = 7 },
        new Layer(Color.Hex(0xC98C52), Color.Hex(0x99632F)) { Radius = 200, Border = 3, Edge = Theme.WoodDeep, Grain = -0.35f },
        new Layer(Color.Clear) { Radius = 200, Inset = 3, Border = 2, Edge = Color.Hex(0xF0C48A, 150) },
        new Layer(Theme.WoodDeep) { Radius = 200, Inset = 10 });

    private readonly IconView _player = new("arrow", 34) { At = At.Center };
    private readonly Row _north = new()
    {
        At = At.Top, Pos = new(0, -12), Skin = Theme.Sign, Pad = new(9, -2, 9, 1),
        Children = { new Label("N", 18) { Weight = Weight.Title, Color = Theme.Cream } },
    };
    private readonly Widget _face;

    /// <summary>The map itself, with all that stands on it.</summary>
    public MapView View { get; } = new() { At = At.Fill, Margin = 13, Skin = null, IsRound = true };

    /// <param name="extent">How much of the painting is seen.</param>
    public Minimap(float side, string map, float extent = 0.31f)
    {
        // The player is in the middle, also at a coast.
        Size = new(side);
        Skin = _ring;
        View.Map = map;
        View.Extent = new(extent);
        View.Bounds = new(-1, -1, 3, 3);
        _face = new() { At = At.Fill, Children = { View, _player, _north } };
        Children.Add(_face);
    }

    /// <param name="turn">By so many degrees the map itself is turned; what stands on it stays upright.</param>
    public void Look(Vector2 place, float degrees, float turn)
    {
        View.Middle = place;
        _player.Rotation = degrees;
        _face.Rotation = turn;
        _north.Rotation = -turn;
        foreach (var sign in View.Children)
            sign.Rotation = -turn;
    }
}
