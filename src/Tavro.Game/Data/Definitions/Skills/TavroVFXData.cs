using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Audio;

namespace Tavro.Game;

/// <summary>An effect to show at a place.</summary>
public sealed class TavroVFXData
{
    public Template? vfx;
    public Vector3 offset;
    public float forwardOffset;

    /// <summary>It drops onto the ground.</summary>
    public bool baseRaycast;
    [Names<Cue>] public string cue = "";
    public bool shakeCamera;
}
