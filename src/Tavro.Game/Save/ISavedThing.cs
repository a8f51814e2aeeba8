using Tavro.Engine;

namespace Tavro.Game;

/// <summary>A thing of the world, as far as its record asks.</summary>
public interface ISavedThing
{
    SceneObject Object { get; }
    TavroSavePlayer.IslandInteractableObjectSaveData? interactableObjectSaveData { get; }

    /// <summary>What its kind keeps in the record, between colons.</summary>
    string Param { get; }

    /// <summary>A timer of its own runs: its record is stamped with the time.</summary>
    bool HasTimers { get; }

    /// <summary>Called before the record is written.</summary>
    void WriteTimers();
}
