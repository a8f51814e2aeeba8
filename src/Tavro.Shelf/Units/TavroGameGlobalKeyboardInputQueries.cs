using Tavro.Engine;
using Tavro.Engine.Input;
using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>What else could be asked before a player's keys or his mouse do something.</summary>
public static class TavroGameGlobalKeyboardInputQueries
{
    private const float Moves = 0.1f;

    extension(TavroGameGlobalKeyboardInput input)
    {
        /// <summary>He has an avatar, and no story has taken it out of the game.</summary>
        public bool IsPlayerEnabled => input.Get<TavroPlayer>().character is { isEnabled: true };

        /// <summary>A prompt tells him what he can do.</summary>
        public bool IsInteractingWithInteractableObject => input.Get<TavroIslandObjectActionSelector>().Actions.Count > 0;

        /// <summary>He walks about, and needs his hand neither to build nor to steer a spell.</summary>
        public bool IsEnableCameraRotation => input.IsPlayerControlActive && input.Get<TavroPlayer>() is { structurePlacementMgr.IsActive: false } player
            && player.character!.skills.currentUsedSkillAOEAreaProjector is not { IsControllable: true };

        /// <summary>Whoever may look around may also use what he sees.</summary>
        public bool IsEnableObjectActionSelector => input.IsEnableCameraRotation;

        public bool IsMouseMoving => GameLoop.Current.Input.Find(DeviceKind.Mouse) is { } mouse
            && (MathF.Abs(mouse.Value("MouseX")) >= Moves || MathF.Abs(mouse.Value("MouseY")) >= Moves);
    }
}
