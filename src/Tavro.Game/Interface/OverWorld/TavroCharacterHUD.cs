using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>A name, and below it the health of those who can be fought.</summary>
public sealed class TavroCharacterHUD : Column
{
    private readonly Label _name = UIKit.OverWorld("", 17);
    private readonly TavroHPBar _health = new(92) { Active = false };

    /// <param name="character">Its states stand above its name; null for those who have none.</param>
    public TavroCharacterHUD(TavroCharacter? character)
    {
        (Items, Gap, Pivot) = (Place.Center, 1, new(0.5f, 1));
        Children.Add([.. character == null ? (Widget[])[] : [new TavroUIStatusEffectHUD { character = character, IsSmall = true }], _name, _health]);
    }

    public bool HasName
    {
        set => _name.Active = value;
    }

    public void SetCharacterName(string term, Color color)
    {
        _name.Term = term;
        _name.Color = color;
    }

    public void UpdateHP(float curHP, float maxHP) => _health.UpdateHP(curHP, maxHP);
}
