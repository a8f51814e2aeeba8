/*
 * Keeps a running mean of the frame time and gives it out as text while the read-out is shown.
 */
using Tavro.Engine;

namespace Tavro.Game;

/// <summary>How long a picture takes, on average.</summary>
public sealed class TavroFPSDisplay() : TavroReadOut(4)
{
    private float _deltaTime;

    protected override string? Measure()
    {
        // A tenth of the gap per frame, also while hidden.
        _deltaTime += (GameLoop.Current.FrameTime - _deltaTime) * 0.1f;
        return IsShown ? Describe(_deltaTime) : null;
    }

    public static string Describe(float seconds) => $"{seconds * 1000:0.0} ms ({1 / seconds:0} fps)";
}
