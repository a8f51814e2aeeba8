using Tavro.Engine;
using Tavro.Game;
using static Tavro.Game.TavroProjectileData.Flight;
using Sort = Tavro.Game.TavroProjectileLauncherData.ProjectileData;

namespace Tavro.Content.Fighting;

/// <summary>What bows, staffs, strays and skills shoot. Whatever has no look of its own is drawn by the skill, and is as fast as that.</summary>
internal static class Shots
{
    // ---- weapons

    public static readonly TavroProjectileLauncherData
        Bow = new(new Sort(new() { look = "shot_arrow", travelSpeed = 24, lifeTime = 0.55f, radius = 0.3f }) { isFromHand = true }),

        // It finds whom it is meant for, if he does not step aside in time.
        Staff = new(new Sort(new()
            { look = "shot_spark", flight = Homing, travelSpeed = 13, lifeTime = 0.8f, radius = 0.35f, rotationSpeed = 7, waitBeforeFollowDelay = 0.05f })
            { isFromHand = true });

    // ---- strays

    private static readonly Sort _arrow = new(new() { look = "shot_arrow", travelSpeed = 15, lifeTime = 0.75f, radius = 0.35f, knockbackPower = 0.6f })
    {
        isFromHand = true, isAngleFromAim = true, showDynamicIndicator = true, AOEType = TGC.AOEType.Line, radius = 10,
    };

    /// <summary>The way that it will take is marked before, to its end.</summary>
    public static readonly TavroProjectileLauncherData Snowball = new(new Sort(new()
        { look = "shot_snowball", travelSpeed = 9, lifeTime = 1.6f, radius = 0.35f, knockbackPower = 0.8f })
        { isAngleFromAim = true, AOEType = TGC.AOEType.Line, radius = 14 });

    /// <summary>The same from somebody who only stands guard, and throws at nobody far off.</summary>
    public static readonly TavroProjectileLauncherData Guard = new(Snowball.projectiles[0] with { showDynamicIndicator = true, radius = 8 });

    /// <summary>What the steps of strays name.</summary>
    [NamesNothing] public static readonly Dictionary<string, TavroProjectileLauncherData> OfStrays = new()
    {
        ["arrow"] = new(_arrow),
        // Whoever only steps aside runs into the next one: the way out is between them.
        ["fan"] = new([.. Enumerable.Range(-1, 3).Select(static i => _arrow with { startAngle = i * 17 })]),
    };

    // ---- skills

    [Names<SOSkillData>] public static readonly Dictionary<string, TavroProjectileLauncherData> OfSkills = new()
    {
        ["tripleStrafe"] = new(new Sort(new() { look = "shot_arrow", travelSpeed = 26, lifeTime = 0.55f, radius = 0.45f, knockbackPower = 0.4f })
            { isFromHand = true })
            { count = 3, interval = 0.2f },
        ["ultimateShoot"] = new(new Sort(new()
            { travelSpeed = 34, lifeTime = 0.6f, radius = 0.9f, demolishAfterHitTarget = false, knockbackPower = 2.5f, useForwardDirectionKnockback = true })),
        ["fireBall"] = new(new Sort(new()
        {
            look = "shot_fireBall", flight = Homing, travelSpeed = 16, lifeTime = 1.2f, radius = 0.5f, rotationSpeed = 9, waitBeforeFollowDelay = 0,
            knockbackPower = 0.9f,
            demolishVFX = new() { vfx = TavroVFXResources.Look("fireBall"), baseRaycast = true },
        }) { isFromHand = true }),
        ["hurricane"] = new(new Sort(new()
            { look = "hurricane", flight = FollowTarget, travelSpeed = 4.2f, rotationSpeed = 20, waitBeforeFollowDelay = 0, lifeTime = 1.9f, radius = 1.2f,
                demolishAfterHitTarget = false, resetTargetInterval = 0.25f })
            { startsAtTarget = true, snapToGround = true }),
        ["earthWheel"] = new(new Sort(new()
            { travelSpeed = 16, lifeTime = 0.86f, radius = 0.9f, demolishAfterHitTarget = false, knockbackPower = 1.6f, useForwardDirectionKnockback = true })
            { snapToGround = true, delay = 0.15f }),
        ["ultimateSlash"] = new(new Sort(new()
            { look = "shot_wave", travelSpeed = 15, lifeTime = 0.6f, radius = 1, demolishAfterHitTarget = false, knockbackPower = 1.2f })
            { isUnaimed = true }),

        ["m_arrow"] = new(new Sort(new() { travelSpeed = 38, lifeTime = 0.37f, radius = 0.5f, knockbackPower = 1.2f }) { isFromHand = true, isUnaimed = true }),
        ["m_flare"] = new(new Sort(new() { travelSpeed = 26, lifeTime = 0.38f, radius = 0.8f, demolishAfterHitTarget = false, knockbackPower = 0.8f })
            { isUnaimed = true, snapToGround = true }),
        // Five at once, spread like fingers.
        ["m_spray"] = new([.. Enumerable.Range(-2, 5)
            .Select(static i => new Sort(new() { travelSpeed = 13, lifeTime = 0.62f, radius = 0.6f, knockbackPower = 0.5f })
                { isUnaimed = true, startAngle = i * 15, startPositionDistance = 0.8f })]),
        ["m_roll"] = new(new Sort(new()
        {
            look = "m_roll", flight = OnTarget, isShooterHimself = true, lifeTime = 0.5f, radius = 0.9f, demolishAfterHitTarget = false,
            knockbackPower = 1.6f,
        }) { isUnaimed = true, snapToGround = true }),
        // One after the other, each a step farther.
        ["m_hail"] =
            new(new Sort(new() { flight = OnTarget, isExplosion = true, lifeTime = 0.15f, radius = 1.05f, demolishAfterHitTarget = false, knockbackPower = 1 })
            {
                isUnaimed = true, snapToGround = true, delay = 0.3f, startPositionDistance = 2.4f, positionDistancePerLaunch = 2.9f,
            }) { count = 4, interval = 0.2f },
    };
}
