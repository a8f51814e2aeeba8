/*
 * Turns sounds and scores into numbers, text and pictures, so that they can be judged without
 * listening. Channel and Spectrum are the base: they give one channel as floats and the power in
 * each frequency bin, and Levels, Cents, ChordShare and Draw build on them. Balance plays the
 * notes of a song through their instruments, while Faults reads only the score. Nothing is kept
 * between calls.
 */
using Tavro.Engine.Audio;

namespace Tavro.Listen;

/// <summary>What can be known about a sound without hearing it.</summary>
public static class Ears
{
    /// <summary>
    /// The samples lie interleaved, so those of a channel are found by their index. The second
    /// modulo lets a caller ask for channel 1 of a mono sound and get channel 0 again. Dividing by
    /// 32768 brings 16-bit values into -1 to just under 1.
    /// </summary>
    public static float[] Channel(Pcm pcm, int channel) => [.. pcm.Samples.Where((_, i) => i % pcm.Channels == channel % pcm.Channels).Select(s => s / 32768f)];

    /// <summary>
    /// The tiny addend keeps silence finite: a level of 0 gives -180 dB, and a level of 1 gives 0.
    /// </summary>
    public static double Db(double level) => 20 * Math.Log10(level + 1e-9);

    public static double[] Spectrum(float[] samples, int at, int size)
    {
        double[] re = new double[size], im = new double[size];
        // A Hann window fades the piece in and out, so that its cut edges do not smear over the
        // spectrum. The piece may begin before the sound or run past its end; what is missing
        // counts as silence.
        for (var i = 0; i < size && at + i < samples.Length; i++)
            re[i] = at + i < 0 ? 0 : samples[at + i] * (.5 - .5 * Math.Cos(Math.Tau * i / size));
        Fourier.Transform(re, im);
        // Power, not amplitude. Only the lower half is kept, as the upper half mirrors it for real
        // input; bin i stands for i * rate / size Hz.
        return [.. re.Take(size / 2).Select((r, i) => r * r + im[i] * im[i])];
    }

    public static string Levels(string name, Pcm pcm, bool loops)
    {
        float[] left = Channel(pcm, 0), right = Channel(pcm, 1);
        double peak = left.Concat(right).Max(Math.Abs);
        double rms = Math.Sqrt(left.Concat(right).Average(s => s * (double)s));
        // The mean of each channel, which is near 0 when the wave swings evenly around the middle;
        // the worse of the two is shown.
        double dc = Math.Max(Math.Abs(left.Average()), Math.Abs(right.Average()));
        var size = pcm.Seconds > 1 ? 4096 : 1024;
        var spectrum = new double[size / 2];
        // The pieces lie end to end and their powers are added, so the spectrum covers the whole
        // left channel; the right one has no part in it.
        for (var at = 0; at < left.Length; at += size)
            foreach (var (power, bin) in Spectrum(left, at, size).Select((p, i) => (p, i)))
                spectrum[bin] += power;
        static double Level(float[] samples) => Math.Sqrt(samples.Average(s => s * (double)s));
        // The percentage of all power at or above a frequency, which is first turned into its bin.
        double Above(double hz) => 100 * spectrum.Skip((int)(hz * size / Sound.Rate)).Sum() / spectrum.Sum();
        // The mean frequency weighted by power: the higher it is, the brighter the sound.
        var centre = spectrum.Select((p, i) => p * i).Sum() / spectrum.Sum() * Sound.Rate / size;
        // A click at the seam is a bend far sharper than any nearby.
        double Bend(int i) => Math.Abs(left[(i + left.Length - 1) % left.Length] - 2 * left[i % left.Length] + left[(i + 1) % left.Length]);
        // Looks at the four samples around the join, with indices that wrap as the loop does, and
        // divides the sharpest bend by the sharpest among 3200 samples either side. Those within
        // three of the join are kept out of the comparison. Around 1 or less the join is no
        // rougher than the music near it. The loop must have at least 3200 samples a channel, or
        // the indices turn negative.
        double Seam() => Enumerable.Range(left.Length - 2, 4)
            .Max(Bend) / (Enumerable.Range(left.Length - 3200, 6400).Where(i => i < left.Length - 3 || i > left.Length + 3).Max(Bend) + 1e-9);
        // Levels of whole three-second pieces, from quiet to loud; a shorter rest at the end is
        // dropped, since it would distort the range.
        var parts = left.Chunk(Sound.Rate * 3)
            .Where(c => c.Length == Sound.Rate * 3)
            .Select(c => Db(Math.Sqrt(c.Average(s => s * (double)s))))
            .Order()
            .ToArray();
        // Loudest piece less quietest, given only from four pieces on, that is from 12 seconds.
        var range = parts.Length > 3 ? $"{parts[^1] - parts[0],5:0.0}" : "     ";
        var loud = Mix.Loudness(pcm.Seconds > 3 ? .4 : .1, pcm.Channels == 2 ? [left, right] : [left]);
        return $"{name,-34}{pcm.Seconds,6:0.0} s  peak {Db(peak),5:0.0}  rms {Db(rms),5:0.0}  loud {loud,5:0.0}  range {range}  right-left {Db(Level(right)) - Db(Level(left)),4:0.0}  dc {dc,7:0.00000}  centre {centre,5:0} Hz  >2k {Above(2000),5:0.0}%  >6k {Above(6000),5:0.00}%  " +
            (loops ? $"seam {Seam():0.00}" : $"ends {Db(left[^32..].Max(Math.Abs)):0}");
    }

