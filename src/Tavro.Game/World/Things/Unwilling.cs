using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Things that look as if they could be taken down, and never can. Whoever tries it with the tool for their like is told why, once.</summary>
public sealed class Unwilling : Component
{
    public required TGC.WeaponBase Tool { get; init; }
    [Names<Terms>] public required string Why { get; init; }

    public void Withstand(TavroPlayer player)
    {
        if (player.character?.equipment.GetCurrentUsedWeaponBase() == Tool)
            player.WarnOnce(Why);
    }
}
