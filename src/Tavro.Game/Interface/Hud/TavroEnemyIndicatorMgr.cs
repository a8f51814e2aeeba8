using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// Small arrows on the ground around an avatar, each towards an enemy in sight: where the next one comes from is known before he is in the picture. So is
/// where a friend lies who waits to be helped up.
/// </summary>
public sealed class TavroEnemyIndicatorMgr : Effect
{
    // Nearer to each other they would lie on top of each other.
    private const float Radius = 1.05f, Length = 0.3f, Width = 0.2f, Lift = 0.05f, Near = 3, Fades = 2, SameWay = 0.83f;

    /// <summary>How many arrows there are for each kind. A scarecrow has one of his own, and so has a boss, whom nobody may overlook.</summary>
    private const int ForBosses = 1, ForDummies = 1, ForOthers = 6;

    private static readonly Inks _usual = new(new(1, 0.86f, 0.74f), new(0.92f, 0.3f, 0.2f), new(0.38f, 0.08f, 0.06f));
    private static readonly Inks _boss = new(new(1, 0.9f, 1), new(0.93f, 0.36f, 0.75f), new(0.36f, 0.08f, 0.3f));
    private static readonly Inks _friend = new(new(0.93f, 1, 1), new(0.4f, 0.78f, 0.95f), new(0.1f, 0.27f, 0.42f));

    private TavroCharacter _character = null!;

    protected override void OnWake() => _character = Get<TavroCharacter>();

    public override void Draw(Brush brush)
    {
        if (!TavroGameData.CombatArrow || !_character.IsActive() || _character.IsHidden)
            return;
        brush.Shine = false;
        var centre = Object.Drawn(GameLoop.Current).Translation;
        bool isOnLand = brush.StandsOnLand(centre);
        int bosses = ForBosses, dummies = ForDummies, others = ForOthers, drawn = 0;
        Span<Vector3> ways = stackalloc Vector3[ForBosses + ForDummies + ForOthers];
        foreach (var enemy in _character.targeting.enemyFoundInSight)
        {
            if (!enemy.IsLive() || !enemy.IsActive() || (enemy.isBossEnemy ? bosses-- : enemy.isDummyTarget ? dummies-- : others--) <= 0)
                continue;
            var way = (enemy.Object.Position - centre) with { Y = 0 };
            float distance = way.Length();
            // Whoever stands before him needs no arrow, and of some who come the same way one has it.
            if (distance > Near && IsNewWay(ways[..drawn], ways[drawn++] = way / distance))
                DrawArrow(
                    brush, centre, way / distance, enemy.isBossEnemy ? _boss : _usual,
                    MathF.Min(1, (distance - Near) / Fades), enemy.isBossEnemy ? 1.5f : 1, isOnLand);
        }
        if (TavroGameData.TOTAL_PLAYER > 1)
            foreach (var player in TavroPlayerController.core!.players)
                if (player.character is { curState: TGC.UnitState.Death, IsHidden: false } friend
                    && (friend.Object.Position - centre) with { Y = 0 } is var way && way.Length() is > Near and var far)
                    DrawArrow(brush, centre, way / far, _friend, MathF.Min(1, (far - Near) / Fades), 1.5f, isOnLand);
    }

    private static bool IsNewWay(ReadOnlySpan<Vector3> ways, Vector3 way)
    {
        foreach (var other in ways)
            if (Vector3.Dot(other, way) > SameWay)
                return false;
        return true;
    }

    private static void DrawArrow(Brush brush, Vector3 centre, Vector3 way, Inks inks, float alpha, float size, bool isOnLand)
    {
        var across = new Vector3(-way.Z, 0, way.X);
        Rgba rim = Rgba.From(inks.Deep, alpha * 0.8f), light = Rgba.From(inks.Light, alpha), main = Rgba.From(inks.Main, alpha);
        Vector3 At(float along, float aside) =>
            brush.OnGround(centre + way * (Radius + along * size) + across * (aside * size), isOnLand) + new Vector3(0, Lift, 0);
        brush.Triangle(At(-0.08f, -Width - 0.06f), At(Length + 0.09f, 0), At(-0.08f, Width + 0.06f), rim, rim, rim);
        brush.Triangle(At(0, -Width), At(Length, 0), At(Length * 0.28f, 0), main, light, main);
        brush.Triangle(At(Length * 0.28f, 0), At(Length, 0), At(0, Width), main, light, main);
    }
}
