/*
 * Puts strays on the lawn of the studio in fixed poses and photographs them page by page. Run
 * writes a list of triangle counts, goes to the lawn and then makes the pages asked for. A page
 * clears the lawn, places its figures with Put and PutPlayer, or pins icons, and ends with Take.
 * Put samples a clip at one moment, so a page shows exactly the instant it asks for.
 */
using System.Numerics;
using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Desktop;

/// <summary>Pictures of all strays: in a row, from far above, striking, and every clip of one in a sheet.</summary>
internal sealed class StrayPictures(DesktopHost host, GameLoop game, string folder) : Studio(host, game, folder)
{
    public int Run(string[] only)
    {
        // Three indices make a triangle, and the count is padded to six places, so the numbers
        // line up.
        File.WriteAllLines(Path.Combine(Folder, "triangles.txt"), Strays.All.Keys.Select(id => $"{Strays.Rig(id).Mesh.Triangles.Length / 3,6} {id}"));
        GoToLawn();
        bool Wants(string page) => only.Length == 0 || only.Contains(page);
        if (Wants("row"))
            Row();
        if (Wants("thumbs"))
            Thumbs();
        if (Wants("poses"))
            Poses();
        // Close and the sheets are made only when named; an empty list leaves them out, unlike the
        // other pages.
        if (only.Contains("close"))
            Close();
        if (Wants("portraits"))
            Portraits();
        foreach (string id in Strays.All.Keys.Where(id => only.Contains("sheets") || only.Contains(id)))
            Sheet(id);
        if (Wants("night"))
            Night();
        return 0;
    }

    private static readonly (string Id, float X, float Z)[] _row =
    [
        ("boss_greed", 0, -10), ("boss_crystalGuardian", -6.6f, -7.6f), ("boss_kingGooey", 6.4f, -7.4f),
        ("monster_kingCobra", 12, -6.6f), ("monster_snowmonster", -11.6f, -6.4f),
        ("monster_freddyLantern", -12.2f, -1.4f), ("monster_giantTurtleSoldier", -8.8f, -1.4f),
        ("monster_orcWarrior", -5.3f, -1.4f), ("monster_wickedShroom", -1.9f, -1.4f), ("monster_dracuffy", 1.7f, -1.4f),
        ("monster_chompy", 5.3f, -1.4f), ("dummy_scarecrow", 8.9f, -1.4f), ("shooter_snowball", 12.2f, -1.4f),
        ("monster_lyme", -10.8f, 3.2f), ("monster_lymePink", -7.7f, 3.2f), ("monster_bee", -4.6f, 3.2f),
        ("npc_moss", -1.5f, 3.2f), ("npc_goose", 1.6f, 3.2f), ("npc_mittens", 4.4f, 3.2f),
    ];

    private void Row()
    {
        Clear();
        foreach (var (id, x, z) in _row)
            Put(id, x, z, x * -1.4f, Strays.All[id].Acts.Idle, 0, name: true);
        PutPlayer(Figures.Hero, "swordIron", 8.6f, 3.2f, -10, "Idle");
        PutPlayer(Figures.Heroine, "staffCoral", 10.6f, 3.2f, -10, "Idle");
        Take("strays", new(0, 1.2f, -2.7f), 70, 34, 12.6f);
    }

    /// <summary>As small as in a wide view: told apart all the same.</summary>
    private void Thumbs()
    {
        Clear();
        // Six to a line, 3.4 apart: index 7 stands at x -5.1 and z -1.6. The place of boss_greed
        // stays empty, since the index counts on.
        for (int i = 0; i < _row.Length; i++)
            if (_row[i].Id != "boss_greed")
                Put(_row[i].Id, i % 6 * 3.4f - 8.5f, i / 6 * 3.4f - 5, i * 67, Strays.All[_row[i].Id].Acts.Idle, 0);
        Take("thumbs", new(0, 0, -1), 30, 52, 32);
    }

    /// <summary>The wind-up on the left, the blow on the right.</summary>
    private void Poses()
    {
        Clear();
        string[] all = [.. Strays.All.Keys.Where(id => !id.StartsWith("npc_", StringComparison.Ordinal) && id != "dummy_scarecrow")];
        for (int i = 0; i < all.Length; i++)
        {
            var stray = Strays.All[all[i]];
            // Five pairs to a line: index 7 has its middle at x 0 and z -0.8, with the two poses
            // 1.15 to either side.
            float x = i % 5 * 5.4f - 10.8f;
            float z = i / 5 * 5.6f - 6.4f;
            float size = all[i].StartsWith("boss", StringComparison.Ordinal) || all[i] == "monster_kingCobra" ? .62f : 1;
            // A little after the event, so the blow is seen landing. First throws if the attack
            // has neither event, so a new stray needs one of them or has to be left out above.
            float strike = stray.Acts.Attack.Events.First(e => e.Name is "CalculateAndDamageTarget" or "Shoot").At + .03f;
            Put(all[i], x - 1.15f, z, 24, stray.Acts.WindUp, .5f, size: all[i] == "boss_greed" ? .4f : size, name: true);
            Put(all[i], x + 1.15f, z, 24, stray.Acts.Attack, strike, size: all[i] == "boss_greed" ? .4f : size);
        }
        Take("poses", new(-.2f, .9f, -.7f), 90, 38, 10.6f);
    }

