/*
 * Tests the sound player of a game against a fake device that records each voice it is asked for.
 * Player puts the device and a small bank of one-second sounds into the stage's game; the tests
 * then let time pass with stage.Run or stage.Step and read volume, pan and end from the recorded
 * voices. Voices are kept in the order they were started, so an index into Ear.Voices stands for
 * the first, second or third sound of a test.
 */
using Tavro.Engine.Audio;
using Tavro.Engine.Rendering;

namespace Tavro.Engine.Tests.Audio;

public class SoundPlayerTests
{
    /// <summary>Keeps what it was given.</summary>
    private sealed class Ear : ISoundDevice
    {
        public List<Voice> Voices { get; } = [];
        public float MasterVolume { get; set; } = 1;

        public IVoice Play(Pcm pcm, bool loops, float pitch, int from)
        {
            Voices.Add(new Voice(loops, from));
            return Voices[^1];
        }
    }

    /// <summary>
    /// It never plays by itself: Moment moves only when a test sets it, and IsOver turns true only
    /// when the player calls Stop.
    /// </summary>
    private sealed class Voice(bool loops, int from) : IVoice
    {
        public bool Loops => loops;
        public int Moment { get; set; } = from;
        public float Volume { get; private set; }
        public float Pan { get; private set; }
        public bool IsOver { get; private set; }

        public void Place(float volume, float pan)
        {
            Volume = volume;
            Pan = pan;
        }

        public void Update() { }
        public void Stop() => IsOver = true;
    }

    /// <summary>
    /// As many samples as one second holds, all zero. The tests count on that length, not on what
    /// is heard.
    /// </summary>
    private static readonly Func<int, Pcm> _second = _ => new Pcm(new short[Sound.Rate], 1);

