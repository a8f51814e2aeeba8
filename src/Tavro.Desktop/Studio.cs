/*
 * Puts objects on a practice lawn and writes pictures of them as PNG files through the desktop
 * host. A derived class calls Visit to load the lawn, Clear for an empty wall, then Show, Pin and
 * Name, and Take once per picture. Clear has to come before the first Pin or Name, because it
 * creates the screen they add to. A name is kept with its world position and is only placed on the
 * picture in Take, once the camera stands.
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
internal abstract class Studio
{
    private readonly DesktopHost _host;
    private readonly Resolution _size = new(1600, 900);
    private readonly PracticeYard _yard = new();
    private readonly List<SceneObject> _shown = [];
    private readonly List<(Label Label, Vector3 At)> _labels = [];
    private Screen? _wall;

    protected Studio(DesktopHost host, GameLoop game, string folder)
    {
        (_host, Game, Folder) = (host, game, folder);
        Directory.CreateDirectory(folder);
        host.JudgesSpeed = false;
        host.Renderer.Quality = Quality.High;
    }

    protected GameLoop Game { get; }
    protected string Folder { get; }

    /// <summary>A place on the lawn.</summary>
    protected Vector3 Lawn(float x, float z) => _yard.At(x, z);

    protected void Visit()
    {
        // The game is stepped here until the load is no longer pending, so that the sky is set on
        // the lawn and not on the scene before it.
        var load = Game.Scenes.Load(PracticeYard.Lawn);
        while (load.IsPending)
            Game.Step();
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
    protected void Name(string term, Vector3 at, float size = 23)
    {
        var label = new Label(term, size) { Weight = Weight.Title, Outline = 4, Color = Color.Hex(0xFFF4DC), Pivot = new(.5f, 0) };
        Pin(label);
        _labels.Add((label, at));
    }

    protected void Wait(int pictures)
    {
        for (int i = 0; i < pictures; i++)
            _host.RunFrame(1 / 30f, null);
    }

    protected void Take(string name, Vector3 at, float distance, float pitch, float width)
    {
        var camera = Game.Scenes.All<VirtualCamera>()[0];
        (camera.Object.Position, camera.Distance, camera.Pitch, camera.FieldOfView) = (at, distance, pitch, width);
        camera.Snap();
        Wait(3);
        if (_host.Window.Size != _size)      // the player's options have come in between
        {
            _host.Window.Show(_size, fullScreen: false);
            Wait(3);
        }
        // The point on the screen depends on the camera and the window size, and both may just
        // have changed, so labels are placed only now and get one frame before the picture.
        foreach (var (label, place) in _labels)
            label.Pos = Tavro.Game.TavroObjectFollowTarget.OnScreen(place);
        Wait(1);
        _host.RunFrame(1 / 30f, Path.Combine(Folder, name + ".png"));
        // Only the anchors are forgotten. The labels stay on the wall until Clear, so a second
        // Take shows them where they last stood.
        _labels.Clear();
    }
}
