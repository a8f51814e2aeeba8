using System.Globalization;
using System.Reflection;
using Tavro.Engine;
using Tavro.Engine.Input;

namespace Tavro.Game;

/// <summary>
/// What developers may do to a running game: each public method is a command, which can also be given by its name. Every answer goes into the log.
/// It exists in development builds only.
/// </summary>
public sealed partial class TavroDebugCheatConsole : TavroCore<TavroDebugCheatConsole>
{
    /// <summary>How long the key of the lock-on is held until the list of commands opens.</summary>
    private const float cheatHoldSplitDelay = 0.5f;

    private const string ReportKey = "F4";
    private const int FastestTime = 100, LastDay = 9999;

    /// <summary>These leave the game as it is.</summary>
    private static readonly HashSet<string> _onlyLook =
    [
        nameof(TimeScale), nameof(TargetFrameRate), nameof(BattleDebug), nameof(SwitchVirtualCamera), nameof(SwitchToBaseCamera),
        nameof(OrbitCamera), nameof(SteerSkills), nameof(SetCameraPlayer), nameof(CheckSkillEXP), nameof(CheckSkillLevel),
        nameof(MonsterKillCount), nameof(SoldItemCount), nameof(ShowProgressInfo), nameof(IsCraftItemPinned),
        nameof(CheckQuestState), nameof(CheckQuestProgress), nameof(CheckAllQuestProgress),
        nameof(CheckEventState), nameof(CheckEventSubState), nameof(CheckNPCQuest),
    ];

    private float _heldFor = -1;
    private string _keptCopyOf = "";

    protected override bool FirstStays => true;

    private static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData() ?? throw new InvalidOperationException("No game is running.");
    private static List<TavroPlayer> Players => TavroPlayerController.core?.players ?? throw new InvalidOperationException("No game is running.");
    private static TavroCameraOrbitImproved Camera => TavroMainController.core?.gameCamera ?? throw new InvalidOperationException("No game is running.");

    private static void DisplayLog(string text) => Log.Info(text);

