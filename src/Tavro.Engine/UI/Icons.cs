using System.Diagnostics;
using Tavro.Engine.Rendering;

namespace Tavro.Engine.UI;

/// <summary>A drawn sign: coloured shapes in a square of 100, as paths ("M50 8 L86 84 Z"), with a dark rim around all of them.</summary>
public sealed record Drawing(float Rim, params (uint Color, string Path)[] Shapes);

/// <summary>
/// The small pictures of the interface by name. A thing is shown by a photograph of its own model, a person by a portrait, an idea by a
/// drawing. Each is made when it is first asked for, a few in every picture.
/// </summary>
public sealed class Icons
{
    private const int FewestAtOnce = 3, Side = 128, FilmSide = 512;

    /// <summary>
    /// How much of the time since the last picture may go into icons: so they are there as soon on a busy machine, which draws fewer pictures.
    /// </summary>
    private const double Share = 0.25, LongestPause = 0.25;

    private readonly Dictionary<string, Func<IIconMaker, Sprite>> _makers = [];

    /// <summary>Null for those that are wanted.</summary>
    private readonly Dictionary<string, Sprite?> _made = [];
    private readonly Queue<string> _wanted = [];

    /// <summary>What is shown larger than most has a finer picture, by a name of its own.</summary>
    private readonly Dictionary<string, string> _finer = [];
    private readonly List<FigureView> _stages = [];
    private long _lastPicture = Stopwatch.GetTimestamp();

    public void Add(string name, Drawing drawing) => Add(name, (maker, side) => maker.Paint(drawing, side));

    /// <summary>A large painting, which is only thought of when somebody wants to see it.</summary>
    /// <param name="side">In pixels.</param>
    public void Add(string name, Func<Drawing> drawing, int side) => _makers[name] = maker => maker.Paint(drawing(), side);
    public void Add(string name, Func<Mesh> mesh, System.Numerics.Vector3 turn = default) => Add(name, (maker, side) => maker.Photograph(mesh(), turn, side));

    public void Add(string name, Func<Rig> rig, Func<Animation.Pose> pose) =>
        _makers[name] = maker => maker.Photograph(rig(), pose(), Side * 2, withShoulders: false);

    /// <summary>Large and down to the chest, for talking.</summary>
    public void AddBust(string name, Func<Rig> rig, Func<Animation.Pose> pose) =>
        _makers[name] = maker => maker.Photograph(rig(), pose(), Side * 3, withShoulders: true);

    private void Add(string name, Func<IIconMaker, int, Sprite> make)
    {
        _finer[name] = name + " finer";
        _makers[name] = maker => make(maker, Side);
        _makers[_finer[name]] = maker => make(maker, Side * 2);
    }

    /// <summary>What means the same looks the same.</summary>
    public void AddAlike(string name, string other)
    {
        _makers[name] = _makers[other];
        if (_finer.TryGetValue(other, out string? finer))
            _finer[name] = finer;
    }

    /// <summary>Some are asked for and not yet made.</summary>
    public bool AreWanted => _wanted.Count > 0;

    public bool Has(string name) => _makers.ContainsKey(name);

    /// <summary>Null until it is made. Whoever shows what may have no picture asks <see cref="Has"/> first.</summary>
    /// <param name="width">How large it will be shown.</param>
    public Sprite? Find(string name, float width = Side)
    {
        if (width > Side && _finer.TryGetValue(name, out string? finer))
            name = finer;
        if (_made.TryGetValue(name, out var sprite))
            return sprite;
        if (!_makers.ContainsKey(name))
        {
            Miss(name);
            return null;
        }
        _made[name] = null;
        _wanted.Enqueue(name);
        return null;
    }

    /// <summary>A game without any pictures is one that nobody looks at.</summary>
    private void Miss(string name)
    {
        if (_makers.Count > 0)
            GameLoop.Miss("icon", name);
    }

    /// <summary>Called by the host before it draws.</summary>
    public void MakeSome(IIconMaker maker)
    {
        long start = Stopwatch.GetTimestamp();
        double time = Math.Min(Stopwatch.GetElapsedTime(_lastPicture, start).TotalSeconds, LongestPause) * Share;
        _lastPicture = start;
        for (int i = 0; (i < FewestAtOnce || Stopwatch.GetElapsedTime(start).TotalSeconds < time) && _wanted.TryDequeue(out string? name); i++)
            _made[name] = _makers[name](maker);
        foreach (var stage in _stages)
            stage.Sprite = maker.Film(stage.Rig!, stage.Pose, stage.Held, stage.Turn, stage.Sprite, FilmSide);
        _stages.Clear();
    }

    /// <summary>A figure on a stage is photographed anew for every picture in which it is seen.</summary>
    internal void Film(FigureView stage) => _stages.Add(stage);
}

public interface IIconMaker
{
    Sprite Paint(Drawing drawing, int size);

    /// <summary>A picture of a model with a clear background and a dark rim.</summary>
    Sprite Photograph(Mesh mesh, System.Numerics.Vector3 turn, int size);

    /// <summary>The head of a figure in a pose, or all of it that shows over a table.</summary>
    Sprite Photograph(Rig rig, in Animation.Pose pose, int size, bool withShoulders);

    /// <summary>A whole figure with what it wears, turned by so many degrees. The sprite that it gave before is drawn over.</summary>
    Sprite Film(Rig rig, in Animation.Pose pose, IReadOnlyList<HeldThing> held, float turn, Sprite? before, int size);
}
