using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Clears away what an object holds.</summary>
public sealed class TavroDestroyAllChild : TavroBehaviour
{
    public void Destroy()
    {
        for (int i = Object.Children.Count - 1; i >= 0; i--)
            Object.Children[i].Destroy();
    }
}
