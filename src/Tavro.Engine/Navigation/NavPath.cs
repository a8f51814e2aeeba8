using System.Numerics;

namespace Tavro.Engine.Physics;

public enum PathStatus { None, Partial, Complete }

/// <summary>A walk from corner to corner; both ends are among them. Its owner keeps it and has it filled again.</summary>
public sealed class NavPath
{
    public List<Vector3> Corners { get; } = [];
    public PathStatus Status { get; internal set; }

    public void Clear()
    {
        Corners.Clear();
        Status = PathStatus.None;
    }
}
