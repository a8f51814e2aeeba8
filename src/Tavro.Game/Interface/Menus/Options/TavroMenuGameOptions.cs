using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>The options on their pages. Whatever is changed holds at once, and is kept when the menu closes.</summary>
public sealed class TavroMenuGameOptions : TavroMenu
{
    private readonly List<TavroGameOptionItem>[] _rows =
    [
        [
            new TavroGameOptionItemPagination("Options/Language", TavroGameData.Language, TavroGameData.Languages.Length, index => TavroGameData.Languages[index].Display),
            new TavroGameOptionItemPagination("Options/UIScale", TavroGameData.UIScale, TavroGameData.UIScaleNames.Length, index => "Settings/" + TavroGameData.UIScaleNames[index]),
            new TavroGameOptionItemPagination("Options/FPS", TavroGameData.FPS, TavroGameData.fps.Length, index => index == 0 ? "Settings/Auto" : $"{TavroGameData.fps[index]}"),
            new TavroGameOptionItemPagination("Options/ScreenShake", TavroGameData.ScreenShake, TavroGameData.ScreenShakes.Length,
                index => index == 0 ? "Settings/OFF" : $"{TavroGameData.ScreenShakes[index]} %"),
            new TavroGameOptionItemCheckbox("Options/DamageDisplay", TavroGameData.DamageDisplay),
            new TavroGameOptionItemCheckbox("Options/HitEffect", TavroGameData.HitEffect),
            new TavroGameOptionItemCheckbox("Options/CriticalEffect", TavroGameData.CriticalEffect),
            new TavroGameOptionItemCheckbox("Options/CombatArrow", TavroGameData.CombatArrow),
        ],
        [
            new TavroGameOptionItemPagination("Options/Resolution", TavroGameData.Resolution, TavroGameData.MobileResolutions.Length, index => $"{TavroGameData.MobileResolutions[index]} p"),
            new TavroGameOptionItemCheckbox("Options/FullScreen", TavroGameData.FullScreen),
            new TavroGameOptionItemSlider("Options/Brightness", TavroGameData.Brightness),
            new TavroGameOptionItemPagination("Options/VsyncCount", TavroGameData.VsyncCount, 2, index => index == 0 ? "Settings/OFF" : "Settings/ON"),
            new TavroGameOptionItemCheckbox("Options/Bloom", TavroGameData.Bloom),
            new TavroGameOptionItemCheckbox("Options/AO", TavroGameData.AO),
        ],
        [
            new TavroGameOptionItemCheckbox("Options/Fog", TavroGameData.Fog),
            new TavroGameOptionItemCheckbox("Options/EnhanceColor", TavroGameData.EnhanceColor),
            Graded("Options/GrassDensity", TavroGameData.GrassDensity, TavroGameData.QualityNames),
            Graded("Options/TextureQuality", TavroGameData.TextureQuality, TavroGameData.QualityNames),
            Graded("Options/ShadowQuality", TavroGameData.ShadowQuality, TavroGameData.ShadowQualityNames),
            Graded("Options/AntiAliasing", TavroGameData.AntiAliasing, TavroGameData.AntiAliasingNames),
        ],
        [
            new TavroGameOptionItemSlider("Options/MasterVolume", TavroGameData.MasterVolume),
            new TavroGameOptionItemSlider("Options/MusicVolume", TavroGameData.MusicVolume),
            new TavroGameOptionItemSlider("Options/SFXVolume", TavroGameData.SFXVolume),
            new TavroGameOptionItemSlider("Options/AmbientVolume", TavroGameData.AmbientVolume),
            new TavroGameOptionItemSlider("Options/VoiceoverVolume", TavroGameData.VoiceoverVolume),
            new TavroGameOptionItemCheckbox("Options/FootStepSound", TavroGameData.FootStepSound),
            new TavroGameOptionItemCheckbox("Options/DialogueTypingSound", TavroGameData.DialogueTypingSound),
        ],
        [],
    ];

