using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>A component that makes itself when it is first asked for. Once it was destroyed there is none for the rest of the run: whoever
/// asks on the way out does not bring it back.</summary>
public abstract class TavroSingleton<T> : TavroBehaviour where T : TavroSingleton<T>, new()
{
    private static T? _instance;
    private static GameLoop? _endedIn;

    public static bool HasInstance => _instance.IsLive();

    public static T? core
    {
        get
        {
            if (_endedIn == GameLoop.Current)
                return null;
            if (!HasInstance)
                _instance = Scenes.All<T>(withInactive: true).FirstOrDefault() ?? new SceneObject($"(Singleton) {typeof(T).Name}").Spawn().Add(new T());
            return _instance;
        }
    }

    protected override void OnWake()
    {
        if (!HasInstance)
            _instance = (T)this;
    }

    protected override void OnDestroy()
    {
        _instance = null;
        _endedIn = GameLoop.Current;
    }
}
