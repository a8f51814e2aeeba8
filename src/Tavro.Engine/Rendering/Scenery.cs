using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>Everything there is to draw. Components enter it while they are on; a renderer walks its lists, a headless game leaves them alone.</summary>
public sealed class Scenery
{
    /// <summary>In steps. Together they let what fell at once come to rest at once, so that the shadows of all are drawn again only once.</summary>
    private const int RestsAfter = 60, StepsBetweenLooks = 30;

    private static readonly Sky _plain = new(
        new(-0.8f, 1, 0.22f), new(0.9f), new(0.35f), new(0.25f), new(0.8f), new(0.5f), new(0.3f), 0, 0, default, Vector3.One, 1, 0);

    private long _looksAt;

    public Sky Sky { get; set; } = _plain;

    public Landscape? Landscape { get; internal set; }

    /// <summary>How high one sees something lie there: on the land, or on the sea that covers it.</summary>
    public float SurfaceAt(float x, float z) => MathF.Max(0, Landscape?.HeightAt(x, z) ?? 0);

    public List<Model> Models { get; } = [];
    public List<Figure> Figures { get; } = [];
    public List<Grove> Groves { get; } = [];
    public List<Lamp> Lamps { get; } = [];
    public List<Effect> Effects { get; } = [];

    /// <summary>What presses plants aside. Only the first one is felt.</summary>
    public List<FoliageBender> Benders { get; } = [];

    /// <summary>Who is shown through whatever hides him.</summary>
    public List<TavroTransparentObjectCaster> SeenThrough { get; } = [];

    /// <summary>Grows when something that stands still came, went or moved: its shadow is drawn again.</summary>
    public int StillVersion { get; private set; }

    internal void ChangeStill() => StillVersion++;

    /// <summary>Finds out which models have come to rest. A renderer asks for it before each picture.</summary>
    public void LetModelsRest()
    {
        long now = GameLoop.Current.Clock.Steps;
        if (now < _looksAt)
            return;
        _looksAt = now + StepsBetweenLooks;
        foreach (var model in Models)
            model.RestUnlessMovedSince(now - RestsAfter);
    }

    /// <summary>Whether something that may hide a person stands between an eye and this part of somebody.</summary>
    /// <param name="part">Seen from him.</param>
    public bool IsHidden(SceneObject shown, Vector3 part, Vector3 eye) => IsHidden(shown.ToWorld(part), eye, shown);

    /// <param name="shown">Does not hide himself.</param>
    public bool IsHidden(Vector3 from, Vector3 eye, SceneObject? shown = null)
    {
        var game = GameLoop.Current;
        foreach (var model in Models)
            if (model.MayHide && model.Mesh.IsBetween(from, eye, model.PlaceIn(game)))
                return true;
        foreach (var grove in Groves)
            if (grove.MayHide && grove.IsBetween(from, eye))
                return true;
        foreach (var figure in Figures)
            if (figure.MayHide && figure.Object != shown && figure.Rig.Mesh.IsBetween(from, eye, figure.Object.Drawn(game)))
                return true;
        return false;
    }

    /// <summary>Puts the effects in their order, for drawing. They nearly always are, so this moves little and makes no garbage.</summary>
    public void SortEffects()
    {
        for (int i = 1; i < Effects.Count; i++)
            for (int k = i; k > 0 && Effects[k - 1].SortingOrder > Effects[k].SortingOrder; k--)
                (Effects[k - 1], Effects[k]) = (Effects[k], Effects[k - 1]);
    }
}

/// <summary>A line of this colour around what is drawn, on the sides that are wanted.</summary>
public readonly record struct Outline(Vector3 Colour, bool Top = true, bool Bottom = true, bool Left = true, bool Right = true);

/// <summary>How a model differs from its paint: tints, flashes, previews, fading.</summary>
public struct Tint()
{
    /// <summary>Multiplies all colours.</summary>
    public Vector3 Colour = Vector3.One;

    /// <summary>Light added to it: a unit blinks when it is hit.</summary>
    public Vector3 Flash;

    /// <summary>1 is solid; below that it shows through like a fine net, so that nothing need be sorted.</summary>
    public float Alpha = 1;
}
