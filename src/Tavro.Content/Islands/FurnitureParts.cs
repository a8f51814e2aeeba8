using System.Numerics;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Physics;
using Tavro.Engine.Rendering;
using Tavro.Game;
using static System.MathF;

namespace Tavro.Content.Islands;

/// <summary>What a thing is made of beside its model: lights, sounds, whatever turns, burns or steams.</summary>
internal static class FurnitureParts
{
    public static readonly Vector3 Lamplight = Ink.Hex(0xFFB765);

    private static readonly ParticleLook _spray = new()
    {
        PerSecond = 9, Loops = true, Life = (0.8f, 1.5f), Speed = (0.3f, 0.9f), Spread = 60, Room = new(0.7f, 0.1f, 0.5f),
        Gravity = new(0, -0.4f, 0), Size = 0.16f, SizeAtEnd = 0.6f, Colour = new(0.95f, 1, 1), Alpha = 0.4f,
    };
    private static readonly ParticleLook _steam = new()
    {
        PerSecond = 5, Loops = true, Life = (1.1f, 1.9f), Speed = (0.3f, 0.6f), Spread = 14,
        Room = new(0.9f, 0, 0.6f), Size = 0.18f, SizeAtEnd = 0.6f, Colour = new(1, 0.98f, 0.94f), Alpha = 0.42f,
    };
    private static readonly ParticleLook _puffs = new()
    {
        PerSecond = 3, Loops = true, Life = (0.9f, 1.4f), Speed = (0.4f, 0.7f), Spread = 12, Size = 0.3f, SizeAtEnd = 0.9f, Colour = new(0.97f), Alpha = 0.65f,
    };

    public static Vector3 Socket(SceneObject thing, string name) => thing.Find<Model>()!.Mesh.Sockets[name];

    public static Action<SceneObject, LegendLine> LightAt(string socket, float reach) =>
        (thing, _) => IslandBuilder.Light(thing, Socket(thing, socket), Lamplight, reach);

    /// <summary>On the hook of a lamp post, with its light in it.</summary>
    public static void HangLantern(SceneObject post)
    {
        var lantern = new SceneObject("lantern")
        {
            LocalPosition = Props.LampHook,
            Components = { new Model(Kit.Mesh("Lantern", Props.Lantern)), new Swings() },
        };
        IslandBuilder.Light(lantern, Socket(lantern, "flame"), Lamplight, 5.2f);
        post.Children.Add(lantern);
    }

    /// <summary>Old signs that glow by night.</summary>
    public static Action<SceneObject, LegendLine> Runes(float height, float before, float reach) =>
        (thing, _) => IslandBuilder.Light(thing, new(0, height, before), Ink.Rune, reach);

    public static Action<SceneObject, LegendLine> SoundsLike(string cue) => (thing, _) => thing.Components.Add(new Heard(cue));

    public static Action<SceneObject, LegendLine> Burns(float x, float y, float z, float reach, string cue) => (thing, _) =>
    {
        IslandBuilder.Fire(thing, new(x, y, z), Ink.Hex(0xFF9E4C), reach);
        thing.Components.Add(new Heard(cue));
    };

    /// <summary>Catches the eye of whoever walks by.</summary>
    public static void Glints(SceneObject thing, LegendLine line) => thing.Children.Add(new("glints") { Components = { new Emitter(Particles.Glints) } });

    /// <summary>Those who live in a hive, on their rounds.</summary>
    public static void Bees(SceneObject hive, LegendLine line)
    {
        for (int swarm = 0; swarm < 3; swarm++)
        {
            var home = new Vector3(0, 0.85f, 0.45f);
            var (sin, cos) = SinCos(swarm * 1.9f - 1.9f);
            hive.Children.Add(new("bees")
            {
                LocalPosition = home,
                Components =
                {
                    new Emitter(Particles.Bees),
                    new TavroWayPointParticleEffect
                    {
                        wayPoints = [home, new(sin * 1.3f, 1.5f, cos * 1.1f), new(sin * 2.1f, 0.5f, cos * 1.8f), new(-sin * 0.9f, 1.2f, 1)],
                        travelDuration = 1.3f + swarm * 0.3f,
                    },
                },
            });
        }
    }

