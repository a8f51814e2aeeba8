/*
 * Sets up things on the practice lawn and photographs them. A deriving class calls GoToLawn once,
 * and then for each picture Clear, Show or Pin or Name, and Take. Clear must come before Pin and
 * Name, since it makes the wall they write on. Objects stay until the next Clear, while Take
 * forgets the labels once its picture is kept.
 */
using System.Numerics;
using Tavro.Backend;
using Tavro.Content;
using Tavro.Content.Islands;
using Tavro.Engine;
using Tavro.Engine.Host;
using Tavro.Engine.Rendering;
using Tavro.Engine.UI;

namespace Tavro.Desktop;

/// <summary>A lawn, a camera, and whoever is put in front of it.</summary>
internal abstract class Studio(DesktopHost host, GameLoop game, string folder) : PictureRun(host, game, folder, Quality.High)
{
    private readonly Resolution _size = new(1600, 900);
    private readonly PracticeYard _yard = new();
    private readonly List<SceneObject> _shown = [];
    private readonly List<(Label Label, Vector3 At)> _labels = [];
    private Screen? _wall;

    /// <summary>A place on the lawn.</summary>
    protected Vector3 Lawn(float x, float z) => _yard.At(x, z);

    protected void GoToLawn()
    {
        Visit(PracticeYard.Lawn);
        Game.Scenery.Sky = Skies.Day;
    }

    protected void Clear()
    {
        foreach (var item in _shown)
            item.Destroy();
        _shown.Clear();
        _wall?.Close();
        _wall = new Screen { Order = 5 };
    }

    protected void Show(SceneObject item)
    {
        item.Spawn();
        _shown.Add(item);
    }

    /// <summary>Puts something flat over the picture.</summary>
    protected void Pin(Widget widget) => _wall!.Children.Add(widget);

    /// <summary>Writes a name where something stands.</summary>
    protected void Name(string term, Vector3 at, float size = 23) => Write(new Label(term, size), at);

    /// <summary>
    /// The label is only pinned here; its place on the screen isn't known until Take has set the
    /// camera.
    /// </summary>
    protected void Write(Label label, Vector3 at)
    {
        label.Weight = Weight.Title;
        label.Outline = 4;
        label.Color = Color.Hex(0xFFF4DC);
        label.Pivot = new(.5f, 0);
        Pin(label);
        _labels.Add((label, at));
    }

    protected void Wait(int pictures)
    {
        for (int i = 0; i < pictures; i++)
            Host.RunFrame(1 / 30f, null);
    }

    protected void Take(string name, Vector3 at, float distance, float pitch, float width)
    {
        var camera = Game.Scenes.All<VirtualCamera>()[0];
        camera.Object.Position = at;
        camera.Distance = distance;
        camera.Pitch = pitch;
        camera.FieldOfView = width;
        // Goes to the new view at once, or the picture would catch the camera on its way.
        camera.Snap();
        Wait(3);
        if (Host.Window.Size != _size)      // the player's options have come in between
        {
            Host.Window.Show(_size);
            Wait(3);
        }
        // A place on the screen depends on the camera and on the size of the window, so this has
        // to follow both. The frame after it lets the labels take their new places before the
        // picture.
        foreach (var (label, place) in _labels)
            label.Pos = Tavro.Game.TavroObjectFollowTarget.OnScreen(place);
        Wait(1);
        Host.RunFrame(1 / 30f, FileOf(name));
        _labels.Clear();
    }
}
