/*
 * Builds small scenes from a story and takes one or more pictures of each. Run picks entries from
 * _all, and each entry calls a method that first calls Visit, then sets out people, creatures and
 * things with Put, and ends with Take. Person, Sitting and Stray make the figures, mostly frozen
 * in one pose of a clip. Visit must come first, since it loads the scene and makes the camera that
 * Take uses through _camera.
 */
using System.Numerics;
using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Islands;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>Moments of the story, standing still on their own islands: do things and people fit together?</summary>
internal sealed class Moments(DesktopHost host, GameLoop game, string folder) : PictureRun(host, game, folder, Quality.High)
{
    /// <summary>
    /// The table is static and has no instance at hand, so each entry takes the Moments it is to
    /// work on. The keys are the names Run accepts, not the names of the picture files.
    /// </summary>
    private static readonly Dictionary<string, Action<Moments>> _all = new()
    {
        ["trunk"] = moments => moments.Trunk(), ["picnic"] = moments => moments.Robbery(), ["bridge"] = moments => moments.Doors(),
        ["flock"] = moments => moments.Flock(), ["mitten"] = moments => moments.Singular(),
        ["gone"] = moments => moments.Gone(), ["wedding"] = moments => moments.Wedding(), ["thumb"] = moments => moments.Thumb(),
        ["fort"] = moments => moments.ChalkFort(), ["feast"] = moments => moments.Feast(),
        ["nobody"] = moments => moments.Nobody(), ["moon"] = moments => moments.Moon(), ["kept"] = moments => moments.Kept(),
    };

    /// <summary>
    /// Null until the first Visit, and replaced by each later one, so it belongs to the scene
    /// visited last.
    /// </summary>
    private VirtualCamera _camera = null!;

    public void Run(string[] only)
    {
        // An empty list runs them all. A name without an entry is passed over silently.
        foreach (var (name, act) in _all)
            if (only.Length == 0 || only.Contains(name))
                act(this);
    }

    /// <summary>Item 4,113. The others are umbrellas.</summary>
    private void Trunk()
    {
        Visit("upriverField", Sky.Mix(Skies.Dawn, Skies.Day, 0.55f));
        var place = Game.Scenes.Find("trunk_landing")!.Position;
        // The negative lifts sink these two below the height of the land, by 0.3 and 0.36.
        Put(Person("player_juno", "Notice", 0.3f), place, -0.28f, 0.02f, 20, lift: -0.3f);
        Put(Person("player_pip", "Idle", 0.4f), place, 0.4f, -0.06f, -6, lift: -0.36f);
        Put(Person("npc_wren", "Conversation_1", 0.5f, "boatHook"), place, 2.1f, 0.35f, -62);
        Put(StoryThings.Plain("Ticket roll", Paperwork.TicketRoll), place, 1.3f, 1.05f, -20);
        Put(StoryThings.Plain("Forms", Paperwork.Forms), place, 2.3f, 1.25f, 14);
        Take("moment-trunk", place + new Vector3(0.7f, 0.5f, 0.1f), 11.5f, 40);
    }

    /// <summary>They took the macarons. All of them, even the ugly one.</summary>
    private void Robbery()
    {
        Visit("westPawField", Skies.Day);
        var place = Game.Scenes.Find("picnic")!.Position;
        Put(Person("npc_dulcie", "male_greet", 0.3f), place, 0.1f, -1.5f, 4);
        Put(Person("npc_wren", "Conversation_1", 0.6f), place, 1.8f, -0.8f, -50);
        Put(Person("player_juno", "Idle", 0.2f), place, -2.1f, 1.5f, 115);
        Put(Person("player_pip", "Notice", 0.4f), place, -3, 1, 110);
        // The cards run from x -0.85 to 0.65 in steps of 0.5, and every second one is set 0.1
        // farther along z.
        for (int i = 0; i < 4; i++)
            Put(
                StoryThings.Plain($"Place card {i}", () => Feasts.PlaceCard(Feasts.Macarons[i])),
                place, -0.85f + i * 0.5f, 0.62f + i % 2 * 0.1f, -8, lift: 0.07f);
        // In single file. The last one wears a napkin.
        for (int i = 0; i < 5; i++)
        {
            // Neighbours are sampled at different times of the clip, so the file doesn't move in
            // step.
            var lyme = Stray("monster_lyme", i % 2 == 0 ? 0.1f : 0.35f);
            // The napkin is made a child before Put spawns the creature, so it moves and scales
            // with its wearer.
            if (i == 4)
                lyme.Children.Add(new("napkin") { LocalPosition = new(0, 0.3f, 0.43f), Components = { new Model(Kit.Mesh("Napkin", Keepsakes.Napkin)) } });
            Put(lyme, place, 1.5f - i * 1.05f, -3.3f + 0.1f * i, 62);
        }
        Take("moment-picnic", place + new Vector3(-0.1f, 0.5f, -0.7f), 14, 42);
    }

