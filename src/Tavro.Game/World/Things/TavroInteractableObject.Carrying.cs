using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Rendering;

namespace Tavro.Game;

/// <summary>Being carried about, and put down again.</summary>
public abstract partial class TavroInteractableObject
{
    private const float LiftTime = 0.2f, LowerTime = 0.32f, OverHead = 1.56f, BeforeHim = 0.9f;

    private Tween? _lifting;
    private bool _isHeldHigh;

    /// <summary>How high the hands were when it came to rest over his head.</summary>
    private float? _restsOn;

    /// <summary>Who has it in his hands, or bends down for it.</summary>
    public TavroCharacter? Carrier { get => field.Live(); internal set; }

    /// <summary>Where it touches the ground: what has its middle in itself stands on its foot.</summary>
    internal Vector3 Foot => Object.Position + new Vector3(0, FootHeight, 0);
    private protected float FootHeight => Find<Model>() is { } model ? Vector3.Transform(model.Mesh.Min, model.Offset).Y * Object.LocalScale.Y : 0;

    internal void BeCarried(TavroCharacter carrier)
    {
        Highlight(false);
        SetSolid(false);
        // Over his head it would open the hole through which he is seen behind things.
        foreach (var model in Object.Components.OfType<Model>())
            model.MayHide = false;
        Object.SetParent(carrier.Object);
        Object.LocalRotation = Quaternion.Identity;
        _isHeldHigh = true;
        _restsOn = null;
        MoveInHands(new(0, OverHead, 0), LiftTime);
        GameLoop.Current.Sound.Play(TavroAudioResources.ui_pickInventoryItemCue, Object.Position);
    }

    internal bool IsOverHead => _isHeldHigh && _lifting is { IsRunning: false };

    internal void FollowHands(float height)
    {
        _restsOn ??= height;
        Object.LocalPosition = Object.LocalPosition with { Y = OverHead - FootHeight + height - _restsOn.Value };
    }

    /// <summary>Lets it sink with the hands of whoever puts it down.</summary>
    internal void BeLowered()
    {
        _isHeldHigh = false;
        if (Object.Parent == Carrier?.Object)      // he may have it not yet
            MoveInHands(new(0, 0.1f, BeforeHim), LowerTime);
    }

    private void MoveInHands(Vector3 foot, float seconds)
    {
        Vector3 from = Object.LocalPosition, to = foot - new Vector3(0, FootHeight, 0);
        _lifting?.Stop();
        _lifting = Tweens.Value(this, 0, 1, seconds, way => Object.LocalPosition = Vector3.Lerp(from, to, way));
    }

    internal void BePutDown(Vector3 place)
    {
        Carrier = null;
        _isHeldHigh = false;
        _lifting?.Stop();
        foreach (var model in Object.Components.OfType<Model>())
            model.MayHide = true;
        Object.SetParent(null);
        place.Y -= FootHeight;
        Object.Position = place;
        SetSolid(true);
        if (interactableObjectSaveData is { } record)
            (record.interactablePosition, record.interactableEulerAngle) = (place, new(0, Object.Yaw, 0));
        GameLoop.Current.Sound.Play(TavroAudioResources.buildingDropCue, place);
        TavroVFXResources.Play("dust", place);
    }
}
