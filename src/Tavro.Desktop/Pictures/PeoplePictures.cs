/*
 * Takes pages of pictures of the game's characters on a lawn: together, in play, close up, by face
 * and by gesture. Run reads the wanted page names, persons or gestures from one list and calls a
 * method for each kind of page. Each page starts with Clear, is filled through Put, Act or Pin,
 * and ends with Take. RigOf and Calm hide the difference between people and creatures, whose rigs
 * and idle clips come from different tables.
 */
using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Models;
using Tavro.Engine;
using Tavro.Engine.Animation;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;
using Tavro.Game;

namespace Tavro.Desktop;

/// <summary>Pictures of all people: in a row, close up, from as far away as in play, with every face and every gesture.</summary>
internal sealed class PeoplePictures(DesktopHost host, GameLoop game, string folder) : Studio(host, game, folder)
{
    private static readonly string[] _all =
    [
        "player_juno", "player_pip", "npc_wren", "npc_tolliver", "npc_dulcie", "npc_nana", "npc_magda", "npc_quill", "npc_plaster",
        "npc_barge", "npc_fenwick", "npc_tilly", "npc_moss", "npc_bertram", "npc_attendant", "npc_stranger", "npc_goose",
    ];

    public int Run(string[] only)
    {
        // Written on every run, whatever was asked for: three indices make one triangle.
        File.WriteAllLines(Path.Combine(Folder, "triangles.txt"), _all.Select(id => $"{RigOf(id).Mesh.Triangles.Length / 3,6} {id}"));
        GoToLawn();
        // Pages tested with Wants also come with an empty list. The close pages and the large
        // faces must be named, since they look in the list directly.
        bool Wants(string page) => only.Length == 0 || only.Contains(page);
        if (Wants("row"))
            Row();
        if (Wants("play"))
            Play();
        if (only.Contains("close"))
            Close();
        if (Wants("faces"))
            Faces();
        foreach (string id in _all.Where(only.Contains))
            Large(id);
        Strips(only);
        return 0;
    }

    /// <summary>
    /// The table of creatures is asked first; any other name must be a person.
    /// </summary>
    private static Rig RigOf(string id) => Strays.All.ContainsKey(id) ? Strays.Rig(id) : People.Rig(id);

    private void Put(string id, float x, float z, float yaw, Pose pose, bool name = false, TGC.UnitExpression face = default)
    {
        var stray = Strays.All.GetValueOrDefault(id);
        // Without a face, the rig may be a person's or a creature's; with one, it comes from
        // People.
        var figure = new Figure(face == default ? RigOf(id) : People.Rig(id, face)) { Pose = pose };
        Show(new SceneObject(id) { LocalPosition = Lawn(x, z), LocalScale = new(stray?.Size ?? 1), Yaw = yaw, Components = { figure } });
        if (name)
            Name($"Units/{id}", Lawn(x, z + .62f));
    }

    /// <summary>
    /// A creature's own idle comes first, then a person's habit, then the idle shared by all. The
    /// pose is its very beginning.
    /// </summary>
    private static Pose Calm(string id) =>
        (Strays.All.GetValueOrDefault(id)?.Acts.Idle ?? Habits.All.GetValueOrDefault(id)?["Idle"] ?? UnitClips.All["Idle"]).Sample(0);

    private void Row()
    {
        Clear();
        for (int i = 0; i < _all.Length; i++)
        {
            // The first nine stand in front, the other eight behind. The middles 4 and 12.5 fit
            // these numbers, giving x from -7 to 7 and from -7.35 to 7.35, so a longer list needs
            // new ones.
            bool isBack = i >= 9;
            float x = isBack ? (i - 12.5f) * 2.1f : (i - 4) * 1.75f;
            Put(_all[i], x, isBack ? -4.3f : 0, x * -1.2f, Calm(_all[i]), name: true);
        }
        Take("people", new(0, 1.05f, -1.9f), 40, 33, 13.4f);
    }

    /// <summary>As in play, turned every way.</summary>
    private void Play()
    {
        Clear();
        // Six in a line, with x from -5.75 to 5.75. The 17 people make three lines, the last with
        // five.
        for (int i = 0; i < _all.Length; i++)
            Put(_all[i], i % 6 * 2.3f - 5.75f, i / 6 * 2.6f - 2.8f, i * 67, Calm(_all[i]));
        Take("play", new(0, .6f, 0), 22, 52, 32);
    }

    /// <summary>Four at a time, from the front and from behind.</summary>
    private void Close()
    {
        // Chunk leaves the last page short: 17 people make five pages, and the fifth shows one
        // person, twice.
        foreach (var (page, ids) in _all.Chunk(4).Index())
        {
            Clear();
            for (int i = 0; i < ids.Length; i++)
            {
                Put(ids[i], i * 1.9f - 2.85f, .6f, -12, Calm(ids[i]));
                Put(ids[i], i * 1.9f - 2.85f, -2.2f, 150, Calm(ids[i]));
            }
            Take($"close{page}", new(0, .95f, -.5f), 22, 26, 13);
        }
    }

