using System.Collections;
using System.Numerics;
using System.Reflection;

namespace Tavro.Engine.UI;

/// <summary>
/// A rectangle in the tree of the interface. It is placed by its parent's <see cref="Flow"/> or, without one, by its anchors; a size that
/// is not given is taken from the content. Positions count right and down. Layout is worked out anew for each picture, so whoever
/// changes a field need not tell anybody.
/// </summary>
public partial class Widget : ILive
{
    private static readonly Dictionary<Type, bool> _updates = [];

    /// <summary>How many of all from here down have something to do in each step. Most trees are only looked at, and are passed by.</summary>
    private int _updating;

    public Widget()
    {
        Children = new(this);
        _updating = HasUpdate(GetType()) ? 1 : 0;
    }

    public string? Name { get; init; }
    public Widget? Parent { get; private set; }
    public WidgetList Children { get; }

    /// <summary>Its own switch: off, it takes no room, is not drawn and hears nothing.</summary>
    public bool Active = true;

    /// <summary>Off: shown, but neither it nor what it holds can be pointed at or focused.</summary>
    public bool Interactable = true;

    /// <summary>Inherited by all it holds.</summary>
    public float Alpha = 1;

    /// <summary>In degrees. Turning and scaling happen about <see cref="Origin"/>, a fraction of the rectangle, and leave the layout alone.</summary>
    public float Rotation;
    public Vector2 Scale = Vector2.One, Origin = new(0.5f);

    /// <summary>Hides what of its children is outside.</summary>
    public bool ClipsChildren;

    /// <summary>The background; the second one shows while it is pointed at or focused.</summary>
    public Skin? Skin, HotSkin;

    /// <summary>Where it was drawn last, in the units of its screen.</summary>
    public Rect Rect { get; private set; }

    /// <summary>It and all above it are switched on.</summary>
    public bool IsActive => Active && (Parent?.IsActive ?? true);

    /// <summary>The scene object that holds it or the nearest widget above it, if any: with that its tweens end.</summary>
    public SceneObject? Object => Holder ?? Parent?.Object;
    public bool IsDestroyed => Object is { IsDestroyed: true };

    internal SceneObject? Holder { get; set; }

    protected static Interface Interface => GameLoop.Current.Interface;

    /// <summary>Each step, in real time.</summary>
    protected virtual void OnUpdate(float seconds) { }

    /// <summary>Draws it, above its background and below its children.</summary>
    protected virtual void OnDraw(in Transform2D at) { }

    protected virtual void OnDrawOver(in Transform2D at) { }

    internal void UpdateTree(float seconds)
    {
        if (!Active || _updating == 0)
            return;
        OnUpdate(seconds);
        for (int i = 0; i < Children.Count; i++)
            Children[i].UpdateTree(seconds);
    }

    internal void SetParent(Widget? parent)
    {
        for (var above = Parent; above != null; above = above.Parent)
            above._updating -= _updating;
        Parent = parent;
        for (var above = Parent; above != null; above = above.Parent)
            above._updating += _updating;
    }

    private static bool HasUpdate(Type type)
    {
        if (!_updates.TryGetValue(type, out bool updates))
        {
            var method = type.GetMethod(nameof(OnUpdate), BindingFlags.Instance | BindingFlags.NonPublic, [typeof(float)])!;
            _updates[type] = updates = method.DeclaringType != typeof(Widget);
        }
        return updates;
    }

    internal void Draw(in Transform2D parent, float alpha)
    {
        if (!Active)
            return;
        _matrix = Scale == Vector2.One && Rotation == 0
            ? parent
            : parent.About(new(Rect.X + Rect.W * Origin.X, Rect.Y + Rect.H * Origin.Y), Scale, Rotation);
        _clip = Canvas.Clip;
        alpha *= Alpha;
        if (alpha <= Unseen)
            return;

        Canvas.Alpha = alpha;
        (HotSkin != null && IsHot ? HotSkin : Skin)?.Draw(_matrix, Rect);
        OnDraw(_matrix);
        if (Children.Count == 0)
            return;
        if (ClipsChildren)
            Canvas.ClipTo(_matrix.Around(Rect));
        for (int i = 0; i < Children.Count; i++)
            Children[i].Draw(_matrix, alpha);
        Canvas.Clip = _clip;
        Canvas.Alpha = alpha;
        OnDrawOver(_matrix);
    }
}

/// <summary>What a widget holds, from back to front. Writing <c>Children = { a, b }</c> in an initialiser adds each.</summary>
public sealed class WidgetList(Widget owner) : IReadOnlyList<Widget>
{
    private readonly List<Widget> _items = [];

    public int Count => _items.Count;
    public Widget this[int index] => _items[index];

    public void Add(Widget? child)
    {
        if (child == null)
            return;
        child.Parent?.Children._items.Remove(child);
        child.SetParent(owner);
        _items.Add(child);
    }

    public void Add(IEnumerable<Widget> children)
    {
        foreach (var child in children)
            Add(child);
    }

    public void Remove(Widget child)
    {
        if (_items.Remove(child))
            child.SetParent(null);
    }

    public void Clear()
    {
        foreach (var child in _items)
            child.SetParent(null);
        _items.Clear();
    }

    public List<Widget>.Enumerator GetEnumerator() => _items.GetEnumerator();
    IEnumerator<Widget> IEnumerable<Widget>.GetEnumerator() => _items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => _items.GetEnumerator();
}
