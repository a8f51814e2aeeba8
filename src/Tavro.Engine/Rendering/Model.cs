using System.Numerics;

namespace Tavro.Engine.Rendering;

/// <summary>Shows a mesh where its object is.</summary>
public sealed class Model(Mesh mesh) : Component
{
    private Mesh _mesh = mesh;
    private Matrix4x4 _place;
    private long _movedAt;

    public Mesh Mesh
    {
        get => _mesh;
        set
        {
            _mesh = value;
            Note();
        }
    }

    /// <summary>Between the object and the mesh: for props that hang askew.</summary>
    public Matrix4x4 Offset { get; init; } = Matrix4x4.Identity;

    /// <summary>It has not moved for a while. Its shadow is kept from picture to picture.</summary>
    public bool IsStill { get; private set; }

    public bool CastsShadow { get; init; } = true;

    /// <summary>Whoever stands behind it is seen through it, as soon as it has grown as tall as a person.</summary>
    public bool MayHide { get => field && _mesh.IsTall; set; } = true;

    public Tint Tint = new();
    public Outline? Outline { get; set; }

    /// <summary>Where it is drawn now, between the last two steps.</summary>
    public Matrix4x4 PlaceIn(GameLoop game) => IsStill ? _place : Offset * Object.Drawn(game);

    protected override void OnEnable()
    {
        GameLoop.Current.Scenery.Models.Add(this);
        Note();
    }

    protected override void OnMoved() => Note();

    protected override void OnDisable()
    {
        GameLoop.Current.Scenery.Models.Remove(this);
        Stir();
    }

    /// <summary>From now on it stands still, unless it has moved since that step.</summary>
    internal void RestUnlessMovedSince(long step)
    {
        if (IsStill || _movedAt > step)
            return;
        IsStill = true;
        _place = Offset * Object.Drawn(GameLoop.Current);
        ChangeStill();
    }

    private void Note()
    {
        if (Object == null)
            return;
        _movedAt = Clock.Steps;
        _ = Object.Position;      // whoever does not read a place is not told when it changes again
        Stir();
    }

    private void Stir()
    {
        if (!IsStill)
            return;
        IsStill = false;
        ChangeStill();
    }

    private void ChangeStill()
    {
        if (CastsShadow)
            GameLoop.Current.Scenery.ChangeStill();
    }
}
