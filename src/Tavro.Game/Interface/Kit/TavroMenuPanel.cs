using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>What a menu is about, without its window: the same page can stand among the tabs of the hub or open by itself.</summary>
public abstract class TavroMenuPanel
{
    public TavroPlayer player { get; internal set; } = null!;
    public Widget Root => field ??= Layout();

    /// <summary>The line of hints below the page.</summary>
    protected internal TavroGamePadUIHintGroup HintLine { get; internal set; } = null!;

    /// <summary>Whatever can be chosen on it.</summary>
    protected ChoiceArea Area { get; } = new() { At = At.Fill, Gap = 16 };

    protected static TavroSavePlayer Save => TavroUserData.GetSelectedPlayerData()!;

    /// <summary>Made once, when it is first opened. What can change is filled in by <see cref="Opened"/>.</summary>
    protected abstract Widget Layout();

    /// <summary>What its keys do, each a label of "General" and an action; the way out is added. Keys that stand on a button are not told twice.
    /// Null when the page writes the line by itself.</summary>
    public virtual (string Label, string Action)[]? Hints => [];

    public virtual void Opened() => Area.Open(player);
    public virtual void Closed() { }
    public virtual void Update() { }

    /// <summary>True when the back key has done something on the page.</summary>
    public virtual bool GoBack() => false;

    /// <summary>False while something has to be answered or put right first; the page says what.</summary>
    public virtual bool MayLeave() => true;
}
