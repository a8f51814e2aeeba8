// Hearing by measuring. Each of these takes a part of a name at the end:
//   times    until a piece is heard, and for all of it        levels   loudness, peak, seam and spectrum of any cue
//   scores   what a teacher would underline                   shape    loudness of every four bars
//   gains    the numbers for Songs.All                        ranges   who plays where, and whether the melody keeps clear of the bass
//   heard    how far the melody stands out
//   costs    which part takes the time                        check    length, bars and notes, or the mistake in the text
//   tuning, timbre, even                                      the instruments: cents, partials and envelope, loudness over their range
//   pictures FOLDER [names], wav FOLDER [names]
using System.Diagnostics;
using Tavro.Content.Sounds;
using Tavro.Engine.Audio;
using Tavro.Listen;

var bank = new SoundBank(CueList.All);
// Name parts begin at the third argument, because the modes that use this list have their folder
// in the second. A cue is taken if it contains any one of them.
var named = args.Length > 2 ? bank.Cues.Values.Where(cue => args[2..].Any(cue.Name.Contains)) : bank.Cues.Values;
// Here the name part is the second argument. For pictures that is the folder, so all songs stay in
// and can be looked up by cue. The values are makers: nothing is composed until a mode calls one.
var songs = Songs.All.Where(song => args.Length < 2 || args[0] == "pictures" || song.Key.Contains(args[1]))
    .ToDictionary(song => song.Key, song => song.Value.Make);
