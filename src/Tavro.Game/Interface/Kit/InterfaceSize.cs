using Tavro.Engine;

namespace Tavro.Game;

/// <summary>Keeps the whole interface as large as its players have chosen, and larger for fingers.</summary>
public sealed class InterfaceSize : TavroBehaviour
{
    private float _scale = 1;

    protected override void OnUpdate()
    {
        float scale = TavroPlatformDisplayModifier.CanvasScaler.For();
        if (scale == _scale)
            return;
        _scale = scale;
        GameLoop.Current.Interface.UserScale = scale;
    }
}