    private static SoundPlayer Player(Stage stage, ISoundDevice? device, params Cue[] others)
    {
        var player = stage.Game.Sound;
        player.Device = device;
        player.Bank = new SoundBank(
        [
            new("hit", Bus.Sfx, _second), new("day", Bus.Music, _second, Loops: true), new("night", Bus.Music, _second, Loops: true),
            .. others,
        ]);
        // Asking for both pieces here has them made before a test plays them, so that fades start
        // at once. The late piece further down shows what happens otherwise.
        player.Bank.Get("day");
        player.Bank.Get("night");
        return player;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_sound_lasts_as_long_with_and_without_a_device(bool hasDevice)
    {
        using var stage = new Stage();
        var player = Player(stage, hasDevice ? new Ear() : null);
        var playing = player.Play("hit");
        new Routine().Start(IEWait(), null);
        // The sound lasts one second: at 0.9 it still plays, at 1.1 it is over, and the routine
        // that waits on it has gone on. Without a device the player has to keep that time itself.
        stage.Run(0.9);
        Assert.True(playing.IsPlaying);
        stage.Run(0.2);
        Assert.False(playing.IsPlaying);
        Assert.Equal("over", stage.Heard);

        var next = player.Play("hit");
        playing.Stop();
        stage.Run(0.5);
        Assert.Equal((false, true), (playing.IsPlaying, next.IsPlaying));      // what was kept from the first does nothing to the next

        IEnumerator<Wait> IEWait()
        {
            yield return playing;
            stage.Say("over");
        }
    }

    [Fact]
    public void Music_fades_over_and_buses_and_distance_count()
    {
        using var stage = new Stage();
        var ear = new Ear();
        var player = Player(stage, ear);
        // Without a fade the music is at full volume at once, so the 0.5 read below is that of the
        // bus alone.
        player.PlayMusic("day", fade: 0);
        player[Bus.Music] = 0.5f;
        stage.Run(0.1);
        Assert.Equal(0.5f, ear.Voices[0].Volume);

        player.PlayMusic("night", fade: 1);
        // Asking again for the piece that is already coming in must neither start a third voice
        // nor begin the fade anew.
        player.PlayMusic("night", fade: 1);
        // Halfway through the fade each piece is at 0.5, and the bus halves that to 0.25.
        stage.Run(0.5);
        Assert.Equal(2, ear.Voices.Count);
        Assert.Equal(0.25f, ear.Voices[0].Volume, 0.02f);
        Assert.Equal(0.25f, ear.Voices[1].Volume, 0.02f);
        stage.Run(1);
        Assert.True(ear.Voices[0].IsOver && !ear.Voices[1].IsOver);

        // The crow at 104 is 4 from the second listener and 104 from the first; only the nearer
        // one decides volume and pan. At 50 it is 50 from both and is silent.
        player.Listeners.AddRange([new(0, 0, 0), new(100, 0, 0)]);
        var crow = new SceneObject("crow") { LocalPosition = new(104, 0, 0) }.Spawn();
        player.Play("hit", crow);
        stage.Step();
        Assert.Equal((1, 0.25f), (ear.Voices[2].Volume, ear.Voices[2].Pan));      // the nearer player hears it, from the right
        crow.Position = new(50, 0, 0);
        stage.Step();
        Assert.Equal(0, ear.Voices[2].Volume);
        // A sound ends with the object it comes from.
        crow.Destroy();
        stage.Run(0.1);
        Assert.True(ear.Voices[2].IsOver);
    }

    [Fact]
    public void Music_that_is_made_late_comes_in_as_softly_as_any()
    {
        using var stage = new Stage();
        using var isWritten = new ManualResetEventSlim();
        var ear = new Ear();
        var player = Player(stage, ear, new Cue("late", Bus.Music, Write, Loops: true));
        player.PlayMusic("late", fade: 1);
        // Two seconds are longer than the fade, yet the piece is still held back in Write. If the
        // fade ran meanwhile, the music would burst in at full volume.
        stage.Run(2);
        isWritten.Set();
        // Get returns once the piece is made, so the half second after it covers half the fade and
        // gives 0.5.
        player.Bank.Get("late");
        stage.Run(0.5);
        Assert.Equal(0.5f, ear.Voices[0].Volume, 0.02f);

        Pcm Write(int variant)
        {
            isWritten.Wait();
            return _second(variant);
        }
    }

    [Fact]
    public void One_hears_what_one_looks_at()
    {
        using var stage = new Stage();
        var ear = new Ear();
        var player = Player(stage, ear);
        // No listeners are set, so the camera's place counts. The near object is 2 from it and is
        // heard; the far one is 36 from it and silent, though it is only 4 from the origin.
        new SceneObject("camera") { LocalPosition = new(40, 0, 0), Components = { new VirtualCamera() } }.Spawn();
        stage.Run(0.1);
        player.Play("hit", new SceneObject("near") { LocalPosition = new(42, 0, 0) }.Spawn());
        player.Play("hit", new SceneObject("far") { LocalPosition = new(4, 0, 0) }.Spawn());
        stage.Step();
        Assert.Equal([1, 0], ear.Voices.Select(voice => voice.Volume));
    }

    [Fact]
    public void Another_reading_of_a_piece_goes_on_where_the_first_one_is()
    {
        using var stage = new Stage();
        var ear = new Ear();
        var player = Player(stage, ear);
        player.PlayMusic("day");
        stage.Run(0.1);
        // The fake voice does not advance, so the first piece is moved forward by hand. The next
        // piece has to start from this moment and not from 0.
        ear.Voices[0].Moment = 12_000;
        player.PlayMusic("night");
        stage.Run(0.1);
        Assert.Equal(12_000, ear.Voices[1].Moment);
    }

    [Fact]
    public void What_is_unknown_or_broken_is_silence()
    {
        // Declared before the stage and so disposed after it, which keeps the log caught until the
        // stage is gone.
        using var log = new Logged();
        using var stage = new Stage { Game = { Strict = false } };
        // In this test alone: beside music all sounds are made on a thread, which may say that one is broken while the next test listens to the log.
        var player = Player(stage, new Ear(), new Cue("broken", Bus.Sfx, _ => throw new InvalidOperationException("a wrong note")));
        Assert.False(player.Play("nothing").IsPlaying);
        player.Play("nothing").Stop();
        player.Play("broken");
        // Gives the broken sound time to be made and reported. Three plays leave two lines, as the
        // unknown name is reported once although it was asked for twice.
        stage.Run(0.5);
        Assert.Equal(2, log.Lines.Count);
    }
}
