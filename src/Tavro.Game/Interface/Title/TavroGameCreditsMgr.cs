namespace Tavro.Game;

/// <summary>The names at the end. Stories show and hide them.</summary>
public sealed class TavroGameCreditsMgr : TavroCore<TavroGameCreditsMgr>
{
    public required TavroGameCreditsContent content { get; set; }

    public bool IsActive { get; private set; }

    /// <summary>From the beginning, whatever is shown. The callback hears the end of the last line.</summary>
    public void Activate(Action? completeCallback = null)
    {
        IsActive = true;
        content.Activate(completeCallback);
    }

    public void Deactivate(Action? deactivateCallback = null)
    {
        IsActive = false;
        content.Deactivate(deactivateCallback);
    }
}
