using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>
/// Small signs on the ground around an avatar, each towards an enemy who is near but not in the picture yet: where the next one comes from is known before
/// he is there. So is where a friend lies who waits to be helped up.
/// </summary>
public sealed class TavroEnemyIndicatorMgr : Effect
{
    // Nearer to each other they would lie on top of each other.
    private const float Radius = 1.05f, Lift = 0.05f, OverFlowers = 0.15f, Near = 3, Fades = 2, SameWay = 0.83f;

    /// <summary>So far within the picture, as a part of it, an enemy is seen for himself: his sign has faded by then.</summary>
    private const float Seen = 0.08f;

    /// <summary>How many signs there are for each kind. A scarecrow has one of his own, and so has a boss, whom nobody may overlook.</summary>
    private const int ForBosses = 1, ForDummies = 1, ForOthers = 6;

    private static readonly Inks _usual = new(new(1, 0.86f, 0.74f), new(0.92f, 0.3f, 0.2f), new(0.38f, 0.08f, 0.06f));
    private static readonly Inks _calm = new(new(0.2f, 0.36f, 0.3f), new(0.74f, 0.93f, 0.8f), new(0.26f, 0.5f, 0.42f));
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
        DrawEnemies(brush, centre, isOnLand);
        if (TavroGameData.IsForTwo)
            DrawFallenFriends(brush, centre, isOnLand);
    }

    private void DrawEnemies(Brush brush, Vector3 centre, bool isOnLand)
    {
        Span<int> signsLeft = [ForBosses, ForDummies, ForOthers];
        Span<Vector3> ways = stackalloc Vector3[ForBosses + ForDummies + ForOthers];
        int count = 0;
        // Of some who come the same way the first has the sign, and a boss is always the first.
        foreach (bool isGreat in (ReadOnlySpan<bool>)[true, false])
            foreach (var enemy in _character.targeting.enemyFoundInSight)
            {
                if (!enemy.IsLive() || !enemy.IsActive() || enemy.IsGreat != isGreat)
                    continue;
                var way = (enemy.Object.Position - centre) with { Y = 0 };
                float distance = way.Length(), alpha = Shown(distance) * Hidden(brush.View, enemy.Center);
                int kind = isGreat ? 0 : enemy.isDummyTarget ? 1 : 2;
                if (alpha <= 0 || signsLeft[kind] == 0)
                    continue;
                signsLeft[kind]--;
                way /= distance;
                if (IsNewWay(ways[..count], way))
                    DrawFace(brush, centre, way, enemy, alpha, isOnLand);
                ways[count] = way;
                count++;
            }
    }

    private static void DrawFallenFriends(Brush brush, Vector3 centre, bool isOnLand)
    {
        foreach (var player in TavroPlayerController.core!.players)
        {
            if (player.character is not { curState: TGC.UnitState.Death, IsHidden: false } friend)
                continue;
            var way = (friend.Object.Position - centre) with { Y = 0 };
            float distance = way.Length();
            if (distance > Near)
                DrawArrow(brush, centre, way / distance, Shown(distance), isOnLand);
        }
    }

    private static float Shown(float distance) => Math.Clamp((distance - Near) / Fades, 0, 1);

    /// <summary>1 beyond the edge of the picture, 0 well within it.</summary>
    private static float Hidden(in View view, Vector3 place)
    {
        if (!view.Project(place, GameLoop.Current.Cameras.Aspect, out var at))
            return 1;
        float within = MathF.Min(MathF.Min(at.X, 1 - at.X), MathF.Min(at.Y, 1 - at.Y));
        return Math.Clamp(1 - within / Seen, 0, 1);
    }

    private static bool IsNewWay(ReadOnlySpan<Vector3> ways, Vector3 way)
    {
        foreach (var other in ways)
            if (Vector3.Dot(other, way) > SameWay)
                return false;
        return true;
    }

    private static void DrawArrow(Brush brush, Vector3 centre, Vector3 way, float alpha, bool isOnLand)
    {
        var across = new Vector3(-way.Z, 0, way.X);
        Rgba rim = Rgba.From(_friend.Deep, alpha * 0.8f), light = Rgba.From(_friend.Light, alpha), main = Rgba.From(_friend.Main, alpha);
        brush.Triangle(At(-0.12f, -0.39f), At(0.585f, 0), At(-0.12f, 0.39f), rim, rim, rim);
        brush.Triangle(At(0, -0.3f), At(0.45f, 0), At(0.126f, 0), main, light, main);
        brush.Triangle(At(0.126f, 0), At(0.45f, 0), At(0, 0.3f), main, light, main);

        Vector3 At(float along, float aside) => brush.OnGround(centre + way * (Radius + along) + across * aside, isOnLand) + new Vector3(0, Lift, 0);
    }

    /// <summary>Who only strolls about is no reason to draw a sword, and no danger to be warned of.</summary>
    private static bool IsCalm(TavroCharacter enemy) =>
        enemy.unitSOData?.behaviour != TGC.UnitBehaviour.Aggresive && !enemy.targeting.currentTargetAttack.IsLive();

    /// <summary>A small face with a beak that way: mere arrows were taken for the way to go. It is angry if its owner is.</summary>
    private static void DrawFace(Brush brush, Vector3 centre, Vector3 way, TavroCharacter enemy, float alpha, bool isOnLand)
    {
        bool isCalm = !enemy.IsGreat && IsCalm(enemy);
        var (inks, size) = enemy.IsGreat ? (_boss, 1.5f) : isCalm ? (_calm, 0.75f) : (_usual, 1);
        Rgba rim = Rgba.From(inks.Deep, alpha), main = Rgba.From(inks.Main, alpha), light = Rgba.From(inks.Light, alpha);
        var across = new Vector3(-way.Z, 0, way.X);
        var middle = brush.OnGround(centre + way * Radius, isOnLand) + new Vector3(0, OverFlowers, 0);
        brush.Draw(Symbol.Dot, middle, 0.24f * size, 0, new(inks.Deep, inks.Deep, inks.Deep), alpha);
        brush.Triangle(Beak(0.05f, -0.2f), Beak(0.46f, 0), Beak(0.05f, 0.2f), rim, rim, rim);
        brush.Triangle(Beak(0.05f, -0.13f), Beak(0.38f, 0), Beak(0.05f, 0.13f), main, main, main);
        brush.Draw(Symbol.Dot, middle, 0.2f * size, 0, new(inks.Main, inks.Main, inks.Main), alpha);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            if (isCalm)
                brush.Draw(Symbol.Dot, Eye(side * 0.085f, 0), 0.045f * size, 0, new(inks.Light, inks.Light, inks.Light), alpha);
            else
                brush.Triangle(Eye(side * 0.02f, 0), Eye(side * 0.16f, 0.09f), Eye(side * 0.1f, -0.09f), light, light, light);
        }

        Vector3 Beak(float along, float aside) => middle + (way * along + across * aside) * size;
        Vector3 Eye(float x, float y) => middle + (brush.Right * x + brush.Up * y) * size;
    }
}
