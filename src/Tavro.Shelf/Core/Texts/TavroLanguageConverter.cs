using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Fills a label from these texts each time it is shown.</summary>
public sealed class TavroLanguageConverter(Label txt) : TavroBehaviour
{
    public required string id { get; init; }
    public string category { get; init; } = "GLOBAL";
    public bool toLower { get; init; }

    /// <summary>Stands right behind the text.</summary>
    public string additionalText { get; init; } = "";

    protected override void OnEnable()
    {
        txt.GetTranslateFromID(id, category, toLower);
        txt.Text += additionalText;
    }
}
