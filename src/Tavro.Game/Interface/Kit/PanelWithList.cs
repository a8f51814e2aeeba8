using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A page with lines, and a card about the chosen one: in the journal, on a notice board.</summary>
public abstract class PanelWithList : TavroMenuPanel
{
    private readonly Column _list = new() { Gap = 9 };

    protected Column Card { get; } = Sheet.Card();

    /// <summary>What is read when there are none.</summary>
    protected virtual string EmptyTerm => "Misc/EMPTY";

    /// <summary>As they are now.</summary>
    protected abstract IEnumerable<Widget> MakeLines();

    /// <summary>Lines under a heading; none where there are none.</summary>
    protected static IEnumerable<Widget> Under(string term, IEnumerable<Widget> lines)
    {
        Widget[] all = [.. lines];
        return all.Length == 0 ? [] : [Sheet.Part(term), .. all];
    }

    protected sealed override Widget Layout()
    {
        Area.Children.Add(Sheet.ListWithCard(_list, Card, cardWidth: 640, Sheet.ShortList));
        return Area;
    }

    public override void Opened()
    {
        Sheet.Fill(_list, [.. MakeLines()]);
        if (_list.Children.Count == 0)
            Sheet.Fill(Card, Sheet.Text(EmptyTerm, 24));
        base.Opened();
    }
}
