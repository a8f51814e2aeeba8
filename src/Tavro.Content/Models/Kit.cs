using System.Collections.Concurrent;
using System.Numerics;
using Tavro.Engine.Rendering;

namespace Tavro.Content.Models;

/// <summary>Models that are built once, however often a scene is made that shows them.</summary>
public static class Kit
{
    private static readonly ConcurrentDictionary<string, Mesh> _meshes = [];
    private static readonly ConcurrentDictionary<string, Rig> _rigs = [];

    public static Mesh Mesh(string name, Func<Shape> build) => _meshes.GetOrAdd(name, static (_, build) => build().Build(), build);

    public static Rig Rig(string name, Func<Rig> build) => _rigs.GetOrAdd(name, static (_, build) => build(), build);

    /// <summary>How something is held in the right hand: forward and a little up.</summary>
    public static readonly Matrix4x4 Forward = Shape.Turn(0, 60, 24);

    public static HeldThing InRightHand(string name, Func<Shape> build, Matrix4x4? grip = null) => new(Mesh(name, build), Bone.ArmR, "hand.R", grip ?? Forward);
}
