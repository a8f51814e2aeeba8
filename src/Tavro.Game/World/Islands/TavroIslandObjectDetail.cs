namespace Tavro.Game;

/// <summary>Is there for its beauty alone: a platform that has no strength to spare leaves it out.</summary>
public sealed class TavroIslandObjectDetail : TavroBehaviour
{
    protected override void OnStart()
    {
        if (!SOGamePlatformSettings.Current.showIslandDetail)
            Object.Active = false;
    }
}