    /// <summary>They must be told apart in the dark as well.</summary>
    private void Night()
    {
        Game.Scenery.Sky = Skies.Night;
        Clear();
        foreach (var (id, x, z) in ((string, float, float)[])[
            ("monster_freddyLantern", -2.6f, .6f), ("monster_freddyLantern", 1.4f, -1.8f), ("monster_dracuffy", 3.6f, .4f),
            ("monster_orcWarrior", -4.6f, -2), ("monster_wickedShroom", -.8f, -3.4f), ("npc_stranger", 5.4f, -3.6f), ("monster_chompy", 2.2f, 2.6f),
        ])
            Put(id, x, z, x * -4, Strays.All[id].Acts.Idle, .4f);
        PutPlayer(Figures.Hero, "swordIron", -.4f, 1.8f, 170, "Idle_Combat");
        Take("night", new(.3f, .9f, -.4f), 17, 46, 32);
        // The scenery is shared by the pages, so the day has to come back for whatever is taken
        // next.
        Game.Scenery.Sky = Skies.Day;
    }

    /// <summary>Five at a time and all of one size, from the front and from behind.</summary>
    private void Close()
    {
        foreach (var (page, ids) in Strays.All.Keys.Chunk(5).Index())
        {
            Clear();
            for (int i = 0; i < ids.Length; i++)
            {
                // Put multiplies by the stray's own size, so that is divided out here. A mesh 2
                // high gets 0.75 and stands 1.5 high; one of 0.5 stops at the limit of 1.5 and
                // stands 0.75 high.
                float tall = Strays.Rig(ids[i]).Mesh.Max.Y, size = MathF.Min(1.5f, 1.5f / tall) / Strays.All[ids[i]].Size;
                Put(ids[i], i * 2 - 4, .2f, -15, Strays.All[ids[i]].Acts.Idle, 0, size);
                Put(ids[i], i * 2 - 4, -2.4f, 150, Strays.All[ids[i]].Acts.Idle, 0, size);
            }
            Take($"close{page}", new(0, 1, -1), 22, 40, 16);
        }
    }

    /// <summary>One clip a line, from its first to its last moment.</summary>
    private void Sheet(string id)
    {
        const int pictures = 10;
        Clear();
        var acts = Strays.All[id].Acts;
        // Divided out again in Put, which leaves 1 for a mesh up to 1.2 high and shrinks a taller
        // one to 1.2: a mesh of 2.4 is halved.
        float size = Strays.All[id].Size * MathF.Max(1, Strays.Rig(id).Mesh.Max.Y / 1.2f);
        List<Clip> clips =
        [
            acts.Idle, acts.Walk, acts.Notice, acts.WindUp, acts.Attack, .. new[] { acts.Attack2 }.OfType<Clip>(),
            acts.Flinch, acts.Stunned, acts.Pop, .. acts.Skills.Values.Select(skill => skill.Do),
        ];
        // A looping clip ends where it starts, so its length is cut into ten and the end left out:
        // 2 seconds give 0 to 1.8. Other clips are cut into nine, so that the tenth picture shows
        // the very end.
        for (int row = 0; row < clips.Count; row++)
            for (int i = 0; i < pictures; i++)
                Put(
                    id, (i - 4.5f) * 2.3f, (row - clips.Count / 2f) * 2.5f, 25, clips[row],
                    clips[row].Length * i / (clips[row].Loops ? pictures : pictures - 1), size: 1 / size);
        // The view widens with the number of lines: eight clips give 15.16.
        Take(id, new(0, .6f, -1.3f), 54, 38, 1.4f + 1.72f * clips.Count);
    }

    private void Put(string id, float x, float z, float yaw, Clip clip, float time, float size = 1, bool name = false)
    {
        var stray = Strays.All[id];
        var item = new SceneObject(id)
        {
            LocalPosition = Lawn(x, z), LocalScale = new(stray.Size * size), Yaw = yaw,
            Components = { new Figure(Strays.Rig(id)) { Pose = clip.Sample(time) } },
        };
        stray.Furnish(item);
        Show(item);
        // The name moves further off with the scale, but by no more than 0.75 * 1.6 = 1.2, so it
        // stays near a big boss.
        if (name)
            Name($"Units/{id}", Lawn(x, z + .75f * MathF.Min(stray.Size * size, 1.6f)));
    }

    private void PutPlayer(Person who, string weapon, float x, float z, float yaw, string clip)
    {
        var figure = new Figure(Figures.Make(who)) { Pose = UnitClips.All[clip].Sample(.1f) };
        // The matrices work from left to right: the weapon is shrunk first, so the shift of 0.3
        // keeps its full length, and turned last.
        figure.Held.Add(new(Things.Find(weapon)!, Bone.ArmR, "hand.R", Matrix4x4.CreateScale(.42f) * Matrix4x4.CreateTranslation(0, .3f, 0) * Kit.Forward));
        Show(new SceneObject("player") { LocalPosition = Lawn(x, z), Yaw = yaw, Components = { figure } });
    }

    private void Portraits()
    {
        Clear();
        foreach (var (i, id) in Strays.All.Keys.Index())
            Pin(new IconView { Icon = id, Size = new(230), Pos = new(40 + i % 8 * 230, 130 + i / 8 * 280) });
        // Icons are made a few in every picture and Take doesn't wait for them, so they get forty
        // frames here.
        Wait(40);
        Take("portraits", new(0, 0, 60), 30, 60, 20);
    }
}
