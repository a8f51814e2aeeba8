using Tavro.Engine;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>What players could switch without its being kept.</summary>
public static class TavroGameOptionEffects
{
    extension(TavroGameOption)
    {
        /// <summary>Shows the picture as it is painted, without glow, soft shade and the colours of the hour; or as its players have chosen it.</summary>
        public static void SetPostProcessing(bool isOn)
        {
            var renderer = GameLoop.Current.Renderer;
            if (isOn)
                TavroGameOption.Apply(TavroGameData.Bloom);
            else
                renderer.Quality = renderer.Quality with { Bloom = false, AmbientShade = false, EyeAdaptation = false, RichColours = false };
        }
    }
}
