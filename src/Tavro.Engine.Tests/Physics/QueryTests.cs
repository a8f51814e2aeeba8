/*
 * Checks the physics world's questions (rays, sphere sweeps and a height field's own ray cast)
 * against values worked out by geometry or by brute force. The first two tests change colliders
 * and ask again without stepping the world, so an answer may not wait for a step. The last one
 * compares the field's cast with Sample, a slow march along the same ray.
 */
using System.Numerics;
using Tavro.Engine.Physics;

namespace Tavro.Engine.Tests.Physics;

public class QueryTests
{
    [Fact]
    public void Questions_see_what_was_added_moved_or_removed_a_moment_ago()
    {
        var world = Ground.World();
        var box = world.Add(Collider.Box(new(5, 1, 0), new(2), yawDegrees: 45));
        Assert.True(world.Raycast(Vector3.UnitY, Vector3.UnitX, out var hit));
        // The yaw of 45 degrees turns an edge towards the ray. Half the diagonal of a side of 2 is
        // √2, so the hit lies at 5 - 1.414 = 3.586.
        Assert.Equal(5 - MathF.Sqrt(2), hit.Distance, 1e-3f);
        Assert.False(world.Raycast(new(5, 1, 0), Vector3.UnitX, out _, length: 0.5f));      // a start inside is no hit

        box.Position = new(5, 1, 20);
        Assert.False(world.Raycast(Vector3.UnitY, Vector3.UnitX, out _));
        box.Position = new(5, 1, 0);
        box.Size = new(4);
        // A side of 4 has a half diagonal of 2.83, which puts the hit at 2.17. Without the yaw the
        // face would lie at exactly 3, so a limit of 3 also proves that resizing keeps the turn.
        Assert.True(world.Raycast(Vector3.UnitY, Vector3.UnitX, out hit) && hit.Distance < 3);
        world.Remove(box);
        Assert.False(world.Raycast(Vector3.UnitY, Vector3.UnitX, out _));
    }

    [Fact]
    public void A_sweep_finds_all_it_touches_in_a_stable_order_and_each_owner_once_on_request()
    {
        using var stage = new Stage();
        var world = Ground.World();
        var unit = new SceneObject("unit");
        var body = world.Add(Collider.Capsule(new(3, 1, 0), 0.5f, 2));
        var shield = world.Add(Collider.Box(new(2.4f, 1, 0), new(0.2f, 1, 1)));
        (body.Owner, shield.Owner) = (unit, unit);
        var volume = world.Add(Collider.Sphere(Vector3.UnitY, 1));
        volume.IsTrigger = true;

        var found = new List<Collider>();
        // The three are one collider that Ground.World brought along, then body and shield. The
        // trigger is left out until the last sweep asks for it.
        Assert.Equal(3, world.SweepSphere(default, new(0, 4.5f, 0), 4.5f, found));
        // The shield is nearer but was added later, and comes second: a sweep does not sort by
        // distance.
        Assert.Equal([body, shield], found.Skip(1));
        PhysicsWorld.OnePerOwner(found);
        Assert.Equal(2, found.Count);
        Assert.Equal(4, world.SweepSphere(default, new(0, 4.5f, 0), 4.5f, found, triggers: true));

        var hits = new List<RayHit>();
        world.RaycastAll(Vector3.UnitY, Vector3.UnitX, 10, hits);
        // Rays do sort by distance: the shield's face is at 2.3, the body's at 2.5.
        Assert.Equal([shield, body], hits.Select(hit => hit.Collider));

        unit.Spawn().Destroy();
        Assert.Equal(0, world.RaycastAll(Vector3.UnitY, Vector3.UnitX, 10, hits));      // gone from the call on
    }

    [Fact]
    public void Rays_meet_hills_where_sampling_finds_them()
    {
        var field = Ground.Make((x, z) => 3 * MathF.Sin(x * 0.3f) * MathF.Cos(z * 0.23f));
        var chance = new Rng(5);
        int different = 0;
        for (int i = 0; i < 2000; i++)
        {
            // The hills reach 3 at most and rays begin at 4 or higher, so none starts below the
            // ground.
            var from = new Vector3(chance.Range(-30f, 30), chance.Range(4f, 24), chance.Range(-30f, 30));
            var direction = Vector3.Normalize(new(chance.Range(-0.5f, 0.5f), chance.Range(-0.7f, 0), chance.Range(-0.5f, 0.5f)));
            bool isHit = field.Cast(from, direction, 120, out float distance, out _);
            float sampled = Sample(field, from, direction);
            // Both must agree on whether there is a hit, and then on the distance within 0.1,
            // which is two steps of the march.
            if (isHit != sampled >= 0 || isHit && MathF.Abs(distance - sampled) > 0.1f)
                different++;
        }
        Assert.True(different < 5, $"{different} rays differ; only grazing ones may");
    }

    /// <summary>
    /// Gives the first multiple of 0.05 that lies below the ground, slightly beyond the true
    /// crossing, or -1 if there is none within 120. A crest that is crossed in less than one step
    /// can be missed.
    /// </summary>
    private static float Sample(HeightField field, Vector3 from, Vector3 direction)
    {
        for (float way = 0; way < 120; way += 0.05f)
        {
            var at = from + direction * way;
            if (at.Y < field.HeightAt(at.X, at.Z))
                return way;
        }
        return -1;
    }
}