    /// <summary>How far the strongest partial near a note lies from where it should.</summary>
    public static double Cents(Instrument instrument, int pitch)
    {
        const int size = 65536;
        // Equal temperament from pitch 69 at 440 Hz: 57 gives 220 and 81 gives 880.
        var hz = 440 * Math.Pow(2, (pitch - 69) / 12.0);
        var spectrum = Spectrum(instrument.Play(new(hz, 2, .8, 3)).Left.Samples, 0, size);
        // The bins from 5% below the note to 5% above it, somewhat less than a semitone either
        // way. The two extra bins keep the range from being empty.
        var near = Enumerable.Range((int)(hz * .95 * size / Sound.Rate), (int)(hz * .1 * size / Sound.Rate) + 2);
        // Takes the centre of power within the band, not the single strongest bin, so the answer
        // can fall between bins. 0 is in tune, 100 is a semitone too high.
        return 1200 * Math.Log2(near.Sum(bin => bin * spectrum[bin]) / near.Sum(bin => spectrum[bin]) * Sound.Rate / size / hz);
    }

    /// <summary>How loud each part is while it plays, against the loudest of them.</summary>
    public static string Balance(Song song)
    {
        var levels = song.Notes.GroupBy(note => note.Part).Select(part =>
        {
            // Counts the half beats in which the part plays, each once even under a chord. A note
            // at 1.5 of length 1 fills the halves 3 and 4, and a very short one still fills one.
            int halves = part.SelectMany(n => Enumerable.Range((int)(n.Start * 2), Math.Max(1, (int)(n.Length * 2)))).Distinct().Count();
            var seconds = halves * .5 * song.Seconds / song.Beats;
            // Notes of equal pitch and length are played through the instrument once and weighted
            // by the sum of their forces to the power 2.8, which saves most of the work in a part
            // that repeats itself.
            var energy = part.GroupBy(n => (n.Pitch, n.Length)).Sum(same =>
            {
                var (note, instrument) = (same.First(), part.Key.Instrument);
                var sound = instrument.Play(new(440 * Math.Pow(2, (note.Pitch - 69) / 12.0), note.Length * song.Seconds / song.Beats, note.Force, 1)).Left;
                return Mix.AsHeard(sound.Samples).Sum(s => s * (double)s) / Sound.Rate * same.Sum(n => Math.Pow(n.Force, 2.8));
            });
            // Energy for each second of playing, not of the song, so a part with long rests does
            // not seem quieter for them. The part's level and the evenness of its instrument are
            // added in dB.
            return (part.Key.Name, Level: 10 * Math.Log10(energy / seconds) + part.Key.Level + Db(part.Key.Instrument.Evenness));
        }).ToList();
        // The loudest part reads 0 and the others lie below it.
        return string.Join("  ", levels.Select(l => $"{l.Name} {l.Level - levels.Max(x => x.Level):0}"));
    }

    /// <summary>For each bar, the share of tonal energy that lies on the notes of its chords.</summary>
    public static double[] ChordShare(Song song, Pcm pcm)
    {
        const int size = 8192;
        var left = Channel(pcm, 0);
        // A chord belongs to the bar it starts in, even if it lasts longer. A bar in which no
        // chord starts has no entry, so positions in the result are not always bar numbers.
        return [.. song.Chords.GroupBy(c => (int)(c.Start / song.BeatsPerBar)).Select(bar =>
        {
            double inside = 0, all = 0;
            // Windows overlap by half and must lie wholly within the chord, so that the next one
            // does not leak in. A chord shorter than 8192 samples gives no window.
            foreach (var (start, length, chord) in bar)
                for (var at = (int)(song.Time(start) * Sound.Rate); at + size <= song.Time(start + length) * Sound.Rate; at += size / 2)
                {
                    var spectrum = Spectrum(left, at, size);
                    for (var bin = 25; bin < 520; bin++)                     // 100 to 2000 Hz
                    {
                        // Only peaks count; the slopes around them belong to the same tone.
                        if (spectrum[bin] < spectrum[bin - 1] || spectrum[bin] < spectrum[bin + 1])
                            continue;
                        // A parabola through the logarithms of the peak and its two neighbours
                        // finds the top between bins. Equal neighbours leave it on the bin, and a
                        // stronger right one moves it up. At low notes a whole bin is too coarse
                        // to tell semitones apart.
                        double a = Math.Log(spectrum[bin - 1] + 1e-12), b = Math.Log(spectrum[bin] + 1e-12), c = Math.Log(spectrum[bin + 1] + 1e-12);
                        var pitch = (int)Math.Round(69 + 12 * Math.Log2((bin + .5 * (a - c) / (a - 2 * b + c)) * Sound.Rate / size / 440));
                        // The root turns power into amplitude, so that one strong tone does not
                        // drown all others.
                        all += Math.Sqrt(spectrum[bin]);
                        inside += chord.Holds(pitch) ? Math.Sqrt(spectrum[bin]) : 0;
                    }
                }
            // A bar without any peak has nothing outside its chords and counts as 1, which also
            // avoids dividing by zero.
            return all == 0 ? 1 : inside / all;
        })];
    }

