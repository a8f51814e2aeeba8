using System.Numerics;

namespace Tavro.Game;

/// <summary>Scatters what lies in a row, so that it does not look laid out.</summary>
public sealed class TavroRandomizeChildPosOffset : TavroBehaviour
{
    public enum PosAxis { X, Y, Z }

    public float offsetMin { get; init; }
    public float offsetMax { get; init; }
    public PosAxis posAxis { get; init; }

    /// <summary>From the place of the parent, not from their own.</summary>
    public bool offsetFromZero { get; init; }

    public void RandomizePosOffset()
    {
        foreach (var child in Object.Children)
        {
            float away = Random.Range(offsetMin, offsetMax);
            child.LocalPosition = (offsetFromZero ? default : child.LocalPosition)
                + posAxis switch { PosAxis.X => new Vector3(away, 0, 0), PosAxis.Y => new Vector3(0, away, 0), PosAxis.Z => new Vector3(0, 0, away) };
        }
    }
}
