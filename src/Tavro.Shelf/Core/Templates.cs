/*
 * Keeps templates in a dictionary under their own names, where upper and lower case differ; the
 * indexer uses Find and throws where that gives null.
 */
using Tavro.Engine;

namespace Tavro.Shelf;

/// <summary>Templates by name or path, such as "Menus/Shop".</summary>
public sealed class Templates
{
    private readonly Dictionary<string, Template> _byName = [];

    public Template this[string name] => Find(name) ?? throw new ArgumentException($"No template '{name}' is registered.", nameof(name));

    public Template? Find(string name) => _byName.GetValueOrDefault(name);

    /// <summary>
    /// A name that is already taken throws an ArgumentException; nothing is replaced.
    /// </summary>
    public void Add(Template template) => _byName.Add(template.Name, template);
    public void Add(string name, Func<SceneObject> build) => Add(new Template(name, build));
}
