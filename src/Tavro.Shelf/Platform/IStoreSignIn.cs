namespace Tavro.Shelf;

/// <summary>What a desktop shop wants to know about the game that it starts. The secret comes from the configuration of a build, never from its code.</summary>
public sealed record StoreSettings(string ProductName, string ProductId, string SandboxId, string DeploymentId, string ClientId, string ClientSecret)
{
    public string ProductVersion { get; init; } = "1.0";

    public override string ToString() => $"{ProductName} {ProductVersion}";      // a log may show it
}

/// <summary>The answer to a step: what came of it, whom it is about, and what leads on after a refusal.</summary>
public readonly record struct StoreAnswer(string Result, string User = "", string ContinuanceToken = "")
{
    public const string Success = "Success", AlreadyConfigured = "AlreadyConfigured";

    public bool IsSuccess => Result == Success;
}

/// <summary>The steps by which a desktop shop gets to know its player. Answers come on the game's own thread, while it ticks.</summary>
public interface IStoreSignIn
{
    StoreAnswer Initialize(StoreSettings settings);
    bool CreatePlatform(StoreSettings settings);
    void Login(string exchangeCode, Action<StoreAnswer> done);
    void Connect(string account, Action<StoreAnswer> done);
    void CreateUser(string continuanceToken, Action<StoreAnswer> done);
    void Tick();
    void Shutdown();
}