    /// <summary>
    /// Checks a score as a teacher would: long or accented notes outside the chord, semitones that rub, outer voices in parallel fifths or octaves.
    /// </summary>
    public static IEnumerable<string> Faults(Song song)
    {
        // 60 becomes c4 and 69 becomes a4.
        static string Name(int pitch) => new[] { "c", "c#", "d", "eb", "e", "f", "f#", "g", "ab", "a", "bb", "b" }[pitch % 12] + (pitch / 12 - 1);
        string Place(double beat) => $"bar {(int)(beat / song.BeatsPerBar) + 1} beat {beat % song.BeatsPerBar + 1:0.##}";
        // The hundredth forgives rounding in the beats. The chords must be in order of time and
        // one must start at the beginning, as Last throws when it finds none.
        Chord At(double beat) => song.Chords.Last(c => c.Start <= beat + .01).Chord;
        // An instrument with a single pitch, its lowest being its highest, has no place in the
        // harmony and is left out of every check.
        var pitched = song.Notes.Where(n => n.Part.Instrument.Lowest != n.Part.Instrument.Highest).ToList();
        // Checked are notes of about a beat or more, and those over .6 that start on an even beat
        // counted from 0. A note is let through if it fits the chord at its start or the one just
        // before its end, so it may run ahead of a change.
        foreach (var note in pitched)
            if ((note.Length >= .99 || note.Start % 2 < .01 && note.Length > .6)
                && !At(note.Start).Holds(note.Pitch) && !At(note.Start + note.Length - .1).Holds(note.Pitch))
                yield return $"{Place(note.Start)}: {note.Part.Name} has {Name(note.Pitch)} for {note.Length:0.#} on {At(note.Start).Name}";
        for (var i = 0; i < pitched.Count; i++)
            for (var k = i + 1; k < pitched.Count; k++)
            {
                var (a, b) = (pitched[i], pitched[k]);
                // Shared beats, negative if the notes never meet: 0 to 2 against 1.5 to 3 gives
                // 0.5, which is below the limit of .74.
                var together = Math.Min(a.Start + a.Length, b.Start + b.Length) - Math.Max(a.Start, b.Start);
                var apart = Math.Abs(a.Pitch - b.Pitch);
                // A bare semitone between two parts is reported even if the chord holds both
                // notes. With an octave between them, 13 apart, it is let through in that case.
                if (a.Part != b.Part && together >= .74 && (apart is 1 or 13)
                    && !(At(Math.Max(a.Start, b.Start)).Holds(a.Pitch) && At(Math.Max(a.Start, b.Start)).Holds(b.Pitch) && apart == 13))
                    yield return $"{Place(Math.Max(a.Start, b.Start))}: {a.Part.Name} {Name(a.Pitch)} rubs against {b.Part.Name} {Name(b.Pitch)} for {together:0.#} on {At(Math.Max(a.Start, b.Start)).Name}";
            }
        // The lowest note sounding at the change of chord must be the chord's bass in some octave.
        // It may come up to .1 late and must last beyond .3, so the tail of the old bass is not
        // taken for the new one.
        foreach (var (start, _, chord) in song.Chords)
            if (pitched.Where(n => n.Start <= start + .1 && n.Start + n.Length > start + .3).MinBy(n => n.Pitch) is { } lowest
                && lowest.Pitch % 12 != chord.Bass % 12)
                yield return $"{Place(start)}: {Name(lowest.Pitch)} lies below {chord.Name}";
        // Null where the part rests. If several notes of it sound, the last one in the order of
        // the song is taken.
        int? Sounding(string part, double beat) =>
            pitched.LastOrDefault(n => n.Part.Name == part && n.Start <= beat + .01 && n.Start + n.Length > beat + .01)?.Pitch;
        // Pairs each melody part with the bass, and the lead with the second voice too. Only whole
        // beats on which the chord changes are looked at. Both voices must move the same way and
        // keep a fifth or an octave, whatever octaves lie between: 67 to 69 over 48 to 50 is 19
        // semitones both times, 7 after the modulo, and so parallel fifths.
        foreach (var upper in pitched.Select(n => n.Part.Name).Distinct().Where(n => n is "lead" or "second" or "high" or "mallet" or "solo"))
            foreach (var lower in pitched.Select(n => n.Part.Name).Distinct().Where(n => n != upper && (n == "bass" || upper == "lead" && n == "second")))
                for (var beat = 1.0; beat < song.Beats; beat++)
                    if (At(beat - 1) != At(beat) && Sounding(upper, beat - 1) is { } u1 && Sounding(upper, beat) is { } u2
                        && Sounding(lower, beat - 1) is { } l1 && Sounding(lower, beat) is { } l2
                        && u1 != u2 && l1 != l2 && Math.Sign(u2 - u1) == Math.Sign(l2 - l1)
                        && (u1 - l1) % 12 == (u2 - l2) % 12 && (u2 - l2) % 12 is 0 or 7 && (u1 - l1) % 12 is 0 or 7)
                        yield return $"{Place(beat)}: {upper} and {lower} move in parallel {((u2 - l2) % 12 == 0 ? "octaves" : "fifths")}";
    }