    /// <summary>Some of them are still doors.</summary>
    private void Doors()
    {
        Visit("upriverField", Skies.Day);
        // Found by name, since a scene may hold several bridges. The broken half is then switched
        // off and the whole one on.
        var bridge = Game.Scenes.All<TavroInteractableObjectBridge>().First(one => one.Object.Name == "bridge_north");
        (bridge.brokenTF.Active, bridge.fixedTF.Active) = (false, true);
        var place = bridge.Object.Position;
        // More than 0.4, so where the bridge's own place lies below 0.3, Put takes it as the
        // height itself and not as a distance above the land under the bridge.
        float deck = 0.55f;
        Put(Sitting("npc_magda"), place, -1.15f, 1.5f, -90, lift: deck);
        Put(Person("player_juno", "Walk", 0.2f), place, -0.3f, 5.3f, 180, lift: deck);
        Put(Person("player_pip", "Notice", 0.4f), place, 0.6f, 7, 190, lift: deck);
        Put(StoryThings.Dynamite(isLit: false), place, 0.5f, 1.3f, -14, lift: deck);
        // Runs 2.2 seconds and not the usual 0.4, which gives the animator of the sitting figure
        // time to act on its flag.
        Take("moment-bridge", place + new Vector3(0, 0.4f, 3.4f), 15, 42, seconds: 2.2f);
    }

    /// <summary>4,112 umbrellas say thank you.</summary>
    private void Flock()
    {
        Visit("thunderbunnFarm", Sky.Mix(Skies.Dusk, Skies.Night, 0.55f));
        var house = Game.Scenes.Find("house_cottage")!;
        // A point 2.4 in front of the house in the house's own space, so it follows if the house
        // is moved or turned.
        var door = house.ToWorld(new(0, 0, 2.4f));
        Put(new SceneObject("flock") { Components = { new UmbrellaFlock { From = 10.5f } } }, door, 0, 0, 0);
        Put(Person("player_juno", "Notice", 0.4f), door, 2.6f, 4.6f, 200);
        Put(Person("player_pip", "male_greet", 0.5f), door, 3.8f, 4.9f, 215);
        Put(Stray("npc_goose", 0.2f), door, 1, 5.2f, 180);
        Take("moment-flock", door + new Vector3(5, 2.6f, -5.8f), 37, 34, width: 38);
    }

    /// <summary>ONE HAND. WILL BE BACK. To take it, he has to let go.</summary>
    private void Singular()
    {
        Visit("insidePocket", Skies.Day);
        // Falls back to the middle of the world if the scene has no such region; most other
        // moments insist on finding theirs.
        var place = Game.Scenes.Find("region_lefty")?.Position ?? default;
        Put(Stray("boss_greed", 0.5f, isWornOut: true), place, 0.9f, -1, -14);
        Put(Person("player_juno", "Idle", 0.2f), place, 2.9f, 2, 210);
        Put(Person("npc_wren", "male_greet", 0.5f), place, -2.1f, 1.4f, 70, lift: 0.06f);
        Put(
            new("ticket") { Components = { new Model(Paperwork.Ticket("ONE HAND.", "WILL BE BACK.").Build()) { Offset = Shape.Turn(0, 64, 0) } } },
            place, -1.5f, 1.5f, 14, lift: 1.75f);
        Take("moment-mitten", place + new Vector3(-0.1f, 1.7f, 0.4f), 13.5f, 32);
    }

