using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;
using Tavro.Engine.Flow;

namespace Tavro.Game;

/// <summary>Changes what is heard all the time. A fade can be waited for.</summary>
public abstract class BackgroundSoundCommand : StoryCommand
{
    public bool useTransition;
    public float transitionDelay = 1;
    public bool waitUntilTransitionFinished;

    protected float Fade => useTransition ? MathF.Max(0, transitionDelay) : 0;
    protected virtual bool HasFade => useTransition;

    public sealed override void Enter(Entry entry)
    {
        Do();
        if (HasFade && waitUntilTransitionFinished)
            entry.Run(TimedCommand.IEWait(transitionDelay));
        else
            entry.Continue();
    }
}

/// <summary>Plays music of the scene. The island begins its own again with the next hour, unless it was paused before.</summary>
public sealed class TavroFlow_PlayCueMusic : BackgroundSoundCommand
{
    private const float HoursWait = 1;

    private readonly Routine _next = new();

    public string cue = "";

    /// <summary>What played before is over when it begins; otherwise one goes over into the other.</summary>
    public bool fadeOutFirst;

    /// <summary>An hour that begins in the same moment leaves it alone.</summary>
    public bool stopIslandMusicProgression;

    /// <summary>The island takes it for its own: its usual music comes back with the next hour, also if that wants the same as the last one.</summary>
    public bool setIslandLastMusicCue;

    public override IEnumerable<Reference> References => Names(("cue", cue));

    protected override void Do()
    {
        var mood = IslandMood.core;
        if (stopIslandMusicProgression)
            mood?.PauseIslandMusicForSeconds(HoursWait);
        if (setIslandLastMusicCue)
            mood?.lastMusicCue = cue;
        var sound = GameLoop.Current.Sound;
        string? next = cue.Length > 0 ? cue : null;
        bool waits = fadeOutFirst && Fade > 0 && next != null && sound.Music is { } before && before != next;
        sound.PlayMusic(waits ? null : next, Fade);
        if (waits)
            _next.Start(IEPlayNewMusic(), Flowchart);
    }

    private IEnumerator<Wait> IEPlayNewMusic()
    {
        yield return Wait.Seconds(Fade);
        if (GameLoop.Current.Sound.Music == null)      // whoever has left the scene hears the island again
            GameLoop.Current.Sound.PlayMusic(cue, Fade);
    }
}

public sealed class TavroFlow_StopCueMusic : BackgroundSoundCommand
{
    protected override void Do() => GameLoop.Current.Sound.PlayMusic(null, Fade);
}

/// <summary>Changes what is heard all around: the old sound ends at once, or fades.</summary>
public class TavroFlow_PlayCueAmbience : BackgroundSoundCommand
{
    public string cue = "";

    public override IEnumerable<Reference> References => Names(("cue", cue));
    protected override bool HasFade => true;
    protected override void Do() => IslandMood.core?.PlayAmbienceMusic(cue, useTransition);
}

/// <summary>Ends what is heard all around.</summary>
public sealed class TavroFlow_StopCueAmbience : TavroFlow_PlayCueAmbience;

/// <summary>Keeps the hours from changing the music, until it is given back.</summary>
public sealed class TavroFlow_PauseIslandMusic : StoryCommand
{
    public override string Takes => "the island's music";
    protected override void Do() => IslandMood.core?.playIslandMusic = false;
}

public sealed class TavroFlow_ResumeIslandMusic : StoryCommand
{
    public override string Gives => "the island's music";

    protected override void Do() => IslandMood.core?.ResumeIslandMusic();
}

/// <summary>Plays a sound, once or until the players leave.</summary>
public class TavroFlow_PlayCueSound : StoryCommand
{
    public string cue = "";
    public bool cueLoop;

    /// <summary>From where it comes: a thing, or a place. From nowhere in particular without either.</summary>
    public SceneItem transformPosition;
    public Vector3? cuePos;

    /// <summary>Until it is over. What goes round and round is not waited for.</summary>
    public bool waitUntilFinished;

    public override IEnumerable<Reference> References => Names(("cue", cue));

    protected virtual Playing Play() => transformPosition.IsNamed && transformPosition.Find() is { } source
        ? GameLoop.Current.Sound.Play(cue, source, cueLoop) : GameLoop.Current.Sound.Play(cue, cuePos, cueLoop);

    protected sealed override IEnumerator<Wait>? IEDo() => waitUntilFinished && !cueLoop ? IEPlay() : null;

    protected sealed override void Do() => Play();

    private IEnumerator<Wait> IEPlay()
    {
        yield return Play();
    }
}

/// <summary>Plays a voice. There is one at a time.</summary>
public sealed class TavroFlow_PlayCueVoice : TavroFlow_PlayCueSound
{
    public string voiceCue { init => cue = value; }
    public bool stopLastCueInstance = true;

    /// <summary>In the middle of a word. Otherwise the last one fades.</summary>
    public bool stopImmediately = true;

    protected override Playing Play()
    {
        if (stopLastCueInstance)
            Events?.StopVoice(stopImmediately);
        var voice = base.Play();
        Events?.Voice = voice;
        return voice;
    }
}

public sealed class TavroFlow_StopCueVoice : StoryCommand
{
    /// <inheritdoc cref="TavroFlow_PlayCueVoice.stopImmediately"/>
    public bool stopImmediately = true;

    protected override void Do() => Events?.StopVoice(stopImmediately);
}
