using Tavro.Game;

namespace Tavro.Shelf;

/// <summary>
/// Tells once when a stick is pushed some way, and once when it is let go. <see cref="TavroInput"/> itself only tells when the left one is pushed.
/// </summary>
public sealed class TavroStickEdges(TavroInput input)
{
    private const int Ways = 4;

    private readonly bool[] _wasPressed = new bool[Ways];

    /// <summary>Of both sticks. Nobody lets go of what he has not pushed.</summary>
    private readonly bool[] _wasReleased = [.. Enumerable.Repeat(true, 2 * Ways)];

    public bool RightStick(UIDirection direction, string axis) => IsNew(ref _wasPressed[(int)direction], input.IsStickPressed(direction, axis));
    public bool LeftStickReleased(UIDirection direction, string axis) => IsReleased((int)direction, direction, axis);
    public bool RightStickReleased(UIDirection direction, string axis) => IsReleased(Ways + (int)direction, direction, axis);

    private bool IsReleased(int way, UIDirection direction, string axis) => IsNew(ref _wasReleased[way], !input.IsStickPressed(direction, axis));

    private static bool IsNew(ref bool was, bool isSo)
    {
        bool isNew = isSo && !was;
        was = isSo;
        return isNew;
    }
}
