using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A menu of the whole game. They live for the whole run and are hidden when closed.</summary>
public abstract class TavroMenu : TavroUIBehaviour, IOpenMenu
{
    private readonly Routine _guard = new();
    private Widget _midPanel = null!;
    private SceneObject? _hidden;

    public static bool IsExist => TavroGameState.HasMenu;

    /// <summary>Who opened it, if anybody.</summary>
    public TavroPlayer? player { get => field.Live(); private set; }

    public Signal OnActivate { get; } = new();
    public Signal OnDeactivate { get; } = new();

    public bool IsActive => Object.IsActive;

    /// <summary>Just opened: the back key does not close it yet.</summary>
    public bool IsDisableDeactivate => _guard.IsRunning;

    public virtual bool StopsTime => true;
    protected virtual float ClosingGuard => 0;

    /// <summary>What the window may grow to.</summary>
    protected virtual Vector2 MostSize => TavroWindow.Book;

    protected TavroWindow Window { get; } = new();

    /// <summary>What it shows this time.</summary>
    protected abstract ReadOnlySpan<(string Term, string Icon, TavroMenuPanel Page)> Pages { get; }

    protected override Widget Layout()
    {
        _midPanel = new FitBox { At = At.Fill, Pad = new(30, 66, 30, 30), Most = MostSize, Children = { Window } };
        return new Screen
        {
            Children = { new Widget { At = At.Fill, Skin = Theme.Shade, CatchesPointer = true }, new MobileSafeArea { Children = { _midPanel } } },
        };
    }

    /// <summary>Opened twice, it opens once.</summary>
    /// <param name="lastActive">Hidden until this menu closes.</param>
    public void Activate(TavroPlayer opener, SceneObject? lastActive = null)
    {
        if (TavroGameState.activeMenus.Contains(this))
            return;
        player = opener;
        _hidden = lastActive;
        if (_hidden.IsLive())
            _hidden.Active = false;
        Object.Active = true;
        ((Screen)Root).Order = UIKit.GlobalMenuOrder + TavroGameState.activeMenus.Count;
        TavroGameState.Opened(this);
        if (StopsTime)
            TavroGameData.StopTimeScale();
        if (ClosingGuard > 0)
            _guard.Start(IEGuard(), this, Phase.RealTime);

        _midPanel.SlideIn();
        Window.Fill(opener, 0, Pages);
        Window.Open();
        TavroAudioResources.Play(TavroAudioResources.ui_openMenuCue);
        OnActivate.Raise();
    }

    public virtual void Deactivate()
    {
        if (!TavroGameState.Closed(this))
            return;
        Window.Close();
        (player?.gamepadUISelectionMgr ?? TavroGamePadUISelectionMgr.core)?.SetActiveItem(null);
        Object.Active = false;
        if (_hidden.IsLive())
            _hidden.Active = true;
        _hidden = null;
        TavroGameData.ResetTimeScale();
        TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
        OnDeactivate.Raise();
    }

    void IOpenMenu.GoBack() => DeactivateFromBackButton();

    public void DeactivateFromBackButton()
    {
        if (!IsDisableDeactivate && Window.MayClose())
            Deactivate();
    }

    /// <summary>A question, and a menu that was opened from this one, have the keys for themselves.</summary>
    protected sealed override void OnUpdate()
    {
        if (TavroGameState.activeMenus is [.., var top] && top == this && TavroDialogController.core is not { WasActive: true })
            Window.ReadKeys();
    }

    protected override void OnDestroy() => TavroGameState.Forget(this);

    private IEnumerator<Wait> IEGuard()
    {
        yield return Wait.Seconds(ClosingGuard);
    }
}
