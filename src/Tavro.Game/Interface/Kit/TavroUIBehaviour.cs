using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A component with a widget of its own, which is shown while its object is on.</summary>
public abstract class TavroUIBehaviour : TavroBehaviour
{
    /// <summary>Made on first use.</summary>
    public Widget Root => field ??= Layout();

    protected abstract Widget Layout();

    protected override void OnWake() => Object.Add(new WidgetView(Root));

    protected static Interface Interface => GameLoop.Current.Interface;

    /// <summary>The text of a term in the language of the players.</summary>
    protected static string Translate(string term) => GameLoop.Current.Terms.Translate(term);
}