    /// <summary>Moved by the waves.</summary>
    public static void Bobs(SceneObject boat, LegendLine line) => boat.Components.Add(new Bob());

    /// <summary>Three short flashes and a rest: here is the way in.</summary>
    public static void Beacon(SceneObject buoy, LegendLine line)
    {
        Bobs(buoy, line);
        buoy.Children.Add(new("beacon")
        {
            LocalPosition = new(0, 0.84f, 0),
            Components =
            {
                new Model(Kit.Mesh("Beacon", Flotsam.Beacon)) { CastsShadow = false },
                new TavroSpriteBlink { blinkDelay = 0.12f, showDelay = 0.3f, stayDelay = 1.6f, noShowDelayBlinkCount = 3 },
            },
        });
    }

    public static void ShutTrunk(SceneObject trunk, LegendLine line) => StoryThings.FitTrunk(trunk, isFolded: true);
    public static void OpenedTrunk(SceneObject trunk, LegendLine line) => StoryThings.FitTrunk(trunk).Move(open: true, withAnimation: false);

    /// <summary>The great bun, dry as it has lain there for as long as anybody can remember. What the story puts on it comes at its end.</summary>
    public static void Unbuttered(SceneObject bun, LegendLine line) =>
        bun.Find<Model>()!.Mesh = Kit.Mesh("Bun unbuttered", static () => Things.Bun(isButtered: false));

    /// <summary>Walls where a model has them, each by its middle and its size.</summary>
    public static Action<SceneObject, LegendLine> Walls(params (float X, float Z, float Width, float Depth)[] walls) => (thing, _) =>
    {
        foreach (var (x, z, width, depth) in walls)
            thing.Children.Add(new("wall")
            {
                LocalPosition = new(x, 1, z), Layer = Layers.Buildings,
                Components = { Hull.Box(new(width, 2, depth)) },
            });
    };

    /// <summary>Somebody has put it up to see where the wind is going.</summary>
    public static void Pinwheel(SceneObject stick, LegendLine line) => stick.Children.Add(new("sails")
    {
        LocalPosition = new(0, 1.1f, 0.08f),
        Components =
        {
            new Model(Kit.Mesh("Pinwheel sails", Flotsam.PinwheelSails)),
            new TavroObjectAutoRotate { rotationSpeed = new(0, 0, line.Size("speed", 140)) },
        },
    });

    /// <summary>Lanterns that hang there by night. Nobody has seen who puts them out.</summary>
    public static void NightLanterns(SceneObject place, LegendLine line)
    {
        var lanterns = new SceneObject("lanterns")
        {
            Active = false,
            Components = { new Model(Kit.Mesh("Lanterns", () => Flotsam.Lanterns(9))), new TavroObjectFadeIn { preDelay = 0, fadeInDelay = 1.5f } },
        };
        foreach (float side in (float[])[-2.4f, 2.4f])
            IslandBuilder.Light(lanterns, new(side, 2.3f, 0), Lamplight, 4.6f);
        place.Children.Add(lanterns);
        place.Components.Add(new TavroDayAndNightObject { nightSceneItems = [lanterns] });
    }

    /// <summary>The light and the smoke of a house in which somebody lives.</summary>
    public static void Inhabited(SceneObject house, LegendLine line)
    {
        IslandBuilder.Light(house, Socket(house, "lamp"), Ink.Hex(0xFFAE5C), 4.4f);
        house.Children.Add(new("smoke") { LocalPosition = Socket(house, "smoke"), Components = { new Smoke() } });
    }

    /// <summary>What pours out of the teapot: the river begins in it.</summary>
    public static void Tea(SceneObject pot, LegendLine line)
    {
        var spout = Socket(pot, "spout");
        float fall = pot.LocalPosition.Y + spout.Y;
        pot.Children.Add(new("tea")
        {
            LocalPosition = spout,
            Components = { new Model(Kit.Mesh("Pouring", () => Cutlery.Pouring(fall, 1))) { CastsShadow = false } },
        });
        pot.Children.Add(new("spray")
        {
            LocalPosition = spout + new Vector3(0, 0.2f - fall, 1),
            Components = { new Emitter(_spray), new Heard("spot_river") },
        });
        pot.Children.Add(new("steam") { LocalPosition = Socket(pot, "steam"), Components = { new Smoke() } });
    }

