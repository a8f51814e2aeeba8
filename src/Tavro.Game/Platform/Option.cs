namespace Tavro.Game;

/// <summary>One choice of the player: what holds now, what was kept, what holds at first, and where it is kept.</summary>
public sealed class Option<T>(string key, T defaultValue) : IOption where T : IParsable<T>
{
    /// <summary>The name under which it is stored.</summary>
    public string Save { get; } = $"GameOption.{key}";

    public T Default { get; set; } = defaultValue;
    public T Value { get; set; } = defaultValue;

    /// <summary>What was loaded or kept last: a change is told by it, and can be taken back.</summary>
    public T Temp { get; set; } = defaultValue;

    public static implicit operator T(Option<T> option) => option.Value;

    public void Load()
    {
        Value = TavroSavePref.Load(Save, 0, Default);
        Temp = Value;
    }

    public void Keep()
    {
        Temp = Value;
        TavroSavePref.Save(Save, Value, 0);
    }

    public void Revert() => Value = Temp;

    public void Reset()
    {
        Value = Default;
        Temp = Default;
    }

    public bool IsChanged => !EqualityComparer<T>.Default.Equals(Value, Temp);
}

public interface IOption
{
    bool IsChanged { get; }
    void Load();
    void Keep();
    void Revert();
    void Reset();
}
