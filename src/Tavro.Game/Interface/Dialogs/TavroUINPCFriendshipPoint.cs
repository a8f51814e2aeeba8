using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>How much a villager likes the players: a heart for each point.</summary>
public sealed class TavroUINPCFriendshipPoint : Row
{
    private const int Points = 5;
    private const float Side = 28;

    private static readonly Color _off = new(30, 14, 6, 120);

    public TavroUINPCFriendshipPoint()
    {
        Gap = 1;
        for (int i = 0; i < Points; i++)
            Children.Add(new IconView("heart", Side));
    }

    public void SetFriendshipPoint(int point)
    {
        for (int i = 0; i < Points; i++)
            ((IconView)Children[i]).Tint = i < point ? Color.White : _off;
    }
}
