using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A menu that one player opens for himself. With two players each has his half of the picture.</summary>
public abstract class TavroPlayerMenu : TavroUIBehaviour
{
    private const float SlideIn = 0.2f, SlideFrom = -100, Aside = 480, PairScale = 0.77f;

    public TavroPlayer player { get; internal set; } = null!;

    public bool IsActive => Object.IsActive;

    protected Widget MidPanel { get; private set; } = null!;
    protected TavroGamePadUIHintGroup Hints { get; } = new();
    protected static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    protected abstract Widget Body();

    protected override Widget Layout()
    {
        MidPanel = Body();
        bool isAlone = IsAlone;
        if (!isAlone)
            (MidPanel.Scale, MidPanel.Origin) = (new(PairScale), new(0.5f));
        var screen = new Screen { Order = UIKit.PlayerMenuOrder + player.PlayerIndex };
        if (isAlone)
            screen.Children.Add(new Widget { At = At.Fill, Skin = UIKit.Shade, CatchesPointer = true });
        screen.Children.Add(new Widget { At = At.Fill, Margin = isAlone ? default : player.PlayerIndex == 0 ? new(-Aside, 0, Aside, 0) : new(Aside, 0, -Aside, 0), Children = { MidPanel } });
        return screen;
    }

    private static bool IsAlone => TavroGameData.TOTAL_PLAYER < 2;

    /// <summary>A window with a card about what is chosen in it: beside it, or below where there are two of them.</summary>
    protected static Widget WithCard(Column window, Widget card) => IsAlone
        ? new Row { At = At.Center, Items = Place.Start, Gap = -16, Children = { window, new Column { Margin = new(0, 150, 0, 0), W = 350, Children = { card } } } }
        : new Column { At = At.Top, Pos = new(0, 30), Items = Place.Center, Gap = -14, Children = { window, card } };

    internal void Activate()
    {
        Object.Active = true;
        (MidPanel.Alpha, MidPanel.Pos.X) = (0, SlideFrom);
        MidPanel.FadeTo(1, SlideIn).InRealTime();
        MidPanel.MoveToX(0, SlideIn).InRealTime();
        TavroAudioResources.Play(TavroAudioResources.ui_openMenuCue);
        Opened();
    }

    /// <summary>The back key: one step, which may be one within the menu.</summary>
    public virtual void GoBack() => Deactivate();

    public void Deactivate()
    {
        if (!Object.Active)
            return;
        Closed();
        Object.Active = false;
        TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
        player.OnDeactivatePlayerMenu(this);
    }

    protected virtual void Opened() { }
    protected virtual void Closed() { }
}
