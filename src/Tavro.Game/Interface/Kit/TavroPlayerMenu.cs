using System.Numerics;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>
/// A menu that one player opens for himself. With two players each has his half of the picture: side by side, or one above the other where it stands upright.
/// </summary>
public abstract class TavroPlayerMenu : TavroUIBehaviour, IOpenMenu
{
    private const float Narrowest = 700;

    public TavroPlayer player { get; internal set; } = null!;

    public bool IsActive => Object.IsActive;

    /// <summary>The other one plays on.</summary>
    public bool StopsTime => false;

    private readonly Widget _shield = new() { At = At.Fill, CatchesPointer = true };

    private readonly Widget _part = new() { Pivot = new(0.5f) };
    private FitBox _midPanel = null!;

    protected Widget MidPanel => _midPanel;
    protected static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    protected abstract Widget Body();

    /// <summary>What the window may grow to; 0 leaves it as large as its content. What does not fit its place is drawn smaller.</summary>
    protected virtual Vector2 MostSize => default;

    protected override Widget Layout()
    {
        _midPanel = new FitBox { At = At.Fill, Pad = IsAlone ? new(30, 66, 30, 30) : new(16, 66, 16, 16), Least = Narrowest, Children = { Body() } };
        var screen = new Screen { Order = UIKit.PlayerMenuOrder + player.PlayerIndex };
        if (IsAlone)
            screen.Children.Add(new Widget { At = At.Fill, Skin = Theme.Shade, CatchesPointer = true });
        _part.Children.Add([_midPanel, _shield]);
        screen.Children.Add(new MobileSafeArea { Children = { _part } });
        TakePlace();
        return screen;
    }

    /// <summary>The window may have been turned.</summary>
    private void TakePlace()
    {
        var half = Interface.IsUpright ? new Vector2(0, 0.5f) : new(0.5f, 0);
        (_part.AnchorMin, _part.AnchorMax) = IsAlone ? (default, Vector2.One) : (half * player.PlayerIndex, Vector2.One - half * (1 - player.PlayerIndex));
        _midPanel.Most = MostSize;
    }

    private static bool IsAlone => !TavroGameData.IsForTwo;

    internal void Activate()
    {
        Object.Active = true;
        TakePlace();
        MidPanel.SlideIn();
        TavroAudioResources.Play(TavroAudioResources.ui_openMenuCue);
        Opened();
    }

    protected sealed override void OnUpdate()
    {
        TakePlace();
        // Nobody's mouse reaches into somebody else's bag.
        _shield.Active = !IsAlone && player.baseInput.remapPlayer?.Devices.Has(DeviceKind.Mouse) != true;
        if (!TavroGameState.WasCovered)
            ReadKeys();
    }

    /// <summary>Each step in which the keys are meant for this menu.</summary>
    protected virtual void ReadKeys() { }

    /// <summary>The back key: one step, which may be one within the menu.</summary>
    public virtual void GoBack() => Deactivate();

    public void Deactivate()
    {
        // What it has asked goes first, and may take it along.
        if (Object.Active)
            TavroDialogController.core?.RefuseAll(player);
        if (!Object.Active)
            return;
        Closed();
        Object.Active = false;
        TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
        player.Get<OwnMenus>().Closed(this);
    }

    protected virtual void Opened() { }
    protected virtual void Closed() { }
}
