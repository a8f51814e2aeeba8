using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Looks at the players in another way for as long as one of them is in it.</summary>
public sealed class TavroInteractableObjectVirtualCamera : TavroInteractableObjectTrigger
{
    public VirtualCamera? virtualCamera { get; init; }

    /// <summary>One of the game's own ways to look, in place of a camera of the zone.</summary>
    public CameraMode? systemCamera { get; init; }

    /// <summary>Seconds of the change there and back.</summary>
    public float switchDelay { get; init; } = 1.6f;

    /// <summary>Nobody is in it when the island is entered.</summary>
    public override string Param => "";

    /// <summary>A scene of the story has its own cameras.</summary>
    protected override bool MaySwitch(TavroCharacter activator, bool on) => activator.isLocalPlayer && !TavroGameData.IsEventPlaying();

    /// <summary>
    /// When a scene gives the picture back, whoever stands here has this view again: the great fights begin like that. Whom it has fetched from here does not.
    /// </summary>
    protected override void OnUpdate()
    {
        if (virtualCamera == null || TavroGameData.IsEventPlaying())
            return;
        if (IsEmpty && virtualCamera.Enabled)
            Deactivate();
        if (IsEmpty || TavroCameraOrbitImproved.core is not { IsShowingPlace: false } || Inside is not [var character, ..])
            return;
        if (IsActive)
            Switched(withAnimation: true);
        else
            Activate(character);
    }

    protected override void Switched(bool withAnimation)
    {
        if (TavroCameraOrbitImproved.core is not { } camera)
            return;
        if (systemCamera is { } mode)
            camera.SetCameraMode(IsActive ? mode : CameraMode.Default, switchDelay);
        else if (!IsActive || virtualCamera == null)
            camera.SwitchCamRigDefaultCamera(switchDelay);
        else
        {
            virtualCamera.Follow([.. TavroPlayerController.core!.Characters.Select(character => character.Object)]);
            camera.SwitchCamRigVirtualCamera(virtualCamera, switchDelay);
        }
    }
}