    /// <summary>The score as a piano roll above the spectrogram, 60 Hz to 16 kHz.</summary>
    public static Picture Draw(Pcm pcm, Song? song)
    {
        const int roll = 330, tall = 330;
        (byte, byte, byte)[] inks =
        [
            (250, 200, 90), (110, 200, 250), (240, 130, 140), (140, 220, 140), (200, 160, 240),
            (240, 160, 90), (120, 220, 210), (220, 220, 220), (180, 180, 120), (150, 150, 220),
        ];
        var picture = new Picture(1500, (song == null ? 0 : roll) + tall);
        if (song != null)
        {
            var parts = song.Notes.Select(n => n.Part).Distinct().ToList();
            // Comes down to the width divided by the beats: at 100 beats, a beat is 15 pixels
            // wide.
            double scale = picture.Width / (song.Seconds / (song.Seconds / song.Beats) );
            // A line for each bar, brighter for every fourth, starting with the first.
            for (var beat = 0; beat < song.Beats; beat += song.BeatsPerBar)
                picture.Fill(
                    (int)(beat * scale), 0, 1, roll, beat / song.BeatsPerBar % 4 == 0 ? ((byte)110, (byte)110, (byte)120) : ((byte)50, (byte)50, (byte)60));
            // Five pixels a semitone, four of them inked: pitch 100 touches the top and 35 is the
            // lowest that fits. Notes end a pixel early, so repeated ones stay apart, but are at
            // least two wide. After ten parts the inks start over.
            foreach (var note in song.Notes)
                picture.Fill(
                    (int)(note.Start * scale), roll - 5 * (note.Pitch - 34),
                    Math.Max(2, (int)(note.Length * scale) - 1), 4, inks[parts.IndexOf(note.Part) % inks.Length]);
        }
        var left = Channel(pcm, 0);
        for (var x = 0; x < picture.Width; x++)
        {
            // The window is centred on the moment of its column, so the first one begins before
            // the sound. The product is taken as a long because an int would overflow from about
            // 1.4 million samples on.
            var spectrum = Spectrum(left, (int)((long)left.Length * x / picture.Width) - 2048, 4096);
            for (var y = 0; y < tall; y++)
            {
                // Equal heights are equal intervals: the top row is 16 kHz and the middle one
                // about 980 Hz.
                var bin = 60 * Math.Pow(16000 / 60.0, (tall - y) / (double)tall) * 4096 / Sound.Rate;
                // Maps -45 to 50 dB onto 0 to 1. The last of the 2048 bins is the limit for the
                // index, should a low sample rate put the top rows beyond it.
                var level = Math.Clamp((10 * Math.Log10(spectrum[Math.Min(2047, (int)bin)] + 1e-9) + 45) / 95, 0, 1);
                // Blue comes first, then red, which is full at .625, and green from .375 on, so
                // loud spots turn nearly white. Level 0 is black, because the blue that is there
                // from the start is switched off for it.
                picture.Fill(x, picture.Height - tall + y, 1, 1, (
                    (byte)(255 * Math.Min(1, level * 1.6)), (byte)(255 * Math.Max(0, level * 1.6 - .6)),
                    (byte)(255 * (.25 + .5 * level) * (level > 0 ? 1 : 0))));
            }
        }
        return picture;
    }
}
