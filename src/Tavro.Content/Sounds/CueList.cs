using Tavro.Engine.Audio;

namespace Tavro.Content.Sounds;

/// <summary>Every cue of the game by name.</summary>
public static class CueList
{
    // What is heard again and again comes in several forms.
    private static readonly string[] Varied = ["step_", "talk_", "hit", "swing_", "chop_", "mine_", "hammer", "slime", "beast", "eat", "skill_thrust", "skill_slash", "skill_static", "skill_toast", "skill_snap"];

    public static IEnumerable<Cue> All =>
    [
        Music("music_title", Songs.Title), Music("music_homeDay", Songs.HomeDay), Music("music_homeNight", Songs.HomeNight, -21.5), Music("music_village", Songs.Village),
        Music("music_field", Songs.Field), Music("music_dungeon", Songs.Dungeon, -21.5), Music("music_boss", Songs.Boss, -18.5),
        Jingle("jingle_questDone", Songs.QuestDone), Jingle("getRareItem", Songs.RareFind), Jingle("jingle_sleep", Songs.Sleep, -21), Jingle("jingle_death", Songs.Death, -20),
        Ambience("ambience_sea", Ambiences.Sea), Ambience("ambience_night", Ambiences.Night, -35), Ambience("ambience_rain", Ambiences.Rain, -30),
        Ambience("ambience_wind", Ambiences.Wind), Ambience("ambience_cave", Ambiences.Cave),
        .. Effects.All.Concat(Effects.Fight).Select(effect => new Cue(effect.Key, IsTalk(effect.Key) ? Bus.Voice : Bus.Sfx,
            variant => Mix.Finish(effect.Value.Make(new(effect.Key, variant)), effect.Value.Loudness),
            IsTalk(effect.Key) ? 6 : Array.Exists(Varied, start => effect.Key.StartsWith(start, StringComparison.Ordinal)) ? 4 : 1)),
    ];

    private static bool IsTalk(string name) => name.StartsWith("talk_", StringComparison.Ordinal);
    private static Cue Music(string name, Func<Song> song, double loudness = -20) => new(name, Bus.Music, _ => song().Play(loudness), Loops: true);
    private static Cue Jingle(string name, Func<Song> song, double loudness = -19) => new(name, Bus.Sfx, _ => song().Play(loudness));
    private static Cue Ambience(string name, Func<Mix> mix, double loudness = -32) =>
        new(name, Bus.Ambience, _ => mix().Finish(loudness, name == "ambience_cave" ? Ambiences.Inside : Ambiences.Outside), Loops: true);
}
