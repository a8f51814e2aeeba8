/*
 * Turns the song, ambience and effect tables into one flat list of cues. Each entry pairs a name
 * and a bus with a function that renders the sound. Songs and places call their own Make, while
 * effects call their recipe with a Dice made from name and variant and pass the result through
 * Mix.Finish. The start of a name decides bus, looping and number of variants, so renaming a cue
 * can change how it behaves.
 */
using Tavro.Engine.Audio;

namespace Tavro.Content.Sounds;

/// <summary>Every cue of the game by name.</summary>
public static class CueList
{
    // What is heard again and again comes in several forms.
    private static readonly string[] Varied =
    [
        "step_", "talk_", "hit", "swing_", "chop_", "mine_", "hammer", "slime", "beast", "ghost",
        "golem", "eat", "skill_thrust", "skill_slash", "skill_static", "skill_toast", "skill_snap",
    ];

    /// <summary>
    /// The list is built anew on each read, so a caller that needs it often should keep it.
    /// Rendering sits inside the lambdas and happens when they are called. The last argument of an
    /// effect is its variant count: talk_deep gets 6, step_grass gets 4 through "step_", drink gets
    /// 1. The prefixes match loosely: "hit" covers hit and hit_wood alike, and "skill_toast" also
    /// takes in skill_toaster. The three effect tables are joined without a check for names that
    /// occur in two of them.
    /// </summary>
    public static IEnumerable<Cue> All =>
    [
        .. Songs.All.Select(song => IsMusic(song.Key)
            ? new Cue(song.Key, Bus.Music, _ => song.Value.Make().Play(song.Value.Level), Loops: true)
            : new Cue(song.Key, Bus.Sfx, _ => song.Value.Make().Play(song.Value.Level))),
        .. Ambiences.All.Select(place => new Cue(place.Key, Bus.Ambience, _ => place.Value.Make().Finish(place.Value.Loudness, place.Value.Room), Loops: true)),
        .. Effects.All.Concat(Effects.Fight).Concat(Effects.Story).Select(effect => new Cue(effect.Key, IsTalk(effect.Key) ? Bus.Voice : Bus.Sfx,
            variant => Mix.Finish(effect.Value.Make(new(effect.Key, variant)), effect.Value.Loudness),
            IsTalk(effect.Key) ? 6 : Array.Exists(Varied, start => effect.Key.StartsWith(start, StringComparison.Ordinal)) ? 4 : 1)),
    ];

    /// <summary>
    /// Decides two things in All, the Voice bus and the six variants, so a new villager voice needs
    /// no more than a key with this start. The comparison is ordinal: "Talk_" would not match.
    /// </summary>
    private static bool IsTalk(string name) => name.StartsWith("talk_", StringComparison.Ordinal);
    /// <summary>
    /// A song without this start goes to the Sfx bus and is not marked as looping, which suits a
    /// short jingle kept among the songs.
    /// </summary>
    private static bool IsMusic(string name) => name.StartsWith("mus_", StringComparison.Ordinal);
}
