using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// A measure of the interface that fits itself to the display. The players' choice of size moves it between two bounds; for fingers it grows
/// by a factor that depends on the shape of the screen, for a square one has more room than a wide one.
/// </summary>
public sealed class TavroPlatformDisplayModifier(params TavroPlatformDisplayModifier.Item[] items)
{
    private const float MaxUIScale = 4, MenuScalePower = 3, MenuScaleFloorScaler = 2, WidestShape = 1.3333333f;

    /// <param name="min">With the smallest texts.</param>
    /// <param name="mobileMin">The factor for fingers on a square screen.</param>
    /// <param name="mobileMax">That on a wide one.</param>
    public readonly record struct Item(TGC.Platform platform, float min, float max, float mobileMin = 1, float mobileMax = 1);

    /// <summary>How large everything is. A screen that is held in the hands is small.</summary>
    public static readonly TavroPlatformDisplayModifier CanvasScaler = new(
        new(TGC.Platform.Default, 0.8f, 1.2f, 1.35f, 1.06f), new(TGC.Platform.NintendoSwitch, 1, 1.3f));

    /// <summary>The letters of what people say: nothing else is read so much.</summary>
    public static readonly TavroPlatformDisplayModifier RichText = new(new Item(TGC.Platform.Default, 31, 33, 1, 1.08f));

    /// <summary>A player's own bars, which he sees from the corner of his eye.</summary>
    public static readonly TavroPlatformDisplayModifier TransformScale = new(new Item(TGC.Platform.Default, 1, 1, 1, 1.12f));

    /// <summary>As it is now for this player; without one, for the first.</summary>
    public float For(TavroPlayer? player = null)
    {
        if (GetItem(PlatformDefinitionSO.Current.platform) is not { } item)
            return 1;
        float size = float.Lerp(item.min, item.max, (TavroGameData.GetUIScaleFloat() - 1) / (MaxUIScale - 1));
        if (!TavroPlayer.PlaysByTouch || player is { PlayerIndex: > 0 })
            return size;
        var (width, height) = GameLoop.Current.Window.Size;
        return size * float.Lerp(item.mobileMin, item.mobileMax, TouchEase(width, height));
    }

    /// <summary>What holds for a platform, or for all that have nothing of their own.</summary>
    public Item? GetItem(TGC.Platform platform)
    {
        Item? common = null;
        foreach (var item in items)      // asked in each step
        {
            if (item.platform == platform)
                return item;
            if (item.platform == TGC.Platform.Default)
                common ??= item;
        }
        return common;
    }

    /// <summary>0 for a square screen, almost 1 for a wide one.</summary>
    public static float TouchEase(float width, float height)
    {
        float narrow = 1 - (width / MathF.Max(1, height) - 1) / WidestShape;
        return Math.Clamp(1 - MenuScaleFloorScaler * MathF.Pow(narrow, MenuScalePower), 0, 1);
    }
}
