/*
 * Builds the options menu from fixed pages of rows, each row joining a term to one stored option,
 * and adds a page of key bindings for an opener who has keys to change. The fixed pages are made
 * once with the menu, while the bindings page is made when Pages is read and kept in _keys, so
 * that a reset can redraw it. Closing hands the options over to be saved. The reset is a routine
 * started from a dialog: it restores and writes the bindings of the players, empties the
 * preferences and writes the options back.
 */
using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Input;

namespace Tavro.Game;

/// <summary>The options on their pages. Whatever is changed holds at once, and is kept when the menu closes.</summary>
public sealed class TavroMenuGameOptions : TavroMenu
{
    /// <summary>
    /// A row gets its option, the number of choices and a function that turns an index into text.
    /// Index 0 is a word in two of them: FPS shows "Settings/Auto" there and ScreenShake
    /// "Settings/OFF", while any other index shows the number from the array. HasWindow is asked
    /// once, as the menu is made, and rows that need a window stay in the list with Active set to
    /// false.
    /// </summary>
    private readonly (string Term, string Icon, TavroMenuPanel Page)[] _pages =
    [
        ("Options/General", "gear", new TavroPanelGameOption(
            new TavroGameOptionItemPagination(
                "Options/Language", TavroGameData.Language, TavroGameData.Languages.Length, index => TavroGameData.Languages[index].Display),
            new TavroGameOptionItemPagination(
                "Options/UIScale", TavroGameData.UIScale, TavroGameData.UIScaleNames.Length, index => "Settings/" + TavroGameData.UIScaleNames[index]),
            new TavroGameOptionItemPagination(
                "Options/FPS", TavroGameData.FPS, TavroGameData.fps.Length, index => index == 0 ? "Settings/Auto" : $"{TavroGameData.fps[index]}"),
            new TavroGameOptionItemPagination("Options/ScreenShake", TavroGameData.ScreenShake, TavroGameData.ScreenShakes.Length,
                index => index == 0 ? "Settings/OFF" : $"{TavroGameData.ScreenShakes[index]} %"),
            new TavroGameOptionItemCheckbox("Options/DamageDisplay", TavroGameData.DamageDisplay),
            new TavroGameOptionItemCheckbox("Options/HitEffect", TavroGameData.HitEffect),
            new TavroGameOptionItemCheckbox("Options/CriticalEffect", TavroGameData.CriticalEffect),
            new TavroGameOptionItemCheckbox("Options/CombatArrow", TavroGameData.CombatArrow),
            new TavroGameOptionItemCheckbox("Options/Tutorial", TavroGameData.gameTutorial))),
        ("Options/Video", "screen", new TavroPanelGameOption(
            new TavroGameOptionItemPagination(
                "Options/Resolution", TavroGameData.Resolution, TavroGameData.MobileResolutions.Length,
                index => $"{TavroGameData.MobileResolutions[index]} p"),
            new TavroGameOptionItemCheckbox("Options/FullScreen", TavroGameData.FullScreen) { Active = HasWindow },
            new TavroGameOptionItemPagination(
                "Options/FullScreenMode", TavroGameData.FullScreenMode, TavroGameData.FullScreenModeNames.Length,
                index => "Settings/" + TavroGameData.FullScreenModeNames[index]) { First = 1, Active = HasWindow },
            new TavroGameOptionItemSlider("Options/Brightness", TavroGameData.Brightness),
            Graded("Options/VsyncCount", TavroGameData.VsyncCount, TavroGameData.VSyncNames, HasWindow),
            new TavroGameOptionItemCheckbox("Options/Bloom", TavroGameData.Bloom),
            new TavroGameOptionItemCheckbox("Options/AO", TavroGameData.AO),
            new TavroGameOptionItemCheckbox("Options/EyeAdaptation", TavroGameData.EyeAdaptation))),
        ("Options/Graphics", "time_day", new TavroPanelGameOption(
            new TavroGameOptionItemCheckbox("Options/Fog", TavroGameData.Fog),
            new TavroGameOptionItemCheckbox("Options/EnhanceColor", TavroGameData.EnhanceColor),
            Graded("Options/GrassDensity", TavroGameData.GrassDensity, TavroGameData.QualityNames),
            Graded("Options/TextureQuality", TavroGameData.TextureQuality, TavroGameData.QualityNames),
            Graded("Options/ShadowQuality", TavroGameData.ShadowQuality, TavroGameData.ShadowQualityNames),
            Graded("Options/AntiAliasing", TavroGameData.AntiAliasing, TavroGameData.AntiAliasingNames),
            Graded("Options/AnisoTropic", TavroGameData.AnisoTropic, TavroGameData.AnisotropicNames))),
        ("Options/Sound", "sound", new TavroPanelGameOption(
            new TavroGameOptionItemSlider("Options/MasterVolume", TavroGameData.MasterVolume),
            new TavroGameOptionItemSlider("Options/MusicVolume", TavroGameData.MusicVolume),
            new TavroGameOptionItemSlider("Options/SFXVolume", TavroGameData.SFXVolume),
            new TavroGameOptionItemSlider("Options/AmbientVolume", TavroGameData.AmbientVolume),
            new TavroGameOptionItemSlider("Options/VoiceoverVolume", TavroGameData.VoiceoverVolume),
            new TavroGameOptionItemCheckbox("Options/FootStepSound", TavroGameData.FootStepSound),
            new TavroGameOptionItemCheckbox("Options/DialogueTypingSound", TavroGameData.DialogueTypingSound))),
    ];

