using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A menu of the whole game. Open ones stand on one stack; the newest lies above the others and is the one that the back
/// key closes. They live for the whole run and are hidden when closed.</summary>
public abstract class TavroMenu : TavroUIBehaviour
{
    private static readonly List<TavroMenu> _activeMenus = [];
    private static long _closedAt = -1;

    private readonly Routine _guard = new();
    private Widget _midPanel = null!;
    private SceneObject? _hidden;

    /// <summary>Bottom first.</summary>
    public static IReadOnlyList<TavroMenu> activeMenus => _activeMenus;

    public static bool IsExist => _activeMenus.Count > 0;

    /// <summary>Open now, or still when this step began.</summary>
    public static bool WasExisting => IsExist || GameLoop.Current.Clock.Steps == _closedAt;

    public static bool IsTimeStopped => _activeMenus.Exists(menu => menu.StopsTime);

    /// <summary>Who opened it, if anybody.</summary>
    public TavroPlayer? player { get => field.Live(); private set; }

    public Signal OnActivate { get; } = new();
    public Signal OnDeactivate { get; } = new();

    public bool IsActive => Object.IsActive;

    /// <summary>Just opened: the back key does not close it yet.</summary>
    public bool IsDisableDeactivate => _guard.IsRunning;

    protected virtual bool StopsTime => true;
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
            Children = { new Widget { At = At.Fill, Skin = UIKit.Shade, CatchesPointer = true }, new MobileSafeArea { Children = { _midPanel } } },
        };
    }

    /// <summary>Opened twice, it opens once.</summary>
    /// <param name="lastActive">Hidden until this menu closes.</param>
    public void Activate(TavroPlayer opener, SceneObject? lastActive = null)
    {
        if (_activeMenus.Contains(this))
            return;
        player = opener;
        _hidden = lastActive;
        if (_hidden.IsLive())
            _hidden.Active = false;
        Object.Active = true;
        ((Screen)Root).Order = UIKit.GlobalMenuOrder + _activeMenus.Count;
        _activeMenus.Add(this);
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
        if (!_activeMenus.Remove(this))
            return;
        _closedAt = Clock.Steps;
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

    public void DeactivateFromBackButton()
    {
        if (!IsDisableDeactivate && Window.MayClose())
            Deactivate();
    }

    /// <summary>A question, and a menu that was opened from this one, have the keys for themselves.</summary>
    protected sealed override void OnUpdate()
    {
        if (_activeMenus is [.., var top] && top == this && TavroDialogController.core is not { WasActive: true })
            Window.ReadKeys();
    }

    protected override void OnDestroy()
    {
        _activeMenus.Remove(this);
        _closedAt = -1;      // the next game counts its steps anew
    }

    private IEnumerator<Wait> IEGuard()
    {
        yield return Wait.Seconds(ClosingGuard);
    }
}
