using Tavro.Engine;

namespace Tavro.Shelf;

/// <summary>Finds a companion, or adds it.</summary>
public static class MethodExtensionForBehaviourTransform
{
    public static T GetOrAddComponent<T>(this Component child) where T : Component, new() => child.Object.GetOrAdd<T>();
}
