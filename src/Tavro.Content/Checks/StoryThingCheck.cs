using Tavro.Engine;
using Tavro.Engine.Flow;
using Tavro.Game;

namespace Tavro.Content.Checks;

/// <summary>Finds what lines of stories reach for in a scene when nothing is called so: a mark, a camera, a way out.</summary>
internal static class StoryThingCheck
{
    /// <param name="things">What stands on the islands, by name.</param>
    /// <param name="goals">What else is named, and where.</param>
    public static IEnumerable<string> Find(
        IReadOnlyCollection<SceneObject> stories, IEnumerable<string> things, IEnumerable<(string Place, string Name)>? goals = null)
    {
        var charts = new List<Flowchart>();
        foreach (var story in stories)
            story.FindAllBelow(charts, withInactive: true);
        var lines = charts.SelectMany(static chart => chart.SelectMany(block => block.Commands.Select(command => (Place: $"{chart.Name}/{block.Name}, {command.GetType().Name}", Command: command)))).ToList();
        // People come when they are needed, and some things are brought by another line.
        HashSet<string> known =
        [
            .. things, .. stories.SelectMany(NamesIn),
            .. SOGameDatabase.core.allUnitData.Select(static unit => unit.id),
            .. lines.Select(static line => line.Command).OfType<TavroFlow_ShowSceneItem>().Select(static show => show.sceneItemName),
        ];
        foreach (var (place, command) in lines)
            foreach (var field in command.GetType().GetFields().Where(static field => field.FieldType == typeof(SceneItem)))
                if (field.GetValue(command) is SceneItem { IsNamed: true, Given: null } item && item.Name.Split('/') is [var name, ..] && IsMissing(name))
                    yield return $"{place}: nothing is called '{name}'.";
        foreach (var (place, name) in goals ?? [])
            if (IsMissing(name))
                yield return $"{place}: nothing is called '{name}'.";

        // A stray that a scene brings is called by its kind and by its mark.
        bool IsMissing(string name) => !known.Contains(name) && !ComesLater(name) && !name.Split(' ').All(known.Contains);
    }

    /// <summary>The Cellar is new each night, prints are laid when it is their time, and a postcard is put up when somebody looks at it.</summary>
    private static bool ComesLater(string thing) =>
        thing is "trunk_uncollected" or "beside_trunk" or "beside_trunk_too" or "cam_trunk" or "cam_hooks" or "ticket_chest" or "door_down" or "print"
        || thing.StartsWith("card ", StringComparison.Ordinal);

    private static IEnumerable<string> NamesIn(SceneObject thing) => thing.Children.SelectMany(NamesIn).Append(thing.Name);
}