    private static readonly (string Term, string Icon)[] _tabNames =
        [("Options/General", "gear"), ("Options/Video", "screen"), ("Options/Graphics", "time_day"), ("Options/Sound", "sound"), ("Options/Controls", "pad")];

    private readonly Routine _reset = new();
    private TavroTabs _tabs = null!;

    public static TavroMenuGameOptions? core { get => field.Live(); internal set; }

    private static TavroGameOptionItemPagination Graded(string term, Option<int> option, string[] names) => new(term, option, names.Length, index => "Settings/" + names[index]);

    private TavroInput? Input => (player ?? TavroPlayer.First)?.baseInput;

    protected override Widget Body()
    {
        _rows[^1].Add(new TavroGameOptionItemButton("Settings/ResetAllControllerSony", AskForReset));
        var pages = new Widget { H = 540 };
        var tabs = new (string, string, Widget)[_rows.Length];
        for (int i = 0; i < _rows.Length; i++)
        {
            TavroGamePadUIAutoGridMapping.AutoMapConnection([.. _rows[i].Select(row => row.Item)], connectFirstAndLast: true);
            var page = new Column { At = At.FillTop, Gap = 8 };
            page.Children.Add(_rows[i]);
            pages.Children.Add(page);
            tabs[i] = (_tabNames[i].Term, _tabNames[i].Icon, page);
        }
        _tabs = new TavroTabs(("MoveToLeftPanel", "MoveToRightPanel"), tabs)
        {
            MayChange = () => TavroDialogController.core is not { IsActive: true },
            Changed = (_, index) => FocusFirst(index),
        };
        return new Column { At = At.Center, W = 980, Gap = -14, Children = { _tabs, new Column { Skin = Theme.Window, Pad = new(46, 44, 46, 30), Children = { pages } } } };
    }

    protected override void Opened()
    {
        foreach (var row in _rows.SelectMany(rows => rows))
        {
            row.Item.player = player;
            row.Item.OnActiveItemTriggered = _ => Hints.Show(player, row.Option == null ? ("Select", "Select") : ("Change", "SelectRight"), ("Close", "BackClose"));
            row.Load();
        }
        _tabs.Open(player, 0);
    }

    public override void Deactivate()
    {
        if (TavroDialogController.core is not { IsActive: true })
            base.Deactivate();
    }

    protected override void Closed()
    {
        _tabs.Close();
        TavroGameOption.SaveChanges(TavroGameData.Options);
    }

    protected override void OnUpdate() => _tabs.ReadKeys(Input);

    private void FocusFirst(int tab)
    {
        if (tab >= 0)
            _rows[tab][0].Item.Activate();
    }

    private void AskForReset() => TavroDialogController.core?.AddDialog(TavroDialog.DialogType.Confirm, "Settings/ResetAllControllerDesc", player,
        new("General/Reset", () => _reset.Start(IEResetControllers(), this, Phase.RealTime)), new("General/Cancel"), TavroDialog.ButtonSelectionMode.Right);

    /// <summary>All bindings as at first, and a fresh store of preferences that holds the options as they are.</summary>
    private IEnumerator<Wait> IEResetControllers()
    {
        var dialogs = TavroDialogController.core!;
        var waiting = dialogs.AddDialog(TavroDialog.DialogType.Wait, "General/PleaseWait", player);
        foreach (var other in GameLoop.Current.Input.Players)
            other.ResetToDefaults(DeviceKind.Keyboard, DeviceKind.Mouse, DeviceKind.Gamepad);
        BindingStore.Save(GameLoop.Current.Input, TavroPlatformControllerMgr.BindingsFile);
        TavroSavePref.DeleteAll();
        yield return Wait.Seconds(0.25f);
        TavroGameOption.SaveAll();
        yield return Wait.Seconds(0.25f);
        TavroPlatformMgr.KeepPrefVersion();
        if (waiting != null)
            dialogs.RemoveDialog(waiting);
        dialogs.AddDialog(TavroDialog.DialogType.Ok, "Settings/ResetControllerComplete", player, new("General/OK"));
        TavroAudioResources.Play(TavroAudioResources.ui_finalSelectionCue);
    }
}
