using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.UI;

namespace Tavro.Game;

/// <summary>Somebody or something on the minimap. What lies beyond its rim is shown on it, if it is worth the way.</summary>
public sealed class TavroMinimapIndicator : IconView
{
    private const float UsualSize = 27;

    private static readonly Dictionary<Color, Skin> _dots = [];

    private SceneObject? _target;

    public SOMinimapIndicatorData? soData { get; private set; }
    public SceneObject? targetTransform => _target.Live();

    /// <summary>In metres.</summary>
    public float maxDistanceFromCenter { get; private set; }

    /// <summary>Without a picture it is a dot.</summary>
    public void SetData(SOMinimapIndicatorData minimapIndicatorData)
    {
        soData = minimapIndicatorData;
        Icon = minimapIndicatorData.icon;
        Tint = minimapIndicatorData.tintColor;
        Size = new(UsualSize * minimapIndicatorData.iconScale);
        Skin = Icon.Length > 0 ? null : DotOf(minimapIndicatorData.tintColor);
    }

    private static Skin DotOf(Color color) =>
        _dots.TryGetValue(color, out var dot) ? dot : _dots[color] = new(new Layer(color) { Radius = 100, Border = 2, Edge = Theme.WoodDeep });

    public void SetTarget(SceneObject? target) => _target = target;
    public void SetEdgeDistanceFromCenter(float dist) => maxDistanceFromCenter = dist;

    /// <summary>Where it is shown on a map around this place; null when it is not.</summary>
    public Vector3? Find(Vector3 center)
    {
        if (targetTransform is not { IsActive: true } target || soData is not { } data)
            return null;
        var way = (target.Position - center) with { Y = 0 };
        float distance = way.Length();
        return distance > data.hideIconDistance ? null : center + way * MathF.Min(1, maxDistanceFromCenter / MathF.Max(0.01f, distance));
    }
}
