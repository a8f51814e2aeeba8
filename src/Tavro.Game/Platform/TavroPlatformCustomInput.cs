namespace Tavro.Game;

/// <summary>An own source of input. A player who has one is asked through it, by the names of the actions, and his devices rest.</summary>
public abstract class TavroPlatformCustomInput : TavroBehaviour
{
    public abstract bool GetKeyDown(string ID);
    public abstract bool GetKeyPressed(string ID);
    public abstract bool GetKeyUp(string ID);
    public abstract float GetAxis(string ID);

    /// <summary>Uses up a press: it has done its work.</summary>
    public abstract void Spend(string ID);
}
