/*
 * Plays the platform shops with doubles and checks signing in, version texts, key icons and
 * achievement ids. Shop notes each step and can refuse one; SignIn spawns an EOSSDKComponent
 * around it, runs the loop, destroys the object and returns the log. The doubles call back at
 * once, so a chain of steps needs no waiting. Several tests replace the static
 * PlatformDefinitionSO.Current, and Dispose puts a fresh one in its place.
 */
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

    public void Dispose()
    {
        // The definition is static and outlives the test, so a platform or build type left in it
        // would reach the next one.
        PlatformDefinitionSO.Current = new();
        _game.Dispose();
    }

    /// <summary>Refuses one step.</summary>
    private sealed class Shop(string refuses) : IStoreSignIn
    {
        public List<string> Steps { get; } = [];
        public StoreCredentials Credentials { get; private set; }

        private StoreAnswer Answer(string step, string user = "")
        {
            Steps.Add(step);
            // A refusal still carries a continuance token, which is what CreateUser needs when
            // connecting fails.
            return step == refuses ? new("Refused", ContinuanceToken: "go on") : new(StoreAnswer.Success, user);
        }

        public StoreAnswer Initialize(StoreSettings settings) => Answer("initialize");
        public bool CreatePlatform(StoreSettings settings) => Answer("platform").IsSuccess;
        public void ShowLog(string category, string level, Action<string> line) => line($"{category} {level}");

        public void Login(StoreCredentials credentials, Action<StoreAnswer> done)
        {
            Credentials = credentials;
            // The account named here is handed on to Connect, which is how "old account" comes
            // about.
            done(Answer("login", "account"));
        }

        public void Connect(string account, Action<StoreAnswer> done) => done(Answer("connect", "old " + account));
        public void CreateUser(string continuanceToken, Action<StoreAnswer> done) => done(Answer("create", "new after " + continuanceToken));
        public void Tick() { }
        public void Shutdown() => Steps.Add("shutdown");
    }

    /// <summary>
    /// A refused connect leads to create with the token of the refusal, hence "new after go on". A
    /// refused login ends the chain, yet the platform already exists and is shut down. If
    /// initialising or making the platform is refused, there is nothing to shut down and no such
    /// step appears.
    /// </summary>
    [Theory]
    [InlineData("", "initialize platform login connect shutdown", "old account")]
    [InlineData("connect", "initialize platform login connect create shutdown", "new after go on")]
    [InlineData("login", "initialize platform login shutdown", "")]
    [InlineData("platform", "initialize platform", "")]
    [InlineData("initialize", "initialize", "")]
    public void The_shop_gets_to_know_its_player_step_by_step_and_the_code_stays_secret(string refused, string steps, string player)
    {
        var (shop, connected) = (new Shop(refused), "");
        string[] log = SignIn(shop, new("Tavro", "", "", "", "", ClientSecret: Code), user => connected = user);
        Assert.Equal((steps, player), (string.Join(' ', shop.Steps), connected));
        // Rows that stop before the login leave the credentials at their default, so there is
        // nothing to compare.
        if (shop.Steps.Contains("login"))
            Assert.Equal(new(StoreLogin.ExchangeCode, Token: Code), shop.Credentials);
        // An empty log would pass the next check without proving anything.
        Assert.NotEmpty(log);
        Assert.DoesNotContain(log, line => line.Contains(Code, StringComparison.Ordinal));
    }

    /// <summary>What the log says meanwhile.</summary>
    private string[] SignIn(Shop shop, StoreSettings settings, Action<string> connected) => Heard.During(() =>
    {
        bool isOver = false;
        // The password is given twice and the later one has a second equals sign. The token
        // expected by the first test is the text between the two signs of the last argument,
        // without the tail.
        var component = new EOSSDKComponent(shop, settings, ["Tavro", "-AUTH_PASSWORD=old", $"-AUTH_PASSWORD={Code}=x"]);
        component.OnConnectedToEpicOnlineServices.Add(null, connected);
        component.OnAfterPlatformReleasedAndShutdown.Add(null, () => isOver = true);
        var item = new SceneObject("store") { Components = { component } }.Spawn();
        _game.Run(0.1);
        Assert.Equal((component, false), (EOSSDKComponent.Instance, isOver));
        // Destroying the object starts the shutdown, and the loop runs once more so that it can
        // take place. The event must come in each case, even when no platform was made.
        item.Destroy();
        _game.Run(0.1);
        Assert.True(isOver);
    });

    /// <summary>
    /// The portal needs neither id nor token. The developer tool takes its port as the id and the
    /// credential name as the token. In both modes the password among the arguments must be
    /// ignored.
    /// </summary>
    [Theory]
    [InlineData(DeveloperLoginMode.AuthPortal, StoreLogin.AccountPortal, "", "")]
    [InlineData(DeveloperLoginMode.DevAuthTool, StoreLogin.Developer, "localhost:1", "me")]
    public void Whoever_works_on_the_game_signs_in_by_himself_and_reads_what_the_shop_says(
        DeveloperLoginMode mode, StoreLogin type, string id, string token)
    {
        // Set before the component is spawned, for the login modes tried here belong to a
        // development build.
        PlatformDefinitionSO.Current = new() { buildType = TGC.GameBuildType.Development };
        var shop = new Shop("");
        string[] log = SignIn(shop, new("Tavro", "", "", "", "", "")
        {
            LoginMode = mode, DevAuthToolPort = "localhost:1", DevAuthToolCredentialName = "me", EnableLogs = true, LogLevel = "Warning",
        }, static _ => { });
        Assert.Equal(new(type, id, token), shop.Credentials);
        Assert.Contains("[EpicSDKInternalLog] AllCategories Warning", log);
    }

    private sealed class Phone(string status) : IPlayGames
    {
        public void Authenticate(Action<bool> done) => done(true);
        /// <summary>
        /// Hands over the name, id and picture whatever the status is, so the page has to look at
        /// the status before showing them.
        /// </summary>
        public void SignIn(Action<(string Status, string Name, string Id, string Picture)> done) => done((status, "Juno", "7", "juno.png"));
        /// <summary>
        /// Accepts one achievement at the full 100 percent, so a wrong id or a partial value counts
        /// as a failure.
        /// </summary>
        public void ReportProgress(string achievementID, double percent, Action<bool> done) => done((achievementID, percent) == ("first", 100));
    }

    [Theory]
    [InlineData("Success", "first", "Juno - 7 - juno.png\nAchievement unlocked successfully\n")]
    [InlineData("Canceled", "none", "Sign in result: Canceled\nCannot unlock the achievement\n")]
    public void A_shop_of_phones_can_be_tried_out(string status, string achievement, string result)
    {
        var page = new PlayGamesManager(new Phone(status), achievement);
        page.SignIn();
        page.UnlockAchievement();
        // Both calls add their line to the same text, so their order shows in the result.
        Assert.Equal(result, page.textResult.Text);
    }

    [Theory]
    [InlineData(TGC.StandaloneType.DRMFree, TGC.Platform.Default, TGC.StoreType.Production, "Ver. 1.0", 0)]
    [InlineData(TGC.StandaloneType.Zestora, TGC.Platform.Android, TGC.StoreType.Production, "Android v1.2\nBase v1.0", 12)]
    [InlineData(TGC.StandaloneType.Zestora, TGC.Platform.IOS, TGC.StoreType.Development, "IOS v1.3\nBase v1.0", 13)]
    public void Each_edition_says_which_version_it_is(
        TGC.StandaloneType edition, TGC.Platform platform, TGC.StoreType store, string text, int bundle)
    {
        // Just two entries are filled, each with its own numbers, so picking the wrong platform or
        // store type cannot give the expected text. The DRMFree row must pass over this shop and
        // report bundle 0.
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

    /// <summary>
    /// The platform has to match an entry exactly. Xbox has none and gets null; it does not fall
    /// back to the Default icon.
    /// </summary>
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
        // Replaces the id "first" given above with the name of the enum value.
        store.SetDefaultAchievementIDs();
        Assert.Equal("ACV_TheJourneyBegin", store.GetID(TGC.GameAchievements.ACV_TheJourneyBegin));
    }
}