    /// <summary>A line as somebody types it: the name of a command, and what it wants to know.</summary>
    public void Execute(string line)
    {
        if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var name, .. var words])
            return;
        foreach (var command in GetType().GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
            if (command.Name == name && Read(command.GetParameters(), words) is { } values)
            {
                try
                {
                    if (!_onlyLook.Contains(name))
                        KeepCopy();
                    command.Invoke(this, BindingFlags.DoNotWrapExceptions, null, values, null);
                }
                catch (InvalidOperationException refusal)
                {
                    Log.Warn(refusal.Message);
                }
                return;
            }
        Log.Warn($"There is no command '{line}'.");
    }

    /// <summary>What commands do to a game stays in its save. So before the first one the save is kept as it was, and everybody is told.</summary>
    internal void KeepCopy()
    {
        if (TavroUserData.GetSelectedPlayerData() is not { } save || _keptCopyOf == save.slotID)
            return;
        _keptCopyOf = save.slotID;
        // A name of its own: on another day the save has been changed already, and the copy of the first day is the one that is wanted.
        string name = string.Create(CultureInfo.InvariantCulture, $"{save.slotID} before commands {Clock.Now:yyyy-MM-dd HH-mm-ss}.txt");
        bool isKept = SafeFile.Write(DataFolder.File($"saves/{name}"), Convert.ToBase64String(save.GetSavePlayerDataByteArray()));
        TavroMainController.core?.RequestGlobalNotification(
            TavroGameplayResources.notif_saveSprite,
            isKept ? $"Commands change this save. As it was: {name}" : "Commands change this save, and no copy of it could be kept.",
            TavroAudioResources.ui_invalidCue);
    }

    /// <summary>Null when the words are not what the command asks for.</summary>
    private static object?[]? Read(ParameterInfo[] wanted, string[] words)
    {
        if (words.Length > wanted.Length || wanted.Skip(words.Length).Any(static missing => !missing.HasDefaultValue))
            return null;
        var values = new object?[wanted.Length];
        for (int i = 0; i < wanted.Length; i++)
            if ((values[i] = i < words.Length ? Read(wanted[i].ParameterType, words[i]) : wanted[i].DefaultValue) == null)
                return null;
        return values;
    }

    private static object? Read(Type type, string word) =>
        type == typeof(string) ? word
        : type == typeof(int) ? int.TryParse(word, CultureInfo.InvariantCulture, out int whole) ? whole : null
        : type == typeof(float) ? float.TryParse(word, CultureInfo.InvariantCulture, out float number) ? number : null
        : Enum.TryParse(type, word, out object? member) && Enum.IsDefined(type, member) ? member : null;

    protected override void OnUpdate()
    {
        if (TavroPlayerController.core?.players is not [var first, ..])
            return;
        if (!TavroMenu.IsExist && TavroDialogController.core is not { IsActive: true }
            && GameLoop.Current.Input.Find(DeviceKind.Keyboard) is { } keys && Elements.TryParse(ReportKey, out var key) && keys.WentDown(key))
            TavroInGameReportingMgr.core?.Activate(first);
        // Half a second of the game's own time: in a pause nothing opens.
        if (first.gameGlobalInput is not { IsActionKeyEnabled: true } || !first.baseInput.KeyPressed("Lockon"))
            _heldFor = -1;
        else if (first.baseInput.KeyDown("Lockon"))
            _heldFor = 0;
        else if (_heldFor >= 0 && (_heldFor += Clock.Delta) >= cheatHoldSplitDelay)
        {
            _heldFor = -1;
            Open(first);
        }
    }

    public void Open(TavroPlayer player) => player.SetActivePlayerMenu<TavroMenuCheat>(static menu => menu.Fill());

    // ---- the engine

    public void TimeScale(float timeScale)
    {
        if (!(timeScale is >= 0 and <= FastestTime))
            throw new InvalidOperationException($"Time goes from 0 to {FastestTime} times as fast.");
        Clock.Scale = timeScale;
        DisplayLog($"Set Time Scale to {timeScale}");
    }

    public void ClearControlPreference()
    {
        TavroSavePref.DeleteAll();
        DisplayLog("Control Preference has been Cleared, Please restart the game!");
    }

    public void TargetFrameRate(int val)
    {
        GameLoop.Current.Window.FrameCap = Math.Max(0, val);
        DisplayLog($"Target Frame Rate sets to {val}");
    }

    public void GodMode(string cond) => Switch("God Mode", cond, static isOn =>
    {
        TavroGameData.unlimitedHP = isOn;
        TavroGameData.unlimitedStamina = isOn;
        TavroGameData.unlimitedMana = isOn;
    });

    public void UnlimitedHealth(string cond) => Switch("Unlimited Health", cond, static isOn => TavroGameData.unlimitedHP = isOn);
    public void UnlimitedStamina(string cond) => Switch("Unlimited Stamina", cond, static isOn => TavroGameData.unlimitedStamina = isOn);
    public void UnlimitedMana(string cond) => Switch("Unlimited Mana", cond, static isOn => TavroGameData.unlimitedMana = isOn);

    public void BattleDebug(string cond) => Switch("Battle Debug", cond, static isOn => TavroUIHelper.core?.ToogleBattleDebug(isOn));
    public void SteerSkills(string cond) => Switch("Steer Skills", cond, static isOn => TavroGameData.steersSkillArea = isOn);

    /// <summary>Anything but on and off changes nothing.</summary>
    private static void Switch(string name, string cond, Action<bool> set)
    {
        if (cond is not ("ON" or "on" or "OFF" or "off"))
            return;
        bool isOn = cond is "ON" or "on";
        set(isOn);
        DisplayLog($"{name} {(isOn ? "ON" : "OFF")}!");
    }

    // ---- the camera

    public void SwitchVirtualCamera(string targetName)
    {
        if (Scenes.Find(targetName) is { } target)
        {
            Camera.SwitchToCamRigTransformsCenterPoint(1, Players[0].character!.Object, target);
            Object.GetOrAdd<TavroArrowHUD>().Show(target);
        }
        else
            DisplayLog($"There is no '{targetName}' here.");
    }

    public void SwitchToBaseCamera()
    {
        Camera.SwitchCamRigDefaultCamera(1);
        Find<TavroArrowHUD>()?.Hide();
    }

    /// <summary>Round the first player, by his right stick or the arrows. The small map turns with it.</summary>
    public void OrbitCamera(string cond) => Switch("Orbit Camera", cond, static isOn =>
    {
        Camera.Object.GetOrAdd<TavroCameraOrbit>().Enabled = isOn;
        foreach (var map in Scenes.All<TavroUIMiniMap>())
            map.rotateMapBasedOnCameraRotation = isOn;
    });

    public void SetCameraPlayer(string mode, float time)
    {
        CameraPlayer? who = mode switch { "1st" => CameraPlayer.FirstPlayer, "2nd" => CameraPlayer.SecondPlayer, "Base" => CameraPlayer.Base, _ => null };
        if (who is { } player)
            Camera.SetCameraPlayer(player, time);
        else
            DisplayLog($"Camera Player Mode: {mode} not Found!");
    }

    // ---- the clock

    public void JumpTime(int curHours, int curMinutes, TGC.Timestamp timestamp) =>
        WithClock("Date Time Updated!", clock => clock.JumpTime(curHours, curMinutes, timestamp));

    public void DayTime() => ShowHour(isNight: false);
    public void NightTime() => ShowHour(isNight: true);
    public void PauseTime() => WithClock("Date Time Paused!", static clock => clock.Pause());
    public void ResumeTime() => WithClock("Date Time Resumed!", static clock => clock.Resume());
    public void ChangeWeather(TGC.Weather weather) => WithClock("Weather Changed!", clock => clock.ChangeWeather(weather));

    public void ChangeSeason(TGC.Season season) => WithClock("Season Changed!", clock =>
    {
        if (!clock.ChangeSeason(season))
            throw new InvalidOperationException($"It is never {season} here.");
    });

    public void ChangeDay(int day) => WithClock("Day Changed!", clock =>
    {
        if (day is < 1 or > LastDay)
            throw new InvalidOperationException($"There are the days 1 to {LastDay}.");      // with any other one the save could not be read again
        clock.ChangeDay(day);
    });

    private static void WithClock(string done, Action<TavroUIDayAndNightTime> act)
    {
        if (TavroUIDayAndNightTime.core is { IsInitialized: true } clock)
            act(clock);
        else
            done = "Day and Night System is not active!";
        DisplayLog(done);
    }

    /// <summary>Lamps and windows as at this time of the day, whatever the clock says.</summary>
    private static void ShowHour(bool isNight) =>
        WithClock("Date Time Updated!", _ => TavroDayAndNightObjectSwitcher.core?.UpdateInRunTime(isNight, progressive: false));
}
