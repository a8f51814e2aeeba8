/*
 * Setting Icon asks for the sprite at once; as Find gives null until it is made, OnDraw asks again
 * until there is one.
 */
namespace Tavro.Engine.UI;

/// <summary>Shows an icon by name, as soon as there is one.</summary>
public class IconView : Picture
{
    private string _icon = "";

    public IconView() { }
    /// <summary>
    /// Size is assigned first, because setting Icon already looks the sprite up by Size.X.
    /// </summary>
    public IconView(string icon, float size) => (Size, Icon) = (new(size), icon);

    public string Icon
    {
        get => _icon;
        set
        {
            if (_icon == value)
                return;
            _icon = value;
            Sprite = value.Length == 0 ? null : Interface.Icons.Find(value, Size.X);
        }
    }

    protected override void OnDraw(in Transform2D at)
    {
        if (Sprite == null && _icon.Length > 0)
            Sprite = Interface.Icons.Find(_icon, Size.X);
        base.OnDraw(at);
    }
}
