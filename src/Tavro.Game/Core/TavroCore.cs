using Tavro.Engine;

namespace Tavro.Game;

/// <summary>What all components of the game's own framework derive from.</summary>
public abstract class TavroBehaviour : Component;

/// <summary>A component of which there is one at a time. Whoever needs it asks for <c>core</c>, which is null while there is none:
/// outside an island, in a menu scene, in a test.</summary>
public abstract class TavroCore<T> : TavroBehaviour where T : TavroCore<T>
{
    public static T? core { get => field.Live(); private set; }

    /// <summary>The latest one wins, unless the first is to stay: then it keeps its object across scenes, and the others go.</summary>
    protected virtual bool FirstStays => false;

    protected override void OnWake()
    {
        if (!FirstStays)
        {
            core = (T)this;
            return;
        }
        var first = core;
        if (BecomeOnly(ref first))
            core = first;
    }

    /// <summary>This is the one that counts.</summary>
    protected bool IsCore => core == this;
}