    /// <summary>
    /// Runs IEResetControllers, with this menu as its owner.
    /// </summary>
    private readonly Routine _reset = new();
    /// <summary>
    /// The bindings page from the latest reading of Pages, or null as long as no opener had keys to
    /// change.
    /// </summary>
    private TavroPanelGamepad? _keys;

    public static TavroMenuGameOptions? core { get => field.Live(); internal set; }

    protected override Vector2 MostSize => new(1180, 820);

    /// <summary>Whoever opens them finds his own keys there.</summary>
    protected override ReadOnlySpan<(string Term, string Icon, TavroMenuPanel Page)> Pages => player is { } opener && TavroPanelGamepad.IsFor(opener)
        ? [.. _pages, ("Options/Controls", "keyboard", _keys = new()
        {
            Others =
            [
                new TavroGameOptionItemCheckbox("Options/SwapEnterButton", TavroGameData.swapEnterButtonMode),
                new TavroGameOptionItemButton("Settings/ResetAllControllerSony", AskForReset),
            ],
        })]
        : _pages;

    /// <summary>On a phone a game has all of the glass, and its pictures come when the phone wants them.</summary>
    private static bool HasWindow => PlatformDefinitionSO.Current.platform is not (TGC.Platform.Android or TGC.Platform.IOS or TGC.Platform.Zestora);

    /// <summary>
    /// The number in the option is an index into names, so the order of that array gives stored
    /// numbers their meaning: 2 shows "Settings/" followed by names[2]. The count of choices
    /// follows the length of the array.
    /// </summary>
    private static TavroGameOptionItemPagination Graded(string term, Option<int> option, string[] names, bool isOffered = true) =>
        new(term, option, names.Length, index => "Settings/" + names[index]) { Active = isOffered };

    public override void Deactivate()
    {
        // With a dialog up the call ends here, and nothing is closed or saved. This also holds the
        // menu open under the waiting dialog of a reset, whose routine belongs to it.
        if (TavroDialogController.core is { IsActive: true })
            return;
        base.Deactivate();
        TavroGameOption.SaveChanges(TavroGameData.Options);
    }

    /// <summary>
    /// Nothing is touched until "General/Reset" is answered; Cancel carries no action. The routine
    /// runs in real time, so its wait does not hang on the game's clock.
    /// </summary>
    private void AskForReset() => TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, "Settings/ResetAllControllerDesc", player,
        new("General/Reset", () => _reset.Start(IEResetControllers(), this, Phase.RealTime)), new("General/Cancel"), TavroDialog.ButtonSelectionMode.Right);

    /// <summary>All bindings as at first, and a fresh store of preferences that holds the options as they are.</summary>
    private IEnumerator<Wait> IEResetControllers()
    {
        // The routine is started by the answer to a dialog, so there is a controller by now.
        var dialogs = TavroDialogController.core!;
        var waiting = dialogs.AddDialog(TavroDialog.DialogType.Wait, "General/PleaseWait", player);
        // Every player is reset, not just the one who asked, because a single file holds the
        // bindings of them all.
        foreach (var other in GameLoop.Current.Input.Players)
            other.Keys.ResetToDefaults(DeviceKind.Keyboard, DeviceKind.Mouse, DeviceKind.Gamepad);
        BindingStore.Save(GameLoop.Current.Input, TavroPlatformMgr.BindingsFile);
        // The rows show what was bound when they were last refreshed, so they have to be told of
        // the defaults.
        _keys?.ShowKeys();
        yield return Wait.Seconds(0.5f);
        // In one go: whoever closes the game in between would find his options gone.
        TavroSavePref.DeleteAll();
        // SaveAll and not SaveChanges as on closing: the store is empty now, so options that
        // nobody has changed must be written too.
        TavroGameOption.SaveAll();
        // The version went with the rest of the preferences and has to be put back. There is no
        // wait from DeleteAll to here, and none may be added.
        TavroPlatformMgr.KeepPrefVersion();
        // AddDialog can give null, and then there is nothing to take away.
        if (waiting != null)
            dialogs.RemoveDialog(waiting);
        dialogs.AddDialog(TavroDialog.DialogType.Ok, "Settings/ResetControllerComplete", player, new("General/OK"));
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
    }
}
