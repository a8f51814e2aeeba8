using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>All that something takes, under its heading. Where nothing is needed there is nothing to see.</summary>
public sealed class TavroUIToolTipRequirement : Column
{
    public TavroUIToolTipRequirement(string term, IEnumerable<TavroShopCost> costs)
    {
        List<Widget> rows = [.. costs.Select(static cost => new TavroUIToolTipReqItem(cost))];
        Active = rows.Count > 0;
        Children.Add(Sheet.Part(term, Sheet.Wrapped(rows)));
    }
}
