using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>Takes the second player out of the picture, and brings him back. Whoever plays alone has none.</summary>
public static class TavroMainControllerPartner
{
    extension(TavroMainController)
    {
        public static void Hide2ndPlayer() => Partner?.Disable(hide: true, disableCollider: true);
        public static void Show2ndPlayer() => Partner?.Enable();
    }

    private static TavroCharacter? Partner => TavroPlayerController.core?.players is [_, { character: { } second }] ? second : null;
}