switch (args.FirstOrDefault())
{
    case "levels":
        foreach (var cue in bank.Cues.Values.Where(cue => args.Length < 2 || cue.Name.Contains(args[1])))
            Console.WriteLine(Ears.Levels(cue.Name, bank.Get(cue.Name), cue.Loops));
        break;
    case "gains":
        foreach (var (name, make) in songs)
        {
            var level = Songs.All[name].Level;
            // Each round adds what is missing to the level: with a target of -18 and a measured
            // -21 it rises by 3. The second round plays at the corrected level and takes up what
            // the first left over.
            for (var again = 0; again < 2; again++)
            {
                var pcm = make().Play(level);
                // Play returns before the whole piece is there, so it has to be completed before
                // its loudness is measured.
                pcm.Complete();
                level += Target(name) - Mix.Loudness(.4, Ears.Channel(pcm, 0), Ears.Channel(pcm, 1));
            }
            Console.WriteLine($"{name} {level:0.0}");
        }
        // The first match wins, so the exceptions must stand before the test for the prefix:
        // mus_lefty gets -17, and only a mus_ name without a case of its own gets -18.
        static double Target(string name) => name is "mus_boss" or "mus_lefty" or "mus_lefty_kind" or "mus_feast" ? -17
            : name is "mus_pocket" or "mus_light" ? -23
            : name.Contains("night") || name is "mus_farm_clarinet" or "mus_cottage" or "mus_cellar" ? -20
            : name is "jingle_sleep" or "jingle_death" or "jingle_tune" or "mus_thumb" or "mus_danger" ? -19
            : name.StartsWith("mus_", StringComparison.Ordinal) ? -18
            : -17;
        break;
    case "timbre":
        // The instruments are found by reflection, so a new public static field is measured
        // without a change here. Those with a single pitch have no range to take samples from and
        // are left out.
        foreach (var instrument in typeof(Instruments).GetFields().Select(field => (Instrument)field.GetValue(null)!).Where(i => i.Lowest != i.Highest))
            foreach (var pitch in new[]
            {
                instrument.Lowest + (instrument.Highest - instrument.Lowest) / 4,
                instrument.Lowest + (instrument.Highest - instrument.Lowest) * 3 / 5,
            })
            {
                // Pitch 69 is 440 Hz and twelve steps double it, so 81 gives 880.
                var hz = 440 * Math.Pow(2, (pitch - 69) / 12.0);
                var sound = instrument.Play(new(hz, 1, .75, 5)).Left.Samples;
                var spectrum = Ears.Spectrum(sound, 3200, 16384);
                // Gives the strongest of the 13 bins around a frequency, so that a partial
                // slightly out of tune is still found. Near the upper end of the spectrum it gives
                // 0, which keeps the slice from running out of range and is printed as -99.
                double Near(double f)
                {
                    var bin = (int)Math.Round(f * 16384 / Sound.Rate);
                    return bin > 8180 ? 0 : spectrum[Math.Max(0, bin - 6)..Math.Min(8191, bin + 7)].Max();
                }
                // This is the strongest of the first eight partials, not necessarily the lowest.
                // It reads 0 dB and the others are relative to it.
                var first = Enumerable.Range(1, 8).Max(n => Near(n * hz));
                // One root mean square for each 160 samples, counted as 5 ms below: index 50 is
                // .25 s and index 180 is .9 s. A sound that ends before that shows -99.
                var loud = sound.Chunk(160).Select(c => Math.Sqrt(c.Average(x => x * (double)x))).ToArray();
                var peak = loud.Max();
                Console.WriteLine($"{instrument.Name,-15} {pitch,3}  partials {string.Join(" ", Enumerable.Range(1, 9).Select(n => $"{Math.Max(-99, 10 * Math.Log10(Near(n * hz) / first + 1e-12)),4:0}"))}  half as loud after {Array.FindIndex(loud, l => l > peak / 2) * 5} ms, at .25 s {Ears.Db(loud[50] / peak),4:0} dB, at .9 s {(loud.Length > 180 ? Ears.Db(loud[180] / peak) : -99),4:0} dB, lasts {sound.Length / (double)Sound.Rate:0.0} s");
            }
        break;
    case "shape":
        foreach (var (name, make) in songs)
        {
            var song = make();
            float[] left = Ears.Channel(bank.Get(name), 0), right = Ears.Channel(bank.Get(name), 1);
            var bars = 4 * song.BeatsPerBar;
            // Only whole groups of four bars are shown: of 34 bars the last two are dropped.
            Console.WriteLine($"{name,-20}" + string.Join(" ", Enumerable.Range(0, (int)(song.Beats / bars)).Select(i =>
            {
                // The group ends a hundredth of a beat early, before the next one sets in, and
                // never beyond the last sample.
                int from = (int)(song.Time(i * bars) * Sound.Rate), to = Math.Min(left.Length, (int)(song.Time((i + 1) * bars - .01) * Sound.Rate));
                return $"{Mix.Loudness(.4, left[from..to], right[from..to]),5:0.0}";
            })));
        }
        break;
    case "even":
        // Five pitches are spread evenly from lowest to highest, such as 40, 50, 60, 70 and 80,
        // each played for three lengths. Evenness is a factor, so its decibels are added to the
        // measured loudness. An instrument with a single pitch is played at 60 only.
        foreach (var instrument in typeof(Instruments).GetFields().Select(field => (Instrument)field.GetValue(null)!))
            Console.WriteLine($"{instrument.Name,-15} {Ears.Db(instrument.Evenness),6:0.0}  " + string.Join(
                " ",
                (instrument.Lowest == instrument.Highest
                    ? [60]
                    : Enumerable.Range(0, 5).Select(i => instrument.Lowest + i * (instrument.Highest - instrument.Lowest) / 4))
                    .Select(pitch => string.Join("/", ((double[])[.17, .5, 1.5]).Select(seconds =>
                        $"{Mix.Loudness(.1, instrument.Play(new(440 * Math.Pow(2, (pitch - 69) / 12.0), seconds, .8, 1)).Left.Samples) + Ears.Db(instrument.Evenness),5:0.0}")))));
        break;
    case "ranges":
        foreach (var (name, make) in songs)
        {
            var song = make();
            // Pitch 60 gives c4: the remainder 0 picks the letter, and 60 / 12 - 1 the octave.
            string Name(int pitch) => new[] { "c", "c#", "d", "eb", "e", "f", "f#", "g", "ab", "a", "bb", "b" }[pitch % 12] + (pitch / 12 - 1);
            var pitched = song.Notes.Where(n => n.Part.Instrument.Lowest != n.Part.Instrument.Highest).GroupBy(n => n.Part.Name).ToList();
            var low = pitched.Where(p => p.Key is "bass" or "tuba" or "low").SelectMany(p => p).ToList();
            var top = pitched.Where(p => p.Key is "lead" or "right").SelectMany(p => p).ToList();
            // A melody note counts once if any bass note sounds with it and lies less than 7
            // semitones below. Over a bass of 48, 54 counts and 55 does not; a melody under the
            // bass counts too. The .01 keeps notes that merely follow each other from counting as
            // overlapping.
            var close = top.Count(n => low.Exists(b => b.Start < n.Start + n.Length - .01 && b.Start + b.Length > n.Start + .01 && n.Pitch - b.Pitch < 7));
            Console.WriteLine($"{name,-19} {string.Join("  ", pitched.Select(p => $"{p.Key} {Name(p.Min(n => n.Pitch))}-{Name(p.Max(n => n.Pitch))}"))}   melody nearer than a fifth to the bass: {close} of {top.Count}");
        }
        break;
    case "heard":
        foreach (var (name, make) in songs)
        {
            var song = make();
            float[] left = Ears.Channel(bank.Get(name), 0), right = Ears.Channel(bank.Get(name), 1), both = [.. left.Zip(right, (l, r) => l + r)];
            var over = new List<(double Db, double Beat)>();
            foreach (var note in song.Notes.Where(n => n.Part.Name is "lead" or "right"))
            {
                // Listening begins .02 s after the note does, past its very first moment.
                var spectrum = Ears.Spectrum(both, (int)((song.Time(note.Start) + .02) * Sound.Rate), 4096);
                double hz = 440 * Math.Pow(2, (note.Pitch - 69) / 12.0), bin = hz * 4096 / Sound.Rate;
                // The upper end is widened by one bin, so the slice is not empty for low notes.
                // For a note at bin 100, the melody is sought in bins 99 to 102 and the rest in 50
                // to 93 and 108 to 401; the gap keeps the note from competing with itself.
                double Strongest(double from, double to) => spectrum[(int)from..Math.Min(2047, (int)to + 2)].Max();
                // Against everything else from an octave below to two above.
                over.Add((10 * Math.Log10((Strongest(bin - 1, bin + 1) + 1e-12)
                    / (Math.Max(Strongest(bin * .5, bin * .93 - 1), Strongest(bin * 1.07 + 1, bin * 4)) + 1e-12)), note.Start));
            }
            // In ascending order, the middle element is the median and the one at a tenth of the
            // length marks the weakest tenth.
            var sorted = over.Select(x => x.Db).Order().ToArray();
            // A section is four bars, counted from 1: with four beats to the bar, beat 17 falls
            // into section 2. Each shows its median.
            var sections = over.GroupBy(x => (int)(x.Beat / song.BeatsPerBar / 4)).Select(g => $"{g.Key + 1}:{g.Select(x => x.Db).Order().ElementAt(g.Count() / 2):0}");
            Console.WriteLine($"{name,-19} the melody stands {sorted[sorted.Length / 2],5:0.0} dB over the rest, its weakest tenth {sorted[sorted.Length / 10],5:0.0}; by section {string.Join(" ", sections)}");
        }
        break;
    case "costs":
        foreach (var (name, make) in songs)
            foreach (var part in make().Notes.Select(note => note.Part.Name).Distinct().Prepend("").Prepend(""))
            {
                var song = make().Only(part);
                // Notes are of one kind if they agree in pitch, in length to a fiftieth of a
                // second and in force to a fifth. Lengths of .5 and .505 s both round to 25, so
                // they fall together.
                var kinds = song.Notes.Select(n => (n.Pitch, Math.Round((song.Time(n.Start + n.Length) - song.Time(n.Start)) * 50), Math.Round(n.Force * 5)))
                    .Distinct()
                    .Count();
                // Processor time is summed over all threads of the process. The song is made
                // before this point, so only the playing is counted.
                var began = Process.GetCurrentProcess().TotalProcessorTime;
                song.Play(0).Complete();
                Console.WriteLine($"{name} {part,-10} {song.Notes.Count,4} notes, {kinds,3} kinds {(Process.GetCurrentProcess().TotalProcessorTime - began).TotalMilliseconds:0} ms");
            }
        break;
    case "check":
        // The try stands inside the loop, so a song that cannot be made prints its message and the
        // next ones are still checked.
        foreach (var (name, make) in songs)
            try { var song = make(); Console.WriteLine($"{name}: {song.Seconds:0.0} s, {song.Beats / song.BeatsPerBar} bars, {song.Notes.Count} notes"); }
            catch (Exception error) { Console.WriteLine($"{name}: {error.Message}"); }
        break;
    case "scores":
        foreach (var (name, make) in songs)
        {
            var song = make();
            var shares = Ears.ChordShare(song, bank.Get(name));
            // The shares are sorted with their index, so that the four lowest can still name their
            // bars, counted from 1.
            Console.WriteLine($"{name}: {song.Notes.Count / song.Seconds:0.0} notes a second, on the chord {shares.Average():0%}, least in bars {string.Join(" ", shares.Select((s, i) => (s, i)).OrderBy(x => x.s).Take(4).Select(x => $"{x.i + 1} ({x.s:0%})"))}");
            Console.WriteLine("    balance: " + Ears.Balance(song));
            foreach (var fault in Ears.Faults(song).Distinct())
                Console.WriteLine("    " + fault);
        }
        break;
    case "tuning":
        // Four pitches are spread evenly, staying 4 semitones inside either end: a range of 40 to
        // 78 gives 44, 54, 64 and 74.
        foreach (var instrument in typeof(Instruments).GetFields().Select(field => (Instrument)field.GetValue(null)!).Where(i => i.Lowest != i.Highest))
            Console.WriteLine($"{instrument.Name,-16} {string.Join("  ", Enumerable.Range(0, 4).Select(i => instrument.Lowest + 4 + i * (instrument.Highest - instrument.Lowest - 8) / 3).Select(pitch => $"{pitch} {Ears.Cents(instrument, pitch),5:0.0}"))}  cents");
        break;
    case "pictures":
        // A cue without a song of the same name is drawn with null in its place. The folder must
        // exist, as creating a file does not create it.
        foreach (var cue in named)
            Ears.Draw(bank.Get(cue.Name), songs.GetValueOrDefault(cue.Name)?.Invoke()).Save(Path.Combine(args[1], cue.Name + ".png"));
        break;
    case "wav":
        foreach (var cue in named)
            File.WriteAllBytes(Path.Combine(args[1], cue.Name + ".wav"), bank.Get(cue.Name).ToWav());
        break;
    // Runs for times, but also for no argument or an unknown word. The first song goes twice,
    // because the first run also pays for just-in-time compiling; its second line is the one to
    // compare.
    default:
        // The time of one core, also on a machine that does other things: only this thread works.
        foreach (var (name, make) in songs.Prepend(songs.First()))
        {
            var began = Process.GetCurrentProcess().TotalProcessorTime;
            // This counter only grows, whatever is collected meanwhile, so the difference is all
            // that was allocated and not what is still held. The shift by 20 turns bytes into MB.
            var memory = GC.GetTotalAllocatedBytes();
            var pcm = make().Play(0);
            // Taken before Complete, this is the cost of the first piece alone. The later figure
            // starts from the same moment and therefore includes it.
            var first = Process.GetCurrentProcess().TotalProcessorTime - began;
            pcm.Complete();
            Console.WriteLine($"{name,-20} {first.TotalMilliseconds,5:0} ms until it is heard, {(Process.GetCurrentProcess().TotalProcessorTime - began).TotalMilliseconds,5:0} ms for all of its {pcm.Seconds,5:0.0} s, {(GC.GetTotalAllocatedBytes() - memory) >> 20} MB allocated");
        }
        break;
}
