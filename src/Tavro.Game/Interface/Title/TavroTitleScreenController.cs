using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The title: a key, who plays, and which game.</summary>
public sealed class TavroTitleScreenController : TavroUIBehaviour
{
    private const string LegalLine = "© Tavro";
    private const float LogoDepth = 14;

    private static readonly ParticleLook _glints = new()
    {
        PerSecond = 13, Loops = true, Life = (1.2f, 2.6f), Speed = (0.15f, 0.6f), Spread = 85, Room = new(7, 1.9f, 1),
        Size = 0.03f, SizeAtEnd = 0.13f, Colour = new(1, 0.9f, 0.55f), Alpha = 0.9f, Shines = true,
    };

    private readonly TavroGamePadUIHintGroup _hints = new(isOverWorld: true) { At = At.BottomRight, Pos = new(-46, -34) };
    private readonly TavroGameCreditsMgr _credits = new() { content = new() };
    private TavroTextSelectionHighlightList _entries = null!, _more = null!;
    private TavroUILanguageSelection _languages = null!;
    private TavroUIPlayerControllerAssignmentInput _joinPrompt = null!;
    private Label _prompt = null!;
    private Widget _logo = null!;
    private TavroObjectBlink _waiting = null!;

    public static TavroTitleScreenController? core { get => field.Live(); private set; }

    public required TavroPlayer player { get; init; }

    /// <summary>Of whoever sits there and has time, until a game begins.</summary>
    public required Animator playerAnimator { get; init; }

    /// <summary>A game was chosen: the title is on its way out.</summary>
    public bool IsGameStarted { get; private set; }

    /// <summary>There is nothing to choose, and nobody else is waited for: a finger may touch it anywhere.</summary>
    public bool TakesAnyKey => Interface.Focus[0].Current == null && !_joinPrompt.Active;

    protected override Widget Layout()
    {
        // Consoles and phones are left by a button of their own.
        bool hasQuit = PlatformDefinitionSO.Current.platform is TGC.Platform.Default or TGC.Platform.Luna;
        (string, Action)[] quit = hasQuit ? [("Title/Quit", AskToQuit)] : [];
        _entries = Page([
            ("Title/OnePlayer", ChooseOnePlayer), ("Title/TwoPlayers", ChooseTwoPlayers),
            ("Menu/Options", OpenOptions), ("Title/More", MoveToButtonSet2), .. quit,
        ]);
        _more = Page([("Options/Language", ChooseLanguage), ("Title/Credits", ShowCredits), ("General/Back", MoveToButtonSet1)]);
        _languages = new(player, ShowMainButtons) { Active = false };
        // Time to hand over a pad, or to find the keys that the window tells of.
        _joinPrompt = new(player) { showDelay = 30, Active = false };
        _prompt = UIKit.OverWorld("Notification/PressToContinue", 38);
        _prompt.At = At.Bottom;
        _prompt.Pos = new(0, -130);
        _prompt.Active = false;
        _logo = new TavroLogo();
        var version = UIKit.OverWorld($"{TavroGameData.GAME_VERSION_CODE}   {LegalLine}", 18);
        (version.At, version.Pos) = (At.BottomLeft, new(24, -14));
        return new Screen { Children = { _logo, new MobileSafeArea { Children = { _entries, _more, _prompt, _languages, _joinPrompt, _hints, version } } } };

        TavroTextSelectionHighlightList Page((string, Action)[] entries) =>
            new(entries) { At = At.BottomLeft, Pos = new(130, -110), W = 430, Active = false, player = player };
    }

    protected override void OnWake()
    {
        base.OnWake();
        core = this;
        Object.Children.Add(new SceneObject("credits") { Components = { _credits.content, _credits } });
        _waiting = Object.Add(new TavroObjectBlink { widget = _prompt, showDelay = 0.9f, blinkDelay = 0.5f, minAlpha = 0.35f, activeOnEnable = false });
        player.baseInput.Initialize(0);
        // Something always glints behind the boards, as deep in the picture as they seem to hang.
        Object.Children.Add(new("glints") { Components = { new Emitter(_glints), new TavroObjectFollowUI(_logo) { offset = new(0, 0, LogoDepth) } } });
    }

    protected override void OnStart()
    {
        TavroPlatformSaveDataMgr.LetGo();
        TavroPlatformControllerMgr.KeepKeyboardWhole();
        GameLoop.Current.Sound.PlayMusic("mus_title");
        var loading = TavroLoadingScreenController.core!;
        loading.Display.Hide();      // an earlier change may have left it standing
        if (TavroSPTransition.core is { IsShown: true } board)
            board.FadeOut();
        loading.screenOverlay.FadeOutOverlay(new(1.5f, FinishDelay: 0));
        loading.screenOverlay.OnFadeOutComplete.Once(this, Begin);
        // Whoever cannot wait until the picture is open has pressed his keys all the same.
        if (AsksForLanguage)
            return;
        if (TavroGameData.hasShownPressAnyKeyAtTitleScreen)
            ShowMainButtons();
        else
            TavroPlatformControllerAssignmentMgr.core!.EventOnAnyKeyPress(-1, _ => ShowMainButtons());
    }

    /// <summary>Leaves for the chosen game.</summary>
    public void TransitionToGameplay()
    {
        if (IsGameStarted || TavroLoadingScreenController.core!.IsLoading)
            return;      // the title itself may still be arriving, and would be stuck with a game that nobody loads
        IsGameStarted = true;
        playerAnimator.Clear(UnitFlag.IsSitting);
        GameLoop.Current.Sound.PlayMusic(null, 3);
        TavroMenuSaveAndLoad.core?.Deactivate();
        _entries.Active = false;
        player.gamepadUISelectionMgr.SetActiveItem(null);
        TavroLoadingScreenController.core!.ExecuteLoading(new(TavroGameFlow.Initialization)
        {
            CleanTime = 0.6f, FadeIn = new(0.5f), Bar = (0, 0.5f), ShowsDisplay = true, KeepsDisplay = true,
        });
    }

