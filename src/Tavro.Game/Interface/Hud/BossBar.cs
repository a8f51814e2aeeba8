using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Who stands in the way, and how much of him is left.</summary>
public sealed class BossBar : Column
{
    /// <summary>How far his portrait sticks out.</summary>
    public const float Portrait = 80;
    private const float Widest = 760, BesideClock = 10;

    private readonly Bar _health = new() { Size = new(Widest, 34), Radius = 17, Top = Color.Hex(0xF27A5E), Bottom = Color.Hex(0xB53E33) };
    private readonly IconView _face = new() { At = At.Center };
    private readonly Widget _notch = new() { Pivot = new(0.5f), W = 4, Margin = new(0, 5), Skin = new(new Layer(Color.Hex(0x2F1A0C, 170))) };
    private readonly Label _name = UIKit.OverWorld("", 30), _was = UIKit.OverWorld("", 19);
    private readonly TavroUIStatusEffectHUD _states = new() { character = null };

    public BossBar()
    {
        (Items, Gap) = (Place.Center, -2);
        // Only the rim of the portrait lies over the bar: the last of his health has to be seen.
        var disc = new Widget { At = At.Left, Pos = new(-84, 0), Size = new(92), Skin = Theme.Disc, Children = { _face } };
        (_face.Size, _name.Align) = (new(70), Align.Center);
        _health.Children.Add([disc, _notch]);
        Children.Add([new Row { Gap = 14, Margin = new(44, 0, 0, 0), Children = { _name, _was } }, _health, _states]);
    }

    /// <summary>Between the players' own bars and the clock, or in the half of whoever fights on while the other one looks into his bag.</summary>
    protected override void OnUpdate(float seconds)
    {
        var (left, right) = AtEdge.FindArena(Parent!.Rect.W);
        // Before its first picture it has no room yet: less than none would turn it round.
        float room = MathF.Max(0, right - left - Portrait - BesideClock);
        bool isWide = room >= Widest;
        _was.Active = isWide;
        // A long name keeps off the clock.
        (_name.W, _name.MinFont) = isWide ? (float.NaN, 0) : (room - 44, 17);
        _health.W = MathF.Min(room, Widest);
    }

    /// <summary>His states stand below the bar.</summary>
    public void Show(TavroCharacter foe)
    {
        _states.character = foe;
        Show(foe.unitSOData!.id, foe.NameTerm!, "", foe.combatData.HealthPart, foe.unitSOData.changesBelow);
    }

    /// <param name="changesBelow">The part of his health at which he changes his ways, which is marked; 0 if he never does.</param>
    public void Show(string icon, string name, string was, float health, float changesBelow = 0)
    {
        _face.Icon = icon;
        _name.Term = name;
        _was.Term = was;
        _health.Value = health;
        _notch.Active = changesBelow > 0;
        (_notch.AnchorMin, _notch.AnchorMax) = (new(changesBelow, 0), new(changesBelow, 1));
    }
}
