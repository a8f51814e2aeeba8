/*
 * Gives an elemental type the name of its icon sprite.
 */
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

public sealed class SOElementalData
{
    public TGC.ElementalType id;
    [Names<Sprite>] public string icon = "";
}
