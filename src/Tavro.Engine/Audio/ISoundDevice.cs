namespace Tavro.Engine.Audio;

/// <summary>What sounds are heard through. Handles are its own; volume and pan change all the time.</summary>
public interface ISoundDevice
{
    /// <summary>Begins at volume 0, at a moment of the piece. Null when it cannot.</summary>
    IVoice? Play(Pcm pcm, bool loops, float pitch, int from = 0);

    float MasterVolume { set; }
}

/// <summary>One sound that is being heard.</summary>
public interface IVoice
{
    /// <param name="volume">0 to 1.</param>
    /// <param name="pan">-1 left, 1 right.</param>
    void Place(float volume, float pan);

    /// <summary>The moment of the piece that is heard now, in samples of a channel.</summary>
    int Moment { get; }

    /// <summary>Called each step, for those that must be fed.</summary>
    void Update();

    void Stop();
}
