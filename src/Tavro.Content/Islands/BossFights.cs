using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Content.Islands;

/// <summary>Where the three great ones wait. While the fight lasts a ring of something fitting stands around it, and the way out is shut.</summary>
internal static class BossFights
{
    private const int Sides = 16;
    private const float Height = 3;

    /// <param name="Radius">Of the ring; whoever comes half as near begins the fight.</param>
    /// <param name="Quest">He is there while it is on.</param>
    /// <param name="Sleeper">What stands there until then.</param>
    /// <param name="Exit">The way that is shut.</param>
    /// <param name="LaterMusic">From when he fights in another way.</param>
    /// <param name="Card">What players are reminded of when it begins.</param>
    /// <param name="South">The ring goes no farther south of its middle than this: there the ground ends.</param>
    private sealed record Fight(
        string Id, string Island, float X, float Z, float Radius, string Boss, string Quest, string Music, string Sleeper, string Exit,
        Func<float, Shape> Wall, string LaterMusic = "", TGC.InstructionDisplayType? Card = null, float South = float.PositiveInfinity);

    private static readonly Fight[] _all =
    [
        new("fight_jelly", "westPawField", 24, 46, 8, "boss_kingGooey", "defeatBoss_1", "mus_boss",
            "region_jelly", "", Picnic.JellyWall, Card: TGC.InstructionDisplayType.Dodge),
        new("fight_cloak", "hatstandPeak", 48, 60, 10, "boss_crystalGuardian", "defeatBoss_2",
            "mus_boss", "region_cloak", "portal_light", Cloakroom.Rope, South: 4),
        new("fight_lefty", "insidePocket", 42, 29, 13, "boss_greed", "defeatBoss_3", "mus_lefty",
            "region_lefty", "portal_light", static _ => Hoard.ZipTeeth(), "mus_lefty_kind"),
    ];

    private static readonly Dictionary<string, SOIslandSpawnerData> _data = [];

    /// <summary>Makes the places where the great ones wait. Nobody comes back who was beaten: the quest is done then.</summary>
    public static void Add(DataBook book)
    {
        foreach (var fight in book.Each(_all, fight => fight.Id))
        {
            var data = _data[fight.Id] = book.Spawners[fight.Id] = new()
            {
                id = fight.Id, spawnIslandObjectType = TGC.IslandObjectType.Unit, spawnSightTriggerRadius = fight.Radius,
                spawnObjectBasedOnObjectiveState = true, objectiveState = TGC.ObjectiveState.InProgress,
            };
            book.Link(() =>
            {
                data.objectiveData = book.Objective(fight.Quest);
                data.spawnedObjects = [new() { item = book.Unit(fight.Boss), quantity = 1, percentage = 100 }];
            });
        }
    }

    /// <summary>The fight of an island, if it has one.</summary>
    public static IEnumerable<SceneObject> Make(string island, DrawnPlan plan)
    {
        foreach (var fight in _all)
            if (fight.Island == island)
                yield return Make(fight, plan);
    }

    private static SceneObject Make(Fight fight, DrawnPlan plan)
    {
        var place = plan.World(fight.X, fight.Z);
        var middle = plan.At(place.X, place.Y);
        var spawner = new TavroIslandSpawner(_data[fight.Id]) { IsActiveOnLoad = false, spawnPoints = [middle] };
        var region = new TavroIslandSpecialRegion
        {
            barriers = [Ring(fight, plan, middle)], islandSpawners = [spawner], triggerMusicCue = fight.Music,
            changedMusicCue = fight.LaterMusic, sleeper = fight.Sleeper, teleporter = fight.Exit,
            instructionType = fight.Card, autoCloseTime = 15,
        };
        var ground = Collider.Sphere(MathF.Min(fight.Radius / 2, fight.South - 1));      // whoever begins the fight stands in the ring
        ground.IsTrigger = true;
        return new(fight.Id)
        {
            LocalPosition = middle, Layer = Layers.Trigger, Components = { region, new TavroIslandSpecialRegionTrigger(region), new Hull(ground) },
            Children = { region.barriers[0], new($"{fight.Id} spawner") { Components = { spawner } } },
        };
    }

    private static SceneObject Ring(Fight fight, DrawnPlan plan, Vector3 middle)
    {
        var ring = new SceneObject("barriers") { Active = false };
        for (int i = 0; i < Sides; i++)
        {
            Vector2 from = Corner(i), to = Corner(i + 1), side = to - from, half = (from + to) / 2;
            float width = side.Length();
            ring.Children.Add(new("barrier")
            {
                LocalPosition = plan.At(middle.X + half.X, middle.Z + half.Y) - middle,
                Yaw = -MathF.Atan2(side.Y, side.X) * 180 / MathF.PI, Layer = Layers.Buildings,
                Components = { Hull.StandingBox(new(width + 0.2f, Height, 0.5f)) },
                // It comes out of the ground.
                Children =
                {
                    new("wall")
                    {
                        LocalPosition = new(0, -Height, 0),
                        Components =
                        {
                            new Model(Kit.Mesh($"{fight.Id} wall {width:F1}", () => fight.Wall(width))),
                            new TavroObjectMoveToZeroLocalPosition { animDuration = 0.5f },
                        },
                    },
                },
            });
        }
        return ring;

        Vector2 Corner(int i)
        {
            var (sin, cos) = MathF.SinCos((i - 0.5f) * MathF.Tau / Sides);
            return new Vector2(sin, cos) * (fight.Radius / MathF.Cos(MathF.PI / Sides)) is var corner && corner.Y > fight.South
                ? corner with { Y = fight.South }
                : corner;
        }
    }
}
