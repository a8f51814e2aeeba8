namespace Tavro.Engine.UI;

/// <summary>
/// Shows a widget as long as its object is on. Menus, panels, rows and other things with a life of their own have one; labels and pictures
/// in them are widgets only. A view below another stands inside the widget of that one, unless the widget already has its place.
/// </summary>
public sealed class WidgetView(Widget widget) : Component
{
    public Widget Widget => widget;

    protected override void OnWake()
    {
        widget.Holder = Object;
        if (widget.Parent == null && widget is not Screen)
            Object.Parent?.FindAbove<WidgetView>()?.Widget.Children.Add(widget);
    }

    protected override void OnEnable() => widget.Active = true;
    protected override void OnDisable() => widget.Active = false;

    protected override void OnDestroy()
    {
        if (widget is Screen screen)
            screen.Close();
        else
            widget.Parent?.Children.Remove(widget);
    }
}
