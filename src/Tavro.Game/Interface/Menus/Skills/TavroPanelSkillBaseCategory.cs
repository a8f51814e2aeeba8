using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>All families of skills, each with how much the player has learnt of it.</summary>
public sealed class TavroPanelSkillBaseCategory : WrapRow
{
    private const float NarrowestTile = 180, TileGap = 18;
    private const int TilesInRow = 3;

    private readonly Action<SOSkillCategoryData> _choose;
    private Choice? _chosen;

    public TavroPanelSkillBaseCategory(Action<SOSkillCategoryData> choose)
    {
        _choose = choose;
        Gap = TileGap;
        LineGap = TileGap;
        Lines = Place.Stretch;
        Resized = Spread;
    }

    /// <summary>The one that was opened last, or the first.</summary>
    public Choice First => _chosen ?? (Choice)Children[0];

    public void Fill(TavroPlayer player)
    {
        _chosen = null;
        Children.Clear();
        foreach (var family in SOGameDatabase.core.allSkillCategoryData)
            Children.Add(MakeTile(family, TavroPanelSkillList.Learnt(player, family.id).Count()));
        Spread();
    }

    /// <summary>Always three beside each other: in half a picture, or in one that stands upright, they are narrow.</summary>
    private void Spread()
    {
        foreach (var tile in Children)
            tile.W = MathF.Max(NarrowestTile, MathF.Floor((Rect.W - (TilesInRow - 1) * TileGap) / TilesInRow));
    }

    private Choice MakeTile(SOSkillCategoryData family, int known)
    {
        var tile = new Choice { Flow = Flow.Down, Items = Place.Center, Gap = 4, Pad = new(22, 20, 22, 18), Skin = Theme.Card, HotSkin = Theme.CardHot };
        tile.Confirmed = () =>
        {
            _chosen = tile;
            _choose(family);
        };
        tile.Children.Add([
            new IconView(family.icon, 112) { Alpha = known > 0 ? 1 : 0.4f },
            UIKit.Title($"SkillCategory/{family.id}", 29),
            new Label(known > 0 ? $"{known}" : "–", 22) { Weight = Weight.Bold, Color = Theme.InkSoft },
        ]);
        return tile;
    }
}