    /// <summary>The same corner of Pawport the evening before, on the morning after, and when everything comes home.</summary>
    private void Gone()
    {
        Visit("pawVillage", Skies.Day);
        var things = Game.Scenes.All<LooseThings>()[0];
        var at = Game.Scenes.Find("fountain")!.Position + new Vector3(3, 0.5f, -5);
        // The three pictures share one scene and one view, and each goes on from the state the one
        // before left, so their order matters. The last runs 3.4 seconds to catch the things on
        // their way.
        Take("gone-1-before", at, 34, 46);
        things.IsGone = true;
        Take("gone-2-after", at, 34, 46);
        things.BringHome();
        Take("gone-3-coming-home", at, 34, 46, seconds: 3.4f);
    }

    /// <summary>Tables for two hundred, eleven years ago.</summary>
    private void Wedding()
    {
        Visit("westPawField", Sky.Mix(Skies.Day, Skies.Dusk, 0.35f));
        var place = Game.Scenes.Find("relic_pillar_1")!.Position;
        // Each triple is x, z and yaw of one table.
        foreach (var (x, z, yaw) in ((float, float, float)[])[(-3.6f, 2.6f, 6), (0.6f, 3.3f, -5), (4.6f, 2.4f, 8)])
            Put(StoryThings.Plain("Wedding table", Feasts.WeddingTable), place, x, z, yaw);
        // Stands at the middle table, whose x and z are 0.6 and 3.3; the lift of 0.82 raises it
        // off the ground.
        Put(StoryThings.Plain("Glass and spoon", Feasts.GlassAndSpoon), place, 0.9f, 3.2f, 0, lift: 0.82f);
        Put(Person("player_juno", "Notice", 0.4f), place, -1.4f, 5, 170);
        Take("place-wedding", place + new Vector3(0.4f, 0.6f, 2), 17, 42);
    }

    /// <summary>That's not a foot. That's a thumb, and a lot of the rest.</summary>
    private void Thumb()
    {
        Visit("thunderbunnFarm", Skies.Night);
        Game.Scenes.All<LooseThings>()[0].IsGone = true;
        var place = Game.Scenes.Find("the_bun")!.Position + new Vector3(-9.5f, 0, -7);
        // Clears the plants within 5 of the place, so they don't cover the print laid there next.
        foreach (var grove in Game.Scenery.Groves)
            grove.Clear(place, 5);
        Lay("Print", height => Traces.Print(height, 2.5f, Ink.GrassDeep), place);
        Put(Person("npc_wren", "Gathering01", 0.5f), place, -0.3f, 0.7f, 30);
        Put(Person("player_juno", "Notice", 0.3f), place, 3.4f, 2.2f, 220);
        Put(StoryThings.Lantern(), place, 0.7f, 1, 0, lift: 0.65f);
        Put(Stray("npc_goose", 0.3f), place, -4.2f, 2.4f, 70);
        Take("place-thumb", place + new Vector3(-0.6f, 0.3f, 0), 20, 50);
    }

    /// <summary>It can't have taken it. It asked.</summary>
    private void ChalkFort()
    {
        Visit("upriverField", Skies.Day);
        var place = Game.Scenes.Find("fort")!.Position + new Vector3(2.2f, 0, 1.6f);
        Game.Scenes.All<LooseThings>()[0].IsGone = true;
        Put(Stray("npc_moss", 0.2f), place, 0, 3.8f, 0);
        Put(Person("player_juno", "Idle", 0.2f), place, 1.2f, 5.6f, 190);
        Put(StoryThings.Plain("Password", static () => Belongings.PasswordBoard()), place, -1.9f, 3.2f, 8, lift: 0.5f);
        Take("place-fort", place + new Vector3(0, 0.3f, 1.2f), 20, 48);
    }

