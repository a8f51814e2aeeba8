using System.Runtime.CompilerServices;
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What the game has just told a service of the platform, and what it is about: a file, an objective.</summary>
public readonly record struct PlatformCall(string Service, string Operation, string About);

/// <summary>Something that some platforms have, and others don't. The game calls it at its moments and never asks what is behind it: a build for
/// such a platform hears all calls in one place, <see cref="PlatformDefinitionSO.serviceCalled"/>. On a plain computer they only stand in the log of
/// developers.</summary>
public abstract class TavroPlatformService<T> : TavroCore<T> where T : TavroPlatformService<T>
{
    protected override bool FirstStays => true;

    protected static void Tell(string about = "", [CallerMemberName] string operation = "")
    {
        Log.Info($"{typeof(T).Name}.{operation} {about}");
        PlatformDefinitionSO.Current.serviceCalled?.Invoke(new(typeof(T).Name, operation, about));
    }
}

/// <summary>Copies of the saves that a shop or a console keeps elsewhere.</summary>
public sealed class TavroPlatformCloudSaveDataMgr : TavroPlatformService<TavroPlatformCloudSaveDataMgr>
{
    /// <summary>Tells the platform that somebody looks at his saves.</summary>
    public void Refresh() => Tell();

    /// <summary>Tells it of a save on this computer, which may be older or newer than its copy.</summary>
    public void CheckAndSyncFile(TavroFileInfo fileInfo) => Tell(fileInfo.Name);

    /// <summary>Tells it that a player has deleted a save.</summary>
    public void RemoveFromStorage(string fileName) => Tell(fileName);
}
