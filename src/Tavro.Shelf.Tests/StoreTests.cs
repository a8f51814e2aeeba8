using Tavro.Content;
using Tavro.Engine;
using Tavro.Game;
using Tavro.Testing;

namespace Tavro.Shelf.Tests;

/// <summary>The shops behind a build, played by doubles.</summary>
public sealed class StoreTests : IDisposable
{
    private const string Code = "s3cret";

    private readonly TestGame _game = new(Controls.Table);
    private readonly Action<LogLevel, string> _output = Log.Output;
    private readonly LogLevel _level = Log.Level;
    private readonly List<string> _log = [];

    public StoreTests()
    {
        Log.Level = LogLevel.Info;
        Log.Output = (_, text) => _log.Add(text);
    }

    public void Dispose()
    {
        Log.Level = _level;
        Log.Output = _output;
        PlatformDefinitionSO.Current = new();
        _game.Dispose();
    }

    /// <summary>Refuses one step.</summary>
    private sealed class Shop(string refuses) : IStoreSignIn
    {
        public List<string> Steps { get; } = [];

        private StoreAnswer Answer(string step, string user = "")
        {
            Steps.Add(step);
            return step == refuses ? new("Refused", ContinuanceToken: "go on") : new(StoreAnswer.Success, user);
        }

        public StoreAnswer Initialize(StoreSettings settings) => Answer("initialize");
        public bool CreatePlatform(StoreSettings settings) => Answer("platform").IsSuccess;
        public void Login(string exchangeCode, Action<StoreAnswer> done) => done(Answer(exchangeCode == Code ? "login" : "a wrong code", "account"));
        public void Connect(string account, Action<StoreAnswer> done) => done(Answer("connect", "old " + account));
        public void CreateUser(string continuanceToken, Action<StoreAnswer> done) => done(Answer("create", "new after " + continuanceToken));
        public void Tick() { }
        public void Shutdown() => Steps.Add("shutdown");
    }

    [Theory]
    [InlineData("", "initialize platform login connect shutdown", "old account")]
    [InlineData("connect", "initialize platform login connect create shutdown", "new after go on")]
    [InlineData("login", "initialize platform login shutdown", "")]
    [InlineData("platform", "initialize platform", "")]
    [InlineData("initialize", "initialize", "")]
    public void The_shop_gets_to_know_its_player_step_by_step_and_the_code_stays_secret(string refused, string steps, string player)
    {
        var (shop, connected) = (new Shop(refused), "");
        var component = new EOSSDKComponent(
            shop, new("Tavro", "", "", "", "", ClientSecret: Code), ["Tavro", "-AUTH_PASSWORD=old", $"-AUTH_PASSWORD={Code}=x"]);
        component.OnConnectedToEpicOnlineServices.Add(null, user => connected = user);
        var item = new SceneObject("store") { Components = { component } }.Spawn();
        _game.Run(0.1);
        item.Destroy();
        _game.Run(0.1);
        Assert.Equal((steps, player), (string.Join(' ', shop.Steps), connected));
        Assert.NotEmpty(_log);
        Assert.DoesNotContain(_log, line => line.Contains(Code, StringComparison.Ordinal));
    }

    [Theory]
    [InlineData(TGC.StandaloneType.DRMFree, TGC.Platform.Default, TGC.StoreType.Production, "Ver. 1.0", 0)]
    [InlineData(TGC.StandaloneType.Zestora, TGC.Platform.Android, TGC.StoreType.Production, "Android v1.2\nBase v1.0", 12)]
    [InlineData(TGC.StandaloneType.Zestora, TGC.Platform.IOS, TGC.StoreType.Development, "IOS v1.3\nBase v1.0", 13)]
    public void Each_edition_says_which_version_it_is(
        TGC.StandaloneType edition, TGC.Platform platform, TGC.StoreType store, string text, int bundle)
    {
        var shop = new StoreZestora { Android = new("1.2", 12, "android"), IOSDev = new("1.3", 13, "ios.dev") };
        PlatformDefinitionSO.Current = new()
        {
            standaloneType = edition, platform = platform, storeType = store,
            gameVersionDefinitionSO = new() { storeVersions = { [TGC.StandaloneType.Zestora] = shop } },
        };
        Assert.Equal(
            (text, bundle),
            (PlatformDefinitionSO.Current.gameVersionDefinitionSO.GetStoreVersionText(), PlatformDefinitionSO.Current.gameVersionDefinitionSO.GetBundleCode()));
    }

    [Theory]
    [InlineData(TGC.Platform.NintendoSwitch, "A")]
    [InlineData(TGC.Platform.Default, "cross")]
    [InlineData(TGC.Platform.XboxGameCore, null)]
    public void A_key_looks_as_it_does_on_the_pad_of_the_place(TGC.Platform platform, string? icon)
    {
        var key = new SOGamepadKeyData
        {
            joystickData = [new(SOGamepadKeyData.JoystickType.NintendoSwitch, "A"), new(SOGamepadKeyData.JoystickType.Default, "cross")],
        };
        PlatformDefinitionSO.Current = new() { platform = platform };
        Assert.Equal(icon, key.GetGamepadJoystickData()?.joystickIcon);
    }

    [Fact]
    public void A_shop_can_call_achievements_as_we_do()
    {
        var store = new AchievementPlatformStoreDefinition { achievements = { new(TGC.GameAchievements.ACV_TheJourneyBegin, "first") } };
        store.SetDefaultAchievementIDs();
        Assert.Equal("ACV_TheJourneyBegin", store.GetID(TGC.GameAchievements.ACV_TheJourneyBegin));
    }
}