    /// <summary>Whoever steps in is sorry, again and again.</summary>
    public static void Scalds(SceneObject puddle, LegendLine line)
    {
        var heat = Collider.Capsule(default, 0.85f, 1.8f);
        heat.IsTrigger = true;
        heat.Center = new(0, 0.5f, 0);
        puddle.Layer = Layers.Trigger;
        puddle.Components.Add(new Hull(heat));
        puddle.Components.Add(new TavroAreaEffect
        {
            effectCollider = heat, autoOnOffCollider = true, onOffDelay = 0.5f,
            targetTags1 = SOGameConfig.core.TAG_PLAYER, targetTags2 = SOGameConfig.core.TAG_ENEMY,
            damage = 4, damageType = TGC.DamageType.PhysicalTrueDamage, knockbackPower = 1.6f,
            hitVFX = new() { vfx = TavroVFXResources.Find("splash"), cue = "splash" },
        });
        puddle.Children.Add(new("steam") { LocalPosition = new(0, 0.1f, 0), Components = { new Emitter(_steam), new Heard("spot_kettle") } });
    }

    /// <summary>A heap of them lies ready.</summary>
    public static void Snowballs(SceneObject snowman, LegendLine line) =>
        snowman.Children.Add(new("snowballs")
        {
            LocalPosition = new(0.75f, 0, 0.35f),
            Components = { new Model(Kit.Mesh("Snowballs", Cloakroom.Snowballs)) },
        });

    /// <summary>A train of thought. It always comes back to the same point.</summary>
    public static void Train(SceneObject rails, LegendLine line)
    {
        const float radius = 2.5f;
        var train = new SceneObject("train") { Components = { new TavroObjectAutoRotate { rotationSpeed = new(0, 34, 0) } } };
        for (int car = 0; car < 3; car++)
        {
            int which = car;
            float a = -car * 0.43f;
            train.Children.Add(new($"car {car}")
            {
                LocalPosition = new(Sin(a) * radius, 0.02f, Cos(a) * radius), Yaw = a * 180 / PI + 180,
                Components = { new Model(Kit.Mesh($"Train {car}", () => Cutlery.TrainCar(which))) },
            });
        }
        train.Children[0].Children.Add(new("smoke") { LocalPosition = new(-0.34f, 1.1f, 0), LocalScale = new(0.4f), Components = { new Emitter(_puffs) } });
        rails.Children.Add(train);
    }

    /// <summary>The one that takes the socks. It has been through with its programme for years and still finds something.</summary>
    public static void Drum(SceneObject machine, LegendLine line)
    {
        var drum = Socket(machine, "drum");
        machine.Children.Add(new("drum")
        {
            LocalPosition = drum,
            Components =
            {
                new Model(Kit.Mesh("Drum", Laundry.Drum)), new TavroObjectAutoRotate { rotationSpeed = new(0, 0, 70) },
                new TavroObjectShakeAdvance { magnitude = 0.13f }, new Rattles(),
            },
        });
        machine.Children.Add(new("bubbles") { LocalPosition = drum + new Vector3(0, 0.4f, 0.6f), Components = { new Bubbles() } });
        IslandBuilder.Light(machine, Socket(machine, "lamp"), Ink.Rune, 3);
    }

    /// <summary>The lamp of a counter, and the sign that says what it is for.</summary>
    public static void Counter(SceneObject counter, LegendLine line)
    {
        IslandBuilder.Light(counter, Socket(counter, "flame"), Lamplight, 5);
        var sign = HouseSign.Make("cloakroom", new(0, 3.75f, 0.1f));
        sign.Name = "counter sign";      // it is not lost with the others
        counter.Children.Add(sign);
    }

    /// <summary>The draught and the faint light of a ring that sleeps.</summary>
    public static void Breath(SceneObject ring, LegendLine line)
    {
        var light = new Lamp(Ink.Hex(0x3FAFA8), 3) { HasHalo = false };
        ring.Children.Add(new("breath") { LocalPosition = new(0, 0.3f, 0), Components = { light, new Draught { Light = light } } });
    }
}
