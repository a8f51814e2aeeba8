using Tavro.Game;

namespace Tavro.Content.Stories;

/// <summary>Lets blows reach a stray that stands in a scene, and tells the errands when it has gone pop.</summary>
internal sealed class StrayTarget : TavroInteractableObject
{
    /// <summary>After so many good blows it goes pop.</summary>
    public int Blows { get; init; } = 3;

    /// <summary>What it leaves behind.</summary>
    public string Drops { get; init; } = "mucus";

    private TavroCharacter Stray => Get<TavroCharacter>();

    public bool IsUp => Stray.curState != TGC.UnitState.Death;

    public override IEnumerable<TavroObjectAction> GetActions(TavroPlayer player) => [];
    public override bool IsWorkableWith(SOItemData tool) => IsUp && tool.IsWeapon() && !tool.IsFarmingTool();

    public override void TakeHit(TavroCharacter character, SOItemData tool)
    {
        if (!IsUp)
            return;
        Stray.GetDamage(new(MathF.Ceiling(Stray.combatData.GetAttributeValue(TGC.UnitAttributes.Health) / Blows)) { Attacker = character });
        if (IsUp)
            return;
        if (SOGameDatabase.core.GetItemData(Drops) is { } item)
            TavroItemObjectLootSpawner.Drop(Stray.Center, [(item, 1)]);
        TavroUIQuest.core?.TriggerQuest_Kill(Stray.unitSOData!);
    }
}
