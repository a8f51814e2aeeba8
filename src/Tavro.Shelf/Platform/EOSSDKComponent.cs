/*
 * Runs the sign-in as a chain of callbacks. OnStart prepares the store, creates the platform and
 * asks for a login; LoggedIn keeps the account and raises OnAuthenticatedWithEpic, whose listener
 * from OnWake connects it; Connected announces the player or has a user created first. Answers
 * arrive while the store ticks, so OnUpdate carries the chain on after the login request.
 * IsPlatformInterfaceInitialized is the shared switch that lets OnUpdate tick and OnDestroy shut
 * down.
 */
using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>
/// Signs the player in to the desktop shop that has started the game, step by step. Where a step fails it ends, and the game is played without.
/// </summary>
public sealed class EOSSDKComponent(IStoreSignIn store, StoreSettings settings, IReadOnlyList<string> commandLine) : TavroBehaviour
{
    /// <summary>
    /// Looked for anywhere in an argument, and the last match wins. What follows its first equals
    /// sign is the code: "-AUTH_PASSWORD=abc" gives "abc", while a match without "=" gives an empty
    /// one, as does no match.
    /// </summary>
    private const string CodeArgument = "-AUTH_PASSWORD";

    /// <summary>The one in the world, if there is any.</summary>
    public static EOSSDKComponent? Instance { get => field.Live(); private set; }

    /// <summary>The shop knows who plays.</summary>
    public Signal OnAuthenticatedWithEpic { get; } = new();

    /// <summary>With the player's name among the shop's games.</summary>
    public Signal<string> OnConnectedToEpicOnlineServices { get; } = new();

    /// <summary>It is over, also when it never began.</summary>
    public Signal OnAfterPlatformReleasedAndShutdown { get; } = new();

    public string EpicLocalUserId { get; private set; } = "";
    public bool IsPlatformInterfaceInitialized { get; private set; }

    /// <summary>
    /// Outside developer mode the command line alone decides, and the code travels as Token with Id
    /// left empty. The developer form puts the tool's port into Id and the credential name into
    /// Token.
    /// </summary>
    private StoreCredentials Credentials => !TavroGameConfig.DeveloperMode ? new(StoreLogin.ExchangeCode, Token: ExchangeCode(commandLine))
        : settings.LoginMode == DeveloperLoginMode.AuthPortal ? new(StoreLogin.AccountPortal)
        : new(StoreLogin.Developer, settings.DevAuthToolPort, settings.DevAuthToolCredentialName);

    protected override void OnWake()
    {
        Instance = this;
        // The account is read when the signal is raised, not here, so LoggedIn has to set
        // EpicLocalUserId before it raises.
        OnAuthenticatedWithEpic.Add(this, () => store.Connect(EpicLocalUserId, Connected));
    }

    protected override void OnStart()
    {
        var start = store.Initialize(settings);
        // AlreadyConfigured passes as well, though IsSuccess is false for it.
        if (!start.IsSuccess && start.Result != StoreAnswer.AlreadyConfigured)
        {
            Fail($"Failed to initialize platform: {start.Result}");
            return;
        }
        if (settings.EnableLogs)
            store.ShowLog(settings.LogCategory, settings.LogLevel, static line => Log.Info($"[EpicSDKInternalLog] {line}"));
        IsPlatformInterfaceInitialized = store.CreatePlatform(settings);
        if (IsPlatformInterfaceInitialized)
            store.Login(Credentials, LoggedIn);
        else
            Fail("Failed to create Platform Interface");
    }

    protected override void OnUpdate()
    {
        if (IsPlatformInterfaceInitialized)
            store.Tick();
    }

    protected override void OnDestroy()
    {
        if (IsPlatformInterfaceInitialized)
            store.Shutdown();
        // Cleared before the signal, so its listeners already find the platform gone.
        IsPlatformInterfaceInitialized = false;
        OnAfterPlatformReleasedAndShutdown.Raise();
    }

    /// <summary>Whoever has it is this player: it is handed on, and never written down.</summary>
    internal static string ExchangeCode(IReadOnlyList<string> commandLine) =>
        commandLine.LastOrDefault(static argument => argument.Contains(CodeArgument, StringComparison.Ordinal))?.Split('=') is [_, var code, ..] ? code : "";

    private void LoggedIn(StoreAnswer login)
    {
        if (!login.IsSuccess)
        {
            Fail($"Failed to Login Auth Interface {login.Result}");
            return;
        }
        Tell("Auth Interface Login succeeded");
        EpicLocalUserId = login.User;
        OnAuthenticatedWithEpic.Raise();
    }

    private void Connected(StoreAnswer connection)
    {
        if (connection.IsSuccess)
        {
            Tell("Logged in to EpicOnlineServices");
            OnConnectedToEpicOnlineServices.Raise(connection.User);
            return;
        }
        // Any refusal leads here, whatever its result; the token must come from this same answer.
        Tell($"Failed to login to EpicOnlineServices with Result: {connection.Result}, attempting to create account");
        store.CreateUser(connection.ContinuanceToken, Created);
    }

    private void Created(StoreAnswer creation)
    {
        if (creation.IsSuccess)
        {
            Tell("Created EpicOnlineServices User and Logged In");
            OnConnectedToEpicOnlineServices.Raise(creation.User);
        }
        else
            Fail($"Failed to create EpicOnlineServices User. Result: {creation.Result}");
    }

    private static void Tell(string text) => Log.Info($"[EpicPlatform] {text}");
    private static void Fail(string text) => Log.Error($"[EpicPlatform] {text}");
}
