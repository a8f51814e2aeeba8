using System.Globalization;
using Tavro.Engine;
using Tavro.Engine.Input;

namespace Tavro.Game;

/// <summary>Where the game meets the computer: language, preferences, saves, controllers. It lives for the whole run.</summary>
public sealed class TavroPlatformMgr : TavroCore<TavroPlatformMgr>
{
    private const string PrefVersion = "PrefVersion";

    private readonly Routine _starting = new();

    protected override bool FirstStays => true;

    /// <summary>Keeps which keys players have chosen.</summary>
    public static string BindingsFile => DataFolder.File("controls.json");

    public TGC.Platform activePlatform => PlatformDefinitionSO.Current.platform;

    /// <summary>What is shown now is in the players' language. The other options take a third of a second longer.</summary>
    public bool SpeaksTheirLanguage { get; private set; }

    /// <summary>The options are in force: the game may begin.</summary>
    public bool IsReady { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        // The game itself counts in the invariant culture; its owner does not.
        TavroGameData.Language.Default = GetLanguageIndex(CultureInfo.InstalledUICulture);
        if (IsCore)
            Log.Info($"{TavroGameData.GAME_VERSION_CODE} on {activePlatform}, whose owner speaks {CultureInfo.InstalledUICulture.EnglishName}: {TavroGameData.Languages[TavroGameData.Language.Default].Name}");
    }

    protected override void OnStart() => _starting.Start(IEStart(), this, Phase.RealTime);

    /// <summary>The language of the computer's owner, if the game speaks it; else English.</summary>
    public static int GetLanguageIndex(CultureInfo culture)
    {
        string code = culture.TwoLetterISOLanguageName;
        bool isTraditional = culture.Name.Contains("Hant", StringComparison.Ordinal) || culture.Name is "zh-TW" or "zh-HK" or "zh-MO";
        string id = (code, isTraditional) switch { ("zh", true) => "ZH-HANT", ("pt", _) => "BR", _ => code.ToUpperInvariant() };
        return Math.Max(0, Array.FindIndex(TavroGameData.Languages, language => language.ID == id));
    }

    /// <summary>From now on the preferences count as written by this version.</summary>
    public static void KeepPrefVersion()
    {
        TavroSavePref.Save(PrefVersion, TavroGameData.GAME_VERSION, 0);
        TavroSavePref.Save();
    }

    /// <summary>Preferences of a version too old to be understood are wiped, and everything begins with its defaults.</summary>
    private IEnumerator<Wait> IEStart()
    {
        yield return Wait.Frame;
        float stored = TavroSavePref.Load(PrefVersion, 0, 0f);
        bool isTooOld = stored < SOGameConfig.core.minimumSupportedPlayerPrefVersion;
        if (isTooOld)
        {
            Log.Info($"The preferences are of version {stored}: they are wiped.");
            TavroSavePref.DeleteAll();
        }
        TavroGameData.Language.Load();
        TavroGameOption.Apply(TavroGameData.Language);
        SpeaksTheirLanguage = true;
        if (isTooOld)
            yield return Wait.Seconds(0.2f);
        KeepPrefVersion();
        BindingStore.Load(GameLoop.Current.Input, BindingsFile);
        yield return Wait.Seconds(0.15f);
        // Without a graphics card each line of the picture takes its time.
        bool isSimple = GameLoop.Current.Renderer.Quality.IsSimple;
        TavroGameData.FullScreen.Default = !isSimple;
        TavroGameData.Resolution.Default = isSimple ? 1 : TavroGameData.SharpestResolution;
        if (PlatformDefinitionSO.Current.hasTouchScreen)
            MobileSettingsConfigLoader.CheckFirstTime(ZT_MobileDeviceInfo.Read());
        TavroGameOption.LoadAndApplyAllOptions();
        IsReady = true;
    }
}
