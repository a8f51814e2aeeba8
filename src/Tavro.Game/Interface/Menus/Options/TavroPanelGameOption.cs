using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Options that belong together, one below the other.</summary>
public sealed class TavroPanelGameOption(params IReadOnlyList<TavroGameOptionItem> rows) : TavroMenuPanel
{
    public override (string, string)[]? Hints => null;

    protected override Widget Layout()
    {
        Area.Sideways = by =>
        {
            (Area.Current as TavroGameOptionItem)?.Step(by);
            return true;
        };
        foreach (var row in rows)
            row.Reached = () => HintLine.Show(player, row.Hint, ("ResetKeys", "ResetToDefault"), ("Close", "BackClose"));
        Area.Children.Add(new ScrollBox { Children = { new Column { Gap = 9, Children = { rows } } } });
        return Area;
    }

    public override void Opened()
    {
        foreach (var row in rows)
            row.Load();
        Area.Open(player, rows[0]);
        rows[0].Reached!();      // the line of hints is another page's until now
    }

    /// <summary>What was changed since the menu was opened can be taken back, page by page.</summary>
    public override void Update()
    {
        if (!player.baseInput.KeyDown("ResetToDefault"))
            return;
        bool isChanged = false;
        foreach (var row in rows)
            isChanged |= row.TakeBack();
        TavroAudioResources.Play(isChanged ? TavroAudioResources.ui_selectCue : TavroAudioResources.ui_invalidCue);
    }
}
