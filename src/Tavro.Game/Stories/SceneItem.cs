using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Something of the scene, by its name or itself. "npc_tolliver/hand" is below him.</summary>
public readonly record struct SceneItem(string Name, SceneObject? Given = null)
{
    public static implicit operator SceneItem(string name) => new(name);
    public static implicit operator SceneItem(SceneObject item) => new(item.Name, item);

    /// <summary>There is a name; whether there is such a thing shows when it is needed.</summary>
    public bool IsNamed => Name is { Length: > 0 };

    /// <summary>Looked up each time: it may have come since. Null, with a line in the log, when there is none.</summary>
    public SceneObject? Find()
    {
        if (!IsNamed)
            return null;
        var found = Given.Live();
        if (found == null)
        {
            string[] path = Name.Split('/');
            found = GameLoop.Current.Scenes.Find(path[0]);
            for (int i = 1; i < path.Length; i++)
                found = found?.FindBelow(path[i]);
        }
        if (found == null)
            Log.Warn($"A story looks for '{Name}', which is not here.");
        return found;
    }

    /// <summary>The part of it that a story needs.</summary>
    public T? Find<T>() where T : class
    {
        if (Find() is not { } item)
            return null;
        if (item.Find<T>() is { } part)
            return part;
        Log.Warn($"A story takes '{Name}' for a {typeof(T).Name}.");
        return null;
    }

    /// <summary>The first of this name that is on or off: what is hidden can be shown again.</summary>
    public static SceneObject? FindHidden(string name)
    {
        foreach (var root in GameLoop.Current.Scenes.Roots)
            if ((root.Name == name ? root : root.FindBelow(name)) is { IsDestroyed: false } found)
                return found;
        return null;
    }
}
