using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Host;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Brings the player's choices into force, keeps them, and knows which belong together.</summary>
public static class TavroGameOption
{
    /// <summary>Lines that a window leaves to its frame and to the bar of the desktop; on a small display it needs them itself.</summary>
    private const int AroundWindow = 80, SmallDisplay = 800;

    /// <summary>What each option changes at once. One without an entry is read where it matters.</summary>
    private static readonly Dictionary<IOption, Action> _effects = new()
    {
        [TavroGameData.Language] = static () => Speak(TavroGameData.Language),
        [TavroGameData.FPS] = static () => GameLoop.Current.Window.FrameCap = Math.Max(0, TavroGameData.Choose(TavroGameData.fps, TavroGameData.FPS)),
        [TavroGameData.ScreenShake] = static () => VirtualCamera.ShakeScale = TavroGameData.Choose(TavroGameData.ScreenShakes, TavroGameData.ScreenShake) / 100,
        [TavroGameData.Resolution] = ApplyResolution,
        [TavroGameData.FullScreen] = ApplyResolution, [TavroGameData.FullScreenMode] = ApplyResolution,
        [TavroGameData.VsyncCount] = static () => GameLoop.Current.Window.VSync = Math.Clamp(TavroGameData.VsyncCount, 0, 2),
        [TavroGameData.Bloom] = ApplyQuality, [TavroGameData.AO] = ApplyQuality, [TavroGameData.EyeAdaptation] = ApplyQuality,
        [TavroGameData.Fog] = ApplyQuality, [TavroGameData.EnhanceColor] = ApplyQuality,
        [TavroGameData.GrassDensity] = ApplyQuality, [TavroGameData.TextureQuality] = ApplyQuality, [TavroGameData.ShadowQuality] = ApplyQuality,
        [TavroGameData.AntiAliasing] = ApplyQuality, [TavroGameData.AnisoTropic] = ApplyQuality,
        [TavroGameData.swapEnterButtonMode] = ApplyLayout,
        [TavroGameData.MasterVolume] = static () => GameLoop.Current.Sound.MasterVolume = TavroGameData.MasterVolume / 100,
        [TavroGameData.MusicVolume] = static () => GameLoop.Current.Sound[Bus.Music] = TavroGameData.MusicVolume / 100,
        [TavroGameData.SFXVolume] = static () => GameLoop.Current.Sound[Bus.Sfx] = TavroGameData.SFXVolume / 100,
        [TavroGameData.AmbientVolume] = static () => GameLoop.Current.Sound[Bus.Ambience] = TavroGameData.AmbientVolume / 100,
        [TavroGameData.VoiceoverVolume] = static () => GameLoop.Current.Sound[Bus.Voice] = TavroGameData.VoiceoverVolume / 100,
    };

    public static void Apply(IOption option) => _effects.GetValueOrDefault(option)?.Invoke();

    public static void LoadAndApplyAllOptions()
    {
        Log.Info("Load All Game Options!");
        foreach (var option in TavroGameData.Options)
            option.Load();
        foreach (var effect in TavroGameData.Options.Select(option => _effects.GetValueOrDefault(option)).Distinct())
            effect?.Invoke();
    }

    /// <summary>Writes what has changed, and nothing when nothing has.</summary>
    public static void SaveChanges(IEnumerable<IOption> options)
    {
        var changed = options.Where(option => option.IsChanged).ToList();
        foreach (var option in changed)
            option.Keep();
        if (changed.Count > 0)
            TavroSavePref.Save();
    }

    /// <summary>Writes all options, also those still at their first value; they reach the disk with the next flush.</summary>
    public static void SaveAll()
    {
        foreach (var option in TavroGameData.Options)
            option.Keep();
    }

    /// <summary>Shows all texts in a language, also in one that is only looked at: what was chosen stays as it is.</summary>
    public static void Speak(int language)
    {
        var (id, name, _) = TavroGameData.Choose(TavroGameData.Languages, language);
        if (!GameLoop.Current.Terms.Use(id.ToLowerInvariant()))
            Log.Warn($"There are no texts in {name}.");
    }

    /// <summary>Which button confirms and which one goes back is the same for everybody who plays here.</summary>
    private static void ApplyLayout()
    {
        string layout = TavroGameData.swapEnterButtonMode ? "EnterBtnSwapped" : "Default";
        foreach (var player in GameLoop.Current.Input.Players)
            if (player.Keys.Layout != layout)
                player.UseLayout(layout);
    }

    private static void ApplyResolution()
    {
        var window = GameLoop.Current.Window;
        var display = window.Resolutions[^1];
        int room = TavroGameData.FullScreen || display.Height <= SmallDisplay ? display.Height : display.Height - AroundWindow;
        int height = Math.Min(TavroGameData.Choose(TavroGameData.MobileResolutions, TavroGameData.Resolution), room);
        var size = new Resolution(height * display.Width / display.Height, height);
        var mode = TavroGameData.FullScreen
            ? TavroGameData.Choose([WindowMode.Borderless, WindowMode.Maximized, WindowMode.Exclusive], TavroGameData.FullScreenMode - 1)
            : WindowMode.Framed;
        if (window.Size != size || window.Mode != mode)
            window.Show(size, mode);
        ApplyQuality();      // in full screen the window has all lines of the display, whatever was chosen
    }

    private static void ApplyQuality()
    {
        var renderer = GameLoop.Current.Renderer;
        bool isSimple = renderer.Quality.IsSimple;
        var platform = SOGamePlatformSettings.Current;
        var quality = renderer.Quality with
        {
            Bloom = TavroGameData.Bloom && platform.enablePostProcessing, AmbientShade = TavroGameData.AO && platform.enablePostProcessing,
            EyeAdaptation = TavroGameData.EyeAdaptation && platform.enablePostProcessing,
            Fog = TavroGameData.Fog && platform.enableFog, RichColours = TavroGameData.EnhanceColor,
            Grass = !platform.enableGrass
                ? 0
                : TavroGameData.Choose([0.1f, 0.3f, 0.6f, 1], TavroGameData.GrassDensity) * (isSimple ? Quality.Software.Grass : 1),
            GroundDetail = isSimple ? 1024 : TavroGameData.Choose([512, 1024, 1536, 2048], TavroGameData.TextureQuality),
            Shadows = isSimple
                ? ShadowQuality.Low
                : TavroGameData.Choose([ShadowQuality.Off, ShadowQuality.Low, ShadowQuality.High, ShadowQuality.VeryHigh], TavroGameData.ShadowQuality),
            GroundSharpness = isSimple ? 1 : TavroGameData.Choose([1, 4, 16], TavroGameData.AnisoTropic),
            Scale = isSimple ? 0.75f : TavroGameData.Choose([1, 1.5f, 2, 2], TavroGameData.AntiAliasing),
            MostLines = TavroGameData.FullScreen && TavroGameData.Resolution < TavroGameData.SharpestResolution
                ? TavroGameData.Choose(TavroGameData.MobileResolutions, TavroGameData.Resolution)
                : int.MaxValue,
        };
        if (quality != renderer.Quality)
            renderer.Quality = quality;
    }
}
