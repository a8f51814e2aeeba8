using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Counts the blows of the players that follow each other, and how long the next one may take.</summary>
public sealed class TavroComboMgr : TavroUIBehaviour
{
    private const float comboDelay = 5, scaleDelay = 0.2f, splashFadeDelay = 0.5f, fadeDelay = 0.6f, PopsFrom = 2.2f;

    /// <summary>Two blows are no combo yet.</summary>
    private const int ShownFrom = 3;

    private readonly Label _text = new("", 54) { At = At.Center, Weight = Weight.Title, Color = Color.Hex(0xFFD668), Outline = 5, Drop = 3 };
    private readonly IconView _splash = new(TavroGameplayResources.notif_characterBuffedSprite, 150) { At = At.Center, Alpha = 0 };
    private readonly Bar _left = new() { Size = new(116, 14), Radius = 7, Top = Theme.Honey, Bottom = Theme.HoneyDeep };
    private Column _panel = null!;
    private float _until;

    public static TavroComboMgr? core { get => field.Live(); private set; }

    /// <summary>The blows of the series that goes on; -1 when there is none.</summary>
    public int lastCombo { get; private set; } = -1;

    protected override Widget Layout()
    {
        _panel = new()
        {
            Items = Place.Center, Gap = 2, Alpha = 0, Active = false,
            Children = { new Widget { Size = new(116, 62), Children = { _splash, _text } }, _left },
        };
        return new Screen { Order = UIKit.HudOrder, Children = { new AtEdge(EdgePiece.Combo) { Children = { _panel } } } };
    }

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        TavroWorldNews.StrayStruck.Add(this, ShowCombo);
        TavroWorldNews.PlayerHurt.Add(this, DecreaseVal);
    }

    /// <summary>Counts one more blow.</summary>
    public void ShowCombo()
    {
        lastCombo = _until > 0 ? lastCombo + 1 : 1;
        _until = comboDelay;
        if (lastCombo < ShownFrom)
            return;
        _text.Set($"{lastCombo}×");
        _panel.Active = true;
        _left.Value = 1;
        _panel.FadeTo(1, 0);
        _text.Scale = new(PopsFrom);
        _text.ScaleTo(1, scaleDelay);
        // Not the game's own dice: a picture must not change its course.
        _splash.Rotation = Environment.TickCount % 360;
        _splash.Alpha = 1;
        _splash.FadeTo(0, splashFadeDelay);
    }

    /// <summary>Takes time from the series: a player was struck himself.</summary>
    public void DecreaseVal() => _until = MathF.Max(0, _until - 1);

    protected override void OnUpdate()
    {
        // A scene ends every fight: nobody waits for the next blow after it.
        if (TavroGameData.IsEventPlaying())
        {
            lastCombo = -1;
            _until = 0;
            _panel.Alpha = 0;
        }
        bool isPaused = TavroGameState.IsGameAndUnitPaused();
        _panel.Active = _panel.Alpha > 0 && !isPaused && TavroMainController.core is { IsGameStaticUIShown: true };
        if (lastCombo < 0 || isPaused)
            return;
        _until -= Clock.Delta;
        _left.Value = MathF.Max(0, _until / comboDelay);
        if (_until > 0)
            return;
        lastCombo = -1;
        _panel.FadeTo(0, fadeDelay);
    }
}
