using System.Numerics;
using Tavro.Engine;
using Tavro.Engine.Flow;

namespace Tavro.Game;

public sealed class TavroFlow_ShowDamage : StoryCommand
{
    public SceneItem target;
    public int damage;
    public bool crit;
    public TavroWorldNews.Points damageType;

    protected override void Do()
    {
        if (target.Find() is { } item)
            TavroWorldNews.PointsChanged.Raise((damage, item.Position + Vector3.UnitY, crit ? TavroWorldNews.Points.Critical : damageType));
    }
}

/// <summary>News for both players, in the words of the story. They come when a scene has given control back.</summary>
public sealed class TavroFlow_GlobalNotification : StoryCommand
{
    public string text = "";
    public string icon = "";

    /// <summary>Behind the words.</summary>
    public string additionalIcon = "";

    /// <summary>The first one swells when it comes.</summary>
    public bool animateIcon;

    /// <summary>Heard in place of the usual sound; with <see cref="useDefaultCueIfNull"/> off and none given, it comes quietly.</summary>
    public string notifCue = "";
    public bool useDefaultCueIfNull = true;

    public override IEnumerable<Reference> References => Names(("text", text), ("icon", icon), ("icon", additionalIcon), ("cue", notifCue));

    protected override void Do() => TavroWorldNews.Told.Raise(new(null, icon, Stories.Translate("", text))
    {
        AdditionalIcon = additionalIcon, AnimatesIcon = animateIcon,
        Cue = notifCue.Length > 0 || !useDefaultCueIfNull ? notifCue : TavroAudioResources.ui_finalSelectionCue,
    });
}

/// <summary>An effect at a place; or one that flies from there to another one.</summary>
public sealed class TavroFlow_ShowVFX : StoryCommand
{
    private readonly Routine _flight = new();

    public string baseVfx = "";
    public Vector3 position;
    public SceneItem target;

    /// <summary>It lies on the ground there.</summary>
    public bool baseRaycast;
    public Vector3 baseRaycastOffset;
    public string vfxCue = "";

    /// <summary>Where to it flies, and how: metres a second, how near is near enough, and when it gives up.</summary>
    public SceneItem startPositionTransform, endPositionTransform;
    public bool usePlayerAsStartPosition;
    public float movementSpeed;
    public float distanceThreshold = 0.4f;
    public float lifeTimeErrorDelay = 3;
    public bool waitForReachTarget;

    public bool isMoving => endPositionTransform.IsNamed;

    public override IEnumerable<Reference> References => Names(("effect", baseVfx), ("cue", vfxCue));

    public override void Enter(Entry entry)
    {
        var place = (target.IsNamed ? target.Find()?.Position : null) ?? position;
        if (isMoving)
            place = usePlayerAsStartPosition ? Player?.character?.Center ?? place : startPositionTransform.Find()?.Position ?? place;
        if (baseRaycast)
            place = GameLoop.Current.Physics.SnapToGround(place + Vector3.UnitY);
        var effect = TavroVFXResources.Play(baseVfx, place + baseRaycastOffset, yaw: 0);
        if (vfxCue.Length > 0)
            GameLoop.Current.Sound.Play(vfxCue, place);
        if (effect == null)
            Miss($"effect '{baseVfx}'");
        if (effect == null || !isMoving || endPositionTransform.Find() is not { } end)
        {
            entry.Continue();
            return;
        }
        _flight.Start(IEFly(effect, effect.Use, end.Position), Flowchart);
        if (waitForReachTarget)
            entry.Run(IEWaitFor(_flight));
        else
            entry.Continue();
    }

    private static IEnumerator<Wait> IEWaitFor(Routine flight)
    {
        yield return flight;
    }

    private IEnumerator<Wait> IEFly(SceneObject effect, int use, Vector3 goal)
    {
        var way = goal - effect.Position;
        float distance = way.Length();
        for (float time = 0; time < lifeTimeErrorDelay && distance > distanceThreshold && effect.IsLive() && effect.Use == use;
            time += GameLoop.Current.Clock.Delta)
        {
            float step = MathF.Min(distance, movementSpeed * GameLoop.Current.Clock.Delta);
            effect.Position += Vector3.Normalize(goal - effect.Position) * step;
            distance -= step;
            yield return Wait.Frame;
        }
        if (effect.IsLive() && effect.Use == use)
            GameLoop.Current.Pools.Game.Despawn(effect);
    }
}