    /// <summary>Who shows what: those of whom the script asks it.</summary>
    private static readonly string[] _players =
    [
        "npc_wren", "npc_tolliver", "player_juno", "npc_dulcie", "npc_magda", "npc_quill",
        "npc_plaster", "npc_barge", "npc_fenwick", "npc_tilly", "player_pip", "npc_nana",
    ];

    /// <summary>Every gesture, gait and habit from its first to its last moment, one a picture.</summary>
    private void Strips(string[] only)
    {
        // The players take turns, so the thirteenth gesture falls to the first player again. A
        // gesture inserted in the table changes who plays those after it.
        foreach (var (i, (name, gesture)) in Gestures.All.Index())
            Strip("gesture", name.ToString(), _players[i % _players.Length], gesture.Clip, gesture, "", only);
        // Starts one player further on than the gestures do.
        foreach (var (i, (name, gait)) in Gestures.Gaits.Index())
            Strip("gait", name.ToString(), _players[(i + 1) % _players.Length], gait.Clips["Walk"], null, gait.Right, only);
        // The id serves as the name too, so asking for a person brings the habit strip along with
        // the large faces.
        foreach (var (id, clips) in Habits.All)
            if (clips.TryGetValue("Idle", out var habit))
                Strip("habit", id, id, habit, null, "", only);
    }

    private void Strip(string kind, string name, string id, Clip clip, Acting? gesture, string thing, string[] only)
    {
        // "gestures" asks for all the strips, an empty list as well; otherwise the name itself
        // must be in the list.
        if (!only.Contains("gestures") && only.Length > 0 && !only.Contains(name))
            return;
        Clear();
        // Eight figures from x -4.55 to 4.55, with the last argument going from 0 to 1 in
        // sevenths.
        for (int i = 0; i < 8; i++)
            Act(id, i * 1.3f - 4.55f, 0, clip, gesture, thing, i / 7f);
        Pin(new Label(kind == "habit" ? $"Units/{id}" : name, 40) { Weight = Weight.Title, Outline = 5, Color = Color.Hex(0xFFF4DC), Pos = new(24, 258) });
        Take($"{kind} {name}", new(0, .82f, 0), 30, 28, 11);
    }

    /// <summary>What goes on after the beginning takes the second half of the line.</summary>
    private void Act(string id, float x, float z, Clip clip, Acting? gesture, string thing, float t)
    {
        // With a stay, figures 0 to 3 play the clip almost to its end (3/7 / 0.43 = 0.997) and
        // figures 4 to 7 show the stay from 0.11 to 0.8 of its length. Without one, a looping clip
        // stops at 0.87, because its end would look like its beginning again.
        var pose = gesture?.Stay is { } stay
            ? t < .45f ? clip.Sample(clip.Length * t / .43f) : stay.Sample(stay.Length * (t - .5f) * 1.6f)
            : clip.Sample(clip.Length * t * (clip.Loops ? .87f : .98f));
        var figure = new Figure(People.Rig(id)) { Pose = pose };
        bool isFull = People.All[id].IsRightHandFull;
        // A gait has no gesture and brings its thing by name. Someone whose right hand is already
        // full gets the thing in the left, but no pencil or spoon at all.
        if ((gesture?.Right ?? thing) is { Length: > 0 } right && !(isFull && right is "pencil" or "spoon"))
            figure.Held.Add(HandThings.In(isFull, right));
        if (gesture?.Left is { Length: > 0 } left)
            figure.Held.Add(HandThings.In(true, left));
        Show(new SceneObject(id) { LocalPosition = Lawn(x, z), LocalScale = new(id == "npc_magda" ? .8f : 1), Yaw = 16, Components = { figure } });
    }

    /// <summary>The eight faces of one person, as large as they are ever shown.</summary>
    private void Large(string id)
    {
        Clear();
        Pin(new Widget { At = At.Fill, Skin = new Skin(new Layer(Color.Hex(0xF8E9C8))) });
        foreach (var (i, feel) in Enum.GetValues<TGC.UnitExpression>().Index())
            Pin(new IconView { Icon = $"{id} {feel}", Size = new(470), Pos = new(i % 4 * 475, i / 4 * 500 + 30) });
        Wait(12);
        Take($"face {id}", new(0, 0, 60), 30, 60, 20);
    }

    private void Faces()
    {
        // The goose is left out and a boss added, so there are again 17 names on five pages, the
        // last with the boss alone.
        foreach (var (page, ids) in _all.Except(["npc_goose"]).Append("boss_kingGooey").Chunk(4).Index())
        {
            Clear();
            Pin(new Widget { At = At.Fill, Skin = new Skin(new Layer(Color.Hex(0xF8E9C8))) });
            // One line for each person and one column for each expression, with 238 between
            // columns.
            foreach (var (row, id) in ids.Index())
                foreach (var (column, feel) in Enum.GetValues<TGC.UnitExpression>().Index())
                    Pin(new IconView { Icon = $"{id} {feel}", Size = new(258), Pos = new(column * 238 - 2, row * 268) });
            // Longer than the 12 for a single person, as a full page holds four times as many
            // icons.
            Wait(40);
            Take($"faces{page}", new(0, 0, 60), 30, 60, 20);
        }
    }
}