    protected override void OnUpdate()
    {
        // A menu or a question has hints of its own.
        _hints.Active = !IsGameStarted && !TavroMenu.IsExist && TavroDialogController.core is not { IsActive: true };
        _prompt.Term = MobileUIController.inMobileMode ? "Title/TouchAnywhere" : "Notification/PressToContinue";
        if (_credits.IsActive)
        {
            if (player.baseInput.KeyDown("BackClose") || player.baseInput.KeyDown("Select"))
                CloseCredits();
            return;
        }
        if (_languages.Active && player.baseInput.KeyDown("BackClose"))
        {
            _languages.Cancel();
            return;
        }
        bool isBare = (_entries.Active || _more.Active) && !IsGameStarted && !_joinPrompt.Active && !TavroGameState.WasCovered;
        if (!isBare || !player.baseInput.KeyDown("BackClose"))
            return;
        if (_more.Active)
            MoveToButtonSet1();
        else
            AskToQuit();
    }

    private static bool AsksForLanguage => !TavroSavePref.HasKey(TavroGameData.Language.Save, 0) && !TavroGameData.hasShownLanguagesAtTitleScreen;

    /// <summary>On the very first run the players say what they speak; once a run somebody presses a key.</summary>
    private void Begin()
    {
        if (AsksForLanguage)
        {
            TavroGameData.hasShownLanguagesAtTitleScreen = true;
            ShowLogo(false);
            _languages.Activate();
            _hints.Show(player, ("Select", "Select"));
        }
        else if (!TavroGameData.hasShownPressAnyKeyAtTitleScreen)
            _waiting.Play();
    }

    private void ShowMainButtons()
    {
        TavroGameData.TOTAL_PLAYER = -1;      // whoever is left of two chooses with his own pad
        ShowLogo(true);
        TavroGameData.hasShownPressAnyKeyAtTitleScreen = true;
        _waiting.Stop(deactivate: true);
        _entries.Active = true;
        _entries.Alpha = 0;
        _entries.FadeTo(1, 0.425f).InRealTime();
        _entries.Select(0);
        _hints.Show(player, ("Select", "Select"));
        TavroAudioResources.Play(TavroAudioResources.ui_openMenuCue);
    }

    private void MoveToButtonSet2()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        (_entries.Active, _more.Active) = (false, true);
        _more.Select(0);
    }

    private void MoveToButtonSet1()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_cancelCue);
        _more.Active = false;
        Return();
    }

    private void ChooseLanguage()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        _more.Active = false;
        ShowLogo(false);
        _languages.Activate();
        _hints.Show(player, ("Select", "Select"), ("Cancel", "BackClose"));
    }

    private void ShowCredits()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        _more.Active = false;
        ShowLogo(false);
        player.gamepadUISelectionMgr.SetActiveItem(null);
        _hints.Show(player, ("Close", "BackClose"));
        _credits.Activate(CloseCredits);
    }

    /// <summary>By a key, or at their last line. That comes in its time also for whoever has gone on long ago.</summary>
    private void CloseCredits()
    {
        if (!_credits.IsActive)
            return;
        _credits.Deactivate();
        ShowLogo(true);
        _more.Active = true;
        _more.ReactivateLastSelectionItem();
        _hints.Show(player, ("Select", "Select"));
    }

    private void ChooseOnePlayer()
    {
        TavroGameData.TOTAL_PLAYER = 1;
        TavroPlatformControllerMgr.core!.TakeSecondPlayerDevices();
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        OpenSaves();
    }

    private void ChooseTwoPlayers()
    {
        TavroGameData.TOTAL_PLAYER = 2;
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
        player.gamepadUISelectionMgr.SetActiveItem(null);
        _entries.Active = false;
        if (TavroPlatformControllerAssignmentMgr.IsPlayerHasInput(1))
        {
            OpenSaves();
            return;
        }
        _hints.Show(player, ("Cancel", "BackClose"));
        _joinPrompt.Activate(() =>
        {
            _entries.Active = true;
            OpenSaves();
        }, () =>
        {
            TavroPlatformControllerMgr.core!.TakeSecondPlayerDevices();
            Return();
        });
    }

    private void OpenSaves()
    {
        _entries.Active = false;
        ShowLogo(false);
        TavroMenuSaveAndLoad.core!.Activate(player, TGC.MenuSaveAndLoadType.PlayMode, Return);
    }

    private void OpenOptions()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        _entries.Active = false;
        ShowLogo(false);
        TavroMenuGameOptions.core!.OnDeactivate.Once(this, Return);
        TavroMenuGameOptions.core!.Activate(player);
    }

    private void Return()
    {
        if (IsGameStarted)
            return;
        TavroGameData.TOTAL_PLAYER = -1;
        ShowLogo(true);
        _entries.Active = true;
        _entries.ReactivateLastSelectionItem();
        _hints.Show(player, ("Select", "Select"));
    }

    /// <summary>It goes before anything opens over the title: its boards would look out above that.</summary>
    private void ShowLogo(bool isShown) => _logo.FadeTo(isShown ? 1 : 0, 0.3f).InRealTime();

    private void AskToQuit()
    {
        TavroAudioResources.Play(TavroAudioResources.ui_selectCue);
        TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, "Notification/MobileExitGameConfirmation", player,
            new("General/OK", TavroGameFlow.ExitGame), TavroDialog.Answer.No("General/Later"), TavroDialog.ButtonSelectionMode.Right);
    }
}
