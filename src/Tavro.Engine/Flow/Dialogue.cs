namespace Tavro.Engine.Flow;

/// <summary>How a line is said.</summary>
public sealed record SayOptions
{
    /// <summary>Goes on behind what is already there.</summary>
    public bool Extends { get; init; }
    public bool WaitsForInput { get; init; } = true;
    public bool FadesWhenDone { get; init; } = true;

    /// <summary>A voice that ends with the line, or that the line waits for.</summary>
    public string? Voice { get; init; }
    public bool StopsVoice { get; init; } = true;
    public bool WaitsForVoice { get; init; }
}

/// <summary>
/// A line that types itself, letter by letter, and then waits for the players. What is shown is up to the interface; this is its model,
/// in real time, so that a paused world can still be talked about.
/// </summary>
public sealed class Dialogue
{
    private Action? _done;
    private SayOptions _options = new();
    private Audio.Playing? _voice;
    private float _letters;
    private int _length;

    public string Text { get; private set; } = "";

    /// <summary>Letters that are shown; tags do not count.</summary>
    public int Visible => Math.Min((int)_letters, _length);

    public float LettersPerSecond { get; set; } = 45;
    public bool IsWriting => _done != null && _letters < _length;
    public bool IsWaiting => _done != null && !IsWriting;
    public bool IsActive => _done != null;

    /// <summary>Raised with each letter that appears: for the sound of typing.</summary>
    public Signal LetterWritten { get; } = new();

    /// <summary>Raised when it has nothing more to say; true when it shall fade.</summary>
    public Signal<bool> Ended { get; } = new();

    public void Say(string text, SayOptions options, Action done)
    {
        Text = options.Extends ? Text + text : text;
        if (!options.Extends)
            _letters = 0;
        _length = CountLetters(Text);
        _options = options;
        _done = done;
        _voice = options.Voice == null ? null : GameLoop.Current.Sound.Play(options.Voice);
    }

    /// <summary>The players want the next line: first the rest of this one appears.</summary>
    public void Next()
    {
        if (IsWriting)
            _letters = _length;
        else if (IsWaiting)
            Finish();
    }

    /// <summary>Breaks off; nobody is called.</summary>
    public void Stop()
    {
        _done = null;
        _voice?.Stop();
        Ended.Raise(true);
    }

    internal void Step()
    {
        if (IsWriting)
        {
            int before = Visible;
            _letters += LettersPerSecond * Clock.RealDelta;
            if (Visible > before)
                LetterWritten.Raise();
        }
        else if (IsWaiting && !_options.WaitsForInput && !(_options.WaitsForVoice && _voice is { IsPlaying: true }))
            Finish();
    }

    private void Finish()
    {
        var done = _done;
        _done = null;
        if (_options.StopsVoice)
            _voice?.Stop();
        Ended.Raise(_options.FadesWhenDone);
        done?.Invoke();
    }

    private static int CountLetters(string text)
    {
        int count = 0;
        bool isTag = false;
        foreach (char letter in text)
        {
            isTag |= letter == '<';
            if (!isTag && !char.IsWhiteSpace(letter) && !char.IsLowSurrogate(letter))
                count++;
            isTag &= letter != '>';
        }
        return count;
    }
}