    /// <summary>Eleven kinds of bread, and every face turns with the beam.</summary>
    private void Feast()
    {
        Visit("pawVillage", Sky.Mix(Skies.Dusk, Skies.Night, 0.35f));
        // withInactive also reaches objects that are switched off at the moment.
        foreach (var lights in Game.Scenes.All<TavroDayAndNightObject>(withInactive: true))
            foreach (var item in lights.nightSceneItems)
                item.Active = true;
        var place = Game.Scenes.Find("fountain")!.Position + new Vector3(3.6f, 0, -3.6f);
        for (int i = 0; i < 2; i++)
            Put(StoryThings.Plain("Feast table", Feasts.FeastTable), place, 0.2f + i * 3.9f, 0.3f * i, -4);
        Put(StoryThings.Plain("Regrets", Feasts.Regrets), place, -2.6f, 1.7f, 18);
        Put(Person("npc_tolliver", "male_greet", 0.5f, "lantern"), place, -0.6f, -1.2f, 14);
        Put(Person("npc_dulcie", "Conversation_1", 0.5f), place, 1.6f, -1.1f, -8);
        Put(Person("npc_wren", "Idle", 0.4f), place, 3.4f, -0.9f, -16);
        Put(Person("player_juno", "Notice", 0.3f), place, 0.4f, 1.7f, 185);
        Put(Person("player_pip", "Idle", 0.6f), place, 1.8f, 1.8f, 175);
        // From falls as the clock goes through each eight seconds, so the start takes account of
        // how long the run has lasted: at 10 seconds it is 1.2 - 0.25 = 0.95, at 16 seconds 1.2
        // again.
        Put(new("beam") { Components = { new PassingBeam { From = 1.2f - (float)(Game.Clock.Time / 8 % 1) } } }, place, 0, 0, 0);
        Take("place-feast", place + new Vector3(1.2f, 0.5f, 0), 17, 42);
    }

    /// <summary>Day 16. Nobody came.</summary>
    private void Nobody()
    {
        Visit("thunderbunnFarm", Skies.Dawn);
        Game.Scenes.All<LooseThings>()[0].IsGone = true;
        var door = Game.Scenes.Find("house_cottage")!.ToWorld(new(0, 0, 2.9f));
        foreach (var (index, id) in ((string[])["npc_tolliver", "npc_wren", "npc_dulcie", "npc_quill", "npc_plaster", "npc_barge"]).Index())
        {
            // Subtracting 2.5 centres the six sleepers, from x -2.45 to 2.45; a change in their
            // number needs another middle. Every second one lies 0.16 farther along z.
            float x = (index - 2.5f) * 0.98f, z = 0.5f + 0.16f * (index % 2);
            var sleeper = Person(id, "Idle", 0.3f);
            sleeper.Find<Figure>()!.AreEyesShut = true;
            // Sleeper and cover share place and yaw and differ in lift alone: the cover lies 0.12
            // higher.
            Put(sleeper, door, x, z, index * 9 - 22, lift: -0.42f);
            Put(StoryThings.Plain($"Tucked in {index}", () => Luggage.TuckedIn(index)), door, x, z, index * 9 - 22, lift: -0.3f);
        }
        Take("place-nobody", door + new Vector3(0, 0.7f, 0), 14, 36);
    }

    /// <summary>Still up, red, embarrassed. And the bread is north.</summary>
    private void Moon()
    {
        Visit("thunderbunnFarm", Sky.Mix(Skies.Night, Skies.Dawn, 0.35f));
        var bun = Game.Scenes.Find("the_bun")!.Position;
        Put(new("moon") { Components = { new MoonInThePond { IsEmbarrassed = true } } }, bun, -4.2f, 4.4f, 0);
        Put(Person("player_juno", "Notice", 0.4f), bun, 2.6f, 2.4f, 260);
        Put(Person("npc_wren", "Idle", 0.4f), bun, 3.7f, 1.6f, 250);
        // The way is reckoned from the pond's place in the world, and its four points lead from
        // beside the two onlookers toward lower z.
        Vector3 nose = bun + new Vector3(3.4f, 0, 2);
        Put(new("bread")
        {
            Components = { new SmellOfBread { Way = [nose, nose + new Vector3(2, 0, -3), nose + new Vector3(1, 0, -7), nose + new Vector3(4, 0, -13)] } },
        }, bun, 0, 0, 0);
        Take("place-moon", bun + new Vector3(-0.4f, 0.3f, 1), 18, 46);
    }

    /// <summary>It's all been dusted.</summary>
    private void Kept()
    {
        Visit("insidePocket", Skies.Day);
        var place = Game.Scenes.Find("hoard")!.Position;
        Put(Person("npc_wren", "Notice", 0.4f), place, 0.2f, 5.4f, 180);
        Put(Person("player_juno", "Idle", 0.4f), place, -1.2f, 6, 190);
        Take("place-kept", place + new Vector3(0, 0.8f, 2.6f), 21, 42);
    }

