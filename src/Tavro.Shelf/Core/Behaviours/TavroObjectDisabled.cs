using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Is gone after a while.</summary>
public sealed class TavroObjectDisabled : TavroObjectPassing
{
    protected override float PlayTime => 0;
}
