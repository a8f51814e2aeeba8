namespace Tavro.Shelf;

/// <summary>What a desktop shop wants to know about the game that it starts. The secret comes from the configuration of a build, never from its code.</summary>
public sealed record StoreSettings(string ProductName, string ProductId, string SandboxId, string DeploymentId, string ClientId, string ClientSecret)
{
    public string ProductVersion { get; init; } = "1.0";

    /// <summary>Whoever works on the game signs in by himself: at the shop's own page, or with a name that a tool beside the game knows.</summary>
    public DeveloperLoginMode LoginMode { get; init; }
    public string DevAuthToolPort { get; init; } = "";
    public string DevAuthToolCredentialName { get; init; } = "";

    /// <summary>What the shop says to itself stands in our log too: of which of its parts, and how much.</summary>
    public bool EnableLogs { get; init; }
    public string LogCategory { get; init; } = "AllCategories";
    public string LogLevel { get; init; } = "VeryVerbose";

    public override string ToString() => $"{ProductName} {ProductVersion}";      // a log may show it
}

public enum DeveloperLoginMode { DevAuthTool, AuthPortal }

public enum StoreLogin { ExchangeCode, AccountPortal, Developer }

/// <summary>By what a shop knows its player.</summary>
public readonly record struct StoreCredentials(StoreLogin Type, string Id = "", string Token = "")
{
    public override string ToString() => $"{Type}";      // whoever has the token is this player
}

/// <summary>The answer to a step: what came of it, whom it is about, and what leads on after a refusal.</summary>
public readonly record struct StoreAnswer(string Result, string User = "", string ContinuanceToken = "")
{
    public const string Success = "Success", AlreadyConfigured = "AlreadyConfigured";

    public bool IsSuccess => Result == Success;

    public override string ToString() => Result;      // the token is for the shop alone
}

/// <summary>The steps by which a desktop shop gets to know its player. Answers come on the game's own thread, while it ticks.</summary>
public interface IStoreSignIn
{
    StoreAnswer Initialize(StoreSettings settings);
    void ShowLog(string category, string level, Action<string> line);
    bool CreatePlatform(StoreSettings settings);
    void Login(StoreCredentials credentials, Action<StoreAnswer> done);
    void Connect(string account, Action<StoreAnswer> done);
    void CreateUser(string continuanceToken, Action<StoreAnswer> done);
    void Tick();
    void Shutdown();
}