    /// <summary>What lies on the land as it is there.</summary>
    private void Lay(string name, Func<Func<float, float, float>, Shape> make, Vector3 place)
    {
        // Needs a scene with a landscape.
        var land = Game.Scenery.Landscape!;
        new SceneObject(name)
        {
            // The shape asks for heights at points around its own middle, and the function adds
            // the place to look them up on the land. The answers are already heights in the world,
            // so the object must stand at height 0, or the land's height would count twice.
            LocalPosition = place with { Y = 0 },
            Components = { new Model(make((x, z) => land.HeightAt(place.X + x, place.Z + z)).Build()) { CastsShadow = false } },
        }.Spawn();
    }

    private void Visit(string scene, Sky sky)
    {
        // Calls the inherited Visit with the scene's name alone; the sky is set after it.
        Visit(scene);
        Game.Scenery.Sky = sky;
        // Without blending or damping, the view that Take sets is not reached by a slow glide.
        _camera = new() { BlendTime = 0, Damping = default, Offset = default };
        new SceneObject("camera") { Components = { _camera, new WeatherAndNight() } }.Spawn();
    }

    private void Put(SceneObject item, Vector3 place, float x, float z, float yaw, float? lift = null)
    {
        var at = place + new Vector3(x, 0, z);
        // A lift above 0.4 at a place lower than 0.3 is the height itself; otherwise it is added
        // to the height of the land, or to 0 where there is no land. So 0.55 on a low bridge gives
        // 0.55, while -0.42 on land at 0.2 gives -0.22. The place's own height is tested but never
        // added.
        at.Y = lift is { } above && above > 0.4f && place.Y < 0.3f ? above : (Game.Scenery.Landscape?.HeightAt(at.X, at.Z) ?? 0) + (lift ?? 0);
        (item.LocalPosition, item.Yaw) = (at, yaw);
        item.Spawn();
    }

    private static SceneObject Person(string id, string clip, float time, string held = "")
    {
        // Builds the unit from the game's data just to get its rig, then puts that rig in a new
        // figure with one fixed pose. An unknown clip name throws.
        var rig = SOGameDatabase.core.GetUnitData(id)!.unitObject!.Build().Find<Figure>()!.Rig;
        var figure = new Figure(rig) { Pose = UnitClips.All[clip].Sample(time) };
        // An empty name leaves the hands empty; anything else goes into the right hand.
        if (held.Length > 0)
            figure.Held.Add(HandThings.In(isLeft: false, held));
        return new(id) { Components = { figure } };
    }

    /// <summary>Wherever there is an edge.</summary>
    private static SceneObject Sitting(string id)
    {
        // Unlike the other people, this one is moved by an animator with the sitting flag set; the
        // idle pose from Person is just its start.
        var animator = new Animator(UnitAnimator.Controller);
        animator.Set(UnitFlag.IsSitting);
        var item = Person(id, "Idle", 0);
        item.Components.Add(new Animated(animator));
        return item;
    }

    private static SceneObject Stray(string id, float time, bool isWornOut = false)
    {
        // Throws for a creature that isn't in the table. A worn out one is shown in its stunned
        // act instead of its idle one.
        var stray = Strays.All[id];
        var body = new SceneObject(id)
        {
            LocalScale = new(stray.Size),
            Components = { new Figure(Strays.Rig(id)) { Pose = (isWornOut ? stray.Acts.Stunned : stray.Acts.Idle).Sample(time) } },
        };
        // Comes last, so the body already has its figure and size when it is furnished.
        stray.Furnish(body);
        return body;
    }

    private void Take(string name, Vector3 at, float distance, float pitch, float seconds = 0.4f, float width = 32)
    {
        _camera.Object.Position = at;
        _camera.Distance = distance;
        _camera.Pitch = pitch;
        _camera.FieldOfView = width;
        // Must follow the settings above, so that it jumps to the new view and not to the one
        // before.
        _camera.Snap();
        // Lets the scene run before the picture, about twelve frames for 0.4 seconds, so what is
        // animated moves on. One more frame is then drawn and written to the file.
        for (float time = 0; time < seconds; time += 1 / 30f)
            Host.RunFrame(1 / 30f, null);
        Host.RunFrame(1 / 30f, FileOf(name));
    }
}
