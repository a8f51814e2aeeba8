using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Covers or uncovers the picture. It stays covered until somebody uncovers it.</summary>
public abstract class FadeCommand : TimedCommand
{
    public float fadeTime = 1;
    public float fadeDelay;
    public float fadeFinishDelay;

    /// <summary>Whoever waits for an earlier fade no longer does.</summary>
    public bool resetFadeCallbacks = true;

    protected sealed override float Duration => fadeDelay + fadeTime + fadeFinishDelay;

    protected sealed override void Do()
    {
        if (TavroLoadingScreenController.core is not { } screen)
            return;
        if (resetFadeCallbacks)
            screen.ResetFadeCallbacks();
        Fade(screen.screenOverlay, new(fadeTime, fadeDelay, fadeFinishDelay));
    }

    protected abstract void Fade(ITavroScreenOverlay overlay, Fade fade);
}

public sealed class TavroFlow_CameraFadeIn : FadeCommand
{
    /// <summary>In white.</summary>
    public bool screenFlash;

    public override string Takes => "the light";

    protected override void Fade(ITavroScreenOverlay overlay, Fade fade)
    {
        if (screenFlash)
            overlay.SetScreenFlash();
        overlay.FadeInOverlay(fade);
    }
}

public sealed class TavroFlow_CameraFadeOut : FadeCommand
{
    public override string Gives => "the light";
    protected override void Fade(ITavroScreenOverlay overlay, Fade fade) => overlay.FadeOutOverlay(fade);
}

/// <summary>Gives the scene a light of its own, whatever the hour is; without one the hour has it again.</summary>
public sealed class TavroFlow_CameraEnableSkybox : ClockCommand
{
    public Sky? skyboxMaterial;
    protected override void Do(TavroUIDayAndNightTime clock) => IslandMood.core?.UseSky(skyboxMaterial);
}

/// <summary>Leaves nothing to be seen in the distance.</summary>
public sealed class TavroFlow_CameraDisableSkybox : ClockCommand
{
    /// <summary>Nor does any light come from above: what is seen is lit by lamps alone.</summary>
    public bool nullingLightingSkybox;

    protected override void Do(TavroUIDayAndNightTime clock)
    {
        var sky = GameLoop.Current.Scenery.Sky with { Fog = default };
        IslandMood.core?.UseSky(nullingLightingSkybox ? sky with { Sun = default, Zenith = default, Bounce = default } : sky);
    }
}

/// <summary>Keeps the picture covered after the next change of scene.</summary>
public sealed class TavroFlow_CameraLockTransition : StoryCommand
{
    public bool locked;
    public bool lockToFullFadeIn;

    protected override void Do() => TavroLoadingScreenController.core?.LockFadeOutTransition(locked, lockToFullFadeIn);
}

public sealed class TavroFlow_CameraShake : TimedCommand
{
    private const float DustEvery = 0.15f, DustReach = 4;

    private readonly Routine _dust = new();

    public float shakeDuration = 1;

    /// <summary>Dust comes up all over the picture as long as it shakes.</summary>
    public bool showCameraEffect;

    protected override float Duration => shakeDuration;

    protected override void Do()
    {
        TavroCameraOrbitImproved.Shake(shakeDuration);
        if (showCameraEffect)
            _dust.Start(IEShakerVFX(), Flowchart);
    }

    private IEnumerator<Wait> IEShakerVFX()
    {
        var game = GameLoop.Current;
        for (float time = 0; time < shakeDuration; time += DustEvery)
        {
            var away = new Vector3(game.Random.Range(-DustReach, DustReach), 1, game.Random.Range(-DustReach, DustReach));
            TavroVFXResources.Play("dust", game.Physics.SnapToGround(game.Cameras.Main.Target + away));
            yield return Wait.Seconds(DustEvery);
        }
    }
}

/// <summary>Looks at something else; without a time it is a cut.</summary>
public abstract class SwitchCameraCommand : TimedCommand
{
    public float switchDelay = 1;

    protected sealed override float Duration => switchDelay;
}

public sealed class TavroFlow_CameraSwitchBaseCamera : SwitchCameraCommand
{
    public override string Gives => "the camera";
    protected override void Do() => TavroCameraOrbitImproved.core?.SwitchCamRigDefaultCamera(switchDelay);
}

/// <summary>Keeps up to four things in the picture.</summary>
public sealed class TavroFlow_CameraSwitchTransformsCenterCamera : SwitchCameraCommand
{
    public SceneItem transformA, transformB, transformC, transformD;
    public bool usePlayerAsTransformA;

    public override string Takes => "the camera";

    protected override void Do()
    {
        SceneObject?[] found = [usePlayerAsTransformA ? Player?.character?.Object : transformA.Find(), transformB.Find(), transformC.Find(), transformD.Find()];
        if (found.OfType<SceneObject>().ToArray() is { Length: > 0 } targets)
            TavroCameraOrbitImproved.core?.SwitchToCamRigTransformsCenterPoint(switchDelay, targets);
        else
            Miss("place to look at");
    }
}

/// <summary>Looks through a camera that stands in the scene.</summary>
public sealed class TavroFlow_CameraSwitchVirtualCamera : SwitchCameraCommand
{
    public SceneItem virtualCamera;

    public override string Takes => "the camera";

    protected override void Do()
    {
        if (virtualCamera.Find<VirtualCamera>() is { } camera)
            TavroCameraOrbitImproved.core?.SwitchCamRigVirtualCamera(camera, switchDelay);
    }
}
