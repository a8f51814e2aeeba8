namespace Tavro.Game;

/// <summary>How hard the game is.</summary>
public sealed class SOGameDifficulty : IDefinition
{
    public string id = "";

    /// <summary>Monster attack multiplier, one player.</summary>
    public float enemyAttackMultiplier = 1;

    /// <summary>Added to monster defence, one player.</summary>
    public float enemyAdditionalDefense;

    /// <summary>Multiplies monster drop chances, one player.</summary>
    public float dropRateMultiplier = 1;

    /// <summary>The same with two players.</summary>
    public float coop_enemyAttackMultiplier = 1.25f;

    /// <summary>The same with two players.</summary>
    public float coop_enemyAdditionalDefense = 25;

    /// <summary>The same with two players.</summary>
    public float coop_dropRateMultiplier = 1;

    string IDefinition.Id => id;
}
